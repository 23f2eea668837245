/*
 * Copies bonus answers in two steps: the copy constructor takes over the plain values and shares
 * the objects, then each shared object is replaced by a copy. An object property added to either
 * class needs its line here, or original and copy keep sharing it.
 */
#include "Classes/Model/Rounds/BonusResults.h"

engine::Object* PlayDynamicLotteryCallback::copyWithZone() const {
    auto* copy = engine::autoreleased(new PlayDynamicLotteryCallback(*this));
    copy->setLotteryOptions(copiedDeeply(getLotteryOptions()));
    copy->setLotteryMultiplierOptions(copiedDeeply(getLotteryMultiplierOptions()));
    copy->setPlayer(copied(getPlayer()));
    // Copied apart from the option list, so don't look for it there by pointer.
    copy->setWinningOption(copied(getWinningOption()));
    copy->setWinningMultiplierOption(copied(getWinningMultiplierOption()));
    return copy;
}

engine::Object* PollDataCallback::copyWithZone() const {
    auto* copy = engine::autoreleased(new PollDataCallback(*this));
    copy->setSocialCashback(copied(getSocialCashback()));
    copy->setData(copied(getData()));
    copy->setSocialCashbackIcons(copiedDeeply(getSocialCashbackIcons()));
    copy->setBigWins(copiedDeeply(getBigWins()));
    copy->setKeepAlive(copied(getKeepAlive()));
    return copy;
}
