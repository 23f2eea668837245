#pragma once

#include "Classes/Play/Popups/PictureWinPopupLayer.h"

/// The professor, or his assistant for smaller ones, between bats and coins.
extern const PictureWinPopup vuvividovOvuvMegaWinPopup;
extern const PictureWinPopup vuvividovOvuvBigWinPopup;
