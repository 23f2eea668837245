/*
 * Turns the JSON answers of lottery plays into callback objects. Both parsers answer a null
 * dictionary with null, let parseWinning create the callback and fill the fields the two answers
 * share, and then add their own. PlayerParser and PlayLotteryParser read the nested player and
 * lottery objects.
 */
#include "Classes/Model/Parsers/BonusLotteryParsers.h"

#include "Classes/Model/Parsers/PlayLotteryParser.h"
#include "Classes/Model/Parsers/PlayerParser.h"

/// What both answers have.
template <class Callback>
static Callback* parseWinning(const engine::Dictionary* dictionary) {
    // Works for a Callback type that has a static create and the setters below. There is no null
    // check here, so the callers test the dictionary first.
    const JsonFields json(dictionary);
    auto* callback = Callback::create();
    callback->setFriendsFactor(json["FriendsFactor"]);
    callback->setLikeFactor(json["LikeFactor"]);
    callback->setSocialBonus(json["SocialBonus"]);
    callback->setWinningLotteryId(json["WinningLotteryId"]);
    // Without the key no setter is called, and the callback keeps the player that create left it
    // with.
    if (json.has("Player"))
        callback->setPlayer(PlayerParser::parse(dictionary, "Player"));
    callback->setWinningOption(PlayLotteryParser::parseGameLotteryItem(json.object("WinningOption")));
    callback->setWinningMultiplierOption(
        PlayLotteryParser::parseGameLotteryItem(json.object("WinningMultiplierOption")));
    return callback;
}

GameLotteryCallback* GameLotteryParser::parse(const engine::Dictionary* json) {
    if (!json)
        return nullptr;
    auto* callback = parseWinning<GameLotteryCallback>(json);
    // A missing or empty list is not handed over, whereas PlayDynamicLotteryParser passes on
    // whatever the list parser returns.
    if (auto* options = PlayLotteryParser::parsePlayLotteryList(json, "LotteryOptions"); options && !options->isEmpty())
        callback->setLotteryOptions(options);
    callback->setActualRewardValue(getDouble(json, "ActualRewardValue", 0));
    return callback;
}

PlayDynamicLotteryCallback* PlayDynamicLotteryParser::parse(const engine::Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* callback = parseWinning<PlayDynamicLotteryCallback>(dictionary);
    callback->setBonusMultiplier(json["BonusMultiplier"]);
    callback->setBonusLoyaltyMultiplier(json["BonusLoyaltyMultiplier"]);
    callback->setActualRewardValue(json["ActualRewardValue"]);
    callback->setLotteryOptions(PlayLotteryParser::parsePlayLotteryList(dictionary, "LotteryOptions"));
    callback->setLotteryMultiplierOptions(
        PlayLotteryParser::parsePlayLotteryList(dictionary, "LotteryMultiplierOptions"));
    return callback;
}
