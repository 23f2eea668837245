#pragma once

#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Engine/Nodes/Layer.h"

class CCBLayer;

/// What a screen has several of, such as the rows of a list: a layer as large as its layout, which a section of the GUI
/// configuration names. Subclasses pick that section with lazyConfiguration(); the screen keeps the sheets loaded.
class GUIConfigurableItem : public engine::Layer, public GUIConfigurable {
public:
    /// False without a layout.
    bool init() override;
    /// Fills the layout, at the end of init().
    virtual void loadGUI() {}

    engine::String* getInterfaceFileName() const;
    /// The layout with its timelines.
    CCBLayer* getMainLayer() const;
    engine::Node* getRootNode() const { return rootNode; }

protected:
    /// For nodes of the layout, which may be missing.
    static void show(engine::Node* node, bool visible);

private:
    WeakPointer<engine::Node> rootNode;
};
