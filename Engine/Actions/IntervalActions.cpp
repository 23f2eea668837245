#include "Engine/Actions/IntervalActions.h"

#include <algorithm>

#include "Engine/Base/Array.h"

namespace engine {

DelayTime* DelayTime::create(float duration) {
    auto* action = new DelayTime;
    return created(action, action->initWithDuration(duration));
}

Object* DelayTime::copyWithZone() const {
    return create(getDuration());
}

Action* DelayTime::reverse() const {
    return create(getDuration());
}

// ---- Sequence

Sequence* Sequence::create(std::initializer_list<Action*> actions) {
    std::vector<Retained<Action>> steps;
    for (auto* action : actions)
        if (action)
            steps.emplace_back(action);
    return create(std::move(steps));
}

Sequence* Sequence::create(const Array* actions) {
    std::vector<Retained<Action>> steps;
    if (actions)
        for (auto* action : actions->all<Action>())
            steps.emplace_back(action);
    return create(std::move(steps));
}

Sequence* Sequence::create(std::vector<Retained<Action>> steps) {
    auto* sequence = new Sequence;
    sequence->actions = std::move(steps);
    for (const auto& action : sequence->actions)
        sequence->duration += std::max(action->getDuration(), 0.0f);
    return autoreleased(sequence);
}

void Sequence::startWithTarget(Object* newTarget) {
    IntervalAction::startWithTarget(newTarget);
    current = 0;
    currentStart = 0;
    unusedTime = 0;
    startCurrent();
}

void Sequence::startCurrent() {
    if (!isDone())
        actions[current]->startWithTarget(getTarget());
}

void Sequence::finishCurrent() {
    currentStart += std::max(actions[current]->getDuration(), 0.0f);
    actions[current]->stop();
    ++current;
    startCurrent();
}

void Sequence::stop() {
    if (!isDone())
        actions[current]->stop();
    current = actions.size();
    IntervalAction::stop();
}

void Sequence::step(float elapsed) {
    unusedTime = elapsed;
    while (!isDone()) {
        const Retained<Action> action = actions[current];
        action->step(unusedTime);
        if (isDone() || !action->isDone()) {  // it may have stopped the sequence itself
            unusedTime = 0;
            return;
        }
        unusedTime = action->getUnusedTime();
        finishCurrent();
    }
}

void Sequence::update(float progress) {
    const float time = progress * duration;
    while (!isDone()) {
        const float length = actions[current]->getDuration();
        if (progress < 1 && time < currentStart + length)
            return actions[current]->update((time - currentStart) / length);
        actions[current]->update(1);
        if (!isDone())
            finishCurrent();
    }
}

Object* Sequence::copyWithZone() const {
    std::vector<Retained<Action>> copies;
    for (const auto& action : actions)
        copies.emplace_back(action->copy());
    return create(std::move(copies));
}

Action* Sequence::reverse() const {
    std::vector<Retained<Action>> steps;
    for (auto action = actions.rbegin(); action != actions.rend(); ++action)
        if (auto* back = (*action)->reverse())
            steps.emplace_back(back);
    return create(std::move(steps));
}

// ---- Repeat

Repeat* Repeat::create(Action* action, unsigned times) {
    if (!action)
        return nullptr;
    auto* repeat = new Repeat;
    repeat->action = action;
    repeat->times = times;
    repeat->duration = std::max(action->getDuration(), 0.0f) * static_cast<float>(times);
    return autoreleased(repeat);
}

void Repeat::startWithTarget(Object* newTarget) {
    IntervalAction::startWithTarget(newTarget);
    completed = 0;
    unusedTime = 0;
    if (!isDone())
        action->startWithTarget(newTarget);
}

void Repeat::finishRound() {
    action->stop();
    if (times != forever)
        ++completed;
    if (!isDone())
        action->startWithTarget(getTarget());
}

void Repeat::stop() {
    if (!isDone())
        action->stop();
    completed = times;
    IntervalAction::stop();
}

void Repeat::step(float elapsed) {
    unusedTime = elapsed;
    while (!isDone()) {
        const float available = unusedTime;
        action->step(available);
        if (isDone() || !action->isDone()) {  // it may have stopped this one
            unusedTime = 0;
            return;
        }
        unusedTime = action->getUnusedTime();
        finishRound();
        if (times == forever && unusedTime >= available) {
            unusedTime = 0;
            return;
        }
    }
}

void Repeat::update(float progress) {
    if (times == forever)
        return action->update(progress);  // progress towards no end: one round
    const double rounds = static_cast<double>(progress) * times;
    while (!isDone() && rounds >= completed + 1.0) {
        action->update(1);
        if (!isDone())
            finishRound();
    }
    if (!isDone())
        action->update(static_cast<float>(rounds - completed));
}

Object* Repeat::copyWithZone() const {
    return create(action->copy(), times);
}

Action* Repeat::reverse() const {
    return create(action->reverse(), times);
}

}  // namespace engine
