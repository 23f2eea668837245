/*
 * Describes one state of the background music: which file it plays, its timing and which event
 * leads to which next state. A strategy picks the number of the file, and transitions are looked
 * up by the event's name.
 */
#include "Classes/Play/Scene/BGMusicState.h"

#include "Engine/Base/TextFormat.h"

using engine::String;

BGMusicState* BGMusicState::create(String* format, std::unique_ptr<GettingIndexStrategy> strategy,
                                   bool shouldRestoreVolume, Optional<float> timeoutDelay,
                                   Optional<float> fadingDuration) {
    auto* state = engine::autoreleased(new BGMusicState);
    state->format = format;
    state->strategy = std::move(strategy);
    state->shouldRestoreVolume = shouldRestoreVolume;
    state->timeoutDelay = timeoutDelay;
    state->fadingDuration = fadingDuration;
    return state;
}

String* BGMusicState::getAudioFileName() {
    // The first call picks a number, and later calls return the same file until `moveToNextFile`
    // picks again. Without a strategy the format itself is the name.
    if (!fileIndex.hasValue() && !moveToNextFile())
        return format;
    return format ? String::create(engine::formatText(format->getText(), fileIndex.value())) : nullptr;
}

bool BGMusicState::moveToNextFile() {
    if (!strategy)
        return false;
    fileIndex = strategy->getIndex();
    return true;
}

void BGMusicState::setTransitionEvent(const String* eventName, BGMusicStateTransition* transition) {
    if (!transitions)
        transitions = engine::Dictionary::create();
    transitions->setObject(transition, eventName->getText());
}

BGMusicStateTransition* BGMusicState::getTransitionForEvent(const String* eventName) const {
    return transitions && eventName ? transitions->get<BGMusicStateTransition>(eventName->getText()) : nullptr;
}

BGMusicStateTransition* BGMusicStateTransition::create(BGMusicState* finalState, bool preventIndexIncrease) {
    if (!finalState)
        return nullptr;
    auto* transition = engine::autoreleased(new BGMusicStateTransition);
    // Held weakly because states may lead to each other, and strong pointers would then keep them
    // all alive. Somebody else must own the states.
    transition->finalState = finalState;
    transition->preventIndexIncrease = preventIndexIncrease;
    return transition;
}
