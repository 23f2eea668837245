#pragma once

#include "Classes/GUI/Popups/FixedLayoutPopupLayer.h"
#include "Engine/Nodes/Sprite.h"

/// The base of the popups about the VIP status that new players have for a while. They come and go with the timelines
/// of their layouts, and only their buttons close them.
class NPEPopupLayer : public FixedLayoutPopupLayer {
public:
    using FixedLayoutPopupLayer::init;
    bool init() override;

    LAZY_NODE_IN(ContentLayer, engine::Node, MainLayer)
    LAZY_NODE_IN(MainLayer, engine::Sprite, BackgroundSprite)
    LAZY_NODE_IN(MainLayer, engine::Node, FrameCCB)
    LAZY_NODE_IN(MainLayer, engine::Node, CollectCCB)

    engine::String* getInterfaceFileName() const override;
    engine::Array* getAtlasDescriptorTags() const override;
    bool isAllowedToDismissByAndroidHWBackButton() const override { return false; }

protected:
    /// The layout's name is also that of its sheet.
    NPEPopupLayer(const char* layout, const char* section) : FixedLayoutPopupLayer(layout, section) {}

    // For nodes of the layout, which may be missing.

    static void run(engine::Node* node, const char* timeline);
    static void run(std::initializer_list<engine::Node*> nodes, const char* timeline);
    /// In the player's language.
    static void writeText(engine::Label* label, const char* key);
    static void writeButtonText(engine::Label* label, const char* key, const engine::Node* button);
    /// A button that has been pressed once.
    static void disable(engine::Object* button);
};
