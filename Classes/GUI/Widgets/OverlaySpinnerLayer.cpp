/*
 * Shows a ring that turns in steps over a ball, centred in the parent or, without one, in the
 * window. createGUI makes both sprites and starts the turning, updateGUI places and scales them,
 * and visit repeats updateGUI when the surroundings have changed. The values used for the last
 * layout are kept for that comparison.
 */
#include "Classes/GUI/Widgets/OverlaySpinnerLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Director/Director.h"

void OverlaySpinnerLayer::createGUI() {
    auto* resources = locator()->getResourceProvider();
    setSpinnerBallSprite(resources->createSprite("top_bar/_old_res/general_loading_spinner_ball.png"));
    setSpinnerSprite(resources->createSprite("top_bar/_old_res/general_loading_spinner.png"));
    addChild(getSpinnerBallSprite());
    addChild(getSpinnerSprite());
    // The rotation has no duration, so the ring jumps by 30 degrees after each wait of 0.1 s;
    // twelve jumps, 1.2 s, make a full turn.
    getSpinnerSprite()->runAction(engine::Repeat::create(
        engine::Sequence::create({engine::DelayTime::create(0.1f), engine::RotateBy::create(0, 30)})));
}

void OverlaySpinnerLayer::deleteGUI() {
    if (getSpinnerSprite())
        getSpinnerSprite()->stopAllActions();
    setSpinnerSprite(nullptr);
    setSpinnerBallSprite(nullptr);
    removeAllChildren();
}

void OverlaySpinnerLayer::setScaleFactorFromScreenHeight(float factor) {
    scaleFactor = factor;
    updateGUI();
}

float OverlaySpinnerLayer::getParentTreeScaleFactor() const {
    return getParent() ? NodeUtils::getWorldScale(getParent()).height : 1;
}

engine::Size OverlaySpinnerLayer::getContainerSize() const {
    return getParent() ? getParent()->getContentSize() : engine::Director::sharedDirector()->getWinSize();
}

void OverlaySpinnerLayer::updateGUI() {
    // Both values are stored before the early returns, so visit doesn't call again for the same
    // surroundings while there is nothing to lay out.
    parentTreeScale = getParentTreeScaleFactor();
    containerSize = getContainerSize();
    auto* ring = getSpinnerSprite();
    auto* ball = getSpinnerBallSprite();
    if (!ring || !ball)
        return;
    for (auto* sprite : {ring, ball})
        sprite->setPosition(containerSize.width / 2, containerSize.height / 2);
    const float ringHeight = ring->getContentSize().height;
    if (ringHeight == 0 || parentTreeScale == 0)
        return;  // nothing to be seen
    // The division cancels the ancestors' scale. With a factor of 0.5, a container 200 high, a
    // ring 50 high and ancestors scaled by 2 this gives 0.5 * 4 / 2 = 1, and the ring appears 50 *
    // 2 = 100 high.
    const float scale = scaleFactor * (containerSize.height / ringHeight) / parentTreeScale;
    ring->setScale(scale);
    ball->setScale(scale * 1.1f);
}

void OverlaySpinnerLayer::visit() {
    // Checked before the children are drawn, so a rescaled ancestor or a resized parent takes
    // effect in the same frame.
    if (parentTreeScale != getParentTreeScaleFactor() || containerSize != getContainerSize())
        updateGUI();
    BaseLayer::visit();
}

/// Lies on pictures that are still on their way.
engine::Node* ResourceProvider::createSpinner() {
    return OverlaySpinnerLayer::create();
}
