#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"

/// The base of small things that lie on nodes of other screens. Subclasses name their section of the configuration,
/// with the layout and its sheets, and their nodes with LAZY_NODE.
class BadgeLayer : public BaseLayer, public GUIConfigurable {
public:
    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;

    virtual engine::String* getInterfaceFileName() const;
    const engine::Node* getRootNode() const { return this; }

protected:
    /// As large as the node and on it; null does nothing.
    void putInside(engine::Node* node);
};
