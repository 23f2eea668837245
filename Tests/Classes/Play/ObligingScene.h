/*
 * Stands in for the scene of a game when rounds are tested without one. After listen(), the
 * dispatcher brings it the requests to show something, and it counts each by name and keeps the
 * matching "finished" event. goOn() sends that event, so the test decides when the round proceeds.
 */
#pragma once

#include <map>

#include "Classes/Model/Rounds/GameEventsDispatcher.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Play/Rounds/GameplayEnginePolicyDelegate.h"

/// A game's scene that shows everything in no time. It counts what it was asked for.
class ObligingScene : public engine::Object, public GameplayEnginePolicyDelegate {
public:
    int gameEnginePolicyGetMegaWinMinMultiplier() override { return 0; }

    void listen() {
        auto* requests = engine::Array::create({events()->ROUND_FAILED});
        // A failed round is heard and counted too, but it has no entry in the answers, so goOn()
        // says nothing because of it.
        for (const auto& [request, finished] : answers)
            requests->addObject(request);
        GameEventsDispatcher::sharedInstance()->addCallbackForEvents(DELEGATE(this, hear), requests);
    }
    void stopListening() { GameEventsDispatcher::sharedInstance()->removeCallbackForAllEvents(DELEGATE(this, hear)); }
    /// Answers what it has shown, as a scene does in the next frame. False when it has nothing to say.
    bool goOn() {
        // The slot is emptied before the event goes out. Dispatching may bring the next request
        // straight back to hear(), and clearing the slot afterwards would lose it.
        auto* finished = std::exchange(next, nullptr);
        if (finished)
            GameEventsDispatcher::sharedInstance()->dispatchGameEvent(finished);
        return finished;
    }

    std::map<std::string, int> counts;

private:
    static QuellarGameEventManager* events() { return QuellarGameEventManager::sharedManager(); }
    void hear(const GameEvent* event) {
        ++counts[event->getName()->getText()];
        // Requests are compared by address, which works because the manager's own event objects
        // are in the table. There is one slot, so a later request replaces an answer that was not
        // yet sent.
        for (const auto& [request, finished] : answers)
            if (request == event)
                next = finished;
    }

// SHOWS(BIGWIN) becomes the pair of BIGWIN and BIGWIN_FINISHED. The start of a free round is
// written out above the others because it shares its answer with a normal round.
#define SHOWS(NAME) \
    { events()->NAME, events()->NAME##_FINISHED }
    const std::vector<std::pair<GameEvent*, QuellarGameEvent*>> answers = {
        {events()->FREE_ROUND_STARTED, events()->ROUND_STARTED_FINISHED},
        SHOWS(ROUND_STARTED),
        SHOWS(STOP_ROUND_ANIMATION),
        SHOWS(WINNING_LINES_ANIMATION),
        SHOWS(MULTIPLE_IN_A_ROW_WIN),
        SHOWS(EPICWIN),
        SHOWS(MEGAWIN),
        SHOWS(BIGWIN),
        SHOWS(JACKPOT_WIN_HANDLE),
        SHOWS(BONUS_ANIMATION),
        SHOWS(BONUS_HANDLE),
        SHOWS(SCATTER_ANIMATION),
        SHOWS(SCATTER_WELCOME_HANDLE),
        SHOWS(SCATTER_IN_SCATTER_HANDLE),
        SHOWS(SCATTER_HANDLE),
        SHOWS(FREE_ROUNDS_SUMMARY),
        SHOWS(FREE_CREDITS_SUMMARY),
        SHOWS(SCATTER_CREDITS_SUMMARY),
        SHOWS(RESPIN_SUMMARY_HANDLE),
        SHOWS(CASH_BACK_HANDLE),
        SHOWS(CASH_BACK_SUMMARY_HANDLE),
        SHOWS(LEVEL_CLEARED_HANDLE),
        SHOWS(LOYALTY_STATUS_HANDLE),
        SHOWS(INCOMPLETE_ROUND_HANDLE),
        SHOWS(BEFORE_FIRST_COMPLETE_FREE_ROUND_OF_ANY_KIND_HANDLE),
    };
#undef SHOWS
    QuellarGameEvent* next = nullptr;
};
