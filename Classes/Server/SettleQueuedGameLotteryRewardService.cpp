/*
 * Gathers the cards of played spins into a bulk and has the server settle one bulk after the
 * other. A new card is stored at once; closeBulk() turns the stored cards into a request body in
 * the outbox, sendNext() sends the first body that is due, and handleResponseData() decides
 * whether it is done, sent again or kept. While inFlight is set, no other bulk leaves. A lost
 * connection suspends the queue until the timer, a full bulk or the network wakes it. Delegates
 * wait in one list and are answered together.
 */
#include "Classes/Server/SettleQueuedGameLotteryRewardService.h"

#include "Classes/Model/Parsers/SettleParsers.h"
#include "Classes/Server/RemoteMessageFactory.h"
#include "Classes/Server/SecuredMethods/EncryptorAES.h"
#include "Classes/Server/SecuredMethods/SecuredMethods.h"
#include "Classes/Utils/Text/JSONUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/UserDefault.h"
#include "Engine/Math/Truncated.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Array;
using engine::Dictionary;
using engine::log;
using engine::String;
using engine::UserDefault;
using Code = ServerAPIResultCode;

namespace {

// bulkKey is the entry in the user defaults; the five keys below it are fields of the JSON that is
// enciphered there.
constexpr const char* bulkKey = "STORED_TEMP_QUEUED_SETTLE_PARAMS_KEY";
constexpr const char* cardsKey = "STORED_TEMP_USED_CARDS_KEY";
constexpr const char* zoneKey = "STORED_TEMP_GAME_ZONE_KEY";
constexpr const char* cardsLeftKey = "STORED_TEMP_CARDS_LEFT_KEY";
constexpr const char* bulkSizeKey = "STORED_TEMP_SETTLE_BULK_SIZE_KEY";
constexpr const char* ownerKey = "STORED_TEMP_OWNER_KEY";
constexpr const char* prefix = "<SettleQueuedGameLotteryRewardService>";

std::string stored(const char* key) {
    return UserDefault::sharedUserDefault()->getStringForKey(key);
}

void store(const char* key, const std::string& text) {
    UserDefault::sharedUserDefault()->setStringForKey(key, text);
}

/// The body for this attempt: "%i" at its end is the only placeholder, the rest is the server's own text. Earlier
/// versions have stored the options of a card with quotes that nobody could read.
String* withAttempt(const String* body, int attempt) {
    std::string text = body->getText();
    // Turns {\"IsMaxTotalBet\" into {\\\"IsMaxTotalBet\\\", one level of escaping deeper. Text
    // that is right already has two more backslashes after the brace, doesn't match and stays as
    // it is.
    for (const std::string name : {"IsMaxTotalBet", "IsSuggestedTotalBet"})
        StringUtils::replaceAll(text, R"({\")" + name + R"(\")", R"({\\\")" + name + R"(\\\")");
    // Searched from the end, so that a "%i" within a card's own text is left alone. For attempt 1
    // the last "%i" becomes "1".
    if (const auto place = text.rfind("%i"); place != std::string::npos)
        text.replace(place, 2, std::to_string(attempt));
    return String::create(std::move(text));
}

}  // namespace

SettleQueuedGameLotteryRewardService::~SettleQueuedGameLotteryRewardService() = default;

String* SettleQueuedGameLotteryRewardService::cardPOCOStringForCard(const PlayLotteryResult* card) {
    const auto* spin = card->getPlayLotteryCallback();
    const auto text = [](const String* value) {
        return value ? RemoteMessageFactory::getCStringEscaped(value, 2) : "";
    };
    // The quotes carry a backslash because the card becomes a string within the request's JSON.
    // The arguments must keep the order of the format.
    return String::createWithFormat(
        "{\\\"CardId\\\":\\\"%s\\\",\\\"BetLines\\\":%d,\\\"Bet\\\":%lld,\\\"WinValue\\\":%lld,\\\"BonusWinValue\\\":%"
        "lld,"
        "\\\"XpPoints\\\":%lld,\\\"CustomOptions\\\":\\\"%s\\\",\\\"LuckySauce\\\":\\\"%s\\\",\\\"LuckyBean\\\":\\\"%"
        "s\\\"}",
        text(spin->getGuid()), spin->getBetLines(), engine::truncated(spin->getBet()),
        engine::truncated(spin->getWinValue()), engine::truncated(spin->getBonusWinValue()),
        engine::truncated(spin->getPoints()), text(spin->getCustomOptions()), text(spin->getLuckySauce()),
        text(spin->getLuckyBean()));
}

// ---- Playing

void SettleQueuedGameLotteryRewardService::settleQueuedGameLotteryReward(int newZoneId, PlayLotteryResult* spin,
                                                                         int newCardsLeft, int newSettleBulkSize,
                                                                         int pollingInterval, Delegate* delegate) {
    // Zone 0 leaves the game as it is. Another zone or player closes the bulk, since a body has
    // one zone and one owner. On the first call after a launch zoneId is still 0: the stored cards
    // join the queue, but don't leave from here.
    if (newZoneId != 0 && (newZoneId != zoneId || cardsOwner != OwningPlayer::latest())) {
        closeBulk();  // what the last game left, or the last launch
        if (zoneId != 0)
            startQueuedRequests(delegate);
        zoneId = newZoneId;
        cardsOwner = OwningPlayer::latest();
        usedCards = Array::create();
    }
    if (spin) {
        settleBulkSize = newSettleBulkSize;
        cardsLeft = newCardsLeft;
        if (!usedCards)
            usedCards = Array::create();
        usedCards->addObject(cardPOCOStringForCard(spin));
        // closeBulk() reads the stored text, not usedCards, so the card must be stored before the
        // bulk is sent below.
        storeCurrentUsedCardPOCOS();
    }
    auto* scheduler = engine::Director::sharedDirector()->getScheduler();
    scheduler->unscheduleSelector(&SettleQueuedGameLotteryRewardService::timerDidFire, this);
    scheduler->scheduleSelector(&SettleQueuedGameLotteryRewardService::timerDidFire, this,
                                static_cast<float>(pollingInterval), false);
    // With a bulk size of 5 the fifth card sends the bulk, or a later one if the fifth has a bonus
    // win. max() keeps a negative size from becoming a huge unsigned number that no bulk would
    // reach.
    if (spin && usedCards->count() >= static_cast<unsigned>(std::max(0, settleBulkSize)) &&
        spin->getPlayLotteryCallback()->getBonusWinValue() == 0)
        restoreSettleRequestBodies(delegate);
}

// Repeats until nothing is left to settle: a bulk in flight makes it wait for another round, cards
// that are left are sent, and with neither it leaves the scheduler.
void SettleQueuedGameLotteryRewardService::timerDidFire(float) {
    isSuspended = false;
    if (!inFlight && hasUnsettledCards())
        return restoreSettleRequestBodies(nullptr);
    if (!inFlight)
        engine::Director::sharedDirector()->getScheduler()->unscheduleSelector(
            &SettleQueuedGameLotteryRewardService::timerDidFire, this);
}

// ---- What is stored

void SettleQueuedGameLotteryRewardService::storeCurrentUsedCardPOCOS() const {
    auto* bulk = Dictionary::create();
    bulk->setObject(usedCards, cardsKey);
    bulk->setObject(String::create(std::to_string(zoneId)), zoneKey);
    bulk->setObject(String::create(std::to_string(cardsLeft)), cardsLeftKey);
    bulk->setObject(String::create(std::to_string(settleBulkSize)), bulkSizeKey);
    bulk->setObject(String::create(std::to_string(cardsOwner.getUserId())), ownerKey);
    const String json(JSONUtils::makeJSONValue(bulk));
    if (const auto* enciphered = EncryptorAES::encryptAES(&json))
        store(bulkKey, enciphered->getText());
}

void SettleQueuedGameLotteryRewardService::closeBulk() {
    const String enciphered(stored(bulkKey));
    const auto* json = EncryptorAES::decryptAES(&enciphered);
    const auto* bulk = json ? jsonObjectFrom(json->getCString()) : nullptr;
    const auto* cards = AbstractJsonParser::getArray(bulk, cardsKey);
    const int storedZone = AbstractJsonParser::getInt(bulk, zoneKey, 0);
    if (!cards || cards->isEmpty() || storedZone == 0 || !AbstractJsonParser::hasKey(bulk, cardsLeftKey))
        return;
    auto* body = RemoteMessageFactory::createSettleQueuedGameLotteryRewardBody(
        storedZone, cards, AbstractJsonParser::getInt(bulk, cardsLeftKey, 0));
    // The owner is the stored one, as somebody else may be logged in by now.
    const auto owner = OwningPlayer::stored(AbstractJsonParser::getLongLong(bulk, ownerKey, 0));
    if (!bulks.find(body, owner))  // it is there when the program ended between these two steps
        bulks.add(body, owner);
    store(bulkKey, "");
    // Otherwise the next card would be stored together with those already queued, and they would
    // be sent twice.
    usedCards = Array::create();
}

// ---- Sending

void SettleQueuedGameLotteryRewardService::restoreSettleRequestBodies(Delegate* delegate) {
    closeBulk();
    bulks.retryRefused();
    if (const auto count = bulks.getDue().size())
        log("%s Restored %i settle requests from local device", prefix, static_cast<int>(count));
    else
        log("%s No stored settle requests on local device", prefix);
    // Still suspended, sendNext() would send nothing and answer the delegate with null.
    isSuspended = false;
    startQueuedRequests(delegate);
}

void SettleQueuedGameLotteryRewardService::startQueuedRequests(Delegate* delegate) {
    if (delegate)
        callers.emplace_back(delegate);
    if (!inFlight)
        sendNext();
}

void SettleQueuedGameLotteryRewardService::sendNext() {
    const auto due = bulks.getDue();
    if (due.empty() || !isOnline || isSuspended)
        return answerCallers(nullptr);
    inFlight = due.front();
    Outbox::send(inFlight);
    // The request has no delegate of its own, because answerCallers() tells those who wait. The
    // cast gives the template a type to deduce, which a bare nullptr doesn't have.
    executeSecuredRequest(SecuredMethods::SETTLE_SPINS, withAttempt(inFlight->getText(), attempts),
                          static_cast<Delegate*>(nullptr));
}

// The list is emptied before the first delegate runs. One that starts the queue again enters a new
// list and doesn't disturb this loop.
void SettleQueuedGameLotteryRewardService::answerCallers(SettleQueuedGameLotteryRewardResult* result) {
    for (const auto& caller : std::exchange(callers, {}))
        caller->execute(result);
}

unsigned SettleQueuedGameLotteryRewardService::getQueueCount() const {
    return isSuspended ? 0 : static_cast<unsigned>(bulks.getDue().size()) + (inFlight ? 1 : 0);
}

/// Without an answer the bulk stays: its wins are the player's. One that the server won't have blocks no other.
void SettleQueuedGameLotteryRewardService::keepBulk(Outbox::Entry* bulk, SettleQueuedGameLotteryRewardResult* result) {
    const auto* info = result->getResultInfo();
    const bool isOthers = info->getRequest()->getOwner().hasLeft();
    // Failing to reach the server counts as a lost connection when there is no HTTP code either.
    // With a 503, say, this bulk is refused and the queue goes on; a lost connection suspends the
    // whole queue.
    const bool isConnectionLost = !isOthers && result->isFailedToReach() && info->getHttpResponseCode() == 0;
    bulks.end(bulk, isOthers || isConnectionLost ? Outbox::Answer::Unheard : Outbox::Answer::Refused);
    attempts = 0;
    isSuspended = isConnectionLost;
    if (!isOthers)
        answerCallers(result);
    // A delegate may have started the queue just now; a second bulk mustn't leave beside that one.
    if (!inFlight)
        sendNext();
}

bool SettleQueuedGameLotteryRewardService::hasUnsettledCards() const {
    return inFlight || (usedCards && !usedCards->isEmpty()) || !bulks.getDue().empty();
}

ServerAPIResult* SettleQueuedGameLotteryRewardService::handleResponseData(ServerAPIResultInfo* info, String* text,
                                                                          ServerAPIServiceRequest*) {
    using Parser = SettleQueuedGameLotteryRewardParser;
    constexpr int sendAgain = 3, mostAttempts = 2;
    // Cleared first, since the steps below may put the next bulk there.
    const auto sent = std::exchange(inFlight, nullptr);
    auto* result = SettleQueuedGameLotteryRewardResult::create(info);
    if (info->getResultCode() == Code::Success) {
        const char* json = text ? text->getCString() : "{}";
        result->setStatusCode(Parser::parseStatusCode(json));
        result->setTournamentInfo(Parser::parseTournaments(json));
        result->setJackpots(Parser::parseJackpots(json));
        const auto* zone = Parser::parsePlayerZone(json);
        result->setPlayer(zone ? zone->getPLayer() : nullptr);
        // An answer without a player zone counts as failed, but a status code read from it still
        // counts below.
        if (!zone)
            info->setResultCode(Code::EmptyResponse);
    }

    const bool isSuccess = info->getResultCode() == Code::Success;
    if (!isSuccess && result->getStatusCode() == 0) {
        keepBulk(sent, result);
        return result;
    }
    // A successful answer with status 3 sends the bulk again without a limit. A failed one does so
    // while attempts is below 2: starting from 0, the first two raise it to 1 and 2, and the third
    // ends the bulk as taken. The count goes up inside the log call, so that line can't simply be
    // dropped.
    if (result->getStatusCode() == sendAgain && (isSuccess || attempts < mostAttempts)) {
        log("%s Request attempt #%i failed", prefix, ++attempts);
        bulks.end(sent, Outbox::Answer::Unheard);
    } else {
        if (isSuccess)
            log("%s Request successful (status code %i)", prefix, result->getStatusCode());
        else
            log("%s Request failed after %i attemtps (status code %i)", prefix, attempts, result->getStatusCode());
        if (result->getStatusCode() != sendAgain)
            attempts = 0;
        bulks.end(sent, Outbox::Answer::Taken);
    }
    if (bulks.getDue().empty())
        answerCallers(result);
    else
        sendNext();
    return result;
}

void SettleQueuedGameLotteryRewardService::deviceManagerInternetConnectionTypeChanged(InternetConnectionType type) {
    if (type == InternetConnectionTypeUnknown)
        return;
    attempts = 0;
    isOnline = type != InternetConnectionTypeOffline;
    if (!isOnline)
        return;
    isSuspended = false;
    bulks.retryRefused();
    // Sends the bulks that are queued; the cards of the open bulk wait for the timer or for a full
    // bulk.
    startQueuedRequests(nullptr);
}
