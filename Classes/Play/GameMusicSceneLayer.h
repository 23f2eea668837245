#pragma once

#include <array>

#include "Classes/HUD/TopInformationBarSceneLayer.h"
#include "Classes/Play/BGMusicState.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"

/// The music of a game.
///
/// Either there is a file, or a set of numbered ones, for each kind of round, and the game asks for it. Or the game's
/// configuration describes states, and events lead from one to the other.
class GameMusicSceneLayer : public TopInformationBarSceneLayer {
public:
    PLAIN_OBJECT(QuellarGameConfiguration, Configuration)

    // ---- A file for each kind of round; null for none

    virtual engine::String* getBackgroundMusicNormalRound() { return fileFor(NormalRounds); }
    virtual engine::String* getBackgroundMusicAutoplayRound();
    virtual engine::String* getBackgroundMusicFastplayRound();
    virtual engine::String* getBackgroundMusicFreeRound();
    virtual engine::String* getBackgroundMusicScatterRound();

    // ---- States

    bool backgroundMusicUsesStates() const;
    /// By name, as the configuration has them.
    engine::Dictionary* getBackgroundMusicStates() const;

    /// Whatever happens in the game; most names mean nothing to most states.
    virtual void bgMusic_SendEvent(const engine::String* name);
    void bgMusic_ResetToInitialState();
    /// After an interruption.
    void bgMusic_Restore();
    void bgMusic_Mute();
    void bgMusic_p_PerformTransition(const BGMusicStateTransition* transition);
    void bgMusic_p_SendTimeout(float = 0);

    engine::Dictionary* getBGMusicStates() const { return states; }
    BGMusicState* getBGMusicActiveState() const { return activeState; }
    BGMusicState* getBGMusicLastState() const { return lastState; }
    /// Null for silence.
    engine::String* getBGMusicActiveFile() const { return activeFile; }
    /// The states go on in silence; for developers.
    bool getBackgroundMusicStatesDisabled() const { return statesDisabled; }
    void setBackgroundMusicStatesDisabled(bool disabled);

    // ---- What the engine calls

    int getBackgroundMusicChannelPriority() const override { return 3; }
    void onEnter() override;
    void onExit() override;
    void update(float elapsed) override;
    void deleteGUI() override;

protected:
    /// Once the configuration is there.
    void initBackgroundMusic();

private:
    enum RoundKind { NormalRounds, AutoplayRounds, FastplayRounds, FreeRounds, ScatterRounds, RoundKindsCount };

    engine::String* fileFor(RoundKind kind);
    bool lazyBackgroundMusicUsesStates() const;
    StrongPointer<engine::Dictionary> lazyBackgroundMusicStates() const;
    /// Answers the state to begin with.
    BGMusicState* createStates();
    void connectStates();
    void playFile(engine::String* file);
    void resetVolume();
    const char* nameOfActiveState() const;

    std::array<std::unique_ptr<GettingIndexStrategy>, RoundKindsCount> fileChoices;
    LazyWrapper<bool> usesStates;
    LazyWrapper<StrongPointer<engine::Dictionary>> configuredStates;
    StrongPointer<engine::Dictionary> states;
    WeakPointer<BGMusicState> activeState;
    WeakPointer<BGMusicState> lastState;
    StrongPointer<engine::String> activeFile;
    bool statesDisabled = false;
};
