/*
 * Requests spins, takes in their answers and has them settled. A request goes either to the cards
 * or through the messenger, whose message describeSpin() builds from the cached round options.
 * spinAnswered() then leads to failRound() or to acceptNewLotteryCallback(), which replaces the
 * last callback, updates the player and starts the animation. Two fields carry state between these
 * steps: unansweredCost is the amount that may have to be given back, and settledSpin is the
 * callback whose settlement was last requested.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/DeveloperTools/DeveloperTools.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/Features/Challenges/ChallengeModel.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/Jackpots/JackpotManager.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessagesRelay.h"
#include "Classes/Model/Player/ExtraXpService.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Play/Rounds/GameplayEngineImpl.h"
#include "Classes/Play/Rounds/GameplayEvents.h"
#include "Classes/Play/Rounds/GameplayLogger.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/SpinServices.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Text/JSONUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Values.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Scene.h"

// How the engine gets its results, and settles them.

using engine::Dictionary;
using engine::String;

// ---- The request

/// For a text inside a JSON text.
static String* escaped(const String* json) {
    // Puts a backslash before quotes and backslashes, so {"a":1} becomes {\"a\":1} and can stand
    // inside a quoted string.
    std::string text;
    for (const char character : json->getText()) {
        // JSON strings may not hold raw tabs or line breaks. They are dropped, not escaped, so the
        // layout of the inner text is lost.
        if (character == '\t' || character == '\n')
            continue;
        if (character == '\\' || character == '"')
            text += '\\';
        text += character;
    }
    return String::create(text);
}

/// What developers ask of the server; null for nothing.
String* GameplayEngineImpl::developerManipulation(String* roundOptions) const {
    if (!DeveloperTools::areIncluded())
        return nullptr;
    auto* debugging = locator()->getControllers()->getDebugInfoController();
    // The strong pointer keeps the cheat alive: clearing it in the controller below could
    // otherwise release it before its text is copied. Unless it is to be kept, a cheat thus serves
    // for one request, and it takes precedence over the round options.
    if (const StrongPointer<String> cheat = debugging->getActiveCheat()) {
        if (!debugging->getKeepActiveCheatAfterSpin())
            debugging->setActiveCheat(nullptr);
        return String::create(cheat->getText());
    }
    const auto* isBuilderEnabled = locator()->getAppConfiguration()->findString("Debug", "Info", "EnableCheatsBuilder");
    if (!isBuilderEnabled || !isBuilderEnabled->boolValue())
        return nullptr;
    const auto* scene = engine::Director::sharedDirector()->getRunningScene();
    const auto* children = scene ? scene->getChildren() : nullptr;
    auto* game = children ? children->at<QuellarGameSceneLayer>(0) : nullptr;
    // The options set in the running game layer win; those passed in are used only when no such
    // layer is found.
    return game ? game->getRoundOptions() : roundOptions;
}

String* GameplayEngineImpl::describeRoundOptions(String* roundOptions) const {
    auto* options = Dictionary::create();
    // A flag that is off is left out instead of being sent as false, so a round without special
    // options can end in an empty dictionary and hence in null.
    const auto set = [&](const char* key, bool isOn) {
        if (isOn)
            options->setObject(engine::Boolean::create(true), key);
    };
    set("IsMaxTotalBet", isRoundWithMaxBetExtraXp());
    set("IsSuggestedTotalBet", isRoundWithSuggestedBetExtraXp() && getConfiguration() &&
                                   getConfiguration()->getBool(false, "Game", "ControlBar", "Unified"));
    options->setObject(developerManipulation(roundOptions), "DeveloperManipulation");
    set("UserFeatureActivation",
        multiplier.isIncludedInGame() && multiplier.isActivatedByPlayer() && !isFreeRoundOfAnyKind());
    options->setObject(features->getSettingsString(), "UserFeatures");
    // Escaped because the text is itself JSON and is to be carried within another JSON text.
    return options->isEmpty() ? nullptr : escaped(JSONUtils::textOf(options));
}

// Reads the options cached by sendOnlinePlayLottery(), so that method has to store them before a
// message is built.
LotteryMessage* GameplayEngineImpl::describeSpin() {
    return LotteryMessage::create(getGameplay()->getStrongGameZone(), getCurrentBet(), getLines(),
                                  describeRoundOptions(cachedRoundOptions));
}

void GameplayEngineImpl::sendPlayLottery(String* roundOptions) {
    // This only looks at the cheat and doesn't use it up; developerManipulation() does that when
    // the request is described. Since a cheat travels in that request, a card isn't played while
    // one is active.
    const bool isWishedFor =
        DeveloperTools::areIncluded() && locator()->getControllers()->getDebugInfoController()->getActiveCheat();
    if (!cards->areEnabled())
        sendOnlinePlayLottery(roundOptions);
    else if (isWishedFor)
        cards->discard();
    else
        cards->playCard();
}

void GameplayEngineImpl::sendOnlinePlayLottery(String* roundOptions) {
    // Must come before playSpin(), because the message is described from this field and would
    // otherwise carry the previous round's options.
    cachedRoundOptions = roundOptions;
    messenger->playSpin();
}

/// What the player has got, or may still get, and the server hasn't been asked to settle, he gets in the lobby.
void GameplayEngineImpl::leaveServer() {
    // The callbacks differ from the arrival of a result until settleGameLotteryReward() is called
    // for it. Before any result both are null and nothing is left over. With a current card no
    // reward is left this way, as settlement then goes through the cards.
    if (!cards->getCurrentCard() && (awaitsResult() || settledSpin != getLastCallback()))
        messenger->leaveReward();
    messenger->leaveGame();
}

// ---- The result

void GameplayEngineImpl::spinAnswered(PlayLotteryResult* answer, Dictionary* figures) {
    // Holds the engine until the method ends, since the listeners and animation started below
    // might drop the last other reference to it.
    const StrongPointer<GameplayEngineImpl> kept = this;
    const auto* spin = answer && answer->isSuccess() ? answer->getPlayLotteryCallback() : nullptr;
    // The bet counts as kept by the player only if the server wasn't reached or the answer was
    // empty. Any other failure, a null answer included, counts it as taken.
    if (!spin)
        return failRound(answer && (answer->isFailedToReach() || answer->isEmpty()) ? Bet::Kept : Bet::Taken);
    // An answered spin has nothing to give back; left standing, this cost could be refunded by a
    // later failure.
    unansweredCost = 0;
    result = Result::Known;
    if (const auto* player = answer->getPlayer()) {
        auto* punches = locator()->getControllers()->getPunchProgramController();
        punches->setIsActive(player->getPunchProgramEnabled());
        punches->setPunchProgramMinRank(player->getPunchProgramMinRank());
    }
    reports->resultArrived(spin, figures);
    acceptNewLotteryCallback(answer);
}

/// What has become of the bet is the likelier thing; the server is asked as soon as the player rests.
void GameplayEngineImpl::failRound(Bet bet) {
    // Taking the cost and zeroing it in one step means it can be returned only once: with 50
    // outstanding and the bet kept, the balance grows by 50, and a second call finds 0.
    const double cost = std::exchange(unansweredCost, 0);
    if (cost > 0 && bet == Bet::Kept)
        locator()->getActivePlayerService()->increasePlayerBalance(cost);
    result = Result::Known;
    // Done before the event goes out, so that listeners to ROUND_FAILED find the free round
    // already restored.
    getGameplay()->takeBackFreeRound();
    dispatchGameEvent(events()->ROUND_FAILED);
}

void GameplayEngineImpl::acceptNewLotteryCallback(PlayLotteryResult* answer) {
    auto* spin = answer->getPlayLotteryCallback();
    locator()->getGameplayLogger()->clear();
    locator()->getJackpotManager()->updateJackpotsFromPlayLotteryCallback(spin);
    if (!isFreeRoundOfAnyKind()) {  // it may be an earlier one, whose answer was lost
        // The result's stake is adopted because it may differ from the one now chosen. In free
        // rounds the player's own stake is left alone.
        stake.setCurrentBet(spin->getBet());
        stake.setLines(spin->getBetLines());
    }
    // Has to be read before setLastCallback(), after which getPlayerZone() turns to the new
    // result's zone.
    const long long freeSpinsBet = getPlayerZone() ? getPlayerZone()->getFreeSpinsBet() : 0;
    // Taken from the active callback, not the last one, so that after reopening a game the
    // restored state becomes the previous result. It must precede the next line, which would make
    // the new spin the active one.
    setPrevCallback(getActiveCallback());
    setLastCallback(spin);
    // A value of -1 means the result doesn't state the bet, so the earlier one is carried over:
    // 200 before and -1 now gives 200, while a stated 0 stays.
    if (auto* zone = spin->getPlayerZone(); zone && zone->getFreeSpinsBet() == -1 && freeSpinsBet > 0)
        zone->setFreeSpinsBet(freeSpinsBet);
    if (auto* zone = getPlayerZone(); zone && zone->getPlayerZoneData())
        zone->getPlayerZoneData()->setLastBet(getCurrentBet());
    acceptPlayer(answer->getPlayer());
    reports->resultAccepted();
    MF_update();
    features->readSettings(getActiveCallback());
    // Comes last, so the animation starts with the callback, player and feature settings already
    // up to date.
    startRoundResultAnimation();
}

void GameplayEngineImpl::acceptPlayer(ZuvPlayer* player) {
    auto* players = locator()->getActivePlayerService();
    if (player) {
        players->updatePlayerCampaignData(player->getCampaignDataDict());
        if (const auto* active = players->getActivePlayer())
            players->increasePlayerExperience(player->getXP() - active->getXP());
    }
    // Called even when the answer holds no player, so its receiver has to cope with null.
    locator()->getControllers()->getBoosterMultiplierController()->getUpdateRelay()->onPlayerUpdated(player);
    processPlayerMessages(player);
    auto* rewards = player ? player->getTournamentRewards() : nullptr;
    if (rewards && !rewards->isEmpty())
        players->updatePlayerTournamentRewards(rewards);
    else
        engine::log("No Tournaments inside playLottery result");
}

// Shared by spin answers and settlement answers; an answer without a player changes nothing here.
void GameplayEngineImpl::processPlayerMessages(ZuvPlayer* player) {
    if (!player)
        return;
    if (auto* active = locator()->getActivePlayerService()->getActivePlayer())
        active->setTotalRounds(player->getTotalRounds());
    locator()->getControllers()->getChallengesDataController()->processChallengesData(player);
    locator()->getEventMessagesRelay()->processArrivedMessages(player);
    // With the interface disabled the messages are still taken in, but the check for popups is
    // left out.
    if (isUIEnabled())
        locator()->getControllers()->getDynamicPopupsController()->checkPendingMessages();
}

// ---- Settlements

void GameplayEngineImpl::settleGameLotteryReward() {
    // A current card settles itself and leaves settledSpin as it was.
    if (cards->getCurrentCard())
        return cards->settleCurrentCard();
    // Marked when the request is made, not when it is answered, so leaveServer() won't leave the
    // same reward for the lobby too.
    settledSpin = getLastCallback();
    messenger->settleSpin();
}

void GameplayEngineImpl::settlementAnswered(SettleGameLotteryRewardResult* answer) {
    if (!answer)
        return;
    processPlayerMessages(answer->getPlayer());
    if (answer->getTournamentInfo())
        locator()->getControllers()->getTournamentsController()->updateTournament(answer->getTournamentInfo(), true);
    const auto* configurations = locator()->getGamesModel()->getGamesBundle()->getGameConfigurationsBundle();
    // Reporting is off unless the games' configuration turns it on.
    if (configurations && configurations->getBool("ReportSettleSpinEvents", false))
        locator()->getVizidTracker()->trackSettleSpinEvent(getActiveCallback(), getGameplay()->getGameZone());
}

bool GameplayEngineImpl::isResting() const {
    // Being idle isn't enough: the interface must be enabled, the cards settled and no popup
    // waiting, or the player is still considered busy.
    return state == GameEngineState::Idle && isUIEnabled() && cards->areSettled() &&
           locator()->getGUIManager()->getPopupsInQueueNumber() == 0;
}

void GameplayEngineImpl::balanceCorrected() {
    // Only tells the listeners; the balance itself isn't changed here.
    dispatchGameEvent(events()->BALANCE_UPDATED);
}
