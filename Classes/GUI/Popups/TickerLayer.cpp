#include "Classes/GUI/Popups/TickerLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/App/Sound/AudioEngine.h"
#include "Classes/Utils/Nodes/CCBUtils.h"

void TickerLayer::createGUI() {
    GUIConfigurableLayer::createGUI();
    setPosition(0, 0);
    if (getRootNode())
        getRootNode()->setScale(1);
    if (getCloseButton())
        getCloseButton()->setTarget(this, &TickerLayer::closeClicked);
    putBeforeScene(getCloseMenu());
}

void TickerLayer::putBeforeScene(engine::Menu* menu) {
    constexpr int beforeTheScene = -2000;
    if (menu)
        menu->setTouchPriority(beforeTheScene);
}

void TickerLayer::playPress() {
    locator()->getAudioEngine()->playSoundEffectGroup("Press.wav");
}

float TickerLayer::run(const char* timeline) {
    return CCBUtils::runTimeline(getRootNode(), engine::String::create(timeline), false);
}
