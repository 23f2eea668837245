#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// Wheel of Sevens: Classic sevens with a prize wheel, which one kind of symbol turns once and another one several
/// times. Its lines show together or not at all.
class ZodizU3DuvevSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    // ---- The lines

    void createLineDrawer() override;
    /// Without that of the bonus.
    engine::Array* getWinningLines() const override;
    engine::Sprite* getLine(const WinningLine* line) override {
        return drawLine(line, {.inset = getIconSize().height / 2});
    }
    /// Once, where there are several.
    bool needToAnimateAllWinningLinesSimultaneously(int iteration) override;
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    engine::Action* lineDrawerGetAllLinesBlink(int iteration) override;
    engine::String* getSoundAnimateAllWinningLines() const override;
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    engine::String* getSoundOfOtherLines(const WinningLine*) const override { return nullptr; }

    // ---- Behind the symbols that win

    MACHINE_LAYER(SubstrateLayer, 9)
    engine::Node* lineDrawerGetSubstrateLayer() override { return getSubstrateLayer(); }
    GAME_SETTING(engine::String*, getLineBackgroundDrawerFrameName, getString, engine::String::create(), "Game",
                 "SlotMachine", "LineBackgroundDrawerFrameName")
    /// Behind those of the wheel.
    GAME_SETTING(engine::String*, getLineBonusBackgroundDrawerFrameName, getString, engine::String::create(), "Game",
                 "SlotMachine", "LineBonusBackgroundDrawerFrameName")
    engine::Sprite* getIconBackgroundAnimationSprite(const Pairs* cells) override;
    engine::Point getIconBackgroundAnimationPosition(int reel, int row) override;
    engine::Sprite* getIconForegroundAnimationSprite(const Pairs*) override { return nullptr; }
    Pairs* getCoordinatesOfIconsToHighlight(const WinningLine* line) const override;

    // ---- The wheel

    bool hasFreeWheelSpins() const;
    using ConfigurableSlotMachineBasedSceneLayer::getCoordinates;
    /// The symbols that have won the bonus take the place of the usual ones.
    Pairs* getCoordinates(int kind) const override;
    void showBonusAnimation() override;
    using ConfigurableSlotMachineBasedSceneLayer::createBonusAnimation;
    engine::Node* createBonusAnimation(int reel, int row) override { return getIcon(reel, row); }
    GAME_SETTING(engine::String*, getFreeSpinsBonusShareCouponName, getString, nullptr, "Game", "Popup",
                 "PublishCoupons", "FreeSpinsBonusShareCouponName")
    void shareBonusCoupon(const engine::String* name, double value) override;

    // ---- Lights around the machine, as long as the win counts up

    GAME_NODE(engine::Node, LeftWinAnimationUpdateCCB, ForegroundLayer, "SlotMachine",
              "LeftWinAnimationUpdateCCBTagPath")
    GAME_NODE(engine::Node, RightWinAnimationUpdateCCB, ForegroundLayer, "SlotMachine",
              "RightWinAnimationUpdateCCBTagPath")
    /// On tablets.
    GAME_NODE(engine::Node, TopWinAnimationUpdateCCB, ForegroundLayer, "SlotMachine", "TopWinAnimationUpdateCCBTagPath")
    GAME_SETTING(engine::String*, getWinUpdateCCBTimeline, getString, nullptr, "Game", "SlotMachine",
                 "WinUpdateCCBTimeline")
    std::vector<engine::Node*> getWinUpdateNodes() const;
    void startWinFieldUpdateAnimation() override;
    void stopWinFieldUpdateAnimation() override;

    // ---- The round

    GAME_SETTING(float, getSlotMachineReelStoppingGap, getFloat, 0.15f, "Game", "SlotMachine",
                 "SlotMachineReelStoppingGap")
    float getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const override;
    bool enableStoppingBackgroundMusic() const override { return false; }
    void didStartNewRound() override;

    void createGUI() override;
    void addLayers() override;

private:
    engine::Size getCellSize() const;
    /// On tablets the logo is a pay table.
    void showPaysOnLogo() const;
};
