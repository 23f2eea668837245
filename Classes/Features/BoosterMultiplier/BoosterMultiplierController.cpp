/*
 * Drives one mission through a chain of states. Messages from the server, the mission's timer and
 * closing popups all end in setMissionState(), which stores the state and lets
 * updateMissionState() do what belongs to it: send a request, start the timer, open a popup or
 * remove the mission. The answers to requests come back through onMissionReceived() and move the
 * state on. The lock holds back popups and the request for the result; what waited is taken up
 * when the lock dies or when somebody asks for popups again.
 */
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Time/RealTimeClock.h"

using engine::Array;
using engine::String;

namespace BoosterMultiplier::Logic {

using Model::MissionStatus;
using Model::MissionType;
namespace Tracking = VizidTracking::Booster::Mission;

Controller::Controller() = default;
Controller::~Controller() = default;

bool Controller::init() {
    reset();
    // When the lock dies, updateMissionState() repeats the work of the current state, which gives
    // a popup or result request that was held back its turn.
    multiLock = MultiLock::create(DELEGATE(this, onLockDied));
    locator()->getGUIManager()->addListener(this);
    return true;
}

void Controller::reset() {
    // The field is cleared directly: going through Finished would notify the listeners and
    // remember the id.
    mission = nullptr;
    finishedIds.clear();
    if (updateRelay)
        updateRelay->retire();
    updateRelay = UpdateRelay::create(this);
    settings = nullptr;
    spinner.hide("Mission received");  // nobody answers the old relay's request
}

// Parsed at the first call that finds the settings in the bundle, then kept until reset(). As long
// as there are none, each call looks again.
const Model::Settings* Controller::getSettings() {
    const auto* bundle = settings ? nullptr : locator()->getGamesModel()->getGamesBundle();
    if (const auto* configurations = bundle ? bundle->getGameConfigurationsBundle() : nullptr)
        settings = Model::parseSettings(configurations->getDictionary("BoosterMultiplierSettings", nullptr));
    return settings;
}

// ---- Missions under way

Array* Controller::getActiveMissions() const {
    // An offer, a requested start or a waiting summary doesn't count as active.
    return mission && mission->getState() == State::Running ? Array::create({mission}) : nullptr;
}

Model::Mission* Controller::getFirstMission() const {
    const auto* active = getActiveMissions();
    return active ? active->at<MissionEntity>(0)->getModel() : nullptr;
}

MissionEntity* Controller::isMissionActive(MissionType type) const {
    const auto* model = getFirstMission();
    return model && model->getType() == type ? mission.getObject() : nullptr;
}

PersistentMissionEntity* Controller::findMission(const Model::Mission* model) const {
    // Compared by id, since parsing makes a new model object for each message.
    return mission && model && mission->getModel()->getId()->isEqual(model->getId()) ? mission.getObject() : nullptr;
}

// ---- The server's word

static bool hasNoId(const Model::Mission* received) {
    return !received || StringUtils::isStringEmpty(received->getId());
}

void Controller::onMissionReceived(Model::Mission* received) {
    // A message without a mission, or with one that lacks an id, ends the mission under way.
    if (hasNoId(received))
        return removeAllMissions();
    // A message that comes late must not revive a mission that has already been finished.
    if (finishedIds.contains(received->getId()->getText()))
        return;
    if (findMission(received)) {
        if (!mission->updateModel(received))
            return;
    } else {
        // The old mission is finished first, so that listeners hear of its end before the new one
        // takes its place.
        removeAllMissions();
        mission = PersistentMissionEntity::create(received, this);
    }
    // The state changes below can remove the mission and clear the field; the listeners are still
    // to get the entity that this message was about.
    const StrongPointer<PersistentMissionEntity> kept = mission;
    switch (received->getStatus()) {
        case MissionStatus::Ready:
            setMissionState(State::WelcomePending);
            break;
        case MissionStatus::InProgress:
            // Relies on the order of the states: a mission that is already past Running, such as
            // one whose result has been requested, isn't set back by this status.
            if (mission->getState() <= State::Running)
                setMissionState(State::Running);
            break;
        case MissionStatus::CompletedWin:
        case MissionStatus::CompletedSoClose:
        case MissionStatus::CompletedNotSoClose:
            setMissionState(State::SummaryPending);
            break;
        case MissionStatus::CompletedNoWin:
            Tracking::trackBoosterSummaryClick(received);
            setMissionState(State::EndRequested);
            break;
        default:
            break;
    }
    synchronizeTimerIfNeedTo();
    listeners.notify(&ControllerListener::onMissionDataUpdated, kept.getObject());
}

void Controller::onMissionReceived(Model::Mission* received, APIResult result, ZuvPlayer* player) {
    // Whatever the answer says, the wait that began when the offer closed is over.
    spinner.hide("Mission received");
    if (hasNoId(received)) {
        removeAllMissions();
        return payOut(player);
    }
    if (!findMission(received)) {
        if (!finishedIds.contains(received->getId()->getText()))  // else the answer only came late
            REPORT_ASSERTION("<booster> Mission Not Found");
        return;
    }
    mission->updateModel(received);
    mission->setRequestsCount(0);
    if (result == APIResult::NotFound)
        return removeAllMissions();
    // The model may still carry a completed status here, which the general handler below would
    // turn into SummaryPending again; returning early prevents a second summary.
    if (result == APIResult::Success && mission->getState() == State::EndRequested)
        return setMissionState(State::Finished);
    // This is the one place that announces a start. The general handler below then finds the
    // mission in Running already and leaves the state alone.
    if (result == APIResult::Success && mission->getState() == State::StartRequested &&
        received->getStatus() == MissionStatus::InProgress) {
        setMissionState(State::Running);
        listeners.notify(&ControllerListener::onMissionStarted, mission.getObject());
    }
    onMissionReceived(received);
    payOut(player);
}

void Controller::payOut(const ZuvPlayer* player) {
    auto* players = locator()->getActivePlayerService();
    const auto* active = players->getActivePlayer();
    // Only a rise is paid out: with 1000 credits now and 1500 in the answer, 500 are added, while
    // an equal or lower figure changes nothing.
    if (player && active && player->getCredits() > active->getCredits())
        players->increasePlayerBalance(player->getCredits() - active->getCredits());
}

// ---- The states

void Controller::setMissionState(State state) {
    // Setting the same state twice does nothing, so a repeated message sends no second request.
    if (!mission || mission->getState() == state)
        return;
    mission->setState(state);
    updateMissionState();
}

void Controller::updateMissionState() {
    if (!mission)
        return;
    auto* model = mission->getModel();
    switch (mission->getState()) {
        case State::WelcomePending:
        case State::SummaryPending:
            // Only a summary opens from here. An offer stays pending until somebody calls
            // showPopupsIfAvailable() for that kind.
            return showPopupsIfAvailable(Summary);
        case State::StartRequested:
            Tracking::trackBoosterStartClick(model);
            return updateRelay->updateMission(mission, MissionAPIActions::Start);
        case State::SkipRequested:
            Tracking::trackBoosterStartClose(model);
            return updateRelay->updateMission(mission, MissionAPIActions::Skip);
        case State::Running:
            return mission->startTimer();
        case State::TimerElapsed:
            return askForResult();
        case State::EndRequested:
            Tracking::trackBoosterSummaryClick(model);
            return updateRelay->updateMission(mission, MissionAPIActions::End);
        case State::Finished:
            return removeMission();
        default:
            return;
    }
}

/// While something holds the lock, the mission waits as it is.
void Controller::askForResult() {
    const StrongPointer<PersistentMissionEntity> kept = mission;
    if (!multiLock->isLocked()) {
        // ResultRequested has no work of its own in updateMissionState(), so the state is set
        // directly and the request follows here.
        mission->setState(State::ResultRequested);
        updateRelay->updateMission(mission, MissionAPIActions::Get);
    }
    kept->resetTimer();
    listeners.notify(&ControllerListener::onMissionDataUpdated, kept.getObject());
}

void Controller::onMissionTimerElapsed(MissionEntity* elapsed) {
    // Ignores the timer of a mission that has been replaced, and one that runs out after the state
    // has moved on.
    if (elapsed == mission && mission->getState() == State::Running)
        setMissionState(State::TimerElapsed);
}

void Controller::synchronizeTimerIfNeedTo() {
    constexpr double largestDrift = 3;  // seconds
    const auto* timer = mission ? mission->getTimer() : nullptr;
    if (!timer || !timer->isTicking() || !getSettings() || !getSettings()->getAlignMissionTimeCounter())
        return;
    const auto serverSeconds = static_cast<double>(mission->getModel()->getSecondsLeft());
    // With 54 seconds left at the server, a timer at 50 is 4 off and is set anew; one at 52 is
    // left alone, so that small delays don't make the countdown jump.
    if (std::abs(timer->getSecondsLeft(false) - serverSeconds) > largestDrift)
        mission->updateTimer();
}

void Controller::removeMission() {
    // The field is empty before the listeners are told, so one that asks for the active mission
    // finds none; the local pointer keeps the entity alive for them.
    const StrongPointer<PersistentMissionEntity> removed = std::exchange(mission, nullptr);
    finishedIds.insert(removed->getModel()->getId()->getText());
    listeners.notify(&ControllerListener::onMissionFinished, removed.getObject());
}

void Controller::removeAllMissions() {
    // Removal goes through the Finished state; without a mission nothing happens.
    setMissionState(State::Finished);
}

// ---- Popups

bool Controller::isPopupPending(PopupType kinds) const {
    const auto type = mission ? Model::getPopupType(mission->getModel()->getStatus()) : std::nullopt;
    if (!type || !(*type & kinds))
        return false;
    // The status tells which popup belongs to the mission, the state whether it is still due: once
    // shown, it is no longer pending although the status stays the same.
    return mission->getState() == (*type == Welcome ? State::WelcomePending : State::SummaryPending);
}

void Controller::showPopupsIfAvailable(PopupType kinds) {
    if (popupShown || !multiLock || multiLock->isLocked())
        return;
    if (isPopupPending(kinds)) {
        const bool isSummary = mission->getState() == State::SummaryPending;
        // A summary that can't be shown counts as closed, so that the mission still goes on to
        // EndRequested.
        if (!showPopup() && isSummary)
            onMissionPopupClosed(mission, false);  // a game may wait for it
    } else if (mission && mission->getState() == State::TimerElapsed) {
        updateMissionState();
    }
}

bool Controller::hasPendingPopups(PopupType kinds) {
    if (isPopupPending(kinds))
        return true;
    // More than a question: a result request that the lock held back is tried again here. It still
    // answers false, since no popup is due yet.
    if (mission && mission->getState() == State::TimerElapsed)
        updateMissionState();
    return false;
}

static const char* sectionOf(MissionType type) {
    switch (type) {
        case MissionType::LevelUp:
            return "LevelUp";
        case MissionType::ExtraWins:
            return "ExtraWins";
        default:
            return nullptr;
    }
}

static const char* popupOf(MissionStatus status) {
    switch (status) {
        case MissionStatus::Ready:
            return "Welcome";
        case MissionStatus::CompletedWin:
            return "Completed_Win";
        case MissionStatus::CompletedSoClose:
            return "Completed_SoClose";
        case MissionStatus::CompletedNotSoClose:
            return "Completed_NotSoClose";
        default:
            return nullptr;
    }
}

bool Controller::showPopup() {
    const auto* model = mission->getModel();
    const char* section = sectionOf(model->getType());
    const char* name = popupOf(model->getStatus());
    const bool isSummary = Model::getPopupType(model->getStatus()) == Summary;
    // The state leaves "pending" before anything is presented, so the same popup isn't opened
    // again by a call that comes in between.
    setMissionState(isSummary ? State::SummaryShown : State::WelcomeShown);
    if (!section || !name)
        return false;
    int secondsToStay = 0;
    // Only summaries close by themselves. An offer, or a summary without settings, keeps 0 and
    // waits for the player.
    if (const auto* known = isSummary ? getSettings() : nullptr)
        secondsToStay = model->getType() == MissionType::LevelUp ? known->getLevelUpSummaryAutoCloseDurationSeconds()
                                                                 : known->getExtraWinsSummaryAutoCloseDurationSeconds();
    auto* controller = UI::BasePopupController::create(mission.getObject(), this);
    controller->setAutoDismissDelay(secondsToStay);
    auto* path = Array::create();
    for (const char* key : {"BoosterMultiplier", section, "Popups", name})
        path->addObject(String::create(key));
    // Set in advance so that a call during the presentation opens no second popup; a null result
    // clears it again.
    popupShown = true;
    popupShown = locator()->getGUIManager()->presentGUIControllablePopupLayer(path, controller) != nullptr;
    return popupShown;
}

void Controller::onMissionPopupShown(MissionEntity* shown) {
    const auto type = Model::getPopupType(shown->getModel()->getStatus());
    if (type == Welcome)
        Tracking::trackBoosterStartShow(shown->getModel());
    else if (type == Summary)
        Tracking::trackBoosterSummaryShow(shown->getModel());
}

void Controller::onMissionPopupClosed(MissionEntity* closed, bool startChosen) {
    constexpr int closingStarts = 1;
    // Cleared first, or the call to showPopupsIfAvailable() below would return at once.
    popupShown = false;
    const auto type = Model::getPopupType(closed->getModel()->getStatus());
    if (!type)
        return;
    if (closed != mission) {
        // Another one has taken its place: the server decides what becomes of it.
    } else if (type == Summary) {
        // A summary leads to EndRequested whichever button closed it.
        setMissionState(State::EndRequested);
    } else if (startChosen || closed->getModel()->getCloseButtonMode() == closingStarts) {
        // Comes before the change of state, because that sends the request whose answer hides the
        // spinner.
        spinner.show("Requesting mission update (welcome pop-up closed)");
        setMissionState(State::StartRequested);
    } else {
        setMissionState(State::SkipRequested);
    }
    // Listeners hear that this kind is through only when no further popup of it is pending.
    if (hasPendingPopups(*type))
        showPopupsIfAvailable(*type);
    else
        listeners.notify(&ControllerListener::onAllPopupsShown, *type);
}

}  // namespace BoosterMultiplier::Logic
