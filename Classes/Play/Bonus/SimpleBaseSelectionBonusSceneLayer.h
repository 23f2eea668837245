#pragma once

#include "Classes/Play/Bonus/EnemyObjectDelegate.h"
#include "Classes/Play/Bonus/PagedBonusSceneLayer.h"

/// The base of bonus games with one pick in each step. Whatever the player touches brings the option that the server
/// has marked. A multiplier leads to the next step; anything else ends the game.
///
/// A game starts its items in startGameplay() and onBonusStepActivated(). An item that is touched goes to
/// gameplayElementClicked(), which doesn't guard against a second touch; once the option is shown, the game calls
/// handleAnimatingResultComplete().
class SimpleBaseSelectionBonusSceneLayer : public PagedBonusSceneLayer, public EnemyObjectDelegate {
public:
    /// The buttons' tags in the menus of their pages.
    struct ButtonTags {
        int start, back;
    };
    SimpleBaseSelectionBonusSceneLayer()
        : SimpleBaseSelectionBonusSceneLayer(
              {.win = 5000, .summaryWin = 5201, .summaryCalculation = 5202, .summaryDescription = 5203},
              {.start = 5100, .back = 5200}) {}
    SimpleBaseSelectionBonusSceneLayer(const LabelTags& labels, const ButtonTags& buttons)
        : PagedBonusSceneLayer(labels), buttons(buttons) {}

    virtual void startGameplay() {}
    virtual void onBonusStepActivated() {}
    virtual void onWelcomeScreenHidden() {}
    virtual void onWelcomeButtonPressed() {}
    virtual void onCongratulationButtonPressed() {}
    virtual void recoverWinValue();
    /// An earlier visit has left nothing but the summary.
    virtual bool isOver() const { return isBonusSettled() || wasLastPickMade(); }
    /// Seconds from the pick until the label counts its win.
    virtual float getWinLabelDelay() const { return 0; }

    virtual void gameplayElementClicked(engine::Object* item) { handleSelection(static_cast<engine::Node*>(item)); }
    /// Answers whether the pick counts; without a connection it doesn't.
    bool handleSelection(engine::Node* item);
    void handleAnimatingResultComplete(float delay);
    void proceedToNextBonusStep() { activateNextStep(); }
    void proceedToGameplay(float delay);
    /// Adds what the pick has brought, and counts the label up.
    void updateWinValue(engine::Node* item, float delay);
    /// Writes the win into its label.
    void updateWinValue();
    /// What an option shows: its prize, or that the game is over.
    static std::string describeOption(const GameLottery* option);

    // The buttons are found by their tags; games with others wire them here.
    void setTargetOfStartGameplayButton(engine::MenuItem* button);
    void setTargetOfBackToGameButton(engine::MenuItem* button);
    void startGameplayClicked(engine::Object* button = nullptr);
    void backToGameClicked(engine::Object* button = nullptr);
    virtual engine::Menu* getWelcomeMenu() const;
    virtual engine::Menu* getCongratulationsMenu() const;

    void onDestroyComplete(EnemyObject*) override {}
    void onSelected(EnemyObject*) override {}
    void createGUI() override;
    void initClickListeners() override;
    void hideWelcomePage() override;
    void onCongratulationScreenShown() override { locateShareCheckbox(getCongratulationsLayer()); }

private:
    void openGameplay(float);
    void leaveStep(float);

    const ButtonTags buttons;
};
