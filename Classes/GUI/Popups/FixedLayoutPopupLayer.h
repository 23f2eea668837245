#pragma once

#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"

/// A popup that always has the same layout: its section of "Popups" only says where the nodes are.
class FixedLayoutPopupLayer : public GUIConfigurablePopupLayer {
public:
    using GUIConfigurablePopupLayer::init;
    bool init() override;

    engine::Node* getContentLayer() const { return getRootNode(); }
    engine::String* getInterfaceFileName() const override;
    engine::Array* getAtlasDescriptorTags() const override;
    /// Labels whose text is a key get the text in the player's language.
    void createGUI() override;
    void updateGUI() override;
    /// Each has buttons of its own.
    engine::Menu* lazyCloseMenu() const override { return nullptr; }

protected:
    /// A null section for a layout whose nodes need no names.
    FixedLayoutPopupLayer(const char* fileName, const char* section) : fileName(fileName), section(section) {}

private:
    const char* fileName;
    const char* section;
};
