/*
 * Copies and compares rewards, and works out which game a message opens and from which rank its
 * banner features it.
 */
#include "Classes/Model/Messages/EventMessageData.h"

namespace EventMessageData_ {

engine::Object* Rewards::copyWithZone() const {
    auto* copy = engine::autoreleased(new Rewards);
    RewardProtocol::cloneReward(this, copy, true);
    return copy;
}

bool Rewards::isEqual(const engine::Object* other) const {
    const auto* rewards = dynamic_cast<const Rewards*>(other);
    return rewards && RewardProtocol::areRewardsEqual(this, rewards);
}

}  // namespace EventMessageData_

// The banner's zone wins when it is 0 or more; otherwise the message's own zone counts, which is
// -1 by default.
int EventMessageData::getOpenGameZoneID() const {
    return getBanner() && getBanner()->getZoneId() >= 0 ? getBanner()->getZoneId() : getZoneId();
}

bool EventMessageData::isFeaturedForGame(int zoneId) const {
    return getBanner() && getBanner()->getFeaturedFrom() != notFeatured && zoneId == getOpenGameZoneID();
}

int EventMessageData::getMinFeaturedRankForGame(int zoneId) const {
    if (!getBanner())
        return 0;
    if (zoneId != getOpenGameZoneID())
        return notFeatured;
    // A banner without a level features its game, but must not change who may open it.
    const long long from = getBanner()->getFeaturedFrom();
    // A level of 5 stays 5, while a negative one or the banner's default, the long long maximum,
    // becomes 2147483647, so the cast cannot overflow.
    return from < 0 || from > notFeatured ? notFeatured : static_cast<int>(from);
}
