#pragma once

#include "Classes/Utils/Objects/Properties.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Sound/SoundID.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Nodes/Node.h"

namespace engine {
class CallWithObject;
}

/// All sounds of the application. It remembers which effects run under which name, and which names belong to which
/// group, so that a screen can silence its own sounds.
class AudioEngine : public engine::Node {
public:
    SIMPLE_CREATE(AudioEngine)
    ~AudioEngine() override;
    bool init() override;

    /// After `delay` seconds. Volume and speed 1 play the file as it is.
    SoundID playSoundEffect(const char* name, float volume = 1, float speed = 1, bool loop = false, float delay = 0);
    SoundID playSoundEffect(const engine::String* name, float volume = 1, float speed = 1, bool loop = false,
                            float delay = 0) {
        return playSoundEffect(name ? name->getCString() : nullptr, volume, speed, loop, delay);
    }
    /// The group may be null.
    SoundID playSoundEffectGroup(const char* name, float volume = 1, float speed = 1, bool loop = false,
                                 float delay = 0, const char* group = "SOUND_GROUP_DEFAULT");
    bool playNonRepeatabeSoundEffect(const char* name) { return playSoundEffect(name).isValid(); }
    bool preloadSoundEffect(const char* name);

    void stopSoundEffect(const char* name);
    void stopSoundEffect(const engine::String* name) { stopSoundEffect(name ? name->getCString() : nullptr); }
    void stopSoundEffect(unsigned id);
    void stopSoundEffect(SoundID& sound);
    void stopAllSoundEffects();
    void stopGroup(const char* group);
    /// Null for the ten groups of a game.
    void stopAllSoundEffectGroups(const char* group);
    /// Null spares none of those ten.
    void stopAllSoundEffectExcludedGroups(const engine::Array* spared);

    bool getMute() const { return muted; }
    void setMute(bool mute);
    float getSoundEffectsVolume() const { return effectsVolume; }
    void setSoundEffectsVolume(float volume);
    /// For the time in the background.
    void pauseEngine();
    void resumeEngine();

    BackgroundMusic::Channel* getBackgroundMusicChannel(int priority) { return music->getChannel(priority); }

    /// The Java layer streams it.
    void playSoundFromNetwork(engine::String* url);
    void stopSoundFromNetwork();

    // Actions that play and stop a sound.
    engine::CallWithObject* makePlaySoundCallFunc(engine::String* name);
    engine::CallWithObject* makeStopSoundCallFunc(engine::String* name);

    void addSoundsId(unsigned id, const std::string& name);
    engine::Array* soundsIdByName(const std::string& name) const { return soundsToIds->get<engine::Array>(name); }
    void clearSoundsIds() { soundsToIds->removeAllObjects(); }
    void clearSoundEffectGroups() { groups->removeAllObjects(); }

private:
    void playDelayedSoundEffectCallback(engine::Object* settings);
    void playDefaultSound(engine::Object* name);
    void stopNamedSound(engine::Object* name);
    void ignoreAnswer(engine::Object*) {}

    StrongPointer<BackgroundMusic::ControllerImpl> music;
    StrongPointer<engine::Dictionary> groups;       // arrays of sound names
    StrongPointer<engine::Dictionary> soundsToIds;  // arrays of numbers by sound name
    float effectsVolume = 1;
    bool muted = false;
    bool musicWasPlaying = false;  // when the engine paused
};
