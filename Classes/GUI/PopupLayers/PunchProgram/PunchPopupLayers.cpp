/*
 * Defines create for the punch programme's popups, each returning null, with a macro for those
 * that take only the programme's delegate.
 */
#include "Classes/GUI/PopupLayers/PunchProgram/PunchPopupLayers.h"

#include "Engine/Base/Unfinished.h"

// Written out because it takes a coupon and a different delegate than the macro's popups.
PunchAddedPopupLayer* PunchAddedPopupLayer::create(GameCoupon*, ClaimCouponPopupLayerDelegate*) {
    UNFINISHED("the popup of a new stamp");
    return nullptr;
}

// #Class puts the class name into the text, as in "the PunchRafflePopupLayer".
#define UNFINISHED_POPUP(Class)                                    \
    Class* Class::create(PunchProgramPopupDelegate*) {             \
        UNFINISHED("a popup of the punch programme, the " #Class); \
        return nullptr;                                            \
    }

UNFINISHED_POPUP(PunchCollectionPopupLayer)
UNFINISHED_POPUP(PunchHowToCollectPopupLayer)
UNFINISHED_POPUP(PunchMegaPrizePopupLayer)
UNFINISHED_POPUP(PunchMessageActivatedPopupLayer)
UNFINISHED_POPUP(PunchMessageExtendedPopupLayer)
UNFINISHED_POPUP(PunchMessageLastChancePopupLayer)
UNFINISHED_POPUP(PunchMessageNoticePopupLayer)
UNFINISHED_POPUP(PunchRafflePopupLayer)
UNFINISHED_POPUP(PunchStatusCardPopupLayer)
UNFINISHED_POPUP(PunchErrorCodePopupLayer)
