/*
 * Runs actions inside others: one after another, side by side, or over and over. There are two
 * ways in: step() hands seconds down and passes on what an action leaves over, while update(), as
 * an ease calls it, turns the progress of the whole into that of the parts. Both go forward only,
 * so a finished part stays finished until the next start. A part may stop or restart the whole
 * from within its own call, so isDone() and `starts` are checked again after such calls.
 */
#include "Engine/Actions/IntervalActions.h"

#include <algorithm>

#include "Engine/Base/Array.h"
#include "Engine/Base/Clock.h"

namespace engine {

DelayTime* DelayTime::create(float duration) {
    auto* action = new DelayTime;
    return created(action, action->initWithDuration(duration));
}

// ---- Groups

ActionGroup::Actions ActionGroup::listOf(std::initializer_list<Action*> actions) {
    Actions list;
    // Null entries are left out, so the rest of the code can use the list without checks.
    for (auto* action : actions)
        if (action)
            list.emplace_back(action);
    return list;
}

ActionGroup::Actions ActionGroup::listOf(const Array* actions) {
    Actions list;
    if (actions)
        for (auto* action : actions->all<Action>())
            list.emplace_back(action);
    return list;
}

ActionGroup::Actions ActionGroup::copies() const {
    Actions list;
    for (const auto& action : actions)
        if (auto* copied = action->copy())
            list.emplace_back(copied);
    return list;
}

ActionGroup::Actions ActionGroup::reversed() const {
    Actions list;
    // Goes from last to first. An action without a way back is left out, so the result can be
    // shorter than the group.
    for (auto action = actions.rbegin(); action != actions.rend(); ++action)
        if (auto* back = (*action)->reverse())
            list.emplace_back(back);
    return list;
}

// ---- Sequence

Sequence::Sequence(Actions list) : ActionGroup(std::move(list)) {
    for (const auto& action : actions)
        duration += action->getDuration();
}

void Sequence::startWithTarget(Object* newTarget) {
    IntervalAction::startWithTarget(newTarget);
    current = 0;
    currentStart = 0;
    startCurrent();
}

void Sequence::startCurrent() {
    if (!isDone())
        actions[current]->startWithTarget(getTarget());
}

void Sequence::finishCurrent() {
    // Needs the old index, so it comes before the increment. With durations 1 and 2, the second
    // action begins with currentStart at 1.
    currentStart += actions[current]->getDuration();
    actions[current]->stop();
    ++current;
    startCurrent();
}

void Sequence::stop() {
    if (!isDone())
        actions[current]->stop();
    // Marks the sequence as done, so a second stop() does not stop an action again.
    current = actions.size();
    IntervalAction::stop();
}

void Sequence::step(float elapsed) {
    // If this number changes, the sequence was started anew from within, and current belongs to
    // the new run; this loop must then leave everything alone.
    const unsigned start = starts;
    // What an empty sequence leaves unused is the whole step.
    unusedTime = elapsed;
    while (!isDone()) {
        Action* action = actions[current];
        // With durations 0.1 and 0.5, a step of 0.25 ends the first action with 0.15 over, and the
        // second moves on by that in the same frame. An instant action hands on all it was given.
        action->step(unusedTime);
        if (start != starts)
            return;
        if (isDone() || !action->isDone()) {  // it may have stopped the sequence itself
            unusedTime = 0;
            return;
        }
        unusedTime = action->getUnusedTime();
        finishCurrent();
    }
}

void Sequence::update(float progress) {
    const unsigned start = starts;
    // With durations 1 and 3, a progress of 0.5 gives time 2: the first action gets update(1) and
    // is finished, the second gets (2 - 1) / 3, a third of its way.
    const float time = progress * duration;
    while (!isDone() && start == starts) {
        const float length = actions[current]->getDuration();
        const float end = currentStart + length;
        // With durations 1 and 3 and a progress of 1.1, the last action gets (4.4 - 1) / 3, about
        // 1.13. Instant actions behind it wait until the progress is back at 1.
        if (length > 0 && (time < end || (progress > 1 && end >= duration)))  // an ease may swing beyond the end
            return actions[current]->update((time - currentStart) / length);
        // Reached only by an action without length: when an ease has swung back before its start,
        // it waits.
        if (time < currentStart)
            return;
        actions[current]->update(1);
        if (!isDone() && start == starts)
            finishCurrent();
    }
}

// ---- Spawn

Spawn::Spawn(Actions list) : ActionGroup(std::move(list)) {
    for (const auto& action : actions)
        duration = std::max(duration, action->getDuration());
}

void Spawn::startWithTarget(Object* newTarget) {
    IntervalAction::startWithTarget(newTarget);
    finished.assign(actions.size(), false);
    unfinished = actions.size();
    for (const auto& action : actions)
        action->startWithTarget(newTarget);
}

void Spawn::finish(std::size_t index) {
    // Marked before stop() runs, so that a stop of the whole spawn from in there does not finish
    // this action twice.
    finished[index] = true;
    --unfinished;
    actions[index]->stop();
}

void Spawn::stop() {
    // Goes by the size of `finished`, which is empty before the first start, so actions that were
    // not started are not stopped.
    for (std::size_t index = 0; index < finished.size(); ++index)
        if (!finished[index])
            finish(index);
    IntervalAction::stop();
}

void Spawn::step(float elapsed) {
    const unsigned start = starts;
    unusedTime = elapsed;
    for (std::size_t index = 0; index < actions.size() && start == starts; ++index) {
        if (finished[index])
            continue;
        // The actions run side by side, so each gets the full step.
        actions[index]->step(elapsed);
        // The step may have stopped the whole spawn, which has then finished this action already.
        if (start != starts || finished[index] || !actions[index]->isDone())
            continue;
        // The smallest rest counts, from the action that ends last: a step of 0.5 with 0.2 and 0.4
        // to go leaves 0.3 and 0.1, so 0.1 is unused.
        unusedTime = std::min(unusedTime, actions[index]->getUnusedTime());
        finish(index);
    }
}

void Spawn::update(float progress) {
    const unsigned start = starts;
    const float time = progress * duration;
    for (std::size_t index = 0; index < actions.size() && start == starts; ++index) {
        if (finished[index])
            continue;
        const float length = actions[index]->getDuration();
        // With durations 1 and 2 and a progress of 0.75, time is 1.5: the first action gets
        // update(1) and is finished, the second gets 0.75. An action as long as the spawn is not
        // finished in this loop; stop() does that.
        if (length > 0 && (time < length || length == duration)) {  // the longest swing beyond the end with an ease
            actions[index]->update(time / length);
            continue;
        }
        // Only actions without length come here with a negative time, from an ease that swings
        // below 0; they wait.
        if (time < 0)
            continue;
        actions[index]->update(1);
        if (start == starts && !finished[index])
            finish(index);
    }
}

// ---- Repeat

namespace {

/// So many rounds never end: where one takes no time, a frame has to stop after it.
constexpr unsigned endless = std::numeric_limits<int>::max();

}  // namespace

Repeat* Repeat::create(Action* action, unsigned times) {
    if (!action)
        return nullptr;
    auto* repeat = new Repeat;
    repeat->action = action;
    repeat->times = times;
    repeat->duration = action->getDuration() * static_cast<float>(times);
    return autoreleased(repeat);
}

void Repeat::startWithTarget(Object* newTarget) {
    IntervalAction::startWithTarget(newTarget);
    completed = 0;
    if (!isDone())
        action->startWithTarget(newTarget);
}

void Repeat::finishRound() {
    // Each round is a full stop and start, so an action that reads its target at the start, as
    // FadeTo does, reads it anew. After the last round there is no further start.
    action->stop();
    ++completed;
    if (!isDone())
        action->startWithTarget(getTarget());
}

void Repeat::stop() {
    if (!isDone())
        action->stop();
    // Marks the repeat as done, so that a step() still under way leaves its loop.
    completed = times;
    IntervalAction::stop();
}

void Repeat::step(float elapsed) {
    const unsigned start = starts;
    unusedTime = elapsed;
    while (!isDone()) {
        const float available = unusedTime;
        action->step(available);
        if (start != starts)
            return;
        if (isDone() || !action->isDone()) {  // it may have stopped this one
            unusedTime = 0;
            return;
        }
        // With a round of 0.1, a step of 0.25 completes two rounds and goes 0.05 into the third,
        // so rounds do not drift with the frame rate.
        unusedTime = action->getUnusedTime();
        finishRound();
        // An endless repeat whose round used up no time would never leave this loop, so it runs
        // one round per step. A finite one runs all such rounds in the same step.
        if (times >= endless && unusedTime + Clock::rounding >= available) {
            unusedTime = 0;
            return;
        }
    }
}

void Repeat::update(float progress) {
    const unsigned start = starts;
    // With 4 times, a progress of 0.625 gives 2.5: two rounds are completed and the third gets
    // 0.5. A double keeps the fraction when the number of rounds is large.
    const double rounds = static_cast<double>(progress) * times;
    while (!isDone() && rounds >= completed + 1.0) {
        action->update(1);
        if (start != starts || isDone())
            return;
        finishRound();
        // Without a duration, the endless rounds would all be due at once; one per update has to
        // do.
        if (times >= endless && duration == 0)
            return;
    }
    // The rest is negative when an ease swings back into a round already completed; it goes to the
    // current round as it is.
    if (!isDone())
        action->update(static_cast<float>(rounds - completed));
}

}  // namespace engine
