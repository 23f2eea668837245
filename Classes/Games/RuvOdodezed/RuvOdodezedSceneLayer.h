#pragma once

#include <array>

#include "Classes/Games/Shared/CollectedCashback.h"
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

namespace engine {
class ParticleSystem;
}

/// Summer Medals: the summer games, on thirteen reels of one cell each. Lines of medals put them on a board beside the
/// reels; when its six places are full, the player gets what the server has collected for him. Rings win without a
/// line.
class RuvOdodezedSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    bool init(GameController* controller) override;

    // ---- The reels

    GAME_SETTING(engine::Size, getReelSize, getSize, engine::Size(), "Game", "SlotMachine", "ReelSize")
    /// Its height lies between the rows.
    GAME_SETTING(engine::Size, getReelSeparatorSize, getSize, engine::Size(), "Game", "SlotMachine",
                 "ReelSeparatorSize")
    /// The middle of the reel's cell.
    engine::Point iconPos(int reel) const;
    engine::Rect getReelRect(int reel) const override;
    engine::Rect slotMachineGetReelRect(::SlotMachineLayer*, int reel) override { return getReelRect(reel); }
    bool slotMachineShouldReelsClipToBounds(::SlotMachineLayer*) override { return true; }
    engine::Point getIconPosition(int reel, int) override { return iconPos(reel); }
    engine::Point getFramePositionWithoutReelCorrection(int reel, int row) const override;

    // ---- Reels that go crazy take those with them that follow

    GAME_SETTING(bool, isGoingCrazyFollow, getBool, false, "Game", "SlotMachine", "GoingCrazy", "GoingCrazyFollow")
    void startGoingCrazyAnimation(int reel) override;

    // ---- Lines

    GAME_SETTING(bool, isLineStripeVisualEnabled, getBool, true, "Game", "Line", "Enabled", "LineStripeVisualEnabled")
    /// Without those of the rings.
    engine::Array* getWinningLines() const override;
    engine::Sprite* getLine(const WinningLine* line) override;
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    engine::String* getSoundOfOtherLines(const WinningLine*) const override { return nullptr; }
    bool shouldHideSymbolUnderAnimation(int, int) const override { return true; }

    // ---- Medals

    GAME_NODE(engine::Node, CrossRoundAccumulatorCCB, ForegroundLayer, "CrossRoundAccumulator", "TagPaths",
              "CrossRoundAccumulatorCCB")
    GAME_NODE(engine::Node, CrossRoundAccumulatorMedalsContainer, CrossRoundAccumulatorCCB, "CrossRoundAccumulator",
              "TagPaths", "CrossRoundAccumulatorMedalsContainer")
    GAME_NODE(engine::Node, CrossRoundAccumulatorParticles, CrossRoundAccumulatorCCB, "CrossRoundAccumulator",
              "TagPaths", "CrossRoundAccumulatorParticles")
    static constexpr int metalsCount = 3;
    /// Gold, silver and bronze ones. There is one place for gold, two are for silver, and three for bronze.
    using Medals = std::array<int, metalsCount>;
    static bool isFull(const Medals& medals);
    /// As the server has counted them.
    Medals getaCrossRoundValues() const;
    void updateMedals(const Medals& medals);
    engine::String* getFeatureIconName(int metal) const;
    GAME_SOUND(getSoundMedalCollecting, nullptr, "sound for medal collecting")
    GAME_SOUND(getMusicMultiplierWin, nullptr, "music for multiplier win")
    /// For all of them, with the spin that brings the last one.
    double getMedalsReward() const;
    void handleCashBack() override;

    // ---- Rings

    GAME_SOUND(getSoundOlympicsRing, nullptr, "sound for olympics rings win")
    bool showOlympicRings();
    /// None when the rings' popup has told the whole win.
    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;

    // ---- The round

    GAME_NODE(engine::Node, BackgroundContainerNodeScatter, LayerGame, "BackgroundContainerNodeScatter")
    BackgroundCue getBackgroundCue() const override { return BackgroundCue::ScatterCredits; }
    void showBackground(BackgroundType type) override;
    RoundActions getRoundActions() override;
    void createGUI() override;
    void didStartNewRound() override;
    void animateWinUpdate() override;
    engine::IntervalAction* createIncreaseNumberAnimation(double start, double increase, float duration) override;

private:
    void placeLinesOverPlate();
    double getRingsWin() const;
    engine::Node* getPlace(int place) const;
    void runMedalTimeline(int place, const char* key, float delay = 0);
    /// Of medals, from the first place on that is free.
    std::vector<std::vector<Pairs::Pair>> findMedalLines(int metal) const;
    float collectMedals();
    float celebrateMedals();
    void emptyMedals(float);
    void stopCoins(float);

    Medals medals{};
    CashbackPayout payout;
    double medalsWin = 0;
    StrongPointer<engine::ParticleSystem> coins;
};
