#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

class ThrowingItemsBoardLayer;

class ThrowingItemsBoardLayerDataSource {
public:
    virtual ~ThrowingItemsBoardLayerDataSource() = default;
    /// In seconds.
    virtual float throwingItemsBoardLayerItemThrowingDuration(ThrowingItemsBoardLayer* board) = 0;
    /// Of the arc's highest point above the departure; a negative one makes a dip.
    virtual float throwingItemsBoardLayerItemThrowingHeight(ThrowingItemsBoardLayer* board) = 0;
};

class ThrowingItemsBoardLayerDelegate {
public:
    virtual ~ThrowingItemsBoardLayerDelegate() = default;
    /// Puts into the holder what is to be seen. It goes with the holder at the end of the flight.
    virtual void throwingItemsBoardLayerItemJustThrown(ThrowingItemsBoardLayer* board, engine::Node* holder,
                                                       float duration) = 0;
    /// The last ones still fly.
    virtual void throwingItemsBoardLayerAllItemsThrown(ThrowingItemsBoardLayer*) {}
};

/// Throws items in an arc from one area to another. What they look like is the delegate's.
class ThrowingItemsBoardLayer : public BaseLayer {
public:
    SIMPLE_CREATE(ThrowingItemsBoardLayer)

    /// At least one, every `interval` seconds; the first comes after one interval. Those of an earlier call vanish.
    virtual void throwItems(int count, float interval);

    ThrowingItemsBoardLayerDelegate* getDelegate() const { return delegate.getInterface(); }
    virtual void setDelegate(ThrowingItemsBoardLayerDelegate* newDelegate) { delegate = newDelegate; }
    /// Without one a flight lasts a second and has no arc.
    ThrowingItemsBoardLayerDataSource* getDataSource() const { return dataSource.getInterface(); }
    virtual void setDataSource(ThrowingItemsBoardLayerDataSource* source) { dataSource = source; }

    // Read for each item.

    PLAIN_VALUE(engine::Rect, DepartureAreaRect, {})
    PLAIN_VALUE(engine::Rect, ArrivalAreaRect, {})
    PLAIN_VALUE(bool, ShouldScaleThrowingItems, false)
    PLAIN_VALUE(float, ScaleFrom, 0.3f)
    PLAIN_VALUE(float, ScaleTo, 1.2f)

private:
    void timeToThrowNextItemCallback(float);
    void throwItem();
    static engine::Point getRandomPointInArea(const engine::Rect& area);
    static engine::Point getParabolaVertexPoint(engine::Point from, engine::Point to, float vertexHeight);

    int remainingItems = 0;
    WeakInterface<ThrowingItemsBoardLayerDelegate> delegate;
    WeakInterface<ThrowingItemsBoardLayerDataSource> dataSource;
};
