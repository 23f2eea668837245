#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

class FallingItemStripeLayer;

/// How a stripe clears an item away.
enum class FallingItemStripeCleanseType { Fade, Squash };

class FallingItemStripeLayerDelegate {
public:
    virtual ~FallingItemStripeLayerDelegate() = default;
    /// The item is empty, and begins to fall after this.
    virtual void itemStartedFalling(FallingItemStripeLayer* stripe, engine::Node* item, float duration,
                                    bool isStatic) = 0;
    virtual void staticItemFellDown(FallingItemStripeLayer* stripe, engine::Node* item) = 0;
};

/// Lets items fall down its middle. Static ones stay where they land, dynamic ones go at the bottom.
class FallingItemStripeLayer : public BaseLayer {
public:
    SIMPLE_CREATE(FallingItemStripeLayer)

    // The speed is in points for each 1/60 s.

    virtual void dropStaticItem(float speed, float landingHeight);
    virtual void dropDynamicItem(float speed);
    /// Those that still fall don't tell of their landing any more.
    virtual void cleanseAllItems(FallingItemStripeCleanseType staticItems, FallingItemStripeCleanseType dynamicItems);
    /// Null for none.
    engine::Node* getStaticItem() const;

    FallingItemStripeLayerDelegate* getDelegate() const { return delegate.getInterface(); }
    void setDelegate(FallingItemStripeLayerDelegate* newDelegate) { delegate = newDelegate; }

private:
    void dropItem(int tag, float speed, float landingHeight, engine::Action* end);
    void staticItemFellDownCallback(engine::Object* item);

    WeakInterface<FallingItemStripeLayerDelegate> delegate;
};
