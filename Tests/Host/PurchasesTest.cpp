/*
 * Buys coins through the real client against a local store and server, and checks that each
 * purchase is paid out once and leaves nothing locked. The fixture opens the coin store and notes
 * the balance in before, which the tests compare with the balance at the end. A normal purchase is
 * tapped by its price, shows a spinner and then a popup, and its coins reach the balance after
 * that popup has gone. Tests replace single answers of the phone or the server before the step
 * that needs them.
 */
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/Features/Purchases/PurchaseTransactionManagerUIObserver.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessagesRelay.h"
#include "Host/Phone/Store.h"
#include "Tests/Host/Visit.h"

namespace {

/// A player in the coin store.
struct LocalPurchases : Visit {
    LocalPurchases() {
        enterQuietLobby();
        EXPECT_TRUE(opensStore());
        before = coins();
    }
    // Other popups are closed first, as closing them later would take the store along.
    bool opensStore() const {
        const bool isLobbyFree = closesAll();
        locator()->getControllers()->getDynamicPopupsController()->showSaleMessageForPaymentPage();
        return isLobbyFree && sees("Coin Store");
    }
    static PurchaseTransactionManager* purchases() { return locator()->getPurchaseTransactionManager(); }
    /// Nothing keeps him from playing or buying again.
    static bool isOver() {
        // Both must hold at the same moment: a manager that is done is no use to the player while
        // the spinner still blocks the screen.
        return soon([] { return !purchases()->isBusy() && !locator()->getGUIManager()->isOverlaySpinnerShown(); });
    }
    bool isNothingLeft() const {
        // Compares the whole text of the file, so any change to how the empty list is written
        // shows up here too.
        return files->readFile(folder.path("incomplete_transactions.json")) == R"({"TRANSACTIONS_LIST_KEY":[]})";
    }

    double before = 0;
};

}  // namespace

TEST_F(LocalPurchases, bringCoinsToTheBalance) {
    EXPECT_TRUE(taps("$1.99"));
    EXPECT_TRUE(locator()->getGUIManager()->isOverlaySpinnerShown());
    EXPECT_TRUE(sees("100,000 coins"));
    EXPECT_FALSE(locator()->getGUIManager()->isOverlaySpinnerShown());
    EXPECT_EQ(coins(), before) << "once he has seen it";
    EXPECT_TRUE(taps("PLAY"));
    EXPECT_TRUE(endsWith(before + 100000));
    EXPECT_TRUE(isOver());
    EXPECT_TRUE(isNothingLeft());
}

TEST_F(LocalPurchases, areChargedOnceHoweverOftenTheyArePressed) {
    EXPECT_TRUE(taps("$1.99"));
    // The result is left open on purpose: whether the second tap finds the button or not, the
    // balance must grow only once.
    player.tap("$1.99");
    EXPECT_TRUE(closesAll());
    EXPECT_TRUE(endsWith(before + 100000));
}

TEST_F(LocalPurchases, comeBackWithoutTheirOrders) {
    phone.setAnswer("requestForIncompletePurchases", [](const auto&) -> Json {
        // Both payments are for the same product and differ only in their transaction id, so each
        // counts by itself and has its own popup to dismiss.
        const auto payment = [](const char* id) -> Json {
            return {{"purchaseId", "2"}, {"externalTransactionId", id}, {"externalStatusCode", "0"}};
        };
        return {{"success", "true"}, {"purchases", {payment("s1"), payment("s2")}}};
    });
    purchases()->requestForIncompletePurchases();
    EXPECT_TRUE(sees("300,000 coins"));
    EXPECT_TRUE(taps("PLAY"));
    EXPECT_TRUE(taps("PLAY"));
    EXPECT_TRUE(endsWith(before + 2 * 300000));
}

TEST_F(LocalPurchases, ofAnotherAccountStayThere) {
    server.setMethod("UpdateDeviceCreditsOrderJSON", [](const Json& parameters) -> Json {
        // The first parameter is a string that itself contains JSON, so it has to be parsed again
        // to get at the order's id.
        const Json request = Json::parse(parameters.at(0).get<std::string>());
        return {{"InternalOrderId", request.at("iInternalOrderId")},
                {"InternalStatusCode", "settled"},
                {"GrantedCoins", 100000},
                {"Inventory", {{"Id", 1}, {"Player", {{"UserId", 4711}, {"Credits", 100000}}}}}};
    });
    EXPECT_TRUE(taps("$1.99"));
    EXPECT_TRUE(isOver());
    // Gives a late popup or a late change of the balance time to appear before their absence is
    // checked.
    player.wait(5);
    EXPECT_EQ(coins(), before);
    EXPECT_FALSE(player.findText("100,000 coins"));
    EXPECT_TRUE(isNothingLeft());
}

TEST_F(LocalPurchases, canEndUnseen) {
    auto* multiplier = locator()->getGamesModel()->getGamesBundle()->getProductById(2);
    // The name decides that no popup is shown; the product still brings its 300,000 coins.
    multiplier->setName(engine::String::create("RouletteMultiplier"));
    purchases()->add(multiplier);
    EXPECT_TRUE(isOver());
    EXPECT_FALSE(player.findText("300,000 coins"));
    EXPECT_TRUE(endsWith(before + 300000));
    EXPECT_FALSE(locator()->getPurchaseTransactionManagerUIObserver()->getCompletedTransaction()) << "its locks stay";
}

TEST_F(LocalPurchases, goOnWhenAGameOpensOverTheirPopup) {
    constexpr int aGameOpens = 1;
    EXPECT_TRUE(taps("$1.99"));
    EXPECT_TRUE(sees("100,000 coins"));
    // The popup goes without its button being pressed, and the coins must arrive all the same.
    locator()->getGUIManager()->dismissAllPopupLayers(aGameOpens);
    EXPECT_TRUE(endsWith(before + 100000));
    EXPECT_TRUE(isOver());
}

TEST_F(LocalPurchases, makeWayForTheNextOneWhateverBecomesOfThem) {
    server.setMethod("UpdateDeviceCreditsOrderJSON", [](const auto&) -> Json {
        return {{"InternalStatusCode", "in_process"}, {"GrantedCoins", 0}};
    });
    EXPECT_TRUE(taps("$1.99"));
    EXPECT_TRUE(isOver());
    EXPECT_FALSE(isNothingLeft()) << "it is looked at again in the next session";

    ASSERT_TRUE(opensStore());
    // An empty answer means that no order is created, so this purchase fails at its first step,
    // unlike the one before, which stayed in process.
    server.setMethod("CreateDeviceCreditsOrderJSON", [](const auto&) { return Json(); });
    EXPECT_TRUE(taps("$4.99"));
    EXPECT_TRUE(soon([] { return BasePopupLayer::isBasePopupLayerTypePresented(PopupLayerType::ConnectionIssue); }));
    locator()->getGUIManager()->dismissAllPopupLayers(0);
    EXPECT_TRUE(isOver());
    EXPECT_TRUE(endsWith(before));
}

TEST_F(LocalPurchases, areThankedFor) {
    EXPECT_TRUE(taps("$1.99"));
    EXPECT_TRUE(taps("PLAY"));
    EXPECT_TRUE(closesAll());
    const double bought = coins();
    // Hides the fixture's player of the same name for the rest of this test.
    auto* player = locator()->getActivePlayerService()->getActivePlayer();
    locator()->getEventMessagesRelay()->processArrivedMessages(player);  // as the next spin does
    EXPECT_TRUE(taps("COLLECT"));
    // The plain gift would be 20,000 coins, and half as much again makes 30,000.
    EXPECT_TRUE(endsWith(bought + 30000)) << "a silver player gets half as much again";
}

TEST_F(LocalPurchases, surviveASuddenEnd) {
    // Wraps the store's own answers, so it behaves as usual except for what happens on a purchase.
    // Each handler gets its own copy of the answer, because it is called long after the loop has
    // ended.
    for (auto [message, answer] : host::Store::answers())
        phone.setAnswer(message, [this, answer = answer, isSale = message == "executePurchase"](const auto& order) {
            if (isSale)
                server.setTrouble({.status = 503});  // paid, but the server never hears of it
            return answer(order);
        });
    EXPECT_TRUE(taps("$9.99"));
    // The purchase has to be waiting for the server when the library ends; earlier there would be
    // no payment to recover.
    ASSERT_TRUE(soon([] {
        const auto* purchase = purchases()->getActiveTransaction();
        return purchase && purchase->getState() == TransactionState::Validating;
    }));
    host::endLibrary();
    // Must come before the restart, or the new session couldn't reach the server either.
    server.setTrouble({});
    start();
    EXPECT_TRUE(taps("PLAY"));
    EXPECT_TRUE(endsWith(before + 1000000));
    EXPECT_TRUE(isNothingLeft());
}

TEST_F(LocalPurchases, liftTheLoyaltyStatus) {
    const auto status = [] { return locator()->getActivePlayerService()->getActivePlayer()->getLoyaltyStatusId(); };
    const int first = status();
    EXPECT_TRUE(taps("$1.99"));
    EXPECT_TRUE(taps("PLAY"));
    ASSERT_TRUE(opensStore());
    EXPECT_EQ(status(), first) << "a few points only";
    EXPECT_TRUE(taps("$19.99"));
    EXPECT_TRUE(taps("PLAY"));
    const auto closesPunchCard = [this] { return !isFree() && tapsCross(); };
    // The comma expression closes a popup in the way and then yields false, so only the text of
    // the door ends the wait.
    EXPECT_TRUE(soon([&] { return player.findText("Swipe to open") || (closesPunchCard(), false); }))
        << "the door to the new status";
    EXPECT_TRUE(closesAll());
    EXPECT_EQ(status(), 30);
}
