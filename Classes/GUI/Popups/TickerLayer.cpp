/*
 * Sets up a banner over a scene: unscaled, at the origin, with touch priorities ahead of the scene
 * and its close button wired to the subclass's closeClicked. Showing and hiding play timelines of
 * the layout, whose length run returns.
 */
#include "Classes/GUI/Popups/TickerLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Base/OptionalNode.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"

// The lower number is asked first, hence the close menu's -2001.
static constexpr int beforeTheScene = -2000;

void TickerLayer::createGUI() {
    GUIConfigurableLayer::createGUI();
    setPosition(0, 0);
    if (getRootNode())
        getRootNode()->setScale(1);
    if (getCloseButton())
        getCloseButton()->setTarget(this, &TickerLayer::closeClicked);
    if (isInLayout(getConfiguration(), "CloseMenu") && getCloseMenu())
        getCloseMenu()->setTouchPriority(beforeTheScene - 1);  // it lies on the large button
}

void TickerLayer::putBeforeScene(engine::Menu* menu) {
    if (menu)
        menu->setTouchPriority(beforeTheScene);
}

void TickerLayer::playPress() {
    locator()->getAudioEngine()->playSoundEffectGroup("Press.wav");
}

float TickerLayer::run(const char* timeline) {
    return CCBUtils::runTimeline(getRootNode(), engine::String::create(timeline), false);
}
