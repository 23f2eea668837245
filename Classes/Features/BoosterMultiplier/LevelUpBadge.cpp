/*
 * Keeps a badge for the active level-up mission in a node of the bar. The root controller listens
 * to the missions, builds the badge once one is active, passes new data on and takes the badge out
 * when the mission is over. The badge turns between its two titles through a chain of actions:
 * each title shown schedules the choice of the next, until switching is disabled or the next title
 * has nothing to show.
 */
#include "Classes/Features/BoosterMultiplier/LevelUpBadge.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierUtils.h"
#include "Classes/GUI/Base/GUIControllableLayer.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Rounds/GameEventsDispatcher.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Objects/DecoratableObject.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"

using namespace engine;

namespace BoosterMultiplier::UI::LevelUp {

using Model::MissionType;

static Logic::Controller* missions() {
    return locator()->getControllers()->getBoosterMultiplierController();
}

static void playDefaultTimeline(Node* node) {
    if (node)
        CCBUtils::runTimeline(node, String::create("Default Timeline"), false);
}

// ---- The badge

bool ContentController::init(Logic::MissionEntity* newMission) {
    mission = newMission;
    GameEventsDispatcher::sharedInstance()->addCallbackForEvent(
        DELEGATE(this, onGameEvent), QuellarGameEventManager::sharedManager()->LEVEL_CLEARED_HANDLE_FINISHED);
    // A null mission fails here, before the base init. The other methods use the mission without a
    // check and rely on this.
    return mission && init();
}

ContentController::~ContentController() {
    GameEventsDispatcher::sharedInstance()->removeCallbackForAllEvents(DELEGATE(this, onGameEvent));
}

void ContentController::createGUI() {
    if (!getRootNode())
        return;
    if (auto* layer = getRootNode()->getParent()) {
        layer->setAnchorPoint(0, 0);
        layer->setPosition(0, 0);
    }
    NodeUtils::adjustChildLabelVisualQuality(getRootNode(), true, true, false);
    Utils::initTimer(getTimerLabel(), mission);
    setVisible(true);
    playDefaultTimeline(getMultiplierCCB());
}

void ContentController::updateGUI() {
    const auto* model = mission->getModel();
    if (getMultiplierLabel())
        getMultiplierLabel()->setString(format("%.0f", model->getMultiplier()));
    if (!getBoosterWinLabel())
        return;
    // The latest win goes first and the mission's whole win is the fallback: 120 and 500 show
    // "+120", 0 and 500 show "+500".
    const double win = model->getLastWinAmount() > 0 ? model->getLastWinAmount() : model->getWinAmount();
    const auto* text = DisplayPolicyUtils::formatValueForDisplayPolicyType(win, RequiredDisplayPolicyType::WinnerPaid);
    getBoosterWinLabel()->setString("+" + text->getText());
}

void ContentController::updateData(Logic::MissionEntity* newMission) {
    // The root controller passes on whichever mission was updated, so those of other types have to
    // be dropped here.
    if (!newMission || newMission->getModel()->getType() != MissionType::LevelUp)
        return;
    mission = newMission;
    updateGUI();
}

void ContentController::setVisible(bool visible, Object* target, CallSelector shown) {
    // Asking for the state that the badge already has plays nothing, and the selector isn't called
    // either. The flag starts as false, so the first call with true goes through.
    if (std::exchange(isVisible, visible) == visible)
        return;
    setTitlesSwitchingEnabled(visible && shouldShowTitle(TitleType::BoosterWinTitle));
    const float seconds =
        CCBUtils::runTimelineWithCallback(getRootNode(), String::create(visible ? "Show" : "Hide"), target, shown);
    // The caller may depend on the selector: the badge is removed from its container by it, and
    // without this call it would stay there.
    if (seconds <= 0 && target)
        shown.call(target);  // a layout without the timeline
    if (visible)
        playDefaultTimeline(getMultiplierCCB());
}

// ---- Its titles

void ContentController::setTitlesSwitchingEnabled(bool enabled) {
    constexpr float firstPause = 0.5f;
    // The flag keeps a second chain from starting beside the running one when the event comes
    // again. It is stored even if the titles node is absent.
    if (std::exchange(titlesSwitchingEnabled, enabled) == enabled || !getTitlesNode())
        return;
    if (enabled)
        getTitlesNode()->runAction(Sequence::create(
            {DelayTime::create(firstPause), CallFunction::create(this, &ContentController::showNextTitle)}));
    else
        getTitlesNode()->stopAllActions();
}

void ContentController::showNextTitle() {
    // None counts as "not the timer", so the first title is the timer. Without a win the chain
    // then stops there; that also clears the flag, so a later event can start it anew and the win
    // gets its turn.
    const auto next = currentTitle == TitleType::TimerTitle ? TitleType::BoosterWinTitle : TitleType::TimerTitle;
    if (shouldShowTitle(next))
        showTitle(next);
    else
        setTitlesSwitchingEnabled(false);
}

bool ContentController::shouldShowTitle(TitleType title) const {
    return title == TitleType::TimerTitle || mission->getModel()->getWinAmount() > 0;
}

void ContentController::showTitle(TitleType title) {
    constexpr float slide = 0.5f;
    constexpr int usualStay = 7;
    if (title == currentTitle)
        return;
    auto* strip = getTitlesNode();
    const auto* container = strip ? strip->getParent() : nullptr;
    if (!container)
        return REPORT_ASSERTION("Titles container not found!");
    const bool isWin = title == TitleType::BoosterWinTitle;
    // The strip's x changes sign with the title: in a container 200 wide it slides to 100 for the
    // win and to -100 for the timer.
    const float halfWidth = container->getContentSize().width / 2;
    const auto* settings = missions()->getSettings();
    // A negative setting counts as 0. The win stays half as long as the timer: a setting of 10
    // gives 5 s and 10 s, each after a slide of 0.5 s.
    const auto stay = static_cast<float>(
        settings ? std::max(settings->getLevelUpFlipTimeCounterWithWinValueFrequencySeconds(), 0) : usualStay);
    strip->runAction(Sequence::create(
        {Ease::create(MoveTo::create(slide, {isWin ? halfWidth : -halfWidth, strip->getPosition().y}), easing::backOut),
         DelayTime::create(isWin ? stay / 2 : stay), CallFunction::create(this, &ContentController::showNextTitle)}));
    currentTitle = title;
    if (isWin)
        pulseBoosterWin();
}

void ContentController::pulseBoosterWin() {
    constexpr float pause = 0.5f, step = 1, largest = 1.5f;
    constexpr unsigned times = 3;
    if (auto* holder = getBoosterWinLabel() ? getBoosterWinLabel()->getParent() : nullptr) {
        // The pulse takes 0.5 + 3 * 2 = 6.5 s and can outlast a round of titles, which is 4 s with
        // a setting of 2. The old one is stopped and the scale put back, so that the new one
        // starts from 1.
        holder->stopAllActions();
        holder->setScale(1);
        holder->runAction(Sequence::create(
            {DelayTime::create(pause),
             Repeat::create(Sequence::create({ScaleTo::create(step, largest), ScaleTo::create(step, 1)}), times)}));
    }
    playDefaultTimeline(getMultiplierCCB());
}

// ---- Its place in the bar

bool RootNodeController::init(Node* newContainerNode) {
    if (!newContainerNode) {
        REPORT_ASSERTION("containerNode may not be NULL!");
        return false;
    }
    containerNode = newContainerNode;
    DecoratableObject::saveDecorator(newContainerNode, this);
    // A mission that is already active gets its badge now, without waiting for the next update.
    layoutIfAvailable();
    missions()->addListener(this);
    return true;
}

void RootNodeController::layoutIfAvailable() {
    auto* mission = missions()->isMissionActive(MissionType::LevelUp);
    // Any child in the container blocks the layout, which keeps updates from adding a second
    // badge. The clipping layer is such a child, so calling getClippingLayer on an empty container
    // blocks it too, until removeBadge.
    if (!mission || !containerNode || containerNode->getChildrenCount() > 0)
        return;
    content = ContentController::create(mission);
    auto* path =
        Array::create({String::create("BoosterMultiplier"), String::create("LevelUp"), String::create("Badge")});
    getClippingLayer()->addChild(GUIControllableLayer::create(path, content.getObject()));
}

BaseLayer* RootNodeController::getClippingLayer() const {
    constexpr int clippingLayerTag = 1;
    if (!containerNode)
        return nullptr;
    // The tag finds the layer made by an earlier call, so there is one at a time; its size is that
    // of the container when it was made.
    if (auto* layer = cast<BaseLayer>(containerNode->getChildByTag(clippingLayerTag)))
        return layer;
    auto* layer = BaseLayer::create();
    layer->setContentSize(containerNode->getContentSize());
    layer->setClipsToBounds(true);
    layer->setTag(clippingLayerTag);
    containerNode->addChild(layer);
    return layer;
}

void RootNodeController::removeBadge() {
    if (containerNode)
        containerNode->removeAllChildren();
    content = nullptr;
}

void RootNodeController::setBadgeVisible(bool visible) {
    if (content)
        content->setVisible(visible);
}

void RootNodeController::onMissionDataUpdated(Logic::MissionEntity* mission) {
    if (missions()->isMissionActive(MissionType::LevelUp)) {
        layoutIfAvailable();
        if (content)
            content->updateData(mission);
    } else if (content) {
        // The badge is taken out only after its "Hide" timeline. Updates that come meanwhile don't
        // restart it, as setVisible ignores a repeated value.
        content->setVisible(false, this, &RootNodeController::removeBadge);
    }
}

}  // namespace BoosterMultiplier::UI::LevelUp
