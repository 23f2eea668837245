/*
 * Runs, jumps and measures the timelines of a layout through the AnimationManager kept as the user
 * object of its root node. The public functions that start or show a timeline first go through
 * checkAnimationParameters, which logs the first fault it finds; only then do they use the manager
 * without testing it again. Runs end in the local runTimeline helper, while the functions for the
 * aspect ratio work out a time and go through jumpTimeline, which doesn't run anything.
 */
#include "Classes/Utils/Nodes/CCBUtils.h"

#include <algorithm>

#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Assertion.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"
#include "Engine/Director/Director.h"
#include "Engine/Layouts/AnimationManager.h"

using namespace engine;

namespace {

// Gives the first fault as text, or null when there is none. The order matters: the manager is
// read from the node, and the timeline is looked up with both manager and name.
const char* findFault(const Node* node, const String* name) {
    if (!node)
        return "No node specified.";
    const auto* manager = CCBUtils::getAnimationManagerFromNode(node);
    if (!manager)
        return "AnimationManager not present.";
    if (!name)
        return "No timeline name specified.";
    return manager->getTimelineId(name->getText()) < 0 ? "Timeline not present." : nullptr;
}

float runTimeline(Node* node, const String* name) {
    // Node and name must have passed checkAnimationParameters, since nothing is tested for null
    // here.
    auto* manager = CCBUtils::getAnimationManagerFromNode(node);
    manager->setRootNode(node);
    manager->run(name->getText());
    // The length counts only if the manager names this timeline as the running one after the call;
    // otherwise the answer is 0.
    return manager->getRunningTimelineName() == name->getText() ? manager->getTimelineDuration(name->getText()) : 0;
}

}  // namespace

AnimationManager* CCBUtils::getAnimationManagerFromNode(const Node* node) {
    // The cast gives null for a user object of another type, so nodes can carry other things
    // there.
    return node ? cast<AnimationManager>(node->getUserObject()) : nullptr;
}

bool CCBUtils::checkAnimationParameters(const Node* node, const String* name) {
    const char* fault = findFault(node, name);
    if (fault)
        log("%s", fault);
    return !fault;
}

float CCBUtils::runTimeline(Node* node, const String* name, bool onlyIfNotRunning) {
    return runTimelineWithDelegate(node, name, nullptr, false, onlyIfNotRunning);
}

float CCBUtils::runTimeline(Node* node, const char* name) {
    // Lives on the stack until the run has started, which is enough because only its text is
    // handed to the manager.
    const String timeline(name);
    return runTimeline(node, &timeline, false);
}

float CCBUtils::runTimelineWithDelegate(Node* node, const String* name, AnimationManagerDelegate* delegate,
                                        bool setDelegateEvenIfNull, bool onlyIfNotRunning) {
    // Tested before the delegate is touched, so a call that starts nothing leaves the earlier
    // delegate in place.
    if (!checkAnimationParameters(node, name) || (onlyIfNotRunning && isRunningTimeline(node, name)))
        return 0;
    if (delegate || setDelegateEvenIfNull)
        getAnimationManagerFromNode(node)->setDelegate(delegate);
    // The leading :: picks the helper above; without it the members of the same name would hide
    // it.
    return ::runTimeline(node, name);
}

float CCBUtils::runTimelineWithCallback(Node* node, const String* name, Object* target, CallSelector selector) {
    if (!checkAnimationParameters(node, name))
        return 0;
    // Set before the run, so it is in place however soon the timeline ends.
    getAnimationManagerFromNode(node)->setCompletionCallback(target, selector);
    return ::runTimeline(node, name);
}

void CCBUtils::runRecursive(Node* node, const String* name) {
    if (!node)
        return;
    for (Node* child : node->getChildren()->all<Node>()) {
        // Asking first avoids a log line for each plain node. A layout without this timeline is
        // still logged, and the walk goes on below it.
        if (getAnimationManagerFromNode(child))  // most have none
            runTimeline(child, name, false);
        runRecursive(child, name);
    }
}

bool CCBUtils::isRunningTimeline(const Node* node, const String* name) {
    const auto* manager = getAnimationManagerFromNode(node);
    // The name alone isn't enough: the manager must also have a completion action for the timeline
    // to count as running.
    return manager && name && manager->getRunningTimelineName() == name->getText() && manager->getCompletionAction();
}

String* CCBUtils::getRunningTimeline(const Node* node) {
    const auto* manager = getAnimationManagerFromNode(node);
    // Goes by the manager's current timeline alone, without asking for a completion action, so it
    // can name one for which isRunningTimeline is false.
    return manager && manager->getRunningTimeline() != AnimationManager::noTimeline
               ? String::create(std::string(manager->getRunningTimelineName()))
               : nullptr;
}

float CCBUtils::getTimelineDuration(const Node* node, const String* name) {
    return checkAnimationParameters(node, name)
               ? getAnimationManagerFromNode(node)->getTimelineDuration(name->getText())
               : 0;
}

void CCBUtils::stopTimeline(Node* node) {
    NodeUtils::foreachRecursively(node, [](Node* one) {
        one->stopAllActions();
        // True sends the walk below each node, so nested layouts stop as well.
        return true;
    });
}

void CCBUtils::jumpTimeline(Node* node, const String* name, float time, bool continueCurrent, bool stopActions) {
    if (!checkAnimationParameters(node, name))
        return;
    auto* manager = getAnimationManagerFromNode(node);
    // As with a run, the manager is given its root node before it is told what to show.
    manager->setRootNode(node);
    manager->jump(name->getText(), time, {.keepState = continueCurrent, .stopActions = stopActions});
}

void CCBUtils::adjustToAspectRatio(Node* node, const String* name, float lowerRatio, float upperRatio,
                                   bool continueCurrent, bool stopActions) {
    if (!checkAnimationParameters(node, name))
        return;
    const Size window = Director::sharedDirector()->getWinSize();
    const float beyondLower = window.width / window.height - lowerRatio;
    // Share of the way between the two ratios. With 1.33 and 1.78, a window of 1920 by 1200 has
    // 1.6, so 0.27 / 0.45 = 0.6, and a timeline of 2 seconds is shown at 1.2. Windows outside the
    // range get the first or last point. The test for 0 avoids 0 / 0 when both ratios are equal
    // and the window has just that one.
    const float part = beyondLower == 0 ? 0 : std::clamp(beyondLower / (upperRatio - lowerRatio), 0.0f, 1.0f);
    jumpTimeline(node, name, getTimelineDuration(node, name) * part, continueCurrent, stopActions);
}

void CCBUtils::adjustToAspectRatio(Node* node, const String* timelineDescription, bool continueCurrent,
                                   bool stopActions) {
    if (!timelineDescription)
        return REPORT_ASSERTION("timelineDescription may not be NULL");
    const std::string& text = timelineDescription->getText();
    const std::size_t separator = text.find('@');
    // Exactly one '@' may stand in the text, and the two tests after this make sure that neither
    // side of it is empty before the text is cut.
    if (separator == std::string::npos || text.find('@', separator + 1) != std::string::npos)
        return REPORT_ASSERTION("timelineDescription must have exactly one '@' symbol");
    if (separator == 0)
        return REPORT_ASSERTION("timelineName may not be empty");
    if (separator + 1 == text.size())
        return REPORT_ASSERTION("Edge limits may not be empty");
    // "Name@{1.33,1.78}" has its separator at 4, so the text from 5 on becomes a point whose x is
    // the lower ratio and whose y is the upper one. Whether the timeline exists is tested by the
    // overload called next.
    const Point edges = StringUtils::stringToPoint(String::create(text.substr(separator + 1)));
    adjustToAspectRatio(node, String::create(text.substr(0, separator)), edges.x, edges.y, continueCurrent,
                        stopActions);
}
