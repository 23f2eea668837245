#include "Classes/Model/Parsers/SpinsQueueParser.h"

#include "Classes/Model/Parsers/PlayLotteryParser.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Values.h"

SpinsQueue* SpinsQueueParser::parseFromSettingsDict(const engine::Dictionary* settings) {
    auto* queue = SpinsQueue::create();
    if (!settings)
        return queue;
    queue->setIsEnabled(true);
    const auto* size = settings->get<engine::CCNumber>("SettleCreateBulkSize");
    const auto* interval = settings->get<engine::CCNumber>("SettlePollingIntervalSeconds");
    if (size && interval) {
        queue->setSettleBulkSize(size->getIntValue());
        queue->setSettlePollingInterval(interval->getDoubleValue());
    }
    return queue;
}

engine::Array* SpinsQueueParser::parseCards(const engine::Array* cards) {
    auto* results = listOf(leadingObjects(cards), [](const engine::Dictionary* card) {
        auto* result = PlayLotteryResult::create(ServerAPIResultInfo::create());
        result->setPlayLotteryCallback(PlayLotteryParser::create()->parse(card));
        return result;
    });
    if (cards)
        engine::log("<SpinsQueueParser> %i playLotteryResults added to queue", static_cast<int>(results->count()));
    return results;
}
