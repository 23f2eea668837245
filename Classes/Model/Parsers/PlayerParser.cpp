/*
 * Turns the server's JSON object for a player into a new ZuvPlayer. Plain values go through a
 * table of keys and setters; those with a condition, a default or a shape of their own are read
 * one by one in parseNode, which hands the whole player object to helpers that look up their own
 * keys. Parsing is more than a conversion: it also stamps the player with a number from
 * RequestNumbers and passes game ranks and configurations to the games bundle found through the
 * locator.
 */
#include "Classes/Model/Parsers/PlayerParser.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Parsers/CampaignDataParser.h"
#include "Classes/Model/Parsers/DynamicBonusesParser.h"
#include "Classes/Model/Parsers/EventMessagesParser.h"
#include "Classes/Model/Parsers/GamesBundleParser.h"
#include "Classes/Model/Parsers/LoginParser.h"
#include "Classes/Model/Player/BoosterMultiplierModel.h"
#include "Classes/Model/Player/RequestNumbers.h"
#include "Classes/Model/SmallEntities.h"
#include "Classes/Model/Social/TournamentInfo.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Engine/Base/Log.h"

using engine::Array;
using engine::Dictionary;

namespace {

// Goes through parseArray, so the test message has the form of a server list with one entry:
// priority 1 and 3600 seconds, one hour, left.
Array* testSale() {
    return EventMessagesParser::parseArray(R"([{"Id": 1, "Name": "Test sale", "Priority": 1, "SecondsLeft": 3600,
        "TemplatePath": "popups/device_type/sale.json", "Data": {"Sale": {"IconVisual": "Sale"}}}])");
}

/// By priority; equal ones as the server sent them. Null for none.
Array* parseMessages(const Dictionary* player) {
    // With this switch on, the server's messages aren't read at all and the test list goes out
    // unsorted.
    if (DEBUG_GENERIC_SALE)
        return testSale();
    auto* messages = EventMessagesParser::parse(player);
    if (!messages || messages->isEmpty())
        return nullptr;
    auto ordered = messages->all<EventMessage>();
    // Lower numbers come first: priorities 2, 1, 2 for A, B, C give B, A, C. A plain std::sort
    // could swap A and C, as it promises nothing about equal elements.
    std::stable_sort(ordered.begin(), ordered.end(),
                     [](auto* one, auto* other) { return one->getPriority() < other->getPriority(); });
    return listOf(ordered, [](auto* message) { return message; });
}

// The flags are logged from the filled object, so the log shows what the program made of the JSON
// and not the raw values.
PunchProgram* parsePunchProgram(const Dictionary* json) {
    auto* program = PunchProgram::create();
    program->readFromJson(json);
    const auto tell = [](const char* name, bool value) { engine::log("PUNCH: %s:%s", name, value ? "true" : "false"); };
    tell("IsDrawEligible", program->isDrawEligible());
    tell("IsComboPrizeEligible", program->isComboPrizeEligible());
    tell("IsComboPrizeSettled", program->isComboPrizeSettled());
    return program;
}

}  // namespace

// The fallback depends only on the key being absent. When the key is there, whatever getDictionary
// finds under it goes on, so a null there gives a null player and not one read from the outer
// object.
ZuvPlayer* PlayerParser::parse(const Dictionary* json, const char* key) {
    return parseNode(key && hasKey(json, key) ? getDictionary(json, key) : json);
}

// A row is enough for a value that goes unchanged from its key to its setter. One that needs a
// check, a default or a conversion belongs in parseNode.
static const JsonProperties<ZuvPlayer> zuvPlayerProperties{
    {"UserId", &ZuvPlayer::setUserId},
    {"CrossPlatformUserId", &ZuvPlayer::setCrossPlatformUserId},
    {"FullName", &ZuvPlayer::setFullName},
    {"FirstName", &ZuvPlayer::setFirstName},
    {"LastName", &ZuvPlayer::setLastName},
    {"Credits", &ZuvPlayer::setCredits},
    {"Points", &ZuvPlayer::setPoints},
    {"XP", &ZuvPlayer::setXP},
    {"PointsDaily", &ZuvPlayer::setPointsDaily},
    {"PointsWeekly", &ZuvPlayer::setPointsWeekly},
    {"Rank", &ZuvPlayer::setRank},
    {"SmallPicURL", &ZuvPlayer::setSmallPicURL},
    {"LargePicURL", &ZuvPlayer::setLargePicURL},
    {"SquarePicURL", &ZuvPlayer::setSquarePicURL},
    {"Locale", &ZuvPlayer::setLocale},
    {"IsNewUser", &ZuvPlayer::setIsNewUser},
    {"Visits", &ZuvPlayer::setVisits},
    {"IsSCNPromotionEligible", &ZuvPlayer::setIsSCNPromotionEligible},
    {"PurchasedPremiumCount", &ZuvPlayer::setPurchasedPremiumCount},
    {"IsDeveloper", &ZuvPlayer::setIsDeveloper},
    {"SecondsFromCreation", &ZuvPlayer::setSecondsFromCreation},
    {"LoyaltyPoints", &ZuvPlayer::setLoyaltyPoints},
    {"LoyaltyStatusId", &ZuvPlayer::setLoyaltyStatusId},
    {"RankStatusId", &ZuvPlayer::setRankStatusId},
    {"SCNMemberKey", &ZuvPlayer::setSCNMemberKey},
    {"RegistrationSerial", &ZuvPlayer::setRegistrationSerial},
    {"DepositLast", &ZuvPlayer::setDepositLast},
    {"DepositPrevious", &ZuvPlayer::setDepositPrevious},
    {"DepositMax", &ZuvPlayer::setDepositMax},
    {"DepositsCount", &ZuvPlayer::setDepositsCount},
    {"TotalRounds", &ZuvPlayer::setTotalRounds},
    {"EconomyProfileId", &ZuvPlayer::setEconomyProfileId},
    {"PendingPunches", &ZuvPlayer::setPendingPunches},
    {"PunchProgramEnabled", &ZuvPlayer::setPunchProgramEnabled},
    {"PunchProgramMinRank", &ZuvPlayer::setPunchProgramMinRank}};

// Works on the player's object itself, with no search for a "Player" key. Each call makes a new
// player and doesn't merge into an earlier one.
ZuvPlayer* PlayerParser::parseNode(const Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* player = ZuvPlayer::create();
    zuvPlayerProperties.fill(player, json);
    // The number comes from RequestNumbers at the moment of parsing, not from the JSON, so an
    // answer has to be parsed while that number still belongs to it. The balance starts out with
    // the same number.
    player->setRequest(RequestNumbers::getAnswered());
    player->setBalanceRequest(player->getRequest());
    player->setSecondsFromLastBonus(json("SecondsFromLastBonus", 0));
    player->setSecondsToNextBonus(json("SecondsToNextBonus", 0));
    // The setter is called only for a positive bet: 500 is stored, while 0 or a negative number
    // leaves the value the new player was created with. An empty list of bet options is passed
    // over in the same way.
    if (const long long bet = json["DefaultTotalBet"]; bet > 0)
        player->setDefaultTotalBet(bet);
    if (auto* options = json.array("BetOptions"); options && !options->isEmpty())
        player->setBetOptions(options);
    if (auto* requests = LoginParser::parsePendingRequests(json.array("PendingRequests")))
        player->setPendingRequests(requests);
    // These helpers get the whole player object, as each looks up its own key. Their result is set
    // even when it is null.
    player->setGameData(parseGameData(dictionary));
    player->setMessages(parseMessages(dictionary));
    player->setSCNActions(parseSCNActions(dictionary));
    player->setTournamentRewards(parseTournamentRewards(dictionary));
    player->setTurboBonusMembershipSecondsLeft(json["TurboBonusMembershipSecondsLeft"]);
    player->setPremiumXPRationSecondsLeft(json["PremiumXPRationSecondsLeft"]);
    player->setActiveBenefits(parseActiveBenefits(dictionary));
    player->setFavouriteGames(json["FavoriteGames"]);
    // An empty object counts as no program: nothing is created, set or logged.
    if (const auto* program = json.object("PunchProgram"); program && !program->isEmpty())
        player->setPunchProgram(parsePunchProgram(program));
    // The campaign data is kept in two forms, as it came and parsed; both are read from the same
    // key.
    player->setCampaignDataDict(json["CampaignData"]);
    player->setCampaignData(CampaignDataParser::parse(json.object("CampaignData")));
    player->setActiveChallenges(json["ActiveChallenges"]);
    player->setActiveChallengesRaw(json["ActiveChallenges"]);
    // The player holds the new profiles before they are read, so they are filled through its
    // getter. Without the key nothing is created.
    if (const auto* profiles = json.object("ChallengeProfilesFull")) {
        player->setChallengeProfilesFull(Challenges::Model::ChallengeProfilesFull::create());
        player->getChallengeProfilesFull()->readFromJson(profiles);
    }
    // Needs the dictionary and not the finished player. It runs for every player object parsed
    // here, also for one nested in a player zone or a coupon, so reading those can change the
    // shared bundle too.
    handleGamesBundleRelatedValues(dictionary);
    return player;
}

// Without a model or a bundle the tables in this answer are dropped and not kept for later, so the
// bundle has to exist before the answer is parsed. What the two parsers return goes on to the
// bundle without a check here.
void PlayerParser::handleGamesBundleRelatedValues(const Dictionary* player) {
    auto* model = locator()->getGamesModel();
    auto* bundle = model ? model->getGamesBundle() : nullptr;
    if (!bundle)
        return;
    bundle->updateGameRanks(GamesBundleParser::parseGameRanks(player));
    bundle->updateGameConfigurationsBundle(GamesBundleParser::parseGameConfigurationsBundle(player));
}

// Null when the player has no "GameData" object, so users of the player's game data must expect
// that.
GameData* PlayerParser::parseGameData(const Dictionary* player) {
    auto* dictionary = getDictionary(player, "GameData");
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* data = GameData::create();
    data->setIsDeveloper(json["IsDeveloper"]);
    data->setSpecialBonusProgressCounter(json["SpecialBonusProgressCounter"]);
    data->setSequencedVisitsCounter(json["SequencedVisitsCounter"]);
    data->setTutorial_WelcomeBonusCollected(json["Tutorial_WelcomeBonusCollected"]);
    data->setShareOfferShown(json["ShareOfferShown"]);
    data->setNoCoinsWindowDailyBonusShown(json["NoCoinsWindowDailyBonusShown"]);
    data->setIsLike(json["IsLike"]);
    data->setEnableSpinsRawDataTracking(json["EnableSpinsRawDataTracking"]);
    // The debug switch puts the test constant in place of the server's value. The key also lacks
    // the "Special" that the setter has.
    data->setSpecialBonusMultiplier(DEBUG_SPECIAL_BONUS_MULTIPLAYER ? SPECIAL_BONUS_TEST_MULTIPLIER
                                                                    : json["BonusMultiplier"]);
    // The game names in these keys are lower case, unlike in the setters. JSON keys are
    // case-sensitive, so they must stay as written.
    data->setDadado_Icon_Clicked(json["dadado_Icon_Clicked"]);
    data->setDadado_Game_Opened(json["dadado_Game_Opened"]);
    data->setRezevaro_Icon_Clicked(json["rezevaro_Icon_Clicked"]);
    data->setVididadeverav_Icon_Clicked(json["vididadeverav_Icon_Clicked"]);
    data->setVididadeverav_Game_Opened(json["vididadeverav_Game_Opened"]);
    data->setVarevidov_Icon_Clicked(json["varevidov_Icon_Clicked"]);
    data->setVarevidov_Game_Opened(json["varevidov_Game_Opened"]);
    data->setDoroduveDizerode_Icon_Clicked(json["doroduvedizerode_Icon_Clicked"]);
    data->setDoroduveDizerode_Game_Opened(json["doroduvedizerode_Game_Opened"]);
    data->setVuvuzidodir_Icon_Clicked(json["vuvuzidodir_Icon_Clicked"]);
    data->setEmailVerified(json["IsEmailVerified"]);
    data->setLastTotalBet(json("LastTotalBet", 0));
    data->setTurboBonusMembershipDurationHours(json("TurboBonusMembershipDurationHours", 0));
    data->setTurboBonusMembershipIntervalMinutes(json("TurboBonusMembershipIntervalMinutes", 0));
    data->setXPMembershipDurationHours(json("XPMembershipDurationHours", 0));
    data->setOptIn(json("OptIn", 0));
    data->setVIPMembershipDuration(json("VIPMembershipDuration", 0));
    data->setVIPMembershipValue(json("VIPMembershipValue", 0));
    data->setVIPMembershipCounter(json("VIPMembershipCounter", 0));
    data->setGiftCoinsMultiplierDuration(json("GiftCoinsMultiplierDuration", 0));
    data->setGiftCoinsMultiplierValue(json("GiftCoinsMultiplierValue", 0));
    data->setEntitlementHiddenGiftValue(json("EntitlementHiddenGiftValue", 0));
    // Keeps the whole object beside the fields read from it, so an entry without a setter here can
    // still be reached.
    data->setRawJson(dictionary);
    if (const auto* bonuses = json.array("DynamicBonuses"))
        data->setDynamicBonuses(DynamicBonusesParser::parse(bonuses));
    // The list is built in the condition and set only if it has entries; otherwise the data keeps
    // what it was created with.
    if (auto* accumulators = listOf(json.array("Accumulators"), EventMessagesParser::parseAccumulator);
        accumulators && !accumulators->isEmpty())
        data->setAccumulators(accumulators);
    if (const auto* booster = json.object("BoosterMultiplierData"))
        data->setBoosterMultiplierData(BoosterMultiplier::Model::parse(booster));
    return data;
}

// The list of actions from "SCNActions". Their fields are picked here, so a new one needs a line
// in this lambda.
Array* PlayerParser::parseSCNActions(const Dictionary* player) {
    return listOf(getArray(player, "SCNActions"), [](const Dictionary* dictionary) {
        const JsonFields json(dictionary);
        auto* action = SCNAction::create();
        action->setAction(json["Action"]);
        action->setType(json["Type"]);
        action->setUrl(json["Url"]);
        action->setExtraData(json["ExtraData"]);
        return action;
    });
}

// The JSON key says "Pending", the method doesn't. Each reward reads its own fields, so a new one
// belongs in TournamentReward::readFromJson.
Array* PlayerParser::parseTournamentRewards(const Dictionary* player) {
    return listOf(getArray(player, "PendingTournamentRewards"), [](const Dictionary* json) {
        auto* reward = TournamentReward::create();
        reward->readFromJson(json);
        return reward;
    });
}

// Null without an "ActiveBenefits" object. With one, even an empty one, the result exists and the
// benefits that are missing are null in it, so both levels need a test.
ActiveBenefits* PlayerParser::parseActiveBenefits(const Dictionary* player) {
    const auto* texts = getDictionary(player, "ActiveBenefits");
    if (!texts)
        return nullptr;
    // Each benefit is a string that holds JSON text of its own, as in {"TurboBonus": "{\"A\":
    // 1}"}, so it is parsed a second time here.
    const auto benefit = [&](const char* name) {
        const auto* text = texts->get<engine::String>(name);
        return text ? jsonObjectFrom(text->getCString()) : nullptr;
    };
    auto* benefits = ActiveBenefits::create();
    benefits->setPremiumXP(benefit("PremiumXP"));
    benefits->setTurboBonus(benefit("TurboBonus"));
    benefits->setEntitlementHiddenGift(benefit("EntitlementHiddenGift"));
    benefits->setVIPMembership(benefit("VIPMembership"));
    benefits->setGiftCoinsMultiplier(benefit("GiftCoinsMultiplier"));
    return benefits;
}
