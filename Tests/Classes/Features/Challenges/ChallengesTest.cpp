/*
 * Covers the life of challenges from the server's JSON to the texts in popups. A player update
 * passes the active list and sometimes a catalogue to the data controller, which compares them
 * with what is running and tells its listeners what started, changed or ended. Around that stand
 * checks of how a profile merges updates, how messages are matched to challenges and goals, how
 * the goals are turned into campaign figures, and how tags in labels are filled in. The tests with
 * a fixture share one controller between their updates, so the order of the arrive calls matters.
 */
#include "Classes/Features/Challenges/CampaignAdapters.h"
#include "Classes/Features/Challenges/ChallengesDataControllerImpl.h"
#include "Classes/Features/Challenges/ChallengesDynamicTags.h"
#include "Classes/Features/Challenges/ChallengesUtils.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Utils/Time/RealTimeClock.h"
#include "Engine/Base/Clock.h"
#include "Engine/Text/Label.h"
#include "Tests/Classes/GUI/GUIStage.h"
#include "Tests/Classes/Utils/Nodes/ReportedAssertions.h"

using namespace engine;
using namespace Challenges;
using CampaignAdapters::ChallengeDataCache;
using Model::ChallengeGoal;
using Model::ChallengeProfile;

namespace {

Dictionary* json(const std::string& text) {
    return CCJSONConverter::sharedConverter()->dictionaryFrom(text);
}

ChallengeProfile* profileFrom(const std::string& text) {
    auto* profile = ChallengeProfile::create();
    profile->readFromJson(json(text));
    return profile;
}

/// The goals' progress, one after the other.
std::string progressOf(const ChallengeProfile* profile) {
    std::string text;
    // An ended goal gets an exclamation mark, and a goal that was never given any progress reads
    // -1: "1 30! 3 -1 ".
    for (const auto* goal : leading<ChallengeGoal>(profile->getChallengeGoals()))
        text += std::to_string(static_cast<int>(goal->getProgress())) + (goal->isEnded() ? "! " : " ");
    return text;
}

struct RunningChallenges : GUIStage {
    // Writes down each call in the order it comes: + for started, ~ for updated, - for ended,
    // followed by the challenge's id.
    struct Ears : Object, DataControllerListener {
        void onChallengeActivated(ChallengeProfile* challenge) override { note("+", challenge); }
        void onChallengeUpdated(ChallengeProfile* challenge) override { note("~", challenge); }
        void onChallengeDeactivated(ChallengeProfile* challenge) override { note("-", challenge); }
        void note(const char* what, const ChallengeProfile* challenge) {
            heard += what + std::to_string(challenge->getId()) + " ";
        }
        std::string heard;
    };

    RunningChallenges() {
        // Time stands still from here on, so only Clock::advance moves the timers. The destructor
        // has to thaw the clock, which is not the fixture's own.
        Clock::freeze(1000);
        controller->addListener(ears.getObject());
    }
    ~RunningChallenges() override { Clock::thaw(); }

    /// What the listeners hear of a player who comes with these; null leaves one out.
    std::string arrive(const char* activeChallenges, const char* catalogue = nullptr) {
        auto* player = ZuvPlayer::create();
        // The same id each time makes every call an update of one player.
        player->setUserId(1);
        // Leaving the list out is not the same as an empty one: null keeps the running challenges,
        // "[]" ends them.
        if (activeChallenges)
            player->setActiveChallenges(
                json(std::string(R"({"Active": )") + activeChallenges + "}")->get<Array>("Active"));
        if (catalogue) {
            player->setChallengeProfilesFull(Model::ChallengeProfilesFull::create());
            player->getChallengeProfilesFull()->readFromJson(json(catalogue));
        }
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
        // Empties the record too, so each call returns just what it caused itself.
        return std::exchange(ears->heard, {});
    }

    // Ids that tests use beyond 3, 9 and 12, such as 77, are unknown on purpose. Challenge 12 gets
    // its reward type through the id 5, which the second list names FreeSpins.
    static constexpr const char* catalogue = R"({"ChallengeProfiles": [{"Id": 3}, {"Id": 9}, {"Id": 12,
        "RewardTypeId": 5}], "ChallengeRewardTypes": [{"Id": 5, "Name": "FreeSpins"}]})";

    DataController* controller = locator()->getControllers()->getChallengesDataController();
    StrongPointer<Ears> ears = autoreleased(new Ears);
};

}  // namespace

TEST(ChallengeProfile, takesOverWhatTheServerSaysOfSingleGoals) {
    auto* profile = profileFrom(R"({"Id": 1, "BaseTotalBet": 2000, "ChallengeGoals": [
        {"Id": 1, "Progress": 1, "GoalValue": 50, "ClientConfiguration": "{\"IsProgressByBaseBet\": true}"},
        {"Id": 2, "Progress": 2, "GoalValue": 50, "ZoneIds": "12,40"}, {"Id": 3, "Progress": 3}]})");
    // The JSON doesn't give this duration, so it is the default.
    EXPECT_EQ(profile->getIndicatorLargeDisplayMS(), 10000);
    // A goal counted by base bet is scaled by it: 50 * 2000 = 100000. The second goal has no such
    // setting and keeps its 50.
    EXPECT_EQ(profile->getChallengeGoals()->at<ChallengeGoal>(0)->getNormalizedGoalValue(), 100000);
    EXPECT_EQ(profile->getChallengeGoals()->at<ChallengeGoal>(1)->getNormalizedGoalValue(), 50);
    // The zones may come as one string with commas, as here, or as an array.
    EXPECT_EQ(profile->getChallengeGoals()->at<ChallengeGoal>(1)->getZoneIds()->at<String>(1)->getText(), "40");

    // Taken before the updates to show that a copy has goals of its own: it still reads 1 2 3
    // afterwards.
    const StrongPointer<ChallengeProfile> copy = copied(profile);
    // "Goals" merges by Id. Goal 2 takes the new progress and keeps its goal value, while the
    // unknown 9 is added at the end.
    profile->updateWithJson(json(R"({"Goals": [{"Id": 2, "Progress": 30, "IsEnded": true}, {"Id": 9}]})"));
    EXPECT_EQ(progressOf(profile), "1 30! 3 -1 ");
    EXPECT_EQ(profile->getChallengeGoals()->at<ChallengeGoal>(1)->getGoalValue(), 50);
    EXPECT_EQ(progressOf(copy), "1 2 3 ");
    // "ChallengeGoals" replaces the whole list. Only goal 4 is seen afterwards, because the 5 is
    // no object and cuts off what follows it.
    profile->updateWithJson(json(R"({"ChallengeGoals": [{"Id": 4, "Progress": 4}, 5, {"Id": 6}]})"));
    EXPECT_EQ(progressOf(profile), "4 ");
}

TEST_F(RunningChallenges, areThoseThatTheServerLastNamed) {
    // 77 isn't in the catalogue, so it is passed over without a word to the listeners.
    EXPECT_EQ(arrive(R"([{"Id": 3}, {"Id": 9}, {"Id": 77}])", catalogue), "+3 +9 ");
    EXPECT_EQ(arrive(nullptr), "");
    // 3 is no longer named and ends, 9 was running and is updated, 12 is new.
    EXPECT_EQ(arrive(R"([{"Id": 9, "CurrentGoal": 4}, {"Id": 12}])"), "-3 ~9 +12 ");
    EXPECT_EQ(controller->getChallenge(9)->getCurrentGoal(), 4);
    EXPECT_TRUE(controller->getCampaignController(9));
    EXPECT_FALSE(controller->getCampaignController(3));
    EXPECT_TRUE(controller->getChallenge(3)) << "the catalogue still has it";
    // A new catalogue ends all that runs and starts the named ones afresh, so 9 is heard as ended
    // and started instead of updated.
    EXPECT_EQ(arrive(R"([{"Id": 9}])", catalogue), "-9 -12 +9 ");
    EXPECT_EQ(arrive("[]"), "-9 ");

    ReportedAssertions reported;
    // The entry without an Id is reported and skipped, and the list goes on. The second entry for
    // 12 updates the first, and the start is told only after the whole list is read, hence ~
    // before +.
    EXPECT_EQ(arrive(R"([{"Id": 12}, {}, {"Id": 12, "RewardValue": 7}])"), "~12 +12 ");
    EXPECT_EQ(reported.take(), "Invalid active challenge profile ID: -1");
    // The 7 comes from the second entry for 12.
    EXPECT_EQ(controller->getChallengeTotalRewardValue(controller->getChallenge(12), false), 7);
    EXPECT_EQ(controller->getChallengeTotalRewardValue(controller->getChallenge(12), true), 0) << "free spins";
}

TEST_F(RunningChallenges, countTheirTimeOnceTheyRun) {
    arrive(R"([{"Id": 3, "SecondsLeft": 100}, {"Id": 9}])", catalogue);
    auto* campaign = controller->getCampaignController(3);
    // Without SecondsLeft a challenge gets no timer.
    EXPECT_FALSE(controller->getCampaignController(9)->getTimer());
    Clock::advance(60);
    arrive(R"([{"Id": 3, "SecondsLeft": 100}])");
    // 100 - 60 = 40: a timer that is still running ignores the repeated 100.
    EXPECT_EQ(campaign->getTimer()->getSecondsLeft(true), 40) << "the server's number doesn't start it again";
    // 60 + 41 = 101 seconds go past the end, and after the step the timer accepts a new number.
    Clock::advance(41);
    step();
    arrive(R"([{"Id": 3, "SecondsLeft": 500}])");
    EXPECT_EQ(campaign->getTimer()->getSecondsLeft(true), 500) << "its next turn";

    // Held here so that it can still be asked once the challenge has ended.
    const StrongPointer<RealTimeClock> clock = campaign->getTimer();
    arrive("[]");
    step();
    EXPECT_FALSE(clock->isTicking());
}

TEST_F(RunningChallenges, findTheirMessages) {
    arrive(R"([{"Id": 3}, {"Id": 9, "ChallengeGoals": [{"Id": 5}, {"Id": 6}, {"Id": 7}]}])", catalogue);
    auto* queue = locator()->getControllers()->getDynamicPopupsController();
    // Each message made goes straight into the popup controller's cache, where the lookups below
    // search.
    const auto message = [&](int challenge, const char* visual) {
        auto* data = EventMessageData::create();
        data->setType(String::create("DynamicChallenge"));
        data->setProfileID(challenge);
        data->setVisualEvent(String::create(visual));
        auto* made = EventMessage::create();
        made->setData(data);
        queue->getCachedMessages()->addObject(made);
        return made;
    };
    auto* welcome = message(3, "Welcome");
    auto* reached = message(9, "GoalCompletion");
    auto* info = message(9, "Info");
    EXPECT_EQ(Utils::getChallengeMessage(3), welcome);
    // Without an id the Info message is chosen, although it was cached last.
    EXPECT_EQ(Utils::getChallengeMessage(), info);
    EXPECT_EQ(Utils::getChallengeMessage(4), nullptr);
    // Three messages, but two of them belong to challenge 9.
    EXPECT_EQ(Utils::getAllChallengeIDs(queue->getCachedMessages())->count(), 2u);
    EXPECT_EQ(Utils::getVisualsVersionKey(info)->getText(), "event_message_challenge_9_Info_visuals_version");

    // Goal 1 isn't one of challenge 9's goals 5, 6 and 7, so two remain. The places are indexes
    // into the challenge's own list, in the order of the message: 7 is at 2 and 5 at 0.
    reached->getData()->setCompletedGoals(json(R"({"Goals": [{"Id": 7}, {"Id": 1}, {"Id": 5}]})")->get<Array>("Goals"));
    ChallengeProfile* challenge = nullptr;
    std::vector<int> places;
    EXPECT_EQ(Utils::getCompletedGoals(reached->getData(), &challenge, &places)->count(), 2u);
    EXPECT_EQ(challenge, controller->getChallenge(9));
    EXPECT_EQ(places, (std::vector<int>{2, 0}));
    // Challenge 77 is not in the catalogue, which makes its message invalid.
    EXPECT_TRUE(Utils::isInvalidChallengeMessage(message(77, "Info")->getData()));
    EXPECT_FALSE(Utils::isInvalidChallengeMessage(info->getData()));
}

TEST_F(RunningChallenges, haveFiguresLikeACampaign) {
    const StrongPointer<ChallengeDataCache> cache = ChallengeDataCache::create();
    cache->setChallenge(profileFrom(R"({"Id": 1, "CurrentGoal": 2, "ChallengeGoals": [
        {"Id": 1, "GoalValue": 100, "Progress": 140, "IsEnded": true},
        {"Id": 2, "GoalValue": 250, "Progress": 60, "RewardValue": 5, "RewardTypeName": "Credits",
         "ClientConfiguration": "{\"Picture\": \"crown\"}"}, {"Id": 3, "GoalValue": 400}]})"));
    // Goals are running totals, as a campaign has them: 100, 100 + 250 = 350, 350 + 400 = 750.
    EXPECT_EQ(cache->getGoals(), (std::vector<int>{100, 350, 750}));
    EXPECT_EQ(cache->getGoalValue(2), 350);
    // The window is the distance between two totals, 350 - 100. For 3 there is none, which gives
    // -1.
    EXPECT_EQ(cache->getGoalWindow(1), 250);
    EXPECT_EQ(cache->getGoalWindow(3), -1);
    // An ended goal counts with its value and not its progress of 140: 100 + 60 = 160. That leaves
    // 350 - 160 = 190, which is 0.76 of the window of 250, and 60 of 250 is 24 percent.
    EXPECT_EQ(cache->getTotalProgress(), 160);
    EXPECT_EQ(cache->getActionsCountToReachGoal(), 190);
    EXPECT_FLOAT_EQ(cache->getCurrentGoalRemainRatio(), 0.76f);
    EXPECT_NEAR(cache->getCurrentGoalProgressInPercentage(), 24, 0.001);
    // There is a turn for each goal by position, so 1 is the second goal. Its picture comes from
    // the goal's client configuration, its reward type from the goal itself.
    const auto* turn = cache->_getCampaignClientConfiguration("")->get<Array>("Turns")->at<Dictionary>(1);
    EXPECT_EQ(turn->get<String>("Picture")->getText(), "crown");
    EXPECT_EQ(turn->get<String>("RewardType")->getText(), "Credits");

    // No goal has the Id 0. The index is remembered, so a changed challenge needs a reset before
    // the figures follow.
    cache->getChallenge()->setCurrentGoal(0);
    EXPECT_EQ(cache->getCurrentGoalIndex(), 1) << "until the next reset";
    cache->reset();
    EXPECT_EQ(cache->getCurrentGoalIndex(), -1);
    EXPECT_EQ(cache->getTotalProgress(), -1);
    EXPECT_EQ(cache->getCurrentGoalProgressInPercentage(), 200);
}

TEST_F(RunningChallenges, fillInTheLabelsOfTheirPopups) {
    // CurrentGoal is an Id, not a position: 8 is the second goal.
    const auto* challenge = profileFrom(R"({"Id": 1, "Name": "Chase", "RewardValue": 2500000, "CurrentGoal": 8,
        "ClientConfiguration": "{\"DynamicTexts\": {\"Call\": \"Go!\"}}", "ChallengeGoals": [
        {"Id": 7, "IsEnded": true}, {"Id": 8, "Progress": 180, "GoalValue": 150, "ZoneIds": ["12", "40"]}]})");
    // A plain number in brackets is a position from 0 and one with # is an Id, so Goals[1],
    // Goals[#8] and Goals.Current all mean goal 8 here. Raw progress stays at 180, but the
    // percentage stops at 100 although 180 of 150 would be 120. Tags with another prefix or an
    // unknown name stay as written.
    struct {
        const char *written, *shown;
    } cases[] = {
        {"{Challenge.Name}: {Challenge.Reward}", "Chase: 2,500,000"},
        {"{Challenge.DynamicText.Call} {Challenge.RewardRaw}", "Go! 2500000"},
        {"{Challenge.Goals[1].ProgressRaw} of {Challenge.Goals.Current.GoalValue}", "180 of 150"},
        {"{Challenge.Goals[#8].PercentageProgress}% {Challenge.Goals[0].Ended}", "100% true"},
        {"{Challenge.EndedGoalsCount}/{Challenge.Goals.Count}", "1/2"},
        {"{Challenge.Goals[1].ZoneIDs.Count} {Challenge.Goals[1].ZoneIDs[1]}", "2 40"},
        {"{Other.Name} {Challenge.Title}", "{Other.Name} {Challenge.Title}"},
    };
    auto* label = Label::create("", "DejaVu Sans", 20);
    for (const auto& [written, shown] : cases) {
        // The label is reused and its tags are gone once replaced, so each case has to set its
        // text first.
        label->setString(written);
        Utils::DynamicTags::replaceTextValue(label, challenge, "Challenge.");
        EXPECT_STREQ(label->getString(), shown);
    }
}
