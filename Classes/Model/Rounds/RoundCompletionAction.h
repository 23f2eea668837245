#pragma once

#include "Engine/Forward.h"

/// The steps that may have to run before a round is over. Rounds compare them by identity; games order them by their
/// texts in "RoundCompletionActionSequence".
class RoundCompletionAction {
public:
    static engine::String* const Unknown;
    static engine::String* const FreeRoundsSummary;
    static engine::String* const FreeCreditsSummary;
    static engine::String* const ScatterCreditsSummary;
    static engine::String* const MultipleInARowWin;
    static engine::String* const EpicWin;
    static engine::String* const MegaWin;
    static engine::String* const BigWin;
    static engine::String* const SettleReward;
    static engine::String* const UpdatePlayer;
    static engine::String* const SynchronizePlayer;
    static engine::String* const BonusAnimation;
    static engine::String* const ScatterAnimation;
    static engine::String* const Bonus;
    static engine::String* const WildCard;
    static engine::String* const ScatterWelcome;
    static engine::String* const Scatter;
    static engine::String* const ScatterInScatter;
    static engine::String* const LevelCleared;
    static engine::String* const LoyaltyStatusRaised;
    static engine::String* const ActivateUIBeforehand;
    static engine::String* const ActivateUI;
    static engine::String* const CashBack;
    static engine::String* const CashBackSummary;
    static engine::String* const JackpotWin;
    static engine::String* const RespinSummary;
    static engine::String* const WinningAnimation;

    /// How many steps a game's sequence can order.
    static int getInstancesNumber() { return 24; }
};
