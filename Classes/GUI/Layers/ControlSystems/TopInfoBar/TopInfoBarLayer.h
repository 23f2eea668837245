/*
 * Declares the bar that ties nodes under MainNode to controllers and offers these to the HUD. The
 * controllers are made in initGUI, and the ticker calls and fillHUDController work on whatever
 * exists by then.
 */
#pragma once

#include "Classes/GUI/Layers/Abstract/Base/GUIConfigurableLayer.h"
#include "Classes/GUI/Layers/ControlSystems/TopInfoBar/HUDController.h"

/// The strip above the lobby and all games: what the player has, how far he is, and the way to more coins.
class TopInfoBarLayer : public GUIConfigurableLayer, public HUDFillerProtocol {
public:
    SIMPLE_CREATE(TopInfoBarLayer)
    TopInfoBarLayer();
    // Not left to the member pointers alone, because the level controller has to be cleaned up
    // before it is released.
    ~TopInfoBarLayer() override;
    bool init() override;

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromInit; }
    // Until this has run all controllers are null, and fillHUDController would hand out nulls.
    void initGUI() override { initNodeControllers(); }
    void fillHUDController(HUDController* hud) override;

    /// Whether the next special level is announced.
    void enableLevelUpBlitzTicker();
    // Stops the controller from listening for player updates; it stays alive and can be enabled
    // again.
    void disableLevelUpBlitzTicker();

    LAZY_NODE(engine::Node, MainNode)
    LAZY_NODE_IN(MainNode, engine::Node, FacebookNode)
    LAZY_NODE_IN(MainNode, engine::Node, StatusNode)
    LAZY_NODE_IN(MainNode, engine::Node, MenuNode)
    LAZY_NODE_IN(MainNode, engine::Node, NetworkStateNode)
    LAZY_NODE_IN(MainNode, engine::Node, BalanceBarNode)
    LAZY_NODE_IN(MainNode, engine::Node, LevelBarNode)
    LAZY_NODE_IN(MainNode, engine::Node, LevelUpBlitzNode)
    LAZY_NODE_IN(MainNode, engine::Node, BuyCoinsBarCCB)

private:
    void initNodeControllers();

    // Each stays null when its node or its configuration section is missing, so test before use.
    StrongPointer<BalanceNodeController> balance;
    StrongPointer<LevelNodeController> level;
    StrongPointer<LevelUpBlitzNodeController> levelUpBlitz;
    StrongPointer<LoyaltyNodeController> status;
    StrongPointer<NetworkStateNodeController> networkState;
    StrongPointer<FacebookNodeController> facebook;
    StrongPointer<BuyCoinsNodeController> buyCoins;
    StrongPointer<ActiveElementController> menu;
};
