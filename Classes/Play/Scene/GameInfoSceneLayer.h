#pragma once

#include "Classes/Play/Scene/GamePopupsSceneLayer.h"
#include "Classes/Play/Scene/LogoHints.h"

/// The display of free rounds, and what stands in its place at other times: the game's logo, which may take turns with
/// hints.
class GameInfoSceneLayer : public GamePopupsSceneLayer {
public:
    // ---- The display

    GAME_SETTING(engine::String*, getInfoLayerTimelineName_Show, getString, nullptr, "Game", "InfoLayer",
                 "TimelineNames", "Show")
    GAME_SETTING(engine::String*, getInfoLayerTimelineName_Hide, getString, nullptr, "Game", "InfoLayer",
                 "TimelineNames", "Hide")
    bool isInfoLayerVisible() const override { return infoLayerVisible; }
    void setInfoLayerVisible(bool visible) override;
    // What gives way to it, and what comes with it: such as {getChild(getForegroundLayer(), 92)}. Null is left out.
    using Nodes = std::vector<engine::Node*>;
    virtual Nodes getNodesHiddenByInfoLayer() const { return {}; }
    virtual Nodes getNodesShownWithInfoLayer() const { return {}; }

    // ---- The logo takes turns with hints, but for free rounds

    virtual QuellarGameConfiguration* getLogoHintsSettings() const;
    engine::Node* getLogoHintsContainerNode() const;
    virtual engine::Node* lazyLogoHintsContainerNode() const;
    virtual engine::Node* getLogo() const;
    /// The container's other children.
    std::vector<engine::Node*> getHints() const;
    const LogoHintsData& getLogoHintsData() const;
    virtual LogoHintsData lazyLogoHintsData() const;
    /// Whose turn it is; for games that remember it over all visits.
    virtual LogoHints& getLogoHints() { return logoHints; }
    /// The next round, or moment, of the turn.
    virtual void updateLogoHintsPanel();

    void updateGUI() override;
    void onEnterTransitionDidFinish() override;
    void willStartNewRound() override;

private:
    void repeatLogoHints();
    void takeLogoHintsTurn(float) { updateLogoHintsPanel(); }

    LazyWrapper<WeakPointer<engine::Node>> logoHintsContainerNode;
    LazyWrapper<LogoHintsData> logoHintsData;
    LogoHints logoHints;
    bool infoLayerVisible = false;
};
