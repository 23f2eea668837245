/*
 * Declares the popup of the collections, made through create with a delegate.
 */
#pragma once

#include "Classes/GUI/PopupLayers/PunchLayers/BasePunchProgramPopupLayer.h"

/// The collections and their cards.
class PunchCollectionPopupLayer : public BasePunchProgramPopupLayer {
public:
    // May return null, so check the result before use.
    static PunchCollectionPopupLayer* create(PunchProgramPopupDelegate* delegate);
};
