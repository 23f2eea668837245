/*
 * Presents the popups, tickers and layers of the VIP membership, runs them through their
 * animations and checks their labels, their buttons and what they report. The fixture puts a
 * screen into the director and sets up a player whose loyalty status and multipliers feed the
 * amounts shown. Tests present a popup through the GUI manager or add a layer to the screen, let
 * time pass with play, press buttons and compare the words that Owner has collected. Much of the
 * closing is animated, so whether a report is expected depends on how much time has been played
 * since the press.
 */
#include <gtest/gtest.h>

#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/VIPStatus/NPEClaimCouponPopupLayer.h"
#include "Classes/Features/VIPStatus/NPEExpirationEnds.h"
#include "Classes/Features/VIPStatus/NPEExtendFree.h"
#include "Classes/Features/VIPStatus/NPEExtendOffer.h"
#include "Classes/Features/VIPStatus/NPEFeaturesLayer.h"
#include "Classes/Features/VIPStatus/NPESaleTicker.h"
#include "Classes/Features/VIPStatus/NPETopThreeLayer.h"
#include "Classes/Features/VIPStatus/NPEWelcomeBonusPopupLayer.h"
#include "Classes/Features/VIPStatus/NPEWelcomeLayer.h"
#include "Classes/GUI/Scenes/BaseSceneLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Engine/Nodes/Scene.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::String;

namespace {

// One delegate for all the popups under test. Its callbacks append a word and a space to the same
// string, so a single comparison shows which calls came, in which order and whether one came
// twice.
struct Owner : engine::Object,
               NPEWelcomeBonusPopupLayerDelegate,
               ClaimCouponPopupLayerDelegate,
               NPEExtendFreeDelegate,
               NPEExtendOfferDelegate,
               NPEExpirationEndsDelegate,
               NPESaleTickerDelegate,
               NPEWelcomeLayerDelegate {
    void onVIPExtendFreeBtnClicked() override { told += "free "; }
    void onVIPExtendOfferBntClicked() override { told += "offer "; }
    void onVIPExpirationEndsClicked() override { told += "end "; }
    // A null product gets different words, so the sale test also proves that the product was found
    // from the sale's product id.
    void onNPESaleTicker_BuyClicked(Product* product) override { told += product ? "buy " : "buy nothing "; }
    void onNPESaleTicker_CloseClicked() override { told += "close "; }
    void onNPEWelcomeLayer_ByCoinsClicked() override { told += "coins "; }
    void onNPEWelcomeLayer_SaleClicked(Product*) override { told += "sale "; }
    void onNPEWelcomeLayer_CloseClicked() override { told += "left "; }
    void tell() { told += "over "; }
    void onNPEWelcomeBonusPopup_CollectClicked() override { told += "bonus "; }
    void claimCouponPopupLayerCollectClicked(engine::Object*, GameCoupon*) override { told += "coupon "; }
    std::string told;
};

constexpr float untilCoinsAreThere = 5;  // the next popup waits for them

struct VIPPopups : testing::Test, SampleContent, GameServer {
    VIPPopups() {
        engine::Director::sharedDirector()->runWithScene(engine::Scene::createAround(screen));
        frame();
        locator()->getLocalizer()->initialize();
        auto* status = LoyaltyStatus::create();
        // The player below gets the same status id, 2, which ties him to the 1.5 of this status.
        status->setStatusId(2);
        status->setFreeCoinsMultiplier(1.5);
        locator()->getGamesModel()->getGamesBundle()->setLoyaltyStatuses(engine::Array::create({status}));
        auto* player = ZuvPlayer::create();
        player->setUserId(7);
        player->setLoyaltyStatusId(2);
        // The fraction is there to be dropped: the bonus label must read $1,234,567 and not round
        // up.
        player->setCredits(1234567.9);
        player->setGameData(GameData::create());
        // Together with the 1.5 of the status this makes coupons worth three times their value.
        player->getGameData()->setGiftCoinsMultiplierValue(2);
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
    }
    static void play(float seconds) {
        // Small frames let animations and delays follow one another as they do in the game. The
        // remainder is a float, so rounding can add a frame, and a time given here is exact to
        // about 0.05 seconds.
        for (float left = seconds; left > 0; left -= 0.05f)
            frame(0.05f);
    }
    template <class Popup>
    static Popup* top() {
        return engine::Director::sharedDirector()->getPopupsQueue()->at<Popup>(0);
    }
    // The two durations are separate on purpose: the offer popup shows vipHours, and with vipHours
    // at 0 it shows hours instead. The id 5 is the one that the sale test refers to.
    static Product* makeProduct(int vipHours, int hours) {
        auto* product = Product::create();
        product->setId(5);
        product->setPremiumPrice(4.99);
        product->setAppPrice(1500000);
        product->setVIPMembershipDuration(vipHours);
        product->setProductBenefitsDefaultDuration(hours);
        return product;
    }
    // Empties the record while reading it, so the next check sees just the calls made since this
    // one.
    std::string told() { return std::exchange(owner->told, ""); }
    static void pressBack() { engine::Director::sharedDirector()->getKeypadDispatcher()->backClicked(); }

    BaseSceneLayer* screen = BaseSceneLayer::create();
    GUIManager* manager = locator()->getGUIManager();
    StrongPointer<Owner> owner = engine::autoreleased(new Owner);
};

}  // namespace

TEST_F(VIPPopups, giveTheWelcomeBonusOnce) {
    manager->presentVipWelcomeBonusPopupLayer(owner);
    play(1);
    const auto* popup = top<NPEWelcomeBonusPopupLayer>();
    ASSERT_TRUE(popup);
    EXPECT_STREQ(popup->getCoinLabel()->getString(), "$1,234,567");
    // A long amount has to be scaled down to the width of the layer that holds it.
    EXPECT_LE(popup->getCoinLabel()->getSizeScaled().width, popup->getCoinLayer()->getContentSize().width);
    // The lock outlives the popup: it is still held when the queue is already empty and opens
    // after the coins have arrived.
    const auto* lock = locator()->getControllers()->getDynamicPopupsController()->getPendingLock();
    EXPECT_TRUE(lock->isLocked());
    pressBack();
    EXPECT_EQ(owner->told, "") << "only its button closes it";
    popup->getCollectBtn()->activate();
    // The second press must not collect the bonus again.
    popup->getCollectBtn()->activate();
    EXPECT_EQ(owner->told, "bonus ");
    play(1.2f);
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
    EXPECT_TRUE(lock->isLocked()) << "the coins fly";
    play(10);
    EXPECT_FALSE(lock->isLocked());
}

TEST_F(VIPPopups, closeThoughAnotherPopupComesMeanwhile) {
    manager->presentVipWelcomeBonusPopupLayer(owner);
    play(1);
    top<NPEWelcomeBonusPopupLayer>()->getCollectBtn()->activate();
    auto* other = BasePopupLayer::create();
    // The other popup arrives while the bonus popup is still closing. The bonus popup must
    // nevertheless finish and leave the queue, or the count at the end would not be 0.
    manager->presentPopupLayer(other, true);
    play(2);
    other->dismissSelf();
    play(untilCoinsAreThere + 1.2f);
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
}

TEST_F(VIPPopups, multiplyTheCoinsOfACoupon) {
    // A total is the value times 1.5 times 2, so 10,000 gives 30,000. The fraction goes before the
    // multiplication: 1234.9 is shown as 1,234 and gives 3,702, while three times the full value
    // would be 3,704.7. The large values check the short forms with K and M.
    struct {
        double value;
        const char *coins, *total;
    } cases[] = {{10000, "10,000", "30,000"},
                 {1234.9, "1,234", "3,702"},
                 {5000000, "5,000K", "15,000K"},
                 {500000000, "500M", "1,500M"}};
    for (const auto& [value, coins, total] : cases) {
        auto* coupon = GameCoupon::create();
        coupon->setRewardTypeString(String::create("Credits"));
        coupon->setRewardValue(value);
        manager->presentVipClaimCouponPopupLayer(true, coupon, owner);
        play(1);
        const auto* popup = top<NPEClaimCouponPopupLayer>();
        ASSERT_TRUE(popup);
        EXPECT_STREQ(popup->getCoinsLabel()->getString(), coins);
        EXPECT_STREQ(popup->getLoyaltyLabel()->getString(), "x1.5");
        EXPECT_STREQ(popup->getVIPMultLabel()->getString(), "x2");
        EXPECT_STREQ(popup->getCoinsTotalLabel()->getString(), total);
        // The record is cleared here so that the comparison below covers this press alone.
        owner->told.clear();
        popup->getCollectBtn()->activate();
        EXPECT_EQ(owner->told, "coupon ");
        EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
        play(untilCoinsAreThere);
    }
}

TEST_F(VIPPopups, sayHowLongTheStatusGoesOn) {
    for (const auto& [hours, text] : {std::pair(1, "1 hour"), std::pair(12, "12 hours")}) {
        // The VIP duration is 0, so the hours in the text come from the product's default benefits
        // duration.
        manager->presentVipExtendFreePopupLayer(makeProduct(0, hours), owner);
        play(1);
        const auto* popup = top<NPEExtendFree>();
        ASSERT_TRUE(popup);
        EXPECT_STREQ(popup->getHrsLabel()->getString(), text);
        EXPECT_STREQ(popup->getEveryValueLabel()->getString(), "15,000");
        // The back key and two presses follow each other without a frame in between. Together they
        // may lead to one report, and that one has to wait until the content has left.
        pressBack();
        // The first round leaves by the keep button and the second by the close button; both have
        // to report the same word.
        auto* button = hours == 1 ? popup->getKeepBtn() : popup->getCloseBtn();
        button->activate();
        button->activate();
        EXPECT_EQ(told(), "") << "its content is still leaving";
        play(1);
        EXPECT_EQ(told(), "free ");
        EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
    }
}

TEST_F(VIPPopups, offerMoreTimeAtTheStoresPrice) {
    // The cases cover three sources of the price. Without a store price the premium price 4.99 is
    // shown with a dollar sign. A store price is shown as the store wrote it, even though the
    // number beside it differs. With rounding switched on, the text is built from the symbol and
    // the number 1004.59, which gives E1,004.59. The hours also check singular and plural, and the
    // last case falls back to the 3 hours of the product.
    struct {
        const char *storePrice, *symbol;
        bool isRounded;
        int vipHours;
        const char *price, *hours;
    } cases[] = {{nullptr, nullptr, false, 12, "for only $4.99", "12 more hours"},
                 {"4,59 E", "E", false, 1, "for only 4,59 E", "1 more hour"},
                 {"4,59 E", "E", true, 0, "for only E1,004.59", "3 more hours"}};
    for (const auto& one : cases) {
        auto* product = makeProduct(one.vipHours, 3);
        if (one.storePrice) {
            product->setLocalizedPriceString(String::create(one.storePrice));
            product->setLocalizedCurrencySymbol(String::create(one.symbol));
            product->setLocalizedPrice(1004.59);
        }
        configuration->setRoundPriceFromStore(one.isRounded);
        manager->presentVipExtendOfferPopupLayer(nullptr, product, owner);
        play(1);
        const auto* popup = top<NPEExtendOffer>();
        ASSERT_TRUE(popup);
        EXPECT_STREQ(popup->getPriceLabel()->getString(), one.price);
        EXPECT_STREQ(popup->getHoursLabel()->getString(), one.hours);
        EXPECT_STREQ(popup->getCoinsCountLabel()->getString(), "1,500,000");
        popup->getCollectBtn()->activate();
        manager->presentPopupLayer(BasePopupLayer::create(), true);  // the store's
        play(1);
        top<BasePopupLayer>()->dismissSelf();
        play(1);
        // The popup that opened over the offer must neither swallow its report nor double it.
        EXPECT_EQ(told(), "offer ");
        EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
    }
}

TEST_F(VIPPopups, tellTheEndOfTheStatus) {
    manager->presentVipExpirationEndsPopupLayer(owner);
    play(1);
    const auto* popup = top<NPEExpirationEnds>();
    ASSERT_TRUE(popup);
    popup->getCollectBtn()->activate();
    play(1);
    EXPECT_EQ(told(), "end ");
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
}

TEST_F(VIPPopups, areOverWhenTheScreenChanges) {
    auto* session = locator()->getCurrentSessionDataService();
    manager->presentVipExtendFreePopupLayer(makeProduct(0, 1), owner);
    // Set by hand after presenting, so the check below shows that dismissing the popups clears the
    // flag without a button being pressed.
    session->setOnVIPPopup(true);
    manager->dismissAllPopupLayers(0);
    EXPECT_FALSE(session->isOnVIPPopup());
}

TEST_F(VIPPopups, sellCoinsAsLongAsTheSaleLasts) {
    auto* product = makeProduct(0, 0);
    product->setLocalizedCurrencySymbol(String::create("$"));
    product->setLocalizedPrice(4.99);
    locator()->getGamesModel()->getGamesBundle()->setProducts(engine::Array::create({product}));
    const StrongPointer<EventMessage> sale = EventMessage::create();
    sale->setData(EventMessageData::create());
    sale->getData()->setSale(EventMessageSale::create());
    // Matches the id from makeProduct; the ticker gets just the message and has to find the
    // product in the games bundle.
    sale->getData()->getSale()->setProductId(5);
    for (const bool buys : {true, false}) {
        // The strong pointer keeps the ticker alive after it has left the screen, so that its
        // parent can still be asked for at the end.
        const StrongPointer<NPESaleTicker> ticker = NPESaleTicker::create(sale.getObject(), owner);
        screen->addChild(ticker);
        play(1);
        EXPECT_STREQ(ticker->getCoinsLabel()->getString(), "1,500,000");
        EXPECT_STREQ(ticker->getPriceLabel()->getString(), "$4.99");
        // Buying reports the purchase first and then the closing, while a sale that runs out
        // reports the closing alone.
        if (buys)
            ticker->getCollectBtn()->activate();
        else
            ticker->onTimerReachedEnd(sale);
        EXPECT_EQ(told(), buys ? "buy close " : "close ");
        play(1.1f);
        EXPECT_FALSE(ticker->getParent());
    }
}

TEST_F(VIPPopups, followTheIntroduction) {
    auto* layer = NPEWelcomeLayer::create(owner);
    screen->addChild(layer);
    layer->showIntro();
    // The list of features has to appear between 5.7 and 5.9 seconds after the start of the
    // introduction.
    play(5.7f);
    EXPECT_FALSE(layer->getFeaturesCCB());
    play(0.2f);
    ASSERT_TRUE(layer->getFeaturesCCB());
    const auto* list = layer->getFeaturesCCB();
    EXPECT_STREQ(list->getEverySpinsLabel()->getString(), "15,000");
    // The list can't be closed before the bonus popup has come, so the player doesn't leave the
    // introduction early.
    EXPECT_FALSE(list->getCloseBtn()->isEnabled());
    play(3.5f);  // 0.8 until the first benefit, 0.35 for each, 1 until the bonus
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
    play(1);
    ASSERT_TRUE(top<NPEWelcomeBonusPopupLayer>());
    EXPECT_TRUE(list->getCloseBtn()->isEnabled());
    top<NPEWelcomeBonusPopupLayer>()->getCollectBtn()->activate();
    play(2.8f);
    EXPECT_EQ(told(), "");
    play(0.4f);
    // The owner hears this between 2.8 and 3.2 seconds after the press. There is no "bonus "
    // before it, so the bonus popup opened by the layer doesn't report its button to the owner.
    EXPECT_EQ(told(), "left ");
}

TEST_F(VIPPopups, listTheBenefitsBesideTheCoins) {
    auto* layer = NPEWelcomeLayer::create(owner);
    screen->addChild(layer);
    layer->showBuyCoinsTicker();
    play(1);
    auto* benefit = layer->getFeaturesCCB()->getTopMachines();
    // Within a benefit, tag 3 is the tip and tag 1 holds the button that brings it up.
    auto* tip = benefit->getChildByTag(3);
    EXPECT_FALSE(tip->isVisible());
    benefit->getChildByTag(1)->getChildren()->at<engine::MenuItem>(0)->activate();
    EXPECT_TRUE(tip->isVisible());
    // The cast relies on showBuyCoinsTicker having put an NPETicker there.
    auto* ticker = static_cast<NPETicker*>(layer->getPopup());
    ASSERT_TRUE(ticker);
    ticker->getCollectBtn()->activate();
    play(1);
    EXPECT_EQ(told(), "coins ");
    // Just the ticker goes after the press. The list stays on the screen and its own close button
    // ends the layer.
    EXPECT_FALSE(layer->getPopup());
    EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
    layer->getFeaturesCCB()->getCloseBtn()->activate();
    EXPECT_EQ(told(), "left ");
}

TEST_F(VIPPopups, leaveTheFirstGameInTheLight) {
    const auto* lock = locator()->getControllers()->getDynamicPopupsController()->getPendingLock();
    auto* mask = NPETopThreeLayer::create();
    screen->addChild(mask);
    mask->setActionDelegate(owner, &Owner::tell);
    // The lock is already held before the animation starts, so it belongs to the presence of the
    // mask and not to its movement.
    EXPECT_TRUE(lock->isLocked());
    mask->startAnimation();
    // The callback is due between 4.5 and 4.9 seconds after the start.
    play(4.5f);
    EXPECT_EQ(told(), "");
    play(0.4f);
    EXPECT_EQ(told(), "over ");
    mask->removeFromParent();
    // A few frames have to run after the removal before the lock is looked at again.
    play(0.1f);
    EXPECT_FALSE(lock->isLocked());
}
