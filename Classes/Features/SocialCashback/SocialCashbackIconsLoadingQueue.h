#pragma once

#include <deque>

#include "Classes/Features/SocialCashback/SocialCashbackIconsQueue.h"
#include "Classes/Utils/Objects/Lazy.h"

class MediaQueue;
class MediaQueueItem;
class PollDataResult;
enum class DataRequestResultCode;

/// Gets players' pictures from the server, some at a time with a pause between, and keeps a few ready. Who asks before
/// there are any waits for his turn.
class SocialCashbackIconsLoadingQueue : public SocialCashbackIconsQueue {
public:
    enum class State { Idle, LoadingIcon, BetweenIcons, BulkDone };

    CREATE_WITH_INIT_ARGUMENTS(SocialCashbackIconsLoadingQueue)
    SocialCashbackIconsLoadingQueue();
    ~SocialCashbackIconsLoadingQueue() override;
    /// Intervals in seconds.
    virtual bool init(float pollingInterval, int downloadingQueueSize, int downloadedQueueSize, float bulkInterval,
                      int bulkSize);

    void getNewIcon(IconDelegate* delegate) override;
    bool hasAvailableIcons() override;
    void acceptNewIconsList(const engine::Array* icons) override;

    MediaQueue* getMediaQueue() const;
    virtual MediaQueue* lazyMediaQueue() const;
    State getState() const { return state; }

private:
    using Icons = std::deque<StrongPointer<SocialCashbackIcon>>;

    void attemptPollingCashbackIcons(float = 0);
    void doPollCashbackIcons();
    void onCashbackIconsPolled(PollDataResult* result);
    void attemptLoadingNextBulk(float = 0);
    void attemptLoadingNextIcon();
    void preloadIcon(SocialCashbackIcon* icon);
    void onIconPreloadFinished(MediaQueueItem* item, DataRequestResultCode code);
    void onBulkPreloadFinished();
    void handOut(IconDelegate* delegate);

    LazyWrapper<StrongPointer<MediaQueue>> mediaQueue;
    State state = State::Idle;
    float pollingInterval = 0;
    std::size_t downloadingQueueSize = 0;  // beside the next bulk
    std::size_t downloadedQueueSize = 0;   // beside those that somebody waits for
    float bulkInterval = 0;
    std::size_t bulkSize = 0;
    Icons newIcons;
    Icons bulkIcons;  // the first is loading
    Icons loadedIcons;
    Icons readyIcons;
    std::deque<StrongPointer<IconDelegate>> waitingDelegates;
    double lastListTime = 0;  // when the server's latest list came, in seconds since 1970
    bool pollingScheduled = false;
    bool isPolling = false;
    bool hasFailed = false;  // the last poll
};
