#pragma once

#include "Classes/Games/Shared/CollectedCashback.h"
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// The server collects coins for the player over his rounds, and a label shows how much they are by now. A symbol pays
/// them out: it moves, a popup tells how much it was, and the label begins anew.
///
/// A game that pays them in another way has its own handleCashBack().
class CashbackSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    CashbackSceneLayer();

    // ---- The collected coins

    virtual engine::Label* getCollectedCashLabel() const = 0;
    GAME_SETTING(engine::String*, getAccumulatedCashbackFormat, getString, engine::String::create("%s"), "Game",
                 "JackpotCashBackFeature", "AccumulatedCashbackFormat")
    GAME_SETTING(float, getCashValueRisingDuration, getFloat, 0.6f, "Game", "JackpotCashBackFeature",
                 "CashValueRisingDuration")
    /// Longer numbers are shortened.
    virtual unsigned short getMaxLengthForJackpot() const { return 7; }
    long long getCollectedCashbackFromLastResponse() const;
    /// The number without what the format has around it.
    virtual engine::String* formatCashValue(double value) const;
    virtual engine::String* formatAccumulatedCashbackValue(double value) const;
    /// False when nothing has changed.
    virtual bool updateCollectedCasback();
    void resetCollectedCasback();

    // ---- They are paid out

    void handleCashBack() override { showCashbackAnimation(); }
    /// Single lines don't begin when this comes next.
    bool needToProceedAnimation(int iteration) override;
    /// The symbol that does it.
    virtual engine::String* getCashbackIconName() const { return getSymbolName("Cashback"); }
    virtual Pairs* getCashbackCells() const { return getCoordinates(getCashbackIconName()); }
    virtual long long getCashbackToPay() const { return getCollectedCashbackFromLastResponse(); }
    void showCashbackAnimation();
    /// In place of the symbol; may be null.
    virtual engine::Node* createCashbackAnimation() { return nullptr; }
    virtual float getCashbackAnimationDuration() const { return getLineDrawerBlinkStayDuration(); }
    virtual BaseGameEventPopupLayer* createCashbackPopup(double /*amount*/) { return nullptr; }
    virtual int getCashbackPopupTag() const { return 25; }
    virtual void showCashbackPopup(float = 0);
    /// Seconds until the player has them.
    virtual float getUpdatingCashbackBalanceDelay() const { return 0.8f; }
    void updateBalanceFromCashback(float) { payout.pay(); }
    /// The popup is gone, and the round goes on after this.
    virtual void didShowCashback() { resetCollectedCasback(); }
    virtual void finishCashback() { didHandleCashBack(); }

    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;

    // ---- Symbols

    /// By what follows the game's prefix.
    engine::String* getSymbolName(const char* name) const;
    /// Where wild cards multiply wins, theirs shows by how much: "WildCardX3".
    engine::String* getPictureName(const GameLottery* symbol) const override;
    engine::String* getRandomIconName(int reel) const override;
    /// Of those that pass by in free rounds.
    GAME_SETTING(engine::Array*, getIconNamesScatter, getArray, nullptr, "Game", "SlotMachine", "IconNamesScatter")
    Pairs* getCoordinatesForIconWithReel(const engine::String* name, int reel) const {
        return getCoordinates(name)->selectAllWhereFirstIs(reel);
    }

    void createGUI() override;
    void didStartNewRound() override;
    void stopRoundAnimation() override;

protected:
    /// False when the label shows so many already.
    bool countCollectedCashbackTo(long long amount) {
        return collectedCashback->show(amount, getCollectedCashLabel(), getCashValueRisingDuration());
    }
    /// Over the cell. Null shows nothing.
    void showOverSymbol(engine::Node* animation, int reel, int row);
    void showInPlaceOfSymbols(const Pairs* cells, engine::Node* (CashbackSceneLayer::*create)());
    /// Into the layer that they have in common. It is placed as the machine is.
    virtual void addSymbolAnimation(engine::Node* animation) {
        getLotteryAppearedAnimationLayer()->addChild(animation);
    }
    virtual void clearSymbolAnimations() { getLotteryAppearedAnimationLayer()->removeAllChildren(); }
    static long long multiplierOf(const GameLottery* wildCard);
    static engine::String* getNameOfMultiplier(const engine::String* wildCard, long long multiplier);

private:
    void endCashback();

    StrongPointer<CollectedCashback> collectedCashback;
    CashbackPayout payout;
};
