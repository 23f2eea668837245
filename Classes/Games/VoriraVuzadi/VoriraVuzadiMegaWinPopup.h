#pragma once

#include "Classes/Play/Popups/PictureWinPopupLayer.h"

/// Coins burst from the temple's idol.
extern const PictureWinPopup voriraVuzadiMegaWinPopup;
