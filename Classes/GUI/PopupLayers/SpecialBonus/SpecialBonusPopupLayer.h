#pragma once

#include "Classes/GUI/PopupLayers/Abstract/GUIConfigurablePopupLayer.h"
#include "Classes/Utils/InterfacedPointers.h"

class Product;

class SpeedBonusPopupLayerDelegate {
public:
    virtual ~SpeedBonusPopupLayerDelegate() = default;
    /// Has to ask the server for the prize.
    virtual void spinningStarted() = 0;
    virtual void speedBonusCloseClicked() = 0;
    /// The player has another spin.
    virtual void speedBonusPlayAgain() = 0;
};

/// The prize wheel of the special bonus. The owner tells where it has to stop, and what the prize is multiplied by.
class SpecialBonusPopupLayer : public GUIConfigurablePopupLayer {
public:
    /// Null when there is no such popup.
    static SpecialBonusPopupLayer* create();

    SpeedBonusPopupLayerDelegate* getDelegate() const { return delegate.getInterface(); }
    void setDelegate(SpeedBonusPopupLayerDelegate* newDelegate) { delegate = newDelegate; }
    /// Offered before the wheel spins.
    virtual void setPreSpinProduct(Product* product) = 0;
    /// The offer of another spin follows.
    virtual void setHasQuellarSpinBonus(bool has) = 0;

    virtual void stopWheelSpinningAtIndex(int index) = 0;
    virtual void setTotalWin(double win) = 0;
    virtual void setLotteryWinValue(long long win) = 0;
    virtual void setMultiplier(long long multiplier) = 0;
    virtual void setLotteryMultiplier(int multiplier) = 0;
    /// Counted from 1.
    virtual void stopExtraMultiplierSpinningAtIndex(int position) = 0;

    virtual void setShouldAutoSpin(bool should) = 0;
    virtual void resetStateAndAnimations() = 0;

private:
    WeakInterface<SpeedBonusPopupLayerDelegate> delegate;
};
