/*
 * Plays visits to a casino whose greeting message promises coins, and compares the balance with
 * what should have been paid. greetWith builds a casino folder from the real content, with the
 * message and the player's data replaced, enters it and notes the balance in `before`. Popups of a
 * test's own must therefore be in `popups` before that call. The tests then tap, let the server
 * refuse claims or cut the connection, and endsWith judges the balance that is left.
 */
#include <atomic>
#include <filesystem>
#include <fstream>

#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Features/Promotions/PromotionsSchemeHandler.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/HUD/FreeCoinsIconLayer.h"
#include "Classes/Model/Messages/DynamicAdService.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Tests/Host/Visit.h"

namespace {

namespace fs = std::filesystem;

/// A casino that greets the player with a single message.
struct RewardsOfMessages : Visit {
    /// `opened` gifts of the row are open already.
    void greetWith(const Json& message, int opened = 0) {
        const fs::path casino = folder.path("casino");
        fs::create_directories(casino / "Popups");
        // The server's files are copied because two of them are overwritten below; a link would
        // change the real content. What is only read is linked.
        fs::copy("Content/Server", casino / "Server", fs::copy_options::recursive);
        for (const char* same : {"Games", "Campaigns", "Punches"})
            fs::create_directory_symlink(fs::absolute("Content") / same, casino / same);
        // Popups is a real folder with a link for each popup, so that those of a test can be added
        // beside them.
        for (const auto& popup : fs::directory_iterator("Content/Popups"))
            fs::create_directory_symlink(fs::absolute(popup), casino / "Popups" / popup.path().filename());
        // The name serves for the folder and the layout in it: "film" becomes
        // Popups/film/film.json, which the TemplatePath of its message must match.
        for (const auto& [name, text] : popups) {
            fs::copy("Content/Popups/lucky_gift", casino / "Popups" / name);  // for its pictures
            std::ofstream(casino / "Popups" / name / (name + ".json")) << text;
        }
        // The stream lasts only for this statement, so the file is closed and complete before the
        // casino is entered. The same holds for player.json below.
        std::ofstream(casino / "Server/messages.json") << Json::array({message});
        Json player = Json::parse(std::ifstream("Content/Server/player.json"));
        player["PendingTournamentRewards"] = Json::array();  // its coins could come at any time
        for (auto& bonus : player["GameData"]["DynamicBonuses"])
            if (bonus["Key"] == "TreasureDays")
                bonus["TotalSpins"] = opened;
        std::ofstream(casino / "Server/player.json") << player;
        enter(casino / "Server");
        before = coins();
    }
    /// An advertisement that ends in this way.
    void greetWithFilm(const char* result) {
        popups["film"] = R"({"Background": "popups/film/back.png", "Elements": [
            {"ImagePath": "popups/film/collect.png", "Action": "ShowAd"}]})";
        // The wished result comes only if the advertisement carries the InternalToken of the
        // message; otherwise it fails, so a payment also proves that the token was handed on. The
        // answer keeps the bare pointer, so `result` must outlive it, as a literal does.
        phone.setAnswer("showAd", [=](const Json& ad) -> Json {
            return {{"result", ad.value("dynamicUserId", "") == "token" ? result : "fail"}};
        });
        phone.setAnswer("checkVideoAd", [](const Json&) -> Json { return {{"result", "success"}}; });
        greetWith({{"Id", 7},
                   {"Name", "Film"},
                   {"Locale", "en-US"},
                   {"TemplatePath", "popups/film/film.json"},
                   {"Data",
                    {{"Type", "DynamicAd"},
                     {"AdChannelTypeName", "PopupOffers"},
                     {"AdChannelId", 3},
                     {"InternalToken", "token"},
                     {"RewardType", "Credits"},
                     {"RewardValue", 700}}}});
        ASSERT_TRUE(soon([] { return !isFree(); }));
    }
    // A copy of the message with this name, from the real content and not from the casino of the
    // test; a null value if there is none.
    static Json sample(const char* name) {
        for (const auto& message : Json::parse(std::ifstream("Content/Server/messages.json")))
            if (message["Name"] == name)
                return message;
        return nullptr;
    }
    static Json treasureDays() {
        Json message = sample("Treasure Days");
        message["Data"]["IsSilent"] = false;
        return message;
    }
    /// Acts in a tunnel, and comes out of it a little later.
    bool losesConnectionDuring(const std::function<bool()>& act) {
        constexpr float secondsInTheTunnel = 8;
        world.setConnection({.refused = 1});
        const bool hasActed = act();
        player.wait(secondsInTheTunnel);
        world.setConnection({});
        return hasActed;
    }
    /// An advertisement behind the icon in the upper bar.
    void greetWithIcon();
    bool tapsIcon() const {
        // The layer is looked up anew at each try, as it may not be there yet or may have been
        // replaced since.
        return soon([&] {
            const auto* icon = player.find<FreeCoinsIconLayer>();
            return icon && player.tap(icon->getLobbyFreeCoinsBtn());
        });
    }
    /// As often as a nervous player does.
    bool hammers(std::string_view text) const {
        const bool isThere = taps(text);
        for (int tap = 0; tap < 3; ++tap)
            player.tap(text);
        return isThere;
    }

    std::map<std::string, std::string> popups;  // of the test's own
    // The balance on arrival; the tests count from it, so they do not depend on the coins in
    // player.json.
    double before = 0;
};

void RewardsOfMessages::greetWithIcon() {
    phone.setAnswer("showAd", [](const Json&) -> Json { return {{"result", "success"}}; });
    phone.setAnswer("checkVideoAd", [](const Json&) -> Json { return {{"result", "success"}}; });
    greetWith({{"Id", 9},
               {"Name", "Floating"},
               {"Locale", "en-US"},
               {"TemplatePath", "popups/lucky_gift/collect.png"},
               {"Data",
                {{"Type", "DynamicAd"},
                 {"AdChannelTypeName", "FloatingIcon"},
                 {"AdChannelId", 5},
                 {"InternalToken", "token"},
                 {"RewardType", "Credits"},
                 {"RewardValue", 700}}}});
    auto* ads = locator()->getDynamicAdService();
    // The ticker is run by hand below, so the message must have reached the service first, and
    // popups that cover the lobby must be closed.
    EXPECT_TRUE(soon([=] { return ads->getFloatingIconMessage(); }));
    EXPECT_TRUE(closesAll());
    ads->runFloatingIconTicker();  // as when its turn comes
}

}  // namespace

TEST_F(RewardsOfMessages, aGiftOpensOnceHoweverOftenItIsPressed) {
    greetWith(treasureDays(), 1);
    EXPECT_TRUE(hammers("Open"));
    EXPECT_TRUE(endsWith(before + 50000)) << coins() - before;
    // One gift was open on arrival and the taps opened one more, which makes two; a tap that
    // counted twice would show here and in the balance.
    EXPECT_EQ(std::ranges::count(player.read(), "Yours"), 2);
    EXPECT_EQ(std::ranges::count(player.read(), "Open"), 0) << "the next one comes tomorrow";
}

TEST_F(RewardsOfMessages, aCouponIsTakenOnceHoweverOftenItIsPressed) {
    greetWith(sample("Lucky Gift"));
    EXPECT_TRUE(hammers("COLLECT"));
    EXPECT_TRUE(endsWith(before + 37500)) << coins() - before;
}

TEST_F(RewardsOfMessages, allCouponsOfAMessageAreTaken) {
    Json message = sample("Lucky Gift");
    Json& coupons = message["Data"]["Coupons"];
    coupons.push_back(coupons[0]);
    // With the GUID of the first it would be the same coupon again, not a second one.
    coupons[1]["GUID"] = "second";
    coupons[1]["RewardValue"] = 1000;
    greetWith(message);
    EXPECT_TRUE(taps("COLLECT"));
    // Coupons pay half as much again as their RewardValue: the added 1000 bring 1500, as 700 bring
    // 1050 for an advertisement.
    EXPECT_TRUE(endsWith(before + 37500 + 1500)) << coins() - before;
}

TEST_F(RewardsOfMessages, aRefusedCouponPaysNothingAndCanBeTakenLater) {
    greetWith(sample("Lucky Gift"));
    ASSERT_TRUE(sees("COLLECT"));
    // Fetched while the popup is still open, since it belongs to the current message, and held
    // strongly because it is claimed again after that popup is done.
    const StrongPointer<GameCouponPublish> coupon = locator()
                                                        ->getControllers()
                                                        ->getDynamicPopupsController()
                                                        ->getCurrentMessage()
                                                        ->getData()
                                                        ->getCoupons()
                                                        ->at<GameCouponPublish>(0);
    // Atomic, so that the server may answer on another thread than the one that changes it here.
    std::atomic<bool> refuses = true;
    server.setMethod("ClaimCouponByGuid", [&](const Json& parameters) -> Json {
        if (refuses)
            return nullptr;
        return {{"GUID", parameters.at(0)}, {"Status", "Claimed"}, {"RewardValue", 25000}};
    });
    EXPECT_TRUE(taps("COLLECT"));
    // The coins are added before the server has answered; its refusal takes them back, which the
    // next line waits for.
    EXPECT_EQ(coins(), before + 37500) << "shown at once";
    EXPECT_TRUE(endsWith(before)) << coins() - before;
    refuses = false;
    // The refusal must not leave the coupon marked as taken: the same one is accepted again, and
    // only after it was granted is a further claim turned down.
    EXPECT_TRUE(locator()->getLobbyEngine()->claimCoupon(coupon, nullptr));
    EXPECT_TRUE(soon([&] { return locator()->getLobbyEngine()->isCouponTaken(coupon); }));
    EXPECT_FALSE(locator()->getLobbyEngine()->claimCoupon(coupon, nullptr)) << "not from a message that comes anew";
}

TEST_F(RewardsOfMessages, theTreasureComesAfterTheLastGift) {
    greetWith(treasureDays(), 4);
    EXPECT_TRUE(hammers("Collect"));
    EXPECT_TRUE(endsWith(before + 1500000)) << coins() - before;
    EXPECT_FALSE(locator()->getControllers()->getDynamicPopupsController()->searchMessageWithName(
        engine::String::create("Treasure Days")));
}

TEST_F(RewardsOfMessages, aRefusedTreasureIsNotLost) {
    Json message = treasureDays();
    message["Data"]["Coupons"] = {{{"GUID", "treasure"}, {"RewardType", "Credits"}, {"RewardValue", 10}}};
    greetWith(message, 4);
    // The first claim is refused and later ones are granted; `settled` counts how often the
    // player's data are sent.
    std::atomic<int> claims = 0, settled = 0;
    server.setMethod("ClaimCouponByGuid", [&](const Json& parameters) -> Json {
        if (++claims == 1)
            return nullptr;
        return {{"GUID", parameters.at(0)}, {"Status", "Claimed"}};
    });
    server.setMethod("UpdatePlayerData", [&](const Json&) -> Json {
        ++settled;
        return nullptr;
    });
    EXPECT_TRUE(taps("Collect"));
    ASSERT_TRUE(soon([&] { return claims == 1; }));
    // Taps at each try, as the button may take a while to work again. However many taps that
    // needs, they must lead to a single further claim, hence two in all.
    EXPECT_TRUE(soon([&] {
        player.tap("Collect");
        return settled == 1;
    }));
    EXPECT_EQ(claims, 2);
}

TEST_F(RewardsOfMessages, theBalanceOfAWelcomeComesBack) {
    popups["hello"] = R"({"Background": "popups/hello/back.png", "Elements": [
        {"ImagePath": "popups/hello/collect.png", "Action": "WelcomePopup_CollectCoins"}]})";
    greetWith({{"Id", 8},
               {"Name", "Hello"},
               {"Locale", "en-US"},
               {"TemplatePath", "popups/hello/hello.json"},
               {"Data", {{"Type", "Gift"}, {"BindBackToLobby", true}}}});
    ASSERT_TRUE(soon([] { return !isFree(); }));
    EXPECT_TRUE(tapsLargestButton());
    // The tap first empties the balance that is shown, which then returns to its old height: this
    // gift adds nothing.
    EXPECT_EQ(coins(), 0);
    EXPECT_TRUE(endsWith(before)) << coins() - before;
}

TEST_F(RewardsOfMessages, anAdvertisementPaysOnceItWasWatched) {
    greetWithFilm("success");
    EXPECT_TRUE(tapsLargestButton());
    EXPECT_TRUE(endsWith(before + 1050)) << coins() - before;
}

TEST_F(RewardsOfMessages, anAdvertisementThatIsBrokenOffPaysNothing) {
    // The later check of the video would still answer "success", so the reward must be held back
    // by the broken-off showing alone.
    greetWithFilm("fail");
    EXPECT_TRUE(tapsLargestButton());
    EXPECT_TRUE(soon(isFree)) << "he can go on";
    EXPECT_TRUE(endsWith(before)) << coins() - before;
}

TEST_F(RewardsOfMessages, anAdvertisementPaysWhenTheConnectionFailsAsItEnds) {
    greetWithFilm("success");
    // The film ends while nothing gets through, so the reward has to be claimed again once the
    // connection is back.
    EXPECT_TRUE(losesConnectionDuring([&] { return tapsLargestButton(); }));
    EXPECT_TRUE(endsWith(before + 1050)) << coins() - before;
}

TEST_F(RewardsOfMessages, soDoesTheOneBehindTheFloatingIcon) {
    greetWithIcon();
    EXPECT_TRUE(tapsIcon());
    EXPECT_TRUE(endsWith(before + 1050)) << coins() - before;
}

TEST_F(RewardsOfMessages, soDoesThatOneWhenTheConnectionFails) {
    greetWithIcon();
    EXPECT_TRUE(losesConnectionDuring([&] { return tapsIcon(); }));
    EXPECT_TRUE(endsWith(before + 1050)) << coins() - before;
}

TEST_F(RewardsOfMessages, aGiftThatWasRefusedComesAgainInTheLobby) {
    greetWith(sample("Lucky Gift"));
    EXPECT_TRUE(losesConnectionDuring([&] { return taps("COLLECT"); }));
    // The refused claim has taken back the coins that were shown, so the gift is still owed.
    EXPECT_TRUE(endsWith(before)) << coins() - before;
    EXPECT_TRUE(closesAll());
    auto* gui = locator()->getGUIManager();
    // A trip into a game and back to the lobby brings the refused gift up again. Each change of
    // scene is awaited before the next step.
    locator()->getControllers()->getGameZoneLauncher()->launchDefaultGameZone();
    ASSERT_TRUE(soon([=] { return gui->isInGame(); }));
    EXPECT_TRUE(closesAll());
    gui->goBackToLobby();
    EXPECT_TRUE(soon([=] { return gui->isOnLobby(); }));
    EXPECT_TRUE(taps("COLLECT"));
    EXPECT_TRUE(endsWith(before + 37500)) << coins() - before;
}

TEST_F(RewardsOfMessages, aCouponBehindALinkIsPaidOnceTheConnectionIsBack) {
    Json message = sample("Lucky Gift");
    message["Data"]["IsSilent"] = true;
    greetWith(message);
    EXPECT_TRUE(closesAll());
    auto* link = engine::Dictionary::create();
    link->setObject(engine::String::create("2"), "type");
    link->setObject(engine::String::create("lucky-gift"), "couponGuid");
    // The link arrives while the connection is down, so its coupon can be shown only later; sees
    // waits for it. The handler's call gives nothing to judge, hence the plain true.
    EXPECT_TRUE(losesConnectionDuring([=] {
        locator()->getPromotionsSchemeHandler()->promotionReceived(link);
        return true;
    }));
    EXPECT_TRUE(sees("37 500 COINS")) << testing::PrintToString(player.read());
    EXPECT_TRUE(taps("Collect"));
    EXPECT_TRUE(endsWith(before + 37500)) << coins() - before;
}

TEST_F(RewardsOfMessages, newsComeAfterTheGreetingsToo) {
    enterQuietLobby();
    // Only the return to the lobby is answered with news; other events get an empty list, so the
    // button cannot come from an earlier one.
    server.setMethod("DispatchGameEvent", [](const Json& event) -> Json {
        Json news = sample("Lucky Gift");
        news["Id"] = 900;
        news["Data"]["BindBackToLobby"] = true;
        return event.at(0) == "BackToLobby" ? Json::array({news}) : Json::array();
    });
    auto* gui = locator()->getGUIManager();
    locator()->getControllers()->getGameZoneLauncher()->launchDefaultGameZone();
    ASSERT_TRUE(soon([=] { return gui->isInGame(); }));
    EXPECT_TRUE(closesAll());
    gui->goBackToLobby();
    EXPECT_TRUE(soon([=] { return gui->isOnLobby(); }));
    EXPECT_TRUE(sees("COLLECT"));
}
