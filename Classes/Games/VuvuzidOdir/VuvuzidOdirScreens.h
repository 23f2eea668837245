#pragma once

#include "Classes/Play/PicturePreloadSceneLayer.h"
#include "Classes/Play/Popups/PictureWinPopupLayer.h"

/// A ship sails past.
extern const PicturePreload vuvuzidOdirPreload;
/// Coins jump out of a treasure.
extern const PictureWinPopup vuvuzidOdirMegaWinPopup;
