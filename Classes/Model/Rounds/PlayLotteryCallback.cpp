#include "Classes/Model/Rounds/PlayLotteryCallback.h"

#include <algorithm>

#include "Classes/Model/Rounds/PlayLotteryStep.h"
#include "Engine/Math/Truncated.h"

namespace {

/// Runs over the elements up to the first one of another class.
template <class T, class Change>
void changeEach(const engine::Array* array, Change change) {
    if (!array)
        return;
    for (engine::Object* element : *array) {
        auto* entity = dynamic_cast<T*>(element);
        if (!entity)
            return;
        change(*entity);
    }
}

/// -1 stands for a value that the server left out.
template <class T>
T scaled(T value, double factor) {
    if (value == -1)
        return value;
    if constexpr (std::is_integral_v<T>)
        return engine::truncated<T>(value * factor);
    else
        return value * factor;
}

}  // namespace

PlayLotteryCallback::PlayLotteryCallback() = default;

PlayLotteryCallback::~PlayLotteryCallback() = default;

PlayerZone* PlayLotteryCallback::getPlayerZone() const {
    return playerZone;
}

void PlayLotteryCallback::setPlayerZone(PlayerZone* zone) {
    if (zone == playerZone)
        return;
    playerZone = zone;
    setDirty(true);
}

bool PlayLotteryCallback::hasWildCardWin() const {
    const auto icons = getIcons() ? getIcons()->all<GameLottery>() : std::vector<GameLottery*>();
    return std::any_of(icons.begin(), icons.end(),
                       [](const auto* icon) { return icon->getRewardType() == RewardType::Wildcard; });
}

void PlayLotteryCallback::fixForBet(double bet) {
    const bool wasDirty = getDirty();
    setBet(bet);
    setWinValue(scaled(getWinValue(), bet));
    setBonusWinValue(scaled(getBonusWinValue(), bet));
    setCrossReward(scaled(getCrossReward(), bet));
    setPoints(scaled(getPoints(), bet));
    setGameBetMultiplier(scaled(getGameBetMultiplier(), bet));
    setRoundMultiplier(scaled(getRoundMultiplier(), bet));
    setDirty(wasDirty);

    changeEach<PlayLotteryStep>(getSteps(), [bet](auto& step) {
        step.setWinValue(scaled(step.getWinValue(), bet));
        step.setMultiplier(scaled(step.getMultiplier(), bet));
    });
    const auto scaleWin = [bet](auto& entity) { entity.setWinValue(scaled(entity.getWinValue(), bet)); };
    changeEach<MatrixState>(getMatrixStates(), scaleWin);
    changeEach<BingoCard>(getBingoCards(), scaleWin);
}
