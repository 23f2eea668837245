/*
 * Actions that start a coin animation through the GUI manager and follow it as its delegate. The
 * first update with a target calls present, where each kind picks its own presentation, and the
 * arrival of the last coin marks the action as done.
 */
#include "Classes/GUI/Widgets/FlyInActions.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"

static constexpr auto flight = CollectedCoinsAnimationType::RiseAndFly;

FlyInAction::FlyInAction(std::int64_t amount) : amount(amount) {
    setDuration(3.5f);
}

void FlyInAction::update(float) {
    // Updates keep coming while the coins fly, and the flags stop them from presenting the
    // animation again. Without a target nothing is marked, so a later update can still start it.
    if (started || done || !getTarget())
        return;
    started = true;
    present(locator()->getGUIManager());
}

void FlyInAction::onCollectedCoinArrived(CollectedCoinsAnimationLayer* layer, int index) {
    // Indices count from zero: of 5 coins, only the one with index 4 ends the action.
    if (index + 1 != layer->getTotalCoinsCount())
        return;
    done = true;
    started = false;
}

void LevelAction::present(GUIManager* manager) {
    manager->presentOverlayLevelAnimation(getTargetNode(), static_cast<double>(amount), 0,
                                          {.type = flight, .delegate = this});
}

void BalanceAction::present(GUIManager* manager) {
    manager->presentOverlayBalanceAnimation(getTargetNode(), static_cast<double>(amount),
                                            {.type = flight, .delegate = this});
}

void CollectAction::present(GUIManager* manager) {
    manager->presentOverlayBalanceAnimationIgnoreCollect(getTargetNode(), static_cast<double>(amount),
                                                         {.type = flight, .delegate = this});
}

FreeSpinsAction* FreeSpinsAction::create(std::int64_t freeSpins, engine::Array* pendingGifts) {
    auto* action = engine::autoreleased(new FreeSpinsAction(freeSpins));
    // The gifts have to be set before the first update, when present hands them on.
    action->setPendingGifts(pendingGifts);
    return action;
}

void FreeSpinsAction::present(GUIManager* manager) {
    manager->presentOverlayFreeSpinsAnimation(getTargetNode(), static_cast<double>(amount), pendingGifts,
                                              {.type = flight, .delegate = this});
}
