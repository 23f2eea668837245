/*
 * Takes a node out of its parent into this layer and moves it in two legs to the place of another
 * node, scaling it on the way. Both nodes are held weakly until start(), and if either is gone the
 * animation finishes at once.
 */
#include "Classes/GUI/Widgets/FlyAnimationLayer.h"

#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::Ease;
using engine::MoveTo;

bool FlyAnimationLayer::init(engine::Node* source, engine::Node* destination, engine::Object* target,
                             engine::CallSelector selector) {
    sourceNode = source;
    destinationNode = destination;
    return OverlayAnimationLayer::init(target, selector);
}

void FlyAnimationLayer::addChildToLayer(engine::Node* node) {
    // Leaving the parent may drop the last other reference to the node.
    const StrongPointer<engine::Node> kept = node;
    const engine::Point place = placeOf(node);
    // Place and scale are measured while the old parent still counts. A world scale of 0.5 in a
    // layer of 2 becomes 0.25.
    const float scale = NodeUtils::getWorldScale(node).height / NodeUtils::getWorldScale(this).height;
    node->removeFromParent();
    addChild(node);
    node->setScale(scale);
    node->setPosition(place);
}

void FlyAnimationLayer::start() {
    addToStage();
    engine::Node* node = sourceNode;
    const engine::Node* destination = destinationNode;
    if (!node || !destination)
        return animationFinished();  // there is nothing to wait for
    const engine::Point end = placeOf(destination) + getDestinationOffset();
    addChildToLayer(node);
    // The scaling runs beside the moves and spans both legs, 1.3 seconds by default.
    node->runAction(engine::ScaleTo::create(getFirstDuration() + getSecondDuration(), getDestinationScale()));
    node->runAction(engine::Sequence::create({
        Ease::create(MoveTo::create(getFirstDuration(), node->getPosition() + getMidPointOffset()), engine::easing::in,
                     1),
        Ease::create(MoveTo::create(getSecondDuration(), end), engine::easing::in, 2),
        engine::CallFunction::create(this, &FlyAnimationLayer::animationFinished),
    }));
}
