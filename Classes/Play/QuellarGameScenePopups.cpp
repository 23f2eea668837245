/*
 * Carries the game scene through the popups and tickers that can interrupt play: an unfinished
 * round, low balance, bonuses, a new level, free rounds and sharing. Most steps ask the GUI
 * manager for a popup and read its bool result: on true the scene waits for a callback, on false
 * it calls the matching finishing method at once, so the flow does not stall. Low balance and
 * purchase flags decide when autoplay resumes, and a stored finish event marks a free rounds
 * summary that is still open. Rounds since the last level-up help to choose between ticker and
 * popup.
 */
#include "Classes/App/Analytics/GATracker.h"
#include "Classes/App/Analytics/VizidTracker.h"
#include "Classes/App/Device/DeviceTypeRulePolicy.h"
#include "Classes/App/IocContainer.h"
#include "Classes/App/Screens/GUIManager.h"
#include "Classes/App/Social/SocialService.h"
#include "Classes/App/TargetAppUtils.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/Gifts/GiftsPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/GUI/Widgets/LevelStarsAnimationLayer.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Lobby/LobbyEngine.h"
#include "Classes/Lobby/OpeningGames/GameRulePolicy.h"
#include "Classes/Lobby/OpeningGames/GameZoneLauncher.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Model/Social/GameUserShort.h"
#include "Classes/Play/Popups/CCBMegaWinLikePopupLayer.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Play/QuellarGameSceneUtill.h"
#include "Classes/Server/GameEngine.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"

using engine::String;
using Scene = QuellarGameSceneLayer;

namespace {

GUIManager* screens() {
    return locator()->getGUIManager();
}

DynamicPopupsController* messages() {
    return locator()->getControllers()->getDynamicPopupsController();
}

GamesBundle* bundle() {
    return locator()->getGamesModel()->getGamesBundle();
}

/// The number of a level; 0 without a player.
int playerLevel() {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    return player ? player->getRankNumber() : 0;
}

}  // namespace

// The zone name goes along as the last argument, so the same category and action can be told apart
// by game.
void Scene::track(const char* category, const char* action) const {
    locator()->getGATracker()->trackEvent(category, action, getZoneName());
}

// ---- A round that an earlier visit has left

void Scene::handleIncompleteRound() {
    // A false result means that no click will ever arrive, so the step is finished here with
    // false.
    if (!screens()->presentIncompleteRoundPopup(this))
        didHandleIncompleteRound(false);
}

void Scene::incompleteRoundPopupSkipClicked() {
    // This hold on the spinner is paired with the decrement in incompleteRoundReported(), which
    // the report calls back. A new way out between the two must release it as well.
    screens()->incrementOverlaySpinnerNecessarity("Reporting skip of incomplete round");
    locator()->getGameEngine()->getPlayLotteryService()->reportIncompleteRound(gameplay->getGameZone(),
                                                                               DELEGATE(this, incompleteRoundReported));
}

void Scene::incompleteRoundReported(PlayLotteryResult* result, engine::Dictionary*) {
    // Released before the result is looked at, so the spinner goes away after a failed report too.
    screens()->decrementOverlaySpinnerNecessarity("Incomplete round reported");
    // An empty result counts as done, like a success. A null result or another failure goes back
    // to handleIncompleteRound(), which offers the popup again and gives the player another try.
    if (result && (result->isSuccess() || result->isEmpty()))
        didHandleIncompleteRound(true);
    else
        handleIncompleteRound();
}

// ---- No coins left

void Scene::handleLowBalance() {
    // Set before the early return below, because tryToAttermptAutoplayRound() does nothing without
    // this flag.
    setLowBalance(true);
    // If one of these three is already open, no second popup is stacked on it and no autoplay
    // round is attempted behind it.
    for (const auto type : {PopupLayerType::OutOfCoinsBonus, PopupLayerType::OutOfCoins, PopupLayerType::LowBalance})
        if (BasePopupLayer::isBasePopupLayerTypePresented(type))
            return;
    bool isOffered = false;
    // The order matters: the prompt to buy or lower the bet wins over the daily bonus, and the
    // plain out of coins popup is what remains.
    if (gameplayEngine->shouldPromptPlayerToBuyCoinsOrDecreaseTheTotalBet()) {
        showOOCDynamicPopup();
        // showOOCDynamicPopup() returns nothing, so the controller is asked afterwards. Messages
        // still being cached count as an offer, not just one on display.
        isOffered = messages()->isDisplayed() || messages()->hasCachingMessages();
    } else if (gameplayEngine->shouldPromptPlayerToCollectDailyBonus()) {
        isOffered = screens()->presentOutOfCoinsBonusPopup(this);
    } else {
        isOffered = screens()->presentOutOfCoinsPopup(this);
    }
    if (!isOffered)
        attemptAutoplayRound();  // nothing comes whose end would go on
}

void Scene::showOOCDynamicPopup() {
    auto* sale = messages()->getPendingOutOfCoinsMessage();
    // The pending sale is already the current message, so showing it again would be a repeat.
    if (sale && sale == messages()->getCurrentMessage())
        return;
    // A missing or expired sale falls back to the message for the payment page.
    if (!sale || sale->isExpired()) {
        messages()->showSaleMessageForPaymentPage();
    } else {
        // The show call takes no message, so the chosen sale has to be activated before it.
        messages()->activateMessage(sale);
        messages()->showOutOfCoinsSaleMessage();
    }
}

void Scene::lowBalancePopupPlayClicked() {
    // Comes first so that the new round is attempted with bet and lines already fitted to the
    // balance.
    gameplayEngine->autoAdjustBetAndLinesAccordingToPlayerBalance();
    gameplayEngine->attemptNewRound(nullptr);
}

void Scene::buyCoins() {
    // A null message means that nothing was shown, and then autoplay is resumed here, since no
    // closing message would do it.
    setBuyCoinsMessage(messages()->showOutOfCoinsSaleMessage());
    if (getBuyCoinsMessage())
        locator()->getGATracker()->trackBuyCoinsOpenOnLowBalance(getBuyCoinsMessage());
    else
        attemptAutoplayRound();
}

void Scene::attemptAutoplayRound() {
    // Several callbacks end in this method, sometimes more than one after the same pause. If the
    // first has started a round, roundRuns stops the next.
    if (!gameplayEngine->isAutoplayEnabled() || roundRuns)  // it has gone on by itself
        return;
    // Done after the check above, so the bet is left alone while a round runs or when autoplay is
    // off.
    gameplayEngine->autoAdjustBetAndLinesAccordingToPlayerBalance();
    gameplayEngine->attemptAutoplayRound();
}

/// Those who are buying or reading go on when they have finished.
void Scene::tryToAttermptAutoplayRound() {
    // An open purchase or a pending message holds the round back until the purchase has ended.
    // With started true and completed false the method returns; endPurchase() turns these to false
    // and true, and the call passes even if messages are pending.
    if (!isLowBalance() ||
        ((isPurchaseStarted() || messages()->hasPendingMessages()) && !isPurchaseCompleteOrCancelled()))
        return;
    attemptAutoplayRound();
    // The flags are cleared even if the attempt did nothing. Later calls then stop at the low
    // balance check until handleLowBalance() sets it again.
    setPurchaseStarted(false);
    setPurchaseCompleteOrCancelled(false);
    setLowBalance(false);
}

void Scene::onPurchaseStarted(PurchaseTransaction*) {
    setPurchaseStarted(true);
    // Clears the mark of an earlier purchase, which would otherwise let the autoplay round go on
    // while this one is still open.
    setPurchaseCompleteOrCancelled(false);
}

void Scene::endPurchase() {
    // Both flags must be set before the call below, which reads them to decide whether the wait is
    // over.
    setPurchaseStarted(false);
    setPurchaseCompleteOrCancelled(true);
    tryToAttermptAutoplayRound();
}

void Scene::onPurchaseComplete(PurchaseTransaction*) {
    showVIPCounterIfNeedTo();
    endPurchase();
}

void Scene::dailyBonusPopupLayerClosed() {
    GameMusicSceneLayer::dailyBonusPopupLayerClosed();
    // A time-up popup that is still owed gets its turn before the next autoplay round is
    // attempted.
    showOwedChallengeTimeUpPopup();
    attemptAutoplayRound();
}

// ---- The wheel of the special bonus

void Scene::showSpeedBonusPopup() {
    GameMusicSceneLayer::showSpeedBonusPopup();
    track("Special Bonus", "Out Of Coins Special Bonus Open");
}

void Scene::spinningStarted() {
    GameMusicSceneLayer::spinningStarted();
    track("Special Bonus", "Out Of Coins Special Bonus Spin");
}

void Scene::speedBonusCloseClicked() {
    GameMusicSceneLayer::speedBonusCloseClicked();
    track("Special Bonus", "Out Of Coins Special Bonus Closed");
    // onAllSpeedBonusPopupsAreClosed() makes the same attempt, and a round started here makes that
    // one return early.
    attemptAutoplayRound();
}

void Scene::speedBonusPlayAgain() {
    // Uses the same action as the first opening but a category of its own, so replays can be
    // counted separately.
    track("Special Bonus Play Again", "Out Of Coins Special Bonus Open");
    GameMusicSceneLayer::speedBonusPlayAgain();
}

void Scene::onAllSpeedBonusPopupsAreClosed() {
    GameMusicSceneLayer::onAllSpeedBonusPopupsAreClosed();
    showOwedChallengeTimeUpPopup();
    attemptAutoplayRound();
}

void Scene::handleMaxTotalCostExceeded() {
    const auto* section = engine::Array::create(
        {String::create("Game"), String::create("Popup"), String::create("MaxTotalCostExceeded")});
    // No delegate is given, so the scene gets no callback from this popup and nothing in the flow
    // may depend on its closing.
    GameEventPopupLayerDelegate* nobody = nullptr;
    auto* popup = CCBMegaWinLikePopupLayer::create(section, 0.0, getConfiguration(), nobody);
    // A popup without a layout file name is dropped, and the player then sees nothing.
    if (popup && popup->getCCBFileName())
        screens()->presentPopupLayer(popup, false);
}

// ---- A new level

bool Scene::shouldShowClearedTicker() const {
    // Stands in for the limit when the configuration bundle is absent, and is the default handed
    // to the lookup when there is one.
    constexpr int usualRounds = 20;
    // Pending messages rule out the ticker, whatever the conditions below say.
    if (messages()->hasPendingMessages())
        return false;
    const auto* settings = bundle()->getGameConfigurationsBundle();
    const int rounds = settings ? settings->getInt("MinSpinForLevelUpPopUp", usualRounds) : usualRounds;
    // The ticker is for players who would be interrupted or who levelled up a short while ago.
    // With a limit of 20, a count of 5 gives the ticker and 20 gives the popup; a negative count
    // never counts as recent.
    return gameplayEngine->isAutoplayEnabled() || gameplayEngine->shouldNextRoundBeAnyKindOfFreeRound() ||
           (roundsSinceLevelUp >= 0 && roundsSinceLevelUp < rounds);
}

void Scene::handleLevelCleared() {
    const int level = playerLevel();
    const auto* rank = bundle()->getGameRankByUserLevel(level);
    // Must be asked before the counter is reset. After the reset, 0 would be below any positive
    // limit and each level-up would look like a quick second one.
    const bool showsTicker = shouldShowClearedTicker();
    roundsSinceLevelUp = 0;
    // A boosted level-up gets the popup even where the ticker would do. Without a rank the ticker
    // shows a bonus of 0.
    if (showsTicker && !QuellarGameSceneUtill::isLevelUpBoosted(rank)) {
        showTicker(TickerEvent::levelCleared(level, rank ? static_cast<double>(rank->getBonus()) : 0),
                   String::create("LevelCleared"), String::create("TickerLevelCleared"));
        track("Games", "Level Up Open Ticker");
        showGameUnlockedTicker();
        // The ticker path ends at once, while the popup path ends in the close or share callback.
        return didHandleLevelCleared();
    }
    track("Games", "Level Up Open");
    // Lets the popup go away without a click, so that autoplay or a series of free rounds is not
    // held up.
    const bool closesItself = gameplayEngine->isAutoplayEnabled() || gameplayEngine->isFreeRoundOfAnyKind();
    if (!screens()->presentLevelClearedPopup(level, this, closesItself))
        didHandleLevelCleared();
}

void Scene::didHandleLevelCleared() {
    constexpr double untilPunchProgram = 0.7;
    // Every way out of a level-up has to reach this dispatch, whether by ticker, closing, sharing
    // or a popup that did not appear.
    dispatchFinishEvent(QuellarGameEventManager::sharedManager()->LEVEL_CLEARED_HANDLE_FINISHED);
    updateMaxBetIndicator();
    // Scheduled rather than called directly, so the finish event and the bet indicator come before
    // any punch program popup.
    scheduleOnce(&Scene::checkLoadPunchProgram, untilPunchProgram);
}

void Scene::checkLoadPunchProgram(float) {
    auto* programme = locator()->getControllers()->getPunchProgramController();
    if (programme->shouldShowWelcomeRank())
        programme->loadPunchProgramPopupIfAvailable();
}

void Scene::levelClearedPopupCloseClicked() {
    track("Games", "Level Up Close");
    // On the popup path the unlocked game is announced only now, when the popup has been closed.
    showGameUnlockedTicker();
    didHandleLevelCleared();
}

void Scene::levelClearedPopupShareClicked() {
    const int level = playerLevel();
    track("Games", "Level Up Publish");
    const auto* rank = bundle()->getGameRankByUserLevel(level);
    locator()->getSocialService()->shareLevelUpCoupon(level, rank ? rank->getBonus() : 0);
    auto* unlocked = QuellarGameSceneUtill::getUnlockedGameZoneForRank(level);
    // A zone is announced after sharing only if the rule policy finds it in the bundle.
    if (unlocked && locator()->getGameRulePolicy()->isGameInBundle(unlocked))
        showTicker(TickerEvent::newGameUnlocked(unlocked), unlocked->getName(), unlocked->getName());
    didHandleLevelCleared();
}

void Scene::levelClearedPopupPresentCollectedCoinsAnimation(engine::Node* node) {
    screens()->presentOverlayBalanceAnimationIgnoreCollect(node, 0, CollectedCoinsAnimationType::RiseAndFly, this, 0,
                                                           true);
    // Level 0 means that there is no player, and then only the coins are animated.
    if (playerLevel() > 0)
        screens()->presentOverlayLevelAnimation(node, 1, LevelStarsAnimationLayer::alreadyReached,
                                                CollectedCoinsAnimationType::RiseAndFly, nullptr, 0, true, true);
}

void Scene::showGameUnlockedTicker() {
    auto* zone = QuellarGameSceneUtill::getUnlockedGameZoneForRank(playerLevel());
    if (!zone)
        return;
    // The game being played needs no invitation to itself, so this case is logged and no ticker
    // appears.
    if (textOf(zone->getName()) == getZoneName())
        return engine::log("showGameUnlockedTicker: %s %s", textOf(zone->getName()).c_str(), getZoneName());
    zone->setJustUnlocked(true);
    showTicker(TickerEvent::newGameUnlocked(zone), zone->getName(), zone->getName());
}

void Scene::gameUnlockedPopupPlayClicked(GameZone* zone) {
    TextFields(locator()->getVizidTracker()->getEventData("opengame")).add("Source", "UnlockTicker");
    // These settings concern the coming lobby visit, so they are made before goBackToLobby(): its
    // popups are held back once and the launcher is told which zone was unlocked.
    locator()->getLobbyEngine()->setShouldDisplayPopupsInLobbyOnNextEnter(false);
    locator()->getControllers()->getGameZoneLauncher()->setUnlockedGameZone(zone);
    goBackToLobby();
}

void Scene::handleLoyaltyStatusRaised() {
    constexpr int presentStatus = -1;
    if (!screens()->presentStatusUpgradePopupLayer(presentStatus, this))
        didHandleLoyaltyStatusRaised();
}

void Scene::tryToShowFacebookBragPopup() const {
    if (!TargetAppUtils::isFacebookBragPopupAvailable || SettingsManager::hasShownFacebookBragPopup() ||
        SettingsManager::isUserConnectedToFacebook())
        return;
    // Stored before the popup is requested, so the brag counts as shown whatever becomes of the
    // request.
    SettingsManager::shownFacebookBragPopup();
    screens()->presentFacebookWinnerBragPopup(nullptr);
}

// ---- Free rounds

void Scene::showScatterWelcome() {
    if (!screens()->presentScatterRoundsWelcomePopup(getConfiguration(), this, this))
        didHandleScatterWelcome();
}

void Scene::handleScatterInScatter() {
    if (!screens()->presentScatterRoundsInScatterPopup(getConfiguration(), this, this))
        didHandleScatterInScatter();
}

int Scene::getScatterRoundsWelcomePopupRoundsCount() {
    const auto* spin = gameplayEngine->getActiveCallback();
    // Without an active spin result the welcome popup gets a count of 0.
    return spin ? spin->getScatterFreeGames() : 0;
}

float Scene::getFreeSpinsPopupScale() const {
    // Only tablets are scaled, by the configured value or 0.8 by default; other devices keep 1.
    return locator()->getDeviceTypeRulePolicy()->isTablet()
               ? getConfiguration()->getFloat(0.8f, "Game", "Popup", "FreeSpinsSummary", "ScaleForTablet")
               : 1;
}

// Win and round count each come from their override if it is set, otherwise from the gameplay.
// With summaryRounds at 10 and 8 rounds completed, the popup gets 10. The multiplier is the
// caller's: 1 for free spins, that of the current round for scatter.
FreeRoundsSummary Scene::summarize(long long multiplier) const {
    return {.gameZoneName = gameplay->getGameZone()->getName(),
            .game = getConfiguration(),
            .win = summaryWin.hasValue() ? summaryWin.value() : gameplay->getFreeRoundsWinSum(),
            .rounds = summaryRounds.hasValue() ? summaryRounds.value() : gameplay->getCompletedFreeRoundsCount(),
            .multiplier = multiplier,
            .tabletScale = getFreeSpinsPopupScale(),
            .reductionThreshold = getReductionTresholdForFreeRoundsSummaryWin(),
            .winLength = getMaxLengthResumeWinValue(),
            .formulaWinLength = getMaxLengthFormulaWinValue(),
            .formulaWinLengthForSingleRound = getMaxLengthFormulaWinValueForSingleRound()};
}

bool Scene::presentFreeSpinsCongratulationsPopup() {
    return screens()->presentFreeSpinsCongratulationsPopup(summarize(1), this);
}

bool Scene::presentScatterCongratulationsPopup() {
    return screens()->presentScatterCongratulationsPopup(
        summarize(gameplayEngine->getScatterMultiplierForCurrentRound()), this);
}

void Scene::showFreeRoundsSummary() {
    // A round that is both free and scatter gets the free spins popup. With the debug switch on,
    // or for a round of neither kind, this stays false and the summary is finished at once.
    bool isShown = false;
    if (!DEBUG_SKIP_FREE_ROUNDS_SUMMARY && gameplay->isCurrentRoundFree())
        isShown = presentFreeSpinsCongratulationsPopup();
    else if (!DEBUG_SKIP_FREE_ROUNDS_SUMMARY && gameplay->isCurrentRoundScatter())
        isShown = presentScatterCongratulationsPopup();
    if (!isShown)
        didHandleFreeRoundsSummary(false);
    setInfoLayerVisible(false);
    updateBetControlButtons();
}

void Scene::freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) {
    // An unticked or absent checkbox, or a player not connected to Facebook, goes straight on
    // without sharing.
    const bool shares = hasShareCheckbox && shareChecked && SettingsManager::isUserConnectedToFacebook();
    if (!shares || !shareFreeRoundsCoupon())  // else giftsPopupDidClose() goes on
        didHandleFreeRoundsSummary(hasShareCheckbox);
}

void Scene::didHandleFreeRoundsSummary(bool hasShareCheckbox) {
    if (!gameplayEngine->shouldNextRoundBeAnyKindOfFreeRound())
        setInfoLayerVisible(false);
    if (gameplayEngine->isAutoplayEnabled() && controlBar)
        controlBar->setAutoPlayStopButtonEnabled(true);
    // Without a checkbox the player had no chance to share, so a ticker offers it; its button
    // leads to shareFreeRoundsCoupon() by way of tickerButtonClicked().
    if (!hasShareCheckbox)
        showTicker(TickerEvent::freeSpinsCompleted(0), String::create("info_popup/info_coins"),
                   String::create("info_popup"));
    dispatchFreeSpinsSummaryHandleEvent();
    // The hint waits for the end of the series: this round was free and the next will not be.
    if (gameplay->isCurrentRoundFree() && !gameplayEngine->shouldNextRoundBeAnyKindOfFreeRound())
        createHintAfterFreeSpin();
}

void Scene::dispatchFreeSpinsSummaryHandleEvent() {
    // The strong pointer keeps the event alive once the member is cleared. Clearing before the
    // dispatch means that a handler may store a new event without losing it, and
    // giftsPopupDidClose() will not send the old one twice.
    const StrongPointer<QuellarGameEvent> finished = getFreeSpinsSummaryHandleEvent();
    setFreeSpinsSummaryHandleEvent(nullptr);
    dispatchFinishEvent(finished);
}

// ---- Coupons for friends

void Scene::onBonusComplete(double win, bool shareCheckboxShown, bool shareChecked) {
    // Kept even if nothing is shared, as it records the offer and not the choice.
    lastBonusHadShareCheckbox = shareCheckboxShown;
    if (shareCheckboxShown && shareChecked)
        shareBonusCoupon(getBonusShareCouponName(), win);
}

void Scene::tickerButtonClicked(String* couponName, TickerEvent* event) {
    GameMusicSceneLayer::tickerButtonClicked(couponName, event);
    switch (event->getReasonType()) {
        case TickerEventType::NewGameUnlocked:
            return gameUnlockedPopupPlayClicked(event->getUnlockedGameZone());
        case TickerEventType::MultipleInARow:
            return shareMultipleInARowWinCoupon(couponName, event->getWinValue());
        case TickerEventType::BonusCompleted:
            return shareBonusCoupon(couponName, event->getWinValue());
        case TickerEventType::FreeSpinsCompleted:
            // The result tells a closing summary whether to wait for the gifts popup. A ticker has
            // nothing to hold back, so it is ignored.
            shareFreeRoundsCoupon();
            return;
        case TickerEventType::Custom:
            return shareCustomTickerCoupon(couponName, event);
        default:
            return;
    }
}

void Scene::shareBonusCoupon(const String* name, double value) {
    // The cast drops the fraction, so a win of 1250.75 is shared as 1250.
    locator()->getSocialService()->shareGameCoupon(textOf(name).c_str(), static_cast<long long>(value));
}

bool Scene::shareFreeRoundsCoupon() {
    if (!SettingsManager::isUserConnectedToFacebook()) {
        // Nothing is shared on this path; false tells the summary to go on by itself.
        screens()->presentConnectToFacebookPopup();
        return false;
    }
    locator()->getSocialService()->shareFreeRoundsCoupon();
    // True promises that giftsPopupDidClose() will follow, and the summary relies on that to send
    // its finish event.
    return screens()->presentGiftsPopup(this, GiftsPopupLayer::nobody);
}

void Scene::giftsPopupSentGift(engine::Array* gifts, ServerAPIResultCode code) {
    const bool isSent = code == ServerAPIResultCode::Success;
    if (isSent)
        updatePendingRequests();
    // The list may be null. After a failure the receivers are set back to CanReceive, so they can
    // be chosen again.
    if (gifts)
        for (auto* receiver : gifts->all<GameUserShort>())
            receiver->setGiftState(isSent ? GiftReceiverState::ReceivedToday : GiftReceiverState::CanReceive);
    // An empty response also refreshes the friends, although its receivers are not marked as
    // served.
    if (isSent || code == ServerAPIResultCode::EmptyResponse)
        updateGameFriends();
}

void Scene::giftsPopupDidClose() {
    updateGameFriends();
    // The event is there only if a free rounds summary is waiting; after a share from a ticker
    // there may be none to send.
    if (getFreeSpinsSummaryHandleEvent())
        dispatchFreeSpinsSummaryHandleEvent();
}

String* Scene::getBonusShareCouponName() const {
    // Built from the game prefix: "Abc" gives "AbcBonusPublish".
    return String::create(std::string(getGamePrefix()) + "BonusPublish");
}

String* Scene::getBonusPublishCouponAtlasDescriptorTag() const {
    // Built from the zone name instead of the prefix, so the two names can differ in more than
    // their endings.
    return String::create(std::string(getZoneName()) + "_bonus_publish");
}
