#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// Greenwood Archer: Robin and his bow. In free rounds two targets hang over the reels, and he shoots an arrow for each
/// special symbol: at one for more free rounds, at the other one for a multiple of the bet. The server has added both
/// already.
class ZidedUvazUdurozSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    // ---- Shots, one after the other. The round goes on after the last one

    /// The special symbols; the current one is shot for.
    PLAIN_OBJECT(Pairs, ShootCoordinates)
    void slotMachineStopped(::SlotMachineLayer* machine) override;
    void checkShoot();
    void startRobinShooting();
    void prepareShootAnimationFinished();
    void stopMainAnimation();

#define ARCHERY_NODE(Type, Name, Container) GAME_NODE(Type, Name, Container, "InfoLayer", "TagPaths", #Name)
    ARCHERY_NODE(engine::Node, RobinNode, ForegroundLayer)
    ARCHERY_NODE(engine::Node, RobinCCB, RobinNode)
    ARCHERY_NODE(engine::Layer, ArrowLayer, RobinCCB)
    ARCHERY_NODE(engine::Node, RedArrowSprite, RobinCCB)
    ARCHERY_NODE(engine::Node, GreenArrowSprite, RobinCCB)
    ARCHERY_NODE(engine::Node, FlameCCB, ForegroundLayer)
    ARCHERY_NODE(engine::Node, RescatterTargetNode, ForegroundLayer)
    ARCHERY_NODE(engine::Node, MultiplierTargetNode, ForegroundLayer)
    ARCHERY_NODE(engine::Node, RescatterLabelNode, ForegroundLayer)
    ARCHERY_NODE(engine::Node, RescatterWinLabel, RescatterLabelNode)
    ARCHERY_NODE(engine::Node, RescatterWinLabel1, RescatterLabelNode)
#undef ARCHERY_NODE
    GAME_SETTING(engine::String*, getRobinPrepareShootTimeline, getString, nullptr, "Game", "Timelines",
                 "RobinPrepareShootTimeline")
    GAME_SETTING(engine::String*, getRobinShootTimeline, getString, nullptr, "Game", "Timelines", "RobinShootTimeline")

    // ---- What an arrow has won pops up under the target and flies away

    void showScatterWinString(GameLottery* symbol);
    void moveWinString();
    void hideWinString();
    /// So many more are shown.
    void updateFreeRoundsInfo(long long rounds);
    void showFreeRoundsInfo() override;

    // ---- The targets

    void showInScatterTargets(bool inScatter);
    void willStartNewRound() override;
    void showFreeRoundsSummary() override;

    // ---- Symbols, whose animations take their place

    bool shouldHideSymbolUnderAnimation(int, int) const override { return true; }
    engine::Sprite* makeAnimationWithString(const engine::String* descriptor, engine::Size size,
                                            engine::Size animatedSize, unsigned repeats) override;
    void showBonusAnimation() override;
    void didFinishBonusAnimation() override;
    void showScatterAnimation() override;
    void didFinishScatterAnimation() override;
    engine::Node* createGoingCrazyForeground(int reel) override;

    // ---- The win

    engine::Sprite* getLine(const WinningLine* line) override { return drawLine(line, {.inset = getLineWidth()}); }
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    bool needToAnimateIconsDuringAllWinningLinesAnimation() override { return false; }
    MACHINE_LAYER(WinningLineWinValueAnimationLayer, 11)
    engine::Node* lineDrawerGetWinningLineWinValueAnimationLayer() override {
        return getWinningLineWinValueAnimationLayer();
    }
    engine::Node* getWinningLineWinValueAnimationContainerNode(const WinningLine* line) override;

    engine::String* getRoundOptions() override;

protected:
    void addLayers() override;

private:
    GameLottery* getShotSymbol() const;
    engine::Node* getTargetOf(const GameLottery* symbol) const;

    StrongPointer<GameLottery> toldSymbol;  // whose win is on its way
    long long displayedFreeRoundsCount = 0;
};
