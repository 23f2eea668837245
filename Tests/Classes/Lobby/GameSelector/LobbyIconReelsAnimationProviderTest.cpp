/*
 * Checks that animated pictures for lobby icons are fetched once per game and reach the icons that
 * wait for them. Asking for an animation returns a node at once, and the first request for a game
 * goes to the fake server. The test answers that request with a zip archive built on the spot, or
 * lets it fail, and then looks at the nodes and at the number of requests.
 */
#include "Classes/Lobby/GameSelector/LobbyIconReelsAnimationProvider.h"

#include <gtest/gtest.h>
#include <minizip/zip.h>

#include "Engine/Director/Director.h"
#include "Engine/Nodes/Node.h"
#include "Engine/Render/Picture.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::Node;
using engine::String;

namespace {

/// Games with packs of pictures 01, 02 and 04.
struct LobbyIconReels : testing::Test, SampleContent, GameServer {
    static GameZone* makeZone(const char* name) {
        auto* zone = GameZone::create();
        zone->setName(String::create(name));
        zone->setZoneData(ZoneData::create());
        zone->getZoneData()->setReelsAnimation(String::create(std::string("reels/") + name + ".zip"));
        return zone;
    }
    // Writes a picture and its frame list to the test folder, zips both and returns the archive's
    // bytes. The list names the frames by game and number, with a gap at 03.
    std::string pack(const std::string& name) const {
        const std::string sheet = name + "_lobby_icon_reels_anim_0";
        engine::writePng(engine::Picture::blank(12, 4), folder.path(sheet + ".png"));
        std::string frames;
        for (const char* number : {"01", "02", "04"})
            frames += "<key>lobby_game_icons/" + name + "/reelsAnim/" + number +
                      ".png</key><dict><key>frame</key><string>{{0,0},{4,4}}</string></dict>";
        folder.write(sheet + ".plist",
                     "<plist version=\"1.0\"><dict><key>frames</key><dict>" + frames + "</dict></dict></plist>");
        zipFile archive = zipOpen(folder.path("pack.zip").c_str(), APPEND_STATUS_CREATE);
        for (const char* ending : {".png", ".plist"}) {
            const std::string content = folder.read(sheet + ending);
            zipOpenNewFileInZip(archive, (sheet + ending).c_str(), nullptr, nullptr, 0, nullptr, 0, nullptr, Z_DEFLATED,
                                6);
            zipWriteInFileInZip(archive, content.data(), static_cast<unsigned>(content.size()));
            zipCloseFileInZip(archive);
        }
        // Closing writes the archive's directory, so the file can't be read back before this.
        zipClose(archive, nullptr);
        return folder.read("pack.zip");
    }
    static bool isAnimated(const Node* icon) {
        // A node without children has no picture yet. One that has received its frames runs an
        // action on its first child.
        const auto* picture = icon->getChildren() ? icon->getChildren()->at<Node>(0) : nullptr;
        return picture && picture->numberOfRunningActions() > 0;
    }

    StrongPointer<LobbyIconReelsAnimationProvider> provider = LobbyIconReelsAnimationProvider::create();
};

}  // namespace

TEST_F(LobbyIconReels, comeToAllIconsOfTheGameThatWait) {
    const StrongPointer<GameZone> zone = makeZone("buffalo");
    const StrongPointer<Node> first = provider->createReelsAnimation(zone, nullptr);
    const StrongPointer<Node> second = provider->createReelsAnimation(zone, nullptr);
    // The second icon joins the request that is already under way, and the one answer below
    // animates both.
    EXPECT_EQ(java.requests.size(), 1u);
    EXPECT_FALSE(isAnimated(first));
    answerRaw(0, pack("buffalo"));
    EXPECT_TRUE(isAnimated(first));
    EXPECT_TRUE(isAnimated(second));
    // The icon takes the size of a frame, 4, and not the sheet's width of 12.
    EXPECT_FLOAT_EQ(first->getContentSize().width, 4);

    // The frames are there by now, so a later icon is animated at once and no request is added.
    const StrongPointer<Node> third = provider->createReelsAnimation(zone, nullptr);
    EXPECT_TRUE(isAnimated(third));
    EXPECT_EQ(java.requests.size(), 1u);
}

TEST_F(LobbyIconReels, thatFailedOnceAreNotAskedForAgain) {
    struct Waiting : engine::Object {
        // Writes "+" for an action to play and "-" for null, which means that there is no
        // animation.
        void hear(engine::CallAction* replace) { heard += replace ? '+' : '-'; }
        std::string heard;
    };
    const StrongPointer<Waiting> waiting = engine::autoreleased(new Waiting);
    const StrongPointer<GameZone> zone = makeZone("lost");
    const StrongPointer<Node> icon = provider->createReelsAnimation(zone, nullptr);
    fail(0, 404);
    EXPECT_FALSE(isAnimated(icon));
    // After the failure, asking again calls back with null before any time is stepped, and the
    // request count stays at one.
    provider->createReelsAnimation(zone, nullptr, DELEGATE(waiting.getObject(), hear));
    EXPECT_EQ(java.requests.size(), 1u);
    EXPECT_EQ(waiting->heard, "-");
}
