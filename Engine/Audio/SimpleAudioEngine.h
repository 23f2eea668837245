#pragma once

#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

struct _Mix_Music;

namespace engine {

/// How an effect plays. At speed 2 it takes half the time and sounds an octave higher.
struct EffectSettings {
    bool loop = false;
    float volume = 1;
    float speed = 1;
};

/// Plays short effects, some at a time, and one track of music.
///
/// More than a few effects are noise: a further one ends the oldest. The same file begins twice at a time at most, as
/// it would only become louder. Whatever is stopped fades within some milliseconds, so that nothing clicks.
///
/// Files are found as FileUtils finds them. A missing or broken one stays silent, with one line in the log however
/// often it is played; so does everything where no sound device opens.
class SimpleAudioEngine {
public:
    /// What playEffect() answers when nothing plays.
    static constexpr unsigned noEffect = 0xFFFFFFFF;
    static constexpr int mostEffects = 8;

    static SimpleAudioEngine* sharedEngine();

    /// Hears of each effect that begins, by the name that was asked for.
    using Listener = std::function<void(const std::string& fileName)>;
    void setListener(Listener newListener) { listener = std::move(newListener); }

    /// The id of the running effect, which may have begun a moment ago.
    unsigned playEffect(const std::string& fileName, const EffectSettings& settings = {});
    void stopEffect(unsigned id);
    void stopAllEffects();
    void pauseAllEffects();
    void resumeAllEffects();
    /// Reads the file, so that its first play doesn't have to.
    void preloadEffect(const std::string& fileName) { getSound(fileName, 1); }
    void setEffectsVolume(float volume);
    /// The files of effects that sound for longer than that from now on, by the clock of the frames.
    std::vector<std::string> getEffectsBeyond(double seconds) const;

    void playBackgroundMusic(const std::string& fileName, bool loop);
    /// Frees the track as well.
    void stopBackgroundMusic();
    void pauseBackgroundMusic();
    void resumeBackgroundMusic();
    /// True also while the music pauses.
    bool isBackgroundMusicPlaying() const;
    /// Whether that is what this name leads to.
    bool isBackgroundMusic(const std::string& fileName) const;
    float getBackgroundMusicVolume() const { return musicVolume; }
    void setBackgroundMusicVolume(float volume);

    /// Ends all sounds and gives the device back; the next sound opens it anew.
    void end();

private:
    struct Sound;
    /// What a channel of the mixer plays or has played.
    struct Channel {
        unsigned id = noEffect;
        float volume = 1;
        std::string fileName;
        double begin = 0, end = 0;  // by the clock
    };

    SimpleAudioEngine();
    ~SimpleAudioEngine();

    bool open();
    Sound* getSound(const std::string& fileName, float speed);
    void forgetOldSounds();
    /// −1 when the effect is over.
    int channelOf(unsigned id) const;
    /// Of the last effect that this file has begun twice in the last moment, or noEffect.
    unsigned findRepeated(const std::string& fileName) const;
    void makeRoom();
    /// −1 when all are busy.
    int findChannel();
    void fade(int channel);
    void applyVolume(int channel) const;
    void report(const std::string& fileName, const char* what);

    enum class Device { Closed, Open, Missing } device = Device::Closed;
    std::vector<Channel> channels;
    unsigned lastId = 0;
    Listener listener;
    std::map<std::pair<std::string, float>, std::unique_ptr<Sound>> sounds;  // by path and speed; null if broken
    unsigned long long plays = 0;
    std::set<std::string> reported;
    float effectsVolume = 1;

    std::string musicPath, musicData;
    _Mix_Music* music = nullptr;
    float musicVolume = 1;
};

}  // namespace engine
