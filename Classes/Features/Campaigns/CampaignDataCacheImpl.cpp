/*
 * Answers questions about one campaign by joining its settings, whose goals and rewards are copied
 * at init(), with the active player's progress, which is looked up through the locator. Four
 * values that follow from the progress are computed at first use and kept: the goal index and the
 * total give the count that is left, and these give the remaining ratio. A change in the progress
 * therefore shows only after reset(). Without a campaign, a player or counters the getters fall
 * back to 0, null or a placeholder of the enum.
 */
#include "Classes/Features/Campaigns/CampaignDataCacheImpl.h"

#include <algorithm>
#include <climits>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GameConfigurationsBundle.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Engine/Base/Values.h"

using engine::Dictionary;
using engine::String;

CampaignDataCacheImpl* CampaignDataCacheImpl::create(CampaignDataManager* campaign) {
    auto* cache = new CampaignDataCacheImpl;
    return engine::created(cache, cache->init(campaign));
}

template <class Number>
static std::vector<Number> numbersOf(const engine::Array* list) {
    // A null list gives an empty vector, so the code below needs only range checks and no test for
    // a missing list.
    std::vector<Number> numbers;
    if (list)
        for (const auto* number : list->all<engine::CCNumber>())
            numbers.push_back(static_cast<Number>(number->getLongLongValue()));
    return numbers;
}

// The lists are copied once and reset() leaves them alone, so a campaign with other goals needs a
// new cache.
bool CampaignDataCacheImpl::init(CampaignDataManager* newCampaign) {
    campaign = newCampaign;
    rewards = numbersOf<long long>(campaign ? campaign->getPrizes() : nullptr);
    goals = numbersOf<int>(campaign ? campaign->getGoals() : nullptr);
    return true;
}

// All four go together: the count and the ratio are derived from the index and the total, and
// keeping one of them would mix old progress with new.
void CampaignDataCacheImpl::reset() {
    currentGoalIndex.forget();
    actionsCountToReachGoal.forget();
    totalProgress.forget();
    currentGoalRemainRatio.forget();
}

// ---- The campaign

const std::vector<long long>& CampaignDataCacheImpl::getRewards() const {
    return rewards;
}

const std::vector<int>& CampaignDataCacheImpl::getGoals() const {
    return goals;
}

RewardType CampaignDataCacheImpl::getRewardType() const {
    return campaign ? campaign->getPrizeType() : RewardType::Unknown;
}

String* CampaignDataCacheImpl::getGoalType() const {
    return campaign ? campaign->getGoalType() : nullptr;
}

bool CampaignDataCacheImpl::isGoalTypeTotalBet() const {
    return getGoalType() && getGoalType()->getText() == "CampaignTotalBet";
}

CampaignDataManager_GoalDisplayType CampaignDataCacheImpl::getGoalDisplayPercentage() const {
    return campaign ? campaign->getGoalDisplayType() : CampaignDataManager_GoalDisplayType::Count;
}

CampaignCounter* CampaignDataCacheImpl::getCampaignCounter() const {
    return campaign ? campaign->getCounter() : nullptr;
}

String* CampaignDataCacheImpl::getCampaignName() const {
    return campaign ? campaign->getName() : nullptr;
}

// Both ends are checked because an index of -1 (before the first goal) and one past the last goal
// do get here.
int CampaignDataCacheImpl::getGoalValue(int index) const {
    return index >= 0 && index < static_cast<int>(goals.size()) ? goals[index] : 0;
}

// With goals 10, 30 and 60, index 1 spans 30 - 10 = 20 and index 0 spans 10 - 0 = 10. Index 3,
// past the end, gives 0 - 60 = -60, so the ratio's code has to handle windows below 1.
int CampaignDataCacheImpl::getGoalWindow(int index) const {
    return getGoalValue(index) - getGoalValue(index - 1);
}

double CampaignDataCacheImpl::getRewardValue(int index) const {
    if (getRewardType() == RewardType::Unknown || index < 0 || index >= static_cast<int>(rewards.size()))
        return 0;
    const RewardProtocol reward(getRewardType(), static_cast<double>(rewards[index]));
    return static_cast<double>(reward.getTotalRewardValue(true));
}

Dictionary* CampaignDataCacheImpl::_getCampaignClientConfiguration(const char* name) {
    const auto* bundle = locator()->getGamesModel()->getGamesBundle();
    const auto* configurations = bundle ? bundle->getGameConfigurationsBundle() : nullptr;
    return configurations ? configurations->getDictionary(name, nullptr) : nullptr;
}

// ---- The player's progress

CampaignData* CampaignDataCacheImpl::getCampaignData() const {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    return player ? player->getCampaignData() : nullptr;
}

Dictionary* CampaignDataCacheImpl::getCampaignDataDict() const {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    return player ? player->getCampaignDataDict() : nullptr;
}

int CampaignDataCacheImpl::getCampaignVersion() const {
    return getCampaignData() ? getCampaignData()->getCampaignVersion() : 0;
}

bool CampaignDataCacheImpl::hasUnfinishedGoals() const {
    return getCampaignData() && getCampaignData()->getCampaignBitMap() > 0;
}

// A campaign without goals counts as passed too, as index 0 already equals the size 0.
bool CampaignDataCacheImpl::isCampaignPassed() const {
    return getCurrentGoalIndex() >= static_cast<int>(goals.size());
}

int CampaignDataCacheImpl::getCurrentGoalIndex() const {
    return lazyAssignmentFunc(currentGoalIndex, this, &CampaignDataCacheImpl::lazyCurrentGoalIndex);
}

/// Each goal that is still to be reached has its bit set.
int CampaignDataCacheImpl::lazyCurrentGoalIndex() const {
    // The clear bits below the lowest set one are the goals already reached. A bitmap of 12,
    // binary 1100, has two of them, so the index is 2, the third goal. Without progress the first
    // goal is the current one.
    const auto* progress = getCampaignData();
    return progress ? BitMask(progress->getCampaignBitMap()).countLowerBitsInState(false) : 0;
}

long long CampaignDataCacheImpl::getTotalProgress() const {
    return lazyAssignmentFunc(totalProgress, this, &CampaignDataCacheImpl::lazyTotalProgress);
}

long long CampaignDataCacheImpl::lazyTotalProgress() const {
    // The text of the goal type is itself the key of the counter among the player's counters; a
    // missing counter reads as 0.
    const auto* counters = getCampaignDataDict();
    return counters && getGoalType() ? AbstractJsonParser::getLongLong(counters, getGoalType()->getCString(), 0) : 0;
}

int CampaignDataCacheImpl::getActionsCountToReachGoal() const {
    return lazyAssignmentFunc(actionsCountToReachGoal, this, &CampaignDataCacheImpl::lazyActionsCountToReachGoal);
}

int CampaignDataCacheImpl::lazyActionsCountToReachGoal() const {
    // Goals add up, so the total is taken from the goal's value and not from its window: with
    // goals 10 and 30 and a total of 14, 16 are left. The clamp gives 0 once the total has passed
    // the goal, and keeps the cast to int in range.
    const long long left = getGoalValue(getCurrentGoalIndex()) - getTotalProgress();
    return static_cast<int>(std::clamp<long long>(left, 0, INT_MAX));
}

float CampaignDataCacheImpl::getCurrentGoalRemainRatio() const {
    return lazyAssignmentFunc(currentGoalRemainRatio, this, &CampaignDataCacheImpl::lazyCurrentGoalRemainRatio);
}

float CampaignDataCacheImpl::lazyCurrentGoalRemainRatio() const {
    const int goal = getCurrentGoalIndex();
    // With goals 10 and 30 and a total of 14, the window is 20 and the ratio 16 / 20 = 0.8. Goals
    // of the total bet take another way, as their counter is in coins and must first be related to
    // the size of a bet.
    const int window = getGoalWindow(goal);
    if (isGoalTypeTotalBet())
        return remainRatioOfTotalBet(getGoalValue(goal - 1), window);
    return window < 1 ? 0 : static_cast<float>(getActionsCountToReachGoal()) / static_cast<float>(window);
}

float CampaignDataCacheImpl::remainRatioOfTotalBet(long long from, long long window) const {
    const auto* counters = getCampaignDataDict();
    const long long bet = counters ? AbstractJsonParser::getLongLong(counters, "CampaignRequiredTotalBet", 0) : 0;
    // For a bet of 100, a previous goal of 10 and a window of 20, the goal spans 2000 coins and
    // begins at 1000. A total of 1500 makes 500 done, a part of 0.25, so 0.75 remains. A missing
    // bet gives a span of 0, which has to return before the division.
    const long long span = bet * window;
    const long long done = getTotalProgress() - bet * from;
    if (span <= 0 || done > span)
        return 0;
    if (done <= 0)  // the goal has just begun
        return 1;
    // The part is rounded to whole percents: a third done counts as 0.33 and leaves 0.67, and less
    // than half a percent still leaves 1.
    const auto part = static_cast<float>(static_cast<double>(done) / static_cast<double>(span));
    return 1 - std::round(100 * part) / 100;
}
