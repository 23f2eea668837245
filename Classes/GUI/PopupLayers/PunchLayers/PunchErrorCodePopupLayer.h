#pragma once

#include "Classes/GUI/PopupLayers/PunchLayers/BasePunchProgramPopupLayer.h"

/// The server refused the last operation.
class PunchErrorCodePopupLayer : public BasePunchProgramPopupLayer {
public:
    static PunchErrorCodePopupLayer* create(PunchProgramPopupDelegate* delegate);
};
