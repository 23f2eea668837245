/*
 * Keeps the books of an opened game. Starting a round first moves the current one to LastRound;
 * free and scatter rounds are also collected in FreeRounds, and the win sums are worked out from
 * that list when asked for. Extra rewards and the completed counters are kept apart from it and
 * have their own resets. Each round carries a queue of the steps that are still to run.
 */
#include "Classes/Model/Rounds/Gameplay.h"

#include <algorithm>

#include "Engine/Base/Log.h"
#include "Engine/Base/Values.h"

using engine::Array;
using engine::String;

// ---- Round

bool Round::init() {
    setPendingActions(Array::create());
    setCurrentAction(RoundCompletionAction::Unknown);
    return true;
}

// Steps run first in, first out: they are added at the end and taken from index 0. After pushing A
// and B, popAction() gives A, B and then Unknown.
void Round::pushAction(String* action) {
    getPendingActions()->addObject(action);
}

String* Round::topAction() const {
    return hasPendingActions() ? getPendingActions()->at<String>(0) : RoundCompletionAction::Unknown;
}

String* Round::popAction() {
    String* action = topAction();
    // Unknown stands for an empty queue and is compared by pointer, so it must not be pushed as a
    // step: it would never be removed from the front.
    if (action != RoundCompletionAction::Unknown)
        getPendingActions()->removeObjectAtIndex(0);
    return action;
}

void Round::cancelAll() {
    getPendingActions()->removeAllObjects();
    setCurrentAction(RoundCompletionAction::Unknown);
}

bool Round::hasPendingAction(const String* action) const {
    return getPendingActions() &&
           std::find(getPendingActions()->begin(), getPendingActions()->end(), action) != getPendingActions()->end();
}

// ---- Bet

Bet* Bet::create(double value) {
    auto* bet = engine::autoreleased(new Bet);
    bet->setValue(value);
    return bet;
}

bool Bet::raise() {
    setValue(getValue() + 1);
    return true;
}

// From 2 it goes to 1 and from 1.5 to 0.5, but a value of 1 or less stays as it is.
bool Bet::reduce() {
    if (getValue() <= 1)
        return false;
    setValue(getValue() - 1);
    return true;
}

// ---- Gameplay

Gameplay* Gameplay::create(::GameZone* zone, ::GameplayData* data) {
    auto* gameplay = new Gameplay;
    return engine::created(gameplay, gameplay->initWithGame(zone, data));
}

// The lists are made here because other methods use them without a null check. There is no current
// round until one is started.
bool Gameplay::initWithGame(::GameZone* zone, ::GameplayData* data) {
    setGameZone(zone);
    setGameplayData(data);
    setBet(::Bet::create());
    setLines(1);
    setFreeRounds(Array::create());
    setBetsStack(Array::create());
    setLinesStack(Array::create());
    return true;
}

// Without a current round LastRound stays as it is, so a second call doesn't wipe it. It must be
// set before CurrentRound is cleared, or the round would be lost.
void Gameplay::completeRound() {
    if (!getCurrentRound())
        return;
    setLastRound(getCurrentRound());
    setCurrentRound(nullptr);
}

void Gameplay::startNewRound() {
    completeRound();
    setCurrentRound(Round::create());
    ++roundIndex;
    // Ends the free sequence, as isPlayingFreeRounds() goes by this list. Counters and extra
    // rewards stay until they are reset.
    getFreeRounds()->removeAllObjects();
}

void Gameplay::startNewFreeRound(bool scatter) {
    completeRound();
    auto* round = Round::create();
    round->setIsFree(!scatter);
    round->setIsScatter(scatter);
    setCurrentRound(round);
    ++roundIndex;
    // The list holds the same object as CurrentRound, so wins that are set later count in the
    // sums.
    getFreeRounds()->addObject(round);
}

// Relies on the caller having raised the total and the matching counter for this round. With 3
// completed, 2 free and 1 scatter, a failed scatter round leaves 2, 2 and 0. The round stays the
// current one.
void Gameplay::takeBackFreeRound() {
    if (!isCurrentRoundFreeOrScatter() || !getFreeRounds()->containsObject(getCurrentRound()))
        return;
    getFreeRounds()->removeObject(getCurrentRound());
    --completedFreeRoundsCount;
    --(isCurrentRoundScatter() ? completedScatterCreditsCount : completedFreeCreditsCount);
}

void Gameplay::setWinValueForCurrentRound(double value) {
    if (getCurrentRound())
        getCurrentRound()->setWinCount(value);
}

void Gameplay::setBonusWinValueForCurrentRound(double value) {
    if (getCurrentRound())
        getCurrentRound()->setBonusWinCount(value);
}

double Gameplay::sumOf(Rounds wanted) const {
    // Indexed by the enum, so the texts must keep the order of Rounds.
    static constexpr const char* notes[] = {"", "(NO SCATTER)", "(SCATTER ONLY)"};
    engine::log("CALCULATING FREE ROUNDS SUM! %s", notes[static_cast<int>(wanted)]);
    double sum = 0;
    int number = 0;
    for (const auto* round : getFreeRounds()->all<Round>()) {
        ++number;
        // With a free round of 10 plus a bonus of 5 and a scatter round of 20, All gives 35,
        // WithoutScatter 15 and ScatterOnly 20.
        if (wanted != Rounds::All && round->getIsScatter() != (wanted == Rounds::ScatterOnly)) {
            engine::log("%d Round, %sscatter, skipped", number, round->getIsScatter() ? "" : "non-");
            continue;
        }
        engine::log("%d Round, win = %lf, bonus win = %lf ", number, round->getWinCount(), round->getBonusWinCount());
        sum += round->getWinCount() + round->getBonusWinCount();
    }
    engine::log("Total win = %f", sum);
    return sum;
}

double Gameplay::getFreeRoundsWinSum() const {
    return sumOf(Rounds::All) + freeRoundsExtraSum;
}

double Gameplay::getFreeCreditsWinSum() const {
    return sumOf(Rounds::WithoutScatter);
}

double Gameplay::getScatterCreditsWinSum() const {
    return sumOf(Rounds::ScatterOnly) + scatterExtraSum;
}

// A reward of 50 that counts for free rounds raises both getFreeRoundsWinSum() and
// getScatterCreditsWinSum() by 50, so the two overlap and must not be added up.
void Gameplay::addExtraScatterReward(double value, bool countsForFreeRounds) {
    scatterExtraSum += value;
    if (countsForFreeRounds)
        freeRoundsExtraSum += value;
}

void Gameplay::resetCompletedFreeRoundsCount() {
    completedFreeRoundsCount = 0;
    resetCompletedFreeCreditsCount();
    resetCompletedScatterCreditsCount();
}

void Gameplay::resetCompletedFreeCreditsCount() {
    completedFreeCreditsCount = 0;
    freeRoundsExtraSum = 0;
}

void Gameplay::resetCompletedScatterCreditsCount() {
    completedScatterCreditsCount = 0;
    scatterExtraSum = 0;
}

void Gameplay::pushBet(double value) {
    getBetsStack()->addObject(engine::CCNumber::create(value));
}

void Gameplay::pushLines(long long count) {
    getLinesStack()->addObject(engine::CCNumber::create(count));
}

double Gameplay::popBet() const {
    const auto* bet = engine::cast<engine::CCNumber>(getBetsStack()->lastObject());
    return bet ? bet->getDoubleValue() : -1;
}

long long Gameplay::popLines() const {
    const auto* lines = engine::cast<engine::CCNumber>(getLinesStack()->lastObject());
    return lines ? lines->getLongLongValue() : -1;
}
