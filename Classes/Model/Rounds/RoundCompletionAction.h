#pragma once

#include "Engine/Base/String.h"

/// The steps that may have to run before a round is over. Rounds compare them by identity; games order them by their
/// texts in "RoundCompletionActionSequence".
class RoundCompletionAction {
public:
    static inline engine::String* const Unknown = new engine::String("Unknown");
    static inline engine::String* const FreeRoundsSummary = new engine::String("FreeRoundsSummary");
    static inline engine::String* const FreeCreditsSummary = new engine::String("FreeCreditsSummary");
    static inline engine::String* const ScatterCreditsSummary = new engine::String("ScatterCreditsSummary");
    static inline engine::String* const MultipleInARowWin = new engine::String("MultipleInARowWin");
    static inline engine::String* const EpicWin = new engine::String("EpicWin");
    static inline engine::String* const MegaWin = new engine::String("MegaWin");
    static inline engine::String* const BigWin = new engine::String("BigWin");
    static inline engine::String* const SettleReward = new engine::String("SettleReward");
    static inline engine::String* const UpdatePlayer = new engine::String("UpdatePlayer");
    static inline engine::String* const SynchronizePlayer = new engine::String("SynchronizePlayer");
    static inline engine::String* const BonusAnimation = new engine::String("BonusAnimation");
    static inline engine::String* const ScatterAnimation = new engine::String("ScatterAnimation");
    static inline engine::String* const Bonus = new engine::String("Bonus");
    static inline engine::String* const WildCard = new engine::String("WildCard");
    static inline engine::String* const ScatterWelcome = new engine::String("ScatterWelcome");
    static inline engine::String* const Scatter = new engine::String("Scatter");
    static inline engine::String* const ScatterInScatter = new engine::String("ScatterInScatter");
    static inline engine::String* const LevelCleared = new engine::String("LevelCleared");
    static inline engine::String* const LoyaltyStatusRaised = new engine::String("LoyaltyStatusRaised");
    static inline engine::String* const ActivateUIBeforehand = new engine::String("ActivateUIBeforehand");
    static inline engine::String* const ActivateUI = new engine::String("ActivateUI");
    static inline engine::String* const CashBack = new engine::String("CashBack");
    static inline engine::String* const CashBackSummary = new engine::String("CashBackSummary");
    static inline engine::String* const JackpotWin = new engine::String("JackpotWin");
    static inline engine::String* const RespinSummary = new engine::String("RespinSummary");
    static inline engine::String* const WinningAnimation = new engine::String("WinningAnimation");

    /// How many steps a game's sequence can order.
    static int getInstancesNumber() { return 24; }
};
