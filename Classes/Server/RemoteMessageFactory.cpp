/*
 * Writes the bodies of the server's requests as JSON text. Most are arrays, where the place of a
 * value is its only name, so order and count are part of the format; the unsecured ones are
 * objects with named keys and the app key. Texts go through helpers that differ in what they add:
 * quoted for a plain argument, getCString for one that is escaped already, inner for one inside
 * JSON that is itself sent as text. Formats and arguments have to match in number and type, as
 * with printf.
 */
#include "Classes/Server/RemoteMessageFactory.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Player/ZuvPlayer.h"
#include "Classes/Model/Results/SpinResults.h"
#include "Classes/Model/Rounds/PlayLotteryCallback.h"
#include "Classes/Server/Credentials.h"
#include "Classes/Server/LotteryMessages.h"
#include "Classes/Utils/Configuration/BuildSettings.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Text/JSONUtils.h"
#include "Classes/Utils/Text/StringUtils.h"

using engine::Array;
using engine::String;

// The pointer belongs to the String made here and lasts no longer than that object, so it should
// be used at once, as in a format. Returning the parameter's own characters would leave a dangling
// pointer.
static const char* kept(std::string text) {
    return String::create(std::move(text))->getCString();
}

// The text "null" counts as no text at all, so the helpers that ask here write it as a bare null.
static bool isNull(const String* text) {
    return !text || text->getText() == "null";
}

static std::string escaped(std::string text) {
    // Backslashes come first. The other way round, the backslash put before a quote would be
    // doubled in its turn, and a"b would become a\\"b instead of a\"b.
    StringUtils::replaceAll(text, "\\", "\\\\");
    StringUtils::replaceAll(text, "\"", "\\\"");
    return text;
}

// Adds quotes but escapes nothing, so the text must already be fit to stand in a JSON string. A
// missing text gives null without quotes.
const char* RemoteMessageFactory::getCString(const String* text) {
    return isNull(text) ? "null" : kept("\"" + text->getText() + "\"");
}

// Adds no quotes. times is the number of strings the text is nested in: a quote mark becomes \"
// after one round and \\\" after two, as the second round also doubles the backslash of the first.
const char* RemoteMessageFactory::getCStringEscaped(const String* text, int times) {
    if (isNull(text))
        return "null";
    std::string result = text->getText();
    for (int time = 0; time < times; ++time)
        result = escaped(std::move(result));
    return kept(std::move(result));
}

const char* RemoteMessageFactory::getCStringEscaped(const char* text, int times) {
    // Quotes go on before the escaping, so they are escaped as well: abc with one round gives
    // \"abc\". A null passes both steps and comes out as a bare null. The result doesn't point
    // into the two locals, which end with this method.
    const String plain(text ? text : "null");
    const String quotedText(getCString(&plain));
    return getCStringEscaped(&quotedText, times);
}

const char* RemoteMessageFactory::getCStringQuoted(const String* text) {
    return JSONUtils::escapeString(text, 1);
}

// Comes with its quotes, or as a bare null, so formats must not add any.
const char* RemoteMessageFactory::getSCNAppUniqueKey() {
    return getCString(IocContainer::currentGeneralConfiguration()->getSCNAppUniqueKey());
}

/// A text argument.
static const char* quoted(const String* text) {
    return RemoteMessageFactory::getCStringQuoted(text);
}

/// A text inside a JSON object that is a text itself.
static const char* inner(const String* text) {
    // The char overload is the one that adds quotes, here in escaped form: M1 gives \"M1\" and
    // null stays bare.
    return RemoteMessageFactory::getCStringEscaped(text ? text->getCString() : nullptr, 1);
}

static std::string joined(const Array* texts) {
    std::string list;
    // Even an empty text leaves its quotes in the list, so an empty list does mean the first
    // element. 11 and 12 give "11","12"; no array gives an empty text.
    if (texts)
        for (const auto* text : texts->all<String>())
            list.append(list.empty() ? "\"" : ",\"").append(text->getText()).append("\"");
    return list;
}

String* RemoteMessageFactory::createArrayBasedRequestBody(const Array* array) {
    return String::create(array ? JSONUtils::makeJSONValue(array) : "[]");
}

String* RemoteMessageFactory::createPayloadBasedRequestBody(const engine::Dictionary* dictionary) {
    if (!dictionary)
        return String::create("[\"null\"]");
    // The object travels as one argument that is itself text: {"a":1} becomes ["{\"a\":1}"].
    const String json(JSONUtils::makeJSONValue(dictionary));
    return String::createWithFormat("[%s]", quoted(&json));
}

// ---- Login and player

String* RemoteMessageFactory::createUpdatePlayerBody() {
    return String::create("[\"dummy\",null]");
}

String* RemoteMessageFactory::createUpdatePlayerBody(const String* key, bool flag) {
    return String::createWithFormat("[%s,%s]", quoted(key), getBool(flag));
}

String* RemoteMessageFactory::createUpdatePlayerBodyInt(const String* key, int value) {
    return String::createWithFormat("[%s,%d]", quoted(key), value);
}

String* RemoteMessageFactory::createUpdateDeviceSettingsBody(const String* escapedSettings) {
    return String::createWithFormat("[%s]", getCString(escapedSettings));
}

String* RemoteMessageFactory::createWriteErrorMessageBody(const String* escapedDetails) {
    return String::createWithFormat("[%s,\"Mobile\"]", getCString(escapedDetails));
}

String* RemoteMessageFactory::createSetStateFieldBody(int zoneId, const String* field, const String* json) {
    return String::createWithFormat("[%d,%s,%s]", zoneId, quoted(field), json ? json->getCString() : "null");
}

String* RemoteMessageFactory::createPlayerEmailStatusRequestBody() {
    return String::create("[]");
}

String* RemoteMessageFactory::createUpdatePlayerPersonalInfoRequestBody(const String* first, const String* second,
                                                                        const String* third) {
    return String::createWithFormat("[%s, %s, %s]", quoted(first), quoted(second), quoted(third));
}

String* RemoteMessageFactory::createGetPendingRequests() {
    return String::create("[]");
}

String* RemoteMessageFactory::createReportConnectionIssuesRequest(int zoneId) {
    return String::createWithFormat("[%d]", zoneId);
}

// ---- Spins

String* RemoteMessageFactory::createOpenZoneBody(const GameZone* zone) {
    return String::createWithFormat("[%d,null]", zone->getZoneId());
}

String* RemoteMessageFactory::createPlayLotteryBody(const LotteryMessage* message) {
    // With PLAY_LOTTERY_CHEAT_ENABLED the cheat text takes the place of the message's round
    // options. Either one gets quotes but no escaping.
    const String cheat(PLAY_LOTTERY_CHEAT);
    return String::createWithFormat("[%d,%.6f,%lld,%s]", message->getGameZone()->getZoneId(), message->getBet(),
                                    message->getCards(),
                                    getCString(PLAY_LOTTERY_CHEAT_ENABLED ? &cheat : message->getRoundOptions()));
}

String* RemoteMessageFactory::createSettleGameLotteryRewardBody(int zoneId) {
    return String::createWithFormat("[%d]", zoneId);
}

String* RemoteMessageFactory::createGetJackpotInfoBody(long long timestamp, const engine::Array* zones) {
    // Zones are sent as texts in an inner array, as in [5,["11","12"]]; a null array gives an
    // empty one.
    return String::createWithFormat("[%lld,[%s]]", timestamp, joined(zones).c_str());
}

String* RemoteMessageFactory::createDispatchEventBody(const String* name) {
    return String::createWithFormat("[%s]", quoted(name));
}

String* RemoteMessageFactory::createDispatchGameEventBody(const String* name, bool flag) {
    return String::createWithFormat("[%s,%s]", quoted(name), getBool(flag));
}

// ---- Bonuses and promotions

String* RemoteMessageFactory::createDailyBonusBody(const String* name) {
    return String::createWithFormat("[%s]", quoted(name));
}

String* RemoteMessageFactory::createDynamicBonusBody(const String* name) {
    return String::createWithFormat("[%s]", quoted(name));
}

String* RemoteMessageFactory::createSettleBonusBody(int zoneId, long value, int step) {
    return String::createWithFormat("[%d,%ld,%d]", zoneId, value, step);
}

String* RemoteMessageFactory::createSettleAdRewardBody(int zoneId, const String* first, const String* second) {
    return String::createWithFormat("[%d,%s,%s]", zoneId, JSONUtils::makeJSONValue(first),
                                    JSONUtils::makeJSONValue(second));
}

String* RemoteMessageFactory::createBonusDistributionListRequestBody(const String* name) {
    return String::createWithFormat("[%s]", quoted(name));
}

String* RemoteMessageFactory::createClaimEntitimentHiddenGift(int id) {
    return String::createWithFormat("[%d]", id);
}

String* RemoteMessageFactory::createPublishCouponBody(const String* name) {
    return String::createWithFormat("[%s]", quoted(name));
}

String* RemoteMessageFactory::createClaimCouponBody(const String* guid) {
    return String::createWithFormat("[%s]", quoted(guid));
}

String* RemoteMessageFactory::createUpdateVaveDeroClick() {
    return String::create("[]");
}

String* RemoteMessageFactory::createUpdatePromotionActivity(const String* first, const String* second) {
    return String::createWithFormat("[%s,%s]", quoted(first), quoted(second));
}

String* RemoteMessageFactory::createGetCurrentPunchProgramBody() {
    return String::create("[]");
}

String* RemoteMessageFactory::createAcknowledgeExpirationBody(int type) {
    return String::createWithFormat("[%d]", type);
}

String* RemoteMessageFactory::createSetPunchBody() {
    return String::create("[]");
}

String* RemoteMessageFactory::createSettlePunchProgramRewardBody(int prize) {
    return String::createWithFormat("[%d]", prize);
}

// ---- Friends and leaderboards

String* RemoteMessageFactory::createGetTopPlayersBody(int amount, const String* rank, bool isSCNLimited) {
    return String::createWithFormat("[%d,%s,%s]", amount, quoted(rank), getBool(isSCNLimited));
}

String* RemoteMessageFactory::createGetTopPlayersBodyUnsecured(int amount, const String* rank, bool isSCNLimited) {
    // The same three values as in the array form, but named, with the app key as a fourth.
    return String::createWithFormat("{\"iAmount\":%d,\"iRank\":%s,\"iIsSCNLimited\":%s,\"iSCNAppUniqueKey\":%s}",
                                    amount, quoted(rank), getBool(isSCNLimited), getSCNAppUniqueKey());
}

String* RemoteMessageFactory::createGetFriendsInGameBody() {
    return String::create("[]");
}

String* RemoteMessageFactory::createWhoIsTheKingBody() {
    return String::create("[]");
}

String* RemoteMessageFactory::createDeleteRequestBody(const String* id) {
    return String::createWithFormat("[%s]", quoted(id));
}

String* RemoteMessageFactory::createGetTodaySentRequestReceiversBody(long value, const String* name) {
    return String::createWithFormat("[%ld,%s]", value, quoted(name));
}

String* RemoteMessageFactory::createFavouriteGamesRequestBody(const String* list) {
    // The whole list is one text argument, not a JSON array.
    return String::createWithFormat("[%s]", getCStringQuoted(list));
}

// ---- Tournaments

String* RemoteMessageFactory::createGetTournamentsGameZoneInfoRequestBody(int zoneId) {
    return String::createWithFormat("[%d]", zoneId);
}

String* RemoteMessageFactory::createGetTournamentsLobbyInfoRequestBody() {
    return String::create("[]");
}

String* RemoteMessageFactory::createGetTournamentsWinHistoryRequestBody(int first, int second) {
    return String::createWithFormat("[%d,%d]", first, second);
}

String* RemoteMessageFactory::createSettleTournamentRewardBody(const String* token) {
    return String::createWithFormat("[%s]", quoted(token));
}

// ---- Social cashback

String* RemoteMessageFactory::createPollDataBodySecured(long mask, const String* parameters) {
    return String::createWithFormat("[%ld, %s]", mask, getCStringQuoted(parameters));
}

String* RemoteMessageFactory::createPollDataBodyUnsecured(long mask, const String* parameters) {
    return String::createWithFormat("{\"iMask\":%ld, \"iParams\":%s, \"iSCNAppUniqueKey\":%s}", mask,
                                    getCStringQuoted(parameters), getSCNAppUniqueKey());
}

String* RemoteMessageFactory::createSettleSocialCashbackMiniGameBodySecured(const String* id) {
    // The argument is a JSON object sent as text, hence the escaped quotes inside it. With M1 the
    // body is ["{\"MiniGameId\":\"M1\"}"]; inner supplies the quotes around M1.
    return String::createWithFormat("[\"{\\\"MiniGameId\\\":%s}\"]", inner(id));
}

String* RemoteMessageFactory::createSettleSocialCashbackMiniGameBodyUnsecured(const String* id) {
    // The same text as in the secured form, under iPayload; the app key stands outside it, one
    // level up, and so isn't escaped.
    return String::createWithFormat("{\"iPayload\":\"{\\\"MiniGameId\\\":%s}\", \"iSCNAppUniqueKey\":%s}", inner(id),
                                    getSCNAppUniqueKey());
}

String* RemoteMessageFactory::createPlaySocialCashbackMiniGameRoundBodySecured(const String* id, int potId,
                                                                               int lastRoundId, bool autoPlay) {
    return String::createWithFormat(
        "[\"{\\\"MiniGameId\\\":%s, \\\"PotId\\\": %d, \\\"LastRoundId\\\": %d, \\\"AutoPlay\\\":%s}\"]", inner(id),
        potId, lastRoundId, getBool(autoPlay));
}

String* RemoteMessageFactory::createPlaySocialCashbackMiniGameRoundBodyUnsecured(const String* id, int potId,
                                                                                 int lastRoundId) {
    return String::createWithFormat(
        "{\"iPayload\":\"{\\\"MiniGameId\\\":%s, \\\"PotId\\\": %d, \\\"LastRoundId\\\": %d}\", "
        "\"iSCNAppUniqueKey\":%s}",
        inner(id), potId, lastRoundId, getSCNAppUniqueKey());
}

String* RemoteMessageFactory::createPlaySocialCashbackMiniGameStatusSecured(const String* id, const String* status) {
    return String::createWithFormat("[\"{\\\"MiniGameId\\\":%s, \\\"Status\\\": %s }\"]", inner(id), inner(status));
}

String* RemoteMessageFactory::createPlaySocialCashbackMiniGameStatusUnsecured(const String* id, const String* status) {
    return String::createWithFormat(
        "{\"iPayload\":\"{\\\"MiniGameId\\\":%s, \\\"Status\\\": %s }\", \"iSCNAppUniqueKey\":%s}", inner(id),
        inner(status), getSCNAppUniqueKey());
}

String* RemoteMessageFactory::createResumeSocialCashbackMiniGameStatusSecured(const String* id) {
    // Resume is the text "true", not a boolean.
    return String::createWithFormat("[\"{\\\"MiniGameId\\\":%s, \\\"Resume\\\": \\\"true\\\"}\"]", inner(id));
}

// ---- Those with more to say

String* RemoteMessageFactory::createLoginBody(const Credentials* credentials) {
    // The order of the tests matters: credentials that depend on the device type use this form of
    // six values even if they are anonymous too. The last one, the ref, gets quotes but no
    // escaping, and is null when missing.
    if (credentials->isDependsOnDeviceType())
        return String::createWithFormat("[%d,%s,%s,%s,%s,%s]", credentials->getDeviceType(),
                                        quoted(credentials->getMvGDeviceId()), quoted(credentials->getDeviceToken()),
                                        quoted(credentials->getSCNMemberKey()),
                                        quoted(credentials->getSCNAccessToken()), getCString(credentials->getRef()));
    // A guest sends nothing but the guest id. It goes in without quotes, so the id has to be a
    // valid JSON value by itself.
    if (credentials->isAnonymous())
        return String::createWithFormat("[%s]", BuildSettings::guestUserId);
    return String::createWithFormat("[%s,%s,%s,%s,%s]", quoted(credentials->getMvGDeviceId()),
                                    quoted(credentials->getSCNMemberKey()), quoted(credentials->getSCNAccessToken()),
                                    quoted(credentials->getDeviceToken()), quoted(credentials->getMvGDeviceId()));
}

String* RemoteMessageFactory::createSpinsBody(int zoneId, int lines, const PlayLotteryResult* tailCard) {
    // Without a card, or with a card that has no callback, both texts are empty: zone 5 with 20
    // lines gives [5,20,"",""].
    const auto* spin = tailCard ? tailCard->getPlayLotteryCallback() : nullptr;
    const auto textOf = [](const String* text) { return text ? getCStringEscaped(text, 1) : ""; };
    return String::createWithFormat("[%i,%i,\"%s\",\"%s\"]", zoneId, lines, spin ? textOf(spin->getLuckySauce()) : "",
                                    spin ? textOf(spin->getLuckyBean()) : "");
}

String* RemoteMessageFactory::createUpdateLotteryCardPropertiesMessageBody(
    const LotteryCardPropertiesMessage* message) {
    const int zoneId = message->getGameZone()->getZoneId();
    // The reel's number travels in an array of one, as in [5,"InitReelIndicators",[2]]. Any other
    // message type is sent as a chosen scatter icon, so a new type needs a branch of its own
    // before the last return.
    if (message->getMessageType() == LotteryCardPropertiesMessageType::InitReelIndicators)
        return String::createWithFormat("[%d,\"InitReelIndicators\",[%d]]", zoneId, message->getReelChosen());
    return String::createWithFormat("[%d,\"ScatterSubIconChosen\",[%s]]", zoneId,
                                    quoted(message->getScatterSubIconChosen()));
}

String* RemoteMessageFactory::createSettleQueuedGameLotteryRewardBody(int zoneId, const Array* escapedSpins,
                                                                      int count) {
    // %%i leaves a %i in the finished text: the body is itself a format and isn't valid JSON until
    // a number has been put in. Zone 5, spins a and b and a count of 2 give [5,"[a,b]",2,%i]. The
    // spins sit inside quotes, so they must come escaped.
    return String::createWithFormat("[%i,\"[%s]\",%i,%%i]", zoneId,
                                    StringUtils::joinString(escapedSpins, ",")->getCString(), count);
}

String* RemoteMessageFactory::createPlayDynamicLotteryBody(long long lotteryId, const String* lotteryType,
                                                           const EventMessageData_::Accumulator* accumulator,
                                                           const String* messageName, engine::Object* extra) {
    // A missing text turns into the word null, which then stands inside quotes and is sent as a
    // text. times follows the depth: once for a plain argument, twice for the lottery type, a
    // string inside JSON that is text itself.
    const auto textOf = [](const String* text, int times) { return text ? getCStringEscaped(text, times) : "null"; };
    // Starts with a comma because it follows RewardLotteryId directly; without an accumulator it
    // stays empty and the object closes right there.
    std::string counter;
    if (accumulator)
        counter = engine::format(
            ",\\\"Accumulator\\\":{\\\"Id\\\":\\\"%lld\\\",\\\"Version\\\":\\\"%lld\\\",\\\"Goal\\\":\\\"%lld\\\"}",
            accumulator->getId(), static_cast<long long>(accumulator->getVersion()), accumulator->getGoal());
    // Type T, id 9, message M and neither accumulator nor extra give
    // ["M","{\"RewardLotteryType\":\"T\",\"RewardLotteryId\":9}","null"].
    return String::createWithFormat(
        "[\"%s\",\"{\\\"RewardLotteryType\\\":\\\"%s\\\",\\\"RewardLotteryId\\\":%lld%s}\",\"%s\"]",
        textOf(messageName, 1), textOf(lotteryType, 2), lotteryId, counter.c_str(),
        textOf(engine::cast<String>(extra), 1));
}

String* RemoteMessageFactory::createPlayRouletteBonus(int zoneId, long value) {
    // 0 stands for no value: in zone 5, 25 gives [5,25] and 0 gives [5,null].
    return value ? String::createWithFormat("[%d,%ld]", zoneId, value) : String::createWithFormat("[%d,null]", zoneId);
}

String* RemoteMessageFactory::createDrawPunchCollectionAndCardBody(int id) {
    // A negative id is sent as null; 0 is an ordinary id.
    return id >= 0 ? String::createWithFormat("[%d]", id) : String::create("[null]");
}

String* RemoteMessageFactory::createAcceptGiftBody(const String* requestId, int option, bool flag) {
    // -1 stands for no option. The text from std::to_string is a temporary, but it lives until the
    // whole call is done, so its characters can be passed.
    return String::createWithFormat("[%s,%s,%s]", quoted(requestId),
                                    option == -1 ? "null" : std::to_string(option).c_str(), getBool(flag));
}

String* RemoteMessageFactory::createSendGiftRequest(const Array* receivers, const ZuvPlayer* sender,
                                                    const String* requestText, long long giftId,
                                                    const String* giftName) {
    auto* ids = Array::create();
    auto* none = String::create("0");
    // joined reads its elements as String, so the receivers are first turned into number texts.
    for (auto* receiver : *receivers)
        ids->addObject(StringUtils::getNumericString(receiver, none));
    // Taken straight from the configuration, since getSCNAppUniqueKey would add quotes in the
    // middle of the adref value.
    const auto* key = IocContainer::currentGeneralConfiguration()->getSCNAppUniqueKey();
    // The object is JSON sent as text, so giftName is escaped twice. Receivers 11 and 12, key app,
    // sender 7, gift 3 named Hat and the text Hi give
    // [["11","12"],"Gift","{\"adref\":\"app_GiftAccept\",\"senderId\":7,\"giftId\":3,\"giftName\":\"Hat\"}","Hi"].
    return String::createWithFormat(
        "[[%s],\"Gift\",\"{\\\"adref\\\":\\\"%s_GiftAccept\\\",\\\"senderId\\\":%lld,\\\"giftId\\\":%lld,"
        "\\\"giftName\\\":\\\"%s\\\"}\",%s]",
        joined(ids).c_str(), key ? key->getCString() : "", sender->getUserId(), giftId,
        giftName ? getCStringEscaped(giftName, 2) : "", quoted(requestText));
}
