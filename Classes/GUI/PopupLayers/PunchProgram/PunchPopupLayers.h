/*
 * Declares the punch programme's popups, which share a base class and are made through a static
 * create.
 */
#pragma once

#include "Classes/GUI/PopupLayers/Abstract/BasePopupLayer.h"

// Names are enough here, as the declarations use only pointers to these types.
class ClaimCouponPopupLayerDelegate;
class GameCoupon;
class PunchProgramPopupDelegate;

// The popups of the punch programme

/// A purchase has brought a stamp.
class PunchAddedPopupLayer : public BasePopupLayer {
public:
    static PunchAddedPopupLayer* create(GameCoupon* coupon, ClaimCouponPopupLayerDelegate* delegate);
};

// Declares a class with nothing but create. A popup that needs other members or arguments has to
// be written out.
#define PUNCH_POPUP(Class)                                         \
    class Class : public BasePopupLayer {                          \
    public:                                                        \
        static Class* create(PunchProgramPopupDelegate* delegate); \
    };

// Each class listed here needs its create defined in the source file as well.
PUNCH_POPUP(PunchCollectionPopupLayer)
PUNCH_POPUP(PunchHowToCollectPopupLayer)
PUNCH_POPUP(PunchMegaPrizePopupLayer)
PUNCH_POPUP(PunchMessageActivatedPopupLayer)
PUNCH_POPUP(PunchMessageExtendedPopupLayer)
PUNCH_POPUP(PunchMessageLastChancePopupLayer)
PUNCH_POPUP(PunchMessageNoticePopupLayer)
PUNCH_POPUP(PunchRafflePopupLayer)
PUNCH_POPUP(PunchStatusCardPopupLayer)
PUNCH_POPUP(PunchErrorCodePopupLayer)

#undef PUNCH_POPUP
