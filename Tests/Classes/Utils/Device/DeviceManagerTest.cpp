/*
 * Plays the Java side of the device manager and checks what the manager keeps and whom it tells. A
 * test asks through the manager, then answer() sends a JSON message and steps one frame, in which
 * the message is delivered to the screen's callbacks. The screen notes these calls in order, so
 * the tests can compare whole sequences. The manager lives in the shared container, which is reset
 * after each test to keep facts from leaking into the next.
 */
#include "Classes/Utils/Device/DeviceManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Classes/App/IocContainer.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Director/Director.h"
#include "Tests/Classes/Utils/Device/JavaLayer.h"

using engine::String;
using testing::ElementsAre;

namespace {

// Plays both the observer of the connection and the receiver of answers. A token is noted with its
// outcome in front: "+d1" for success, "-d2" for failure, "-null" for a failure without a token.
struct Screen : engine::Object, DeviceManagerObserver {
    std::vector<int> types;
    std::vector<std::string> tokens;
    int gates = 0;

    void deviceManagerInternetConnectionTypeChanged(InternetConnectionType type) override { types.push_back(type); }
    void gotToken(bool success, String* token) {
        tokens.push_back((success ? "+" : "-") + (token ? token->getText() : "null"));
    }
    void gatePassed() { ++gates; }
};

struct DeviceManagerTest : testing::Test {
    engine::AutoreleasePool pool;
    JavaLayer java;
    DeviceManager* manager = IocContainer::sharedInstance()->getDeviceManager();
    StrongPointer<Screen> screen = engine::autoreleased(new Screen);

    // Runs before the members are destroyed, so the manager and the director are reset while the
    // Java layer and the pool still exist.
    ~DeviceManagerTest() override {
        IocContainer::reset();
        engine::Director::reset();
    }
    // The parameters are pasted in unquoted, so they must be JSON by themselves. Without the step
    // of a frame the message would stay undelivered.
    static void answer(const std::string& name, const std::string& parameters) {
        JavaLayer::say(R"({"calling_method_name":")" + name + R"(","calling_method_params":)" + parameters + "}");
        engine::Director::sharedDirector()->stepFrame(0.01f);
    }
    // The request comes first, because the answer needs a receiver when it arrives.
    void requestFacts(const std::string& facts) {
        manager->requestDeviceToken(screen, &Screen::gotToken);
        answer("requestDeviceTokens", facts);
    }
};

}  // namespace

TEST_F(DeviceManagerTest, tellsChangesOfTheConnection) {
    manager->addObserver(screen);
    EXPECT_EQ(manager->getInternetConnectionType(), InternetConnectionTypeUnknown);
    // Six answers make four changes. The repeated "wifi" is not told again, the unknown status
    // counts as offline, and the empty answer after it adds nothing.
    for (const char* status : {R"({"status":"wifi"})", R"({"status":"wifi"})", R"({"status":"cellular"})",
                               R"({"status":"smoke signals"})", "{}", R"({"status":"wifi"})"})
        answer("getNetworkStatus", status);
    EXPECT_THAT(screen->types, ElementsAre(InternetConnectionTypeWiFi, InternetConnectionTypeCellular,
                                           InternetConnectionTypeOffline, InternetConnectionTypeWiFi));
}

TEST_F(DeviceManagerTest, keepsTheFactsOfTheDevice) {
    // An empty adref is replaced by "app".
    requestFacts(R"({"success":"true","deviceId":"d1","adref":"","model":"M","config_suffix":"beta",)"
                 R"("timestamps":{"app_open":"5"},"deviceNotificationsEnabled":"false"})");
    EXPECT_EQ(manager->getAdref()->getText(), "app");
    EXPECT_EQ(manager->getDeviceModel()->getText(), "M");
    EXPECT_FALSE(manager->isDeviceNotificationsEnabled());

    // Facts follow different rules when a later answer comes. The missing model becomes null, but
    // the suffix stays "beta" against the text "null", and the timestamps stay those of the first
    // answer. Without "success" the token is told as a failure.
    requestFacts(R"({"deviceId":"d2","config_suffix":"null","timestamps":{"app_open":"6"}})");
    EXPECT_EQ(manager->getDeviceModel(), nullptr);
    EXPECT_EQ(manager->getAppConfigSuffix()->getText(), "beta");
    EXPECT_EQ(manager->getNativeTimestamps()->get<String>("app_open")->getText(), "5");

    // Without any parameters the token known last, "d2", is told again as a failure.
    requestFacts("null");
    EXPECT_THAT(screen->tokens, ElementsAre("+d1", "-d2", "-d2"));
}

TEST_F(DeviceManagerTest, answersGoToWhoAskedForThem) {
    manager->requestPushToken(screen, &Screen::gotToken);
    manager->executeAgeGateCheck(String::create("{}"), screen, &Screen::gatePassed);
    manager->executeSafeInsetAreaCheck(screen, &Screen::gatePassed);
    answer("registerForNotifications", R"({"success":"true","pushToken":"p"})");
    // The first answer used up the request, so this one finds nobody to tell.
    answer("registerForNotifications", R"({"success":"true","pushToken":"again"})");
    EXPECT_THAT(screen->tokens, ElementsAre("+p"));
    // The age gate was asked for first, but the name of the answer picks the receiver. Both
    // callbacks raise the same counter, which is why it is checked after each answer.
    answer("safeInsetArea", R"({"left":"3"})");
    EXPECT_EQ(screen->gates, 1);
    // The braces close to {"result":}, which is no JSON. The gate must still let its asker go on,
    // or the app would wait forever.
    answer("executeAgeGateCheck", R"({"result":)");  // unreadable
    EXPECT_EQ(screen->gates, 2);
}
