/*
 * Declares the scene that answers the falling-eggs base class at each stage of a round and adds
 * the sign, the bush and the popups. It keeps little state of its own: results are read from the
 * current steps when they are needed, and only the mega win popup and the sign are remembered.
 */
#pragma once

#include "Classes/Games/RezEvaro/RezEvaroEggs.h"

class RezEvaroMegaWinPopupLayer;
class RezEvaroWinTable;

/// Parachute Eggs: Eggs hang from parachutes, and birds hatch from those that land. A sign tells what the round can
/// win, and what it has won.
class RezEvaroSceneLayer : public FallingEggsSceneLayer {
public:
    RezEvaroSceneLayer();
    // Defined in the source file, where the classes behind the two pointers are complete; here
    // they are only declared.
    ~RezEvaroSceneLayer() override;
    const char* getGamePrefix() const override { return "RezEvaro"; }

    // ---- A round

    void didStartNewRound() override;
    void cleanGameField() override;
    void stopRoundAnimation() override;
    void showStep() override;
    void fallingItemsBoardItemStartedFalling(int stripe, engine::Node* item, float duration, bool isStatic) override;
    void fallingItemsBoardStaticItemFellDown(int stripe, engine::Node* item) override;
    /// In coins; 0 without a result.
    double getPossibleWin() const;
    /// How many times that the round has won.
    double getMultiplier() const;

    // ---- What a round leads to

    void showBonusAnimation() override;
    void showScatterAnimation() override;
    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;
    float getWinPopupFadeDuration(WinSize) const override { return 0.4f; }
    void displayingMegaWinFinished(const BaseGameEventPopupLayer* popup) override;
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;
    // The count comes from the round's first step and is 0 without steps, so this is false before
    // a result.
    bool hasMultipleInARowWin() const override { return getMatchesCount() > 4; }
    int howMuchInARow() const override { return getMatchesCount(); }
    void showMultipleInARowWinPopup() override;
    void showFreeRoundsSummary() override;
    void didHandleFreeRoundsSummary(bool withShareCheckBox) override;
    float getFreeSpinsPopupScale() const override { return 1; }
    float getUpdateWinDelay() const override { return FallingEggsSceneLayer::getUpdateWinDelay() + 0.3f; }

    void activateUI() override;
    void deactivateUI() override;
    void createGUI() override;
    void onEnterTransitionDidFinish() override;

private:
    // Made anew for each use, so it has the item scale of that moment; it holds nothing else.
    RezEvaroEggs getEggs() const { return RezEvaroEggs(getItemScale()); }
    RezEvaroEggs::Symbol getSymbol(int stripe) const;
    void showBirds(bool hasWildMatch);
    void showWinningAnimation(float);
    // Tells the base class that the step has been shown; showStep schedules it, hence the unused
    // time.
    void endStep(float) { didShowRoundStepAnimation(); }
    int getMatchesCount() const;
    void shakeBush(bool shakes) const;
    void announce(const char* frame, const char* sheet, const char* sound, int tag);
    void showFirstBirds();
    void colorSuggestedBar(engine::Color3 color) const;

    // Set only while a mega win popup is awaited. A new round or the popup's own end empties it,
    // whichever comes first.
    StrongPointer<RezEvaroMegaWinPopupLayer> megaWinPopup;
    // Weak, because the game's layer owns the sign as its child.
    WeakPointer<RezEvaroWinTable> winTable;
};
