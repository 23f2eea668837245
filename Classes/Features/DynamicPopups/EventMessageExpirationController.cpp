/*
 * Works out how many seconds a timed message has left for the active player. The start and finish
 * of a campaign are stored in UserDefault as absolute times, which is why the countdown survives a
 * restart. updateExpiration() begins a campaign when none is active and then computes the rest
 * from the stored times; clearing and resetting just change these times.
 */
#include "Classes/Features/DynamicPopups/EventMessageExpirationController.h"

#include <algorithm>
#include <climits>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Files/UserDefault.h"

using Seconds = long long;

static constexpr double notStored = -1;

static Seconds now() {
    return static_cast<Seconds>(TimeUtils::getCurrentTime());
}

// ---- What is kept of a campaign, for each player

static std::string keyOf(const EventMessage* message, const char* end) {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    // Message 7 and player 15 give "dynamic_message_id_7_for_user_id_15_start". Without an active
    // player the id 0 is used.
    return engine::format("dynamic_message_id_%ld_for_user_id_%lld_%s", static_cast<long>(message->getIdValue()),
                          static_cast<long long>(player ? player->getUserId() : 0), end);
}

static double read(const EventMessage* message, const char* end) {
    return engine::UserDefault::sharedUserDefault()->getDoubleForKey(keyOf(message, end), notStored);
}

static void write(const EventMessage* message, double start, double finish) {
    auto* settings = engine::UserDefault::sharedUserDefault();
    settings->setDoubleForKey(keyOf(message, "start"), start);
    settings->setDoubleForKey(keyOf(message, "finish"), finish);
}

static void startNewCompaign(const EventMessage* message) {
    const auto start = static_cast<double>(now());
    // The finish is the server's time left, counted from now. The player's own duration isn't
    // stored but added in secondsLeftOfCompaign().
    write(message, start, start + static_cast<double>(message->getSecondsLeft()));
}

static bool isCompaignActive(const EventMessage* message) {
    const double start = read(message, "start"), finish = read(message, "finish");
    const auto time = static_cast<double>(now());
    // The comparison is strict, so a campaign isn't active yet in the second of its start; another
    // update in that second just starts it again. A start that lies in the future, as after the
    // clock was set back, counts as inactive too.
    return start != notStored && finish != notStored && start < time && time < finish;
}

static bool canStartCompaign(const EventMessage* message) {
    return message->getHasTimer() != 0 && message->getSecondsLeft() > 0 && message->getData() &&
           message->getData()->getUserDurationSeconds() > 0;
}

static int secondsLeftOfCompaign(const EventMessage* message) {
    const auto duration = static_cast<double>(message->getData()->getUserDurationSeconds());
    // The earlier end wins. With start 1000, duration 3600 and finish 2800 the end is 2800, so at
    // 2000 there are 800 seconds left. With duration 600 the end is 1600 and the result 0, yet the
    // campaign stays active until 2800 and isn't begun anew.
    const double end = std::min(read(message, "start") + duration, read(message, "finish"));
    // Kept between 0 and INT_MAX, as a larger double couldn't be converted to int.
    return static_cast<int>(std::clamp(end - static_cast<double>(now()), 0.0, double{INT_MAX}));
}

// ---- The countdown

void EventMessageExpirationController::updateExpiration(EventMessage* message) {
    if (!message || message->getHasTimer() == 0 || (message->getData() && message->getData()->getStartTimerOnDemand()))
        return;
    // Without a duration for the player, or with no time left on the server, the server's own
    // number is shown and nothing is stored.
    if (!canStartCompaign(message))
        return message->setSecondsLeftToExpiration(static_cast<int>(message->getSecondsLeft()));
    // With DEBUG_GENERIC_SALE each update starts the time over.
    if (DEBUG_GENERIC_SALE || !isCompaignActive(message))
        startNewCompaign(message);
    message->setSecondsLeftToExpiration(secondsLeftOfCompaign(message));
}

void EventMessageExpirationController::updateExpiration(const engine::Array* messages) {
    if (messages)
        for (auto* message : messages->all<EventMessage>())
            updateExpiration(message);
}

void EventMessageExpirationController::clearNewCompaign(const EventMessage* message) {
    // Both times become -1, which isCompaignActive() takes as not stored.
    if (message)
        write(message, notStored, notStored);
}

void EventMessageExpirationController::resetNewCompaign(EventMessage* message) {
    if (!message || !message->getData() || !message->getData()->getTimerReset() || message->getTimesShown() != 0)
        return;
    // Overwrites a campaign that may be running, which updateExpiration() alone would continue.
    // Once the message has been shown, the check above keeps its time from starting over.
    startNewCompaign(message);
    updateExpiration(message);
}
