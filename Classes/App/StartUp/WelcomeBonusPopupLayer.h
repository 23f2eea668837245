/*
 * Declares the popup as a meeting point of several callbacks: the popup's life cycle, the
 * animation manager's finished steps, the flying coins and the timers. They share a few fields,
 * which tell whether the sounds are still muted, whether the picture still stands and whether the
 * delegate has been told. These fields let the different ways to the end, by tap, timer or mass
 * dismissal, clean up without doing it twice.
 */
#pragma once

#include "Classes/App/StartUp/WelcomeBonusPopupLayerDelegate.h"
#include "Classes/Features/BoosterMultiplier/PopupsLocker.h"
#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/GUI/Widgets/CollectedCoinsAnimationLayer.h"
#include "Classes/Utils/Objects/WaitingListener.h"
#include "Engine/Layouts/AnimationManager.h"

/// Greets a new player with coins, perhaps after an intro. Meanwhile no other popup comes, and a picture of the screen
/// hides what the start does there.
class WelcomeBonusPopupLayer : public GUIConfigurablePopupLayer,
                               public CollectedCoinsAnimationDelegate,
                               public PendingMessagesLocker,
                               public BoosterMultiplier::Logic::PopupsLocker,
                               public engine::AnimationManagerDelegate {
public:
    CREATE_WITH_INIT_ARGUMENTS(WelcomeBonusPopupLayer)
    WelcomeBonusPopupLayer();
    using GUIConfigurablePopupLayer::init;
    /// The bonus collects itself so many seconds after the intro; never for 0.
    virtual bool init(WelcomeBonusPopupLayerDelegate* newDelegate, bool playWelcomeAnimation, float dismissDelay);

    LAZY_NODE(engine::Node, IntroBackgroundNode)
    LAZY_NODE(engine::Node, IntroAnimationCCB)
    LAZY_NODE(engine::Node, WelcomeBonusNode)
    LAZY_NODE_IN(WelcomeBonusNode, engine::Node, AwardLabelNode)  // a label for each character
    LAZY_NODE_IN(WelcomeBonusNode, engine::MenuItem, CollectBnt)
    LAZY_NODE(engine::MenuItem, RELAUNCH)

    engine::Menu* lazyCloseMenu() const override { return nullptr; }
    void createGUI() override;
    void updateGUI() override;
    void popupPresentationFinished() override;
    void willBeRemovedFropPopupQueue() override;
    void popupClosed() override;
    void dismissSelf() override;
    bool isAllowedToDismissByAndroidHWBackButton() const override { return false; }
    bool shouldPersistOnMassDismiss(int reason) override;
    void onCollectedCoinArrived(CollectedCoinsAnimationLayer* layer, int index) override;
    void completedAnimationSequence(engine::AnimationManager* manager, std::string_view name) override;
    void collectBtnClicked(engine::Object* sender);

private:
    void writeAward();
    void preloadSounds();
    void restoreSounds();
    void showIntro(float = 0);
    // Goes through showIntro like the first run, so a later end of the last step calls endIntro
    // again.
    void replayIntro(engine::Object*) { showIntro(); }
    void showWelcomeBonus();
    void endIntro();
    void notifyDelegateIntroShown();
    void autoDismissed(float);
    void handleCollectBtnClicked(bool automatic);
    // Called by the scheduler after the last coin; it closes the popup without tracking a
    // collection.
    void onCoinAnimationFinished(float) { dismissSelf(); }

    WaitingListener<WelcomeBonusPopupLayerDelegate> delegate;
    // Held from init until the popup goes. Whoever removes the picture also empties this, so null
    // means that it is already taken care of.
    StrongPointer<engine::Node> sceneSnapshot;
    double award = -1;  // until it is known
    float autoDismissDelay = 0;
    bool playsWelcomeAnimation = false;
    // The setting found at init, which restoreSounds puts back.
    bool wasMuted = false;
    // Tells willBeRemovedFropPopupQueue whether the mute must still be undone.
    bool preloadsSounds = false;  // silently, until the intro
    // Both endIntro and popupClosed report; this lets only the first of them through.
    bool introReported = false;
};
