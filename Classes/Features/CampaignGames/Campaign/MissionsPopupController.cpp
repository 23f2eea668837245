/*
 * Finds the buttons of the listed missions by configured tag paths and keeps count of the rewards
 * collected through them. A derived popup reports the number on offer with offerRewards(), puts
 * its handlers on the buttons and calls collectReward() on a press. As long as hasRewards() holds,
 * updateCloseButton() hides the close menu.
 */
#include "Classes/Features/CampaignGames/Campaign/MissionsPopupController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Controls/MenuItem.h"

using engine::Node;

namespace DynamicTemplateControllers::Campaign {

static constexpr const char* collectButton = "TagPath_MissionCollect";

bool MissionsPopupController::init(EventMessage* message) {
    if (!PlainPopupController::init(message))
        return false;
    // A negative id means that the message names no challenge; challenge then stays null.
    if (const long long id = Challenges::Utils::getChallengeID(message->getData()); id >= 0)
        if (auto* challenges = locator()->getControllers()->getChallengesDataController())
            challenge = challenges->getChallenge(id);
    return true;
}

void MissionsPopupController::bindToControllable(GUIControllable* controllable) {
    PlainPopupController::bindToControllable(controllable);
    VizidTracking::Campaign::Popup::trackShown(getEventMessage());
}

// No node gives an empty list, so loops over the missions simply do nothing.
std::vector<Node*> MissionsPopupController::childrenOf(const Node* node) {
    return node ? node->getChildren()->all<Node>() : std::vector<Node*>();
}

// Null when the configuration has no path of that name or no menu item lies there.
engine::MenuItem* MissionsPopupController::findButton(const Node* mission, const char* name) const {
    const auto* path = getConfiguration()->getTagPath(nullptr, "TagPaths", name);
    return path ? engine::cast<engine::MenuItem>(NodeUtils::getChildByTagPath(mission, path)) : nullptr;
}

void MissionsPopupController::injectMissionHandler(const char* button,
                                                   MenuItemClickProxy::ClickHandler* handler) const {
    for (const auto* mission : childrenOf(getMissionsNode()))
        injectClickHandler(findButton(mission, button), handler);
}

bool MissionsPopupController::hasRewards() const {
    const auto missions = childrenOf(getMissionsNode());
    // The count alone isn't enough: with 2 offered and 1 collected, a collect button must also
    // still be visible and enabled.
    return collectedRewards < offeredRewards && std::ranges::any_of(missions, [this](const Node* mission) {
               const auto* button = findButton(mission, collectButton);
               return button && button->isVisible() && button->isEnabled();
           });
}

bool MissionsPopupController::collectReward(engine::Object* button, engine::CallAction* continuation) {
    if (!isFirstPress(button))
        return false;
    if (continuation) {
        // Must come before the continuation runs, or the press could dismiss the popup.
        setButtonDismissAllowed(button, false);
        continuation->execute();
    }
    ++collectedRewards;
    auto* timeline = getConfiguration()->getString(nullptr, "Timelines", "MissionDoneTimeline");
    for (auto* mission : childrenOf(getMissionsNode()))
        if (timeline && findButton(mission, collectButton) == button) {
            CCBUtils::runRecursive(mission, timeline);
            CCBUtils::runTimeline(mission, timeline, false);
            break;
        }
    return true;
}

// collectReward() doesn't call this, so the popup has to do so after a reward is collected.
void MissionsPopupController::updateCloseButton() const {
    if (auto* menu = getCloseNode_Menu())
        menu->setVisible(!hasRewards());
}

}  // namespace DynamicTemplateControllers::Campaign
