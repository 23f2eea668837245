/*
 * Remembers for each reel which phase of its spin it is in and since when, and derives from that
 * the opacities of a passing symbol's sharp and blurred pictures. enter() stamps the phase; fade()
 * measures the time since then, places it before, inside or after a fade window, and hands the two
 * pictures to crossFade() in opposite directions. Without an earlier enter(), fade() finds
 * BluringStateNone and just hides the sharp picture.
 */
#include "Classes/Play/SlotMachine/PassingSymbolsBlur.h"

#include <algorithm>

#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Actions/ValueActions.h"

using engine::Sprite;

// Grows the list on demand, so a reference holds only until a call with a higher index. A negative
// reel counts as reel 0.
PassingSymbolsBlur::Reel& PassingSymbolsBlur::reelAt(int reel) {
    const auto index = static_cast<std::size_t>(std::max(reel, 0));
    if (reels.size() <= index)
        reels.resize(index + 1);
    return reels[index];
}

// Answers the defaults for a reel that was never written to; a negative one becomes a huge index
// and gets them too.
PassingSymbolsBlur::Reel PassingSymbolsBlur::read(int reel) const {
    const auto index = static_cast<std::size_t>(reel);
    return index < reels.size() ? reels[index] : Reel();
}

void PassingSymbolsBlur::enter(int reel, BluringState state) {
    reelAt(reel).state = state;
    reelAt(reel).since = TimeUtils::getCurrentTime();
}

BluringState PassingSymbolsBlur::getState(int reel) const {
    return read(reel).state;
}

bool PassingSymbolsBlur::isResultRequested(int reel) const {
    return read(reel).isResultRequested;
}

namespace {

/// The time in which a reel's symbols change between sharp and blurred.
struct Window {
    enum { Before, Inside, After } phase;
    bool becomesSharp;  // as the reel stops
    float length;
    float left;      // 1 when all of it is ahead, as long as it is open
    float strength;  // the opacity that is left in its middle
};

void crossFade(Sprite* icon, bool comes, const Window& window, float seconds) {
    const std::uint8_t seen = comes ? 255 : 0;
    if (window.phase == Window::After)
        return icon->setOpacity(seen);
    if (window.phase == Window::Before) {
        icon->setOpacity(static_cast<std::uint8_t>(255 - seen));
        // On a stopping reel the fade begins at once, not when the window opens; on a starting
        // reel the pictures stay as set.
        if (window.becomesSharp)
            icon->runAction(engine::FadeTo::create(window.length, seen));
        return;
    }
    // On a starting reel with delay 0.2, duration 0.4 and startOpacity 100, a symbol that appears
    // after 0.3 seconds has 0.75 left: the sharp picture starts at 75, the blurred one at 180.
    const float missing = std::clamp(window.left * window.strength, 0.0f, 255.0f);
    icon->setOpacity(static_cast<std::uint8_t>(comes ? 255 - missing : missing));
    icon->runAction(engine::FadeTo::create(seconds, seen));
}

}  // namespace

void PassingSymbolsBlur::fade(int reel, Sprite* sharp, Sprite* blurred, const Fade& fade) const {
    const auto [isResultRequested, state, since] = read(reel);
    if (state == BluringStateNone)
        return sharp->setOpacity(0);
    const auto elapsed = static_cast<float>(TimeUtils::getCurrentTime() - since);
    const float start = fade.delay + (state == BluringStateProgress ? fade.progressDuration : 0);
    const bool stops = state == BluringStateProgress || state == BluringStateFastStop;
    // With a duration of 0 the phase is never Inside, and the check below avoids the division by
    // zero.
    const Window window{elapsed < start                   ? Window::Before
                        : elapsed < start + fade.duration ? Window::Inside
                                                          : Window::After,
                        stops, fade.duration,
                        fade.duration > 0 ? std::max(0.0f, fade.delay + fade.duration - elapsed) / fade.duration : 0,
                        static_cast<float>(stops ? fade.endOpacity : fade.startOpacity)};
    crossFade(sharp, stops, window, window.left * fade.duration);
    crossFade(blurred, !stops, window, fade.blurredDuration);
}
