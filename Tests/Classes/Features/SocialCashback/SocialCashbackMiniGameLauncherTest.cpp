/*
 * Checks when the launcher downloads a mini game, opens it and shows the player's new balance. A
 * fake loader keeps the callback of a download until the test calls end(), and settle() plays the
 * server's answer to the settlement. Tests can so put retries, another launch or a late answer
 * between the steps.
 */
#include "Classes/Features/SocialCashback/SocialCashbackMiniGameLauncher.h"

#include <gtest/gtest.h>

#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Resources/ResourcesDownloadQueue.h"
#include "Classes/Server/FeatureServices.h"
#include "Tests/Classes/App/Screens.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

namespace {

using Code = GamePackDownloadCompleteCode;
using WinMode = SocialCashbackMiniGameWinMode;

struct MiniGameLauncher : testing::Test, SampleContent, GameServer {
    /// Ends when the test says so.
    struct Loader : GameResourcesLoader {
        // Gives out itself instead of a copy, so that the counter and the callback stay within the
        // test's reach.
        GameResourcesLoader* clone() const override { return const_cast<Loader*>(this); }
        void download(engine::String*, engine::String*, engine::Object* target, CompleteSelector selector) override {
            ++downloads;
            setTarget(target);
            setSelector(selector);
        }
        // Needs a download() before it, which sets the target and the selector.
        void end(Code code) { getSelector().call(getTarget(), this, code, 200, 0, 1); }
        int downloads = 0;
    };

    MiniGameLauncher() { locator()->getResourcesDownloadQueue()->setGameResourcesLoaderProxy(loader); }
    // Hands the result straight to the listeners of the settlement service, without a request.
    void settle(double credits) {
        auto* result = ServerAPIResult::create(nullptr);
        result->setPlayer(ZuvPlayer::create());
        result->getPlayer()->setCredits(credits);
        locator()
            ->getRemoteEngineServices()
            ->getSettleSocialCashbackMiniGameService()
            ->getListenersMultiCallback()
            ->execute(result);
    }
    static double coins() { return locator()->getActivePlayerService()->getActivePlayer()->getCredits(); }

    Screens* screens = Screens::install();
    StrongPointer<Loader> loader = engine::autoreleased(new Loader);
    SocialCashbackMiniGameDownloadDelegate* nobody = nullptr;
    StrongPointer<SocialCashbackMiniGameLauncher> launcher = SocialCashbackMiniGameLauncher::create(nobody);
};

}  // namespace

TEST_F(MiniGameLauncher, downloadsUntilThePackIsThere) {
    launcher->startMiniGame(SocialCashbackMiniGame::create(), true);
    // A second start during the download must not begin another one.
    launcher->startMiniGame(SocialCashbackMiniGame::create(), true);
    loader->end(Code::Network);
    frame();
    EXPECT_EQ(loader->downloads, 1) << "not at once";
    // A network failure is tried again after a pause, here within six seconds.
    frame(6);
    EXPECT_EQ(loader->downloads, 2);
    EXPECT_EQ(screens->shown, "");
    loader->end(Code::Success);
    EXPECT_EQ(screens->shown, "s");
    EXPECT_TRUE(launcher->getLaunchedMiniGame());
}

TEST_F(MiniGameLauncher, givesWayToAGameThatThePlayerOpensMeanwhile) {
    launcher->startMiniGame(SocialCashbackMiniGame::create(), true);
    // Another launch begins during the download. When the pack arrives, the mini game must not
    // open over it, and the launcher no longer counts as loading.
    launcher->onLaunchStarted(nullptr);
    loader->end(Code::Success);
    EXPECT_EQ(screens->shown, "");
    EXPECT_FALSE(launcher->isMiniGameLoading());
}

TEST_F(MiniGameLauncher, showsTheSettledPlayerAfterTheGame) {
    locator()->getActivePlayerService()->updateActivePlayer(ZuvPlayer::create(), false);
    launcher->startMiniGame(SocialCashbackMiniGame::create(), true);
    loader->end(Code::Success);
    // The settled balance of 500 is held back while the game is open, so that it doesn't give the
    // result away. It appears at the end; the 300 given there isn't added to it.
    settle(500);
    EXPECT_EQ(coins(), 0);
    launcher->socialCashbackMiniGameFinished(WinMode::Save, 300);
    EXPECT_EQ(coins(), 500);
    // With the game over there is nothing to hold back, so this balance shows at once.
    settle(700);
    EXPECT_EQ(coins(), 700) << "it came late";
}
