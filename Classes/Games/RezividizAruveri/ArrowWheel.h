#pragma once

#include <optional>
#include <vector>

#include "Classes/Games/Shared/PointerWheel.h"
#include "Engine/Base/String.h"

/// A wheel of sectors with arrows that circle around it the other way. All speed up slowly. With the result the wheel
/// brakes wherever it is, and each arrow comes to rest over its sector.
///
/// It is an invisible part of the scene whose nodes it turns. Angles are in degrees, clockwise; times are in seconds.
class ArrowWheel : public engine::Node {
public:
    struct Motion {
        float wheelSpeed, wheelAcceleration, wheelDeceleration;
        float arrowSpeed, arrowAcceleration, arrowDeceleration;
        // When the arrows are shot anew: how long each waits, and how long it rests before it leaves.
        std::vector<float> spawnTimings;
        float launchDelay;
    };
    /// Nodes may be missing: then nobody sees a part of it. The delegate hears when all are at full speed, when the
    /// wheel and each arrow stands, and when all of them stand.
    static ArrowWheel* create(engine::Node* wheel, std::vector<engine::Node*> arrows, const Motion& motion,
                              PointerWheelDelegate* delegate);

    /// So many arrows, evenly apart; the others are hidden.
    void spin(int arrowsCount);
    /// Once all are at full speed: for each arrow its sector's place on the wheel. One without a place is hidden.
    void stopAt(const std::vector<std::optional<float>>& places);
    /// Everything stands still at once, and nobody is told.
    void stop();
    /// All arrows come one after the other, each with the timeline, and spread around the wheel. Answers how long it
    /// takes.
    float spawnArrows(const engine::String* timeline);

private:
    float spinArrows(int count);
    void reachFullSpeed(float);
    void endWheel(float);
    void endAll(float);
    engine::Action* turnFromRestToRest(float angle, float& seconds) const;

    WeakPointer<engine::Node> wheel;
    std::vector<WeakPointer<engine::Node>> arrows;
    WeakInterface<PointerWheelDelegate> delegate;
    Motion motion;
};
