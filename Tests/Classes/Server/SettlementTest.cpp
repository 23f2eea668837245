/*
 * Follows played cards from the queue to their settlement. The service gathers cards into bulks
 * for one game, stores them in UserDefault and sends them; an answer then settles a bulk, has it
 * sent again or leaves it for later. play() adds a card, and restoreSettleRequestBodies() sends
 * what is still stored. restart() puts a new service in place of the old one, so that what it
 * knows can only come from the store.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/SettleQueuedGameLotteryRewardService.h"
#include "Classes/Utils/Text/JSONUtils.h"
#include "Engine/Files/UserDefault.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::String;
using testing::HasSubstr;

namespace {

/// Plays cards; the server's part is played by the test.
struct SettlementTest : testing::Test, SampleContent, GameServer {
    struct Caller : engine::Object {
        std::vector<int> codes;  // 0 for no result
        void settled(SettleQueuedGameLotteryRewardResult* result) {
            codes.push_back(result ? static_cast<int>(result->getResultCode()) : 0);
        }
    };

    static constexpr const char* accepted = R"({"StatusCode": 1, "PlayerZone": {"Player": {"UserId": 5}}})";
    static constexpr const char* askedAgain = R"({"StatusCode": 3, "PlayerZone": {}})";

    const char* options = R"({"IsMaxTotalBet": true})";
    StrongPointer<Caller> caller = engine::autoreleased(new Caller);
    StrongPointer<SettleQueuedGameLotteryRewardService> service;

    SettlementTest() { restart(); }
    /// What a new start of the program knows is what was stored.
    void restart() { service = engine::autoreleased(new SettleQueuedGameLotteryRewardService); }

    void play(const char* guid, double bonusWin = 0, int zoneId = 7, int cardsLeft = 0) {
        auto* spin = PlayLotteryCallback::create();
        spin->setGuid(String::create(guid));
        spin->setBonusWinValue(bonusWin);
        spin->setCustomOptions(String::create(options));
        auto* card = PlayLotteryResult::create(nullptr);
        card->setPlayLotteryCallback(spin);
        // The 3 is the number of cards that makes a bulk full, so a test with fewer cards sees no
        // request unless something else sends the bulk.
        service->settleQueuedGameLotteryReward(zoneId, card, cardsLeft, 3, 20, DELEGATE(caller.getObject(), settled));
    }
    std::size_t sent() const { return java.requests.size(); }
    /// As the server reads them: the bulk is JSON, and so are the options of each card in it.
    std::string optionsOfFirstCard(std::size_t request) const {
        // Three layers are undone here: the parameters are an array, its second element is a
        // string with the array of cards, and the options of a card are a string again. Wrong
        // escaping in one layer shows up as a missing card or as changed options.
        const auto* converter = CCJSONConverter::sharedConverter();
        const auto* body = converter->arrayFrom(call(request).parameters);
        const auto* cards = converter->arrayFrom(body->at<String>(1)->getText());
        const auto* first = cards->at<engine::Dictionary>(0);
        return first ? first->get<String>("CustomOptions")->getText() : "no card";
    }
};

}  // namespace

TEST_F(SettlementTest, aFullBulkIsSentOnceItsBonusIsOver) {
    play("a");
    play("b");
    // The third card fills the bulk, but its bonus win holds it back until a card without one
    // follows.
    play("c", 50);
    EXPECT_EQ(sent(), 0);
    play("d");
    ASSERT_EQ(sent(), 1);
    const std::string parameters = call(0).parameters;
    EXPECT_EQ(optionsOfFirstCard(0), options);
    EXPECT_EQ(call(0).method, "SettleSpins");
    EXPECT_THAT(parameters, HasSubstr(R"([7,"[{\"CardId\":\"a\")"));
    EXPECT_THAT(parameters, testing::EndsWith(",0,0]"));
    answer(0, accepted);
    EXPECT_EQ(caller->codes, std::vector{1});
    EXPECT_EQ(service->getQueueCount(), 0);
}

TEST_F(SettlementTest, theServerMayAskAgain) {
    for (const char* card : {"a", "b", "c"})
        play(card);
    // A StatusCode of 3 has the same bulk sent again at once. The last parameter counts these
    // repeats, from 0 in the first request to 2 in the third, and the caller hears of the final
    // answer alone.
    answer(0, askedAgain);
    answer(1, askedAgain);
    EXPECT_THAT(call(2).parameters, testing::EndsWith(",0,2]"));
    answer(2, accepted);
    EXPECT_EQ(sent(), 3);
    EXPECT_EQ(caller->codes, std::vector{1});
}

TEST_F(SettlementTest, nothingIsLostOverFailuresAndRestarts) {
    // One card doesn't fill the bulk, so nothing has been sent when the service is replaced.
    play("a");
    restart();  // killed in the middle of a bulk
    service->restoreSettleRequestBodies(DELEGATE(caller.getObject(), settled));
    ASSERT_EQ(sent(), 1);
    EXPECT_THAT(call(0).parameters, HasSubstr("CardId"));

    restart();  // killed before the answer
    service->restoreSettleRequestBodies(DELEGATE(caller.getObject(), settled));
    ASSERT_EQ(sent(), 2);
    // A request without an answer stays stored, and it goes out again with the same text.
    EXPECT_EQ(call(1).parameters, call(0).parameters);
    // Starts at 1, as request 0 belongs to the service that is gone. Each round fails one request
    // and gives the service time for a repeat; it ends when the caller has a code or no new
    // request has come.
    for (std::size_t attempt = 1; attempt < sent() && caller->codes.empty(); ++attempt) {
        fail(attempt);
        // Five rounds of five frames of 0.24 seconds are 6 seconds in short steps.
        for (int second = 0; second < 5; ++second)
            frame(0.24f), frame(0.24f), frame(0.24f), frame(0.24f), frame(0.24f);
    }
    EXPECT_EQ(caller->codes.size(), 1u) << "the caller doesn't wait for better times";
    EXPECT_EQ(service->getQueueCount(), 0) << "and play goes on";

    const std::size_t failed = sent();
    // The failed bulk has left the queue but not the store, and a new connection is enough to send
    // it.
    service->deviceManagerInternetConnectionTypeChanged(InternetConnectionTypeWiFi);
    ASSERT_EQ(sent(), failed + 1);
    answer(failed, accepted);
    restart();
    service->restoreSettleRequestBodies(DELEGATE(caller.getObject(), settled));
    EXPECT_EQ(sent(), failed + 1) << "what was accepted isn't sent again";
    // Nothing was left to restore, and the caller is told so with a call without a result.
    EXPECT_EQ(caller->codes.back(), 0);
}

TEST_F(SettlementTest, readsWhatAnEarlierVersionHasStored) {
    // Stored bodies of this form have "%i" where the number of repeats belongs, and it is filled
    // in on sending, with 0 the first time.
    engine::UserDefault::sharedUserDefault()->setStringForKey("STORED_SETTLE_REQUESTS_KEY",
                                                              R"({"STORED_SETTLE_REQUESTS_KEY":["[7,\"[]\",5,%i]"]})");
    service->restoreSettleRequestBodies(nullptr);
    ASSERT_EQ(sent(), 1);
    EXPECT_EQ(call(0).parameters, R"([7,"[]",5,0])");
}

TEST_F(SettlementTest, goesOnWithADamagedFile) {
    // The first text breaks off in the middle of the JSON; the second can be parsed, but its
    // entries aren't strings.
    for (const char* file : {R"({"STORED_SETTLE_REQUESTS_KEY":)", R"({"STORED_SETTLE_REQUESTS_KEY":[{"a":1},null]})"}) {
        engine::UserDefault::sharedUserDefault()->setStringForKey("STORED_SETTLE_REQUESTS_KEY", file);
        restart();
        service->restoreSettleRequestBodies(nullptr);
        // Refuses whatever the service may have made of the damaged entries, until the queue is
        // empty and a new card can be played.
        while (service->getQueueCount() > 0)
            answer(sent() - 1, "null");
        play("a");
        service->restoreSettleRequestBodies(nullptr);
        while (service->getQueueCount() > 0)
            answer(sent() - 1, accepted);
        EXPECT_THAT(call(sent() - 1).parameters, HasSubstr(R"(\"a\")"));
    }
}

TEST_F(SettlementTest, repairsTheOptionsThatEarlierVersionsHaveStored) {
    // The quotes within CustomOptions are escaped no further than those around it, so the string
    // ends too early and the card isn't valid JSON. The service has to mend this before it sends
    // the bulk.
    const char* card = R"({\"CardId\":\"a\",\"CustomOptions\":\"{\"IsMaxTotalBet\": true}\",\"LuckyBean\":\"\"})";
    // The "%%i" comes out of the formatting as "%i", the placeholder that a stored body has.
    auto* bodies = engine::Array::create({String::createWithFormat(R"([7,"[%s]",5,%%i])", card)});
    auto* queue = engine::Dictionary::create();
    queue->setObject(bodies, "STORED_SETTLE_REQUESTS_KEY");
    engine::UserDefault::sharedUserDefault()->setStringForKey("STORED_SETTLE_REQUESTS_KEY",
                                                              JSONUtils::makeJSONValue(queue));
    service->restoreSettleRequestBodies(nullptr);
    ASSERT_EQ(sent(), 1);
    EXPECT_EQ(optionsOfFirstCard(0), R"({"IsMaxTotalBet": true})");
}

TEST_F(SettlementTest, aBulkThatTheServerRefusesBlocksNoOther) {
    // Three games make three bulks, since a bulk holds cards of one game.
    for (const auto& [guid, zoneId] : {std::pair("a", 7), {"b", 8}, {"c", 9}})
        play(guid, 0, zoneId);
    service->restoreSettleRequestBodies(nullptr);
    // The refused bulk is set aside for this run, and the next one takes its turn.
    answer(0, "null");
    ASSERT_EQ(sent(), 2);
    answer(1, accepted);
    ASSERT_EQ(sent(), 3);
    EXPECT_THAT(call(2).parameters, testing::StartsWith("[9,"));
    answer(2, accepted);
    EXPECT_EQ(sent(), 3) << "the refused one isn't sent again and again";
    // A refusal doesn't delete the bulk: a new service finds game 7 in the store and sends it
    // again.
    restart();
    service->restoreSettleRequestBodies(nullptr);
    ASSERT_EQ(sent(), 4);
    EXPECT_THAT(call(3).parameters, testing::StartsWith("[7,"));
    // A null "d" doesn't settle the bulk, so it is there for the next start too.
    answerRaw(3, R"({"d":null})");
    restart();
    service->restoreSettleRequestBodies(nullptr);
    EXPECT_EQ(sent(), 5) << "an answer that says nothing is none";
}

TEST_F(SettlementTest, aNewLaunchKeepsTheCardsOfTheLastOne) {
    play("a");
    restart();
    // The new card is played before the old ones are restored, and storing it mustn't overwrite
    // them. The old card goes first.
    play("b");
    service->restoreSettleRequestBodies(nullptr);
    EXPECT_THAT(call(0).parameters, HasSubstr(R"(\"a\")"));
    answer(0, accepted);
    EXPECT_THAT(call(1).parameters, HasSubstr(R"(\"b\")"));
}

TEST_F(SettlementTest, aCardBetweenTwoLoginsIsThatOfWhoHasPlayedIt) {
    auto* players = locator()->getActivePlayerService();
    // The player is set before the restore, because the bulks that may be sent are those of the
    // current user.
    const auto logIn = [&](int userId) {
        auto* player = ZuvPlayer::create();
        player->setUserId(userId);
        players->updateActivePlayer(player, false);
        players->setInSession(true);
        service->restoreSettleRequestBodies(nullptr);
    };
    logIn(4);
    players->setInSession(false);
    // No session is open, but user 4 is still the last one known, so the card is stored as his. It
    // must wait while user 5 is logged in.
    play("a");
    logIn(5);
    EXPECT_EQ(sent(), 0);
    logIn(4);
    EXPECT_EQ(sent(), 1);
}

TEST_F(SettlementTest, anotherGameStartsItsOwnBulk) {
    play("a", 0, 7);
    // A card of another game closes the bulk of game 7, though it holds one card of three, and
    // sends it. The new card waits in a bulk of its own.
    play("b", 0, 8);
    ASSERT_EQ(sent(), 1);
    EXPECT_THAT(call(0).parameters, testing::StartsWith("[7,"));
    answer(0, accepted);
    service->restoreSettleRequestBodies(nullptr);
    ASSERT_EQ(sent(), 2);
    EXPECT_THAT(call(1).parameters, testing::StartsWith("[8,"));
    EXPECT_THAT(call(1).parameters, testing::Not(HasSubstr(R"(\"a\")")));
}
