#pragma once

#include <algorithm>
#include <vector>

#include "Classes/Utils/Objects/Pointers.h"

/// Holds an engine object through an interface that is no engine object itself. `Storage` says how:
/// `InterfacedPointer<WeakPointer<engine::Object>, PopupDelegate>`.
template <class Storage, class Interface>
class InterfacedPointer {
public:
    InterfacedPointer() = default;
    InterfacedPointer(Interface* target) : storage(dynamic_cast<typename Storage::Target*>(target)) {
        if (target && !storage)
            REPORT_ASSERTION("The object doesn't derive from the engine's object!");
    }

    /// Null when empty, or when the target is gone.
    Interface* getInterface() const { return dynamic_cast<Interface*>(storage.getObject()); }
    Interface* operator->() const { return getInterface(); }
    explicit operator bool() const { return getInterface() != nullptr; }

private:
    Storage storage;
};

template <class Interface>
using WeakInterface = InterfacedPointer<WeakPointer<engine::Object>, Interface>;
template <class Interface>
using StrongInterface = InterfacedPointer<StrongPointer<engine::Object>, Interface>;

/// The listeners of an observable service, held weakly, each once.
template <class Listener>
class InterfacedWeakPool {
public:
    class Iterator {
    public:
        explicit Iterator(const WeakPointer<engine::Object>* entry) : entry(entry) {}
        /// Null when the listener died after begin().
        Listener* operator*() const { return dynamic_cast<Listener*>(entry->getObject()); }
        Listener* operator->() const { return **this; }
        Iterator& operator++() {
            ++entry;
            return *this;
        }
        friend bool operator==(const Iterator&, const Iterator&) = default;

    private:
        const WeakPointer<engine::Object>* entry;
    };

    void add(Listener* listener) {
        if (!listener)
            return;
        auto* object = dynamic_cast<engine::Object*>(listener);
        if (!object)
            return REPORT_ASSERTION("The added element must derive publicly from the engine's object!");
        removeNulls();
        if (std::find(entries.begin(), entries.end(), object) == entries.end())
            entries.emplace_back(object);
    }

    void remove(Listener* listener) {
        auto* object = dynamic_cast<engine::Object*>(listener);
        removeNulls();
        if (object)
            std::erase(entries, object);
    }

    void removeNulls() { std::erase(entries, nullptr); }
    bool isEmpty() const {
        return std::all_of(entries.begin(), entries.end(), [](auto& entry) { return !entry; });
    }

    Iterator begin() {
        removeNulls();
        return Iterator(entries.data());
    }
    Iterator end() const { return Iterator(entries.data() + entries.size()); }

    /// Calls `method` on every listener that is still alive when its turn comes. Listeners may come, go and
    /// destroy each other, or the pool's owner, meanwhile.
    template <class... Parameters, class... Arguments>
    void notify(void (Listener::*method)(Parameters...), const Arguments&... arguments) const {
        auto listeners = *this;
        for (Listener* listener : listeners)
            if (listener)
                (listener->*method)(arguments...);
    }

private:
    std::vector<WeakPointer<engine::Object>> entries;
};
