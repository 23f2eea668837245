/*
 * Plays music through numbered channels and sound effects by name and group, and compares what the
 * engine's player reports. The fixture writes three silent WAV files and adds their folder to the
 * search path, which it takes away again at the end. Some effects show only after time has passed,
 * so the tests run frames between an action and its check.
 */
#include "Classes/Utils/Sound/AudioEngine.h"

#include <gtest/gtest.h>

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Engine/Audio/SimpleAudioEngine.h"
#include "Engine/Base/Array.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Classes/Server/GameServer.h"

namespace {

struct AudioEngineTest : testing::Test, SampleContent, GameServer {
    AudioEngine* audio = IocContainer::sharedInstance()->getAudioEngine();
    engine::SimpleAudioEngine* player = engine::SimpleAudioEngine::sharedEngine();

    AudioEngineTest() {
        for (const char* name : {"lobby.wav", "popup.wav", "spin.wav"})
            folder.write(name, silence());
        files->retainSearchPath(folder.path(""));
    }
    ~AudioEngineTest() override { files->releaseSearchPath(folder.path("")); }

    /// A second of nothing.
    static std::string silence() {
        // At 8000 samples of 2 bytes, a second takes 16000 bytes. The RIFF size adds 36 for what
        // stands between it and the samples: 4 for "WAVE", 24 for the format chunk and 8 for the
        // data header.
        constexpr std::uint32_t rate = 8000;
        // Copies the first bytes of the value as they lie in memory. WAV wants the lowest byte
        // first, so the result is right on little-endian machines.
        const auto number = [](std::uint32_t value, int bytes) {
            return std::string(reinterpret_cast<const char*>(&value), static_cast<std::size_t>(bytes));
        };
        // The format fields say PCM, one channel, the sample rate, bytes per second, 2 bytes per
        // frame and 16 bits per sample.
        return "RIFF" + number(36 + rate * 2, 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(1, 2) +
               number(rate, 4) + number(rate * 2, 4) + number(2, 2) + number(16, 2) + "data" + number(rate * 2, 4) +
               std::string(rate * 2, '\0');
    }
};

}  // namespace

TEST_F(AudioEngineTest, theHighestChannelHasTheMusic) {
    StrongPointer<BackgroundMusic::Channel> lobby = audio->getBackgroundMusicChannel(1);
    StrongPointer<BackgroundMusic::Channel> popup = audio->getBackgroundMusicChannel(8);
    // Stands between the two others but plays nothing, so it mustn't keep the music from the lobby
    // once the popup is gone.
    const StrongPointer<BackgroundMusic::Channel> withoutMusic = audio->getBackgroundMusicChannel(3);
    // Asking for a number again gives the channel that is still held, not a new one.
    EXPECT_EQ(audio->getBackgroundMusicChannel(1), lobby);
    EXPECT_TRUE(lobby->play("lobby.wav"));
    EXPECT_TRUE(popup->play("popup.wav"));
    EXPECT_FALSE(lobby->play("lobby.wav")) << "it waits";
    EXPECT_FALSE(lobby->isActive());
    // A waiting channel only remembers its volume. The player stays at 1 until the lobby takes
    // over, and then gets 0.5.
    lobby->setVolume(0.5f);
    EXPECT_EQ(player->getBackgroundMusicVolume(), 1);
    // Letting go of the channel ends its claim. A frame is run before the check, as the change
    // needn't be immediate.
    popup = nullptr;
    frame();
    EXPECT_TRUE(lobby->isActive());
    EXPECT_EQ(player->getBackgroundMusicVolume(), 0.5f);
    audio->setMute(true);
    // Volumes set while muted are kept: the player stays at 0 and goes to 0.8 when the mute ends.
    lobby->setVolume(0.8f);
    EXPECT_EQ(player->getBackgroundMusicVolume(), 0);
    audio->setMute(false);
    EXPECT_EQ(player->getBackgroundMusicVolume(), 0.8f);
    lobby->stop();
    EXPECT_FALSE(player->isBackgroundMusicPlaying());
}

TEST_F(AudioEngineTest, knowsItsSoundsByNameAndGroup) {
    EXPECT_TRUE(SoundID().isInvalid());
    EXPECT_TRUE(SoundID(0xFFFFFFFF).isInvalid());
    EXPECT_TRUE(audio->playSoundEffect("none.wav").isInvalid());
    // An invalid ID for an existing file is taken as a machine without sound output, where the
    // counts below would mean nothing.
    if (audio->playSoundEffectGroup("spin.wav", 1, 1, true, 0, "SOUND_GROUP_SPIN").isInvalid())
        GTEST_SKIP() << "no sound device";
    audio->playSoundEffectGroup("spin.wav", 1, 1, true, 0, "SOUND_GROUP_SPIN");
    EXPECT_EQ(audio->soundsIdByName("spin.wav")->count(), 2u);
    // The listed groups are spared, so both sounds go on. With null nothing is spared and the
    // count drops to 0.
    audio->stopAllSoundEffectExcludedGroups(engine::Array::create({engine::String::create("SOUND_GROUP_SPIN")}));
    EXPECT_EQ(audio->soundsIdByName("spin.wav")->count(), 2u);
    audio->stopAllSoundEffectGroups(nullptr);
    EXPECT_EQ(audio->soundsIdByName("spin.wav")->count(), 0u);

    // A sound with a delay has no real ID yet and answers with a fixed one. Four frames of 0.25
    // seconds take it past its delay of 0.5.
    EXPECT_EQ(audio->playSoundEffect("spin.wav", 1, 1, false, 0.5f).getID(), SoundID::delayed);
    for (int quarter = 0; quarter < 4; ++quarter)
        frame(0.25f);
    EXPECT_EQ(audio->soundsIdByName("spin.wav")->count(), 1u);
}
