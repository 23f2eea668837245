/*
 * Copies and compares hidden gifts. Shared reward code handles the base part and both methods add
 * the mask and the key, so a new field belongs in both.
 */
#include "Classes/Model/Player/HiddenGift.h"

engine::Object* HiddenGift::copyWithZone() const {
    auto* copy = create();
    cloneReward(this, copy, true);
    copy->setMask(getMask());
    copy->setKey(copied(getKey()));
    return copy;
}

bool HiddenGift::isEqual(const engine::Object* other) const {
    const auto* gift = dynamic_cast<const HiddenGift*>(other);
    return gift && areRewardsEqual(this, gift) && getMask() == gift->getMask() && areEqual(getKey(), gift->getKey());
}
