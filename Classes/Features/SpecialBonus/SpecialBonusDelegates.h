#pragma once

class SpeedBonusPopupLayerDelegate {
public:
    virtual ~SpeedBonusPopupLayerDelegate() = default;
    /// Has to ask the server for the prize.
    virtual void spinningStarted() = 0;
    virtual void speedBonusCloseClicked() = 0;
    /// The player has another spin.
    virtual void speedBonusPlayAgain() = 0;
};

class QuellarSpinPostOfferPopupDelegate {
public:
    virtual ~QuellarSpinPostOfferPopupDelegate() = default;
    /// Has to ask the server for the prize.
    virtual void didStartSpiningQuellarSpinPostOfferPopup() = 0;
    virtual void didCloseQuellarSpinPostOfferPopup() = 0;
};
