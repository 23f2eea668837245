/*
 * Checks what the trackers report by reading the messages that reach the Java layer. A tracking
 * call ends as a JSON text with a name and parameters; the fixture looks for the newest text of a
 * name and reads single fields out of it. Since earlier messages stay in the list, a check that
 * nothing was sent has to come before the first message of that name. Some events also need a
 * logged-in player or a screen state, so the order of the steps within a test matters. Two tests
 * look at remembered state as well: the recent games and the steps of the first session.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Classes/Features/Purchases/PurchaseTransaction.h"
#include "Classes/Features/SocialCashback/SocialCashbackTracking.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/RecentGamesService.h"
#include "Classes/Model/Messages/DynamicAdService.h"
#include "Classes/Model/Parsers/GamesBundleParser.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Social/SocialCashback.h"
#include "Classes/Server/Analytics/FirstSessionTracking.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Utils/Device/LocalNotificationScheduler.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::String;

namespace {

// The order of the bases counts: SampleContent is built first and destroyed last, so the temporary
// folder is in place while GameServer sets up the locator and still there when it resets it.
struct AnalyticsTest : testing::Test, SampleContent, GameServer {
    IocContainer* locator = IocContainer::sharedInstance();

    /// The parameters of the last message of that name; null when there was none.
    const engine::Dictionary* lastMessage(const char* name) const {
        // Goes from the back so that the newest message wins; texts that can't be read as JSON are
        // passed over.
        for (auto message = java.messages.rbegin(); message != java.messages.rend(); ++message) {
            const auto* json = CCJSONConverter::sharedConverter()->dictionaryFrom(*message);
            if (json && json->get<String>("calling_method_name")->getText() == name)
                return json->get<engine::Dictionary>("calling_method_params");
        }
        return nullptr;
    }
    std::string lastField(const char* message, const char* key) const {
        const auto* parameters = lastMessage(message);
        // A missing message and a missing field both give "none", so that answer alone doesn't
        // prove that an event was sent.
        const auto* text = parameters ? parameters->get<String>(key) : nullptr;
        return text ? text->getText() : "none";
    }
    std::string tracked(const char* key) const { return lastField("trackVizidEvent", key); }
    // The user id has to match the player id of the own result in the table game test, and the
    // rank is what trackRank() is expected to send.
    void logIn() {
        auto* player = ZuvPlayer::create();
        player->setUserId(5);
        player->setRank(String::create("12"));
        locator->getActivePlayerService()->updateActivePlayer(player, false);
    }
};

}  // namespace

TEST_F(AnalyticsTest, eventsAreNumberedUnlessTheyAreIgnored) {
    auto* tracker = locator->getVizidTracker();
    configuration->setVizidDataIgnoreEvents(String::create("login,opengame"));
    // An ignored event takes no number: after opengame has been dropped, the lobby event carries
    // first + 1, not first + 2.
    const long first = tracker->getSessionEventNumber();
    tracker->trackEvent("opengame", nullptr);
    EXPECT_EQ(lastMessage("trackVizidEvent"), nullptr);
    // The data are gathered under the event's name beforehand and go out with the trackEvent()
    // call that passes none.
    tracker->getEventData("lobby")->setObject(String::create("x"), "Source");
    tracker->trackEvent("lobby");
    EXPECT_EQ(lastField("trackVizidEvent", "SessionEventNumber"), std::to_string(first + 1));
    EXPECT_EQ(lastField("trackVizidEvent", "Source"), "x");
    EXPECT_EQ(lastField("trackVizidEvent", "is_new_player"), "true");
    tracker->trackTimestampEvent("start", 1234);
    EXPECT_EQ(lastField("trackVizidEvent", "ClientEpochTimestamp"), "1234");
    // The source given to the lobby event must not leak into the next event.
    EXPECT_EQ(lastField("trackVizidEvent", "Source"), "none");
    tracker->trackSpinTimeoutEvent(nullptr, nullptr, nullptr);
    // A missing value is sent as the text "null" here; were the field left out, the answer would
    // be "none".
    EXPECT_EQ(lastField("trackVizidEvent", "Guid"), "null");
}

TEST_F(AnalyticsTest, someGeneralEventsAreSkipped) {
    // The semicolon parts two rules, the comma the parts of one. Facebook alone skips that whole
    // category, while LoginFailure,AppConfig skips just this action: AppConfig as the third
    // argument, as further down, doesn't match.
    configuration->setGAIgnoreLabels(String::create("LoginFailure,AppConfig;Facebook"));
    auto* tracker = locator->getGATracker();
    tracker->trackEvent("Facebook", "Feed");
    tracker->trackEvent("LoginFailure", "AppConfig", "any");
    EXPECT_EQ(lastMessage("trackGAEvent"), nullptr);
    tracker->trackEvent("LoginFailure", "ConnectionIssueDisplayed", "AppConfig");
    EXPECT_EQ(lastField("trackGAEvent", "action"), "ConnectionIssueDisplayed");
    tracker->trackTimingEvent(String::create("Time"), 1.5, nullptr, nullptr);
    EXPECT_EQ(lastField("trackGAEvent", "interval"), "1.5");
}

TEST_F(AnalyticsTest, notificationsAreCancelledByTheirKind) {
    locator->getLocalNotificationScheduler()->cancelAllWithType(4);
    EXPECT_EQ(lastField("cancelLocalNotifications", "type"), "4");
    EXPECT_EQ(lastField("cancelLocalNotifications", "title"), "");
}

TEST_F(AnalyticsTest, theLastThreeGamesAreKept) {
    // Zones 2 and 4 are known to the model, 3 is not; the last check of this test depends on that.
    locator->getGamesModel()->updateGamesBundle(
        GamesBundleParser::parse(R"({"GameZones": [{"ZoneId": 1, "SubZones": [{"ZoneId": 4}, {"ZoneId": 2}]}]})"));
    auto* service = locator->getRecentGamesService();
    // The repeated 2 is moved, not kept twice: after 1, 2, 3 it comes behind 3, and when 4 arrives
    // the 1 falls out. That leaves 3, 2 and 4 with the 2 in the middle.
    for (const long id : {1, 2, 3, 2, 4})
        service->addRecentGameId(id);
    // A second service stands for the next start of the program; it can know the games only from
    // what the first one has stored.
    RecentGamesService restarted;
    restarted.init();
    EXPECT_EQ(restarted.getRecentGameIds()->at<String>(1)->getText(), "2");
    EXPECT_EQ(restarted.getRecentGameIds()->count(), 3u);
    EXPECT_EQ(restarted.getRecentGameZones()->count(), 2u) << "the third one is gone";
}

TEST_F(AnalyticsTest, purchasesTellTheirOffer) {
    auto* message = EventMessage::create();
    message->setName(String::create("Sale"));
    // The mark for a retriggered message is appended to its name, so the origin becomes Sale plus
    // _TIMER_REOPEN.
    message->setRetriggered(true);
    auto* product = Product::create();
    product->setId(77);
    product->setPremiumPrice(4.99);
    product->setPayload(message);
    auto* transaction = PurchaseTransaction::create(PurchaseTransaction::Source::StoreRecovery, product);
    auto* tracker = locator->getVizidTracker();
    // Has to run before logIn(), as any later check would find the message sent for the logged-in
    // player.
    tracker->trackPurchaseEvent("PopupClose", true, transaction, nullptr);
    EXPECT_FALSE(lastMessage("trackVizidEvent")) << "without a player";
    logIn();
    tracker->trackPurchaseEvent("PopupClose", true, transaction, nullptr);
    EXPECT_EQ(tracked("eventName"), "playerInappPurchaseMobile");
    EXPECT_EQ(tracked("Event"), "PopupClose");
    EXPECT_EQ(tracked("ProductName"), "77");
    EXPECT_EQ(tracked("price_usd"), "4.99");
    EXPECT_EQ(tracked("Origin"), "Sale_TIMER_REOPEN");
    EXPECT_EQ(tracked("transactionSource"), "Incomplete_Store");
    EXPECT_EQ(tracked("ExternalCreditsOrderId"), "none");
    tracker->trackBestOfferEvent(product);
    EXPECT_EQ(tracked("eventName"), "bestoffer_click");
    EXPECT_EQ(tracked("ProductId"), "none") << "the message is no sale";
    tracker->trackVipProductEventName("vip_click", nullptr, 77, nullptr);
    EXPECT_EQ(tracked("ProductId"), "77");
    // The field is sent with the text NULL, unlike the ProductId of the best offer above, which is
    // left out.
    EXPECT_EQ(tracked("GameId"), "NULL");
}

TEST_F(AnalyticsTest, theStoreOpensSomewhere) {
    auto* tracker = locator->getGATracker();
    tracker->trackBuyCoinsOpenForBuyButton(nullptr);
    EXPECT_FALSE(lastMessage("trackGAEvent"));
    locator->getGUIManager()->setUIState(UIState::Lobby);
    tracker->trackBuyCoinsOpenOnLowBalance(EventMessage::create());
    // The label joins the reason and the screen, so the state has to be set before the call.
    EXPECT_EQ(lastField("trackGAEvent", "label"), "low Balance/lobby");
    locator->getGUIManager()->setUIState(UIState::Splash);
    tracker->trackBuyCoinsClick();
    // On the splash screen the event is still sent, but its label names no place.
    EXPECT_EQ(lastField("trackGAEvent", "label"), "");
}

TEST_F(AnalyticsTest, featuresTellOfThemselves) {
    auto* message = EventMessage::create();
    message->setData(EventMessageData::create());
    auto* coupon = GameCoupon::create();
    coupon->setRewardValue(2.5);
    auto* published = GameCouponPublish::create();
    published->setGameCoupon(coupon);
    // The reward value lies deep: message, data, published coupon, coupon. Showing the popup
    // leaves it out, collecting it sends 2.5 with six decimals.
    message->getData()->setCoupons(engine::Array::create({published}));
    VizidTracking::Campaign::Popup::trackShown(message);
    EXPECT_EQ(tracked("Action"), "Show");
    EXPECT_EQ(tracked("RewardValue"), "none");
    VizidTracking::Campaign::Popup::trackCollected(message);
    EXPECT_EQ(tracked("RewardValue"), "2.500000");

    VizidTracking::AdMonetization::trackMonetizationEvent("Show", message);
    EXPECT_EQ(tracked("eventName"), "Advertisement");
    EXPECT_EQ(tracked("BaseRewardValue"), "none");

    auto* mission = BoosterMultiplier::Model::Mission::create();
    mission->setMultiplier(1.5);
    VizidTracking::Booster::Mission::trackFeaturedGameMaskClick(mission, 42);
    // The multiplier is written with two decimals, so 1.5 becomes 1.50.
    EXPECT_EQ(tracked("BoosterMultiplier"), "1.50");
    EXPECT_EQ(tracked("BoosterCloseButtonMode"), "0");
    EXPECT_EQ(tracked("GameId"), "42");
    auto* spin = engine::Dictionary::create();
    // Fills the caller's dictionary instead of sending a message, which is why the dictionary
    // itself is examined.
    VizidTracking::Booster::Mission::fillBoosterSpin(spin, mission);
    EXPECT_TRUE(spin->objectForKey("BoosterId"));
    EXPECT_FALSE(spin->objectForKey("BoosterStatus"));

    // The flag is used up by the first event that reports it: the same call made again says false.
    locator->getDynamicAdService()->setIsRewardedByAdvertisement(true);
    SpeedBonusTracking::trackSpeedBonusEvent(100, 2, 3);
    EXPECT_EQ(tracked("IsRewardedByAdvertisement"), "true");
    SpeedBonusTracking::trackSpeedBonusEvent(100, 2, 3);
    EXPECT_EQ(tracked("IsRewardedByAdvertisement"), "false");
}

TEST_F(AnalyticsTest, theTableGameEndsWithTheOwnResult) {
    logIn();
    auto* game = SocialCashbackMiniGame::create();
    auto* result = SocialCashbackMiniGameResult::create();
    result->setPlayerId(5);
    result->setPlace(2);
    result->setReward(300);
    result->setRewardType(SocialCashbackMiniGameWinMode::Save);
    // The blank result in front shows that the own one is found by the player's id, 5, and not by
    // its position. Its place, 2, then leads to the rule with the same place, which supplies the
    // pool.
    game->setResults(engine::Array::create({SocialCashbackMiniGameResult::create(), result}));
    auto* rule = SocialCashbackMiniGameSettingsReward::create();
    rule->setPlace(2);
    rule->setPool(SocialCashbackMiniGameSettingsRewardPool::All);
    game->setSettings(SocialCashbackMiniGameSettings::create());
    game->getSettings()->setRewards(engine::Array::create({rule}));
    SocialCashbackTracking::trackMiniGame_GameFinished(game);
    EXPECT_EQ(tracked("eventName"), "sc_minigame_end");
    EXPECT_EQ(tracked("Reward"), "300");
    EXPECT_EQ(tracked("RewardType"), "Save");
    EXPECT_EQ(tracked("RewardPool"), "All");
    EXPECT_EQ(tracked("IsRecovered"), "false");
}

TEST_F(AnalyticsTest, theFirstSessionIsFollowedForThreeGames) {
    using namespace FirstSessionTracking;
    std::vector<int> steps;
    // New games get the steps 3, 4 and 5 in turn. A game seen before, like the second 901, and a
    // fourth new one, like 904, give 6.
    for (const int game : {901, 902, 901, 903, 904})
        steps.push_back(progressForGame(game));
    EXPECT_THAT(steps, testing::ElementsAre(3, 4, 6, 5, 6));
    setFirstSession(true);
    // Step 6 lies past the followed games, so it is not sent even during the first session.
    trackProgress(6);
    EXPECT_FALSE(lastMessage("trackVizidEvent"));
    trackProgress(5);
    EXPECT_EQ(tracked("Progress"), "5");
    logIn();
    saveTrackSession();
    trackRank();
    EXPECT_EQ(tracked("Rank"), "12");
    setFirstSession(false);
    trackProgress(4);
    // The newest message is still the one about the rank, which has no progress; a step sent after
    // the session's end would show up as 4.
    EXPECT_EQ(tracked("Progress"), "none");
}
