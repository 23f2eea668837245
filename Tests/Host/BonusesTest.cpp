#include <gtest/gtest.h>

#include <filesystem>

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Features/DailyBonus/DailyBonusPopupLayer.h"
#include "Classes/Features/DynamicPopups/DynamicAdService.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/HUD/HUDHandlerSceneLayer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/PlayerServices.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Files/FilesManager.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Engine/Scheduler/Scheduler.h"
#include "Host/Player.h"
#include "Host/Server/Casino.h"
#include "Host/Server/TimedBonuses.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Host/LocalWorld.h"

namespace {

struct Owner : engine::Object, DailyBonusPopupLayerDelegate {
    int closed = 0;
    void dailyBonusPopupLayerClosed() override { ++closed; }
};

/// A player whose third day in a row it is.
struct Bonuses : testing::Test, SampleContent, LocalWorld {
    Bonuses() {
        host::openCasino(server, "Content/Server");
        locator()->getLocalizer()->initialize();
        SettingsManager::setLaunchesSinceLastFBConnectDialog(1);
        auto* bootstrapper = locator()->getApplicationBootstrapper();
        bootstrapper->bootstrap(nullptr, nullptr);
        EXPECT_TRUE(waitFor([&] { return bootstrapper->getBootstrapState() == BootstrapState::Idle; }));
        engine::Director::sharedDirector()->getScheduler()->setTimeScale(5);
    }
    static double balance() { return locator()->getActivePlayerService()->getActivePlayer()->getCredits(); }
    StrongPointer<DailyBonusPopupLayer> open() {
        const engine::AutoreleasePool own;  // else the copy of the queue keeps the popup
        EXPECT_TRUE(locator()->getGUIManager()->presentDailyBonusPopup(owner));
        const StrongPointer<DailyBonusPopupLayer> popup =
            engine::Director::sharedDirector()->getPopupsQueue()->at<DailyBonusPopupLayer>(0);
        EXPECT_TRUE(waitFor([=] { return popup->isGUICreated(); }));
        return popup;
    }
    static void back() { engine::Director::sharedDirector()->getKeypadDispatcher()->backClicked(); }

    StrongPointer<Owner> owner = engine::autoreleased(new Owner);
};

}  // namespace

TEST_F(Bonuses, theDailyOneReachesTheBalance) {
    const double before = balance();
    const auto popup = open();
    EXPECT_EQ(popup->getCurrentDayIndex(), 2);
    EXPECT_EQ(popup->getNextDayMultiplier(), 4);
    popup->getSpinBtn()->activate();
    popup->runSlotMachine();  // spins once
    ASSERT_TRUE(waitFor([&] { return popup->getSummaryNode()->isVisible(); }));
    constexpr int tier = 2, day = 3;
    EXPECT_EQ(popup->getTotalWin(), popup->getWinningLottery()->getRewardValue() * tier * day);
    ASSERT_EQ(popup->getResultItemNames().size(), 3u);
    const auto& symbols = popup->getResultItemNames();
    EXPECT_EQ(symbols[0] == symbols[1] && symbols[1] == symbols[2],
              popup->getWinningLottery()->getName()->getText() != "Any");
    popup->getCollectBtn()->activate();
    EXPECT_TRUE(waitFor([&] { return balance() == before + popup->getTotalWin(); }));
    EXPECT_EQ(owner->closed, 1);
    EXPECT_FALSE(locator()->getActivePlayerService()->isDailyBonusAvailable()) << "until tomorrow";
}

TEST_F(Bonuses, whoLeavesTheDailyOneGetsWhatTheReelsHaveDecided) {
    const double before = balance();
    {
        const auto popup = open();
        back();
        back();
        EXPECT_EQ(owner->closed, 1);
        EXPECT_TRUE(locator()->getActivePlayerService()->isDailyBonusAvailable()) << "nothing was spun";
    }
    ASSERT_TRUE(waitFor([] { return engine::Director::sharedDirector()->getPopupsQueue()->isEmpty(); }));
    auto popup = open();
    popup->runSlotMachine();
    back();
    ASSERT_TRUE(waitFor([&] { return popup->getTotalWin() > 0; }));
    const double win = popup->getTotalWin();
    popup = nullptr;  // nobody else keeps it
    EXPECT_TRUE(waitFor([&] { return balance() == before + win; }, 0.01f, 5));
    EXPECT_EQ(owner->closed, 2);
}

namespace {

BasePopupLayer* firstPopup() {
    return engine::Director::sharedDirector()->getPopupsQueue()->at<BasePopupLayer>(0);
}

/// Others may come before it; they are closed.
bool isFirst(const BasePopupLayer* popup) {
    const engine::AutoreleasePool frame;
    if (auto* first = firstPopup(); first && first != popup)
        first->dismissSelf();
    return firstPopup() == popup;
}

/// The wheel of the special bonus, once it can be spun.
StrongPointer<SpecialBonusPopupLayer> openWheel() {
    auto* scene = dynamic_cast<HUDHandlerSceneLayer*>(locator()->getGUIManager()->getTopSceneLayer());
    scene->onSpecialBonusBtnClicked(nullptr);
    StrongPointer<SpecialBonusPopupLayer> popup;
    EXPECT_TRUE(LocalWorld::waitFor([&] {
        for (auto* other : engine::Director::sharedDirector()->getPopupsQueue()->all<BasePopupLayer>())
            if (auto* wheel = dynamic_cast<SpecialBonusPopupLayer*>(other))
                popup = wheel;
        return popup && isFirst(popup) && popup->isGUICreated() && popup->getSpinBtn()->isTouchEnabled();
    }));
    return popup;
}

/// What the server knows of the player.
struct ServersBalance : engine::Object {
    double coins = -1;
    void received(ServerAPIResult* result) { coins = result->getPlayer()->getCredits(); }
    static double ask() {
        const StrongPointer<ServersBalance> answer = engine::autoreleased(new ServersBalance);
        locator()->getRemoteEngineServices()->getPullGamePlayerService()->pullPlayer(
            DELEGATE(answer.getObject(), received));
        LocalWorld::waitFor([&] { return answer->coins >= 0; });
        return answer->coins;
    }
};

}  // namespace

TEST_F(Bonuses, anAdvertisementTurnsTheWheelOnceMore) {
    auto* lobby = dynamic_cast<HUDHandlerSceneLayer*>(locator()->getGUIManager()->getTopSceneLayer());
    ASSERT_TRUE(lobby);
    ASSERT_TRUE(waitFor([] { return locator()->getDynamicAdService()->getSpecialBonusExtraSpinMessage(); }));
    const auto popup = openWheel();
    popup->spin();
    for (const bool isSecond : {false, true}) {
        ASSERT_TRUE(waitFor([&] {
            if (popup->getProductLayer())
                popup->specialBonusProductCloseClicked();
            return isFirst(popup) && popup->getRewardAnimationCCB()->isVisible();
        }));
        const double before = balance();
        ASSERT_TRUE(host::Player().doubleTap(popup->getCollectBtn()));
        if (!isSecond)
            ASSERT_TRUE(popup->getSpecialBonusAdLayer()->isVisible()) << "the second tap isn't meant for its button";
        EXPECT_TRUE(waitFor([&] { return balance() == before + popup->getTotalWin(); })) << balance() - before;
        if (isSecond)
            break;
        popup->getSpecialBonusAdLayer()->getPlayAdBtn()->activate();
        ASSERT_TRUE(waitFor([&] { return !popup->getRewardAnimationCCB()->isVisible(); }));
    }
    EXPECT_TRUE(popup->isBeingDismissed());
    EXPECT_FALSE(lobby->isSpeedBonusPopupShown());
}

TEST_F(Bonuses, anAdvertisementWithoutItsPackKeepsNobody) {
    const auto findMessage = [] { return locator()->getDynamicAdService()->getSpecialBonusExtraSpinMessage(); };
    ASSERT_TRUE(waitFor(findMessage));
    const auto popup = openWheel();
    popup->spin();
    ASSERT_TRUE(waitFor([&] {
        if (popup->getProductLayer())
            popup->specialBonusProductCloseClicked();
        return isFirst(popup) && popup->getRewardAnimationCCB()->isVisible();
    }));
    std::filesystem::remove_all(locator()->getFilesManager()->getDynamicPopupPath(findMessage())->getText());
    popup->getCollectBtn()->activate();
    EXPECT_TRUE(waitFor([&] { return popup->isBeingDismissed(); }));
}

namespace {

/// How the payment for a product goes that multiplies the prize of the wheel.
struct Payment {
    const char* status;  // the server's word; null for none
    long long multiplier;
};

struct BoughtMultiplier : Bonuses, testing::WithParamInterface<Payment> {};

}  // namespace

TEST_P(BoughtMultiplier, neverLeavesTheWheelTurning) {
    const auto popup = openWheel();
    popup->spin();
    ASSERT_TRUE(waitFor([&] { return isFirst(popup) && popup->getProductLayer(); }));
    if (const char* status = GetParam().status; !status || std::string(status) != "settled")
        server.setMethod("UpdateDeviceCreditsOrderJSON", [status](const auto&) -> host::GameServer::Json {
            if (!status)
                return nullptr;
            return {{"InternalStatusCode", status}, {"GrantedCoins", 0}};
        });
    popup->getProductLayer()->getBuyBtn()->activate();
    ASSERT_TRUE(waitFor([&] { return isFirst(popup) && popup->getRewardAnimationCCB()->isVisible(); }));
    const long long rank = 3;
    EXPECT_EQ(popup->getTotalWin(),
              popup->getLotteryWinValue() * rank * popup->getLotteryMultiplier() * GetParam().multiplier);
    popup->getCollectBtn()->activate();
    EXPECT_TRUE(waitFor([] { return balance() == ServersBalance::ask(); }));
}

INSTANTIATE_TEST_SUITE_P(Payments, BoughtMultiplier,
                         testing::Values(Payment{"settled", 3}, Payment{"rejected", 1}, Payment{"in_process", 1},
                                         Payment{nullptr, 1}));

TEST_F(Bonuses, aPrizeThatTheWheelDoesNotShowIsPaidAllTheSame) {
    server.setMethod("PlayRouletteBonus", [](const auto&) -> host::GameServer::Json {
        return {{"WinningLotteryId", 99}, {"WinningOption", {{"Id", 99}, {"RewardValue", 700}}}};
    });
    const auto popup = openWheel();
    popup->spin();
    ASSERT_TRUE(waitFor([&] {
        if (popup->getProductLayer())
            popup->specialBonusProductCloseClicked();
        return isFirst(popup) && popup->getRewardAnimationCCB()->isVisible();
    }));
    EXPECT_EQ(popup->getTotalWin(), 700 * 3);
}

TEST_F(Bonuses, whoGivesUpTheDailyOneHasItLater) {
    server.setMethod("PlayDynamicBonus", [](const auto&) { return host::GameServer::Json(); });
    const double before = balance();
    const auto popup = open();
    popup->runSlotMachine();
    ASSERT_TRUE(waitFor([] { return firstPopup()->getPopupType() == PopupLayerType::ConnectionIssue; }));
    popup->onCancel();
    EXPECT_TRUE(popup->isBeingDismissed());
    EXPECT_EQ(owner->closed, 1);
    EXPECT_EQ(balance(), before);
    EXPECT_TRUE(locator()->getActivePlayerService()->isDailyBonusAvailable());
}

TEST(TimedBonuses, payWhatTheSummaryOfTheirEconomyMultiplies) {
    using Json = host::TimedBonuses::Json;
    const Json prizes = {{{"Id", 1}, {"RewardValue", 1000}}};
    Json bundle = {
        {"RouletteBonus", prizes},
        {"RankStatuses", {{{"Id", 4}, {"DepositMultiplier", 1.5}}}},
        {"LoyaltyStatuses", {{{"StatusId", 2}, {"DailyBonusMultiplier", 2}, {"FreeBonusesPercentage", 10}}}}};
    for (const auto& [economy, daily, special] : {std::tuple{1, 6000, 9000}, std::tuple{2, 4950, 4950}}) {
        bundle["EconomyProfile"]["EconomyVersion"] = economy;
        Json player = {{"Rank", "7"},
                       {"RankStatusId", 4},
                       {"LoyaltyStatusId", 2},
                       {"SecondsToNextBonus", 0},
                       {"GameRanks", {{{"Rank", "7"}, {"BonusMultiplier", 3}}}},
                       {"GameData", {{"BonusMultiplier", 3}, {"SpecialBonusProgressCounter", 0}}}};
        Json bonus = {{"Multiplyer", 3}};
        host::TimedBonuses bonuses(1, prizes);
        EXPECT_DOUBLE_EQ(bonuses.playDaily(bonus, player, bundle)["ActualRewardValue"], daily) << economy;
        EXPECT_DOUBLE_EQ(bonuses.playSpecial(player, bundle)["ActualRewardValue"], special) << economy;
        EXPECT_TRUE(bonuses.playSpecial(player, bundle).is_null()) << "what was bought counts once";
    }
}
