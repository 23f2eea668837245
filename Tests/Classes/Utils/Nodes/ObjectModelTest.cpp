/*
 * Checks the building blocks for object lifetime and callbacks: strong and weak pointers, listener
 * pools, delegates, lazy values, random ranges and bit masks. Most of it turns on what happens
 * when a target dies or a list changes in the middle of a call. Bell is the counted object for
 * this: it counts its calls and can own another bell, which it destroys when notified. The
 * delegate tests need an autorelease pool, while bells from newBell live exactly as long as their
 * strong pointers.
 */
#include <gtest/gtest.h>

#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Lazy.h"
#include "Classes/Utils/Objects/Range.h"
#include "Classes/Utils/Objects/SmallTypes.h"
#include "Engine/Base/AutoreleasePool.h"

namespace {

class Listener {
public:
    virtual ~Listener() = default;
    virtual void onRang(int times) = 0;
};

class Bell : public engine::Object, public Listener {
public:
    void ring() { ++rings; }
    void onRang(int times) override {
        rings += times;
        destroyed = nullptr;  // the last reference of another listener
    }
    int count() const { return rings; }

    int rings = 0;
    StrongPointer<Bell> destroyed;
};

StrongPointer<Bell> newBell() {
    StrongPointer<Bell> bell = new Bell;
    bell->release();  // the pointer holds the only reference
    return bell;
}

}  // namespace

TEST(WeakPointer, readsNullOnceTheTargetIsGone) {
    auto bell = newBell();
    const WeakPointer<Bell> weak = bell;
    const WeakPointer<engine::Object> base = weak;
    EXPECT_EQ(weak, bell.getObject());
    bell = nullptr;
    // Copying after the target has died must give null too, not the old address.
    const WeakPointer<Bell> copy = weak;
    EXPECT_TRUE(weak == nullptr && copy == nullptr && base == nullptr);
}

TEST(StrongPointer, holdsTheNewTargetBeforeTheOldOneGoes) {
    auto outer = newBell();
    outer->destroyed = newBell();
    // The right side lies inside the object that is being let go. Releasing the old target first
    // would destroy the new one before it is held.
    outer = outer->destroyed;  // the old target owned the new one
    EXPECT_TRUE(outer->isSingleReference());
    // Assigning the object already held must neither destroy it nor count it twice.
    outer = outer.getObject();
    EXPECT_TRUE(outer->isSingleReference());
}

TEST(StrongPointer, keepsAViewConst) {
    const StrongPointer<Bell, const Bell> view = newBell();
    const StrongPointer<Bell, const Bell> copy = view;
    const WeakPointer<engine::Object, const engine::Object> base = view;
    // The const view must not turn back into a pointer that allows changes. This is checked when
    // compiling.
    static_assert(!std::is_convertible_v<decltype(view), StrongPointer<Bell>>);
    EXPECT_EQ(base, copy.getObject());
    EXPECT_EQ(copy->count(), 0);
}

TEST(InterfacedWeakPool, skipsListenersThatDieDuringTheCall) {
    auto first = newBell();
    first->destroyed = newBell();
    auto third = newBell();
    // Weak, so that first stays the sole owner and its onRang destroys the second bell before its
    // turn comes.
    const WeakPointer<Bell> second = first->destroyed;
    InterfacedWeakPool<Listener> pool;
    for (Bell* bell : {first.getObject(), second.getObject(), third.getObject(), first.getObject()})
        pool.add(bell);
    pool.notify(&Listener::onRang, 2);
    EXPECT_EQ(second, nullptr);
    // first was added twice but is called once, so it has 2 and not 4.
    EXPECT_EQ(first->rings, 2);
    EXPECT_EQ(third->rings, 2);
    pool.remove(first);
    pool.notify(&Listener::onRang, 1);
    // first keeps its 2 and third has 2 + 1 = 3, which makes 5.
    EXPECT_EQ(first->rings + third->rings, 5);
}

TEST(Delegate, doesNothingWithoutItsTarget) {
    engine::AutoreleasePool pool;
    auto bell = newBell();
    // Holds the number of the line directly below. The delegate must stay there, with nothing in
    // between, or the description check fails.
    const int ringLine = __LINE__ + 1;
    auto* ring = DELEGATE(bell, ring);
    auto* count = DELEGATE(bell, count);
    ring->execute();
    EXPECT_EQ(count->execute().value(), 1);
    // Equality rests on target and method, so a delegate made by hand equals the one from the
    // macro.
    EXPECT_TRUE(ring->isEqual(VoidDelegate0<Bell>::create(bell, &Bell::ring, nullptr)));
    EXPECT_TRUE(std::string_view(ring->getDescription()).ends_with(engine::format(" @ line %d -> ring", ringLine)));
    bell = nullptr;
    ring->execute();
    // A call that returns something answers with an empty result once the target is gone.
    EXPECT_FALSE(count->execute().hasValue());
}

TEST(Delegate, runsOnceAtMostWhenMadeForSingleUse) {
    engine::AutoreleasePool pool;
    const auto bell = newBell();
    auto* once = SINGLE_USE_DELEGATE(bell, ring);
    once->execute();
    once->execute();
    auto* cancelled = SINGLE_USE_DELEGATE(bell, ring);
    cancelled->cancel();
    cancelled->execute();
    EXPECT_EQ(bell->rings, 1);
}

namespace {

/// Notes the order of calls, and changes the list while it is walked.
class Choir : public engine::Object {
public:
    void a() { heard += 'a'; }
    void b() {
        heard += 'b';
        // Removes by equality: this new delegate matches the one in the list.
        song->remove(DELEGATE(this, b));
    }
    void c() {
        heard += 'c';
        // True in the first run, where "abc" has three letters. The added delegate then still gets
        // its turn in the same run.
        if (heard.size() < 4)
            song->add(DELEGATE(this, a));
    }
    StrongPointer<MulticastVoidDelegate0> song = MulticastVoidDelegate0::create();
    std::string heard;
};

}  // namespace

TEST(MulticastDelegate, mayChangeWhileItRuns) {
    engine::AutoreleasePool pool;
    auto* choir = engine::autoreleased(new Choir);
    choir->song->add(DELEGATE(choir, a));
    choir->song->add(DELEGATE(choir, b));
    choir->song->add(DELEGATE(choir, c));
    choir->song->execute();
    EXPECT_EQ(choir->heard, "abca");
    choir->heard.clear();
    // The list is now a, c, a and is emptied before the calls. What c adds waits for the next run,
    // so this one gives "aca" and the last one "a".
    choir->song->executeWithClear();  // c adds to the emptied list
    EXPECT_EQ(choir->heard, "aca");
    choir->heard.clear();
    choir->song->execute();
    EXPECT_EQ(choir->heard, "a");
}

namespace {

struct Shop {
    // Each computation gives another price, 10, then 20, so a repeated one shows. The counter is
    // mutable because this method is const.
    int lazyPrice() const { return ++visits * 10; }
    int getPrice() const { return lazyAssignmentFunc(price, this, &Shop::lazyPrice); }
    LazyWrapper<int> price;
    mutable int visits = 0;
};

}  // namespace

TEST(LazyWrapper, computesOnceUntilForgotten) {
    Shop shop;
    // 10 + 10: the second call reuses the first result. Had it computed again, the sum would be
    // 30.
    EXPECT_EQ(shop.getPrice() + shop.getPrice(), 20);
    shop.price.forget();
    EXPECT_EQ(shop.getPrice(), 20);
    shop.price.overwrite(5);
    EXPECT_EQ(shop.getPrice(), 5);
}

TEST(RandomizableRange, staysInsideForEveryExponent) {
    // A fixed seed makes the picks the same on every run.
    engine::seedRandom(7);
    for (double exponent : {-1.0, 0.5, 1.0, 3.0})
        for (int i = 0; i < 1000; ++i) {
            const int pick = RandomizableRange<int>{{2, 10}, exponent}.randomValue();
            ASSERT_TRUE(pick >= 2 && pick <= 10) << exponent;
        }
}

TEST(BitMask, countsAndListsItsBits) {
    BitMask mask = 0b1011;
    EXPECT_EQ(mask.toVector(), (std::vector<int>{0, 1, 3}));
    // Counts the run of equal bits from bit 0 up: bits 0 and 1 are set and bit 2 is not, which
    // gives 2. For an empty mask the count ends at 31.
    EXPECT_EQ(mask.countLowerBitsInState(true), 2);
    EXPECT_EQ(mask.countLowerBitsInState(false), 0);
    EXPECT_EQ(BitMask(0).countLowerBitsInState(false), 31);
    mask[1] = false;
    // Bit 40 is outside the mask and must change nothing, so bits 0 and 3 remain.
    mask[40] = true;
    EXPECT_EQ(mask.toInt(), 0b1001);
}
