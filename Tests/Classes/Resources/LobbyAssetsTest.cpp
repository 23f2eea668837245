/*
 * Checks how the background picture and the music of the lobby are fetched, kept and handed to a
 * listener. Each test asks through a provider, plays the server's answer and reads what the
 * listener noted. A file is kept for the version in the message, so a changed version leads to a
 * new request.
 */
#include <gtest/gtest.h>

#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Resources/LobbyBackgroundProvider.h"
#include "Classes/Resources/LobbyMusicProvider.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/Picture.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

using engine::Sprite;
using engine::String;

namespace {

struct LobbyAssetsTest : testing::Test, SampleContent, GameServer {
    struct Lobby : engine::Object {
        void onSprite(Sprite* sprite) {
            // Three outcomes are told apart: no sprite, a sprite without a texture, and a picture,
            // noted by its width.
            const auto* texture = sprite ? sprite->getTexture() : nullptr;
            heard += !sprite ? "none " : texture ? std::to_string(texture->getPixelsWide()) + " " : "empty ";
        }
        void onMusic(String* path) {
            // The content is noted rather than the path, which shows that the file can really be
            // read.
            heard +=
                path ? engine::FileUtils::sharedFileUtils()->readFile(path->getText()).value_or("?") + " " : "none ";
        }
        std::string heard;
    };

    LobbyAssetsTest() {
        message->setData(EventMessageData::create());
        message->getData()->setLobbyBGSound(String::create("music/waves.mp3"));
        message->getData()->setVisualsVersion(2);
    }
    // The size serves as a mark: a picture of 8 is noted as "8 ", so the tests can tell one answer
    // from another.
    std::string picture(int size) {
        engine::writePng(engine::Picture::blank(size, size), folder.path("picture.png"));
        return folder.read("picture.png");
    }
    void askForPicture() {
        locator()->getLobbyBackgroundProvider()->createDynamicLobbyBackgroundSpriteForMessage(
            String::create("lobby/beach.png"), message, DELEGATE(lobby.getObject(), onSprite));
    }
    void askForMusic() {
        locator()->getLobbyMusicProvider()->createDynamicLobbyMusicForMessage(message, lobby, &Lobby::onMusic);
    }
    // Reading empties the log, so each expectation covers just what came since the last one.
    std::string heard() { return std::exchange(lobby->heard, ""); }

    StrongPointer<EventMessage> message = EventMessage::create();
    StrongPointer<Lobby> lobby = engine::autoreleased(new Lobby);
};

}  // namespace

TEST_F(LobbyAssetsTest, picturesComeAgainInAnotherVersion) {
    askForPicture();
    askForPicture();  // the lobby was entered twice meanwhile
    ASSERT_EQ(java.requests.size(), 1u);
    EXPECT_EQ(java.requests[0].url, configuration->getMediaAssetsUrl()->getText() + "lobby/beach.png");
    answerRaw(0, picture(8));
    // One answer serves both callers that were waiting.
    EXPECT_EQ(heard(), "8 8 ");
    askForPicture();
    EXPECT_EQ(heard(), "8 ");
    // A lower version also counts as a different one; the picture kept for version 2 is not used.
    message->getData()->setVisualsVersion(1);
    askForPicture();
    ASSERT_EQ(java.requests.size(), 2u);
    answerRaw(1, picture(4));
    askForPicture();
    // The first 4 comes from the answer, the second from the kept file.
    EXPECT_EQ(heard(), "4 4 ");
}

TEST_F(LobbyAssetsTest, whatIsNoPictureShowsNothing) {
    askForPicture();
    fail(0);
    EXPECT_EQ(heard(), "none ");
    askForPicture();
    answerRaw(1, "<html>Please log in to this network");
    // The download itself succeeded, so the listener gets a sprite, but one without a texture.
    EXPECT_EQ(heard(), "empty ");
    askForPicture();
    EXPECT_EQ(java.requests.size(), 3u) << "no use in keeping it";
}

TEST_F(LobbyAssetsTest, soundsComeAgainInAnotherVersion) {
    askForMusic();
    askForMusic();  // the lobby was entered twice meanwhile
    ASSERT_EQ(java.requests.size(), 1u);
    EXPECT_EQ(java.requests[0].url, configuration->getMobileAssetUrl(String::create("music/waves.mp3"))->getText());
    EXPECT_EQ(java.requests[0].contentType, "audio/mpeg3");
    answerRaw(0, "waves");
    EXPECT_EQ(heard(), "waves waves ");
    askForMusic();
    EXPECT_EQ(heard(), "waves ");
    message->getData()->setVisualsVersion(3);
    askForMusic();
    fail(1);
    EXPECT_EQ(heard(), "none ");
    // The failure left nothing behind, so this sends request 2.
    askForMusic();
    lobby = nullptr;
    // No expectation follows: the test passes if the answer can be handled without its listener.
    answerRaw(2, "storm");  // nobody is there any more
}
