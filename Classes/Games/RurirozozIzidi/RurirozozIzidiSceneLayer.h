#pragma once

#include "Classes/Games/Shared/SymbolBar.h"
#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"

/// Eternal Nile: Egypt. In scatter rounds signs of infinity fly to a bar of five; when it is full it turns over, and
/// brings two more rounds. Scatter symbols bring more, too.
class RurirozozIzidiSceneLayer : public ClassicSlotMachineSceneLayer, public SymbolBar::Game {
public:
    RurirozozIzidiSceneLayer();

    // ---- The bar

    int readBarCount(bool withThisRound) const override;
    void showBar(int count) override;
    void hideBar() override;
    float fillPlace(int place, int reel, int row, float delay) override;

    // ---- More free rounds fly to their number

    void showFreeRoundsInfo() override;
    void showScatterAnimation() override;
    float getScatterAnimationDuration() const override;
    engine::String* getSoundScatterAnimation() const override;

    // ---- The frames of a winning line have the colour of its symbol

    engine::Sprite* getFrame(const WinningLine* line) override;
    engine::Sprite* getIconForegroundAnimationSprite(const Pairs* cells) override;
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    engine::String* getSoundOfOtherLines(const WinningLine*) const override { return nullptr; }
    void didStartNewRound() override;

    // ---- What stands around the reels

    void createGUI() override;
    /// Gold flows over the win field.
    void animateWinUpdate() override;
    int getIconZOrder(int tag) const override;
    int getMaxLengthForBet() const override { return 4; }

    // ---- The popup of large wins makes room for the tournament's bar

    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;
    void onGameTournamentBarOpen(bool keepsPlace) override;
    void onGameTournamentBarClose(bool keepsPlace) override;

private:
    using Base = ClassicSlotMachineSceneLayer;

    float flySymbol(const engine::Node* target, int reel, int row, float delay);
    float turnBar(float delay);
    /// Answers the seconds until they have been added.
    float flyExtraRounds(int label, int rounds, float secondsOfHalfWay, float delay,
                         const engine::Node* from = nullptr);
    void addToFreeRounds(int rounds);
    /// Of the round that was interrupted, which is about to show them again.
    int countSavedExtraRounds() const;

    int frameIndex = 0;  // none before the first line
    float tournamentShift = 1;
    SymbolBar& bar;
};
