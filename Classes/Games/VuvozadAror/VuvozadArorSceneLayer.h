#pragma once

#include "Classes/Games/VuvozadAror/Fairy.h"
#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"

/// Cinderella's Ball: a fairy tale. The princess and the prince kiss when they stand side by side. In free rounds a
/// good fairy turns a reel wild before it spins.
class VuvozadArorSceneLayer : public ClassicSlotMachineSceneLayer {
public:
    // ---- Kisses

    bool hasKisses() const override { return true; }
    float showKisses(const std::vector<WinningLine*>& kisses) override;
    GAME_SETTING(float, getKissAnimationDuration, getFloat, 1, "Game", "Animation", "kissAnimationDuration")

    // ---- The wild reel of this round

    void willStartNewRound() override;
    void didStartNewRound() override;
    void didFinishStartNewRound() override;
    engine::String* getRandomIconName(int reel) const override;

    // ---- The fairy, above the bar of the player

    engine::Layer* getSecondForegroundLayer() const { return secondForegroundLayer; }
    GAME_SETTING(float, getFairyFlightDuration, getFloat, 0, "Game", "Animation", "fairy flight duration")
    void showScatterAnimation() override;
    void handleScatterInScatter() override;
    void showBonusAnimation() override;
    void showFreeRoundsSummary() override;

    /// Turquoise ones once bonus or scatter symbols have won.
    engine::Sprite* getIconForegroundAnimationSprite(const Pairs* cells) override;
    /// The best symbols have their own.
    engine::String* getSoundOfLine(const WinningLine* line) const override;

    void createGUI() override;
    void setInfoLayerVisible(bool visible) override;
    void setPayTableVisible(bool visible) override;
    engine::Array* getLayersToMoveDuringTournamentBarShifting() const override;
    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;

private:
    using Base = ClassicSlotMachineSceneLayer;

    engine::ParticleSystem* getHeartParticles() const;
    void showKiss(const WinningLine* kiss);
    void showKissFrame(int reel, int row);
    void createSecondForegroundLayer();
    void moveFairyToStartPosition();
    void showWildTransformAnimation();
    void castWildOnReel(float);
    void replaceIconsForWild(float);
    void startReels(float) { Base::didFinishStartNewRound(); }
    std::vector<engine::Node*> getWildTransformations() const;
    void increaseFreeRoundsLabelValue();
    engine::String* convertToFreeRoundsString(double value);

    StrongPointer<engine::Layer> secondForegroundLayer;
    Fairy fairy;
    WeakPointer<engine::Node> fireworks;
    int wildReel = -1;
    bool castsSpell = false;
    bool hasSpecialWin = false;
};
