/*
 * Takes the game's services through whole round trips: a call, the request that it records, an
 * answer written by the test, and the result or the change of state that follows. The first tests
 * look at the parameters sent and at the codes that answers lead to, then at spins, favourites and
 * error reports with their limits. The last ones follow the active player, whose changes reach
 * listeners, drive the countdown to the special bonus and release calls that were waiting for him.
 * Requests are found by their number, and what depends on time moves on through frame() or the
 * frozen clock.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Parsers/GamesBundleParser.h"
#include "Classes/Model/Parsers/PlayerParser.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/AuthorizationService.h"
#include "Classes/Server/BonusServices.h"
#include "Classes/Server/ExecuteAfterPlayerUpdateService.h"
#include "Classes/Server/FavouriteGamesService.h"
#include "Classes/Server/FeatureServices.h"
#include "Classes/Server/FriendsServices.h"
#include "Classes/Server/PlayerServices.h"
#include "Classes/Server/PurchaseServices.h"
#include "Classes/Server/SpinServices.h"
#include "Classes/Server/TournamentServices.h"
#include "Classes/Server/WriteErrorToElmahService.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::String;

namespace {

struct ServicesTest : testing::Test, SampleContent, GameServer {
    // Base classes are constructed before members, so the container is asked only after
    // SampleContent and GameServer have been set up.
    IocContainer_::RemoteEngineServices* services = IocContainer::sharedInstance()->getRemoteEngineServices();

    /// Notes what its calls bring.
    struct Caller : engine::Object {
        StrongPointer<ServerAPIResult> last;
        int count = 0;
        // Results of different types are kept as their common base, so a test that needs more than
        // the base offers has to cast.
        template <class Result>
        void answered(Result* result) {
            last = result;
            ++count;
        }
        void spun(PlayLotteryResult* result, engine::Dictionary* newFigures) {
            answered(result);
            figures = newFigures;
        }
        StrongPointer<engine::Dictionary> figures;
    };
    StrongPointer<Caller> caller = engine::autoreleased(new Caller);

    template <class Result = ServerAPIResult>
    AbstractVoidDelegate1<Result*>* callback() {
        // A delegate is bound to one result type, so the type picks the matching version of
        // answered(). Services with a result type of their own need it named, as in
        // callback<AuthorizationResult>().
        return makeDelegate<Caller>(caller.getObject(), &Caller::answered<Result>, {});
    }
    int lastCode() const { return static_cast<int>(caller->last->getResultCode()); }
    // At least one request must have been recorded, since 0 - 1 wraps around to a huge index.
    std::size_t lastRequest() const { return java.requests.size() - 1; }
    static String* text(const char* characters) { return String::create(characters); }
};

}  // namespace

TEST_F(ServicesTest, sendTheirParameters) {
    // Compares the parameters as text, so even the spaces count, and then parses them. They are an
    // array while the converter is asked for a dictionary, so they are wrapped as the value of "d"
    // first. The answer at the end finishes the request, so that the next call can leave; as these
    // calls pass no callback, it also has to be handled without one.
    const auto expect = [&](const char* method, const std::string& parameters) {
        const auto sent = call(lastRequest());
        EXPECT_EQ(sent.method, method);
        EXPECT_EQ(sent.parameters, parameters) << method;
        EXPECT_TRUE(CCJSONConverter::sharedConverter()->dictionaryFrom("{\"d\":" + sent.parameters + "}")) << method;
        answer(lastRequest(), "{}");
    };
    services->getUpdatePlayerService()->updatePlayer(text("Ke\"y"), true, nullptr);
    expect("UpdatePlayerData", R"(["Ke\"y",true])");
    // A second argument of 0 is sent as null.
    services->getRouletteBonusService()->playRouletteBonus(5, 0, nullptr);
    expect("PlayRouletteBonus", "[5,null]");
    // The four arguments before the callback become three parameters, with a single null between
    // the id and the flag.
    services->getAcceptGiftService()->acceptGift(text("id"), -1, nullptr, true, nullptr);
    expect("AcceptGift", R"(["id",null,true])");
    services->getPunchProgramService()->drawPunchCollectionAndCard(nullptr);
    expect("DrawPunchCollectionAndCard", "[null]");
    services->getSettleChallengeRewardService()->settleChallengeReward(12, nullptr);
    expect("SettleChallengeReward", "[12,null]");
    // The JSON given here is sent as a string inside the array, so its quotes are escaped once
    // more. The calls with one object as their parameter below do the same.
    services->getPollDataService()->pollData(4, text(R"({"a":true})"), nullptr);
    expect("PollData", R"([4, "{\"a\":true}"])");
    services->getBoosterMultiplierService()->updateMission(text("m1"), BoosterMultiplier::MissionAPIActions::Skip,
                                                           nullptr);
    expect("UpdateBoosterMultiplierMission", R"(["{\"MissionId\":\"m1\",\"Action\":\"skip\"}"])");
    services->getPlaySocialCashbackMiniGameRoundService()->playSocialCashbackMiniGameRound(text("g"), 1, 2, false,
                                                                                           nullptr);
    expect("PlaySocialCashbackMiniGameRound",
           R"(["{\"MiniGameId\":\"g\", \"PotId\": 1, \"LastRoundId\": 2, \"AutoPlay\":false}"])");
    services->getSetDeviceProductConsumedService()->setConsumed(77, nullptr);
    expect("SetDeviceProductConsumedJSON", R"(["{\"InternalOrderId\":77}"])");
    // The request puts a 0 before the list of ids, though the caller gives no such value.
    services->getGetJackpotInfoService()->pollJackpotsInfo(engine::Array::create({text("1"), text("2")}), nullptr);
    expect("GetJackpotInfo", R"([0,["1","2"]])");
}

TEST_F(ServicesTest, tellWhatTheAnswerIsWorth) {
    // Makes a call, answers it with the given text and returns the code. In the cases below, 1 is
    // a usable answer, 2 a settings answer other than "true", 7 valid JSON of the wrong shape and
    // 8 a text that isn't JSON.
    const auto code = [&](auto&& ask, const char* reply) {
        ask();
        answer(lastRequest(), reply);
        return lastCode();
    };
    const auto pull = [&] { services->getPullGamePlayerService()->pullPlayer(callback()); };
    EXPECT_EQ(code(pull, R"({"UserId": 7})"), 1);
    EXPECT_EQ(caller->last->getPlayer()->getUserId(), 7);
    EXPECT_EQ(code(pull, "text"), 8);
    const auto settings = [&] {
        services->getUpdateDeviceSettingsService()->updateSettings(text("s"), callback<UpdateDeviceSettingsResult>());
    };
    EXPECT_EQ(code(settings, "true"), 1);
    // The answer is compared with its case, so a capital letter is enough to make it a refusal.
    EXPECT_EQ(code(settings, "True"), 2);
    const auto consumed = [&] {
        services->getSetDeviceProductConsumedService()->setConsumed(1, callback<SetDeviceProductConsumedResult>());
    };
    EXPECT_EQ(code(consumed, "{}"), 1);
    // An empty object is already enough for the result to be true.
    EXPECT_TRUE(engine::cast<SetDeviceProductConsumedResult>(caller->last.getObject())->getResult());
    // An array where an object is expected can be parsed but not used.
    EXPECT_EQ(code(consumed, "[1]"), 7);
    const auto lobby = [&] {
        services->getTournamentsLobbyService()->getTournamentsLobbyInfo(callback<TournamentsLobbyServiceResult>());
    };
    EXPECT_EQ(code(lobby, R"({"TournamentsInfo": []})"), 7);
    const auto login = [&] {
        auto* credentials = engine::autoreleased(new Credentials);
        credentials->setDeviceType(Credentials::thisPlatform);
        services->getAuthorizationService()->login(credentials, callback<AuthorizationResult>());
    };
    EXPECT_EQ(code(login, R"({"Player": {"UserId": 3}})"), 1);
    EXPECT_EQ(call(lastRequest()).method, "LoginDevice");
    // Only the device type was set in the credentials, so it is the one value among the parameters
    // and the other five are null.
    EXPECT_EQ(call(lastRequest()).parameters, R"([2,null,null,null,null,null])");
}

TEST_F(ServicesTest, aSpinComesWithItsFigures) {
    auto* zone = GameZone::create();
    zone->setZoneId(42);
    auto* service = services->getPlayLotteryService();
    // The service is tied to its zone before the first spin; the 42 comes first in the parameters.
    service->initWithGameZone(zone);
    service->playLottery(LotteryMessage::create(zone, 2.5, 25, nullptr), DELEGATE(caller.getObject(), spun));
    // The bet is written with six decimals, so 2.5 becomes 2.500000.
    EXPECT_EQ(call(0).parameters, "[42,2.500000,25,null]");
    answer(0, R"({"Guid": "g", "PlayerZone": {"Player": {"UserId": 4}}})");
    EXPECT_EQ(caller->last->getPlayer()->getUserId(), 4);
    // This is the first request for the zone, and no callback came before it, so its time stamp is
    // the text "null" and not a null pointer.
    EXPECT_EQ(caller->figures->get<String>("NumberOfRequestForGameZone")->getText(), "1");
    EXPECT_EQ(caller->figures->get<String>("FirstCallbackTimeStamp")->getText(), "null");

    service->playLottery(LotteryMessage::create(zone, 1, 25, nullptr), DELEGATE(caller.getObject(), spun));
    // The answer holds no data, so the result must have no player; user 4 from the first spin
    // would be out of date here.
    answerRaw(1, R"({"d":null})");
    EXPECT_FALSE(caller->last->getPlayer()) << "of the spin before";

    service->playLottery(LotteryMessage::create(zone, 1, 25, nullptr), DELEGATE(caller.getObject(), spun));
    answer(2, "[]");
    EXPECT_EQ(lastCode(), 7);
    // Each of the three spins has called back, the ones without a usable answer too.
    EXPECT_EQ(caller->count, 3);
}

TEST_F(ServicesTest, favouritesGrowAsTheServerSays) {
    // When the JSON has no "d", the list is created without an array of games, which isn't the
    // same as an empty array: see isPure() below.
    const auto encoded = [](const char* json, int slots) {
        auto* games = AbstractJsonParser::getArray(CCJSONConverter::sharedConverter()->dictionaryFrom(json), "d");
        return FavouriteGamesList::create(games, slots);
    };
    // An order of -1 can't be a position, so the orders move up by one: -1 becomes 0 and 1 becomes
    // 2. The two orders near the ends of the int range are left out of the encoded text and
    // mustn't decide the shift, as the negation of -2147483648 doesn't fit into an int.
    const auto* shifted = encoded(R"({"d": [{"Order": -1, "ZoneId": 5}, {"Order": 1, "ZoneId": 6},
                                            {"Order": 2000000000, "ZoneId": 7}, {"Order": -2147483648, "ZoneId": 8}]})",
                                  3);
    EXPECT_EQ(shifted->encoded()->getText(), R"([{"ZoneId":5, "Order":0}, {"ZoneId":6, "Order":2}])");
    // The list grows beyond the 3 slots that were asked for.
    EXPECT_EQ(shifted->getSize(), 4);
    EXPECT_TRUE(encoded("{}", 2)->isPure());
    EXPECT_FALSE(encoded(R"({"d": []})", 2)->isPure());

    auto* service = services->getFavouriteGamesService();
    service->init(FavouriteGamesList::create(nullptr, 2));
    service->addGameZone(0, 9, true);
    // The list is one string parameter that holds JSON, hence the escaped quotes.
    EXPECT_EQ(call(0).parameters, R"(["[{\"ZoneId\":9, \"Order\":0}]"])");
    EXPECT_EQ(service->getFirstEmptyPosition(), 1);
}

TEST_F(ServicesTest, errorsAreReportedWithinTheirLimits) {
    auto* model = IocContainer::sharedInstance()->getGamesModel();
    // Entries are separated by ";;", and a pattern from its limit by "::". The last entry has no
    // limit and mustn't disturb the others.
    model->updateGamesBundle(GamesBundleParser::parse(
        R"({"GameConfigurations": [{"Key": "ErrorTokenSessionLimit", "Value": "Timeout::3;;Failed*login::2;;bad"}]})"));
    IocContainer::sharedInstance()->getApplicationBootstrapper()->setGeneralConfiguration(configuration);
    configuration->setWriteErrorToElmahAPIEnabled(true);
    auto* service = services->getWriteErrorToElmahService();
    // The limits come from the games bundle, so it has to be in the model before this call.
    service->setupLogLimits();
    // Reports the same message five times and returns how many of them were sent. A report held
    // back by its limit leaves no new request, so there is nothing to answer then.
    const auto sentFor = [&](const char* message) {
        const std::size_t before = java.requests.size();
        for (int time = 0; time < 5; ++time) {
            service->writeErrorMessage(text("place"), text(message));
            if (java.requests.size() > before)
                answer(lastRequest(), "{}");
        }
        return java.requests.size() - before;
    };
    // One fewer than the number in the configuration gets through: two for a limit of 3, and one
    // for a limit of 2 below.
    EXPECT_EQ(sentFor("Timeout"), 2u);
    // The parts around the "*" are found in the message although they stand there in the opposite
    // order.
    EXPECT_EQ(sentFor("login has Failed"), 1u);
    // No pattern fits this message, so none of the five is held back.
    EXPECT_EQ(sentFor("a \"quoted\" one"), 5u);
    // The report is JSON within a string within the array of parameters, so it takes two rounds of
    // parsing to reach the message.
    const auto* arguments = AbstractJsonParser::getArray(
        CCJSONConverter::sharedConverter()->dictionaryFrom("{\"d\":" + call(lastRequest()).parameters + "}"), "d");
    const auto* report = CCJSONConverter::sharedConverter()->dictionaryFrom(arguments->at<String>(0)->getText());
    EXPECT_EQ(report->get<String>("errorMessage")->getText(), "a \"quoted\" one");
}

// ---- The player

namespace {

// Writes what it hears into one string, so that a comparison covers the order of the events as
// well as their values. An update reads as old credits, ">", new credits and a "!" if the flag is
// set; a missing previous player counts as 0 credits.
struct Listener : engine::Object, ActivePlayerUpdateListener, SpecialBonusActivationListener {
    std::string heard;
    void activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool flag) override {
        heard +=
            engine::format("%g>%g%s ", previous ? previous->getCredits() : 0, current->getCredits(), flag ? "!" : "");
    }
    void specialBonusTimerStarted() override { heard += "start "; }
    void specialBonusTimerUpdated(long long seconds) override { heard += std::to_string(seconds) + " "; }
    void specialBonusTimerFinished() override { heard += "end "; }
    void premiumTurboModeStarted() override {}
    void premiumTurboModeEnded() override {}
    // Returns what was heard and empties it, so the next check sees just what came since.
    std::string take() { return std::exchange(heard, {}); }
};

}  // namespace

TEST_F(ServicesTest, thePlayerHasOnePlaceWhereHeChanges) {
    auto* service = IocContainer::sharedInstance()->getActivePlayerService();
    const StrongPointer<Listener> listener = engine::autoreleased(new Listener);
    service->addListener(listener);
    // Without a player nothing is updated, and the user id stays 0.
    EXPECT_FALSE(service->updateActivePlayer(nullptr, true));
    EXPECT_EQ(service->getUserIdThreadSafe(), 0);
    service->updateActivePlayer(PlayerParser::parse(R"({"Player": {"UserId": 1, "Credits": 100, "BetOptions": [5]}})"),
                                true);
    EXPECT_EQ(listener->take(), "0>100 ");
    service->updateActivePlayer(PlayerParser::parse(R"({"Player": {"UserId": 1, "Credits": 300}})"), true);
    // An update of a player who is already there is heard twice, first without the flag and then
    // with it. The first player of all was heard once.
    EXPECT_EQ(listener->take(), "100>300 100>300! ");
    // The second player came without BetOptions, so those of the first must have been carried
    // over.
    EXPECT_TRUE(service->isSegmentedBets()) << "bet options stay";
    service->increasePlayerBalance(50);
    EXPECT_EQ(listener->take(), "300>350 ");
    EXPECT_EQ(service->getUserIdThreadSafe(), 1);
}

TEST_F(ServicesTest, theSpecialBonusCountsDown) {
    auto* model = IocContainer::sharedInstance()->getGamesModel();
    // An interval of one minute fits the player below, with 58 seconds gone and 2 to go.
    model->updateGamesBundle(
        GamesBundleParser::parse(R"({"GameConfigurations": [{"Key": "BonusMinutesInterval", "Value": "1"}]})"));
    auto* service = IocContainer::sharedInstance()->getActivePlayerService();
    const StrongPointer<Listener> listener = engine::autoreleased(new Listener);
    service->addSpecialBonusActivationListener(listener);
    service->updateActivePlayer(
        PlayerParser::parse(R"({"Player": {"UserId": 1, "SecondsFromLastBonus": 58, "SecondsToNextBonus": 2}})"), true);
    // Twelve quarters are three seconds, one more than the countdown needs, which shows that
    // nothing follows after the end.
    for (int quarter = 0; quarter < 12; ++quarter)
        frame(0.25f);
    EXPECT_EQ(listener->take(), "start 1 0 end ");
}

TEST_F(ServicesTest, theSpecialBonusCountsOnWhenAnOldAnswerComesLate) {
    IocContainer::sharedInstance()->getGamesModel()->updateGamesBundle(
        GamesBundleParser::parse(R"({"GameConfigurations": [{"Key": "BonusMinutesInterval", "Value": "1"}]})"));
    auto* service = IocContainer::sharedInstance()->getActivePlayerService();
    const auto parse = [] {
        return PlayerParser::parse(
            R"({"Player": {"UserId": 1, "SecondsFromLastBonus": 10, "SecondsToNextBonus": 50, "GameData": {}}})");
    };
    engine::Clock::freeze(1000);
    const StrongPointer<ZuvPlayer> kept = parse();  // by a popup
    engine::Clock::advance(20);
    // The player was read when 50 seconds were left, and 20 have passed since. The countdown must
    // go by the time of reading and give 30, not start again at 50.
    service->updateActivePlayer(kept, false);
    EXPECT_EQ(service->getSecondsToSpecialBonusActivation(), 30);
    engine::Clock::advance(5);
    // A copy has to keep the time at which the original was read: 50 - 25 leaves 25 seconds.
    service->updateActivePlayer(service->getActivePlayer()->copy(), false);
    EXPECT_EQ(service->getSecondsToSpecialBonusActivation(), 25);
    // New figures from outside replace the old ones and count from now, so all 40 seconds are
    // left.
    service->updatePlayerSecondsLeftToSpecialBonusActivation(20, 40, 0, 0);
    EXPECT_EQ(service->getSecondsToSpecialBonusActivation(), 40);
    // The clock is static, so a frozen one would outlast this test.
    engine::Clock::thaw();
}

TEST_F(ServicesTest, callsWaitForTheUpdatedPlayer) {
    struct Counter : engine::Object {
        int count = 0;
        void add() { ++count; }
    };
    const StrongPointer<Counter> counter = engine::autoreleased(new Counter);
    const StrongPointer<engine::CallFunction> patient = engine::CallFunction::create(counter, &Counter::add);
    const StrongPointer<engine::CallFunction> hasty = engine::CallFunction::create(counter, &Counter::add);
    auto* service = IocContainer::sharedInstance()->getExecuteAfterPlayerUpdateService();
    // The same call is handed in twice but must run once. The third has a limit of half a second
    // and doesn't wait longer for the player. One request serves them all.
    service->executeAfterPlayerUpdate(patient);
    service->executeAfterPlayerUpdate(patient);
    service->executeAfterPlayerUpdate(hasty, 0.5f);
    EXPECT_EQ(java.requests.size(), 1u);
    for (int quarter = 0; quarter < 3; ++quarter)
        frame(0.25f);
    // After 0.75 seconds the limit of the hasty call is over, and the patient one is still
    // waiting.
    EXPECT_EQ(counter->count, 1);
    answer(0, R"({"UserId": 8})");
    // The answer adds one run of the patient call and none of the hasty one, which has had its
    // turn.
    EXPECT_EQ(counter->count, 2);
    EXPECT_EQ(IocContainer::sharedInstance()->getActivePlayerService()->getActivePlayer()->getUserId(), 8);
}
