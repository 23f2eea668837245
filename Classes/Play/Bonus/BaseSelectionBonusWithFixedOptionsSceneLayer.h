#pragma once

#include "Classes/Play/Bonus/BaseGameBonusSceneLayer.h"

/// An operation, and the same after so many seconds.
#define COMPLETION(name, next)                           \
    void name() {                                        \
        next;                                            \
    }                                                    \
    void name(float delay) {                             \
        runSelectorWithDelay(&Self::name##Later, delay); \
    }                                                    \
                                                         \
private:                                                 \
    void name##Later(float) {                            \
        name();                                          \
    }                                                    \
                                                         \
public:

/// The base of bonus games whose layout has a page for each step, with an item for each option. The option that the
/// server has marked comes to the place of the item that the player touches. A multiplier leads to the next page;
/// anything else ends the game.
///
/// Between all that a game can show animations: each show…() and animate…() hook ends in the handle…Complete() that
/// belongs to it, at once or after a delay. Until a game overrides a hook, it goes straight on.
class BaseSelectionBonusWithFixedOptionsSceneLayer : public BaseGameBonusSceneLayer {
public:
    BONUS_PAGE(BackgroundLayer)
    BONUS_PAGE(BackgroundOverlayLayer)
    BONUS_PAGE(AnimationLayer)
    BONUS_PAGE(WelcomeLayer)
    BONUS_PAGE(CongratulationsLayer)
    BONUS_PAGE(GameOverlayLayer)
    PLAIN_OBJECT(engine::Array, GameLayers)  // a page for each step
    PLAIN_OBJECT(BonusStep, CurrentBonusStep)
    PLAIN_OBJECT(GameLottery, SelectedLottery)
    PLAIN_OBJECT(engine::Label, WinLabel)

    // ---- What the game says and shows

    virtual void inflatePagesToLayers() = 0;
    virtual int getOptionsCount() const { return 5; }
    /// How many tags an item has in the layout.
    virtual int getOptionStatesCount() const { return 1; }
    /// All items of the step are to be seen again.
    virtual void resetCurrentGameplayPage();
    virtual void animateSelectionResult() = 0;
    virtual void animateStepExit() = 0;
    virtual void animateStepEnter() = 0;
    virtual void showLaunchAnimation() { showWelcomePage(); }
    virtual void showGameplayStartAnimation() { startGameplay(); }
    virtual void showGameplayEndAnimation() { showCongratulationAnimation(); }
    virtual void showCongratulationAnimation() { showGameResultScreen(); }
    virtual void showExitAnimation() { exitGame(); }
    virtual void updateDisplayedWinValue() { setText(getWinLabel(), constructTotalWinValue()); }

    virtual void onInitialized() {}
    virtual void onWellcomeScreenShown() {}
    virtual void onGameplayScreenShown() {}
    virtual void onCongratulationScreenShown() { locateShareCheckbox(getCongratulationsLayer()); }
    virtual void onAnimatingResultComplete() {}
    virtual void onAnimatingStepExitComplete() {}
    virtual void onAnimatingStepEnterComplete() {}

    // ---- What it calls when an animation is over, or to be over after so many seconds

    using Self = BaseSelectionBonusWithFixedOptionsSceneLayer;
    COMPLETION(handleLaunchAnimatingComplete, showWelcomePage())
    COMPLETION(handleGameplayStartAnimatingComplete, startGameplay())
    COMPLETION(handleGameplayEndAnimatingComplete, showCongratulationAnimation())
    COMPLETION(handleCongratulationAnimatingComplete, showGameResultScreen())
    COMPLETION(handleExitGameAnimatingComplete, exitGame())
    COMPLETION(handleAnimatingResultComplete, leaveResult())
    COMPLETION(handleAnimatingStepExitComplete, leaveStep())
    COMPLETION(handleAnimatingStepEnterComplete, onAnimatingStepEnterComplete())
    /// All but that of the selected option.
    COMPLETION(enableAllItemsForCurrentBonusStepItems, setItemsEnabled(true))
    void disableAllItemsForCurrentBonusStepItems() { setItemsEnabled(false); }
    void runSelectorWithDelay(engine::TimerSelector selector, float delay) { scheduleOnce(selector, delay); }

    // ---- Items; null where the page has none

    int getCurrentBonusStepIndex() const { return getStepIndex(getCurrentBonusStep()); }
    /// -1 without a selected option.
    int getCurrentOptionIndex() const;
    /// The tag of an option's node among those that begin at `first`.
    int getNodeTag(int first, int option, int step) const { return first + option + step * getTagsPerStep(); }
    int getOptionNodeTag(int option, int step) const;
    // By the item's tag; below 0 for another node.
    int calculateOptionIndexFromSelectedItem(const engine::Node* item) const;
    int calculateBonusStepIndexFromSelectedItem(const engine::Node* item) const;
    engine::SpriteMenuItem* getOptionNode(int option, int step) const;
    engine::SpriteMenuItem* getOptionNodeForLotteryFromCurrentStep(const GameLottery* option) const;
    engine::SpriteMenuItem* getOptionNodeForSelectedLottery() const;
    /// What the item stands for.
    GameLottery* getSelectedGameLottery(const engine::Node* item) const;

    // ---- Pages

    engine::Layer* getGameplayLayerForCurrentStep() const;
    engine::Layer* searchGameplayLayerForStep(int index) const;
    void showGameplayLayerForStep(const BonusStep* step);
    void showGameplayLayerForCurrentStep() { showGameplayLayerForStep(getCurrentBonusStep()); }
    void setAllGameplayPagesVisible(bool visible);
    void hideAllPages();
    void showWelcomePage();
    void startGameplay();
    void showCongratulationsPage();
    void showGameResultScreen();

    void startGameClicked(engine::Object* button);
    void gameItemClicked(engine::Object* item);
    void backToGameClicked(engine::Object* button);
    void handleItemSelection(engine::Node* item);

    /// An earlier visit has left nothing but the summary.
    virtual bool isOver() const { return isBonusSettled() || wasLastPickMade(); }
    void createGUI() override;

private:
    void bindButtons();
    void recoverWinValue();
    void setItemsEnabled(bool enabled);
    void leaveResult();
    void leaveStep();
    int getTagsPerStep() const { return getOptionStatesCount() * getOptionsCount(); }
    bool hasSelectedMultiplier() const { return getSelectedLottery() && getSelectedLottery()->isMultiplier(); }
};

#undef COMPLETION
