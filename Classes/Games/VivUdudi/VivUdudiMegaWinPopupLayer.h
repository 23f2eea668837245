#pragma once

#include "Classes/Play/Popups/PictureWinPopupLayer.h"

/// Coins fly from the middle, and the title swells.
extern const PictureWinPopup vivUdudiMegaWin;
