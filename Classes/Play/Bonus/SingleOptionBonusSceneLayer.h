#pragma once

#include "Classes/GUI/Popups/LayoutPopupLayer.h"
#include "Classes/Play/Bonus/BaseGameBonusSceneLayer.h"

/// The base of bonus games with one result, which the server has chosen in the first step.
///
/// They go through the same states: a game shows what happens in each, and ends it with the operation that begins with
/// "did". The result is settled at the end alone.
class SingleOptionBonusSceneLayer : public BaseGameBonusSceneLayer, public LayoutPopupLayerCustomAndroidBackDelegate {
public:
    /// Holds the main layout.
    PLAIN_OBJECT(engine::Layer, LayoutContainerLayer)
    virtual GameLottery* getOption() const;

    // ---- The states, in their order

    virtual void handleInitialization() { didHandleInitialization(nullptr); }
    virtual void didHandleInitialization(engine::Object*) { handleStateCompletion(); }
    virtual void showWelcomePopup();
    virtual void didShowWelcomePopup(engine::Object* sender);
    virtual void handleInteractions() { didHandleInteractions(nullptr); }
    virtual void didHandleInteractions(engine::Object*) { handleStateCompletion(); }
    virtual void handleAnimations();
    virtual void didHandleAnimations(engine::Object*) { handleStateCompletion(); }
    virtual void showSummaryPopup();
    virtual void didShowSummaryPopup(engine::Object* sender);
    /// Goes on to the next state.
    void handleStateCompletion();

    virtual engine::String* getSummaryPopupWinAmountString() = 0;
    virtual engine::String* getSummaryPopupWinFormulaString() = 0;
    virtual engine::String* getSummaryPopupWinFormulaDescriptionString() = 0;

    /// The scene lives on until the answer is here, since that updates the player.
    virtual void settleBonus();
    void onSettleBonusResponseReceived(SettleBonusResult* result) override;

    AbstractInterfaceProvider* createInterfaceProvider() override;
    void createGUI() override;
    void deleteGUI() override;
    /// Whatever takes a popup away does the same as its button.
    void androidBackClicked(LayoutPopupLayerCustomAndroidBack* popup) override;

protected:
    using PopupAnswer = void (SingleOptionBonusSceneLayer::*)(engine::Object*);
    /// The popup of this name, with a button that ends the state. Null where the configuration doesn't have both.
    LayoutPopupLayer* createPopup(const char* name, const char* buttonPath, PopupAnswer answer);
    /// A node of a popup, by its key at "Bonus"/"TagPath"; null where that isn't configured.
    engine::Node* findInPopup(const LayoutPopupLayer* popup, const char* key) const;
    /// Writes the texts of the summary; a game may count the win up.
    virtual void fillSummaryPopup(LayoutPopupLayer* popup);

private:
    AbstractInterfaceProvider* createProvider(const char* name) const;
    void dismissPopup();

    int stateIndex = 0;
    WeakPointer<LayoutPopupLayer> shownPopup;
    PopupAnswer popupAnswer = nullptr;
    StrongPointer<SingleOptionBonusSceneLayer> settling;  // itself, while it waits for the server
};
