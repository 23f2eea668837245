#include <gtest/gtest.h>

#include <atomic>
#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Features/DynamicPopups/DynamicAdService.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/DynamicPopups/TemplateElements.h"
#include "Classes/Features/DynamicPopups/TemplateNodeHolder.h"
#include "Classes/Features/Gifts/DynamicGiftTimerPopupLayer.h"
#include "Classes/HUD/TopInformationBarSceneLayer.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Files/FilesManager.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Scene.h"
#include "Host/Server/Casino.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Host/LocalWorld.h"

namespace {

using Json = nlohmann::json;
namespace fs = std::filesystem;

/// A casino that greets the player with a single message.
struct RewardsOfMessages : testing::Test, SampleContent, LocalWorld {
    /// `opened` gifts of the row are open already.
    void start(const Json& message, int opened = 0) {
        const fs::path casino = folder.path("casino");
        fs::create_directories(casino);
        fs::copy("Content/Server", casino / "Server", fs::copy_options::recursive);
        fs::copy("Content/Popups", casino / "Popups", fs::copy_options::recursive);
        for (const char* same : {"Games", "Campaigns", "Punches"})
            fs::create_directory_symlink(fs::absolute("Content") / same, casino / same);
        for (const auto& [name, text] : popups) {
            fs::copy("Content/Popups/lucky_gift", casino / "Popups" / name);  // for its pictures
            std::ofstream(casino / "Popups" / name / (name + ".json")) << text;
        }
        std::ofstream(casino / "Server/messages.json") << Json{message};
        Json player = Json::parse(std::ifstream("Content/Server/player.json"));
        player["PendingTournamentRewards"] = Json::array();  // its coins could come at any time
        for (auto& bonus : player["GameData"]["DynamicBonuses"])
            if (bonus["Key"] == "TreasureDays")
                bonus["TotalSpins"] = opened;
        std::ofstream(casino / "Server/player.json") << player;
        host::openCasino(server, casino / "Server");

        SettingsManager::setLaunchesSinceLastFBConnectDialog(1);
        locator()->getLobbyEngine()->setShouldDisplayDailyBonusPopup(false);
        auto* bootstrapper = locator()->getApplicationBootstrapper();
        bootstrapper->bootstrap(nullptr, nullptr);
        ASSERT_TRUE(waitFor([&] { return bootstrapper->getBootstrapState() == BootstrapState::Idle; }));
    }
    static Json sample(const char* name) {
        for (const auto& message : Json::parse(std::ifstream("Content/Server/messages.json")))
            if (message["Name"] == name)
                return message;
        return nullptr;
    }
    static double coins() { return locator()->getActivePlayerService()->getActivePlayer()->getCredits(); }
    static bool isSeen(const engine::Node* node) { return !node || (node->isVisible() && isSeen(node->getParent())); }
    /// Of the message "Lucky Gift".
    static StrongPointer<GameCouponPublish> giftCoupon() {
        const EventMessage* message = nullptr;
        const auto isThere = [&] {
            auto* messages = locator()->getControllers()->getDynamicPopupsController();
            message = messages->getCurrentMessage();
            if (!message)
                message = messages->searchMessageWithName(engine::String::create("Lucky Gift"));
            return message != nullptr;
        };
        EXPECT_TRUE(waitFor(isThere));
        return message->getData()->getCoupons()->at<GameCouponPublish>(0);
    }
    /// False when the message's popup doesn't come, or has no such button.
    static bool press(std::string_view action, int times = 1) {
        bool isPressed = false;
        return waitFor([&] {
            if (isPressed)
                return true;
            locator()->getControllers()->getDynamicPopupsController()->checkPendingMessages();
            auto* popup = engine::Director::sharedDirector()->getPopupsQueue()->at<BasePopupLayer>(0);
            if (popup && !dynamic_cast<DynamicTemplatePopupLayer*>(popup))
                popup->dismissSelf();  // the lobby has other greetings
            const auto does = [&](engine::Node* node) {
                const auto* item = dynamic_cast<engine::MenuItem*>(node);
                const auto* holder = item ? engine::cast<TemplateNodeHolder>(item->getPayload()) : nullptr;
                const auto* element = holder ? engine::cast<ClickableElement>(holder->getElement()) : nullptr;
                return element && element->getAction() && element->getAction()->getText() == action && isSeen(node);
            };
            auto* button = popup ? dynamic_cast<engine::MenuItem*>(NodeUtils::findRecursively(popup, does)) : nullptr;
            const StrongPointer<engine::MenuItem> kept = button;
            for (int press = 0; button && press < times; ++press)
                button->activate();
            return isPressed = button != nullptr;
        });
    }
    /// Whether the player has so many coins, and still has them when all have arrived.
    static bool bringsTo(double balance) {
        if (!waitFor([&] { return coins() == balance; }))
            return false;
        for (int frame = 0; frame < 100; ++frame)
            engine::Director::sharedDirector()->stepFrame(0.05f);
        return coins() == balance;
    }

    std::map<std::string, std::string> popups;  // of the test's own
};

}  // namespace

TEST_F(RewardsOfMessages, aGiftOpensOnceHoweverOftenItIsPressed) {
    Json message = sample("Treasure Days");
    message["Data"]["IsSilent"] = false;
    start(message, 1);
    const double before = coins();
    ASSERT_TRUE(press("GiftItemCollect"));
    ASSERT_TRUE(press("GiftItemCollect"));
    EXPECT_TRUE(bringsTo(before + 50000)) << coins() - before;
    const auto* popup = engine::Director::sharedDirector()->getPopupsQueue()->at<DynamicGiftTimerPopupLayer>(0);
    ASSERT_TRUE(popup);
    EXPECT_EQ(popup->getCurrentSequenceCounter(), 3);
    EXPECT_FALSE(popup->isAllGiftsCollected());
}

TEST_F(RewardsOfMessages, aCouponIsTakenOnceHoweverOftenItIsPressed) {
    constexpr double gift = 37500;
    start(sample("Lucky Gift"));
    const auto coupon = giftCoupon();
    const double before = coins();
    ASSERT_TRUE(press("ClaimAllCoupon", 2));
    EXPECT_TRUE(bringsTo(before + gift)) << coins() - before;
    EXPECT_FALSE(locator()->getLobbyEngine()->claimCoupon(coupon, nullptr)) << "nor from a message that comes anew";
}

TEST_F(RewardsOfMessages, aRefusedCouponPaysNothingAndCanBeTakenLater) {
    constexpr double gift = 37500;
    start(sample("Lucky Gift"));
    const auto coupon = giftCoupon();
    const double before = coins();
    std::atomic<bool> refuses = true;
    server.setMethod("ClaimCouponByGuid", [&](const Json& parameters) -> Json {
        if (refuses)
            return nullptr;
        return {{"GUID", parameters.at(0)}, {"Status", "Claimed"}, {"RewardValue", 25000}};
    });
    ASSERT_TRUE(press("ClaimAllCoupon"));
    EXPECT_EQ(coins(), before + gift) << "shown at once";
    EXPECT_TRUE(bringsTo(before)) << coins() - before;
    refuses = false;
    EXPECT_TRUE(locator()->getLobbyEngine()->claimCoupon(coupon, nullptr));
    EXPECT_TRUE(waitFor([&] { return locator()->getLobbyEngine()->isCouponTaken(coupon); }));
}

TEST_F(RewardsOfMessages, theTreasureComesAfterTheLastGift) {
    Json message = sample("Treasure Days");
    message["Data"]["IsSilent"] = false;
    start(message, 4);
    const double before = coins();
    ASSERT_TRUE(press("GiftRewardCollect"));
    EXPECT_TRUE(bringsTo(before + 1500000)) << coins() - before;
    EXPECT_FALSE(locator()->getControllers()->getDynamicPopupsController()->searchMessageWithName(
        engine::String::create("Treasure Days")));
}

TEST_F(RewardsOfMessages, aRefusedTreasureIsNotLost) {
    Json message = sample("Treasure Days");
    message["Data"]["IsSilent"] = false;
    message["Data"]["Coupons"] = {{{"GUID", "treasure"}, {"RewardType", "Credits"}, {"RewardValue", 10}}};
    start(message, 4);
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
    ASSERT_TRUE(press("GiftRewardCollect"));
    ASSERT_TRUE(waitFor([&] { return claims == 1; }));
    EXPECT_TRUE(waitFor([&] { return claims == 2 || !press("GiftRewardCollect"); }));
    EXPECT_TRUE(waitFor([&] { return settled == 1; }));
    EXPECT_EQ(claims, 2);
}

TEST_F(RewardsOfMessages, theBalanceOfAWelcomeComesBack) {
    popups["hello"] = R"({"Background": "popups/hello/back.png", "Elements": [
        {"ImagePath": "popups/hello/collect.png", "Action": "WelcomePopup_CollectCoins"}]})";
    start({{"Id", 8},
           {"Name", "Hello"},
           {"Locale", "en-US"},
           {"TemplatePath", "popups/hello/hello.json"},
           {"Data", {{"Type", "Gift"}, {"BindBackToLobby", true}}}});
    const double before = coins();
    ASSERT_TRUE(press("WelcomePopup_CollectCoins"));
    EXPECT_EQ(coins(), 0);
    EXPECT_TRUE(bringsTo(before)) << coins() - before;
}

TEST_F(RewardsOfMessages, anAdvertisementPaysOnceItWasWatched) {
    popups["film"] = R"({"Background": "popups/film/back.png", "Elements": [
        {"ImagePath": "popups/film/collect.png", "Action": "ShowAd"}]})";
    std::atomic<int> settled = 0;
    phone.setAnswer("showAd", [](const Json& ad) -> Json {
        return {{"result", ad.value("dynamicUserId", "") == "token" ? "success" : "fail"}};
    });
    phone.setAnswer("checkVideoAd", [](const Json&) -> Json { return {{"result", "success"}}; });
    start({{"Id", 7},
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
    server.setMethod("SettleAdReward", [&](const Json& parameters) -> Json {
        settled = parameters.at(0);
        return nullptr;
    });
    const double before = coins();
    ASSERT_TRUE(press("ShowAd"));
    EXPECT_TRUE(bringsTo(before + 1050)) << coins() - before;
    EXPECT_EQ(settled, 3);
}

TEST_F(RewardsOfMessages, soDoesTheOneBehindTheFloatingIcon) {
    phone.setAnswer("showAd", [](const Json&) -> Json { return {{"result", "success"}}; });
    phone.setAnswer("checkVideoAd", [](const Json&) -> Json { return {{"result", "success"}}; });
    start(sample("Treasure Days"));
    auto* message = EventMessage::create();
    message->setTemplatePath(engine::String::create("coins.png"));
    message->setData(EventMessageData::create());
    message->getData()->setRewardType(engine::String::create("Credits"));
    message->getData()->setRewardValue(700);
    auto* ads = locator()->getDynamicAdService();
    ads->setFloatingIconMessage(message);
    ads->runFloatingIconTicker();
    const double before = coins();
    auto* scene = engine::Director::sharedDirector()->getRunningScene();
    auto* lobby = dynamic_cast<TopInformationBarSceneLayer*>(NodeUtils::findRecursively(
        scene, [](engine::Node* node) { return dynamic_cast<TopInformationBarSceneLayer*>(node) != nullptr; }));
    ASSERT_TRUE(lobby);
    const fs::path picture =
        locator()->getFilesManager()->getDynamicPopupImagePath(message->getTemplatePath())->getText();
    fs::create_directories(picture.parent_path());
    fs::copy_file("Content/Popups/lucky_gift/back.png", picture, fs::copy_options::skip_existing);
    lobby->addFreeCoinsIcon(true);
    ASSERT_TRUE(waitFor([&] { return lobby->getFreeCoinsIconLayer() && lobby->getFreeCoinsIconLayer()->isVisible(); }));
    lobby->didSelectFreeCoinsAd(lobby->getFreeCoinsIconLayer());
    EXPECT_TRUE(bringsTo(before + 1050)) << coins() - before;
}
