#pragma once

#include "Engine/Base/Object.h"
#include "Engine/Math/Geometry.h"

enum class DeviceType { Unset, Phone, Tablet };
enum class DeviceFamily { Unset, IOS, Android };
/// The density of the graphics: "1x" or "2x".
enum class PPI { Unset, Standard, High };
enum class AspectRatio { Unset, Standard, Wide };

/// Bits in configuration entries that say which platforms an entry is for.
enum PlatformBit { PlatformBitIOS = 2, PlatformBitAndroid = 4 };

/// Decides once, at launch, what kind of device the game runs on.
class DeviceTypeRulePolicy : public engine::Object {
public:
    static DeviceTypeRulePolicy* create() { return engine::autoreleased(new DeviceTypeRulePolicy); }

    /// Answers everything from the DPI and the original screen size, which are set before.
    void initialize();

    bool isPhone() const { return deviceType == DeviceType::Phone; }
    bool isTablet() const { return deviceType == DeviceType::Tablet; }
    bool isPhone1x() const { return isPhone() && ppi == PPI::Standard; }
    bool isPhone2x() const { return isPhone() && ppi == PPI::High; }
    bool isTablet1x() const { return isTablet() && ppi == PPI::Standard; }
    bool isTablet2x() const { return isTablet() && ppi == PPI::High; }
    bool isIOS() const { return deviceFamily == DeviceFamily::IOS; }
    bool isAndroid() const { return deviceFamily == DeviceFamily::Android; }
    /// Whether one of the PlatformBit values in `bits` stands for this platform.
    bool isSuitablePlatformBit(int bits) const;

    int getDpi() const { return dpi; }
    void setDpi(int value) { dpi = value; }
    /// The frame in pixels.
    engine::Size getOriginalScreenSize() const { return originalScreenSize; }
    void setOriginalScreenSize(const engine::Size& size) { originalScreenSize = size; }
    /// Whether game packs may be preloaded in the background.
    bool getIsDevicePowerfulEnoughToPerformLazyLoad() const { return powerfulEnough; }
    void setIsDevicePowerfulEnoughToPerformLazyLoad(bool powerful) { powerfulEnough = powerful; }
    /// In inches, the longer side as width.
    engine::Size getScreenSize() const { return screenSize; }
    void setScreenSize(const engine::Size& size) { screenSize = size; }
    DeviceType getDeviceType() const { return deviceType; }
    void setDeviceType(DeviceType type) { deviceType = type; }
    DeviceFamily getDeviceFamily() const { return deviceFamily; }
    void setDeviceFamily(DeviceFamily family) { deviceFamily = family; }
    PPI getPPI() const { return ppi; }
    void setPPI(PPI value) { ppi = value; }
    AspectRatio getAspectRatio() const { return aspectRatio; }
    void setAspectRatio(AspectRatio ratio) { aspectRatio = ratio; }

private:
    void calculateScreenSize();
    void calculateDeviceType();
    DeviceType calculateDeviceTypeBasedOnRealDeviceMetrics() const;
    DeviceType calculateDeviceTypeBasedOnVirtualStrategy() const;
    void calculatePPI();
    void initializeDevicePowerfulEnoughProperty();

    int dpi = 0;
    engine::Size originalScreenSize;
    bool powerfulEnough = false;
    engine::Size screenSize;
    DeviceType deviceType = DeviceType::Unset;
    DeviceFamily deviceFamily = DeviceFamily::Unset;
    PPI ppi = PPI::Unset;
    AspectRatio aspectRatio = AspectRatio::Unset;
};
