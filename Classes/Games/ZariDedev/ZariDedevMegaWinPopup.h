#pragma once

#include "Classes/Play/Popups/PictureWinPopupLayer.h"

/// Three cats wave and bounce, and coins fly to both sides.
extern const PictureWinPopup zariDedevMegaWinPopup;
