/*
 * Defines how the social cashback objects, including the two configurations, are copied and
 * compared. Copies start from the copy constructor, and the nested objects that must not be shared
 * are then replaced by copies of their own. Comparisons name their getters one by one, so a new
 * field takes no part in equality until its getter is added to the list here.
 */
#include "Classes/Model/Social/SocialCashback.h"

#include "Classes/Model/Social/SocialCashbackConfiguration.h"

engine::Object* SocialCashbackData::copyWithZone() const {
    return engine::autoreleased(new SocialCashbackData(*this));
}

// The keep-alive class inherits this comparison, so its objects too are compared by the reminder
// seconds.
bool SocialCashbackData::isEqual(const engine::Object* other) const {
    return sameIn(*this, other, &SocialCashbackData::getGoalResetGraceReminderSeconds);
}

engine::Object* SocialCashbackKeepAlive::copyWithZone() const {
    return engine::autoreleased(new SocialCashbackKeepAlive(*this));
}

bool SocialCashbackProfile::isEqual(const engine::Object* other) const {
    using Self = SocialCashbackProfile;
    return sameIn(*this, other, &Self::getContributePercentageRangeFrom, &Self::getInactiveAfterPeriodSeconds,
                  &Self::getInactiveReceivePointsRange, &Self::getInactiveReceivePointsPeriodSecondsRange,
                  &Self::getSendPointsRange, &Self::getSendPointsRoundsRange);
}

bool SocialCashbackReceiveItem::isEqual(const engine::Object* other) const {
    return sameIn(*this, other, &SocialCashbackReceiveItem::getPoints);
}

engine::Object* SocialCashbackInstance::copyWithZone() const {
    auto* copy = engine::autoreleased(new SocialCashbackInstance(*this));
    // The copy constructor leaves both instances pointing at the same mini game; this gives the
    // copy its own, so that progress in one does not show in the other.
    copy->setMiniGame(copied(getMiniGame()));
    return copy;
}

// The mini game is compared along with the numbers, so two instances with equal points still
// differ when their mini games do.
bool SocialCashbackInstance::isEqual(const engine::Object* other) const {
    using Self = SocialCashbackInstance;
    return sameIn(*this, other, &Self::getInstanceId, &Self::getCycleId, &Self::getProfileId,
                  &Self::getAccumulatedPrize, &Self::getAccumulatedPoints, &Self::getTotalPoints, &Self::getMiniGame);
}

// Instance, profile and received points are each replaced, as the copy would otherwise share them
// with its source.
engine::Object* SocialCashback::copyWithZone() const {
    auto* copy = engine::autoreleased(new SocialCashback(*this));
    copy->setInstance(copied(getInstance()));
    copy->setProfile(copied(getProfile()));
    copy->setReceivedPoints(copiedDeeply(getReceivedPoints()));
    return copy;
}

bool SocialCashback::isEqual(const engine::Object* other) const {
    const auto* cashback = dynamic_cast<const SocialCashback*>(other);
    // The base class compares only its own field, so the instance and the profile are added here.
    // Another kind of SocialCashbackData fails the cast above and is never equal to a full
    // cashback.
    return cashback && SocialCashbackData::isEqual(other) && areEqual(getInstance(), cashback->getInstance()) &&
           areEqual(getProfile(), cashback->getProfile());
}

engine::Object* SocialCashbackIcon::copyWithZone() const {
    auto* copy = engine::autoreleased(new SocialCashbackIcon(*this));
    // The copy starts like an icon whose picture is not loaded yet, instead of sharing the
    // source's node.
    copy->setSprite(nullptr);
    return copy;
}

bool SocialCashbackConfiguration::isEqual(const engine::Object* other) const {
    using Self = SocialCashbackConfiguration;
    // Every field of the configuration is listed, so a change to a single interval or flag makes
    // two configurations unequal.
    return sameIn(*this, other, &Self::isSocialCashbackEnabled, &Self::getAlertOnExitThresholdPercentage,
                  &Self::getLobbyPollingFrequencyInSeconds, &Self::getLobbyPollingWaitIntervalInSeconds,
                  &Self::getPlayerIconsPollingIntervalInSeconds, &Self::getPlayerIconsDownloadingQueueSize,
                  &Self::getPlayerIconsDownloadedQueueSize, &Self::getPlayerIconsDownloadBulkIntervalInSeconds,
                  &Self::getPlayerIconsDownloadBulkSize, &Self::getPlaySocialCashbackMiniGameRoundRetrials,
                  &Self::getPlaySocialCashbackMiniGameRoundIntervalBetweenRetrialsInMS,
                  &Self::getSettleSocialCashbackMiniGameRetrialAttempts,
                  &Self::getSettleSocialCashbackMiniGameIntervalBetweenRetrialsInMS, &Self::getBotTurnWaitingPeriodMS,
                  &Self::getBotIdSeed, &Self::getGoalResetGraceReminderDefaultSeconds,
                  &Self::getMiniGameToopTipDuraionSeconds, &Self::getMiniGameLightResumeIntervalSeconds,
                  &Self::isLobbyInfoPopupEnabled);
}

bool SocialCashbackKeepAliveConfiguration::isEqual(const engine::Object* other) const {
    using Self = SocialCashbackKeepAliveConfiguration;
    return sameIn(*this, other, &Self::isKeepAliveEnabled, &Self::getStartWhenIdleSeconds, &Self::getFrequencySeconds);
}
