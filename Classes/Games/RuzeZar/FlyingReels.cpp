/*
 * Flies the reels' layout by its own timeline and the nodes beside it by move actions, and holds
 * back whoever needs them until they have landed. Rise and drop both end in move, which schedules
 * arrive for the longer of the two motions; arrive settles whether the reels are down, tells the
 * caller and then lets the waiting closures run.
 */
#include "Classes/Games/RuzeZar/FlyingReels.h"

#include <algorithm>

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/ValueActions.h"

static constexpr float seconds = 1;

FlyingReels* FlyingReels::create(Node* scene, Node* reels, const std::vector<Node*>& others, float height) {
    auto* flying = engine::autoreleased(new FlyingReels);
    flying->reels = reels;
    flying->height = height;
    for (Node* node : others)
        if (node)
            flying->parts.push_back({node, node->getPosition()});
    scene->addChild(flying);
    return flying;
}

void FlyingReels::placeAbove(const engine::String* timeline) {
    isDown = false;
    if (reels && timeline)
        CCBUtils::runTimeline(reels, timeline, false);
    for (auto& [node, home] : parts)
        if (node) {
            // Replaces the place noted in create, so that drop returns the node to where the
            // layout has put it since.
            home = node->getPosition();
            node->setPosition(home + engine::Point{0, height});
        }
}

float FlyingReels::move(const engine::String* timeline, Closure ended) {
    const float length = reels && timeline ? CCBUtils::runTimeline(reels, timeline, false) : 0;
    arrived = std::move(ended);
    // A timeline of 0.4 s still waits 1 s for the nodes; one of 2.5 s waits 2.5 s.
    scheduleOnce(&FlyingReels::arrive, std::max(length, seconds));
    return std::max(length, seconds);
}

void FlyingReels::rise(const engine::String* timeline, Closure ended) {
    isDown = isLanding = false;
    for (const auto& [node, home] : parts)
        if (node)
            node->runAction(engine::MoveTo::create(seconds, home + engine::Point{0, height}));
    move(timeline, std::move(ended));
}

float FlyingReels::drop(const engine::String* timeline, Closure ended) {
    isLanding = true;
    for (const auto& [node, home] : parts)
        if (node)
            node->runAction(engine::Ease::create(engine::MoveTo::create(seconds, home), engine::easing::bounceOut, 0));
    return move(timeline, std::move(ended));
}

void FlyingReels::arrive(float) {
    // Settled before the closure runs: after a rise that closure may call drop at once, which sets
    // isLanding while the reels are still above.
    isDown = isLanding;
    if (const auto tell = std::exchange(arrived, nullptr))
        tell();
    // The list is emptied first, since a closure may send the reels up and wait again.
    if (isDown)
        for (const auto& begin : std::exchange(waiting, {}))
            begin();
}

void FlyingReels::whenDown(Closure begin) {
    if (isDown)
        begin();
    else
        waiting.push_back(std::move(begin));
}
