#pragma once

#include "Engine/Actions/Action.h"
#include "Engine/Math/Geometry.h"

namespace SocialCashbackBarActions {

/// Moves a node along a quarter of an ellipse. Other actions may move it too.
class EllipticMoveBy : public engine::IntervalAction {
public:
    static EllipticMoveBy* create(float duration, const engine::Size& delta, bool clockwise);
    bool initWithDuration(float duration, const engine::Size& delta, bool clockwise);

    /// How far the node is from its start.
    engine::Point evaluateOffset(float progress) const;

    void startWithTarget(engine::Object* newTarget) override;
    void update(float progress) override;
    engine::Object* copyWithZone() const override { return create(getDuration(), delta, clockwise); }
    engine::Action* reverse() const override;

private:
    engine::Size delta;
    bool clockwise = false;
    float lastFraction = 0;
};

}  // namespace SocialCashbackBarActions
