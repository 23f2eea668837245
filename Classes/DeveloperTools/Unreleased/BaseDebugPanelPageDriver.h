#pragma once

#include <initializer_list>

#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Controls/TableView.h"

class DebugInfoController;

/// Where a row of the panel has a node: `DEBUG_TAG_PATH(SavedCheatUseButton)` declares getSavedCheatUseButtonTagPath().
#define DEBUG_TAG_PATH(Name)                                               \
    engine::Array* get##Name##TagPath() const {                            \
        return getConfiguration()->getTagPath(nullptr, "TagPaths", #Name); \
    }

/// Drives a page of the developers' panel, which holds it: lists of rows that are copies of samples in the layout.
class BaseDebugPanelPageDriver : public engine::Object, public engine::TableViewDataSource, public GUIConfigurable {
public:
    static DebugInfoController* debugController();
    /// The panel's section.
    AppConfiguration* lazyConfiguration() const override;

protected:
    struct Required {
        const engine::Node* node;
        const char* message;  // for when it is missing
    };
    static bool areThere(std::initializer_list<Required> nodes);

    /// As large as its container, and empty until it reloads its data from this driver.
    engine::TableView* addTable(engine::Node* container, engine::ScrollDirection direction);
    static engine::TableViewCell* copySample(engine::Node* sample);
    /// Null for another kind of node too.
    template <class T>
    static T* find(const engine::Node* row, const engine::Array* tagPath) {
        return engine::cast<T>(NodeUtils::getChildByTagPath(row, tagPath));
    }
    /// The handler gets the button, whose tag is the row. Null is no button.
    template <class Driver>
    void connectRow(engine::MenuItem* button, int row, void (Driver::*handler)(engine::Object*)) {
        if (!button)
            return;
        button->setTag(row);
        button->setTarget(this, handler);
    }
    static void write(const engine::Node* row, const engine::Array* tagPath, const std::string& text);
};
