/*
 * Loads the lobby's HUD from the interface file named in the configuration and puts controllers on
 * the elements found there. createGUI() lays the file out below rootNode, adjusts it to the
 * screen's aspect ratio and then has initNodeControllers() make the controllers;
 * fillHUDController() hands most of them on to the HUD. An element that the layout lacks gets no
 * controller, so code that uses one has to check for null first.
 */
#include "Classes/Lobby/LobbyHUDLayer.h"

#include "Classes/Features/Challenges/ChallengesNodeController.h"
#include "Classes/Features/Challenges/ChallengesUtils.h"
#include "Classes/Features/FacebookConnect/FacebookNodeController.h"
#include "Classes/Features/Gifts/GiftsNodeController.h"
#include "Classes/Features/Loyalty/LoyaltyNodeController.h"
#include "Classes/Features/Purchases/BuyCoinsNodeController.h"
#include "Classes/Features/SpecialBonus/SpecialBonusNodeController.h"
#include "Classes/Features/UserNotificationCenter/IconNodeController.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/GUI/NodeControllers/BalanceNodeController.h"
#include "Classes/GUI/NodeControllers/FavouriteGamesNodeController.h"
#include "Classes/GUI/NodeControllers/LevelNodeController.h"
#include "Classes/GUI/NodeControllers/NetworkStateNodeController.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Nodes/CCBUtils.h"

using engine::String;

LobbyHUDLayer::LobbyHUDLayer() = default;
LobbyHUDLayer::~LobbyHUDLayer() = default;

AppConfiguration* LobbyHUDLayer::lazyConfiguration() const {
    // Narrows the base layer's configuration to the part for the lobby's HUD, so the keys used in
    // this class are looked up there and not at the top.
    return BaseHUDLayer::lazyConfiguration()->getSubConfiguration("Lobby", "HUD");
}

engine::Array* LobbyHUDLayer::getAtlasDescriptorTags() const {
    return getConfiguration()->findArray("AtlasDescriptorTags");
}

void LobbyHUDLayer::createGUI() {
    // The limits are about 1.33 and 2.17; a 16:9 screen, at 1.78, lies between them.
    constexpr float narrowest = 4.0f / 3;
    constexpr float widest = 13.0f / 6;
    auto* provider = InterfaceProviderFactory::create(getConfiguration()->findString("InterfaceFileName"));
    // Without a provider the method ends before rootNode is set, and no controllers are made.
    if (!provider)
        return;
    rootNode = engine::Layer::create();
    addChild(rootNode);
    provider->layoutAsSinglePage(rootNode, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    CCBUtils::adjustToAspectRatio(rootNode, String::create("Adjustment Timeline"), narrowest, widest, false, false);
    // Comes last because the controllers are built on nodes of the layout.
    initNodeControllers();
}

void LobbyHUDLayer::deleteGUI() {
    // Only the level's animations are stopped; the layout and the controllers stay in their
    // members.
    if (level)
        level->stopAllAnimations();
}

void LobbyHUDLayer::initNodeControllers() {
    static constexpr HiddenGiftType settingsGift = 67108864;
    static constexpr HiddenGiftType noGift = 0;
    auto* sound = getConfiguration()->findString("BtnClickSound");
    // The controller's class is deduced from the member passed in, so one lambda serves all the
    // types. Arguments after the name go on to that class's create() as they are.
    const auto make = [&]<class Controller>(StrongPointer<Controller>& controller, engine::Node* node, const char* name,
                                            auto... more) {
        // A missing node leaves the member untouched, which is how a layout can do without an
        // element.
        if (node)
            controller = Controller::create(node, getConfiguration()->getSubConfiguration("Subconfigs", name), nullptr,
                                            sound, more...);
    };
    make(facebook, getFacebookNode(), "FacebookNode");
    make(status, getStatusNode(), "StatusNode");
    make(networkState, getNetworkStateNode(), "NetworkStateNode");
    make(notifications, getNotificationsNode(), "NotificationsNode");
    // These three share one controller class, whose create() is also given a hidden gift type;
    // only the settings get one other than 0.
    make(zoomOut, getZoomOutNode(), "ZoomOutNode", noGift);
    make(leaderboard, getLeaderboardNode(), "LeaderboardNode", noGift);
    make(settings, getSettingsNode(), "SettingsNode", settingsGift);
    make(level, getLevelNode(), "LevelNode");
    make(favouriteGames, getFavouriteNode(), "FavouriteGamesNode");
    make(balance, getBalanceNode(), "BalanceNode");
    make(buyCoins, getBuyCoinsNode(), "BuyCoinsNode");
    make(gifts, getGiftsNode(), "GiftsNode");
    make(specialBonus, getSpecialBonusNode(), "SpecialBonusNode");
    // The layout may have no such node, and then there is no controller to set up.
    if (buyCoins)
        buyCoins->setFlippingAnimationOnSaleBtnEnable(TargetAppUtils::shouldShowFlippingAnimationOnSaleBtn);
    make(challenges, getChallengesNode(), "ChallengesNode", Challenges::Utils::getNewChallengeMessage());
}

void LobbyHUDLayer::fillHUDController(HUDController* hud) {
    if (!hud)
        return;
    // Null controllers are passed on too, for elements that the layout lacks. The network state
    // and the notifications aren't handed over; they stay with this layer alone.
    hud->setFacebookNodeController(facebook);
    hud->setLoyaltyNodeController(status);
    hud->setZoomOutNodeController(zoomOut);
    hud->setSettingsNodeController(settings);
    hud->setLeaderboardNodeController(leaderboard);
    hud->setLevelNodeController(level);
    hud->setBalanceNodeController(balance);
    hud->setBuyCoinsNodeController(buyCoins);
    hud->setFavouriteGamesNodeController(favouriteGames);
    hud->setGiftsNodeController(gifts);
    hud->setSpecialBonusNodeController(specialBonus);
    hud->setChallengesNodeController(challenges);
}
