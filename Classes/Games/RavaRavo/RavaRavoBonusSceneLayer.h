#pragma once

#include "Classes/Play/Bonus/SimpleBaseStrikeBonusSceneLayer.h"

/// The fireworks. The player takes a match and lights a rocket with it, which shows a prize; each match is one of his
/// lives. What comes next is decided, whichever rocket he lights. A bad match goes out in his hand.
///
/// The selected node is the match in his hand. It stays there when he lets it go, until it has lit a rocket.
class RavaRavoBonusSceneLayer : public SimpleBaseStrikeBonusSceneLayer {
public:
    // ---- Nodes

    BONUS_NODE(engine::MenuItem, StartButton, WelcomeLayer, "TagPaths", "StartButton")
    BONUS_NODE(engine::Node, MatchesContainer, GameLayer, "TagPaths", "MatchesContainer")
    BONUS_NODE(engine::Node, RocketsContainer, GameLayer, "TagPaths", "RocketsContainer")
    BONUS_NODE(engine::Label, PickCountLabel, GameLayer, "TagPaths", "PickCountLabel")
    BONUS_NODE(engine::Label, TotalWinLabel, GameLayer, "TagPaths", "TotalWinLabel")
    BONUS_NODE(engine::Node, TipCCB, GameLayer, "TagPaths", "TipCCB")
    BONUS_NODE(engine::Node, TipFirecrackerCCB, GameLayer, "TagPaths", "TipFirecrackerCCB")
    BONUS_NODE(engine::Node, WinFrameCCB, GameLayer, "TagPaths", "WinFrameCCB")
    BONUS_NODE(engine::MenuItem, BackButton, CongratulationsLayer, "TagPaths", "BackButton")
    BONUS_NODE(engine::Label, CongratulationsWinValueLabel, CongratulationsLayer, "TagPaths",
               "CongratulationsWinValueLabel")
    engine::Label* getWinLabel() const override { return getTotalWinLabel(); }
    engine::Label* getLivesLabel() const override { return getPickCountLabel(); }
    engine::Label* getCongratulationsWinLabel() const override;

    // Inside a rocket, a match, and the node of a match that moves.
    GAME_SETTING(engine::Array*, getFireworkWinLabelTagPath, getTagPath, nullptr, "Bonus", "TagPaths",
                 "FireworkWinLabelTagPath")
    GAME_SETTING(engine::Array*, getFlameContainerTagPath, getTagPath, nullptr, "Bonus", "TagPaths",
                 "FlameContainerTagPath")
    GAME_SETTING(engine::Array*, getFlameCCBTagPath, getTagPath, nullptr, "Bonus", "TagPaths", "FlameCCBTagPath")

    // ---- Sounds

    BONUS_SOUND(getBonusBackgroundMusic, "BonusBackgroundMusic")
    BONUS_SOUND(getSoundEffect_WelcomePopup, "SoundEffect_WelcomePopup")
    BONUS_SOUND(getSoundEffect_WelcomeStartButton, "SoundEffect_WelcomeStartButton")
    BONUS_SOUND(getSoundEffect_SummaryPopup, "SoundEffect_SummaryPopup")
    BONUS_SOUND(getSoundEffect_SummaryCloseButton, "SoundEffect_SummaryCloseButton")
    BONUS_SOUND(getSoundEffect_FireworkShootsOff, "SoundEffect_FireworkShootsOff")
    BONUS_SOUND(getSoundEffect_FireworkExplodes, "SoundEffect_FireworkExplodes")
    BONUS_SOUND(getSoundEffect_MatchBlowsOut, "SoundEffect_MatchBlowsOut")
    BONUS_SOUND(getSoundEffect_MatchLightsFuse, "SoundEffect_MatchLightsFuse")
    BONUS_SOUND(getSoundEffect_SelectMatch, "SoundEffect_SelectMatch")
    BONUS_SOUND(getSoundEffect_PrizeIsRevealed, "SoundEffect_PrizeIsRevealed")

    // ---- Pages

    bool everyPickCostsALife() const override { return true; }
    void initClickListeners() override;
    void onStateRecovered() override;
    void onWelcomeScreenShown() override;
    void onGameplayStarted() override;
    void onCongratulationScreenShown() override;
    void startButtonClicked(engine::Object* = nullptr);
    void backButtonClicked(engine::Object* = nullptr);

    // ---- A round

    /// Waits for a match to be used.
    PLAIN_FLAG(NewRoundStarted, false)
    void onRoundActivated() override;
    void handleMatchSelectionWithRocket(engine::Node* rocket);
    void handleMatchSelectionWithoutRocket() { handleMatchSelectionWithRocket(nullptr); }
    void showFirecrackerTips(float = 0);
    void hideFirecrackerTips();
    GAME_SETTING(float, getFirecrackerTipsDelay, getFloat, 3.5f, "Bonus", "FirecrackerTipsDelay")

    // ---- The match in the player's hand

    std::vector<engine::Node*> getMatchesCCBs() const;
    engine::Node* getMatchCCBIfContainsTouch(const engine::Touch* touch) const;
    /// The rocket at the head of the match; null for none.
    engine::Node* didMatchEndTouchOnRocket(const engine::Touch* touch) const;
    /// The one under the finger.
    engine::Node* didMatchEndTouchOnRocketWithoutOffset(const engine::Touch* touch) const;
    GAME_SETTING(float, getTopMatchLimit, getFloat, 600, "Bonus", "TopMatchLimit")
    GAME_SETTING(float, getBottomMatchLimit, getFloat, 50, "Bonus", "BottomMatchLimit")
    GAME_SETTING(float, getMatchLocationXOffset, getFloat, 60, "Bonus", "MatchLocationXOffset")
    GAME_SETTING(float, getMatchLocationYOffset, getFloat, 20, "Bonus", "MatchLocationYOffset")
    /// From the finger to the head.
    GAME_SETTING(engine::Point, getMatchFlamePointOffset, getPoint, engine::Point(70, 20), "Bonus",
                 "AnimationParameters", "MatchFlamePointOffset")
    /// The flame stands still again.
    void setIsUpdatingToFalse(float = 0);

    bool ccTouchBegan(engine::Touch* touch) override;
    void ccTouchMoved(engine::Touch* touch) override;
    void ccTouchEnded(engine::Touch* touch) override;
    void ccTouchCancelled(engine::Touch* touch) override;
    void update(float elapsed) override;

private:
    static engine::Node* getMovingPart(const engine::Node* match);
    engine::Node* getFlame(const engine::Node* match) const;
    /// Of the round; what is below 1 is a bad match.
    long long getPrize() const;
    engine::Node* findRocketAt(engine::Point place) const;
    bool canBePlayed() const;
    /// False for a bad match.
    bool pickUp(engine::Node* match);
    void goOut();
    void startUpdating();
    float launch(engine::Node* rocket);
    void putOut(engine::Node* match);
    void showResult(float) { showSelectionResultAnimation(); }
    void playWithoutTouch(float) { handleMatchSelectionWithoutRocket(); }

    float horizontalDragStep = 0;
    bool isUpdating = false;
    bool isDragging = false;  // the finger came down on the match
};
