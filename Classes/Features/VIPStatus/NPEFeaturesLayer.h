#pragma once

#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

/// The list of what the VIP status brings. Each benefit can be pressed, and explains itself.
class NPEFeaturesLayer : public CCBLayer, public GUIConfigurable {
public:
    static NPEFeaturesLayer* create();

    engine::Node* getFeaturesLayer() const { return getCCBContentNode(); }
    LAZY_NODE_IN(FeaturesLayer, engine::MenuItem, CloseBtn)
    LAZY_NODE_IN(FeaturesLayer, engine::Node, TopLayer)
    LAZY_NODE_IN(TopLayer, engine::Node, VipCCB)
    LAZY_NODE_IN(TopLayer, engine::Label, SpinlikeHigh1Label)
    LAZY_NODE_IN(TopLayer, engine::Label, SpinlikeHigh2Label)
    LAZY_NODE_IN(TopLayer, engine::Label, PlayersPackageLabel)
    LAZY_NODE_IN(FeaturesLayer, engine::Node, MidLayer)
    LAZY_NODE_IN(MidLayer, engine::Node, FasterLevelUp)
    LAZY_NODE_IN(MidLayer, engine::Node, TopMachines)
    LAZY_NODE_IN(MidLayer, engine::Node, HiddenTeasures)
    LAZY_NODE_IN(MidLayer, engine::Node, SpecialBonus)
    LAZY_NODE_IN(MidLayer, engine::Node, ExtraCoins)
    LAZY_NODE_IN(MidLayer, engine::Node, Every50Spins)
    LAZY_NODE_IN(MidLayer, engine::Label, EverySpinsLabel)

    AppConfiguration* lazyConfiguration() const override;
    /// Once the layer has its size: into the middle, and no wider than the screen.
    void adjustFeaturesMenu();
    void writeTexts();
    /// One benefit after the other, each with a sound.
    void lightUp(float startTime, float itemDelay);
    /// Nothing but the close button can be pressed any more.
    void disableItems();

private:
    /// The six benefits, up to the first that is missing.
    std::vector<engine::Node*> getItems() const;
    engine::Node* getNodeForTag(const engine::Node* item, const char* name) const;
    void tooltipAction(engine::Object* sender);
};
