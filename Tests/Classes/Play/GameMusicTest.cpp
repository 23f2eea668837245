/*
 * Plays background music through a layer on the test stage and reads back which file the layer's
 * music channel holds. open() builds the layer from a JSON text and adds it to the scene, and
 * onEnter() then starts the music. From there a test sends events by name or lets time pass with
 * step(), and compares the path in the channel.
 */
#include "Classes/Play/Scene/GameMusic.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Tests/Classes/GUI/GUIStage.h"

using engine::String;

namespace {

struct MusicOfAGame : GUIStage {
    struct Game : BaseLayer {
        // The parent configuration names a file that does not exist, so the values under test come
        // from the JSON. The music member is already built when this body runs, as members are
        // initialised first.
        explicit Game(const char* json) {
            const auto* none = QuellarGameConfiguration::create(
                String::create("wheel"), engine::Array::create({String::create("no such file")}));
            music->setConfiguration(QuellarGameConfiguration::create(
                none, engine::Array::create({CCJSONConverter::sharedConverter()->dictionaryFrom(json)})));
            init();
        }
        void onEnter() override {
            BaseLayer::onEnter();
            music->onEnter();
        }
        void onExit() override {
            music->onExit();
            BaseLayer::onExit();
        }
        std::string after(const char* event) {
            const String name(event);
            music->bgMusic_SendEvent(&name);
            return playing();
        }
        std::string playing() {
            const auto* file = getBackgroundMusicChannel()->getMusicPath();
            return file ? file->getText() : "";
        }
        const StrongPointer<GameMusic> music = engine::autoreleased(new GameMusic(this));
    };

    /// On the stage.
    Game* open(const char* json) {
        auto* game = engine::autoreleased(new Game(json));
        scene->addChild(game);
        return game;
    }
};

}  // namespace

TEST_F(MusicOfAGame, followsTheEventsFromStateToState) {
    auto* game = open(R"({"Game": {"BackgroundMusicUsesStates": "true", "BackgroundMusicStates": {
        "Calm": {"IsInitialState": "true", "AudioFileFormat": "calm%d.mp3", "AudioFilesCount": "2", "StartIndex": "1",
                 "PlaybackOrderStrategy": "consistent", "ShouldRestoreVolume": "true",
                 "TransitionsEvents": {"BIGWIN": "Party", "ROUND_STARTED": "Calm", "STAY": "NoSuchState"}},
        "Party": {"AudioFileFormat": "party.mp3", "FadingDuration": "2",
                  "TransitionsEvents": {"FadingFinished": "Silence"}},
        "Silence": {"AudioFileFormat": "", "TimeoutDelay": "3", "TransitionsEvents": {"Timeout": "@Calm"}}}}})");
    EXPECT_EQ(game->playing(), "calm1.mp3");
    // STAY leads to a state that is not in the table, so nothing changes. ROUND_STARTED leads from
    // Calm to Calm, which enters it again and moves on from calm1 to calm2.
    EXPECT_EQ(game->after("STAY"), "calm1.mp3");
    EXPECT_EQ(game->after("ROUND_STARTED"), "calm2.mp3");
    EXPECT_EQ(game->after("BIGWIN"), "party.mp3");
    step(1);
    // One of the two seconds of fading is over: 1 - 1/2 = 0.5.
    EXPECT_FLOAT_EQ(game->getBackgroundMusicChannel()->getVolume(), 0.5f);
    EXPECT_EQ(game->playing(), "party.mp3");
    step(1);
    EXPECT_EQ(game->playing(), "");
    // Just over the delay of three seconds. "@Calm" returns to calm2, where a new entry would have
    // wrapped around to calm1.
    step(3.1f);
    EXPECT_EQ(game->playing(), "calm2.mp3") << "where it was";
    EXPECT_FLOAT_EQ(game->getBackgroundMusicChannel()->getVolume(), 1);

    game->music->bgMusic_Mute();
    EXPECT_EQ(game->after("ANYTHING"), "calm2.mp3") << "after an interruption";
    game->music->setBackgroundMusicStatesDisabled(true);
    // Nothing is heard while states are disabled, yet the event still moves Calm to Party, as the
    // file after enabling shows.
    EXPECT_EQ(game->after("BIGWIN"), "");
    game->music->setBackgroundMusicStatesDisabled(false);
    EXPECT_EQ(game->playing(), "party.mp3");
}

TEST_F(MusicOfAGame, hasFilesForEachKindOfRound) {
    auto* game = open(R"({"Game": {"Audio": {"getting audio files index stategy": "consistent",
        "start index for audio files": "5", "amount of background music files for free rounds": "2",
        "music for normal rounds": "spin.mp3", "music for free rounds": "free%d.mp3"}}})");
    EXPECT_EQ(game->playing(), "");
    EXPECT_EQ(game->music->fileFor(GameMusic::AutoplayRounds), nullptr);
    EXPECT_STREQ(game->music->fileFor(GameMusic::NormalRounds)->getCString(), "spin.mp3");
    // Two files from index 5 are 5 and 6, so the third request wraps around to 5.
    for (const char* file : {"free5.mp3", "free6.mp3", "free5.mp3"})
        EXPECT_STREQ(game->music->fileFor(GameMusic::FreeRounds)->getCString(), file);
}
