/*
 * Puts handlers on the close, collect and info buttons of the missions popup and decides when it
 * may close by itself. createGUI offers the rewards for the completed missions and then calls
 * prepareToClose, which runs again after each successful collection. That method starts the timer
 * whose end, onAutoClose, dismisses the popup.
 */
#include "Classes/Features/CampaignGames/DailyMissions/PopupController.h"

#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Actions/InstantActions.h"

using engine::Node;

namespace DynamicTemplateControllers::DailyMissions {

void PopupController::createGUI() {
    injectClickHandler(getCloseNode_Menu(), DELEGATE(this, onClosePopup_Clicked));
    injectMissionHandler("TagPath_MissionCollect", DELEGATE(this, onCollectPopup_Clicked));
    injectMissionHandler("TagPath_MissionInfo", DELEGATE(this, onInfoPopup_Clicked));
    offerRewards(countCompletedMissions());
    prepareToClose();
}

// ---- Clicks

void PopupController::onCollectPopup_Clicked(engine::Object* sender, engine::CallAction* continuation) {
    if (collectReward(sender, continuation))
        prepareToClose();
}

void PopupController::onInfoPopup_Clicked(engine::Object*, engine::CallAction* continuation) {
    VizidTracking::Campaign::Popup::trackInfo(getEventMessage());
    // Runs before the continuation, so a description that the continuation opens isn't hidden
    // again by this call.
    closeAllDescriptions();
    if (continuation)
        continuation->execute();
}

void PopupController::closeAllDescriptions() {
    if (!getConfiguration()->getBool(false, "Constants", "HideAllDescriptonsBeforeOpenNewOne"))
        return;
    auto* timeline = getConfiguration()->getString(nullptr, "Timelines", "HideDescriptionTimeline");
    for (auto* description : childrenOf(getDescriptionNode()))
        CCBUtils::runTimeline(description, timeline, false);
}

void PopupController::onClosePopup_Clicked(engine::Object*, engine::CallAction* continuation) {
    VizidTracking::Campaign::Popup::trackClosed(getEventMessage());
    if (continuation)
        continuation->execute();
}

// ---- The end

int PopupController::countCompletedMissions() const {
    // Goals and indexes come back as two lists; the shorter one counts, so 3 goals with 2 indexes
    // give 2.
    std::vector<int> indexes;
    const auto* goals = Challenges::Utils::getCompletedGoals(getEventMessage()->getData(), nullptr, &indexes);
    return goals ? std::min(static_cast<int>(goals->count()), static_cast<int>(indexes.size())) : 0;
}

void PopupController::prepareToClose() {
    constexpr int usualDelay = 5;
    updateCloseButton();
    // The timer needs all of these at once: no reward left, rewards offered before, and a
    // challenge that has ended. Without a configured delay it waits 5 seconds.
    if (!hasRewards() && wereRewardsOffered() && getChallenge() && getChallenge()->isEnded())
        dismissAfter(static_cast<float>(getConfiguration()->getInt(usualDelay, "Constants", "CloseDelayAfter")));
}

void PopupController::dismissAfter(float seconds) {
    // A configured delay of 0 or less switches the automatic closing off.
    if (seconds <= 0)
        return;
    // A second call starts the wait afresh instead of adding to a timer that is already running.
    autoClose.unschedule();
    autoClose.scheduleOnce(seconds);
}

void PopupController::onAutoClose(float) {
    autoClose.markUnscheduled();
    dismissControllable();
}

}  // namespace DynamicTemplateControllers::DailyMissions
