#pragma once

#include "Engine/Base/Object.h"
#include "Engine/Math/Geometry.h"

/// How the model plane, in which the trajectories of rows run, lies in a view.
namespace InfiniteScrollView::ResizeTransformer {

class Interface : public engine::Object {
public:
    virtual engine::Point transformViewToModel(engine::Point point, const engine::Size& viewSize) const = 0;
    virtual engine::Point transformModelToView(engine::Point point, const engine::Size& viewSize) const = 0;
};

/// The model's origin is the view's centre, its unit half the view's shorter side.
class ScaleAspect : public Interface {
public:
    static ScaleAspect* create() { return engine::autoreleased(new ScaleAspect); }
    engine::Point transformViewToModel(engine::Point point, const engine::Size& viewSize) const override;
    engine::Point transformModelToView(engine::Point point, const engine::Size& viewSize) const override;
};

/// The view reaches from -1 to 1 on both axes.
class ScaleToFit : public Interface {
public:
    static ScaleToFit* create() { return engine::autoreleased(new ScaleToFit); }
    engine::Point transformViewToModel(engine::Point point, const engine::Size& viewSize) const override;
    engine::Point transformModelToView(engine::Point point, const engine::Size& viewSize) const override;
};

}  // namespace InfiniteScrollView::ResizeTransformer
