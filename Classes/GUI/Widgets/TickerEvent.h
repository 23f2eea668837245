/*
 * Describes one announcement as an object without setters: what happened, how urgent it is, and
 * the numbers or objects that go with it. The named factories choose type and priority and fill
 * the fields which that type uses, leaving the rest null or 0. The meaning of spinsAmount depends
 * on the type, so a reader checks getReasonType first.
 */
#pragma once

#include "Classes/Model/Games/GameZone.h"

enum class TickerEventType {
    LevelCleared,
    NewGameUnlocked,
    MultipleInARow,
    BonusCompleted,
    FreeSpinsCompleted,
    Custom,
    VIPFreeCoins
};
/// A higher one pushes the others away.
enum class TickerEventPriorityType { Normal, NewGame, LevelCleared };

/// What a ticker below the top bar announces.
class TickerEvent : public engine::Object {
public:
    using Type = TickerEventType;
    using Priority = TickerEventPriorityType;

    // Takes any combination unchecked; the rules about null fields hold because the named
    // factories keep them.
    static TickerEvent* create(Type type, Priority priority, engine::String* customReasonName, GameZone* zone,
                               double winValue, int spinsAmount) {
        return engine::autoreleased(new TickerEvent(type, priority, customReasonName, zone, winValue, spinsAmount));
    }
    static TickerEvent* newGameUnlocked(GameZone* zone) {
        return create(Type::NewGameUnlocked, Priority::NewGame, nullptr, zone, 0, 0);
    }
    static TickerEvent* multipleInARow(double win) { return forWin(Type::MultipleInARow, win); }
    static TickerEvent* bonusCompleted(double win) { return forWin(Type::BonusCompleted, win); }
    static TickerEvent* freeSpinsCompleted(double win) { return forWin(Type::FreeSpinsCompleted, win); }
    // The level travels in spinsAmount and the bonus in winValue: levelCleared(12, 5000) gives
    // getSpinsAmount() 12 and getWinValue() 5000.
    static TickerEvent* levelCleared(int level, double bonus) {
        return create(Type::LevelCleared, Priority::LevelCleared, nullptr, nullptr, bonus, level);
    }
    static TickerEvent* custom(engine::String* name, double win) {
        return create(Type::Custom, Priority::Normal, name, nullptr, win, 0);
    }
    static TickerEvent* vip_freeCoins(double coins, int spins) {
        return create(Type::VIPFreeCoins, Priority::Normal, nullptr, nullptr, coins, spins);
    }

    Type getReasonType() const { return type; }
    Priority getPriority() const { return priority; }
    /// Null for all types but Custom.
    engine::String* getCustomReasonName() const { return customReasonName; }
    /// Null for all types but NewGameUnlocked.
    GameZone* getUnlockedGameZone() const { return unlockedGameZone; }
    /// In coins.
    double getWinValue() const { return winValue; }
    /// The new level, or a number of spins.
    int getSpinsAmount() const { return spinsAmount; }
    /// Whether a session shows it only a few times.
    bool hasDisplaysAmountLimit() const {
        // Lists the exceptions, so a type added to the enum is limited until it is named here.
        return type != Type::LevelCleared && type != Type::NewGameUnlocked && type != Type::VIPFreeCoins;
    }

private:
    // Wins share the lowest priority, below a new game and a cleared level.
    static TickerEvent* forWin(Type type, double win) {
        return create(type, Priority::Normal, nullptr, nullptr, win, 0);
    }
    TickerEvent(Type type, Priority priority, engine::String* name, GameZone* zone, double win, int spins)
        : type(type),
          priority(priority),
          customReasonName(name),
          unlockedGameZone(zone),
          winValue(win),
          spinsAmount(spins) {}

    Type type;
    Priority priority;
    // Held strongly, so the name and the zone live at least as long as the event.
    StrongPointer<engine::String> customReasonName;
    StrongPointer<GameZone> unlockedGameZone;
    double winValue;
    int spinsAmount;
};
