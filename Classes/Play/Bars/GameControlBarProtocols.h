#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Forward.h"
#include "Engine/Math/Geometry.h"

/// What a control bar asks of its game. The scene is one.
class GameControlBarLayerDataSource {
public:
    virtual ~GameControlBarLayerDataSource() = default;

    virtual bool areSwipeGesturesAllowed() const { return true; }
    /// False lets every win jump to its final value.
    virtual bool isWinLabelAnimationAllowed() const { return true; }
    /// The scene's, and that of the layout that it was made from.
    virtual engine::Size getSize() const = 0;
    virtual engine::Size getLayoutSize() const = 0;
    virtual bool useControlBarPositioningCorrection() const = 0;
    virtual bool controlBarUseUnifiedDesign() const = 0;

    // Texts; null where the bar's own will do.
    virtual engine::String* getAutoPlayPanelPlayButtonTitle() { return nullptr; }
    virtual engine::String* getAutoPlayPanelStopButtonTitle() { return nullptr; }
    virtual engine::String* getCongratulatoryWinMessage() { return nullptr; }
};

/// Hears every press. The scene is one.
class GameControlBarLayerDelegate {
public:
    virtual ~GameControlBarLayerDelegate() = default;

    /// The bar has found its buttons and labels.
    virtual void didInitializeControlBar() {}
    virtual void play() = 0;
    virtual void stop() {}
    virtual void increaseLines() = 0;
    virtual void decreaseLines() = 0;
    virtual void increaseBet() = 0;
    virtual void decreaseBet() = 0;
    virtual void switchPayTableVisibility() = 0;
    virtual void pressMaxLinesButton() = 0;
    virtual void pressMaxBetButton() = 0;
    /// What the font of a bet with so many characters is multiplied by.
    virtual float getFontModifierForNumberOfDigits(unsigned digits) = 0;

    virtual void autoPlay() = 0;
    virtual void autoStop() = 0;
    virtual void setAutoplayPanelVisibility(bool /*visible*/) {}
    virtual void switchFastPlayMode() = 0;
    virtual void increaseAutoPlayRoundsCount() = 0;
    virtual void decreaseAutoPlayRoundsCount() = 0;
};
