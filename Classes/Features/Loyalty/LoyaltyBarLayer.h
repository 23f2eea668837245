#pragma once

#include "Classes/GUI/Base/GUIConfigurableItem.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Nodes/Sprite.h"

/// One loyalty status among others. It lies around its middle.
class LoyaltyBarLayer : public GUIConfigurableItem {
public:
    bool init() override;

    LAZY_NODE(engine::Node, ContentNode)
    LAZY_NODE(engine::Sprite, CardSprite)
};
