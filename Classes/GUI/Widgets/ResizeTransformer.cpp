/*
 * Converts points between a view and a model plane whose origin is the view's centre. The two
 * mappings differ only in the unit: one for both axes, or one for each.
 */
#include "Classes/GUI/Widgets/ResizeTransformer.h"

#include <algorithm>

using engine::Point;
using engine::Size;

namespace InfiniteScrollView::ResizeTransformer {

namespace {

Point centreOf(const Size& size) {
    return {size.width / 2, size.height / 2};
}

/// A view without an extent has all points in its centre.
Point toModel(Point point, const Size& viewSize, Point unit) {
    const auto [x, y] = point - centreOf(viewSize);
    return {unit.x > 0 ? x / unit.x : 0, unit.y > 0 ? y / unit.y : 0};
}

// In a view of 400 by 200 the unit is 100, so x runs from -2 to 2 and y from -1 to 1, and circles
// stay round.
float aspectUnit(const Size& viewSize) {
    return std::min(viewSize.width, viewSize.height) / 2;
}

}  // namespace

Point ScaleAspect::transformViewToModel(Point point, const Size& viewSize) const {
    const float unit = aspectUnit(viewSize);
    return toModel(point, viewSize, {unit, unit});
}

Point ScaleAspect::transformModelToView(Point point, const Size& viewSize) const {
    return point * aspectUnit(viewSize) + centreOf(viewSize);
}

Point ScaleToFit::transformViewToModel(Point point, const Size& viewSize) const {
    return toModel(point, viewSize, centreOf(viewSize));
}

Point ScaleToFit::transformModelToView(Point point, const Size& viewSize) const {
    // Half the size is both unit and centre, hence the + 1: -1 lands on 0 and 1 on the full
    // extent.
    const Point unit = centreOf(viewSize);
    return {(point.x + 1) * unit.x, (point.y + 1) * unit.y};
}

}  // namespace InfiniteScrollView::ResizeTransformer
