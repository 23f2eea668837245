/*
 * Runs a bonus in which the player drags a match to a rocket, or taps the rocket while a match is
 * selected. onRoundActivated fetches the next unselected lottery and opens the round; the touch
 * methods then choose a match and look for a rocket. Both good and bad matches end in
 * handleMatchSelectionWithRocket, which closes the round, books lives and win, and schedules the
 * result. The new-round flag, the selected node and the selected lottery tie these steps together,
 * so each handler checks them before it acts.
 */
#include "Classes/Games/RavaRavo/RavaRavoBonusSceneLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Point;
using engine::String;
using engine::Touch;
using Base = SimpleBaseStrikeBonusSceneLayer;
using Scene = RavaRavoBonusSceneLayer;

static const String defaultTimeline("Default Timeline");
static const String showTimeline("Show Timeline");
static const String hideTimeline("Hide Timeline");
static const String fireStartTimeline("Fire Start Timeline");
static const String badTimeline("Bad Timeline");

static void run(Node* node, const String& timeline) {
    if (node)
        CCBUtils::runTimeline(node, &timeline, false);
}

static std::vector<Node*> childrenOf(const Node* container) {
    return container ? container->getChildren()->all<Node>() : std::vector<Node*>();
}

// ---- Pages

void Scene::initClickListeners() {
    if (getStartButton())
        getStartButton()->setTarget(this, &Scene::startButtonClicked);
    if (getBackButton())
        getBackButton()->setTarget(this, &Scene::backButtonClicked);
}

void Scene::onWelcomeScreenShown() {
    playSoundEffect(getSoundEffect_WelcomePopup());
}

void Scene::startButtonClicked(engine::Object*) {
    if (!chooseLives())
        return;
    // Once the lives are chosen the button goes dead, so that a second tap cannot complete the
    // selection again.
    if (getStartButton())
        getStartButton()->setTouchEnabled(false);
    playSoundEffect(getSoundEffect_WelcomeStartButton());
    handleLivesSelectionComplete();
}

// For each lottery already played, the last match and the last rocket leave the layout. Both lists
// are fetched anew on each pass, so back() is a node that is still there; an empty list is
// skipped.
void Scene::onStateRecovered() {
    const auto* played = searchSelectedLotteries(getStep(1) ? getStep(1)->getOptions() : nullptr);
    for (unsigned pick = 0; pick < played->count(); ++pick)
        for (const auto& items : {getMatchesCCBs(), childrenOf(getRocketsContainer())})
            if (!items.empty())
                items.back()->removeFromParent();
}

void Scene::onGameplayStarted() {
    getBackgroundMusicChannel()->play(getBonusBackgroundMusic());
    auto matches = getMatchesCCBs();
    // An even number loses its last match, an odd one its first. With 8 matches and 5 lives,
    // number 7 goes, then 0, then 6, which leaves 1 to 5. Erasing from the vector keeps it in step
    // with the container.
    while (!matches.empty() && static_cast<long long>(matches.size()) > getLives()) {  // the rest stay in the middle
        const auto surplus = matches.size() % 2 == 0 ? matches.end() - 1 : matches.begin();
        (*surplus)->removeFromParent();
        matches.erase(surplus);
    }
    onRoundActivated();
    // Lets a fade of the tip carry over to the nodes inside it.
    if (getTipCCB())
        NodeUtils::enableCascadeOpacityInTree(getTipCCB(), true);
}

engine::Label* Scene::getCongratulationsWinLabel() const {
    const auto* board = getCongratulationsLayer() ? getCongratulationsLayer()->getChildByTag(4) : nullptr;
    return findLabel(board, 5201);
}

void Scene::onCongratulationScreenShown() {
    constexpr float seconds = 3.5f;
    getBackgroundMusicChannel()->stop();
    playSoundEffect(getSoundEffect_SummaryPopup());
    countSummaryUp(seconds);
}

void Scene::backButtonClicked(engine::Object*) {
    playSoundEffect(getSoundEffect_SummaryCloseButton());
    exitGame();
}

// ---- A round

long long Scene::getPrize() const {
    // The cast drops any fraction, so a value of 0.5 would count as 0 and make a bad match.
    return static_cast<long long>(getSelectedValue());
}

/// Whether the layout has a match, and a rocket if one is to be lit.
bool Scene::canBePlayed() const {
    return !getMatchesCCBs().empty() && (getPrize() < 1 || !childrenOf(getRocketsContainer()).empty());
}

void Scene::onRoundActivated() {
    setNewRoundStarted(true);
    setSelectedLottery(getBonusStep() ? searchNextUnselectedLottery(getBonusStep()->getOptions()) : nullptr);
    run(getTipFirecrackerCCB(), defaultTimeline);
    run(getTipCCB(), showTimeline);
    // The player could not finish such a round by touch, so it is played without a rocket. It is
    // scheduled rather than called, which lets this method return before the round is closed.
    if (!canBePlayed())
        scheduleOnce(&Scene::playWithoutTouch, 0);
}

// Uses up the pick. A null rocket stands for a bad match or a round played without touch; then
// there is no film to wait for and the result is scheduled with no delay.
void Scene::handleMatchSelectionWithRocket(Node* rocket) {
    if (!isNewRoundStarted() || !getSelectedLottery() || refusesPicks())
        return;
    // Cleared before anything else happens, so that a further touch or a second call finds the
    // round closed.
    setNewRoundStarted(false);
    const float duration = rocket ? launch(rocket) : 0;
    // With a rocket the match leaves through its hide timeline. Without one it is removed at once,
    // because a bad match has already played its own timeline in pickUp.
    if (Node* match = getSelectedNode(); match && rocket)
        putOut(match);
    else if (match)
        match->removeFromParent();
    // The match is on its way out of the tree, so neither update nor the next touch may find it
    // here.
    setSelectedNode(nullptr);
    setLives(getLives() + getLivesOf(getSelectedLottery()));
    updateLivesValue();
    setWinValue(getWinValue() + getWinOf(getSelectedLottery()));
    sendSettleBonus();
    scheduleOnce(&Scene::showResult, duration);
}

/// Answers the seconds until the prize has been seen.
float Scene::launch(Node* rocket) {
    constexpr float untilShot = 0.4f, untilBang = 0.6f, untilPrize = 0.9f, untilFrame = 1;
    // A tip that is still scheduled must not appear over a rocket that has been lit.
    hideFirecrackerTips();
    const auto* path = getFireworkWinLabelTagPath();
    const String prize(std::to_string(getPrize()));
    setText(path ? NodeUtils::getChildByTagPath(rocket, path) : nullptr, &prize);
    // The rocket removes itself when its timeline ends. The same duration goes back to the caller,
    // which holds the result until then.
    const float duration =
        TimelineRun::start(rocket, "Boom Timeline", rocket, engine::CallSelector(&Node::removeFromParent));
    // The delay runs on the frame's parent, so stopping the frame's own actions does not cancel
    // it.
    if (Node* frame = getWinFrameCCB())
        frame->getParent()->runDelayedAction(engine::CallClosure::create([frame] { run(frame, defaultTimeline); }),
                                             untilFrame);
    playSoundEffect(getSoundEffect_MatchLightsFuse());
    playSoundEffect(getSoundEffect_FireworkShootsOff(), untilShot);
    playSoundEffect(getSoundEffect_FireworkExplodes(), untilBang);
    playSoundEffect(getSoundEffect_PrizeIsRevealed(), untilPrize);
    return duration;
}

// Flame and moving part fade side by side; the whole match is removed when the moving part has
// finished.
void Scene::putOut(Node* match) {
    run(getFlame(match), hideTimeline);
    TimelineRun::start(getMovingPart(match), &hideTimeline, match, engine::CallSelector(&Node::removeFromParent));
}

// Runs some seconds after the pick, so it asks again whether a match is still selected.
void Scene::showFirecrackerTips(float) {
    run(getTipFirecrackerCCB(), getSelectedNode() ? showTimeline : defaultTimeline);
}

void Scene::hideFirecrackerTips() {
    unschedule(&Scene::showFirecrackerTips);
    run(getTipFirecrackerCCB(), defaultTimeline);
}

// ---- What is under the finger

std::vector<Node*> Scene::getMatchesCCBs() const {
    return childrenOf(getMatchesContainer());
}

Node* Scene::getMovingPart(const Node* match) {
    return match->getChildByTag(22);
}

Node* Scene::getFlame(const Node* match) const {
    const Node* moving = getMovingPart(match);
    return moving && getFlameCCBTagPath() ? NodeUtils::getChildByTagPath(moving, getFlameCCBTagPath()) : nullptr;
}

Node* Scene::getMatchCCBIfContainsTouch(const Touch* touch) const {
    // Bounding boxes are in the container's coordinates, hence the conversion of the touch. Where
    // matches overlap, the first child wins.
    for (Node* match : getMatchesCCBs())
        if (match->getBoundingBox().containsPoint(getMatchesContainer()->convertTouchToNodeSpace(touch)))
            return match;
    return nullptr;
}

/// Its fuse hangs below it, and takes fire above it, too.
Node* Scene::findRocketAt(Point place) const {
    constexpr float below = 20, taller = 50;
    for (Node* rocket : childrenOf(getRocketsContainer())) {
        engine::Rect reach = rocket->getBoundingBox();
        // The box grows by 50 in height, split by the anchor, and moves down by 20. With the
        // anchor at 0.5, a box from 100 to 300 becomes one from 55 to 305.
        reach.origin.y -= below + taller * rocket->getAnchorPoint().y;
        reach.size.height += taller;
        if (reach.containsPoint(place))
            return rocket;
    }
    return nullptr;
}

// Tests the point where the flame is, not the finger. With the default offset of 70 and 20, a
// finger at (100, 100) tests (170, 120).
Node* Scene::didMatchEndTouchOnRocket(const Touch* touch) const {
    return getRocketsContainer()
               ? findRocketAt(getRocketsContainer()->convertTouchToNodeSpace(touch) + getMatchFlamePointOffset())
               : nullptr;
}

Node* Scene::didMatchEndTouchOnRocketWithoutOffset(const Touch* touch) const {
    return getRocketsContainer() ? findRocketAt(getRocketsContainer()->convertTouchToNodeSpace(touch)) : nullptr;
}

// ---- The match in the player's hand

bool Scene::pickUp(Node* match) {
    constexpr float untilOut = 0.4f;
    setSelectedNode(match);
    isDragging = true;
    if (Node* tip = getTipCCB()) {
        tip->stopAllActions();
        run(tip, hideTimeline);
    }
    playSoundEffect(getSoundEffect_SelectMatch());
    const bool isBad = getPrize() < 1;
    const String& timeline = isBad ? badTimeline : fireStartTimeline;
    run(getFlame(match), timeline);
    // What follows hangs on the end of the moving part's timeline: a good match starts to swing
    // its flame, a bad one is used up in goOut.
    TimelineRun::start(getMovingPart(match), &timeline, this,
                       engine::CallSelector(isBad ? &Scene::goOut : &Scene::startUpdating));
    if (isBad)
        playSoundEffect(getSoundEffect_MatchBlowsOut(), untilOut);
    else
        scheduleOnce(&Scene::showFirecrackerTips, getFirecrackerTipsDelay());
    // ccTouchBegan passes this on. False leaves the touch unclaimed, so a bad match gets no moves
    // and cannot be dragged.
    return !isBad;
}

/// Offline it is as good as before.
void Scene::goOut() {
    handleMatchSelectionWithoutRocket();
    // A pick that went through has cleared the selected node. If the match is still here, the pick
    // was turned away, so the match goes back to its default look and can be taken again.
    Node* match = getSelectedNode();
    if (!match)
        return;
    for (Node* part : {getMovingPart(match), getFlame(match)})
        run(part, defaultTimeline);
    run(getTipCCB(), showTimeline);
    setSelectedNode(nullptr);
}

bool Scene::ccTouchBegan(Touch* touch) {
    Node* touched = getMatchCCBIfContainsTouch(touch);
    if (!isNewRoundStarted())
        return true;
    // With no match selected, a touch on one picks it up and a touch elsewhere is claimed without
    // effect. With one selected, only that match or a rocket is accepted.
    const Node* held = getSelectedNode();
    if (!held)
        return !touched || pickUp(touched);
    if (touched != held && !didMatchEndTouchOnRocketWithoutOffset(touch))
        return false;  // another finger may be dragging the match
    // A touch on a rocket leaves this false: the match then does not follow the finger, and
    // ccTouchEnded looks only under the finger.
    isDragging = touched == held;
    startUpdating();
    return true;
}

void Scene::ccTouchMoved(Touch* touch) {
    if (isNewRoundStarted() && getMatchesContainer()) {
        const Point place = getMatchesContainer()->convertTouchToNodeSpace(touch);
        // Outside the limits the match stays where it was, and the base does not hear of the move
        // either.
        if (place.y > getTopMatchLimit() || place.y < getBottomMatchLimit())
            return;
        if (Node* match = getSelectedNode(); match && isDragging)
            match->setPosition(place);
        // Distance along x since the previous touch position, in the container's units. update
        // turns it into a speed and sets it back to 0.
        horizontalDragStep = place.x - getMatchesContainer()->convertToNodeSpace(touch->getPreviousLocation()).x;
    }
    Base::ccTouchMoved(touch);
}

void Scene::ccTouchEnded(Touch* touch) {
    constexpr float untilStill = 0.4f;
    // An earlier touch may have left a stop pending, which would freeze the flame too early.
    unschedule(&Scene::setIsUpdatingToFalse);
    Node* match = getSelectedNode();
    if (!isNewRoundStarted() || !match)
        return;
    const bool burns = getPrize() >= 1;
    Node* rocket = burns && isDragging ? didMatchEndTouchOnRocket(touch) : nullptr;
    // The head of the match goes first, then the finger. When only the finger hits, the match
    // jumps to the rocket: with the default offsets, a finger at (300, 400) puts it at (240, 380).
    // A bad match never gets this far, even if another finger taps a rocket.
    if (!rocket && burns) {
        rocket = didMatchEndTouchOnRocketWithoutOffset(touch);
        if (rocket)
            match->setPosition(getMatchesContainer()->convertTouchToNodeSpace(touch) -
                               Point{getMatchLocationXOffset(), getMatchLocationYOffset()});
    }
    // The match stays selected for another try, and the flame has 0.4 seconds to swing back.
    if (!rocket)
        return scheduleOnce(&Scene::setIsUpdatingToFalse, untilStill);
    setIsUpdatingToFalse();
    handleMatchSelectionWithRocket(rocket);
}

void Scene::ccTouchCancelled(Touch* touch) {
    unschedule(&Scene::setIsUpdatingToFalse);
    if (!isNewRoundStarted() || !getSelectedNode())
        return;
    // Only the head of the match counts here. Without a rocket the match stays selected and the
    // flame stops at once.
    Node* rocket = getPrize() >= 1 ? didMatchEndTouchOnRocket(touch) : nullptr;
    setIsUpdatingToFalse();
    if (rocket)
        handleMatchSelectionWithRocket(rocket);
}

// ---- The flame leans against the way of the match

void Scene::startUpdating() {
    // Both pickUp and ccTouchBegan lead here; the flag keeps the update from being scheduled
    // twice.
    if (!std::exchange(isUpdating, true))
        scheduleUpdate();
}

void Scene::setIsUpdatingToFalse(float) {
    isUpdating = false;
    unscheduleUpdate();
}

void Scene::update(float elapsed) {
    constexpr float speed = 500, atRest = 20, softness = 0.3f, degrees = 180 / 3.14159265f;
    const Node* match = getSelectedNode();
    if (!match)
        return setIsUpdatingToFalse();
    Node* flame =
        getFlameContainerTagPath() ? NodeUtils::getChildByTagPath(match, getFlameContainerTagPath()) : nullptr;
    // Taking the step and leaving 0 makes a resting finger count as no movement in the next frame.
    const float step = std::exchange(horizontalDragStep, 0.0f);
    if (!flame || elapsed <= 0)
        return;
    // A step of 50 in 0.1 seconds is a speed of 500, whose arctangent is 45 degrees, so the target
    // is 20 - 45 = -25. The arctangent keeps the target between -70 and 110 however fast the
    // finger is.
    const float lean = atRest - std::atan(step / elapsed / speed) * degrees;
    // Each frame covers 0.3 of the way to the target: from 20 towards -25 the flame gets to 6.5.
    flame->setRotation(flame->getRotation() + (lean - flame->getRotation()) * softness);
}
