/*
 * Downloads a game's resource pack from a server on this machine through the app's own queue and
 * checks what an observer hears and which files can be read afterwards. The fixture points the
 * asset address at the server, queues the zone, plays frames until the queue is idle and hands
 * back the observer's messages as one string. The test goes from a failure to a first download to
 * a repeat, and each step builds on what the one before left behind.
 */
#include <gtest/gtest.h>

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Resources/ResourcesDownloadQueue.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Engine/Files/FileUtils.h"
#include "Host/Server/Archive.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Host/LocalWorld.h"

using engine::String;

namespace {

struct Observer : engine::Object, ResourcesDownloadQueueObserver {
    void onDownloadStarted(GameZone*) override { heard += "started "; }
    void onDownloadComplete(GameZone*) override { heard += "complete"; }
    void onDownloadFailed(GameZone*, GamePackDownloadCompleteCode, int, String* message, double) override {
        heard += message->getText();
    }
    std::string heard;
};

struct GamePacks : testing::Test, SampleContent, LocalWorld {
    GamePacks() {
        // The server's port is known once the server exists, so the address is put together here
        // and not as a constant.
        const std::string here = "//127.0.0.1:" + std::to_string(server.getPort()) + "/";
        auto* configuration = GeneralConfiguration::createStub();
        configuration->setMobieAssetsURL(String::create(here));
        configuration->setMaxDownloads(1);
        IocContainer::sharedInstance()->getApplicationBootstrapper()->setGeneralConfiguration(configuration);
        zone->setName(String::create("rubies"));
        queue->addObsever(observer);
    }
    // The folder carries the zone's name, so a document is found only while this path and the name
    // set in the constructor agree.
    void publish(const std::string& path, const std::string& content) {
        server.setDocument("/resource_packs/rubies/" + path, [content] { return content; });
    }
    std::string download() {
        observer->heard.clear();
        queue->addToBack(zone);
        waitFor([this] { return queue->getNumberOfCurrentTasksProcessing() == 0; });
        return observer->heard;
    }

    // Members are initialised after the base classes, so the world and the server already stand
    // when the queue is fetched.
    StrongPointer<Observer> observer = engine::autoreleased(new Observer);
    StrongPointer<GameZone> zone = GameZone::create();
    ResourcesDownloadQueue* queue = IocContainer::sharedInstance()->getResourcesDownloadQueue();
};

}  // namespace

TEST_F(GamePacks, comeInTheVersionThatSuits) {
    const auto* policy = IocContainer::sharedInstance()->getDeviceTypeRulePolicy();
    const std::string device = policy->isPhone() ? "phone" : "tablet";
    EXPECT_EQ(download(), "Failed to reach network") << "the server has no such game";
    EXPECT_FALSE(queue->isLoaded(zone));
    publish("bundle_versions.json", "[0,1,2]");
    // Three versions are listed, but files are published for 1 alone, so the download completes
    // only if that one is chosen.
    publish("1/version_" + device, "1.0.3\n");
    publish("1/" + device + "_1x.zip", host::makeArchive({{"ruby.png", "ruby"}}));
    EXPECT_EQ(download(), "started complete");
    EXPECT_TRUE(queue->isLoaded(zone));
    EXPECT_EQ(download(), "started complete") << "it is the latest";

    // The pack's files are found by their bare names while its search path is retained, and no
    // longer once it is released.
    GameResourcesLoader::retainResourcesSearchPath("rubies");
    EXPECT_EQ(files->readFile("ruby.png"), "ruby");
    GameResourcesLoader::releaseResourcesSearchPath("rubies");
    EXPECT_FALSE(files->isFileExist("ruby.png"));
}
