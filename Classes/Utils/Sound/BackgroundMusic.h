#pragma once

#include <map>
#include <string>

#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Base/String.h"

/// The engine plays one track of music. Whoever wants music holds a channel; the highest priority that wants to play
/// has the track, and when its channel goes the next one's music returns.
namespace BackgroundMusic {

class Channel;

class ChannelDelegate {
public:
    virtual ~ChannelDelegate() = default;
    virtual void startChannelPlayback(Channel* channel, bool* isActive, bool* isPlaying) = 0;
    virtual void stopChannelPlayback(Channel* channel) = 0;
    virtual void updateChannelVolume(Channel* channel) = 0;
    virtual void closeChannel(Channel* channel) = 0;
    virtual bool isChannelActive(const Channel* channel) const = 0;
};

class Channel : public engine::Object {
public:
    static Channel* create(int priority, ChannelDelegate* delegate);
    ~Channel() override;

    /// Whether the channel has the track now. Otherwise its music waits.
    bool play(const char* path);
    bool play(const engine::String* path) { return play(path ? path->getCString() : nullptr); }
    bool attemptPlaying(const engine::String* path) { return play(path); }
    void stop();

    float getVolume() const { return volume; }
    void setVolume(float newVolume);
    int getPriority() const { return priority; }
    /// Null when the channel wants no music.
    engine::String* getMusicPath() const { return isPlaying() ? engine::String::create(path) : nullptr; }
    bool isPlaying() const { return !path.empty(); }
    bool isActive() const { return delegate && delegate->isChannelActive(this); }
    std::string description() const;

private:
    float volume = 1;
    int priority = 0;
    std::string path;
    WeakInterface<ChannelDelegate> delegate;
};

/// Belongs to the audio engine.
class ControllerImpl : public engine::Object, public ChannelDelegate {
public:
    /// One channel for each priority, which lives as long as somebody holds it.
    Channel* getChannel(int priority);
    float getEffectiveVolume() const;
    float getMasterVolume() const { return masterVolume; }
    void setMasterVolume(float volume);

    void startChannelPlayback(Channel* channel, bool* isActive, bool* isPlaying) override;
    void stopChannelPlayback(Channel* channel) override;
    void updateChannelVolume(Channel* channel) override;
    void closeChannel(Channel* channel) override;
    bool isChannelActive(const Channel* channel) const override { return channel && channel == active; }

private:
    /// Logs the operation. False, and a failed assertion, for null.
    bool begin(const char* operation, const Channel* channel) const;

    float masterVolume = 1;
    std::map<int, WeakPointer<Channel>> channels;
    WeakPointer<Channel> activeChannel;
    const Channel* active = nullptr;  // the same, to recognise a channel that is going
};

}  // namespace BackgroundMusic
