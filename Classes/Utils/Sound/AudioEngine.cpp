/*
 * Plays sound effects through the shared player and keeps two tables so that they can be stopped
 * again: ids by sound name, and sound names by group. Stopping a group goes from the group to its
 * names and on to their ids, emptying the lists on the way. A delayed sound waits as an action on
 * this node, then comes back through the same playing method. The volumes are remembered here too,
 * so muting loses none of them. init() has to run first, since it makes the tables and the music
 * controller.
 */
#include "Classes/Utils/Sound/AudioEngine.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Device/NDKHelper.h"
#include "Classes/Utils/Files/LogArchiver.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Audio/SimpleAudioEngine.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Values.h"
#include "Engine/Files/FileUtils.h"

using engine::Array;
using engine::CCNumber;
using engine::Dictionary;
using engine::String;

static constexpr const char* selectorsGroup = "AudioSelectors";
static constexpr const char* defaultGroup = "SOUND_GROUP_DEFAULT";
static constexpr const char* gameGroups[] = {
    defaultGroup,
    "SOUND_GROUP_CONTROL_BAR",
    "SOUND_GROUP_SPIN",
    "SOUND_GROUP_WINNING_LINES",
    "SOUND_GROUP_GOING_CRAZY",
    "SOUND_GROUP_TICKER",
    "SOUND_GROUP_BONUS_ANIMATION",
    "SOUND_GROUP_SCATTER_ANIMATION",
    "SOUND_GROUP_MEGA_WIN",
    "SOUND_GROUP_POST_SPIN",
};

static engine::SimpleAudioEngine* player() {
    return engine::SimpleAudioEngine::sharedEngine();
}

// The player's own mark for a failed effect becomes `invalid`, so callers can rely on isValid()
// alone.
SoundID::SoundID(unsigned id) : id(id == engine::SimpleAudioEngine::noEffect ? invalid : id) {}

void SoundID::stop() const {
    if (isValid())
        locator()->getAudioEngine()->stopSoundEffect(id);
}

bool AudioEngine::init() {
    // The strong members keep the controller and both tables once the autorelease pool lets go of
    // them.
    music = engine::autoreleased(new BackgroundMusic::ControllerImpl);
    groups = Dictionary::create();
    soundsToIds = Dictionary::create();
    onEnter();  // it is on no scene, and yet its actions run
    return true;
}

AudioEngine::~AudioEngine() {
    // These selectors were added with this object as their target, so they must go before it does.
    NDKHelper::RemoveSelectorsInGroup(selectorsGroup);
    player()->end();
}

// ---- Playing

SoundID AudioEngine::playSoundEffect(const char* name, float volume, float speed, bool loop, float delay) {
    if (!name || !*name)
        return {};
    // The real id exists only after the wait, so the caller gets `delayed` for now. The four keys
    // must match those that playDelayedSoundEffectCallback() reads.
    if (delay != 0) {
        auto* settings = Dictionary::create();
        settings->setObject(String::create(name), "soundPath");
        settings->setObject(CCNumber::create(double{volume}), "volume");
        settings->setObject(CCNumber::create(double{speed}), "speed");
        settings->setObject(engine::Boolean::create(loop), "repeatsForever");
        runAction(engine::Sequence::create(
            {engine::DelayTime::create(delay),
             engine::CallWithObject::create(this, &AudioEngine::playDelayedSoundEffectCallback, settings)}));
        return SoundID::delayed;
    }
    // A game may have a file of its own for the sound.
    const std::string own = "overridden_" + std::string(name);
    // For "win.mp3" this looks for "overridden_win.mp3" first.
    const std::string played = engine::FileUtils::sharedFileUtils()->isFileExist(own) ? own : name;
    const SoundID sound = player()->playEffect(played, {.loop = loop, .volume = volume, .speed = speed});
    if (sound.isInvalid()) {
        const auto message = engine::format(
            "AudioEngine::playSoundEffect: Trying to play sound '%s'. Sound engine is "
            "muted or non functioning.",
            name);
        locator()->getLogArchiver()->saveLog(message.c_str());
        engine::log("%s", message.c_str());
        return sound;
    }
    // Filed under the name that was asked for, even if the overriding file plays, because
    // stopSoundEffect() looks ids up by that name.
    addSoundsId(sound.getID(), name);
    return sound;
}

void AudioEngine::playDelayedSoundEffectCallback(engine::Object* object) {
    const auto* settings = engine::cast<Dictionary>(object);
    const auto number = [&](const char* key) {
        return static_cast<float>(settings->get<CCNumber>(key)->getDoubleValue());
    };
    // The delay is left at its default of 0, so the sound starts now instead of being scheduled
    // again.
    playSoundEffect(settings->get<String>("soundPath"), number("volume"), number("speed"),
                    settings->get<engine::Boolean>("repeatsForever")->getValue());
}

SoundID AudioEngine::playSoundEffectGroup(const char* name, float volume, float speed, bool loop, float delay,
                                          const char* group) {
    if (!name)
        return {};
    // The name joins its group before anything plays, so a sound that is still delayed belongs to
    // it already. A null group files nothing.
    if (group) {
        auto* names = groups->get<Array>(group);
        if (!names)
            groups->setObject(names = Array::create(), group);
        auto* text = String::create(name);
        if (!names->containsObject(text))
            names->addObject(text);
    }
    return playSoundEffect(name, volume, speed, loop, delay);
}

// Gives true even for a null name, so the result doesn't tell whether anything was loaded.
bool AudioEngine::preloadSoundEffect(const char* name) {
    if (name)
        player()->preloadEffect(name);
    return true;
}

// A name can have several ids, as the same sound may be started again while it runs. They stay
// listed until the name is stopped or clearSoundsIds() is called.
void AudioEngine::addSoundsId(unsigned id, const std::string& name) {
    auto* ids = soundsIdByName(name);
    if (!ids)
        soundsToIds->setObject(ids = Array::create(), name);
    auto* number = CCNumber::create(static_cast<long long>(id));
    if (!ids->containsObject(number))
        ids->addObject(number);
}

// ---- Stopping

void AudioEngine::stopSoundEffect(const char* name) {
    auto* ids = name ? soundsIdByName(name) : nullptr;
    // The emptied array stays in the table, and addSoundsId() fills it again at the next playing.
    while (ids && !ids->isEmpty()) {
        stopSoundEffect(static_cast<unsigned>(engine::cast<CCNumber>(ids->lastObject())->getLongLongValue()));
        ids->removeLastObject();
    }
}

void AudioEngine::stopSoundEffect(unsigned id) {
    if (id != SoundID::invalid)
        player()->stopEffect(id);
}

// Invalidating the caller's own handle makes a second stop with it do nothing.
void AudioEngine::stopSoundEffect(SoundID& sound) {
    sound.stop();
    sound.invalidate();
}

void AudioEngine::stopAllSoundEffects() {
    player()->stopAllEffects();
}

void AudioEngine::stopGroup(const char* group) {
    auto* names = groups->get<Array>(group);
    while (names && !names->isEmpty()) {
        const auto* name = engine::cast<String>(names->lastObject());
        engine::log("stop audio group:%s effect:%s", group, name->getCString());
        // This stops the listed ids of the name wherever they were started, even outside the
        // group. The name is removed only afterwards, because the array may hold the last
        // reference to it.
        stopSoundEffect(name);
        names->removeLastObject();
    }
}

void AudioEngine::stopAllSoundEffectGroups(const char* group) {
    if (group)
        return stopGroup(group);
    for (const char* gameGroup : gameGroups)
        stopGroup(gameGroup);
}

void AudioEngine::stopAllSoundEffectExcludedGroups(const Array* spared) {
    if (!spared)
        return stopAllSoundEffectGroups(nullptr);
    // Goes through the groups that are filed now, whatever their names, while a null list reaches
    // only the fixed ten. stopGroup() empties a group but leaves its key.
    for (auto* group : groups->allKeys()->all<String>())
        if (!spared->containsObject(group))
            stopGroup(group->getCString());
}

// ---- Volumes

void AudioEngine::setMute(bool mute) {
    if (mute == muted)
        return;
    muted = mute;
    // Only the player is silenced; the stored volumes stay. With effects at 0.6, muting sends 0,
    // and a change to 0.3 meanwhile is just stored and sent on unmuting.
    player()->setBackgroundMusicVolume(muted ? 0 : music->getEffectiveVolume());
    player()->setEffectsVolume(muted ? 0 : effectsVolume);
}

void AudioEngine::setSoundEffectsVolume(float volume) {
    if (volume == effectsVolume)
        return;
    effectsVolume = volume;
    if (!muted)
        player()->setEffectsVolume(volume);
}

void AudioEngine::pauseEngine() {
    player()->pauseAllEffects();
    // Remembered so that resumeEngine() doesn't start music that was silent before the pause.
    musicWasPlaying = player()->isBackgroundMusicPlaying();
    if (musicWasPlaying)
        player()->pauseBackgroundMusic();
}

void AudioEngine::resumeEngine() {
    player()->resumeAllEffects();
    // The mark is cleared as it is read, so a second resume without a pause leaves the music
    // alone.
    if (std::exchange(musicWasPlaying, false))
        player()->resumeBackgroundMusic();
}

// ---- Sounds of the Java layer, and actions

void AudioEngine::playSoundFromNetwork(String* url) {
    if (muted)
        return;
    auto* parameters = Dictionary::create();
    if (url)
        parameters->setObject(url, "url");
    // The selector is in place before the message goes out, so an answer finds its receiver, which
    // ignores it.
    NDKHelper::AddSelector(selectorsGroup, "playSoundFromUrl", &AudioEngine::ignoreAnswer, this);
    SendMessageWithParams("playSoundFromUrl", parameters);
}

void AudioEngine::stopSoundFromNetwork() {
    // Sent even when muted, so a stream that began before muting can still be stopped.
    NDKHelper::AddSelector(selectorsGroup, "stopSoundFromUrl", &AudioEngine::ignoreAnswer, this);
    SendMessageWithParams("stopSoundFromUrl", Dictionary::create());
}

void AudioEngine::playDefaultSound(engine::Object* name) {
    // Filed in the default group, so stopping the game's groups silences sounds started by actions
    // too.
    playSoundEffectGroup(engine::cast<String>(name)->getCString(), 1, 1, false, 0, defaultGroup);
}

void AudioEngine::stopNamedSound(engine::Object* name) {
    stopSoundEffect(engine::cast<String>(name));
}

engine::CallWithObject* AudioEngine::makePlaySoundCallFunc(String* name) {
    return engine::CallWithObject::create(this, &AudioEngine::playDefaultSound, name);
}

engine::CallWithObject* AudioEngine::makeStopSoundCallFunc(String* name) {
    return engine::CallWithObject::create(this, &AudioEngine::stopNamedSound, name);
}
