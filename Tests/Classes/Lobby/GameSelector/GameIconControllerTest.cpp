/*
 * Drives the controller behind a game's icon and reads what it tells its two partners. Taps go
 * through the policy's status to the owner, while downloads, status changes and jackpots go to the
 * display. Both partners keep a text record that is emptied when read, so a check sees the calls
 * in their order and nothing from before. Each test creates its controller with make(), after the
 * fixture has given the display its policy and made game 7.
 */
#include "Classes/Lobby/GameSelector/GameIconController.h"

#include "Classes/Lobby/GameSelector/GameIconDisplay.h"
#include "Classes/Model/Rounds/PlayLotteryCallback.h"
#include "Tests/Classes/Lobby/GameSelector/GameIcons.h"

namespace {

struct Display : engine::Node, GameIconDisplay {
    GameZone* getGameZone() const override { return nullptr; }
    void setGameZone(GameZone*) override {}
    GameZone_IconType getIconType() const override { return {}; }
    void stopJackpotAnimations() override { told += "stop "; }
    // Written without decimals as "from>to", for example "990>1000".
    void animateJackpotPayoutLabel(double from, double to) override { told += engine::format("%.0f>%.0f ", from, to); }
    // Written as "state:percent", with the state as its number; a percentage that does not apply
    // arrives as -1.
    void updateDownloadingBar(DownloadingState state, int percent, TextView) override {
        told += std::to_string(static_cast<int>(state)) + ":" + std::to_string(percent) + " ";
    }
    void updateDebugLabels() override { told += "debug "; }
    void refreshGameZoneStatus() override { told += "refresh "; }
    void showTournamentsBadgeIfNeedTo() override {}

    std::string take() { return std::exchange(told, ""); }
    std::string told;
};

struct GameIconControllerTest : GameIcons {
    GameIconControllerTest() {
        display->GameIconDisplay::init(policy);
        zone = makeZone(7);
    }
    // Replaces the controller of an earlier call, while game, display and owner stay the same.
    GameIconController* make() {
        controller = GameIconController::create(zone, display, owner);
        return controller;
    }

    StrongPointer<Display> display = engine::autoreleased(new Display);
    StrongPointer<GameZone> zone;
    StrongPointer<GameIconController> controller;
};

}  // namespace

TEST_F(GameIconControllerTest, refusesWhatCannotBePlayed) {
    using enum GameZoneStatus;
    struct {
        GameZoneStatus status;
        bool isPremium;
        // What the owner hears; an empty text means the tap was refused. The number after the
        // colon is the status, left out for an available game. Premium access lets a locked game
        // through to the owner, but not one that is still to come.
        const char* heard;
    } cases[] = {{Available, false, "selected 7 "},
                 {UpdateRequired, false, "selected 7:1 "},
                 {Locked, false, ""},
                 {Locked, true, "selected 7:2 "},
                 {ComingSoon, false, ""},
                 {ComingSoon, true, ""}};
    for (const auto& [status, isPremium, heard] : cases) {
        policy->statuses[7] = status;
        zone->getZoneData()->setPremiumAccessTypeStr(isPremium ? engine::String::create("VerifiedEmail") : nullptr);
        const auto attempt = make()->attemptSelection(nullptr);
        EXPECT_EQ(owner->take(), heard) << static_cast<int>(status);
        // *heard is the first character, so an empty text gives true.
        EXPECT_EQ(attempt.refused, !*heard);
        EXPECT_EQ(attempt.status, status);
    }
}

TEST_F(GameIconControllerTest, tellsItsIconOfItsOwnGameOnly) {
    make();
    const StrongPointer<GameZone> other = makeZone(8);
    // The other game goes first and must leave no trace in the display's record.
    for (auto* told : {other.getObject(), zone.getObject()}) {
        controller->onDownloadStarted(told);
        controller->onDownloadProgress(told, 40, nullptr);
        controller->onDownloadPaused(told, true);
        controller->onDownloadComplete(told);
        controller->onRemoved(told);
        policy->notifyListenersGameZoneStatusChanged(told, GameZoneStatus::Locked);
        // The same status a second time is not news, so the record has a single "refresh".
        policy->notifyListenersGameZoneStatusChanged(told, GameZoneStatus::Locked);
    }
    EXPECT_EQ(display->take(), "1:-1 2:40 3:-1 4:-1 debug 0:-1 refresh ");
}

TEST_F(GameIconControllerTest, countsTheGamesJackpot) {
    zone->getZoneData()->setJackpots(engine::Array::create({engine::String::create("gold")}));
    // The game names the jackpot "gold", but no payout is known yet, so nothing is animated.
    make()->iconDisplayEnterTransitionFinished();
    EXPECT_FALSE(controller->hasJackpots());
    EXPECT_EQ(display->take(), "");

    auto* spin = PlayLotteryCallback::create();
    auto* jackpot = Jackpot::create();
    jackpot->setKey(engine::String::create("gold"));
    jackpot->setPayout(1000);
    spin->setJackpots(engine::Array::create({jackpot}));
    // A spin's answer brings the payout through the shared manager to the controller made before.
    // The label counts up from just below it, from 990 to 1000, and leaving the screen stops it.
    IocContainer::sharedInstance()->getJackpotManager()->updateJackpotsFromPlayLotteryCallback(spin);
    controller->iconDisplayExitTransitionFinished();
    EXPECT_EQ(display->take(), "990>1000 stop ");
}

TEST_F(GameIconControllerTest, showsTheBadgeOfTheFirstListThatHasTheGame) {
    make();
    struct {
        // With -1 the game is not featured. The last case is both featured and new, and the new
        // badge wins.
        int featuredFrom;
        bool isNew;
        GameBadgeType badge;
    } cases[] = {{-1, false, GameBadgeType::ComingSoon},  // the application has no such game
                 {0, false, GameBadgeType::Featured},
                 {0, true, GameBadgeType::NewGame}};
    for (const auto& [featuredFrom, isNew, badge] : cases) {
        zone->getZoneData()->setFeatured(featuredFrom);
        zone->getZoneData()->setIsNew(isNew);
        // Comes after the two flags, so that the lists are set from a game that already has them.
        setGames({zone});
        EXPECT_EQ(controller->getGameBadgeType(), badge);
    }
}
