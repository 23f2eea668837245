#pragma once

#include "Classes/Play/Bonus/PicksBonusSceneLayer.h"

/// Christmas Eve. A sock holds the number of presents that Santa shakes from the tree. An elf in one of them, and later
/// a reindeer, brings new ones.
class VudozEvuvOderudoBonusSceneLayer : public PicksBonusSceneLayer {
public:
    // ---- Socks

    BONUS_NODE(engine::Node, LivesSelectionSocksMenu, WelcomeLayer, "TagPaths", "LivesSelectionSocksMenu")
    BONUS_NODE(engine::Node, SocksLabelsContainer, WelcomeLayer, "TagPaths", "SocksLabelsContainer")
    BONUS_NODE(engine::Node, LivesSelectionContainerCCB, WelcomeLayer, "TagPaths", "LivesSelectionContainerCCB")
    void sockClicked(engine::Object* sock);

    // ---- Presents: their buttons, and with the same tags what lies there and what it has brought

    BONUS_NODE(engine::Node, PresentsSelectionMenu, GameLayer, "TagPaths", "PresentsSelectionMenu")
    BONUS_NODE(engine::Node, PresentsAnimationContainer, GameLayer, "TagPaths", "PresentsAnimationContainer")
    BONUS_NODE(engine::Node, PresentsLabelsContainer, GameLayer, "TagPaths", "PresentsLabelsContainer")
    BONUS_NODE(engine::Node, PersonFallInRoomContainer, GameLayer, "TagPaths", "PersonFallInRoomContainer")
    /// Those of this round.
    std::vector<engine::Node*> getItems() const override;
    float openItem(engine::Node* button, const GameLottery* option, Opening opening) override;
    /// Each life is a present.
    bool hasPicksLeft() const override { return SimpleBaseStrikeBonusSceneLayer::hasPicksLeft(); }
    void onRoundActivated() override;

    // ---- Pages

    BONUS_NODE(engine::Node, BackgroundAnimationsContainer, GameLayer, "TagPaths", "BackgroundAnimationsContainer")
    BONUS_NODE(engine::Label, OwnWinLabel, GameLayer, "TagPaths", "TotalWinLabelTagPath")
    engine::Label* getWinLabel() const override { return getOwnWinLabel(); }
    engine::Label* getLivesLabel() const override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void onWelcomeScreenShown() override;
    void onStateRecovered() override;
    void onGameplayStarted() override;
    void onCongratulationScreenShown() override;
    void onGameCompleted() override;

    GAME_SETTING(float, getCharacterFallAnimationDuration, getFloat, 4, "Bonus", "AnimationParameters",
                 "CharacterFallAnimationDuration")

private:
    const engine::String* getTimeline(const char* key) const;
    engine::Node* getPresent(const engine::Node* button) const;
    void animateSock(int tag);
    void clearPrizes();
    void activatePresentsButtons(float);

    int extraRounds = 0;
    long long presentsToActivate = 0;
    bool isRoundOver = false;  // more presents fall
};
