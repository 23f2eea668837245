#pragma once

#include "Classes/Model/Results/SpinResults.h"

/// Spins that the server has decided in advance. A game takes one card a spin and settles them later.
class SpinsQueue : public GameEntity {
public:
    SIMPLE_CREATE(SpinsQueue)
    SpinsQueue();

    /// The next card, scaled to the queue's bet; null when there is none.
    PlayLotteryResult* getCard();
    PlayLotteryResult* getCardWithBet(double bet);
    void reset(double bet, int lines);

    engine::Array* getAvailableCards() const { return availableCards; }
    /// Adds the cards; the last one becomes the tail card.
    void setAvailableCards(const engine::Array* cards);

    ENTITY_VALUE(bool, IsEnabled, false)
    ENTITY_VALUE(int, SettleBulkSize, 0)
    ENTITY_VALUE(int, SettleRetrialAttempts, 3)
    ENTITY_VALUE(double, SettlePollingInterval, 20)  // seconds
    ENTITY_OBJECT(engine::Array, UsedCards)          // since the available ones last ran out
    ENTITY_OBJECT(PlayLotteryResult, CurrentCard)
    ENTITY_OBJECT(PlayLotteryResult, TailCard)
    ENTITY_VALUE(int, LinesCount, 0)
    ENTITY_VALUE(double, Bet, 0)
    ENTITY_VALUE(bool, IsReturnResult, false)

private:
    StrongPointer<engine::Array> availableCards;
};
