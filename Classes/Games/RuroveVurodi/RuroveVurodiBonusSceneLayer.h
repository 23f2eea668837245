#pragma once

#include <set>

#include "Classes/Play/Bonus/SimpleBaseSelectionBonusSceneLayer.h"

/// A robbery. In each bank a teller gives away how many gold bricks the player may take; then he picks a horse, which
/// brings him to the next bank, or he is caught. A bank is a step, whose options are of these three kinds.
class RuroveVurodiBonusSceneLayer : public SimpleBaseSelectionBonusSceneLayer {
public:
    RuroveVurodiBonusSceneLayer()
        : SimpleBaseSelectionBonusSceneLayer(
              {.win = 0, .summaryWin = 4, .summaryCalculation = 6, .summaryDescription = 7}, {.start = 1, .back = 1}) {}

    enum class RuroveVurodiBonusGameSteps { Tellers = 0, GoldenBricks = 1, Horses = 2 };
    using Phase = RuroveVurodiBonusGameSteps;

    // ---- Pages

    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void onWelcomeScreenShown() override;
    void startGameplay() override { showPhase(phase); }
    void onCongratulationScreenShown() override;
    void onCongratulationButtonPressed() override;
    engine::Label* getWinLabel() const override;
    engine::String* constructWinCalculateValue() override { return engine::String::create(); }

    // ---- What was played before

    bool shouldRecoverState() const override;
    void onStateRecovered() override;
    void recoverWinValue() override;
    bool leadsOn(const GameLottery* option) const override { return option && option->isRepeatBonus(); }

private:
    engine::Node* getContainer(Phase which) const;
    std::vector<engine::Node*> getItems(Phase which) const;
    static engine::MenuItem* getButton(const engine::Node* item);
    engine::Label* getCounter(int tag) const;
    std::vector<GameLottery*> getOptions(Phase which) const;
    /// The one that is marked, or the first one.
    GameLottery* getOption(Phase which) const;

    void showPhase(Phase next);
    void allowPicks(bool allowed);
    void itemClicked(engine::Object* button);
    void pickTeller(engine::Node* teller);
    void pickBrick(engine::Node* brick);
    void pickHorse(engine::Node* horse);
    void settle(GameLottery* option);
    std::vector<engine::Node*> getItemsLeft() const;
    void reveal(engine::Node* item, const GameLottery* option, float delay = 0);
    void revealOthers(float);
    void flyValue(const engine::Node* item, int counter, float delay);
    void leavePhase(float);
    void leaveBank();
    void updateCounters();
    void updateTotalWinValue();

    Phase phase = Phase::Tellers;
    std::set<const engine::Node*> picked;
    long long lives = 0;
    int round = 1;
    bool pickDue = false;
};
