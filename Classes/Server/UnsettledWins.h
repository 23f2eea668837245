#pragma once

#include <compare>
#include <map>

#include "Engine/Base/Object.h"

/// Wins that a player has seen, and the server may never have heard of: the settlement of a round, or the last picks of
/// a bonus game, were lost on their way. He may have left their games since. They are settled wherever he is, in his
/// own session.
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

    void missReward(const Round& round) { lost[round].reward = true; }
    void missPick(const Round& round) { lost[round].picks = true; }
    /// He has seen all that his bonus game has won. Until then he may come back to it.
    void endBonus(const Round& round) { lost[round].isBonusOver = true; }

    void rewardSettled(const Round& round) { lost[round].reward = false; }
    /// A new round settles it, too.
    void bonusSettled(const Round& round) { lost[round].picks = lost[round].isBonusOver = false; }

    bool hasLostBonus(const Round& round) const;
    /// Tells the server once more. False when there is nothing to wait for: else an answer to who asks for the player
    /// may lack these wins.
    bool settle();

private:
    struct Lost {
        bool reward = false, picks = false, isBonusOver = false;
        bool hasBonus() const { return picks && isBonusOver; }
    };
    void reportBonus(const Round& round);

    std::map<Round, Lost> lost;
    Round open;
};
