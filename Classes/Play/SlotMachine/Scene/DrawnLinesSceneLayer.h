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
    /// The outer points lie so far inside the machine, and the line goes on so far beyond them.
    struct LineEnds {
        float inset;
        float beyond;
    };
    /// From cell to cell. `narrowing` is by how much the reels are narrower together than the machine.
    engine::Sprite* drawLine(const WinningLine* line, LineEnds ends, float narrowing = 0);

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
