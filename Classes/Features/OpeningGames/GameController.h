#pragma once

#include <array>

#include "Classes/Model/Rounds/GameplayEngine.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

class GameBonusSceneDelegate;

/// The session of one opened game, from the loading screen to the way out. It keeps the game's files, sheets and texts
/// at hand and has the GUI manager show one scene after the other.
class GameController : public engine::Object {
public:
    CREATE_WITH_INIT_ARGUMENTS(GameController)
    GameController();
    ~GameController() override;
    /// False for a game that this application can't build.
    virtual bool init(GameZone* zone);
    void uninitialize() override;

    enum class State { Idle, Starting, GamePreload, Game, BonusPreload, Bonus, Dismissed };
    State getState() const { return state; }
    /// Or on its loading screen.
    bool isInBonus() const { return state == State::BonusPreload || state == State::Bonus; }

    // ---- Configurations. A game may borrow the scene, or the bonus scene, of another one.

    enum ConfigurationType { GameConfiguration, BonusConfiguration };
    /// Null when there is none.
    QuellarGameConfiguration* getConfiguration(ConfigurationType type);
    QuellarGameConfiguration* getGameConfiguration() { return getConfiguration(GameConfiguration); }
    QuellarGameConfiguration* getBonusConfiguration() { return getConfiguration(BonusConfiguration); }
    engine::String* getGameZoneName() const;
    bool shouldUseExternalResourcesPack() const;
    bool isDifferentGameZones();
    bool isMechanicalSlot();
    static bool isMechanicalGameZone(const GameZone* zone);

    // ---- What happens in the session. An event that doesn't fit its state is a failed assertion.

    /// With the lobby below the game on request.
    void startGame(bool presentLobbyFirst);
    void onPreloadCompleted();
    void onGameStartingCanceled();
    void onGameEncounteredBonus(GameBonusSceneDelegate* delegate);
    void onBonusCompleted();
    /// The player leaves. A popup above the loading screen can lead him away, too.
    void onGameCompleted();
    /// A new login has cleared the stage: whatever the scenes still report changes nothing any more.
    void onScenesGone() { onGameSceneDismissed(); }
    /// Opens the bonus without a game, for developers.
    void handleBonusBootstrapped() { handleBonus(nullptr, true); }

    PLAIN_OBJECT(::GameZone, GameZone)
    PLAIN_OBJECT(::Gameplay, Gameplay)              // once the server has opened the game
    PLAIN_OBJECT(::GameplayEngine, GameplayEngine)  // of the game scene

private:
    static QuellarGameConfiguration* createConfiguration(engine::String* zoneName);
    static QuellarGameConfiguration* createConfiguration(QuellarGameConfiguration* base, const char* key);
    static void loadResources(const QuellarGameConfiguration* configuration);
    static void releaseResources(const QuellarGameConfiguration* configuration);
    /// Whether the event fits; reports it otherwise.
    bool isIn(std::initializer_list<State> expected) const;

    void handleGamePreload(bool presentLobbyFirst);
    void handleGame();
    void handleBonusPreload();
    void handleBonus(GameBonusSceneDelegate* delegate, bool bootstrapped);
    void returnToGame();
    void leaveGame();
    void onBonusSceneDismissed(float = 0);
    void onGameSceneDismissed(float = 0);

    State state = State::Idle;
    std::array<StrongPointer<QuellarGameConfiguration>, 2> configurations;
    StrongPointer<engine::Dictionary> pushedLookup;  // of file names; null when the game has none
    WeakInterface<GameBonusSceneDelegate> pendingBonusDelegate;
};
