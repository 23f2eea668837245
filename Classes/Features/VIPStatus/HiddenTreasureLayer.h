#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

/// A treasure pops up where the player has found a gift, shows its coins and bursts: they fly to the balance, and the
/// layer is gone. Meanwhile nothing else can be touched.
class HiddenTreasureLayer : public BaseLayer, public GUIConfigurable {
public:
    static constexpr float secondsToLive = 2;

    CREATE_WITH_INIT_ARGUMENTS(HiddenTreasureLayer)
    using BaseLayer::init;
    virtual bool init(long long amount);

    /// Once it is on the screen.
    void show();

    AppConfiguration* lazyConfiguration() const override;
    engine::Node* getRootNode() const { return rootNode; }
    LAZY_NODE(engine::Label, GiftValueLabel)
    LAZY_NODE(engine::Node, CoinsAnchorNode)
    LAZY_NODE(engine::MenuItem, TouchBreakerBtn)

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void deleteGUI() override { removeAllChildren(); }

private:
    void showCoinsAnimation(float);
    void dismissSelf(float) { removeFromParent(); }

    WeakPointer<engine::Node> rootNode;
    long long amount = 0;
};
