/*
 * Requests services through functions that build them on first use, and checks that later or
 * nested requests get the same object. The helper functions call each other while objects are
 * being wired, so a request returns to a service that is still in the making. Slots outlive a
 * single test, therefore the fixture empties them in its destructor.
 */
#include "Classes/Utils/Objects/LazyService.h"

#include <gtest/gtest.h>

#include <thread>

#include "Engine/Base/AutoreleasePool.h"

namespace {

struct LazyServiceTest : testing::Test {
    engine::AutoreleasePool pool;
    ~LazyServiceTest() override { LazyServices::releaseAll(); }
};

// Counts its living instances, so tests can see both double construction and a missed release.
struct Plain {
    Plain() { ++alive; }
    ~Plain() { --alive; }
    static inline int alive = 0;
};

struct Lamp : engine::Object {
    static Lamp* create() { return engine::created(new Lamp, works); }
    // While false, create() yields null, as a failed initialisation would.
    static inline bool works = true;
};

struct Socket : engine::Object {
    Lamp* lamp = nullptr;
};

Lamp* getLamp();

Socket* getSocket() {
    // getLamp() wires the lamp by asking for the socket, whose wiring asks for the lamp again. The
    // lamp must be in its slot before its wiring runs, or the two would call each other without
    // end.
    return LazyService<Socket>::construct([](Socket* socket) { socket->lamp = getLamp(); });
}

struct WiredLamp : engine::Object {
    static WiredLamp* create();
};

WiredLamp* getWiredLamp() {
    return LazyService<WiredLamp>::create();
}

WiredLamp* WiredLamp::create() {
    // Here the request comes back before any WiredLamp exists. The nested create() must find the
    // socket of slot 1 already there, which ends the recursion.
    LazyService<Socket, 1>::construct([](Socket*) { getWiredLamp(); });
    return engine::autoreleased(new WiredLamp);
}

Lamp* getLamp() {
    return LazyService<Lamp>::create([](Lamp* lamp) { EXPECT_EQ(getSocket()->lamp, lamp); });
}

}  // namespace

TEST_F(LazyServiceTest, wiringThatComesBackFindsTheSameObject) {
    auto* lamp = getLamp();
    EXPECT_EQ(getLamp(), lamp);
    EXPECT_EQ(getSocket()->lamp, lamp);
    auto* wired = getWiredLamp();  // here it is create() that comes back
    EXPECT_EQ(getWiredLamp(), wired);
}

TEST_F(LazyServiceTest, aFailedCreateIsTriedAgain) {
    Lamp::works = false;
    // A null result must not fill the slot, or the second request would return null too.
    EXPECT_EQ(getLamp(), nullptr);
    Lamp::works = true;
    EXPECT_NE(getLamp(), nullptr);
}

TEST_F(LazyServiceTest, slotsOfOneClassAreToldApartAndReleased) {
    auto* first = LazyService<Plain>::construct();
    // The number in the template arguments selects another slot, so the same class gets a second
    // object.
    EXPECT_NE((LazyService<Plain, 1>::construct()), first);
    EXPECT_EQ(Plain::alive, 2);
    LazyServices::releaseAll();
    EXPECT_EQ(Plain::alive, 0);
    EXPECT_EQ(LazyService<Plain>::existing(), nullptr);
}

TEST_F(LazyServiceTest, threadsThatAskTogetherGetOneObject) {
    std::vector<std::thread> threads;
    // Eight threads compete for one empty slot. They are joined before the count is read, as alive
    // is a plain int.
    for (int i = 0; i < 8; ++i)
        threads.emplace_back([] { LazyService<Plain>::constructGuarded(); });
    for (auto& thread : threads)
        thread.join();
    EXPECT_EQ(Plain::alive, 1);
}
