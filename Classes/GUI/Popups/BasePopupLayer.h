#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/Popups/PopupLayerType.h"
#include "Engine/Director/Director.h"

enum class PopupLayerPresentationType { ScaleIn = 1, SlideIn = 2, Appear = 3 };

/// The base of all popups: a modal layer that the GUI manager shows and takes away.
///
/// Only the first popup of the queue is on the stage. It takes every touch and the back key, which closes it. When
/// another one comes in front, it pauses with all its timers and actions, and goes on afterwards.
class BasePopupLayer : public BaseLayer, public engine::CCPersistentPopupProtocol {
public:
    SIMPLE_CREATE(BasePopupLayer)
    BasePopupLayer();
    bool init() override;

    /// Seconds.
    virtual float getPresentationDuration() const { return presentationDuration; }
    virtual void setPresentationDuration(float seconds) { presentationDuration = seconds; }
    virtual PopupLayerPresentationType getPresentationType() const { return presentationType; }
    virtual void setPresentationType(PopupLayerPresentationType type) { presentationType = type; }
    /// What the screen behind the popup fades to.
    virtual engine::Color4 getBackgroundFadeColor() const { return backgroundFadeColor; }
    virtual void setBackgroundFadeColor(engine::Color4 color) { backgroundFadeColor = color; }
    virtual PopupLayerType getPopupType() const { return popupType; }
    virtual void setPopupType(PopupLayerType type) { popupType = type; }

    /// Where the popup lies after its presentation: in the middle of the screen.
    virtual engine::Point popupPosition() const;
    /// False when the popup shows itself without an animation.
    virtual bool attemptPresentationAnimation();
    /// Overriders call the base, which tells the application.
    virtual void popupPresentationFinished();

    bool isBeingDismissed() const { return beingDismissed; }
    /// Does nothing a second time.
    virtual void dismissSelf();
    void dismissSelfAfter(float seconds);
    /// The GUI manager is about to take the popup off the queue.
    virtual void willBeRemovedFropPopupQueue();
    /// The popup is off the queue, whichever way it went: the place to tell who waits for its end. Called once.
    virtual void popupClosed() {}

    /// Puts the popup before everything else on the stage.
    virtual void changeTouchPriority();
    virtual bool isAllowedToDismissByAndroidHWBackButton() const { return true; }
    virtual void onPopupClosedByAndroidHWBackButton() {}

    /// The sound of a pressed button.
    static void playClick();
    static void stopAllSoundEffects();
    static bool isBasePopupLayerTypePresented(PopupLayerType type);

    // Sizes in parts of the screen's height, or width; smaller where the screen is too narrow, or too low.
    static engine::Size computeContentSizeByScalingScreenHeight(float widthFactor, float heightFactor);
    static engine::Size computeContentSizeByScalingScreenWidth(float widthFactor, float heightFactor);
    /// The lowest z-order from `zOrder` on that lies above the popups among the parent's children.
    static int computeZOrder(engine::Node* parent, int zOrder);

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    int getBackgroundMusicChannelPriority() const override { return 8; }
    void onEnter() override;
    /// On its second enter: another popup lay over this one, and what ran goes on. Nothing has to be started again.
    bool isBackOnStage() const { return backOnStage; }
    void cleanup() override;
    bool ccTouchBegan(engine::Touch*) override { return true; }
    /// The second tap of two that closed another popup doesn't press what now is in the same place.
    bool isArriving() const override;
    /// The same when the popup around that node shows another page.
    static void settle(engine::Node* page);
    bool keyBackClicked() override;

private:
    void dismissAfterDelay(float) { dismissSelf(); }

    WeakPointer<engine::Action> presentation;
    float presentationDuration = 0;
    PopupLayerPresentationType presentationType = PopupLayerPresentationType::ScaleIn;
    engine::Color4 backgroundFadeColor;
    PopupLayerType popupType = PopupLayerType::None;
    bool entered = false;
    bool backOnStage = false;
    bool beingDismissed = false;
};
