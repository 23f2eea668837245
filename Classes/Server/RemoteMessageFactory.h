/*
 * Builds the texts that go out with calls to the server: small helpers turn single values into
 * JSON fragments, and the create methods put whole bodies together from their arguments. The
 * methods are static, so callers need no instance. Since the server goes by position, a builder
 * and the server's method must agree on the order of the values as well as on their kind. Where a
 * secured and an unsecured builder stand side by side, they serve two forms of the same request.
 */
#pragma once

#include "Classes/Model/Messages/EventMessageData.h"
#include "Engine/Forward.h"

// These classes appear below only as pointers, so a declaration is enough here; code that looks
// inside them has to include their headers itself.
class Credentials;
class GameZone;
class LotteryCardPropertiesMessage;
class LotteryMessage;
class PlayLotteryResult;

/// The parameters of the server's methods: JSON arrays that the server reads by position, and a few JSON objects for
/// the plain form of a request.
///
/// Texts are escaped here, once. Arguments that arrive escaped, or as JSON, say so in their names.
class RemoteMessageFactory : public engine::Object {
public:
    using String = engine::String;

    // Values; null for null and for the text "null".

    /// Between quotes, as it is.
    static const char* getCString(const String* text);
    /// Without quotes, escaped that many times.
    static const char* getCStringEscaped(const String* text, int times);
    /// The same for the quoted text.
    static const char* getCStringEscaped(const char* text, int times);
    /// Escaped, then between quotes.
    static const char* getCStringQuoted(const String* text);
    // The words go without quotes, so that JSON reads a boolean and not a text. Both are literals,
    // so the pointer stays valid for as long as the program runs.
    static const char* getBool(bool flag) { return flag ? "true" : "false"; }
    static const char* getSCNAppUniqueKey();

    /// The elements as JSON.
    static String* createArrayBasedRequestBody(const engine::Array* array);
    /// One text: the dictionary as JSON.
    static String* createPayloadBasedRequestBody(const engine::Dictionary* dictionary);

    // Login and player

    static String* createLoginBody(const Credentials* credentials);
    static String* createUpdatePlayerBody();
    static String* createUpdatePlayerBody(const String* key, bool flag);
    // The number has a method name of its own. Given to createUpdatePlayerBody, an int such as 5
    // would compile, turn into a bool and arrive as true.
    static String* createUpdatePlayerBodyInt(const String* key, int value);
    // The caller escapes the settings beforehand. A second escaping would add backslashes that the
    // server then reads as part of the text.
    static String* createUpdateDeviceSettingsBody(const String* escapedSettings);
    static String* createWriteErrorMessageBody(const String* escapedDetails);
    // The value is ready JSON, so a text has to bring its own quotes, while a number or an object
    // goes in as it stands.
    static String* createSetStateFieldBody(int zoneId, const String* field, const String* json);
    static String* createPlayerEmailStatusRequestBody();
    static String* createUpdatePlayerPersonalInfoRequestBody(const String* first, const String* second,
                                                             const String* third);
    static String* createGetPendingRequests();
    static String* createReportConnectionIssuesRequest(int zoneId);

    // Spins

    static String* createOpenZoneBody(const GameZone* zone);
    static String* createPlayLotteryBody(const LotteryMessage* message);
    static String* createSpinsBody(int zoneId, int lines, const PlayLotteryResult* tailCard);
    static String* createUpdateLotteryCardPropertiesMessageBody(const LotteryCardPropertiesMessage* message);
    static String* createSettleGameLotteryRewardBody(int zoneId);
    // The spins arrive escaped. The count travels beside the array, and nothing in the signature
    // ties it to the array's length.
    static String* createSettleQueuedGameLotteryRewardBody(int zoneId, const engine::Array* escapedSpins, int count);
    // The lottery's id is a long long, which has at least 64 bits on every platform. The last
    // object is taken without const, unlike the accumulator.
    static String* createPlayDynamicLotteryBody(long long lotteryId, const String* lotteryType,
                                                const EventMessageData_::Accumulator* accumulator,
                                                const String* messageName, engine::Object* extra);
    static String* createGetJackpotInfoBody(long long timestamp, const engine::Array* zones);
    static String* createDispatchEventBody(const String* name);
    static String* createDispatchGameEventBody(const String* name, bool flag);

    // Bonuses and promotions

    static String* createDailyBonusBody(const String* name);
    static String* createDynamicBonusBody(const String* name);
    // A long has 32 bits on some platforms, so there a value above 2147483647 does not fit.
    static String* createPlayRouletteBonus(int zoneId, long value);
    static String* createSettleBonusBody(int zoneId, long value, int step);
    static String* createSettleAdRewardBody(int zoneId, const String* first, const String* second);
    static String* createBonusDistributionListRequestBody(const String* name);
    static String* createClaimEntitimentHiddenGift(int id);
    static String* createPublishCouponBody(const String* name);
    static String* createClaimCouponBody(const String* guid);
    static String* createUpdateVaveDeroClick();
    static String* createUpdatePromotionActivity(const String* first, const String* second);
    static String* createGetCurrentPunchProgramBody();
    static String* createDrawPunchCollectionAndCardBody(int id);
    static String* createAcknowledgeExpirationBody(int type);
    static String* createSetPunchBody();
    static String* createSettlePunchProgramRewardBody(int prize);

    // Friends and leaderboards

    static String* createGetTopPlayersBody(int amount, const String* rank, bool isSCNLimited);
    // Takes the same arguments as createGetTopPlayersBody, for the plain form of the request.
    static String* createGetTopPlayersBodyUnsecured(int amount, const String* rank, bool isSCNLimited);
    static String* createGetFriendsInGameBody();
    static String* createWhoIsTheKingBody();
    // An int and a bool convert into each other silently: called with true and 2 in place of 2 and
    // true, this compiles and gets option 1 and flag true.
    static String* createAcceptGiftBody(const String* requestId, int option, bool flag);
    static String* createSendGiftRequest(const engine::Array* receivers, const ZuvPlayer* sender,
                                         const String* requestText, long long giftId, const String* giftName);
    static String* createDeleteRequestBody(const String* id);
    static String* createGetTodaySentRequestReceiversBody(long value, const String* name);
    static String* createFavouriteGamesRequestBody(const String* list);

    // Tournaments

    static String* createGetTournamentsGameZoneInfoRequestBody(int zoneId);
    static String* createGetTournamentsLobbyInfoRequestBody();
    static String* createGetTournamentsWinHistoryRequestBody(int first, int second);
    static String* createSettleTournamentRewardBody(const String* token);

    // Social cashback

    static String* createPollDataBodySecured(long mask, const String* parameters);
    static String* createPollDataBodyUnsecured(long mask, const String* parameters);
    static String* createSettleSocialCashbackMiniGameBodySecured(const String* id);
    static String* createSettleSocialCashbackMiniGameBodyUnsecured(const String* id);
    static String* createPlaySocialCashbackMiniGameRoundBodySecured(const String* id, int potId, int lastRoundId,
                                                                    bool autoPlay);
    // Unlike the secured form, this one takes no autoPlay, so that choice cannot be passed on
    // here.
    static String* createPlaySocialCashbackMiniGameRoundBodyUnsecured(const String* id, int potId, int lastRoundId);
    static String* createPlaySocialCashbackMiniGameStatusSecured(const String* id, const String* status);
    static String* createPlaySocialCashbackMiniGameStatusUnsecured(const String* id, const String* status);
    // Resuming has a secured form only; there is no unsecured counterpart in this class.
    static String* createResumeSocialCashbackMiniGameStatusSecured(const String* id);
};
