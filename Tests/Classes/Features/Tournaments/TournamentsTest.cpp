/*
 * Checks how the tournaments controller takes in tournaments, counts them down, replaces them and
 * tells its observers. The listener writes each event with the tournament's id into a string, and
 * told() returns that string and empties it, so a check sees just what happened since the last
 * one. Time passes through frame() or, in one leap, through tickTournamentsTimers(). Two tests
 * exchange parts of the container: one for a screen that records prizes, one for a controller with
 * the feature switched off.
 */
#include <gtest/gtest.h>

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Features/Tournaments/TournamentsController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::Array;
using engine::String;

namespace {

struct Tournaments : testing::Test, GameServer {
    // Records the tokens instead of opening popups; an exclamation mark would show a popup that
    // closes itself. Returning true reports the prize as presented.
    struct Screen : GUIManager {
        bool presentTournamentWinnerPopupLayer(TournamentReward* reward, TournamentWinnerPopupLayerDelegate*,
                                               bool closesItself) override {
            shown += textOf(reward->getToken()) + (closesItself ? "! " : " ");
            return true;
        }
        std::string shown;
    };
    struct Listener : engine::Object, TournamentsObserver {
        void onTournamentStarted(TournamentInfo* info) override { note("start", info); }
        void onTournamentUpdated(TournamentInfo* previous, TournamentInfo* current) override {
            // Observers get the old and the new copy as two objects, so they can compare them.
            EXPECT_NE(previous, current);
            note("update", current);
        }
        void onTournamentFinished(TournamentInfo* info) override { note("end", info); }
        void onTournamentsLobbyInfoUpdated(TournamentLobbyInfo* info) override {
            told += "lobby" + std::to_string(info->getDefaultGameZoneId()) + " ";
        }
        void note(const char* event, TournamentInfo* info) {
            told += event + textOf(info->getSegmentInfo()->getTournamentId()) + " ";
        }
        std::string told;
    };

    // Belongs to the controller of the current container; after a reset the listener has to be
    // added again.
    Tournaments() { controller()->addObserver(listener); }

    static TournamentsController* controller() { return locator()->getControllers()->getTournamentsController(); }
    // Makes a complete tournament which the player may join. Tests take parts away to see what the
    // controller does without them.
    static TournamentInfo* make(const char* id, int zoneId, long long seconds) {
        auto* info = TournamentInfo::create();
        info->setSegmentInfo(TournamentSegmentInfo::create());
        info->getSegmentInfo()->setTournamentId(String::create(id));
        info->setBaseInfo(TournamentBaseInfo::create());
        info->getBaseInfo()->setSecondsToFinish(seconds);
        info->setLobbyInfo(TournamentLobbyInfo::create());
        info->getLobbyInfo()->setDefaultGameZoneId(zoneId);
        info->getLobbyInfo()->setIsEligible(true);
        return info;
    }
    // Empties the record as it reads it.
    std::string told() { return std::exchange(listener->told, ""); }

    StrongPointer<Listener> listener = engine::autoreleased(new Listener);
};

}  // namespace

TEST_F(Tournaments, comeWithTheLobby) {
    controller()->updateTournamentsLobbyInfo();
    ASSERT_EQ(call(0).method, "GetTournamentsLobbyInfo");
    // "b" has no IsEligible and counts as closed to the player, so zone 8 finds nothing. Of the
    // three, the lobby message names zone 9.
    answer(0, R"({"Winners": [], "TournamentsInfo": [
        {"Id": "a", "DefaultGameZoneId": 7, "IsEligible": true, "SecondsToFinish": 90},
        {"Id": "b", "DefaultGameZoneId": 8, "SecondsToFinish": 90},
        {"Id": "c", "DefaultGameZoneId": 9, "IsEligible": true, "SecondsToFinish": 90}]})");
    EXPECT_TRUE(controller()->tournamentForGameZoneId(7));
    EXPECT_FALSE(controller()->tournamentForGameZoneId(8)) << "the player may not join it";
    EXPECT_EQ(told(), "lobby9 ");
}

TEST_F(Tournaments, endWhenTheirTimeIsUp) {
    controller()->addTournament(make("a", 7, 3));
    controller()->addTournament(make("b", 8, 60));
    // Four seconds outlast the 3 of "a" and leave "b" with 56 of its 60.
    for (int second = 0; second < 4; ++second)
        frame(1);
    EXPECT_EQ(told(), "enda ");
    // More than "b" has left. "a" has ended before and must not be told again.
    controller()->tickTournamentsTimers(90);
    EXPECT_EQ(told(), "endb ") << "once each";
}

TEST_F(Tournaments, areReplacedByNewerCopies) {
    controller()->addTournament(make("a", 7, 50));
    controller()->addTournament(make("b", 7, 50));
    auto* newer = make("a", 7, 5);
    // The update comes without lobby info, so the controller has to supply it for the newer copy,
    // now marked as joined.
    newer->setLobbyInfo(nullptr);
    controller()->updateTournament(newer, true);
    EXPECT_EQ(told(), "updatea ");
    EXPECT_TRUE(newer->getLobbyInfo() && newer->getLobbyInfo()->getHasAlreadyJoined());
    // Both are in zone 7 and "a" was first. Its newer copy stands behind "b", so the zone now
    // finds "b".
    EXPECT_EQ(textOf(controller()->tournamentForGameZoneId(7)->getSegmentInfo()->getTournamentId()), "b")
        << "a newer copy goes to the end";
    // The newer copy had 5 seconds and ends; the older one had 50, so this shows which of them is
    // counted.
    controller()->tickTournamentsTimers(6);
    EXPECT_EQ(told(), "enda ") << "it counts on, and the older one doesn't";

    // An update for an unknown tournament doesn't add it, and one without an id is passed over,
    // both without a word to the observers.
    controller()->updateTournament(make("c", 7, 50), true);
    controller()->updateTournament(TournamentInfo::create(), true);
    controller()->addTournament(TournamentInfo::create());  // without an id
    EXPECT_EQ(told(), "");
}

TEST_F(Tournaments, withoutTheirDataHaveEnded) {
    auto* bare = make("a", 7, 50);
    bare->setLobbyInfo(nullptr);
    controller()->addTournament(bare);
    // Neither copy has lobby info, so there is none to carry over, and the controller reports an
    // end instead of an update.
    auto* newer = make("a", 7, 50);
    newer->setLobbyInfo(nullptr);
    controller()->updateTournament(newer, true);
    EXPECT_EQ(told(), "enda ");
}

TEST_F(Tournaments, areForgottenWithTheirListeners) {
    // Held here so that its seconds can still be read after the controller has let go of it.
    const StrongPointer<TournamentInfo> info = make("a", 7, 2);
    controller()->addTournament(info);
    // Drops the observers along with the tournaments: "b" runs out below and the listener hears
    // nothing.
    controller()->clearTournaments();
    for (int second = 0; second < 4; ++second)
        frame(1);
    EXPECT_EQ(info->getSecondsToFinish(), 2) << "its countdown has stopped";
    EXPECT_FALSE(controller()->tournamentForGameZoneId(7));
    controller()->addTournament(make("b", 7, 2));
    controller()->tickTournamentsTimers(5);
    EXPECT_EQ(told(), "");
}

TEST_F(Tournaments, bringEachPrizeOnce) {
    auto* screen = new Screen;
    // Must be in place before the results are shown, so that the prizes reach the recording
    // screen.
    LazyService<GUIManager>::make([=] { return screen; });
    auto* rewards = Array::create();
    for (const char* token : {"x", "y"}) {
        rewards->addObject(TournamentReward::create());
        rewards->at<TournamentReward>(rewards->count() - 1)->setToken(String::create(token));
    }
    auto* players = locator()->getActivePlayerService();
    // The rewards are given to the active player, so there has to be one.
    players->updateActivePlayer(ZuvPlayer::create(), false);
    players->updatePlayerTournamentRewards(rewards);
    controller()->showTournamentResultsIfAvailable(nullptr);
    // The rewards haven't changed since the first call, and no token may show up again.
    controller()->showTournamentResultsIfAvailable(nullptr);
    EXPECT_EQ(screen->shown, "x y ");
}

TEST_F(Tournaments, canBeSwitchedOff) {
    // The fixture has already made a controller with the feature on. A new container makes a new
    // one, which finds the flag below set when it is first asked for.
    IocContainer::reset();
    locator()->getApplicationBootstrapper()->setGeneralConfiguration(configuration);
    configuration->setTournamentsFeatureDisabled(true);
    controller()->addObserver(listener);
    controller()->updateTournamentsLobbyInfo();
    EXPECT_TRUE(java.requests.empty());
    // Even a tournament added by hand is not kept, so its zone stays empty.
    controller()->addTournament(make("a", 7, 50));
    EXPECT_FALSE(controller()->tournamentForGameZoneId(7));
}
