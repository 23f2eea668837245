/*
 * Takes purchases through their whole life while the test plays both the server and the store. The
 * manager's requests to the server are collected and answered by hand, the store's messages are
 * fed in as JSON, and `frame` moves time on. A witness writes down each state and event in order,
 * and the tests compare that text. Unfinished orders are also kept in a file, which some tests
 * read and others write beforehand to imitate a new session. The last tests ask the purchase
 * service for local prices.
 */
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"

#include <gtest/gtest.h>

#include <fstream>

#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/Purchases/PurchaseTransactionsDAO.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Parsers/GamesBundleParser.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::Array;
using engine::String;

namespace {

/// Notes the steps: the numbers of the states, and the events between them.
struct Witness : engine::Object, PurchaseTransactionObserver {
    std::string steps;
    void note(const std::string& step) { steps += (steps.empty() ? "" : " ") + step; }
    // Empties the notes as it reads them, so each check sees only what happened since the one
    // before.
    std::string take() { return std::exchange(steps, {}); }

    void onPurchaseStarted(PurchaseTransaction*) override { note("started"); }
    void onPurchaseCancelled(PurchaseTransaction*) override { note("cancelled"); }
    void onPurchaseComplete(PurchaseTransaction*) override { note("complete"); }
    void onTransactionStateChanged(PurchaseTransaction* transaction) override {
        // States appear as bare numbers. The events beside them tell many apart: 1 waits for an
        // order, 2 is a failed order, 4 ordered, 6 not paid, 7 paid, 8 validating, 9 not valid, 11
        // valid, 14 consumed and 15 complete; 12 follows `setConsumed`.
        note(std::to_string(static_cast<int>(transaction->getState())));
    }
    void onCreateCreditsOrderFailed(PurchaseTransaction*) override { note("noOrder"); }
    void onExternalPurchaseTransactionFailed(PurchaseTransaction*) override { note("notPaid"); }
    void onValidateCreditsOrderFailed(PurchaseTransaction*) override { note("notValid"); }
    void onValidateCreditsOrderTimeout(PurchaseTransaction*) override { note("late"); }
    void onCreateCreditsOrderComplete(PurchaseTransaction*) override { note("ordered"); }
    void onExternalPurchaseTransactionComplete(PurchaseTransaction*) override { note("paid"); }
    void onPurchaseValidationComplete(PurchaseTransaction*) override { note("valid"); }
    void onSetOrderConsumedComplete(PurchaseTransaction*) override { note("consumed"); }
};

/// The test is the server and the store.
struct Purchases : testing::Test, SampleContent, GameServer {
    StrongPointer<Witness> witness = engine::autoreleased(new Witness);
    StrongPointer<PurchaseTransactionManager> manager;
    GamesBundle* bundle = locator()->getGamesModel()->getGamesBundle();

    Purchases() {
        std::ifstream file("Content/Server/games_bundle.json");
        const std::string json{std::istreambuf_iterator<char>(file), {}};
        locator()->getGamesModel()->updateGamesBundle(GamesBundleParser::parse(json.c_str()));
        // Read again, because the update may have put another bundle in place of the one that the
        // member's initializer fetched.
        bundle = locator()->getGamesModel()->getGamesBundle();
        manager = PurchaseTransactionManager::create();
        auto* services = locator()->getRemoteEngineServices();
        // The manager is created here and not taken from the locator, so its services have to be
        // handed over one by one. They are the locator's own, and their requests end up in
        // `java.requests`.
        manager->setCreateDeviceCreditsOrderService(services->getCreateDeviceCreditsOrderService());
        manager->setUpdateDeviceCreditsOrderService(services->getUpdateDeviceCreditsOrderService());
        manager->setSetDeviceProductConsumedService(services->getSetDeviceProductConsumedService());
        manager->setExternalPurchaseService(locator()->getExternalPurchaseService());
        manager->setPurchaseTransactionsDAO(locator()->getPurchaseTransactionsDAO());
        manager->addObsever(witness);
    }
    // Runs before the members and the base classes are destroyed, so the manager still has its
    // server and its files while it cleans up.
    ~Purchases() override { manager->cleanup(); }

    Product* product(long long id) const { return bundle->getProductById(id); }
    /// The latest request, with its answer.
    void serve(const char* method, const char* reply) {
        // Without a request `size() - 1` would wrap round. A failed `ASSERT` leaves only this
        // function, and the test goes on after it.
        ASSERT_FALSE(java.requests.empty()) << method;
        const auto last = java.requests.size() - 1;
        EXPECT_EQ(call(last).method, method);
        answer(last, reply);
    }
    static void store(const std::string& message, const std::string& parameters) {
        JavaLayer::say(R"({"calling_method_name":")" + message + R"(","calling_method_params":)" + parameters + "}");
        // The message is only handed over above; the frame gives it the chance to be handled
        // before the test looks at the result.
        frame();
    }
    // Status 0 means paid and 1 not paid. After 6 or 7 the outcome is open, and the manager asks
    // the store for its list of purchases.
    static void pay(const std::string& status, const std::string& id = "s1") {
        store("executePurchase", R"({"purchases":[{"externalTransactionId":")" + id + R"(","externalStatusCode":")" +
                                     status + R"(","receipt":"r","currency":"USD","price":"4.99"}]})");
    }
    /// Up to the open store.
    void order(long long productId, int orderId = 70) {
        // Expects that no other purchase is active. Otherwise the product would wait in the queue,
        // and there would be no order request to serve.
        manager->add(product(productId));
        serve("CreateDeviceCreditsOrderJSON", engine::format(R"({"InternalOrderId":%d})", orderId).c_str());
    }
    std::string file() const {
        std::ifstream stream(folder.path("incomplete_transactions.json"));
        return {std::istreambuf_iterator<char>(stream), {}};
    }
    /// Messages to the store since the last question.
    std::string said(const std::string& method) {
        std::string found;
        // Takes all messages away, including those of other methods, so two questions about the
        // same moment can't both be answered. If several match, the latest wins. `said("")`
        // matches none and is used to clear the list.
        for (const auto& message : std::exchange(java.messages, {}))
            if (message.find("\"calling_method_name\":\"" + method + "\"") != message.npos)
                found = message;
        return found;
    }
};

constexpr const char* emptyFile = R"({"TRANSACTIONS_LIST_KEY":[]})";
constexpr const char* settled =
    R"({"InternalOrderId":70,"InternalStatusCode":"settled","GrantedCoins":300000,"PaidAmount":4.99})";

}  // namespace

TEST_F(Purchases, goFromTheOrderToTheCoins) {
    auto* coins = product(2);
    // One purchase runs at a time: the two further calls cause no event until the first purchase
    // is complete.
    manager->add(coins);
    manager->add(coins);
    manager->add(product(1));
    EXPECT_EQ(witness->take(), "started 1");
    serve("CreateDeviceCreditsOrderJSON", R"({"InternalOrderId":70})");
    EXPECT_EQ(witness->take(), "4 ordered 5");
    EXPECT_NE(said("executePurchase").find(R"("internalOrderId":"70")"), std::string::npos);
    // The order is on disk before the payment, so a session that ends while the store is open can
    // be taken up again.
    EXPECT_NE(file().find(R"("internalOrderId":70)"), std::string::npos);
    pay("0");
    EXPECT_EQ(witness->take(), "7 paid 8");
    // After about seven seconds the observer hears that the validation is late. That is only a
    // notice: the state stays, and the answer that comes afterwards still counts.
    frame(7.1f);
    EXPECT_EQ(witness->take(), "late");
    serve("UpdateDeviceCreditsOrderJSON", settled);
    EXPECT_EQ(witness->take(), "11 valid");
    // The store is told to finish as soon as the server has settled the order, before the coins
    // are marked as consumed.
    EXPECT_NE(said("finishPurchaseTransaction").find("s1"), std::string::npos);
    // From here on the purchase can't be cancelled, and only `setConsumed` with its own product
    // moves it on; another product is ignored.
    EXPECT_FALSE(manager->cancel());
    manager->setConsumed(product(1));
    EXPECT_EQ(witness->take(), "");
    manager->setConsumed(coins);
    EXPECT_EQ(witness->take(), "12");
    serve("SetDeviceProductConsumedJSON", "{\"InternalOrderId\":70}");
    EXPECT_EQ(witness->take(), "14 consumed 15 complete started 1") << "the second one had waited";
    // The next purchase has already started, but it has no order number yet and so isn't in the
    // file.
    EXPECT_EQ(file(), emptyFile);
}

TEST_F(Purchases, endWhenThePlayerDoesNotPay) {
    order(2);
    witness->take();
    pay("1");
    // A purchase that wasn't paid is validated as well, so the server gets to close its order.
    // Only its answer ends the transaction and removes it from the file.
    EXPECT_EQ(witness->take(), "6 notPaid 8");
    serve("UpdateDeviceCreditsOrderJSON", R"({"InternalOrderId":70,"InternalStatusCode":"canceled"})");
    EXPECT_EQ(witness->take(), "9 notValid cancelled");
    EXPECT_FALSE(manager->isBusy());
    EXPECT_EQ(file(), emptyFile);
}

TEST_F(Purchases, inProcessWaitForTheNextStartAndHoldNobodyUp) {
    order(2);
    pay("0");
    manager->add(product(1));
    witness->take();
    serve("UpdateDeviceCreditsOrderJSON", R"({"InternalOrderId":70,"InternalStatusCode":"in_process"})");
    // For the player this purchase is over and the next one starts. Its order stays in the file,
    // unlike a cancelled one, so that a later session can ask again.
    EXPECT_EQ(witness->take(), "9 notValid cancelled started 1");
    EXPECT_NE(file().find(R"("internalOrderId":70)"), std::string::npos);
    EXPECT_TRUE(manager->cancel());
    EXPECT_FALSE(locator()->getControllers()->getDynamicPopupsController()->getPendingLock()->isLocked());
}

TEST_F(Purchases, thatWereRefusedAreCheckedAgainAndNotPaidAgain) {
    order(2);
    pay("0");
    serve("UpdateDeviceCreditsOrderJSON", R"({"InternalOrderId":70,"InternalStatusCode":"rejected"})");
    witness->take();
    said("");
    // A retry takes up the step that failed. The payment is already known, so it returns to
    // validation and sends nothing to the store, where the player would pay a second time.
    EXPECT_TRUE(manager->retry());
    frame(1.1f);
    EXPECT_EQ(witness->take(), "8");
    EXPECT_EQ(said("executePurchase"), "");
    frame(7.1f);
    EXPECT_EQ(witness->take(), "late") << "the player waits anew";
    serve("UpdateDeviceCreditsOrderJSON", settled);
    EXPECT_EQ(witness->take(), "11 valid");
}

TEST_F(Purchases, tryAgainMoreAndMoreSlowly) {
    manager->add(product(2));
    // An order number of 0 counts as a failure. The waits are the squares of the attempts: for the
    // third, nothing is sent after 8.5 seconds, and the request has gone out after 9.1.
    for (const float seconds : {1, 4, 9, 16}) {
        serve("CreateDeviceCreditsOrderJSON", R"({"InternalOrderId":0})");
        const auto requests = java.requests.size();
        frame(seconds - 0.5f);
        EXPECT_EQ(java.requests.size(), requests) << seconds;
        frame(0.6f);
        EXPECT_EQ(java.requests.size(), requests + 1) << seconds;
    }
    EXPECT_EQ(witness->take(), "started 1 2 1 2 1 2 1 2 1");
    serve("CreateDeviceCreditsOrderJSON", "{\"InternalOrderId\":0}");
    // The fifth failure in a row is reported and no longer repeated by itself. A retry by the
    // player starts with the short wait of one second again.
    EXPECT_EQ(witness->take(), "2 noOrder");
    EXPECT_TRUE(manager->retry());
    frame(1.1f);
    EXPECT_EQ(witness->take(), "1");
    EXPECT_TRUE(manager->cancel());
}

TEST_F(Purchases, areNotMixedUpByALateAnswer) {
    order(2);
    pay("0");
    // Remembers the request for order 70, since `serve` answers only the latest one. The purchase
    // is then cancelled during validation and order 71 takes its place; the answer for 70 must
    // neither credit nor change 71.
    const auto late = java.requests.size() - 1;
    EXPECT_TRUE(manager->cancel());
    order(1, 71);
    witness->take();
    answer(late, settled);
    EXPECT_EQ(witness->take(), "");
    EXPECT_EQ(manager->getActiveTransaction()->getInternalOrderId(), 71);
    pay("0", "s2");
    serve("UpdateDeviceCreditsOrderJSON", R"({"InternalOrderId":71,"InternalStatusCode":"settled","GrantedCoins":1})");
    EXPECT_EQ(witness->take(), "7 paid 8 11 valid");
}

TEST_F(Purchases, goOnInTheNextSession) {
    // What can't be continued is skipped: text that isn't an entry, and an order in state 15,
    // which is complete. Order 70 is listed twice and goes on once, with the payment from its
    // second entry.
    folder.write("incomplete_transactions.json", R"({"TRANSACTIONS_LIST_KEY":["noise",
        {"internalOrderId":69,"state":15,"productId":1},
        {"internalOrderId":70,"state":5,"productId":2},
        {"internalOrderId":70,"state":8,"productId":2,"externalStatusCode":"0","externalTransactionId":"s1"},
        {"internalOrderId":71,"state":12,"productId":5000000000}]})");
    manager->initialize();
    EXPECT_EQ(manager->getActiveTransaction()->getProduct(), product(2));
    EXPECT_EQ(witness->take(), "started");
    frame(1.1f);
    serve("UpdateDeviceCreditsOrderJSON", settled);
    // State 12 follows without a call to `setConsumed`, unlike in a purchase made during this
    // session. The work is taken up about a second after the start.
    EXPECT_EQ(witness->take(), "8 11 valid 12") << "nobody has to look at it first";
    serve("SetDeviceProductConsumedJSON", "{\"InternalOrderId\":70}");
    EXPECT_EQ(witness->take(), "14 consumed 15 complete started");
    // The number doesn't fit into 32 bits and has no product in the bundle. The id from the file
    // is enough to finish the order.
    EXPECT_EQ(manager->getActiveTransaction()->getProductId(), 5000000000) << "though it isn't sold any more";
    frame(1.1f);
    serve("SetDeviceProductConsumedJSON", "{\"InternalOrderId\":71}");
    EXPECT_EQ(file(), emptyFile);
}

TEST_F(Purchases, ofWhatIsNoLongerSoldHoldNothingUp) {
    // None of the three has a product any more. Orders 70 and 71 carry no payment and are dropped
    // one after the other, while 72 has a store transaction with status 0 and goes on to
    // validation.
    folder.write("incomplete_transactions.json", R"({"TRANSACTIONS_LIST_KEY":[
        {"internalOrderId":70,"state":4,"productId":99},
        {"internalOrderId":71,"state":6,"productId":99},
        {"internalOrderId":72,"state":6,"productId":99,"externalStatusCode":"0","externalTransactionId":"s1"}]})");
    manager->initialize();
    EXPECT_EQ(witness->take(), "started 6 notPaid cancelled started");
    frame(1.1f);
    EXPECT_EQ(witness->take(), "6 notPaid cancelled started");
    frame(1.1f);
    EXPECT_EQ(witness->take(), "7 paid 8") << "paid all the same";
}

TEST_F(Purchases, thatWaitedBehindOthersAreLookedUpInTheStore) {
    folder.write("incomplete_transactions.json", R"({"TRANSACTIONS_LIST_KEY":[
        {"internalOrderId":69,"state":12,"productId":1},
        {"internalOrderId":70,"state":5,"productId":2}]})");
    manager->initialize();
    manager->requestForIncompletePurchases();
    // This empty list comes while order 69 is active and order 70 still waits behind it. Order 70
    // is judged only by the second list, which arrives when it is the active one.
    store("requestForIncompletePurchases", R"({"success":"true","purchases":[]})");
    frame(1.1f);
    serve("SetDeviceProductConsumedJSON", "{\"InternalOrderId\":69}");
    witness->take();
    store("requestForIncompletePurchases", R"({"success":"true","purchases":[]})");
    EXPECT_EQ(witness->take(), "6 notPaid 8");
}

TEST_F(Purchases, areSettledByWhatTheStoreStillHas) {
    order(2);
    witness->take();
    pay("7");  // a payment that hangs
    EXPECT_NE(said("requestForIncompletePurchases"), "");
    // The first entry has no payload, so it is matched to the active purchase by its product. A
    // payload is the order number, which is how the second becomes order 55 in the queue. The
    // third is queued although product 99 isn't sold.
    store("requestForIncompletePurchases", R"({"success":"true","purchases":[
        {"purchaseId":"2","externalTransactionId":"s1","externalStatusCode":"0"},
        {"purchaseId":"3","externalTransactionId":"s3","externalStatusCode":"0","payload":"55"},
        {"purchaseId":"99","externalTransactionId":"s9","externalStatusCode":"0"}]})");
    const auto* active = manager->getActiveTransaction();
    EXPECT_EQ(active->getInternalOrderId(), 70) << "the store doesn't know it";
    EXPECT_EQ(active->getState(), TransactionState::Validating);
    ASSERT_TRUE(manager->getQueue()->top());
    EXPECT_EQ(manager->getQueue()->top()->getInternalOrderId(), 55);
    EXPECT_EQ(manager->getQueue()->getAllTransactions()->count(), 2u) << "what isn't sold any more was paid for, too";
}

TEST_F(Purchases, areLookedUpUntilTheStoreHasItsList) {
    // Three failed lists can still be followed by a good one, but the fourth failure counts as not
    // paid. The first round cancels its purchase so that the second can start with a new order.
    for (const int failures : {3, 4}) {
        order(2);
        witness->take();
        pay("7");
        for (int i = 0; i < failures; ++i)
            store("requestForIncompletePurchases", R"({"success":"false","purchases":[]})");
        if (failures == 4) {
            EXPECT_EQ(witness->take(), "6 notPaid 8");
            break;
        }
        store("requestForIncompletePurchases", R"({"success":"true","purchases":[
            {"purchaseId":"2","externalTransactionId":"s1","externalStatusCode":"0"}]})");
        EXPECT_EQ(manager->getActiveTransaction()->getState(), TransactionState::Validating);
        EXPECT_TRUE(manager->cancel());
    }
}

TEST_F(Purchases, thatBeginWhileTheStoreThinksAreNotJudgedByItsAnswer) {
    for (const std::string success : {"true", "false"}) {
        // The list is requested before the order exists, so an empty or failed answer says nothing
        // about this purchase. Taking it as a verdict would end a purchase whose payment is still
        // open.
        manager->requestForIncompletePurchases();
        order(2);
        witness->take();
        store("requestForIncompletePurchases", R"({"purchases":[],"success":")" + success + "\"}");
        EXPECT_EQ(witness->take(), "") << success;
        EXPECT_TRUE(manager->cancel());
    }
}

TEST_F(Purchases, areNotCreditedAgainByALateListOfTheStore) {
    order(2);
    pay("0");
    // Requested before the order is settled and answered after it, so the list still contains the
    // payment that has just been credited.
    manager->requestForIncompletePurchases();
    serve("UpdateDeviceCreditsOrderJSON", settled);
    witness->take();
    // The payment has to be recognized in two ways: by its transaction id, and by its receipt when
    // the store gives it another id. `pay` sent both `s1` and `r`.
    for (const std::string payment :
         {R"("externalTransactionId":"s1")", R"("externalTransactionId":"s8","receipt":"r")"}) {
        store("requestForIncompletePurchases", R"({"success":"true","purchases":[
            {"purchaseId":"2","externalStatusCode":"0",)" +
                                                   payment + "}]}");
        EXPECT_EQ(witness->take(), "") << payment;
        EXPECT_TRUE(manager->getQueue()->isEmpty());
        manager->requestForIncompletePurchases();
    }
    manager->setConsumed(product(2));
    EXPECT_EQ(witness->take(), "12");
}

TEST_F(Purchases, ofOneProductAreAllRecovered) {
    // An active purchase of another product keeps all four payments in the queue, where they can
    // be counted.
    order(1);
    // The second list is the same as the first and must add nothing. Payments for one product stay
    // apart by their order number or, without one, by their transaction id.
    for (int lists = 0; lists < 2; ++lists) {
        manager->requestForIncompletePurchases();
        store("requestForIncompletePurchases", R"({"success":"true","purchases":[
            {"purchaseId":"2","externalTransactionId":"s1","externalStatusCode":"0","payload":"55"},
            {"purchaseId":"2","externalTransactionId":"s2","externalStatusCode":"0","payload":"56"},
            {"purchaseId":"3","externalTransactionId":"s3","externalStatusCode":"0"},
            {"purchaseId":"3","externalTransactionId":"s4","externalStatusCode":"0"}]})");
        EXPECT_EQ(manager->getQueue()->getAllTransactions()->count(), 4u);
    }
}

TEST_F(Purchases, whoseOrderTheStoreHasLostAreKnownByTheirIdThere) {
    manager->requestForIncompletePurchases();
    store("requestForIncompletePurchases", R"({"success":"true","purchases":[
        {"purchaseId":"2","externalTransactionId":"s1","externalStatusCode":"0"},
        {"purchaseId":"2","externalTransactionId":"s2","externalStatusCode":"0"}]})");
    const auto late = java.requests.size() - 1;
    // With no payload there is no order number to send, so the request has to carry the store's
    // id.
    EXPECT_NE(call(late).parameters.find("s1"), std::string::npos);
    EXPECT_TRUE(manager->cancel());
    witness->take();
    // The answer belongs to `s1`, but `s2` is active by now. Neither had an order number to tell
    // them apart, so the answer must be tied to its own request.
    answer(late, settled);
    EXPECT_EQ(witness->take(), "");
    EXPECT_NE(call(java.requests.size() - 1).parameters.find("s2"), std::string::npos);
    serve("UpdateDeviceCreditsOrderJSON", settled);
    EXPECT_EQ(witness->take(), "11 valid");
}

TEST_F(Purchases, underWayAreNotReplacedByAnotherPaymentForTheirProduct) {
    manager->requestForIncompletePurchases();
    store("requestForIncompletePurchases", R"({"success":"true","purchases":[
        {"purchaseId":"2","externalTransactionId":"s1","externalStatusCode":"0","payload":"55"},
        {"purchaseId":"2","externalTransactionId":"s2","externalStatusCode":"0","payload":"56"}]})");
    // The first payment becomes active while the list is still being worked through. The second is
    // for the same product, but it has another order number and must queue up behind it.
    EXPECT_EQ(manager->getActiveTransaction()->getInternalOrderId(), 55);
    EXPECT_EQ(manager->getQueue()->getAllTransactions()->count(), 1u);
}

TEST_F(Purchases, leaveTheStoreWhenTheServerCallsThemInvalid) {
    order(2);
    pay("0");
    witness->take();
    said("");
    serve("UpdateDeviceCreditsOrderJSON", R"({"InternalOrderId":70,"InternalStatusCode":"invalid"})");
    // The verdict has no visible effect yet: the manager first waits for the store's list. The
    // payment is then finished under the id it has there, `s8`, and not under the `s1` it was paid
    // with.
    EXPECT_EQ(witness->take(), "");
    store("requestForIncompletePurchases",
          R"({"purchases":[{"purchaseId":"2","externalTransactionId":"s8","externalStatusCode":"0"}]})");
    EXPECT_NE(said("finishPurchaseTransaction").find("s8"), std::string::npos);
    EXPECT_EQ(witness->take(), "9 notValid");
}

TEST_F(Purchases, leaveTheStoreAlsoWhenItHasForgottenThatTheyAreOver) {
    // The list is empty this time, so the payment has to be finished under the id that is already
    // known.
    const auto isConsumedAgain = [&] {
        serve("UpdateDeviceCreditsOrderJSON", R"({"InternalOrderId":70,"InternalStatusCode":"invalid"})");
        store("requestForIncompletePurchases", R"({"success":"true","purchases":[]})");
        return said("finishPurchaseTransaction").find("s1") != std::string::npos;
    };
    order(2);
    pay("0");
    serve("UpdateDeviceCreditsOrderJSON", settled);
    manager->setConsumed(product(2));
    serve("SetDeviceProductConsumedJSON", "{\"InternalOrderId\":70}");
    EXPECT_FALSE(manager->isBusy());
    said("");
    // Two rounds, because handling the payment once must not make the manager forget that order 70
    // was the player's own; the second round depends on that.
    for (int start = 0; start < 2; ++start) {
        manager->requestForIncompletePurchases();
        store("requestForIncompletePurchases", R"({"success":"true","purchases":[
            {"purchaseId":"2","externalTransactionId":"s1","externalStatusCode":"0","payload":"70"}]})");
        EXPECT_TRUE(isConsumedAgain()) << "else the player can't buy it any more";
        manager->cancel();
    }
}

TEST_F(Purchases, ofAnEarlierVersionAreThePlayersOwn) {
    // The entry doesn't say whose order it is, and the player may still finish it. The stream is a
    // temporary, so the file is closed before `initialize` reads it.
    std::ofstream(folder.path("incomplete_transactions.json")) << R"({"TRANSACTIONS_LIST_KEY":[
        {"internalOrderId":71,"state":8,"productId":2,"externalTransactionId":"s1","externalStatusCode":"0"}]})";
    manager->initialize();
    for (int second = 0; second < 3; ++second)
        frame(1);
    serve("UpdateDeviceCreditsOrderJSON", R"({"InternalOrderId":71,"InternalStatusCode":"invalid"})");
    store("requestForIncompletePurchases", R"({"success":"true","purchases":[]})");
    EXPECT_NE(said("finishPurchaseTransaction").find("s1"), std::string::npos);
}

TEST_F(Purchases, stayInTheStoreWhenTheirOrderIsAnothers) {
    manager->requestForIncompletePurchases();
    // Order 55 was not made here and isn't in the file. After the verdict it is dropped without
    // telling the store to finish it, so the payment remains there for whoever made the order.
    store("requestForIncompletePurchases", R"({"success":"true","purchases":[
        {"purchaseId":"2","externalTransactionId":"s8","externalStatusCode":"0","payload":"55"}]})");
    serve("UpdateDeviceCreditsOrderJSON", R"({"InternalOrderId":55,"InternalStatusCode":"invalid"})");
    EXPECT_FALSE(manager->isBusy());
    EXPECT_EQ(said("finishPurchaseTransaction"), "");
    EXPECT_EQ(file(), emptyFile);
}

TEST_F(Purchases, areKnownByTheirOrderWhenTheyComeThroughLate) {
    const auto logIn = [](int userId) {
        auto* player = ZuvPlayer::create();
        player->setUserId(userId);
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
    };
    auto* payments = manager->getPurchaseTransactionsDAO();
    logIn(1);
    // Status 6 leaves open whether the payment will come through, so the cancelled order is
    // remembered with its player: it belongs to another for user 2, but not for user 1. Status 1
    // is final. Both rounds use order 70, so the second also shows that the entry from the first
    // is gone.
    for (const auto& [status, mayComeThrough] : {std::pair("6", true), {"1", false}}) {
        order(2);
        pay(status);
        if (mayComeThrough)
            store("requestForIncompletePurchases", R"({"success":"true","purchases":[]})");
        serve("UpdateDeviceCreditsOrderJSON", R"({"InternalOrderId":70,"InternalStatusCode":"canceled"})");
        EXPECT_FALSE(manager->isBusy());
        logIn(2);
        EXPECT_EQ(payments->isOfAnother(70, nullptr), mayComeThrough) << status;
        logIn(1);
        EXPECT_FALSE(payments->isOfAnother(70, nullptr));
    }
}

// ---- Prices

namespace {

struct Asker : engine::Object {
    int answers = 0;
    // Ignores the products and counts the calls: the tests care about how often and when an answer
    // comes, and read the prices from the products themselves.
    void priced(Array*) { ++answers; }
};

}  // namespace

TEST_F(Purchases, bringPricesInThePlayersCurrency) {
    const StrongPointer<Asker> asker = engine::autoreleased(new Asker);
    auto* service = locator()->getExternalPurchaseService();
    const StrongPointer<Array> products = Array::create({product(1), product(2), product(3)});
    service->getLocalizedPriceForProducts(products, asker, &Asker::priced);
    // With local prices switched off the caller is still answered, at once and without a question
    // to the store.
    EXPECT_EQ(asker->answers, 1) << "switched off";
    EXPECT_EQ(said("requestForPrice"), "");

    configuration->setLocalizedPricesEnabled(true);
    // Lets the service report missing products as a request, which the test can read below.
    configuration->setWriteErrorToElmahAPIEnabled(true);
    service->getLocalizedPriceForProducts(products, asker, &Asker::priced);
    EXPECT_NE(said("requestForPrice").find(R"("productIds":["1","2","3"])"), std::string::npos);
    store("requestForPrice", R"({"currencyCode":"EUR","currencySymbol":"E","products":{
        "1":{"price":"1.79","formatted":"1.79 E"},"2":{"price":"4.49"}}})");
    EXPECT_EQ(asker->answers, 2);
    EXPECT_EQ(product(1)->getLocalizedPrice(), 1.79);
    // A price needs its formatted text as well. Product 2 has only the number, so it keeps 0 and
    // is asked for again later.
    EXPECT_EQ(product(2)->getLocalizedPrice(), 0) << "half a price";
    ASSERT_FALSE(java.requests.empty());
    const auto report = call(java.requests.size() - 1).parameters;
    EXPECT_NE(report.find("not found in store: 3, response null: 0"), std::string::npos) << report;

    EXPECT_FALSE(product(3)->getLocalizedCurrencyCode()) << "a currency without a price";

    const auto requests = java.requests.size();
    // Product 1 is known by now, so only 2 and 3 are asked for. Both callers ask before the store
    // answers, and its one answer has to reach each of them.
    service->getLocalizedPriceForProducts(products, asker, &Asker::priced);
    const StrongPointer<Asker> other = engine::autoreleased(new Asker);
    service->getLocalizedPriceForProducts(products, other, &Asker::priced);
    EXPECT_NE(said("requestForPrice").find(R"("productIds":["2","3"])"), std::string::npos);
    store("requestForPrice", R"({"currencyCode":"EUR","currencySymbol":"E","products":{
        "2":{"price":"4.49","formatted":"4.49 E"},"3":{"price":"8.99","formatted":"8.99 E"}}})");
    EXPECT_EQ(other->answers, 1) << "everybody is answered";
    service->getLocalizedPriceForProducts(products, asker, &Asker::priced);
    // One answer while switched off, one for each of the two lists, and one at once now that no
    // price is missing.
    EXPECT_EQ(asker->answers, 4) << "all are known";
    EXPECT_EQ(said("requestForPrice"), "");
    EXPECT_EQ(java.requests.size(), requests) << "nothing is missing";
}

TEST_F(Purchases, areOfferedWithoutPricesWhenTheStoreIsSilent) {
    configuration->setLocalizedPricesEnabled(true);
    const StrongPointer<Asker> asker = engine::autoreleased(new Asker);
    auto* service = locator()->getExternalPurchaseService();
    const StrongPointer<Array> products = Array::create({product(1)});
    service->getLocalizedPriceForProducts(products, asker, &Asker::priced);
    service->getLocalizedPriceForProducts(products, asker, &Asker::priced);
    // The store gets about ten seconds: nobody is answered after 9, and after 11 each of the two
    // questions has its answer, though they come from the same asker.
    frame(9);
    EXPECT_EQ(asker->answers, 0);
    frame(2);
    EXPECT_EQ(asker->answers, 2);
    service->getLocalizedPriceForProducts(products, asker, &Asker::priced);
    // After this silence a new question doesn't wait again. The prices that arrive later are kept
    // in the product, but they cause no further call.
    EXPECT_EQ(asker->answers, 3) << "at once";
    store("requestForPrice", R"({"currencyCode":"EUR","currencySymbol":"E","products":{
        "1":{"price":"1.79","formatted":"1.79 E"}}})");
    EXPECT_EQ(asker->answers, 3);
    EXPECT_EQ(product(1)->getLocalizedPrice(), 1.79) << "for the next time";
}
