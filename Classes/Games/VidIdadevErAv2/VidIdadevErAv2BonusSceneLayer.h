/*
 * Declares a bonus round in two stages, with pages around them. Short-lived macros turn
 * configuration keys into getters for nodes, tag paths, timelines, delays and sounds. The
 * overrides hook into the base class: openItem and showEqualItems serve the key stage,
 * onNewStepStarted and openMultiplier the choice of a multiplier, and the page methods the welcome
 * and the summary. The private part keeps the drawn key kinds and a weak link to a node.
 */
#pragma once

#include "Classes/Play/Bonus/EqualItemsBonusSceneLayer.h"

/// The city's keys. Three equal ones open its gate; there a wizard brings to light what one of the shadows holds, which
/// multiplies the win.
class VidIdadevErAv2BonusSceneLayer : public EqualItemsBonusSceneLayer {
public:
// The name does double duty: it names the getter and is the key looked up under TagPaths, so
// CITY_NODE(WizardCCB, ...) gives getWizardCCB and reads "WizardCCB". Renaming an entry therefore
// means renaming it in the configuration too.
#define CITY_NODE(Name, Page) BONUS_NODE(engine::Node, Name, Page, "TagPaths", #Name)
#define CITY_PATH(key) GAME_SETTING(engine::Array*, get##key, getTagPath, nullptr, "Bonus", "TagPaths", #key)
// A missing timeline name comes back as null, while a missing format falls back to "%s" and
// missing seconds to 0.
#define CITY_TIMELINE(key) GAME_SETTING(engine::String*, get##key, getString, nullptr, "Bonus", "Timelines", #key)
#define CITY_FORMAT(key) \
    GAME_SETTING(engine::String*, get##key, getString, engine::String::create("%s"), "Bonus", "Formats", #key)
#define CITY_SECONDS(key) GAME_SETTING(float, get##key, getFloat, 0, "Bonus", "AnimationParameters", #key)
#define CITY_SOUND(key) BONUS_SOUND(get##key, #key)

    // ---- Keys. In each key's node there is a child for each kind

    CITY_NODE(KeysAnimationsNode, GameplayLayer)
    CITY_PATH(KeyAnimatedSpritesNodeTagPath)
    CITY_PATH(KeyStaticSpritesNodeTagPath)
    CITY_PATH(KeyRewardLabelsNodeTagPath)
    CITY_FORMAT(KeyRewardLabelFormat)
    CITY_TIMELINE(KeyRevealingTimelineName)
    CITY_TIMELINE(KeyCandidateTimelineName)
    CITY_TIMELINE(KeyVictoryTimelineName)
    CITY_TIMELINE(KeyDefeatTimelineName)
    GAME_SETTING(engine::String*, getSound_KeyCountFormat, getString, engine::String::create("%d"), "Bonus", "Audio",
                 "Sound_KeyCountFormat")
    CITY_SOUND(Sound_KeyRevealing)
    float openItem(engine::MenuItem* item, const GameLottery* option, bool isRecovered) override;
    float showEqualItems() override;

    // ---- The city

    CITY_NODE(WizardCCB, MultiplierSelectionLayer)
    CITY_NODE(ShadowAnimationsNode, MultiplierSelectionLayer)
    CITY_NODE(ShadowMultipliersNode, MultiplierSelectionLayer)
    CITY_PATH(ShadowMultiplierLabelTagPath)
    CITY_FORMAT(MultiplierLabelFormat)
    CITY_TIMELINE(StageSwitchingTimelineName)
    CITY_TIMELINE(WizardAnimationTimeline)
    CITY_TIMELINE(ShadowAnimationTimeline)
    CITY_TIMELINE(MultiplierSelectedTimelineName)
    CITY_TIMELINE(MultiplierUnselectedTimelineName)
    CITY_SECONDS(ShadowCastingDelay)
    CITY_SOUND(Sound_StageTransition)
    CITY_SOUND(Sound_MagicPick)
    CITY_SOUND(Sound_Multiplier)
    void onNewStepStarted() override;
    // Called for the chosen shadow and for the others; isChosen tells them apart.
    float openMultiplier(engine::MenuItem* item, const GameLottery* option, bool isChosen) override;

    // ---- Welcome and summary

    CITY_TIMELINE(StageSummaryTimelineName)
    CITY_SECONDS(CongratsWinIncreaseDuration)
    CITY_SOUND(Sound_WelcomeAppear)
    CITY_SOUND(Sound_WelcomeClosed)
    void inflatePagesToLayers() override;
    void showWelcomePage() override;
    void startButtonClicked(engine::Object* button) override;
    void showCongratulationsPage() override;
    engine::String* constructWinCalculateDescriptionValue() override { return describeMultipliersAsConfigured(); }

#undef CITY_NODE
#undef CITY_PATH
#undef CITY_TIMELINE
#undef CITY_FORMAT
#undef CITY_SECONDS
#undef CITY_SOUND

private:
    /// The kinds have their pictures by lot.
    const std::vector<std::string>& getRandomizedLotteryKeyTypes();
    // Being const, it can't call getRandomizedLotteryKeyTypes, so it can work only with keyTypes
    // as they already are.
    engine::Node* getKeyNode(const engine::MenuItem* item) const;
    void onCityEntered(float);
    void onWizardSpellCast(const engine::MenuItem* item) const;
    // The timeline is handed in by the caller, so one method can serve both the selected and the
    // unselected look.
    float showMultiplier(const engine::MenuItem* item, const GameLottery* option, const engine::String* timeline) const;

    // Weak, so it doesn't keep the node alive: check it before use, as the node may be gone.
    WeakPointer<engine::Node> interfaceRootNode;
    std::vector<std::string> keyTypes;
};
