#pragma once

#include "Classes/GUI/Base/GUIConfigurableLayer.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"

/// A small banner over a scene. Its owner puts it there, shows it and takes it away.
class TickerLayer : public GUIConfigurableLayer {
public:
    LAZY_NODE(engine::Menu, CloseMenu)
    LAZY_NODE(engine::MenuItem, CloseButton)

    /// Lies at the scene's origin with its layout in the layout's own size.
    void createGUI() override;

    // Both answer how long it takes, in seconds.
    virtual float show() { return run("Show"); }
    virtual float hide() { return run("Hide"); }
    virtual void closeClicked(engine::Object* sender) = 0;

protected:
    /// A press on one of the menu's buttons isn't for what lies below.
    static void putBeforeScene(engine::Menu* menu);
    static void playPress();

private:
    float run(const char* timeline);
};
