#pragma once

#include "Classes/Server/UnsettledWins.h"
#include "Classes/Utils/Time/WeakTimer.h"

class GameZone;
class LotteryMessage;
class PlayLotteryResult;
class ServerAPIResult;
class SettleGameLotteryRewardResult;
namespace engine {
class Dictionary;
}

/// Carries the spins of a game to the server, one at a time, and tells it that the player has got their wins. Where an
/// answer is lost, both come to know the same again before the next spin, or while the player rests.
class SpinMessenger : public engine::Object {
public:
    /// The game; it owns the messenger.
    class Sender {
    public:
        virtual ~Sender() = default;
        /// What to ask for. The spin leaves now.
        virtual LotteryMessage* describeSpin() = 0;
        /// Comes once for each spin, also for one that couldn't leave. The figures are null for a failure.
        virtual void spinAnswered(PlayLotteryResult* result, engine::Dictionary* figures) = 0;
        virtual void settlementAnswered(SettleGameLotteryRewardResult* result) = 0;
        /// Whether the player has seen all that he has won.
        virtual bool isResting() const = 0;
        /// He has what the server says, which he may not have had before.
        virtual void balanceCorrected() = 0;
    };

    static SpinMessenger* create(GameZone* zone, Sender* sender);

    void enterGame();
    void leaveGame();

    void playSpin();
    /// The player gets the win of his last spin.
    void settleSpin();
    /// He gets the win of a spin in the lobby.
    void leaveReward() { wins()->expectReward(round()); }
    /// He has seen what his bonus game has won.
    void endBonus() { wins()->endBonus(round()); }

private:
    enum class Spin { None, HeldBack, UnderWay };
    enum class Settlement { Done, UnderWay, Lost };

    static UnsettledWins* wins();
    UnsettledWins::Round round() const;

    bool isServerBehind() const;
    void goOnWithSpin(float = 0);
    void spinAnswered(PlayLotteryResult* result, engine::Dictionary* figures);
    void settlementAnswered(SettleGameLotteryRewardResult* result);

    void settleLostWins();
    void settleLostBonus();
    void lostBonusSettled(PlayLotteryResult* result, engine::Dictionary* figures);
    void makeUpForMissedAnswers(float = 0);
    void playerPulled(ServerAPIResult* result);

    StrongPointer<GameZone> zone;
    Sender* sender = nullptr;
    Spin spin = Spin::None;
    Settlement settlement = Settlement::Done;

    WeakTimer settlementTimer{this, &SpinMessenger::goOnWithSpin};
    WeakTimer missedAnswersTimer{this, &SpinMessenger::makeUpForMissedAnswers};
};
