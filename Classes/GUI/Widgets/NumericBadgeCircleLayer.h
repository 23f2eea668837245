#pragma once

#include "Classes/GUI/Widgets/BadgeLayer.h"
#include "Engine/Text/Label.h"

/// A round badge with a number; it shows nothing for 0.
class NumericBadgeCircleLayer : public BadgeLayer {
public:
    SIMPLE_CREATE(NumericBadgeCircleLayer)
    /// As large as the node and on it.
    static NumericBadgeCircleLayer* createInside(engine::Node* node);

    virtual int getDisplayedNumber() const { return displayedNumber; }
    virtual void setDisplayedNumber(int number);
    virtual void updateDisplayedValue();

    void createGUI() override;
    AppConfiguration* lazyConfiguration() const override;

    LAZY_NODE(engine::Node, ContentNode)
    LAZY_NODE(engine::Label, CounterLabel)

private:
    int displayedNumber = 0;
};
