/*
 * Lets two players take turns on one phone and checks that what belongs to one doesn't go to the
 * other. Payments and cards are brought to the point where the server can't hear of them; then
 * Robin logs in, and later Ada comes back and must get what is hers. Coupons are tried both ways:
 * one that each player may collect, and one whose claim is overtaken by a login. Each player has a
 * casino of his own, so a mix-up shows in its numbers.
 */
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/Promotions/PromotionsSchemeHandler.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/Model/Results/SpinResults.h"
#include "Classes/Server/SettleQueuedGameLotteryRewardService.h"
#include "Tests/Host/SharedPhone.h"

namespace {

struct SharedPhoneTest : SharedPhone {
    static constexpr double bought = 1000000;

    /// He pays, and the server never hears of it.
    void paysInVain() {
        // The store's answers stay as they are, but the sale gets a step before it. The connection
        // fails just before the store confirms, so the money is paid and the server can't be told.
        // This is for Ada only, as Robin buys later with the same answers.
        for (auto [message, answer] : host::Store::answers())
            phone.setAnswer(message, [this, answer = answer, isSale = message == "executePurchase"](const auto& order) {
                if (isSale && present == Ada)
                    loseConnection();
                return answer(order);
            });
        EXPECT_TRUE(buys());
        ASSERT_TRUE(soon([] {
            const auto* purchase = locator()->getPurchaseTransactionManager()->getActiveTransaction();
            return purchase && purchase->getState() == TransactionState::Validating;
        }));
    }
    bool buys() const {
        locator()->getControllers()->getDynamicPopupsController()->showSaleMessageForPaymentPage();
        return taps("$9.99");
    }
    std::string purchasesFile() const { return folder.path("incomplete_transactions.json"); }
};

}  // namespace

TEST_F(SharedPhoneTest, keepsAPaymentForWhoHasPaid) {
    const double before = coins(), robins = coinsOf(Robin);
    paysInVain();
    logIn(Robin);
    EXPECT_TRUE(taps("COLLECT"));
    EXPECT_TRUE(closesAll());
    // Gives the open payment time to go out under the wrong player, now that the connection is
    // back.
    player.wait(20);
    EXPECT_EQ(coinsOf(Ada), before);
    const double own = coins();
    EXPECT_GT(own, robins);
    EXPECT_TRUE(endsWith(own));

    // Ada's open payment for this product must neither block his nor be closed by it.
    EXPECT_TRUE(buys()) << "the same product";
    EXPECT_TRUE(taps("PLAY"));
    EXPECT_TRUE(endsWith(own + bought));

    logIn(Ada);
    EXPECT_TRUE(taps("PLAY"));
    EXPECT_TRUE(closesAll());
    EXPECT_TRUE(endsWith(before + bought));
    // Both payments are done, so the list must be empty.
    EXPECT_EQ(files->readFile(purchasesFile()), R"({"TRANSACTIONS_LIST_KEY":[]})");
}

TEST_F(SharedPhoneTest, keepsAPaymentOfAnEarlierVersionForWhoPlayedLast) {
    const double before = coins();
    paysInVain();
    // The program has to end before its file is changed, and to start afterwards, so that it reads
    // the changed one.
    host::endLibrary();
    std::string file = files->readFile(purchasesFile()).value_or("");
    const std::string owner = R"("userId":60982,)";
    const auto place = file.find(owner);
    ASSERT_NE(place, file.npos) << file;
    // The owner goes together with his comma, so the rest stays valid JSON.
    files->writeFile(purchasesFile(), file.erase(place, owner.size()));

    restartAs(Robin);
    EXPECT_TRUE(taps("COLLECT"));
    EXPECT_TRUE(closesAll());
    player.wait(20);
    logIn(Ada);
    EXPECT_TRUE(taps("PLAY"));
    EXPECT_TRUE(closesAll());
    EXPECT_TRUE(endsWith(before + bought));
}

TEST_F(SharedPhoneTest, keepsCardsForWhoHasPlayedThem) {
    std::string settled[2];
    server.setMethod("SettleSpins", [](const Json&) { return Json(); });  // theirs do it
    for (const Name name : {Ada, Robin})
        casinos[name].setMethod("SettleSpins", [&, name](const Json& parameters) -> Json {
            for (const Json& card : Json::parse(parameters.at(1).get<std::string>()))
                settled[name] += card.at("CardId").get<std::string>() + " ";
            return {{"StatusCode", 1}, {"PlayerZone", {{"ZoneId", 101}}}};
        });
    const auto play = [](const char* guid) {
        constexpr int zoneId = 101, cardsLeft = 5, bulkSize = 2, pollingSeconds = 20;
        auto* spin = PlayLotteryCallback::create();
        spin->setGuid(engine::String::create(guid));
        auto* card = PlayLotteryResult::create(nullptr);
        card->setPlayLotteryCallback(spin);
        locator()->getRemoteEngineServices()->getSettleQueuedGameLotteryRewardService()->settleQueuedGameLotteryReward(
            zoneId, card, cardsLeft, bulkSize, pollingSeconds, nullptr);
    };
    loseConnection();
    for (const char* guid : {"a1", "a2", "a3"})  // the last one in a bulk that isn't full
        play(guid);
    player.wait(1);
    logIn(Robin);
    play("r1");
    // r1 alone doesn't fill a bulk of 2. The wait is three times the polling interval of 20
    // seconds, after which it must have gone all the same.
    player.wait(60);
    EXPECT_EQ(settled[Ada], "");
    EXPECT_EQ(settled[Robin], "r1 ");
    // After a restart the cards can only come from what was stored, and they still have to wait
    // for Ada.
    restartAs(Robin);
    player.wait(60);
    logIn(Ada);
    // The whole text is compared, so each card must come once and in the order played.
    EXPECT_TRUE(soon([&] { return settled[Ada] == "a1 a2 a3 "; })) << settled[Ada];
    EXPECT_EQ(settled[Robin], "r1 ");
}

TEST_F(SharedPhoneTest, givesEachPlayerHisOwnCoupon) {
    // Ada has collected hers while the fixture was set up. What the phone remembers of that must
    // not keep Robin from his 37500.
    const double before = coinsOf(Robin);
    logIn(Robin);
    EXPECT_TRUE(taps("COLLECT")) << "as the player before him has done";
    EXPECT_TRUE(closesAll());
    EXPECT_TRUE(endsWith(before + 37500));
}

TEST_F(SharedPhoneTest, tellsNobodyOfAnothersCoupon) {
    casinos[Ada].setMethod("ClaimCouponByGuid", [](const Json&) -> Json {
        return {{"CouponId", "1"},
                {"GUID", "link"},
                {"Status", "Claimed"},
                {"RewardType", "Credits"},
                {"RewardValue", 4711}};
    });
    auto* link = engine::Dictionary::create();
    link->setObject(engine::String::create("2"), "type");
    link->setObject(engine::String::create("link"), "couponGuid");
    // The link comes in while Ada is here, and Robin logs in right behind it.
    locator()->getPromotionsSchemeHandler()->promotionReceived(link);
    logIn(Robin);
    const auto isTold = [&] {
        return std::ranges::any_of(player.read(), [](const std::string& text) {
            // "nvalid" fits a capital and a small first letter. Robin's casino doesn't have this
            // answer to a claim, so a refusal shown to him counts as being told, too.
            return text.find("4,711") != text.npos || text.find("nvalid") != text.npos;
        });
    };
    EXPECT_FALSE(soon(isTold));
}
