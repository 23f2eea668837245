/*
 * Checks how the resource pack of a campaign counter is fetched on demand. The loader goes by the
 * resource path and visual version of the counter in the games bundle, requests a zip and calls
 * the asker's delegate with the pack, or with null. Tests steer the next request by changing that
 * same counter, and they must ask before they answer, since an answer names its request by index.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "Classes/Features/Campaigns/CampaignComponentsLoader.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/CampaignData.h"
#include "Classes/Resources/ResourcePackWrapper.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"
#include "Tests/Classes/ZipArchive.h"

using engine::String;

namespace {

struct CampaignComponents : testing::Test, SampleContent, GameServer {
    struct Screen : engine::Object {
        void onPack(ResourcePackWrapper* newPack) {
            ++calls;
            pack = newPack;
        }
        int calls = 0;
        StrongPointer<ResourcePackWrapper> pack;
    };

    CampaignComponents() {
        auto* campaign = CampaignDataManager::create();
        campaign->setCounter(counter);
        locator()->getGamesModel()->getGamesBundle()->setCampaignDataManager(campaign);
        counter->setResourcePath(String::create("campaigns/summer"));
        counter->setVisualVersion(3);
    }
    static void ask(Screen* screen) {
        // Objects autoreleased while asking are let go when ask returns, so a pending request
        // can't lean on them.
        const engine::AutoreleasePool frame;
        locator()->getCampaignComponentsLoader()->loadComponent(CampaignComponentType::Counter,
                                                                DELEGATE(screen, onPack));
    }
    static std::string pack() { return zipArchive({{"summer_configuration.plist", "<plist><dict></dict></plist>"}}); }
    bool isThere() const { return std::filesystem::exists(folder.path("dynamic_campaign/summer")); }

    StrongPointer<CampaignCounter> counter = CampaignCounter::create();
    StrongPointer<Screen> first = engine::autoreleased(new Screen);
    StrongPointer<Screen> second = engine::autoreleased(new Screen);
};

}  // namespace

TEST_F(CampaignComponents, allWhoAskShareOnePack) {
    ask(first);
    // Asked while the first request is still open, so it joins that one, and a single answer calls
    // both screens.
    ask(second);
    ASSERT_EQ(java.requests.size(), 1u);
    const String path("campaigns/summer.zip");
    EXPECT_EQ(java.requests[0].url, configuration->getMobileAssetUrl(&path)->getText());
    answerRaw(0, pack());
    EXPECT_EQ(first->calls, 1);
    EXPECT_EQ(second->calls, 1);
    ASSERT_TRUE(first->pack);
    EXPECT_EQ(first->pack, second->pack);
    // With the pack loaded the call comes at once, without another answer.
    ask(second);
    EXPECT_EQ(second->calls, 2);
    EXPECT_EQ(first->pack, second->pack);
}

TEST_F(CampaignComponents, aPackIsDownloadedForANewVersionOnly) {
    ask(first);
    answerRaw(0, pack());
    // Version 3 has been downloaded: asking for 2 is served from it, which makes the second call,
    // while 4 sends a second request and calls nobody until it is answered.
    for (int version : {2, 4}) {
        first->pack = nullptr;
        counter->setVisualVersion(version);
        ask(first);
    }
    EXPECT_EQ(first->calls, 2) << "the older version will do";
    ASSERT_EQ(java.requests.size(), 2u);
    // The old folder is gone as soon as the newer version is asked for, before the answer comes.
    EXPECT_FALSE(isThere());
    // An answer that is no zip still ends the wait: the delegate is called with null.
    answerRaw(1, "<html>");
    EXPECT_EQ(first->calls, 3);
    EXPECT_FALSE(first->pack);
}

TEST_F(CampaignComponents, withoutACounterThereIsNone) {
    // Without a path the delegate is called at once with null, so no asker is left waiting.
    counter->setResourcePath(nullptr);
    ask(first);
    EXPECT_EQ(first->calls, 1);
    EXPECT_FALSE(first->pack);
}
