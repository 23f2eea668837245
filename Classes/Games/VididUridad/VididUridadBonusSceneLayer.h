/*
 * Sets up the picking bonus: its pacing, the nodes and sounds it takes from the configuration, and
 * the hooks through which the base class drives it. The base asks for labels, timelines and texts
 * item by item, while the page methods react to clicks and to the end of timelines. Timelines and
 * the layout format have built-in defaults, so those keys may be absent from the configuration.
 */
#pragma once

#include "Classes/Games/Shared/ItemPickBonusSceneLayer.h"

/// The treats: each level serves some new ones, and one of them may be tasted.
class VididUridadBonusSceneLayer : public ItemPickBonusSceneLayer {
public:
    // The other treats open after 3 seconds, later than the prize sound, which animateItem delays
    // by 2. Raising that delay above 3 would let the others open before the prize is heard.
    VididUridadBonusSceneLayer()
        : ItemPickBonusSceneLayer({.untilOthersOpen = 3, .untilSummary = 6, .untilNextStep = 0, .levelPulse = 0.5f}) {}

    // Each entry gives a getter, here getHUD_CCB, that looks in the named page by a configured tag
    // path. The page matters: a node moved to another one in the layout needs its entry changed.
    BONUS_NODE(engine::Node, HUD_CCB, BackgroundLayer, "TagPaths", "HUD_CCB")
    BONUS_NODE(engine::SpriteMenuItem, StartButton, WelcomeLayer, "TagPaths", "StartButton")
    BONUS_NODE(engine::Node, ItemsContainer, GameLayer, "TagPaths", "ItemsContainer")
    BONUS_NODE(engine::Label, TotalWinLabel, GameLayer, "TagPaths", "TotalWinLabel")
    BONUS_NODE(engine::Label, LevelLabel, GameLayer, "TagPaths", "LevelLabel")
    BONUS_NODE(engine::MenuItem, BackButton, CongratulationsLayer, "TagPaths", "BackButton")
    BONUS_NODE(engine::Label, CongratulationsWinValueLabel, CongratulationsLayer, "TagPaths",
               "CongratulationsWinValueLabel")

#define TREAT_TEXT(getter, missing, key) \
    GAME_SETTING(engine::String*, getter, getString, engine::String::create(missing), "Bonus", "Timelines", key)
    TREAT_TEXT(getShowSelectedRewardValueTimeline, "show value for selected item", "ShowSelectedRewardValueTimeline")
    TREAT_TEXT(getShowNotSelectedRewardValueTimeline, "show value", "ShowNotSelectedRewardValueTimeline")
    /// Layouts from 1 to 7.
    TREAT_TEXT(getItemCCBFormatString, "vididuridad_bonus_item_%d", "ItemCCBFormatString")
#undef TREAT_TEXT
    BONUS_SOUND(getBonusBackgroundMusic, "BonusBackgroundMusic")
    BONUS_SOUND(getSoundEffect_WelcomePopup_DOWN, "SoundEffect_WelcomePopup_DOWN")
    BONUS_SOUND(getSoundEffect_WelcomePopup_UP, "SoundEffect_WelcomePopup_UP")
    BONUS_SOUND(getSoundEffect_WelcomeStartButton, "SoundEffect_WelcomeStartButton")
    BONUS_SOUND(getSoundEffect_SummaryPopup, "SoundEffect_SummaryPopup")
    BONUS_SOUND(getSoundEffect_SummaryCloseButton, "SoundEffect_SummaryCloseButton")
    BONUS_SOUND(getSoundEffect_PlayerPicksCandy, "SoundEffect_PlayerPicksCandy")
    BONUS_SOUND(getSoundEffect_Prize_Multiplier, "SoundEffect_Prize_Multiplier")
    BONUS_SOUND(getSoundEffect_Gameover, "SoundEffect_Gameover")

    // ---- Items

    engine::Label* getWinLabel() const override { return getTotalWinLabel(); }
    // The text is child 2 of the value's node, so the layouts must keep that tag.
    engine::Label* getRewardValueLabel(int item) const override { return findLabel(getRewardValueNode(item), 2); }
    float animateItem(int item, const GameLottery* option, bool isTouched) override;
    // The picked treat and the others reveal their values with different timelines, though both
    // get their text from getRewardText.
    engine::String* getRewardTimeline(bool isTouched) const override {
        return isTouched ? getShowSelectedRewardValueTimeline() : getShowNotSelectedRewardValueTimeline();
    }
    engine::String* getRewardText(const GameLottery* option) const override;
    // Can be called again at any step: it replaces the old treats and doesn't add to them.
    void showNewItems();

    // ---- Pages

    void initClickListeners() override;
    // Also starts the music, which showCongratulationsPage stops.
    void onPrepareUIComplete() override;
    void onBonusStepActivated() override;
    void showWelcomePage() override;
    void showCongratulationsPage() override;
    void startWelcomeClicked(engine::Object*);
    void backSummaryClicked(engine::Object*);
    // Runs when HideWelcome has ended, not at the click, so the board is gone before the game
    // starts.
    void didCloseWelcomePopup() { proceedToGameplay(0); }
    // The counterpart for HideSummary; it leaves the bonus.
    void didCloseSummaryPopup() { exitGame(); }
    // Formats each step of the summary's count by a named display policy, so the number looks the
    // same from 0 to the final sum.
    engine::String* convertToTotalWinValueString(double value);
};
