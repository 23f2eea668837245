/*
 * Measures how a popup's background came out against its design, and loads layouts into the popup.
 * init measures once, with the sprite that a subclass names; without one both factors stay 1. One
 * factor compares the background with its designed height, the other the screen with the designed
 * screen.
 */
#include "Classes/GUI/Popups/ScalePopupLayer.h"

#include <algorithm>
#include <cstdlib>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Base/String.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Sprite.h"

using engine::Size;

bool ScalePopupLayer::init() {
    if (!BasePopupLayer::init())
        return false;
    calculateScales(getFirstSpriteForMeasurements());
    return true;
}

void ScalePopupLayer::calculateScales(const engine::Sprite* background) {
    if (!background)
        return;
    const float height = background->getSizeScaled().height;
    const float designedHeight = designedSizeOfBackground().height;
    scaleFactor = height / designedHeight;

    const auto* device = locator()->getDeviceTypeRulePolicy();
    const Size designed = device->isPhone() ? designedScreenSizePhone() : designedScreenSizeTablet();
    const Size screen = engine::Director::sharedDirector()->getWinSize();  // in the same points as the popup
    // Shares are whole ten-thousandths: 621 of 640 gives 9703.
    const auto shareOfScreen = [](float part, float whole) { return static_cast<int>(part / whole * 10000); };
    const int difference =
        std::abs(shareOfScreen(height, screen.height) - shareOfScreen(designedHeight, designed.height));
    // Set before the early return, so a background with about its designed share of the screen
    // gets exactly 1.
    resolutionScaleFactor = 1;
    if (difference <= 100)
        return;  // a hundredth of the screen
    resolutionScaleFactor = screen.height / designed.height;
    // The smaller ratio wins: with a 960 by 640 design, a screen of 1440 by 1280 gives 1.5 from
    // its width, not 2 from its height.
    if (!usesOnlyHeightForFactors())
        resolutionScaleFactor = std::min(resolutionScaleFactor, screen.width / designed.width);
}

engine::Layer* ScalePopupLayer::addLayout(const char* name) {
    const engine::String type("ccb");
    auto* provider = InterfaceProviderFactory::create(engine::String::create(name), &type);
    if (!provider)
        return nullptr;
    auto* layer = engine::Layer::create();
    provider->layoutAsSinglePage(layer, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    assignLocalizedStringsToChildLabels(layer);
    addChild(layer);
    // Works on the whole popup, so the new layer must already be its child to be reached.
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
    return layer;
}
