#pragma once

#include <functional>

/// Time as the sum of the frames, for a world that plays the same way every time.
namespace engine::FrameTime {

/// From here on each frame moves the clock, which says `seconds` since 1970 now, by its length. Then it calls
/// `meanwhile` for what the rest of the world does in that time.
void follow(double seconds, std::function<void()> meanwhile);
/// From any thread.
bool isFollowed();
/// Back to the system's time.
void leave();
/// The director says that a frame of that length begins.
void beginFrame(double seconds);

}  // namespace engine::FrameTime
