#pragma once

#include "Classes/GUI/Base/GUIConfigurableLayer.h"

/// The base of masks that lie over the whole screen and leave one game or one feature in the light. Each goes by itself
/// after a while.
class BaseFeaturedGameMaskLayer : public GUIConfigurableLayer {
public:
    /// Seconds from startAnimation() on.
    virtual float getAutoDissmisTimeout() const { return 0; }
    /// Who hears that the mask has finished; not held.
    virtual void setActionDelegate(engine::Object* target, engine::CallSelector selector);
    /// The owner calls this when the mask is shown.
    virtual void startAnimation();
    virtual void animationDidFinished();

    virtual engine::Node* getCenterNode() const { return nullptr; }
    /// What lies in the dark. A menu on top of each layer in it can be pressed all the same.
    virtual engine::Node* getInactiveNode() const { return nullptr; }
    /// For subclasses to find and fill their nodes.
    virtual void addInterface() {}

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    void createGUI() override;
    void onEnter() override;

private:
    void timeIsOver(float) { animationDidFinished(); }
    void tellDelegate(float) { finished.call(delegate); }

    WeakPointer<engine::Object> delegate;
    engine::CallSelector finished;
};
