#pragma once

#include <functional>

#include "Classes/Model/CounterAnimator.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Objects/MultiLock.h"

namespace VisualsModel {

/// Callbacks that end with their owners.
template <class... Arguments>
class Subscriptions {
public:
    using Callback = std::function<void(Arguments...)>;

    void add(engine::Object* owner, Callback callback);
    void remove(const engine::Object* owner);
    /// Callbacks may subscribe, unsubscribe and destroy owners meanwhile.
    void report(Arguments... arguments);

private:
    struct Entry {
        WeakPointer<engine::Object> owner;
        std::vector<Callback> callbacks;
    };
    void removeForgotten();

    std::vector<Entry> entries;
};

/// What the screens show of the player, which may lag behind what he has.
class State : public engine::Object {
public:
    virtual void subscribeForBalanceUpdate(engine::Object* owner, std::function<void(double)> callback) = 0;
    virtual void unsubscribeFromBalanceUpdate(const engine::Object* owner) = 0;
    virtual double getBalance() const = 0;
    /// The balance begins to grow.
    virtual void subscribeForBalanceIncreaseStarted(engine::Object* owner, std::function<void()> callback) = 0;
    virtual void unsubscribeFromBalanceIncreaseStarted(const engine::Object* owner) = 0;
    virtual void subscribeForRankUpdate(engine::Object* owner, std::function<void(int)> callback) = 0;
    virtual void unsubscribeFromRankUpdate(const engine::Object* owner) = 0;
    virtual int getRank() const = 0;
    virtual void subscribeForXpProgressUpdate(engine::Object* owner, std::function<void(double)> callback) = 0;
    virtual void unsubscribeFromXpProgressUpdate(const engine::Object* owner) = 0;
    virtual double getXpProgress() const = 0;
};

class EditableState : public State {
public:
    static EditableState* create() { return engine::autoreleased(new EditableState); }

    /// Everything to 0, unheard.
    void reset();
    void updateBalance(double value);
    void reportBalanceIncreaseStarted() { balanceIncreases.report(); }

    void subscribeForBalanceUpdate(engine::Object* owner, std::function<void(double)> callback) override;
    void unsubscribeFromBalanceUpdate(const engine::Object* owner) override;
    double getBalance() const override { return balance; }
    void subscribeForBalanceIncreaseStarted(engine::Object* owner, std::function<void()> callback) override;
    void unsubscribeFromBalanceIncreaseStarted(const engine::Object* owner) override;
    void subscribeForRankUpdate(engine::Object* owner, std::function<void(int)> callback) override;
    void unsubscribeFromRankUpdate(const engine::Object* owner) override;
    int getRank() const override { return rank; }
    void subscribeForXpProgressUpdate(engine::Object* owner, std::function<void(double)> callback) override;
    void unsubscribeFromXpProgressUpdate(const engine::Object* owner) override;
    double getXpProgress() const override { return xpProgress; }

private:
    Subscriptions<double> balanceUpdates;
    Subscriptions<> balanceIncreases;
    Subscriptions<int> rankUpdates;
    Subscriptions<double> xpProgressUpdates;
    double balance = 0;
    int rank = 0;
    double xpProgress = 0;
};

class Controller : public engine::Object {
public:
    virtual State* getState() const = 0;
    /// Shows what the player has now, without counting.
    virtual void tryInit() = 0;
    /// The shown balance grows no further while the result lives: the coins are still on their way.
    virtual StrongPointer<engine::Object> holdBalance() = 0;
};

/// Follows the active player: the shown balance counts to each new one.
class ControllerImpl : public Controller, public ActivePlayerUpdateListener {
public:
    bool init();
    State* getState() const override { return state; }
    void tryInit() override;
    StrongPointer<engine::Object> holdBalance() override;
    void activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool immediate) override;

private:
    /// The balance of a new player stays hidden until he was welcomed.
    static bool shouldShowZeroBalance();  // in VIPStatusController.cpp
    void countHeldBalance();
    /// False when that value is shown, or on its way, already.
    bool setBalance(double value, double seconds);

    StrongPointer<EditableState> state;
    StrongPointer<CounterAnimator<EditableState, double>> balanceAnimator;
    StrongPointer<MultiLock> balanceLock;
};

}  // namespace VisualsModel
