#pragma once

#include <compare>

#include "Classes/Server/Outbox.h"

/// Wins that a player has seen, or may see, and the server may never have heard of: the settlement of a round, or the
/// last picks of a bonus game, were lost on their way. He may have left their games since, or the program. They are
/// settled wherever he is, in his own session.
class UnsettledWins : public engine::Object {
public:
    /// What a player has in a game.
    struct Round {
        long long userId = 0;
        int zoneId = 0;
        friend auto operator<=>(const Round&, const Round&) = default;
    };
    /// Of who plays now.
    static Round roundIn(int zoneId);

    /// A game that is open sees to its own wins. It offers a bonus game that the server knows to be left.
    void enter(const Round& round);
    void leave() { open = {}; }
    /// A new session: what the last one has refused is settled in this one.
    void retry();

    /// The server may have a win for him, from now on.
    void expectReward(const Round& round);
    void sendReward(const Round& round);
    void endReward(const Round& round, Outbox::Answer answer);

    void sendPick(const Round& round);
    void endPick(const Round& round, Outbox::Answer answer, bool isLast);
    /// He has seen all that his bonus game has won. Until then he may come back to it.
    void endBonus(const Round& round);
    /// What the server says to a lost bonus game.
    void endBonusReport(const Round& round, Outbox::Answer answer);
    /// A new round settles it, too.
    void bonusSettled(const Round& round);

    bool hasLostBonus(const Round& round) const;
    /// Tells the server once more. False when there is nothing to wait for: else an answer to who asks for the player
    /// may lack these wins.
    bool settle();

private:
    void reportBonus(const Round& round);

    // Of each game that has one, its number.
    Outbox rewards{"UNSETTLED_REWARDS_KEY"};
    Outbox picks{"UNSETTLED_PICKS_KEY"};
    Outbox endedBonuses{"ENDED_BONUSES_KEY"};
    Round open;
};
