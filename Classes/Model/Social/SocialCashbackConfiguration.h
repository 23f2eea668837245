/*
 * Holds the settings that steer polling, icon downloads, mini game retries and the keep-alive of
 * the social cashback. Both classes are plain data: everything is off or zero until it is set, and
 * their comparisons are defined in SocialCashback.cpp, where each new field must be added too.
 */
#pragma once

#include "Classes/Model/GameEntity.h"
#include "Classes/Utils/Objects/Range.h"

/// How the client runs the social cashback.
class SocialCashbackConfiguration : public GameEntity {
public:
    // A shallow copy is enough while the fields are plain values and ranges; an object field would
    // be shared between the copies.
    SIMPLE_CREATE(SocialCashbackConfiguration)
    SHALLOW_COPY(SocialCashbackConfiguration)
    bool isEqual(const engine::Object* other) const override;

    // Units differ from field to field and nothing converts them here: names with MS count
    // milliseconds, those with Seconds count seconds.
    PLAIN_FLAG(SocialCashbackEnabled, false)
    PLAIN_VALUE(double, AlertOnExitThresholdPercentage, 0)
    PLAIN_VALUE(int, LobbyPollingFrequencyInSeconds, 0)
    PLAIN_VALUE(double, LobbyPollingWaitIntervalInSeconds, 0)
    PLAIN_VALUE(double, PlayerIconsPollingIntervalInSeconds, 0)
    PLAIN_VALUE(int, PlayerIconsDownloadingQueueSize, 0)
    PLAIN_VALUE(int, PlayerIconsDownloadedQueueSize, 0)
    PLAIN_VALUE(double, PlayerIconsDownloadBulkIntervalInSeconds, 0)
    PLAIN_VALUE(int, PlayerIconsDownloadBulkSize, 0)
    PLAIN_VALUE(int, PlaySocialCashbackMiniGameRoundRetrials, 0)
    PLAIN_VALUE(int, PlaySocialCashbackMiniGameRoundIntervalBetweenRetrialsInMS, 0)
    PLAIN_VALUE(int, SettleSocialCashbackMiniGameRetrialAttempts, 0)
    PLAIN_VALUE(int, SettleSocialCashbackMiniGameIntervalBetweenRetrialsInMS, 0)
    PLAIN_VALUE(RandomizableRange<int>, BotTurnWaitingPeriodMS, {})
    PLAIN_VALUE(long long, BotIdSeed, 0)
    PLAIN_VALUE(double, GoalResetGraceReminderDefaultSeconds, 0)
    PLAIN_VALUE(int, MiniGameToopTipDuraionSeconds, 0)
    PLAIN_VALUE(int, MiniGameLightResumeIntervalSeconds, 0)
    PLAIN_FLAG(LobbyInfoPopupEnabled, false)
};

/// When an idle player is kept in the social cashback.
class SocialCashbackKeepAliveConfiguration : public GameEntity {
public:
    SIMPLE_CREATE(SocialCashbackKeepAliveConfiguration)
    SHALLOW_COPY(SocialCashbackKeepAliveConfiguration)
    bool isEqual(const engine::Object* other) const override;

    PLAIN_FLAG(KeepAliveEnabled, false)
    PLAIN_VALUE(double, StartWhenIdleSeconds, 0)
    PLAIN_VALUE(double, FrequencySeconds, 0)
};
