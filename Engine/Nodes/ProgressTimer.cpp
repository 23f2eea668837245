/*
 * Draws the uncovered part of a sprite as a bar or as a clock-like sector. The sprite is a source
 * of texture, blending, size and vertices; both shapes are worked out in its coordinates, and
 * cornerAt() turns each point into a vertex tinted with the timer's own colour. The setters hold
 * percentage and midpoint within their ranges, and the drawing relies on that.
 */
#include "Engine/Nodes/ProgressTimer.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <vector>

#include "Engine/Director/Director.h"

namespace engine {

namespace {

constexpr float wholeTurn = 2 * std::numbers::pi_v<float>;

/// What is left of a length when `rate` of it changes with `part`, growing from `middle`.
std::pair<float, float> extent(float part, float rate, float middle) {
    // With rate 1, part 0.25 and middle 0.5 the length is 0.25, from 0.375 to 0.625. With rate 0
    // the length is 1 and the start 0, so that axis shows whole whatever the percentage.
    const float length = 1 - rate + rate * part;
    const float start = middle * (1 - length);
    return {start, start + length};
}

}  // namespace

ProgressTimer* ProgressTimer::create(Sprite* sprite) {
    auto* timer = new ProgressTimer;
    return created(timer, timer->init(sprite));
}

bool ProgressTimer::init(Sprite* newSprite) {
    setAnchorPoint(0.5f, 0.5f);
    setSprite(newSprite);
    return true;
}

void ProgressTimer::setSprite(Sprite* newSprite) {
    // Null is allowed: the timer keeps its former size and draw() does nothing.
    sprite = newSprite;
    if (sprite)
        setContentSize(sprite->getContentSize());
}

void ProgressTimer::setPercentage(float percent) {
    // Written so that NaN, which fails the comparison, also becomes 0.
    percentage = percent > 0 ? std::min(percent, 100.0f) : 0;
}

void ProgressTimer::setMidpoint(Point fractions) {
    midpoint = {std::clamp(fractions.x, 0.0f, 1.0f), std::clamp(fractions.y, 0.0f, 1.0f)};
}

void ProgressTimer::draw() {
    if (!sprite || !sprite->getTexture() || percentage <= 0)
        return;
    if (type == Type::Bar)
        drawBar();
    else
        drawRadial();
}

Vertex ProgressTimer::cornerAt(Point place) const {
    Vertex corner = sprite->cornerAt(place);
    const auto tinted = [](std::uint8_t one, std::uint8_t other) {
        // Multiplied as int, so nothing overflows. 255 leaves a part as it is, and 200 with 128
        // gives 100.
        return static_cast<std::uint8_t>(one * other / 255);
    };
    const Color3 own = getDisplayedColor();
    corner.color = {tinted(corner.color.red, own.red), tinted(corner.color.green, own.green),
                    tinted(corner.color.blue, own.blue), tinted(corner.color.alpha, getDisplayedOpacity())};
    return corner;
}

void ProgressTimer::drawBar() const {
    const Size& size = sprite->getContentSize();
    const auto [left, right] = extent(percentage / 100, barChangeRate.x, midpoint.x);
    const auto [bottom, top] = extent(percentage / 100, barChangeRate.y, midpoint.y);
    // The bar is measured on the full content size and then cut to the picture within it, so empty
    // margins count towards the percentage. With a width of 100, a picture from 10 to 90 and
    // midpoint 0, 50 percent shows 10 to 50.
    const Rect shown =
        Rect(left * size.width, bottom * size.height, (right - left) * size.width, (top - bottom) * size.height)
            .intersection(sprite->getPictureRect());
    const Vertex corners[4] = {cornerAt({shown.minX(), shown.minY()}), cornerAt({shown.maxX(), shown.minY()}),
                               cornerAt({shown.minX(), shown.maxY()}), cornerAt({shown.maxX(), shown.maxY()})};
    Director::sharedDirector()->getRenderer()->drawQuads(sprite->getTexture(), sprite->getBlendFunction(), corners);
}

void ProgressTimer::drawRadial() const {
    const Rect picture = sprite->getPictureRect();
    const Size& size = sprite->getContentSize();
    // Held inside the picture, so that the distances to its four sides used below are never
    // negative.
    const Point centre{std::clamp(midpoint.x * size.width, picture.minX(), picture.maxX()),
                       std::clamp(midpoint.y * size.height, picture.minY(), picture.maxY())};
    const float turn = reversed ? -1 : 1;
    // Where the hand touches the picture's edge.
    const auto edgeAt = [&](float angle) {
        // Sine goes to x and cosine to y, so angle 0 points up and growing angles run clockwise. A
        // `turn` of -1 mirrors x and with it the direction.
        const Point hand{std::sin(angle) * turn, std::cos(angle)};
        const auto reach = [](float way, float backward, float forward) {
            // How many lengths of the hand lead to the side it points at on this axis. A hand
            // almost parallel to that side never meets it, so the other axis decides. In a picture
            // of 100 by 100 with its centre in the middle, angle 0 gives 50 upwards and ends at
            // (50, 100).
            return way > 1e-6f ? forward / way : way < -1e-6f ? backward / -way : std::numeric_limits<float>::max();
        };
        return centre + hand * std::min(reach(hand.x, centre.x - picture.minX(), picture.maxX() - centre.x),
                                        reach(hand.y, centre.y - picture.minY(), picture.maxY() - centre.y));
    };

    const float end = percentage / 100 * wholeTurn;
    // Pairs of angle and point on the outline, beginning with the two ends of the sweep.
    std::vector<std::pair<float, Point>> edge = {{0, edgeAt(0)}, {end, edgeAt(end)}};
    for (const Point corner : {Point{picture.minX(), picture.minY()}, Point{picture.maxX(), picture.minY()},
                               Point{picture.minX(), picture.maxY()}, Point{picture.maxX(), picture.maxY()}}) {
        const Point way = corner - centre;
        const float angle = std::atan2(way.x * turn, way.y);
        // atan2 gives -180 to 180 degrees, but the sweep runs from 0 to 360: the upper left corner
        // of a centred square comes as -45 and becomes 315.
        const float passed = angle < 0 ? angle + wholeTurn : angle;
        // Corners within the sweep are needed because the outline bends there; without them a
        // triangle would cut the corner off. One exactly at an end would add only an empty
        // triangle, and so would one that coincides with the centre, whose angle is 0.
        if (passed > 0 && passed < end)
            edge.emplace_back(passed, corner);
    }
    // The corners came in no angular order, and neighbours in this list become triangles. Half of
    // a centred square has the ends and corners at 45 and 135 degrees: four points, three
    // triangles.
    std::sort(edge.begin(), edge.end(), [](const auto& one, const auto& other) { return one.first < other.first; });

    std::vector<Vertex> triangles;
    for (std::size_t i = 0; i + 1 < edge.size(); ++i)
        for (const Point place : {centre, edge[i].second, edge[i + 1].second})
            triangles.push_back(cornerAt(place));
    Director::sharedDirector()->getRenderer()->drawTriangles(sprite->getTexture(), sprite->getBlendFunction(),
                                                             triangles);
}

}  // namespace engine
