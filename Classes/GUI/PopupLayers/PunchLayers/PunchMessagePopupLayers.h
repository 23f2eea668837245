#pragma once

#include "Classes/GUI/PopupLayers/PunchLayers/BasePunchProgramPopupLayer.h"

// Notices about the periods of the active card

/// The final period of the card has begun.
class PunchMessageActivatedPopupLayer : public BasePunchProgramPopupLayer {
public:
    static PunchMessageActivatedPopupLayer* create(PunchProgramPopupDelegate* delegate);
};

/// The card got more time.
class PunchMessageExtendedPopupLayer : public BasePunchProgramPopupLayer {
public:
    static PunchMessageExtendedPopupLayer* create(PunchProgramPopupDelegate* delegate);
};

/// A purchase keeps the card alive.
class PunchMessageLastChancePopupLayer : public BasePunchProgramPopupLayer {
public:
    static PunchMessageLastChancePopupLayer* create(PunchProgramPopupDelegate* delegate);
};

/// The card's standard period ends soon.
class PunchMessageNoticePopupLayer : public BasePunchProgramPopupLayer {
public:
    static PunchMessageNoticePopupLayer* create(PunchProgramPopupDelegate* delegate);
};
