/*
 * Adds a farm scene to the big win popup, and an init that leaves out the evolution stage by
 * passing None.
 */
#pragma once

#include "Classes/GUI/Popups/CCBMegaWinPopupLayer.h"

/// The animals of the farm rejoice with the player.
class VovuZoruvaMegaWinPopupLayer : public CCBMegaWinPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(VovuZoruvaMegaWinPopupLayer)
    using CCBMegaWinPopupLayer::init;
    // Declaring this overload would hide the inherited ones, including the one it calls, without
    // the using line.
    bool init(double win, QuellarGameConfiguration* game, GameEventPopupLayerDelegate* delegate) {
        return init(win, game, CCBMegaWinEvolutionStage::None, delegate);
    }
    void popupPresentationFinished() override;
};
