#pragma once

#include "Classes/Utils/Nodes/OffstageNode.h"

/// Shows one thing after the other, each step saying when the next one comes. It ends when nobody holds it any more.
class PresentationNode : public OffstageNode {
protected:
    /// In place of the step that was to come.
    void continueWith(engine::CallSelector step, double delay = 0);
    void cancelNextStep() { unschedule(&PresentationNode::takeStep); }

private:
    void takeStep(float = 0);

    engine::CallSelector nextStep;
};
