#pragma once

#include "Classes/Play/SlotMachine/Scene/ConfiguredWinsSceneLayer.h"

/// What changes on the screen for free rounds, besides their display: see GameInfoSceneLayer for this and for nodes
/// that come and go with it.
class FreeRoundsLookSceneLayer : public ConfiguredWinsSceneLayer {
public:
    // ---- The background

    enum class BackgroundType { NormalRound = 0, ScatterRound = 1 };
    /// What it goes by.
    enum class BackgroundCue {
        Rounds,          // from the welcome of scatter rounds to their summary
        InfoLayer,       // as long as the display of free rounds is there
        ScatterCredits,  // as long as there are any, whenever the display changes
    };
    virtual BackgroundCue getBackgroundCue() const { return BackgroundCue::Rounds; }
    void animateBackgroundChanging(BackgroundType type);
    /// It is another one from now on: here it runs a timeline, if the configuration names one.
    virtual void showBackground(BackgroundType type);
    GAME_NODE(engine::Node, BackgroundNode, LayerGame, "TagPaths", "BackgroundNode")
    GAME_SETTING(engine::String*, getShowScatterBackgroundTimeline, getString, nullptr, "Game", "Timelines",
                 "ShowScatterBackgroundTimeline")
    GAME_SETTING(engine::String*, getHideScatterBackgroundTimeline, getString, nullptr, "Game", "Timelines",
                 "HideScatterBackgroundTimeline")
    /// In the last result, or before it.
    bool hasScatterCredits() const;

    // ---- The caption

    GAME_NODE(engine::Node, GameCaptionNode, ForegroundLayer, "InfoLayer", "TagPaths", "GameCaptionNode")
    /// Whether it leaves when the display of free rounds comes, and returns after it.
    virtual bool doesCaptionLeave() const { return false; }
    /// Runs "Logo Left Appear" or "Logo Left Disappear", unless it has been so before.
    void setCaptionVisible(bool visible);

    // ---- A message tells of free rounds that are won in free rounds, in place of the popup

    struct RetriggerMessage {
        engine::Label* label = nullptr;
        engine::Node* node = nullptr;  // that the timeline belongs to; without one the label's parent
        const char* timeline = "Retrigger Timeline";
        std::string text{};     // with a place for the number; without one the zone's "…_scatter_retriggerFormat"
        float seconds = 0;      // until the round goes on; without any as long as the timeline
        float secondsSeen = 0;  // then it fades; without any the timeline takes it away
        const engine::String* sound = nullptr;
    };
    /// For handleScatterInScatter(). Without a node the round goes on at once.
    void showRetriggerMessage(const RetriggerMessage& message);
    /// That of the section "SlotMachine"/"Rescatter"; empty when its text is missing.
    RetriggerMessage getConfiguredRetriggerMessage() const;
    /// Shows it where the game's configuration has that section.
    void handleScatterInScatter() override;

    void createGUI() override;
    void setInfoLayerVisible(bool visible) override;
    void willStartNewRound() override;
    void scatterRoundsWelcomePopupDidClose() override;
    void freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) override;

private:
    void endRetriggerMessage(float) { didHandleScatterInScatter(); }

    BackgroundType backgroundType = BackgroundType::NormalRound;
    bool captionVisible = false;
};
