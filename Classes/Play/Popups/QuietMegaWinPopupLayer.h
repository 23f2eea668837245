#pragma once

#include "Classes/GUI/Popups/CCBMegaWinPopupLayer.h"

/// The popup for large wins of games that are loud enough: the amount counts up in silence unless the configuration
/// names a sound, and when the popup goes all sound effects end.
class QuietMegaWinPopupLayer : public CCBMegaWinPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(QuietMegaWinPopupLayer)
    using CCBMegaWinPopupLayer::init;
    bool init(double win, QuellarGameConfiguration* game, GameEventPopupLayerDelegate* delegate) {
        return init(win, game, CCBMegaWinEvolutionStage::None, delegate);
    }

    GAME_SETTING_OVERRIDE(engine::String*, getCounterSoundFileName, getString, nullptr, "Game", "Popup", "MegaWin",
                          "CounterSoundFileName")
    void onCloseOrDismiss() override;
};
