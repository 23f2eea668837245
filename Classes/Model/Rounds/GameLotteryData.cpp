/*
 * Copies and compares the data of one symbol, and both leave Duplicated out. A copy loses that
 * field but still counts as equal to its original.
 */
#include "Classes/Model/Rounds/GameLotteryData.h"

engine::Object* GameLotteryData::copyWithZone() const {
    // The copy constructor takes over the fields, so a new one needs no line here, though it does
    // need one in isEqual().
    auto* copy = engine::autoreleased(new GameLotteryData(*this));
    copy->setDuplicated(nullptr);
    return copy;
}

bool GameLotteryData::isEqual(const engine::Object* other) const {
    const auto* data = dynamic_cast<const GameLotteryData*>(other);
    return data && getFeatureOrigination() == data->getFeatureOrigination() &&
           getTurnToWild() == data->getTurnToWild() &&
           getHorizontalMatchingPairIcons() == data->getHorizontalMatchingPairIcons() &&
           getMultiplier() == data->getMultiplier() && getIconFalled() == data->getIconFalled() &&
           areEqual(getIconNewName(), data->getIconNewName()) &&
           areEqual(getPreviousSymbol(), data->getPreviousSymbol()) &&
           areEqual(getFallingIconOrientation(), data->getFallingIconOrientation()) &&
           areEqual(getIconType(), data->getIconType());
}
