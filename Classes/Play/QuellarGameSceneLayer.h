#pragma once

#include <span>

#include "Classes/Play/Scene/GameInfoSceneLayer.h"

template <class Scene>
struct GameEventHook;

/// The base of every game's scene. It leads the engine's events to the game's answers, and frames the game with the
/// control bar and the bars of the player.
///
/// What a game can ask and change stands in its bases in Classes/Play/Scene, a subject each:
///
/// | subject | base |
/// |---|---|
/// | the game, its engine, names and files | GameHostSceneLayer |
/// | layers and pages of the screen | GameLayoutSceneLayer |
/// | tournament, cashback, jackpots, notices | GameBarsSceneLayer |
/// | VIP status, challenge, booster | GameCampaignsSceneLayer |
/// | the multiplier that is sold | GameMultiplierSceneLayer |
/// | balance, bet, win and free rounds as shown | GameDisplaySceneLayer |
/// | buttons, swipes, their sounds | GameControlsSceneLayer |
/// | the course of a round | GameRoundsSceneLayer |
/// | scatters and free rounds | GameFreeRoundsSceneLayer |
/// | no coins left | GameCoinsSceneLayer |
/// | other popups, coupons for friends | GamePopupsSceneLayer |
/// | the display of free rounds, the logo and its hints | GameInfoSceneLayer |
class QuellarGameSceneLayer : public GameInfoSceneLayer {
public:
    QuellarGameSceneLayer();
    ~QuellarGameSceneLayer() override;
    using GameInfoSceneLayer::init;
    bool init(GameController* controller) override;

    /// What the engine raises, and where it leads.
    virtual void handleGameEvent(const GameEvent* event);

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    bool keyBackClicked() override;
    /// Once.
    void goBackToLobby() override;

private:
    static std::span<const GameEventHook<QuellarGameSceneLayer>> getHooks();
    void subscribeGameplayEvents();
    void unsubscribeGameplayEvents();

    bool leavingGame = false;
};
