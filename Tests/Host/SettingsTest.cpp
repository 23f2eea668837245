/*
 * Switches notifications off and on again in the settings popup, and checks after each switch that
 * phone and server agree.
 */
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/HUD/SettingsPopupLayer.h"
#include "Tests/Host/Visit.h"

namespace {

struct Settings : Visit {
    /// Presses the switch for notifications, and waits for the answer.
    void switchNotifications() {
        const auto* popup = player.find<SettingsPopupLayer>();
        ASSERT_TRUE(popup);
        EXPECT_TRUE(player.tap(popup->getNotificationButton()));
        player.wait(2);
    }
    // Asks the server itself, past the phone, so it shows what has really arrived there.
    std::string atServer() { return server.ask("LoginDevice", Json::array())["DeviceSettings"]; }
};

}  // namespace

TEST_F(Settings, turnNotificationsOffAndOn) {
    enterQuietLobby();
    locator()->getGUIManager()->presentSettingsPopup();
    player.wait(1);
    switchNotifications();
    // Only turning off has to be confirmed; turning on takes effect with the switch alone.
    EXPECT_TRUE(taps("Turn off"));
    player.wait(2);
    EXPECT_FALSE(SettingsManager::areNotificationsEnabled());
    EXPECT_EQ(atServer(), R"({"AllowNotifications":"false"})");
    switchNotifications();
    EXPECT_TRUE(SettingsManager::areNotificationsEnabled());
    EXPECT_EQ(atServer(), R"({"AllowNotifications":"true"})");
}
