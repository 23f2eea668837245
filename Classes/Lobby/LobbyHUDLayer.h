/*
 * Declares a HUD layer that keeps the nodes of its layout apart from the controllers working on
 * them. The getters give the nodes, initNodeControllers() turns those it finds into controllers,
 * and fillHUDController() shares these with the HUD.
 */
#pragma once

#include "Classes/GUI/Base/BaseHUDLayer.h"
#include "Classes/GUI/Base/LazyNode.h"

class ChallengesNodeController;
namespace UserNotificationCenter {
class IconNodeController;
}

/// All elements of the lobby in one layout, for applications without a bar below the games.
class LobbyHUDLayer : public BaseHUDLayer {
public:
    SIMPLE_CREATE(LobbyHUDLayer)
    LobbyHUDLayer();
    // Defined in the source file, where the controllers declared only by name here are complete
    // types.
    ~LobbyHUDLayer() override;

    AppConfiguration* lazyConfiguration() const override;
    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void deleteGUI() override;
    void fillHUDController(HUDController* hud) override;

    /// Holds the layout; null without one.
    engine::Node* getRootNode() const { return rootNode; }
    // Each line gives a getter such as getFacebookNode(). The in-app reminder, the punch node and
    // the two banner nodes get no controller in this class.
    LAZY_NODE(engine::Node, FacebookNode)
    LAZY_NODE(engine::Node, StatusNode)
    LAZY_NODE(engine::Node, NetworkStateNode)
    LAZY_NODE(engine::Node, NotificationsNode)
    LAZY_NODE(engine::Node, SettingsNode)
    LAZY_NODE(engine::Node, ZoomOutNode)
    LAZY_NODE(engine::Node, FavouriteNode)
    LAZY_NODE(engine::Node, LevelNode)
    LAZY_NODE(engine::Node, BalanceNode)
    LAZY_NODE(engine::Node, BuyCoinsNode)
    LAZY_NODE(engine::Node, InAppReminder)
    LAZY_NODE(engine::Node, PunchNode)
    LAZY_NODE(engine::Node, ChallengesNode)
    LAZY_NODE(engine::Node, GiftsNode)
    LAZY_NODE(engine::Node, SpecialBonusNode)
    LAZY_NODE(engine::Node, BannerContainerNode)
    LAZY_NODE(engine::Node, BannerSelectionNode)
    LAZY_NODE(engine::Node, LeaderboardNode)

private:
    // Needs the layout in place, so createGUI() calls it at its end.
    void initNodeControllers();

    // Stays null when createGUI() finds no interface provider.
    StrongPointer<engine::Node> rootNode;
    // This and the following controllers are null when their node is missing. The strong pointers
    // keep them alive along with the layer.
    StrongPointer<FacebookNodeController> facebook;
    StrongPointer<LoyaltyNodeController> status;
    StrongPointer<NetworkStateNodeController> networkState;
    StrongPointer<UserNotificationCenter::IconNodeController> notifications;
    StrongPointer<ActiveElementController> zoomOut;
    StrongPointer<ActiveElementController> leaderboard;
    StrongPointer<ActiveElementController> settings;
    StrongPointer<LevelNodeController> level;
    StrongPointer<FavouriteGamesNodeController> favouriteGames;
    StrongPointer<BalanceNodeController> balance;
    StrongPointer<BuyCoinsNodeController> buyCoins;
    StrongPointer<GiftsNodeController> gifts;
    StrongPointer<SpecialBonusNodeController> specialBonus;
    StrongPointer<ChallengesNodeController> challenges;
};
