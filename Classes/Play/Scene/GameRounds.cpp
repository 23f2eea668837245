/*
 * Carries a scene through one round, by hooks that report through dispatchFinishEvent() when their
 * step is done. A round enters at startRound(), which marks it as running and starts it as a free
 * or an ordinary one; roundFinished() clears the mark. In between come the stop of the reels, the
 * winning lines, large wins, the bonus game and the summaries. Plain hooks such as
 * showBonusAnimation() answer at once, and a richer version has to send the same answer later. A
 * large win is tied to its popup by a tag, from which the dismissal finds the right event.
 */
#include "Classes/Play/QuellarGameSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Features/Tournaments/GameTournamentBar.h"
#include "Classes/GUI/Popups/CCBMegaWinPopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/EventTickersStackNode.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/Rounds/GameplayLogger.h"
#include "Classes/Play/Scene/GameCampaigns.h"
#include "Classes/Play/Scene/GameInterruptions.h"
#include "Classes/Play/Scene/OutOfCoins.h"
#include "Classes/Play/Scene/PlayerBars.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Base/Clock.h"
#include "Engine/Base/Log.h"

using engine::String;
using Scene = QuellarGameSceneLayer;

static QuellarGameEventManager* events() {
    return QuellarGameEventManager::sharedManager();
}

// ---- The start

void Scene::startRound(bool free) {
    // Set before the hooks run, so that code called from willStartNewRound() already finds the
    // round running.
    roundRuns = true;
    willStartNewRound();
    // Both branches end in didStartNewRound(); the free one prepares the info layer first.
    if (free)
        didStartFreeRound();
    else
        didStartNewRound();
}

void Scene::willStartNewRound() {
    locator()->getGameplayLogger()->addMessage("*** willStartNewRound *** ");
    // A missing version is logged as NULL, because a null pointer must not reach %s.
    engine::log("[%s]: game = '%s', resPackVer = %s", __func__, getZoneName(),
                getResourcePackVersion() ? getResourcePackVersion()->getCString() : "NULL");
    setVIPCounterVisible(false, 0);
    getEventTickersStack()->makeWay();
    coins->setLowBalance(false);
    interruptions->countRound();
    // Hints that go by seconds are left alone here, as their turn doesn't depend on the number of
    // rounds.
    if (!getLogoHintsData().dependOnSecondsInsteadOfRounds)
        updateLogoHintsPanel();
}

void Scene::didStartNewRound() {
    roundStartTime = engine::Clock::seconds();
    stopAllAnimations();
    // An ordinary round puts the multiplier back to 0, so that the value of an earlier scatter
    // round doesn't stay in the scene.
    setScatterMultiplier(getGameplayEngine()->isScatterRound() ? getGameplayEngine()->getScatterMultiplier() : 0);
    setFirstRound(false);
    const auto* zone = getGameplayEngine()->getPlayerZone();
    // A free round arrives here with the info layer just opened by didStartFreeRound(). The layer
    // stays open while the zone has credits; without a zone, or with 0 credits, it is closed
    // again.
    if (!zone || zone->getAllCredits() == 0)
        setInfoLayerVisible(false);
    didFinishStartNewRound();
}

void Scene::didFinishStartNewRound() {
    if (auto* bar = getControlBar()) {
        if (needStopMode()) {
            bar->setPlayButtonVisible(false);
            bar->setStopButtonVisible(true);
        }
        bar->updateWinState(GameControlBarWinState::Spin, true);
    }
    // Stands outside the block for the bar, so that a scene without a control bar also reports the
    // start.
    dispatchFinishEvent(events()->ROUND_STARTED_FINISHED);
}

void Scene::didStartFreeRound() {
    // Has to come before didStartNewRound(), which may close the layer again. In the opposite
    // order the layer would be open even with 0 credits.
    setInfoLayerVisible(true);
    showFreeRoundsInfo();
    auto* bar = getControlBar();
    if (getGameplayEngine()->isAutoplayEnabled() && bar)
        bar->setAutoPlayStopButtonEnabled(false);
    didStartNewRound();
}

float Scene::getTimePassedSinceRoundStarted() const {
    return static_cast<float>(engine::Clock::seconds() - roundStartTime);
}

// ---- There will be no result

void Scene::didFailRound() {
    roundRuns = false;
    locator()->getGUIManager()->presentConnectionIssuesPopup(this);
}

void Scene::onRetry() {
    getBackgroundMusicChannel()->stop();
    getGameplayEngine()->attemptNewRound(nullptr);
}

void Scene::onCancel() {
    getBackgroundMusicChannel()->stop();
    giveUpRound();
}

void Scene::giveUpRound() {
    // The buttons change first, so that the play button is back before the engine deals with the
    // abandoned round.
    bringBackPlayButton();
    getGameplayEngine()->giveUpRound();
}

// ---- The result is there

void Scene::stopRoundAnimation() {
    winFieldAnimated = false;
    // Lives until the method returns, so the pointer given to updateWin() is valid just for that
    // call.
    const String nothing("0");
    auto* bar = getControlBar();
    if (bar && !keepsWinField)
        bar->updateWin(&nothing);
}

bool Scene::needStopMode() const {
    auto* bar = getControlBar();
    return bar && bar->isStopButtonAvailable();
}

/// In place of the one that stops the reels.
void Scene::bringBackPlayButton() {
    if (!needStopMode())
        return;
    // Not null, because needStopMode() is true only when there is a bar.
    auto* bar = getControlBar();
    bar->setPlayButtonVisible(true);
    bar->setStopButtonVisible(false);
}

void Scene::didFinishStoppingRoundAnimation() {
    bringBackPlayButton();
    dispatchFinishEvent(events()->STOP_ROUND_ANIMATION_FINISHED);
}

// ---- Wins

void Scene::showWinningLinesAnimation() {
    didFinishWinningLinesAnimation();
}

void Scene::didFinishWinningLinesAnimation() {
    // The event is sent with a delay, which leaves the lines on the screen for a moment before the
    // round moves on.
    dispatchFinishEvent(events()->WINNING_LINES_ANIMATION_FINISHED, nullptr, getDidFinishWinningLinesAnimationDelay());
}

void Scene::tryToShowFacebookBragPopup() const {
    if (!TargetAppUtils::isFacebookBragPopupAvailable || SettingsManager::hasShownFacebookBragPopup() ||
        SettingsManager::isUserConnectedToFacebook())
        return;
    // Recorded before the popup opens, so that a second win finds the mark even if the popup is
    // still there. A connected player leaves above without the mark and can still get the popup
    // after disconnecting.
    SettingsManager::shownFacebookBragPopup();
    locator()->getGUIManager()->presentFacebookWinnerBragPopup(nullptr);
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

// ---- Popups of large wins

static QuellarGameEvent* finishEventOf(WinSize size) {
    // Whatever is neither Big nor Mega counts as Epic, here and in hasGotWin(). A further size
    // would need a case in both.
    return size == WinSize::Big    ? events()->BIGWIN_FINISHED
           : size == WinSize::Mega ? events()->MEGAWIN_FINISHED
                                   : events()->EPICWIN_FINISHED;
}

static bool hasGotWin(const GameplayEngine* engine, WinSize size) {
    return size == WinSize::Big    ? engine->hasGotBigWin()
           : size == WinSize::Mega ? engine->hasGotMegaWin()
                                   : engine->hasGotEpicWin();
}

void Scene::handleLargeWin(WinSize size) {
    // The event goes out even when there is no such win, since the round waits for an answer for
    // the size it asked about.
    if (!hasGotWin(getGameplayEngine(), size) || DEBUG_SKIP_MEGA_WIN)
        return dispatchFinishEvent(finishEventOf(size));
    if (size == WinSize::Big)
        track("Games", "Big Wins");
    getGameplayEngine()->setNewRoundStartedBeforehand(false);
    // Done before a popup is chosen, so that the scene already stands still when the popup covers
    // it.
    pauseAnimations();
    tryToShowFacebookBragPopup();
    if (size == WinSize::Big)
        showBigWinPopup();
    else if (size == WinSize::Mega)
        showMegaWinPopup();
    else
        showEpicWinPopup();
}

// Shows the popup for this size, or answers at once when the game has none or createWinPopup()
// returns null. With a popup the answer comes later, by way of gameEventPopupDidDismiss().
void Scene::presentWinPopup(WinSize size) {
    auto* popup = hasWinPopup(size) ? createWinPopup(size) : nullptr;
    if (!popup)
        return dispatchFinishEvent(finishEventOf(size));
    // Must be set before the popup is shown: getSizeOfWin() recognises the popup by this tag when
    // it closes.
    popup->setTag(getWinPopupTag(size));
    locator()->getGUIManager()->presentPopupLayer(popup, getWinPopupFadeDuration(size), false);
}

BaseMegaWinPopupLayer* Scene::createMegaWinPopup(WinSize size) {
    // Big and Epic get null, which the caller must expect.
    return size == WinSize::Mega
               ? CCBMegaWinPopupLayer::create(getGameplayEngine()->getTotalWinValue(), getConfiguration(),
                                              CCBMegaWinEvolutionStage::None, this)
               : nullptr;
}

// Finds the size from the popup's tag, trying Big, Mega and Epic in turn. The tags must differ
// between the sizes, or the first match wins and the wrong event is sent. Sizes without a popup
// are passed over, and an unknown tag gives an empty result.
std::optional<WinSize> Scene::getSizeOfWin(const BaseGameEventPopupLayer* popup) const {
    for (const auto size : {WinSize::Big, WinSize::Mega, WinSize::Epic})
        if (hasWinPopup(size) && popup->getTag() == getWinPopupTag(size))
            return size;
    return {};
}

void Scene::gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) {
    if (isMegaWinPopup(popup))
        displayingMegaWinFinished(popup);
}

void Scene::displayingMegaWinFinished(const BaseGameEventPopupLayer* popup) {
    // A popup with an unknown tag sends no event, so it can't end a step that it doesn't belong
    // to.
    if (const auto size = getSizeOfWin(popup))
        dispatchFinishEvent(finishEventOf(*size));
}

// ---- Bonus games

void Scene::showBonusAnimation() {
    didFinishBonusAnimation();
}

void Scene::didFinishBonusAnimation() {
    dispatchFinishEvent(events()->BONUS_ANIMATION_FINISHED);
}

void Scene::handleBonus() {
    if (DEBUG_SKIP_BONUS || getConfiguration()->getBool(false, "Bonus", "DISABLED"))
        return dispatchFinishEvent(events()->BONUS_HANDLE_FINISHED);
    float delay = 0;
    if (auto* bar = bars->getTournamentBar()) {
        // An open bar gets a third of a second to close before the bonus game appears, a closed
        // one 0.05 seconds. Without a bar the delay stays 0. The state is read before close() is
        // called.
        delay = bar->isOpen() ? 1.0f / 3 : 0.05f;
        if (bar->isOpen())
            bar->close();
        bar->setNavigationState(GameTournamentBar_NavigationState::ToBonus);
    }
    scheduleOnce(&Scene::handleBonusDelayed, delay);
}

void Scene::handleBonusDelayed(float) {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    if (!spin || !spin->getSelectionBonus() || !getGameController())  // a new login ends the session before the scene
        return;
    // Stays 0 outside scatter rounds, whatever the scene still holds.
    int multiplier = 0;
    if (getGameplayEngine()->isScatterRound()) {
        multiplier = getScatterMultiplier();
        const int chosen = getScatterMultiplierFromUpdateLotteryCardPropertiesResult();
        // The chosen multiplier steps in only when the scene has no real one. With 1 in the scene
        // and 3 chosen, the result is 3; with 2 in the scene and 3 chosen, it stays 2; with 0 and
        // 1 it stays 0.
        if (multiplier <= 1 && chosen >= 2)
            multiplier = chosen;
    }
    if (auto* round = getGameplay()->getCurrentRound()) {
        round->setScatterMultiplier(multiplier);
        // A bonus multiplier of 1 changes nothing and is stored as 0; 2 or more is stored as it
        // is.
        round->setBonusMultiplier(spin->getBonusMultiplier() == 1 ? 0 : spin->getBonusMultiplier());
    }
    // The round and this flag have to be filled in before the controller is called, as the call
    // hands over to the bonus game.
    getGameplay()->setIsBonusSetteled(getGameplayEngine()->isBonusSetteled());
    getGameController()->onGameEncounteredBonus(this);
}

// ---- The end

void Scene::handleRespinSummary() {
    didHandleRespinSummary();
}

void Scene::didHandleRespinSummary() {
    dispatchFinishEvent(events()->RESPIN_SUMMARY_HANDLE_FINISHED);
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

void Scene::roundFinished() {
    roundRuns = false;
    showVIPCounterIfNeedTo();
    campaigns->showVIPFreeCoisTickerIfNeedTo();
    // The info layer stays open between free rounds and is closed when the next round is an
    // ordinary one.
    if (!getGameplayEngine()->shouldNextRoundBeAnyKindOfFreeRound() && isInfoLayerVisible())
        setInfoLayerVisible(false);
}

// ---- What interrupts it

void Scene::handleIncompleteRound() {
    interruptions->handleIncompleteRound();
}

void Scene::didHandleIncompleteRound(bool skipped) {
    // Exactly one of the two events is sent, so that the round can tell a skipped round from one
    // that was continued.
    dispatchFinishEvent(skipped ? events()->INCOMPLETE_ROUND_HANDLE_SKIPPED
                                : events()->INCOMPLETE_ROUND_HANDLE_FINISHED);
}

void Scene::handleLevelCleared() {
    interruptions->handleLevelCleared();
}

void Scene::didHandleJackpotWin() {
    // Answers for the jackpot step; code that shows a jackpot has to end here, or the step stays
    // open.
    dispatchFinishEvent(events()->JACKPOT_WIN_HANDLE_FINISHED);
}
