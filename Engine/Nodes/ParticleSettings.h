#pragma once

#include <string>

#include "Engine/Math/Color.h"
#include "Engine/Math/Geometry.h"

namespace engine {

class Dictionary;

/// How the particles of a system come, move and go. What has a variance is drawn for each particle from the value minus
/// it to the value plus it.
struct ParticleSettings {
    struct Range {
        float value = 0;
        float variance = 0;
    };
    struct Colors {
        Color4 value{255, 255, 255, 255};
        Color4 variance{0, 0, 0, 0};
    };
    enum class Motion {
        Thrown,    // with a speed, pulled by gravity
        Circling,  // around the emitter, at a changing distance
    };
    enum class Belonging {
        Free,      // they stay where they are when the emitter moves
        Relative,  // they follow the emitter's parent, not the emitter
        Grouped,   // they follow the emitter
    };

    static constexpr float forever = -1;

    unsigned mostParticles = 0;
    float duration = forever;  // seconds in which new ones come
    float emissionRate = 0;    // new ones in a second; 0 keeps the number at its most
    Range life;                // seconds
    Point spread;              // how far from the emitter they start
    Range angle;               // degrees, counterclockwise from the right
    Belonging belonging = Belonging::Free;
    BlendFunction blending;

    Colors startColor;
    Colors endColor;
    Range startSize;
    Range endSize{-1};  // below 0: that of the start
    Range startSpin;    // degrees, clockwise
    Range endSpin;

    Motion motion = Motion::Thrown;
    Point gravity;
    Range speed;
    Range outwardAcceleration;
    Range sidewaysAcceleration;

    Range startRadius;
    Range endRadius{-1};  // below 0: that of the start
    Range turning;        // degrees in a second

    /// From a property list whose keys are named like the fields, and a line in the log for each that isn't. Values are
    /// texts with numbers between spaces: "value variance" for ranges, "x y" for points, "red green blue alpha" twice
    /// for colours, the names of the two factors for `blending`, and for the others a name such as "grouped".
    static ParticleSettings read(const Dictionary& values, const std::string& fileName);
};

}  // namespace engine
