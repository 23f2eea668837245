/*
 * Adapts the configurable slot machine through overrides, with the names of pictures, sounds and
 * nodes read from the configuration. Whether the current round is a free one is asked anew on each
 * call, so no flag has to be switched when free spins begin or end. The sole state added here is
 * the feature that joins symbols, which works in its own layer.
 */
#pragma once

#include "Classes/Games/Shared/JoinedSymbolsFeature.h"
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// Toolbox Hero: the workshop. In free spins its best symbols look different, and those that win side by side join to
/// large ones.
class DevAdiroSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    // ---- The best symbols

    bool isHighIconsWildMode() const { return getGameplay()->isCurrentRoundScatter(); }
    // What their pictures and animations are then called.
    GAME_SETTING(engine::String*, getWildIconsStaticFormat, getString, nullptr, "Game", "SlotMachine",
                 "WildIconsStaticFormat")
    GAME_SETTING(engine::String*, getIconAnimationAssociationWildFormat, getString, nullptr, "Game", "SlotMachine",
                 "IconAnimationAssociationWildFormat")
    using ConfigurableSlotMachineBasedSceneLayer::getIcon;
    // Outside free spins, and for symbols that are not high icons, this is the base's icon
    // unchanged.
    engine::Sprite* getIcon(const engine::String* name, bool sized, float scale) override;
    // The symbol is taken from the last lotteries received, so the result depends on the round's
    // outcome having arrived.
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;

    // ---- They join

    MACHINE_LAYER(JoinedIconsLayer, 13)
    RoundActions getRoundActions() override;

    // ---- Symbols that have landed

    GAME_SETTING(engine::String*, getIconHighlightAnimation, getString, nullptr, "Game", "SlotMachine",
                 "IconHighlightAnimation")
    engine::Node* createBonusAppearedAnimation() override;
    // Scatter and wild card get the highlight alone, without an animation of the symbol; null if
    // no highlight is configured.
    engine::Node* createScatterAppearedAnimation() override { return createHighlight(); }
    engine::Node* createWildCardAppearedAnimation() override { return createHighlight(); }

    // ---- The win

    engine::Sprite* getLine(const WinningLine* line) override {
        // The inset is half a cell's height: 60 for a cell 120 high.
        return drawLine(line, {.inset = getCellSize().height / 2});
    }
    GAME_SOUND(getSoundFor4Icons, nullptr, "sound for 4 icons maximum")
    GAME_SOUND(getSoundFor5Icons, nullptr, "sound for 5 icons maximum")
    GAME_SOUND(getSoundLowIcons, nullptr, "sound for line with low icons")
    GAME_SOUND(getSoundHighIcons, nullptr, "HiMyGyver")
    GAME_SETTING(engine::Dictionary*, getPaylineAudio, getDictionary, engine::Dictionary::create(), "Game", "Audio",
                 "PaylineAudio")
    engine::String* getSoundAnimateAllWinningLines() const override;
    // May be null, for a high icon whose pay rule has no entry in PaylineAudio.
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    // The cells are not used; only the line's index and the iteration decide what is heard.
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;

    // ---- Free spins

    GAME_NODE(engine::Label, ScatterModeNameLabel, InfoLayer, "InfoLayer", "TagPaths", "ScatterModeNameLabel")
    GAME_NODE(engine::Node, MessageScatterInScatterCCB, ForegroundLayer, "Popup", "Messages",
              "MessageScatterInScatterCCB")
    GAME_NODE(engine::Label, MessageScatterInScatter, MessageScatterInScatterCCB, "Popup", "Messages",
              "MessageScatterInScatter")
    void handleScatterInScatter() override;
    Nodes getNodesHiddenByInfoLayer() const override;
    // The label's text is set each time the layer is shown; hiding it leaves the text alone.
    void setInfoLayerVisible(bool visible) override;

    // ---- The game

    void createGUI() override;
    // The base goes first, then the joined symbols are cleared away.
    void didStartNewRound() override;
    GAME_SETTING_OVERRIDE(engine::String*, getSoundReelLoop, getString, nullptr, "Game", "Audio",
                          "Sound_slotMachineLoopSound")
    bool shouldSilenceWhenReelsStand() const override { return false; }

private:
    // The caller receives a new sprite on each call, or null without a configured animation.
    engine::Sprite* createHighlight();

    // It is given this scene while the scene is still being constructed, before init, and is
    // destroyed along with it.
    JoinedSymbolsFeature joinedSymbols{this};
};
