/*
 * Deals with what can come between rounds: an unfinished round, a new level, a higher status, a
 * jackpot or a finished bonus game. A handle method tries to present a popup, and the popup's
 * callbacks lead to the matching didHandle method, which dispatches the finish event; if no popup
 * can be presented, the handler goes there directly, so the event is sent all the same. New levels
 * and bonuses can use the ticker instead, whose button comes back through tickerButtonClicked to
 * share a coupon or open a game.
 */
#include "Classes/Play/QuellarGameSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/Jackpots/JackpotManager.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/LevelStarsAnimationLayer.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Play/QuellarGameSceneUtill.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/ExecuteAfterPlayerUpdateService.h"
#include "Classes/Server/GameEngine.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/TextFormat.h"

using engine::String;
using Scene = QuellarGameSceneLayer;

static constexpr int jackpotPopupTag = 4;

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

void Scene::handleIncompleteRound() {
    // With no popup to wait for, the round counts as handled but not as skipped.
    if (!screens()->presentIncompleteRoundPopup(this))
        didHandleIncompleteRound(false);
}

void Scene::incompleteRoundPopupSkipClicked() {
    // Stays up until incompleteRoundReported hides it.
    reportSpinner.show("Reporting skip of incomplete round");
    locator()->getGameEngine()->getPlayLotteryService()->reportIncompleteRound(getGameplay()->getGameZone(),
                                                                               DELEGATE(this, incompleteRoundReported));
}

void Scene::incompleteRoundReported(PlayLotteryResult* result, engine::Dictionary*) {
    reportSpinner.hide("Incomplete round reported");
    // If the report failed, the player gets the popup again and can retry. An empty result is
    // accepted like a success, as there is nothing left to report.
    if (!result || (!result->isSuccess() && !result->isEmpty()))
        return handleIncompleteRound();
    locator()->getActivePlayerService()->doubt();  // it has paid what the round had won
    locator()->getExecuteAfterPlayerUpdateService()->executeAfterPlayerUpdate(nullptr);
    didHandleIncompleteRound(true);
}

void Scene::didHandleIncompleteRound(bool skipped) {
    dispatchFinishEvent(skipped ? events()->INCOMPLETE_ROUND_HANDLE_SKIPPED
                                : events()->INCOMPLETE_ROUND_HANDLE_FINISHED);
}

// ---- A new level

/// The number of a level; 0 without a player.
static int playerLevel() {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    return player ? player->getRankNumber() : 0;
}

void Scene::willStartRoundWithoutPopups() {
    // The qualified name calls this class's version, even if a derived game overrides the method.
    Scene::willStartRoundWithCoins();
    // A negative count is left alone, so counting begins only when handleLevelCleared has set it
    // to 0.
    if (roundsSinceLevelUp >= 0)
        ++roundsSinceLevelUp;
}

// Decides between the ticker, which doesn't interrupt play, and the popup. Pending dynamic
// messages rule out the ticker, whatever else holds.
bool Scene::shouldShowClearedTicker() const {
    constexpr int usualRounds = 20;
    if (locator()->getControllers()->getDynamicPopupsController()->hasPendingMessages())
        return false;
    const auto* settings = bundle()->getGameConfigurationsBundle();
    const int rounds = settings ? settings->getInt("MinSpinForLevelUpPopUp", usualRounds) : usualRounds;
    // With the usual 20 rounds, a level reached 19 rounds after the last one gets the ticker, and
    // one reached after 20 gets the popup. Without an earlier level the count is negative, and
    // only autoplay or a coming free round leads to the ticker.
    return getGameplayEngine()->isAutoplayEnabled() || getGameplayEngine()->shouldNextRoundBeAnyKindOfFreeRound() ||
           (roundsSinceLevelUp >= 0 && roundsSinceLevelUp < rounds);
}

void Scene::handleLevelCleared() {
    const int level = playerLevel();
    const auto* rank = bundle()->getGameRankByUserLevel(level);
    // Has to be asked before the count is set to 0 on the next line; afterwards this very level
    // would look like a recent one and get the ticker.
    const bool showsTicker = shouldShowClearedTicker();
    roundsSinceLevelUp = 0;
    // A boosted level gets the popup even where the ticker would do.
    if (showsTicker && !QuellarGameSceneUtill::isLevelUpBoosted(rank)) {
        showTicker(TickerEvent::levelCleared(level, rank ? static_cast<double>(rank->getBonus()) : 0),
                   String::create("LevelCleared"), String::create("TickerLevelCleared"));
        track("Games", "Level Up Open Ticker");
        showGameUnlockedTicker();
        // The ticker has no callback to wait for, so the level counts as handled at once.
        return didHandleLevelCleared();
    }
    track("Games", "Level Up Open");
    // Autoplay and free rounds can still get here, with pending messages or a boosted level. The
    // popup then closes by itself so that it doesn't hold up play.
    const bool closesItself = getGameplayEngine()->isAutoplayEnabled() || getGameplayEngine()->isFreeRoundOfAnyKind();
    if (!screens()->presentLevelClearedPopup(level, this, closesItself))
        didHandleLevelCleared();
}

// Reached from the ticker, from either button of the popup, and when there is no popup.
void Scene::didHandleLevelCleared() {
    constexpr double untilPunchProgram = 0.7;
    dispatchFinishEvent(QuellarGameEventManager::sharedManager()->LEVEL_CLEARED_HANDLE_FINISHED);
    updateMaxBetIndicator();
    // Runs 0.7 seconds later through the scene's scheduler, after the finish event has been sent.
    scheduleOnce(&Scene::checkLoadPunchProgram, untilPunchProgram);
}

void Scene::checkLoadPunchProgram(float) {
    auto* programme = locator()->getControllers()->getPunchProgramController();
    if (programme->shouldShowWelcomeRank())
        programme->loadPunchProgramPopupIfAvailable();
}

void Scene::levelClearedPopupCloseClicked() {
    track("Games", "Level Up Close");
    // Only now, because the ticker for the new game would otherwise compete with the open popup.
    showGameUnlockedTicker();
    didHandleLevelCleared();
}

void Scene::levelClearedPopupShareClicked() {
    const int level = playerLevel();
    track("Games", "Level Up Publish");
    const auto* rank = bundle()->getGameRankByUserLevel(level);
    // Without a rank for the level the coupon is shared with a bonus of 0.
    locator()->getSocialService()->shareLevelUpCoupon(level, rank ? rank->getBonus() : 0);
    auto* unlocked = QuellarGameSceneUtill::getUnlockedGameZoneForRank(level);
    // On this path the ticker also requires that the rule policy counts the game as part of the
    // bundle.
    if (unlocked && locator()->getGameRulePolicy()->isGameInBundle(unlocked))
        showTicker(TickerEvent::newGameUnlocked(unlocked), unlocked->getName(), unlocked->getName());
    didHandleLevelCleared();
}

void Scene::levelClearedPopupPresentCollectedCoinsAnimation(engine::Node* node) {
    screens()->presentOverlayBalanceAnimationIgnoreCollect(node, 0, CollectedCoinsAnimationType::RiseAndFly, this, 0,
                                                           true);
    // Without a player the level is 0, and only the coins are animated.
    if (playerLevel() > 0)
        screens()->presentOverlayLevelAnimation(node, 1, LevelStarsAnimationLayer::alreadyReached,
                                                CollectedCoinsAnimationType::RiseAndFly, nullptr, 0, true, true);
}

void Scene::showGameUnlockedTicker() {
    auto* zone = QuellarGameSceneUtill::getUnlockedGameZoneForRank(playerLevel());
    if (!zone)
        return;
    // There is no point in offering the game that is being played, so this is only logged.
    if (textOf(zone->getName()) == getZoneName())
        return engine::log("showGameUnlockedTicker: %s %s", textOf(zone->getName()).c_str(), getZoneName());
    zone->setJustUnlocked(true);
    showTicker(TickerEvent::newGameUnlocked(zone), zone->getName(), zone->getName());
}

void Scene::gameUnlockedPopupPlayClicked(GameZone* zone) {
    TextFields(locator()->getVizidTracker()->getEventData("opengame")).add("Source", "UnlockTicker");
    // The lobby's popups are held back and the zone is handed to the launcher before the scene is
    // left, so both are in place when the lobby appears.
    locator()->getLobbyEngine()->setShouldDisplayPopupsInLobbyOnNextEnter(false);
    locator()->getControllers()->getGameZoneLauncher()->setUnlockedGameZone(zone);
    goBackToLobby();
}

// ---- A higher status

void Scene::handleLoyaltyStatusRaised() {
    constexpr int presentStatus = -1;
    if (!screens()->presentStatusUpgradePopupLayer(presentStatus, this))
        didHandleLoyaltyStatusRaised();
}

void Scene::didHandleLoyaltyStatusRaised() {
    dispatchFinishEvent(events()->LOYALTY_STATUS_HANDLE_FINISHED);
}

// ---- A jackpot

void Scene::handleJackpotWin() {
    // The win is found through the engine's active callback; without a popup for it the event is
    // finished at once.
    auto* jackpot = locator()->getJackpotManager()->getWinningJackpot(getGameplayEngine()->getActiveCallback());
    auto* popup = JackpotWinPopupLayer::create(jackpot, getConfiguration(), this);
    if (!popup)
        return didHandleJackpotWin();
    popup->setShareJackpotWinDelegate(this);
    // gameEventPopupDidDismiss knows the jackpot's popup by this tag alone; without it, closing
    // the popup would not send the finish event.
    popup->setTag(jackpotPopupTag);
    locator()->getGUIManager()->presentPopupLayer(popup, 0, false);
}

void Scene::didHandleJackpotWin() {
    dispatchFinishEvent(events()->JACKPOT_WIN_HANDLE_FINISHED);
}

void Scene::gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) {
    if (popup->getTag() == jackpotPopupTag)
        didHandleJackpotWin();
}

void Scene::shareGameJackpotWin() {
    // Looked up again rather than kept from handleJackpotWin, so it depends on the callback that
    // is active when the player shares.
    const auto* jackpot = locator()->getJackpotManager()->getWinningJackpot(getGameplayEngine()->getActiveCallback());
    const char* coupon = getConfiguration()->getCString(nullptr, "Game", "Popup", "Jackpot", "CouponName");
    // Without a configured coupon name nothing is shared. The cast drops fractions: 1250.75 is
    // shared as 1250.
    if (jackpot && coupon)
        locator()->getSocialService()->shareGameCoupon(coupon, static_cast<long long>(jackpot->getWinValue()));
}

// ---- A bonus game

void Scene::onBonusComplete(double win, bool shareCheckboxShown, bool shareChecked) {
    // Kept for settleBonus, which offers sharing in the ticker only if the bonus game hasn't
    // already done so with its checkbox.
    lastBonusHadShareCheckbox = shareCheckboxShown;
    if (shareCheckboxShown && shareChecked)
        shareBonusCoupon(getBonusShareCouponName(), win);
}

// Pays out a completed bonus on the screen, at most once for a round: a repeated call finds the
// round in roundWithPaidBonus and does nothing.
void Scene::settleBonus() {
    auto* round = getGameplay()->getCurrentRound();
    if (!round || !round->getBonusCompleted() || round == roundWithPaidBonus)
        return;
    // Noted before the calls below, so that one of them leading back here can't show the win
    // twice.
    roundWithPaidBonus = round;
    if (!lastBonusHadShareCheckbox)
        showTicker(TickerEvent::bonusCompleted(round->getBonusWinCount()), getBonusShareCouponName(),
                   getBonusPublishCouponAtlasDescriptorTag());
    const double win = getGameplayEngine()->getBonusWinValue();
    locator()->getActivePlayerService()->showPaidCoins(win, round->getBonusRequest());
    animateBonusWinUpdate();
    // The event carries the win as text without decimals, so 1250.4 becomes "1250".
    dispatchFinishEvent(events()->BONUS_HANDLE_FINISHED, String::createWithFormat("%.0f", win));
}

// ---- Coupons for friends

void Scene::tickerButtonClicked(String* couponName, TickerEvent* event) {
    TopInformationBarSceneLayer::tickerButtonClicked(couponName, event);
    // The reason decides what the button does: a new game is opened, the other listed reasons
    // share a coupon, and the rest need nothing beyond the base class's handling.
    switch (event->getReasonType()) {
        case TickerEventType::NewGameUnlocked:
            return gameUnlockedPopupPlayClicked(event->getUnlockedGameZone());
        case TickerEventType::MultipleInARow:
            return shareMultipleInARowWinCoupon(couponName, event->getWinValue());
        case TickerEventType::BonusCompleted:
            return shareBonusCoupon(couponName, event->getWinValue());
        case TickerEventType::FreeSpinsCompleted:
            shareFreeRoundsCoupon();
            return;
        case TickerEventType::Custom:
            return shareCustomTickerCoupon(couponName, event);
        default:
            return;
    }
}

void Scene::shareBonusCoupon(const String* name, double value) {
    locator()->getSocialService()->shareGameCoupon(textOf(name).c_str(), static_cast<long long>(value));
}

String* Scene::getBonusShareCouponName() const {
    // Coupon names start with the game's prefix, while atlas tags start with the zone's name; the
    // two must not be mixed up.
    return String::create(std::string(getGamePrefix()) + "BonusPublish");
}

String* Scene::getBonusPublishCouponAtlasDescriptorTag() const {
    return String::create(std::string(getZoneName()) + "_bonus_publish");
}

// ---- The coupon for many equal symbols

static String* fill(const String* format, int number) {
    // Null tells the callers that no format is set and that they should build the usual name.
    return StringUtils::isStringEmpty(format) ? nullptr : String::create(engine::formatText(format->getText(), number));
}

String* Scene::getMultipleInARowCouponName() const {
    auto* name = fill(getMultipleInARowShareCouponNameFormat(), howMuchInARow());
    // With the prefix "abc" and five symbols the usual name is "abc5InARowPublish".
    return name ? name : String::createWithFormat("%s%dInARowPublish", getGamePrefix(), howMuchInARow());
}

String* Scene::getMultipleInARowAtlasDescriptorTag() const {
    auto* tag = fill(getMultipleInARowAtlasDescriptorTagFormat(), howMuchInARow());
    // For the same five symbols in a zone called "abc" this gives "abc_5_in_a_row_publish".
    return tag ? tag : String::createWithFormat("%s_%d_in_a_row_publish", getZoneName(), howMuchInARow());
}

void Scene::showMultipleInARowTicker(double win) {
    // The name is what the ticker's button would share, so without one there is no ticker.
    if (auto* name = getMultipleInARowCouponName(); !StringUtils::isStringEmpty(name))
        showTicker(TickerEvent::multipleInARow(win), name, getMultipleInARowAtlasDescriptorTag());
}
