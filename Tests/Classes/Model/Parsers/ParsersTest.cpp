/*
 * Pins down what the parsers make of the server's answers. Most tests feed in a small JSON text
 * that mixes good entries with missing, empty or mistyped ones, and check both the values read and
 * the defaults that replace the rest. Whether an empty list becomes null or an empty array differs
 * from field to field, so these expectations are the contract for the callers. The last two tests
 * push damaged texts through readAsEveryAnswer, where coming back without a crash is the whole
 * check.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Model/Parsers/BonusLotteryParsers.h"
#include "Classes/Model/Parsers/DynamicBonusesParser.h"
#include "Classes/Model/Parsers/EventMessagesParser.h"
#include "Classes/Model/Parsers/FriendsParsers.h"
#include "Classes/Model/Parsers/GamesBundleParser.h"
#include "Classes/Model/Parsers/GeneralConfigurationParser.h"
#include "Classes/Model/Parsers/GetTopPlayersParser.h"
#include "Classes/Model/Parsers/LoginParser.h"
#include "Classes/Model/Parsers/OpenZoneParser.h"
#include "Classes/Model/Parsers/PlayLotteryParser.h"
#include "Classes/Model/Parsers/PlayerParser.h"
#include "Classes/Model/Parsers/PublishCouponParser.h"
#include "Classes/Model/Parsers/PurchaseParsers.h"
#include "Classes/Model/Parsers/RoundPropertiesParser.h"
#include "Classes/Model/Parsers/SecuredMethodParser.h"
#include "Classes/Model/Parsers/SettleParsers.h"
#include "Classes/Model/Parsers/SocialCashbackParser.h"
#include "Classes/Model/Parsers/TournamentsParser.h"
#include "Classes/Model/Player/DynamicBonus.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Model/Product.h"
#include "Classes/Model/Results/AuthorizationResult.h"
#include "Classes/Model/SmallEntities.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Time/CCDate.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Director/Director.h"
#include "Tests/Classes/Model/Parsers/EveryAnswer.h"

using engine::String;

namespace {

struct ParsersTest : testing::Test {
    engine::AutoreleasePool pool;
    // Some parsers and tests write to the shared container. Resetting it keeps one test's player
    // and tables out of the next, and happens while the pool still exists.
    ~ParsersTest() override {
        IocContainer::reset();
        engine::Director::reset();
    }
};

}  // namespace

TEST_F(ParsersTest, readsThePlayer) {
    auto* player = PlayerParser::parse(R"({"Player": {"UserId": 9007199254740000, "Credits": 1500.5, "Rank": 12,
        "TotalRounds": 12.7, "DefaultTotalBet": 125.9, "BetOptions": [], "GameData": {"OptIn": 1, "IsLike": true},
        "ActiveBenefits": {"PremiumXP": "{\"a\":1}", "TurboBonus": {"b": 2}},
        "Messages": [{"Id": 1, "Priority": 5}, {"Id": 2, "Priority": 1}, 7, {"Id": 3, "Priority": 5}]}})");
    ASSERT_TRUE(player);
    // Just below 2 to the power of 53, so even a double holds this id exactly.
    EXPECT_EQ(player->getUserId(), 9007199254740000);
    EXPECT_EQ(player->getCredits(), 1500.5);
    EXPECT_EQ(player->getRank()->getText(), "12");
    // Fractions are cut off, not rounded: 12.7 gives 12 and 125.9 below gives 125.
    EXPECT_EQ(player->getTotalRounds(), 12);
    EXPECT_EQ(player->getDefaultTotalBet(), 125);
    // The empty list comes out as null, so callers need a null check and not a count.
    EXPECT_EQ(player->getBetOptions(), nullptr);
    // A number that is absent from the answer reads as -1 here, but as 0 for the membership value
    // in the game data.
    EXPECT_EQ(player->getVisits(), -1);
    EXPECT_EQ(player->getGameData()->getOptIn(), 1);
    EXPECT_EQ(player->getGameData()->getVIPMembershipValue(), 0);
    // The benefit is expected as text that holds JSON. The turbo bonus is a plain object and is
    // not taken.
    EXPECT_TRUE(player->getActiveBenefits()->getPremiumXP());
    EXPECT_FALSE(player->getActiveBenefits()->getTurboBonus());
    std::vector<int> order;
    for (auto* message : player->getMessages()->all<EventMessage>())
        order.push_back(message->getIdValue());
    // Sorted by rising priority, and equal priorities keep their order: 5, 1, 5 puts message 2
    // first and then 1 and 3. The bare 7 is skipped.
    EXPECT_EQ(order, (std::vector{2, 1, 3}));

    EXPECT_EQ(PlayerParser::parse(R"({"Player": "none"})"), nullptr);
    EXPECT_EQ(PlayerParser::parse("<html>"), nullptr);
    // Here the player's fields lie at the top level, without a "Player" around them.
    EXPECT_EQ(SettleBonusParser::parse(R"({"UserId": 7})")->getUserId(), 7);
    // Credits alone do not make a player, as there is no user id.
    EXPECT_EQ(SettleGameLotteryRewardParser::parse(R"({"Credits": 0})"), nullptr)
        << "no answer is a player by accident";
}

TEST_F(ParsersTest, playerUpdatesBringNewerTables) {
    auto* model = IocContainer::sharedInstance()->getGamesModel();
    // The model needs a bundle first, since the player's tables are put into that one.
    model->updateGamesBundle(GamesBundleParser::parse(R"({"GameZones": [{"ZoneId": 1, "Name": "room"}]})"));
    // The returned player is ignored on purpose: parsing alone has to bring the ranks and
    // configurations into the model.
    PlayerParser::parse(R"({"Player": {"UserId": 1, "GameRanks": [{"Rank": "3", "MaxBet": 500}],
                            "GameConfigurations": [{"Key": "A", "Value": 5}]}})");
    EXPECT_EQ(model->getGamesBundle()->getGameRanks()->at<GameRank>(0)->getMaxBet(), 500);
    EXPECT_EQ(model->getGamesBundle()->getGameConfigurationsBundle()->getInt("A", 0), 5);
}

TEST_F(ParsersTest, readsTheCatalogue) {
    auto* bundle = GamesBundleParser::parse(R"({
        "GameConfigurations": [{"Key": "A", "Value": "1"}, {"Key": "A", "Value": "2"}, {"Key": "B"}, 3,
            {"Key": "EntitlementHiddenGiftData", "Value": "[{\"key\": \"egg\", \"RewardType\": \"Credits\"}]"}],
        "GameZones": [{"ZoneId": 1, "Name": "room", "SubZones": [
            {"ZoneId": 42, "MinRank": 20, "ZoneData": {"FrameColor": "FF0000", "CrossRoundPercentageFromTotalBet": 25}},
            {"ZoneId": 43, "SubZones": []}]}],
        "Products": [{"Id": 5, "PremiumPrice": 4.99, "ProductData": {"Credits": 700}}, 8],
        "ProductCategories": [{"TypeId": 1, "RecommendedPricesByLoyalty": "1=0.99;1=1.99;2=4.99"}],
        "EconomyProfile": {"Id": 3, "TotalBetOptions": "100;200;;500;"}})");
    // The key comes twice and the later value wins.
    EXPECT_EQ(bundle->getGameConfigurationsBundle()->getInt("A", 0), 2);
    // The gifts are a list written as text inside a configuration value, so that text is parsed a
    // second time.
    EXPECT_EQ(bundle->getHiddenGifts()->count(), 1u);
    const auto* games = bundle->getGameZones()->at<GameZone>(0)->getSubZones();
    const auto* data = games->at<GameZone>(0)->getZoneData();
    EXPECT_EQ(games->at<GameZone>(0)->getMinRank()->getText(), "20");
    EXPECT_EQ(data->getFrameColor(), engine::Color3(255, 0, 0));
    EXPECT_EQ(data->getCrossRoundType(), 25);
    // Platform and icon visibility are missing from the zone data, and these are their defaults.
    EXPECT_EQ(data->getPlatformAvailability(), 255);
    EXPECT_TRUE(data->getIsGameIconVisible());
    // An empty list of zones becomes null.
    EXPECT_EQ(games->at<GameZone>(1)->getSubZones(), nullptr);
    ASSERT_EQ(bundle->getProducts()->count(), 1u);
    // Rounded to the nearest whole, 4.99 to 5, unlike the player's rounds, which are cut off.
    EXPECT_EQ(bundle->getProducts()->at<Product>(0)->getPremiumPrice(), 5);
    EXPECT_EQ(bundle->getProducts()->at<Product>(0)->getCreditsFromProductData(), 700);
    const auto* prices = bundle->getProductCategories()->at<ProductCategory>(0)->getRecommendedPricesByLoyalty();
    // A repeated key adds to its list instead of replacing it: "1" has both 0.99 and 1.99.
    EXPECT_EQ(prices->get<engine::Array>("1")->count(), 2u);
    // Three numbers give four options, so one of the empty pieces between the semicolons is
    // counted too.
    EXPECT_EQ(bundle->getEconomyProfile()->getTotalBetOptions()->count(), 4u);
    EXPECT_EQ(GamesBundleParser::parse("[]"), nullptr);
}

TEST_F(ParsersTest, readsMessages) {
    // Has to come before the parsing, because the "device_type" part of the template path turns
    // into the name of this device.
    IocContainer::sharedInstance()->getDeviceTypeRulePolicy()->setDeviceType(DeviceType::Tablet);
    auto* messages = EventMessagesParser::parse(R"({"Messages": [{"Id": 4, "SecondsLeft": 1,
        "TemplatePath": "popups/device_type/sale.json", "Data": {"VisualVersion": 3, "TurnIndex ": 4, "IsFBLike": false,
        "Sale": {"SaleCategory": 20007, "BoxesType": "Unknown"}, "Coupons": [{"Win": 0, "RewardValue": 50}],
        "TournamentData": {"Participants": 2000000000, "Places": {"Place3": {}, "Place1": {"WinValue": 9}, "Place03": {}}}}}]})");
    auto* message = messages->at<EventMessage>(0);
    EXPECT_TRUE(message->getHasTimer());
    EXPECT_EQ(message->getTemplatePath()->getText(), "popups/tablet/sale.json");
    const auto* data = message->getData();
    // One field of the answer feeds two getters, this one as a number and the next as text.
    EXPECT_EQ(data->getVisualsVersion(), 3);
    EXPECT_EQ(data->getVisualVersion()->getText(), "3");
    // The key in the answer ends with a space, which is part of it.
    EXPECT_EQ(data->getTurnIndex(), 4);
    // A missing multiplier is 1, so multiplying by it changes nothing.
    EXPECT_EQ(data->getPrizeMult(), 1);
    // Three states: false is a real "No", while the absent field below is "Any".
    EXPECT_EQ(data->getIsFbLiked(), kSpecificValue::No);
    EXPECT_EQ(data->getIsFbConnected(), kSpecificValue::Any);
    EXPECT_EQ(data->getAllGamesFeatured(), EventMessageData::notFeatured);
    // A single number instead of a list becomes a list with one text in it.
    EXPECT_EQ(data->getSale()->getSaleCategories()->at<String>(0)->getText(), "20007");
    // A name that is not known falls back to the gradual type and does not fail.
    EXPECT_EQ(data->getSale()->getBoxesType(), EventMessageSaleBoxesType::Gradual);
    // A win of 0 gives way to the reward value.
    EXPECT_EQ(data->getCoupons()->at<GameCouponPublish>(0)->getWin(), 50);
    // "Place3" and "Place03" are the same place, so three keys make two places. The number of
    // participants does not add places either.
    ASSERT_EQ(data->getTournamentData()->getPlaces()->count(), 2u);
    // Ordered by the number in the key, so "Place1" leads although it was written second.
    EXPECT_EQ(data->getTournamentData()->getPlaces()->at<TournamentPlace>(0)->getWinValue(), 9);
    // No messages at all is null, but a list in which nothing is usable is an empty array, as the
    // next line shows.
    EXPECT_EQ(EventMessagesParser::parse(R"({"Messages": []})"), nullptr);
    EXPECT_EQ(EventMessagesParser::parse(R"({"Messages": [1]})")->count(), 0u);
}

TEST_F(ParsersTest, readsASpin) {
    const char* answer = R"({"Guid": "g", "WinValue": 10, "XpPoints": 120, "Cells": [{"Id": 1}],
        "Wheels": [{"Options": [{"Id": 1}, {"Id": 2}]}, {}], "Dials": [], "Jackpots": [{"Key": "mini"}],
        "Icons": [{"Id": 7, "RewardType": "WildCard", "Data": {"Multiplier": 2}}],
        "PlayerZone": {"Credits": 1500.9, "PlayerZoneData": {"StickyWild": {"2": 1, "x": 2}}}})";
    auto* spin = PlayLotteryParser::create()->parse(answer);
    EXPECT_EQ(spin->getBet(), -1);
    EXPECT_EQ(spin->getPoints(), 120);
    // Neutral when absent, in contrast to the bet, whose -1 marks it as not given.
    EXPECT_EQ(spin->getBoosterMultiplier(), 1);
    // The object is there even though the answer does not mention it, so it can be asked without a
    // null check.
    EXPECT_TRUE(spin->getLuckyBean()->isEmpty());
    EXPECT_EQ(spin->getSteps()->count(), 1u);
    // The empty wheel still counts, which keeps the wheels at their positions.
    EXPECT_EQ(spin->getWheels()->count(), 2u);
    // An empty list stays an empty array here, unlike the player's bet options.
    EXPECT_EQ(spin->getDials()->count(), 0u);
    EXPECT_EQ(spin->getIcons()->at<GameLottery>(0)->getRewardType(), RewardType::WildCard);
    EXPECT_EQ(spin->getIcons()->at<GameLottery>(0)->getData()->getMultiplier(), 2);
    // The zone's credits lose their fraction, whereas the player's 1500.5 is kept.
    EXPECT_EQ(spin->getPlayerZone()->getCredits(), 1500);
    // The guid belongs to the answer around the zone, so the text saved with the zone reaches
    // beyond the zone's own part.
    EXPECT_NE(spin->getPlayerZone()->getSerializedJSON()->getText().find("\"Guid\":\"g\""), std::string::npos);
    EXPECT_EQ(spin->getPlayerZone()->getPlayerZoneData()->getStickyWild()->count(), 2u);
    EXPECT_EQ(PlayLotteryParser::create()->parse("[1]"), nullptr);
}

TEST_F(ParsersTest, readsASpinOverSeveralFrames) {
    struct Receiver : engine::Object {
        void received(PlayLotteryCallback* spin, engine::Dictionary*) {
            ++count;
            // Holds the spin beyond the callback, for the checks after the last frame.
            last = spin;
        }
        int count = 0;
        StrongPointer<PlayLotteryCallback> last;
    };
    // Held by strong pointers, so that neither the receiver nor the parser depends on the pool
    // while the frames pass.
    const StrongPointer<Receiver> receiver = engine::autoreleased(new Receiver);
    const StrongPointer<PlayLotteryParser> parser = PlayLotteryParser::create();
    parser->parse(R"({"Guid": "first"})", receiver, &Receiver::received);
    // Started before a frame has run, so it takes the place of the first parse, whose callback
    // must not come any more.
    parser->parse(R"({"Guid": "second", "Icons": [{"Id": 1}]})", receiver, &Receiver::received);
    for (int frame = 0; frame < 10; ++frame)
        engine::Director::sharedDirector()->stepFrame(0.01f);
    // Ten frames bring one call and not two, and it carries the second answer.
    ASSERT_EQ(receiver->count, 1);
    EXPECT_EQ(receiver->last->getGuid()->getText(), "second");
    EXPECT_EQ(receiver->last->getIcons()->count(), 1u);
}

TEST_F(ParsersTest, readsTheOpeningOfAGame) {
    auto* game = OpenZoneParser::parse(R"({"BallsMultipliers": [{"Ball": 1, "Multiplier": 2}, {"Ball": 3}],
        "ScatterOptions": [{"Ball": 9}], "BonusOptions": [[{"Id": 1}, 5, {"Id": 2}], []],
        "Settings": "{\"SemiOfflineSettings\": {\"Enabled\": false, \"SettleCreateBulkSize\": 20,
                     \"SettlePollingIntervalSeconds\": 7.5}}", "Cards": [{"Guid": "a"}, {"Guid": "b"}]})",
                                       nullptr);
    ASSERT_TRUE(game);
    // Two ball multipliers and one scatter option share the table.
    EXPECT_EQ(game->getPayTable()->count(), 3u);
    // The name follows the position, counted from 0, and not the "Ball" value, which is 3 in the
    // second entry.
    EXPECT_EQ(game->getPayTable()->at<PayTableItem>(1)->getName()->getText(), "Ball1");
    // The 5 costs more than itself: of the two proper options around it one is left.
    EXPECT_EQ(game->getBonusOptions()->at<engine::Array>(0)->count(), 1u);
    // The queue is on although the settings say "Enabled": false, so that flag alone does not
    // decide it.
    EXPECT_TRUE(game->getSpinsQueue()->getIsEnabled());
    EXPECT_EQ(game->getSpinsQueue()->getSettleBulkSize(), 20);
    EXPECT_EQ(game->getSpinsQueue()->getAvailableCards()->count(), 2u);

    auto* plain = OpenZoneParser::parse(R"({"Cards": [{}]})", nullptr);
    EXPECT_FALSE(plain->getSpinsQueue()->getIsEnabled());
    // The card has no guid and is not available, and the queue stays off.
    EXPECT_EQ(plain->getSpinsQueue()->getAvailableCards()->count(), 0u);
}

TEST_F(ParsersTest, readsHowReelsMove) {
    auto* properties = RoundPropertiesParser::parse(jsonObjectFrom(R"({"Reels": [
        {"Anticipation": {"Dependencies": {"TriggeredByReels": [], "DelayedByReels": [0, "2"]}},
         "Mode": {"Normal": {"Angle": 3, "Rise": {"Height": 0.1}}}}, {}, 5, {}]})"));
    // Reading stops at the first entry that is not an object: the first two reels are in, the 5
    // and the reel behind it are not.
    ASSERT_EQ(properties->getReels()->count(), 2u);
    auto* reel = properties->getReels()->at<ReelRoundProperties>(0);
    // A missing delay is -1, which sets it apart from a real delay of 0. A missing bounce height
    // is plainly 0.
    EXPECT_EQ(reel->getFastStop().delayAfterResponse, -1);
    EXPECT_EQ(reel->getFastStop().bounce.height, 0);
    // An empty list of triggers turns into a single -1, so the vector is not empty.
    EXPECT_EQ(reel->getAnticipation().dependencies.triggeredByReels, std::vector{-1});
    // Reel numbers may come as text too: "2" is read as 2.
    EXPECT_EQ(reel->getAnticipation().dependencies.delayedByReels, (std::vector{0, 2}));
    auto* mode = reel->getModes()->get<RoundModeProperties>("Normal");
    EXPECT_TRUE(mode->getCanHaveAnticipation());
    // The rise is given but has no rate, hence -1. The mode has no "Max" at all, and its speed is
    // 0.
    EXPECT_EQ(mode->getRise().rate, -1);
    EXPECT_EQ(mode->getMax().speed, 0);
}

TEST_F(ParsersTest, readsALogin) {
    auto* login = LoginParser::parse(R"({"Player": {"UserId": 5}, "SessionData": "s",
        "DeviceSettings": "{\"AllowNotifications\": false}", "DataDictionary": {"GameZones": [{"ZoneId": 1}]},
        "PendingRequest": [{"RequestId": "a", "SenderId": 3, "SenderFirstName": "x", "SenderLastName": "y",
                            "SenderSquarePicURL": "z"}, 1, {"Key": {"RequestIdToken": "b"}, "Sender": {"UserId": 8}}]})");
    EXPECT_TRUE(login->isSuccess());
    EXPECT_EQ(login->getPlayer()->getUserId(), 5);
    // The device settings are JSON inside a text and need a second parse.
    EXPECT_FALSE(login->getAllowNotifications());
    EXPECT_EQ(login->getGamesBundle()->getGameZones()->count(), 1u);
    const auto requests = login->getPendingRequest()->all<PendingRequest>();
    ASSERT_EQ(requests.size(), 2u);
    // The later request comes first. The two also differ in shape: "a" has its sender in flat
    // fields, "b" in nested objects, and the 1 between them is dropped.
    EXPECT_EQ(requests[0]->getRequestId()->getText(), "b");
    EXPECT_EQ(requests[1]->getSender()->getUserId(), 3);

    // Even then there is a result object to ask, so callers look at its success and not for null.
    EXPECT_FALSE(LoginParser::parse("<html>")->isSuccess()) << "an unreadable login is no login";
    EXPECT_EQ(LoginParser::parse(R"({"SessionData": "s"})")->getPlayer(), nullptr);
}

TEST_F(ParsersTest, readsTheGeneralConfiguration) {
    // An empty object is a valid configuration, and what follows are the defaults that the app
    // then runs with.
    auto* empty = GeneralConfigurationParser::parse("{}");
    EXPECT_EQ(empty->getAppId()->getText(), "0");
    EXPECT_EQ(empty->getAgeGateConfiuration()->getText(), "{}");
    EXPECT_EQ(empty->getRequestRetryDelayLogic()->getText(), "fixed");
    EXPECT_EQ(empty->getRequestRetrySilentAttempts(), 3);
    EXPECT_EQ(empty->getMaxPaused(), 6);
    // Tournaments are off until the server speaks of them.
    EXPECT_TRUE(empty->isTournamentsFeatureDisabled());
    EXPECT_EQ(empty->getAppVersions(), nullptr);

    auto* full = GeneralConfigurationParser::parse(R"({"AppId": 123456789012, "FBLoginPermissions": "",
        "AppVersions": [{"Platform": 2, "Required": "3.1"}, 4], "AppLoaderConfig": {"Milestones": [{"name": "a"}, 1, {}]}})");
    // Too large for 32 bits, so the id must not pass through an int on its way to text.
    EXPECT_EQ(full->getAppId()->getText(), "123456789012");
    // An empty text counts as missing and gets the default permissions.
    EXPECT_EQ(full->getFacebookLoginPermissions()->getText(), "public_profile,email,user_friends");
    EXPECT_EQ(full->getAppVersions()->at<AppVersion>(0)->getRequiredVersion()->getText(), "3.1");
    // Of the three entries just the one with a name is a milestone.
    EXPECT_EQ(full->getAppLoaderMilestones()->count(), 1u);
    EXPECT_EQ(full->getBootstrapCompletionDelay(), -1);
}

TEST_F(ParsersTest, readsTheSocialCashback) {
    // The whole answer is a JSON string whose content is JSON again, so it has to be unpacked
    // twice.
    auto* poll = PollDataParser::parse(R"("{\"SocialCashback\": {\"ReceivedPoints\": [{\"Points\": 2}, 1, {}],
        \"Profile\": {\"SendPointsRangeFrom\": 1, \"SendPointsRangeTo\": 4}}, \"BigWins\": []}")");
    ASSERT_TRUE(poll);
    const auto* cashback = poll->getSocialCashback();
    EXPECT_EQ(cashback->getGoalResetGraceReminderSeconds(), 1200);
    // The entry without points is dropped along with the 1.
    EXPECT_EQ(cashback->getReceivedPoints()->count(), 1u);
    EXPECT_EQ(cashback->getProfile()->getSendPointsRange().maximum, 4);
    EXPECT_EQ(poll->getBigWins(), nullptr);

    auto* game =
        SocialCashbackParser::parseMiniGame(R"({"d": {"Results": [{"RewardType": "Save"}, {"RewardType": "Lose"}],
        "Settings": {"BotTurnRangeFromInMS": 100, "BotTurnRangeToInMS": 900}}})");
    EXPECT_EQ(game->getResults()->at<SocialCashbackMiniGameResult>(0)->getRewardType(),
              SocialCashbackMiniGameWinMode::Save);
    // The server's "Lose" maps to the enumerator spelled Loose.
    EXPECT_EQ(game->getResults()->at<SocialCashbackMiniGameResult>(1)->getRewardType(),
              SocialCashbackMiniGameWinMode::Loose);
    // Without an exponent in the settings the range gets 1.
    EXPECT_EQ(game->getSettings()->getBotTurnRangeInMS().exponent, 1);
    EXPECT_EQ(SocialCashbackParser::parseConfiguration(engine::Dictionary::create()), nullptr);
}

TEST_F(ParsersTest, readsTournaments) {
    StrongPointer<engine::Array> tournaments, wins;
    auto* winners = TournamentsParser::parseTournamentsLobby(
        R"({"TournamentsInfo": [{"Id": 5, "Name": "n", "TotalJackpot": 9}], "Winners": [{"IconId": 0}, {}]})",
        tournaments);
    // An icon id of 0 is a real one and becomes text, while a missing id is null.
    EXPECT_EQ(winners->at<TournamentPlayer>(0)->getIconId()->getText(), "0");
    EXPECT_EQ(winners->at<TournamentPlayer>(1)->getIconId(), nullptr);
    // The segment has no data of its own here and takes the id from the tournament.
    EXPECT_EQ(tournaments->at<TournamentInfo>(0)->getSegmentInfo()->getTournamentId()->getText(), "5");

    int total = 7;
    TournamentsParser::parseWinHistory(engine::Dictionary::create(), wins, total);
    // The list is created even when there are no entries, but a missing total leaves the caller's
    // number as it was.
    EXPECT_EQ(wins->count(), 0u);
    EXPECT_EQ(total, 7);
    TournamentsParser::parseWinHistory(
        jsonObjectFrom(R"({"WinEntries": [{"Date": "/Date(1500000000250)/"}], "TotalEntries": 1})"), wins, total);
    // Milliseconds become seconds with their fraction: 1500000000250 gives 1500000000.25, which a
    // double holds exactly.
    EXPECT_EQ(wins->at<TournamentWinEntry>(0)->getDate()->getTime(), 1500000000.25);
    EXPECT_EQ(total, 1);
}

TEST_F(ParsersTest, readsSmallAnswers) {
    EXPECT_EQ(SecuredMethodParser::parse(R"({"d": 5})")->getText(), "5");
    // A coupon is active until the answer says otherwise, and a 0 says so as well as false does.
    EXPECT_TRUE(PublishCouponParser::parseGameCouponEntry(R"({"Id": 1})")->getIsActive());
    EXPECT_FALSE(PublishCouponParser::parseGameCouponEntry(R"({"IsActive": 0})")->getIsActive());
    EXPECT_EQ(GetFriendInGameParser::parse(R"([{"UserId": 3}, 4])")->count(), 1u);
    EXPECT_EQ(GetTopPlayersParser::parse(R"({"d": {"Today": {"Players": [{"Points": 5}]}}})")
                  ->getToday()
                  ->getPlayers()
                  ->at<GameUserShort>(0)
                  ->getPoints(),
              5);
    EXPECT_EQ(GameLotteryParser::parse(R"({"LotteryOptions": []})")->getLotteryOptions(), nullptr);
    EXPECT_EQ(AcceptGiftParser::parse(R"({"Id": 4})")->getZuvPlayer(), nullptr);
    // The odd spellings are the keys that the parser looks for, so correcting them here would
    // break the test.
    auto* bonuses = DynamicBonusesParser::parse(R"([{"Multiplyer": 2, "LastEligiblTime": "/Date(1500000000123)/"},
                                                    {"LastEligiblTime": "x"}])");
    // Stays in milliseconds, unlike the date of a tournament win. A date that cannot be read gives
    // 0, as checked below.
    EXPECT_EQ(bonuses->at<DynamicBonus>(0)->getLastEligiblTime(), 1500000000123);
    EXPECT_EQ(bonuses->at<DynamicBonus>(0)->getMultiplier(), 2);
    EXPECT_EQ(bonuses->at<DynamicBonus>(1)->getLastEligiblTime(), 0);
}

TEST_F(ParsersTest, nothingCutOrMistypedCrashesThem) {
    // Each "{}" in this text marks a place where the second loop puts in a value of another type.
    const std::string answer = R"({"Player": {"UserId": 5, "GameData": {"DynamicBonuses": [{}]}, "Messages": [{"Data":
        {"Sale": {}, "Banner": {}, "Coupon": {}, "Rewards": [{}]}}]}, "PlayerZone": {"State": {}, "PlayerZoneData": {}},
        "Icons": [{"Data": {}}], "TournamentInfo": {"PositionSegment": {}}, "SocialCashback": {"Instance": {}}})";
    // Cuts the answer after 0, 7, 14 and so on characters, starting with an empty text, so that
    // the end falls inside keys, strings and nested objects.
    for (std::size_t length = 0; length <= answer.size(); length += 7)
        readAsEveryAnswer(answer.substr(0, length));
    // The number lies far below the range of a double, and "{}" itself gives the intact answer.
    for (const char* value : {"{}", "[]", "null", "\"text\"", "-1e400", "true"}) {
        // The search goes over the untouched answer and each round changes a fresh copy, so one
        // place at a time is wrong and a failure points to it.
        for (std::size_t place = answer.find("{}"); place != std::string::npos; place = answer.find("{}", place + 1)) {
            std::string mistyped = answer;
            readAsEveryAnswer(mistyped.replace(place, 2, value));
        }
    }
}

TEST_F(ParsersTest, whatTheFuzzerFoundStaysMended) {
    // The path is relative, so the tests must be started from the project's root: without the
    // folder the iterator throws.
    for (const auto& file : std::filesystem::directory_iterator("Tests/Fuzz/Answers")) {
        SCOPED_TRACE(file.path());
        // Binary, so that line ends and odd bytes reach the parsers exactly as they were saved.
        std::ifstream stream(file.path(), std::ios::binary);
        readAsEveryAnswer({std::istreambuf_iterator<char>(stream), {}});
    }
}
