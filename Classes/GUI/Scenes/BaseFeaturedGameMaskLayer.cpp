/*
 * Times a mask and reports its end. startAnimation waits for the subclass's timeout, then
 * animationDidFinished waits another 0.66 seconds before the stored selector is called on the
 * delegate, so setActionDelegate has to come before that.
 */
#include "Classes/GUI/Scenes/BaseFeaturedGameMaskLayer.h"

#include "Engine/Controls/Menu.h"
#include "Engine/Director/Director.h"
#include "Engine/Input/TouchDispatcher.h"

void BaseFeaturedGameMaskLayer::setActionDelegate(engine::Object* target, engine::CallSelector selector) {
    delegate = target;
    finished = selector;
}

void BaseFeaturedGameMaskLayer::startAnimation() {
    scheduleOnce(&BaseFeaturedGameMaskLayer::timeIsOver, getAutoDissmisTimeout());
}

void BaseFeaturedGameMaskLayer::animationDidFinished() {
    constexpr double secondsToFade = 0.66;
    scheduleOnce(&BaseFeaturedGameMaskLayer::tellDelegate, secondsToFade);
}

void BaseFeaturedGameMaskLayer::createGUI() {
    GUIConfigurableLayer::createGUI();
    addInterface();
}

void BaseFeaturedGameMaskLayer::onEnter() {
    // Lower priorities get touches first, so these menus are asked before handlers with higher
    // values.
    constexpr int aboveTheMask = -1000;
    GUIConfigurableLayer::onEnter();
    if (const auto* inactive = getInactiveNode())
        for (auto* child : *inactive->getChildren()) {
            const auto* layer = dynamic_cast<engine::Layer*>(child);
            if (!layer)
                break;
            if (auto* menu = dynamic_cast<engine::Menu*>(layer->getChildren()->lastObject()))
                menu->setTouchPriority(aboveTheMask);
        }
    // Menus may already be registered under their old priority, so the handlers are sorted again.
    engine::Director::sharedDirector()->getTouchDispatcher()->resortHandlers();
}
