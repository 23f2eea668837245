#pragma once

#include "Engine/Nodes/Node.h"

/// A node that is never on the stage and can follow the seconds all the same.
class SecondsNode : public engine::Node {
public:
    bool init() override;

protected:
    /// Calls timerSecondPassed() each second, until stopSeconds() or until nobody holds the node any more.
    void startSeconds();
    void stopSeconds();
    bool areSecondsRunning() const { return counting; }

    virtual void timerSecondPassed() = 0;

private:
    void passSecond(float elapsed);

    bool counting = false;
};
