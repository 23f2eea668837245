#pragma once

#include "Classes/Games/Shared/ConfiguredPart.h"

/// A full first reel starts respins. A figure takes the reel's place, the others spin again, and the symbols that the
/// server has marked stay on them, each before a light of its own.
///
/// All that is seen of it lies in a layout over the reels, which the section "Respin" of "SlotMachine" describes. The
/// round actions are "RespinMode_WelcomeAnimation", "RespinMode_LeftRoundsAnimation",
/// "RespinMode_InRespinIconAnimation" and "RespinMode_Finished".
class FirstReelRespins : public ConfiguredPart {
public:
    /// What a game has of its own.
    class Game {
    public:
        virtual ~Game() = default;
        // The round actions, in this order. The game adds sounds and effects to what the part's function of the same
        // name shows, and answers the seconds of that.
        virtual float showRespinWelcome() = 0;
        virtual float showRespinsLeft() = 0;
        virtual float animateRespinIcons() = 0;
        virtual float finishRespins() = 0;
        virtual void didClearStickyIcons() {}
        /// The key of the figure's tag path, in the layer over the reels.
        virtual const char* getFigureKey() const = 0;
        virtual const engine::String* getGlowTimeline(const GameLottery* symbol) const = 0;
    };
    FirstReelRespins(ConfigurableSlotMachineBasedSceneLayer* scene, Game& game) : ConfiguredPart(scene), game(game) {}

    // ---- The course of the respins. Each answers its seconds

    RoundActions getRoundActions() override;
    float showRespinWelcome();
    float showRespinsLeft();
    float animateRespinIcons();
    float finishRespins();
    /// How many are left, in words.
    std::string getRespinsCounterString() const;
    bool isRespin() const;

    GAME_NODE(engine::Node, RespinCCB, ForegroundLayer, "SlotMachine", "Respin", "RespinCCBTagPath")
    GAME_NODE(engine::Label, RespinsCounter, RespinCCB, "SlotMachine", "Respin", "RespinsCounterTagPath")
    GAME_SETTING_FIXED(engine::String*, getRespinsWelcomeTimeline, getString, nullptr, "Game", "SlotMachine", "Respin",
                       "Timelines", "Welcome")
    GAME_SETTING_FIXED(engine::String*, getRespinsLeftTimeline, getString, nullptr, "Game", "SlotMachine", "Respin",
                       "Timelines", "RespinsLeft")
    GAME_SETTING_FIXED(engine::String*, getRespinsMediumTimeline, getString, nullptr, "Game", "SlotMachine", "Respin",
                       "Timelines", "InRespins")
    GAME_SETTING_FIXED(engine::String*, getSoundRespinWelcome, getString, nullptr, "Game", "SlotMachine", "Respin",
                       "Audio", "Welcome")

    // ---- Symbols that stay

    GAME_NODE(engine::Node, RespinGlowCCBs, RespinCCB, "SlotMachine", "Respin", "GlowsContainerTagPath")
    GAME_NODE(engine::Layer, StickyIconsContainer, RespinCCB, "SlotMachine", "Respin", "StickyIconsContainerTagPath")
    /// Answers whether any have come.
    bool lockStickyIconsOnReel(int reel);
    void clearStickyIcons();

    void updateGUI() override;
    void willStartNewRound() override { clearStickyIcons(); }

    // ---- For the scene's functions of the same names

    engine::Layer* getStickyIconsLayer() const;
    int getScatterRoundsInScatterPopupRoundsCount() const;

private:
    float runRespinTimeline(const engine::String* name) const;
    void lockStickyIcons();
    /// Once.
    void animateStickyIcons();
    Pairs* getLockedCells() const;
    /// By the cell's number, which the first reel has, too.
    engine::Node* getGlow(int cell) const;
    int numberOf(int reel, int row) const;

    Game& game;
};
