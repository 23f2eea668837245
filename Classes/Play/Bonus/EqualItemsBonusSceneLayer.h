#pragma once

#include <set>

#include "Classes/Play/Bonus/EqualPicks.h"
#include "Classes/Play/Bonus/MultipliedGroupSelectionBonusSceneLayer.h"

/// The base of bonus games in which the player opens items until three of them are equal: the last one is the win.
/// Where there is a second step, he then chooses what multiplies it. After a restart the first items hold what was
/// opened before.
///
/// A game shows what its items hold; each hook answers the seconds that it takes.
class EqualItemsBonusSceneLayer : public MultipliedGroupSelectionBonusSceneLayer {
public:
    // ---- What a game has of its own

    virtual float openItem(engine::MenuItem* item, const GameLottery* option, bool isRecovered) = 0;
    /// After each item: lights those that are equal, and in the end the winners.
    virtual float showEqualItems() { return 0; }
    /// The chosen one, then the others with what is left.
    virtual float openMultiplier(engine::MenuItem* /*item*/, const GameLottery*, bool /*isChosen*/) { return 0; }

    // ---- Picks

    const EqualPicks& getPicks() const { return picks; }
    /// In the order in which they were opened, as the picks' places count.
    const std::vector<engine::MenuItem*>& getOpenItems() const { return openItems; }

    void selectionItemClicked(engine::Object* item) override;
    void multiplierItemClicked(engine::Object* item) override;
    void onGameplayStarted() override;
    void onNewRoundStarted() override;
    bool shouldStartNewRound() override { return !picks.getWinner(); }
    void onNewStepStarted() override;

    void initCurrentBonusStep() override;
    bool shouldRecoverState() const override;
    void onStateRecovered() override;

private:
    float open(engine::MenuItem* item, GameLottery* option, bool isRecovered);
    void lightItems(float);
    void leavePick(float) { proceedToNextRound(); }
    void openOtherMultipliers(float);
    void openSummary(float) { showCongratulationsPage(); }

    EqualPicks picks;
    std::vector<engine::MenuItem*> openItems;  // the layout holds them
    WeakPointer<engine::MenuItem> chosenMultiplier;
};
