/*
 * Gathers the strings by which the client asks for the server's methods. SecuredMethodExecutor
 * sends such a string as iMethod inside the envelope, and the stub appends it to the server's
 * address. Only the value leaves the client, so a constant can be renamed freely, while a changed
 * value asks for a different method. Several constants are worded differently from their values,
 * so search for both when tracing a call.
 */
#pragma once

#include "Classes/Utils/Configuration/BuildSettings.h"
#include "Engine/Base/String.h"

/// The server's names for its methods, misspellings included, and where they are called.
struct SecuredMethods {
    /// Off: plain test requests in place of the envelope.
    static constexpr bool ENABLED = true;
    /// The endpoint for enciphered envelopes alone; calls go to API_METHOD_URL, which opens all kinds.
    static constexpr const char* URL = "SecuredMethodAES";
    /// The envelope's key: the codes of its 32 characters.
    static constexpr const char* SECRET = BuildSettings::envelopeSecret;

    /// These methods have a server of their own.
    static bool isTournamentsCall(const engine::String* methodName);

    // Login and player
    static constexpr const char* LOGIN = "Login";
    static constexpr const char* LOGIN_DEVICE = "LoginDevice";
    static constexpr const char* LOGIN_QUICK = "LoginQuick";
    static constexpr const char* UPDATE_PLAYER = "UpdatePlayerData";
    static constexpr const char* UPDATE_PLAYER_PERSONAL_INFO = "UpdatePlayerPersonalInfo";
    // "Pull" in the value, "POLL" in the constant; PollData below is a separate method.
    static constexpr const char* POLL_GAME_PLAYER = "PullGamePlayer";
    static constexpr const char* POLL_DATA = "PollData";
    static constexpr const char* GET_EMAIL_STATUS = "GetPlayerEmailStatus";
    static constexpr const char* SET_STATE_FIELD = "SetStateField";
    static constexpr const char* UPDATE_DEVICE_SETTINGS = "UpdateDeviceSettings";
    // The spelling "Extented" is part of the name that is sent.
    static constexpr const char* WRITE_ERROR_MESSAGE = "WriteErrorToElmahExtented";

    // Game play
    static constexpr const char* OPEN_ZONE = "OpenZone";
    static constexpr const char* PLAY_LOTTERY = "PlayLottery";
    // The value says that the round is forced to finish, where the constant speaks of a report.
    static constexpr const char* REPORT_INCOMPLETE_ROUND = "ForcedFinishRound";
    // Distinct from PlayLottery; the two values aren't interchangeable.
    static constexpr const char* PLAY_DYNAMIC_LOTTERY = "PlayDynamicLottery";
    static constexpr const char* SETTLE_LOTTERY_REWARD = "SettleGameLotteryReward";
    static constexpr const char* CREATE_SPINS = "CreateSpins";
    static constexpr const char* SETTLE_SPINS = "SettleSpins";
    static constexpr const char* UPDATE_LOTTERY_CARD_PROPERTIES = "UpdateLotteryCardProperties";
    static constexpr const char* GET_JACKPOT_INFO = "GetJackpotInfo";
    static constexpr const char* DISPATCH_EVENT = "DispatchEvent";
    static constexpr const char* DISPATCH_GAME_EVENT = "DispatchGameEvent";

    // Bonuses and promotions
    static constexpr const char* SETTLE_BONUS = "SettleBonus";
    static constexpr const char* PLAY_DYNAMIC_BONUS = "PlayDynamicBonus";
    // An alias: both constants hold "PlayDynamicBonus", so nothing that sees only the method's
    // name, such as a log or a comparison, can tell a daily bonus from another dynamic one.
    static constexpr const char* PLAY_DAILY_BONUS = PLAY_DYNAMIC_BONUS;
    static constexpr const char* PLAY_ROULETTE_BONUS = "PlayRouletteBonus";
    static constexpr const char* OPEN_BONUS_DISTRIBUTION_LIST = "OpenBonusDistributionList";
    static constexpr const char* SETTLE_BONUS_DISTRIBUTION_LIST = "SettleBonusDistributionList";
    static constexpr const char* SETTLE_AD_REWARD = "SettleAdReward";
    static constexpr const char* CLAIM_COUPON = "ClaimCoupon";
    // A method of its own beside ClaimCoupon, not a variant chosen by a parameter.
    static constexpr const char* CLAIM_COUPON_BY_GUID = "ClaimCouponByGuid";
    static constexpr const char* CLAIM_ENTITLEMENT_HIDDEN_GIFT = "ClaimEntitlementHiddenGift";
    static constexpr const char* PUBLISH_COUPON = "PublishCoupon";
    static constexpr const char* UPDATE_PROMOTION_ACTIVITY = "UpdatePromotionActivity";
    // Constant and value differ here, and it is the value that has to stay as it is.
    static constexpr const char* UPDATE_CHAT_LEAP_CLICK = "UpdateVaveDeroClick";

    // Store
    static constexpr const char* CREATE_CREDITS_ORDER = "CreateDeviceCreditsOrderExt";
    // The store's names are irregular: creating an order has the endings "Ext" and "JSON",
    // updating one has no ending or "JSON".
    static constexpr const char* CREATE_CREDITS_ORDER_JSON = "CreateDeviceCreditsOrderJSON";
    static constexpr const char* UPDATE_CREDITS_ORDER = "UpdateDeviceCreditsOrder";
    static constexpr const char* UPDATE_CREDITS_ORDER_JSON = "UpdateDeviceCreditsOrderJSON";
    static constexpr const char* SET_PRODUCT_CONSUMED = "SetDeviceProductConsumedJSON";

    // Friends and gifts
    static constexpr const char* ACCEPT_GIFT = "AcceptGift";
    static constexpr const char* CREATE_REQUEST = "CreateRequest";
    static constexpr const char* DELETE_REQUEST = "DeleteRequest";
    static constexpr const char* GET_PENDING_REQUESTS = "GetPendingRequests";
    static constexpr const char* GET_FRIENDS_IN_GAME = "GetFriendsInGame";
    // The value speaks of requests sent today; the constant leaves out "Sent" and adds "Friends".
    static constexpr const char* GET_TODAY_FRIENDS_REQUEST_RECEIVERS = "GetTodaySentRequestReceivers";
    static constexpr const char* GET_TOP_PLAYERS = "GetTopPlayers";
    static constexpr const char* WHO_IS_THE_KING = "WhoIsTheKing";

    // Tournaments
    static constexpr const char* TOURNAMENTS_GAME_ZONE_INFO = "GetTournamentGameZoneInfo";
    static constexpr const char* TOURNAMENTS_LOBBY_INFO = "GetTournamentsLobbyInfo";
    // Nothing in this value shows that it belongs to the tournaments, which is why
    // isTournamentsCall compares with a list and not with a prefix.
    static constexpr const char* TOURNAMENTS_PLAYER_RESULT = "RewardPlayer";
    static constexpr const char* TOURNAMENTS_SETTLE_REWARD = "SettleTournamentReward";
    // The value has "Win" in the singular and no mention of tournaments.
    static constexpr const char* TOURNAMENTS_WINS_HISTORY = "GetPlayerWinHistory";

    // Punch cards
    static constexpr const char* GET_CURRENT_PUNCH_PROGRAM = "GetCurrentPunchProgram";
    static constexpr const char* SET_PUNCH = "SetPunch";
    static constexpr const char* DRAW_PUNCH_COLLECTION_AND_CARD = "DrawPunchCollectionAndCard";
    static constexpr const char* SETTLE_PUNCH_PROGRAM_REWARD = "SettlePunchProgramReward";
    // "Acknowlage" has to stay misspelt to match the server's name.
    static constexpr const char* ACKNOWLEDGE_EXPIRATION = "AcknowlageExpiration";
    static constexpr const char* RESET_PUNCH_PROGRAM_FOR_TEST = "ResetPunchProgramForTest";
    static constexpr const char* SET_PENDING_PUNCHES_FOR_TEST = "SetPendingPunchesForTest";

    // Challenges and booster missions
    static constexpr const char* INITIALIZE_CHALLENGES = "InitializeChallenges";
    static constexpr const char* SETTLE_CHALLENGE_REWARD = "SettleChallengeReward";
    static constexpr const char* GET_BOOSTER_MULTIPLIER_MISSION = "GetBoosterMultiplierMission";
    static constexpr const char* UPDATE_BOOSTER_MULTIPLIER_MISSION = "UpdateBoosterMultiplierMission";

    // Social cashback
    static constexpr const char* START_SOCIAL_CASHBACK_MINI_GAME = "StartSocialCashbackMiniGame";
    static constexpr const char* PLAY_SOCIAL_CASHBACK_MINI_GAME_ROUND = "PlaySocialCashbackMiniGameRound";
    static constexpr const char* SETTLE_SOCIAL_CASHBACK_MINI_GAME = "SettleSocialCashbackMiniGame";
};

// SecuredMethodExecutor appends this to the address of the ordinary or the tournaments server
// without adding a slash, so the configured address has to end with one. The method itself is
// named inside the envelope, so the path is the same for each of its calls.
inline constexpr const char* API_METHOD_URL = "APIMethod";
