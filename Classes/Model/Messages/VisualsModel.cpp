/*
 * Keeps the balance on display apart from the player's credits, so that it can count towards them,
 * be held back or stay at zero. Player updates reach activePlayerUpdated, which decides whether
 * the new credits may show and hands them through setBalance to the animator. The animator writes
 * through EditableState::updateBalance, which tells the subscribers. init must run before the
 * other controller methods, since it creates the state, animator and lock that they use.
 */
#include "Classes/Model/Messages/VisualsModel.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"

namespace VisualsModel {

// ---- Subscriptions

template <class... Arguments>
void Subscriptions<Arguments...>::removeForgotten() {
    std::erase_if(entries, [](const Entry& entry) { return !entry.owner; });
}

template <class... Arguments>
void Subscriptions<Arguments...>::add(engine::Object* owner, Callback callback) {
    removeForgotten();
    if (!owner || !callback)
        return;
    // An owner has a single entry that gathers its callbacks, so one remove drops them all.
    auto entry = std::find_if(entries.begin(), entries.end(), [&](const Entry& known) { return known.owner == owner; });
    if (entry == entries.end())
        entry = entries.insert(entry, {owner, {}});
    entry->callbacks.push_back(std::move(callback));
}

template <class... Arguments>
void Subscriptions<Arguments...>::remove(const engine::Object* owner) {
    std::erase_if(entries, [&](const Entry& entry) { return !entry.owner || entry.owner == owner; });
}

template <class... Arguments>
void Subscriptions<Arguments...>::report(Arguments... arguments) {
    removeForgotten();
    // Callbacks may subscribe or unsubscribe and so change the entries, which is why the loop runs
    // over a copy. A callback removed during a report can therefore still be called in it. The
    // owner is tested before each call, because an earlier callback may have destroyed it.
    const auto listed = entries;
    for (const auto& [owner, callbacks] : listed)
        for (const auto& callback : callbacks)
            if (owner)
                callback(arguments...);
}

// ---- The state

void EditableState::reset() {
    // The fields are set directly, so subscribers hear nothing of a reset.
    balance = xpProgress = 0;
    rank = 0;
}

void EditableState::updateBalance(double value) {
    balance = value;
    balanceUpdates.report(value);
}

void EditableState::subscribeForBalanceUpdate(engine::Object* owner, std::function<void(double)> callback) {
    balanceUpdates.add(owner, std::move(callback));
}

void EditableState::unsubscribeFromBalanceUpdate(const engine::Object* owner) {
    balanceUpdates.remove(owner);
}

void EditableState::subscribeForBalanceIncreaseStarted(engine::Object* owner, std::function<void()> callback) {
    balanceIncreases.add(owner, std::move(callback));
}

void EditableState::unsubscribeFromBalanceIncreaseStarted(const engine::Object* owner) {
    balanceIncreases.remove(owner);
}

void EditableState::subscribeForRankUpdate(engine::Object* owner, std::function<void(int)> callback) {
    rankUpdates.add(owner, std::move(callback));
}

void EditableState::unsubscribeFromRankUpdate(const engine::Object* owner) {
    rankUpdates.remove(owner);
}

void EditableState::subscribeForXpProgressUpdate(engine::Object* owner, std::function<void(double)> callback) {
    xpProgressUpdates.add(owner, std::move(callback));
}

void EditableState::unsubscribeFromXpProgressUpdate(const engine::Object* owner) {
    xpProgressUpdates.remove(owner);
}

// ---- The controller

AbstractCounterAnimator::AbstractCounterAnimator() : clock(RealTimeClock::create(-1, -1, -1)) {
    clock->registerTimeTickedCallback(DELEGATE(this, tick));
    clock->registerTimeElapsedCallback(DELEGATE(this, elapsed));
}

bool ControllerImpl::init() {
    locator()->getActivePlayerService()->addListener(this);
    state = EditableState::create();
    balanceAnimator = CounterAnimator<EditableState, double>::create(state, &EditableState::getBalance,
                                                                     &EditableState::updateBalance);
    balanceLock = MultiLock::create(DELEGATE(this, countHeldBalance));
    return true;
}

void ControllerImpl::tryInit() {
    state->reset();
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    setBalance(player && !shouldShowZeroBalance() ? player->getCredits() : 0, 0);
}

StrongPointer<engine::Object> ControllerImpl::holdBalance() {
    // A rising count still under way would go on raising the shown balance despite the lock, so it
    // is stopped first; a falling one runs on.
    if (balanceAnimator->getValue() > state->getBalance())
        balanceAnimator->stop();
    return balanceLock->newLock(false);
}

void ControllerImpl::countHeldBalance() {
    // Without a previous player the old credits count as 0, so credits that rose under the lock
    // are still announced as an increase.
    activePlayerUpdated(nullptr, locator()->getActivePlayerService()->getActivePlayer(), false);
}

void ControllerImpl::activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool immediate) {
    // A balance at zero stays there for as long as shouldShowZeroBalance asks for it, whatever the
    // credits are.
    if (balanceAnimator->getValue() == 0 && shouldShowZeroBalance())
        return;
    constexpr double countingSeconds = 2;
    const double before = previous ? previous->getCredits() : 0;
    const double credits = current ? current->getCredits() : 0;
    // Only rises wait for the lock: with 100 shown, credits of 150 are held back, while 80 goes
    // through.
    if (balanceLock->isLocked() && credits > state->getBalance())
        return;
    const bool changes = setBalance(credits, immediate ? 0 : countingSeconds);
    if (changes && credits > before && !immediate)  // the service tells of some updates twice
        state->reportBalanceIncreaseStarted();
}

bool ControllerImpl::setBalance(double value, double seconds) {
    if (balanceAnimator->getValue() == value)
        return false;
    balanceAnimator->updateTo(value, seconds);
    return true;
}

}  // namespace VisualsModel
