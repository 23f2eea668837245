/*
 * Drives each frame and keeps what is on the stage. mainLoop() measures the time since the last
 * frame and hands it to stepFrame(), which moves actions and timers on, brings in a new scene,
 * draws and drains the autorelease pool. The scene calls change just the stack; switchScene()
 * later compares its top with the running scene and swaps them on the root node. Popups wait in a
 * queue whose head hangs on the root node, and that happens at once, not with the next frame.
 * After end(), purge() empties the stage instead of drawing.
 */
#include "Engine/Director/Director.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "Engine/Actions/ActionManager.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Assertion.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Clock.h"
#include "Engine/Base/Retained.h"
#include "Engine/Director/Statistics.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Engine/Input/TouchDispatcher.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Engine/Render/TextureCache.h"
#include "Engine/Scheduler/FrameTime.h"
#include "Engine/Scheduler/Scheduler.h"
#include "Engine/Text/GlyphAtlas.h"

namespace engine {

namespace {

// Made by the first sharedDirector() and deleted by reset(); the next call of sharedDirector()
// then makes a new one.
Director* instance = nullptr;

/// After a longer break (a screen was loading) things go on from where they stood.
constexpr double longestFrame = 0.25;

template <class T>
Retained<T> made() {
    return Retained<T>::adopt(new T);
}

}  // namespace

// Without a logger the failure is dropped here.
void cc_log_assertion_failure(const char* message, const char* function, int line) {
    if (auto* logger = Director::sharedDirector()->getAssertLogger())
        logger->logAssertionFailure(message, function, line);
}

// Members are destroyed from the last to the first, so the scenes, popups and nodes let go while
// the scheduler, the dispatchers and the renderer still exist.
struct Director::Parts {
    std::unique_ptr<Renderer> renderer = std::make_unique<Renderer>();
    Retained<Scheduler> scheduler = made<Scheduler>();
    Retained<ActionManager> actionManager = made<ActionManager>();
    Retained<TouchDispatcher> touchDispatcher = made<TouchDispatcher>();
    Retained<KeypadDispatcher> keypadDispatcher = made<KeypadDispatcher>();

    Retained<Node> rootNode;
    std::vector<Retained<Scene>> scenes;  // the last one runs, or will from the next frame on
    Retained<Scene> runningScene;
    Retained<Array> popups = made<Array>();
    bool popupsHeld = false;
    Retained<Node> notificationNode;
    Retained<Statistics> statistics;
};

Director* Director::sharedDirector() {
    if (!instance) {
        instance = new Director;
        instance->createRootNode();  // nodes ask for the director, so it must be in place
    }
    return instance;
}

void Director::reset() {
    if (!instance)
        return;
    // Takes off the scenes, the popups and the notification node; the fade and the overlays on the
    // root node go with the next line. The instance stays set meanwhile, because nodes that leave
    // may ask for the director.
    instance->purge();
    instance->parts->rootNode->removeAllChildren();
    AutoreleasePool::drain();  // nodes that go may still start something
    instance->parts->scheduler->unscheduleAll();
    instance->parts->actionManager->removeAllActions();
    SpriteFrameCache::shared().removeAllFrames();
    TextureCache::shared().end();
    GlyphAtlas::shared().clear();
    // What the removals above left in the pool goes while the director still exists.
    AutoreleasePool::drain();
    delete std::exchange(instance, nullptr);
}

Director::Director() : parts(std::make_unique<Parts>()) {
    updateWinSize();
}

Director::~Director() = default;

void Director::createRootNode() {
    parts->rootNode = Retained<Node>::adopt(new Node);
    parts->rootNode->setContentSize(winSize);
    // The root node has no parent that would pass these calls on to it, so it gets them here.
    parts->rootNode->onEnter();
    parts->rootNode->onEnterTransitionDidFinish();
}

// ---- Settings of the program

void Director::setFrameSize(const Size& pixels) {
    frameSize = pixels;
    updateWinSize();
}

void Director::setDesignHeight(float points) {
    designHeight = points;
    updateWinSize();
}

void Director::updateWinSize() {
    // The height is fixed and the width follows the shape of the frame: 1920 x 1080 pixels at a
    // design height of 640 give 640 * 1920 / 1080, about 1138 points. A frame without height would
    // divide by zero, so its width is 0.
    winSize = {frameSize.height > 0 ? designHeight * frameSize.width / frameSize.height : 0, designHeight};
    // There is no root node yet when the constructor comes here.
    if (parts->rootNode)
        parts->rootNode->setContentSize(winSize);
}

// ---- Frames

void Director::mainLoop() {
    const double now = Clock::uptime();
    // A negative lastFrame means that there is nothing to measure from: at the first frame, after
    // resume() and after a change of scene. No time passes in such a frame.
    const double elapsed = lastFrame < 0 ? 0 : now - lastFrame;
    lastFrame = now;
    // A gap of 3 seconds counts as 0.25, and a clock that went back counts as 0.
    stepFrame(static_cast<float>(std::clamp(elapsed, 0.0, longestFrame)));
}

void Director::stepFrame(float seconds) {
    FrameTime::beginFrame(seconds);
    if (!ended && !paused) {
        parts->actionManager->update(seconds);  // first, so that what the timers start begins at its beginning
        parts->scheduler->update(seconds);
    }
    // Asked again, because an action or a timer may just have called end(). A pause doesn't matter
    // here: scenes still change and are drawn.
    if (!ended) {
        switchScene();
        drawScene();
        // Adds 1 while paused and 0 otherwise.
        pausedFrames += paused;
    }
    // Nothing sets ended back, so each later frame purges again and throws out what was pushed
    // since.
    if (ended)
        purge();
    AutoreleasePool::drain();
}

void Director::pause() {
    // A second pause() in a row leaves the count as it is.
    if (!std::exchange(paused, true))
        pausedFrames = 0;
}

void Director::resume() {
    paused = false;
    // Otherwise the length of the pause would count as time passed in the next frame.
    lastFrame = -1;
}

void Director::drawScene() {
    parts->renderer->beginFrame(winSize, frameSize);
    // Without a running scene nothing on the root node is drawn, so popups and overlays don't show
    // either.
    if (parts->runningScene)
        parts->rootNode->visit();
    if (parts->notificationNode)
        parts->notificationNode->visit();
    if (parts->statistics)
        parts->statistics->visit();
    parts->renderer->endFrame();
}

void Director::purge() {
    // With the stack empty, switchScene() finds no next scene and removes the running one with
    // cleanup. The reason 0 then makes all popups go without being asked.
    parts->scenes.clear();
    switchScene();
    popAllPopups(0);
    setNotificationNode(nullptr);
}

// ---- Scenes

Scene* Director::getRunningScene() const {
    return parts->runningScene;
}

void Director::runWithScene(Scene* scene) {
    pushScene(scene);
}

void Director::replaceScene(Scene* scene) {
    if (!scene)
        return REPORT_ASSERTION("the scene should not be null");
    if (parts->scenes.empty())
        return pushScene(scene);
    // If the replaced scene is running, runningScene still holds it until switchScene() takes it
    // off the stage.
    parts->scenes.back() = scene;
}

void Director::pushScene(Scene* scene) {
    if (!scene)
        return REPORT_ASSERTION("the scene should not be null");
    parts->scenes.emplace_back(scene);
}

// The last scene isn't popped: it stays on the stack and the application ends, which clears the
// stack in purge().
void Director::popScene() {
    if (parts->scenes.size() > 1)
        parts->scenes.pop_back();
    else
        end();
}

void Director::popToRootScene() {
    while (parts->scenes.size() > 1) {
        // Moved out first, so that the scene is off the stack but still alive during cleanup().
        // With A, B and C on the stack and C running, C is dropped and left to switchScene(), B is
        // cleaned up here, and A stays.
        const auto dropped = std::move(parts->scenes.back());
        parts->scenes.pop_back();
        if (dropped != parts->runningScene)  // that one leaves with the next frame
            dropped->cleanup();
    }
}

Scene* Director::getTopScene() const {
    return parts->scenes.empty() ? nullptr : parts->scenes.back();
}

unsigned Director::getSceneStackSize() const {
    return static_cast<unsigned>(parts->scenes.size());
}

// Brings the stage in line with the top of the stack. However many scenes came and went since the
// last frame, just the difference between the running scene and the top one counts.
void Director::switchScene() {
    const Retained<Scene> next = parts->scenes.empty() ? Retained<Scene>() : parts->scenes.back();
    if (next == parts->runningScene)
        return;
    if (const auto old = parts->runningScene) {
        const auto& scenes = parts->scenes;
        // A scene that another was pushed onto is still on the stack and keeps its timers and
        // actions; one that was popped or replaced is cleaned up.
        const bool comesBack = std::find(scenes.begin(), scenes.end(), old) != scenes.end();
        parts->rootNode->removeChild(old, !comesBack);  // its timers and actions go on then
    }
    // Set before the scene is added, so that code that runs while it enters already gets it from
    // getRunningScene().
    parts->runningScene = next;
    if (next)
        addRootNodeChild(next, RootNodeLevelScene);
    lastFrame = -1;  // the new scene starts at its beginning, however long it took to make it
}

// ---- Popups and overlays

Node* Director::getRootNode() const {
    return parts->rootNode;
}

void Director::addRootNodeChild(Node* node, int level) {
    parts->rootNode->addChild(node, level);
    parts->rootNode->sortAllChildren();
}

Node* Director::getNotificationNode() const {
    return parts->notificationNode;
}

void Director::setNotificationNode(Node* node) {
    // Setting the same node again must not make it leave and lose its actions.
    if (node == parts->notificationNode)
        return;
    // This node hangs on no parent, so entering and leaving are called by hand. The member already
    // has the new node while the old one leaves, and the local reference keeps the old one alive
    // until its cleanup is done.
    if (const Retained<Node> old = std::exchange(parts->notificationNode, node)) {
        old->onExitTransitionDidStart();
        old->onExit();
        old->cleanup();
    }
    if (node) {
        node->onEnter();
        node->onEnterTransitionDidFinish();
    }
}

bool Director::isDisplayStats() const {
    return parts->statistics;
}

void Director::setDisplayStats(bool show) {
    // When nothing changes, the present label goes on with its count.
    if (show != isDisplayStats())
        parts->statistics = show ? Statistics::create() : nullptr;
}

// Holding doesn't take a popup off the stage that is already there; letting go brings the head at
// once.
void Director::setPopupsHeld(bool held) {
    parts->popupsHeld = held;
    bringNextPopup();
}

void Director::bringNextPopup() {
    if (!parts->popupsHeld)
        attachHeadPopup();
}

// Doesn't ask whether popups are held; bringNextPopup() does that. pushPopup() comes here directly
// when one popup takes the place of another.
void Director::attachHeadPopup() {
    auto* head = parts->popups->at<Node>(0);
    if (head && !head->getParent())  // a leaving popup may have brought the next one along
        addRootNodeChild(head, RootNodeLevelPopup);
}

void Director::pushPopup(Node* popup, bool front) {
    if (!popup)
        return REPORT_ASSERTION("the popup should not be null");
    auto* head = parts->popups->at<Node>(0);
    parts->popups->insertObject(popup, front ? 0 : parts->popups->count());
    // The plain cases: the popup queues at the back, or no head is on the stage. Then the head
    // comes up unless popups are held.
    if (!front || !head || !head->getParent())
        return bringNextPopup();
    // The new popup takes the stage from the old head, which stays second in the queue and so
    // isn't cleaned up. With A and B queued and A shown, pushing C to the front gives C, A, B with
    // C shown, even while popups are held, since the stage wasn't empty.
    parts->rootNode->removeChild(head, false);
    attachHeadPopup();
}

void Director::popPopup(Node* popup) {
    if (!popup)
        return REPORT_ASSERTION("the popup should not be null");
    // Has to be asked before the popup leaves the queue.
    const bool isHead = parts->popups->firstObject() == popup;
    // The queue may have the last reference, and the popup is still needed below.
    const Retained<Node> kept = popup;
    parts->popups->removeObject(popup);
    // A popup behind the head isn't on the stage, so there is nothing to remove or to bring up.
    if (!isHead)
        return popup->cleanup();
    parts->rootNode->removeChild(popup, true);
    bringNextPopup();
}

Array* Director::popAllPopups(int reason) {
    if (parts->popups->isEmpty())
        return nullptr;
    // A popup without the protocol never persists.
    const auto persists = [reason](Object* popup) {
        auto* persistent = dynamic_cast<CCPersistentPopupProtocol*>(popup);
        return reason != 0 && persistent && persistent->shouldPersistOnMassDismiss(reason);
    };
    // Collected first, so that the queue doesn't change while it is walked. With A, B and C queued
    // and B persisting, A and C are dismissed and answered, and B becomes the head.
    auto* dismissed = Array::create();
    for (Object* popup : *parts->popups)
        if (!persists(popup))
            dismissed->addObject(popup);

    // Read before the removal, since afterwards index 0 may be another popup.
    auto* head = parts->popups->at<Node>(0);
    parts->popups->removeObjectsInArray(dismissed);
    for (Node* popup : dismissed->all<Node>())
        if (popup == head)
            parts->rootNode->removeChild(popup, true);
        else
            popup->cleanup();
    // If the old head persisted, it still has its parent and nothing happens.
    bringNextPopup();
    return dismissed;
}

Array* Director::getPopupsQueue() const {
    return parts->popups;
}

unsigned Director::getPopupsNumber() const {
    return parts->popups->count();
}

// ---- Parts

Scheduler* Director::getScheduler() const {
    return parts->scheduler;
}

ActionManager* Director::getActionManager() const {
    return parts->actionManager;
}

// Compares the retain count with the references that the two managers account for, at most one
// each. A count of 2 with both holding the object means forgotten; a count of 2 with just the
// scheduler holding it means that someone else does too. Never makes a director for the question.
bool Director::isForgotten(const Object* object) {
    if (!instance || object->retainCount() > 2)
        return false;
    const auto& parts = *instance->parts;
    return object->retainCount() == unsigned{parts.scheduler->holds(object)} + parts.actionManager->holds(object);
}

TouchDispatcher* Director::getTouchDispatcher() const {
    return parts->touchDispatcher;
}

KeypadDispatcher* Director::getKeypadDispatcher() const {
    return parts->keypadDispatcher;
}

Renderer* Director::getRenderer() const {
    return parts->renderer.get();
}

void Director::setRenderer(std::unique_ptr<Renderer> renderer) {
    // Null brings back the plain renderer, so getRenderer() always has one to answer.
    parts->renderer = renderer ? std::move(renderer) : std::make_unique<Renderer>();
}

}  // namespace engine
