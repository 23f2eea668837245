/*
 * Checks the order in which packs are downloaded and what happens to a running download when a
 * more urgent one comes. The queue clones the test loader for each download; each clone enters
 * itself in a shared map, where the tests find it and report its end or pause. The queue reacts by
 * telling the observer and starting or resuming the next pack. The limits on running and paused
 * downloads come from the configuration and can be changed by each test.
 */
#include "Classes/Resources/ResourcesDownloadQueue.h"

#include <gtest/gtest.h>

#include "Classes/App/IocContainer.h"
#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Tests/Classes/SampleContent.h"

using engine::String;
using Code = GamePackDownloadCompleteCode;

namespace {

/// Downloads nothing; the test plays the server.
struct TestLoader : GameResourcesLoader {
    explicit TestLoader(std::map<std::string, TestLoader*>* loaders) : loaders(loaders) {}
    // Clones share the map, so the tests can reach loaders that the queue made by itself.
    GameResourcesLoader* clone() const override { return engine::autoreleased(new TestLoader(loaders)); }
    // A later download of the same zone replaces the earlier entry. A test that still needs the
    // old loader has to keep its pointer.
    void download(String*, String* zone, engine::Object* target, CompleteSelector selector) override {
        (*loaders)[zone->getText()] = this;
        setTarget(target);
        setSelector(selector);
    }
    void pause(const String*) override { paused = true; }
    // The assignment yields false, so this clears the flag and returns true.
    bool resume(const String*) override { return !(paused = false); }
    void cancel(const String*) override { cancelled = true; }
    bool isPaused(const String*) const override { return paused; }
    bool isCanceled(const String*) const override { return cancelled; }
    // The queue is called directly, so by the time this returns it may have started the next
    // download.
    void end(Code code) { getSelector().call(getTarget(), this, code, 200, 7, 1.5); }

    std::map<std::string, TestLoader*>* loaders;
    bool paused = false;
    bool cancelled = false;
};

struct ResourcesDownloadQueueTest : testing::Test, SampleContent {
    struct Observer : engine::Object, ResourcesDownloadQueueObserver {
        void onCheckingUpdateStarted(GameZone* zone) override { note("start", zone); }
        void onDownloadComplete(GameZone* zone) override { note("done", zone); }
        void onDownloadPaused(GameZone* zone, bool paused) override { note(paused ? "pause" : "resume", zone); }
        // The message takes the place of a fixed word, so the log also shows which failure was
        // reported.
        void onDownloadFailed(GameZone* zone, Code, int, String* message, double) override {
            note(message->getCString(), zone);
        }
        void onRemoved(GameZone* zone) override { note("removed", zone); }
        void onTaskToQueueAdded(GameZone* zone) override { note("add", zone); }
        void note(const std::string& what, const GameZone* zone) {
            heard += what + " " + (zone ? zone->getName()->getText() : "nothing") + ", ";
        }
        std::string heard;
    };

    ResourcesDownloadQueueTest() {
        IocContainer::sharedInstance()->getApplicationBootstrapper()->setGeneralConfiguration(configuration);
        // This has to be in place before the first pack is added, because a free slot starts a
        // download at once.
        queue->setGameResourcesLoaderProxy(engine::autoreleased(new TestLoader(&loaders)));
        queue->addObsever(observer);
        allow(1, 1);
        int id = 0;
        for (auto* zone : {&a, &b, &c, &d}) {
            *zone = GameZone::create();
            (*zone)->setZoneId(++id);
            (*zone)->setName(String::create(std::string(1, static_cast<char>('a' + id - 1))));
        }
    }
    // The queue lives in the container, so the reset keeps one test's tasks out of the next.
    ~ResourcesDownloadQueueTest() override { IocContainer::reset(); }

    void allow(int downloads, int paused) {
        configuration->setMaxDownloads(downloads);
        configuration->setMaxPaused(paused);
    }
    std::string heard() { return std::exchange(observer->heard, ""); }
    // Confirms a pause. The queue asks for it through pause(), but counts the slot as free only
    // after this.
    void tellPaused(const char* name, bool paused) { loaders.at(name)->onPaused(paused); }

    engine::AutoreleasePool pool;
    std::map<std::string, TestLoader*> loaders;  // the latest of each zone
    GeneralConfiguration* configuration = GeneralConfiguration::createStub();
    ResourcesDownloadQueue* queue = IocContainer::sharedInstance()->getResourcesDownloadQueue();
    StrongPointer<Observer> observer = engine::autoreleased(new Observer);
    StrongPointer<GameZone> a, b, c, d;
};

TEST_F(ResourcesDownloadQueueTest, downloadsInTurn) {
    EXPECT_TRUE(queue->addToBack(a));
    EXPECT_TRUE(queue->addToBack(b));
    EXPECT_TRUE(queue->addToFront(c));
    EXPECT_FALSE(queue->addToBack(b));
    EXPECT_EQ(heard(), "add a, start a, add b, add c, ");
    // c went to the front and has index 0. a is already being downloaded, so it is no longer among
    // the waiting packs.
    EXPECT_EQ(queue->getIndexForGameZoneInQueue(b), 1);
    EXPECT_EQ(queue->getIndexForGameZoneInQueue(a), -1);
    loaders.at("a")->end(Code::NoNewVersion);
    // A failure frees the slot just as a success does, so b follows.
    loaders.at("c")->end(Code::Network);
    loaders.at("b")->end(Code::Success);
    EXPECT_EQ(heard(), "done a, start c, Failed to reach network c, start b, done b, ");
    EXPECT_EQ(queue->getNumberOfCurrentTasksProcessing(), 0);
}

TEST_F(ResourcesDownloadQueueTest, pausesADownloadForAMoreUrgentOne) {
    queue->addToBack(a);
    queue->addToBack(c);
    queue->addOrBringWithHighestPriority(b);
    EXPECT_TRUE(queue->isPaused(a));
    // a goes back to the waiting packs, ahead of c, and b does not start before the pause is
    // confirmed.
    EXPECT_EQ(heard(), "add a, start a, add c, add a, add b, ");
    tellPaused("a", true);
    EXPECT_EQ(heard(), "pause a, start b, ");
    auto* loader = loaders.at("a");
    loaders.at("b")->end(Code::Success);
    EXPECT_FALSE(loader->paused) << "it goes on where it was";
    // a is resumed with its old loader, so no new start is reported.
    EXPECT_EQ(heard(), "done b, ");
    EXPECT_TRUE(queue->isLoading(a));
    loader->end(Code::Success);
    EXPECT_EQ(heard(), "done a, start c, ");
}

TEST_F(ResourcesDownloadQueueTest, keepsFewPausedDownloads) {
    queue->addToBack(a);
    queue->addOrBringWithHighestPriority(b);
    tellPaused("a", true);
    // Only one download may stay paused. b needs that place now, so a, paused before it, is
    // cancelled.
    queue->addOrBringWithHighestPriority(c);
    EXPECT_TRUE(loaders.at("a")->cancelled) << "b takes its place";
    EXPECT_TRUE(loaders.at("b")->paused);
    loaders.at("a")->end(Code::Cancelled);
    tellPaused("b", true);
    EXPECT_TRUE(queue->isLoading(c));
    heard();
    loaders.at("c")->end(Code::Success);
    loaders.at("b")->end(Code::Success);
    // b was paused and resumes silently; a was cancelled and has to start afresh.
    EXPECT_EQ(heard(), "done c, done b, start a, ");
}

TEST_F(ResourcesDownloadQueueTest, cancelsWhereNothingMayPause) {
    allow(1, 0);
    queue->addToBack(a);
    queue->addOrBringWithHighestPriority(b);
    EXPECT_TRUE(loaders.at("a")->cancelled);
    heard();
    loaders.at("a")->end(Code::Cancelled);
    // As with a pause, b waits until the cancelled loader has reported its end.
    EXPECT_EQ(heard(), "Cancelled a, start b, ");
    loaders.at("b")->end(Code::Success);
    EXPECT_EQ(heard(), "done b, start a, ");
    // The map now holds a new loader for a, since the cancelled one is not used again.
    EXPECT_FALSE(loaders.at("a")->cancelled);
}

TEST_F(ResourcesDownloadQueueTest, neverDownloadsAPackTwiceAtOnce) {
    allow(2, 1);
    queue->addToBack(a);
    const auto* first = loaders.at("a");
    // Two downloads are allowed, but the free slot is not given to a second one of the same pack.
    // The request waits, and b takes the slot.
    queue->addToBack(a);
    queue->addToBack(b);
    EXPECT_EQ(loaders.at("a"), first);
    EXPECT_TRUE(queue->isLoading(b));
    loaders.at("a")->end(Code::Success);
    EXPECT_TRUE(queue->isLoading(a)) << "whoever asked again gets another look for updates";
}

TEST_F(ResourcesDownloadQueueTest, removesPacks) {
    // A file in the folder named after the zone is enough for the pack to count as loaded.
    folder.write("a/art.png", "art");
    EXPECT_TRUE(queue->isLoaded(a));
    queue->purge(a);
    EXPECT_FALSE(queue->isLoaded(a));
    // There is nothing of b to delete, yet the observer is told and the time of removal is saved
    // all the same.
    queue->purge(b);
    EXPECT_EQ(heard(), "removed a, removed b, ");
    EXPECT_GT(SettingsManager::getGameRemovalTimestamp(b->getZoneId()), 0);
}

}  // namespace
