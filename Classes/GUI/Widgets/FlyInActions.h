/*
 * Actions that present one amount each, be it a level, a balance or free spins, by means of coins
 * that fly. The base class keeps the amount and the two state flags, and hears from the animation
 * layer as its delegate. A subclass adds a setter, a copy made through its own create function,
 * and present, which gets the GUI manager to show the reward on. What ends the action is a flag
 * and not the time elapsed.
 */
#pragma once

#include <cstdint>

#include "Classes/GUI/Widgets/CollectedCoinsAnimationLayer.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Actions/Action.h"
#include "Engine/Base/Array.h"

class GUIManager;

/// Lets a reward fly from the target to the display that counts it, and ends when the last coin has arrived: in a
/// sequence rewards come one after the other.
class FlyInAction : public engine::IntervalAction, public CollectedCoinsAnimationDelegate {
public:
    void update(float progress) override;
    // The flag decides here, not the elapsed time that an interval action would otherwise go by,
    // since the length of the flight isn't known to the interval.
    bool isDone() const override { return done; }
    // A reward has no backward flight, so the reverse is a fresh copy with the same amount. The
    // cast is needed because copyWithZone answers a plain object.
    engine::Action* reverse() const override { return static_cast<engine::Action*>(copyWithZone()); }

    void onCollectedCoinArrived(CollectedCoinsAnimationLayer* layer, int index) override;

protected:
    explicit FlyInAction(std::int64_t amount);
    virtual void present(GUIManager* manager) = 0;

    std::int64_t amount;

private:
    // Neither flag is handed to a copy: copyWithZone goes through create, so a copy of a finished
    // action starts from the beginning.
    bool done = false;
    bool started = false;
};

class LevelAction : public FlyInAction {
public:
    static LevelAction* create(std::int64_t level) { return engine::autoreleased(new LevelAction(level)); }
    void setLevel(std::int64_t level) { amount = level; }
    engine::Object* copyWithZone() const override { return create(amount); }

protected:
    using FlyInAction::FlyInAction;
    void present(GUIManager* manager) override;
};

class BalanceAction : public FlyInAction {
public:
    static BalanceAction* create(std::int64_t balance) { return engine::autoreleased(new BalanceAction(balance)); }
    void setBalance(std::int64_t balance) { amount = balance; }
    engine::Object* copyWithZone() const override { return create(amount); }

protected:
    using FlyInAction::FlyInAction;
    void present(GUIManager* manager) override;
};

/// The same for coins that the balance has already.
class CollectAction : public FlyInAction {
public:
    static CollectAction* create(std::int64_t balance) { return engine::autoreleased(new CollectAction(balance)); }
    void setBalance(std::int64_t balance) { amount = balance; }
    engine::Object* copyWithZone() const override { return create(amount); }

protected:
    using FlyInAction::FlyInAction;
    void present(GUIManager* manager) override;
};

class FreeSpinsAction : public FlyInAction {
public:
    static FreeSpinsAction* create(std::int64_t freeSpins, engine::Array* pendingGifts);
    void setFreeSpins(std::int64_t freeSpins) { amount = freeSpins; }
    engine::Array* getPendingGifts() const { return pendingGifts; }
    void setPendingGifts(engine::Array* gifts) { pendingGifts = gifts; }
    // The copy shares the array of gifts with this action; a gift added through one is seen by the
    // other.
    engine::Object* copyWithZone() const override { return create(amount, pendingGifts); }

protected:
    using FlyInAction::FlyInAction;
    void present(GUIManager* manager) override;

private:
    // The inherited constructor takes just the amount, so this stays null until it is set
    // separately.
    StrongPointer<engine::Array> pendingGifts;
};
