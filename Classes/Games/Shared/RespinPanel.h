#pragma once

#include "Classes/Games/Shared/RespinSeries.h"

/// Respins for which the whole machine turns, instead of its reels. A panel tells how many are left; the display of
/// free rounds and the game's caption give way to it.
///
/// Its own round actions are "MessageRespins" and "WinFieldUpdate".
class RespinPanel : public RespinSeries {
public:
    class Game : public RespinSeries::Game {
    public:
        virtual engine::Node* getRespinPanel() const = 0;
        virtual engine::Label* getRespinPanelLabel() const = 0;
    };
    RespinPanel(ConfigurableSlotMachineBasedSceneLayer* scene, Game& game) : RespinSeries(scene, game), game(game) {}

    // ---- The panel

    void showRespinPanel(int count);
    /// It is there already.
    void changeRespinPanel(int count);
    void showMessageRespinsLeft(int count) override;
    /// What it has taken the place of returns.
    void hideRespinPanel();

    // ---- What turns

    GAME_NODE(engine::Node, ScatterAnimationNode, ForegroundLayer, "InfoLayer", "TagPaths", "ScatterAnimationNode")
    GAME_NODE(engine::Node, RespinAnimationNode, LayerGame, "InfoLayer", "TagPaths", "RespinAnimationNode")
    GAME_SETTING_FIXED(int, getRespinIconTag, getInt, 0, "Game", "SlotMachine", "RespinIconTag")
    GAME_SOUND_FIXED(getSoundRespinEffect, nullptr, "sound for respin effect")
    GAME_SOUND_FIXED(getSoundRespinIcon, nullptr, "sound for respin icon")
    void setStageVisible(bool visible);
    /// Their symbols are seen again.
    void endLines();

    void createGUI() override;
    void willStartNewRound() override;
    RoundActions getRoundActions() override;

private:
    /// A message of the panel, as long as its action has time; nothing when this number isn't told.
    float tellRespins(const char* action, int left);
    /// Without words for it, the number.
    void writeRespinPanel(int count);

    Game& game;
    bool isPanelVisible = false;
    bool infoLayerWasVisible = false;
};
