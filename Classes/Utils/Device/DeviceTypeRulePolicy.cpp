/*
 * Turns the DPI and the frame's pixel size into device type, graphics density and aspect ratio.
 * The steps of initialize() run in a fixed order because later ones read what earlier ones stored:
 * the inches decide between tablet and phone, and that decides how density is judged. Without a
 * usable DPI or frame size, the window's size and shape decide instead.
 */
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"

static engine::Size windowSize() {
    return engine::Director::sharedDirector()->getWinSize();
}

void DeviceTypeRulePolicy::initialize() {
    calculateScreenSize();
    calculateDeviceType();
    calculatePPI();
    engine::log("<device> Device type: %s", isTablet() ? "tablet" : "phone");
    auto window = windowSize();
    // A 16:10 window (1.6) stays Standard, a 16:9 one (about 1.78) is Wide.
    aspectRatio = window.width / window.height > 1.6375f ? AspectRatio::Wide : AspectRatio::Standard;
    // Has to precede the last step, which picks its rule by platform.
    deviceFamily = DeviceFamily::Android;
    initializeDevicePowerfulEnoughProperty();
}

bool DeviceTypeRulePolicy::isSuitablePlatformBit(int bits) const {
    return (bits & PlatformBitIOS && isIOS()) || (bits & PlatformBitAndroid && isAndroid());
}

void DeviceTypeRulePolicy::calculateScreenSize() {
    auto [width, height] = originalScreenSize;
    if (dpi < 1 || width <= 0 || height <= 0)
        return;
    screenSize = {std::max(width, height) / dpi, std::min(width, height) / dpi};
}

void DeviceTypeRulePolicy::calculateDeviceType() {
    bool measured = dpi >= 1 && screenSize.width > 0 && screenSize.height > 0;
    deviceType = measured ? calculateDeviceTypeBasedOnRealDeviceMetrics() : calculateDeviceTypeBasedOnVirtualStrategy();
}

DeviceType DeviceTypeRulePolicy::calculateDeviceTypeBasedOnRealDeviceMetrics() const {
    // The shorter side decides: 1920 x 1200 pixels at 320 DPI give 3.75 inches, a tablet; at 400
    // DPI they give 3, a phone.
    return screenSize.height >= 3.5f ? DeviceType::Tablet : DeviceType::Phone;
}

DeviceType DeviceTypeRulePolicy::calculateDeviceTypeBasedOnVirtualStrategy() const {
    auto [width, height] = windowSize();
    // 1024 x 768 has a ratio of 1.33 and counts as a tablet, 960 x 640 with 1.5 as a phone.
    bool tablet = width > 1280 || height > 1280 || width / height < 1.4166f;
    return tablet ? DeviceType::Tablet : DeviceType::Phone;
}

void DeviceTypeRulePolicy::calculatePPI() {
    // A tablet whose DPI is unknown (0) ends up as standard.
    bool standard = isTablet() ? dpi < 191 : windowSize().height <= 320;
    ppi = standard ? PPI::Standard : PPI::High;
    engine::log("<device> Selected PPI: %s", standard ? "standard" : "high");
}

void DeviceTypeRulePolicy::initializeDevicePowerfulEnoughProperty() {
    // On both platforms a true that was set beforehand survives, as the result is only or-ed in.
    if (isIOS())
        powerfulEnough |= dpi >= (isTablet() ? 132 : 300);
    else if (isAndroid())
        powerfulEnough |= originalScreenSize.width >= 800 || originalScreenSize.height >= 800;
    else
        powerfulEnough = false;
    engine::log("Device is powerful enough to preload game packs: %d", powerfulEnough);
    locator()->getControllers()->getDebugInfoController()->registerLocalFlag(
        "DevicePowerfulEnoughToPerformLazyLoad", this, [this] { return getIsDevicePowerfulEnoughToPerformLazyLoad(); },
        [this](bool powerful) { setIsDevicePowerfulEnoughToPerformLazyLoad(powerful); });
}
