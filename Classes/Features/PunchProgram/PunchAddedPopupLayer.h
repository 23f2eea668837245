#pragma once

#include "Classes/Features/PunchProgram/FramedPunchPopupLayer.h"
#include "Classes/Model/Player/GameCoupon.h"

/// A claimed coupon has brought punches. Both buttons lead on to the card when there is something new on it.
class PunchAddedPopupLayer : public FramedPunchPopupLayer {
public:
    /// Without a coupon it is one punch.
    static PunchAddedPopupLayer* create(GameCoupon* coupon, PunchProgramPopupDelegate* delegate);

    LAZY_NODE(engine::Node, PopupBackground1Sprite)
    LAZY_NODE(engine::Node, PopupBackground2Sprite)
    LAZY_NODE(engine::Node, PopupBackground3Sprite)
    LAZY_NODE(engine::MenuItem, CollectButton)
    LAZY_NODE(engine::Node, CollectCCB)

    void createGUI() override;
    void closeClicked(engine::Object* sender) override;
    void collectClicked(engine::Object* sender);

    PLAIN_OBJECT(GameCoupon, Coupon)
};
