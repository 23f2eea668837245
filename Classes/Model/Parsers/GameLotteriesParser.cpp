/*
 * Builds the GameLotteries holder from one section of a reply, handing the elements of both lists
 * to PlayLotteryParser.
 */
#include "Classes/Model/Parsers/GameLotteriesParser.h"

#include "Classes/Model/Parsers/PlayLotteryParser.h"

GameLotteries* GameLotteriesParser::parse(const engine::Dictionary* dictionary, const char* key) {
    // Made before the lookup, so a reply without the section still gives an object, with neither
    // list set.
    auto* lotteries = engine::autoreleased(new GameLotteries);
    if (const auto* lists = getDictionary(dictionary, key ? key : "GameLotteries")) {
        lotteries->setCrossRewardMultipliers(parseGameLotteriesJSON(getObject(lists, "CrossRewardMultipliers")));
        lotteries->setScatterRandomWildLottery(parseGameLotteriesJSON(getObject(lists, "ScatterRandomWildLottery")));
    }
    return lotteries;
}

engine::Array* GameLotteriesParser::parseGameLotteriesJSON(const engine::Object* array) {
    // The cast precedes the list code because getObject returns an untyped object.
    return parseGameLotteries(engine::cast<const engine::Array>(array));
}

engine::Array* GameLotteriesParser::parseGameLotteries(const engine::Array* array) {
    return listOf(leadingObjects(array), PlayLotteryParser::parseGameLotteryItem);
}
