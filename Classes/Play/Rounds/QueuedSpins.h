#pragma once

#include "Classes/Model/Rounds/SpinsQueue.h"

class CreateBulkSpinsResult;
class GameplayEngine;

/// Spins that the server has decided in advance, in games that have them. The player gets one card a spin, and the
/// server hears later, of many together, that he has got them.
class QueuedSpins : public engine::Object {
public:
    /// Who plays them; it owns them.
    class Player {
    public:
        virtual ~Player() = default;
        /// Without figures, as the server wasn't asked.
        virtual void spinAnswered(PlayLotteryResult* card, engine::Dictionary* figures) = 0;
        /// There is no card for this spin, and none has come.
        virtual void cardsRanOut() = 0;
        virtual void settlementAnswered(SettleGameLotteryRewardResult* result) = 0;
    };

    static QueuedSpins* create(const GameplayEngine* game, Player* player);
    /// When the game is opened, with the number of lines that it begins with.
    void initPlayLottery(int lines);

    bool areEnabled() const { return queue(); }
    /// Then the server's balance is the player's.
    bool areSettled() const;
    /// The card of the round in play; null when the server has decided that alone.
    PlayLotteryResult* getCurrentCard() const { return queue() ? queue()->getCurrentCard() : nullptr; }
    void playCard();
    /// For a spin that they know nothing of: the server decides it, once it has heard of those that were played.
    void discard();
    /// Each card once, or its win would be credited twice.
    void settleCurrentCard();

private:
    /// Null in games without it.
    SpinsQueue* queue() const;
    void fetchBulkSpins();
    void requestBulkSpins(SettleQueuedGameLotteryRewardResult* = nullptr);
    void playWithoutCard(SettleQueuedGameLotteryRewardResult*);
    void onCreateBulkSpinsResultReceived(CreateBulkSpinsResult* result, engine::Dictionary* figures);
    void onSettleQueuedGameLotteryRewardReceived(SettleQueuedGameLotteryRewardResult* result);

    const GameplayEngine* game = nullptr;
    Player* player = nullptr;
    StrongPointer<PlayLotteryResult> settledCard;
};
