/*
 * Declares how a reel is chosen for the suspense effect, how long it runs on and which nodes show
 * it. Subclasses can change the threshold, skip rules or supply another foreground through the
 * virtual methods, while the bookkeeping of nodes for each reel stays private. Starting the effect
 * fills that record; a bounce clears one reel and a stop clears them all.
 */
#pragma once

#include "Classes/Play/SlotMachine/Scene/LandedSymbolsSceneLayer.h"

/// Reels go crazy when those before them have brought enough bonus or scatter symbols: they run on with suspense,
/// behind an effect.
class CrazyReelsSceneLayer : public LandedSymbolsSceneLayer {
public:
    // ---- Which reels

    bool willReelGoCrazy(int reel) const override;
    /// One less than what wins.
    virtual int getCountOfSymbolsRequiredToGoCrazy(const engine::String* payRule) const;
    // The given reel itself isn't counted.
    virtual int getCountOfSymbolsPresentBeforeReelStop(const engine::String* name, int reel) const;
    // Returning true skips this rule for this reel; other rules can still make it crazy.
    virtual bool shouldIgnoreGoingCrazyActivatingPayRule(const engine::String*, int /*reel*/) const { return false; }
    // When false, starting the effect first removes it from the other reels.
    GAME_SETTING(bool, goingCrazyAllowedOnMultipleReels, getBool, true, "Game", "SlotMachine",
                 "GoingCrazyAllowedOnMultipleReels")
    GAME_SETTING(bool, goingCrazyStartsOnMultipleReels, getBool, false, "Game", "SlotMachine",
                 "GoingCrazyStartsOnMultipleReels")
    GAME_SETTING(float, getGoingCrazyReelStoppingGap, getFloat, 1.5f, "Game", "SlotMachine",
                 "GoingCrazyReelStoppingGap")
    float getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const override;

    // ---- The effect

    void startGoingCrazyAnimation(int reel) override;
    // Removes the nodes rather than hiding them, so the next start creates new ones.
    void stopGoingCrazyAnimation() override;
    /// What shows it over the reel, in its place already.
    virtual engine::Node* createGoingCrazyForeground(int reel);
    // The mirrored copy, if there is one, is made from the same descriptor.
    GAME_SETTING(engine::String*, getGoingCrazyForegroundData, getString, nullptr, "Game", "SlotMachine",
                 "GoingCrazyForegroundData")
    GAME_SETTING(engine::String*, getGoingCrazyBackgroundData, getString, nullptr, "Game", "SlotMachine",
                 "GoingCrazyBackgroundData")
    GAME_SETTING(bool, goingCrazyShouldHaveMirror, getBool, false, "Game", "SlotMachine", "GoingCrazyShouldHaveMirror")
    GAME_SETTING(bool, goingCrazyShouldHaveBackground, getBool, false, "Game", "SlotMachine",
                 "GoingCrazyShouldHaveBackground")
    MACHINE_LAYER(GoingCrazyBackgroundLayer, 2)
    MACHINE_LAYER(GoingCrazyForegroundLayer, 11)

    void slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) override;
    void slotMachineReelStopped(::SlotMachineLayer* machine, int reel) override;

private:
    engine::Sprite* makeReelAnimation(const engine::String* descriptor, int reel);
    // Does no harm on a reel without an effect.
    void removeCrazyEffect(int reel);
    // Expects the reel's entry to be empty, since it appends to it.
    void addCrazyEffect(int reel);

    // Keyed by the reel's index from 0. The strong pointers keep the nodes alive until the entry
    // is cleared, even once they have left their parent.
    std::map<int, std::vector<StrongPointer<engine::Node>>> crazyReels;  // the effect's nodes
};
