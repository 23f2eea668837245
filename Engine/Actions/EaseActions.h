#pragma once

#include "Engine/Actions/Action.h"
#include "Engine/Base/Retained.h"
#include "Engine/Math/Easing.h"

namespace engine {

/// Runs another action with a bent progress, in the same time. Subclasses say how it bends.
class EaseAction : public IntervalAction {
public:
    /// False without an action.
    bool initWithAction(Action* innerAction);
    Action* getInnerAction() const { return inner; }

    void startWithTarget(Object* newTarget) override;
    void stop() override;
    void update(float progress) override { inner->update(bend(progress)); }

protected:
    virtual float bend(float progress) const = 0;

private:
    Retained<Action> inner;
};

/// Follows one of the curves: `Ease::create(move, easing::out, 3)`. The way back runs along the same curve.
class Ease : public EaseAction {
public:
    /// Null without an action. Curves that need no parameter ignore it.
    static Ease* create(Action* innerAction, easing::Curve curve, float parameter = 0);

    Object* copyWithZone() const override;
    Action* reverse() const override;

protected:
    float bend(float progress) const override;

private:
    static Ease* create(Action* innerAction, const Ease& other, bool backwards);

    easing::Curve curve = nullptr;
    float parameter = 0;
    bool backwards = false;
};

}  // namespace engine
