/*
 * Drops empty nodes down the middle of one column and clears them away again. A drop picks a start
 * height, tells the delegate so that it can fill the node, and then runs the fall. The tag is the
 * one thing that tells a static item from a dynamic one, both when the stripe is cleansed and when
 * its static item is looked up.
 */
#include "Classes/Play/Boards/FallingItemStripeLayer.h"

#include <limits>

#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Random.h"

using engine::Node;
using Stripe = FallingItemStripeLayer;

static constexpr int staticItemTag = 291, dynamicItemTag = 801;

void Stripe::dropStaticItem(float speed, float landingHeight) {
    dropItem(staticItemTag, speed, landingHeight,
             engine::CallWithNode::create(this, &Stripe::staticItemFellDownCallback));
}

void Stripe::dropDynamicItem(float speed) {
    dropItem(dynamicItemTag, speed, 0, engine::RemoveSelf::create());
}

/// From somewhere above the stripe, so that the items of a row don't fall side by side.
void Stripe::dropItem(int tag, float speed, float landingHeight, engine::Action* end) {
    // The start lies between 1 and 1.25 times the stripe's height.
    constexpr float framesPerSecond = 60, mostAbove = 0.25f;
    const float part = static_cast<float>(engine::arc4random()) / 0x1p32f;
    const engine::Point start = {getContentSize().width / 2, getContentSize().height * (1 + mostAbove * part)};
    // A fall of 600 points at a speed of 10 takes 600 / 10 / 60 = 1 second.
    const float duration = (start.y - landingHeight) / speed / framesPerSecond;
    auto* item = Node::create();
    item->setTag(tag);
    item->setPosition(start);
    addChild(item);
    // The delegate is told once the item is in the tree and before it moves, so its content is
    // there from the first frame.
    if (auto* listener = getDelegate())
        listener->itemStartedFalling(this, item, duration, tag == staticItemTag);
    item->runAction(engine::Sequence::create({engine::MoveTo::create(duration, {start.x, landingHeight}), end}));
}

void Stripe::staticItemFellDownCallback(engine::Object* item) {
    if (auto* listener = getDelegate())
        listener->staticItemFellDown(this, static_cast<Node*>(item));
}

// Both ways take 0.2 s in all; Fade leaves the item as it is until its removal.
static engine::Action* getItemCleanseAction(FallingItemStripeCleanseType type) {
    auto* removal = engine::RemoveSelf::create();
    if (type == FallingItemStripeCleanseType::Fade)
        return engine::Sequence::create({engine::DelayTime::create(0.2f), removal});
    return engine::Sequence::create(
        {engine::ScaleTo::create(0.14f, {0.2f, 0.6f}), engine::ScaleTo::create(0.06f, 0), removal});
}

void Stripe::cleanseAllItems(FallingItemStripeCleanseType staticItems, FallingItemStripeCleanseType dynamicItems) {
    // Works on a copy, as removeFromParent below changes the list of children.
    const StrongPointer<engine::Array> items = engine::Array::create();
    items->addObjectsFromArray(getChildren());
    for (auto* item : items->all<Node>()) {
        const int tag = item->getTag();
        // This also drops the end of the fall, so a static item cut short makes no callback.
        item->stopAllActions();
        // An item that an earlier cleanse has untagged has just lost its pending removal with its
        // actions, so it must go at once.
        if (tag != staticItemTag && tag != dynamicItemTag) {
            item->removeFromParent();
            continue;
        }
        item->runAction(getItemCleanseAction(tag == staticItemTag ? staticItems : dynamicItems));
        item->setTag(noTag);  // the next one may land before it is gone
    }
}

Node* Stripe::getStaticItem() const {
    return getChildByTag(staticItemTag);
}
