/*
 * Shows a smooth line as a layer. Each create function with points builds a strip on the stack,
 * and init copies its corners, with a colour for each, into the node; draw then hands them to the
 * renderer as they are. The size given sets the content size alone and neither scales nor cuts the
 * line.
 */
#include "Classes/Play/SlotMachine/LineFastNode.h"

#include "Engine/Director/Director.h"

using engine::BlendFunction;
using engine::Color4;

namespace {

// A fading line has a rim corner at every second step, so its caps advance by 12 degrees; the
// wedges of a line with a core advance by 6.
constexpr int capSegments = 30;
constexpr int jointSegments = 15;
constexpr float edgeOpacity = 0.15f;

}  // namespace

std::vector<LineFastPoint::Vector> LineFastNode::line(const engine::Point* points, int count) {
    std::vector<LineFastPoint::Vector> line;
    for (int i = 0; i < count; ++i)
        line.push_back({points[i].x, points[i].y});
    return line;
}

LineFastNode* LineFastNode::create() {
    auto* node = new LineFastNode;
    return engine::created(node, node->initWithColor({0, 0, 0, 0}));
}

LineFastNode* LineFastNode::create(Color4 color, float width, float height, float halfWidth,
                                   const engine::Point* points, int count) {
    const LineFastSmooth strip(line(points, count), halfWidth, LineFastStrip::WithColors, capSegments, jointSegments);
    auto* node = new LineFastNode;
    return engine::created(node, node->init(color, width, height, strip));
}

bool LineFastNode::initWithColor(Color4 color) {
    const engine::Size window = engine::Director::sharedDirector()->getWinSize();
    // A line without points yields a strip without corners, so there is nothing to see.
    return init(color, window.width, window.height, LineFastSmooth({}, 0, LineFastStrip::WithColors));
}

bool LineFastNode::init(Color4 color, float width, float height, const LineFastStrip& strip) {
    if (!init())
        return false;
    setContentSize(width, height);
    setColor(color.rgb());
    setOpacity(color.alpha);
    blendFunction = {BlendFunction::SourceAlpha, BlendFunction::OneMinusSourceAlpha};

    // White with 15 percent of the line's own opacity: an alpha of 200 gives 30.
    const Color4 edge{255, 255, 255, static_cast<std::uint8_t>(std::lround(edgeOpacity * color.alpha))};
    const std::vector<float> places = strip.getPoints();
    const std::vector<int> isCore = strip.getColor();
    // Counts by the colours, so the strip has to be made with the mode WithColors; otherwise no
    // corner gets in.
    for (std::size_t i = 0; i < isCore.size(); ++i)
        corners.push_back({{places[i * 2], places[i * 2 + 1]}, {}, isCore[i] ? color : edge});
    return true;
}

void LineFastNode::draw() {
    // One call for the whole line is possible because its pieces are joined by triangles without
    // area.
    engine::Director::sharedDirector()->getRenderer()->drawTriangleStrip(nullptr, blendFunction, corners);
}

LineFastNodeSmoothWidth* LineFastNodeSmoothWidth::create() {
    auto* node = new LineFastNodeSmoothWidth;
    return engine::created(node, node->initWithColor({0, 0, 0, 0}));
}

LineFastNodeSmoothWidth* LineFastNodeSmoothWidth::create(Color4 color, Color4, float width, float height,
                                                         float coreWidth, float featherWidth,
                                                         const engine::Point* points, int count) {
    // The outer half width is the sum of both widths.
    const LineFastSmoothWidth strip(line(points, count), coreWidth, featherWidth, LineFastStrip::WithColors,
                                    capSegments, jointSegments);
    auto* node = new LineFastNodeSmoothWidth;
    return engine::created(node, node->init(color, width, height, strip));
}
