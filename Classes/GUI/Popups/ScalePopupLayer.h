#pragma once

#include "Classes/GUI/Popups/BasePopupLayer.h"

/// The base of popups that were designed for one screen: says how much larger their background came out on this one.
class ScalePopupLayer : public BasePopupLayer {
public:
    bool init() override;

    float getScaleFactor() const { return scaleFactor; }
    /// 1 where the background takes the part of the screen that it was designed for.
    float getResolutionScaleFactor() const { return resolutionScaleFactor; }

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromInit; }

protected:
    virtual engine::Size designedSizeOfBackground() const { return {932, 621}; }
    virtual engine::Size designedScreenSizePhone() const { return {960, 640}; }
    virtual engine::Size designedScreenSizeTablet() const { return {1024, 768}; }
    virtual bool usesOnlyHeightForFactors() const { return false; }
    /// The background; null measures nothing.
    virtual engine::Sprite* getFirstSpriteForMeasurements() const { return nullptr; }
    void calculateScales(const engine::Sprite* background);
    /// Adds a layer with the layout, as high as the screen, its texts in the player's language. Null without the
    /// layout.
    engine::Layer* addLayout(const char* name);

private:
    float scaleFactor = 1;
    float resolutionScaleFactor = 1;
};
