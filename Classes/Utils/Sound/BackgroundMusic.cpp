/*
 * Shares the one music track of the player among channels with priorities. A channel keeps its
 * path and volume and asks its delegate, the controller, for the track; the controller grants it
 * to the channel that has it already or to one of higher priority. A refused channel keeps its
 * path, so it can be started when the active one closes. Calls run both ways: closing a channel
 * makes the controller call play() or stop() on the next one, which leads back into the
 * controller.
 */
#include "Classes/Utils/Sound/BackgroundMusic.h"

#include <sstream>

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Files/LogArchiver.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Audio/SimpleAudioEngine.h"
#include "Engine/Base/Log.h"

using engine::log;

namespace BackgroundMusic {

static engine::SimpleAudioEngine* player() {
    return engine::SimpleAudioEngine::sharedEngine();
}

static void reportMissingPath(const char* function) {
    const std::string message = std::string(function) + ": Music path is NULL";
    locator()->getLogArchiver()->saveLog(message.c_str());
    log("[BGM-Ctrl] %s", message.c_str());
}

static void stopMusic() {
    if (!player()->isBackgroundMusicPlaying())
        return;
    log("[BGM-Ctrl] (SharedEngine) stopBackgroundMusic");
    player()->stopBackgroundMusic();
}

static std::string describe(const Channel* channel) {
    return channel ? channel->description() : "null";
}

// ---- Channels

Channel* Channel::create(int priority, ChannelDelegate* delegate) {
    if (!delegate) {
        REPORT_ASSERTION("delegate may not be NULL!");
        return nullptr;
    }
    auto* channel = engine::autoreleased(new Channel);
    channel->priority = priority;
    channel->delegate = delegate;
    return channel;
}

Channel::~Channel() {
    if (!delegate)
        return;
    // Stopping must come before closing. Closing may start a channel of lower priority, and a stop
    // from this one would then silence it.
    if (isPlaying())
        stop();
    if (isActive())
        delegate->closeChannel(this);
}

bool Channel::play(const char* newPath) {
    log("[BGM-Ch] play(%s)", newPath ? ("\"" + std::string(newPath) + "\"").c_str() : "~null~");
    if (!delegate) {
        REPORT_ASSERTION("delegate died!");
        return false;
    }
    // Refused before the path is touched, so a null leaves the former music path in place.
    if (!newPath) {
        reportMissingPath(__PRETTY_FUNCTION__);
        return false;
    }
    path = newPath;
    bool hasTrack = false, isHeard = false;
    delegate->startChannelPlayback(this, &hasTrack, &isHeard);
    log("[BGM-Ch] playOutcome: isActive=%s, isPlaying=%s", hasTrack ? "true" : "false", isHeard ? "true" : "false");
    // Tells whether the channel got the track, not whether music is heard.
    return hasTrack;
}

void Channel::stop() {
    log("[BGM-Ch] stop()");
    if (!delegate)
        return REPORT_ASSERTION("delegate died!");
    // Without a path the channel no longer asks for music when closeChannel() looks for a
    // successor.
    path.clear();
    delegate->stopChannelPlayback(this);
}

void Channel::setVolume(float newVolume) {
    if (!delegate)
        return REPORT_ASSERTION("delegate died!");
    volume = newVolume;
    delegate->updateChannelVolume(this);
}

std::string Channel::description() const {
    std::ostringstream text;
    text << "[priority=" << priority << ", file=" << (isPlaying() ? "\"" + path + "\"" : "no sound")
         << ", volume=" << volume << "]";
    return text.str();
}

// ---- Who has the track

Channel* ControllerImpl::getChannel(int priority) {
    // The lookup makes an empty entry for a new priority, which is filled at once. Later calls
    // with that priority share the channel while the entry holds it.
    auto& entry = channels[priority];
    if (!entry)
        entry = Channel::create(priority, this);
    return entry;
}

// A master volume of 0.5 and a channel volume of 0.8 give 0.4. AudioEngine::setMute() takes this
// value when the sound comes back.
float ControllerImpl::getEffectiveVolume() const {
    return activeChannel ? masterVolume * activeChannel->getVolume() : masterVolume;
}

void ControllerImpl::setMasterVolume(float volume) {
    masterVolume = volume;
    if (activeChannel)
        updateChannelVolume(activeChannel);
}

bool ControllerImpl::begin(const char* operation, const Channel* channel) const {
    log("[BGM-Ctrl] %s(%s) [act=%s]", operation, describe(channel).c_str(), describe(activeChannel).c_str());
    if (!channel)
        REPORT_ASSERTION("channel may not be NULL!");
    return channel != nullptr;
}

void ControllerImpl::startChannelPlayback(Channel* channel, bool* isActive, bool* isPlaying) {
    *isActive = *isPlaying = false;
    if (!begin("start", channel))
        return;
    // An equal priority isn't enough: while a channel of 5 is active, another of 5 or 3 is
    // refused, and one of 6 takes over. The active channel itself may always change its music.
    if (activeChannel && channel != active && channel->getPriority() <= activeChannel->getPriority())
        return;
    *isActive = true;
    activeChannel = channel;
    active = channel;
    log("[BGM-Ctrl] (start) active=%s", describe(channel).c_str());
    const auto* path = channel->getMusicPath();
    // Several names may lead to one tune, which goes on then.
    const bool goesOn = path && player()->isBackgroundMusic(path->getText());
    if (!goesOn)
        stopMusic();
    // Set before playback starts, so the new music doesn't begin at the former channel's volume.
    updateChannelVolume(channel);
    if (!path)
        return reportMissingPath(__PRETTY_FUNCTION__);
    if (!goesOn) {
        log("[BGM-Ctrl] (SharedEngine) playBackgroundMusic(%s)", path->getCString());
        player()->playBackgroundMusic(path->getText(), true);
    }
    *isPlaying = player()->isBackgroundMusicPlaying();
    log("[BGM-Ctrl] (start) isPlaying=%s", *isPlaying ? "true" : "false");
}

void ControllerImpl::stopChannelPlayback(Channel* channel) {
    if (!begin("stop", channel))
        return;
    // A channel without the track can't silence one of equal or higher priority. After a stop the
    // channel stays active, so it still keeps lower ones out until it closes.
    if (activeChannel && channel != active && activeChannel->getPriority() >= channel->getPriority())
        return;
    stopMusic();
}

void ControllerImpl::updateChannelVolume(Channel* channel) {
    // While muted nothing is sent, as that would make the music audible; the volume is worked out
    // again on unmuting.
    if (begin("updateVolume", channel) && channel == active && !locator()->getAudioEngine()->getMute())
        player()->setBackgroundMusicVolume(masterVolume * channel->getVolume());
}

void ControllerImpl::closeChannel(Channel* channel) {
    if (!begin("close", channel) || channel != active)
        return;
    log("[BGM-Ctrl] (close) active=NULL");
    // Cleared before a successor is chosen, or its play() would be refused for having a lower
    // priority than the closing channel.
    activeChannel = nullptr;
    active = nullptr;
    // Empty entries go as well, so the loop below can use each channel without a null check.
    std::erase_if(channels, [&](const auto& entry) { return !entry.second || entry.second == channel; });
    if (channels.empty())
        return;
    // With 1 and 3 wanting music and 5 silent, the choice starts at 5, moves to 1 and ends at 3.
    // If none wants music, 5 is told to stop, which silences what still plays.
    StrongPointer<Channel> next = channels.rbegin()->second;
    for (const auto& [priority, waiting] : channels)
        if (waiting->isPlaying())
            next = waiting;  // the highest that wants music
    if (next->isPlaying())
        next->play(next->getMusicPath());
    else
        next->stop();
}

}  // namespace BackgroundMusic
