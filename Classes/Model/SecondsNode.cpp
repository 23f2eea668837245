#include "Classes/Model/SecondsNode.h"

#include "Engine/Director/Director.h"

bool SecondsNode::init() {
    if (!Node::init())
        return false;
    onEnter();  // what a node schedules stands still until it has entered
    return true;
}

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
