/*
 * Flies a scroll from a picked reward to its place when the option levels up, and opens the chests
 * of the first stage. launchedPickedItemAnimation remembers the reward node and whether the game
 * waits; when the reward's animation ends, animateScrollFlight uses both, so it has to come
 * second. Only if the game waits does the flight also lead on to the next option. After a recovery
 * the scroll is put in its place without a flight.
 */
#include "Classes/Games/VozevuvAzudo/VozevuvAzudoBonusSceneLayer.h"

#include "Classes/Games/VozevuvAzudo/VozevuvAzudoBonusWinUpdaterAction.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Layouts/AnimationManager.h"

using engine::MenuItem;
using engine::Node;
using Base = ConfigurableMultiStrikeBonusSceneLayer;
using Scene = VozevuvAzudoBonusSceneLayer;

static constexpr int scrollPlace = 180, flyingScroll = 190;

std::span<const StrikeEffect> Scene::getEffects() const {
    // Static, because the span that is returned only points at the array, which must outlive the
    // call.
    static constexpr StrikeEffect effects[] = {{.type = RewardType::Multiplier, .isWon = true},
                                               {.type = RewardType::LevelUp, .opensNextStage = true}};
    return effects;
}

void Scene::animateWinValueUpdate() {
    if (Node* label = getWinLabel())
        label->runAction(VozevuvAzudoBonusWinUpdaterAction::create(1, constructWinValue()));
}

engine::String* Scene::timelineNameForTransition(int from, int to) {
    return Base::timelineNameForTransition(from + 1, to + 1);
}

void Scene::loadLayer(LayerType type, int index) {
    Base::loadLayer(type, index);
    if (type == LayerType::TransitionController)
        hidePage(getScroll(flyingScroll));
    else if (type == LayerType::PermanentHUD && getWinLabel())
        getWinLabel()->setScale(0.5f);  // as after each update
    else if (type == LayerType::Stages && getSpecificLayer(type, index))
        showPage(getSpecificLayer(type, index)->getParent());
}

// ---- The chests of the first chamber open

void Scene::openChest(MenuItem* chest) {
    constexpr int openChests = 104;
    const auto* container = getCurrentStageNode() ? getCurrentStageNode()->getChildByTag(openChests) : nullptr;
    auto* menu = chest->getParent();
    // A closed chest and its open picture have the same index in their two parents, so both lists
    // must keep the same order.
    auto* open = container ? container->getChildren()->at<Node>(menu->getChildren()->indexOfObject(chest)) : nullptr;
    if (getCurrentStageIndex() != 0 || !open)
        return;
    // The two have different parents, so the position goes through world space.
    open->setPosition(container->convertToNodeSpace(menu->convertToWorldSpace(chest->getPosition())));
    open->setVisible(true);
    chest->setVisible(false);
}

void Scene::updateValues(GameLottery* option, MenuItem* item) {
    Base::updateValues(option, item);
    openChest(item);
}

bool Scene::openUnselectedItem(MenuItem* item, GameLottery* option, bool attachCallback) {
    openChest(item);
    return Base::openUnselectedItem(item, option, attachCallback);
}

void Scene::performGUIRecoveryOnNode(MenuItem* item, GameLottery* option) {
    Base::performGUIRecoveryOnNode(item, option);
    openChest(item);
}

// ---- The scroll

Node* Scene::getScroll(int tag) const {
    return getTransitionControllerLayer() ? getTransitionControllerLayer()->getChildByTag(tag) : nullptr;
}

void Scene::launchedPickedItemAnimation(Node* reward, GameLottery* option, bool waits) {
    if (!option->isLevelUp())
        return;
    scrollFlightRewardNode = reward;
    // If the game waits, animationFinishedCallback starts the flight; if not, the completion of
    // the reward's own animation does.
    moveOnAfterScrollFlight = waits;
    auto* manager = engine::cast<engine::AnimationManager>(reward->getUserObject());
    if (!waits && manager)
        manager->setCompletionCallback(this, &Scene::animateScrollFlight);
}

void Scene::animationFinishedCallback() {
    if (moveOnAfterScrollFlight)
        animateScrollFlight();
    else
        Base::animationFinishedCallback();
}

void Scene::animateScrollFlight() {
    constexpr int pictureOfScroll = 130;
    constexpr float seconds = 0.5f;
    // Cleared at once, so that the next finished animation goes to the base class again.
    const bool movesOn = std::exchange(moveOnAfterScrollFlight, false);
    const Node* reward = scrollFlightRewardNode.getObject();
    const Node* found = reward ? reward->getChildByTag(pictureOfScroll) : nullptr;
    Node* scroll = getScroll(flyingScroll);
    const Node* place = getScroll(scrollPlace);
    if (scroll && place && found) {
        scroll->stopAllActions();
        scroll->setPosition(scroll->getParent()->convertToNodeSpace(reward->convertToWorldSpace(found->getPosition())));
        scroll->setScale(1);
        scroll->setVisible(true);
        // Both scrolls are children of the transition controller layer, so the position of the
        // place can be the target as it stands.
        scroll->runAction(engine::MoveTo::create(seconds, place->getPosition()));
    }
    // Moves on even if a node is missing and nothing flies, or the game would wait here.
    if (movesOn)
        runDelayedAction(engine::CallClosure::create([this] { moveOnToNextOption(); }), seconds);
}

void Scene::stateRecoveryFinished() {
    Node* scroll = getScroll(flyingScroll);
    const Node* place = getScroll(scrollPlace);
    // loadLayer has hidden the flying scroll, so it has to be shown again if the next level is
    // already unlocked.
    if (!isNextLevelUnlocked() || !scroll || !place)
        return;
    scroll->setPosition(place->getPosition());
    scroll->setVisible(true);
}
