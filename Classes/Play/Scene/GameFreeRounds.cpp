/*
 * Leads the scene through scatters and free rounds, where each step ends by sending a finish event
 * through dispatchFinishEvent(). A step either shows a popup, whose closing sends the event, or
 * has nothing to show and sends it straight away; if neither happened, whoever waits for the event
 * would not hear of the end. The summary has three variants that share one popup path. They differ
 * in the event kept in FreeSpinsSummaryHandleEvent and in the optional figures that replace the
 * gameplay's own. Sharing a coupon adds a gifts popup, and the summary's event then waits until
 * that one closes.
 */
#include "Classes/Play/QuellarGameSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Gifts/GiftsPopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Screens/GUINodeFactory.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Model/Social/GameUserShort.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/Scene/PlayerBars.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"

using engine::String;
using Scene = QuellarGameSceneLayer;

static GUIManager* screens() {
    return locator()->getGUIManager();
}

static QuellarGameEventManager* events() {
    return QuellarGameEventManager::sharedManager();
}

// ---- Scatters

void Scene::showScatterAnimation() {
    // There is no animation by default, so the step ends at once. An override that plays one has
    // to call didFinishScatterAnimation() when it is over.
    didFinishScatterAnimation();
}

void Scene::didFinishScatterAnimation() {
    dispatchFinishEvent(events()->SCATTER_ANIMATION_FINISHED);
}

// Exactly one path leads on: if no popup could be presented the step ends here, otherwise
// scatterRoundsWelcomePopupDidClose() ends it.
void Scene::showScatterWelcome() {
    if (!screens()->presentScatterRoundsWelcomePopup(getConfiguration(), this, this))
        didHandleScatterWelcome();
}

void Scene::didHandleScatterWelcome() {
    dispatchFinishEvent(events()->SCATTER_WELCOME_HANDLE_FINISHED);
}

// Read from the spin being played, so it is zero without one. The popup for scatters within free
// rounds shows the same count.
int Scene::getScatterRoundsWelcomePopupRoundsCount() {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    return spin ? spin->getScatterFreeGames() : 0;
}

void Scene::handleScatter() {
    didHandleScatter();
}

void Scene::didHandleScatter() {
    dispatchFinishEvent(events()->SCATTER_HANDLE_FINISHED);
}

// ---- Free rounds

void Scene::handleBeforeFirstCompleteFreeRoundOfAnyKind() {
    didHandleBeforeFirstCompleteFreeRoundOfAnyKind();
}

void Scene::didHandleBeforeFirstCompleteFreeRoundOfAnyKind() {
    dispatchFinishEvent(events()->BEFORE_FIRST_COMPLETE_FREE_ROUND_OF_ANY_KIND_HANDLE_FINISHED);
}

// Works like the welcome: the popup's closing sends the event, or this method does when there is
// no popup.
void Scene::handleScatterInScatter() {
    if (!screens()->presentScatterRoundsInScatterPopup(getConfiguration(), this, this))
        didHandleScatterInScatter();
}

void Scene::didHandleScatterInScatter() {
    dispatchFinishEvent(events()->SCATTER_IN_SCATTER_HANDLE_FINISHED);
}

// ---- Their summary

void Scene::trackSummary(long long rounds) const {
    locator()->getVizidTracker()->trackScatterSummaryEvent(getGameplayEngine()->getActiveCallback(),
                                                           getGameplay()->getGameZone(), rounds);
}

/// Of the whole series, also before the game was opened.
static long long countRounds(const Gameplay* game, bool areScatter) {
    const auto rounds = game->getFreeRounds()->all<Round>();
    return std::count_if(rounds.begin(), rounds.end(),
                         [=](const Round* round) { return round->getIsScatter() == areScatter; });
}

void Scene::prepareFreeRoundsSummary() {
    // The event has to be set before the summary is shown. Without a popup,
    // showFreeRoundsSummary() finishes within the same call and already takes the event.
    setFreeSpinsSummaryHandleEvent(events()->FREE_ROUNDS_SUMMARY_FINISHED);
    // Emptied because an earlier summary may have left its figures; summarize() then falls back to
    // the sum and count of all free rounds.
    summaryRounds = {};
    summaryWin = {};
    trackSummary(getGameplayEngine()->getCompletedFreeRoundsCount());
    showFreeRoundsSummary();
}

// Covers just the rounds that no scatter brought. If a series holds 10 free rounds and 4 of them
// are from scatters, the popup speaks of 6.
void Scene::prepareFreeCreditsSummary() {
    setFreeSpinsSummaryHandleEvent(events()->FREE_CREDITS_SUMMARY_FINISHED);
    summaryRounds = countRounds(getGameplay(), false);
    summaryWin = getGameplay()->getFreeCreditsWinSum();
    showFreeRoundsSummary();
}

// The counterpart for rounds that scatters brought, with their own win sum. In the example of 10
// rounds it speaks of the other 4.
void Scene::prepareScatterCreditsSummary() {
    setFreeSpinsSummaryHandleEvent(events()->SCATTER_CREDITS_SUMMARY_FINISHED);
    trackSummary(getGameplay()->getCompletedFreeRoundsCount());
    summaryRounds = countRounds(getGameplay(), true);
    summaryWin = getGameplay()->getScatterCreditsWinSum();
    showFreeRoundsSummary();
}

float Scene::getFreeSpinsPopupScale() const {
    return locator()->getDeviceTypeRulePolicy()->isTablet()
               ? getConfiguration()->getFloat(0.8f, "Game", "Popup", "FreeSpinsSummary", "ScaleForTablet")
               : 1;
}

FreeRoundsSummary Scene::summarize(long long multiplier) const {
    // An optional that holds a value wins even if that value is zero, so a series without any win
    // shows 0 and not the sum of all rounds.
    return {.gameZoneName = getGameplay()->getGameZone()->getName(),
            .game = getConfiguration(),
            .win = summaryWin.hasValue() ? summaryWin.value() : getGameplay()->getFreeRoundsWinSum(),
            .rounds = summaryRounds.hasValue() ? summaryRounds.value() : getGameplay()->getFreeRounds()->count(),
            .multiplier = multiplier,
            .tabletScale = getFreeSpinsPopupScale(),
            .reductionThreshold = getReductionTresholdForFreeRoundsSummaryWin(),
            .winLength = getMaxLengthResumeWinValue(),
            .formulaWinLength = getMaxLengthFormulaWinValue(),
            .formulaWinLengthForSingleRound = getMaxLengthFormulaWinValueForSingleRound()};
}

// Free rounds that no scatter brought have no multiplier, hence the 1.
bool Scene::presentFreeSpinsCongratulationsPopup() {
    return screens()->presentFreeSpinsCongratulationsPopup(summarize(1), this);
}

bool Scene::presentScatterCongratulationsPopup() {
    return screens()->presentScatterCongratulationsPopup(
        summarize(getGameplayEngine()->getScatterMultiplierForCurrentRound()), this);
}

void Scene::showFreeRoundsSummary() {
    // Stays false if the debug switch skips the summary, if the current round is neither free nor
    // scatter, or if the popup could not be presented. The step then ends right below, as no popup
    // will report its closing.
    bool isShown = false;
    if (!DEBUG_SKIP_FREE_ROUNDS_SUMMARY && getGameplay()->isCurrentRoundFree())
        isShown = presentFreeSpinsCongratulationsPopup();
    else if (!DEBUG_SKIP_FREE_ROUNDS_SUMMARY && getGameplay()->isCurrentRoundScatter())
        isShown = presentScatterCongratulationsPopup();
    if (!isShown)
        didHandleFreeRoundsSummary(false);
    setInfoLayerVisible(false);
    updateBetControlButtons();
}

// Shares only if the popup had the checkbox, it was ticked and the player is connected to
// Facebook. In all other cases, and when no gifts popup opens, the summary ends here.
void Scene::freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) {
    const bool shares = hasShareCheckbox && shareChecked && SettingsManager::isUserConnectedToFacebook();
    if (!shares || !shareFreeRoundsCoupon())  // else giftsPopupDidClose() goes on
        didHandleFreeRoundsSummary(hasShareCheckbox);
}

// Closes the summary, with or without a popup before it. The info layer goes once no free round
// follows, the stop button returns during autoplay, and the ticker appears only where no share
// checkbox was offered.
void Scene::didHandleFreeRoundsSummary(bool hasShareCheckbox) {
    if (!getGameplayEngine()->shouldNextRoundBeAnyKindOfFreeRound())
        setInfoLayerVisible(false);
    auto* bar = getControlBar();
    if (getGameplayEngine()->isAutoplayEnabled() && bar)
        bar->setAutoPlayStopButtonEnabled(true);
    if (!hasShareCheckbox)
        showTicker(TickerEvent::freeSpinsCompleted(0), String::create("info_popup/info_coins"),
                   String::create("info_popup"));
    dispatchFreeSpinsSummaryHandleEvent();
    // The hint belongs to the end of the series, so a further free round of any kind holds it
    // back. The event above has merely been scheduled by now.
    if (getGameplay()->isCurrentRoundFree() && !getGameplayEngine()->shouldNextRoundBeAnyKindOfFreeRound())
        bars->createHintAfterFreeSpin();
}

void Scene::dispatchFreeSpinsSummaryHandleEvent() {
    // Held strongly because the next line drops the scene's reference. Clearing it before sending
    // means that a later call of giftsPopupDidClose() finds no event and does not answer a second
    // time.
    const StrongPointer<QuellarGameEvent> finished = getFreeSpinsSummaryHandleEvent();
    setFreeSpinsSummaryHandleEvent(nullptr);
    dispatchFinishEvent(finished);
}

// ---- Gifts for friends

bool Scene::shareFreeRoundsCoupon() {
    if (!SettingsManager::isUserConnectedToFacebook()) {
        screens()->presentConnectToFacebookPopup();
        // False tells the caller not to wait for a gifts popup, though another popup has just been
        // opened.
        return false;
    }
    locator()->getSocialService()->shareFreeRoundsCoupon();
    return screens()->presentGiftsPopup(this, GiftsPopupLayer::nobody);
}

void Scene::giftsPopupSentGift(engine::Array* gifts, ServerAPIResultCode code) {
    const bool isSent = code == ServerAPIResultCode::Success;
    if (isSent)
        updatePendingRequests();
    // A failed sending gives the receivers back as able to receive, so that the player can try
    // again.
    if (gifts)
        for (auto* receiver : gifts->all<GameUserShort>())
            receiver->setGiftState(isSent ? GiftReceiverState::ReceivedToday : GiftReceiverState::CanReceive);
    // An empty response refreshes the friends as well, although it does not count as sent.
    if (isSent || code == ServerAPIResultCode::EmptyResponse)
        updateGameFriends();
}

void Scene::giftsPopupDidClose() {
    updateGameFriends();
    // The popup may also close when no summary is waiting. Without this test a null event would
    // reach dispatchFinishEvent() and push out one that is still pending there.
    if (getFreeSpinsSummaryHandleEvent())
        dispatchFreeSpinsSummaryHandleEvent();
}
