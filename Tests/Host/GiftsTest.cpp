#include <gtest/gtest.h>

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Features/Gifts/FriendsGiftsPopupLayer.h"
#include "Classes/Features/Gifts/GiftsPopupLayer.h"
#include "Classes/Features/Leaderboard/LeaderboardPopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Screens/GUINodeFactory.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/Results/CallResults.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Host/Server/Casino.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Host/LocalWorld.h"

namespace {

/// Opens the popups, and accepts on the server what the player collects.
struct Owner : engine::Object, GiftsPopupDelegate {
    void giftsPopupSentGift(engine::Array*, ServerAPIResultCode code) override {
        notes += code == ServerAPIResultCode::Success ? 's' : 'f';
    }
    void giftsPopupWillSendGift(engine::Array* friends) override { receivers = friends->count(); }
    void giftsPopupCollectedGift(PendingRequest* request) override {
        notes += 'c';
        locator()->getLobbyEngine()->acceptGift(request->getRequestId(), nullptr);
        locator()->getActivePlayerService()->removePendingRequest(request);
    }
    void giftsPopupCanceledGift(PendingRequest*) override {}
    void giftsPopupGiftedBack() override { notes += 'b'; }
    void giftsPopupDidClose() override { notes += 'x'; }
    std::string notes;
    unsigned receivers = 0;
};

/// A player in the lobby with friends and gifts.
struct Gifts : testing::Test, SampleContent, LocalWorld {
    Gifts() {
        host::openCasino(server, "Content/Server");
        locator()->getLocalizer()->initialize();
        SettingsManager::setLaunchesSinceLastFBConnectDialog(1);
        locator()->getLobbyEngine()->setShouldDisplayDailyBonusPopup(false);
        auto* bootstrapper = locator()->getApplicationBootstrapper();
        bootstrapper->bootstrap(nullptr, nullptr);
        EXPECT_TRUE(waitFor([&] { return bootstrapper->getBootstrapState() == BootstrapState::Idle; }));
        SettingsManager::setUserConnectedToFacebook(true, engine::String::create("1"), engine::String::create("t"));
    }
    ~Gifts() override { SettingsManager::setUserConnectedToFacebook(false, nullptr, nullptr); }

    GiftsPopupLayer* open(GiftsPopupLayer::TabType tab, long long playerId = GiftsPopupLayer::nobody) {
        auto* popup = GiftsPopupLayer::create(owner.getObject(), tab, playerId);
        locator()->getGUIManager()->presentPopupLayer(popup, true);
        return popup;
    }
    bool hears(const char* notes) {
        return waitFor([&] { return owner->notes == notes; });
    }
    static CollectedGiftsTableRowCell* rowOf(const GiftsPopupLayer* popup, int index) {
        return dynamic_cast<CollectedGiftsTableRowCell*>(
            popup->getEngine()->getReceivedGiftsTable()->cellAtIndex(index));
    }

    StrongPointer<Owner> owner = engine::autoreleased(new Owner);
};

}  // namespace

TEST_F(Gifts, goToTheChosenFriendsOnceADay) {
    const StrongPointer<GiftsPopupLayer> popup = open(GiftsPopupLayer::TabType::SendGifts);
    auto* engine = popup->getEngine();
    popup->getSendFreeCoinsBtn()->activate();
    EXPECT_FALSE(popup->getGiftSelectionNode()->isVisible());
    ASSERT_TRUE(waitFor([&] { return engine->getSelectedFriendsCount() == 11; })) << "all of them at first";
    engine->onFriendSelected(engine->getFriendsInGame()->at<GameUserShort>(3));
    EXPECT_EQ(popup->getRemainingFriendsToSend()->getString(), std::string("10 of 11 friends get your gift"));
    popup->getSendGiftToSelectedFriendsBtn()->activate();
    EXPECT_EQ(owner->receivers, 10u);
    ASSERT_TRUE(hears("s"));
    EXPECT_TRUE(waitFor([&] { return engine->getAllFriendsCount() == 1; })) << "the others have had one";

    popup->getSendGiftToSelectedFriendsBtn()->activate();
    ASSERT_TRUE(
        waitFor([&] { return engine->getAllFriendsCount() == 0 && popup->getInviteFriendsLabel()->isVisible(); }));
    EXPECT_FALSE(popup->getSendGiftToSelectedFriendsBtn()->isEnabled());
}

TEST_F(Gifts, goToAGivenFriendAtOnce) {
    open(GiftsPopupLayer::TabType::SendGifts, 105)->getSendFreeSpinsBtn()->activate();
    EXPECT_TRUE(hears("sx")) << "and the popup closes";
    EXPECT_EQ(owner->receivers, 1u);

    const StrongPointer<GiftsPopupLayer> popup = open(GiftsPopupLayer::TabType::SendGifts, 105);
    popup->getSendFreeSpinsBtn()->activate();
    EXPECT_TRUE(waitFor([&] { return popup->getEngine()->getSelectedFriendsCount() == 10; }))
        << "he has had one: the player chooses others";
    EXPECT_TRUE(popup->getFriendSelectionNode()->isVisible());
    EXPECT_EQ(owner->notes, "sx");
}

TEST_F(Gifts, areCollectedAndAnswered) {
    const auto coins = [] { return locator()->getActivePlayerService()->getActivePlayer()->getCredits(); };
    const StrongPointer<GiftsPopupLayer> popup = open(GiftsPopupLayer::TabType::CollectGifts);
    waitFor([&] { return rowOf(popup, 0) != nullptr; });
    const double before = coins();
    EXPECT_EQ(popup->getCollectedGiftsAmountLabel()->getString(), std::string("4"));
    rowOf(popup, 0)->getCollectAndGiftBackBtn()->activate();
    ASSERT_TRUE(hears("cb"));
    EXPECT_TRUE(waitFor([&] { return coins() > before; }));
    EXPECT_TRUE(rowOf(popup, 0)->getScratchCellNode()->isVisible());
    EXPECT_EQ(popup->getCollectedGiftsAmountLabel()->getString(), std::string("3"));
    rowOf(popup, 0)->getCollectGiftBtn()->activate();
    EXPECT_EQ(owner->notes, "cb") << "only once";
    EXPECT_TRUE(waitFor([&] { return !rowOf(popup, 3); })) << "the others close up";
    EXPECT_TRUE(rowOf(popup, 0)->getDefaultCellNode()->isVisible());
}

TEST_F(Gifts, areAllCollectedWhenTheirAnswersComeQuickly) {
    const StrongPointer<GiftsPopupLayer> popup = open(GiftsPopupLayer::TabType::CollectGifts);
    waitFor([&] { return rowOf(popup, 3) != nullptr; });
    rowOf(popup, 0)->getCollectAndGiftBackBtn()->activate();
    rowOf(popup, 2)->getCollectAndGiftBackBtn()->activate();
    EXPECT_TRUE(waitFor([&] { return std::ranges::count(owner->notes, 'b') == 2; })) << owner->notes;
    EXPECT_EQ(std::ranges::count(owner->notes, 'c'), 2);
    EXPECT_EQ(locator()->getActivePlayerService()->getPendingRequest()->count(), 2u);
}

TEST_F(Gifts, reachTheServerFromTheLeaderboardsToo) {
    const auto coins = [&] {
        return server.ask("PullGamePlayer", host::GameServer::Json::array())["Credits"].get<double>();
    };
    auto* manager = locator()->getGUIManager();
    ASSERT_TRUE(waitFor([=] { return manager->isOnLobby(); }));
    const StrongPointer<LeaderboardPopupLayer> boards = LeaderboardPopupLayer::create();
    manager->presentPopupLayer(boards, true);
    ASSERT_TRUE(waitFor([&] { return boards->getController(); }));
    boards->getController()->selectFreeCoins(105);
    const StrongPointer<GiftsPopupLayer> popup =
        engine::Director::sharedDirector()->getPopupsQueue()->at<GiftsPopupLayer>(0);
    ASSERT_TRUE(popup);
    popup->getCollectGiftsTabBtn()->activate();
    ASSERT_TRUE(waitFor([&] { return rowOf(popup, 0) != nullptr; }));
    const double before = coins();
    rowOf(popup, 0)->getCollectGiftBtn()->activate();
    EXPECT_TRUE(waitFor([&] { return coins() > before; }));
}

TEST_F(Gifts, canBeOfferedInAGame) {
    auto* manager = locator()->getGUIManager();
    manager->presentGiftSendingPopup(owner, true, GiftType::Free10Spins);
    ASSERT_TRUE(waitFor([] { return BasePopupLayer::isBasePopupLayerTypePresented(PopupLayerType::GiftSending); }));
    auto* popup = engine::Director::sharedDirector()->getPopupsQueue()->at<GiftsPopupLayer>(0);
    EXPECT_TRUE(popup->getFriendSelectionNode()->isVisible());
    EXPECT_FALSE(popup->getCollectGiftsTabBtn()->isVisible());
    EXPECT_FALSE(popup->getCollectedGiftsAmountNode()->isVisible());
    ASSERT_TRUE(waitFor([&] { return popup->getEngine()->getSelectedFriendsCount() == 11; }));
    popup->dismissSelf();
    ASSERT_TRUE(hears("x"));

    server.setMethod("GetFriendsInGame", [](const host::GameServer::Json&) { return host::GameServer::Json::array(); });
    manager->presentGiftSendingPopup(owner, true, GiftType::Free10Spins);
    EXPECT_TRUE(hears("xx")) << "nobody to send it to";
}

TEST_F(Gifts, haveAPageForEachTabInTheOtherPopup) {
    auto* manager = locator()->getGUIManager();
    const StrongPointer<FriendsGiftsPopupLayer> popup =
        dynamic_cast<FriendsGiftsPopupLayer*>(manager->getNodeFactory()->createFriendsGiftsPopup(owner));
    popup->disableCollectGiftsTab();
    popup->setSelectedGift(GiftType::Free5Spins);
    manager->presentPopupLayer(popup, true);
    ASSERT_TRUE(waitFor([&] { return popup->getEngine()->getSelectedFriendsCount() == 11; }));
    EXPECT_TRUE(popup->getSendTab()->getFriendsSelectionNode()->isVisible());
    EXPECT_FALSE(popup->getTabsMenu()->getChildByTag(1)->isVisible());
    popup->getSendTab()->getSendGiftBtn()->activate();
    EXPECT_TRUE(waitFor([&] { return popup->getSendTab()->getInviteMoreFriendsNode()->isVisible(); }));
    EXPECT_FALSE(popup->getSendTab()->getFriendsSelectionNode()->isVisible());
}
