/*
 * Turns the JSON of the social cashback into entities: its settings, the pot, the mini game and
 * the poll. Most object readers follow one path: parseEntity creates the entity, a property table
 * fills the plain members, and an overload of complete adds nested objects, ranges and enums by
 * calling back into the public readers. A mini game thus pulls in its settings, and these their
 * rewards, by recursion. On this path null input gives a null entity. The grace reminder also
 * depends on the live controller, so its result can change with the loaded configuration.
 */
#include "Classes/Model/Parsers/SocialCashbackParser.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Social/SocialCashbackController.h"

using engine::Dictionary;

SocialCashback* SocialCashbackParser::parseCashback(Json* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    // Gives the cashback itself; the nested parts are then added from the same dictionary.
    auto* cashback = parseData<SocialCashback>(dictionary);
    cashback->setInstance(parseInstance(json.object("Instance")));
    cashback->setProfile(parseProfile(json.object("Profile")));
    cashback->setReceivedPoints(parseReceivedPoints(json.array("ReceivedPoints"), nullptr));
    return cashback;
}

SocialCashback* SocialCashbackParser::parseCashback(Json* json, const char* key) {
    // Takes a wrapped or a bare cashback. If the key holds an object, that is read; otherwise json
    // itself is taken for the cashback, so a missing key doesn't give null.
    const auto* object = getDictionary(json, key);
    return parseCashback(object ? object : json);
}

double SocialCashbackParser::parseGraceReminder(Json* json) {
    const auto* controller = locator()->getControllers()->getSocialCashbackController();
    const auto* configuration = controller ? controller->getSocialCashbackConfiguration() : nullptr;
    // The controller or its configuration may be null; the 0 used then counts as not set below.
    const double configured = configuration ? configuration->getGoalResetGraceReminderDefaultSeconds() : 0;
    // The member in the JSON wins, then a positive configured default, then 1200 seconds. With the
    // member absent, a configured 90 gives 90, and a configured 0 gives 1200.
    return getDouble(json, "GoalResetGraceReminderSeconds", configured > 0 ? configured : 1200);
}

// ---- Settings

static const JsonProperties<SocialCashbackConfiguration> socialCashbackConfigurationProperties{
    {"SocialCashbackEnabled", &SocialCashbackConfiguration::setSocialCashbackEnabled},
    {"AlertOnExitThresholdPercentage", &SocialCashbackConfiguration::setAlertOnExitThresholdPercentage},
    {"LobbyPollingFrequencyInSeconds", &SocialCashbackConfiguration::setLobbyPollingFrequencyInSeconds},
    {"LobbyPollingWaitIntervalInSeconds", &SocialCashbackConfiguration::setLobbyPollingWaitIntervalInSeconds},
    {"PlayerIconsPollingIntervalInSeconds", &SocialCashbackConfiguration::setPlayerIconsPollingIntervalInSeconds},
    {"PlayerIconsDownloadingQueueSize", &SocialCashbackConfiguration::setPlayerIconsDownloadingQueueSize},
    {"PlayerIconsDownloadedQueueSize", &SocialCashbackConfiguration::setPlayerIconsDownloadedQueueSize},
    {"PlayerIconsDownloadBulkSize", &SocialCashbackConfiguration::setPlayerIconsDownloadBulkSize},
    {"PlaySocialCashbackMiniGameRoundRetrials",
     &SocialCashbackConfiguration::setPlaySocialCashbackMiniGameRoundRetrials},
    {"PlaySocialCashbackMiniGameRoundIntervalBetweenRetrialsInMS",
     &SocialCashbackConfiguration::setPlaySocialCashbackMiniGameRoundIntervalBetweenRetrialsInMS},
    {"SettleSocialCashbackMiniGameRetrialAttempts",
     &SocialCashbackConfiguration::setSettleSocialCashbackMiniGameRetrialAttempts},
    {"SettleSocialCashbackMiniGameIntervalBetweenRetrialsInMS",
     &SocialCashbackConfiguration::setSettleSocialCashbackMiniGameIntervalBetweenRetrialsInMS},
    {"BotIdSeed", &SocialCashbackConfiguration::setBotIdSeed},
    {"GoalResetGraceReminderDefaultSeconds", &SocialCashbackConfiguration::setGoalResetGraceReminderDefaultSeconds},
    {"LobbyInfoPopupEnabled", &SocialCashbackConfiguration::setLobbyInfoPopupEnabled},
    {"MiniGameToopTipDuraionSeconds", &SocialCashbackConfiguration::setMiniGameToopTipDuraionSeconds},
    {"MiniGameLightResumeIntervalSeconds", &SocialCashbackConfiguration::setMiniGameLightResumeIntervalSeconds}};

SocialCashbackConfiguration* SocialCashbackParser::parseConfiguration(Json* dictionary) {
    // An empty object counts as no configuration: the caller gets null, not an object full of
    // fallbacks.
    if (!dictionary || dictionary->isEmpty())
        return nullptr;
    const JsonFields json(dictionary);
    auto* configuration = SocialCashbackConfiguration::create();
    socialCashbackConfigurationProperties.fill(configuration, json);
    // Needs an explicit conversion to int, so it stands outside the table.
    configuration->setPlayerIconsDownloadBulkIntervalInSeconds(
        static_cast<int>(json["PlayerIconsDownloadBulkIntervalInSeconds"]));
    // Reads "BotTurnWaitingPeriodFromMS" and "BotTurnWaitingPeriodToMS"; the factor comes from
    // "BotTurnWaitingPeriodFormulaFactor", without the suffix.
    configuration->setBotTurnWaitingPeriodMS(parseMSRange(dictionary, "BotTurnWaitingPeriod", "MS"));
    return configuration;
}

SocialCashbackKeepAliveConfiguration* SocialCashbackParser::parseKeepAliveConfiguration(Json* dictionary) {
    // Same rule as for the settings above: an empty object gives null.
    if (!dictionary || dictionary->isEmpty())
        return nullptr;
    const JsonFields json(dictionary);
    auto* configuration = SocialCashbackKeepAliveConfiguration::create();
    configuration->setKeepAliveEnabled(json["KeepAliveEnabled"]);
    configuration->setStartWhenIdleSeconds(json["StartWhenIdleSeconds"]);
    configuration->setFrequencySeconds(json["FrequencySeconds"]);
    return configuration;
}

// ---- The pot

// What the entities have beside plain members.

static void complete(engine::Object*, const Dictionary*) {}

// An instance without a "MiniGame" object gets a null mini game, since parseEntity passes null
// through.
static void complete(SocialCashbackInstance* instance, const Dictionary* json) {
    instance->setMiniGame(SocialCashbackParser::parseMiniGame(AbstractJsonParser::getDictionary(json, "MiniGame")));
}

static void complete(SocialCashbackProfile* profile, const Dictionary* json) {
    using Parser = SocialCashbackParser;
    // The prefix itself ends in "Range", so the keys are "InactiveReceivePointsRangeFrom" and
    // "InactiveReceivePointsRangeTo".
    profile->setInactiveReceivePointsRange(Parser::parseDoubleRange(json, "InactiveReceivePointsRange"));
    // Read as whole seconds, while the points ranges around it keep their fractions.
    profile->setInactiveReceivePointsPeriodSecondsRange(
        Parser::parseIntRange(json, "InactiveReceivePointsPeriodSecondsRange"));
    profile->setSendPointsRange(Parser::parseDoubleRange(json, "SendPointsRange"));
    profile->setSendPointsRoundsRange(Parser::parseDoubleRange(json, "SendPointsRoundsRange"));
}

// The mini game branches out here. Its settings, for example, go through parseSettings, which runs
// complete once more for the rewards and the bot's turn times.
static void complete(SocialCashbackMiniGame* game, const Dictionary* dictionary) {
    using Parser = SocialCashbackParser;
    const JsonFields json(dictionary);
    game->setPlayers(Parser::parseMiniGamePlayers(json.array("Players"), nullptr));
    game->setPots(Parser::parseMiniGamePots(json.array("Pots"), nullptr));
    game->setRounds(Parser::parseMiniGameRounds(json.array("Rounds"), nullptr));
    game->setResults(Parser::parseMiniGameResults(json.array("Results"), nullptr));
    game->setSettings(Parser::parseSettings(json.object("Settings")));
    // A plain value, yet read here and not through the table in parseMiniGame.
    game->setExpired(json["IsExpired"]);
}

static void complete(SocialCashbackMiniGameSettings* settings, const Dictionary* json) {
    using Parser = SocialCashbackParser;
    settings->setRewards(Parser::parseMiniGameSettingsRewards(Parser::getArray(json, "Rewards"), nullptr));
    // The suffix is "InMS" here, not "MS" as in the configuration: the keys are
    // "BotTurnRangeFromInMS" and "BotTurnRangeToInMS".
    settings->setBotTurnRangeInMS(Parser::parseMSRange(json, "BotTurnRange", "InMS"));
}

// These members arrive as names and must become enum values, which the plain table of the reward
// leaves to this step.
static void complete(SocialCashbackMiniGameSettingsReward* reward, const Dictionary* json) {
    reward->setType(SocialCashbackParser::parseWinMode(json, "Type"));
    reward->setPool(SocialCashbackParser::parseRewardPool(json, "Pool"));
    reward->setSource(SocialCashbackParser::parseRewardSource(json, "Source"));
}

static void complete(SocialCashbackMiniGamePlayer* player, const Dictionary* json) {
    player->setWildCards(
        SocialCashbackParser::parseWildCards(AbstractJsonParser::getArray(json, "WildCards"), nullptr));
}

// A pot has a single wild card or null, where a player has a list.
static void complete(SocialCashbackMiniGamePot* pot, const Dictionary* json) {
    pot->setWildCard(SocialCashbackParser::parseWildCard(AbstractJsonParser::getDictionary(json, "WildCard")));
}

static void complete(SocialCashbackMiniGameRound* round, const Dictionary* json) {
    using Parser = SocialCashbackParser;
    // Going through parsePot gives the round's pot its wild card as well.
    round->setPot(Parser::parsePot(Parser::getDictionary(json, "Pot")));
    round->setBalancesOnFinish(
        Parser::parseMiniGameBalancesOnFinish(Parser::getArray(json, "BalancesOnFinish"), nullptr));
}

// A result names its reward type with the same words as a reward in the settings, hence the shared
// parseWinMode.
static void complete(SocialCashbackMiniGameResult* result, const Dictionary* json) {
    result->setRewardType(SocialCashbackParser::parseWinMode(json, "RewardType"));
}

/// A new entity with these properties, and what it has beside them; null for null.
template <class Entity>
static Entity* parseEntity(const Dictionary* object, const JsonProperties<Entity>& properties) {
    // Lets callers hand on the result of getDictionary unchecked, and keeps a null dictionary away
    // from the overloads of complete.
    if (!object)
        return nullptr;
    auto* entity = Entity::create();
    // The table runs first, so an overload of complete may read the plain members or overwrite
    // them.
    properties.fill(entity, JsonFields(object));
    // The entity's type picks the overload: a SocialCashbackProfile gets its ranges, while a
    // SocialCashbackIcon, with no overload of its own, falls to the empty one for engine::Object.
    // An entity that gains nested members needs an overload that takes its own pointer type;
    // without it they are silently left out.
    complete(entity, object);
    return entity;
}

SocialCashbackInstance* SocialCashbackParser::parseInstance(const Dictionary* object) {
    using Entity = SocialCashbackInstance;
    // A local static: the table is built on the first call and reused by later ones. The entity
    // readers below do the same.
    static const JsonProperties<Entity> properties{{"InstanceId", &Entity::setInstanceId},
                                                   {"CycleId", &Entity::setCycleId},
                                                   {"ProfileId", &Entity::setProfileId},
                                                   {"AccumulatedPrize", &Entity::setAccumulatedPrize},
                                                   {"AccumulatedPoints", &Entity::setAccumulatedPoints},
                                                   {"TotalPoints", &Entity::setTotalPoints}};
    return parseEntity(object, properties);
}

SocialCashbackProfile* SocialCashbackParser::parseProfile(const Dictionary* object) {
    using Entity = SocialCashbackProfile;
    // The contribution percentage has just its lower bound here, as a plain member; the true
    // ranges of a profile are read in complete.
    static const JsonProperties<Entity> properties{
        {"ContributePercentageRangeFrom", &Entity::setContributePercentageRangeFrom},
        {"InactiveAfterPeriodSeconds", &Entity::setInactiveAfterPeriodSeconds}};
    return parseEntity(object, properties);
}

SocialCashbackReceiveItem* SocialCashbackParser::parseReceiveItem(const Dictionary* object) {
    using Entity = SocialCashbackReceiveItem;
    static const JsonProperties<Entity> properties{{"Points", &Entity::setPoints}};
    return parseEntity(object, properties);
}

SocialCashbackBigWin* SocialCashbackParser::parseBigWin(const Dictionary* object) {
    using Entity = SocialCashbackBigWin;
    // No overload of complete takes a big win, so this table is all that is read of it.
    static const JsonProperties<Entity> properties{{"UserId", &Entity::setUserId},
                                                   {"ZoneId", &Entity::setZoneId},
                                                   {"Win", &Entity::setWin},
                                                   {"FirstName", &Entity::setFirstName},
                                                   {"ImageUrl", &Entity::setImageUrl},
                                                   {"SCNMemberKey", &Entity::setSCNMemberKey},
                                                   {"PlatformId", &Entity::setPlatformId},
                                                   {"WinnerType", &Entity::setWinnerType}};
    return parseEntity(object, properties);
}

SocialCashbackIcon* SocialCashbackParser::parseIcon(const Dictionary* object) {
    using Entity = SocialCashbackIcon;
    static const JsonProperties<Entity> properties{{"Name", &Entity::setName}, {"Icon", &Entity::setIcon}};
    return parseEntity(object, properties);
}

// ---- The mini game

SocialCashbackMiniGame* SocialCashbackParser::parseMiniGame(const Dictionary* object) {
    using Entity = SocialCashbackMiniGame;
    // Holds the plain members alone. The players, pots, rounds, results, settings and the expiry
    // are added in complete, which is also the place for a new nested member.
    static const JsonProperties<Entity> properties{
        {"Id", &Entity::setId},
        {"TableId", &Entity::setTableId},
        {"MiniGameProfileId", &Entity::setMiniGameProfileId},
        {"InstanceId", &Entity::setInstanceId},
        {"CycleId", &Entity::setCycleId},
        {"CycleProfileId", &Entity::setCycleProfileId},
        {"TurnOrderId", &Entity::setTurnOrderId},
        {"OpenedTime", &Entity::setOpenedTime},
        {"SeatedTime", &Entity::setSeatedTime},
        {"LastRoundId", &Entity::setLastRoundId},
        {"ExtraTurnsLeft", &Entity::setExtraTurnsLeft},
        {"ClockWise", &Entity::setClockWise},
        {"HumanTotalTurns", &Entity::setHumanTotalTurns},
        {"EngagedPlayers", &Entity::setEngagedPlayers},
        {"TotalPlayers", &Entity::setTotalPlayers},
        {"TotalPots", &Entity::setTotalPots},
        {"TotalTurns", &Entity::setTotalTurns},
        {"NextRealTurnStrategicPlayerId", &Entity::setNextRealTurnStrategicPlayerId}};
    return parseEntity(object, properties);
}

SocialCashbackMiniGameSettings* SocialCashbackParser::parseSettings(const Dictionary* object) {
    using Entity = SocialCashbackMiniGameSettings;
    static const JsonProperties<Entity> properties{{"HumanAutoPlayAfterMS", &Entity::setHumanAutoPlayAfterMS}};
    return parseEntity(object, properties);
}

SocialCashbackMiniGameSettingsReward* SocialCashbackParser::parseSettingsReward(const Dictionary* object) {
    using Entity = SocialCashbackMiniGameSettingsReward;
    // "Type", "Pool" and "Source" are left out because their names must first become enum values;
    // complete does that.
    static const JsonProperties<Entity> properties{
        {"Place", &Entity::setPlace}, {"Value", &Entity::setValue}, {"SplitWhenDraw", &Entity::setSplitWhenDraw}};
    return parseEntity(object, properties);
}

SocialCashbackMiniGamePlayer* SocialCashbackParser::parsePlayer(const Dictionary* object) {
    using Entity = SocialCashbackMiniGamePlayer;
    static const JsonProperties<Entity> properties{{"Id", &Entity::setId},
                                                   {"Balance", &Entity::setBalance},
                                                   {"BalanceOnGameStart", &Entity::setBalanceOnGameStart},
                                                   {"Name", &Entity::setName},
                                                   {"IconUrl", &Entity::setIconUrl}};
    return parseEntity(object, properties);
}

SocialCashbackMiniGamePot* SocialCashbackParser::parsePot(const Dictionary* object) {
    using Entity = SocialCashbackMiniGamePot;
    // Whether the pot is empty is taken from the JSON, not worked out from the prize.
    static const JsonProperties<Entity> properties{{"Id", &Entity::setId},
                                                   {"PlayerId", &Entity::setPlayerId},
                                                   {"IsEmpty", &Entity::setIsEmpty},
                                                   {"Prize", &Entity::setPrize}};
    return parseEntity(object, properties);
}

SocialCashbackMiniGameRound* SocialCashbackParser::parseRound(const Dictionary* object) {
    using Entity = SocialCashbackMiniGameRound;
    static const JsonProperties<Entity> properties{
        {"Id", &Entity::setId}, {"PlayerId", &Entity::setPlayerId}, {"ExtraTurnsLeft", &Entity::setExtraTurnsLeft}};
    return parseEntity(object, properties);
}

SocialCashbackMiniGameResult* SocialCashbackParser::parseResult(const Dictionary* object) {
    using Entity = SocialCashbackMiniGameResult;
    static const JsonProperties<Entity> properties{
        {"PlayerId", &Entity::setPlayerId}, {"Reward", &Entity::setReward}, {"Place", &Entity::setPlace}};
    return parseEntity(object, properties);
}

SocialCashbackMiniGameWildCard* SocialCashbackParser::parseWildCard(const Dictionary* object) {
    using Entity = SocialCashbackMiniGameWildCard;
    static const JsonProperties<Entity> properties{{"Type", &Entity::setType}, {"Value", &Entity::setValue}};
    return parseEntity(object, properties);
}

SocialCashbackMiniGameBalanceOnFinish* SocialCashbackParser::parseBalanceOnFinish(const Dictionary* object) {
    using Entity = SocialCashbackMiniGameBalanceOnFinish;
    static const JsonProperties<Entity> properties{{"PlayerId", &Entity::setPlayerId},
                                                   {"Balance", &Entity::setBalance}};
    return parseEntity(object, properties);
}

SocialCashbackMiniGame* SocialCashbackParser::parseMiniGame(const char* text) {
    const auto* json = jsonObjectFrom(text);
    // The game may sit under "d" or at the top: {"d": {"Id": 7}} is read from the inner object,
    // {"Id": 7} as it stands. With neither, null goes on and null comes back.
    const auto* wrapped = getDictionary(json, "d");
    return parseMiniGame(wrapped ? wrapped : json);
}

// ---- Ranges and names

template <class T>
static RandomizableRange<T> parseRange(const Dictionary* dictionary, const std::string& prefix,
                                       const std::string& suffix, double missingFactor) {
    const JsonFields json(dictionary);
    RandomizableRange<T> range;
    // The joined key is a temporary that dies at the end of the statement, so the field has to be
    // converted here and can't be kept for later.
    range.minimum = json[(prefix + "From" + suffix).c_str()];
    range.maximum = json[(prefix + "To" + suffix).c_str()];
    // The factor carries no unit, so its key takes no suffix; missingFactor stands in when it is
    // absent.
    range.exponent = json((prefix + "FormulaFactor").c_str(), missingFactor);
    return range;
}

RandomizableRange<int> SocialCashbackParser::parseIntRange(Json* json, const std::string& prefix) {
    // An absent factor is stored as -1, which tells it from a factor that was sent as 1.
    return parseRange<int>(json, prefix, "", -1);
}

RandomizableRange<double> SocialCashbackParser::parseDoubleRange(Json* json, const std::string& prefix) {
    return parseRange<double>(json, prefix, "", -1);
}

RandomizableRange<int> SocialCashbackParser::parseMSRange(Json* json, const std::string& prefix,
                                                          const std::string& suffix) {
    // An absent factor becomes 1 here, not -1 as in the ranges without a suffix, so users of a
    // millisecond range can't tell it from a factor of 1.
    return parseRange<int>(json, prefix, suffix, 1);
}

SocialCashbackMiniGameWinMode SocialCashbackParser::parseWinMode(Json* json, const char* key) {
    // named gets just the texts and a fallback, so the place in the list has to pick the enum
    // value: "Win" is first, "Save" second. The list must therefore follow the order of the enum.
    return named(getString(json, key), {"Win", "Save", "Loose"}, SocialCashbackMiniGameWinMode::Loose);
}

SocialCashbackMiniGameSettingsRewardPool SocialCashbackParser::parseRewardPool(Json* json, const char* key) {
    // The fallback is the first name here, whereas a win mode falls back to its last, Loose.
    return named(getString(json, key), {"Player", "All"}, SocialCashbackMiniGameSettingsRewardPool::Player);
}

SocialCashbackMiniGameSettingsRewardSource SocialCashbackParser::parseRewardSource(Json* json, const char* key) {
    return named(getString(json, key), {"Actual", "Original"}, SocialCashbackMiniGameSettingsRewardSource::Actual);
}

// ---- The poll

PollDataCallback* PollDataParser::parse(const char* text) {
    const auto* json = jsonObjectFrom(text);
    // Text that isn't an object by itself is tried again as the value of "d". An answer that is
    // one quoted string, "{...}", becomes {"d":"{...}"}, which the next step can unwrap.
    if (!json && text)
        json = jsonObjectFrom((std::string(R"({"d":)") + text + "}").c_str());
    // A string under "d" is JSON in text form and is parsed once more: {"d":"{\"Data\":{}}"} leads
    // to {"Data":{}}. If the inner text is no object, json stays the outer one.
    if (const auto* wrapped = engine::cast<engine::String>(getObject(json, "d")))
        if (const auto* content = jsonObjectFrom(wrapped->getCString()))
            json = content;
    // Reached with null when the text is null, or when it is no object even under "d".
    if (!json)
        return nullptr;

    using Parser = SocialCashbackParser;
    auto* poll = PollDataCallback::create();
    // The overload without a key matters: a poll that lacks "SocialCashback" gets null, where the
    // keyed one would read the whole poll as a cashback.
    poll->setSocialCashback(Parser::parseCashback(getDictionary(json, "SocialCashback")));
    poll->setData(Parser::parseData<SocialCashbackData>(getDictionary(json, "Data")));
    poll->setKeepAlive(Parser::parseKeepAlive(getDictionary(json, "KeepAlive")));
    poll->setBigWins(Parser::parseBigWins(getArray(json, "BigWins"), nullptr));
    poll->setSocialCashbackIcons(Parser::parseIcons(getArray(json, "SocialCashbackIcons"), nullptr));
    return poll;
}
