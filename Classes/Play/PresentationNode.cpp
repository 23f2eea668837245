/*
 * Keeps at most one pending step: continueWith replaces the scheduled one, and takeStep calls it
 * after the delay.
 */
#include "Classes/Play/PresentationNode.h"

#include "Engine/Director/Director.h"

void PresentationNode::continueWith(engine::CallSelector step, double delay) {
    cancelNextStep();
    nextStep = step;
    scheduleOnce(&PresentationNode::takeStep, delay);
}

void PresentationNode::takeStep(float) {
    if (!engine::Director::isForgotten(this))
        nextStep.call(this);
}
