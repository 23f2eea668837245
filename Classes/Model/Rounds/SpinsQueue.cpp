/*
 * Hands out queued results one at a time from the front and moves each into the used list, while
 * the current card and the tail card mark the one just taken and the last one added. The bet must
 * be set before a card is taken, because the card's callback is adjusted to it then.
 */
#include "Classes/Model/Rounds/SpinsQueue.h"

using engine::Array;

SpinsQueue::SpinsQueue() : availableCards(Array::create()) {
    setUsedCards(Array::create());
}

PlayLotteryResult* SpinsQueue::getCard() {
    setCurrentCard(nullptr);
    setIsReturnResult(false);
    auto* card = availableCards->at<PlayLotteryResult>(0);
    if (!card)
        return nullptr;
    setCurrentCard(card);
    if (card->getPlayLotteryCallback())
        card->getPlayLotteryCallback()->fixForBet(getBet());
    availableCards->removeObjectAtIndex(0);
    // With A and B queued, taking A makes the used list [A]; taking B empties the queue, so a
    // fresh list starts and holds only B.
    if (availableCards->isEmpty() || !getUsedCards())
        setUsedCards(Array::create());
    getUsedCards()->addObject(card);
    return card;
}

PlayLotteryResult* SpinsQueue::getCardWithBet(double bet) {
    setBet(bet);
    return getCard();
}

void SpinsQueue::setAvailableCards(const Array* cards) {
    // Passing the queue's own array adds nothing, so the cards are not doubled; the tail card is
    // still refreshed.
    if (cards != availableCards)
        availableCards->addObjectsFromArray(cards);
    if (auto* last = dynamic_cast<PlayLotteryResult*>(availableCards->lastObject()))
        setTailCard(last);
    setDirty(true);
}

void SpinsQueue::reset(double bet, int lines) {
    setCurrentCard(nullptr);
    setTailCard(nullptr);
    availableCards = Array::create();
    setUsedCards(Array::create());
    setBet(bet);
    setLinesCount(lines);
}
