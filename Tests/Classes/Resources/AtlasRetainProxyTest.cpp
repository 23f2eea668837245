/*
 * Checks that a proxy passes a tag on to the shared atlas manager once, however often it is
 * retained, and gives its tags back when it is destroyed. The fixture registers a recording
 * manager, and the tests compare its log. Misuse shows up as assertion texts instead.
 */
#include "Classes/Resources/AtlasRetainProxy.h"

#include <gtest/gtest.h>

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/AtlasManager.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/String.h"
#include "Engine/Base/Values.h"
#include "Tests/Classes/Utils/Nodes/ReportedAssertions.h"

using engine::Array;
using engine::String;

namespace {

struct TestAtlasManager : AtlasManager {
    void retainAtlases(const String* tag) override { told += "+" + tag->getText(); }
    void releaseAtlasesByTag(const String* tag) override { told += "-" + tag->getText(); }
    void logLoadedAtlases() override {}
    std::string told;
};

class AtlasRetainProxyTest : public ::testing::Test {
protected:
    AtlasRetainProxyTest() {
        LazyService<AtlasManager>::make([this] { return manager; });
        // This inner pool drops its reference when the constructor ends, so the strong pointer
        // alone holds the proxy and clearing it destroys the proxy at once.
        const engine::AutoreleasePool own;
        proxy = AtlasRetainProxy::create();
    }
    ~AtlasRetainProxyTest() override {
        // The proxy goes first, since its destructor still talks to the manager.
        proxy = nullptr;
        IocContainer::reset();
    }

    engine::AutoreleasePool pool;
    ReportedAssertions assertions;
    TestAtlasManager* manager = new TestAtlasManager;
    StrongPointer<AtlasRetainProxy> proxy;
    String* lobby = String::create("lobby");
    String* popup = String::create("popup");
};

TEST_F(AtlasRetainProxyTest, holdsEachTagOnceUntilItGoes) {
    proxy->retainAtlases(Array::create({lobby, engine::CCNull::create(), lobby, popup, String::create("")}));
    EXPECT_EQ(manager->told, "+lobby+popup");
    // These releases cancel both retains of the lobby, yet the manager hears of no release before
    // the proxy goes.
    proxy->releaseAtlasesByTags(Array::create({lobby, lobby}));
    proxy->retainAtlases(lobby);
    EXPECT_TRUE(proxy->hasRetainedAtlas(lobby));
    EXPECT_EQ(manager->told, "+lobby+popup");
    proxy = nullptr;  // the popup's tag was never released
    EXPECT_EQ(manager->told, "+lobby+popup-lobby-popup");
}

TEST_F(AtlasRetainProxyTest, reportsReleasesWithoutRetain) {
    proxy->releaseAtlasesByTag(lobby);
    EXPECT_EQ(assertions.take(), "Attempting to release atlas which was not retained.");
    EXPECT_FALSE(proxy->hasRetainedAtlas(lobby));
    proxy->retainAtlases(lobby);
    // The first entry takes the count from 1 to 0, the second would make it -1.
    proxy->releaseAtlasesByTags(Array::create({lobby, lobby}));
    EXPECT_EQ(assertions.take(), "newNum may not reach negative value");
}

}  // namespace
