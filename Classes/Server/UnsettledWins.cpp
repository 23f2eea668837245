#include "Classes/Server/UnsettledWins.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/BonusServices.h"
#include "Classes/Server/SpinServices.h"
#include "Classes/Utils/Objects/ClosureDelegate.h"

static IocContainer_::RemoteEngineServices* services() {
    return locator()->getRemoteEngineServices();
}

UnsettledWins::Round UnsettledWins::roundIn(int zoneId) {
    return {locator()->getActivePlayerService()->getUserIdThreadSafe(), zoneId};
}

void UnsettledWins::enter(const Round& round) {
    open = round;
    bonusSettled(round);
}

bool UnsettledWins::hasLostBonus(const Round& round) const {
    const auto found = lost.find(round);
    return found != lost.end() && found->second.hasBonus();
}

bool UnsettledWins::settle() {
    auto* rewards = services()->getSettleGameLotteryRewardService();
    if (rewards->isBusy() || services()->getSettleBonusService()->isBusy() ||
        services()->getPlayLotteryService()->isReporting())
        return true;
    const long long userId = roundIn(0).userId;
    bool isAsking = false;
    for (const auto& [round, wins] : std::map(lost)) {
        if (round.userId != userId || round == open || (!wins.reward && !wins.hasBonus()))
            continue;
        isAsking = true;
        if (wins.reward)
            rewards->settleGameLotteryReward(round.zoneId, nullptr);
        if (wins.hasBonus())
            reportBonus(round);
    }
    if (isAsking)
        locator()->getActivePlayerService()->missAnswer();  // whatever has come since lacks these wins
    return isAsking;
}

void UnsettledWins::reportBonus(const Round& round) {
    using Answered = ClosureDelegate<PlayLotteryResult*, engine::Dictionary*>;
    auto* answered = Answered::create([held = StrongPointer(this), round](const PlayLotteryResult* result, auto*) {
        if (!result->isFailedToReach())
            held->bonusSettled(round);
    });
    services()->getPlayLotteryService()->reportIncompleteRound(
        locator()->getGamesModel()->getGameZoneWithZoneId(round.zoneId), answered);
}
