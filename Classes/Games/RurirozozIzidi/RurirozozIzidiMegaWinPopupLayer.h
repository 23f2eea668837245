/*
 * Extends the quiet popup for large wins by a delayed sound from the settings and by a movable
 * position.
 */
#pragma once

#include "Classes/Play/Popups/QuietMegaWinPopupLayer.h"

/// A phoenix cries soon after it has come. It can stand aside.
class RurirozozIzidiMegaWinPopupLayer : public QuietMegaWinPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(RurirozozIzidiMegaWinPopupLayer)

    GAME_SETTING(engine::String*, getPhoenixSoundFileName, getString, nullptr, "Game", "Popup", "MegaWin",
                 "PhoenixSoundFileName")
    PLAIN_VALUE(engine::Point, PopupLayerOffsets, {})

    engine::Point popupPosition() const override {
        // With the default offset of zero this is the base position; offsets set after creation
        // count from the next call.
        return QuietMegaWinPopupLayer::popupPosition() + getPopupLayerOffsets();
    }
    void popupPresentationFinished() override;

private:
    void playPhoenixSound(float);
};
