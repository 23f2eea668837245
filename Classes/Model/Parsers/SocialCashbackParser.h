#pragma once

#include "Classes/Model/Rounds/BonusResults.h"
#include "Classes/Model/Social/SocialCashback.h"
#include "Classes/Model/Social/SocialCashbackConfiguration.h"
#include "Classes/Utils/Text/JsonFields.h"

/// The shared pot of the players and its table mini game.
///
/// A missing object gives null. A list ends at its first element that is no object, and is null when it has none.
class SocialCashbackParser : public AbstractJsonParser {
public:
    static SocialCashbackParser* create() { return engine::autoreleased(new SocialCashbackParser); }
    using Json = const engine::Dictionary;

    static SocialCashback* parseCashback(Json* json);
    /// The object under the key, else the dictionary itself.
    static SocialCashback* parseCashback(Json* json, const char* key);

    /// With the time of the reminder alone.
    template <class Data>
    static Data* parseData(Json* json) {
        return json ? parseData(json, Data::create()) : nullptr;
    }
    template <class Data>
    static Data* parseData(Json* json, Data* data) {
        data->setGoalResetGraceReminderSeconds(parseGraceReminder(json));
        return data;
    }
    static SocialCashbackKeepAlive* parseKeepAlive(Json* json) { return parseData<SocialCashbackKeepAlive>(json); }

    static SocialCashbackConfiguration* parseConfiguration(Json* json);
    static SocialCashbackKeepAliveConfiguration* parseKeepAliveConfiguration(Json* json);
    static SocialCashbackInstance* parseInstance(Json* json);
    static SocialCashbackProfile* parseProfile(Json* json);
    static SocialCashbackReceiveItem* parseReceiveItem(Json* json);
    static SocialCashbackBigWin* parseBigWin(Json* json);
    static SocialCashbackIcon* parseIcon(Json* json);

    static SocialCashbackMiniGame* parseMiniGame(Json* json);
    /// The answer may wrap the game in "d".
    static SocialCashbackMiniGame* parseMiniGame(const char* text);
    static SocialCashbackMiniGameSettings* parseSettings(Json* json);
    static SocialCashbackMiniGameSettingsReward* parseSettingsReward(Json* json);
    static SocialCashbackMiniGamePlayer* parsePlayer(Json* json);
    static SocialCashbackMiniGamePot* parsePot(Json* json);
    static SocialCashbackMiniGameRound* parseRound(Json* json);
    static SocialCashbackMiniGameResult* parseResult(Json* json);
    static SocialCashbackMiniGameWildCard* parseWildCard(Json* json);
    static SocialCashbackMiniGameBalanceOnFinish* parseBalanceOnFinish(Json* json);

    // Each adds to the list, or starts one for null, and answers it.
    using List = engine::Array;
    static List* parseMiniGamePlayers(const List* array, List* list) { return append(array, list, parsePlayer); }
    static List* parseMiniGamePots(const List* array, List* list) { return append(array, list, parsePot); }
    static List* parseMiniGameRounds(const List* array, List* list) { return append(array, list, parseRound); }
    static List* parseMiniGameResults(const List* array, List* list) { return append(array, list, parseResult); }
    static List* parseWildCards(const List* array, List* list) { return append(array, list, parseWildCard); }
    static List* parseMiniGameBalancesOnFinish(const List* array, List* list) {
        return append(array, list, parseBalanceOnFinish);
    }
    static List* parseMiniGameSettingsRewards(const List* array, List* list) {
        return append(array, list, parseSettingsReward);
    }
    static List* parseReceivedPoints(const List* array, List* list) { return append(array, list, parseReceiveItem); }
    static List* parseIcons(const List* array, List* list) { return append(array, list, parseIcon); }
    static List* parseBigWins(const List* array, List* list) { return append(array, list, parseBigWin); }

    // From the members "…From", "…To" and "…FormulaFactor".
    static RandomizableRange<int> parseIntRange(Json* json, const std::string& prefix);
    static RandomizableRange<double> parseDoubleRange(Json* json, const std::string& prefix);
    static RandomizableRange<int> parseMSRange(Json* json, const std::string& prefix, const std::string& suffix);

    static SocialCashbackMiniGameWinMode parseWinMode(Json* json, const char* key);
    static SocialCashbackMiniGameSettingsRewardPool parseRewardPool(Json* json, const char* key);
    static SocialCashbackMiniGameSettingsRewardSource parseRewardSource(Json* json, const char* key);

private:
    static double parseGraceReminder(Json* json);

    template <class Entity>
    static List* append(const List* array, List* list, Entity* (*make)(Json*)) {
        for (const auto* object : leadingObjects(array)) {
            if (!list)
                list = List::create();
            list->addObject(make(object));
        }
        return list;
    }
};

/// The periodic poll.
class PollDataParser : public AbstractJsonParser {
public:
    static PollDataParser* create() { return engine::autoreleased(new PollDataParser); }
    /// The answer may be wrapped in a text, under "d" or on its own.
    static PollDataCallback* parse(const char* text);
};
