/*
 * Turns the gameplay events of a round into calls on the scene and sends finish events back when
 * the scene is done. An incoming event reaches handleGameEvent, which looks it up in one or two
 * static tables and runs the function found there. Many of these steps end in dispatchFinishEvent,
 * which parks the answer in currentFinishEvent and lets the scheduler send it through
 * dispatchCurrentFinishEvent. That slot holds one event, so a step has to answer once and before
 * the next step parks its own. Steps with nothing to show answer straight away, which keeps the
 * round moving.
 */
#include "Classes/App/Analytics/GATracker.h"
#include "Classes/App/Analytics/VizidTracker.h"
#include "Classes/App/IocContainer.h"
#include "Classes/App/Screens/GUIManager.h"
#include "Classes/App/Sound/BackgroundMusic.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Play/Rounds/GameplayLogger.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Engine/Base/Clock.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Array;
using engine::String;

static QuellarGameEventManager* events() {
    return QuellarGameEventManager::sharedManager();
}

// ---- From the event to its hook

struct QuellarGameSceneLayer::Hook {
    // Compared by address in handleGameEvent, so it has to be the manager's own object, not
    // another event with the same name.
    QuellarGameEvent* event;
    // A plain function pointer, so the lambdas in the tables can't capture anything; they get the
    // scene as an argument and reach the events through a static reference.
    void (*run)(QuellarGameSceneLayer& scene);
};

using Scene = QuellarGameSceneLayer;

// Built on the first call and shared by every scene after that. The rows keep the event pointers
// they read then, so the manager must not replace its event objects later. A new row is subscribed
// by itself, since subscribeGameplayEvents walks the same table.
std::span<const Scene::Hook> Scene::getHooks() {
    static const auto& all = *events();
    static const Hook hooks[] = {
        {all.NUM_LINES_UPDATED, [](Scene& scene) { scene.updateNumLines(); }},
        {all.BET_UPDATED, [](Scene& scene) { scene.updateBet(); }},
        {all.TOTAL_BET_UPDATED, [](Scene& scene) { scene.updateTotalBet(); }},
        {all.BALANCE_UPDATED, [](Scene&) {}},  // the field follows the player himself
        {all.AUTOPLAY_UPDATED, [](Scene& scene) { scene.updateAutoPlay(); }},
        {all.FASTPLAY_UPDATED, [](Scene& scene) { scene.updateFastPlay(); }},
        {all.ACTIVATE_UI, [](Scene& scene) { scene.activateUI(); }},
        {all.DEACTIVATE_UI, [](Scene& scene) { scene.deactivateUI(); }},
        {all.ACTIVATE_UI_RESTRICTEDLY, [](Scene& scene) { scene.activateUIRestrictedly(); }},
        {all.PAUSE_ANIMATIONS, [](Scene& scene) { scene.pauseAnimations(); }},
        {all.RESUME_ANIMATIONS, [](Scene& scene) { scene.resumeAnimationsAfterDelay(0.01f); }},
        {all.ROUND_STARTED, [](Scene& scene) { scene.startRound(false); }},
        {all.FREE_ROUND_STARTED, [](Scene& scene) { scene.startRound(true); }},
        {all.STOP_ROUND_ANIMATION, [](Scene& scene) { scene.stopRoundAnimation(); }},
        {all.ROUND_FAILED, [](Scene& scene) { scene.didFailRound(); }},
        {all.FREE_ROUNDS_SUMMARY, [](Scene& scene) { scene.prepareFreeRoundsSummary(); }},
        {all.FREE_CREDITS_SUMMARY, [](Scene& scene) { scene.prepareFreeCreditsSummary(); }},
        {all.SCATTER_CREDITS_SUMMARY, [](Scene& scene) { scene.prepareScatterCreditsSummary(); }},
        {all.WIN_UPDATED, [](Scene& scene) { scene.animateWinUpdate(); }},
        {all.EPICWIN,
         [](Scene& scene) {
             // The three win events take the same path: the engine says whether this win is due,
             // and the finish event follows whether or not a popup is shown.
             scene.showWinPopup(scene.gameplayEngine->hasGotEpicWin(), &Scene::showEpicWinPopup, all.EPICWIN_FINISHED);
         }},
        {all.MEGAWIN,
         [](Scene& scene) {
             scene.showWinPopup(scene.gameplayEngine->hasGotMegaWin(), &Scene::showMegaWinPopup, all.MEGAWIN_FINISHED);
         }},
        {all.BIGWIN,
         [](Scene& scene) {
             // Kept in a variable because both the tracking and the popup depend on it. The check
             // below mirrors the one in showWinPopup, so a big win is counted only when its popup
             // is going to be shown.
             const bool isDue = scene.gameplayEngine->hasGotBigWin();
             if (isDue && !DEBUG_SKIP_MEGA_WIN)
                 locator()->getGATracker()->trackEvent("Games", "Big Wins", scene.getZoneName());
             scene.showWinPopup(isDue, &Scene::showBigWinPopup, all.BIGWIN_FINISHED);
         }},
        {all.BONUS_ANIMATION, [](Scene& scene) { scene.showBonusAnimation(); }},
        {all.BONUS_HANDLE, [](Scene& scene) { scene.handleBonus(); }},
        {all.SCATTER_WELCOME_HANDLE,
         [](Scene& scene) {
             // Skipping still has to answer, so the finish event goes out at once; the welcome is
             // then not tracked either.
             if (DEBUG_SKIP_POPUP_SCATTER_WELCOME)
                 return scene.didHandleScatterWelcome();
             locator()->getVizidTracker()->trackScatterWelcomeEvent(scene.gameplayEngine->getActiveCallback(),
                                                                    scene.gameplay->getGameZone());
             scene.showScatterWelcome();
         }},
        {all.SCATTER_ANIMATION, [](Scene& scene) { scene.showScatterAnimation(); }},
        {all.SCATTER_HANDLE, [](Scene& scene) { scene.handleScatter(); }},
        {all.SCATTER_IN_SCATTER_HANDLE,
         [](Scene& scene) {
             // The switch goes straight to the answer, because leaving the event unanswered would
             // hold up the round.
             if (DEBUG_SKIP_POPUP_SCATTER_IN_SCATTER)
                 scene.didHandleScatterInScatter();
             else
                 scene.handleScatterInScatter();
         }},
        {all.MULTIPLE_IN_A_ROW_WIN, [](Scene& scene) { scene.handleMultipleInARowWin(); }},
        {all.WINNING_LINES_ANIMATION,
         [](Scene& scene) {
             // The order matters: the animation parks its finish event first, and the timer then
             // opens the chance to send that event early.
             scene.showWinningLinesAnimation();
             scene.startTimerForFinishEvent(all.WINNING_LINES_ANIMATION_FINISHED);
         }},
        {all.BEFORE_FIRST_COMPLETE_FREE_ROUND_OF_ANY_KIND_HANDLE,
         [](Scene& scene) { scene.handleBeforeFirstCompleteFreeRoundOfAnyKind(); }},
        {all.INCOMPLETE_ROUND_HANDLE, [](Scene& scene) { scene.handleIncompleteRound(); }},
        {all.REACHED_MAX_BET, [](Scene& scene) { scene.didReachMaxBet(); }},
        {all.REACHED_MAX_TOTAL_BET, [](Scene& scene) { scene.didReachMaxTotalBet(); }},
        {all.REACHED_LOW_BALANCE, [](Scene& scene) { scene.handleLowBalance(); }},
        {all.LEVEL_CLEARED_HANDLE,
         [](Scene& scene) {
             if (DEBUG_SKIP_LEVEL_CLEARED)
                 scene.didHandleLevelCleared();
             else
                 scene.handleLevelCleared();
         }},
        {all.LOYALTY_STATUS_HANDLE, [](Scene& scene) { scene.handleLoyaltyStatusRaised(); }},
        {all.CASH_BACK_HANDLE, [](Scene& scene) { scene.handleCashBack(); }},
        {all.CASH_BACK_SUMMARY_HANDLE, [](Scene& scene) { scene.handleCashBackSummary(); }},
        {all.RESPIN_SUMMARY_HANDLE, [](Scene& scene) { scene.handleRespinSummary(); }},
        {all.JACKPOT_WIN_HANDLE, [](Scene& scene) { scene.handleJackpotWin(); }},
        {all.ROUND_FINISHED, [](Scene& scene) { scene.roundFinished(); }},
    };
    return hooks;
}

// Kept apart from the main table because these rows apply only when the game includes the feature.
// The flags checked in the rows make a repeated event harmless: a second show or hide finds the
// flag already set and does nothing.
std::span<const Scene::Hook> Scene::getMultiplierFeatureHooks() {
    static const auto& all = *events();
    static const Hook hooks[] = {
        {all.MF_ACTIVATE_BY_PLAYER,
         [](Scene& scene) {
             if (!scene.isActivationShown)
                 scene.MF_showActivationAnimation(true);
         }},
        {all.MF_ACTIVATE_RANDOMLY,
         [](Scene& scene) {
             if (!scene.isActivationShown)
                 scene.MF_showActivationAnimation(false);
         }},
        {all.MF_DEACTIVATE,
         [](Scene& scene) {
             if (scene.isActivationShown)
                 scene.MF_showDeactivationAnimation();
         }},
        {all.MF_SHOW_MULTIPLIER,
         [](Scene& scene) {
             if (!scene.isMultiplierShown)
                 scene.MF_setMultiplierVisible(true, scene.gameplayEngine->MF_getMultiplier());
         }},
        {all.MF_HIDE_MULTIPLIER,
         [](Scene& scene) {
             if (scene.isMultiplierShown)
                 scene.MF_setMultiplierVisible(false, 0);
         }},
        {all.MF_SHOW_CONDITION_MULTIPLIER,
         [](Scene& scene) {
             const int multiplier = scene.gameplayEngine->MF_getConditionalMultiplier();
             // A condition multiplier of 0 or 1 would not raise a win, so the display starts at 2.
             if (multiplier >= 2 && !scene.isConditionMultiplierShown)
                 scene.MF_setConditionMultiplierVisible(true, multiplier);
         }},
        {all.MF_HIDE_CONDITION_MULTIPLIER,
         [](Scene& scene) {
             if (scene.isConditionMultiplierShown)
                 scene.MF_setConditionMultiplierVisible(false, 0);
         }},
        {all.MF_SHOW_FEATURE_COST,
         [](Scene& scene) {
             if (!scene.isFeatureCostShown)
                 scene.MF_setFeatureCostVisible(true,
                                                static_cast<long long>(scene.gameplayEngine->MF_getFeatureCost()));
         }},
        {all.MF_HIDE_FEATURE_COST,
         [](Scene& scene) {
             if (scene.isFeatureCostShown)
                 scene.MF_setFeatureCostVisible(false, 0);
         }},
    };
    return hooks;
}

void Scene::subscribeGameplayEvents() {
    // These two have no row in either table. They are subscribed by hand and so still reach the
    // background music by name.
    auto* subscribed = Array::create({events()->TOURNAMENT_FINISHED, events()->REACHED_MAX_TOTAL_COST});
    for (const Hook& hook : getHooks())
        subscribed->addObject(hook.event);
    // Must be the same condition as in handleGameEvent, or feature events would arrive without
    // being looked up.
    if (gameplayEngine->MF_isIncludedInGame())
        for (const Hook& hook : getMultiplierFeatureHooks())
            subscribed->addObject(hook.event);
    getEventsDispatcher()->addCallbackForEvents(DELEGATE(this, handleGameEvent), subscribed);
}

void Scene::unsubscribeGameplayEvents() {
    // Removes the callback from all events at once, so it needs no list and works whether or not
    // the feature's events were added.
    getEventsDispatcher()->removeCallbackForAllEvents(DELEGATE(this, handleGameEvent));
}

void Scene::handleGameEvent(const GameEvent* event) {
    const StrongPointer<Scene> kept = this;  // the player may leave the game meanwhile
    // Sent before the hook runs, so the music hears of the event ahead of any finish event the
    // hook causes.
    bgMusic_SendEvent(event->getName());
    // Runs the first row whose event matches and reports whether there was one, which lets the
    // caller fall through to the next table.
    const auto run = [&](std::span<const Hook> hooks) {
        const auto hook = std::find_if(hooks.begin(), hooks.end(), [&](const Hook& it) { return it.event == event; });
        if (hook != hooks.end())
            hook->run(*this);
        return hook != hooks.end();
    };
    if (run(getHooks()))
        return;
    if (gameplayEngine->MF_isIncludedInGame())
        run(getMultiplierFeatureHooks());
    else if (event == events()->REACHED_MAX_TOTAL_COST)
        handleMaxTotalCostExceeded();
    else
        engine::log("UNKNOWN EVENT (QuellarGameEvent)");
}

// ---- Answers

void Scene::dispatchFinishEvent(QuellarGameEvent* event, String* message, float delay) {
    // The event objects are shared and used again each round, so the message is set even when it
    // is null; otherwise the text of an earlier round would go out again.
    if (event)
        event->setMessage(message);
    // Replaces whatever was waiting. If a second call comes before the delay is over, the earlier
    // event is never sent.
    currentFinishEvent = event;
    engine::Director::sharedDirector()->getScheduler()->scheduleSelectorOnce(&Scene::dispatchCurrentFinishEvent, this,
                                                                             delay, false);
}

void Scene::dispatchCurrentFinishEvent(float) {
    // Listeners may let go of the scene while the event is being sent, and dispatchEvent still
    // reads members after they return.
    const StrongPointer<Scene> kept = this;
    // This method is also called directly when a finish event is forced early; without this line
    // the scheduled call would still come and could send the next parked event too soon.
    engine::Director::sharedDirector()->getScheduler()->unscheduleSelector(&Scene::dispatchCurrentFinishEvent, this);
    // The slot is emptied before sending, because a listener may start the next step at once and
    // park a new event there. Clearing it afterwards would wipe that one out. With an empty slot
    // the call does nothing.
    const StrongPointer<QuellarGameEvent> event = std::exchange(currentFinishEvent, nullptr);
    if (!event)
        return;
    // Both flags are reset before the listeners run, so a cancel from this round does not cut the
    // same event short next time.
    event->setCanceled(false);
    event->setCancelPermitted(false);
    dispatchEvent(event);
}

void Scene::dispatchEvent(QuellarGameEvent* event) {
    locator()->getGameplayLogger()->addEvent(event);
    bgMusic_SendEvent(event->getName());
    getEventsDispatcher()->dispatchGameEvent(event);
    // The bars are refreshed after the listeners have run, so they show what those have changed.
    // Other events need no refresh and stop here.
    if (event != events()->LEVEL_CLEARED_HANDLE_FINISHED)
        return;
    if (suggestedBar)
        suggestedBar->update();  // the level may have brought higher bets
    updateBetControlButtons();
}

// Sends the waiting finish event ahead of its delay. It does nothing unless the engine has the UI
// in its restricted mode.
void Scene::tryToForceDispatchCurrentFinishEvent(QuellarGameEvent* event) {
    if (!event || !gameplayEngine->isUIActivatedInRestrictedMode())
        return;
    locator()->getGameplayLogger()->addMessage("tryToForceDispatchCurrentFinishEvent()");
    // The event must still be the one waiting, its minimum time must be over and a cancel must
    // have been asked for. The first test keeps a late timer from sending a different event that
    // has since taken the slot.
    if (event == currentFinishEvent && event->isCancelPermitted() && event->isCanceled())
        dispatchCurrentFinishEvent();
}

// Gives the winning lines a minimum time on screen. If their finish event is parked for 2 seconds
// and a cancel comes after 0.1, the event goes out at 0.2, when the timer ends. Other events get
// no timer here.
void Scene::startTimerForFinishEvent(QuellarGameEvent* event) {
    constexpr double secondsToBeSeen = 0.2;
    if (event == events()->WINNING_LINES_ANIMATION_FINISHED)
        scheduleOnce(&Scene::eventMinDurationExpired, event, secondsToBeSeen);
}

void Scene::eventMinDurationExpired(engine::Object* object) {
    // The cast holds because startTimerForFinishEvent, which schedules this call, passes a
    // QuellarGameEvent.
    auto* event = static_cast<QuellarGameEvent*>(object);
    event->setCancelPermitted(true);
    tryToForceDispatchCurrentFinishEvent(event);
}

void Scene::notifyEngineGameInitialized() {
    dispatchFinishEvent(events()->GAME_INITIALIZE_FINISHED);
}

// ---- The start of a round

void Scene::startRound(bool free) {
    // Stays set until roundFinished or didFailRound clears it.
    roundRuns = true;
    setLowBalance(false);
    willStartNewRound();
    if (free)
        didStartFreeRound();
    else
        didStartNewRound();
}

void Scene::willStartNewRound() {
    locator()->getGameplayLogger()->addMessage("*** willStartNewRound *** ");
    engine::log("[%s]: game = '%s', resPackVer = %s", __func__, getZoneName(),
                resourcePackVersion ? resourcePackVersion->getCString() : "NULL");
    // A negative value means nothing is being counted: -1 stays -1, while 0 becomes 1 with the
    // first round.
    if (roundsSinceLevelUp >= 0)
        ++roundsSinceLevelUp;
    setVIPCounterVisible(false, 0);
}

// Runs for paid and free rounds alike, since didStartFreeRound ends here, and leads on to the
// finish event for the start.
void Scene::didStartNewRound() {
    roundStartTime = engine::Clock::seconds();
    stopAllAnimations();
    // Outside scatter rounds the value is set to 0, which clears a multiplier left over from an
    // earlier round.
    setScatterMultiplier(gameplayEngine->isScatterRound() ? gameplayEngine->getScatterMultiplier() : 0);
    setFirstRound(false);
    const auto* zone = gameplayEngine->getPlayerZone();
    // A missing zone counts as having no credits.
    if (!zone || zone->getAllCredits() == 0)
        setInfoLayerVisible(false);
    didFinishStartNewRound();
}

void Scene::didFinishStartNewRound() {
    if (controlBar) {
        // Play gives way to Stop only if the bar offers a stop button; bringBackPlayButton swaps
        // them back under the same condition.
        if (needStopMode()) {
            controlBar->setPlayButtonVisible(false);
            controlBar->setStopButtonVisible(true);
        }
        controlBar->updateWinState(GameControlBarWinState::Spin, true);
    }
    // Outside the check for the bar, so a scene without one still answers.
    dispatchFinishEvent(events()->ROUND_STARTED_FINISHED);
}

void Scene::didStartFreeRound() {
    setInfoLayerVisible(true);
    showFreeRoundsInfo();
    // While free rounds run under autoplay, the button that stops autoplay is disabled.
    if (gameplayEngine->isAutoplayEnabled() && controlBar)
        controlBar->setAutoPlayStopButtonEnabled(false);
    didStartNewRound();
}

void Scene::didFailRound() {
    // No finish event is sent for a failed round. The scene hands itself to the popup; onRetry
    // asks the engine for another attempt, and onCancel gives the round up.
    roundRuns = false;
    locator()->getGUIManager()->presentConnectionIssuesPopup(this);
}

void Scene::onRetry() {
    getBackgroundMusicChannel()->stop();
    gameplayEngine->attemptNewRound(nullptr);
}

void Scene::onCancel() {
    getBackgroundMusicChannel()->stop();
    giveUpRound();
}

void Scene::giveUpRound() {
    // A failed round may not have reached didFinishStoppingRoundAnimation, so the Play button has
    // to be restored here too.
    bringBackPlayButton();
    gameplayEngine->giveUpRound();
}

// ---- The result is there

void Scene::stopRoundAnimation() {
    // This method only clears the win display. The finish event for the stop comes from
    // didFinishStoppingRoundAnimation.
    winFieldAnimated = false;
    const String nothing("0");
    if (controlBar && !keepsWinField)
        controlBar->updateWin(&nothing);
}

// True only when there is a control bar, which is why callers may use controlBar without testing
// it again.
bool Scene::needStopMode() const {
    return controlBar && controlBar->isStopButtonAvailable();
}

/// In place of the one that stops the reels.
void Scene::bringBackPlayButton() {
    if (!needStopMode())
        return;
    controlBar->setPlayButtonVisible(true);
    controlBar->setStopButtonVisible(false);
}

void Scene::didFinishStoppingRoundAnimation() {
    bringBackPlayButton();
    dispatchFinishEvent(events()->STOP_ROUND_ANIMATION_FINISHED);
}

void Scene::showWinningLinesAnimation() {
    // There is nothing to play here, so the step ends at once. Code that does show something has
    // to finish through the same call, because the finish event is sent from there; the other show
    // and did pairs below work alike.
    didFinishWinningLinesAnimation();
}

void Scene::didFinishWinningLinesAnimation() {
    dispatchFinishEvent(events()->WINNING_LINES_ANIMATION_FINISHED, nullptr, getDidFinishWinningLinesAnimationDelay());
}

// Sends the finish event itself only when no popup is shown. Otherwise the popup method has to
// send it: for a big win that is due, BIGWIN_FINISHED comes from showBigWinPopup, and when it is
// not due, from here.
void Scene::showWinPopup(bool isDue, Popup popup, QuellarGameEvent* finished) {
    if (!isDue || DEBUG_SKIP_MEGA_WIN)
        return dispatchFinishEvent(finished);
    gameplayEngine->setNewRoundStartedBeforehand(false);
    // Calls off a pending resume, so the idle animations don't start again behind the popup.
    pauseAnimations();
    tryToShowFacebookBragPopup();
    (this->*popup)();
}

void Scene::showEpicWinPopup() {
    dispatchFinishEvent(events()->EPICWIN_FINISHED);
}

void Scene::showMegaWinPopup() {
    dispatchFinishEvent(events()->MEGAWIN_FINISHED);
}

void Scene::showBigWinPopup() {
    dispatchFinishEvent(events()->BIGWIN_FINISHED);
}

void Scene::handleMultipleInARowWin() {
    if (hasMultipleInARowWin())
        showMultipleInARowWinPopup();
    didHandleMultipleInARowWinPopup();
}

void Scene::showMultipleInARowWinPopup() {
    didHandleMultipleInARowWinPopup();
}

void Scene::didHandleMultipleInARowWinPopup() {
    dispatchFinishEvent(events()->MULTIPLE_IN_A_ROW_WIN_FINISHED);
}

void Scene::didHandleJackpotWin() {
    dispatchFinishEvent(events()->JACKPOT_WIN_HANDLE_FINISHED);
}

// ---- Bonus games

void Scene::showBonusAnimation() {
    didFinishBonusAnimation();
}

void Scene::didFinishBonusAnimation() {
    dispatchFinishEvent(events()->BONUS_ANIMATION_FINISHED);
}

void Scene::handleBonus() {
    // A bonus that is switched off is answered as if it had been played, so the round can go on.
    if (DEBUG_SKIP_BONUS || getConfiguration()->getBool(false, "Bonus", "DISABLED"))
        return dispatchFinishEvent(events()->BONUS_HANDLE_FINISHED);
    float delay = 0;
    if (auto* bar = getTournamentBar()) {
        // An open tournament bar gets a third of a second to close, a closed one 0.05 seconds.
        // Without a bar the delay is 0, but the bonus still starts from the scheduler and not
        // inside this call.
        delay = bar->isOpen() ? 1.0f / 3 : 0.05f;
        if (bar->isOpen())
            bar->close();
        bar->setNavigationState(GameTournamentBar_NavigationState::ToBonus);
    }
    scheduleOnce(&Scene::handleBonusDelayed, delay);
}

void Scene::handleBonusDelayed(float) {
    // Read again here because the state may have changed during the delay.
    const auto* spin = gameplayEngine->getActiveCallback();
    if (!spin || !spin->getSelectionBonus() || !gameController)  // a new login ends the session before the scene
        return;
    int multiplier = 0;
    if (gameplayEngine->isScatterRound()) {
        multiplier = getScatterMultiplier();
        const int chosen = getScatterMultiplierFromUpdateLotteryCardPropertiesResult();
        // The player's choice counts only if the scene has no real multiplier yet: 1 with a choice
        // of 3 gives 3, while 2 with a choice of 3 stays 2. Outside scatter rounds the value stays
        // 0.
        if (multiplier <= 1 && chosen >= 2)
            multiplier = chosen;
    }
    if (auto* round = gameplay->getCurrentRound()) {
        round->setScatterMultiplier(multiplier);
        // A bonus multiplier of 1 changes nothing and is stored as 0, meaning none; 3 stays 3.
        round->setBonusMultiplier(spin->getBonusMultiplier() == 1 ? 0 : spin->getBonusMultiplier());
    }
    // Set before the controller is called, so the value is up to date when the bonus opens.
    gameplay->setIsBonusSetteled(gameplayEngine->isBonusSetteled());
    // Control passes to the game controller here, and this method sends no BONUS_HANDLE_FINISHED
    // of its own.
    gameController->onGameEncounteredBonus(this);
}

// ---- Scatters and free rounds

void Scene::showScatterAnimation() {
    didFinishScatterAnimation();
}

void Scene::didFinishScatterAnimation() {
    dispatchFinishEvent(events()->SCATTER_ANIMATION_FINISHED);
}

void Scene::didHandleScatterWelcome() {
    dispatchFinishEvent(events()->SCATTER_WELCOME_HANDLE_FINISHED);
}

void Scene::handleScatter() {
    didHandleScatter();
}

void Scene::didHandleScatter() {
    dispatchFinishEvent(events()->SCATTER_HANDLE_FINISHED);
}

void Scene::didHandleScatterInScatter() {
    dispatchFinishEvent(events()->SCATTER_IN_SCATTER_HANDLE_FINISHED);
}

void Scene::handleBeforeFirstCompleteFreeRoundOfAnyKind() {
    didHandleBeforeFirstCompleteFreeRoundOfAnyKind();
}

void Scene::didHandleBeforeFirstCompleteFreeRoundOfAnyKind() {
    dispatchFinishEvent(events()->BEFORE_FIRST_COMPLETE_FREE_ROUND_OF_ANY_KIND_HANDLE_FINISHED);
}

// The caller passes the number of rounds, because the summaries take it from different sources.
void Scene::trackSummary(long long rounds) const {
    locator()->getVizidTracker()->trackScatterSummaryEvent(gameplayEngine->getActiveCallback(), gameplay->getGameZone(),
                                                           rounds);
}

void Scene::prepareFreeRoundsSummary() {
    // The three kinds of summary share showFreeRoundsSummary, which isn't told which one it shows.
    // The event to answer with therefore has to be set before it is called.
    setFreeSpinsSummaryHandleEvent(events()->FREE_ROUNDS_SUMMARY_FINISHED);
    // Emptied so that the figures of an earlier credits summary don't turn up in this one.
    summaryRounds = {};
    summaryWin = {};
    trackSummary(gameplayEngine->getCompletedFreeRoundsCount());
    showFreeRoundsSummary();
}

void Scene::prepareFreeCreditsSummary() {
    setFreeSpinsSummaryHandleEvent(events()->FREE_CREDITS_SUMMARY_FINISHED);
    // Credit summaries bring their own count and win sum, and both must be set before the summary
    // is shown.
    summaryRounds = gameplay->getCompletedFreeCreditsCount();
    summaryWin = gameplay->getFreeCreditsWinSum();
    showFreeRoundsSummary();
}

void Scene::prepareScatterCreditsSummary() {
    setFreeSpinsSummaryHandleEvent(events()->SCATTER_CREDITS_SUMMARY_FINISHED);
    trackSummary(gameplay->getCompletedFreeRoundsCount());
    summaryRounds = gameplay->getCompletedScatterCreditsCount();
    summaryWin = gameplay->getScatterCreditsWinSum();
    showFreeRoundsSummary();
}

void Scene::handleRespinSummary() {
    didHandleRespinSummary();
}

void Scene::didHandleRespinSummary() {
    dispatchFinishEvent(events()->RESPIN_SUMMARY_HANDLE_FINISHED);
}

// ---- The end of a round

void Scene::didHandleLoyaltyStatusRaised() {
    dispatchFinishEvent(events()->LOYALTY_STATUS_HANDLE_FINISHED);
}

void Scene::handleCashBack() {
    didHandleCashBack();
}

void Scene::didHandleCashBack() {
    dispatchFinishEvent(events()->CASH_BACK_HANDLE_FINISHED);
}

void Scene::handleCashBackSummary() {
    didHandleCashBackSummary();
}

void Scene::didHandleCashBackSummary() {
    dispatchFinishEvent(events()->CASH_BACK_SUMMARY_HANDLE_FINISHED);
}

// The two outcomes have separate events, so listeners can tell a round that was played to its end
// from one that was skipped.
void Scene::didHandleIncompleteRound(bool skipped) {
    dispatchFinishEvent(skipped ? events()->INCOMPLETE_ROUND_HANDLE_SKIPPED
                                : events()->INCOMPLETE_ROUND_HANDLE_FINISHED);
}

void Scene::roundFinished() {
    roundRuns = false;
    showVIPCounterIfNeedTo();
    showVIPFreeCoisTickerIfNeedTo();
    // Between free rounds the info layer stays up; it is hidden once the next round is an ordinary
    // one.
    if (!gameplayEngine->shouldNextRoundBeAnyKindOfFreeRound() && isInfoLayerVisible())
        setInfoLayerVisible(false);
}

// ---- Idle animations

void Scene::pauseAnimations() {
    // Drops a resume that is scheduled but has not run yet. A pause that comes within the 0.01
    // seconds after RESUME_ANIMATIONS therefore wins.
    unschedule(&Scene::resumeAnimations);
}

void Scene::resumeAnimationsAfterDelay(float seconds) {
    scheduleOnce(&Scene::resumeAnimations, seconds);
}

// ---- The multiplier feature

void Scene::MF_Activate() {
    // The player can't switch the feature on during free rounds of any kind, while MF_Deactivate
    // asks only for an enabled UI.
    if (gameplayEngine->isUIEnabled() && !gameplayEngine->isFreeRoundOfAnyKind())
        gameplayEngine->MF_setCurrentState(GameplayEngine::MF_State::ActivatedByPlayer);
}

void Scene::MF_Deactivate() {
    if (gameplayEngine->isUIEnabled())
        gameplayEngine->MF_setCurrentState(GameplayEngine::MF_State::Deactivated);
}

void Scene::MF_setFeatureCostVisible(bool visible, long long cost) {
    // The hooks read this flag to ignore repeated events, so it has to change on showing and on
    // hiding.
    isFeatureCostShown = visible;
    // When hiding, the cost is not written, so the 0 passed by the hook never appears in the
    // field.
    if (visible)
        MF_updateFeatureCostValue(cost);
}
