#pragma once

#include <memory>
#include <vector>

#include "Classes/Model/GameEntity.h"
#include "Engine/Math/Color.h"

enum class PremiumAccessType { Unknown = -1, None, VerifiedEmail };

/// How one game is set up.
class ZoneData : public GameEntity {
public:
    SIMPLE_CREATE(ZoneData)

    /// What unlocks premium access.
    PremiumAccessType getPremiumAccessType() const;
    bool isFeatured() const { return getFeatured() > 0; }

    /// Shares the arrays, but for the ticker's. The copy joins the clones of its source.
    engine::Object* copyWithZone() const override;
    /// The living copies that were made of this zone data, or of the same one as this; null when there are none.
    engine::Array* getClones() const;

    ENTITY_OBJECT(engine::Array, BonusLotteryTypeIds)
    ENTITY_VALUE(int, BonusType, 0)
    ENTITY_VALUE(int, CardsCells, 0)
    ENTITY_VALUE(int, MotivationalMultiplier, 0)
    ENTITY_VALUE(int, DefaultBet, 0)
    ENTITY_VALUE(double, FreeRoundBetMultiplier, 0)
    ENTITY_VALUE(bool, HasBonus, false)
    ENTITY_OBJECT(engine::String, Icon)
    ENTITY_OBJECT(engine::String, IconImage)
    ENTITY_OBJECT(engine::String, IconImage_Vertical)
    ENTITY_OBJECT(engine::String, IconImage_Horizontal)
    ENTITY_VALUE(bool, IconImageWasUpdated, false)
    ENTITY_VALUE(int, MaxCards, 0)
    ENTITY_OBJECT(engine::Array, MoreBets)
    ENTITY_VALUE(int, MultiplierLottery, 0)
    ENTITY_VALUE(int, NonSequenceLottery, 0)
    ENTITY_VALUE(int, NonWinningMultiplierLottery, 0)
    ENTITY_VALUE(int, NumOfStops, 0)
    ENTITY_VALUE(int, OrderId, 0)
    ENTITY_VALUE(int, TutorialRounds, 0)
    ENTITY_OBJECT(engine::String, Version)
    ENTITY_OBJECT(engine::String, MinVersion)     // lowest client version that runs the game
    ENTITY_VALUE(int, ReleasedPlatformBitmap, 0)  // platforms the game is released on, one bit each
    ENTITY_OBJECT(engine::String, DisplayName)
    ENTITY_OBJECT(engine::Array, WheelsLotteryTypesIds)
    ENTITY_VALUE(int, WildLottery, 0)
    ENTITY_VALUE(int, BigWinMin, 0)
    ENTITY_VALUE(int, BigWinMult, 0)
    ENTITY_VALUE(int, MegaWinMin, 0)
    ENTITY_VALUE(int, MegaWinMult, 0)
    ENTITY_VALUE(int, EpicWinMin, 0)
    ENTITY_VALUE(int, EpicWinMult, 0)  // bet multiple for an epic win
    ENTITY_VALUE(int, ScatterMultiplier, 0)
    ENTITY_VALUE(int, ScatterAggregateCount, 0)
    ENTITY_VALUE(int, RoundXPRatio, -1)
    ENTITY_OBJECT(engine::Array, WinTypeMultipliers)
    ENTITY_VALUE(bool, IsNew, false)
    ENTITY_VALUE(bool, IsDuplicate, false)  // the zone is a duplicate of another zone
    ENTITY_VALUE(int, CountLimit, -1)
    ENTITY_VALUE(int, Featured, 0)              // featured rank; above 0 means featured
    ENTITY_VALUE(int, PlatformAvailability, 0)  // platforms the game is available on, one bit each
    ENTITY_VALUE(int, WildType, 0)
    // share of the total bet that goes to the cross-round value, in per cent
    PLAIN_VALUE(int, CrossRoundPercentageFromTotalBet, 0)
    ENTITY_VALUE(int, CrossRoundType, 0)
    ENTITY_VALUE(bool, IsComingSoon, false)
    ENTITY_VALUE(bool, IsExternalPlatform, false)   // runs on another platform
    ENTITY_VALUE(bool, DisableAutoRaiseWin, false)  // the win is not raised automatically
    ENTITY_VALUE(int, MinCards, 0)
    ENTITY_VALUE(bool, IsAdjacentScatterIcons, false)  // scatters count only when adjacent
    ENTITY_OBJECT(engine::Array, FinishRoundSteps)
    ENTITY_OBJECT(engine::Array, StepEvents)
    ENTITY_VALUE(int, NumOfReels, 0)
    ENTITY_VALUE(int, NumOfStopLines, 0)
    ENTITY_VALUE(int, ScatterNumOfLines, 0)
    ENTITY_OBJECT(engine::Array, ReelsLotteryTypesIds)
    ENTITY_OBJECT(engine::Array, ReelsScatterLotteryTypesIds)
    ENTITY_VALUE(bool, IsSequenceLineBonus, false)  // the bonus comes from a sequence on a line
    ENTITY_OBJECT(engine::String, ScatterObject)
    ENTITY_OBJECT(engine::String, WildObject)
    ENTITY_VALUE(int, RespinTriggerType, 0)
    ENTITY_VALUE(bool, IsMultipuleStatesGame, false)
    ENTITY_OBJECT(engine::Array, BlackList)
    ENTITY_VALUE(int, BetLineType, 0)
    ENTITY_OBJECT(engine::Array, RespinFeatures)
    ENTITY_OBJECT(engine::Array, Jackpots)
    ENTITY_VALUE(int, GameBetMultiplier, 0)
    ENTITY_VALUE(double, PlayerActivatedFeatureGameBetMultiplier, 0)
    ENTITY_VALUE(bool, MultiplierReelFeature, false)
    ENTITY_VALUE(bool, MultiplierSavedOnScatterRounds, false)
    ENTITY_OBJECT(engine::String, IconType)
    ENTITY_OBJECT(engine::String, GameType)
    ENTITY_OBJECT(engine::Array, ShiftingWildSymbolsReelLocations)
    ENTITY_OBJECT(engine::Array, ShiftingSymbolsList)
    ENTITY_OBJECT(engine::Array, PossibleExclusionSymbolsList)  // symbols that may be excluded
    ENTITY_OBJECT(engine::Array, MultiplierLevelIndexes)
    ENTITY_VALUE(int, ReelIndicatorsProgressionMaxAmount, 0)
    ENTITY_VALUE(int, ReelIndicatorsProgressionEndSection, 0)
    ENTITY_OBJECT(engine::Array, ReelIndicatorsProgressionAmounts)
    ENTITY_VALUE(double, MaxTotalCost, 0)
    ENTITY_OBJECT(engine::String, ResourcePackName)
    ENTITY_VALUE(bool, DelayBonusTracking, false)
    ENTITY_VALUE(engine::Color3, FrameColor, (engine::Color3{240, 62, 255}))
    ENTITY_OBJECT(engine::String, TopIcon)
    ENTITY_OBJECT(engine::String, ReelsAnimation)
    ENTITY_OBJECT(engine::Array, TickerDisplay)
    ENTITY_VALUE(int, NewGameOrder, -1)
    ENTITY_VALUE(int, FeaturedGameOrder, -1)
    ENTITY_VALUE(int, ComingSoonGameOrder, -1)
    ENTITY_VALUE(int, PremiumGameOrder, -1)
    ENTITY_VALUE(bool, AutoDownload, false)  // the resource pack downloads by itself
    ENTITY_VALUE(bool, IsGameIconVisible, true)
    ENTITY_VALUE(bool, AutoSpinWinLabelAnimationEnabled, false)
    ENTITY_VALUE(bool, PremiumAccessGranted, false)
    // what unlocks premium access; "VerifiedEmail" is the one known kind
    ENTITY_OBJECT(engine::String, PremiumAccessTypeStr)

private:
    using Clones = std::vector<WeakPointer<ZoneData>>;
    std::shared_ptr<Clones> clones = std::make_shared<Clones>();  // shared by a zone data and all copies
};
