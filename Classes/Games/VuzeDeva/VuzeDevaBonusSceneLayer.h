#pragma once

#include "Classes/Play/Bonus/SimpleBaseSelectionBonusSceneLayer.h"

/// The way to the throne: a row of stairs for each step. A prize leads up to the next row, and from the last one to the
/// crown; otherwise the crown falls.
///
/// Rows and stairs are counted from 1 on, as their tags are.
class VuzeDevaBonusSceneLayer : public SimpleBaseSelectionBonusSceneLayer {
public:
#define STAIRS_NODE(Type, Name, Page) BONUS_NODE(Type, Name, Page, "TagPaths", #Name)
    STAIRS_NODE(engine::Node, StartGameButton, WelcomeLayer)
    STAIRS_NODE(engine::Node, BackToGameButton, CongratulationsLayer)
    STAIRS_NODE(engine::Label, SummaryWinLabel, CongratulationsLayer)
    STAIRS_NODE(engine::Node, GameButtonsContainer, GameLayer)  // a menu for each row
    STAIRS_NODE(engine::Node, ButtonAnimationsContainer, GameLayer)
    STAIRS_NODE(engine::Node, MotivationLabelCCB, GameLayer)
    STAIRS_NODE(engine::Node, CrownAnimationCCB, GameLayer)
    STAIRS_NODE(engine::Label, PicksLeftLabel, GameLayer)
    BONUS_NODE(engine::Label, StairsWinLabel, GameLayer, "TagPaths", "WinLabel")
    // What a stair holds flies up in a copy of these.
    STAIRS_NODE(engine::Label, WinLabelPrototype, GameLayer)
    STAIRS_NODE(engine::Label, UnselectedLabelPrototype, GameLayer)
    STAIRS_NODE(engine::Label, LoseLabelPrototype, GameLayer)
#undef STAIRS_NODE
    engine::Label* getWinLabel() const override;
    engine::Label* getCongratulationsWinLabel() const override { return getSummaryWinLabel(); }

    GAME_SETTING(int, getStairAnimatedMaxOpacity, getInt, 150, "Bonus", "AnimationParameters",
                 "StairAnimatedMaxOpacity")
    BONUS_SOUND(getBackgroundMusic, "BackgroundMusic")
    BONUS_SOUND(getWelcomePopupOpenSound, "WelcomePopupOpenSound")
    BONUS_SOUND(getWelcomePopupCloseSound, "WelcomePopupCloseSound")
    BONUS_SOUND(getSummaryPopupSound, "SummaryPopupSound")
    BONUS_SOUND(getSummaryPopupCloseSound, "SummaryPopupCloseSound")
    BONUS_SOUND(getSummaryCounterWinSound, "SummaryCounterWinSound")
    BONUS_SOUND(getPickStairSound, "PickStairSound")
    BONUS_SOUND(getSuccessPickedStairSound, "SuccessPickedStairSound")
    BONUS_SOUND(getCrownBigWinSound, "CrownBigWinSound")
    BONUS_SOUND(getGameOverSound, "GameOverSound")
    BONUS_SOUND(getCrownFallingSound, "CrownFallingSound")

    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void onWelcomeScreenShown() override;
    void startStairsClicked(engine::Object* = nullptr);
    void startGameplay() override;
    void onBonusStepActivated() override;
    void onStateRecovered() override;
    void onCongratulationScreenShown() override;
    void backToReelsClicked(engine::Object* = nullptr);

    void stairButtonClicked(engine::Object* button);
    /// When the picked stair has shown its prize.
    float getWinLabelDelay() const override;

private:
    int getCurrentRow() const { return getStepIndex(getBonusStep()) + 1; }
    std::vector<engine::MenuItem*> getStairButtonsInRow(int row) const;
    /// 0 for none of them.
    void setStairButtonsEnableInRow(int row);
    void activateAllStairsInRow(int row);
    void activateStair(int row, int stair);
    void updatePicksLeftLabel();
    /// Answers the seconds until all labels have gone.
    float showOptions(const engine::Node* picked);
    float showOption(const GameLottery* option, const engine::Node* stair, bool isPicked);
    engine::Point getPlaceOf(const engine::Node* node) const;
    /// Answers the seconds until the game goes on.
    float moveCrown(float untilLabelsAreGone);
    void pulseWinLabel();
    void closeBoard(const engine::Node* page, const engine::String* sound, engine::CallSelector closed);
    void didCloseWelcome() { proceedToGameplay(0); }
    void didCloseSummary() { exitGame(); }

    int picksMade = 0;
};
