/*
 * Sends spins, reports of incomplete rounds, reward settlements, message lotteries, game openings
 * and card choices to the server, and turns each answer into a result for the caller. A spin goes
 * from playLottery to handleResponseData, then through onCallbackParsed, which fills the shared
 * result and the analytics figures, to tell, which hands them out. Since one result object, one
 * timing and one message serve every spin, they are reset before anybody is told. The typed
 * services only build a body for call, and leave the answer to read and what follows it to
 * complete.
 */
#include "Classes/Server/SpinServices.h"

#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Parsers/BonusLotteryParsers.h"
#include "Classes/Model/Parsers/OpenZoneParser.h"
#include "Classes/Model/Parsers/PlayLotteryParser.h"
#include "Classes/Model/Parsers/SettleParsers.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/GameEngine.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Dictionary;
using engine::String;
using Code = ServerAPIResultCode;

/// The player that comes with a spin.
static ZuvPlayer* playerOf(const PlayLotteryCallback* spin) {
    // Spin and zone may each be null, which simply means no player.
    const auto* zone = spin ? spin->getPlayerZone() : nullptr;
    return zone ? zone->getPLayer() : nullptr;
}

// Gives null when the request carries no SpinDelegate; callers check for that before they execute
// it.
static SpinDelegate* delegateOf(ServerAPIServiceRequest* request) {
    auto* generic = engine::cast<GenericServerAPIServiceRequest<SpinDelegate>>(request);
    return generic ? generic->getDelegate() : nullptr;
}

// ---- Figures for analytics

void RequestTiming::attemptFailed(ServerAPIResultInfo* info) {
    // Only the first failure sets this. With attempts sent at 100 and 200 that both fail, it stays
    // 100, while both times of receipt are kept.
    if (sent == 0)
        sent = info->getRequestSentTimestamp();
    failureTimes.push_back(info->getResponseReceivedTimestamp());
    // A later failure replaces the message of an earlier one.
    errorMessage = ServerAPIResult::create(info)->getResultMessage();
}

// Every value is stored as a string, and each key is written even when there is nothing to tell: a
// missing body becomes "<err>", a missing time or message the word "null".
void RequestTiming::writeTo(Dictionary* figures, const String* body, long long requestsForGameZone,
                            long long requestsBeforeLongRequest, long long retries) const {
    const auto write = [&](const char* key, const std::string& value) {
        figures->setObject(String::create(value), key);
    };
    write("RequestBody", body ? body->getText() : "<err>");
    write("NumberOfRequestForGameZone", std::to_string(requestsForGameZone));
    write("NumberOfRequestBeforeLongRequest", std::to_string(requestsBeforeLongRequest));
    write("RequestSentTimeStamp", std::to_string(sent));
    write("RequestStartTimestamp", std::to_string(start));
    std::size_t index = 0;
    // With failures at 10 and 20 the first two keys get these times and the third gets "null".
    // Failures after the third don't appear in the figures.
    for (const char* key : {"FirstCallbackTimeStamp", "SecondCallbackTimeStamp", "ThirdCallbackTimeStamp"}) {
        write(key, index < failureTimes.size() ? std::to_string(failureTimes[index]) : "null");
        ++index;
    }
    write("ErrorMessage", errorMessage ? errorMessage->getText() : "null");
    write("NumberOfRetries", std::to_string(retries));
}

// ---- Spins

PlayLotteryService::PlayLotteryService() = default;

PlayLotteryService::~PlayLotteryService() = default;

MulticastVoidDelegate1<PlayLotteryResult*>* PlayLotteryService::getListenersMultiCallback() {
    // Created on first demand, so tell has to cope with a null pointer as long as nobody has asked
    // for it.
    if (!listeners)
        listeners = MulticastVoidDelegate1<PlayLotteryResult*>::create();
    return listeners;
}

// The parser belongs to one zone, and playLottery creates one only if there is none yet. A change
// of game therefore needs this call before its first spin. It doesn't set the service's own game
// zone; playLottery does that.
bool PlayLotteryService::initWithGameZone(::GameZone* zone) {
    result = PlayLotteryResult::create(nullptr);
    parser = getParsersFactory()->createPlayLotteryParser(zone);
    return true;
}

void PlayLotteryService::playLottery(LotteryMessage* message, SpinDelegate* delegate) {
    constexpr float longRequestSeconds = 4;
    if (reports)
        reports->abandonRequests();
    timing.start = TimeUtils::getCurrentEpochTimestamp();
    // Kept until the answer, because onCallbackParsed builds the request body from it once more
    // for the figures.
    lotteryMessage = message;
    // Must come before setGameZone, which would make both IDs equal. After the reset the increment
    // below makes the first spin in a zone number 1.
    if (!getGameZone() || getGameZone()->getZoneId() != message->getGameZone()->getZoneId())
        requestsForGameZone = 0;
    setGameZone(message->getGameZone());
    ++requestsBeforeLongRequest;
    ++requestsForGameZone;
    if (!parser)
        initWithGameZone(getGameZone());
    // Raises isLongRequest if no answer has come after four seconds. handleResponseData cancels
    // it.
    engine::Director::sharedDirector()->getScheduler()->scheduleSelectorOnce(&PlayLotteryService::longRequestDetected,
                                                                             this, longRequestSeconds, false);
    executeSecuredRequest(SecuredMethods::PLAY_LOTTERY, RemoteMessageFactory::createPlayLotteryBody(message), delegate);
}

void PlayLotteryService::reportIncompleteRound(int zoneId, SpinDelegate* delegate) {
    // Reports go through a second instance, so they touch neither the result nor the timing of the
    // spins. Its game zone is never set, which is why its answers aren't parsed and reach the
    // delegate alone, without figures.
    if (!reports)
        reports = engine::autoreleased(new PlayLotteryService);
    // A report without a delegate is dropped while another one is under way; with a delegate it is
    // sent regardless.
    if (delegate || !reports->isBusy())
        reports->executeSecuredRequest(SecuredMethods::REPORT_INCOMPLETE_ROUND,
                                       RemoteMessageFactory::createReportConnectionIssuesRequest(zoneId), delegate);
}

void PlayLotteryService::silentAttemptFailed(ServerAPIResultInfo* info, String*) {
    // Without a game zone no figures are ever written, so the instance for reports collects no
    // failures.
    if (getGameZone())
        timing.attemptFailed(info);
}

ServerAPIResult* PlayLotteryService::handleResponseData(ServerAPIResultInfo* info, String* text,
                                                        ServerAPIServiceRequest* request) {
    // The instance for reports never runs initWithGameZone and gets its result here.
    if (!result)
        result = PlayLotteryResult::create(nullptr);
    result->setResultInfo(info);
    result->setPlayLotteryCallback(nullptr);  // of the last spin, which mustn't pay again
    result->setPlayer(nullptr);
    // Stops the timer for long requests. If it has already fired, its flag stays up for
    // onCallbackParsed to read.
    engine::Director::sharedDirector()->getScheduler()->unscheduleAllForTarget(this);
    // Held strongly until tell has returned, even if the listeners or the delegate itself let go
    // of it meanwhile.
    const StrongPointer<SpinDelegate> delegate = delegateOf(request);
    if (info->getResultCode() == Code::Success && getGameZone() && text)
        onCallbackParsed(parser->parse(text), delegate);
    else
        tell(delegate, nullptr);
    return nullptr;
}

/// The delegate comes last: it may start the next spin, which has the same result object.
void PlayLotteryService::tell(SpinDelegate* delegate, Dictionary* figures) {
    // Listeners hear only of spins in a game zone, hence nothing about reports; the delegate is
    // told in both cases.
    if (listeners && getGameZone())
        listeners->execute(result);
    if (delegate)
        delegate->execute(result, figures);
}

/// Whatever the developers want to see with each spin.
static void addMocks(PlayLotteryCallback* spin) {
    // Each switch replaces what the parser found with a fixed sample, in every parsed spin.
    if (IS_MOCK_SELECTION_BONUS_ENABLED)
        spin->setSelectionBonus(PlayLotteryParser::parseSelectionBonus(
            R"({"SelectionBonus": [{"GroupLength": 1, "Selected": {"Id": 1}, "Options": [{"Id": 1}, {"Id": 2}]}]})"));
    if (IS_MOCK_SCATTER_ENABLED)
        spin->setScatter(PlayLotteryParser::parseScatter(
            R"({"Scatter": {"ScatterStatus": 1, "RoundsAmountValues": [5, 10], "RoundMultiplierValues": [2, 3]}})"));
}

void PlayLotteryService::onCallbackParsed(PlayLotteryCallback* spin, SpinDelegate* delegate) {
    if (spin)
        addMocks(spin);
    result->setPlayLotteryCallback(spin);
    result->setPlayer(playerOf(spin));
    if (spin) {
        const auto* player = result->getPlayer();
        // Runs for every parsed spin, with null if the spin brought no player.
        locator()->getActivePlayerService()->updatePlayerBetOptions(player ? player->getBetOptions() : nullptr);
    } else {
        // A successful answer whose text gives no spin becomes a failure here. Unlike an answer
        // with a failure code, it still reaches the delegate with figures.
        result->getResultInfo()->setResultCode(Code::NotParsed);
        timing.errorMessage = result->getResultMessage();
    }

    auto* figures = Dictionary::create();
    // Replaces the time of a first failed attempt, if there was one, with that of the answered
    // attempt; writeTo below needs it.
    timing.sent = result->getResultInfo()->getRequestSentTimestamp();
    timing.writeTo(figures, lotteryMessage ? RemoteMessageFactory::createPlayLotteryBody(lotteryMessage) : nullptr,
                   requestsForGameZone, requestsBeforeLongRequest, 0);
    // A zone with the ID -1 gets no "ZoneId" entry at all.
    if (getGameZone()->getZoneId() != -1)
        figures->setObject(String::create(std::to_string(getGameZone()->getZoneId())), "ZoneId");
    // Clears failure times, error message and sending time, which would otherwise show up in the
    // next spin's figures. Only the start survives, until playLottery sets it anew.
    timing = {.start = timing.start};

    // Reads the flag and lowers it in one step. The figures are already written, so a long seventh
    // request still reports 7 and the next one reports 1. All this has to precede tell, whose
    // delegate may start a spin that uses the same fields.
    const bool wasLong = std::exchange(isLongRequest, false);
    if (wasLong)
        requestsBeforeLongRequest = 0;
    tell(delegate, figures);
}

// ---- Their reward

void SettleGameLotteryRewardService::settleGameLotteryReward(int zoneId, Delegate* delegate) {
    // One round is queued per call and complete takes one off per answer, so the answers must
    // arrive in the order of the calls.
    rounds.push_back(UnsettledWins::roundIn(zoneId));
    locator()->getGameEngine()->getUnsettledWins()->sendReward(rounds.back());
    call(Methods::SETTLE_LOTTERY_REWARD, Factory::createSettleGameLotteryRewardBody(zoneId), delegate);
}

void SettleGameLotteryRewardService::complete(SettleGameLotteryRewardResult* result, const String*) {
    const auto round = rounds.front();
    rounds.pop_front();
    // Compares the round that was sent with what roundIn gives for the same zone now. If they
    // differ, the answer isn't counted for that round and it ends as Unheard, whatever the result
    // says.
    const bool isHisSession = round == UnsettledWins::roundIn(round.zoneId);
    locator()->getGameEngine()->getUnsettledWins()->endReward(
        round, isHisSession ? Outbox::answerOf(result) : Outbox::Answer::Unheard);
}

void SettleGameLotteryRewardService::read(SettleGameLotteryRewardResult* result, const String* text) {
    using Parser = SettleGameLotteryRewardParser;
    // An answer without a player ends as EmptyResponse. The text is dereferenced below only after
    // a player has been read from it.
    auto* player = orFail(Parser::parse(text), result, Code::EmptyResponse);
    if (!player)
        return;
    result->setPlayer(player);
    result->setTournamentInfo(Parser::parseTournaments(text->getCString()));
    result->setSocialCashback(Parser::parseSocialCashback(text->getCString()));
}

// ---- Lotteries of event messages

bool PlayDynamicLotteryService::playDynamicLottery(EventMessage* message, engine::Object* extra, Delegate* delegate) {
    // Only a null message raises an assertion; one without data is refused quietly.
    if (!message) {
        REPORT_ASSERTION("message may not be NULL");
        return false;
    }
    const auto* data = message->getData();
    if (!data)
        return false;
    playDynamicLottery(data->getRewardLotteryId(), data->getRewardLotteryType(), data->getAccumulator(),
                       message->getName(), extra, delegate, message);
    return true;
}

// The other overload ends here too, with the message as its target. Callers that have no message
// can pass the lottery's details directly.
void PlayDynamicLotteryService::playDynamicLottery(long long lotteryId, const String* lotteryType,
                                                   const EventMessageData_::Accumulator* accumulator,
                                                   const String* messageName, engine::Object* extra, Delegate* delegate,
                                                   engine::Object* target) {
    call(Methods::PLAY_DYNAMIC_LOTTERY,
         Factory::createPlayDynamicLotteryBody(lotteryId, lotteryType, accumulator, messageName, extra), delegate,
         target);
}

// If the text gives no callback, both callback and player are null, and the result code is left as
// it was.
void PlayDynamicLotteryService::read(PlayDynamicLotteryResult* result, const String* text) {
    auto* callback = PlayDynamicLotteryParser::parse(text);
    result->setCallback(callback);
    result->setPlayer(callback ? callback->getPlayer() : nullptr);
}

// ---- The opening of a game

void OpenZoneService::openZone(GameZone* zone, Delegate* delegate) {
    // Kept for read, which needs the zone to parse the answer. A further call replaces it, so
    // openings should not overlap.
    gameZone = zone;
    call(Methods::OPEN_ZONE, Factory::createOpenZoneBody(zone), delegate);
}

void OpenZoneService::read(OpenZoneResult* result, const String* text) {
    auto* data = orFail(OpenZoneParser::parse(text, gameZone), result, Code::NotParsed);
    result->setGameplayData(data);
    if (!data)
        return;
    if (const auto* zone = data->getPlayerZone())
        result->setPlayer(zone->getPLayer());
    // An enabled queue without cards is switched off and reported to the server, but the opening
    // itself doesn't fail because of it.
    auto* queue = data->getSpinsQueue();
    if (queue && queue->getIsEnabled() && queue->getAvailableCards()->isEmpty()) {
        queue->setIsEnabled(false);
        writeErrorToServer("Semi-offline enabled but no bulk cards included in OpenZone JSON", result);
    }
}

void OpenZoneService::complete(OpenZoneResult* result, const String*) {
    // Takes whatever read has left in the result, which is null if parsing failed.
    getVizidTracker()->trackOpenGameEvent(result->getGameplayData());
}

// ---- Choices during a spin

void UpdateLotteryCardPropertiesService::updateLotteryCardProperties(LotteryCardPropertiesMessage* message,
                                                                     SpinDelegate* delegate) {
    // Has to be set before the answer, since handleResponseData picks the parser by it.
    setGameZone(message->getGameZone());
    executeSecuredRequest(SecuredMethods::UPDATE_LOTTERY_CARD_PROPERTIES,
                          RemoteMessageFactory::createUpdateLotteryCardPropertiesMessageBody(message), delegate);
}

// Makes a new result and a new parser for each answer, so nothing here is shared with
// PlayLotteryService or with an earlier choice.
ServerAPIResult* UpdateLotteryCardPropertiesService::handleResponseData(ServerAPIResultInfo* info, String* text,
                                                                        ServerAPIServiceRequest* request) {
    auto* result = PlayLotteryResult::create(info);
    if (info->getResultCode() == Code::Success && getGameZone()) {
        auto* spin = getParsersFactory()->createPlayLotteryParser(getGameZone())->parse(text);
        result->setPlayLotteryCallback(spin);
        result->setPlayer(playerOf(spin));
        // The raw text stays with the spin it was parsed from; a text that gives none turns the
        // success into NotParsed.
        if (spin)
            spin->setEncodedResponse(text);
        else
            info->setResultCode(Code::NotParsed);
    }
    // The figures are null here even after a success, so a delegate can't tell failure by them.
    if (auto* delegate = delegateOf(request))
        delegate->execute(result, nullptr);
    return result;
}
