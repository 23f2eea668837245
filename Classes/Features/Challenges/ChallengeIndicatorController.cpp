/*
 * Keeps a challenge's button in step with the challenge's message and clock. The init method joins
 * it to the news of the player, the dynamic popups and the challenges, then has the state
 * refreshed. The clock is looked up through the message each time, so without a message nothing
 * counts as running and no countdown appears. When the watched clock runs out, the derived class
 * hears it through onChallengeTimerExpired.
 */
#include "Classes/Features/Challenges/ChallengeIndicatorController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Campaigns/CampaignUtils.h"
#include "Classes/Features/Challenges/ChallengesUtils.h"
#include "Classes/Features/DynamicPopups/DynamicTemplateUtils.h"
#include "Classes/GUI/Base/GUIConfigurableLayer.h"
#include "Classes/GUI/NodeControllers/LabelTimerWrapper.h"
#include "Classes/GUI/NodeControllers/TimerUpdateProxy.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Time/RealTimeClock.h"
#include "Engine/Layouts/AnimationManager.h"

using engine::Node;
using engine::String;

bool ChallengeIndicatorController::init(Node* root, AppConfiguration* section, Callback* callback, String* sound,
                                        EventMessage* newMessage) {
    static constexpr HiddenGiftType challengesGift = 1024;
    if (!ActiveElementController::init(root, section, callback, sound, challengesGift))
        return false;
    // The message goes in before updateState, as getCountdown and isRunning find no clock without
    // it.
    setMessage(newMessage);
    locator()->getActivePlayerService()->addListener(this);
    locator()->getControllers()->getDynamicPopupsController()->addObsever(this);
    locator()->getControllers()->getChallengesDataController()->addListener(this);
    updateState();
    // Nodes without an animation manager, or whose manager has no such timeline, are passed over.
    NodeUtils::foreachRecursively(getRootNode(), [start = String::create("Default Timeline")](Node* node) {
        const auto* manager = CCBUtils::getAnimationManagerFromNode(node);
        if (manager && manager->getTimelineId(start->getText()) >= 0)
            CCBUtils::runTimeline(node, start, false);
        return true;
    });
    return true;
}

ChallengeIndicatorController::~ChallengeIndicatorController() {
    // The clock may outlive this controller, and must not call back into a destroyed object. The
    // pointer is weak, so it is null if the clock went first.
    if (watchedClock)
        watchedClock->unregisterTimeElapsedCallback(DELEGATE(this, onTimeElapsed));
}

String* ChallengeIndicatorController::getChallengeDisplayPolicy() const {
    return getConfiguration() ? getConfiguration()->findString("Constants", "ChallengeDisplayPolicy") : nullptr;
}

Node* ChallengeIndicatorController::exchangeLook(Node* old, QuellarGameConfiguration* pack) {
    // Any missing piece ends the exchange before the scene is touched: on null the old node still
    // stands in its place.
    auto* place = old ? old->getParent() : nullptr;
    auto* layer = place && pack ? GUIConfigurableLayer::create(pack, GUIManagementType::FromInit) : nullptr;
    auto* look = NodeUtils::getSingleChild(layer);
    if (!look)
        return nullptr;
    // The look's own size is needed for the layer before the old node's size overwrites it. A look
    // of 200 by 80 gives a layer of 200 by 80 with its middle at (100, 40); only then does the
    // look take over the old measures.
    const engine::Size size = look->getContentSize();
    layer->setContentSize(size);
    layer->setAnchorPoint(0.5f, 0.5f);
    layer->setPosition(size.width / 2, size.height / 2);
    look->setTag(old->getTag());
    look->setContentSize(old->getContentSize());
    look->setAnchorPoint(old->getAnchorPoint());
    look->setPosition(old->getPosition());
    look->setScale(old->getScale());
    place->addChild(layer, old->getZOrder());
    // Removal may free the old node, so it comes after the last read from it.
    old->removeFromParent();
    return look;
}

// ---- The challenge

ChallengeIndicatorController::Profile* ChallengeIndicatorController::findChallenge() {
    return Challenges::Utils::getNewChallengeProfileType();
}

void ChallengeIndicatorController::setMessage(EventMessage* newMessage) {
    // Null doesn't clear the message either: once there is one, it can only be replaced.
    if (newMessage && newMessage->getData())
        message = newMessage;
}

RealTimeClock* ChallengeIndicatorController::getCountdown() const {
    return message ? CampaignUtils::getTimerForMessage(message) : nullptr;
}

bool ChallengeIndicatorController::isRunning(const Profile* challenge) const {
    // Both the challenge and the clock must agree. A clock with exactly 0 seconds left already
    // counts as over.
    const auto* clock = getCountdown();
    return challenge && !challenge->isEnded() && clock && clock->getSecondsLeft(false) > 0;
}

/// A new list of challenges brings a new clock.
void ChallengeIndicatorController::watchCountdown() {
    auto* clock = getCountdown();
    // The same clock isn't registered twice, and without a new clock the earlier registration
    // stays.
    if (!clock || clock == watchedClock)
        return;
    if (watchedClock)
        watchedClock->unregisterTimeElapsedCallback(DELEGATE(this, onTimeElapsed));
    watchedClock = clock;
    clock->registerTimeElapsedCallback(DELEGATE(this, onTimeElapsed));
}

// ---- What it shows

void ChallengeIndicatorController::show(Node* node, bool visible) {
    if (node)
        node->setVisible(visible);
}

void ChallengeIndicatorController::showPrize(engine::Label* label, const String* rewardTypeName,
                                             double rewardValue) const {
    // Passing true makes a reward that isn't credits count as 0 here.
    const RewardProtocol reward(RewardProtocol::getRewardTypeFromString(rewardTypeName), rewardValue);
    const auto* policy = getChallengeDisplayPolicy();
    if (!policy)
        policy = String::create("Challenge_Display_Policy_Short_Down");
    const auto* text = DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(
        static_cast<double>(reward.getTotalRewardValue(true)), policy);
    if (text && label)
        FitLabelWidthWrapper::create(label)->setString(text->getText());
}

void ChallengeIndicatorController::showGoals(Node* marks, const Profile* challenge) {
    // Marks fill up from the first one, whichever goals were reached. With 2 reached and 4 marks
    // the tests see 2, 1, 0 and -1, so two marks show and two are hidden.
    int reached = 0;
    for (const auto* goal : Challenges::leading<Challenges::Model::ChallengeGoal>(challenge->getChallengeGoals()))
        reached += goal->isEnded();
    if (marks)
        for (auto* mark : marks->getChildren()->all<Node>())
            mark->setVisible(reached-- > 0);
}

void ChallengeIndicatorController::showCountdown(Node* compound, engine::Label* label, Node* labelHolder) {
    if (!message)
        return;
    auto* clock = getCountdown();
    show(compound, true);
    show(labelHolder, !compound && label);
    if (compound) {
        DynamicTemplateUtils::setupCompoundCampaignTimer(compound, message);
    } else if (label && clock != shownClock) {
        // Remembering the clock keeps repeated refreshes from putting another timer on the same
        // label. A new clock gets a new timer.
        shownClock = clock;
        auto* timer = LabelTimerWrapper::create(label, "%s", {.days = true, .hours = true, .fullDays = true});
        timer->setUpdateSource(TimerUpdateProxy::WithClock::create(timer, clock), true);
    }
}
