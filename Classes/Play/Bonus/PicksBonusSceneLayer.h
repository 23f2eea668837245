#pragma once

#include <set>

#include "Classes/Play/Bonus/SimpleBaseStrikeBonusSceneLayer.h"

/// The base of bonus games in which the player opens items, and each costs him a life. With the last one the others
/// show what was left, and the summary follows. After a restart the first items hold what was opened before.
///
/// A game says which items there are, and shows what lies in one. Those that are buttons answer by themselves; others
/// go to itemClicked() when they are hit.
class PicksBonusSceneLayer : public SimpleBaseStrikeBonusSceneLayer {
public:
    enum class Opening { Picked, Missed, Recovered };

    // ---- What a game has of its own

    /// In the layout's order.
    virtual std::vector<engine::Node*> getItems() const = 0;
    /// Shows the option there. Answers the seconds until the next pick.
    virtual float openItem(engine::Node* item, const GameLottery* option, Opening opening) = 0;
    /// How long the player may look at what he has missed.
    virtual float getMissedItemsDuration() const { return 2; }
    /// Else the player goes on while items are still opening.
    virtual bool opensOneAtATime() const { return true; }
    /// Buttons take touches. A game whose items are none has isPickDue().
    virtual void enableItems(bool enabled);

    // ---- The choice of lives, for games that show all of them

    /// What lies in so many items when the player has picked that one, from 0 on. May have nulls.
    std::vector<const GameLottery*> dealLives(int picked, int items) const;

    // ---- Items

    void itemClicked(engine::Object* item);
    bool isPickDue() const { return pickDue; }
    bool isOpen(const engine::Node* item) const { return openItems.contains(item); }
    std::vector<engine::Node*> getClosedItems() const;
    /// For a new round with the same ones.
    void closeItems() { openItems.clear(); }

    bool everyPickCostsALife() const override { return true; }
    bool hasPicksLeft() const override;
    void initClickListeners() override;
    void onStateRecovered() override;
    void onGameplayStarted() override { enableItems(true); }
    void onRoundActivated() override { enableItems(true); }
    void showSelectionResultAnimation() override;
    void increaseAndUpdateWinValue() override;

private:
    void openOthers(float);
    void countLastPick(float);

    std::set<const engine::Node*> openItems;
    WeakPointer<engine::Node> touchedItem;
    bool pickDue = false;
    bool isPickCounted = false;
};
