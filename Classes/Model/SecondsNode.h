#pragma once

#include "Classes/Utils/Nodes/OffstageNode.h"

/// Can follow the seconds without being on the stage.
class SecondsNode : public OffstageNode {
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
