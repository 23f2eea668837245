/*
 * Checks the two challenge buttons, the one in the lobby and the one inside a game, against a
 * small node tree. Player updates feed the challenges data controller, and the buttons write
 * prize, goals, progress and time into the nodes that their TagPaths name. A challenge has to
 * arrive before a button is created; later updates and messages then reach the living button.
 * Inside a game the button prefers the goal meant for that game's zone, until its message is
 * dismissed.
 */
#include "Classes/Features/Challenges/ChallengesInGameNodeController.h"
#include "Classes/Features/Challenges/ChallengesNodeController.h"
#include "Classes/Features/Challenges/ChallengesUtils.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Model/Rounds/GameEventsDispatcher.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Engine/Layouts/AnimationManager.h"
#include "Engine/Nodes/ProgressTimer.h"
#include "Tests/Classes/GUI/BarStage.h"

using namespace engine;

namespace {

struct ChallengeIndicators : BarStage {
    ChallengeIndicators() { locator()->getControllers()->getChallengesDataController(); }  // it hears of the player

    // The number behind a node's type is its tag, and a tag path walks these tags from the root:
    // "3,2" is the first label within Node 3. The three nodes without a tag are the marks of the
    // goals, matched by position.
    static constexpr const char* layout = R"(
Node
  Menu 1
    MenuItem 1
  Node 2
  Node 3
    Node 1
      Node
      Node
      Node
    Label 2
      font DejaVu Sans
      fontSize 20
    Label 3
      font DejaVu Sans
      fontSize 20
  Node 4
    timeline Active
      duration 1
    Sprite 1
    Label 2
      font DejaVu Sans
      fontSize 20
    Label 3
      font DejaVu Sans
      fontSize 20
end
)";

    /// The challenge with these goals, the second of which is for game 7 alone.
    void arrive(const char* goals, int secondsLeft = 100) const {
        update([&](ZuvPlayer& player) {
            player.setUserId(1);
            // The catalogue entry holds the prize and the visuals, the active entry below holds
            // the goals and the time. Both carry Id 5, which joins them.
            player.setChallengeProfilesFull(Challenges::Model::ChallengeProfilesFull::create());
            player.getChallengeProfilesFull()->readFromJson(CCJSONConverter::sharedConverter()->dictionaryFrom(
                R"({"ChallengeProfiles": [{"Id": 5, "RewardTypeName": "CreditsPlain", "RewardValue": 4000,
                "ClientConfiguration": "{\"MissionType\": \"NewChallenge\"}",
                "ChallengeVisuals": [{"VisualEventType": "Info"}]}]})"));
            player.setActiveChallenges(
                CCJSONConverter::sharedConverter()
                    ->dictionaryFrom(format(R"({"Active": [{"Id": 5, "SecondsLeft": %d, "ChallengeGoals": [%s]}]})",
                                            secondsLeft, goals))
                    ->get<Array>("Active"));
        });
    }
    /// A later word on single goals.
    void progress(const char* goals) const {
        // The key is "Goals" and not "ChallengeGoals": single goals are updated by their Id and
        // the others stay. SecondsLeft is left out as well.
        update([&](ZuvPlayer& player) {
            player.setActiveChallenges(CCJSONConverter::sharedConverter()
                                           ->dictionaryFrom(format(R"({"Active": [{"Id": 5, "Goals": [%s]}]})", goals))
                                           ->get<Array>("Active"));
        });
    }
    // The visual must be one that the profile in arrive lists, here "Info".
    static EventMessage* info() {
        return Challenges::Utils::buildMessageForVisual(Challenges::Utils::getNewChallengeProfileType(),
                                                        String::create("Info"));
    }
    // Looks up a child of root by group, then that node's child by tag. The cast is unchecked, so
    // the tag must belong to a label.
    static const char* textOf(const Node* root, int group, int tag) {
        return static_cast<Label*>(root->getChildByTag(group)->getChildByTag(tag))->getString();
    }
};

}  // namespace

TEST_F(ChallengeIndicators, tellTheLobbyOfPrizeGoalsAndTime) {
    arrive(R"({"Id": 1, "IsEnded": true}, {"Id": 2}, {"Id": 3})");
    Node* root = show(layout);
    const StrongPointer<ChallengesNodeController> button = ChallengesNodeController::create(
        root, section(R"({"TagPaths": {"ActiveBtn": "1,1", "DisabledNode": "2", "DefaultNode": "3",
            "GoalsActiveNode": "3,1", "PrizeLabel": "3,2", "TimerLabel": "3,3"}})"),
        nullptr, nullptr, static_cast<EventMessage*>(nullptr));
    ASSERT_TRUE(button);
    EXPECT_FALSE(button->isEnabled()) << "its message isn't there yet";
    EXPECT_STREQ(textOf(root, 3, 2), "4,000");
    const auto* marks = root->getChildByTag(3)->getChildByTag(1)->getChildren();
    // Goal 1 came as ended and shows its mark, goal 2 isn't there yet.
    EXPECT_TRUE(marks->at<Node>(0)->isVisible());
    EXPECT_FALSE(marks->at<Node>(1)->isVisible());

    // The message was the last thing missing; once it is cached the button can be used.
    button->onMessageCached(info());
    EXPECT_TRUE(button->isEnabled());
    EXPECT_TRUE(root->getChildByTag(3)->isVisible());
    // 100 seconds are one minute and 40 seconds.
    EXPECT_STREQ(textOf(root, 3, 3), "00:01:40");
    // The mark follows the update by itself, without a call to updateState.
    progress(R"({"Id": 2, "IsEnded": true})");
    EXPECT_TRUE(marks->at<Node>(1)->isVisible());
    // 101 steps of one second go just past the 100 seconds that the challenge had.
    step(1, 101);
    button->updateState();
    EXPECT_FALSE(button->isEnabled());
    // Node 2 is the DisabledNode of the tag paths, shown once the time is up.
    EXPECT_TRUE(root->getChildByTag(2)->isVisible());
}

TEST_F(ChallengeIndicators, showAGameItsOwnGoal) {
    // The launcher has to know the running game before the button is created, for zone 7 is what
    // picks the goal whose ZoneIds contain it.
    auto* session = autoreleased(new GameController);
    auto* zone = GameZone::create();
    zone->setZoneId(7);
    session->setGameZone(zone);
    locator()->getControllers()->getGameZoneLauncher()->setGameController(session);
    // Goal 2 has a prize of its own, 50, which is shown in place of the challenge's 4,000. Its
    // progress of 2 out of 3 is 66.7 percent, cut off to 66.
    arrive(R"({"Id": 1}, {"Id": 2, "ZoneIds": ["9", "7"], "GoalValue": 3, "Progress": 2,
               "RewardTypeName": "CreditsPlain", "RewardValue": 50})");
    Node* root = show(layout);
    const StrongPointer<ChallengesInGameNodeController> button = ChallengesInGameNodeController::create(
        root, section(R"({"TagPaths": {"ActiveBtn": "1,1", "DisabledNode": "2", "DefaultNode": "3", "GameNode": "4",
            "DefaultPrizeLabel": "3,2", "GameProgressNode": "4,1", "GamePrizeLabel": "4,2",
            "GameProgressLabel": "4,3", "GameRotatedNode": "4"}})"),
        nullptr, nullptr, info());
    ASSERT_TRUE(button);
    EXPECT_TRUE(root->getChildByTag(4)->isVisible());
    EXPECT_FALSE(root->getChildByTag(3)->isVisible());
    EXPECT_STREQ(textOf(root, 4, 2), "50");
    EXPECT_STREQ(textOf(root, 4, 3), "66%");

    auto* dispatcher = GameEventsDispatcher::sharedInstance();
    // The button is locked from the start of a round to its end.
    dispatcher->dispatchGameEvent(QuellarGameEventManager::sharedManager()->ROUND_STARTED);
    EXPECT_TRUE(button->isLockedByCampaignTrigger());
    dispatcher->dispatchGameEvent(QuellarGameEventManager::sharedManager()->ROUND_FINISHED);
    EXPECT_FALSE(button->isLockedByCampaignTrigger());

    progress(R"({"Id": 2, "Progress": 3, "IsEnded": true})");
    // Ten steps of a tenth make one second, as long as the timeline Active lasts.
    step(0.1f, 10);
    EXPECT_STREQ(textOf(root, 4, 3), "100%");
    EXPECT_TRUE(root->getChildByTag(4)->isVisible()) << "the player sees that the goal is reached";
    // Dismissal, even with a null message, is what brings back the default node and the prize of
    // the whole challenge.
    button->onMessageDismissed(nullptr);
    EXPECT_TRUE(root->getChildByTag(3)->isVisible());
    EXPECT_STREQ(textOf(root, 3, 2), "4,000");
}
