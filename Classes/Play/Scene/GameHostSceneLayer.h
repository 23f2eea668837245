#pragma once

#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Model/Rounds/GameEventsDispatcher.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Play/GameMusicSceneLayer.h"
#include "Classes/Play/Rounds/GameplayEnginePolicyDelegate.h"
#include "Classes/Utils/Configuration/GameSetting.h"
#include "Classes/Utils/Nodes/NodeUtils.h"

class ResourceProvider;

/// The game that a scene hosts: its session, its engine and what this is answered, and the names that its pay table and
/// files have.
class GameHostSceneLayer : public GameMusicSceneLayer, public GameplayEnginePolicyDelegate {
public:
    using GameMusicSceneLayer::init;
    /// The engine plays from now on.
    virtual bool init(GameController* controller);
    void uninitialize() override;

    virtual GameController* getGameController() const { return gameController; }
    virtual Gameplay* getGameplay() const { return gameplay; }
    GameplayEngine* getGameplayEngine() const { return gameplayEngine; }
    ResourceProvider* getResourceProvider() const;
    /// The zone's name; "NULL" without a zone.
    const char* getZoneName() const;
    /// Of the last result, else of what an earlier visit has left; may be null.
    PlayerZoneData* getPlayerZoneData() const;
    /// What the game's own files and texts begin with.
    virtual const char* getGamePrefix() const;
    /// What developers ask of the next spin; null for nothing.
    virtual engine::String* getRoundOptions() { return nullptr; }
    int gameEnginePolicyGetMegaWinMinMultiplier() override;
    /// Of the game's pictures and sounds.
    engine::String* getResourcePackVersion() const { return resourcePackVersion; }
    void fixNumOfCards() const { gameplayEngine->fixNumOfCards(); }
    /// The device, which has another layout than a phone.
    static bool isTablet();

    // ---- Answers to the engine's events

    virtual GameEventsDispatcher* getEventsDispatcher() const { return GameEventsDispatcher::sharedInstance(); }
    /// Tells the engine at once.
    virtual void dispatchEvent(QuellarGameEvent* event);
    static constexpr float nextFrame = 1e-8f;
    /// Tells the engine later. One answer waits at a time: another one takes its place.
    void dispatchFinishEvent(QuellarGameEvent* event, engine::String* message = nullptr, float delay = nextFrame);
    QuellarGameEvent* getCurrentFinishEvent() const { return currentFinishEvent; }
    /// When the player wants to go on and the event has been seen for long enough, it is over now.
    virtual void tryToForceDispatchCurrentFinishEvent(QuellarGameEvent* event);
    virtual void notifyEngineGameInitialized();

    // ---- The pay table names symbols by their pay rules, the layout by their icons. Null for an unknown name

    virtual engine::Dictionary* getPayRuleToIconNameDictionary() const;
    virtual engine::Dictionary* getIconNameToPayRuleDictionary() const;
    engine::String* getIconNameByPayRule(const engine::String* payRule) const;
    engine::String* getPayRuleByIconName(const engine::String* iconName) const;
    /// 0 when the pay table has no such entry.
    int paytableValueForItem(const engine::String* iconName, int count) const;

    // ---- Files, sounds and nodes by the names that the configuration has for them

    /// In the game's resource pack.
    bool doesFileExist(const char* path) const;
    /// A text of the configuration's "Audio".
    engine::String* getAudioFileName(const char* key) const;
    /// Once; null plays nothing.
    static void playSound(const engine::String* sound, const char* group, float delay = 0);
    static void playSound(const engine::String* sound, float delay = 0);
    static void playSound(const char* name, float delay = 0);
    /// For GAME_NODE, with the node's keys in the section "Game".
    template <class T, class... Keys>
    T* findNode(const engine::Node* container, const char* containerName, const Keys&... keys) const {
        const char* const path[] = {keys...};
        return NodeUtils::getLayoutNode<T>(path[sizeof...(Keys) - 1],
                                           getConfiguration()->getTagPath(nullptr, "Game", keys...), container,
                                           containerName);
    }

protected:
    /// For the statistics: what the player has done in this game.
    void track(const char* category, const char* action) const;
    /// The event may end before its answer is due, once it has been seen.
    void startTimerForFinishEvent(QuellarGameEvent* event);

private:
    void notifyGameInitialized(float) { notifyEngineGameInitialized(); }
    void dispatchCurrentFinishEvent(float = 0);
    void eventMinDurationExpired(engine::Object* event);
    void buildPayRuleDictionaries() const;
    engine::String* lazyGamePrefix() const;

    WeakPointer<GameController> gameController;
    StrongPointer<Gameplay> gameplay;
    StrongPointer<GameplayEngine> gameplayEngine;
    StrongPointer<engine::String> resourcePackVersion;
    StrongPointer<QuellarGameEvent> currentFinishEvent;

    LazyWrapper<StrongPointer<engine::String>> gamePrefix;
    mutable StrongPointer<engine::Dictionary> payRuleToIconName;
    mutable StrongPointer<engine::Dictionary> iconNameToPayRule;
};
