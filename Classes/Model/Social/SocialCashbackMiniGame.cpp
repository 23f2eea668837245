/*
 * Copies a mini game table together with the objects nested in it. Each copyWithZone() starts with
 * the copy constructor, which takes over the plain values, and then puts copies in place of nested
 * objects: lists go through copiedDeeply(), single objects through copied().
 */
#include "Classes/Model/Social/SocialCashbackMiniGame.h"

engine::Object* SocialCashbackMiniGamePot::copyWithZone() const {
    auto* copy = engine::autoreleased(new SocialCashbackMiniGamePot(*this));
    copy->setWildCard(copied(getWildCard()));
    return copy;
}

engine::Object* SocialCashbackMiniGameRound::copyWithZone() const {
    auto* copy = engine::autoreleased(new SocialCashbackMiniGameRound(*this));
    copy->setPot(copied(getPot()));
    copy->setBalancesOnFinish(copiedDeeply(getBalancesOnFinish()));
    return copy;
}

engine::Object* SocialCashbackMiniGameSettings::copyWithZone() const {
    auto* copy = engine::autoreleased(new SocialCashbackMiniGameSettings(*this));
    copy->setRewards(copiedDeeply(getRewards()));
    return copy;
}

// Both ends of the range count: 999900001, 999900002 and 999900003 are bots, 999900004 is not.
bool SocialCashbackMiniGamePlayer::isBot() const {
    constexpr long long firstBot = 999900001;
    return getId() >= firstBot && getId() <= firstBot + 2;
}

engine::Object* SocialCashbackMiniGamePlayer::copyWithZone() const {
    auto* copy = engine::autoreleased(new SocialCashbackMiniGamePlayer(*this));
    copy->setWildCards(copiedDeeply(getWildCards()));
    return copy;
}

// The texts Id, OpenedTime and SeatedTime get no copy of their own; they stay as the copy
// constructor left them.
engine::Object* SocialCashbackMiniGame::copyWithZone() const {
    auto* copy = engine::autoreleased(new SocialCashbackMiniGame(*this));
    copy->setPlayers(copiedDeeply(getPlayers()));
    copy->setPots(copiedDeeply(getPots()));
    copy->setRounds(copiedDeeply(getRounds()));
    copy->setResults(copiedDeeply(getResults()));
    copy->setSettings(copied(getSettings()));
    return copy;
}
