/*
 * Leads the mission controller through the life of a mission against a played server, a frozen
 * clock and popups that are merely noted. A test brings a mission in with the player's data,
 * closes popups in the player's name, reads which actions were sent and answers them. The
 * controller's listener writes down what it hears, so that the order of the events can be compared
 * as one string. Time passes in play() alone, which moves the clock and the frames together.
 */
#include <gtest/gtest.h>

#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/Features/BoosterMultiplier/PopupsLocker.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Parsers/PlayerParser.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Engine/Base/Clock.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using namespace engine;
using namespace BoosterMultiplier;

namespace {

/// Notes the popups in place of showing them, and how many reasons the spinner has.
struct Popups : GUIManager {
    // Elements 1 and 3 of the path are enough to tell the popups apart, as in "LevelUp/Welcome ".
    // The same layer is returned for each of them.
    BasePopupLayer* presentGUIControllablePopupLayer(Array* path, GUIControllerProtocol*) override {
        shown += path->at<String>(1)->getText() + "/" + path->at<String>(3)->getText() + " ";
        return popup;
    }
    void incrementOverlaySpinnerNecessarity(const char*) override { ++spinnerReasons; }
    void decrementOverlaySpinnerNecessarity(const char*) override { --spinnerReasons; }

    StrongPointer<BasePopupLayer> popup = autoreleased(new BasePopupLayer);
    std::string shown;
    int spinnerReasons = 0;
};

struct BoosterMission : testing::Test, SampleContent, GameServer {
    struct Ears : Object, Logic::ControllerListener {
        void onAllPopupsShown(Logic::PopupType) override { heard += "shown "; }
        void onMissionStarted(Logic::MissionEntity*) override { heard += "started "; }
        void onMissionFinished(Logic::MissionEntity*) override { heard += "finished "; }
        // Leaves no word in heard. The tests need the entity itself, to hand it back to the
        // controller when they close its popup.
        void onMissionDataUpdated(Logic::MissionEntity* updated) override { mission = updated; }
        std::string heard;
        StrongPointer<Logic::MissionEntity> mission;
    };

    BoosterMission() {
        Clock::freeze(1000);
        controller->addListener(ears.getObject());
    }
    // The clock is static, so without this it would stand still for the tests that follow.
    ~BoosterMission() override { Clock::thaw(); }

    static std::string missionJson(const char* status, int secondsLeft = 0, const char* id = "m1") {
        return format(R"({"Id": "%s", "Type": "level_up", "Status": "%s", "SecondsLeft": %d})", id, status,
                      secondsLeft);
    }
    /// The player comes with the mission in this state.
    static void arrive(const char* status, const char* id = "m1") {
        // The mission brings its own closing brace. The four at the end close
        // BoosterMultiplierData, GameData, Player and the whole text.
        const std::string json = R"({"Player": {"UserId": 4, "Credits": 100, "GameData": {"BoosterMultiplierData":
            {"CurrentMission": )" +
                                 missionJson(status, 0, id) + "}}}}";
        locator()->getActivePlayerService()->updateActivePlayer(PlayerParser::parse(json.c_str()), false);
    }
    /// The actions that were asked for since the last call.
    std::string requests() {
        std::string actions;
        for (; told < java.requests.size(); ++told) {
            const Call sent = call(told);
            const auto action = sent.parameters.find("Action");
            // The parameters carry JSON with escaped quotes. After the 6 letters of Action come
            // the 5 characters \":\" and then the value, hence the 11; the value ends at the next
            // backslash. Action\":\"start\" thus gives "start ". Other methods add nothing to the
            // list.
            actions +=
                sent.method == "GetBoosterMultiplierMission" ? "get "
                : sent.method != "UpdateBoosterMultiplierMission"
                    ? ""
                    : sent.parameters.substr(action + 11, sent.parameters.find('\\', action + 11) - action - 11) + " ";
        }
        return actions;
    }
    // Needs at least one request, as it answers the one at size() - 1. What is given as more
    // follows the mission inside the same object, so it has to begin with a comma.
    void answerLast(const char* status, int secondsLeft = 0, const char* more = "") {
        answer(java.requests.size() - 1,
               R"({"Result": "success", "Mission": )" + missionJson(status, secondsLeft) + more + "}");
    }
    void play(int seconds) {
        for (int second = 0; second < seconds; ++second) {
            // The clock goes ahead of the frame, second by second, so that a timer which reads it
            // in the frame sees each second pass.
            Clock::advance(1);
            frame(1);
        }
    }

    // Members are initialised in the order of their declaration, so this manager is registered
    // before the controller below is fetched.
    Popups* popups = [] {
        auto* made = new Popups;
        LazyService<GUIManager>::make([=] { return made; });
        return made;
    }();
    Logic::Controller* controller = locator()->getControllers()->getBoosterMultiplierController();
    StrongPointer<Ears> ears = autoreleased(new Ears);
    // Index of the first request that requests() has not looked at yet.
    std::size_t told = 0;
};

}  // namespace

TEST_F(BoosterMission, goesFromItsOfferToItsSummary) {
    arrive("ready");
    EXPECT_EQ(popups->shown, "") << "offers wait for the lobby";
    controller->showPopupsIfAvailable(Logic::All);
    EXPECT_EQ(popups->shown, "LevelUp/Welcome ");
    controller->onMissionPopupClosed(ears->mission, true);
    EXPECT_EQ(requests(), "start ");
    EXPECT_EQ(popups->spinnerReasons, 1);

    answerLast("in_progress", 5, R"(, "Player": {"UserId": 4, "Credits": 600})");
    EXPECT_EQ(popups->spinnerReasons, 0);
    EXPECT_EQ(locator()->getActivePlayerService()->getActivePlayer()->getCredits(), 600);
    EXPECT_TRUE(controller->isMissionActive(Model::MissionType::LevelUp));
    EXPECT_FALSE(controller->isMissionActive(Model::MissionType::ExtraWins));

    // Five seconds were left, so after six the mission has run out and its result is asked for.
    play(6);
    EXPECT_EQ(requests(), "get ");
    answerLast("in_progress");  // the server's clock is behind
    play(2);
    EXPECT_EQ(requests(), "get ");
    answerLast("completed_win");
    EXPECT_EQ(popups->shown, "LevelUp/Welcome LevelUp/Completed_Win ");
    controller->onMissionPopupClosed(ears->mission, true);
    EXPECT_EQ(requests(), "end ");
    // The answer to "end" has the same status as the one before. It finishes the mission and
    // brings no second summary.
    answerLast("completed_win");
    EXPECT_EQ(ears->heard, "shown started shown finished ");
    EXPECT_EQ(popups->spinnerReasons, 0);

    // The id is still m1, that of the finished mission, so nothing is offered again.
    arrive("ready");
    controller->showPopupsIfAvailable(Logic::All);
    EXPECT_FALSE(controller->hasPendingPopups(Logic::All)) << "a mission comes once";
}

TEST_F(BoosterMission, waitsForTheLockWithItsResult) {
    arrive("in_progress");
    // arrive() gives no seconds, so the time is set and the timer started by hand. It runs out
    // within the four seconds below, while the lock holds back even the request for the result.
    ears->mission->getModel()->setSecondsLeft(3);
    ears->mission->startTimer();
    Logic::PopupsLocker lock(true, true);
    play(4);
    EXPECT_EQ(requests(), "");
    lock.releaseLock();
    EXPECT_EQ(requests(), "get ");
    answerLast("completed_no_win");
    EXPECT_EQ(popups->shown, "") << "nothing to tell";
    // Without a popup there is no closing to wait for, so "end" follows the result at once.
    EXPECT_EQ(requests(), "end ");
}

TEST_F(BoosterMission, letsAGameGoOnThoughTheNextOneComesWhileItsSummaryIsOpen) {
    arrive("completed_win");
    // Keeps the first mission alive, because ears->mission points to the next one as soon as m2
    // arrives.
    const StrongPointer<Logic::MissionEntity> old = ears->mission;
    EXPECT_EQ(popups->shown, "LevelUp/Completed_Win ");
    arrive("ready", "m2");
    controller->onMissionPopupClosed(old, true);
    // The old mission finishes although m2 has taken its place, and the offer of m2 stays pending
    // for the lobby.
    EXPECT_EQ(ears->heard, "finished shown ");
    EXPECT_TRUE(controller->hasPendingPopups(Logic::All));
}

TEST_F(BoosterMission, staysAtItsEndWhenAnOlderAnswerComesLate) {
    arrive("in_progress");
    arrive("completed_win");
    // The mission has been completed already, so this older state must not lead it back: closing
    // the summary still sends "end".
    arrive("in_progress");
    controller->onMissionPopupClosed(ears->mission, true);
    EXPECT_EQ(ears->heard, "shown ");
    EXPECT_EQ(requests(), "end ");
}

TEST_F(BoosterMission, isGivenUpWhenNoAnswerMakesSense) {
    arrive("ready");
    controller->showPopupsIfAvailable(Logic::All);
    controller->onMissionPopupClosed(ears->mission, false);
    std::string asked = requests();
    std::size_t answered = 0;
    for (int attempt = 0; attempt < 6; ++attempt) {
        // Counts from the first request of the test, so those that requests() passes over get
        // their empty answer too.
        while (answered < java.requests.size())
            answer(answered++, "[]");
        play(4);
        asked += requests();
    }
    // The first "skip" and three repeats. Six rounds of four seconds leave time for more, so a
    // fifth would show up here.
    EXPECT_EQ(asked, "skip skip skip skip ");
    EXPECT_EQ(ears->heard, "shown finished ");
}
