#pragma once

#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Engine/Nodes/Sprite.h"

/// Shows the picture of a card of the punch programme in a layout, over a shadow if wanted.
class PunchCardIconController : public engine::Object, public GUIConfigurable {
public:
    /// Without a picture the layout keeps its own. Special cards look like all others.
    static PunchCardIconController* create(engine::Node* rootNode, engine::Sprite* picture, bool special,
                                           bool showsShadow);
    virtual bool init(engine::Node* newRootNode, engine::Sprite* picture, bool special, bool showsShadow);

    void setGrayColor(bool gray);

    AppConfiguration* lazyConfiguration() const override;
    engine::Node* getRootNode() const { return rootNode; }
    LAZY_NODE(engine::Node, ShadowCard)
    LAZY_NODE(engine::Sprite, CardSprite)

private:
    WeakPointer<engine::Node> rootNode;
};
