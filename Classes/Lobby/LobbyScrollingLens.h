#pragma once

#include "Classes/GUI/Widgets/TrajectoryDriver.h"

/// A horizontal line that is denser away from its focus. Cells in the focus move with the finger; beyond it they slow
/// down over a transition, and then keep an outer speed.
class LobbyScrollingLens : public InfiniteScrollView::TrajectoryDriver::Interface {
public:
    /// The transition's length and the focus' half width are lengths on the line, `pathShift` is one on the path. Null
    /// unless the outer speed is above 0.
    static LobbyScrollingLens* create(engine::Point focus, float outerSpeed, float transition, float pathShift,
                                      float focusHalfWidth);
    virtual bool init(engine::Point newFocus, float newOuterSpeed, float newTransition, float newPathShift,
                      float newFocusHalfWidth, float newPathFocusHalfWidth);

    float trajectoryOffsetToPath(engine::Point from, engine::Point to) const override;
    engine::Point trajectoryPathToCoords(float path) const override;

    // Distances from the focus on the line, and on the path.
    float fx(float path) const;
    float ft(float coordinate) const;

private:
    // The same, counted from the focus' edge.
    float fxA(float path) const;
    float ftA(float coordinate) const;

    engine::Point focus;
    float outerSpeed = 0.5f;      // where that in the focus is 1
    float transition = 0.5f;      // on the line
    float pathTransition = 0.5f;  // on the path
    float acceleration = -1;
    float focusHalfWidth = 0;
    float pathFocusHalfWidth = 0;
    float pathShift = 0;
};
