/*
 * Sends mission requests to the server and brings their outcome, as well as missions found in
 * player updates, to one delegate. updateMission() counts a request and sends it; the answer then
 * either starts the timer for another try or ends in finish(), which clears processing and calls
 * the delegate. Updates of the active player go through onPlayerUpdated() instead, which stays
 * silent about the mission in processing. Both ways write lastKnown, against which a player's
 * mission is judged to be news or not.
 */
#include "Classes/Features/BoosterMultiplier/UpdateRelay.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/Server/FeatureServices.h"
#include "Classes/Server/WriteErrorToElmahService.h"
#include "Classes/Utils/Text/StringUtils.h"

using engine::String;

namespace BoosterMultiplier::Logic {

/// Where the server gives no settings.
static constexpr int usualTries = 3;

UpdateRelay::UpdateRelay() : retry(this, &UpdateRelay::retryMissionUpdate) {
    // Registration comes before init(), so the code below has to cope with a null delegate;
    // retire() makes it null again.
    locator()->getActivePlayerService()->addListener(this);
}

UpdateRelay::~UpdateRelay() = default;

bool UpdateRelay::init(UpdateRelayDelegate* newDelegate) {
    delegate = newDelegate;
    return true;
}

// Read anew for each decision. Callers must expect null and then use their own usual values.
const Model::Settings* UpdateRelay::getSettings() {
    return locator()->getControllers()->getBoosterMultiplierController()->getSettings();
}

// ---- Requests

static PersistentMissionEntity* persistent(MissionEntity* mission) {
    // Only a persistent mission carries a counter and its last action. Others get null here and
    // are sent just once, since neither takeFailure() nor isResultStillDue() retries without a
    // counter.
    return engine::cast<PersistentMissionEntity>(mission);
}

void UpdateRelay::updateMission(MissionEntity* mission, MissionAPIActions action) {
    processing = mission;
    if (auto* counted = persistent(mission)) {
        // Repeating an action goes on counting, another action starts afresh: a third Get in a row
        // makes 3, a Start after it makes 1.
        const int before = counted->getRequestedAction() == action ? counted->getRequestsCount() : 0;
        counted->setRequestsCount(before + 1);
        counted->setRequestedAction(action);
    }
    locator()->getRemoteEngineServices()->getBoosterMultiplierService()->updateMission(
        mission->getModel()->getId(), action, DELEGATE(this, onServiceResultReceived));
}

// Stays true during the pause between two tries, because processing is kept until the relay
// finishes or gives up.
bool UpdateRelay::isMissionInProcessing(const String* id) const {
    return processing && id && processing->getModel()->getId()->isEqual(id);
}

void UpdateRelay::retryMissionUpdate(float) {
    // A pointer of its own keeps the mission alive while processing is cleared or set again below.
    const StrongPointer<MissionEntity> mission = processing;
    const auto* counted = persistent(mission);
    if (!counted || counted->getRequestedAction() == MissionAPIActions::None)
        return;
    const auto* settings = getSettings();
    if (counted->getRequestsCount() > (settings ? settings->getMaxRetrialAttemptsOnGet() : usualTries))
        processing = nullptr;
    else
        updateMission(mission, counted->getRequestedAction());
}

// ---- Answers

void UpdateRelay::onServiceResultReceived(Result* result) {
    // A result without a callback counts as a failure, just like no result at all.
    const auto* answer = result ? result->getCallback() : nullptr;
    if (answer)
        takeAnswer(answer);
    else
        takeFailure();
}

void UpdateRelay::takeAnswer(const APICallback* answer) {
    constexpr int usualPause = 1;
    // While the result is still due, processing stays set and the delegate hears nothing.
    if (isResultStillDue(answer->getMission())) {
        const auto* settings = getSettings();
        return retry.startOnce(settings ? std::max(settings->getAlignMissionTimeSecondsBetweenRetrials(), 0)
                                        : usualPause);
    }
    // The report reads processing, so it has to come before finish() clears it. The delegate still
    // gets the NotFound result.
    if (answer->getResult() == APIResult::NotFound)
        reportFailure();
    finish(answer->getMission(), answer->getResult(), answer->getPlayer());
}

bool UpdateRelay::isResultStillDue(const Model::Mission* mission) const {
    using enum Model::MissionStatus;
    // Only a Get for the mission in processing is asked again; answers to other actions are taken
    // as they come.
    const auto* counted = mission && isMissionInProcessing(mission->getId()) ? persistent(processing) : nullptr;
    if (!counted || counted->getRequestedAction() != MissionAPIActions::Get)
        return false;
    const auto* settings = getSettings();
    const int limit = settings ? settings->getAlignMissionTimeMaxRetrialAttempts() : usualTries;
    // With a limit of 3, a mission that is still Ready or InProgress is asked for again after
    // requests 1 to 3. The answer to request 4 is accepted as it is.
    return (mission->getStatus() == Ready || mission->getStatus() == InProgress) &&
           counted->getRequestsCount() <= limit;
}

void UpdateRelay::takeFailure() {
    constexpr int usualPause = 3;
    const auto* settings = getSettings();
    const auto* counted = persistent(processing);
    if (counted && counted->getRequestedAction() != MissionAPIActions::None) {
        // Without settings, failures of requests 1 to 3 each start a pause of 3, and the failure
        // of request 4 is reported and finished as Unknown. A negative pause from the settings
        // becomes 0.
        if (counted->getRequestsCount() <= (settings ? settings->getMaxRetrialAttemptsOnGet() : usualTries))
            return retry.startOnce(settings ? std::max(settings->getSecondsBetweenRetrialAttemptsOnGet(), 0)
                                            : usualPause);
        reportFailure();
    }
    finish(nullptr, APIResult::Unknown, nullptr);
}

void UpdateRelay::reportFailure() const {
    // Indexed by the number of the action, so the order must match MissionAPIActions. None has no
    // name here and is turned away before the lookup.
    static constexpr const char* actions[] = {"get", "start", "skip", "end"};
    const auto* counted = persistent(processing);
    if (!counted || counted->getRequestedAction() == MissionAPIActions::None)
        return;
    ElmahErrorData error;
    error.method = String::create("Booster Mission");
    error.errorMessage = String::createWithFormat("Mission <%s> requst failed",
                                                  actions[static_cast<int>(counted->getRequestedAction())]);
    error.mission = counted->getModel();
    locator()->getRemoteEngineServices()->getWriteErrorToElmahService()->writeErrorMessage(error);
}

void UpdateRelay::finish(Model::Mission* mission, APIResult result, ZuvPlayer* player) {
    // Cleared before the delegate is called: it may start a new request from its callback, and
    // clearing afterwards would wipe that one out.
    processing = nullptr;
    lastKnown = mission;
    if (delegate)
        delegate->onMissionReceived(mission, result, player);
}

// ---- The player's mission

/// The player keeps his old mission with every change of his own, such as a new balance.
static bool saysTheSame(const Model::Mission* mission, const Model::Mission* before) {
    using Mission = Model::Mission;
    // These fields decide what counts as a change. When a field outside this list is the only one
    // to change, onPlayerUpdated() drops the update.
    return sameIn(*mission, before, &Mission::getId, &Mission::getStatus, &Mission::getSecondsLeft,
                  &Mission::getWinAmount, &Mission::getCompletedSpins);
}

/// Only a running mission changes without a new status.
static bool isNews(const Model::Mission* mission, const Model::Mission* known) {
    return mission->getStatus() == Model::MissionStatus::InProgress ||
           !sameIn(*mission, known, &Model::Mission::getId, &Model::Mission::getStatus);
}

// Missing data at any step, or an empty id, means that the player has no mission, and nothing is
// recorded or passed on.
void UpdateRelay::onPlayerUpdated(const ZuvPlayer* player) {
    const auto* game = player ? player->getGameData() : nullptr;
    const auto* data = game ? game->getBoosterMultiplierData() : nullptr;
    auto* mission = data ? data->getCurrentMission() : nullptr;
    if (!mission || StringUtils::isStringEmpty(mission->getId()) || saysTheSame(mission, lastOfPlayer))
        return;
    // Recorded even if the update is held back below. When the player repeats the same old mission
    // after the answer has come, it equals this record and can't override the answer.
    lastOfPlayer = mission;
    // A mission whose request is under way is told by the answer.
    if (isMissionInProcessing(mission->getId()) || !isNews(mission, lastKnown))
        return;
    lastKnown = mission;
    if (delegate)
        delegate->onMissionReceived(mission);
}

}  // namespace BoosterMultiplier::Logic
