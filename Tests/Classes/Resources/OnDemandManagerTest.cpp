/*
 * Checks the loading of tagged content through the Java layer. The manager sends a message with
 * the tags, the test plays the reply, and the listener hears the tags with the outcome. After a
 * success, lookup files written for the tag redirect file names to the loaded files. Requests are
 * sent one at a time.
 */
#include "Classes/Resources/OnDemandManager.h"

#include <gtest/gtest.h>

#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::Array;
using engine::String;

namespace {

struct OnDemandManagerTest : testing::Test, SampleContent, GameServer {
    struct Listener : engine::Object, OnDemandManagerListener {
        void onOnDemandCompleted(Array* tags, bool success) override {
            heard += (success ? "+" : "-") + tags->at<String>(0)->getText();
        }
        std::string heard;
    };

    OnDemandManagerTest() {
        // The manager and the file lookup can find what the tests write to the folder only through
        // this path; the destructor takes it away again, along with the lookup entries.
        files->retainSearchPath(folder.path(""));
        manager->addListener(listener);
        // Messages sent during the set-up are dropped, so that the tests can count from zero.
        java.messages.clear();
    }
    ~OnDemandManagerTest() override {
        files->setFilenameLookupDictionary(nullptr);
        files->releaseSearchPath(folder.path(""));
    }
    void writeLookup(const std::string& tag, const std::string& from, const std::string& to) const {
        folder.write(tag + "_audio_filename_lookup_ios.plist",
                     "<plist version=\"1.0\"><dict><key>filenames</key><dict><key>" + from + "</key><string>" + to +
                         "</string></dict></dict></plist>");
        // The file contains its own name, so reading the old name tells which file the lookup led
        // to.
        folder.write(to, to);
    }
    static void answer(const char* success) {
        JavaLayer::say(std::string(R"({"calling_method_name":"loadOnDemand","calling_method_params":{)") + success +
                       "}}");
        // The reply is dealt with in a frame, so the tests can look at the result right after this
        // call.
        frame();
    }

    StrongPointer<Listener> listener = engine::autoreleased(new Listener);
    OnDemandManager* manager = IocContainer::sharedInstance()->getOnDemandManager();
};

TEST_F(OnDemandManagerTest, makesTheFilesOfATagKnown) {
    writeLookup("speed_bonus", "win.wav", "speed_win.wav");
    // This file belongs to a longer name than the requested tag, and its entries must be merged
    // with those of the plain one.
    writeLookup("speed_bonus_ZUV", "lose.wav", "speed_lose.wav");
    manager->loadOnDemand(Array::create({String::create("speed_bonus")}));
    ASSERT_EQ(java.messages.size(), 1u);
    EXPECT_NE(java.messages[0].find(R"("tags":["speed_bonus"])"), std::string::npos) << java.messages[0];
    answer(R"("success":true)");
    EXPECT_EQ(listener->heard, "+speed_bonus");
    EXPECT_FALSE(manager->getIsLoading());
    EXPECT_EQ(files->readFile("win.wav"), "speed_win.wav");
    EXPECT_EQ(files->readFile("lose.wav"), "speed_lose.wav");
}

TEST_F(OnDemandManagerTest, requestsFollowOneAnother) {
    manager->loadOnDemand(Array::create({String::create("a")}));
    manager->loadOnDemand(Array::create({String::create("b")}));
    EXPECT_EQ(java.messages.size(), 1u);
    // A reply without the success key counts as a failure, and the queue still moves on to b.
    answer("");
    frame();
    EXPECT_EQ(java.messages.size(), 2u);
    answer(R"("success":true)");
    EXPECT_EQ(listener->heard, "-a+b");
    EXPECT_TRUE(manager->isLoaded(String::create("b")));
}

}  // namespace
