#pragma once

#include "Classes/Play/Rounds/UserActivatedFeatures.h"
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// Reels that the player turns wild for a price: he touches the button of a reel, and a throne falls onto it. A board
/// tells what a round costs then.
class ThronesSceneLayer : public ConfigurableSlotMachineBasedSceneLayer, public UserActivatedFeature::SettingsDelegate {
public:
    // ---- The reels that are bought, as the scene shows them

    bool isReelActivated(int reel) const;
    bool isWildReelFeatureActivated() const;
    /// Since the last round has begun.
    bool isCurrentReelsStatesSameAsPrevious() const { return boughtReels == playedReels; }
    void wildReelButtonClicked(engine::Object* button);
    /// The server has changed them.
    void userFeatureSettingsUpdated() override;
    // Between paid rounds.
    void activateUI() override;
    void deactivateUI() override;

#define THRONE_NODE(Type, Name, Layer) GAME_NODE(Type, Name, Layer, "WildReelFeature", "TagPaths", #Name)
#define THRONE_TIMELINE(Name) \
    GAME_SETTING(engine::String*, get##Name, getString, nullptr, "Game", "WildReelFeature", "Timelines", #Name)
    // Their children have the reels' numbers as tags.
    THRONE_NODE(engine::Node, WildReelsContainer, ForegroundLayer)
    THRONE_NODE(engine::Node, WildReelButtonsMenu, ForegroundLayer)
    THRONE_NODE(engine::Node, WildReelBGsContainer, LayerGame)
    THRONE_TIMELINE(ShowThroneTimeline)
    THRONE_TIMELINE(HideThroneTimeline)
    THRONE_TIMELINE(WinLineThroneTimeline)
    THRONE_TIMELINE(StopThroneAnimationsTimeline)
    THRONE_TIMELINE(StartBGThroneTimeline)
    THRONE_TIMELINE(StopBGThroneTimeline)
    GAME_SOUND(getActivatedWildReelSound, nullptr, "activated wild reel sound")
    GAME_SOUND(getDeactivatedWildReelSound, nullptr, "deactivated wild reel sound")

    // ---- What a round costs. With no reel bought there is the game's logo

    THRONE_NODE(engine::Node, WildReelFeatureCostScoreboard, ForegroundLayer)
    THRONE_NODE(engine::Label, WildReelFeatureCostLabel, ForegroundLayer)
    THRONE_NODE(engine::Node, VuzeDevaLogo, BackgroundLayer)
#undef THRONE_NODE
#undef THRONE_TIMELINE
    /// The layout's last page, over the reels.
    engine::Layer* getBackgroundLayer() const {
        return backgroundLayer;
    }
    void updateWildReelFeatureCostScoreboard();
    void showScoreboardOrLogo();
    void increaseBet() override;
    void decreaseBet() override;
    void pressMaxBetButton() override;
    void setInfoLayerVisible(bool visible) override;

    // ---- A round

    void createGUI() override;
    void didStartNewRound() override;
    void slotMachineReelStopped(::SlotMachineLayer* machine, int reel) override;
    void slotMachinePrepareFinalContainerNode(::SlotMachineLayer* machine, engine::Node* cell, int reel,
                                              int row) override;
    bool needToAnimateAllWinningLinesSimultaneously(int iteration) override;
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;
    /// A throne covers the symbols.
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    /// What lies over the reels until the next round.
    MACHINE_LAYER(ScatterAnimationsLayer, 100)

protected:
    static float run(engine::Node* node, const engine::String* timeline);

private:
    UserActivatedFeature::ToggledReels* getWildReelFeature() const;
    engine::Node* getThrone(int reel) const;
    engine::Node* getThroneBackground(int reel) const;
    bool setReelActive(int reel, bool active);
    void didMoveThrone(int reel, bool active);
    void animateIconsOnThroneFalling(int reel, bool falling);
    void animateWildReelInWinLine(const Pairs* cells);
    void stopLinesOfOtherReels(int reel);
    void setWildReelButtonsEnabled(bool enabled);
    float getWidthOfCost() const;

    StrongPointer<engine::Layer> backgroundLayer;
    std::vector<bool> boughtReels;  // by reel
    std::vector<bool> playedReels;  // those of the last round
};
