/*
 * Keeps a list of observers by name and calls their selectors when that name is posted. Posting
 * walks a copy of the list that shares its entries, so a change to an entry reaches a post that is
 * under way.
 */
#include "Engine/Files/NotificationCenter.h"

namespace engine {

NotificationCenter* NotificationCenter::sharedNotificationCenter() {
    static NotificationCenter instance;
    return &instance;
}

void NotificationCenter::addObserver(Object* observer, ObjectSelector selector, const std::string& name) {
    for (const auto& known : observers)
        if (known->object == observer && known->name == name) {
            // The observer keeps its place in the order of calls.
            known->selector = selector;
            return;
        }
    observers.push_back(std::make_shared<Observer>(Observer{observer, selector, name}));
}

template <class Matches>
void NotificationCenter::remove(Matches matches) {
    std::erase_if(observers, [&](const std::shared_ptr<Observer>& observer) {
        // Entries whose observer has vanished go too, whoever is being removed.
        if (observer->object && !matches(*observer))
            return false;
        // A post under way may still have this entry in its copy; without a selector it calls
        // nothing.
        observer->selector = nullptr;
        return true;
    });
}

void NotificationCenter::removeObserver(const Object* observer, std::string_view name) {
    remove([&](const Observer& one) { return one.object == observer && one.name == name; });
}

void NotificationCenter::removeAllObservers(const Object* observer) {
    remove([&](const Observer& one) { return one.object == observer; });
}

void NotificationCenter::postNotification(std::string_view name, Object* object) {
    const Observers current = observers;
    // The observer is retained for its call, so it can't vanish in the middle of it.
    for (const auto& observer : current)
        if (observer->name == name)
            observer->selector.call(Retained<Object>(observer->object), object);
}

}  // namespace engine
