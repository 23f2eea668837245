#include "Classes/GUI/Popups/ScalePopupLayer.h"

#include <algorithm>
#include <cstdlib>

#include "Classes/App/Device/DeviceTypeRulePolicy.h"
#include "Classes/App/IocContainer.h"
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

    const auto* device = IocContainer::sharedInstance()->getDeviceTypeRulePolicy();
    const Size designed = device->isPhone() ? designedScreenSizePhone() : designedScreenSizeTablet();
    const Size screen = device->getOriginalScreenSize();
    if (screen.height <= 0)
        return;  // not known yet
    const auto shareOfScreen = [](float part, float whole) { return static_cast<int>(part / whole * 10000); };
    const int difference =
        std::abs(shareOfScreen(height, screen.height) - shareOfScreen(designedHeight, designed.height));
    resolutionScaleFactor = 1;
    if (difference <= 100)
        return;  // a hundredth of the screen
    resolutionScaleFactor = screen.height / designed.height;
    if (!usesOnlyHeightForFactors())
        resolutionScaleFactor = std::min(resolutionScaleFactor, screen.width / designed.width);
}
