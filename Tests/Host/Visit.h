#pragma once

#include <gtest/gtest.h>

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Host/Player.h"
#include "Host/Server/Casino.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Host/LocalWorld.h"

/// A player in the casino. What he waits for may take its time; false when it never comes.
struct Visit : testing::Test, SampleContent, LocalWorld {
    using Json = host::GameServer::Json;

    /// Starts the application, without the daily bonus and the question how to play, until he sees the lobby.
    void enter(const std::string& casino = "Content/Server") {
        host::openCasino(server, casino);
        start();
    }
    /// The same, and takes the gift that greets him, and leaves the other greetings.
    void enterQuietLobby() {
        enter();
        EXPECT_TRUE(taps("COLLECT"));
        EXPECT_TRUE(closesAll());
    }
    static void start() {
        locator()->getLocalizer()->initialize();
        SettingsManager::setLaunchesSinceLastFBConnectDialog(1);
        locator()->getLobbyEngine()->setShouldDisplayDailyBonusPopup(false);
        auto* bootstrapper = locator()->getApplicationBootstrapper();
        bootstrapper->bootstrap(nullptr, nullptr);
        ASSERT_TRUE(waitFor([=] { return bootstrapper->getBootstrapState() == BootstrapState::Idle; }));
    }

    /// He looks up ten times a second.
    template <class Condition>
    static bool soon(Condition condition) {
        return waitFor(condition, 0.1f, 60);
    }
    bool sees(std::string_view text) const {
        return soon([&] { return player.findText(text); });
    }
    bool taps(std::string_view text) const {
        return soon([&] { return player.tap(text); });
    }
    /// Twice at the same place, as nervous people do.
    bool doubleTaps(std::string_view text) const;
    /// The buttons to the right of a text, from there on.
    std::vector<host::Player::Button> findBeside(std::string_view text) const;
    bool tapsBeside(std::string_view text, std::size_t button = 0) const {
        return soon([&] {
            const auto buttons = findBeside(text);
            return button < buttons.size() && player.tap(buttons[button].node);
        });
    }

    /// The large one, with a picture in place of a text.
    bool tapsLargestButton() const;
    /// The small one in a popup's corner.
    bool tapsCross() const;
    /// The number that is written right after a text; -1 for none.
    double readAfter(std::string_view text) const;
    /// The same, once it has counted up.
    double readSumAfter(std::string_view text) const;

    static bool isFree() { return engine::Director::sharedDirector()->getPopupsQueue()->isEmpty(); }
    /// Leaves whatever lies over the lobby until nothing more comes: with the back key, or with the cross where that
    /// does nothing.
    bool closesAll() const;

    static double coins() { return locator()->getActivePlayerService()->getActivePlayer()->getCredits(); }
    double serversCoins() { return server.ask("PullGamePlayer", Json::array())["Credits"]; }
    /// Whether his balance comes to this, on the screen and on the server, and stays there.
    bool endsWith(double balance);

    host::Player player;
};

inline bool Visit::doubleTaps(std::string_view text) const {
    return soon([&] {
        const auto* label = player.findText(text);
        const engine::Size size = label ? label->getContentSize() : engine::Size();
        const auto place = label ? label->convertToWorldSpace({size.width / 2, size.height / 2}) : engine::Point();
        const bool isPressed = player.tap(text);
        if (isPressed)
            player.tap(place);
        return isPressed;
    });
}

inline std::vector<host::Player::Button> Visit::findBeside(std::string_view text) const {
    constexpr float sameRow = 40;
    const auto* label = player.findText(text);
    if (!label)
        return {};
    const auto place = label->convertToWorldSpace({0, label->getContentSize().height / 2});
    auto buttons = player.getButtons();
    std::erase_if(buttons, [=](const auto& button) {
        return button.place.x < place.x || std::abs(button.place.y - place.y) > sameRow;
    });
    std::ranges::sort(buttons, {}, [](const auto& button) { return button.place.x; });
    return buttons;
}

inline bool Visit::tapsLargestButton() const {
    constexpr float smallest = 200;
    return soon([&] {
        for (const auto& button : player.getButtons())
            if (button.node->getContentSize().width > smallest)
                return player.tap(button.node);
        return false;
    });
}

inline bool Visit::tapsCross() const {
    constexpr float largest = 60;
    for (const auto& button : player.getButtons())
        if (button.node->getContentSize().width < largest)
            return player.tap(button.node);
    return false;
}

inline double Visit::readAfter(std::string_view text) const {
    const auto texts = player.read();
    const auto found = std::ranges::find(texts, text);
    if (found == texts.end() || found + 1 == texts.end())
        return -1;
    std::string digits = found[1];
    std::erase_if(digits, [](unsigned char character) { return !std::isdigit(character); });
    return digits.empty() ? -1 : std::stod(digits);
}

inline double Visit::readSumAfter(std::string_view text) const {
    double sum = -1;
    soon([&] {
        const double before = std::exchange(sum, readAfter(text));
        player.wait(1);
        return sum > 0 && sum == before;
    });
    return sum;
}

inline bool Visit::closesAll() const {
    constexpr float quietSeconds = 6;
    return soon([&] {
        if (isFree()) {
            player.wait(quietSeconds);
            return isFree();
        }
        player.pressBack();
        if (!isFree())
            tapsCross();
        return false;
    });
}

inline bool Visit::endsWith(double balance) {
    constexpr float allHaveArrived = 5;
    std::string text = std::to_string(std::llround(balance));
    for (int place = static_cast<int>(text.size()) - 3; place > 0; place -= 3)
        text.insert(static_cast<std::size_t>(place), ",");
    const auto isThere = [&] {
        return coins() == balance && serversCoins() == balance && std::ranges::count(player.read(), text) > 0;
    };
    if (!soon(isThere))
        return false;
    player.wait(allHaveArrived);
    return isThere();
}
