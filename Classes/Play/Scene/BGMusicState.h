#pragma once

#include "Classes/Play/SlotMachine/GettingIndexStrategy.h"
#include "Classes/Utils/Objects/Optional.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"

class BGMusicStateTransition;

/// A mood of a game's music: the files that play in it, and where events lead from it.
class BGMusicState : public engine::Object {
public:
    /// The format holds a placeholder for the number when there are several files; without a strategy it is the name.
    static BGMusicState* create(engine::String* format, std::unique_ptr<GettingIndexStrategy> strategy,
                                bool shouldRestoreVolume, Optional<float> timeoutDelay, Optional<float> fadingDuration);

    /// Null for a state that leaves the music alone, empty for silence.
    engine::String* getAudioFileName();
    /// False when there is only one.
    bool moveToNextFile();

    bool getShouldRestoreVolume() const { return shouldRestoreVolume; }
    // In seconds.
    Optional<float> getTimeoutDelay() const { return timeoutDelay; }
    Optional<float> getFadingDuration() const { return fadingDuration; }

    void setTransitionEvent(const engine::String* eventName, BGMusicStateTransition* transition);
    /// Null when the event leads nowhere.
    BGMusicStateTransition* getTransitionForEvent(const engine::String* eventName) const;

private:
    StrongPointer<engine::String> format;
    std::unique_ptr<GettingIndexStrategy> strategy;
    bool shouldRestoreVolume = false;
    Optional<float> timeoutDelay;
    Optional<float> fadingDuration;
    Optional<unsigned> fileIndex;
    StrongPointer<engine::Dictionary> transitions;
};

class BGMusicStateTransition : public engine::Object {
public:
    /// Null without a final state, which is held weakly.
    static BGMusicStateTransition* create(BGMusicState* finalState, bool preventIndexIncrease);

    BGMusicState* getFinalState() const { return finalState; }
    /// Whether that state goes on with the file that it had.
    bool shouldPreventIndexIncrease() const { return preventIndexIncrease; }

private:
    WeakPointer<BGMusicState> finalState;
    bool preventIndexIncrease = false;
};
