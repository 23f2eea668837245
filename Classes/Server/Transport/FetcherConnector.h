#pragma once

#include <deque>
#include <map>

#include "Classes/Server/Transport/DataFetcher.h"

// In seconds, until the general configuration has arrived
inline constexpr int REQUESTS_CONNECTION_TIMEOUT = 30;
inline constexpr int REQUESTS_READING_TIMEOUT = 30;

/// Takes the HTTP requests to the Java layer and the replies to their fetchers, one reply for each request.
///
/// Replies wait for the next frame and are delivered in the order of their arrival. In a queue only one request is on
/// its way at a time.
class FetcherConnector : public engine::Object {
public:
    bool init();

    void setTimeoutForConnect(int seconds) { timeoutForConnect = seconds; }
    void setTimeoutForRead(int seconds) { timeoutForRead = seconds; }

    void fetch(DataFetcher* fetcher);
    /// The general configuration says which of the queues from 0 on are in use; in the others requests leave at once.
    void enqueueFetcher(DataFetcher* fetcher, long queueId);

    /// A reply's way in, from any thread.
    static void responseReceived(DataFetcher::Response reply);
    void update(float) override;

private:
    void deliverFetcherResponse(DataFetcher::Response reply);
    void startNextOfQueue(const DataFetcher* finished);

    int timeoutForConnect = REQUESTS_CONNECTION_TIMEOUT;
    int timeoutForRead = REQUESTS_READING_TIMEOUT;
    std::map<std::int32_t, StrongPointer<DataFetcher>> fetchersInFlight;
    std::map<long, std::deque<StrongPointer<DataFetcher>>> queues;  // none is empty; the first of each is on its way
};
