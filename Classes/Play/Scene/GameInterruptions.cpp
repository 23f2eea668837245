/*
 * Presents the popups that hold up a game and gives the scene or its engine the answer they wait
 * for. When a popup cannot be presented, its handle method goes on at once as if the player had
 * closed it; otherwise a callback of the popup does so later. A new level may be told by a ticker
 * instead, and then the answer does not wait for the player. The rounds counted since the last new
 * level help to make that choice, so countRound has to be called for the rounds in between.
 */
#include "Classes/Play/Scene/GameInterruptions.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/Jackpots/JackpotManager.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/LevelStarsAnimationLayer.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Play/QuellarGameSceneUtill.h"
#include "Classes/Play/Scene/PlayerBars.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/ExecuteAfterPlayerUpdateService.h"
#include "Classes/Server/GameEngine.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"

using engine::String;

static GUIManager* screens() {
    return locator()->getGUIManager();
}

static GamesBundle* bundle() {
    return locator()->getGamesModel()->getGamesBundle();
}

static QuellarGameEventManager* events() {
    return QuellarGameEventManager::sharedManager();
}

// ---- A round that an earlier visit has left

void GameInterruptions::handleIncompleteRound() {
    // The argument of didHandleIncompleteRound tells whether the round was skipped: false here and
    // after Continue, true once the skip has been reported.
    if (!screens()->presentIncompleteRoundPopup(this))
        scene->didHandleIncompleteRound(false);
}

void GameInterruptions::incompleteRoundPopupContinueClicked() {
    scene->didHandleIncompleteRound(false);
}

// The scene goes on only when the server has answered. The spinner shown here is hidden first
// thing in incompleteRoundReported, whatever the result is.
void GameInterruptions::incompleteRoundPopupSkipClicked() {
    reportSpinner.show("Reporting skip of incomplete round");
    locator()->getGameEngine()->getPlayLotteryService()->reportIncompleteRound(
        scene->getGameplay()->getGameZone()->getZoneId(), DELEGATE(this, incompleteRoundReported));
}

void GameInterruptions::incompleteRoundReported(PlayLotteryResult* result, engine::Dictionary*) {
    reportSpinner.hide("Incomplete round reported");
    // An empty result counts as reported. A missing or failed one brings the popup back, so the
    // player can try to skip again or continue the round.
    if (!result || (!result->isSuccess() && !result->isEmpty()))
        return scene->handleIncompleteRound();
    // The player's data is marked as doubtful before the update is asked for, and the scene goes
    // on in the same call.
    locator()->getActivePlayerService()->doubt();  // it has paid what the round had won
    locator()->getExecuteAfterPlayerUpdateService()->executeAfterPlayerUpdate(nullptr);
    scene->didHandleIncompleteRound(true);
}

// ---- A new level

/// The number of a level; 0 without a player.
static int playerLevel() {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    return player ? player->getRankNumber() : 0;
}

void GameInterruptions::countRound() {
    // The count stays at -1 until handleLevelCleared first sets it to 0, so rounds played before
    // any new level do not make one look recent.
    if (roundsSinceLevelUp >= 0)
        ++roundsSinceLevelUp;
}

int GameInterruptions::getLevelClearedAppearedRoundsThreshholdForTickerToAppearInsteadOfPopup() const {
    return scene->getConfiguration()->getInt(20, "Game",
                                             "LevelClearedAppearedRoundsThreshholdForTickerToAppearInsteadOfPopup");
}

bool GameInterruptions::shouldShowClearedTicker() const {
    // Pending messages rule out the ticker, even during autoplay.
    if (locator()->getControllers()->getDynamicPopupsController()->hasPendingMessages())
        return false;
    const auto* settings = bundle()->getGameConfigurationsBundle();
    const int usualRounds = getLevelClearedAppearedRoundsThreshholdForTickerToAppearInsteadOfPopup();
    // The number in the games bundle comes first, then the one in the game's configuration, then
    // 20.
    const int rounds = settings ? settings->getInt("MinSpinForLevelUpPopUp", usualRounds) : usualRounds;
    // With a limit of 20, a level that comes 19 counted rounds after the last one gets the ticker,
    // and one that comes after 20 gets the popup. At -1 the count does not ask for a ticker, so
    // the first level depends on autoplay and free rounds alone.
    return scene->getGameplayEngine()->isAutoplayEnabled() ||
           scene->getGameplayEngine()->shouldNextRoundBeAnyKindOfFreeRound() ||
           (roundsSinceLevelUp >= 0 && roundsSinceLevelUp < rounds);
}

void GameInterruptions::handleLevelCleared() {
    const int level = playerLevel();
    const auto* rank = bundle()->getGameRankByUserLevel(level);
    // Has to be asked before the count goes back to 0, because 0 would itself pass as a recent
    // level.
    const bool showsTicker = shouldShowClearedTicker();
    roundsSinceLevelUp = 0;
    // A boosted level gets the popup even where the ticker was chosen. Without a rank the ticker
    // names a bonus of 0.
    if (showsTicker && !QuellarGameSceneUtill::isLevelUpBoosted(rank)) {
        scene->showTicker(TickerEvent::levelCleared(level, rank ? static_cast<double>(rank->getBonus()) : 0),
                          String::create("LevelCleared"), String::create("TickerLevelCleared"));
        scene->track("Games", "Level Up Open Ticker");
        showGameUnlockedTicker();
        return didHandleLevelCleared();
    }
    scene->track("Games", "Level Up Open");
    // Autoplay gets this far only with pending messages or a boosted level. Nobody may be there to
    // tap then, so the popup has to close without the player.
    const bool closesItself =
        scene->getGameplayEngine()->isAutoplayEnabled() || scene->getGameplayEngine()->isFreeRoundOfAnyKind();
    if (!screens()->presentLevelClearedPopup(level, this, closesItself))
        didHandleLevelCleared();
}

// The ticker, a popup that could not be presented, closing and sharing all end here. The engine's
// answer is dispatched first, so the punch program, which is looked at after a delay, does not
// hold it up. The delayed call uses this object, which must still exist by then.
void GameInterruptions::didHandleLevelCleared() {
    constexpr double untilPunchProgram = 0.7;
    scene->dispatchFinishEvent(events()->LEVEL_CLEARED_HANDLE_FINISHED);
    scene->bars->updateMaxBetIndicator();
    scene->callLater(untilPunchProgram, [this] { checkLoadPunchProgram(); });
}

void GameInterruptions::checkLoadPunchProgram() {
    auto* programme = locator()->getControllers()->getPunchProgramController();
    if (programme->shouldShowWelcomeRank())
        programme->loadPunchProgramPopupIfAvailable();
}

void GameInterruptions::levelClearedPopupCloseClicked() {
    scene->track("Games", "Level Up Close");
    showGameUnlockedTicker();
    didHandleLevelCleared();
}

void GameInterruptions::levelClearedPopupShareClicked() {
    const int level = playerLevel();
    scene->track("Games", "Level Up Publish");
    const auto* rank = bundle()->getGameRankByUserLevel(level);
    locator()->getSocialService()->shareLevelUpCoupon(level, rank ? rank->getBonus() : 0);
    // After sharing, a ticker tells of the unlocked game only if there is one and it belongs to
    // the bundle.
    auto* unlocked = QuellarGameSceneUtill::getUnlockedGameZoneForRank(level);
    if (unlocked && locator()->getGameRulePolicy()->isGameInBundle(unlocked))
        scene->showTicker(TickerEvent::newGameUnlocked(unlocked), unlocked->getName(), unlocked->getName());
    didHandleLevelCleared();
}

void GameInterruptions::levelClearedPopupPresentCollectedCoinsAnimation(engine::Node* node) {
    screens()->presentOverlayBalanceAnimationIgnoreCollect(node, 0, {.delegate = scene, .playSound = true});
    // The level is 0 without a player, and then just the balance is animated.
    if (playerLevel() > 0)
        screens()->presentOverlayLevelAnimation(node, 1, LevelStarsAnimationLayer::alreadyReached,
                                                {.playSound = true, .hideDim = true});
}

void GameInterruptions::showGameUnlockedTicker() {
    auto* zone = QuellarGameSceneUtill::getUnlockedGameZoneForRank(playerLevel());
    if (!zone)
        return;
    // The player is already in this game, so an offer to open it would lead nowhere; it is logged,
    // and the zone is not marked.
    if (textOf(zone->getName()) == scene->getZoneName())
        return engine::log("showGameUnlockedTicker: %s %s", textOf(zone->getName()).c_str(), scene->getZoneName());
    zone->setJustUnlocked(true);
    scene->showTicker(TickerEvent::newGameUnlocked(zone), zone->getName(), zone->getName());
}

void GameInterruptions::gameUnlockedPopupPlayClicked(GameZone* zone) {
    TextFields(locator()->getVizidTracker()->getEventData("opengame")).add("Source", "UnlockTicker");
    // Both settings concern the next entry to the lobby, so they have to be in place before
    // goBackToLobby. The lobby is just a stop on the way to the other game, and its popups would
    // stand in between.
    locator()->getLobbyEngine()->setShouldDisplayPopupsInLobbyOnNextEnter(false);
    locator()->getControllers()->getGameZoneLauncher()->setUnlockedGameZone(zone);
    scene->goBackToLobby();
}

// ---- A higher status

void GameInterruptions::handleLoyaltyStatusRaised() {
    constexpr int presentStatus = -1;
    if (!screens()->presentStatusUpgradePopupLayer(presentStatus, this))
        didHandleLoyaltyStatusRaised();
}

// Closing the popup comes here through statusUpgradePopupLayerDidClose, so the engine gets the
// same event with or without a popup.
void GameInterruptions::didHandleLoyaltyStatusRaised() {
    scene->dispatchFinishEvent(events()->LOYALTY_STATUS_HANDLE_FINISHED);
}

// ---- A jackpot

void GameInterruptions::handleJackpotWin() {
    // The jackpot is found through the engine's active callback. Sharing looks it up again in the
    // same way, so it relies on that callback while the popup is open.
    auto* jackpot = locator()->getJackpotManager()->getWinningJackpot(scene->getGameplayEngine()->getActiveCallback());
    auto* popup = JackpotWinPopupLayer::create(jackpot, scene->getConfiguration(), this);
    if (!popup)
        return scene->didHandleJackpotWin();
    popup->setShareJackpotWinDelegate(this);
    screens()->presentPopupLayer(popup, 0, false);
}

void GameInterruptions::gameEventPopupDidDismiss(BaseGameEventPopupLayer*) {
    scene->didHandleJackpotWin();
}

// Sharing does not end the event; gameEventPopupDidDismiss does. Nothing is shared without a
// winning jackpot or a configured coupon name, and the cast drops any fraction of the win.
void GameInterruptions::shareGameJackpotWin() {
    const auto* jackpot =
        locator()->getJackpotManager()->getWinningJackpot(scene->getGameplayEngine()->getActiveCallback());
    const char* coupon = scene->getConfiguration()->getCString(nullptr, "Game", "Popup", "Jackpot", "CouponName");
    if (jackpot && coupon)
        locator()->getSocialService()->shareGameCoupon(coupon, static_cast<long long>(jackpot->getWinValue()));
}
