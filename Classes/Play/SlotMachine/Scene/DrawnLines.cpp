/*
 * Draws a winning line as a smooth stroke through the cells it passes. drawLine() turns the
 * configured places into points relative to the box, and createLineSprite() wraps them in a sprite
 * that stands at the box's origin. The colour comes from a list that is completed on first use and
 * shared by later drawings.
 */
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

#include <cstdlib>

#include "Classes/Play/SlotMachine/LineFastNode.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Random.h"

using engine::Array;
using engine::Point;
using engine::Size;
using engine::Sprite;
using engine::String;
using Scene = ConfigurableSlotMachineBasedSceneLayer;

Scene::Colors Scene::lazyLineColors() const {
    Colors colors;
    if (const auto* texts = getConfiguration()->getArray(nullptr, "Game", "Line", "LineColors"))
        for (const auto* text : texts->all<String>())
            colors.push_back(StringUtils::colorFromRGBA(StringUtils::stringToColor(text)));
    // The list grows with each turn, so an override of chooseLineColor() sees the colours chosen
    // so far and can tell from their number which line is next. Surplus colours from the
    // configuration are kept.
    while (static_cast<int>(colors.size()) < getLinesCount())
        colors.push_back(chooseLineColor(colors));
    return colors;
}

engine::Color4 Scene::chooseLineColor(const Colors&) const {
    // The remainder lies between 0 and 254, so it fits the byte.
    const auto random = [] { return static_cast<std::uint8_t>(engine::lrand48() % 255); };
    const std::uint8_t red = random(), green = random(), blue = random();
    return {red, green, blue};
}

const Scene::Colors& Scene::getLineColors() const {
    // Keeping the list matters for colours drawn by lot: a line would otherwise change its colour
    // with each drawing.
    return lazyAssignmentFunc(lineColors, this, &Scene::lazyLineColors);
}

/// Among the lines that are read from the left.
static std::size_t placeOf(const WinningLine* line) {
    return static_cast<std::size_t>(std::abs(line->getLineIndex())) - 1;
}

Scene::LineLook Scene::getLineLook(const WinningLine* line) const {
    const auto index = placeOf(line);
    // A line beyond the list gets a default colour instead of a read past the end.
    return {index < getLineColors().size() ? getLineColors()[index] : engine::Color4(), getLineColorsSmooth()};
}

Sprite* Scene::drawLine(const WinningLine* line, LineEnds ends, engine::Rect box) {
    const auto index = placeOf(line);
    const auto* places = getLineCoords() ? getLineCoords()->at<Array>(index) : nullptr;
    if (!places)
        REPORT_ASSERTION("Wrong line numbers!");
    const Size cell{box.size.width / static_cast<float>(getReelsCount()),
                    box.size.height / static_cast<float>(getVisibleRowsCount())};
    std::vector<Point> points;
    // Without places the loop doesn't run, and the sprite is created with no points.
    const int last = places ? static_cast<int>(places->count()) - 1 : -1;
    for (int reel = 0; reel <= last; ++reel) {
        const auto* place = places->at<String>(static_cast<std::size_t>(reel));
        const auto row = static_cast<float>(StringUtils::stringToPair(place).second);
        // With 5 reels in a box 500 wide and an inset of 10, the first point is at x = 10, the
        // second at 150 and the last at 490. Inner points lie in the middle of their cells.
        const float inCell = reel == 0 ? ends.inset : reel == last ? cell.width - ends.inset : cell.width / 2;
        points.push_back({cell.width * static_cast<float>(reel) + inCell,
                          cell.height * (row + 0.5f) + slotMachineGetReelPositionOffset(nullptr, reel).y});
    }
    // Continues the example above: 20 beyond adds points at x = -10 and 510, level with their
    // neighbours, so the line leaves the box horizontally.
    if (ends.beyond != 0 && !points.empty()) {
        points.insert(points.begin(), points.front() - Point{ends.beyond, 0});
        points.push_back(points.back() + Point{ends.beyond, 0});
    }
    return createLineSprite(line, box, points);
}

Sprite* Scene::createLineSprite(const WinningLine* line, engine::Rect box, const std::vector<Point>& points) const {
    auto* sprite = Sprite::create();
    // With the anchor in the corner, the points can stay relative to the box, wherever it lies in
    // the layer.
    sprite->setAnchorPoint(0, 0);
    sprite->setPosition(box.origin);
    sprite->setContentSize(box.size);
    const auto [core, edge] = getLineLook(line);
    auto* drawing =
        LineFastNodeSmoothWidth::create(core, edge, box.size.width, box.size.height, getLineWidth(),
                                        getLineWidthSmooth(), points.data(), static_cast<int>(points.size()));
    drawing->setAnchorPoint(0, 0);
    drawing->setPosition(0, 0);
    sprite->addChild(drawing);
    return sprite;
}
