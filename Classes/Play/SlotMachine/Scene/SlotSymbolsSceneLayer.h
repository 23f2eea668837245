#pragma once

#include "Classes/Play/SlotMachine/PassingSymbolsBlur.h"
#include "Classes/Play/SlotMachine/Scene/SlotGridSceneLayer.h"

/// The symbols of a game with reels: their names, their pictures, and how they pass by.
class SlotSymbolsSceneLayer : public SlotGridSceneLayer, public virtual SlotMachineDelegate {
public:
    // ---- Names

    engine::Array* getIconNames() const;
    virtual engine::Array* lazyIconNames() const = 0;
    /// Its place among the names; -1 for a name that isn't there.
    virtual int getIconTag(const engine::String* name) const;
    engine::String* getIconNameByTag(int tag) const;
    virtual engine::String* getRandomIconName(int reel) const;

    // ---- Pictures; an empty sprite where there is none

    virtual engine::Sprite* getIcon(const engine::String* name) { return getIcon(name, true, 1); }
    virtual engine::Sprite* getIcon(const engine::String* name, bool sized, float scale);
    virtual engine::Sprite* getIcon(const engine::String* name, const engine::String* prefix, bool sized, float scale);
    engine::Sprite* getRandomIcon(int reel) { return getIcon(getRandomIconName(reel)); }
    GAME_SETTING(engine::String*, getSharpIconNamePrefix, getString, nullptr, "Game", "icon name prefix")
    GAME_SETTING(engine::String*, getBlurredIconNamesPrefix, getString, nullptr, "Game", "BlurredIconNamesPrefix")
    /// Of the pictures: another one for a moment when they are blurred.
    virtual engine::String* getIconNamePrefix() const;

    // ---- In the machine's cells

    /// Puts the symbol into the cell.
    void addIcon(engine::Node* cell, engine::Sprite* icon);
    /// Of a symbol's cell.
    virtual int getIconZOrder(int /*tag*/) const { return 1; }
    virtual void containerZOrderChange(engine::Node* cell, int order);
    void slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;
    void slotMachinePrepareInterimContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel) override;

    // ---- They blur while their reel runs

    bool isPassingIconBlurred(int reel) const;
    BluringState getIconBluringState(int reel) const { return blur.getState(reel); }
    GAME_SETTING(bool, isEnableFadeInOutStates, getBool, true, "Game", "BluredIconsStates", "enableFadeInOutStates")
    GAME_SETTING(int, getNumberOfStartRandom, getInt, 12, "Game", "BluredIconsStates", "NumberOfStartRandom")
    GAME_SETTING(float, getIconBluredFadeDuration, getFloat, 0.2f, "Game", "BluredIconsStates",
                 "IconBluredFadeDuration")
    GAME_SETTING(int, getStartIconBluredOpacity, getInt, 128, "Game", "BluredIconsStates", "StartIconBluredOpacity")
    GAME_SETTING(int, getEndsIconBluredOpacity, getInt, 128, "Game", "BluredIconsStates", "EndsIconBluredOpacity")
    // Seconds; the fade comes so long after the state has begun.
    virtual float getProgressDuration(int /*reel*/) const { return 0; }
    virtual float getIconBlurFadeDelay(int /*reel*/) const { return 0; }
    virtual float getIconBlurFadeDuration(int /*reel*/) const { return 0; }
    void slotMachineReelStartAccelerating(::SlotMachineLayer*, int reel) override;
    void slotMachineReelStartFastStop(::SlotMachineLayer*, int reel) override;
    void slotMachineReelWillStop(::SlotMachineLayer*, int reel) override;
    void willStartNewRound() override;

protected:
    /// The result comes into view.
    void showBlurProgress(int reel);

private:
    engine::Sprite* getPassingIcon(const engine::String* name, int reel);

    LazyWrapper<StrongPointer<engine::Array>> iconNames;
    PassingSymbolsBlur blur;
    bool blurredIconRequested = false;
};
