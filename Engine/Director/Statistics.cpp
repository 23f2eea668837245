/*
 * A label that counts its own visits as frames and, once half a second or more has passed, shows
 * their rate and starts counting again.
 */
#include "Engine/Director/Statistics.h"

#include "Engine/Base/Clock.h"
#include "Engine/Director/Director.h"
#include "Engine/Render/Renderer.h"

namespace engine {

namespace {

constexpr double secondsBetweenChanges = 0.5;

}  // namespace

Statistics* Statistics::create() {
    auto* statistics = new Statistics;
    return created(statistics, statistics->init());
}

bool Statistics::init() {
    start = Clock::uptime();
    setAnchorPoint(0, 0);
    setPosition(4, 4);
    setFontSize(16);
    enableStroke(colors::black, 2);
    return true;
}

void Statistics::visit() {
    ++frames;
    const double elapsed = Clock::uptime() - start;
    if (elapsed >= secondsBetweenChanges) {
        // Read before the label itself is drawn.
        const unsigned calls = Director::sharedDirector()->getRenderer()->getDrawCalls();
        // 30 frames in 0.5 seconds show as 60.
        setString(format("%.0f frames a second, %u draw calls", frames / elapsed, calls));
        // Moves on by the measured time, so the time that setString() took counts towards the next
        // span.
        start += elapsed;
        frames = 0;
    }
    Label::visit();
}

}  // namespace engine
