#include <gtest/gtest.h>

#include <fstream>

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Features/BonusDistribution/BonusDistributionPopupLayers.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/DynamicPopups/TemplateElements.h"
#include "Classes/Features/DynamicPopups/TemplateNodeHolder.h"
#include "Classes/Features/PunchProgram/FramedPunchPopupLayer.h"
#include "Classes/Features/Purchases/PurchaseConfirmationPopupLayer.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/Features/Purchases/PurchaseTransactionManagerUIObserver.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Messages/EventMessagesRelay.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Engine/Scheduler/Scheduler.h"
#include "Host/Phone/Store.h"
#include "Host/Server/Casino.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Host/LocalWorld.h"

namespace {

/// A player in the lobby, with the phone's store and the casino's shop.
struct LocalPurchases : testing::Test, SampleContent, LocalWorld {
    LocalPurchases() {
        host::openCasino(server, "Content/Server");
        start();
    }
    static void start() {
        SettingsManager::setLaunchesSinceLastFBConnectDialog(1);
        locator()->getLobbyEngine()->setShouldDisplayDailyBonusPopup(false);
        auto* bootstrapper = locator()->getApplicationBootstrapper();
        bootstrapper->bootstrap(nullptr, nullptr);
        ASSERT_TRUE(waitFor([&] {
            return bootstrapper->getBootstrapState() == BootstrapState::Idle &&
                   !locator()->getGUIManager()->isOverlaySpinnerShown();
        }));
    }
    static double coins() { return locator()->getActivePlayerService()->getActivePlayer()->getCredits(); }
    static PurchaseTransactionManager* purchases() { return locator()->getPurchaseTransactionManager(); }
    static void buy(long long productId) {
        const engine::AutoreleasePool frame;  // no message comes while a purchase lives
        purchases()->add(locator()->getGamesModel()->getGamesBundle()->getProductById(productId));
    }
    static bool seesWhatHeBought() {
        return waitFor(
            [] { return BasePopupLayer::isBasePopupLayerTypePresented(PopupLayerType::PurchaseConfirmation); });
    }
    static void closePopup() {
        const engine::AutoreleasePool frame;
        auto* director = engine::Director::sharedDirector();
        const auto* punchCard = director->getPopupsQueue()->at<FramedPunchPopupLayer>(0);
        if (punchCard && punchCard->getCloseButton()->isEnabled())
            punchCard->getCloseButton()->activate();  // the back key doesn't close it
        else
            director->getKeypadDispatcher()->backClicked();
    }
    /// Closes whatever is shown until the purchase is over.
    static bool goesOn() {
        return waitFor([] {
            if (locator()->getGUIManager()->getPopupsInQueueNumber() > 0)
                closePopup();
            return !purchases()->isBusy();
        });
    }
    std::string file() const {
        std::ifstream stream(folder.path("incomplete_transactions.json"));
        return {std::istreambuf_iterator<char>(stream), {}};
    }
};

/// A button of the server's popup on the stage; false when there is none.
bool press(std::string_view action) {
    const engine::AutoreleasePool frame;
    auto* popup = engine::Director::sharedDirector()->getPopupsQueue()->at<engine::Node>(0);
    const auto does = [&](engine::Node* node) {
        const auto* item = dynamic_cast<engine::MenuItem*>(node);
        const auto* holder = item ? engine::cast<TemplateNodeHolder>(item->getPayload()) : nullptr;
        const auto* element = holder ? engine::cast<ClickableElement>(holder->getElement()) : nullptr;
        return element && element->getAction() && element->getAction()->getText() == action;
    };
    auto* button = popup ? dynamic_cast<engine::MenuItem*>(NodeUtils::findRecursively(popup, does)) : nullptr;
    if (button)
        button->activate();
    return button;
}

/// Waits for that message and presses the button.
bool pressIn(const char* name, const char* action) {
    const auto* messages = locator()->getControllers()->getDynamicPopupsController();
    bool isPressed = false;
    return LocalWorld::waitFor([&] {
        const auto* message = messages->getCurrentMessage();
        isPressed = isPressed || (message && message->getName()->getText() == name && press(action));
        return isPressed;
    });
}

}  // namespace

TEST_F(LocalPurchases, bringCoinsToTheBalance) {
    const double before = coins();
    buy(2);
    EXPECT_TRUE(locator()->getGUIManager()->isOverlaySpinnerShown());
    ASSERT_TRUE(seesWhatHeBought());
    EXPECT_FALSE(locator()->getGUIManager()->isOverlaySpinnerShown());
    EXPECT_EQ(coins(), before) << "once he has seen it";
    EXPECT_TRUE(goesOn());
    EXPECT_EQ(coins(), before + 300000);
    EXPECT_EQ(file(), R"({"TRANSACTIONS_LIST_KEY":[]})");
}

TEST_F(LocalPurchases, comeBackWithoutTheirOrders) {
    phone.setAnswer("requestForIncompletePurchases", [](const auto&) -> host::Phone::Json {
        const auto payment = [](const char* id) -> host::Phone::Json {
            return {{"purchaseId", "2"}, {"externalTransactionId", id}, {"externalStatusCode", "0"}};
        };
        return {{"success", "true"}, {"purchases", {payment("s1"), payment("s2")}}};
    });
    const double before = coins();
    purchases()->requestForIncompletePurchases();
    ASSERT_TRUE(waitFor([] { return purchases()->isBusy(); }));
    EXPECT_TRUE(goesOn());
    EXPECT_EQ(coins(), before + 2 * 300000);
}

TEST_F(LocalPurchases, canEndUnseen) {
    const double before = coins();
    auto* multiplier = locator()->getGamesModel()->getGamesBundle()->getProductById(2);
    multiplier->setName(engine::String::create("RouletteMultiplier"));
    buy(2);
    EXPECT_TRUE(waitFor([] { return !purchases()->isBusy(); }));
    EXPECT_FALSE(BasePopupLayer::isBasePopupLayerTypePresented(PopupLayerType::PurchaseConfirmation));
    EXPECT_EQ(coins(), before + 300000);
    EXPECT_FALSE(locator()->getPurchaseTransactionManagerUIObserver()->getCompletedTransaction()) << "its locks stay";
}

TEST_F(LocalPurchases, goOnWhenAGameOpensOverTheirPopup) {
    constexpr int aGameOpens = 1;
    const double before = coins();
    buy(1);
    ASSERT_TRUE(seesWhatHeBought());
    locator()->getGUIManager()->dismissAllPopupLayers(aGameOpens);
    EXPECT_EQ(coins(), before + 100000);
    EXPECT_TRUE(waitFor([] { return !purchases()->isBusy(); }));
}

TEST_F(LocalPurchases, makeWayForTheNextOneWhateverBecomesOfThem) {
    const double before = coins();
    server.setMethod("UpdateDeviceCreditsOrderJSON", [](const auto&) -> host::GameServer::Json {
        return {{"InternalStatusCode", "in_process"}, {"GrantedCoins", 0}};
    });
    buy(1);
    EXPECT_TRUE(waitFor([] { return !purchases()->isBusy(); }));
    EXPECT_TRUE(waitFor([] { return !locator()->getGUIManager()->isOverlaySpinnerShown(); }));
    EXPECT_NE(file(), R"({"TRANSACTIONS_LIST_KEY":[]})") << "it is looked at again in the next session";

    server.setMethod("CreateDeviceCreditsOrderJSON", [](const auto&) { return host::GameServer::Json(); });
    engine::Director::sharedDirector()->getScheduler()->setTimeScale(20);
    buy(2);
    ASSERT_TRUE(waitFor([] { return BasePopupLayer::isBasePopupLayerTypePresented(PopupLayerType::ConnectionIssue); }));
    locator()->getGUIManager()->dismissAllPopupLayers(0);
    EXPECT_TRUE(waitFor([] { return !purchases()->isBusy(); }));
    EXPECT_TRUE(waitFor([] { return !locator()->getGUIManager()->isOverlaySpinnerShown(); }));
    EXPECT_EQ(coins(), before);
}

TEST_F(LocalPurchases, areThankedFor) {
    ASSERT_TRUE(pressIn("Lucky Gift", "ClaimAllCoupon"));  // before that nothing else comes
    buy(1);
    ASSERT_TRUE(goesOn());
    auto* player = locator()->getActivePlayerService()->getActivePlayer();
    const double before = coins();
    locator()->getEventMessagesRelay()->processArrivedMessages(player);  // as the next spin does
    AbstractBonusDistributionPopupLayer* popup = nullptr;
    ASSERT_TRUE(waitFor([&] {
        auto* head = engine::Director::sharedDirector()->getPopupsQueue()->at<engine::Node>(0);
        popup = dynamic_cast<AbstractBonusDistributionPopupLayer*>(head);
        if (head && !popup)
            closePopup();
        return popup && popup->isGUICreated();
    }));
    popup->rollAction(nullptr);
    EXPECT_TRUE(waitFor([&] { return coins() == before + 30000; })) << "a silver player gets half as much again";
}

TEST_F(LocalPurchases, beginInTheStorePopup) {
    constexpr double gift = 37500;
    const double before = coins();
    ASSERT_TRUE(pressIn("Lucky Gift", "ClaimAllCoupon"));
    ASSERT_TRUE(pressIn("Star Sale", "Close"));
    locator()->getControllers()->getDynamicPopupsController()->showSaleMessageForPaymentPage();
    ASSERT_TRUE(pressIn("Coin Store", "Buy"));
    ASSERT_TRUE(waitFor([] { return purchases()->isBusy(); }));
    const auto price = static_cast<double>(purchases()->getActive()->getAppPrice());
    EXPECT_GT(price, 0);
    EXPECT_TRUE(goesOn());
    EXPECT_EQ(coins(), before + gift + price);
}

TEST_F(LocalPurchases, surviveASuddenEnd) {
    for (auto [message, answer] : host::Store::answers())
        phone.setAnswer(message, [this, answer = answer, isSale = message == "executePurchase"](const auto& order) {
            if (isSale)
                server.setTrouble({.status = 503});  // paid, but the server never hears of it
            return answer(order);
        });
    const double before = coins();
    buy(3);
    ASSERT_TRUE(
        waitFor([] { return purchases()->getActiveTransaction()->getState() == TransactionState::Validating; }));
    IocContainer::reset();
    engine::Director::reset();
    IocContainer::reset();  // the last screen has asked for services on its way out
    server.setTrouble({});
    start();
    EXPECT_TRUE(goesOn());
    EXPECT_EQ(coins(), before + 1000000);
    EXPECT_EQ(file(), R"({"TRANSACTIONS_LIST_KEY":[]})");
}

TEST_F(LocalPurchases, liftTheLoyaltyStatus) {
    const auto isCelebrated = [] {
        return BasePopupLayer::isBasePopupLayerTypePresented(PopupLayerType::StatusUpgrade);
    };
    buy(1);
    ASSERT_TRUE(seesWhatHeBought());
    EXPECT_FALSE(isCelebrated()) << "a few points only";
    ASSERT_TRUE(goesOn());
    buy(4);
    ASSERT_TRUE(waitFor(isCelebrated));
    EXPECT_TRUE(goesOn());
    EXPECT_EQ(locator()->getActivePlayerService()->getActivePlayer()->getLoyaltyStatusId(), 30);
}
