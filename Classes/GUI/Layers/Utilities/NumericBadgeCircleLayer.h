/*
 * Declares a badge layer that takes its layout from the configuration and shows a number set from
 * outside. Setting a changed number redraws it through updateDisplayedValue once the GUI is
 * created.
 */
#pragma once

#include "Classes/GUI/Layers/Abstract/Base/BaseLayer.h"
#include "Classes/GUI/Layers/Abstract/Base/GUIConfigurable.h"
#include "Classes/GUI/Layers/Abstract/Base/LazyNode.h"
#include "Engine/Text/Label.h"

/// A round badge with a number; it shows nothing for 0.
class NumericBadgeCircleLayer : public BaseLayer, public GUIConfigurable {
public:
    SIMPLE_CREATE(NumericBadgeCircleLayer)
    /// As large as the node and on it.
    static NumericBadgeCircleLayer* createInside(engine::Node* node);

    virtual int getDisplayedNumber() const { return displayedNumber; }
    // An equal number is ignored, so call updateDisplayedValue to force a redraw.
    virtual void setDisplayedNumber(int number);
    virtual void updateDisplayedValue();

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    AppConfiguration* lazyConfiguration() const override;
    virtual engine::String* getInterfaceFileName() const;
    const engine::Node* getRootNode() const { return this; }

    LAZY_NODE(engine::Node, ContentNode)
    LAZY_NODE(engine::Label, CounterLabel)

private:
    // Setting 0 on a new badge changes nothing; the update at the end of createGUI is what hides
    // it.
    int displayedNumber = 0;
};
