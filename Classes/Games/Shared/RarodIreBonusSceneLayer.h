#pragma once

#include <array>
#include <set>

#include "Classes/Games/Shared/RarodIreBonusTable.h"
#include "Classes/Play/Bonus/EqualPicks.h"

/// The player turns cards until three of one value lie there. He does so for free games, for what multiplies their
/// wins, and for coins. In free games there is one step only, which brings more of them and no coins.
class RarodIreBonusSceneLayer : public RarodIreBonusTable {
public:
    bool isAdditionalBonus() const { return getStepsCount() == 1; }

    // ---- A step: it is announced, then the cards can be turned

    /// There is none to begin with.
    void showWelcomePage() override;
    void onPrepareUIComplete() override;
    void onGameplayStarted() override;
    void onIntroFinished();
    void onNewRoundStarted() override;
    void onNewStepStarted() override;
    float getDelayForProceedToNextBonusStep() override { return 4; }

    // ---- Cards

    void selectionItemClicked(engine::Object* button) override;
    void sendSettleBonus() override;
    bool shouldStartNewRound() override;
    bool isButtonMarkedAsSelected(const engine::Object* button) const { return markedButtons.contains(button); }
    void setButtonMarkedAsSelected(const engine::Object* button) { markedButtons.insert(button); }
    void clearIndicators();

    // ---- After a restart: the step in which the player has left, with its cards; the summary when he had turned them
    // all

    bool shouldRecoverState() const override;
    void onStateRecovered() override;
    /// No card is turned, and nothing is won.
    void onRecoverGamePlayStarted();

    // ---- The summary

    void showCongratulationsPage() override;
    /// Tells the game of its free rounds.
    void updateCorrespondingAmountLabel() const;
    double calculateWinSum() const override;
    engine::String* constructWinValue() override { return formatCoins(calculateWinSum()); }

private:
    /// What the pages show in a step.
    struct Look {
        engine::Node* title;
        engine::String *intro, *cards, *win;
        engine::Point winValueOffset;
    };
    Look getLook() const;
    /// Of the step's window and of the prices of its cards, from 1 on.
    int getPlace(int step) const { return isAdditionalBonus() ? 2 : step + 1; }
    void announceStep();
    void showResultWindows();
    void showPrices();

    void clearTable();
    void turnCard(const engine::MenuItem* button);
    void recoverCards();
    void lightEqualCards();
    void evaluatePick(float) { proceedToNextRound(); }

    void countResult();
    void showResult();
    void moveWinValue(engine::Point offset);
    void leave(float) { onExitButtonClicked(); }
    static engine::String* formatCoins(double value);

    EqualPicks picks;  // of the step
    std::set<const engine::Object*> markedButtons;
    std::array<int, 3> roundResults{};  // of the steps
    engine::Point headerWinLabelHomePosition;
};
