#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Engine/Nodes/Sprite.h"

/// The busy indicator, in the middle of what it lies on: a ball in a ring that ticks round. Scaled ancestors don't
/// change its size on the screen.
class OverlaySpinnerLayer : public BaseLayer {
public:
    SIMPLE_CREATE(OverlaySpinnerLayer)
    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromInit; }

    virtual float getScaleFactorFromScreenHeight() const { return scaleFactor; }
    /// The ring's height as a part of the height of what it lies on.
    virtual void setScaleFactorFromScreenHeight(float factor);
    PLAIN_OBJECT(engine::Sprite, SpinnerSprite)
    PLAIN_OBJECT(engine::Sprite, SpinnerBallSprite)

    /// The product of all ancestors' vertical scales.
    float getParentTreeScaleFactor() const;

    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void visit() override;

private:
    engine::Size getContainerSize() const;

    float scaleFactor = TargetAppUtils::progressSpinnerSizeFactorPlaceholder;
    // What the sprites' sizes were made for.
    float parentTreeScale = 0;
    engine::Size containerSize;
};
