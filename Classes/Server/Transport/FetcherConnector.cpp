/*
 * Numbers each request, hands it to the Java layer and matches the reply to its fetcher by that
 * number. Replies from any thread gather in the inbox, and update delivers them on the scheduler's
 * next call.
 */
#include "Classes/Server/Transport/FetcherConnector.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Utils/Device/NDKHelper.h"
#include "Classes/Utils/Objects/SmallTypes.h"
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/Scheduler.h"

namespace {

/// What Java threads have left for the next frame.
struct {
    std::mutex mutex;
    std::vector<DataFetcher::Response> replies;
} inbox;

/// Counts on for the whole process: a late reply never meets a younger request.
std::int32_t nextRequestId = 0;

bool isQueueInUse(long queueId) {
    const auto* configuration = IocContainer::currentGeneralConfiguration();
    // Negative IDs are always queued, and IDs from 32 on never are. Between them the mask decides:
    // 5 has bits 0 and 2 set, so only queues 0 and 2 are used.
    return queueId < 0 ||
           (queueId < 32 && BitMask(configuration->getFetcherQueueUsageMask())[static_cast<unsigned>(queueId)]);
}

}  // namespace

bool FetcherConnector::init() {
    engine::Director::sharedDirector()->getScheduler()->scheduleUpdateForTarget(this, 0, false);
    return true;
}

void FetcherConnector::fetch(DataFetcher* fetcher) {
    if (!fetcher)
        return;
    const auto requestId = nextRequestId++;
    fetchersInFlight[requestId] = fetcher;
    // A call that couldn't be made gets a failed reply through the same inbox, so the target hears
    // of it in a later update and not inside fetch.
    if (!NDKHelper::callOkHttp(requestId, fetcher->getURL(), fetcher->getContentType(), fetcher->getSessionData(),
                               fetcher->getBody(), timeoutForConnect, timeoutForRead))
        responseReceived({requestId, {}, false, 0, 0, 0});  // nobody else will answer
}

void FetcherConnector::enqueueFetcher(DataFetcher* fetcher, long queueId) {
    if (!isQueueInUse(queueId))
        return fetcher->start();
    auto& queue = queues[queueId];
    queue.emplace_back(fetcher);
    // Otherwise an earlier request is on its way, and startNextOfQueue will start this one.
    if (queue.size() == 1)
        fetcher->start();
}

void FetcherConnector::responseReceived(DataFetcher::Response reply) {
    std::lock_guard lock(inbox.mutex);
    inbox.replies.push_back(std::move(reply));
}

void FetcherConnector::update(float) {
    std::vector<DataFetcher::Response> replies;
    {
        std::lock_guard lock(inbox.mutex);
        // Empties the inbox under the lock but delivers outside it: a callback may start a request
        // that fails at once, which locks the same mutex again.
        replies.swap(inbox.replies);
    }
    for (auto& reply : replies)
        deliverFetcherResponse(std::move(reply));
}

void FetcherConnector::deliverFetcherResponse(DataFetcher::Response reply) {
    const auto found = fetchersInFlight.find(reply.requestId);
    if (found == fetchersInFlight.end())
        return;  // it had its reply
    // This copy keeps the fetcher alive once the map and its queue have dropped it.
    const auto fetcher = found->second;
    fetchersInFlight.erase(found);
    startNextOfQueue(fetcher);
    fetcher->responseReceived(std::move(reply));
}

void FetcherConnector::startNextOfQueue(const DataFetcher* finished) {
    for (auto queue = queues.begin(); queue != queues.end(); ++queue) {
        // front() relies on no queue being empty, hence the erase below. Fetchers that were never
        // queued match nothing.
        if (queue->second.front() != finished)
            continue;
        queue->second.pop_front();
        if (queue->second.empty())
            queues.erase(queue);
        else
            queue->second.front()->start();
        return;
    }
}
