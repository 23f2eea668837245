/*
 * Turns game events into a label that flies to the win field. An event leads to an amount, and a
 * positive amount starts one sequence of actions that shows the label, moves it, sets off the
 * splash and at last calls the owner's selector. Mission updates refresh the flag that lets events
 * through, so without an active extra-wins mission they are ignored. The destination label has to
 * be set before a reward comes, or nothing is shown.
 */
#include "Classes/Features/BoosterMultiplier/ExtraWinDisplay.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Rounds/GameEventsDispatcher.h"
#include "Classes/Model/Rounds/GameplayEngine.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using namespace engine;

namespace BoosterMultiplier::UI::ExtraWin {

static constexpr float smallScale = 0.3f;

static Logic::Controller* missions() {
    return locator()->getControllers()->getBoosterMultiplierController();
}

static QuellarGameEventManager* events() {
    return QuellarGameEventManager::sharedManager();
}

bool ContentController::init(Object* newTarget, CallSelector newFinished) {
    target = newTarget;
    finished = newFinished;
    GameEventsDispatcher::sharedInstance()->addCallbackForEvents(
        DELEGATE(this, onGameEventReceived), Array::create({events()->WIN_UPDATED, events()->BONUS_HANDLE_FINISHED}));
    missions()->addListener(this);
    return init();
}

ContentController::~ContentController() {
    GameEventsDispatcher::sharedInstance()->removeCallbackForAllEvents(DELEGATE(this, onGameEventReceived));
}

void ContentController::createGUI() {
    if (!getRewardRootNode())
        return;
    // Stays hidden until showReward needs it; the sequence there hides it again at its end.
    getRewardRootNode()->setVisible(false);
    NodeUtils::adjustChildLabelVisualQuality(getRewardRootNode(), true, true, false);
}

void ContentController::updateGUI() {
    isActive = missions()->isMissionActive(Model::MissionType::ExtraWins) != nullptr;
    if (getRootNode())
        getRootNode()->setVisible(isActive);
}

// What the booster added, by event. A win update takes the spin's booster win. The other
// subscribed event takes the booster's bonus win if it is positive, and otherwise the engine's
// bonus value less the round's: 150 and 100 give 50. Zero or less tells the caller that there is
// nothing to show.
static double additionOf(const GameplayEngine* engine, const GameEvent* event) {
    const auto* spin = engine ? engine->getActiveCallback() : nullptr;
    if (!spin)
        return 0;
    if (event == events()->WIN_UPDATED)
        return spin->getBoosterWinValue();
    const auto* round = engine->getGameplay() ? engine->getGameplay()->getCurrentRound() : nullptr;
    if (spin->getBoosterBonusWinValue() > 0 || !round)
        return spin->getBoosterBonusWinValue();
    return engine->getBonusWinValue() - round->getBonusWinCount();
}

void ContentController::onGameEventReceived(const GameEvent* event) {
    const double amount =
        isActive ? additionOf(locator()->getControllers()->getGameZoneLauncher()->findGameplayEngine(), event) : 0;
    if (amount <= 0)
        return;
    engine::log("<booster> flying label val = %f", amount);
    showReward(std::round(amount));
}

// The label grows for 0.21 s, stays for 0.7 s and flies for 0.49 s, 1.4 s in all. The splash
// starts 0.343 s into the flight, at about 1.25 s, so it is under way before the label has
// arrived.
void ContentController::showReward(double amount) {
    constexpr float appear = 0.21f, stay = 0.7f, fly = 0.49f, untilSplash = 0.343f, fadeRate = 3;
    auto* node = getRewardRootNode();
    const auto* space = node ? node->getParent() : nullptr;
    if (!flyingDstNode || !space)
        return;
    if (getRewardLabel())
        getRewardLabel()->setString(
            "+" + DisplayPolicyUtils::formatValueForDisplayPolicyType(amount, RequiredDisplayPolicyType::WinnerPaid)
                      ->getText());
    const Size field = flyingDstNode->getContentSize();
    // A node's position counts in its parent's space, so both ends of the flight are converted to
    // that and not to the node's own space.
    const Point end =
        space->convertToNodeSpace(flyingDstNode->convertToWorldSpace({field.width / 2, field.height / 2}));
    node->setVisible(true);
    node->setScale(smallScale);
    node->setPosition(space->convertToNodeSpace(flyingSrcPoint));
    if (getSplashAnimationCCB())
        getSplashAnimationCCB()->setPosition(end);
    // A reward that is still on its way is cut off here together with its closing callback, so the
    // selector is called only for the one that replaces it.
    node->stopAllActions();
    node->runAction(Sequence::create(
        {Spawn::create({ScaleTo::create(appear, 1), FadeIn::create(appear)}), DelayTime::create(stay),
         Spawn::create({MoveTo::create(fly, end), ScaleTo::create(fly, smallScale),
                        Ease::create(FadeOut::create(fly), easing::in, fadeRate),
                        Sequence::create({DelayTime::create(untilSplash),
                                          CallFunction::create(this, &ContentController::animateSplash)})}),
         SetVisible::create(false), CallFunction::create(this, &ContentController::onFlyingAnimationFinished)}));
}

void ContentController::animateSplash() {
    if (!getSplashAnimationCCB())
        return;
    getSplashAnimationCCB()->stopAllActions();
    CCBUtils::runTimeline(getSplashAnimationCCB(), String::create("Animation Timeline"), false);
}

void ContentController::onFlyingAnimationFinished() {
    finished.call(target);
}

}  // namespace BoosterMultiplier::UI::ExtraWin
