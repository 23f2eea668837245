/*
 * Plays both roles that a control bar needs from its game: as data source it reports a fixed size
 * of 960 by 640, and as delegate it adds a letter to told for a press. Presses with an empty body
 * leave no trace, so told holds only play, stop, bet and autoplay commands, in the order of their
 * arrival.
 */
#pragma once

#include "Classes/Play/Bars/GameControlBarLayer.h"

/// A game as its control bar sees it, and the presses that it was told of.
struct ControlledGame : engine::Object, GameControlBarLayerDataSource, GameControlBarLayerDelegate {
    engine::Size getSize() const override { return {960, 640}; }
    engine::Size getLayoutSize() const override { return {960, 640}; }
    bool useControlBarPositioningCorrection() const override { return false; }
    bool controlBarUseUnifiedDesign() const override { return false; }
    bool isWinLabelAnimationAllowed() const override { return animatesWins; }

    void play() override { told += 'p'; }
    void stop() override { told += 's'; }
    void increaseLines() override {}
    void decreaseLines() override {}
    void increaseBet() override { told += '+'; }
    void decreaseBet() override { told += '-'; }
    void switchPayTableVisibility() override {}
    void pressMaxLinesButton() override {}
    void pressMaxBetButton() override { told += 'm'; }
    // Five or more digits halve the font, so a label of size 20 shrinks to 10.
    float getFontModifierForNumberOfDigits(unsigned digits) override { return digits > 4 ? 0.5f : 1; }
    void autoPlay() override { told += 'a'; }
    void autoStop() override { told += 'x'; }
    void switchFastPlayMode() override {}
    void increaseAutoPlayRoundsCount() override {}
    void decreaseAutoPlayRoundsCount() override {}

    // While this is false, the bar must show a win at once instead of counting up to it.
    bool animatesWins = false;
    std::string told;
};
