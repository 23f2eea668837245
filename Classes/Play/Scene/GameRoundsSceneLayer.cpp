/*
 * Gives a game the basic course of a round: hooks that a subclass may replace, each with a
 * counterpart that sends the finish event. startRound() sets the running mark, and roundFinished()
 * or didFailRound() clears it. The start, the buttons and the way into the bonus game are worked
 * out here, while win popups and summaries just answer. A subclass that replaces such a hook takes
 * over the duty to call the counterpart, or send the event, once its own display is over.
 */
#include "Classes/Play/Scene/GameRoundsSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Play/Rounds/GameplayLogger.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Base/Clock.h"
#include "Engine/Base/Log.h"

using engine::String;

static QuellarGameEventManager* events() {
    return QuellarGameEventManager::sharedManager();
}

// ---- The start

void GameRoundsSceneLayer::startRound(bool free) {
    // isRoundRunning() is true from here on, also within the hooks called below.
    roundRuns = true;
    willStartNewRound();
    if (free)
        didStartFreeRound();
    else
        didStartNewRound();
}

void GameRoundsSceneLayer::willStartNewRound() {
    locator()->getGameplayLogger()->addMessage("*** willStartNewRound *** ");
    engine::log("[%s]: game = '%s', resPackVer = %s", __func__, getZoneName(),
                getResourcePackVersion() ? getResourcePackVersion()->getCString() : "NULL");
    setVIPCounterVisible(false, 0);
    // Banners clear the way before the reels begin to move, as didStartNewRound() follows
    // directly.
    getEventTickersStack()->makeWay();
}

void GameRoundsSceneLayer::didStartNewRound() {
    // Taken anew for each round, free ones included, since didStartFreeRound() also passes through
    // here.
    roundStartTime = engine::Clock::seconds();
    stopAllAnimations();
    setScatterMultiplier(getGameplayEngine()->isScatterRound() ? getGameplayEngine()->getScatterMultiplier() : 0);
    setFirstRound(false);
    const auto* zone = getGameplayEngine()->getPlayerZone();
    if (!zone || zone->getAllCredits() == 0)
        setInfoLayerVisible(false);
    didFinishStartNewRound();
}

void GameRoundsSceneLayer::didFinishStartNewRound() {
    if (auto* bar = getControlBar()) {
        // Without a stop button the play button stays visible, and just the win state changes.
        if (needStopMode()) {
            bar->setPlayButtonVisible(false);
            bar->setStopButtonVisible(true);
        }
        bar->updateWinState(GameControlBarWinState::Spin, true);
    }
    dispatchFinishEvent(events()->ROUND_STARTED_FINISHED);
}

void GameRoundsSceneLayer::didStartFreeRound() {
    setInfoLayerVisible(true);
    showFreeRoundsInfo();
    auto* bar = getControlBar();
    // The stop button for autoplay is switched off for the free round; a scene without a bar skips
    // this and still starts.
    if (getGameplayEngine()->isAutoplayEnabled() && bar)
        bar->setAutoPlayStopButtonEnabled(false);
    didStartNewRound();
}

float GameRoundsSceneLayer::getTimePassedSinceRoundStarted() const {
    // Subtracted as doubles and narrowed afterwards, so that a large clock value doesn't cost the
    // fractions of a second. Before the first round the start is 0, and the result is the plain
    // clock value.
    return static_cast<float>(engine::Clock::seconds() - roundStartTime);
}

// ---- There will be no result

void GameRoundsSceneLayer::didFailRound() {
    // The round counts as over while the player still decides. The popup gets this scene as its
    // delegate and answers through onRetry() or onCancel().
    roundRuns = false;
    locator()->getGUIManager()->presentConnectionIssuesPopup(this);
}

void GameRoundsSceneLayer::onRetry() {
    getBackgroundMusicChannel()->stop();
    getGameplayEngine()->attemptNewRound(nullptr);
}

void GameRoundsSceneLayer::onCancel() {
    // Music is stopped on either answer, before the engine hears of the decision.
    getBackgroundMusicChannel()->stop();
    giveUpRound();
}

void GameRoundsSceneLayer::giveUpRound() {
    bringBackPlayButton();
    getGameplayEngine()->giveUpRound();
}

// ---- The result is there

void GameRoundsSceneLayer::stopRoundAnimation() {
    winFieldAnimated = false;
    const String nothing("0");
    auto* bar = getControlBar();
    // With keepsWinField set, the amount on display stays; otherwise the field goes back to 0 for
    // the new result.
    if (bar && !keepsWinField)
        bar->updateWin(&nothing);
}

bool GameRoundsSceneLayer::needStopMode() const {
    auto* bar = getControlBar();
    return bar && bar->isStopButtonAvailable();
}

/// In place of the one that stops the reels.
void GameRoundsSceneLayer::bringBackPlayButton() {
    // Does nothing for games without a stop button, whose play button was never hidden by
    // didFinishStartNewRound(). This makes it harmless to call both when the reels stop and when a
    // round is given up.
    if (!needStopMode())
        return;
    auto* bar = getControlBar();
    bar->setPlayButtonVisible(true);
    bar->setStopButtonVisible(false);
}

void GameRoundsSceneLayer::didFinishStoppingRoundAnimation() {
    bringBackPlayButton();
    dispatchFinishEvent(events()->STOP_ROUND_ANIMATION_FINISHED);
}

// ---- Wins

void GameRoundsSceneLayer::showWinningLinesAnimation() {
    didFinishWinningLinesAnimation();
}

void GameRoundsSceneLayer::didFinishWinningLinesAnimation() {
    // The delay is 1.1 seconds unless a game overrides it. It applies even here, where
    // showWinningLinesAnimation() shows nothing.
    dispatchFinishEvent(events()->WINNING_LINES_ANIMATION_FINISHED, nullptr, getDidFinishWinningLinesAnimationDelay());
}

void GameRoundsSceneLayer::tryToShowFacebookBragPopup() const {
    // Each of these conditions is enough to keep the popup away; leaving here doesn't mark it as
    // shown.
    if (!TargetAppUtils::isFacebookBragPopupAvailable || SettingsManager::hasShownFacebookBragPopup() ||
        SettingsManager::isUserConnectedToFacebook())
        return;
    SettingsManager::shownFacebookBragPopup();
    locator()->getGUIManager()->presentFacebookWinnerBragPopup(nullptr);
}

// Shows one kind of win popup if it is due. The event in finished is sent here only when the popup
// is left out; otherwise the popup's own method must send it. Both arguments must therefore belong
// to the same size: showMegaWinPopup() goes with MEGAWIN_FINISHED.
void GameRoundsSceneLayer::showWinPopup(bool isDue, WinPopup popup, QuellarGameEvent* finished) {
    if (!isDue || DEBUG_SKIP_MEGA_WIN)
        return dispatchFinishEvent(finished);
    // Reached only when a popup will be shown. The pointer to the method is called virtually after
    // these steps, so a game's own version of the popup runs and not the plain one below.
    getGameplayEngine()->setNewRoundStartedBeforehand(false);
    pauseAnimations();
    tryToShowFacebookBragPopup();
    (this->*popup)();
}

void GameRoundsSceneLayer::showEpicWinPopup() {
    // Nothing to show, so the step ends at once. A game with a popup sends this event when the
    // popup has closed.
    dispatchFinishEvent(events()->EPICWIN_FINISHED);
}

void GameRoundsSceneLayer::showMegaWinPopup() {
    dispatchFinishEvent(events()->MEGAWIN_FINISHED);
}

void GameRoundsSceneLayer::showBigWinPopup() {
    dispatchFinishEvent(events()->BIGWIN_FINISHED);
}

void GameRoundsSceneLayer::handleMultipleInARowWin() {
    if (hasMultipleInARowWin())
        showMultipleInARowWinPopup();
    didHandleMultipleInARowWinPopup();
}

void GameRoundsSceneLayer::showMultipleInARowWinPopup() {
    didHandleMultipleInARowWinPopup();
}

void GameRoundsSceneLayer::didHandleMultipleInARowWinPopup() {
    dispatchFinishEvent(events()->MULTIPLE_IN_A_ROW_WIN_FINISHED);
}

// ---- Bonus games

void GameRoundsSceneLayer::showBonusAnimation() {
    didFinishBonusAnimation();
}

void GameRoundsSceneLayer::didFinishBonusAnimation() {
    dispatchFinishEvent(events()->BONUS_ANIMATION_FINISHED);
}

void GameRoundsSceneLayer::handleBonus() {
    // With the bonus switched off the step still has to be answered, or the round would wait for a
    // game that never opens.
    if (DEBUG_SKIP_BONUS || getConfiguration()->getBool(false, "Bonus", "DISABLED"))
        return dispatchFinishEvent(events()->BONUS_HANDLE_FINISHED);
    float delay = 0;
    if (auto* bar = getTournamentBar()) {
        delay = bar->isOpen() ? 1.0f / 3 : 0.05f;
        // Closed first and then told about the bonus; the delay was chosen above, while the bar
        // was still in its old state.
        if (bar->isOpen())
            bar->close();
        bar->setNavigationState(GameTournamentBar_NavigationState::ToBonus);
    }
    scheduleOnce(&GameRoundsSceneLayer::handleBonusDelayed, delay);
}

void GameRoundsSceneLayer::handleBonusDelayed(float) {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    // Checked again at this point because time has passed since handleBonus(), and the spin or the
    // controller may be gone.
    if (!spin || !spin->getSelectionBonus() || !getGameController())  // a new login ends the session before the scene
        return;
    int multiplier = 0;
    if (getGameplayEngine()->isScatterRound()) {
        // The scene's value comes from didStartNewRound() and takes precedence from 2 upwards. The
        // one chosen by the player fills in for 0 or 1, and only if it is at least 2.
        multiplier = getScatterMultiplier();
        const int chosen = getScatterMultiplierFromUpdateLotteryCardPropertiesResult();
        if (multiplier <= 1 && chosen >= 2)
            multiplier = chosen;
    }
    // Without a current round the multipliers are dropped, but the bonus game still opens.
    if (auto* round = getGameplay()->getCurrentRound()) {
        round->setScatterMultiplier(multiplier);
        round->setBonusMultiplier(spin->getBonusMultiplier() == 1 ? 0 : spin->getBonusMultiplier());
    }
    getGameplay()->setIsBonusSetteled(getGameplayEngine()->isBonusSetteled());
    getGameController()->onGameEncounteredBonus(this);
}

// ---- The end

void GameRoundsSceneLayer::handleRespinSummary() {
    // The summaries and the cash back follow one pattern: the hook calls its counterpart directly,
    // and a game that shows something calls it after the display.
    didHandleRespinSummary();
}

void GameRoundsSceneLayer::didHandleRespinSummary() {
    dispatchFinishEvent(events()->RESPIN_SUMMARY_HANDLE_FINISHED);
}

void GameRoundsSceneLayer::handleCashBack() {
    didHandleCashBack();
}

void GameRoundsSceneLayer::didHandleCashBack() {
    dispatchFinishEvent(events()->CASH_BACK_HANDLE_FINISHED);
}

void GameRoundsSceneLayer::handleCashBackSummary() {
    didHandleCashBackSummary();
}

void GameRoundsSceneLayer::didHandleCashBackSummary() {
    dispatchFinishEvent(events()->CASH_BACK_SUMMARY_HANDLE_FINISHED);
}

void GameRoundsSceneLayer::roundFinished() {
    // Cleared before the counters and banners are brought back, so that they already find the
    // round finished.
    roundRuns = false;
    showVIPCounterIfNeedTo();
    showVIPFreeCoisTickerIfNeedTo();
    // Before another free round of any kind the layer stays, which spares it from closing and
    // opening between two rounds.
    if (!getGameplayEngine()->shouldNextRoundBeAnyKindOfFreeRound() && isInfoLayerVisible())
        setInfoLayerVisible(false);
}
