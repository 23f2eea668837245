/*
 * Turns the server's JSON for the social cashback into model objects: settings, the pot with its
 * profile, the mini game and the regular poll. PARSE_ENTITY generates a parse function for each
 * entity, which fills the plain members and then calls complete() for nested objects, ranges and
 * enums. These call further parse functions, so a whole tree is built from the top down. The poll
 * first unwraps its text and then hands each section to the matching function.
 */
#include "Classes/Server/Parsers/SocialCashbackParser.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/SocialCashback/SocialCashbackController.h"

using engine::Dictionary;

// The plain data and the nested parts are read from the same dictionary. Instance and profile
// become null when theirs is null.
SocialCashback* SocialCashbackParser::parseCashback(Json* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* cashback = parseData<SocialCashback>(dictionary);
    cashback->setInstance(parseInstance(json.object("Instance")));
    cashback->setProfile(parseProfile(json.object("Profile")));
    cashback->setReceivedPoints(parseReceivedPoints(json.array("ReceivedPoints"), nullptr));
    return cashback;
}

// The cashback may lie under the key or be the given object itself, so a missing key does not mean
// null.
SocialCashback* SocialCashbackParser::parseCashback(Json* json, const char* key) {
    const auto* object = getDictionary(json, key);
    return parseCashback(object ? object : json);
}

double SocialCashbackParser::parseGraceReminder(Json* json) {
    const auto* controller = IocContainer::sharedInstance()->getControllers()->getSocialCashbackController();
    const auto* configuration = controller ? controller->getSocialCashbackConfiguration() : nullptr;
    const double configured = configuration ? configuration->getGoalResetGraceReminderDefaultSeconds() : 0;
    // The server's value comes first, then the configured one, then 1200. A configured value of
    // 600 is used, while 0, which also stands for a missing controller or configuration, leads to
    // 1200.
    return getDouble(json, "GoalResetGraceReminderSeconds", configured > 0 ? configured : 1200);
}

// ---- Settings

SocialCashbackConfiguration* SocialCashbackParser::parseConfiguration(Json* dictionary) {
    // An empty object counts as none, so the caller gets null rather than settings that are all
    // defaults.
    if (!dictionary || dictionary->isEmpty())
        return nullptr;
    const JsonFields json(dictionary);
    auto* configuration = SocialCashbackConfiguration::create();
    FILL(configuration, json, SocialCashbackEnabled, AlertOnExitThresholdPercentage, LobbyPollingFrequencyInSeconds,
         LobbyPollingWaitIntervalInSeconds, PlayerIconsPollingIntervalInSeconds, PlayerIconsDownloadingQueueSize,
         PlayerIconsDownloadedQueueSize, PlayerIconsDownloadBulkSize, PlaySocialCashbackMiniGameRoundRetrials,
         PlaySocialCashbackMiniGameRoundIntervalBetweenRetrialsInMS, SettleSocialCashbackMiniGameRetrialAttempts,
         SettleSocialCashbackMiniGameIntervalBetweenRetrialsInMS, BotIdSeed, GoalResetGraceReminderDefaultSeconds,
         LobbyInfoPopupEnabled, MiniGameToopTipDuraionSeconds, MiniGameLightResumeIntervalSeconds)
    configuration->setPlayerIconsDownloadBulkIntervalInSeconds(
        static_cast<int>(json["PlayerIconsDownloadBulkIntervalInSeconds"]));
    // Reads "BotTurnWaitingPeriodFromMS" and "BotTurnWaitingPeriodToMS".
    configuration->setBotTurnWaitingPeriodMS(parseMSRange(dictionary, "BotTurnWaitingPeriod", "MS"));
    return configuration;
}

SocialCashbackKeepAliveConfiguration* SocialCashbackParser::parseKeepAliveConfiguration(Json* dictionary) {
    // Empty counts as none here too.
    if (!dictionary || dictionary->isEmpty())
        return nullptr;
    const JsonFields json(dictionary);
    auto* configuration = SocialCashbackKeepAliveConfiguration::create();
    FILL(configuration, json, KeepAliveEnabled, StartWhenIdleSeconds, FrequencySeconds)
    return configuration;
}

// ---- The pot

/// A new entity with the named members, null for null.
#define PARSE_ENTITY(Class, function, ...)                            \
    Class* SocialCashbackParser::function(const Dictionary* object) { \
        if (!object)                                                  \
            return nullptr;                                           \
        const JsonFields json(object);                                \
        auto* entity = Class::create();                               \
        FILL(entity, json, __VA_ARGS__)                               \
        complete(entity, object);                                     \
        return entity;                                                \
    }

// What the entities have beside plain members.

static void complete(engine::Object*, const Dictionary*) {}

// Overloads are chosen by the entity's type, and an entity without its own gets the empty one
// above. Each must stand before the PARSE_ENTITY line that needs it: placed later it would not be
// found, and the empty one would be taken without any error.
static void complete(SocialCashbackInstance* instance, const Dictionary* json) {
    instance->setMiniGame(SocialCashbackParser::parseMiniGame(AbstractJsonParser::getDictionary(json, "MiniGame")));
}

// The members of each range lie flat in the profile, told apart by their prefix, so the whole
// profile is passed on each time.
static void complete(SocialCashbackProfile* profile, const Dictionary* json) {
    using Parser = SocialCashbackParser;
    profile->setInactiveReceivePointsRange(Parser::parseDoubleRange(json, "InactiveReceivePointsRange"));
    profile->setInactiveReceivePointsPeriodSecondsRange(
        Parser::parseIntRange(json, "InactiveReceivePointsPeriodSecondsRange"));
    profile->setSendPointsRange(Parser::parseDoubleRange(json, "SendPointsRange"));
    profile->setSendPointsRoundsRange(Parser::parseDoubleRange(json, "SendPointsRoundsRange"));
}

// Runs after the game's plain members are filled. The lists and the settings each have their own
// parse functions, which in turn complete their elements.
static void complete(SocialCashbackMiniGame* game, const Dictionary* dictionary) {
    using Parser = SocialCashbackParser;
    const JsonFields json(dictionary);
    game->setPlayers(Parser::parseMiniGamePlayers(json.array("Players"), nullptr));
    game->setPots(Parser::parseMiniGamePots(json.array("Pots"), nullptr));
    game->setRounds(Parser::parseMiniGameRounds(json.array("Rounds"), nullptr));
    game->setResults(Parser::parseMiniGameResults(json.array("Results"), nullptr));
    game->setSettings(Parser::parseSettings(json.object("Settings")));
    // The JSON name has an "Is" that the setter lacks, so this one cannot be in the member list.
    game->setExpired(json["IsExpired"]);
}

static void complete(SocialCashbackMiniGameSettings* settings, const Dictionary* json) {
    using Parser = SocialCashbackParser;
    settings->setRewards(Parser::parseMiniGameSettingsRewards(Parser::getArray(json, "Rewards"), nullptr));
    // The unit is written differently from that in the configuration: the names here are
    // "BotTurnRangeFromInMS" and "BotTurnRangeToInMS".
    settings->setBotTurnRangeInMS(Parser::parseMSRange(json, "BotTurnRange", "InMS"));
}

// These three arrive as texts and are turned into enums, each with its own fallback when the name
// is unknown.
static void complete(SocialCashbackMiniGameSettingsReward* reward, const Dictionary* json) {
    reward->setType(SocialCashbackParser::parseWinMode(json, "Type"));
    reward->setPool(SocialCashbackParser::parseRewardPool(json, "Pool"));
    reward->setSource(SocialCashbackParser::parseRewardSource(json, "Source"));
}

static void complete(SocialCashbackMiniGamePlayer* player, const Dictionary* json) {
    player->setWildCards(
        SocialCashbackParser::parseWildCards(AbstractJsonParser::getArray(json, "WildCards"), nullptr));
}

// A pot without a wild card gets null.
static void complete(SocialCashbackMiniGamePot* pot, const Dictionary* json) {
    pot->setWildCard(SocialCashbackParser::parseWildCard(AbstractJsonParser::getDictionary(json, "WildCard")));
}

// The round has a pot object of its own, parsed like those in the game's list, wild card included.
// It is not the same object as the one in that list.
static void complete(SocialCashbackMiniGameRound* round, const Dictionary* json) {
    using Parser = SocialCashbackParser;
    round->setPot(Parser::parsePot(Parser::getDictionary(json, "Pot")));
    round->setBalancesOnFinish(
        Parser::parseMiniGameBalancesOnFinish(Parser::getArray(json, "BalancesOnFinish"), nullptr));
}

static void complete(SocialCashbackMiniGameResult* result, const Dictionary* json) {
    result->setRewardType(SocialCashbackParser::parseWinMode(json, "RewardType"));
}

// Each name serves both as the JSON member and as the setter, so it has to be spelled as in the
// JSON. What differs in name or needs converting belongs in complete().
PARSE_ENTITY(SocialCashbackInstance, parseInstance, InstanceId, CycleId, ProfileId, AccumulatedPrize, AccumulatedPoints,
             TotalPoints)
PARSE_ENTITY(SocialCashbackProfile, parseProfile, ContributePercentageRangeFrom, InactiveAfterPeriodSeconds)
PARSE_ENTITY(SocialCashbackReceiveItem, parseReceiveItem, Points)
PARSE_ENTITY(SocialCashbackBigWin, parseBigWin, UserId, ZoneId, Win, FirstName, ImageUrl, SCNMemberKey, PlatformId,
             WinnerType)
PARSE_ENTITY(SocialCashbackIcon, parseIcon, Name, Icon)

// ---- The mini game

PARSE_ENTITY(SocialCashbackMiniGame, parseMiniGame, Id, TableId, MiniGameProfileId, InstanceId, CycleId, CycleProfileId,
             TurnOrderId, OpenedTime, SeatedTime, LastRoundId, ExtraTurnsLeft, ClockWise, HumanTotalTurns,
             EngagedPlayers, TotalPlayers, TotalPots, TotalTurns, NextRealTurnStrategicPlayerId)
PARSE_ENTITY(SocialCashbackMiniGameSettings, parseSettings, HumanAutoPlayAfterMS)
PARSE_ENTITY(SocialCashbackMiniGameSettingsReward, parseSettingsReward, Place, Value, SplitWhenDraw)
PARSE_ENTITY(SocialCashbackMiniGamePlayer, parsePlayer, Id, Balance, BalanceOnGameStart, Name, IconUrl)
PARSE_ENTITY(SocialCashbackMiniGamePot, parsePot, Id, PlayerId, IsEmpty, Prize)
PARSE_ENTITY(SocialCashbackMiniGameRound, parseRound, Id, PlayerId, ExtraTurnsLeft)
PARSE_ENTITY(SocialCashbackMiniGameResult, parseResult, PlayerId, Reward, Place)
PARSE_ENTITY(SocialCashbackMiniGameWildCard, parseWildCard, Type, Value)
PARSE_ENTITY(SocialCashbackMiniGameBalanceOnFinish, parseBalanceOnFinish, PlayerId, Balance)

SocialCashbackMiniGame* SocialCashbackParser::parseMiniGame(const char* text) {
    // Takes the game either bare or wrapped in an object under "d".
    const auto* json = jsonObjectFrom(text);
    const auto* wrapped = getDictionary(json, "d");
    return parseMiniGame(wrapped ? wrapped : json);
}

// ---- Ranges and names

template <class T>
static RandomizableRange<T> parseRange(const Dictionary* dictionary, const std::string& prefix,
                                       const std::string& suffix, double missingFactor) {
    // The suffix follows "From" and "To" but not "FormulaFactor". With the prefix "BotTurnRange"
    // and the suffix "InMS" the third name is "BotTurnRangeFormulaFactor".
    const JsonFields json(dictionary);
    RandomizableRange<T> range;
    range.minimum = json[(prefix + "From" + suffix).c_str()];
    range.maximum = json[(prefix + "To" + suffix).c_str()];
    range.exponent = json((prefix + "FormulaFactor").c_str(), missingFactor);
    return range;
}

// A range without a factor gets the exponent -1 here and in parseDoubleRange(), but 1 in
// parseMSRange(). The code that draws from a range can thus tell a missing factor from a given one
// only in the first two.
RandomizableRange<int> SocialCashbackParser::parseIntRange(Json* json, const std::string& prefix) {
    return parseRange<int>(json, prefix, "", -1);
}

RandomizableRange<double> SocialCashbackParser::parseDoubleRange(Json* json, const std::string& prefix) {
    return parseRange<double>(json, prefix, "", -1);
}

// The bounds are whole numbers, and a missing factor means the exponent 1.
RandomizableRange<int> SocialCashbackParser::parseMSRange(Json* json, const std::string& prefix,
                                                          const std::string& suffix) {
    return parseRange<int>(json, prefix, suffix, 1);
}

SocialCashbackMiniGameWinMode SocialCashbackParser::parseWinMode(Json* json, const char* key) {
    // "Loose" is the spelling in the data and must stay. It is also the fallback, so an unknown
    // mode never counts as a win.
    return named(getString(json, key), {"Win", "Save", "Loose"}, SocialCashbackMiniGameWinMode::Loose);
}

SocialCashbackMiniGameSettingsRewardPool SocialCashbackParser::parseRewardPool(Json* json, const char* key) {
    // The names are in the order of the enum, as position decides the value. An unknown pool is
    // taken as the player's own.
    return named(getString(json, key), {"Player", "All"}, SocialCashbackMiniGameSettingsRewardPool::Player);
}

SocialCashbackMiniGameSettingsRewardSource SocialCashbackParser::parseRewardSource(Json* json, const char* key) {
    // An unknown source is taken as Actual.
    return named(getString(json, key), {"Actual", "Original"}, SocialCashbackMiniGameSettingsRewardSource::Actual);
}

// ---- The poll

PollDataCallback* PollDataParser::parse(const char* text) {
    const auto* json = jsonObjectFrom(text);
    // A text that is no object by itself, such as a quoted string, is tried again as the value of
    // "d". The check for null is needed because a null pointer must not be appended to a
    // std::string.
    if (!json && text)
        json = jsonObjectFrom((std::string(R"({"d":)") + text + "}").c_str());
    // When "d" holds a text that is itself JSON, its content replaces the wrapper. For
    // {"d":"{\"Data\":{}}"} the members are then read from {"Data":{}}. If that text cannot be
    // parsed, the outer object stays in use.
    if (const auto* wrapped = engine::cast<engine::String>(getObject(json, "d")))
        if (const auto* content = jsonObjectFrom(wrapped->getCString()))
            json = content;
    if (!json)
        return nullptr;

    using Parser = SocialCashbackParser;
    auto* poll = PollDataCallback::create();
    // The overload without a key is used on purpose: a poll without this section gives null, while
    // the other one would take the whole poll for the cashback.
    poll->setSocialCashback(Parser::parseCashback(getDictionary(json, "SocialCashback")));
    poll->setData(Parser::parseData<SocialCashbackData>(getDictionary(json, "Data")));
    poll->setKeepAlive(Parser::parseKeepAlive(getDictionary(json, "KeepAlive")));
    poll->setBigWins(Parser::parseBigWins(getArray(json, "BigWins"), nullptr));
    poll->setSocialCashbackIcons(Parser::parseIcons(getArray(json, "SocialCashbackIcons"), nullptr));
    return poll;
}
