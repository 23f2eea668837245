#include "Classes/Play/QuellarGameSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/TextFormat.h"

using engine::Dictionary;
using engine::String;
using Scene = QuellarGameSceneLayer;

// ---- A file for each kind of round

// As the configuration's keys name them: "music for normal rounds".
static constexpr const char* roundKinds[] = {"normal rounds", "auto play rounds", "fast play rounds", "free rounds",
                                             "scatter rounds"};

void Scene::initBackgroundMusic() {
    const auto* configuration = getConfiguration();
    const char* order = configuration->getCString("random", "Game", "Audio", "getting audio files index stategy");
    const int start = configuration->getInt(0, "Game", "Audio", "start index for audio files");
    for (std::size_t kind = 0; kind < fileChoices.size(); ++kind) {
        const std::string rounds = roundKinds[kind];
        const int count = configuration->getInt(1, "Game", "Audio", "amount of background music files for " + rounds);
        fileChoices[kind] = GettingIndexStrategyFactory::create(order, static_cast<unsigned short>(start),
                                                                static_cast<unsigned short>(count));
        if (!fileChoices[kind])
            REPORT_ASSERTION(("getting audio files index stategy for " + rounds + " is not valid").c_str());
    }
}

String* Scene::fileFor(RoundKind kind) {
    auto* format =
        getConfiguration()->getString(nullptr, "Game", "Audio", std::string("music for ") + roundKinds[kind]);
    if (!format || !fileChoices[kind])
        return format;
    return String::create(engine::formatText(format->getText(), fileChoices[kind]->getIndex()));
}

String* Scene::getBackgroundMusicAutoplayRound() {
    auto* file = fileFor(AutoplayRounds);
    return file ? file : getBackgroundMusicNormalRound();
}

String* Scene::getBackgroundMusicFastplayRound() {
    auto* file = fileFor(FastplayRounds);
    return file ? file : getBackgroundMusicFreeRound();
}

String* Scene::getBackgroundMusicFreeRound() {
    auto* file = fileFor(FreeRounds);
    return file ? file : getBackgroundMusicNormalRound();
}

String* Scene::getBackgroundMusicScatterRound() {
    auto* file = fileFor(ScatterRounds);
    return file ? file : getBackgroundMusicFreeRound();
}

// ---- States from the configuration

bool Scene::backgroundMusicUsesStates() const {
    return lazyAssignmentFunc(usesStates, this, &Scene::lazyBackgroundMusicUsesStates);
}

bool Scene::lazyBackgroundMusicUsesStates() const {
    return getConfiguration() && getConfiguration()->getBool(false, "Game", "BackgroundMusicUsesStates");
}

Dictionary* Scene::getBackgroundMusicStates() const {
    return lazyAssignmentFunc(configuredStates, this, &Scene::lazyBackgroundMusicStates);
}

StrongPointer<Dictionary> Scene::lazyBackgroundMusicStates() const {
    return getConfiguration()->getDictionary(nullptr, "Game", "BackgroundMusicStates");
}

static Optional<float> seconds(const Dictionary& settings, const char* key) {
    const auto* text = settings.get<String>(key);
    return text ? Optional<float>(text->floatValue()) : Optional<float>();
}

static std::unique_ptr<GettingIndexStrategy> fileChoice(const Dictionary& settings) {
    const auto *count = settings.get<String>("AudioFilesCount"), *start = settings.get<String>("StartIndex"),
               *order = settings.get<String>("PlaybackOrderStrategy");
    if (!count || !start || !order)
        return nullptr;
    return GettingIndexStrategyFactory::create(order->getCString(), static_cast<unsigned short>(start->intValue()),
                                               static_cast<unsigned short>(count->intValue()));
}

BGMusicState* Scene::createStates() {
    const auto isOn = [](const Dictionary& settings, const char* key) {
        const auto* text = settings.get<String>(key);
        return text && text->boolValue();
    };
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
        if (!initial && isOn(*settings, "IsInitialState"))
            initial = state;
    }
    return initial;
}

void Scene::connectStates() {
    constexpr char keepsFile = '@';
    for (const auto& entry : *states) {
        const auto* settings = getBackgroundMusicStates()->get<Dictionary>(entry.key);
        const auto* transitions = settings->get<Dictionary>("TransitionsEvents");
        if (!transitions)
            continue;
        for (const auto& transition : *transitions) {
            const auto* target = engine::cast<String>(transition.value);
            std::string_view name = target ? std::string_view(target->getText()) : "";
            const bool isFileKept = name.starts_with(keepsFile);
            if (isFileKept)
                name.remove_prefix(1);
            const String event(transition.key);
            if (auto* state = states->get<BGMusicState>(name))
                static_cast<BGMusicState*>(entry.value)
                    ->setTransitionEvent(&event, BGMusicStateTransition::create(state, isFileKept));
        }
    }
}

void Scene::bgMusic_ResetToInitialState() {
    unscheduleUpdate();
    unschedule(&Scene::bgMusic_p_SendTimeout);
    getBackgroundMusicChannel()->stop();
    resetVolume();
    activeState = nullptr;
    lastState = nullptr;
    activeFile = nullptr;
    auto* initial = createStates();
    connectStates();
    bgMusic_p_PerformTransition(BGMusicStateTransition::create(initial, false));
    IocContainer::sharedInstance()->getControllers()->getDebugInfoController()->registerLocalFlag(
        "BackgroundMusicStatesDisabled", this, [this] { return getBackgroundMusicStatesDisabled(); },
        [this](bool disabled) { setBackgroundMusicStatesDisabled(disabled); });
}

// ---- From state to state

const char* Scene::nameOfActiveState() const {
    for (const auto& entry : *states)
        if (entry.value == activeState.getObject())
            return entry.key.c_str();
    return "";
}

void Scene::bgMusic_SendEvent(const String* name) {
    if (!name || !backgroundMusicUsesStates() || !activeState)
        return;
    if (const auto* transition = activeState->getTransitionForEvent(name)) {
        engine::log("BGM ]]>> TransitionEvent Received: %s", name->getCString());
        bgMusic_p_PerformTransition(transition);
        return engine::log("BGM ]]>> New Active State: %s", nameOfActiveState());
    }
    if (getBackgroundMusicChannel()->isPlaying())
        return engine::log("BGM ]]>> TransitionEvent Ignored: %s", name->getCString());
    engine::log("BGM ]]>> TransitionEvent Ignored Restore: %s", name->getCString());
    bgMusic_Restore();
}

void Scene::playFile(String* file) {
    auto* channel = getBackgroundMusicChannel();
    if (file->isEmpty()) {
        channel->stop();
        activeFile = nullptr;
        return engine::log("BGM ]]>> New Active Audio File -- Silence");
    }
    if (!statesDisabled)
        channel->play(file);
    activeFile = file;
    engine::log("BGM ]]>> New Active Audio File: %s", file->getCString());
}

void Scene::bgMusic_p_PerformTransition(const BGMusicStateTransition* transition) {
    auto* state = transition ? transition->getFinalState() : nullptr;
    if (!state || !backgroundMusicUsesStates())
        return;
    unschedule(&Scene::bgMusic_p_SendTimeout);
    unscheduleUpdate();
    if (!transition->shouldPreventIndexIncrease())
        state->moveToNextFile();
    auto* file = state->getAudioFileName();
    if (file && (!file->isEqual(activeFile) || !getBackgroundMusicChannel()->isPlaying()))
        playFile(file);
    if (state->getShouldRestoreVolume())
        resetVolume();
    lastState = activeState;
    activeState = state;
    if (state->getFadingDuration().hasValue())
        scheduleUpdate();
    if (state->getTimeoutDelay().hasValue())
        scheduleOnce(&Scene::bgMusic_p_SendTimeout, state->getTimeoutDelay().value());
}

void Scene::bgMusic_p_SendTimeout(float) {
    const String timeout("Timeout");
    bgMusic_SendEvent(&timeout);
}

void Scene::update(float elapsed) {
    TopInformationBarSceneLayer::update(elapsed);
    if (!backgroundMusicUsesStates() || !activeState || !activeState->getFadingDuration().hasValue())
        return;
    auto* channel = getBackgroundMusicChannel();
    const float duration = activeState->getFadingDuration().value();
    channel->setVolume(duration > 0 ? std::max(0.0f, channel->getVolume() - elapsed / duration) : 0);
    if (channel->getVolume() > 0)
        return;
    unscheduleUpdate();
    const String finished("FadingFinished");
    bgMusic_SendEvent(&finished);
}

// ---- Interruptions

void Scene::bgMusic_Restore() {
    if (!backgroundMusicUsesStates() || statesDisabled)
        return;
    if (activeFile) {
        getBackgroundMusicChannel()->play(activeFile);
        engine::log("BGM ]]>> Music Restored");
    } else {
        getBackgroundMusicChannel()->stop();
        engine::log("BGM ]]>> Music Restoring failed");
    }
}

void Scene::bgMusic_Mute() {
    if (!backgroundMusicUsesStates())
        return;
    getBackgroundMusicChannel()->stop();
    engine::log("BGM ]]>> Music Muted");
}

void Scene::setBackgroundMusicStatesDisabled(bool disabled) {
    if (std::exchange(statesDisabled, disabled) == disabled)
        return;
    if (!disabled)
        bgMusic_Restore();
    else if (activeFile)
        getBackgroundMusicChannel()->stop();
}

void Scene::resetVolume() {
    getBackgroundMusicChannel()->setVolume(IocContainer::sharedInstance()->getAudioEngine()->getSoundEffectsVolume());
}

// ---- On and off the screen

void Scene::enterWithMusic() {
    TopInformationBarSceneLayer::onEnter();
    if (backgroundMusicUsesStates())
        bgMusic_ResetToInitialState();
}

void Scene::onExit() {
    if (backgroundMusicUsesStates())
        resetVolume();
    TopInformationBarSceneLayer::onExit();
}

void Scene::deleteMusic() {
    getBackgroundMusicChannel()->stop();
    TopInformationBarSceneLayer::deleteGUI();
}
