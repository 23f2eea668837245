#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// The base of games in which a full first reel starts respins. A figure takes the reel's place, the others spin again,
/// and the symbols that the server has marked stay on them, each before a light of its own.
///
/// All that is seen of it lies in a layout over the reels, which the section "Respin" of "SlotMachine" describes. The
/// round actions are "RespinMode_WelcomeAnimation", "RespinMode_LeftRoundsAnimation",
/// "RespinMode_InRespinIconAnimation" and "RespinMode_Finished".
class FirstReelRespinsSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    // ---- The course of the respins. Each answers its seconds

    RoundActions getRoundActions() override;
    virtual float showRespinWelcome();
    virtual float showRespinsLeft();
    virtual float animateRespinIcons();
    virtual float finishRespins();
    /// How many are left, in words.
    std::string getRespinsCounterString() const;
    bool isRespin() const;

    GAME_NODE(engine::Node, RespinCCB, ForegroundLayer, "SlotMachine", "Respin", "RespinCCBTagPath")
    GAME_NODE(engine::Label, RespinsCounter, RespinCCB, "SlotMachine", "Respin", "RespinsCounterTagPath")
    GAME_SETTING(engine::String*, getRespinsWelcomeTimeline, getString, nullptr, "Game", "SlotMachine", "Respin",
                 "Timelines", "Welcome")
    GAME_SETTING(engine::String*, getRespinsLeftTimeline, getString, nullptr, "Game", "SlotMachine", "Respin",
                 "Timelines", "RespinsLeft")
    GAME_SETTING(engine::String*, getRespinsMediumTimeline, getString, nullptr, "Game", "SlotMachine", "Respin",
                 "Timelines", "InRespins")
    GAME_SETTING(engine::String*, getSoundRespinWelcome, getString, nullptr, "Game", "SlotMachine", "Respin", "Audio",
                 "Welcome")

    // ---- Symbols that stay

    GAME_NODE(engine::Node, RespinGlowCCBs, RespinCCB, "SlotMachine", "Respin", "GlowsContainerTagPath")
    GAME_NODE(engine::Layer, StickyIconsContainer, RespinCCB, "SlotMachine", "Respin", "StickyIconsContainerTagPath")
    engine::Layer* getStickyIconsLayer() override;
    virtual void clearStickyIcons();

    int getScatterRoundsInScatterPopupRoundsCount() override;
    void updateGUI() override;
    void willStartNewRound() override;

protected:
    /// The key of the figure's tag path, in the layer over the reels.
    virtual const char* getFigureKey() const = 0;
    virtual const engine::String* getGlowTimeline(const GameLottery* symbol) const = 0;
    /// Answers whether any have come.
    bool lockStickyIconsOnReel(int reel);
    void lockStickyIcons();
    /// Once.
    void animateStickyIcons();
    float runRespinTimeline(const engine::String* name) const;

private:
    Pairs* getLockedCells() const;
    /// By the cell's number, which the first reel has, too.
    engine::Node* getGlow(int cell) const;
    int numberOf(int reel, int row) const;
};
