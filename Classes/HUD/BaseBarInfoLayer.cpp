/*
 * Shows a panel loaded from a layout file for a limited time, fading it in and out. The panel is
 * created hidden; showForSeconds reveals it and sets a timer, and hide takes it away. Both rely on
 * the onScreen flag, which changes at once and not when a fade ends.
 */
#include "Classes/HUD/BaseBarInfoLayer.h"

#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Director/Director.h"
#include "Engine/Input/TouchDispatcher.h"

static constexpr float fadeSeconds = 0.1f;

bool BaseBarInfoLayer::init(engine::String* name) {
    fileName = name;
    return BaseLayer::init();
}

// ---- The GUI

void BaseBarInfoLayer::createGUI() {
    auto* layout = fileName ? CCBLayer::create(fileName, nullptr, true) : nullptr;
    // Without a layout contentLayer stays empty, which is why showing and hiding test it.
    if (!layout)
        return;
    addChild(layout);
    contentLayer = layout->getCCBContentNode();
    setContentSize(contentLayer->getContentSize());
    layout->setPosition(0, 0);
    contentLayer->setVisible(false);
    setIgnoreAnchorPointForPosition(false);
}

void BaseBarInfoLayer::updateGUI() {
    assignLocalizedStringsToChildLabels();
    // The fades act on the content layer alone, and its children follow only if opacity cascades.
    NodeUtils::enableCascadeOpacityInTree(contentLayer, true);
    NodeUtils::adjustChildLabelVisualQuality(this, true, false, false);
}

void BaseBarInfoLayer::onEnter() {
    constexpr int priority = -4900;
    if (!doesIgnoreTouches()) {
        setTouchMode(engine::TouchMode::OneByOne);
        setTouchPriority(priority);
        setTouchEnabled(true);
    }
    BaseLayer::onEnter();
    engine::Director::sharedDirector()->getTouchDispatcher()->resortHandlers();
}

bool BaseBarInfoLayer::ccTouchBegan(engine::Touch*) {
    if (!isOnScreen() || doesIgnoreTouches())
        return false;
    if (shouldHideOnTouchBegan())
        hide(true);
    return true;
}

// ---- Coming and going

void BaseBarInfoLayer::showForSeconds(float seconds) {
    // Restarts the timer, so a new call replaces the time left: 5 seconds asked for again after 3
    // end at 8. A panel already on screen does not fade in again.
    unschedule(&BaseBarInfoLayer::autoHide);
    scheduleOnce(&BaseBarInfoLayer::autoHide, seconds);
    if (std::exchange(onScreen, true) || !contentLayer)
        return;
    // A fade-out may still be running, and its last step would hide the panel that is being shown.
    contentLayer->stopAllActions();
    contentLayer->setVisible(true);
    if (auto* content = dynamic_cast<engine::ColorProtocol*>(contentLayer.getObject()))
        content->setOpacity(0);
    contentLayer->runAction(engine::FadeTo::create(fadeSeconds, 255));
}

void BaseBarInfoLayer::hide(bool animated) {
    unschedule(&BaseBarInfoLayer::autoHide);
    if (!std::exchange(onScreen, false) || !contentLayer)
        return;
    contentLayer->stopAllActions();
    // The panel fades for 0.1 seconds and is made invisible 0.1 seconds after that.
    if (animated)
        contentLayer->runAction(
            engine::Sequence::create({engine::FadeOut::create(fadeSeconds), engine::DelayTime::create(fadeSeconds),
                                      engine::SetVisible::create(false)}));
    else
        contentLayer->setVisible(false);
}
