#pragma once

#include <algorithm>
#include <vector>

#include "Classes/Utils/Objects/Pointers.h"

/// Objects in a row, each under a key of its own. A key or an object that is in the row already isn't added again.
/// `Less` orders keys; those of which none is less are the same.
template <class Key, class Value, class Less = std::less<>>
class QueueWithKey {
public:
    struct Entry {
        Key key;
        StrongPointer<Value> value;
    };

    bool pushBack(const Key& key, Value* value) { return insert(entries.end(), key, value); }
    bool pushFront(const Key& key, Value* value) { return insert(entries.begin(), key, value); }

    /// Null when the key isn't there.
    Value* find(const Key& key) const {
        const auto entry = place(key);
        return entry == entries.end() ? nullptr : entry->value.getObject();
    }
    bool contains(const Key& key) const { return place(key) != entries.end(); }
    bool removeByKey(const Key& key) {
        const auto entry = place(key);
        if (entry == entries.end())
            return false;
        entries.erase(entry);
        return true;
    }

    /// From the front; -1 when the key isn't there.
    int indexOf(const Key& key) const { return contains(key) ? static_cast<int>(place(key) - entries.begin()) : -1; }

    std::size_t size() const { return entries.size(); }
    bool empty() const { return entries.empty(); }
    /// From the front to the back.
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }

private:
    using Entries = std::vector<Entry>;

    auto place(const Key& key) const {
        return std::ranges::find_if(
            entries, [&](const Entry& entry) { return !Less()(entry.key, key) && !Less()(key, entry.key); });
    }
    bool insert(typename Entries::const_iterator where, const Key& key, Value* value) {
        if (contains(key) || std::ranges::any_of(entries, [&](const Entry& entry) { return entry.value == value; }))
            return false;
        entries.insert(where, {key, value});
        return true;
    }

    Entries entries;
};
