#pragma once

#include "Classes/Play/SlotMachine/Scene/ConfiguredLinesSceneLayer.h"

/// Lines that are drawn, for games without pictures of them. Such a game answers drawLine() in getLine().
class DrawnLinesSceneLayer : public ConfiguredLinesSceneLayer {
public:
    GAME_SETTING(float, getLineWidth, getFloat, 5, "Game", "Line", "LineWidth")
    GAME_SETTING(float, getLineWidthSmooth, getFloat, 1, "Game", "Line", "LineWidthSmooth")
    GAME_SETTING(engine::Color4, getLineColorsSmooth, getColor4b, engine::Color4(0, 255, 0, 0), "Game", "Line",
                 "LineColorsSmooth")
    using Colors = std::vector<engine::Color4>;
    /// One for each line; chooseLineColor() gives those that the configuration lacks.
    virtual const Colors& getLineColors() const;
    struct LineLook {
        engine::Color4 core;
        engine::Color4 edge;
    };
    virtual LineLook getLineLook(const WinningLine* line) const;
    /// The outer points lie so far inside the box, and the line goes on so far beyond them.
    struct LineEnds {
        float inset = 0;
        float beyond = 0;
    };
    /// From cell to cell of the machine. A line that is read from the right has the way of the other one.
    engine::Sprite* drawLine(const WinningLine* line, LineEnds ends) {
        return drawLine(line, ends, {getSlotMachinePosition(), getSlotMachineSize()});
    }
    /// For games whose cells fill another box in the game layer.
    engine::Sprite* drawLine(const WinningLine* line, LineEnds ends, engine::Rect box);

protected:
    /// For the next line after those that have colours; drawn by lot here.
    virtual engine::Color4 chooseLineColor(const Colors& colors) const;
    /// In the line's colour through points in the box, which lies in the game layer.
    engine::Sprite* createLineSprite(const WinningLine* line, engine::Rect box,
                                     const std::vector<engine::Point>& points) const;

private:
    Colors lazyLineColors() const;

    LazyWrapper<Colors> lineColors;
};
