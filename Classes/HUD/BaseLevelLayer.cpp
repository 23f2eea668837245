/*
 * Shows a small notice for a few seconds and takes it away again by timer or by touch. show and
 * hide share onScreen, fadeSeconds and one scheduled call of hide; both fade only the background,
 * so setBackgroundNode has to come before show for a fade to be seen.
 */
#include "Classes/HUD/BaseLevelLayer.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Sprite.h"

using engine::Size;

// ---- The background

engine::Sprite* BaseLevelLayer::getBackgroundNode() const {
    return background;
}

void BaseLevelLayer::setBackgroundNode(engine::Sprite* node) {
    node->setCascadeOpacityEnabled(true);
    background = node;
    calculateCoefficients();
}

void BaseLevelLayer::calculateCoefficients() {
    constexpr float tolerance = 0.01f;
    const Size size = background->getContentSize(), designed = getDesignedBackgroundSize();
    const Size screen = engine::Director::sharedDirector()->getWinSize();
    const Size designedScreen = locator()->getDeviceTypeRulePolicy()->isTablet() ? Size{1024, 768} : Size{960, 640};
    coefficientX = size.width > 0 ? size.width / designed.width : 1;
    const float difference = size.height / screen.height - designed.height / designedScreen.height;
    // On a 1920 by 1280 phone a 500 by 253 background takes 0.198 of the height instead of the
    // designed 0.395, so Y becomes min(2, 2) / 1 = 2. One of 1000 by 506 has the designed share,
    // and Y stays 1.
    coefficientY =
        std::abs(difference) > tolerance
            ? std::min(screen.width / designedScreen.width, screen.height / designedScreen.height) / coefficientX
            : 1;
}

// ---- Coming and going

void BaseLevelLayer::onEnter() {
    constexpr int priority = -900;
    if (!doesIgnoreTouches()) {
        setTouchMode(engine::TouchMode::OneByOne);
        setTouchPriority(priority);
        setTouchEnabled(true);
    }
    BaseLayer::onEnter();
    setVisible(onScreen);
}

bool BaseLevelLayer::ccTouchBegan(engine::Touch*) {
    if (!onScreen || doesIgnoreTouches())
        return false;
    hide();
    return true;
}

void BaseLevelLayer::show(float newFadeSeconds) {
    fadeSeconds = newFadeSeconds;
    // Restarts the countdown: with the defaults hide comes 0.1 + 3 = 3.1 seconds after the latest
    // show.
    unschedule(&BaseLevelLayer::hide);
    scheduleOnce(&BaseLevelLayer::hide, fadeSeconds + getAutoHideDelay());
    onScreen = true;
    // Drops the delayed SetVisible(false) of an earlier hide, which would otherwise blank the
    // notice just shown.
    stopAllActions();
    setVisible(true);
    if (background)
        background->runAction(engine::FadeIn::create(fadeSeconds));
}

void BaseLevelLayer::hide(float) {
    unschedule(&BaseLevelLayer::hide);
    onScreen = false;
    if (background)
        background->runAction(engine::FadeOut::create(fadeSeconds));
    runAction(engine::Sequence::create({engine::DelayTime::create(fadeSeconds), engine::SetVisible::create(false)}));
}
