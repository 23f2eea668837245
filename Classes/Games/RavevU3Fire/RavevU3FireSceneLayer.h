/*
 * Adapts the shared jackpot game to this theme and redirects its symbol animations. The base class
 * calls the protected pair to add and clear them, and both work on getIconAnimationLayer. Landing
 * symbols share one private helper and differ only in the symbol's name. createGUI must have run
 * before any of these are used.
 */
#pragma once

#include "Classes/Games/Shared/JackpotSevensSceneLayer.h"

/// Triple Fire: Fire and sevens. Symbols move in a layer above everything else.
class RavevU3FireSceneLayer : public JackpotSevensSceneLayer {
public:
    // ---- The jackpot

    GAME_NODE(engine::Label, JackpotLabel, ForegroundLayer, "JackpotCashBackFeature", "TagPaths", "JackpotLabel")
    engine::Label* getCollectedCashLabel() const override { return getJackpotLabel(); }
    // Longest jackpot text the label has room for: 15 on tablets, 9 on phones.
    unsigned short getMaxLengthForJackpot() const override;
    GAME_SETTING(float, getLineDrawerBlinkStayDurationJackpot, getFloat, 2, "Game", "SlotMachine",
                 "LineDrawerBlinkStayDurationJackpot")
    engine::Node* createJackpotAnimation() override;
    // The same setting goes into createJackpotAnimation, so the symbol and the wait for it change
    // together.
    float getJackpotAnimationDuration() const override { return getLineDrawerBlinkStayDurationJackpot(); }
    BaseGameEventPopupLayer* createJackpotPopup(double amount) override;
    const char* getBigWinPublishEvent() const override { return "Megawin"; }

    // ---- The layer of moving symbols

    /// In the foreground.
    engine::Node* getIconAnimationLayer() const;
    const char* getLandingWildCardFormat() const override { return "ravevu3fire/ravevu3fireWildCard%s/16.png"; }
    engine::Node* createScatterAppearedAnimation() override { return createLandingIcon("Scatter"); }
    engine::Node* createJackpotAppearedAnimation() override { return createLandingIcon("Cashback"); }
    void showScatterAnimation() override;
    // The line drawer's symbols go to the frame layer; clearSymbolAnimations does not reach them
    // there.
    engine::Node* lineDrawerGetIconLayer() override { return getFrameLayer(); }
    /// The pictures of the lines reach beyond the reels.
    void setLineDrawerLayer();

    // ---- Free rounds

    void showFreeRoundsInfo() override;
    /// In digits, on tablets.
    void updateCounterLabel(long long count);
    // Clears the scatters that led to the free rounds before the base continues.
    void scatterRoundsWelcomePopupDidClose() override;
    // Lets the base finish, then publishes the win.
    void scatterRoundsInScatterPopupDidClose() override;

    void createGUI() override;
    Nodes getNodesHiddenByInfoLayer() const override;
    Nodes getNodesShownWithInfoLayer() const override { return {getChild(getLayerGame(), 555)}; }

protected:
    // Takes a position in the layer for landed symbols and converts it.
    void addSymbolAnimation(engine::Node* animation) override;
    void clearSymbolAnimations() override;

private:
    engine::Node* createLandingIcon(const char* symbol);
    void createIconAnimationLayer();
    // Bridges the timer, which passes a float, to a method called without one.
    void endScatterAnimation(float) { didFinishScatterAnimation(); }
};
