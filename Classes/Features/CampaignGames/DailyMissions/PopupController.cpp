#include "Classes/Features/CampaignGames/DailyMissions/PopupController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Controls/MenuItem.h"

using engine::Node;

namespace DynamicTemplateControllers::DailyMissions {

bool PopupController::init(EventMessage* message) {
    if (!Campaign::PlainPopupController::init(message))
        return false;
    auto* challenges = locator()->getControllers()->getChallengesDataController();
    if (const long long id = Challenges::Utils::getChallengeID(message->getData()); id >= 0 && challenges)
        challenge = challenges->getChallenge(id);
    return true;
}

void PopupController::bindToControllable(GUIControllable* controllable) {
    Campaign::PlainPopupController::bindToControllable(controllable);
    VizidTracking::Campaign::Popup::trackShown(getEventMessage());
}

static std::vector<Node*> childrenOf(const Node* node) {
    return node ? node->getChildren()->all<Node>() : std::vector<Node*>();
}

/// What the configuration names below a mission.
static engine::MenuItem* itemOf(const Node* mission, const QuellarGameConfiguration* configuration, const char* name) {
    const auto* path = configuration->getTagPath(nullptr, "TagPaths", name);
    return path ? engine::cast<engine::MenuItem>(NodeUtils::getChildByTagPath(mission, path)) : nullptr;
}

void PopupController::createGUI() {
    injectClickHandler(getCloseNode_Menu(), DELEGATE(this, onClosePopup_Clicked));
    for (const auto* mission : childrenOf(getMissionsNode())) {
        injectClickHandler(itemOf(mission, getConfiguration(), "TagPath_MissionCollect"),
                           DELEGATE(this, onCollectPopup_Clicked));
        injectClickHandler(itemOf(mission, getConfiguration(), "TagPath_MissionInfo"),
                           DELEGATE(this, onInfoPopup_Clicked));
    }
    completedMissions = countCompletedMissions();
    updateCloseButton();
    guiCreated = true;
}

// ---- Clicks

void PopupController::onCollectPopup_Clicked(engine::Object* sender, engine::CallAction* continuation) {
    if (!isFirstPress(sender))
        return;
    if (continuation) {
        setButtonDismissAllowed(sender, false);
        continuation->execute();
    }
    auto* timeline = getConfiguration()->getString(nullptr, "Timelines", "MissionDoneTimeline");
    for (auto* mission : childrenOf(getMissionsNode()))
        if (itemOf(mission, getConfiguration(), "TagPath_MissionCollect") == sender) {
            CCBUtils::runTimeline(mission, timeline, false);
            break;
        }
    collectedMissions.insert(sender);
    updateCloseButton();
}

void PopupController::onInfoPopup_Clicked(engine::Object*, engine::CallAction* continuation) {
    VizidTracking::Campaign::Popup::trackInfo(getEventMessage());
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
    std::vector<int> indexes;
    const auto* goals = Challenges::Utils::getCompletedGoals(getEventMessage()->getData(), nullptr, &indexes);
    return goals ? std::min(static_cast<int>(goals->count()), static_cast<int>(indexes.size())) : 0;
}

void PopupController::updateCloseButton() {
    constexpr int usualDelay = 5;
    const bool canClose = static_cast<int>(collectedMissions.size()) >= completedMissions;
    if (auto* menu = getCloseNode_Menu())
        menu->setVisible(canClose);
    if (canClose && completedMissions > 0 && challenge && challenge->isEnded())
        dismissAfter(static_cast<float>(getConfiguration()->getInt(usualDelay, "Constants", "CloseDelayAfter")));
}

void PopupController::dismissAfter(float seconds) {
    if (seconds <= 0)
        return;
    autoClose.unschedule();
    autoClose.scheduleOnce(seconds);
}

void PopupController::onAutoClose(float) {
    autoClose.markUnscheduled();
    dismissControllable();
}

}  // namespace DynamicTemplateControllers::DailyMissions
