#pragma once

#include "Classes/Play/SlotMachine/LogoHints.h"
#include "Classes/Play/SlotMachine/Scene/ConfiguredWinsSceneLayer.h"

/// A game whose look comes from its configuration. Without a class of its own such a game is this one.
///
/// What a game can ask and change stands in its bases in Classes/Play/SlotMachine/Scene, a subject each:
///
/// | subject | base |
/// |---|---|
/// | symbols, sizes and places | ConfiguredReelsSceneLayer |
/// | round actions and matrix states | RoundActionsSceneLayer |
/// | how the lines of a win show | ConfiguredLinesSceneLayer |
/// | lines that are drawn | DrawnLinesSceneLayer |
/// | animations of symbols and frames | AnimatedSymbolsSceneLayer |
/// | reels that run on with suspense | CrazyReelsSceneLayer |
/// | symbols that stay | StickyIconsSceneLayer |
/// | popups of large wins, coupons, the win field | ConfiguredWinsSceneLayer |
/// | everything else about reels | those of AbstractSlotMachineBasedGameSceneLayer |
class ConfigurableSlotMachineBasedSceneLayer : public ConfiguredWinsSceneLayer {
public:
    ConfigurableSlotMachineBasedSceneLayer();
    ~ConfigurableSlotMachineBasedSceneLayer() override;

    // ---- The display of free rounds

    GAME_SETTING(engine::String*, getInfoLayerTimelineName_Show, getString, nullptr, "Game", "InfoLayer",
                 "TimelineNames", "Show")
    GAME_SETTING(engine::String*, getInfoLayerTimelineName_Hide, getString, nullptr, "Game", "InfoLayer",
                 "TimelineNames", "Hide")
    GAME_SETTING_OVERRIDE(engine::Array*, getInfoLabelTagPath, getTagPath, nullptr, "Game", "InfoLayer", "TagPaths",
                          "InfoLabel")
    GAME_SETTING_OVERRIDE(engine::Array*, getMultiplierLabelTagPath, getTagPath, nullptr, "Game", "InfoLayer",
                          "TagPaths", "MultiplierLabel")
    GAME_SETTING_OVERRIDE(engine::Array*, getMultiplierBackgroundTagPath, getTagPath, nullptr, "Game", "InfoLayer",
                          "TagPaths", "MultiplierBackground")
    GAME_SETTING_OVERRIDE(engine::Array*, getFreeSpinsLabelTagPath, getTagPath, nullptr, "Game", "InfoLayer",
                          "TagPaths", "FreeSpinsLabel")
    GAME_SETTING_OVERRIDE(engine::Array*, getTotalWinLabelTagPath, getTagPath, nullptr, "Game", "InfoLayer", "TagPaths",
                          "TotalWinLabel")
    bool isInfoLayerVisible() const override { return infoLayerVisible; }
    void setInfoLayerVisible(bool visible) override;
    /// For games that tell of free rounds won in free rounds with a message: plays it, when there is a label for it.
    void showRetriggerMessage(engine::Label* label);

    // ---- The logo takes turns with hints, but for free rounds

    engine::Node* getLogoHintsContainerNode() const;
    virtual engine::Node* lazyLogoHintsContainerNode() const;
    virtual engine::Node* getLogo() const;
    /// The container's other children.
    std::vector<engine::Node*> getHints() const;
    const LogoHintsData& getLogoHintsData() const;
    /// The next round, or moment, of the turn.
    virtual void updateLogoHintsPanel();

    void createGUI() override;
    void updateGUI() override;
    void onEnterTransitionDidFinish() override;
    void willStartNewRound() override;

private:
    LogoHintsData lazyLogoHintsData() const;
    void repeatLogoHints();
    void takeLogoHintsTurn(float) { updateLogoHintsPanel(); }

    LazyWrapper<WeakPointer<engine::Node>> logoHintsContainerNode;
    LazyWrapper<LogoHintsData> logoHintsData;
    LogoHints logoHints;
    bool infoLayerVisible = false;
};
