/*
 * Ties the key of one jackpot to the layer that shows it, and gives access to the nodes inside
 * that layer. The panel works with these nodes and with the selected flag, while the view itself
 * holds no amounts.
 */
#pragma once

#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

/// One jackpot in the panel of a game: its part of the layout.
class JackpotView : public engine::Object, public GUIConfigurable {
public:
    JackpotView(engine::Node* layer, engine::String* key) : contentLayer(layer), jackpotKey(key) {}

    AppConfiguration* lazyConfiguration() const override;
    engine::Node* getContentLayer() const { return contentLayer; }
    engine::String* getJackpotKey() const { return jackpotKey; }

    // Each entry names the parent, the type and the node, so the parents form a path:
    // InfoPrizePoolLabel lies in InfoContent, that in InfoLayer, and that in ContentLayer.
    LAZY_NODE_IN(ContentLayer, engine::Node, InfoLayer)
    LAZY_NODE_IN(InfoLayer, engine::Node, InfoContent)
    LAZY_NODE_IN(InfoContent, engine::Sprite, InfoBackground)
    LAZY_NODE_IN(InfoContent, engine::Sprite, InfoBackgroundSelected)
    LAZY_NODE_IN(InfoContent, engine::Sprite, InfoJackpotTitleSprite)
    LAZY_NODE_IN(InfoContent, engine::MenuItem, InfoMenuButton)
    LAZY_NODE_IN(InfoContent, engine::Label, InfoPrizePoolLabel)
    LAZY_NODE_IN(InfoContent, engine::Label, InfoJackpotNameLabel)
    LAZY_NODE_IN(ContentLayer, engine::Node, TooltipLayer)
    LAZY_NODE_IN(TooltipLayer, engine::Sprite, TooltipBackground)
    LAZY_NODE_IN(TooltipLayer, engine::Label, TooltipText)

    /// While the bet takes part in it.
    PLAIN_FLAG(SelectedJackpot, false)

private:
    // Held weakly, so the view does not keep the layer alive; the key is held strongly.
    WeakPointer<engine::Node> contentLayer;
    StrongPointer<engine::String> jackpotKey;
};
