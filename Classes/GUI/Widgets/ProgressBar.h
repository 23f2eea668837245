#pragma once

#include "Classes/GUI/Widgets/AbstractStretchableBar.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Nodes/ColorProtocol.h"
#include "Engine/Nodes/PercentageProtocol.h"

/// A bar that is filled from left to right. What lies behind and before the filling keeps its length.
class ProgressBar : public engine::WithColor<engine::Node>,
                    public AbstractStretchableBar,
                    public engine::PercentageProtocol {
public:
    /// Only `fill` is needed; null without it.
    static ProgressBar* create(AbstractStretchableBar* background, AbstractStretchableBar* fill,
                               AbstractStretchableBar* front);
    using Node::init;
    virtual bool init(AbstractStretchableBar* newBackground, AbstractStretchableBar* newFill,
                      AbstractStretchableBar* newFront);

    /// Covers the size with caps of the right proportions.
    void setSizeScaled(const engine::Size& size) override;
    using Node::setSizeScaled;
    void setLength(float length) override;

    virtual float getProgress() const { return progress; }
    /// From 0 to 1.
    virtual void setProgress(float newProgress);
    float getPercentage() const override { return getProgress() * 100; }
    void setPercentage(float percent) override { setProgress(percent / 100); }

    enum class Space { Own, World };
    /// Where the filling ends; the origin without one.
    engine::Point getLocationOfBarTip(Space space) const;

private:
    void updateBars();

    float progress = 0;
    WeakInterface<AbstractStretchableBar> background;
    WeakInterface<AbstractStretchableBar> fill;
    WeakInterface<AbstractStretchableBar> front;
};
