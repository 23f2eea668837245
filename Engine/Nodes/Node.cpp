/*
 * Keeps the tree of nodes and carries place, stage life and drawing down through it. Setters mark
 * the cached transform as stale, and it is worked out when next read, for drawing or for
 * converting points. Adding a child to a running node makes it enter at once, while removal lets
 * it exit before its parent link is cut. Actions and timers are handed to the shared managers,
 * paused while the node is off stage. In a frame, visit() sorts the children if needed and draws
 * them around the node itself.
 */
#include "Engine/Nodes/Node.h"

#include <cmath>
#include <numbers>

#include "Engine/Actions/ActionManager.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Assertion.h"
#include "Engine/Director/Director.h"
#include "Engine/Input/Touch.h"
#include "Engine/Nodes/Camera.h"
#include "Engine/Nodes/ColorProtocol.h"
#include "Engine/Nodes/NodeCount.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Scheduler/Scheduler.h"

namespace engine {

namespace {

constexpr float radiansPerDegree = std::numbers::pi_v<float> / 180;

// One counter for the nodes of all parents; sortAllChildren() uses the numbers drawn from it to
// order children of equal z.
unsigned arrivals = 0;
int count = 0;  // of all that live

Node* childAt(const Array* children, std::size_t index) {
    return static_cast<Node*>(children->objectAtIndex(index));  // only nodes get in
}

}  // namespace

int countNodes() {
    return count;
}

Node* Node::create() {
    auto* node = ColoredNode::create();
    node->setCascadeOpacityEnabled(true);  // it fades with all that is in it
    return node;
}

Node::Node()
    : children(Retained<Array>::adopt(new Array)),
      actionManager(Director::sharedDirector()->getActionManager()),
      scheduler(Director::sharedDirector()->getScheduler()) {
    ++count;
}

Node::~Node() {
    --count;
    // Children can outlive their parent where someone else retains them, and their plain parent
    // pointer would then dangle.
    for (Object* child : *children)
        static_cast<Node*>(child)->parent = nullptr;
}

void Node::setZOrder(int newZOrder) {
    // The parent has to learn of the change to sort again. Without one the value just waits for
    // addChild(child), which uses it.
    if (parent)
        parent->reorderChild(this, newZOrder);
    else
        zOrder = newZOrder;
}

// ---- Geometry

void Node::setPosition(Point newPosition) {
    position = newPosition;
    // Marked stale rather than worked out here, so that several changes in a row cost one
    // calculation.
    transformDirty = true;
}

void Node::setScaleX(float scale) {
    scaleX = scale;
    transformDirty = true;
}

void Node::setScaleY(float scale) {
    scaleY = scale;
    transformDirty = true;
}

void Node::setRotationX(float degrees) {
    rotationX = degrees;
    transformDirty = true;
}

void Node::setRotationY(float degrees) {
    rotationY = degrees;
    transformDirty = true;
}

void Node::setSkewX(float degrees) {
    skewX = degrees;
    transformDirty = true;
}

void Node::setSkewY(float degrees) {
    skewY = degrees;
    transformDirty = true;
}

void Node::setContentSize(const Size& size) {
    contentSize = size;
    // The anchor is a fraction of the size, so a new size moves it in points and the transform
    // with it.
    transformDirty = true;
}

Size Node::getSizeScaled() const {
    return {contentSize.width * scaleX, contentSize.height * scaleY};
}

void Node::setSizeScaled(const Size& size) {
    // An empty axis has nothing to scale and would divide by zero. Content of 50 by 0 set to 100
    // by 40 gets a horizontal scale of 2 and keeps its vertical one.
    if (contentSize.width != 0)
        setScaleX(size.width / contentSize.width);
    if (contentSize.height != 0)
        setScaleY(size.height / contentSize.height);
}

void Node::setAnchorPoint(Point fractions) {
    anchorPoint = fractions;
    transformDirty = true;
}

Point Node::getAnchorPointInPoints() const {
    return {anchorPoint.x * contentSize.width, anchorPoint.y * contentSize.height};
}

void Node::setIgnoreAnchorPointForPosition(bool ignore) {
    ignoresAnchorForPosition = ignore;
    transformDirty = true;
}

Rect Node::getBoundingBox() const {
    return getNodeToParentTransform().apply(Rect({0, 0}, contentSize));
}

const AffineTransform& Node::getNodeToParentTransform() const {
    // The reference returned is to the cache itself, so a caller that needs the old value after a
    // change has to copy it.
    if (!transformDirty)
        return transform;
    transformDirty = false;

    // The x axis turns with rotationY, the y axis with rotationX; both are the same unless set apart.
    const float angleX = -rotationX * radiansPerDegree;
    // Negated because the degrees run clockwise while sine and cosine count the other way with y
    // pointing up.
    const float angleY = -rotationY * radiansPerDegree;
    transform = {std::cos(angleY) * scaleX,
                 std::sin(angleY) * scaleX,
                 -std::sin(angleX) * scaleY,
                 std::cos(angleX) * scaleY,
                 0,
                 0};
    if (skewX != 0 || skewY != 0) {
        const AffineTransform skew{1, std::tan(skewY * radiansPerDegree), std::tan(skewX * radiansPerDegree), 1, 0, 0};
        // The skew works on the unscaled, unturned content; scale and rotation follow.
        transform = skew.then(transform);
    }

    const Point anchor = getAnchorPointInPoints();
    // The translation is still zero here, so this is where scale and rotation alone take the
    // anchor. The shift below then brings it to its place: content of 100 by 50 with a middle
    // anchor, scaled by 2 at (200, 100), has its anchor turned to (100, 50) and gets a shift of
    // (100, 50).
    const Point turnedAnchor = transform.apply(anchor);
    const Point place = ignoresAnchorForPosition ? position + anchor : position;
    transform.tx = place.x - turnedAnchor.x;
    transform.ty = place.y - turnedAnchor.y;
    return transform;
}

AffineTransform Node::getNodeToWorldTransform() const {
    AffineTransform whole = getNodeToParentTransform();
    // From the inside out: a point passes through the node's own transform first and the root's
    // last.
    for (const Node* ancestor = parent; ancestor; ancestor = ancestor->parent)
        whole = whole.then(ancestor->getNodeToParentTransform());
    return whole;
}

Point Node::convertToNodeSpace(Point world) const {
    return getNodeToWorldTransform().inverted().apply(world);
}

Point Node::convertToWorldSpace(Point own) const {
    return getNodeToWorldTransform().apply(own);
}

Point Node::convertToWorldSpaceAR(Point own) const {
    return convertToWorldSpace(own + getAnchorPointInPoints());
}

Point Node::convertTouchToNodeSpace(const Touch* touch) const {
    return convertToNodeSpace(touch->getLocation());
}

bool Node::isTouchInside(const Touch* touch) const {
    const AffineTransform toWorld = getNodeToWorldTransform();
    // A flattened node has no inverse, so it is ruled out first. Taking the touch into the node's
    // space lets a turned node be tested against its real outline, not the larger bounding box.
    return !toWorld.flattens() &&
           Rect({0, 0}, contentSize).containsPoint(toWorld.inverted().apply(touch->getLocation()));
}

Camera* Node::getCamera() {
    // Once made, the camera stays, and pushTransform() applies it on later visits.
    if (!camera)
        camera = Retained<Camera>::adopt(new Camera);
    return camera;
}

// ---- Tree

unsigned Node::getChildrenCount() const {
    return children->count();
}

Node* Node::getChildByTag(int childTag) const {
    // The order is that of the array, so among children with equal tags the answer can change
    // after a sort.
    for (Object* object : *children)
        if (auto* child = static_cast<Node*>(object); child->tag == childTag)
            return child;
    return nullptr;
}

void Node::addChild(Node* child, int childZOrder, int childTag) {
    if (!child)
        return REPORT_ASSERTION("Argument must be non-nil");
    if (child->parent || child == this)
        return REPORT_ASSERTION("child already added. It can't be added again");

    child->tag = childTag;
    child->zOrder = childZOrder;
    child->orderOfArrival = ++arrivals;
    children->addObject(child);
    // A mark is enough here; the sort waits until the next visit, so adding many children costs
    // one sort.
    childrenUnsorted = true;
    child->setParent(this);
    childrenChanged();

    // Looked at after the hooks above, which may already have brought the child on stage; it must
    // not enter twice.
    if (!running || child->running)
        return;
    child->onEnter();
    // The child catches up with its parent. During a transition it waits instead, and the parent's
    // onEnterTransitionDidFinish() reaches it later.
    if (transitionFinished)
        child->onEnterTransitionDidFinish();
}

void Node::addChild(Node* child, int childZOrder) {
    // A null child is passed on, so that the full form reports it.
    addChild(child, childZOrder, child ? child->tag : noTag);
}

void Node::addChild(Node* child) {
    addChild(child, child ? child->zOrder : 0);
}

void Node::removeChild(Node* child, bool cleanup) {
    // A child of another parent is left alone without a report.
    if (!child || child->parent != this)
        return;
    detachChild(child, cleanup);
    childrenChanged();
}

void Node::detachChild(Node* child, bool cleanup) {
    // The array may hold the last reference, and the child is still needed until the end of this
    // method.
    const Retained<Node> kept = child;
    if (child->running) {
        // The farewell comes while the child still has its parent and its place in the list, so
        // overriders can reach both.
        child->onExitTransitionDidStart();
        child->onExit();
    }
    if (cleanup)
        child->cleanup();
    if (child->parent == this)  // else its farewell moved it elsewhere
        child->setParent(nullptr);
    children->removeObject(child);
}

void Node::removeChildByTag(int childTag, bool cleanup) {
    removeChild(getChildByTag(childTag), cleanup);
}

void Node::removeAllChildrenWithCleanup(bool cleanup) {
    if (children->isEmpty())
        return;
    // The parent is tested again for each one, since the farewell of an earlier child may have
    // removed or moved a later one. The hook then runs once for the whole lot.
    for (Node* child : children->all<Node>())
        if (child->parent == this)
            detachChild(child, cleanup);
    childrenChanged();
}

void Node::removeFromParentAndCleanup(bool cleanup) {
    // If the parent held the last reference, the node is gone when this returns.
    if (parent)
        parent->removeChild(this, cleanup);
}

void Node::reorderChild(Node* child, int childZOrder) {
    if (!child)
        return REPORT_ASSERTION("Argument must be non-nil");
    child->zOrder = childZOrder;
    // A new number even for an unchanged z, so the child moves in front of its equals.
    child->orderOfArrival = ++arrivals;
    childrenUnsorted = true;
}

void Node::sortAllChildren() {
    if (!childrenUnsorted)
        return;
    // Cleared before the hook below runs, so that a child added there marks the list anew.
    childrenUnsorted = false;
    children->sort([](const Object* one, const Object* two) {
        const auto* first = static_cast<const Node*>(one);
        const auto* second = static_cast<const Node*>(two);
        // Children as z and arrival (0, 9), (-1, 12) and (0, 7) end up as (-1, 12), (0, 7), (0,
        // 9).
        return first->zOrder != second->zOrder ? first->zOrder < second->zOrder
                                               : first->orderOfArrival < second->orderOfArrival;
    });
    childrenChanged();
}

void Node::setUserObject(Object* object) {
    userObject = object;
}

void Node::setPayload(Object* object) {
    payload = object;
}

// ---- Life on the stage

void Node::onEnter() {
    // Set before the children enter: a child added from one of their onEnter() calls then enters
    // through addChild(), and the test below keeps it from entering again.
    running = true;
    resumeSchedulerAndActions();
    for (Node* child : children->all<Node>())
        if (child->parent == this && !child->running)
            child->onEnter();
}

void Node::onEnterTransitionDidFinish() {
    // Set first for the same reason as in onEnter(): a child added meanwhile is told by addChild()
    // and skipped here.
    transitionFinished = true;
    for (Node* child : children->all<Node>())
        if (child->parent == this && child->running && !child->transitionFinished)
            child->onEnterTransitionDidFinish();
}

void Node::onExitTransitionDidStart() {
    for (Node* child : children->all<Node>())
        if (child->parent == this)
            child->onExitTransitionDidStart();
}

void Node::onExit() {
    running = false;
    transitionFinished = false;
    // Paused, not ended: actions and timers go on after the next onEnter() unless cleanup()
    // removes them.
    pauseSchedulerAndActions();
    for (Node* child : children->all<Node>())
        if (child->parent == this && child->running)
            child->onExit();
}

void Node::cleanup() {
    stopAllActions();
    unscheduleAllSelectors();
    for (Node* child : children->all<Node>())
        child->cleanup();
}

// ---- Drawing

void Node::visit() {
    // A hidden node hides its whole subtree, and its children stay unsorted until it shows again.
    if (!visible)
        return;
    pushTransform();
    visitChildrenAndDraw();
    popTransform();
}

void Node::pushTransform() const {
    Renderer* renderer = Director::sharedDirector()->getRenderer();
    renderer->pushTransform(getNodeToParentTransform());
    // Pushed inside the node's transform, hence the anchor in the node's own space; popTransform()
    // takes both off in reverse.
    if (camera)
        renderer->pushCamera(*camera, getAnchorPointInPoints());
}

void Node::popTransform() const {
    Renderer* renderer = Director::sharedDirector()->getRenderer();
    if (camera)
        renderer->popCamera();
    renderer->popTransform();
}

void Node::visitChildrenAndDraw() {
    // The split below relies on the order: with z of -2, -1, 0 and 3 the first two are drawn, then
    // the node, then the rest. The count is read anew at each step, as a visit may change the
    // list.
    sortAllChildren();
    std::size_t index = 0;
    for (; index < children->count() && childAt(children, index)->zOrder < 0; ++index)
        childAt(children, index)->visit();
    draw();
    for (; index < children->count(); ++index)
        childAt(children, index)->visit();
}

// ---- Actions

Action* Node::runAction(Action* action) {
    if (!action) {
        REPORT_ASSERTION("Argument must be non-nil");
        return nullptr;
    }
    // Off stage the action is added paused, and onEnter() sets it going.
    actionManager->addAction(action, this, !running);
    return action;
}

Action* Node::runDelayedAction(Action* action, float delay) {
    if (!action) {
        REPORT_ASSERTION("Argument must be non-nil");
        return nullptr;
    }
    // The manager is given the sequence, while the caller gets back the action inside it.
    runAction(Sequence::create({DelayTime::create(delay), action}));
    return action;
}

void Node::stopAllActions() {
    actionManager->removeAllActionsFromTarget(this);
}

void Node::stopAction(Action* action) {
    actionManager->removeAction(action);
}

void Node::stopActionByTag(int actionTag) {
    actionManager->removeActionByTag(actionTag, this);
}

Action* Node::getActionByTag(int actionTag) const {
    return actionManager->getActionByTag(actionTag, this);
}

unsigned Node::numberOfRunningActions() const {
    return actionManager->numberOfRunningActionsInTarget(this);
}

// ---- Timers

void Node::schedule(TimerSelector selector, float interval) {
    schedule(selector, interval, Scheduler::forever, 0);
}

void Node::schedule(TimerSelector selector, float interval, unsigned repeat, double delay) {
    scheduler->scheduleSelector(selector, this, interval, repeat, delay, !running);
}

void Node::scheduleOnce(TimerSelector selector, double delay) {
    // The repeats count the calls after the first, so zero of them makes a single call.
    schedule(selector, 0, 0, delay);
}

void Node::unschedule(TimerSelector selector) {
    scheduler->unscheduleSelector(selector, this);
}

void Node::unscheduleAllSelectors() {
    scheduler->unscheduleAllForTarget(this);
}

void Node::scheduleUpdate(int priority) {
    scheduler->scheduleUpdateForTarget(this, priority, !running);
}

void Node::unscheduleUpdate() {
    scheduler->unscheduleUpdateForTarget(this);
}

void Node::scheduleOnce(ObjectSelector callback, Object* object, double delay) {
    scheduleOnceWithReturn(callback, object, delay);
}

CallWithObject* Node::scheduleOnceWithReturn(ObjectSelector callback, Object* object, double delay) {
    if (!callback)
        REPORT_ASSERTION("Argument must be non-nil");
    if (delay < 0)
        REPORT_ASSERTION("Argument must be positive");
    auto* call = CallWithObject::create(this, callback, object);
    // Bound to this node as its target and paused if it is off stage, like the other timers.
    scheduler->scheduleCall(call, this, delay, !running);
    return call;
}

void Node::unscheduleO(CallWithObject* action) {
    if (action)
        scheduler->unscheduleCall(action);
}

void Node::resumeSchedulerAndActions() {
    scheduler->resumeTarget(this);
    actionManager->resumeTarget(this);
}

void Node::pauseSchedulerAndActions() {
    scheduler->pauseTarget(this);
    actionManager->pauseTarget(this);
}

}  // namespace engine
