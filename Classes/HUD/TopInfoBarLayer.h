#pragma once

#include <vector>

#include "Classes/GUI/Base/GUIConfigurableLayer.h"
#include "Classes/GUI/Base/HUDController.h"
#include "Classes/HUD/GlowingProtocol.h"

class OOCNodeController;
namespace BoosterMultiplier::UI::LevelUp {
class RootNodeController;
}

/// The strip above the lobby and all games: what the player has, how far he is, and the way to more coins.
class TopInfoBarLayer : public GUIConfigurableLayer, public HUDFillerProtocol, public GlowingProtocol {
public:
    SIMPLE_CREATE(TopInfoBarLayer)
    TopInfoBarLayer();
    ~TopInfoBarLayer() override;
    bool init() override;

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromInit; }
    void initGUI() override;
    void updateGUI() override { setBackToLobbyBtnVisible(false); }
    void onEnterTransitionDidFinish() override;
    void onExit() override;
    void fillHUDController(HUDController* hud) override;

    /// The badge of a booster mission; null without a place for it.
    BoosterMultiplier::UI::LevelUp::RootNodeController* getBoosterMultiplierLevelUpController() const;

    /// Whether the next special level is announced.
    void enableLevelUpBlitzTicker();
    void disableLevelUpBlitzTicker();

    /// In a game the way back to the lobby takes the network's place, and the bar another colour.
    void setBackToLobbyBtnVisible(bool back);
    void showBackButton() { setBackToLobbyBtnVisible(true); }
    void setUIEnabled(bool enabled);
    /// While the player has to choose something below, the bar is darkened and can't be used.
    bool isCovered() const { return covered; }
    void setCovered(bool cover);
    /// What lies under an open tournament bar can't be pressed.
    bool getOverlappedByTournamentBar() const { return overlappedByTournamentBar; }
    void setOverlappedByTournamentBar(bool overlapped);
    /// On the screen.
    float getBarHeight() const;

    /// A light runs along the bar, and each element that it passes glows.
    void startGlowingAnimation(float delay) override;
    void stopGlowingAnimation() override;

    LAZY_NODE(engine::Node, MainNode)
    LAZY_NODE_IN(MainNode, engine::Node, FacebookNode)
    LAZY_NODE_IN(MainNode, engine::Node, StatusNode)
    LAZY_NODE_IN(MainNode, engine::Node, SettingsNode)
    LAZY_NODE_IN(MainNode, engine::Node, MenuNode)
    LAZY_NODE_IN(MainNode, engine::Node, NetworkStateNode)
    LAZY_NODE_IN(MainNode, engine::Node, BalanceBarNode)
    LAZY_NODE_IN(MainNode, engine::Node, LevelBarNode)
    LAZY_NODE_IN(MainNode, engine::Node, LevelUpBlitzNode)
    LAZY_NODE_IN(MainNode, engine::Node, BuyCoinsBarCCB)
    LAZY_NODE_IN(MainNode, engine::Node, BackToLobbyNode)
    LAZY_NODE_IN(MainNode, engine::Node, CoverNode)
    LAZY_NODE_IN(MainNode, engine::Node, BoosterLevelUpNode)
    LAZY_NODE_IN(MainNode, engine::Node, GlowingTriggerNode)

private:
    /// An element that glows when the light reaches it.
    struct GlowMarker {
        ActiveElementController* controller;
        float x;
        bool triggered;
    };

    void initNodeControllers();
    void initClickListeners();
    void initOOCNodeController();
    void initGlowingAnimation();
    /// The level begins, and the balance ends, at the button between them.
    void adjustXpBarContent();
    void adjustBalanceBarContent();
    void startSweep(float);
    void triggerGlows(float);
    void endSweep();

    StrongPointer<BalanceNodeController> balance;
    StrongPointer<LevelNodeController> level;
    StrongPointer<LevelUpBlitzNodeController> levelUpBlitz;
    StrongPointer<LoyaltyNodeController> status;
    StrongPointer<NetworkStateNodeController> networkState;
    StrongPointer<FacebookNodeController> facebook;
    StrongPointer<BuyCoinsNodeController> buyCoins;
    StrongPointer<ActiveElementController> menu;
    StrongPointer<ActiveElementController> settings;
    StrongPointer<ActiveElementController> backToLobby;
    StrongPointer<OOCNodeController> saleCountdown;
    WeakPointer<BoosterMultiplier::UI::LevelUp::RootNodeController> boosterLevelUp;  // its node holds it
    std::vector<GlowMarker> glowMarkers;                                             // from left to right
    bool covered = false;
    bool overlappedByTournamentBar = false;
    bool hasExited = false;
};
