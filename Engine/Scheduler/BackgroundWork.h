#pragma once

namespace engine {

/// Something that another thread does for the main one, for as long as the object lives.
///
/// Where time is the sum of the frames, each of them waits for it: its result never comes a frame earlier or later.
class BackgroundWork {
public:
    BackgroundWork();
    ~BackgroundWork();
    BackgroundWork(const BackgroundWork&) = delete;
    BackgroundWork& operator=(const BackgroundWork&) = delete;

    static void waitForAll();
    /// Lets everything else on the device go before the calling thread; but not where frames wait for it.
    static void giveWay();
};

}  // namespace engine
