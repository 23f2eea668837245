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
    /// Before the main thread takes results. Where time is the sum of the frames, those that it has asked for earlier
    /// in the same frame are always there, however busy the machine is.
    static void keepToFrames();
    /// Lets everything else on the device go before the calling thread; but not where frames wait for it.
    static void giveWay();
};

}  // namespace engine
