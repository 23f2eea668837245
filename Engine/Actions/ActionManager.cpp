/*
 * Keeps one entry per target, found through byTarget and stepped in the order of the entries
 * vector. Actions may add, remove or pause others while they are stepped, so nothing is erased
 * during a frame: end() only empties a slot and sets hasEnded. update() first notes how many
 * actions are due, then steps them, and at last forgetEnded() drops the empty slots and the
 * targets left without actions.
 */
#include "Engine/Actions/ActionManager.h"

#include <algorithm>
#include <utility>

#include "Engine/Base/Assertion.h"
#include "Engine/Director/Director.h"

namespace engine {

ActionManager::ActionManager() = default;

ActionManager::~ActionManager() = default;

ActionManager::Entry* ActionManager::find(const Object* target) const {
    const auto known = byTarget.find(target);
    return known == byTarget.end() ? nullptr : known->second;
}

void ActionManager::addAction(Action* action, Object* target, bool paused) {
    if (!action || !target)
        return REPORT_ASSERTION("Argument must be non-nil");
    Entry* entry = find(target);
    if (!entry) {
        entries.push_back(std::make_shared<Entry>());
        entry = entries.back().get();
        entry->target = target;
        // Counts for a new entry only: a target that is known already keeps its paused state,
        // whatever is passed.
        entry->paused = paused;
        byTarget[target] = entry;
    }
    const auto isSame = [action](const Retained<Action>& running) { return running == action; };
    if (std::any_of(entry->actions.begin(), entry->actions.end(), isSame))
        return REPORT_ASSERTION("The action is running already");
    entry->actions.emplace_back(action);
    // Comes last, so that code run by the start already finds the action in the list and can
    // remove it.
    action->startWithTarget(target);
}

void ActionManager::end(Entry& entry, std::size_t index) {
    // The slot is emptied, not erased, so indexes in running loops stay valid. It is empty before
    // stop() runs, so a removal from within stop() does not end the action twice, and the local
    // hold keeps the action alive until then.
    const Retained<Action> action = std::exchange(entry.actions[index], {});
    hasEnded = true;
    if (action)
        action->stop();
}

void ActionManager::removeAction(Action* action) {
    if (!action)
        return;
    // The entry is found through the action's own target, so an action that was stopped, and has
    // none, is ignored.
    Entry* entry = find(action->getTarget());
    if (!entry)
        return;
    for (std::size_t index = 0; index < entry->actions.size(); ++index)
        if (entry->actions[index] == action)
            return end(*entry, index);
}

void ActionManager::removeActionByTag(int tag, Object* target) {
    removeAction(getActionByTag(tag, target));
}

void ActionManager::removeAllActionsFromTarget(Object* target) {
    Entry* entry = find(target);
    if (!entry)
        return;
    const auto kept = entry->shared_from_this();  // an action may take something along that comes back here
    // The size is read anew in each round, so an action that a stop() adds to this entry is ended
    // as well.
    for (std::size_t index = 0; index < entry->actions.size(); ++index)
        end(*entry, index);
    // During a frame the empty entry stays for forgetEnded(). Otherwise it goes now, unless a
    // stop() came back here and has forgotten it already.
    if (!stepping && find(target) == entry)
        forget(entry);
}

void ActionManager::removeAllActions() {
    // A copy, because outside a frame each removal erases from entries.
    const auto current = entries;
    for (const auto& entry : current)
        removeAllActionsFromTarget(entry->target);
}

Action* ActionManager::getActionByTag(int tag, const Object* target) const {
    if (const Entry* entry = find(target))
        for (const auto& action : entry->actions)
            if (action && action->getTag() == tag)
                return action;
    return nullptr;
}

unsigned ActionManager::numberOfRunningActionsInTarget(const Object* target) const {
    const Entry* entry = find(target);
    if (!entry)
        return 0;
    return static_cast<unsigned>(std::count_if(entry->actions.begin(), entry->actions.end(),
                                               [](const auto& action) { return action.get() != nullptr; }));
}

void ActionManager::pauseTarget(Object* target) {
    if (Entry* entry = find(target))
        entry->paused = true;
}

void ActionManager::resumeTarget(Object* target) {
    if (Entry* entry = find(target))
        entry->paused = false;
}

void ActionManager::stepActions(Entry& entry, float elapsed) {
    // The pause is checked before each action, so one that pauses its own target holds back those
    // after it in the same frame.
    for (std::size_t index = 0; index < entry.due && !entry.paused; ++index) {
        // Held here because the step may remove the action from its slot.
        const Retained<Action> action = entry.actions[index];
        if (!action)
            continue;
        action->step(elapsed);
        // If the step removed the action, its slot is empty and stop() has run; only an action
        // still in place is ended here.
        if (entry.actions[index] == action && action->isDone())
            end(entry, index);
    }
}

void ActionManager::update(float elapsed) {
    // While this is set, removals leave the entries in place, which keeps the indexes below count
    // valid. With 2 entries at the start, a target added during the frame gets index 2 and is not
    // stepped yet.
    stepping = true;
    const std::size_t count = entries.size();
    for (const auto& entry : entries) {
        if (entry->paused && Director::isForgotten(entry->target))
            removeAllActionsFromTarget(entry->target);
        entry->due = entry->actions.size();  // what an action starts, on any target, waits for the next frame
    }
    for (std::size_t index = 0; index < count; ++index)
        stepActions(*std::shared_ptr(entries[index]), elapsed);
    stepping = false;
    // The flag is cleared before the cleanup, so an action that ends during it is noted for the
    // next frame.
    if (std::exchange(hasEnded, false))
        forgetEnded();
}

void ActionManager::forget(Entry* entry) {
    const auto place =
        std::find_if(entries.begin(), entries.end(), [&](const auto& one) { return one.get() == entry; });
    const auto kept = *place;  // destroyed last: letting go of the target may come back here
    byTarget.erase(kept->target);
    entries.erase(place);
}

void ActionManager::forgetEnded() {
    std::vector<std::shared_ptr<Entry>> ended;  // destroyed last, as above
    std::erase_if(entries, [&](const std::shared_ptr<Entry>& entry) {
        std::erase_if(entry->actions, [](const auto& action) { return !action; });
        if (entry->actions.empty())
            ended.push_back(entry);
        return entry->actions.empty();
    });
    // The map lets go first: when `ended` then releases the targets, code that runs in their
    // destruction finds no pointer to a dying entry.
    for (const auto& entry : ended)
        byTarget.erase(entry->target);
}

}  // namespace engine
