#pragma once

#include "Classes/GUI/Popups/ScalePopupLayer.h"

/// What the two popups of the loyalty status have in common that were designed for one size: the layout, and buttons
/// for the benefits of all statuses and for the store.
class FixedStatusPopupLayer : public ScalePopupLayer {
public:
    engine::Node* getContentLayer() const { return contentLayer; }

    void closeClicked(engine::Object* sender);
    void onPopupClosedByAndroidHWBackButton() override { playClick(); }
    void benefitsButtonClicked(engine::Object* sender);
    void buyClicked(engine::Object* sender);

protected:
    using ScalePopupLayer::init;
    bool init(const char* layoutName);
    engine::Size designedSizeOfBackground() const override { return {840, 590}; }
    engine::Sprite* getFirstSpriteForMeasurements() const override;

private:
    WeakPointer<engine::Node> contentLayer;
};
