#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/Base/ConfigurableLayout.h"
#include "Classes/GUI/Base/LazyNode.h"

/// A layer in the middle of the screen whose content comes from a section of the configuration: layout, sprite sheets,
/// timelines. Subclasses name their nodes with LAZY_NODE and fill them in initGUI() or updateGUI().
class GUIConfigurableLayer : public BaseLayer, public ConfigurableLayout {
public:
    CREATE_WITH_INIT_ARGUMENTS(GUIConfigurableLayer)

    /// Of the GUI configuration, a key for each level.
    virtual bool init(engine::Array* sectionPath);
    virtual bool init(QuellarGameConfiguration* gameConfiguration);
    virtual bool init(QuellarGameConfiguration* gameConfiguration, GUIManagementType managementType);

    GUIManagementType getGUIManagementType() const override { return managementType; }
    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void onEnterTransitionDidFinish() override;

private:
    bool initContent();

    GUIManagementType managementType = GUIManagementType::FromFirstEnter;
};
