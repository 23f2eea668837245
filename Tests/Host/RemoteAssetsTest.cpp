/*
 * Lets a loader fetch zipped packs from a server on this machine, unpack them and open them. The
 * fixture points the general configuration at that server, and download waits until the delegate
 * has heard how it ended. Both tests put their archive on the server before they ask for it. One
 * follows a pack from its download until its last wrapper is gone, the other sees unpacking fail
 * halfway and succeed at a second try.
 */
#include <gtest/gtest.h>

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Resources/AtlasManager.h"
#include "Classes/Resources/RemoteAssetsLoader.h"
#include "Classes/Resources/ResourcePackWrapper.h"
#include "Classes/Server/Transport/MediaQueue.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Host/Server/Archive.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Host/LocalWorld.h"

using engine::String;

namespace {

std::string propertyList(const std::string& content) {
    return "<plist version=\"1.0\"><dict>" + content + "</dict></plist>";
}

struct RemoteAssets : testing::Test, SampleContent, LocalWorld {
    struct Delegate : engine::Object, RemoteAssetsLoaderDelegate {
        void onRemoteAssetsDownloadFinished(RemoteAssetsLoader*, bool success) override {
            heard += success ? "+" : "-";
        }
        std::string heard;
    };

    RemoteAssets() {
        const std::string here = "//127.0.0.1:" + std::to_string(server.getPort()) + "/";
        auto* configuration = GeneralConfiguration::createStub();
        configuration->setMobieAssetsURL(String::create(here));
        IocContainer::sharedInstance()->getApplicationBootstrapper()->setGeneralConfiguration(configuration);
    }
    StrongPointer<RemoteAssetsLoader> loaderOf(const char* location, RemoteAssetsLoader::DstDirMode mode) {
        return RemoteAssetsLoader::create(location, "cards", mode, false, delegate);
    }
    // The delegate serves every download of a test, so the last answer is cleared first; otherwise
    // it would end the wait at once. Two answers heard by then would read "++" and count as a
    // failure.
    bool download(RemoteAssetsLoader* loader) {
        delegate->heard.clear();
        loader->download(queue);
        waitFor([this] { return !delegate->heard.empty(); });
        return delegate->heard == "+";
    }

    StrongPointer<Delegate> delegate = engine::autoreleased(new Delegate);
    StrongPointer<MediaQueue> queue = engine::autoreleased(new MediaQueue);
};

}  // namespace

TEST_F(RemoteAssets, areDownloadedOnceAndOpened) {
    server.setDocument("/punch/summer.zip", [] {
        return host::makeArchive({
            {"summer_configuration.plist",
             propertyList(
                 "<key>General</key><dict><key>LocalizationFileName</key><string>summer.plist</string></dict>")},
            {"summer.plist", propertyList("<key>sun</key><string>Sunshine</string>")},
        });
    });
    const auto loader = loaderOf("punch/summer", RemoteAssetsLoader::DstDirMode::RemotePath);
    EXPECT_FALSE(loader->isDownloaded());
    EXPECT_TRUE(download(loader));
    EXPECT_TRUE(loader->isDownloaded());
    EXPECT_EQ(loader->getPathToFile("summer.plist")->getText(),
              files->getWritablePath() + "remote_assets/cards/punch/summer/summer.plist");

    StrongPointer<ResourcePackWrapper> wrappers[3];
    // The pool of each turn lets go of what the call autoreleased, so that no pending release
    // keeps a wrapper alive beyond its place in the array.
    for (auto& wrapper : wrappers) {
        const engine::AutoreleasePool own;
        wrapper = loader->getResourcePackWrapper();
    }
    EXPECT_TRUE(wrappers[0]->getConfiguration());
    EXPECT_TRUE(IocContainer::sharedInstance()->getLocalizer()->getString("sun"));
    // The file is looked for before each release: it stays for three, two and one wrapper, and
    // goes with the last, as do the strings of the pack.
    for (auto& wrapper : wrappers) {
        EXPECT_TRUE(files->isFileExist("summer.plist")) << "somebody needs it still";
        wrapper = nullptr;
    }
    EXPECT_FALSE(files->isFileExist("summer.plist"));
    EXPECT_FALSE(IocContainer::sharedInstance()->getLocalizer()->getString("sun"));
}

TEST_F(RemoteAssets, areIncompleteUntilTheyAreUnpacked) {
    server.setDocument("/punch/summer.zip", [] {
        // The first entry makes a.png a file, so the second finds no folder of that name:
        // unpacking fails when one file is already written.
        const auto whole = host::makeArchive({{"a.png", "a"}, {"a.png/b.png", "b"}});
        return whole;
    });
    const auto loader = loaderOf("punch/summer.zip", RemoteAssetsLoader::DstDirMode::RemoteName);
    EXPECT_FALSE(download(loader));
    EXPECT_TRUE(files->isFileExist(loader->getPathToFile("a.png")->getText()));
    EXPECT_FALSE(loader->isDownloaded());
    server.setDocument("/punch/summer.zip", [] { return host::makeArchive({{"a.png", "a"}}); });
    EXPECT_TRUE(download(loader));
    EXPECT_TRUE(loader->isDownloaded());
    // A location that climbs out with ".." gets no loader at all.
    EXPECT_FALSE(loaderOf("../../summer", RemoteAssetsLoader::DstDirMode::RemotePath));
}
