#pragma once

#include "Classes/Model/Rounds/GameEvent.h"

/// All events of the game flow: `QuellarGameEventManager::sharedManager()->ROUND_STARTED`. Each is one object for the
/// life of the process.
class QuellarGameEventManager : public engine::Object {
public:
    static QuellarGameEventManager* sharedManager();

// Something that has happened.
#define NOTICE(NAME) QuellarGameEvent* const NAME = new QuellarGameEvent(#NAME);
// Something that the gameplay engine wants shown. It waits for the scene's answer, the event with the ending _FINISHED.
#define REQUEST(NAME) NOTICE(NAME) NOTICE(NAME##_FINISHED)

    /// From the scene; the engine begins.
    NOTICE(GAME_INITIALIZE_FINISHED)

    // ---- The stake

    NOTICE(NUM_LINES_UPDATED)
    NOTICE(BET_UPDATED)
    /// After each of the former two.
    NOTICE(TOTAL_BET_UPDATED)
    NOTICE(BALANCE_UPDATED)
    NOTICE(AUTOPLAY_UPDATED)
    NOTICE(FASTPLAY_UPDATED)

    // Why a bet or a spin was refused.
    NOTICE(REACHED_MAX_BET)
    NOTICE(REACHED_MAX_TOTAL_BET)
    NOTICE(REACHED_MAX_TOTAL_COST)
    NOTICE(REACHED_LOW_BALANCE)

    // ---- The controls

    NOTICE(ACTIVATE_UI)
    /// The player may already ask for the next round, while the last one is still being shown.
    NOTICE(ACTIVATE_UI_RESTRICTEDLY)
    NOTICE(DEACTIVATE_UI)
    NOTICE(PAUSE_ANIMATIONS)
    NOTICE(RESUME_ANIMATIONS)

    // ---- A round

    /// The reels start.
    REQUEST(ROUND_STARTED)
    /// The same for a round that costs nothing; the answer is ROUND_STARTED_FINISHED too.
    NOTICE(FREE_ROUND_STARTED)
    /// The result is there: the reels stop on it.
    REQUEST(STOP_ROUND_ANIMATION)
    /// There will be no result.
    NOTICE(ROUND_FAILED)
    NOTICE(ROUND_FINISHED)

    // ---- What a round leads to

    NOTICE(WIN_UPDATED)
    NOTICE(WIN_UPDATE_FINISHED)
    REQUEST(WINNING_LINES_ANIMATION)
    REQUEST(WINNING_ANIMATION)
    REQUEST(MULTIPLE_IN_A_ROW_WIN)
    REQUEST(EPICWIN)
    REQUEST(MEGAWIN)
    REQUEST(BIGWIN)
    REQUEST(JACKPOT_WIN_HANDLE)
    REQUEST(BONUS_ANIMATION)
    /// Open the bonus game and come back.
    REQUEST(BONUS_HANDLE)
    REQUEST(SCATTER_ANIMATION)
    REQUEST(SCATTER_WELCOME_HANDLE)
    REQUEST(SCATTER_IN_SCATTER_HANDLE)
    REQUEST(SCATTER_HANDLE)
    REQUEST(FREE_ROUNDS_SUMMARY)
    REQUEST(FREE_CREDITS_SUMMARY)
    REQUEST(SCATTER_CREDITS_SUMMARY)
    REQUEST(RESPIN_SUMMARY_HANDLE)
    REQUEST(CASH_BACK_HANDLE)
    REQUEST(CASH_BACK_SUMMARY_HANDLE)
    REQUEST(LEVEL_CLEARED_HANDLE)
    REQUEST(LOYALTY_STATUS_HANDLE)
    /// The winner's popup was dismissed.
    NOTICE(TOURNAMENT_FINISHED)

    // ---- What an earlier visit has left

    REQUEST(INCOMPLETE_ROUND_HANDLE)
    /// The other answer.
    NOTICE(INCOMPLETE_ROUND_HANDLE_SKIPPED)
    REQUEST(BEFORE_FIRST_COMPLETE_FREE_ROUND_OF_ANY_KIND_HANDLE)

    // ---- The game's multiplier

    NOTICE(MF_ACTIVATE_BY_PLAYER)
    NOTICE(MF_ACTIVATE_RANDOMLY)
    NOTICE(MF_DEACTIVATE)
    NOTICE(MF_SHOW_MULTIPLIER)
    NOTICE(MF_HIDE_MULTIPLIER)
    NOTICE(MF_SHOW_CONDITION_MULTIPLIER)
    NOTICE(MF_HIDE_CONDITION_MULTIPLIER)
    NOTICE(MF_SHOW_FEATURE_COST)
    NOTICE(MF_HIDE_FEATURE_COST)

    // ---- Moments for the booster missions

    REQUEST(BOOSTER_MULTIPLIER_HANDLE_WIN)
    REQUEST(BOOSTER_MULTIPLIER_HANDLE_BONUS_WIN)
    REQUEST(BOOSTER_MULTIPLIER_HANDLE_POPUPS)

#undef REQUEST
#undef NOTICE

private:
    QuellarGameEventManager() = default;
};
