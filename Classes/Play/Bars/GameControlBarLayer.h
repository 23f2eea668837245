#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Play/Bars/GameControlBarProtocols.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

/// What the win field has to show.
enum class GameControlBarWinState {
    Idle,
    Spin,      // a round runs
    Win,       // a win in full
    WinShort,  // a win with its short form
};

/// The strip of controls below a game: what the player has, bets and wins, and the buttons to play.
///
/// It knows nothing of the game. It tells its delegate of every press, and shows what the scene writes into it. Where a
/// bar lacks a button or a label, whatever concerns that does nothing.
class GameControlBarLayer : public BaseLayer {
public:
    virtual GameControlBarLayerDataSource* getDataSource() const { return dataSource.getInterface(); }
    virtual void setDataSource(GameControlBarLayerDataSource* source) { dataSource = source; }
    virtual GameControlBarLayerDelegate* getDelegate() const { return delegate.getInterface(); }
    virtual void setDelegate(GameControlBarLayerDelegate* newDelegate) { delegate = newDelegate; }

    // ---- The controls

    virtual void activateUI() = 0;
    virtual void deactivateUI() = 0;
    /// The player may only ask for the next round.
    virtual void activateUIRestrictedly() = 0;
    virtual void deactivateUIinPayTableMode();
    virtual void enablePayTableButton() = 0;
    virtual void disableMaxLinesButton() {}
    /// Their number can't be changed, and the buttons look like it.
    virtual void fixLines() {}
    virtual void setIncreaseBetEnabled(bool enabled) { increaseBetEnabled = enabled; }
    virtual void setDecreaseBetEnabled(bool enabled) { decreaseBetEnabled = enabled; }
    virtual bool getIncreaseBetEnabled() const { return increaseBetEnabled; }
    virtual bool getDecreaseBetEnabled() const { return decreaseBetEnabled; }
    virtual void setControlsVisible(bool) {}
    virtual void setPlayButtonVisible(bool visible);
    virtual void setStopButtonVisible(bool visible);
    bool isStopButtonAvailable() const { return getStopButton() != nullptr; }
    void setStopButtonDisabled();
    /// Gives a button of the bar's menu another receiver.
    virtual void setButtonTarget(int tag, engine::Object* target, engine::ObjectSelector selector);

    virtual bool isAutoplayEnabled() const { return autoplayEnabled; }
    virtual void setAutoplayEnabled(bool enabled) { autoplayEnabled = enabled; }
    virtual void setAutoPlayStopButtonEnabled(bool enabled) = 0;
    virtual void hideAutoplayPanel() = 0;

    // ---- The fields; null is the empty text

    virtual void updateBalance(const engine::String* text);
    virtual void animateBalance(engine::Action* action);
    virtual void updateNumLines(const engine::String* text);
    virtual void updateBet(const engine::String* text);
    virtual void updateTotalBet(const engine::String* text);
    virtual void updateWin(const engine::String* text);
    virtual void updateShortWin(const engine::String*) {}
    /// Counts the win up, or shows its end at once where the game wants no animation.
    virtual void animateWin(engine::IntervalAction* action, double delay);
    virtual void updateAutoPlay(const engine::String* text);
    virtual void updateFastPlayMode(bool /*on*/) {}
    virtual void updateWinState(GameControlBarWinState, bool /*longForm*/) {}
    virtual void setMaxBetIndicatorEnabled(bool) {}

    virtual void runAnimations() {}
    virtual void stopAnimations() {}
    virtual void animateBoosterMultiplier() {}

    // ---- Places for others; points are those on the screen

    virtual engine::Point getTopLeftPlayButtonPointInWorldSpace() const { return {}; }
    virtual engine::Point getWinLabelPosition() = 0;
    virtual engine::Point getPlayButtonPosition() const = 0;
    virtual engine::Point getMaxBetPresentationPoint() const = 0;
    virtual engine::Point getMaxTotalBetPresentationPoint() const = 0;
    virtual void adjustMaxBetPresentationPoint(engine::Point /*offset*/) {}
    virtual void adjustMaxTotalBetPresentationPoint(engine::Point /*offset*/) {}
    virtual engine::Point getLinesPresentationPoint() const { return {}; }
    virtual engine::Point getControlPointForSocialCashback() const { return {}; }
    virtual engine::Node* getNodeForLaunchingSocialPoints() const { return getPlayButton(); }
    virtual engine::Node* getTotalBetTitle() const { return nullptr; }
    virtual engine::Label* getWinAmountLabel() const { return nullptr; }
    virtual engine::Node* getMaxTotalBetPositionNode() const { return nullptr; }
    virtual engine::Node* getChallengesLayer() const { return nullptr; }
    virtual engine::MenuItem* getPlayButton() const { return nullptr; }
    virtual engine::MenuItem* getStopButton() const { return nullptr; }
    virtual engine::Node* getPlayButtonTitle() const { return nullptr; }
    virtual engine::Node* getStopButtonTitle() const { return nullptr; }

    // ---- The presses

    virtual void play(engine::Object* = nullptr);
    virtual void stop(engine::Object* = nullptr);
    virtual void pressAutoPlayStopButton(engine::Object* = nullptr);
    virtual void pressAutoPlayButton(engine::Object* = nullptr);
    virtual void pressAutoStopButton(engine::Object* = nullptr);
    virtual void checkFastPlay(engine::Object* = nullptr);
    void increaseLines(engine::Object* = nullptr);
    void decreaseLines(engine::Object* = nullptr);
    void increaseBet(engine::Object* = nullptr);
    void decreaseBet(engine::Object* = nullptr);
    void switchPayTableVisibility(engine::Object* = nullptr);
    void pressMaxLinesButton(engine::Object* = nullptr);
    void pressMaxBetButton(engine::Object* = nullptr);
    void increaseAutoPlayRoundsCount(engine::Object* = nullptr);
    void decreaseAutoPlayRoundsCount(engine::Object* = nullptr);

    static void setButtonsEnabled(const engine::Array* buttons, bool enabled);
    static float getPlayRestrictionDelay() { return 0.3f; }

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    void createGUI() override;
    void deleteGUI() override;

protected:
    // The bar's own labels; subclasses find them.
    WeakPointer<engine::Label> balanceLabel;
    WeakPointer<engine::Label> linesLabel;
    WeakPointer<engine::Label> betLabel;
    WeakPointer<engine::Label> totalBetLabel;
    WeakPointer<engine::Label> winLabel;
    WeakPointer<engine::Label> autoPlayRoundsLabel;

private:
    using Answer = void (GameControlBarLayerDelegate::*)();
    void tell(Answer answer) const;
    /// Two presses that start a round, right after each other, are one.
    void tellOnce(Answer answer);
    void disablePlayButtonsTemporarily();
    void enablePlayButtons(float) { playButtonsEnabled = true; }

    WeakInterface<GameControlBarLayerDataSource> dataSource;
    WeakInterface<GameControlBarLayerDelegate> delegate;
    bool autoplayEnabled = false;
    bool playButtonsEnabled = true;
    bool increaseBetEnabled = true;
    bool decreaseBetEnabled = true;
};
