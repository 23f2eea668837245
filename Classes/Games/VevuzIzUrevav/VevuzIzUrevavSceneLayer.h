#pragma once

#include "Classes/Play/FallingItems/MatrixWinsSceneLayer.h"
#include "Classes/Utils/Sound/SoundID.h"

/// Hungry Garden: a garden of hungry plants: the first one of a line eats the others. Mowers clear the beds for the
/// next round, and in free rounds a sprinkler brings a multiplier for each line.
class VevuzIzUrevavSceneLayer : public MatrixWinsSceneLayer {
public:
    // ---- The field

    MatrixItemSprite* createItemSpriteWithName(engine::String* name, const engine::Size& cellSize) override;
    engine::Size getItemsCellSizeFromGameField(const engine::Sprite* field) const override;
    engine::Point getItemsStartPointFromGameField(const engine::Sprite* field, const engine::Size&) const override;
    engine::String* getItemsFallingSoundName() const override { return nullptr; }
    void startRandomizing() override {}
    /// New plants grow while the others still sink.
    float getSecondsUntilNextItemsFall() const override { return 0.1f * getItemsMovingDuration() / getPlayDivisor(); }

    // ---- The wins of a state

    float showLineWin(WinningLine* line, int index, const WonItem& first) override;
    float showItemWin(const WonItem& won) override;
    /// Until the plants have eaten.
    float didShowLineWins(float seconds) override { return seconds / 0.4f; }
    const Suction* getWildCardSuction() const override;
    float animateWildItem(MatrixItemSprite* item, int cell) override;
    float didAnimateWildItems(const Leftovers& found, float seconds) override;
    float animateBonusItem(const SpecialItem& bonus) override;
    float animateScatterItem(const SpecialItem& scatter) override;
    void moveItemsDown() override;
    void showBonusCatchAnimation(float) override;
    void showScatterCatchAnimation(float) override {}
    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;
    bool announcesFourInARow() const override { return true; }

    // ---- The round

    void createGUI() override;
    void onEnterTransitionDidFinish() override;
    void didStartNewRound() override;
    void startNewRound() override { isFieldDue = true; }
    void buildInitialMatrixState(bool random) override;
    void didFailRound() override;
    void showBonusAnimation() override;
    GAME_SETTING(bool, disableStoppingBackgroundMusicDuringFreeRounds, getBool, false, "Game", "Audio",
                 "disable stopping background music during free rounds")
    bool isStopBackgroundMusicBetweenRounds() const override;

    // ---- Free rounds

    void showScatterAnimation() override;
    void showScatterWelcome() override;
    void didStartFreeRound() override;
    void showFreeRoundsSummary() override;
    void didHandleFreeRoundsSummary(bool withShareCheckBox) override;
    void handleBeforeFirstCompleteFreeRoundOfAnyKind() override;
    void didHandleIncompleteRound(bool skipped) override;

    // ---- The bars

    const char* getAutoplayPanelOpenSoundName() const override { return "vevuzizurevav_sfx_auto_open.wav"; }
    const char* getAutoplayPanelCloseSoundName() const override { return "vevuzizurevav_sfx_auto_close.wav"; }
    void setAutoplayPanelVisibility(bool visible) override;
    void onGameTournamentBarOpen(bool keepsPlace) override;
    void onGameTournamentBarClose(bool keepsPlace) override;

private:
    // The mowers
    void startMoversAnimation();
    void finishMoversPass();
    void stopMoverSoundEffect();

    void growVine(MatrixItemSprite* item, const WinningLine* line, float delay) const;
    bool beginsLine(int cell) const;
    void showWinAnimation();
    void moveSnail();

    // The table of multipliers
    engine::Node* getTableCell(int line) const;
    void setTableNumbers();
    void setTableMultiplier();
    /// Answers whether there are both the sprinkler and the table.
    bool showSprinklerAnimation();
    void resetTable();

    // Each may be null.
    engine::Node* getMultiplierTable() const;
    WeakPointer<engine::Sprite> winGlow;
    WeakPointer<engine::Sprite> snail;
    float snailBounds[2] = {0, 0};
    SoundID moverSound;
    bool isFieldDue = false;
    float tournamentFactor = 1;
};
