/*
 * Runs planned acts at the start of frames and draws the fate of requests from a seeded generator.
 * The constructor hooks beginFrame into FrameTime and the destructor lets go of it again. Acts
 * wait in plans, sorted by time, until beginFrame takes out those that are due.
 */
#include "Host/World.h"

#include "Classes/App/IocContainer.h"
#include "Engine/Base/Clock.h"
#include "Engine/Base/Random.h"
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/BackgroundWork.h"
#include "Engine/Scheduler/FrameTime.h"

namespace host {

using engine::Clock::uptime;

World::World(std::uint32_t seed, double date) : random(seed) {
    engine::seedRandom(seed);
    engine::FrameTime::follow(date, [this] { beginFrame(); });
}

World::~World() {
    engine::FrameTime::leave();
}

void World::after(double seconds, std::function<void()> act) {
    plans.emplace(uptime() + seconds, std::move(act));
}

void World::beginFrame() {
    engine::BackgroundWork::waitForAll();
    const double now = uptime();
    std::vector<std::function<void()>> due;  // what they plan has to wait for the next frame
    // The rounding lets an act count as due when the summed frame times fall short of its moment
    // by a hair.
    const auto end = plans.upper_bound(now + engine::Clock::rounding);
    for (auto plan = plans.begin(); plan != end; ++plan)
        due.push_back(std::move(plan->second));
    plans.erase(plans.begin(), end);
    for (const auto& act : due)
        act();
}

World::Fate World::drawFate() {
    const auto part = [this] { return std::uniform_real_distribution(0.0, 1.0)(random); };
    Fate fate{.seconds = connection.quickest + part() * (connection.slowest - connection.quickest)};
    const double factor = part() * 100, chosen = part();  // always as many numbers, whatever is chosen
    double limit = 0;
    // The chances lie end to end from 0 to 1, and at most one is hit. With late 0.1 and doubled
    // 0.2, a draw of 0.25 misses 0 to 0.1 and falls into 0.1 to 0.3: doubled.
    const auto isChosen = [&](double chance) { return chosen >= limit && chosen < (limit += chance); };
    if (isChosen(connection.late))
        fate.seconds *= factor;
    fate.isDoubled = isChosen(connection.doubled);
    fate.isCut = isChosen(connection.cut);
    fate.isRefused = isChosen(connection.refused);
    fate.isUnheard = isChosen(connection.unheard);
    return fate;
}

void endLibrary() {
    IocContainer::reset();
    engine::Director::reset();
    IocContainer::reset();  // the last scene has taken leave of some
}

}  // namespace host
