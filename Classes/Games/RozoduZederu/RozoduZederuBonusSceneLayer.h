#pragma once

#include "Classes/Play/Bonus/SingleOptionBonusSceneLayer.h"

/// The dwarfs' lottery. The player chooses some cells; then tickets are drawn, and each opens a cell. How many of them
/// are the player's, the server has decided: the more, the higher the prize. Two ladies look on, one for each side.
class RozoduZederuBonusSceneLayer : public SingleOptionBonusSceneLayer {
public:
#define LOTTERY_NODE(Type, Name) GAME_NODE(Type, Name, LayoutContainerLayer, "TagPath", #Name)
    // The first ones of rows; the others have the tags after theirs.
    LOTTERY_NODE(engine::SpriteMenuItem, Cell1Button)
    LOTTERY_NODE(engine::Label, Cell1ButtonLabel)
    LOTTERY_NODE(engine::Label, Payout1Label)
    LOTTERY_NODE(engine::Node, PlayButton)
    LOTTERY_NODE(engine::Node, InteractionMenu)
    LOTTERY_NODE(engine::Label, WinValueLabel)
    LOTTERY_NODE(engine::Sprite, WinPayoutLineSprite)
    LOTTERY_NODE(engine::Label, PicksLeftValueLabel)
    LOTTERY_NODE(engine::Label, TicketsLeftValueLabel)
    LOTTERY_NODE(engine::Node, DeveDazaz)
    LOTTERY_NODE(engine::Node, Queen)
#undef LOTTERY_NODE

    GAME_SETTING(int, getPicksNumber, getInt, 0, "Bonus", "Model", "PicksNumber")
    GAME_SETTING(int, getTicketsNumber, getInt, 0, "Bonus", "Model", "TicketsNumber")
    GAME_SETTING(int, getCellsNumber, getInt, 0, "Bonus", "Model", "CellsNumber")
    GAME_SETTING(float, getTipShowingDuration, getFloat, 0, "Bonus", "Animation", "TipShowingDuration")

    // ---- The cells. Those to open are known when the player has chosen

    PLAIN_OBJECT(engine::Array, SelectedCellButtons)
    PLAIN_OBJECT(engine::Array, UnselectedCellButtons)
    PLAIN_OBJECT(engine::Array, ClosedCellButtons)
    PLAIN_OBJECT(engine::Array, CellButtonsToOpen)
    PLAIN_OBJECT(engine::Array, PayoutLabels)
    engine::Label* getCellButtonCorrespondingLabel(const engine::Node* button) const;

    // ---- Choosing

    void cellButtonTapped(engine::Object* button);
    void playButtonTapped(engine::Object*);
    void markButtonSelected(engine::SpriteMenuItem* button, bool selected);
    void hideTip(float = 0);

    // ---- Tickets, one after the other

    void handleAnimationIteration(float = 0);
    void didHandleAnimationIteration(float = 0);
    void incrementWinLineValue(float = 0);

    void handleInitialization() override;
    void showWelcomePopup() override;
    void handleInteractions() override;
    void handleAnimations() override;
    void showSummaryPopup() override;
    engine::String* getSummaryPopupWinAmountString() override;
    engine::String* getSummaryPopupWinFormulaString() override { return engine::String::create(); }
    engine::String* getSummaryPopupWinFormulaDescriptionString() override;

private:
    enum class InteractionState { NotStarted, ChoosingCells, ReadyToPlay, Playing };
    enum class Step { Back, Forth };
    void didHandleInteractionState(Step step);
    void runTimeline(const char* name);
    void runTimelineLater(engine::Node* node, const std::string& name) const;
    void disableInteractions();
    void updatePicksLeftLabel();
    void updateTicketsLeftLabelValue();

    void tease();
    void pulse(engine::Node* button, float delay) const;
    void markOpened(engine::SpriteMenuItem* button, bool wins);
    void showReactions(bool wins);

    InteractionState interactionState = InteractionState::NotStarted;
    int winningTickets = 0;
    int ticketsLeft = 0;
    int winLinesShown = 0;
    int playerWins = 0;
    int playerFails = 0;
    bool tipShown = false;
};
