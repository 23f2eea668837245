#pragma once

#include "Classes/Play/Bonus/PicksBonusSceneLayer.h"

/// Trick or treat: the player takes one of two bags in two colours. That tells which colour all others have, and how
/// many of them he may open. The server has decided both, whichever he takes.
///
/// The layout has a board for each number of bags, under that tag: the menu 6 with their buttons, and the node 3200
/// with the bags under the same tags. A bag has a part for each colour, 1 or 2, with its label, and timelines that
/// begin with the colour's number.
class ZodizIruBonusSceneLayer : public PicksBonusSceneLayer {
public:
    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void onWelcomeScreenShown() override { playSoundEffect(getSoundPopupWelcome()); }
    void welcomeBagClicked(engine::Object* button);
    /// The bags swirl before the first one can be opened.
    void onGameplayStarted() override;
    void onStateRecovered() override;
    void onCongratulationScreenShown() override;
    void backButtonClicked(engine::Object*);

    // ---- Bags

    /// 1 or 2.
    int getBagType() const { return bagType; }
    std::vector<engine::Node*> getItems() const override;
    float openItem(engine::Node* button, const GameLottery* option, Opening opening) override;
    float getMissedItemsDuration() const override { return getCongratsPageDelay(); }
    /// In whole parts.
    double getWinOf(const GameLottery* option) const override;
    void increaseAndUpdateWinValue() override { updateWinValue(); }
    void updateWinValue() override;
    engine::String* formatCongratsWin(double value) const;

    // ---- Nodes

#define BAG_NODE(Type, Name, Page) BONUS_NODE(engine::Type, Name, Page, "TagPaths", #Name)
    BAG_NODE(Node, WitchAnimationCCB, BackgroundLayer)
    BAG_NODE(Node, ContainerForHiding, WelcomeLayer)
    BAG_NODE(Node, WelcomeBackgroundCCB, WelcomeLayer)
    BAG_NODE(Node, RedBlueContainerNode, WelcomeLayer)
    BAG_NODE(Node, BlueRedContainerNode, WelcomeLayer)
    BAG_NODE(Node, HalfColoredButtonMenu, WelcomeLayer)  // the buttons 0 and 1
    BAG_NODE(Label, BlueRedLabel, WelcomeLayer)
    BAG_NODE(Label, RedBlueLabel, WelcomeLayer)
    BAG_NODE(Label, BlueRedLabelReverse, WelcomeLayer)
    BAG_NODE(Label, RedBlueLabelReverse, WelcomeLayer)
    BAG_NODE(Node, BagContainerNode, GameLayer)
    BAG_NODE(Node, BagSwirlingCCB, GameLayer)
    BAG_NODE(Node, ContainerForHidingBagsForSwirling, GameLayer)
    BAG_NODE(Label, PickCountLabel, GameLayer)
    BAG_NODE(Label, TotalWinLabel, GameLayer)
    BAG_NODE(MenuItem, BackButton, CongratulationsLayer)
#undef BAG_NODE
    engine::Label* getWinLabel() const override { return getTotalWinLabel(); }
    engine::Label* getLivesLabel() const override { return getPickCountLabel(); }

    // ---- Settings

    GAME_SETTING(engine::String*, getCongratsWinLabelFormat, getString, engine::String::create("%s"), "Bonus",
                 "Formats", "CongratsWinLabelFormat")
#define BAG_SECONDS(Name, missing) \
    GAME_SETTING(float, get##Name, getFloat, missing, "Bonus", "AnimationParameters", #Name)
    BAG_SECONDS(FinalWinIncreaseDuration, 2)
    BAG_SECONDS(CongratsPageDelay, 2)
    BAG_SECONDS(DefaultDelay, 0)
    BAG_SECONDS(FadeOutDuration, 0)
    BAG_SECONDS(FadeOutDelayTime, 0)
#undef BAG_SECONDS
    GAME_SETTING(float, getUnselectedBagLabelFontSize, getFloat, 32, "Bonus", "FontParameters",
                 "UnselectedBagLabelFontSize")
    GAME_SETTING(engine::String*, getFontName, getString, engine::String::create("Riky Vampdator Normal.ttf"), "Bonus",
                 "FontParameters", "FontName")
    BONUS_SOUND(getBackgroundMusic, "BackgroundMusic")
    BONUS_SOUND(getSoundPopupWelcome, "SoundPopupWelcome")
    BONUS_SOUND(getSoundWelcomePopupBagPick, "SoundWelcomePopupBagPick")
    BONUS_SOUND(getSoundBagNotSelected, "SoundBagNotSelected")
    BONUS_SOUND(getSoundBagPick, "SoundBagPick")
    BONUS_SOUND(getSoundBagSpinning, "SoundBagSpinning")
    BONUS_SOUND(getSoundPopupSummary, "SoundPopupSummary")
    BONUS_SOUND(getSoundPopupSummaryClose, "SoundPopupSummaryClose")
    BONUS_SOUND(getSoundCounterWin, "SoundCounterWin")

private:
    engine::Node* getBoard() const;
    /// That lies under the button.
    engine::Node* getBag(const engine::Node* button) const;
    float run(engine::Node* node, const char* timeline) const;
    void startBonusGame(float);
    void animateBagsSpinning(float);
    void handleGameStarted(float);
    void showBoard();
    void showMissed(const engine::Node* button, const engine::String* value);

    int bagType = 1;
};
