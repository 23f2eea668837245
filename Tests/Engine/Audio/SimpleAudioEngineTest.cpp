/*
 * Plays generated sound files through the engine on SDL's dummy driver, so no sound card is
 * needed. What happens is observed in two ways: SDL_mixer is asked for its channels, and a hook
 * behind the mixer measures the finished samples on the audio thread. That hook also counts
 * blocks, and soon() waits by this count, so the tests follow the progress of the mixer instead of
 * sleeping. The engine is shared between the tests, so each has to put back the volumes and the
 * listener that it changes.
 */
#include "Engine/Audio/SimpleAudioEngine.h"

#include <SDL_mixer.h>
#include <gtest/gtest.h>

#include <atomic>
#include <cstring>

#include "Engine/Base/Clock.h"
#include "Engine/Base/Log.h"
#include "Tests/Engine/Files/TemporaryFolder.h"

using namespace engine;

namespace {

constexpr int rate = 44100;

/// What comes out of the mixer.
struct Output {
    // Written on the mixer's thread and read by the test, hence atomic.
    std::atomic<int> loudest = 0;
    std::atomic<int> loudSamples = 0;
    std::atomic<int> blocks = 0;

    static void hear(void* output, Uint8* bytes, int length) {
        auto& heard = *static_cast<Output*>(output);
        // Four bytes are one 16-bit sample for each of two channels; the first two belong to the
        // left.
        for (int i = 0; i + 3 < length; i += 4) {  // the left side
            Sint16 sample;
            std::memcpy(&sample, bytes + i, 2);
            heard.loudest = std::max<int>(heard.loudest, sample);
            // Only this callback writes, so reading and storing in two steps loses nothing. The
            // threshold keeps near silence out of the count.
            heard.loudSamples += sample > 100;
        }
        ++heard.blocks;
        // Wakes soon(), which sleeps until the count of blocks changes.
        heard.blocks.notify_all();
    }
};

/// A sound that stays at the same height for its whole time.
std::string waveOf(double seconds, std::int16_t height) {
    const auto count = static_cast<std::uint32_t>(seconds * rate);
    // The dashes keep the place of the size, which is known only at the end. It leaves out the
    // first eight bytes, that is "RIFF" and the size itself.
    std::string wave = "RIFF----WAVEfmt ";
    // Appends the number as it lies in memory, so the type at each call decides the width of the
    // field.
    const auto add = [&](auto number) { wave.append(reinterpret_cast<const char*>(&number), sizeof number); };
    add(std::uint32_t{16});
    add(std::uint16_t{1});  // plain samples, one channel
    add(std::uint16_t{1});
    add(std::uint32_t{rate});
    add(std::uint32_t{rate * 2});
    add(std::uint16_t{2});
    add(std::uint16_t{16});
    wave += "data";
    add(count * 2);
    for (std::uint32_t i = 0; i < count; ++i)
        add(height);
    const auto size = static_cast<std::uint32_t>(wave.size() - 8);
    std::memcpy(wave.data() + 4, &size, 4);
    return wave;
}

struct AudioTest : testing::Test {
    AudioTest() {
        // The engine opens the device with the first use and not in sharedEngine(), so this is
        // early enough, and a test can still choose another driver.
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        oldSink = setLogSink([this](std::string_view line) { log += std::string(line) + "\n"; });
        folder.write("long.wav", waveOf(5, 10000));
        folder.write("short.wav", waveOf(0.1, 10000));
        folder.write("broken.wav", "RIFF");
    }
    ~AudioTest() override {
        // The hook writes into a member of this fixture, so it has to go before the members do.
        Mix_SetPostMix(nullptr, nullptr);
        audio->end();
        // The sink set in the constructor refers to this fixture and must not outlive it.
        setLogSink(oldSink);
    }

    /// Until it holds, at most for as long as the mixer needs for so many blocks of sound.
    template <class Condition>
    bool soon(Condition condition) {
        // Needs listen() beforehand: without the hook the count of blocks stands still, and a wait
        // would not end.
        constexpr int patience = 200;
        for (const int first = output.blocks; !condition() && output.blocks < first + patience;)
            output.blocks.wait(output.blocks);
        return condition();
    }
    void listen() {
        audio->preloadEffect(folder.path("short.wav"));
        Mix_SetPostMix(&Output::hear, &output);
    }
    static int playing() { return Mix_Playing(-1); }

    TemporaryFolder folder;
    SimpleAudioEngine* audio = SimpleAudioEngine::sharedEngine();
    Output output;
    LogSink oldSink;
    std::string log;
};

}  // namespace

TEST_F(AudioTest, effectsStopByIdAndPauseAllTogether) {
    listen();
    const std::string file = folder.path("long.wav");
    const unsigned first = audio->playEffect(file, {.loop = true});
    const unsigned second = audio->playEffect(file);
    EXPECT_NE(first, second);
    EXPECT_EQ(playing(), 2);
    // The file lasts 5 seconds, so both are still going in 4, but only the loop in 6.
    EXPECT_EQ(audio->getEffectsBeyond(4).size(), 2u);
    EXPECT_EQ(audio->getEffectsBeyond(6).size(), 1u) << "the one that begins anew";
    audio->stopEffect(first);
    // The engine forgets a stopped effect at once, while its channel goes on until the fade is
    // over.
    EXPECT_TRUE(audio->getEffectsBeyond(6).empty());
    EXPECT_TRUE(soon([] { return playing() == 1; })) << "it fades";
    // An id that has already ended must not stop anybody else: the second effect is still there to
    // be paused below.
    audio->stopEffect(first);
    audio->playEffect(file);
    audio->pauseAllEffects();
    EXPECT_EQ(Mix_Paused(-1), 2);
    audio->resumeAllEffects();
    EXPECT_EQ(Mix_Paused(-1), 0);
    audio->stopAllEffects();
    EXPECT_TRUE(soon([] { return playing() == 0; }));
    EXPECT_EQ(log, "");
}

TEST_F(AudioTest, aCrowdOfEffectsStaysAMusic) {
    // The time stands still, so effects of the same file really begin at the same moment.
    Clock::freeze(1e9);
    std::vector<std::string> begun;
    audio->setListener([&](const std::string& file) { begun.push_back(file); });
    const std::string file = folder.path("long.wav");
    const unsigned loop = audio->playEffect(file, {.loop = true}), second = audio->playEffect(file);
    // Answered with the id of the effect just begun, and the listener isn't told again: it hears
    // of two, not three.
    EXPECT_EQ(audio->playEffect(file), second) << "it would only become louder";
    EXPECT_EQ(begun.size(), 2u);
    for (int i = 0; i < 3 * SimpleAudioEngine::mostEffects; ++i) {
        // Moves on, or each of these would only be answered with the effect before it.
        Clock::advance(0.06);
        audio->playEffect(file);
        EXPECT_LE(audio->getEffectsBeyond(0).size(), static_cast<std::size_t>(SimpleAudioEngine::mostEffects));
    }
    // The crowd may push out effects that end by themselves but not the loop, which alone is still
    // going in 100 seconds.
    EXPECT_EQ(audio->getEffectsBeyond(100).size(), 1u) << "whoever has begun a loop ends it";
    audio->stopEffect(loop);
    EXPECT_TRUE(audio->getEffectsBeyond(100).empty());
    // The listener refers to a local variable, and the engine lives longer than this test.
    audio->setListener(nullptr);
    Clock::thaw();
}

TEST_F(AudioTest, effectsHaveAVolumeAndASpeed) {
    listen();
    audio->setEffectsVolume(0.5f);
    audio->playEffect(folder.path("short.wav"), {.volume = 0.5f, .speed = 2});
    EXPECT_TRUE(soon([] { return playing() == 0; }));
    // Both volumes apply to the height of the wave: 10000 * 0.5 * 0.5 = 2500.
    EXPECT_NEAR(output.loudest, 2500, 100);
    // At double speed 0.1 seconds take 0.05, which is 2205 samples.
    EXPECT_NEAR(output.loudSamples, 0.05 * rate, 100);
    audio->setEffectsVolume(1);
}

TEST_F(AudioTest, oneTrackOfMusicPlaysAtATime) {
    listen();
    EXPECT_FALSE(audio->isBackgroundMusicPlaying());
    audio->playBackgroundMusic(folder.path("long.wav"), true);
    audio->setBackgroundMusicVolume(0.25f);
    // Takes the place of the looping track, and the volume set before has to hold for it too.
    audio->playBackgroundMusic(folder.path("short.wav"), false);
    EXPECT_TRUE(audio->isBackgroundMusicPlaying());
    EXPECT_TRUE(audio->isBackgroundMusic(folder.path("short.wav")));
    EXPECT_FALSE(audio->isBackgroundMusic(folder.path("long.wav")));
    EXPECT_EQ(Mix_VolumeMusic(-1), MIX_MAX_VOLUME / 4);
    audio->pauseBackgroundMusic();
    // Paused music still counts as playing; only its end or a stop changes that.
    EXPECT_TRUE(audio->isBackgroundMusicPlaying());
    audio->resumeBackgroundMusic();
    EXPECT_TRUE(soon([this] { return !audio->isBackgroundMusicPlaying(); }));
    audio->playBackgroundMusic(folder.path("short.wav"), true);
    audio->stopBackgroundMusic();
    EXPECT_FALSE(audio->isBackgroundMusicPlaying());
    audio->setBackgroundMusicVolume(1);
}

TEST_F(AudioTest, missingAndBrokenFilesAreSilentWithOneLineInTheLog) {
    for (int i = 0; i < 3; ++i)
        for (const char* name : {"missing.wav", "broken.wav"}) {
            EXPECT_EQ(audio->playEffect(folder.path(name)), SimpleAudioEngine::noEffect);
            audio->playBackgroundMusic(folder.path(name), true);
            EXPECT_FALSE(audio->isBackgroundMusicPlaying());
        }
    // Each file is tried six times, three as an effect and three as music, but is mentioned only
    // once.
    EXPECT_EQ(std::count(log.begin(), log.end(), '\n'), 2) << log;
}

TEST_F(AudioTest, everythingIsSilentWithoutADevice) {
    // No driver has this name, so opening the device fails. All calls below have to do without it,
    // and the failure is logged once, not with each attempt.
    setenv("SDL_AUDIODRIVER", "none such", 1);
    for (int i = 0; i < 3; ++i)
        EXPECT_EQ(audio->playEffect(folder.path("short.wav")), SimpleAudioEngine::noEffect);
    audio->playBackgroundMusic(folder.path("short.wav"), true);
    audio->pauseAllEffects();
    audio->setEffectsVolume(0.5f);
    audio->setEffectsVolume(1);
    audio->stopEffect(1);
    audio->stopAllEffects();
    EXPECT_FALSE(audio->isBackgroundMusicPlaying());
    EXPECT_EQ(std::count(log.begin(), log.end(), '\n'), 1) << log;
}
