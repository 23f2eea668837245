#pragma once

#include "Engine/Base/Object.h"
#include "Engine/Math/Geometry.h"

/// The way that the cells of a row take across the model plane.
namespace InfiniteScrollView::TrajectoryDriver {

class Interface : public engine::Object {
public:
    /// How far along the path a drag between two points of the model moves the cells.
    virtual float trajectoryOffsetToPath(engine::Point from, engine::Point to) const = 0;
    virtual engine::Point trajectoryPathToCoords(float path) const = 0;
};

/// A straight line. Only the horizontal part of a drag counts: vertical lines are moved by code alone.
class Linear : public Interface {
public:
    /// The cells move by `direction` with each unit of the path, whose origin lies at `offset`.
    static Linear* create(engine::Point direction, engine::Point offset = {});

    engine::Point getDirection() const { return direction; }
    void setDirection(engine::Point newDirection) { direction = newDirection; }
    engine::Point getOffset() const { return offset; }
    void setOffset(engine::Point newOffset) { offset = newOffset; }

    float trajectoryOffsetToPath(engine::Point from, engine::Point to) const override;
    engine::Point trajectoryPathToCoords(float path) const override { return direction * path + offset; }

private:
    engine::Point direction;
    engine::Point offset;
};

}  // namespace InfiniteScrollView::TrajectoryDriver
