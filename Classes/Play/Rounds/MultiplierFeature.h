#pragma once

#include <optional>

#include "Classes/Model/Rounds/GameplayEngine.h"

class Stake;

/// The multiplier of some games, for which the player can pay, and which the server may also give him. It tells the
/// scene what to show of it. Nothing happens in games without it.
class MultiplierFeature {
public:
    using State = GameplayEngine::MF_State;

    /// The engine that owns it knows the rounds.
    MultiplierFeature(const GameplayEngine& game, Stake& stake) : game(game), stake(stake) {}

    bool isIncludedInGame() const { return isImplementedByClient() && isImplementedByServer(); }
    // Each is read once.
    bool isImplementedByClient() const;
    bool isImplementedByServer() const;
    bool shouldActivateOnGameStart() const;
    bool isMultiplierSavedOnScatterRounds() const;
    /// When the scene comes up.
    void initIfNeedTo();

    State getCurrentState() const { return state; }
    void setCurrentState(State newState);
    bool isActivated() const { return state != State::Deactivated; }
    bool isActivatedByPlayer() const { return state == State::ActivatedByPlayer; }

    /// Of the last result; something to show when it has none.
    int getMultiplier() const;
    int getConditionalMultiplier() const;

    // ---- Along a round

    void startRound();
    /// From the result.
    void update();
    void beginSeries();
    void endSeries();
    /// The player pays for the multiplier again after the series.
    void keepOverSeries() { isKeptOverSeries = isActivatedByPlayer(); }

private:
    const ZoneData* zoneData() const;
    bool isSetUp(const char* setting, bool byDefault) const;
    bool lazyMF_isImplementedByServer() const;
    bool lazyMF_isMultiplierSavedOnScatterRounds() const;
    void activateByPlayer();
    void updateInSeries(const PlayLotteryData* data);

    const GameplayEngine& game;
    Stake& stake;
    State state = State::Deactivated;
    bool isActivatedOnStart = false;
    bool isKeptOverSeries = false;
    // Empty while nobody has asked.
    mutable std::optional<bool> isInClient;
    mutable std::optional<bool> isOnServer;
    mutable std::optional<bool> isActiveFromTheStart;
    mutable std::optional<bool> isSavedInSeries;
};
