#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/DeveloperTools/DeveloperTools.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/Features/Challenges/ChallengeModel.h"
#include "Classes/Features/Jackpots/JackpotManager.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessagesRelay.h"
#include "Classes/Model/Player/ExtraXpService.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Play/Rounds/GameplayEngineImpl.h"
#include "Classes/Play/Rounds/GameplayLogger.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/CreateBulkSpinsService.h"
#include "Classes/Server/GameEngine.h"
#include "Classes/Server/PlayerServices.h"
#include "Classes/Server/SpinServices.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Text/JSONUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Values.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Scene.h"

// How the engine gets its results, and settles them.

using engine::Dictionary;
using engine::String;

static IocContainer_::RemoteEngineServices* services() {
    return locator()->getRemoteEngineServices();
}

// ---- The request

/// For a text inside a JSON text.
static String* escaped(const String* json) {
    std::string text;
    for (const char character : json->getText()) {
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
    return game ? game->getRoundOptions() : roundOptions;
}

String* GameplayEngineImpl::describeRoundOptions(String* roundOptions) const {
    auto* options = Dictionary::create();
    const auto set = [&](const char* key, bool isOn) {
        if (isOn)
            options->setObject(engine::Boolean::create(true), key);
    };
    set("IsMaxTotalBet", isRoundWithMaxBetExtraXp());
    set("IsSuggestedTotalBet", isRoundWithSuggestedBetExtraXp() && getConfiguration() &&
                                   getConfiguration()->getBool(false, "Game", "ControlBar", "Unified"));
    options->setObject(developerManipulation(roundOptions), "DeveloperManipulation");
    set("UserFeatureActivation", MF_isIncludedInGame() && MF_isActivatedByPlayer() && !isFreeRoundOfAnyKind());
    options->setObject(getUserActivatedFeatures()->getSettingsString(), "UserFeatures");
    return options->isEmpty() ? nullptr : escaped(JSONUtils::textOf(options));
}

LotteryMessage* GameplayEngineImpl::describeSpin() {
    return LotteryMessage::create(getGameplay()->getStrongGameZone(), getCurrentBet(), getLines(),
                                  describeRoundOptions(cachedRoundOptions));
}

void GameplayEngineImpl::sendOnlinePlayLottery(String* roundOptions) {
    cachedRoundOptions = roundOptions;
    messenger->playSpin();
}

/// What the player has got, or may still get, and the server hasn't been asked to settle, he gets in the lobby.
void GameplayEngineImpl::leaveServer() {
    if (!queuedCard() && (awaitsResult || settledSpin != getLastCallback()))
        messenger->leaveReward();
    messenger->leaveGame();
}

// ---- The result

void GameplayEngineImpl::spinAnswered(PlayLotteryResult* result, Dictionary* record) {
    const StrongPointer<GameplayEngineImpl> kept = this;
    const auto* spin = result && result->isSuccess() ? result->getPlayLotteryCallback() : nullptr;
    if (!spin)
        return failRound(result && (result->isFailedToReach() || result->isEmpty()) ? Bet::Kept : Bet::Taken);
    unansweredCost = 0;
    awaitsResult = false;
    if (const auto* player = result->getPlayer()) {
        auto* punches = locator()->getControllers()->getPunchProgramController();
        punches->setIsActive(player->getPunchProgramEnabled());
        punches->setPunchProgramMinRank(player->getPunchProgramMinRank());
    }
    const long long now = TimeUtils::getCurrentEpochTimestamp();
    TextFields fields(record);
    if (spin->getPlayerZone())
        fields.add("CustomerUserId", spin->getPlayerZone()->getUserId());
    fields.add("SpinClickTimeStamp", spinClickTime);
    fields.add("GameHandleResponseTimeStamp", now);
    fields.add("TotalSeconds", engine::format("%g", static_cast<double>(now - spinClickTime) / 1000));
    spinRecord = static_cast<Dictionary*>(fields);
    acceptNewLotteryCallback(result);
}

/// What has become of the bet is the likelier thing; the server is asked as soon as the player rests.
void GameplayEngineImpl::failRound(Bet bet) {
    const double cost = std::exchange(unansweredCost, 0);
    if (cost > 0 && bet == Bet::Kept)
        locator()->getActivePlayerService()->increasePlayerBalance(cost);
    awaitsResult = false;
    getGameplay()->takeBackFreeRound();
    dispatchGameEvent(events()->ROUND_FAILED);
}

void GameplayEngineImpl::acceptNewLotteryCallback(PlayLotteryResult* result) {
    auto* spin = result->getPlayLotteryCallback();
    locator()->getGameplayLogger()->clear();
    locator()->getJackpotManager()->updateJackpotsFromPlayLotteryCallback(spin);
    if (!isFreeRoundOfAnyKind() && spin->getBet() > 0 && spin->getBet() != getCurrentBet()) {
        setCurrentBet(spin->getBet());  // it is an earlier one, whose answer was lost
        setLines(spin->getBetLines());
    }
    const long long freeSpinsBet = getPlayerZone() ? getPlayerZone()->getFreeSpinsBet() : 0;
    setPrevCallback(getActiveCallback());
    setLastCallback(spin);
    if (auto* zone = spin->getPlayerZone(); zone && zone->getFreeSpinsBet() == -1 && freeSpinsBet > 0)
        zone->setFreeSpinsBet(freeSpinsBet);
    if (auto* zone = getPlayerZone(); zone && zone->getPlayerZoneData())
        zone->getPlayerZoneData()->setLastBet(getCurrentBet());
    acceptPlayer(result->getPlayer());
    if (spinRecord)
        TextFields(spinRecord).add("UIUnlockTimeStamp", TimeUtils::getCurrentEpochTimestamp());
    MF_update();
    getUserActivatedFeatures()->readSettings(getActiveCallback());
    startRoundResultAnimation();
}

void GameplayEngineImpl::acceptPlayer(ZuvPlayer* player) {
    auto* players = locator()->getActivePlayerService();
    if (player) {
        players->updatePlayerCampaignData(player->getCampaignDataDict());
        if (const auto* active = players->getActivePlayer())
            players->increasePlayerExperience(player->getXP() - active->getXP());
    }
    locator()->getControllers()->getBoosterMultiplierController()->getUpdateRelay()->onPlayerUpdated(player);
    processPlayerMessages(player);
    auto* rewards = player ? player->getTournamentRewards() : nullptr;
    if (rewards && !rewards->isEmpty())
        players->updatePlayerTournamentRewards(rewards);
    else
        engine::log("No Tournaments inside playLottery result");
}

void GameplayEngineImpl::processPlayerMessages(ZuvPlayer* player) {
    if (!player)
        return;
    if (auto* active = locator()->getActivePlayerService()->getActivePlayer())
        active->setTotalRounds(player->getTotalRounds());
    locator()->getControllers()->getChallengesDataController()->processChallengesData(player);
    locator()->getEventMessagesRelay()->processArrivedMessages(player);
    if (isUIEnabled())
        locator()->getControllers()->getDynamicPopupsController()->checkPendingMessages();
}

// ---- Spins that the server has decided in advance

SpinsQueue* GameplayEngineImpl::enabledQueue() const {
    const auto* data = getGameplay()->getGameplayData();
    auto* queue = data ? data->getSpinsQueue() : nullptr;
    return queue && queue->getIsEnabled() ? queue : nullptr;
}

PlayLotteryResult* GameplayEngineImpl::queuedCard() const {
    return enabledQueue() ? enabledQueue()->getCurrentCard() : nullptr;
}

void GameplayEngineImpl::initPlayLottery() {
    auto* queue = enabledQueue();
    if (!queue)
        return;
    queue->setLinesCount(static_cast<int>(getMaxLines()));
    queue->setBet(getCurrentBet());
    auto* settlements = services()->getSettleQueuedGameLotteryRewardService();
    locator()->getDeviceManager()->addObserver(settlements);
    locator()->getDeviceManager()->addObserver(services()->getCreateBulkSpinsService());
    settlements->restoreSettleRequestBodies(nullptr);
}

void GameplayEngineImpl::sendPlayLottery(String* roundOptions) {
    auto* queue = enabledQueue();
    if (!queue)
        return sendOnlinePlayLottery(roundOptions);
    auto* card = queue->getLinesCount() == getLines() ? queue->getCardWithBet(getCurrentBet()) : nullptr;
    if (!card) {
        queue->setIsReturnResult(true);
        return fetchBulkSpins();
    }
    if (auto* spin = card->getPlayLotteryCallback()) {
        const bool isSuggested = isRoundWithSuggestedBetExtraXp();
        const bool isOn = isSuggested ? isSuggestedBet() : isMaxBet();
        spin->setCustomOptions(
            String::createWithFormat(isSuggested ? "{\\\"IsSuggestedTotalBet\\\": %s}" : "{\\\"IsMaxTotalBet\\\": %s}",
                                     isOn ? "true" : "false"));
    }
    spinAnswered(card, nullptr);
}

/// What is still to be settled comes first, so that the server decides on the player's true state.
void GameplayEngineImpl::fetchBulkSpins() {
    auto* settlements = services()->getSettleQueuedGameLotteryRewardService();
    if (settlements->getQueueCount() != 0 && settlements->isDeviceOnline())
        settlements->restoreSettleRequestBodies(DELEGATE(this, requestBulkSpins));
    else
        requestBulkSpins();
}

void GameplayEngineImpl::requestBulkSpins(SettleQueuedGameLotteryRewardResult*) {
    auto* queue = enabledQueue();
    const int lines = static_cast<int>(getLines());
    if (queue->getLinesCount() != lines) {  // the cards that are left were decided for other lines
        const bool isAwaited = queue->getIsReturnResult();
        queue->reset(getCurrentBet(), lines);
        queue->setIsReturnResult(isAwaited);
    }
    queue->setBet(getCurrentBet());
    services()->getCreateBulkSpinsService()->fetchBulkSpins(getGameplay()->getGameZone()->getZoneId(), lines,
                                                            queue->getTailCard(),
                                                            DELEGATE(this, onCreateBulkSpinsResultReceived));
}

void GameplayEngineImpl::onCreateBulkSpinsResultReceived(CreateBulkSpinsResult* result, Dictionary*) {
    auto* queue = enabledQueue();
    if (result && result->getCardsArray())
        queue->setAvailableCards(result->getCardsArray());
    if (!queue->getIsReturnResult())
        return;
    if (auto* card = queue->getCardWithBet(getCurrentBet()))
        return spinAnswered(card, nullptr);
    queue->setIsReturnResult(false);
    sendOnlinePlayLottery(nullptr);
}

// ---- Settlements

void GameplayEngineImpl::settleGameLotteryReward() {
    if (queuedCard())
        return settleQueuedCard();
    settledSpin = getLastCallback();
    messenger->settleSpin();
}

/// Each card once, or its win would be credited twice.
void GameplayEngineImpl::settleQueuedCard() {
    const auto* queue = enabledQueue();
    auto* card = queuedCard();
    if (card == settledCard)
        return;
    settledCard = card;
    locator()->getGameEngine()->settleQueuedGameLotteryReward(
        getGameplay()->getGameZone()->getZoneId(), card, static_cast<int>(queue->getAvailableCards()->count()),
        queue->getSettleBulkSize(), static_cast<int>(queue->getSettlePollingInterval()),
        DELEGATE(this, onSettleQueuedGameLotteryRewardReceived));
}

void GameplayEngineImpl::settlementAnswered(SettleGameLotteryRewardResult* result) {
    if (!result)
        return;
    processPlayerMessages(result->getPlayer());
    if (result->getTournamentInfo())
        locator()->getControllers()->getTournamentsController()->updateTournament(result->getTournamentInfo(), true);
    const auto* configurations = locator()->getGamesModel()->getGamesBundle()->getGameConfigurationsBundle();
    if (configurations && configurations->getBool("ReportSettleSpinEvents", false))
        locator()->getVizidTracker()->trackSettleSpinEvent(getActiveCallback(), getGameplay()->getGameZone());
}

void GameplayEngineImpl::onSettleQueuedGameLotteryRewardReceived(SettleQueuedGameLotteryRewardResult* result) {
    if (result) {
        constexpr int outOfStep = 5, lastOutOfStep = 7;  // the server has other cards in mind
        locator()->getActivePlayerService()->updateActivePlayer(result->getPlayer(), false);
        locator()->getJackpotManager()->updatedJackpotsReceived(result->getJackpots());
        settlementAnswered(result);
        if (result->getStatusCode() >= outOfStep && result->getStatusCode() <= lastOutOfStep)
            fetchBulkSpins();
    }
    if (enabledQueue()->getAvailableCards()->isEmpty())
        fetchBulkSpins();
}

bool GameplayEngineImpl::isResting() const {
    return state == GameEngineState::Idle && isUIEnabled() && !enabledQueue() &&
           locator()->getGUIManager()->getPopupsInQueueNumber() == 0;
}
