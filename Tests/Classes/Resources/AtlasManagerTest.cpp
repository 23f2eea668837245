/*
 * Checks that sheets of pictures are loaded with their first user and dropped with their last, at
 * once or over time. The tests write small sheets and a descriptor file into a temporary folder,
 * and the manager finds them through the search path. The descriptor says which sheets a tag
 * stands for and on which devices; a sheet can also be asked for by its own file name. The shared
 * frame cache then shows what is loaded, and the assertions show whether releases went too far.
 */
#include "Classes/Resources/AtlasManager.h"

#include <gtest/gtest.h>

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/String.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Engine/Render/Texture.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Utils/Nodes/ReportedAssertions.h"
#include "Tests/Engine/Controls/Stage.h"

using engine::Array;
using engine::String;

namespace {

/// A sheet "a.plist" has the one frame "a", and so on.
class AtlasManagerTest : public Stage {
protected:
    AtlasManagerTest() { files->retainSearchPath(folder.path("")); }
    // The search path belongs to the shared file utilities and must go before the next test.
    // Resetting the container ends this manager with its counts.
    ~AtlasManagerTest() override {
        files->releaseSearchPath(folder.path(""));
        IocContainer::reset();
    }

    void writeSheet(const std::string& name) const {
        engine::writePng(engine::Picture::blank(4, 4), folder.path(name + ".png"));
        folder.write(name + ".plist", "<plist version=\"1.0\"><dict><key>frames</key><dict><key>" + name +
                                          "</key><dict><key>frame</key><string>{{0,0},{4,4}}</string></dict></dict>"
                                          "</dict></plist>");
    }
    /// Replaces what the manager knows by one descriptor file.
    void describe(const std::string& tags) {
        // The file always has the same name, so the items known from its former content are
        // removed before the new ones are added.
        folder.write("pack.plist", "<plist version=\"1.0\"><dict>" + tags + "</dict></plist>");
        manager->removeAtlasDescriptorItems(String::create("pack.plist"));
        manager->addAtlasDescriptorItems(String::create("pack.plist"));
    }
    // An empty text for the devices sets no limit; otherwise the sheet is meant for the devices
    // named, separated by spaces.
    static std::string tag(const std::string& name, const std::string& sheet, const std::string& devices = "") {
        return "<key>" + name + "</key><dict><key>" + sheet + "</key><string>" + devices + "</string></dict>";
    }
    static bool isLoaded(const char* frame) { return engine::SpriteFrameCache::shared().getFrame(frame) != nullptr; }
    // The whole request is given one second. The name travels along as user data and comes back to
    // the listener, so told shows which request has ended, in which order, and with "+" if it was
    // done.
    void loadOverTime(const char* tag, const char* name) {
        manager->retainAtlasesAsynchronously(Array::create({String::create(tag)}), 1, listener, &Listener::onLoaded,
                                             String::create(name));
    }

    struct Listener : engine::Object {
        void onLoaded(bool done, engine::Object* userData) {
            told += (done ? "+" : "-") + engine::cast<String>(userData)->getText();
        }
        std::string told;
    };

    TemporaryFolder folder;
    engine::FileUtils* files = engine::FileUtils::sharedFileUtils();
    ReportedAssertions assertions;
    AtlasManager* manager = IocContainer::sharedInstance()->getAtlasManager();
    engine::Retained<Listener> listener = engine::Retained<Listener>::adopt(new Listener);
    String* a = String::create("a.plist");
};

// Two users hold the sheet. The first release leaves one; the second is put off until the pool is
// drained. Draining again must not count it twice, or the count would fall below zero and be
// reported. The sprite keeps its texture object, which is dropped and then filled again when the
// sheet returns. Only the one release too many at the end is reported.
TEST_F(AtlasManagerTest, dropsASheetWithItsLastUser) {
    writeSheet("a");
    manager->retainAtlases(a);
    manager->retainAtlases(a);
    auto* sprite = engine::Sprite::createWithFrameName("a");
    manager->releaseAtlasesByTag(a);
    EXPECT_TRUE(isLoaded("a"));
    manager->autoreleaseAtlasesByTag(a);
    EXPECT_TRUE(isLoaded("a"));
    manager->drainAutoreleasePool();
    manager->drainAutoreleasePool();
    EXPECT_FALSE(isLoaded("a"));
    EXPECT_TRUE(sprite->getTexture()->isDropped());
    manager->retainAtlases(a);
    EXPECT_FALSE(sprite->getTexture()->isDropped());
    manager->releaseAtlasesByTag(a);
    EXPECT_EQ(assertions.take(), "");
    manager->releaseAtlasesByTag(a);
    EXPECT_EQ(assertions.take(), "Retain count mustn't be less than zero");
}

/// The next game's pack opens before the last one's scene has left.
TEST_F(AtlasManagerTest, releasesWhatTheTagStoodForThen) {
    // The tag stands for sheet a at the first retain and for b at the second. The releases go back
    // in the same order: the first drops a, although the tag means b by then, and the second drops
    // b.
    writeSheet("a");
    writeSheet("b");
    auto* reels = String::create("reels");
    describe(tag("reels", "a.plist"));
    manager->retainAtlases(reels);
    describe(tag("reels", "b.plist"));
    manager->retainAtlases(reels);
    manager->releaseAtlasesByTag(reels);
    EXPECT_FALSE(isLoaded("a"));
    EXPECT_TRUE(isLoaded("b"));
    manager->releaseAtlasesByTag(reels);
    EXPECT_FALSE(isLoaded("b"));
    EXPECT_EQ(assertions.take(), "");
}

// Parts are counted from 0 until one is missing. As there is no part_2, the search ends there and
// part_3 is left alone.
TEST_F(AtlasManagerTest, loadsAllPartsOfASheet) {
    for (const char* name : {"part_0", "part_1", "part_3"})
        writeSheet(name);
    describe(tag("reels", "part_%d.plist"));
    manager->retainAtlases(String::create("reels"));
    EXPECT_TRUE(isLoaded("part_0") && isLoaded("part_1"));
    EXPECT_FALSE(isLoaded("part_3"));
    manager->releaseAtlasesByTag(String::create("reels"));
    EXPECT_FALSE(isLoaded("part_0") || isLoaded("part_1"));
}

// The device must match in type and density: "phone_2x" serves a phone of high density but not one
// of standard density. A list without any fitting device loads nothing, and releasing the tag
// afterwards must work all the same.
TEST_F(AtlasManagerTest, picksTheSheetsForTheDevice) {
    writeSheet("a");
    auto* device = IocContainer::sharedInstance()->getDeviceTypeRulePolicy();
    const struct {
        const char* devices;
        DeviceType type;
        PPI density;
        bool serves;
    } cases[] = {
        {"", DeviceType::Phone, PPI::Standard, true},
        {"phone_2x tablet", DeviceType::Phone, PPI::High, true},
        {"phone_2x tablet", DeviceType::Phone, PPI::Standard, false},
        {"phone_2x tablet", DeviceType::Tablet, PPI::Standard, true},
        {"phone none", DeviceType::Phone, PPI::High, false},
        {"watch", DeviceType::Phone, PPI::High, false},
    };
    for (const auto& [devices, type, density, serves] : cases) {
        device->setDeviceType(type);
        device->setPPI(density);
        describe(tag("lobby_{device.type}", "a.plist", devices));
        manager->retainAtlases(String::create("lobby_{device.type}"));
        EXPECT_EQ(isLoaded("a"), serves) << devices;
        manager->releaseAtlasesByTag(String::create("lobby_{device.type}"));
    }
}

// Two parts share the one second, so after 0.51 seconds exactly one is loaded, whichever it is,
// and after 1.02 both are. The listener hears of the whole request, not of single parts. If
// everything is loaded already, it is told at once, without a step.
TEST_F(AtlasManagerTest, loadsOverTimeAndTellsTheEnd) {
    for (const char* name : {"part_0", "part_1"})
        writeSheet(name);
    describe(tag("reels", "part_%d.plist"));
    loadOverTime("reels", "first");
    step(0.51f);
    EXPECT_NE(isLoaded("part_0"), isLoaded("part_1"));
    EXPECT_EQ(listener->told, "");
    step(0.51f);
    EXPECT_TRUE(isLoaded("part_0") && isLoaded("part_1"));
    EXPECT_EQ(listener->told, "+first");
    loadOverTime("reels", "again");
    EXPECT_EQ(listener->told, "+first+again");
    EXPECT_EQ(manager->getAtlasesToLoad(), nullptr);
}

// Each request meets something else on its way: a is loaded at once for another user, c is
// released before its turn, and b is asked for twice. The listener must still hear of all four, in
// the order of asking and not before time passes. The sheet c is not loaded after its release, yet
// its request ends as done.
TEST_F(AtlasManagerTest, everyRequestHearsOfItsOwnEnd) {
    for (const char* name : {"a", "b", "c"})
        writeSheet(name);
    loadOverTime("a.plist", "first");
    loadOverTime("b.plist", "second");
    manager->retainAtlases(a);  // somebody needs it at once
    EXPECT_TRUE(isLoaded("a"));
    loadOverTime("c.plist", "third");
    manager->releaseAtlasesByTag(String::create("c.plist"));
    loadOverTime("b.plist", "fourth");
    EXPECT_EQ(listener->told, "");
    step(0.4f, 6);
    EXPECT_TRUE(isLoaded("b"));
    EXPECT_FALSE(isLoaded("c"));
    EXPECT_EQ(listener->told, "+first+second+third+fourth");
}

// A manager of its own reads the sample game's descriptors. The tag is released at the end because
// the frames lie in the shared cache.
TEST_F(AtlasManagerTest, findsTheSampleGamesGeneralPictures) {
    const SampleContent content;
    auto* fresh = AtlasManager::create();
    fresh->retainAtlases(String::create("general"));
    for (const char* frame : {"top_bar/_old_res/general_loading_spinner.png", "lobby/page_control/dot_normal.png"})
        EXPECT_TRUE(isLoaded(frame)) << frame;
    fresh->releaseAtlasesByTag(String::create("general"));
}

}  // namespace
