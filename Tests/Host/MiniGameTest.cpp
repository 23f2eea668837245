/*
 * Plays the cashback mini game against a table that lives on the local server, from the download
 * of its pack to the payment. The fixture opens the casino, logs a player with 1000 credits in and
 * puts an empty scene at the root in place of the lobby. A test opens a table, starts the game
 * from the table's description and then plays frames, tapping pots and closing the results, until
 * a condition holds. A listener records downloads and results, and the remaining tests interrupt
 * the game by an absence or a new login.
 */
#include <gtest/gtest.h>

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Features/SocialCashback/SCMGVurivezuriVavurSceneLayer.h"
#include "Classes/GUI/Popups/CCBMegaWinLikePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Parsers/PlayerParser.h"
#include "Classes/Model/Parsers/SocialCashbackParser.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Social/SocialCashbackController.h"
#include "Engine/Files/NotificationCenter.h"
#include "Engine/Nodes/Scene.h"
#include "Host/Player.h"
#include "Host/Server/CashbackTable.h"
#include "Host/Server/Casino.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Host/LocalWorld.h"

using Table = SCMGVurivezuriVavurSceneLayer;

namespace {

/// A player in the lobby, with the mini game's pack on the server.
struct MiniGame : testing::Test, SampleContent, LocalWorld {
    struct Lobby : engine::Object, SocialCashbackControllerListener {
        void socialCashbackMiniGameDownloadUpdated(float percent) override { progress = percent; }
        void socialCashbackMiniGameDownloadFinished() override { ++downloads; }
        void socialCashbackMiniGameFinished(SocialCashbackMiniGameWinMode wonMode, double amount) override {
            mode = wonMode;
            won = amount;
            ++games;
        }
        float progress = -1;
        int downloads = 0;
        int games = 0;
        SocialCashbackMiniGameWinMode mode{};
        double won = 0;
    };

    MiniGame() {
        host::openCasino(server, "Content/Server");
        auto* configuration = GeneralConfiguration::createStub();
        configuration->setMobieAssetsURL(
            engine::String::create("//127.0.0.1:" + std::to_string(server.getPort()) + "/mobile/"));
        locator()->getApplicationBootstrapper()->setGeneralConfiguration(configuration);
        locator()->getActivePlayerService()->updateActivePlayer(PlayerParser::parse(playerWith(1000).dump().c_str()),
                                                                false);
        // The empty scene is what the game returns to when scenes are popped down to the root.
        manager->presentScene(engine::Scene::create(), false);
        controller->addListener(lobby);
    }
    static host::GameServer::Json playerWith(double coins) {
        return {{"Player", {{"UserId", 7}, {"FirstName", "Mia"}, {"Credits", coins}, {"Rank", "1"}}}};
    }
    // Has to come before start, which reads the table. Emplacing puts a new table into the object
    // that the server shares, so an earlier one is replaced. The seed fixes its chance. The reply
    // after the game holds 1000 plus the win, in line with the credits the player began with.
    void openTable(std::uint32_t seed) {
        table->emplace(playerWith(0)["Player"], 900, seed);
        host::openCashbackTable(server, table, [](double won) { return playerWith(1000 + won); });
    }
    void start() {
        controller->startMiniGame(SocialCashbackParser::parseMiniGame((*table)->describe().dump().c_str()));
    }
    // Null while the top scene has no children, as with the empty one that stands for the lobby.
    Table* scene() const {
        const auto* top = manager->getTopScene();
        return top->getChildrenCount() > 0 ? top->getChildren()->at<Table>(0) : nullptr;
    }
    /// Picks the first pot whenever he may, and closes the results.
    void play(const Table* scene) const {
        // Makes one tap per call at most on a pot and then returns. The button of the summary is
        // tried when no pot could be tapped, be it that none is available or that there are none
        // yet.
        if (const auto* pots = scene->getPotWrappers())
            for (const auto* pot : pots->all<SCMGVurivezuriVavur::PotWrapper>())
                if (pot->isAvailable() && player.tap(pot->getPotCCB()))
                    return;
        player.tap(scene->getSummaryPopupBtn());
    }
    /// The casino asks for the table's state after half a minute's absence.
    void returnAfterMinutes(int minutes) const {
        auto* bundle = locator()->getGamesModel()->getGamesBundle();
        // The interval has to be known to the controller before the notification comes. The
        // notification carries seconds: one minute gives 60, which is above the 30 configured
        // here.
        bundle->setGameConfigurationsBundle(GameConfigurationsBundle::create());
        bundle->getGameConfigurationsBundle()->getProperties()->setObject(
            engine::String::create(R"({"MiniGameLightResumeIntervalSeconds": 30})"), "SocialCashbackConfiguration");
        controller->tryInit();
        engine::NotificationCenter::sharedNotificationCenter()->postNotification(
            "applicationBecomeActiveNotification", engine::String::create(std::to_string(60 * minutes)));
    }
    /// Five frames a second.
    template <class Condition>
    bool playUntil(Condition condition) {
        // Plays before it checks, and skips the play while the table isn't on the screen, so it
        // can also be used to wait for a table to appear. Its patience is 1800 seconds of the
        // world, or 9000 frames of 0.2.
        const auto playing = [&] {
            if (const auto* shown = scene())
                play(shown);
            return condition();
        };
        return waitFor(playing, 0.2f, 1800);
    }

    host::Player player;
    GUIManager* manager = locator()->getGUIManager();
    SocialCashbackController* controller = locator()->getControllers()->getSocialCashbackController();
    StrongPointer<Lobby> lobby = engine::autoreleased(new Lobby);
    std::shared_ptr<std::optional<host::CashbackTable>> table = std::make_shared<std::optional<host::CashbackTable>>();
};

}  // namespace

TEST_F(MiniGame, isDownloadedPlayedAndPaid) {
    openTable(3);
    EXPECT_FALSE(controller->isMiniGameLoaded());
    start();
    EXPECT_TRUE(controller->isMiniGameLoading());
    ASSERT_TRUE(waitFor([&] { return scene(); }));
    EXPECT_EQ(lobby->downloads, 1);
    EXPECT_TRUE(controller->isMiniGameLoaded());
    EXPECT_EQ(manager->getUIState(), UIState::SocialCashbackGame);

    // The listener hears of the end when the scene has already gone, so the table is looked for
    // afterwards and must be missing.
    ASSERT_TRUE(playUntil([&] { return lobby->games > 0; }));
    EXPECT_FALSE(scene());
    EXPECT_EQ(lobby->mode, SocialCashbackMiniGameWinMode::Win);
    EXPECT_GT(lobby->won, 0);
    const auto* queue = engine::Director::sharedDirector()->getPopupsQueue();
    EXPECT_TRUE(queue->at<CCBMegaWinLikePopupLayer>(0));
    // Hides the fixture's player of the same name in this test; playUntil still taps with the
    // fixture's.
    const auto* player = locator()->getActivePlayerService();
    EXPECT_EQ(player->getActivePlayer()->getCredits(), 1000) << "he sees it with the popup";
    // The credits stay at 1000 while the popup waits and grow by the win once it has been closed.
    ASSERT_TRUE(playUntil([&] { return queue->isEmpty(); }));
    EXPECT_EQ(player->getActivePlayer()->getCredits(), 1000 + lobby->won);
}

TEST_F(MiniGame, goesOnAfterALongAbsence) {
    openTable(5);
    start();
    // A chosen pot shows that the game is in full swing, so the absence falls into the middle of
    // it.
    ASSERT_TRUE(playUntil([&] { return scene() && scene()->getSelectedPot(); }));
    // Held beyond its end, so that the new table can't be given the same address and pass for the
    // old one.
    const StrongPointer<Table> before = scene();
    returnAfterMinutes(1);
    EXPECT_FALSE(scene());
    ASSERT_TRUE(playUntil([&] { return scene(); }));
    EXPECT_NE(scene(), before.getObject());
    EXPECT_TRUE(playUntil([&] { return lobby->games > 0; })) << "the others have picked meanwhile";
}

TEST_F(MiniGame, endsWithANewLogin) {
    const auto* lobbyScene = manager->getTopScene();
    openTable(5);
    // The login comes once at the table, after a long absence, and once while the game is still
    // being prepared. Both leave something pending that could present a scene later.
    for (const bool isPlaying : {true, false}) {
        start();
        ASSERT_TRUE(playUntil([&] {
            return isPlaying ? scene() && scene()->getSelectedPot()
                             : manager->getUIState() == UIState::SocialCashbackPreload;
        }));
        if (isPlaying)
            returnAfterMinutes(25);
        controller->reset();  // as the login does
        manager->popToRootScene();
        int frames = 0;
        // Counts frames instead of waiting for an event: 200 of 0.02 seconds give late answers 4
        // seconds to arrive and do their harm.
        waitFor([&] { return ++frames > 200; }, 0.02f);
        EXPECT_EQ(manager->getTopScene(), lobbyScene) << "the old table must not take the new lobby away";
        EXPECT_EQ(manager->getPopupsInQueueNumber(), 0);
    }
    // The resets must not leave the controller stuck, so a further game has to reach its table.
    start();
    EXPECT_TRUE(playUntil([&] { return scene(); }));
}
