#pragma once

#include <algorithm>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "Classes/Utils/Objects/Pointers.h"

/// Entries by the object that they belong to and a name. They go with their owner, which is held weakly.
template <class Entry>
class OwnedEntries {
public:
    /// Takes the place of the owner's earlier entry of that name.
    void set(engine::Object* owner, std::string_view name, Entry entry) {
        purge();
        auto place = find(owner);
        if (place == owners.end())
            place = owners.insert(place, {owner, {}});
        place->entries.insert_or_assign(std::string(name), std::move(entry));
    }

    /// Null when the owner has none of that name.
    const Entry* get(const engine::Object* owner, std::string_view name) const {
        const auto place = find(owner);
        if (!owner || place == owners.end())
            return nullptr;
        const auto entry = place->entries.find(name);
        return entry == place->entries.end() ? nullptr : &entry->second;
    }

    /// Owner by owner, names sorted. `visit` gets the owner, the name and the entry, and changes nothing here.
    template <class Visitor>
    void forEach(Visitor visit) {
        purge();
        for (const auto& [owner, entries] : owners)
            for (const auto& [name, entry] : entries)
                visit(owner.getObject(), name, entry);
    }

private:
    struct Owner {
        WeakPointer<engine::Object> object;
        std::map<std::string, Entry, std::less<>> entries;
    };

    void purge() {
        std::erase_if(owners, [](const Owner& owner) { return !owner.object; });
    }
    auto find(const engine::Object* owner) const {
        return std::ranges::find(owners, owner, [](const Owner& each) { return each.object.getObject(); });
    }
    auto find(const engine::Object* owner) {
        return std::ranges::find(owners, owner, [](const Owner& each) { return each.object.getObject(); });
    }

    std::vector<Owner> owners;
};
