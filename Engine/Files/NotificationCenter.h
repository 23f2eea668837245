#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Base/Selector.h"
#include "Engine/Base/Weak.h"

namespace engine {

/// Tells those who observe a name when something of that name happened.
class NotificationCenter {
public:
    static NotificationCenter* sharedNotificationCenter();

    /// The observer is not held; it may also vanish without leaving. It observes a name once, with the last selector.
    void addObserver(Object* observer, ObjectSelector selector, const std::string& name);
    void removeObserver(const Object* observer, std::string_view name);
    void removeAllObservers(const Object* observer);

    /// Calls the observers in the order in which they came, with `object`. They may come and go meanwhile: who left
    /// isn't called any more, who came isn't called yet.
    void postNotification(std::string_view name, Object* object = nullptr);

private:
    struct Observer {
        Weak<Object> object;
        ObjectSelector selector;  // none once it left
        std::string name;
    };
    using Observers = std::vector<std::shared_ptr<Observer>>;

    template <class Matches>
    void remove(Matches matches);

    Observers observers;
};

}  // namespace engine
