/*
 * Feeds the controllers of the bar's elements with sales, bonuses, connections, balances and
 * gifts, and reads the nodes they manage. A test writes a small layout as text and a section whose
 * TagPaths tell where the nodes are, creates the controller from both, and then changes the
 * player, a service or a setting. Some changes reach the controller by themselves; for others the
 * test calls a method of the controller. Where something is animated, the test steps the time
 * before it checks.
 */
#include "Classes/Features/FacebookConnect/FacebookNodeController.h"
#include "Classes/Features/Gifts/GiftsNodeController.h"
#include "Classes/Features/Loyalty/LoyaltyNodeController.h"
#include "Classes/Features/Purchases/BuyCoinsNodeController.h"
#include "Classes/GUI/NodeControllers/BalanceNodeController.h"
#include "Classes/GUI/NodeControllers/NetworkStateNodeController.h"
#include "Classes/GUI/Widgets/NumericBadgeCircleLayer.h"
#include "Classes/Model/Player/DynamicBonus.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Engine/Render/Texture.h"
#include "Tests/Classes/GUI/BarStage.h"

using namespace engine;

namespace {

struct BarElements : BarStage {
    // Registers a blank picture of known size under the name that a controller will look up, so
    // that the sizes checked afterwards can be worked out.
    static void addFrame(const char* name, int width, int height) {
        SpriteFrameCache::shared().addFrame(
            SpriteFrame::createWithTexture(Texture::create(Picture::blank(width, height))), name);
    }
};

struct BuyCoins : BarStage {
    BuyCoins() { buyCoins = BuyCoinsNodeController::create(show(layout), section(configuration), nullptr, nullptr); }

    // Tags repeat because a path can start inside another element: SaleTimerLabel "3" is the label
    // within SaleNode, not the root's child 3, which is SaleNode itself.
    static constexpr const char* layout = R"(
Node
  MenuItem 1
  Node 2
    MenuItem 1
  Node 3
    MenuItem 1
    MenuItem 2
    Label 3
  MenuItem 4
end
)";
    static constexpr const char* configuration = R"({"TagPaths": {
        "ActiveBtn": "1", "BuyCoinsNode": "2", "BuyCoinsMainBtn": "1", "SaleNode": "3", "BuyCoinsSecondaryBtn": "1",
        "SaleBtn": "2", "SaleTimerLabel": "3", "BonusBtn": "4"}})";

    // Fills the cache without telling the controller. The test sets the remaining fields on the
    // returned message and then calls the method that makes the controller look.
    EventMessage* addMessage() const {
        auto* message = EventMessage::create();
        message->setData(EventMessageData::create());
        popups->getCachedMessages()->addObject(message);
        return message;
    }
    bool sells() const { return buyCoins->getSaleNode()->isVisible() && !buyCoins->getBuyCoinsNode()->isVisible(); }

    DynamicPopupsController* popups = IocContainer::sharedInstance()->getControllers()->getDynamicPopupsController();
    StrongPointer<BuyCoinsNodeController> buyCoins;
};

}  // namespace

TEST_F(BuyCoins, becomesTheSalesButtonWhileOneRuns) {
    EXPECT_FALSE(sells());
    auto* sale = addMessage();
    sale->getData()->setSale(EventMessageSale::create());
    sale->getData()->getSale()->setIconVisual(String::create("Star"));
    sale->setHasTimer(1);
    // 3600 + 60 + 2 seconds, hence 01:01:02.
    sale->setSecondsLeftToExpiration(3662);
    buyCoins->onMessageCached(sale);
    EXPECT_TRUE(sells());
    EXPECT_STREQ(buyCoins->getSaleTimerLabel()->getString(), "01:01:02");
    sale->startTickTimer();
    step(1);
    EXPECT_STREQ(buyCoins->getSaleTimerLabel()->getString(), "01:01:01");
    // Stopping the timer ends the sale, even with more than an hour left, and the controller lets
    // go of the message.
    sale->stopTickTimer();
    EXPECT_FALSE(sells());
    EXPECT_FALSE(buyCoins->getSaleMessage());
}

TEST_F(BuyCoins, tellsOfTheStoresBonus) {
    EXPECT_FALSE(buyCoins->getBonusBtn()->isVisible());
    auto* page = addMessage();
    page->setFamily(3);
    // Has to equal the key of the player's bonus below, which ties the message to that bonus.
    page->getData()->setDynamicBonusKey(String::create("CoinStoreBonus"));
    update([](ZuvPlayer& player) {
        auto* bonus = DynamicBonus::create();
        bonus->setKey(String::create("CoinStoreBonus"));
        player.setGameData(GameData::create());
        player.getGameData()->setDynamicBonuses(Array::create({bonus}));
    });
    // The first call shows the button at scale 0 and lets it grow to 1. The second finds it shown
    // already and must not start the growth again.
    buyCoins->storeBonusTimerFinished();
    EXPECT_TRUE(buyCoins->getBonusBtn()->isVisible());
    EXPECT_EQ(buyCoins->getBonusBtn()->getScale(), 0);
    step(0.5f, 3);
    buyCoins->storeBonusTimerFinished();
    EXPECT_FLOAT_EQ(buyCoins->getBonusBtn()->getScale(), 1);
}

TEST_F(BarElements, showHowTheDeviceIsConnected) {
    auto* state = NetworkStateNodeController::create(
        show("Node\n  SpriteMenuItem 1\n    size 20 20\n  Sprite 2\nend"),
        section(R"({"TagPaths": {"ActiveBtn": "1", "NetworkStateBnt": "1", "OfflineSprite": "2"}})"), nullptr, nullptr);
    // Keep the order: each case starts from the state the one before left, and the selection is
    // expected to stay the same from Cellular to Offline and from WiFi to Unknown.
    const struct {
        InternetConnectionType type;
        bool cellular, offline;
    } cases[] = {
        {InternetConnectionTypeCellular, true, false},
        {InternetConnectionTypeOffline, true, true},
        {InternetConnectionTypeWiFi, false, false},
        {InternetConnectionTypeUnknown, false, true},
    };
    for (const auto& one : cases) {
        IocContainer::sharedInstance()->getDeviceManager()->notifyObserversInternetConnectionTypeChanged(one.type);
        EXPECT_EQ(state->getNetworkStateBnt()->isSelected(), one.cellular) << one.type;
        EXPECT_EQ(state->getOfflineSprite()->isVisible(), one.offline) << one.type;
    }
    EXPECT_FALSE(state->getActiveBtn()->containsTouch({10, 10}));
}

TEST_F(BarElements, showTheCardOfTheLoyaltyTier) {
    localize(R"({"loyalty_status_card_image_format": "card_%d.png"})");
    addFrame("card_2.png", 40, 80);
    auto* tier = LoyaltyStatus::create();
    tier->setStatusId(2);
    bundle->setLoyaltyStatuses(Array::create({tier}));
    auto* loyalty = LoyaltyNodeController::create(show("Node\n  MenuItem 1\n  Sprite 2\n    size 20 20\nend"),
                                                  section(R"({"TagPaths": {"ActiveBtn": "1", "StatusIcon": "2"}})"),
                                                  nullptr, nullptr);
    EXPECT_FALSE(loyalty->getStatusIcon()->getDisplayFrame());
    update([](ZuvPlayer& player) { player.setLoyaltyStatusId(2); });
    // The card of 40 by 80 has to fit into 20 by 20 without distortion: the smaller factor, 20 /
    // 80, makes it 10 by 20.
    EXPECT_EQ(loyalty->getStatusIcon()->getSizeScaled(), Size(10, 20));
}

TEST_F(BarElements, showTheConnectedPlayersPicture) {
    addFrame("common_popup/profile_default_avatar.png", 50, 50);
    auto* facebook = FacebookNodeController::create(
        show("Node\n  MenuItem 1\n  Node 2\n    size 20 20\n  Sprite 3\n    visible no\nend"),
        section(R"({"TagPaths": {"ActiveBtn": "1", "IconContainer": "2", "IconMaskSprite": "3"}})"), nullptr, nullptr);
    EXPECT_FALSE(facebook->getIconContainer()->isVisible());
    SettingsManager::setUserConnectedToFacebook(true, String::create("7"), String::create("token"));
    // Updated twice to show that a repeated update leaves one picture; if each added its own, the
    // container would have two children.
    for (int times = 0; times < 2; ++times)
        facebook->updateState();
    EXPECT_TRUE(facebook->getIconContainer()->isVisible());
    ASSERT_EQ(facebook->getIconContainer()->getChildrenCount(), 1u);
    EXPECT_EQ(facebook->getIconContainer()->getChildren()->at<Node>(0)->getSizeScaled(), Size(20, 20));
    SettingsManager::setUserConnectedToFacebook(false, nullptr, nullptr);
    facebook->updateState();
    EXPECT_FALSE(facebook->getIconContainer()->isVisible());
}

TEST_F(BarElements, countToTheNewBalanceAndSparkle) {
    addFrame("top_bar/light.png", 20, 20);
    // Held strongly, because the controller has to last through the frames stepped below.
    const StrongPointer<BalanceNodeController> balance = BalanceNodeController::create(
        show("Node\n  MenuItem 1\n  Label 2\n    dimensions 200 40\n  Node 3\nend"),
        section(R"({"TagPaths": {"ActiveBtn": "1", "BalanceLabel": "2", "CoinCCB": "3"}})"), nullptr, nullptr);
    const auto shown = [&] { return std::string(balance->getBalanceLabel()->getString()); };
    // The sparkles are extra children of the root. Their number rises above this while the balance
    // counts and has to return to it, or they would pile up with each change.
    const unsigned others = balance->getRootNode()->getChildrenCount();
    EXPECT_EQ(shown(), "0");
    update([](ZuvPlayer& player) { player.setCredits(4000); });
    // One second brings half of the 4,000, so the whole count takes two.
    step(0.5f, 2);
    EXPECT_EQ(shown(), "2,000");
    EXPECT_GT(balance->getRootNode()->getChildrenCount(), others);
    step(0.5f, 8);
    EXPECT_EQ(shown(), "4,000");
    EXPECT_EQ(balance->getRootNode()->getChildrenCount(), others);
}

TEST_F(BarElements, countTheGifts) {
    auto* gifts = GiftsNodeController::create(show("Node\n  MenuItem 1\n  Node 2\n    size 40 40\nend"),
                                              section(R"({"TagPaths": {"ActiveBtn": "1", "GiftsBadgeNode": "2"}})"),
                                              nullptr, nullptr);
    EXPECT_EQ(gifts->getBadgeLayer()->getDisplayedNumber(), 0);
    auto* service = IocContainer::sharedInstance()->getActivePlayerService();
    service->setPendingRequest(Array::create({String::create(), String::create(), String::create()}));
    EXPECT_EQ(gifts->getBadgeLayer()->getDisplayedNumber(), 3);
    gifts->increaseBadge(2);
    EXPECT_EQ(gifts->getBadgeLayer()->getDisplayedNumber(), 5);
    // The tick sets the badge back to the three pending requests and drops the 2 added by hand;
    // its argument, 5, isn't the number shown.
    gifts->onDailyBonusTimerTicked(5);
    EXPECT_EQ(gifts->getBadgeLayer()->getDisplayedNumber(), 3);
}
