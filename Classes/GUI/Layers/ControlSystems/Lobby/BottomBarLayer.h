/*
 * Declares a lobby layer that finds its child nodes by name under MainNode and holds the
 * controllers that work them. The layer shares ownership of its controllers through strong
 * pointers, so none of them goes while the layer still points to it. GUI creation consists of
 * initNodeControllers alone, and the HUD can take controllers from the layer through
 * HUDFillerProtocol.
 */
#pragma once

#include "Classes/GUI/Layers/Abstract/Base/GUIConfigurableLayer.h"
#include "Classes/GUI/Layers/ControlSystems/TopInfoBar/HUDController.h"

// Only declared here, so code that uses these two through the layer needs their own headers.
class LobbySwitchController;
class ResourcePackWrapper;

/// The strip below the lobby's games: bonuses, gifts, friends and cards.
class BottomBarLayer : public GUIConfigurableLayer, public HUDFillerProtocol {
public:
    SIMPLE_CREATE(BottomBarLayer)
    BottomBarLayer();
    ~BottomBarLayer() override;
    bool init() override;

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromInit; }
    void initGUI() override { initNodeControllers(); }
    void fillHUDController(HUDController* hud) override;

    LAZY_NODE(engine::Node, MainNode)
    LAZY_NODE_IN(MainNode, engine::Node, LeftRightSwitchNode)
    LAZY_NODE_IN(MainNode, engine::Node, DailyBonusNode)
    LAZY_NODE_IN(MainNode, engine::Node, PunchNode)
    LAZY_NODE_IN(MainNode, engine::Node, ChallengesNode)
    LAZY_NODE_IN(MainNode, engine::Node, GiftsNode)
    LAZY_NODE_IN(MainNode, engine::Node, LoyaltyNode)
    LAZY_NODE_IN(MainNode, engine::Node, FriendsNode)
    LAZY_NODE_IN(MainNode, engine::Node, SpecialBonusNode)

private:
    void initNodeControllers();
    void initChallenges();
    /// The challenge has a look of its own.
    void onResourcePackLoaded(ResourcePackWrapper* pack);
    void initLeftRightSwitch();

    // Null until a controller is assigned, so test each of these before use.
    StrongPointer<SpecialBonusNodeController> specialBonus;
    StrongPointer<DailyBonusNodeController> dailyBonus;
    StrongPointer<PunchNodeController> punch;
    StrongPointer<GiftsNodeController> gifts;
    StrongPointer<ActiveElementController> friends;
    StrongPointer<LoyaltyNodeController> loyalty;
    StrongPointer<ChallengesNodeController> challenges;
    StrongPointer<ResourcePackWrapper> challengesPack;
    StrongPointer<LobbySwitchController> leftRightSwitch;
};
