/*
 * Makes, copies and compares the entries of a game. Both kinds of copy go through
 * cloneGameLottery(), which either shares the source's objects or copies them too. Fields are
 * listed by hand there and in isEqual(), so a new field has to be added to both.
 */
#include "Classes/Model/Rounds/GameLottery.h"

GameLottery* GameLottery::fakeGameLottery() {
    auto* lottery = create();
    lottery->setFakeLottery(true);
    return lottery;
}

// Does nothing if either side is null. The target's own values are overwritten, FakeLottery
// included, so a copy has the flag of its source.
void GameLottery::cloneGameLottery(const GameLottery* source, GameLottery* target, bool deep) {
    if (!source || !target)
        return;
    const auto handed = [deep](auto* object) { return deep ? copied(object) : object; };
    target->setId(source->getId());
    target->setIsSelected(source->getIsSelected());
    target->setIsSticky(source->getIsSticky());
    target->setLotteryTypeId(source->getLotteryTypeId());
    target->setName(handed(source->getName()));
    target->setToDelete(source->getToDelete());
    target->setFakeLottery(source->getFakeLottery());
    target->setData(handed(source->getData()));
    target->setGameLotteryData(handed(source->getGameLotteryData()));
    target->setExtraData(handed(source->getExtraData()));
    cloneReward(source, target, deep);
}

// Shares the name and data objects, so a change made inside Data through the copy shows in the
// original as well.
GameLottery* GameLottery::copyGameLottery() const {
    auto* copy = fakeGameLottery();
    cloneGameLottery(this, copy, false);
    return copy;
}

engine::Object* GameLottery::copyWithZone() const {
    auto* copy = create();
    cloneGameLottery(this, copy, true);
    return copy;
}

// Null or an object of another class fails the cast and is unequal. State counts too: a picked and
// an unpicked option with the same id differ.
bool GameLottery::isEqual(const engine::Object* other) const {
    const auto* lottery = dynamic_cast<const GameLottery*>(other);
    return lottery && areRewardsEqual(this, lottery) && getId() == lottery->getId() &&
           getIsSelected() == lottery->getIsSelected() && getIsSticky() == lottery->getIsSticky() &&
           getLotteryTypeId() == lottery->getLotteryTypeId() && getToDelete() == lottery->getToDelete() &&
           getFakeLottery() == lottery->getFakeLottery() && areEqual(getName(), lottery->getName()) &&
           areEqual(getData(), lottery->getData()) && areEqual(getGameLotteryData(), lottery->getGameLotteryData()) &&
           areEqual(getExtraData(), lottery->getExtraData());
}
