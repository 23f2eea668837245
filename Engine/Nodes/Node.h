#pragma once

#include "Engine/Base/Retained.h"
#include "Engine/Base/Selector.h"
#include "Engine/Math/AffineTransform.h"
#include "Engine/Math/Geometry.h"

namespace engine {

class Action;
class ActionManager;
class Array;
class CallWithObject;
class Camera;
class Scheduler;
class Touch;

/// A place in the tree of things on the screen.
///
/// A node draws nothing itself; what it has is a place, a scale, a rotation, children, and timers and
/// actions that run while it is on the running stage. Lengths are points, the origin is at the lower left,
/// rotations are degrees clockwise.
///
/// For subclasses: the forms that are not virtual go through the virtual ones, so overriding one catches
/// every form of the change.
class Node : public Object {
public:
    static constexpr int noTag = -1;

    static Node* create();
    virtual bool init() { return true; }

    Node();
    ~Node() override;

    // ---- Place among the siblings

    int getTag() const { return tag; }
    virtual void setTag(int newTag) { tag = newTag; }
    int getZOrder() const { return zOrder; }
    /// Higher ones are drawn later; equal ones in order of arrival.
    virtual void setZOrder(int newZOrder);

    // ---- Geometry

    Point getPosition() const { return position; }
    virtual void setPosition(Point newPosition);
    void setPosition(float x, float y) { setPosition({x, y}); }
    float getPositionX() const { return position.x; }
    float getPositionY() const { return position.y; }
    void setPositionX(float x) { setPosition({x, position.y}); }
    void setPositionY(float y) { setPosition({position.x, y}); }

    float getScaleX() const { return scaleX; }
    float getScaleY() const { return scaleY; }
    /// The horizontal scale; both are the same unless set apart.
    float getScale() const { return scaleX; }
    virtual void setScaleX(float scale);
    virtual void setScaleY(float scale);
    void setScale(float scale) { setScale(scale, scale); }
    void setScale(float horizontal, float vertical) {
        setScaleX(horizontal);
        setScaleY(vertical);
    }

    float getRotationX() const { return rotationX; }
    float getRotationY() const { return rotationY; }
    float getRotation() const { return rotationX; }
    virtual void setRotationX(float degrees);
    virtual void setRotationY(float degrees);
    void setRotation(float degrees) {
        setRotationX(degrees);
        setRotationY(degrees);
    }

    float getSkewX() const { return skewX; }
    float getSkewY() const { return skewY; }
    virtual void setSkewX(float degrees);
    virtual void setSkewY(float degrees);

    const Size& getContentSize() const { return contentSize; }
    virtual void setContentSize(const Size& size);
    void setContentSize(float width, float height) { setContentSize(Size{width, height}); }
    /// The content size times the scales.
    Size getSizeScaled() const;
    /// Scales each axis by itself so that the content fills `size`; an axis without content stays.
    virtual void setSizeScaled(const Size& size);
    void setSizeScaled(float width, float height) { setSizeScaled(Size{width, height}); }

    /// The point that scaling and rotation turn around, in fractions of the content size.
    Point getAnchorPoint() const { return anchorPoint; }
    virtual void setAnchorPoint(Point fractions);
    void setAnchorPoint(float x, float y) { setAnchorPoint({x, y}); }
    Point getAnchorPointInPoints() const;
    /// Where the anchor is ignored, the position is that of the lower left corner.
    bool isIgnoreAnchorPointForPosition() const { return ignoresAnchorForPosition; }
    virtual void setIgnoreAnchorPointForPosition(bool ignore);

    bool isVisible() const { return visible; }
    virtual void setVisible(bool show) { visible = show; }

    /// The content's rectangle in the parent's space.
    Rect getBoundingBox() const;
    const AffineTransform& getNodeToParentTransform() const;
    AffineTransform getNodeToWorldTransform() const;
    Point convertToNodeSpace(Point world) const;
    Point convertToWorldSpace(Point own) const;
    /// From a place counted from the anchor point.
    Point convertToWorldSpaceAR(Point own) const;
    Point convertTouchToNodeSpace(const Touch* touch) const;
    /// Whether the touch lies inside the content's rectangle.
    bool isTouchInside(const Touch* touch) const;
    /// Whether something is drawn at the point, in the node's space: pictures look at their pixels, others
    /// count as a filled rectangle.
    virtual bool isOpaqueAt(Point own) const { return Rect({0, 0}, contentSize).containsPoint(own); }

    /// An eye of its own for this node and its children; made on the first call.
    Camera* getCamera();

    // ---- Tree

    Node* getParent() const { return parent; }
    virtual void setParent(Node* newParent) { parent = newParent; }
    /// In drawing order after sortAllChildren(), which each frame does; never null.
    Array* getChildren() const { return children; }
    unsigned getChildrenCount() const;
    /// The first child with the tag.
    Node* getChildByTag(int childTag) const;

    virtual void addChild(Node* child, int childZOrder, int childTag);
    void addChild(Node* child, int childZOrder);
    void addChild(Node* child);

    /// With `cleanup` the child's actions and timers end, else they wait for its return.
    virtual void removeChild(Node* child, bool cleanup);
    void removeChild(Node* child) { removeChild(child, true); }
    void removeChildByTag(int childTag, bool cleanup = true);
    virtual void removeAllChildrenWithCleanup(bool cleanup);
    void removeAllChildren() { removeAllChildrenWithCleanup(true); }
    virtual void removeFromParentAndCleanup(bool cleanup);
    void removeFromParent() { removeFromParentAndCleanup(true); }

    void reorderChild(Node* child, int childZOrder);
    /// Sorts now, where nobody can wait for the next frame.
    virtual void sortAllChildren();

    // ---- What others attach

    Object* getUserObject() const { return userObject; }
    virtual void setUserObject(Object* object);
    /// A second slot, apart from the user object; layouts fill it.
    Object* getPayload() const { return payload; }
    virtual void setPayload(Object* object);

    // ---- Life on the stage

    bool isRunning() const { return running; }
    /// Each overrider calls the base.
    virtual void onEnter();
    virtual void onEnterTransitionDidFinish();
    virtual void onExitTransitionDidStart();
    virtual void onExit();
    /// Ends all actions and timers, of the children too.
    virtual void cleanup();

    // ---- Drawing

    /// Draws the node and its children into the current frame.
    virtual void visit();
    /// Draws the node alone; called each frame while it is visible.
    virtual void draw() {}

    // ---- Actions

    /// Starts with the next frame; paused while the node is not running. Null is a failed assertion.
    Action* runAction(Action* action);
    /// The action after a wait; answers `action`.
    Action* runDelayedAction(Action* action, float delay);
    void stopAllActions();
    void stopAction(Action* action);
    void stopActionByTag(int actionTag);
    Action* getActionByTag(int actionTag) const;
    unsigned numberOfRunningActions() const;

    // ---- Timers; see Scheduler

    void schedule(TimerSelector selector, float interval = 0);
    void schedule(TimerSelector selector, float interval, unsigned repeat, double delay);
    void scheduleOnce(TimerSelector selector, double delay);
    void unschedule(TimerSelector selector);
    void unscheduleAllSelectors();
    void scheduleUpdate(int priority = 0);
    void unscheduleUpdate();

    /// Calls this node's `callback` with `object` once, `delay` seconds later.
    void scheduleOnce(ObjectSelector callback, Object* object, double delay);
    /// The same; answers what unscheduleO() takes to cancel it.
    CallWithObject* scheduleOnceWithReturn(ObjectSelector callback, Object* object, double delay);
    void unscheduleO(CallWithObject* action);

    Scheduler* getScheduler() const { return scheduler; }
    void resumeSchedulerAndActions();
    void pauseSchedulerAndActions();

protected:
    /// Applies this node's place, and its camera, to all that is drawn until popTransform().
    void pushTransform() const;
    void popTransform() const;
    /// Draws the children below and above the node itself with draw() in between.
    void visitChildrenAndDraw();
    /// Runs after a child was added or removed and after the children were sorted.
    virtual void childrenChanged() {}

private:
    void detachChild(Node* child, bool cleanup);

    Node* parent = nullptr;
    Retained<Array> children;
    Retained<Object> userObject;
    Retained<Object> payload;
    Retained<Camera> camera;
    Retained<ActionManager> actionManager;
    Retained<Scheduler> scheduler;

    Point position;
    float scaleX = 1;
    float scaleY = 1;
    float rotationX = 0;
    float rotationY = 0;
    float skewX = 0;
    float skewY = 0;
    Size contentSize;
    Point anchorPoint;
    int tag = noTag;
    int zOrder = 0;
    unsigned orderOfArrival = 0;

    mutable AffineTransform transform;
    mutable bool transformDirty = true;
    bool childrenUnsorted = false;
    bool visible = true;
    bool running = false;
    bool transitionFinished = false;
    bool ignoresAnchorForPosition = false;
};

}  // namespace engine
