/*
 * Joins BaseLayer's life cycle to the layout steps of ConfigurableLayout. Each init() sets the
 * source first, then initContent() makes the root node and starts BaseLayer, whose createGUI()
 * call fills and centres the layer.
 */
#include "Classes/GUI/Base/GUIConfigurableLayer.h"

#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Engine/Director/Director.h"

bool GUIConfigurableLayer::init(engine::Array* sectionPath) {
    setSource(sectionPath, nullptr);
    return initContent();
}

bool GUIConfigurableLayer::init(QuellarGameConfiguration* gameConfiguration) {
    setSource(nullptr, gameConfiguration);
    return initContent();
}

bool GUIConfigurableLayer::init(QuellarGameConfiguration* gameConfiguration, GUIManagementType type) {
    // Stored before the other init() runs, since BaseLayer::init() may act on it.
    managementType = type;
    return init(gameConfiguration);
}

bool GUIConfigurableLayer::initContent() {
    // Comes before BaseLayer::init(), because a GUI built from there needs the root node; layOut()
    // does nothing without it.
    createRootNode(this);
    return BaseLayer::init();
}

engine::Array* GUIConfigurableLayer::getAtlasDescriptorTags() const {
    return copyAtlasDescriptorTags();
}

void GUIConfigurableLayer::createGUI() {
    const engine::Point middle{0.5f, 0.5f};
    // The anchor given here must match the anchor point and position set below, since layOut()
    // uses it to work out where the screen's middle lies in the layer.
    layOut(this, middle, Fitting::WithTimeline);
    const engine::Size window = engine::Director::sharedDirector()->getWinSize();
    setAnchorPoint(middle);
    setIgnoreAnchorPointForPosition(false);
    setPosition(window.width * middle.x, window.height * middle.y);
}

void GUIConfigurableLayer::onEnterTransitionDidFinish() {
    BaseLayer::onEnterTransitionDidFinish();
    runSubNodeTimelines();
}
