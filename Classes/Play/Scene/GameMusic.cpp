/*
 * Chooses and plays a game's background music in one of two ways. Either the caller asks fileFor
 * for the file of a kind of round, or configured states form a machine that starts anew in
 * onEnter. In the machine, outside events, the timeout and the end of a fade all arrive at
 * bgMusic_SendEvent, and bgMusic_p_PerformTransition then picks the file and starts the new
 * state's timers. setConfiguration has to come before either way is used.
 */
#include "Classes/Play/Scene/GameMusic.h"

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/TextFormat.h"

using engine::Dictionary;
using engine::String;

// ---- A file for each kind of round

// As the configuration's keys name them: "music for normal rounds".
static constexpr const char* roundKinds[] = {"normal rounds", "auto play rounds", "fast play rounds", "free rounds",
                                             "scatter rounds"};

BackgroundMusic::Channel* GameMusic::getChannel() const {
    return scene->getBackgroundMusicChannel();
}

void GameMusic::setConfiguration(QuellarGameConfiguration* newConfiguration) {
    configuration = newConfiguration;
    // The keys are looked up exactly as written here, so their spelling has to stay the same as in
    // the configuration; a key that isn't found gives the default.
    const char* order = configuration->getCString("random", "Game", "Audio", "getting audio files index stategy");
    const int start = configuration->getInt(0, "Game", "Audio", "start index for audio files");
    for (std::size_t kind = 0; kind < fileChoices.size(); ++kind) {
        // The index is also a RoundKind, so roundKinds must keep the order of that enum.
        const std::string rounds = roundKinds[kind];
        const int count = configuration->getInt(1, "Game", "Audio", "amount of background music files for " + rounds);
        fileChoices[kind] = GettingIndexStrategyFactory::create(order, static_cast<unsigned short>(start),
                                                                static_cast<unsigned short>(count));
        // A strategy that can't be created is reported but stays null, and fileFor copes with
        // that.
        if (!fileChoices[kind])
            REPORT_ASSERTION(("getting audio files index stategy for " + rounds + " is not valid").c_str());
    }
}

String* GameMusic::fileFor(RoundKind kind) {
    auto* format = configuration->getString(nullptr, "Game", "Audio", std::string("music for ") + roundKinds[kind]);
    // Without a strategy the configured text is the file name itself, with no number filled in.
    if (!format || !fileChoices[kind])
        return format;
    // The strategy is asked at each call, so two calls for the same kind may name different files.
    return String::create(engine::formatText(format->getText(), fileChoices[kind]->getIndex()));
}

// ---- States from the configuration

bool GameMusic::backgroundMusicUsesStates() const {
    return lazyAssignmentFunc(usesStates, this, &GameMusic::lazyBackgroundMusicUsesStates);
}

bool GameMusic::lazyBackgroundMusicUsesStates() const {
    return configuration && configuration->getBool(false, "Game", "BackgroundMusicUsesStates");
}

Dictionary* GameMusic::getBackgroundMusicStates() const {
    return lazyAssignmentFunc(configuredStates, this, &GameMusic::lazyBackgroundMusicStates);
}

StrongPointer<Dictionary> GameMusic::lazyBackgroundMusicStates() const {
    return configuration->getDictionary(nullptr, "Game", "BackgroundMusicStates");
}

// A missing key gives no value, which is not the same as 0: a state with a delay of 0 still has a
// timeout, one without the key has none.
static Optional<float> seconds(const Dictionary& settings, const char* key) {
    const auto* text = settings.get<String>(key);
    return text ? Optional<float>(text->floatValue()) : Optional<float>();
}

static std::unique_ptr<GettingIndexStrategy> fileChoice(const Dictionary& settings) {
    const auto *count = settings.get<String>("AudioFilesCount"), *start = settings.get<String>("StartIndex"),
               *order = settings.get<String>("PlaybackOrderStrategy");
    // A numbered set needs all three settings; if one is missing the state gets no strategy.
    if (!count || !start || !order)
        return nullptr;
    return GettingIndexStrategyFactory::create(order->getCString(), static_cast<unsigned short>(start->intValue()),
                                               static_cast<unsigned short>(count->intValue()));
}

// Makes the states without their transitions, because a transition may lead to a state that comes
// later in the dictionary. Returns null if no state is marked as the initial one.
BGMusicState* GameMusic::createStates() {
    const auto isOn = [](const Dictionary& settings, const char* key) {
        const auto* text = settings.get<String>(key);
        return text && text->boolValue();
    };
    // Made even when nothing is configured, so that connectStates and nameOfActiveState have a
    // dictionary to go through.
    states = Dictionary::create();
    BGMusicState* initial = nullptr;
    if (!getBackgroundMusicStates())
        return initial;
    for (const auto& entry : *getBackgroundMusicStates()) {
        const auto* settings = engine::cast<Dictionary>(entry.value);
        if (!settings)
            continue;
        auto* state = BGMusicState::create(settings->get<String>("AudioFileFormat"), fileChoice(*settings),
                                           isOn(*settings, "ShouldRestoreVolume"), seconds(*settings, "TimeoutDelay"),
                                           seconds(*settings, "FadingDuration"));
        states->setObject(state, entry.key);
        // If several states are marked, the first one met in the dictionary wins.
        if (!initial && isOn(*settings, "IsInitialState"))
            initial = state;
    }
    return initial;
}

// The second pass, after createStates: every target can now be found by its name.
void GameMusic::connectStates() {
    constexpr char keepsFile = '@';
    for (const auto& entry : *states) {
        // createStates has skipped entries that aren't dictionaries, so the settings of a state in
        // this list are there.
        const auto* settings = getBackgroundMusicStates()->get<Dictionary>(entry.key);
        const auto* transitions = settings->get<Dictionary>("TransitionsEvents");
        if (!transitions)
            continue;
        for (const auto& transition : *transitions) {
            const auto* target = engine::cast<String>(transition.value);
            std::string_view name = target ? std::string_view(target->getText()) : "";
            // With "@Idle" the music goes to the state Idle without moving on to its next file;
            // with "Idle" it moves on first.
            const bool isFileKept = name.starts_with(keepsFile);
            if (isFileKept)
                name.remove_prefix(1);
            const String event(transition.key);
            // A target that isn't the name of a state adds no transition, so the event is then
            // treated as one this state doesn't know.
            if (auto* state = states->get<BGMusicState>(name))
                static_cast<BGMusicState*>(entry.value)
                    ->setTransitionEvent(&event, BGMusicStateTransition::create(state, isFileKept));
        }
    }
}

void GameMusic::bgMusic_ResetToInitialState() {
    // The old timers go first, so that a timeout or fade from before can't send its event to the
    // new states.
    unscheduleUpdate();
    unschedule(&GameMusic::bgMusic_p_SendTimeout);
    getChannel()->stop();
    resetVolume();
    // These point into the old dictionary of states, which createStates is about to replace.
    activeState = nullptr;
    lastState = nullptr;
    activeFile = nullptr;
    auto* initial = createStates();
    connectStates();
    // Without an initial state this does nothing: activeState stays null, and bgMusic_SendEvent
    // ignores events from then on.
    bgMusic_p_PerformTransition(BGMusicStateTransition::create(initial, false));
    locator()->getControllers()->getDebugInfoController()->registerLocalFlag(
        "BackgroundMusicStatesDisabled", this, [this] { return getBackgroundMusicStatesDisabled(); },
        [this](bool disabled) { setBackgroundMusicStatesDisabled(disabled); });
}

// ---- From state to state

const char* GameMusic::nameOfActiveState() const {
    for (const auto& entry : *states)
        if (entry.value == activeState.getObject())
            return entry.key.c_str();
    return "";
}

void GameMusic::bgMusic_SendEvent(const String* name) {
    if (!name || !backgroundMusicUsesStates() || !activeState)
        return;
    if (const auto* transition = activeState->getTransitionForEvent(name)) {
        engine::log("BGM ]]>> TransitionEvent Received: %s", name->getCString());
        bgMusic_p_PerformTransition(transition);
        return engine::log("BGM ]]>> New Active State: %s", nameOfActiveState());
    }
    // An event that the state doesn't know changes nothing while music plays. If the channel has
    // fallen silent, though, it serves as an occasion to start the active file again.
    if (getChannel()->isPlaying())
        return engine::log("BGM ]]>> TransitionEvent Ignored: %s", name->getCString());
    engine::log("BGM ]]>> TransitionEvent Ignored Restore: %s", name->getCString());
    bgMusic_Restore();
}

void GameMusic::playFile(String* file) {
    auto* channel = getChannel();
    // An empty name is a state's way to ask for silence. With activeFile null, a later
    // bgMusic_Restore keeps the channel stopped.
    if (file->isEmpty()) {
        channel->stop();
        activeFile = nullptr;
        return engine::log("BGM ]]>> New Active Audio File -- Silence");
    }
    // While the states are disabled the file is only remembered, so that enabling them again can
    // start the right one.
    if (!statesDisabled)
        channel->play(file);
    activeFile = file;
    engine::log("BGM ]]>> New Active Audio File: %s", file->getCString());
}

void GameMusic::bgMusic_p_PerformTransition(const BGMusicStateTransition* transition) {
    auto* state = transition ? transition->getFinalState() : nullptr;
    if (!state || !backgroundMusicUsesStates())
        return;
    // Timers of the state being left must not fire in the new one; its own are started at the end.
    unschedule(&GameMusic::bgMusic_p_SendTimeout);
    unscheduleUpdate();
    if (!transition->shouldPreventIndexIncrease())
        state->moveToNextFile();
    // Taken after the move to the next file. Null leaves the channel as it is, and a file that is
    // already playing goes on without starting over.
    auto* file = state->getAudioFileName();
    if (file && (!file->isEqual(activeFile) || !getChannel()->isPlaying()))
        playFile(file);
    // A fade in the state before may have brought the volume down to 0.
    if (state->getShouldRestoreVolume())
        resetVolume();
    lastState = activeState;
    activeState = state;
    if (state->getFadingDuration().hasValue())
        scheduleUpdate();
    if (state->getTimeoutDelay().hasValue())
        scheduleOnce(&GameMusic::bgMusic_p_SendTimeout, state->getTimeoutDelay().value());
}

void GameMusic::bgMusic_p_SendTimeout(float) {
    const String timeout("Timeout");
    bgMusic_SendEvent(&timeout);
}

void GameMusic::update(float elapsed) {
    if (!backgroundMusicUsesStates() || !activeState || !activeState->getFadingDuration().hasValue())
        return;
    auto* channel = getChannel();
    const float duration = activeState->getFadingDuration().value();
    // The duration is the time from full volume to 0: with 2 seconds, a frame of 0.1 seconds takes
    // off 0.05, and a fade that starts at 0.5 is over after one second. A duration of 0 silences
    // at once and avoids the division.
    channel->setVolume(duration > 0 ? std::max(0.0f, channel->getVolume() - elapsed / duration) : 0);
    if (channel->getVolume() > 0)
        return;
    // Before the event, not after it: the event may lead to another fading state, whose newly
    // scheduled updates would otherwise be cancelled here.
    unscheduleUpdate();
    const String finished("FadingFinished");
    bgMusic_SendEvent(&finished);
}

// ---- Interruptions

void GameMusic::bgMusic_Restore() {
    if (!backgroundMusicUsesStates() || statesDisabled)
        return;
    if (activeFile) {
        getChannel()->play(activeFile);
        engine::log("BGM ]]>> Music Restored");
    } else {
        getChannel()->stop();
        engine::log("BGM ]]>> Music Restoring failed");
    }
}

void GameMusic::bgMusic_Mute() {
    if (!backgroundMusicUsesStates())
        return;
    // activeFile is kept, so bgMusic_Restore can bring the music back.
    getChannel()->stop();
    engine::log("BGM ]]>> Music Muted");
}

void GameMusic::setBackgroundMusicStatesDisabled(bool disabled) {
    // Setting the same value again must not restart the music.
    if (std::exchange(statesDisabled, disabled) == disabled)
        return;
    if (!disabled)
        bgMusic_Restore();
    else if (activeFile)
        getChannel()->stop();
}

void GameMusic::resetVolume() {
    // The music has no volume setting of its own here; its normal level is that of the sound
    // effects.
    getChannel()->setVolume(locator()->getAudioEngine()->getSoundEffectsVolume());
}

// ---- On and off the screen

void GameMusic::onEnter() {
    Node::onEnter();
    if (backgroundMusicUsesStates())
        bgMusic_ResetToInitialState();
}

void GameMusic::onExit() {
    // Undoes a fade that was still under way, since the channel is the scene's and not this
    // node's.
    if (backgroundMusicUsesStates())
        resetVolume();
    Node::onExit();
}
