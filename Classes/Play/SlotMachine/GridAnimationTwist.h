#pragma once

#include <array>

#include "Engine/Math/Geometry.h"

namespace GridAnimationTwistNs {

struct Point3D {
    float x = 0;
    float y = 0;
    float z = 0;  // towards the viewer
};

/// Where the middle of the mesh's area is.
enum class CenterPolicy { AtOrigin, InsideArea };

/// A mesh of 5 columns of 4 points that twists by half a turn: its rim goes first, and its middle follows.
class GridAnimationTwist {
public:
    static constexpr int columns = 5;
    static constexpr int rows = 4;
    /// Column by column, each from the lowest row up.
    using Mesh = std::array<Point3D, columns * rows>;

    GridAnimationTwist() { clear(); }

    void sizeSet(engine::Size newArea);
    void centerPolicySet(CenterPolicy newPolicy);
    /// Back to the untwisted mesh.
    void clear() { twist(0); }
    /// From 0 to 1; nothing while it pauses.
    void step(float progress);
    void commandPause() { paused = !paused; }
    const Mesh& getMesh() const { return mesh; }

private:
    void twist(float newProgress);

    Mesh mesh;
    engine::Size area;
    CenterPolicy policy = CenterPolicy::InsideArea;
    float progress = 0;
    bool paused = false;
};

}  // namespace GridAnimationTwistNs
