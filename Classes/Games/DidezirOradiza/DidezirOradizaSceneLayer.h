#pragma once

#include "Classes/Games/Shared/FirstReelRespins.h"

/// Unicorn Meadow: a meadow of unicorns. When they fill the first reel they become a great one, and the others spin
/// again, while their unicorns and wild cards stay.
class DidezirOradizaSceneLayer : public ConfigurableSlotMachineBasedSceneLayer, public FirstReelRespins::Game {
public:
    DidezirOradizaSceneLayer() : respins(addPart<FirstReelRespins>(*this)) {}

    // ---- Respins

#define RESPIN_SOUND(getter, key) \
    GAME_SETTING(engine::String*, getter, getString, nullptr, "Game", "SlotMachine", "Respin", "Audio", key)
    RESPIN_SOUND(getSoundRespinUnicornExpand, "UnicornExpand")
    RESPIN_SOUND(getSoundRespinUnicornWin, "UnicornWin")
    RESPIN_SOUND(getSoundRespinStickyIconStop, "StickyIconStop")
    /// With a place for the respins that are left.
    RESPIN_SOUND(getSoundRespinPathFormatRemaining, "PathFormatRemaining")
#undef RESPIN_SOUND
    GAME_SETTING(engine::String*, getRespinsGlowTimelineUnicorn, getString, nullptr, "Game", "SlotMachine", "Respin",
                 "GlowTimelineUnicorn")
    GAME_SETTING(engine::String*, getRespinsGlowTimelineWildCard, getString, nullptr, "Game", "SlotMachine", "Respin",
                 "GlowTimelineWildCard")
    float showRespinWelcome() override;
    float showRespinsLeft() override;
    float animateRespinIcons() override;
    float finishRespins() override;
    const char* getFigureKey() const override { return "QuadraUnicornReelTagPath"; }
    const engine::String* getGlowTimeline(const GameLottery* symbol) const override;
    engine::Layer* getStickyIconsLayer() override { return respins.getStickyIconsLayer(); }
    int getScatterRoundsInScatterPopupRoundsCount() override {
        return respins.getScatterRoundsInScatterPopupRoundsCount();
    }
    void slotMachineReelStopped(::SlotMachineLayer* machine, int reel) override;
    void slotMachineStopped(::SlotMachineLayer* machine) override;

    // ---- Reels that go crazy: for scatters, and one after the other in respins

    GAME_SETTING_OVERRIDE(float, getGoingCrazyReelStoppingGap, getFloat, 1, "Game", "SlotMachine", "GoingCrazy",
                          "ReelStoppingGap")
    engine::Node* createGoingCrazyForeground(int reel) override;

    // ---- Winning cells

    MACHINE_LAYER(SubstrateLayer, 9)
    MACHINE_LAYER(WinValueAnimationLayer, 16)
    engine::Node* lineDrawerGetSubstrateLayer() override { return getSubstrateLayer(); }
    engine::Node* lineDrawerGetWinningLineWinValueAnimationLayer() override { return getWinValueAnimationLayer(); }
    engine::Sprite* getIconBackgroundAnimationSprite(const Pairs* cells) override;
    engine::Sprite* getIconForegroundAnimationSprite(const Pairs* cells) override;
    engine::Point getIconBackgroundAnimationPosition(int reel, int row) override;
    /// The middle of the cell.
    engine::Point getFramePosition(int reel, int row) override { return getIconPosition(reel, row); }
    engine::Node* getWinningLineWinValueAnimationContainerNode(const WinningLine* line) override;
    using ConfigurableSlotMachineBasedSceneLayer::createScatterAnimation;
    engine::Node* createScatterAnimation() override;
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;
    float getDidFinishWinningLinesAnimationDelay() const override {
        return SlotMachineBasedGameSceneLayer::getDidFinishWinningLinesAnimationDelay();
    }

    // What runs around the win field on tablets.
    GAME_SETTING_OVERRIDE(engine::Array*, getWinFieldUpdateCCBTagPath, getTagPath, nullptr, "Game", "SlotMachine",
                          "TabletWinUpdate", "CCBTagPath")
    GAME_SETTING_OVERRIDE(engine::String*, getWinFieldUpdateCCBTimeline, getString, nullptr, "Game", "SlotMachine",
                          "TabletWinUpdate", "TimelineName")

    GAME_SETTING_OVERRIDE(int, getMaxLengthForBet, getInt, Base::getMaxLengthForBet(), "Game", "NumericLengthLimits",
                          "Bet")
    GAME_SETTING_OVERRIDE(int, getMaxLengthForTotalBet, getInt, Base::getMaxLengthForTotalBet(), "Game",
                          "NumericLengthLimits", "TotalBet")

protected:
    IconAnimations lazyIconAnimationAssociation() const override { return readIconAnimations("AnimationAssociation"); }

private:
    using Base = ConfigurableSlotMachineBasedSceneLayer;

    /// What shows at the moment.
    enum class LineAnimation { None, AllLines, OneLine, Scatter };

    /// How large a film of the section "SlotMachine" is around a place.
    engine::Size getSizeAround(const char* section, engine::Size place) const;
    /// Null without one.
    engine::Sprite* createFilmAround(const char* section, engine::Size place) const;

    FirstReelRespins& respins;
    LineAnimation lineAnimation = LineAnimation::None;
    bool hasNewStickyIcons = false;
};
