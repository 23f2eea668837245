#pragma once

#include "Classes/GUI/PopupLayers/PunchLayers/BasePunchProgramPopupLayer.h"

/// The player picks the collection of his next card.
class PunchCollectionWinExtraPopupLayer : public BasePunchProgramPopupLayer {
public:
    static PunchCollectionWinExtraPopupLayer* create(PunchProgramPopupDelegate* delegate);
};
