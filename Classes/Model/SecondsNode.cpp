/*
 * Runs a one-second scheduler tick that ends itself once the director reports the node as
 * forgotten.
 */
#include "Classes/Model/SecondsNode.h"

#include "Engine/Director/Director.h"

void SecondsNode::startSeconds() {
    counting = true;
    schedule(&SecondsNode::passSecond, 1);
}

void SecondsNode::stopSeconds() {
    counting = false;
    unscheduleAllSelectors();
}

void SecondsNode::passSecond(float) {
    if (engine::Director::isForgotten(this))
        return stopSeconds();
    timerSecondPassed();
}
