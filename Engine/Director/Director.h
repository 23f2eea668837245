#pragma once

#include <atomic>
#include <memory>

#include "Engine/Math/Geometry.h"

namespace engine {

class ActionManager;
class Array;
class CCFailedAssertionLoggerProtocol;
class KeypadDispatcher;
class Node;
class Object;
class Renderer;
class Scene;
class Scheduler;
class TouchDispatcher;

/// The levels at which things hang on the director's root node.
enum ccDirectorRootNodeLevelZOrder {
    RootNodeLevelScene = 0,
    RootNodeLevelFade = 1,      // the shared fade behind popups; frozen pictures of the scene
    RootNodeLevelPopup = 2,     // the head of the popup queue
    RootNodeLevelOverlays = 3,  // spinner, fly-ins, developer panels
};

/// Answers whether a popup stays when all are dismissed for a reason.
class CCPersistentPopupProtocol {
public:
    virtual ~CCPersistentPopupProtocol() = default;
    /// 0: everything goes, nobody is asked. 1: a game is being launched.
    virtual bool shouldPersistOnMassDismiss(int /*reason*/) { return false; }
};

/// Owns the frame: time, scenes, popups, input, drawing.
///
/// Scene changes take effect at the start of the next frame. The running scene is drawn as a child of the
/// root node, together with the shared fade, the head of the popup queue and the overlays.
class Director {
public:
    static Director* sharedDirector();
    /// Ends everything and starts from scratch, for tests.
    static void reset();

    // ---- Settings of the program

    /// Points of the design resolution that fit the frame; all positions are counted in them.
    Size getWinSize() const { return winSize; }
    /// Pixels of the window or the phone's screen.
    Size getFrameSize() const { return frameSize; }
    void setFrameSize(const Size& pixels);
    float getPixelsPerPoint() const { return winSize.height > 0 ? frameSize.height / winSize.height : 1; }
    /// The height of the screen in points; the width follows from the frame.
    void setDesignHeight(float points);
    /// Pixels of picture files per point: 2 with the pictures for dense screens.
    float getContentScaleFactor() const { return contentScaleFactor; }
    void setContentScaleFactor(float pixelsPerPoint) { contentScaleFactor = pixelsPerPoint; }
    int getDeviceDPI() const { return deviceDPI; }
    void setDeviceDPI(int dpi) { deviceDPI = dpi; }
    double getAnimationInterval() const { return animationInterval; }
    void setAnimationInterval(double seconds) { animationInterval = seconds; }

    // ---- Frames

    /// One frame: the time since the last one passes, then everything is drawn.
    void mainLoop();
    /// One frame in which exactly `seconds` pass, whatever the clock says.
    void stepFrame(float seconds);
    /// Time stops; drawing goes on and its frames are counted.
    void pause();
    void resume();
    /// Frames drawn since the pause began or forceRedraw() was called.
    unsigned getPausedFrames() const { return pausedFrames; }
    void forceRedraw() { pausedFrames = 0; }
    /// Ends the application: with the current frame everything leaves the stage.
    void end() { ended = true; }
    bool isEnded() const { return ended; }

    // ---- Scenes

    Scene* getRunningScene() const;
    void runWithScene(Scene* scene);
    void replaceScene(Scene* scene);
    void pushScene(Scene* scene);
    void popScene();
    void popToRootScene();
    unsigned getSceneStackSize() const;
    /// The one that runs from the next frame on, if it doesn't yet.
    Scene* getTopScene() const;

    // ---- Popups and overlays

    Node* getRootNode() const;
    void addRootNodeChild(Node* node, int level);
    /// Drawn above everything else, also without a scene; null for none.
    Node* getNotificationNode() const;
    void setNotificationNode(Node* node);
    /// Shows how fast frames are drawn.
    bool isDisplayStats() const;
    void setDisplayStats(bool show);

    /// Queues a popup; only the head of the queue is on the stage.
    void pushPopup(Node* popup, bool front);
    void popPopup(Node* popup);
    /// Dismisses all popups that don't persist for `reason`; answers them in queue order, null when the
    /// queue was empty.
    Array* popAllPopups(int reason);
    /// While popups are held, a stage without one stays so.
    void setPopupsHeld(bool held);
    /// Head first; never null.
    Array* getPopupsQueue() const;
    unsigned getPopupsNumber() const;

    // ---- Parts

    Scheduler* getScheduler() const;
    ActionManager* getActionManager() const;
    /// Whether only the scheduler and the action manager hold the object: while it pauses, nobody can wake it.
    static bool isForgotten(const Object* object);
    TouchDispatcher* getTouchDispatcher() const;
    KeypadDispatcher* getKeypadDispatcher() const;
    /// One that draws nothing until the program sets its own.
    Renderer* getRenderer() const;
    void setRenderer(std::unique_ptr<Renderer> renderer);

    virtual CCFailedAssertionLoggerProtocol* getAssertLogger() const { return assertLogger; }
    virtual void setAssertLogger(CCFailedAssertionLoggerProtocol* logger) { assertLogger = logger; }

private:
    struct Parts;

    Director();
    virtual ~Director();

    void createRootNode();
    void updateWinSize();
    void switchScene();
    void drawScene();
    void purge();
    void bringNextPopup();
    void attachHeadPopup();

    std::unique_ptr<Parts> parts;
    Size winSize;
    Size frameSize{1136, 640};
    float designHeight = 640;
    float contentScaleFactor = 1;
    int deviceDPI = 160;
    double animationInterval = 1.0 / 60;
    double lastFrame = -1;
    std::atomic<unsigned> pausedFrames = 0;  // the Java layer resets it from threads of its own
    bool paused = false;
    bool ended = false;
    CCFailedAssertionLoggerProtocol* assertLogger = nullptr;
};

}  // namespace engine
