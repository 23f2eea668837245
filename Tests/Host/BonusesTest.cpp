#include <gtest/gtest.h>

#include "Classes/App/Player/ActivePlayerService.h"
#include "Classes/App/Screens/GUIManager.h"
#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Features/DailyBonus/DailyBonusPopupLayer.h"
#include "Classes/Features/DynamicPopups/DynamicAdService.h"
#include "Classes/HUD/HUDHandlerSceneLayer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Engine/Input/KeypadDispatcher.h"
#include "Engine/Scheduler/Scheduler.h"
#include "Host/Server/Casino.h"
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
        EXPECT_TRUE(locator()->getGUIManager()->presentDailyBonusPopup(owner));
        auto* popup = engine::Director::sharedDirector()->getPopupsQueue()->at<DailyBonusPopupLayer>(0);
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
    const auto popup = open();
    popup->runSlotMachine();
    back();
    ASSERT_TRUE(waitFor([&] { return owner->closed == 2; }));
    EXPECT_TRUE(waitFor([&] { return balance() == before + popup->getTotalWin(); }));
    EXPECT_GT(popup->getTotalWin(), 0);
}

TEST_F(Bonuses, anAdvertisementTurnsTheWheelOnceMore) {
    auto* lobby = dynamic_cast<HUDHandlerSceneLayer*>(locator()->getGUIManager()->getTopSceneLayer());
    ASSERT_TRUE(lobby);
    ASSERT_TRUE(waitFor([] { return locator()->getDynamicAdService()->getSpecialBonusExtraSpinMessage(); }));
    auto* queue = engine::Director::sharedDirector()->getPopupsQueue();
    lobby->onSpecialBonusBtnClicked(nullptr);
    const auto isFirst = [&] {  // others may come before it
        auto* first = queue->at<BasePopupLayer>(0);
        if (first && !dynamic_cast<SpecialBonusPopupLayer*>(first))
            first->dismissSelf();
        return dynamic_cast<SpecialBonusPopupLayer*>(queue->at<BasePopupLayer>(0)) != nullptr;
    };
    ASSERT_TRUE(waitFor(isFirst));
    const StrongPointer<SpecialBonusPopupLayer> popup = queue->at<SpecialBonusPopupLayer>(0);
    ASSERT_TRUE(waitFor([&] { return isFirst() && popup->isGUICreated() && popup->getSpinBtn()->isTouchEnabled(); }));
    popup->spin();
    for (const bool isSecond : {false, true}) {
        ASSERT_TRUE(waitFor([&] {
            if (popup->getProductLayer())
                popup->specialBonusProductCloseClicked();
            return isFirst() && popup->getRewardAnimationCCB()->isVisible();
        }));
        const double before = balance();
        popup->getCollectBtn()->activate();
        EXPECT_TRUE(waitFor([&] { return balance() == before + popup->getTotalWin(); })) << balance() - before;
        if (isSecond)
            break;
        ASSERT_TRUE(popup->getSpecialBonusAdLayer());
        popup->getSpecialBonusAdLayer()->getPlayAdBtn()->activate();
        ASSERT_TRUE(waitFor([&] { return !popup->getRewardAnimationCCB()->isVisible(); }));
    }
    EXPECT_TRUE(popup->isBeingDismissed());
    EXPECT_FALSE(lobby->isSpeedBonusPopupShown());
}
