/*
 * Animates a fixed set of icons in one of three ways and tells a delegate when it is over.
 * addContainer() takes the nodes over and notes where they start; a begin method then hands its
 * phase lengths to begin(), which sets the mode. From there update() turns elapsed time into a
 * phase and a progress from 0 to 1, and the draw method of the mode places the icons. Back in
 * Mode::None, icons can be changed or another animation begun. Nodes are held weakly, so the
 * drawing skips those that are gone.
 */
#include "Classes/Play/SlotMachine/IconTwistLayer.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "Engine/Base/Log.h"
#include "Engine/Base/Random.h"
#include "Engine/Nodes/ColorProtocol.h"

using engine::Node;
using engine::Point;
using GridAnimationTwistNs::GridAnimationTwist;

namespace {

constexpr float pi = std::numbers::pi_v<float>;
constexpr std::size_t iconsCount = GridAnimationTwist::columns * GridAnimationTwist::rows;
constexpr int shuffledGroups = 3;

float degrees(float radians) {
    return radians * 180 / pi;
}

float angleOf(Point vector) {
    return std::atan2(vector.y, vector.x);
}

Point between(Point from, Point to, float progress) {
    return from + (to - from) * progress;
}

/// The shorter way round.
float turned(float from, float to, float progress) {
    // remainder() gives -180 to 180: from 350 to 10 the difference -340 becomes 20, and the icon
    // turns on to 370.
    return from + std::remainder(to - from, 360.0f) * progress;
}

/// A node without an opacity passes it on.
void setOpacityRecursiveForEachFirstChild(Node* node, float opacity) {
    if (auto* colored = dynamic_cast<engine::ColorProtocol*>(node))
        return colored->setOpacity(static_cast<std::uint8_t>(std::clamp(opacity, 0.0f, 255.0f)));
    for (Node* child : node->getChildren()->all<Node>())
        setOpacityRecursiveForEachFirstChild(child, opacity);
}

}  // namespace

bool IconTwistLayer::init(QuellarGameConfiguration* configuration, IconTwistLayer_Delegate* delegate) {
    setConfiguration(configuration);
    setAnimationDelegate(delegate);
    mesh.centerPolicySet(GridAnimationTwistNs::CenterPolicy::AtOrigin);
    mesh.sizeSet({600, 400});
    return BaseLayer::init();
}

Point IconTwistLayer::getCenter() const {
    return Point{getContentSize().width, getContentSize().height} * 0.5f;
}

// ---- The icons

void IconTwistLayer::addContainer(Node* node) {
    if (mode != Mode::None || !node)
        return;
    // Holds the node while it has no parent, as the old parent may have been its last owner.
    const StrongPointer<Node> kept = node;
    node->removeFromParentAndCleanup(false);
    addChild(node);
    const Placement start{node->getPosition(), node->getRotation()};
    // Mirrored about the centre: in a layer of 600 x 400, (100, 50) goes to (500, 350). A rotation
    // of 0 becomes 180, while one above 0 stays.
    const Placement opposite{getCenter() * 2 - start.position,
                             start.rotation > 0 ? start.rotation : start.rotation + 180};
    engine::log("gggggg addIcon [%d] %f x %f", static_cast<int>(icons.size()), start.position.x, start.position.y);
    icons.push_back({.node = node, .start = start, .target = opposite});
}

void IconTwistLayer::clearIcons() {
    engine::log("gggggg clearIcons");
    if (mode != Mode::None)
        return;
    for (const IconParams& icon : icons)
        if (icon.node)
            removeChild(icon.node);
    icons.clear();
}

// ---- The course of an animation

bool IconTwistLayer::begin(Mode newMode, std::vector<float> lengths, char letter) {
    if (mode != Mode::None)
        return false;
    // placeOnMesh() uses the place in this list as the index of a mesh point, so both need the
    // same size.
    if (icons.size() != iconsCount) {
        engine::log("gggggg cannot start animation of icons size = %d %c", static_cast<int>(icons.size()), letter);
        return false;
    }
    mode = newMode;
    phaseLengths = std::move(lengths);
    phase = 0;
    phaseTime = 0;
    return true;
}

void IconTwistLayer::update(float elapsed) {
    lastFrameDT = elapsed;
    if (mode == Mode::None)
        return;
    phaseTime += elapsed;
    // Surplus time goes over to the next phase, and one long frame can pass several. With lengths
    // 0.5, 3 and 0.25, a time of 0.6 leaves 0.1 in phase 1. A phase of length 0 is passed at once,
    // so the division below gets no zero. Behind the last phase progress is 1, which draws the end
    // state.
    while (phase < phaseLengths.size() && phaseTime >= phaseLengths[phase])
        phaseTime -= phaseLengths[phase++];
    const float progress = phase < phaseLengths.size() ? phaseTime / phaseLengths[phase] : 1;
    if (mode == Mode::Twist)
        drawTwist(progress);
    else if (mode == Mode::Shuffle)
        drawShuffle(progress);
    else
        drawSlideappear(progress);
    checkFinish();
}

void IconTwistLayer::checkFinish() {
    if (phase < phaseLengths.size())
        return;
    // The mode is free before the delegate is told, so its callback can begin the next animation;
    // finishedMode keeps what to report.
    finishedMode = std::exchange(mode, Mode::None);
    scheduleOnce(&IconTwistLayer::animationFinishedNotify, 0.01);
}

void IconTwistLayer::animationFinishedNotify(float) {
    if (animationDelegate)
        animationDelegate->animationFinished(this, finishedMode);
}

// ---- Twist: onto the mesh, along with it, and off to the opposite place

bool IconTwistLayer::animationBeginTwist(float duration) {
    // The phases add up to 3.75 units and so to the duration: 7.5 seconds give 1, 6 and 0.5.
    const float unit = duration / 3.75f;
    if (!begin(Mode::Twist, {0.5f * unit, 3 * unit, 0.25f * unit}, 'A'))
        return false;
    mesh.clear();
    return true;
}

void IconTwistLayer::drawTwist(float progress) {
    mesh.step(phase == 0 ? 0 : phase == 1 ? progress : 1);
    for (std::size_t i = 0; i < icons.size(); ++i) {
        const IconParams& icon = icons[i];
        if (!icon.node)
            continue;
        Placement place = placeOnMesh(i);
        if (phase == 0)
            place = {between(icon.start.position, place.position, progress),
                     turned(icon.start.rotation, place.rotation, progress)};
        else if (phase > 1)
            place = {between(place.position, icon.target.position, progress),
                     turned(place.rotation, icon.target.rotation, progress)};
        icon.node->setPosition(place.position);
        icon.node->setRotation(place.rotation);
    }
}

/// Turned as the mesh is there: the mean of the ways to its neighbours says how.
IconTwistLayer::Placement IconTwistLayer::placeOnMesh(std::size_t icon) const {
    const auto pointAt = [this](int index) {
        const auto& point = mesh.getMesh()[static_cast<std::size_t>(index)];
        return Point{point.x, point.y};
    };
    // Points go column by column: with 4 rows, icon 6 is row 2 of column 1, and its neighbours are
    // 7, 5, 10 and 2.
    const int index = static_cast<int>(icon);
    const int row = index % GridAnimationTwist::rows;
    const int column = index / GridAnimationTwist::rows;
    const struct {
        bool exists;
        int index;
        float direction;  // in the untwisted mesh
    } neighbours[] = {{row + 1 < GridAnimationTwist::rows, index + 1, pi / 2},
                      {row > 0, index - 1, -pi / 2},
                      {column + 1 < GridAnimationTwist::columns, index + GridAnimationTwist::rows, 0},
                      {column > 0, index - GridAnimationTwist::rows, pi}};
    Point sum;
    // Each way is turned back by its untwisted direction, so in an untwisted mesh they all point
    // to angle 0. Unit vectors give near and far neighbours the same weight, and their sum is
    // right at the half turn too: 179 and -179 degrees give 180, where a mean of the numbers would
    // give 0.
    for (const auto& neighbour : neighbours)
        if (neighbour.exists)
            sum += (pointAt(neighbour.index) - pointAt(index)).normalized().rotated(-neighbour.direction);
    return {getCenter() + pointAt(index), icons[icon].start.rotation - degrees(angleOf(sum))};
}

// ---- Shuffle

bool IconTwistLayer::animationBeginShuffle(float duration) {
    if (!begin(Mode::Shuffle, {0.8f * duration}, 'B'))
        return false;
    for (IconParams& icon : icons)
        icon.group = static_cast<int>(engine::lrand48() % shuffledGroups);
    return true;
}

void IconTwistLayer::drawShuffle(float progress) {
    for (const IconParams& icon : icons) {
        if (!icon.node)
            continue;
        const Point start = icon.start.position - getCenter();
        // In radians: nearly one and a half turns in all, with the groups 0, 10 and 20 degrees
        // ahead. It is computed from the start each time, so no error adds up.
        const Point now = start.rotated(9 * progress + static_cast<float>(icon.group) * pi / 18);
        icon.node->setPosition(getCenter() + now);
        icon.node->setRotation(degrees(angleOf(now) + angleOf(start)));
        setOpacityRecursiveForEachFirstChild(icon.node, (1 - 0.75f * progress) * 255);
    }
}

// ---- Sliding in, each icon in its turn

bool IconTwistLayer::animationBeginSlideappear(float duration) {
    if (!begin(Mode::Slideappear, {duration}, 'C'))
        return false;
    // Inserting each number at a random place among the earlier ones gives a random order in which
    // each turn occurs once.
    std::vector<int> turns;
    for (int turn = 0; turn < static_cast<int>(icons.size()); ++turn)
        turns.insert(turns.begin() + engine::lrand48() % (turn + 1), turn);
    for (std::size_t i = 0; i < icons.size(); ++i) {
        icons[i].group = turns[i];
        if (icons[i].node) {
            // The icon slides to where it is now, which after a twist or a shuffle need not be its
            // start.
            icons[i].slideTarget = icons[i].node->getPosition();
            icons[i].node->setVisible(true);
        }
    }
    // Moves the icons away and makes them transparent at once; otherwise they could show at their
    // final places until the next update().
    drawSlideappear(0);
    return true;
}

void IconTwistLayer::drawSlideappear(float progress) {
    const Point away{-getContentSize().width / 10, getContentSize().height / 8};
    for (const IconParams& icon : icons) {
        if (!icon.node)
            continue;
        // Each of 20 icons has a twentieth of the time. At progress 0.525 the product is 10.5:
        // turns 0 to 9 are in place, turn 10 is halfway and the others wait.
        const float own =
            std::clamp(progress * static_cast<float>(icons.size()) - static_cast<float>(icon.group), 0.0f, 1.0f);
        icon.node->setPosition(icon.slideTarget + away * (1 - own));
        setOpacityRecursiveForEachFirstChild(icon.node, 255 * own);
    }
}
