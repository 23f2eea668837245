/*
 * Checks the download of loader packs named by a message. A request goes out for a pack and
 * version not yet held; its answer is unpacked, and the name is saved in the settings. A later
 * message can replace the wanted pack while a download is still under way.
 */
#include "Classes/Resources/LoaderProvider.h"

#include <gtest/gtest.h>

#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"
#include "Tests/Classes/ZipArchive.h"

using engine::String;

namespace {

struct LoaderProviderTest : testing::Test, SampleContent, GameServer {
    IocContainer* locator = IocContainer::sharedInstance();

    void ask(const char* loader, double version = 1) const {
        auto* message = EventMessage::create();
        message->setData(EventMessageData::create());
        message->getData()->setAppLoader(String::create(loader));
        message->getData()->setVisualsVersion(version);
        locator->getLoaderProvider()->createDynamicAppLoaderForMessage(message);
    }
    static std::string saved() { return SettingsManager::getAltLoaderName()->getText(); }
    bool isThere() const { return locator->getFilesManager()->isDynamicLoaderResourceExist(); }

    /// With a descriptor and the layout that it names.
    static std::string pack() {
        return zipArchive({{"descriptor.plist",
                            "<plist><dict><key>version</key><string>2</string>"
                            "<key>InterfaceFileName</key><string>a.ccbi</string></dict></plist>"},
                           {"a.ccbi", "a"}});
    }
};

}  // namespace

TEST_F(LoaderProviderTest, eachVersionOfAPackIsDownloadedOnce) {
    ask("loaders/winter.zip");
    // The first download is still open here, so this joins it and sends nothing.
    ask("loaders/winter.zip");
    ASSERT_EQ(java.requests.size(), 1u);
    EXPECT_FALSE(isThere());
    answerRaw(0, pack());
    EXPECT_TRUE(isThere());
    // The 1.0 comes from the message, not from the version 2 in the pack's descriptor.
    EXPECT_NE(saved().find("winterzip_1.0"), std::string::npos) << saved();
    ask("loaders/winter.zip");
    EXPECT_EQ(java.requests.size(), 1u);
    // The old pack stops counting as soon as another version is asked for, before the new one has
    // arrived.
    ask("loaders/winter.zip", 1.1);
    EXPECT_EQ(java.requests.size(), 2u);
    EXPECT_FALSE(isThere());
    EXPECT_EQ(saved(), "");
}

TEST_F(LoaderProviderTest, aPackThatIsNoLongerWantedIsDropped) {
    ask("loaders/winter.zip");
    ask("Default");
    // This answers the winter request, which the second message has overtaken, so nothing may be
    // installed or saved.
    answerRaw(0, pack());
    EXPECT_FALSE(isThere());
    EXPECT_EQ(saved(), "");
}
