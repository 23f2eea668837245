/*
 * Keeps the lobby button in step with the current challenge. Most triggers end in updateState,
 * which redraws everything, while expiry only plays the ticker. The title and timer take turns
 * through defaultState and changeState, which share isTitleShown.
 */
#include "Classes/Features/Challenges/ChallengesNodeController.h"

#include "Classes/Features/Challenges/ChallengesUtils.h"
#include "Classes/GUI/Base/OptionalNode.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Utils/Nodes/CCBUtils.h"

static void runTimeline(engine::Node* node, const char* name) {
    if (node)
        CCBUtils::runTimeline(node, engine::String::create(name), false);
}

void ChallengesNodeController::updateState() {
    const auto* challenge = findChallenge();
    const bool enabled = isRunning(challenge);
    setButtonEnabled(enabled);
    show(getDisabledNode(), !enabled);
    show(getDefaultNode(), enabled);
    // The disabled look is set before this check, so a missing challenge still turns the button
    // off.
    if (!challenge)
        return;
    showPrize(getPrizeLabel(), challenge->getRewardTypeName(), challenge->getRewardValue());
    showGoals(getGoalsActiveNode(), challenge);
    show(getTimerNode(), false);
    showCountdown(isInLayout(getConfiguration(), "TimerCompondNode") ? getTimerCompondNode() : nullptr, getTimerLabel(),
                  getTimerNode());
    watchCountdown();
    show(getExpirationTickerNode(), false);
}

void ChallengesNodeController::onMessageCached(EventMessage* newMessage) {
    const auto* challenge = findChallenge();
    const long long id = newMessage ? Challenges::Utils::getChallengeID(newMessage->getData()) : -1;
    // Messages about anything else give -1 and aren't kept, but the button is redrawn either way.
    if (challenge && id > 0 && id == challenge->getId())
        setMessage(newMessage);
    updateState();
}

void ChallengesNodeController::setInfoMessage(EventMessage* newMessage) {
    setMessage(newMessage);
    updateState();
}

void ChallengesNodeController::defaultState() {
    isTitleShown = true;
    runTimeline(getRotatedNode(), "Default Timeline");
}

// After defaultState the first call plays "Timer", the next "Title", and so on.
void ChallengesNodeController::changeState() {
    runTimeline(getRotatedNode(), isTitleShown ? "Timer" : "Title");
    isTitleShown = !isTitleShown;
}

// Doesn't call updateState, which would hide the ticker again.
void ChallengesNodeController::onChallengeTimerExpired() {
    show(getExpirationTickerNode(), true);
    runTimeline(getExpirationTickerCCB(), "Show");
}

// Only plays the timeline; the node itself is hidden by the next updateState.
void ChallengesNodeController::closeExpirationTicker() {
    runTimeline(getExpirationTickerCCB(), "Hide");
}
