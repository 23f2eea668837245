#pragma once

#include <map>
#include <memory>
#include <vector>

#include "Engine/Base/Retained.h"
#include "Engine/Input/Touch.h"

namespace engine {

/// Hands touches to those who listen: first to the targeted delegates, then to the standard ones. Among
/// them the lowest priority number comes first, and among equal ones the one that was added last, since it
/// usually stands in front.
class TouchDispatcher : public Object {
public:
    /// Asked for each touch by itself; a swallowed touch goes no further.
    void addTargetedDelegate(TouchDelegate* delegate, int priority, bool swallows);
    /// Gets all touches that nobody swallowed.
    void addStandardDelegate(TouchDelegate* delegate, int priority);
    /// The delegate hears nothing more, not even the end of a touch it claimed.
    void removeDelegate(TouchDelegate* delegate);
    /// Asks every layer among the delegates for its priority again and sorts anew.
    void resortHandlers();

    /// Who listens, in the order in which they are asked.
    struct Listener {
        TouchDelegate* delegate;
        bool swallows;
    };
    std::vector<Listener> getListeners() const;

    bool isDispatchEnabled() const { return enabled; }
    void setDispatchEnabled(bool dispatch) { enabled = dispatch; }

    // What the window or the phone reports; places in points.
    void touchBegan(int id, Point location);
    void touchMoved(int id, Point location);
    void touchEnded(int id, Point location);
    void touchCancelled(int id);

private:
    enum class Phase { Began, Moved, Ended, Cancelled };
    struct Handler {
        TouchDelegate* delegate;  // null once removed
        int priority;
        bool targeted;
        bool swallows;
        std::vector<int> claimed{};  // ids of touches
    };
    using Handlers = std::vector<std::shared_ptr<Handler>>;

    void add(Handler handler);
    void sort();
    void dispatch(Touch* touch, Phase phase);
    /// Whether the touch goes no further.
    static bool offer(Handler& handler, Touch* touch, Phase phase);

    Handlers handlers;
    std::map<int, Retained<Touch>> touches;
    bool enabled = true;
};

}  // namespace engine
