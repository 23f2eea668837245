/*
 * Draws a marker for a point above the scene. The marker is no child of the point but hangs in the
 * director's overlay level, so nothing moves, colours or removes it by itself. The setters and the
 * enter and exit handlers therefore first let the base class store the new state and then call
 * updateMarker(), which creates, adjusts or removes the marker to match.
 */
#include "Classes/Utils/Nodes/TrackablePointNode.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "Engine/Director/Director.h"
#include "Engine/Nodes/Layer.h"

namespace {

enum PartTag { faintTag = 29131, fullTag = 29132 };

std::uint8_t opacityOf(int partTag, std::uint8_t opacity) {
    // Faint parts get 0.4 of the opacity, rounded: 200 becomes 80.
    return partTag == fullTag ? opacity : static_cast<std::uint8_t>(std::lround(opacity * 0.4f));
}

// Climbs to the root and stops at the first hidden node. Only a chain that is visible throughout
// ends at null.
bool isShown(const engine::Node* node) {
    while (node && node->isVisible())
        node = node->getParent();
    return !node;
}

}  // namespace

TrackablePointNode* TrackablePointNode::create(engine::Color4 color, float sizeToScreenHeightRatio, float centerRatio) {
    auto* node = new TrackablePointNode;
    return engine::created(node, node->init(color, sizeToScreenHeightRatio, centerRatio));
}

bool TrackablePointNode::init(engine::Color4 color, float sizeToScreenHeightRatio, float newCenterRatio) {
    if (!ColoredNode::init())
        return false;
    if (sizeToScreenHeightRatio <= 0)
        REPORT_ASSERTION("sizeToScreenHeightRatio must be positive!");
    // These setters already reach updateMarker(), before the ratios are set. That does no harm, as
    // the node isn't running yet and no marker is created.
    setColor(color.rgb());
    setOpacity(color.alpha);
    // Keeps the side above 0 even after the assertion has reported a bad ratio.
    sizeRatio = std::max(sizeToScreenHeightRatio, std::numeric_limits<float>::epsilon());
    frameRatio = std::clamp(sizeRatio, 0.0f, 0.5f);
    centerRatio = std::clamp(newCenterRatio, 0.0f, 0.5f);
    // Measured from the edge to the middle, the frame and half the dot must fit into 0.5. With
    // 0.48 and 0.1 they take 0.53, so the frame goes and the dot fills the marker.
    if (frameRatio + centerRatio * 0.5f > 0.5f) {  // no room for anything but one full square
        frameRatio = 0;
        centerRatio = 1;
    }
    return true;
}

void TrackablePointNode::setColor(engine::Color3 color) {
    ColoredNode::setColor(color);
    updateMarker();
}

void TrackablePointNode::setOpacity(std::uint8_t opacity) {
    ColoredNode::setOpacity(opacity);
    updateMarker();
}

void TrackablePointNode::setPosition(engine::Point position) {
    ColoredNode::setPosition(position);
    updateMarker();
}

void TrackablePointNode::setParent(engine::Node* parent) {
    ColoredNode::setParent(parent);
    updateMarker();
}

void TrackablePointNode::onEnter() {
    ColoredNode::onEnter();
    updateMarker();
}

// The base class comes first here too: once the node has stopped running, updateMarker() takes the
// marker away.
void TrackablePointNode::onExit() {
    ColoredNode::onExit();
    updateMarker();
}

// Brings the marker in line with the node and may be called at any time. A node that isn't running
// has no marker; a hidden one gets none until it is first shown, and later keeps it invisible.
void TrackablePointNode::updateMarker() {
    if (!isRunning()) {
        if (marker)
            marker->removeFromParent();
        marker = nullptr;
        return;
    }
    if (!getParent())
        return;
    const bool shown = isShown(this);
    if (!marker) {
        if (!shown)
            return;
        marker = createMarker();
        engine::Director::sharedDirector()->addRootNodeChild(marker, engine::RootNodeLevelOverlays);
    }
    marker->setVisible(shown);
    if (!shown)
        return;
    // The position counts in the parent's space, while the marker lies outside the scene, so it is
    // converted to world space.
    marker->setPosition(getParent()->convertToWorldSpace(getPosition()));
    for (auto* part : marker->getChildren()->all<engine::ColorLayer>()) {
        part->setColor(getColor());
        part->setOpacity(opacityOf(part->getTag(), getOpacity()));
    }
}

/// Within a square with sides of 1.
engine::Node* TrackablePointNode::createMarker() const {
    auto* square = engine::Node::create();
    square->setContentSize(1, 1);
    square->setAnchorPoint(0.5f, 0.5f);
    // The parts are laid out in fractions of the side, and this scale gives them their real size:
    // a height of 800 and a ratio of 0.1 make a side of 80.
    square->setScale(engine::Director::sharedDirector()->getWinSize().height * sizeRatio);
    // Leaves out empty parts, such as the whole frame when frameRatio is 0. The colour is
    // provisional, as updateMarker() sets it from the tag.
    const auto add = [square](int tag, const engine::Rect& place) {
        if (place.size.width <= 0 || place.size.height <= 0)
            return;
        auto* part = engine::ColorLayer::create(engine::Color4(), place.size);
        part->setPosition(place.origin);
        square->addChild(part, 0, tag);
    };

    const float frame = frameRatio;
    const float inside = 1 - 2 * frame;
    const float center = centerRatio;
    // With a frame and a dot of 0.1 each, inside is 0.8 and the dot reaches from 0.45 to 0.55.
    const float start = 0.5f - center * 0.5f;
    const float end = 0.5f + center * 0.5f;
    add(fullTag, {0, 0, 1, frame});
    add(fullTag, {0, frame, frame, inside});
    add(fullTag, {0, 1 - frame, 1, frame});
    add(fullTag, {1 - frame, frame, frame, inside});
    if (center <= 0)
        return square;
    // Four strips fill the room between frame and dot, here 0.35 wide each. They don't overlap,
    // since translucent parts would look denser there.
    add(faintTag, {frame, frame, inside, start - frame});
    add(faintTag, {frame, start, start - frame, center});
    add(faintTag, {frame, end, inside, start - frame});
    add(faintTag, {end, start, start - frame, center});
    add(fullTag, {start, start, center, center});
    return square;
}
