#pragma once

#include "Classes/Play/Bonus/PagedBonusSceneLayer.h"

/// The base of bonus games in which several picks belong together. The player touches items of a menu, and each touch
/// brings the step's next option, in the server's order. Once that has been shown, the game calls proceedToNextRound();
/// shouldStartNewRound() says whether the step goes on.
///
/// A page with multipliers may offer a second kind of pick. The game makes its result the selected multiplier, which
/// counts for the whole win, also when it is 0.
class MultipliedGroupSelectionBonusSceneLayer : public PagedBonusSceneLayer {
public:
    MultipliedGroupSelectionBonusSceneLayer() : PagedBonusSceneLayer(LabelTags{}) {}

    PLAIN_VALUE(int, SelectedMultiplier, 0)
    PLAIN_OBJECT(engine::MenuItem, SelectedButton)  // of the last pick, not counting multipliers

    // ---- Pages

    BONUS_PAGE(MultiplierSelectionLayer)
    void inflatePagesToLayers() override = 0;
    void onPrepareUIComplete() override;

    /// The picks wait until the player has seen it.
    void showWelcomePage() override;
    void hideWelcomePage() override { hidePage(getWelcomeLayer()); }
    virtual void hideGameplayPage() { hidePage(getGameplayLayer()); }
    virtual void showMultiplierSelectionPage() { showPage(getMultiplierSelectionLayer()); }
    virtual void hideMultiplierSelectionPage() { hidePage(getMultiplierSelectionLayer()); }
    void showCongratulationsPage() override;
    void onCongratulationScreenShown() override { locateShareCheckbox(getCongratulationsLayer()); }

    // ---- Buttons

    void initClickListeners() override;
    BONUS_NODE(engine::Node, GameplayItemsMenu, GameplayLayer, "GameplayPage", "gameplayItemsMenuTagPath")
    BONUS_NODE(engine::Node, MultiplierItemsMenu, MultiplierSelectionLayer, "MultiplierSelectionPage",
               "multiplierItemsMenuTagPath")
    using Buttons = std::vector<engine::SpriteMenuItem*>;
    Buttons getSelectionItemButtonsArr() const { return getButtons(getGameplayItemsMenu()); }
    Buttons getMultiplierItemButtonsArr() const { return getButtons(getMultiplierItemsMenu()); }
    void setSelectionItemButtonsEnabled(bool enabled) { enable(getSelectionItemButtonsArr(), enabled); }
    void setMultiplierItemButtonsEnabled(bool enabled) { enable(getMultiplierItemButtonsArr(), enabled); }
    virtual void additionalConfigForEachSelectionBtn(engine::MenuItem*) {}
    virtual void additionalConfigForEachMultiplierBtn(engine::MenuItem*) {}

    virtual void startButtonClicked(engine::Object* button);
    virtual void selectionItemClicked(engine::Object* button);
    virtual void multiplierItemClicked(engine::Object*) { handleItemSelection(); }
    virtual void exitButtonClicked(engine::Object*) { onExitButtonClicked(); }
    virtual void onExitButtonClicked();

    // ---- Picks

    virtual void onGameplayStarted() {}
    /// Answers whether the pick counts. Without a connection, or an option for it, there is no selected one then.
    bool handleItemSelection();
    void proceedToNextRound();
    /// Asked with the last pick marked.
    virtual bool shouldStartNewRound() = 0;
    virtual void onNewRoundStarted() {}
    virtual float getDelayForProceedToNextBonusStep() { return 0; }
    /// After the last one comes the summary.
    void proceedToNextBonusStep();
    virtual void onNewStepStarted() {}

    void createGUI() override;
    /// None when all steps were played.
    void initCurrentBonusStep() override { setBonusStep(searchNextUnplayedStep()); }
    /// The first step's options are told by their places, the others by their numbers.
    void sendSettleBonus() override;

    // ---- The win

    double calculateWinSum() const override {
        return PagedBonusSceneLayer::calculateWinSum() * getSelectedMultiplier();
    }
    virtual engine::String* constructWinCalcValue() { return engine::String::create(); }
    virtual engine::String* constructWinCalcDescrValue();
    engine::Label* getCongratsWinLabel() const { return findSummaryNode<engine::Label>("congratsWinLabelTagPath"); }
    engine::Label* getCongratsWinCalcValueLabel() const {
        return findSummaryNode<engine::Label>("congratsWinCalcValueLabelTagPath");
    }
    engine::Label* getCongratsWinCalcDescrLabel() const {
        return findSummaryNode<engine::Label>("congratsWinCalcDescrLabelTagPath");
    }

    engine::String* constructWinCalculateValue() override { return constructWinCalcValue(); }
    engine::String* constructWinCalculateDescriptionValue() override { return constructWinCalcDescrValue(); }
    engine::Label* getCongratulationsWinLabel() const override { return getCongratsWinLabel(); }
    engine::Label* getCongratulationsWinCalculationLabel() const override { return getCongratsWinCalcValueLabel(); }
    engine::Label* getCongratulationsWinCalculationDescriptionLabel() const override {
        return getCongratsWinCalcDescrLabel();
    }

    BONUS_SOUND(getWelcomeSound, "bonus sound welcome page popup")
    BONUS_SOUND(getCongratulationsSound, "bonus sound congratulation page popup")
    BONUS_SOUND(getBackgroundSound, "bonus background sound mp3")

protected:
    /// On the summary page, by its key at "Bonus"/"CongratulationPage".
    template <class T = engine::Node>
    T* findSummaryNode(const char* key) const {
        return findNode<T>(getCongratulationsLayer(), "CongratulationsLayer", "CongratulationPage", key);
    }

private:
    static Buttons getButtons(const engine::Node* menu);
    static void enable(const Buttons& buttons, bool enabled);
    void leaveStep(float) { proceedToNextBonusStep(); }
};
