/*
 * Translates a challenge into the figures, counter and configuration that campaign code reads, and
 * passes its events on to campaign listeners. The cache computes a figure when it is first asked
 * for, from the challenge's list of goals, and keeps it until reset(). Some figures build on
 * others: the percentages on the remaining ratio, and that on the current goal's index. The
 * controller adds no rules of its own; it hands out the cache and the clocks it was given and
 * repeats what its owner announces.
 */
#include "Classes/Features/Challenges/CampaignAdapters.h"

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Features/Campaigns/CampaignUtils.h"
#include "Classes/Features/Challenges/ChallengesDataController.h"
#include "Classes/Features/Challenges/ChallengesUtils.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Model/Parsers/RewardProtocolParser.h"
#include "Classes/Utils/Time/RealTimeClock.h"
#include "Engine/Base/Values.h"
#include "Engine/Math/Truncated.h"

using engine::Array;
using engine::CCNumber;
using engine::Dictionary;
using engine::String;
using engine::truncated;

namespace Challenges::CampaignAdapters {

using Model::ChallengeGoal;

static DataController* dataController() {
    return locator()->getControllers()->getChallengesDataController();
}

// Without a challenge the list is empty, so the loops below need no check of their own.
std::vector<ChallengeGoal*> ChallengeDataCache::goals() const {
    return leading<ChallengeGoal>(challenge ? challenge->getChallengeGoals() : nullptr);
}

// Takes any index, including the -1 that stands for no current goal, and answers null outside the
// list.
ChallengeGoal* ChallengeDataCache::goalAt(int index) const {
    const auto all = goals();
    return index >= 0 && index < static_cast<int>(all.size()) ? all[index] : nullptr;
}

// Forgets dependent figures together. If the ratio were forgotten but not the percentages, the two
// would disagree after an update.
void ChallengeDataCache::reset() {
    rewards.forget();
    goalValues.forget();
    rewardType.forget();
    currentGoalIndex.forget();
    actionsCountToReachGoal.forget();
    totalProgress.forget();
    currentGoalRemainRatio.forget();
    currentGoalProgressInPercentage.forget();
    currentGoalRemainInPercentage.forget();
    goalDisplayPercentage.forget();
    campaignCounter.forget();
    campaignName.forget();
    // The dictionary itself is kept and only emptied, unlike the figures above, which are computed
    // anew.
    getCampaignClientConfigurations()->removeAllObjects();
}

// ---- All goals

std::vector<long long> ChallengeDataCache::lazyRewards() const {
    std::vector<long long> rewards;
    for (const auto* goal : goals())
        rewards.push_back(truncated(goal->getRewardValue()));
    return rewards;
}

// Running totals, so each entry is where that goal ends on a common scale: goals of 10, 20 and 30
// give 10, 30 and 60.
std::vector<int> ChallengeDataCache::lazyGoals() const {
    std::vector<int> thresholds;
    int sum = 0;
    for (const auto* goal : goals())
        thresholds.push_back(
            sum = truncated<int>(static_cast<double>(sum) + truncated<int>(goal->getNormalizedGoalValue())));
    return thresholds;
}

// The challenge's own type name wins. Failing that, the first goal that has one decides for all,
// and the parser gets null when none does.
RewardType ChallengeDataCache::lazyRewardType() const {
    const String* name = challenge ? challenge->getRewardTypeName() : nullptr;
    for (const auto* goal : goals())
        if (!name)
            name = goal->getRewardTypeName();
    return RewardProtocolParser::parseRewardType(name);
}

// False when there are no goals, since all_of holds for an empty list.
bool ChallengeDataCache::hasUnfinishedGoals() const {
    const auto all = goals();
    return !std::all_of(all.begin(), all.end(), [](const auto* goal) { return goal->isEnded(); });
}

// Asks the challenge itself, not its goals, so the answer can differ from what
// hasUnfinishedGoals() suggests.
bool ChallengeDataCache::isCampaignPassed() const {
    return challenge && challenge->isEnded();
}

// Where the goal at this index begins: the sum of the goals before it, while getGoals() holds
// where each one ends. For goals of 10, 20 and 30, index 0 gives 0, index 2 gives 30, and an index
// past the end gives the full 60.
int ChallengeDataCache::getGoalValue(int index) const {
    double sum = 0;
    for (const auto* goal : goals())
        if (index-- > 0)
            sum += goal->getNormalizedGoalValue();
    return truncated<int>(sum);
}

// The length of one goal by itself: of 10, 20 and 30, index 1 gives 20. Outside the list it is -1.
int ChallengeDataCache::getGoalWindow(int index) const {
    const auto* goal = goalAt(index);
    return goal ? truncated<int>(goal->getNormalizedGoalValue()) : -1;
}

// The total comes from the data controller, so it need not equal the plain value that getRewards()
// lists for the same goal.
double ChallengeDataCache::getRewardValue(int index) const {
    const auto* goal = goalAt(index);
    return goal ? static_cast<double>(dataController()->getChallengeGoalTotalRewardValue(goal, false)) : -1;
}

// ---- The goal in play

int ChallengeDataCache::lazyCurrentGoalIndex() const {
    const long long id = challenge ? challenge->getCurrentGoal() : -1;
    const auto all = goals();
    const auto found = std::find_if(all.begin(), all.end(), [&](const auto* goal) { return goal->getId() == id; });
    return id <= 0 || found == all.end() ? -1 : static_cast<int>(found - all.begin());
}

// What is still missing: a goal of 30 with a progress of 12 leaves 18.
int ChallengeDataCache::lazyActionsCountToReachGoal() const {
    const auto* goal = currentGoal();
    return goal ? truncated<int>(goal->getNormalizedGoalValue() - goal->getProgress()) : -1;
}

// Adds up the progress through the current goal and leaves out those after it. With goals of 10,
// 20 and 30, the second current and progress of 10 and 5, the total is 15.
long long ChallengeDataCache::lazyTotalProgress() const {
    if (!challenge || challenge->getCurrentGoal() <= 0)
        return -1;
    long long sum = 0;
    for (const auto* goal : goals()) {
        // Progress beyond a goal is not carried over: 12 of 10 counts as 10.
        sum += truncated(std::min(goal->getProgress(), goal->getNormalizedGoalValue()));
        if (goal->getId() == challenge->getCurrentGoal())
            break;
    }
    return sum;
}

float ChallengeDataCache::lazyCurrentGoalRemainRatio() const {
    const auto* goal = currentGoal();
    // A goal of zero would make the division below meaningless, so it is answered like a missing
    // one.
    if (!goal || goal->getNormalizedGoalValue() == 0)
        return -1;
    // A progress of 5 out of 20 leaves 0.75.
    return static_cast<float>(1 - goal->getProgress() / goal->getNormalizedGoalValue());
}

// Goes through the getter to share the cached ratio: 0.75 remaining gives 25 here and 75 in the
// method below.
float ChallengeDataCache::lazyCurrentGoalProgressInPercentage() const {
    return (1 - getCurrentGoalRemainRatio()) * 100;
}

float ChallengeDataCache::lazyCurrentGoalRemainInPercentage() const {
    return getCurrentGoalRemainRatio() * 100;
}

// ---- The campaign

CampaignDataManager_GoalDisplayType ChallengeDataCache::lazyGoalDisplayPercentage() const {
    return static_cast<CampaignDataManager_GoalDisplayType>(challenge ? challenge->getIndicatorMode() : -1);
}

CampaignCounter* ChallengeDataCache::getCampaignCounter() const {
    return lazyAssignmentFunc(campaignCounter, this, &ChallengeDataCache::lazyCampaignCounter);
}

// Null means that no counter is shown, which is how shouldShowCounter() decides. An indicator that
// is enabled still needs a path.
CampaignCounter* ChallengeDataCache::lazyCampaignCounter() const {
    static constexpr const char* sampleCounter = "external/mobilepromotions/campaigns/LevelupChase/Chase_counter";
    if (!challenge || !challenge->isIndicatorEnabled())
        return nullptr;
    if (!challenge->getIndicatorPath()) {
        if (!locator()->getControllers()->getDebugInfoController()->getGlobalFlag("Challenges_EmulateCounterPath"))
            return nullptr;
        // Reached only with the debug flag set. The path is written into the challenge itself, so
        // it outlasts a reset() of this cache.
        challenge->setIndicatorPath(String::create(sampleCounter));
    }
    const auto* version = challenge->getIndicatorVisualVersion();
    auto* counter = CampaignCounter::create();
    counter->setAutoTickerShowIntervalMS(truncated(challenge->getIndicatorHideMS()));
    counter->setAutoTickerUnitDisplayMS(truncated(challenge->getIndicatorShowMS()));
    counter->setCompletionText(copied(challenge->getIndicatorCompletionLabel()));
    counter->setVisualVersion(version ? version->intValue() : 0);
    counter->setResourcePath(copied(challenge->getIndicatorPath()));
    counter->setLargeTickerDisplayMS(truncated(challenge->getIndicatorLargeDisplayMS()));
    return counter;
}

String* ChallengeDataCache::getCampaignName() const {
    return lazyAssignmentFunc(campaignName, this, &ChallengeDataCache::lazyCampaignName);
}

String* ChallengeDataCache::lazyCampaignName() const {
    return challenge ? challenge->getName() : nullptr;
}

int ChallengeDataCache::getCampaignVersion() const {
    return challenge ? static_cast<int>(challenge->getId()) : -1;
}

// ---- The configuration

Dictionary* ChallengeDataCache::getCampaignClientConfigurations() const {
    return lazyAssignmentFunc(clientConfigurations, this, &ChallengeDataCache::lazyCampaignClientConfigurations);
}

Dictionary* ChallengeDataCache::lazyCampaignClientConfigurations() const {
    return Dictionary::create();
}

/// A new dictionary with the entries of the configuration, where that is one.
static Dictionary* entriesOf(const engine::Object* configuration) {
    // Callers add keys of their own, so they get a new dictionary and the challenge's or goal's
    // configuration stays as it was. The values are shared with the source.
    auto* entries = Dictionary::create();
    if (const auto* source = engine::cast<const Dictionary>(configuration))
        for (const auto& entry : *source)
            entries->setObject(entry.value, entry.key);
    return entries;
}

// One goal as a turn: its configuration plus the reward, which is left out when its value is not
// positive.
static Dictionary* turnOf(const ChallengeGoal* goal) {
    auto* turn = entriesOf(goal->getClientConfiguration());
    if (goal->getRewardValue() <= 0)
        return turn;
    auto* type = goal->getRewardTypeName();
    // A goal without a type name still has a type id, which is turned into the name here.
    if (!type)
        type = RewardProtocol::getStringFromRewardType(dataController()->getRewardType(goal->getRewardTypeId()));
    turn->setObject(CCNumber::create(goal->getRewardValue()), "RewardValue");
    turn->setObject(type, "RewardType");
    return turn;
}

// Built afresh on each call. The turns stand in the order of the goals, so getCurrentGoalIndex()
// also finds the current turn. Without a list of goals there is no "Turns" entry.
Dictionary* ChallengeDataCache::_getCampaignClientConfiguration(const char*) {
    auto* configuration = entriesOf(challenge ? challenge->getClientConfiguration() : nullptr);
    if (!challenge || !challenge->getChallengeGoals())
        return configuration;
    auto* turns = Array::create();
    for (const auto* goal : goals())
        turns->addObject(turnOf(goal));
    configuration->setObject(turns, "Turns");
    return configuration;
}

// ---- The controller

bool PuppetCampaignController::init(ChallengeDataCache* cache) {
    if (!cache)
        REPORT_ASSERTION("dataCache may not be NULL!");
    dataCache = cache;
    return true;
}

void PuppetCampaignController::reset(ZuvPlayer*) {
    REPORT_ASSERTION(engine::format("[%s] Should never be called!", __func__).c_str());
}

void PuppetCampaignController::showInfoMessage(EventMessageShowReason reason) {
    auto* challenge = dataCache ? dataCache->getChallenge() : nullptr;
    engine::log("[%s] ID: %lld; Reason: %d", __func__, challenge ? challenge->getId() : -1, static_cast<int>(reason));
    if (!challenge)
        return;
    // Some challenges may yield no message for this visual; then nothing is shown.
    if (auto* message = Utils::buildMessageForVisual(challenge, String::create("Info")))
        locator()->getControllers()->getDynamicPopupsController()->showMessageWithReason(message, reason, false);
}

bool PuppetCampaignController::shouldShowCounter() {
    // The scene is checked first, so the counter is not built where it could not appear.
    return CampaignUtils::isCounterAllowedOnCurrentScene() && dataCache && dataCache->getCampaignCounter();
}

RealTimeClock* PuppetCampaignController::getTimer() const {
    return timer;
}

RealTimeClock* PuppetCampaignController::getNextOccurrenceTimer() const {
    return nextOccurrenceTimer;
}

void PuppetCampaignController::setTimer(RealTimeClock* clock) {
    timer = clock;
}

void PuppetCampaignController::setNextOccurrenceTimer(RealTimeClock* clock) {
    nextOccurrenceTimer = clock;
}

// The cache goes along as the argument, so its owner has to reset it before calling this.
void PuppetCampaignController::notifyListenersAbout_DataUpdated() {
    listeners.notify(&CampaignDataControllerListener::onCampaignDataUpdated, getCampaignDataCache());
}

void PuppetCampaignController::notifyListenersAbout_TimerTicked(double secondsLeft) {
    listeners.notify(&CampaignDataControllerListener::onCampaignTimerTicked, secondsLeft);
}

void PuppetCampaignController::notifyListenersAbout_TimerElapsed() {
    listeners.notify(&CampaignDataControllerListener::onCampaignTimerElapsed, getCampaignDataCache());
}

void PuppetCampaignController::notifyListenersAbout_CampaignFinished() {
    listeners.notify(&CampaignDataControllerListener::onCampaignFinished);
}

}  // namespace Challenges::CampaignAdapters
