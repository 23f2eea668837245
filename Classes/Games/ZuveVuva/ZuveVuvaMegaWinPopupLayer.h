/*
 * Mega win popup that owns no nuggets itself: it holds a weak pointer to the layer that throws
 * them.
 */
#pragma once

#include "Classes/GUI/Popups/CCBMegaWinPopupLayer.h"

class ThrowingBoardsLayer;

/// Nuggets rain to both sides while the win counts up.
class ZuveVuvaMegaWinPopupLayer : public CCBMegaWinPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(ZuveVuvaMegaWinPopupLayer)
    using CCBMegaWinPopupLayer::init;
    // Fixes the evolution stage to None; the using declaration keeps the base overloads, which
    // this one would hide.
    bool init(double win, QuellarGameConfiguration* game, GameEventPopupLayerDelegate* delegate) {
        return init(win, game, CCBMegaWinEvolutionStage::None, delegate);
    }

    void createGUI() override;
    void updateGUI() override;
    void popupPresentationFinished() override;

private:
    WeakPointer<ThrowingBoardsLayer> gold;
};
