/*
 * Plays sound effects and one piece of music through SDL_mixer. The device opens with the first
 * sound that is wanted, and end() releases everything. Effects are loaded whole and kept by path
 * and speed until they take too much memory. The table of channels runs parallel to the mixer's,
 * index by index, and notes when each effect ends by the clock; that time, rather than the mixer,
 * decides what counts as running. An end of 0 means given up, though the mixer may still be fading
 * it out.
 */
#include "Engine/Audio/SimpleAudioEngine.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cmath>
#include <limits>

#include "Engine/Base/Clock.h"
#include "Engine/Base/Log.h"
#include "Engine/Files/FileUtils.h"

namespace engine {

namespace {

constexpr int samplesPerSecond = 44100;
constexpr int channelsOfSound = 2;
constexpr int samplesPerChunk = 1024;
constexpr int channelCount = 64;
constexpr int millisecondsToFade = 30;
constexpr double moment = 0.05;              // seconds in which the same sounds are one
constexpr std::size_t keptBytes = 64 << 20;  // of sounds that don't play

int mixerVolume(float volume) {
    // From 0..1 to the mixer's 0..128, so 0.5 becomes 64. The clamp also keeps out negative
    // numbers, with which SDL_mixer only reports a volume and sets none.
    return static_cast<int>(std::lround(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME));
}

// The stream reads from the string without copying it, so the string has to outlive the stream.
SDL_RWops* streamOf(const std::string& data) {
    return SDL_RWFromConstMem(data.data(), static_cast<int>(data.size()));
}

}  // namespace

struct SimpleAudioEngine::Sound {
    Mix_Chunk* chunk = nullptr;
    std::vector<Uint8> samples;  // the mixer's own unless the speed was changed
    unsigned long long lastPlay = 0;

    explicit Sound(Mix_Chunk* chunk) : chunk(chunk) {}
    // Runs before `samples` is destroyed, so a chunk that points into them goes first. SDL_mixer
    // halts channels that still play the chunk.
    ~Sound() { Mix_FreeChunk(chunk); }

    double getSeconds() const {
        // In the format open() asks for this is 44100 * 2 * 2 = 176400, so 88200 bytes last half a
        // second.
        constexpr double bytesPerSecond = samplesPerSecond * channelsOfSound * sizeof(Sint16);
        return chunk->alen / bytesPerSecond;
    }

    /// Resamples the sound, as if it had been recorded at another rate.
    void changeSpeed(float speed) {
        int rate = 0;
        int sides = 0;
        Uint16 format = 0;
        Mix_QuerySpec(&rate, &format, &sides);
        SDL_AudioCVT change;
        // Claims the samples were recorded at this rate and converts them to the real one. At
        // speed 2, 88200 becomes 44100: half the samples, twice as fast and higher. The rate stays
        // at 1 or more even for a speed of 0.
        const int played = std::max(static_cast<int>(static_cast<float>(rate) * speed), 1);
        // 0 means there is nothing to convert and a negative result is an error; either way the
        // sound keeps its speed.
        if (SDL_BuildAudioCVT(&change, format, static_cast<Uint8>(sides), played, format, static_cast<Uint8>(sides),
                              rate) <= 0)
            return;
        change.len = static_cast<int>(chunk->alen);
        // The conversion works in place and may need more room on the way than its result, which
        // is len_cvt bytes long.
        samples.resize(static_cast<std::size_t>(change.len) * change.len_mult);
        std::copy_n(chunk->abuf, chunk->alen, samples.begin());
        change.buf = samples.data();
        SDL_ConvertAudio(&change);
        // The new chunk only points to `samples`, which must not be resized from here on. The old
        // chunk can go, as its samples were copied above.
        Mix_FreeChunk(std::exchange(chunk, Mix_QuickLoad_RAW(samples.data(), static_cast<Uint32>(change.len_cvt))));
    }
};

SimpleAudioEngine::SimpleAudioEngine() = default;

// Defined here, where Sound is a complete type and can be deleted.
SimpleAudioEngine::~SimpleAudioEngine() = default;

SimpleAudioEngine* SimpleAudioEngine::sharedEngine() {
    static auto* instance = new SimpleAudioEngine;  // sounds play until the very end
    return instance;
}

bool SimpleAudioEngine::open() {
    // A failed attempt is remembered as Missing, so it isn't repeated and logged with each sound.
    // Only end() allows another try.
    if (device != Device::Closed)
        return device == Device::Open;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 ||
        Mix_OpenAudio(samplesPerSecond, MIX_DEFAULT_FORMAT, channelsOfSound, samplesPerChunk) != 0) {
        log("There is no sound: %s", SDL_GetError());
        device = Device::Missing;
        return false;
    }
    // Sized by what the mixer really provides, so each index is a valid channel number.
    channels.resize(static_cast<std::size_t>(Mix_AllocateChannels(channelCount)));
    device = Device::Open;
    return true;
}

void SimpleAudioEngine::end() {
    // Music and sounds belong to the mixer's library and are freed before it closes.
    stopBackgroundMusic();
    sounds.clear();
    channels.clear();
    reported.clear();
    if (std::exchange(device, Device::Closed) != Device::Open)
        return;
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void SimpleAudioEngine::report(const std::string& fileName, const char* what) {
    // Only the first insertion of a name succeeds, so each file is reported once until end().
    if (reported.insert(fileName).second)
        log("The sound %s is %s", fileName.c_str(), what);
}

// ---- Effects

SimpleAudioEngine::Sound* SimpleAudioEngine::getSound(const std::string& fileName, float speed) {
    if (!open())
        return nullptr;
    const auto* files = FileUtils::sharedFileUtils();
    const std::string path = files->fullPathForFilename(fileName);
    if (path.empty()) {
        report(fileName, "missing");
        return nullptr;
    }
    // One file at two speeds makes two entries. A broken file leaves its entry null, so later
    // calls return null without reading it again.
    const auto [place, fresh] = sounds.try_emplace({path, speed});
    if (!fresh)
        return place->second.get();
    const auto data = files->readFile(path);
    Mix_Chunk* chunk = data ? Mix_LoadWAV_RW(streamOf(*data), 1) : nullptr;
    if (!chunk) {
        report(fileName, "broken");
        return nullptr;
    }
    place->second = std::make_unique<Sound>(chunk);
    if (speed != 1)
        place->second->changeSpeed(speed);
    // Being the latest play protects the new sound from the clean-up in the next line, as it isn't
    // on a channel yet.
    place->second->lastPlay = ++plays;
    forgetOldSounds();
    return place->second.get();
}

// Drops the sounds played longest ago until the rest fits keptBytes. Sounds on a channel and the
// latest one stay, even if that leaves too much. Null entries of broken files count as 0 bytes and
// stay too.
void SimpleAudioEngine::forgetOldSounds() {
    const auto sizeOf = [](const Sound* sound) { return sound ? sound->chunk->alen : 0; };
    const auto isFree = [this](const Sound* sound) {
        for (std::size_t channel = 0; sound && channel < channels.size(); ++channel)
            if (Mix_Playing(static_cast<int>(channel)) && Mix_GetChunk(static_cast<int>(channel)) == sound->chunk)
                return false;
        return sound && sound->lastPlay < plays;
    };
    std::size_t bytes = 0;
    for (const auto& [name, sound] : sounds)
        bytes += sizeOf(sound.get());
    while (bytes > keptBytes) {
        auto oldest = sounds.end();
        for (auto place = sounds.begin(); place != sounds.end(); ++place)
            if (isFree(place->second.get()) &&
                (oldest == sounds.end() || place->second->lastPlay < oldest->second->lastPlay))
                oldest = place;
        if (oldest == sounds.end())
            return;
        bytes -= sizeOf(oldest->second.get());
        sounds.erase(oldest);
    }
}

unsigned SimpleAudioEngine::playEffect(const std::string& fileName, const EffectSettings& settings) {
    // Comes first because it opens the device, which fills the table of channels.
    Sound* sound = getSound(fileName, settings.speed);
    if (const unsigned running = findRepeated(fileName); running != noEffect)
        return running;
    makeRoom();
    const int channel = sound ? findChannel() : -1;
    if (channel < 0)
        return noEffect;
    sound->lastPlay = ++plays;
    const double now = Clock::uptime();
    // An endless end keeps loops from ever being over by the clock.
    const double end = settings.loop ? std::numeric_limits<double>::infinity() : now + sound->getSeconds();
    channels[channel] = {++lastId, settings.volume, fileName, now, end};
    // Set before playing, or the sound would begin with the volume of the channel's previous one.
    applyVolume(channel);
    if (Mix_PlayChannel(channel, sound->chunk, settings.loop ? -1 : 0) < 0)
        return noEffect;
    if (listener)
        listener(fileName);
    return lastId;
}

unsigned SimpleAudioEngine::findRepeated(const std::string& fileName) const {
    const double now = Clock::uptime();
    int count = 0;
    unsigned last = 0;
    for (const Channel& channel : channels)
        if (channel.fileName == fileName && channel.end > now && channel.begin > now - moment) {
            ++count;
            last = std::max(last, channel.id);
        }
    // Two equal sounds may overlap within the moment; a third request gets the id of the second
    // instead of a new sound. Only the name counts, not the speed.
    return count < 2 ? noEffect : last;
}

/// Loops stay: whoever has begun one waits to end it.
void SimpleAudioEngine::makeRoom() {
    const double now = Clock::uptime();
    const auto isRunning = [=](const Channel& channel) { return channel.end > now; };
    if (std::ranges::count_if(channels, isRunning) < mostEffects)
        return;
    int oldest = -1;
    for (int i = 0; i < static_cast<int>(channels.size()); ++i)
        if (isRunning(channels[i]) && std::isfinite(channels[i].end) &&
            (oldest < 0 || channels[i].id < channels[oldest].id))
            oldest = i;
    if (oldest >= 0)
        fade(oldest);
}

/// Where the clock runs ahead of the mixer, what is over by the clock gives way.
int SimpleAudioEngine::findChannel() {
    if (const int free = Mix_GroupAvailable(-1); free >= 0)
        return free;
    // Faded effects have the end 0 and are taken first. If even the earliest end is still to come,
    // there is no channel to give.
    const auto oldest = std::ranges::min_element(channels, {}, &Channel::end);
    if (oldest == channels.end() || oldest->end > Clock::uptime())
        return -1;
    const auto channel = static_cast<int>(oldest - channels.begin());
    Mix_HaltChannel(channel);
    return channel;
}

void SimpleAudioEngine::fade(int channel) {
    // Stops counting as running at once, while the mixer needs another 30 milliseconds to fade it.
    channels[channel].end = 0;
    Mix_FadeOutChannel(channel, millisecondsToFade);
}

int SimpleAudioEngine::channelOf(unsigned id) const {
    const auto found = std::ranges::find(channels, id, &Channel::id);
    const auto channel = static_cast<int>(found - channels.begin());
    // -1 for an unknown id as well as for an effect the mixer has finished. Paused channels count
    // as playing.
    return found != channels.end() && Mix_Playing(channel) ? channel : -1;
}

void SimpleAudioEngine::stopEffect(unsigned id) {
    // Done even if the mixer has already finished, or the clock would go on counting the effect.
    for (Channel& channel : channels)
        if (channel.id == id)
            channel.end = 0;
    if (const int channel = channelOf(id); channel >= 0)
        fade(channel);
}

std::vector<std::string> SimpleAudioEngine::getEffectsBeyond(double seconds) const {
    std::vector<std::string> names;
    // Loops are included whatever the seconds, and a name appears once for each channel that plays
    // it.
    for (const Channel& channel : channels)
        if (channel.end > Clock::uptime() + seconds)
            names.push_back(channel.fileName);
    return names;
}

void SimpleAudioEngine::stopAllEffects() {
    for (Channel& channel : channels)
        channel.end = 0;
    if (device == Device::Open)
        Mix_FadeOutChannel(-1, millisecondsToFade);
}

void SimpleAudioEngine::pauseAllEffects() {
    if (device == Device::Open)
        Mix_Pause(-1);
}

void SimpleAudioEngine::resumeAllEffects() {
    if (device == Device::Open)
        Mix_Resume(-1);
}

void SimpleAudioEngine::setEffectsVolume(float volume) {
    effectsVolume = volume;
    // Reaches effects that are already playing. Before the device is open there are no channels,
    // and the volume waits for the next play.
    for (std::size_t channel = 0; channel < channels.size(); ++channel)
        applyVolume(static_cast<int>(channel));
}

void SimpleAudioEngine::applyVolume(int channel) const {
    // Both volumes multiply before the clamp: 0.5 and 0.5 give 0.25, which is 32 for the mixer.
    Mix_Volume(channel, mixerVolume(channels[channel].volume * effectsVolume));
}

// ---- Music

void SimpleAudioEngine::playBackgroundMusic(const std::string& fileName, bool loop) {
    // The old music ends even if the new one turns out to be missing or broken.
    stopBackgroundMusic();
    if (!open())
        return;
    const auto* files = FileUtils::sharedFileUtils();
    if (!files->isFileExist(fileName))
        return report(fileName, "missing");
    musicPath = files->fullPathForFilename(fileName);
    // Kept as a member because the mixer reads from it for as long as the music plays.
    musicData = files->readFile(fileName).value_or("");
    music = Mix_LoadMUS_RW(streamOf(musicData), 1);
    if (!music)
        return report(fileName, "broken");
    Mix_VolumeMusic(mixerVolume(musicVolume));
    // Here 1 means once, while Mix_PlayChannel counts the repeats and takes 0 for that.
    Mix_PlayMusic(music, loop ? -1 : 1);
}

void SimpleAudioEngine::stopBackgroundMusic() {
    // The music goes before its data, from which it may still be reading.
    if (music)
        Mix_FreeMusic(std::exchange(music, nullptr));
    musicData = {};
}

void SimpleAudioEngine::pauseBackgroundMusic() {
    if (music)
        Mix_PauseMusic();
}

void SimpleAudioEngine::resumeBackgroundMusic() {
    if (music)
        Mix_ResumeMusic();
}

bool SimpleAudioEngine::isBackgroundMusicPlaying() const {
    // Paused music counts as playing.
    return music && Mix_PlayingMusic();
}

bool SimpleAudioEngine::isBackgroundMusic(const std::string& fileName) const {
    // Compares full paths, so different names for the same file match. The path outlasts the
    // music, hence the check that it plays.
    return isBackgroundMusicPlaying() && FileUtils::sharedFileUtils()->fullPathForFilename(fileName) == musicPath;
}

void SimpleAudioEngine::setBackgroundMusicVolume(float volume) {
    musicVolume = volume;
    if (music)
        Mix_VolumeMusic(mixerVolume(volume));
}

}  // namespace engine
