/*
 * Plays the server for the heap that downloads the files of dynamic popups, and checks what it
 * requests, in what order, and what it tells its delegate. The fixture keeps two separate cursors
 * over one list of recorded requests: asked() moves the first as it reads, serve() and refuse()
 * move the second as they answer. Outcomes come back through Queue, which turns callbacks into
 * text, so a whole run reads as "+7 loud all". Answers go by the order of requests, so a test has
 * to know which one is next.
 */
#include <gtest/gtest.h>

#include <chrono>
#include <filesystem>

#include "Classes/Features/DynamicPopups/DynamicVisualsCachingHeap.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"
#include "Tests/Classes/ZipArchive.h"

using engine::String;

namespace {

// Paths in a template start at the root of the assets, while entries of a bundle are relative to
// the template's folder: "sale/a.png" here is the entry "a.png" in takesBundlesThatAreWhole.
const char* const popup = R"({"Background": "sale/back.png", "Elements": [{"ImagePath": "sale/a.png"}]})";

struct VisualsCaching : testing::Test, SampleContent, GameServer {
    struct Queue : engine::Object, DynamicVisualsCachingServiceDelegate {
        void onMessageHasBeenCached(EventMessage* message) override { heard += "+" + idOf(message); }
        void onMessageFailedToCache(EventMessage* message) override { heard += "-" + idOf(message); }
        void onProcessingCompleted() override { heard += " all"; }
        void onLoudMessagesProcessingCompleted() override { heard += " loud"; }
        static std::string idOf(const EventMessage* message) { return std::to_string(message->getIdValue()); }
        std::string heard;
    };

    VisualsCaching() { heap->setDelegate(queue); }

    static StrongPointer<EventMessage> messageWith(int id, const char* path, const char* bannerPath = nullptr) {
        auto* message = EventMessage::create();
        message->setIdValue(id);
        message->setTemplatePath(String::create(path));
        message->setData(EventMessageData::create());
        message->getData()->setVisualsVersion(1);
        if (bannerPath) {
            message->getData()->setBanner(EventMessageBanner::create());
            message->getData()->getBanner()->setTemplatePath(String::create(bannerPath));
        }
        return message;
    }
    /// The requests since the last call, below the folder of assets.
    std::string asked() {
        // Cuts off the address of the assets by its length without comparing it, so a request has
        // to start with that address. An empty result means that nothing new was requested.
        std::string urls;
        for (; reported < java.requests.size(); ++reported)
            urls += java.requests[reported].url.substr(configuration->getDynamicPopupsAssetsUrl()->length()) + " ";
        return urls;
    }
    void serve(const std::string& body) { answerRaw(served++, body); }
    void refuse(int times = 1) {
        while (times-- > 0)
            fail(served++);
    }
    std::string heard() { return std::exchange(queue->heard, ""); }

    std::size_t reported = 0;
    std::size_t served = 0;
    StrongPointer<Queue> queue = engine::autoreleased(new Queue);
    StrongPointer<AbstractDynamicVisualsCachingService> service =
        locator()->getDynamicVisualsCachingServiceFactory()->create();
    DynamicVisualsCachingHeap* heap = dynamic_cast<DynamicVisualsCachingHeap*>(service.getObject());
};

}  // namespace

TEST_F(VisualsCaching, takesFilesOneByOneWithoutABundle) {
    const auto message = messageWith(7, "sale/popup.json");
    message->getData()->setBackgroundImagePath(String::create("sale/sky.png"));
    heap->cache(message);
    heap->cache(message);
    EXPECT_TRUE(heap->contain(message));
    EXPECT_EQ(asked(), "sale/popup.json.zip ");
    // A refused bundle makes the heap fall back to the template and then to the pictures, one
    // request at a time; a refused picture is requested again before the next one.
    refuse();
    EXPECT_EQ(asked(), "sale/popup.json ");
    serve(popup);
    EXPECT_EQ(asked(), "sale/a.png ");
    refuse();
    EXPECT_EQ(asked(), "sale/a.png ") << "again";
    serve("a");
    EXPECT_EQ(asked(), "sale/back.png ");
    serve("back");
    EXPECT_EQ(asked(), "sale/sky.png ");
    EXPECT_EQ(heard(), "");
    serve("sky");
    EXPECT_EQ(heard(), "+7 loud all");
    EXPECT_EQ(folder.read("dynamic_popups/sale/sky.png"), "sky");

    // With the files on disk the message is reported within cache(), and no completion of the
    // queue follows.
    heap->cache(message);
    EXPECT_EQ(heard(), "+7") << "it is there";
    message->getData()->setVisualsVersion(1.5);
    heap->cache(message);
    EXPECT_EQ(asked(), "sale/popup.json.zip ") << "in another version";
    // The files vanish while the new bundle is still awaited. Validation then fails and leaves the
    // queue empty, and the late answer raises no callback.
    std::filesystem::remove_all(folder.path("dynamic_popups"));
    EXPECT_FALSE(heap->validateCachedResourcesForMessage(message));
    EXPECT_TRUE(heap->isQueueEmpty());
    serve("late");
    EXPECT_EQ(heard(), "");
}

TEST_F(VisualsCaching, takesBundlesThatAreWhole) {
    heap->cache(messageWith(7, "winter/popup.json"));
    serve(zipArchive({{"popup.json", R"({"Background": "winter/back.png"})"}, {"back.png", "back"}}));
    EXPECT_EQ(heard(), "+7 loud all");
    EXPECT_EQ(folder.read("dynamic_popups/winter/back.png"), "back");
    EXPECT_FALSE(std::filesystem::exists(folder.path("dynamic_popups/winter/popup.json.zip")));

    heap->cache(messageWith(8, "sale/popup.json"));
    asked();
    serve(zipArchive({{"popup.json", popup}, {"a.png", "a"}}));
    EXPECT_EQ(asked(), "sale/popup.json ") << "a picture is missing";
}

TEST_F(VisualsCaching, asksAgainForTheBundleOfALayout) {
    const std::string layout = R"({"Background": "cruise/back.png", "CCBFileName": "cruise.ccbi"})";
    heap->cache(messageWith(7, "cruise/popup.json"));
    refuse();
    // This template has a CCBFileName, so after fetching it alone the heap returns to the bundle
    // instead of going on to single pictures.
    serve(layout);
    EXPECT_EQ(asked(), "cruise/popup.json.zip cruise/popup.json cruise/popup.json.zip ");
    serve(zipArchive({{"popup.json", layout}, {"back.png", "back"}, {"cruise.ccbi", "Node"}}));
    EXPECT_EQ(heard(), "+7 loud all");
}

TEST_F(VisualsCaching, knowsThatEachRowHasAPictureOfItsOwn) {
    const std::string rows = R"({"Background": "rows/back.png", "Elements": [
        {"Iterator": "Vertical", "Elements": [{"ImagePath": "rows/coins_IterationIndex.png"}]}]})";
    heap->cache(messageWith(7, "rows/popup.json"));
    refuse();
    serve(rows);
    EXPECT_EQ(asked(), "rows/popup.json.zip rows/popup.json rows/popup.json.zip ") << "only that has them";
    // coins_0.png stands for coins_IterationIndex.png with a row's index filled in, and this one
    // picture is enough for the bundle to count as whole.
    serve(zipArchive({{"popup.json", rows}, {"back.png", "back"}, {"coins_0.png", "coins"}}));
    EXPECT_EQ(heard(), "+7 loud all");
}

TEST_F(VisualsCaching, takesNoHalfForTheWhole) {
    const auto message = messageWith(7, "sale/popup.json");
    heap->cache(message);
    refuse();
    serve(popup);
    // One refusal leads to another attempt, but four in a row end it. The template that did arrive
    // doesn't make the message cached, so a later cache() starts with the bundle again.
    refuse(4);
    EXPECT_EQ(heard(), "-7 loud all");
    asked();
    heap->cache(message);
    EXPECT_EQ(asked(), "sale/popup.json.zip ");
}

TEST_F(VisualsCaching, givesUpOnMessagesThatCantBeShown) {
    struct {
        const char* what;
        std::string body;
    } cases[] = {{"no template", "<html>"}, {"no background", "{}"}};
    int id = 0;
    for (const auto& [what, body] : cases) {
        const auto message = messageWith(++id, "bad/popup.json", "bad/banner.json");
        heap->cache(message);
        EXPECT_EQ(asked(), "bad/popup.json.zip bad/banner.json.zip ") << what;
        refuse();
        // The refusal hit the popup's bundle, and the request for the plain template came in
        // behind the banner's bundle. The cursor jumps to that last request, so the message fails
        // while the banner is still unanswered.
        served = java.requests.size() - 1;
        serve(body);
        asked();
        EXPECT_EQ(heard(), "-" + std::to_string(id) + " loud all") << what;
    }
    const auto stubborn = messageWith(9, "sale/popup.json");
    heap->cache(stubborn);
    refuse(5);
    EXPECT_EQ(heard(), "-9 loud all");
    const auto escaping = messageWith(10, "../../popup.json");
    heap->cache(escaping);
    EXPECT_EQ(heard(), "-10 loud all");
}

TEST_F(VisualsCaching, servesTheFirstMessageAlone) {
    const auto first = messageWith(1, "a/popup.json", "a/banner.json");
    const auto second = messageWith(2, "b/popup.json");
    heap->cache(first);
    heap->cache(second);
    EXPECT_EQ(asked(), "a/popup.json.zip a/banner.json.zip ");
    heap->setParallelCachingMessagesNumber(INT_MAX);
    EXPECT_EQ(asked(), "b/popup.json.zip ");
}

TEST_F(VisualsCaching, removesFoldersThatNobodyUses) {
    namespace fs = std::filesystem;
    const auto message = messageWith(1, "used/popup.json");
    for (const char* name : {"old", "used", "new"}) {
        folder.write("dynamic_popups/" + std::string(name) + "/popup.json", popup);
        // Writing a file into a folder renews the folder's time, so the age has to be set after
        // the write.
        if (name != std::string("new"))
            fs::last_write_time(folder.path("dynamic_popups/" + std::string(name)),
                                fs::file_time_type::clock::now() - std::chrono::hours(24 * 31));
    }
    // This call is what sets "used" apart from "old": both folders are 31 days old, yet the flush
    // spares the one that was asked for.
    heap->cache(message);
    EXPECT_EQ(heard(), "+1");
    heap->flushUnusedResources(DynamicVisualsCachingHeap::DYNAMIC_VISUALS_CACHED_RESOURCES_FLUSH_INTERVAL);
    EXPECT_FALSE(fs::exists(folder.path("dynamic_popups/old")));
    EXPECT_TRUE(fs::exists(folder.path("dynamic_popups/used")));
    EXPECT_TRUE(fs::exists(folder.path("dynamic_popups/new")));
}
