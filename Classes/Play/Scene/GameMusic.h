#pragma once

#include <array>
#include <memory>

#include "Classes/Play/Scene/BGMusicState.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Classes/Utils/Objects/Lazy.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Nodes/Node.h"

class BaseLayer;
namespace BackgroundMusic {
class Channel;
}

/// The music of a game. Either there is a file, or a set of numbered ones, for each kind of round, and the game asks
/// for it. Or the game's configuration describes states, and events lead from one to the other.
///
/// It is drawn nowhere. As a node its timers stand still while the game is away: the scene tells it when it comes and
/// goes.
class GameMusic : public engine::Node {
public:
    /// It plays on the scene's channel.
    explicit GameMusic(BaseLayer* scene) : scene(scene) {}
    void setConfiguration(QuellarGameConfiguration* configuration);

    // ---- A file for each kind of round

    enum RoundKind { NormalRounds, AutoplayRounds, FastplayRounds, FreeRounds, ScatterRounds, RoundKindsCount };
    /// Null for none.
    engine::String* fileFor(RoundKind kind);

    // ---- States

    bool backgroundMusicUsesStates() const;
    /// By name, as the configuration has them.
    engine::Dictionary* getBackgroundMusicStates() const;

    void bgMusic_SendEvent(const engine::String* name);
    void bgMusic_ResetToInitialState();
    /// After an interruption.
    void bgMusic_Restore();
    void bgMusic_Mute();
    void bgMusic_p_PerformTransition(const BGMusicStateTransition* transition);
    void bgMusic_p_SendTimeout(float = 0);
    /// The active state stays, until an event leads out of it.
    void forgetTimeout() { unschedule(&GameMusic::bgMusic_p_SendTimeout); }

    engine::Dictionary* getBGMusicStates() const { return states; }
    BGMusicState* getBGMusicActiveState() const { return activeState; }
    BGMusicState* getBGMusicLastState() const { return lastState; }
    /// Null for silence.
    engine::String* getBGMusicActiveFile() const { return activeFile; }
    /// The states go on in silence; for developers.
    bool getBackgroundMusicStatesDisabled() const { return statesDisabled; }
    void setBackgroundMusicStatesDisabled(bool disabled);

    void onEnter() override;
    void onExit() override;
    void update(float elapsed) override;

private:
    BackgroundMusic::Channel* getChannel() const;
    bool lazyBackgroundMusicUsesStates() const;
    StrongPointer<engine::Dictionary> lazyBackgroundMusicStates() const;
    /// Answers the state to begin with.
    BGMusicState* createStates();
    void connectStates();
    void playFile(engine::String* file);
    void resetVolume();
    const char* nameOfActiveState() const;

    BaseLayer* scene;  // owns it
    StrongPointer<QuellarGameConfiguration> configuration;
    std::array<std::unique_ptr<GettingIndexStrategy>, RoundKindsCount> fileChoices;
    LazyWrapper<bool> usesStates;
    LazyWrapper<StrongPointer<engine::Dictionary>> configuredStates;
    StrongPointer<engine::Dictionary> states;
    WeakPointer<BGMusicState> activeState;
    WeakPointer<BGMusicState> lastState;
    StrongPointer<engine::String> activeFile;
    bool statesDisabled = false;
};
