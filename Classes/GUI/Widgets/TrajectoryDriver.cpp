/*
 * Creates straight paths and turns a drag into a movement along them.
 */
#include "Classes/GUI/Widgets/TrajectoryDriver.h"

namespace InfiniteScrollView::TrajectoryDriver {

Linear* Linear::create(engine::Point direction, engine::Point offset) {
    auto* line = new Linear;
    line->direction = direction;
    line->offset = offset;
    return engine::autoreleased(line);
}

// Projects the drag onto the unit direction and takes the x part: direction (3, 4) and drag (10,
// 0) give 6 * 0.6 = 3.6.
float Linear::trajectoryOffsetToPath(engine::Point from, engine::Point to) const {
    const engine::Point axis = direction.normalized();
    const engine::Point drag = to - from;
    return (drag.x * axis.x + drag.y * axis.y) * axis.x;
}

}  // namespace InfiniteScrollView::TrajectoryDriver
