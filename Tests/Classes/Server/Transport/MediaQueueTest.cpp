/*
 * Checks that the media queue downloads one file at a time, stores it under the item's local path
 * and tells the item's target how it went. Items are recognised by what they fetch, so pushing the
 * same one again adds neither a download nor a callback while the first is waiting.
 */
#include "Classes/Server/Transport/MediaQueue.h"

#include <gtest/gtest.h>

#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::String;

namespace {

struct MediaQueueTest : testing::Test, SampleContent, GameServer {
    struct Caller : engine::Object {
        std::string heard;
        // Adds the address and the code, as in "a1 " for a file that arrived and "b3 " for one
        // that failed.
        void completed(MediaQueueItem* item, DataRequestResultCode code) {
            heard += item->getMediaUrl()->getText() + std::to_string(static_cast<int>(code)) + " ";
        }
    };
    StrongPointer<Caller> caller = engine::autoreleased(new Caller);
    StrongPointer<MediaQueue> queue = engine::autoreleased(new MediaQueue);

    MediaQueueItem* item(const char* url) {
        auto* item = MediaQueueItem::create();
        item->setMediaUrl(String::create(url));
        // The address doubles as the file name, so items made from the same address also share
        // their target file.
        item->setLocalPath(String::create(folder.path(std::string("icons/") + url)));
        item->setTarget(caller);
        item->setCompleteAction(&Caller::completed);
        return item;
    }
};

}  // namespace

TEST_F(MediaQueueTest, downloadsEachFileOnce) {
    for (const char* url : {"a", "b", "a", "b"})
        queue->pushItem(item(url));
    ASSERT_EQ(java.requests.size(), 1u) << "one at a time";
    EXPECT_EQ(java.requests[0].contentType, "image/jpeg");
    answerRaw(0, "picture");
    answerRaw(1, "", false);
    EXPECT_EQ(caller->heard, "a1 b3 ");
    EXPECT_EQ(files->readFile(folder.path("icons/a")), "picture");

    // The file is on disk by now, so the target hears "a1" again without a third request.
    queue->pushItem(item("a"));
    EXPECT_EQ(java.requests.size(), 2u) << "it is there already";
    auto* fresh = item("a");
    fresh->setOverwritingOldContentEnabled(true);
    queue->pushItem(fresh);
    // A successful answer with an empty body counts as a failure, code 3, and leaves the old file
    // untouched.
    answerRaw(2, "");
    EXPECT_EQ(caller->heard, "a1 b3 a1 a3 ");
    EXPECT_EQ(files->readFile(folder.path("icons/a")), "picture") << "nothing came that could replace it";
}

TEST_F(MediaQueueTest, laterCallersAddTheirData) {
    auto* first = item("a");
    queue->pushItem(first);
    auto* second = item("a");
    second->setUserData(String::create("second"));
    // The waiting item had no data of its own; it gets an array, with "second" as its one entry.
    EXPECT_TRUE(queue->addUserDataForItemInQueue(second));
    EXPECT_EQ(engine::cast<engine::Array>(first->getUserData())->count(), 1u);
    EXPECT_FALSE(queue->addUserDataForItemInQueue(item("b")));
    // Puts the string itself in place of the array, so the next attempt to add finds nothing it
    // could append to.
    EXPECT_TRUE(queue->replaceUserDataForItemInQueue(second));
    EXPECT_FALSE(queue->addUserDataForItemInQueue(second)) << "a text takes nothing in";
}
