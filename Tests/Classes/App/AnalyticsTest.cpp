/*
 * Checks the trackers, the notification scheduler and the list of recent games by what reaches the
 * Java layer or the storage. The services come from the shared container, and the messages they
 * send are collected as JSON texts in `java.messages`. lastMessage() and lastField() read those,
 * so each expectation sees the newest message of a name. Expectations therefore depend on the
 * order of the calls before them.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Classes/App/GATracker.h"
#include "Classes/App/LocalNotificationScheduler.h"
#include "Classes/App/RecentGamesService.h"
#include "Classes/App/VizidTracker.h"
#include "Classes/Model/GamesModel.h"
#include "Classes/Services/RemoteEngine/Parsers/GamesBundleParser.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Services/RemoteEngine/GameServer.h"

using engine::String;

namespace {

struct AnalyticsTest : testing::Test, SampleContent, GameServer {
    IocContainer* locator = IocContainer::sharedInstance();

    /// The parameters of the last message of that name; null when there was none.
    const engine::Dictionary* lastMessage(const char* name) const {
        // Goes from the newest to the oldest, so earlier messages of the same name don't matter.
        for (auto message = java.messages.rbegin(); message != java.messages.rend(); ++message) {
            const auto* json = CCJSONConverter::sharedConverter()->dictionaryFrom(*message);
            if (json && json->get<String>("calling_method_name")->getText() == name)
                return json->get<engine::Dictionary>("calling_method_params");
        }
        return nullptr;
    }
    // "none" stands for a missing message or field, which keeps it apart from a field with an
    // empty text.
    std::string lastField(const char* message, const char* key) const {
        const auto* parameters = lastMessage(message);
        const auto* text = parameters ? parameters->get<String>(key) : nullptr;
        return text ? text->getText() : "none";
    }
};

}  // namespace

TEST_F(AnalyticsTest, eventsAreNumberedUnlessTheyAreIgnored) {
    auto* tracker = locator->getVizidTracker();
    configuration->setVizidDataIgnoreEvents(String::create("login,opengame"));
    // Taken before the ignored event: "lobby" then gets `first` + 1, which shows that "opengame"
    // used up no number.
    const long first = tracker->getSessionEventNumber();
    tracker->trackEvent("opengame", nullptr);
    EXPECT_EQ(lastMessage("trackVizidEvent"), nullptr);
    tracker->getEventData("lobby")->setObject(String::create("x"), "Source");
    tracker->trackEvent("lobby");
    EXPECT_EQ(lastField("trackVizidEvent", "SessionEventNumber"), std::to_string(first + 1));
    EXPECT_EQ(lastField("trackVizidEvent", "Source"), "x");
    EXPECT_EQ(lastField("trackVizidEvent", "is_new_player"), "true");
    tracker->trackTimestampEvent("start", 1234);
    EXPECT_EQ(lastField("trackVizidEvent", "ClientEpochTimestamp"), "1234");
    // The "Source" set for "lobby" stays with that event and doesn't appear in "start".
    EXPECT_EQ(lastField("trackVizidEvent", "Source"), "none");
    tracker->trackSpinTimeoutEvent(nullptr, nullptr, nullptr);
    EXPECT_EQ(lastField("trackVizidEvent", "Guid"), "null");
}

TEST_F(AnalyticsTest, someGeneralEventsAreSkipped) {
    // A semicolon separates the entries and a comma the parts of one. "Facebook" alone stops the
    // whole category, while "LoginFailure,AppConfig" needs the second word as the action; as a
    // label, further down, it stops nothing.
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
    // The title is sent, but empty; a missing one would read "none".
    EXPECT_EQ(lastField("cancelLocalNotifications", "title"), "");
}

TEST_F(AnalyticsTest, theLastThreeGamesAreKept) {
    locator->getGamesModel()->updateGamesBundle(
        GamesBundleParser::parse(R"({"GameZones": [{"ZoneId": 1, "SubZones": [{"ZoneId": 4}, {"ZoneId": 2}]}]})"));
    auto* service = locator->getRecentGamesService();
    // Of these, 3, 2 and 4 remain, with 2 in the middle. If the second 2 were ignored, 3 would
    // stand there.
    for (const long id : {1, 2, 3, 2, 4})
        service->addRecentGameId(id);
    // A second service has only what the first one stored.
    RecentGamesService restarted;
    restarted.init();
    EXPECT_EQ(restarted.getRecentGameIds()->at<String>(1)->getText(), "2");
    EXPECT_EQ(restarted.getRecentGameIds()->count(), 3u);
    // The bundle has zones 1, 4 and 2, so the kept ID 3 leads to no zone.
    EXPECT_EQ(restarted.getRecentGameZones()->count(), 2u) << "the third one is gone";
}
