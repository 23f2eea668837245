/*
 * Declares the mask layer that highlights part of the screen for a new player. The base class
 * drives it through the overrides, which supply the timeout, the centre and shade nodes and the
 * steps of the animation. Holding both lockers as base classes ties the locks to the lifetime of
 * the layer.
 */
#pragma once

#include "Classes/Features/BoosterMultiplier/PopupsLocker.h"
#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/GUI/Scenes/BaseFeaturedGameMaskLayer.h"

/// Points a new player at a game after his introduction, and speaks to him. Meanwhile neither messages of the server
/// nor popups of missions come.
class NPETopThreeLayer : public BaseFeaturedGameMaskLayer,
                         public PendingMessagesLocker,
                         public BoosterMultiplier::Logic::PopupsLocker {
public:
    SIMPLE_CREATE(NPETopThreeLayer)
    NPETopThreeLayer() : PendingMessagesLocker(true, true), PopupsLocker(true, true) {}
    using BaseFeaturedGameMaskLayer::init;
    // Declaring this hides the other overloads of the base, one of which it calls itself; hence
    // the using line above.
    bool init() override;

    /// Seconds.
    float getTopThreeDismissTime() const { return getConfiguration()->getFloat("TopThreeDismissTime"); }
    // Null when the configuration has no such entry; addInterface then skips the sound.
    engine::String* getSoundVipLetsStartPlaying() const {
        return getConfiguration()->findString("Audio", "SoundVipLetsStartPlaying");
    }
    engine::String* getSoundVipChooseYourMachine() const {
        return getConfiguration()->findString("Audio", "SoundVipChooseYourMachine");
    }
    LAZY_NODE(engine::Node, CenterLayer)
    LAZY_NODE(engine::Node, ShadeLayer)
    LAZY_NODE(engine::Node, ArrowCCB)

    float getAutoDissmisTimeout() const override { return getTopThreeDismissTime(); }
    engine::Node* getCenterNode() const override { return getCenterLayer(); }
    engine::Node* getInactiveNode() const override { return getShadeLayer(); }
    void addInterface() override;
    void startAnimation() override;
    void animationDidFinished() override;
};
