#pragma once

#include "Classes/HUD/BaseLevelLayer.h"
#include "Engine/Text/Label.h"

/// A bubble with a few words for the player, such as that a bet can't be higher.
class MaxBetInfoLayer : public BaseLevelLayer {
public:
    SIMPLE_CREATE(MaxBetInfoLayer)

    /// Once the notice is on the stage.
    void setCaption(const engine::String* text);
    engine::Label* getCaption() const { return caption; }

    // Before:

    /// A frame, and the size that it was made for.
    void setBackground(engine::String* name) { backgroundFrame = name; }
    void setBackgroundSize(float width, float height) { designedSize = {width, height}; }
    /// The point of the caption that lies in the background's middle.
    void setCaptionAP(float x, float y) { captionAnchor = {x, y}; }

    engine::Size getDesignedBackgroundSize() const override { return designedSize; }
    void createGUI() override;

private:
    StrongPointer<engine::String> backgroundFrame;
    engine::Size designedSize{358, 110};
    engine::Point captionAnchor{0.5f, 0.37f};
    WeakPointer<engine::Label> caption;
};
