/*
 * Sends a sprite along a curve to the place of a node, as one sequence of actions: wait, appear,
 * fly while changing size, report the arrival, remove itself. The target's place is read once,
 * when the flight is set up, so a target that moves later isn't followed.
 */
#include "Classes/Games/Shared/SymbolFlight.h"

#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Sprite.h"

using engine::Node;
using engine::Point;

Point SymbolFlight::placeIn(const Node* layer, const Node* node) {
    const engine::Size window = engine::Director::sharedDirector()->getWinSize();
    // A node's position counts in the space of its parent, so the parent converts it. A node
    // without a parent is treated like none.
    const Point world = node && node->getParent() ? node->getParent()->convertToWorldSpace(node->getPosition())
                                                  : Point{window.width / 2, window.height / 2};
    return layer->convertToNodeSpace(world);
}

float SymbolFlight::start(engine::Sprite* symbol, Node* layer, Point from, const Node* target, float seconds,
                          float delay, float scale, std::function<void()> arrived) {
    // From {0, 0} to {100, 200} the control points are {0, 10} and {110, 200}.
    constexpr float bend = 10;
    const Point to = placeIn(layer, target);
    symbol->setPosition(from);
    symbol->setVisible(false);
    symbol->runAction(engine::Sequence::create(
        {engine::DelayTime::create(delay), engine::SetVisible::create(true),
         engine::Spawn::create({engine::BezierTo::create(seconds, {from + Point{0, bend}, to + Point{bend, 0}, to}),
                                engine::ScaleBy::create(seconds, scale)}),
         engine::CallClosure::create([arrived = std::move(arrived)] {
             if (arrived)
                 arrived();
         }),
         engine::RemoveSelf::create()}));
    layer->addChild(symbol);
    return delay + seconds;
}
