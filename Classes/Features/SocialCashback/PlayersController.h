#pragma once

#include "Classes/Features/SocialCashback/PlayerBar.h"

namespace SCMGVurivezuriVavur {

/// The seats of the table, in their order.
class PlayersController : public engine::Object {
public:
    CREATE_WITH_INIT_ARGUMENTS(PlayersController)
    /// Of PlayerBars; false when there are none.
    virtual bool init(engine::Array* bars);

    engine::Array* getPlayerBarsArr() const { return playerBars; }
    /// For range-for loops.
    auto getPlayerBars() const { return playerBars->all<PlayerBar>(); }

    // By the player. For one who doesn't sit here these are null, red, white and -1.
    PlayerBar* getPlayerBar(long long playerId) const;
    PlayerBar* getPlayerBar(const SocialCashbackMiniGamePlayer* player) const;
    PlayerType getPlayerType(long long playerId) const;
    engine::Color3 getPlayerColor(long long playerId) const;
    engine::Sprite* getPlayerIcon(long long playerId) const;
    int getPlayerOrder(long long playerId) const;

    /// The one who holds this device.
    PlayerBar* getRealPlayer() const;

    void crownPlayer(const SocialCashbackMiniGamePlayer* player);
    PlayerBar* getCrownedPlayer() const;
    /// It is his turn.
    void activatePlayer(long long playerId);
    PlayerBar* getActivePlayer() const { return activeBar; }
    /// The first one from the active player on, or from so many seats after him.
    PlayerBar* getNextPlayer(bool forward, int seatsAfter = 0) const;

    /// Shows what the players had after a round; `done` may be null.
    void synchronizePlayers(const engine::Array* balancesOnFinish, AbstractVoidDelegate0* done);

    void showPlayer(int index, bool appear, float delay);
    /// One after the other.
    void showPlayers(bool appear, float interval);
    void hidePlayers();

private:
    StrongPointer<engine::Array> playerBars;
    StrongPointer<PlayerBar> activeBar;
};

}  // namespace SCMGVurivezuriVavur
