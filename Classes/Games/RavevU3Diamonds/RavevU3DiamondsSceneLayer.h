/*
 * Shapes the shared jackpot game for this theme: which labels, timelines, pictures and popup it
 * uses, and what happens around a growing or paid jackpot. The base class drives the round and
 * calls the overrides. The garland and strip methods are the additions; the overrides start them,
 * and on phones they change nothing on the screen.
 */
#pragma once

#include "Classes/Games/Shared/JackpotSevensSceneLayer.h"

/// Triple Diamonds: Diamonds and sevens. On tablets a garland lights up whenever the jackpot grows, and sentences run
/// through a strip.
class RavevU3DiamondsSceneLayer : public JackpotSevensSceneLayer {
public:
    const char* getTriggerTimeline() const override { return "Trigger Animation"; }
    std::span<const char* const> getEqualizerTimelines() const override;

    // ---- The garland

    enum eRavevU3DiamondsGarlandAnimation { Dark, Regular, JackpotSlow, JackpotFast };
    GAME_NODE(engine::Node, GarlandCCB, ForegroundLayer, "SlotMachine", "GarlandCCB")
    void startGarlandAnimation(eRavevU3DiamondsGarlandAnimation animation);
    // The unused argument lets the same method serve as a timer callback and as a plain call.
    void stopGarlandAnimation(float = 0) { startGarlandAnimation(Dark); }

    // ---- The strip

    GAME_NODE(engine::Node, MotivationLabelNode, ForegroundLayer, "SlotMachine", "MotivationLabelNode")
    /// Its look is that of the running label.
    GAME_NODE(engine::Label, MotivationLabelModel, MotivationLabelNode, "SlotMachine", "MotivationLabelModel")
    void configureMotivationLabel();
    // Goes on by itself once started; does nothing until configureMotivationLabel has made the
    // label.
    void runMotivationLabelAnimation();
    // Needs the label: configureMotivationLabel and the running animation are its callers here.
    void updateMotivationLabelString();

    // ---- The jackpot

    GAME_NODE(engine::Label, AccumulatedCashLabel, ForegroundLayer, "JackpotCashBackFeature", "TagPaths",
              "AccumulatedCashLabel")
    engine::Label* getCollectedCashLabel() const override { return getAccumulatedCashLabel(); }
    engine::String* formatCashValue(double value) const override;
    bool updateCollectedCasback() override;
    engine::Node* createJackpotAnimation() override;
    // The jackpot lasts as long as the scatter animation, though its symbol is given the blink
    // duration of the line drawer.
    float getJackpotAnimationDuration() const override { return getScatterAnimationDuration(); }
    BaseGameEventPopupLayer* createJackpotPopup(double amount) override;
    void handleCashBack() override;
    void showCashbackPopup(float = 0) override;
    void didShowCashback() override;
    const char* getBigWinPublishEvent() const override { return "BigWin"; }

    const char* getLandingWildCardFormat() const override { return "ravevu3diamonds/DiamondsJackpotWildCard%s/16.png"; }
    void createGUI() override;
    void updateGUI() override;
    void didStartNewRound() override;
    Nodes getNodesHiddenByInfoLayer() const override;

private:
    // Places in getEqualizerTimelines, so the numbers must follow its order.
    enum eRavevU3DiamondsEqualizerAnimationType { Jackpot = 3, JackpotPopup = 4 };

    // Held by the strip it runs in; null on phones and wherever the layout has no model.
    WeakPointer<engine::Label> motivationLabel;
    // Number of the sentence to be shown next, from 0 to 3.
    int sentence = 0;
};
