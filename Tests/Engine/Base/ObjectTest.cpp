/*
 * Follows objects from their last reference to their destruction, through pools, self references
 * and casts, and checks how failed assertions are reported. Ending writes each stage of its end
 * into a string owned by the test, so the string can still be read when the object is gone. That
 * string must therefore be declared before any pool that holds the object.
 */
#include <gtest/gtest.h>

#include "Engine/Base/Assertion.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Cast.h"
#include "Engine/Base/Retained.h"
#include "Engine/Director/Director.h"

using namespace engine;

namespace {

struct Interface {
    virtual ~Interface() = default;
};

struct Ending : Object, Interface {
    explicit Ending(std::string& told) : told(told) {}
    ~Ending() override { told += "destroyed "; }
    void uninitialize() override {
        // Retaining and releasing here, while the object is already ending, must not start a
        // second end; the tests expect one "uninitialized" for each object.
        const Retained<Ending> kept = this;  // as helpers do that mustn't lose their object
        told += "uninitialized ";
        autorelease();
    }
    std::string& told;
};

}  // namespace

TEST(Object, endsOnceWithItsLastReference) {
    std::string told;
    auto* object = new Ending(told);
    object->retain();
    EXPECT_EQ(object->retainCount(), 2u);
    object->release();
    EXPECT_TRUE(object->isSingleReference());

    // Retained on its own, so that it outlives the object and can answer null afterwards.
    const Retained<CCReferenceObject> reference = object->getSelfReference();
    EXPECT_EQ(object->getSelfReference(), reference);
    EXPECT_EQ(reference->getReferredObject(), object);
    EXPECT_EQ(told, "");
    object->release();
    EXPECT_EQ(told, "uninitialized destroyed ");
    EXPECT_EQ(reference->getReferredObject(), nullptr);
}

TEST(Object, livesInThePoolUntilItIsDrained) {
    std::string outer, inner;
    AutoreleasePool pool;
    autoreleased(new Ending(outer));
    {
        AutoreleasePool own;
        autoreleased(new Ending(inner));
        EXPECT_EQ(inner, "");
    }
    EXPECT_EQ(inner, "uninitialized destroyed ");
    EXPECT_EQ(outer, "");
    // Empties the pool while it is still in scope, so the outer object ends here and not at the
    // closing brace.
    AutoreleasePool::drain();
    EXPECT_EQ(outer, "uninitialized destroyed ");
    // A failed initialization gives null and ends the object at once, which adds the same two
    // words to the string a second time.
    EXPECT_EQ(created(new Ending(inner), false), nullptr);
    EXPECT_EQ(inner, "uninitialized destroyed uninitialized destroyed ");
}

TEST(Object, castsToItsInterfacesAndBack) {
    std::string told;
    AutoreleasePool pool;
    Object* object = autoreleased(new Ending(told));
    auto* interface = cast<Interface>(object);
    ASSERT_TRUE(interface);
    EXPECT_EQ(cast<Object>(interface), object);
    EXPECT_EQ(cast<Interface>(Object().getSelfReference()), nullptr);
}

TEST(Assertion, tellsTheDirectorsLoggerAndGoesOn) {
    struct Logger : CCFailedAssertionLoggerProtocol {
        void logAssertionFailure(const char* message, const char* function, int line) override {
            told = std::string(message) + " in " + function + " at " + std::to_string(line);
        }
        std::string told;
    } logger;
    REPORT_ASSERTION("nobody hears");
    Director::sharedDirector()->setAssertLogger(&logger);
    // Holds the number of the line right below, so the two lines must stay next to each other.
    const int line = __LINE__ + 1;
    REPORT_ASSERTION("something is missing");
    EXPECT_EQ(logger.told,
              std::string("something is missing in ") + __PRETTY_FUNCTION__ + " at " + std::to_string(line));
    // The logger lives on this stack frame, so the director that was given its address is reset
    // before it goes.
    Director::reset();
}
