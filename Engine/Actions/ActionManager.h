#pragma once

#include <memory>
#include <unordered_map>
#include <vector>

#include "Engine/Actions/Action.h"

namespace engine {

/// Steps the actions of all targets, each frame, in the order in which the targets came. It holds the
/// targets and the actions.
class ActionManager : public Object {
public:
    ActionManager();
    ~ActionManager() override;

    /// Starts the action; its first step comes with the next frame. An action runs once at a time.
    void addAction(Action* action, Object* target, bool paused);
    void removeAction(Action* action);
    void removeActionByTag(int tag, Object* target);
    void removeAllActionsFromTarget(Object* target);
    void removeAllActions();

    Action* getActionByTag(int tag, const Object* target) const;
    unsigned numberOfRunningActionsInTarget(const Object* target) const;
    bool holds(const Object* target) const { return find(target); }

    /// A paused target that nobody else holds any more loses its actions.
    void pauseTarget(Object* target);
    void resumeTarget(Object* target);

    void update(float elapsed) override;

private:
    struct Entry : std::enable_shared_from_this<Entry> {
        Retained<Object> target;
        std::vector<Retained<Action>> actions;  // null where one has ended during the frame
        std::size_t due = 0;                    // how many of them the current frame steps
        bool paused = false;
    };

    Entry* find(const Object* target) const;
    void stepActions(Entry& entry, float elapsed);
    void end(Entry& entry, std::size_t index);
    void forget(Entry* entry);
    void forgetEnded();

    std::vector<std::shared_ptr<Entry>> entries;
    std::unordered_map<const Object*, Entry*> byTarget;
    bool stepping = false;
    bool hasEnded = false;
};

}  // namespace engine
