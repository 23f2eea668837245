/*
 * Stores entries in a vector in the order of insertion and finds them by hash: up to 12 by a walk
 * along the vector, beyond that through a table of positions. The table is a cache: find() builds
 * it when it is empty, set() extends it on insertion, and removals clear it. Setting, getting or
 * removing a key hashes it and goes through find(). Each entry holds one retain on its value,
 * which goes to the autorelease pool on removal or replacement.
 */
#include "Engine/Base/Dictionary.h"

#include <cstring>
#include <utility>

#include "Engine/Base/Array.h"
#include "Engine/Base/String.h"
#include "Engine/Base/Values.h"

namespace engine {

namespace {

constexpr std::size_t largestUnindexed = 12;  // below, comparing hashes in a row is quicker

// The product gathers its mixing in the high bits; the shift brings them down, because the table
// picks slots by the lowest bits.
std::uint64_t mixed(std::uint64_t value) {
    value *= 0x9E3779B97F4A7C15ull;
    return value ^ value >> 32;
}

/// Eight characters at a time: half the time of the standard hash for keys of the usual length.
std::size_t hashOf(std::string_view key) {
    std::uint64_t hash = key.size();
    // Stops with 1 to 8 characters left unless the key is empty: 20 characters take two rounds and
    // leave 4, while 16 take one and leave 8.
    for (; key.size() > sizeof hash; key.remove_prefix(sizeof hash)) {
        std::uint64_t word;
        std::memcpy(&word, key.data(), sizeof word);
        hash = mixed(hash ^ word);
    }
    // Zeroed, so that bytes which a short rest doesn't fill are the same each time. The length
    // that starts the hash separates keys that differ only in trailing zero bytes.
    std::uint64_t rest = 0;
    if (!key.empty())
        std::memcpy(&rest, key.data(), key.size());
    return mixed(hash ^ rest);
}

std::size_t hashOf(std::int64_t key) {
    return mixed(static_cast<std::uint64_t>(key));
}

bool matches(const Dictionary::Entry& entry, std::size_t hash, std::string_view key, std::int64_t number,
             bool hasNumber) {
    // The hash turns most strangers away cheaply; the key still decides, as different keys can
    // share a hash.
    return entry.hash == hash && entry.hasNumber == hasNumber &&
           (hasNumber ? entry.number == number : entry.key == key);
}

}  // namespace

Dictionary::Dictionary(const Dictionary& other) : Object(other), entries(other.entries) {
    for (auto& entry : entries)
        entry.value->retain();
}

Dictionary::~Dictionary() {
    index.clear();
    for (auto& entry : std::exchange(entries, {}))
        entry.value->release();
}

std::size_t Dictionary::find(std::size_t hash, std::string_view key, std::int64_t number, bool hasNumber) const {
    if (entries.size() <= largestUnindexed) {
        for (std::size_t position = 0; position < entries.size(); ++position)
            if (matches(entries[position], hash, key, number, hasNumber))
                return position;
        return none;
    }
    if (index.empty())
        rebuildIndex();
    // The size is a power of two, so the mask stands in for a modulo. At least half of the slots
    // are zero, so each probe comes to an end.
    const std::size_t mask = index.size() - 1;
    for (std::size_t slot = hash & mask; index[slot] != 0; slot = (slot + 1) & mask)
        if (matches(entries[index[slot] - 1], hash, key, number, hasNumber))
            return index[slot] - 1;
    return none;
}

void Dictionary::rebuildIndex() const {
    // Leaves the table at most a quarter full: 13 entries need 52 slots and get 64. set() drops it
    // when more than half would be taken, here with the 33rd entry.
    std::size_t size = 32;
    while (size < entries.size() * 4)
        size *= 2;
    index.assign(size, 0);
    for (std::size_t position = 0; position < entries.size(); ++position) {
        std::size_t slot = entries[position].hash & (size - 1);
        while (index[slot] != 0)
            slot = (slot + 1) & (size - 1);
        index[slot] = static_cast<std::uint32_t>(position + 1);
    }
}

Object* Dictionary::objectForKey(std::string_view key) const {
    const std::size_t position = find(hashOf(key), key, 0, false);
    return position == none ? nullptr : entries[position].value;
}

Object* Dictionary::objectForKey(std::int64_t key) const {
    // With hasNumber set, matches() ignores the text, so an empty one will do.
    const std::size_t position = find(hashOf(key), {}, key, true);
    return position == none ? nullptr : entries[position].value;
}

void Dictionary::set(Object* object, std::size_t hash, std::string_view key, std::int64_t number, bool hasNumber) {
    const std::size_t position = find(hash, key, number, hasNumber);
    // Null for a key that isn't there passes `none` on, and removeAt() ignores that.
    if (!object)
        return removeAt(position);
    object->retain();
    if (position != none) {
        std::exchange(entries[position].value, object)->autorelease();
        return;
    }
    entries.push_back({std::string(key), number, hasNumber, object, hash});
    // No table yet: the next find() that needs one builds it from all entries, this one included.
    if (index.empty())
        return;
    if (entries.size() * 2 > index.size())
        return index.clear();
    std::size_t slot = hash & (index.size() - 1);
    while (index[slot] != 0)
        slot = (slot + 1) & (index.size() - 1);
    index[slot] = static_cast<std::uint32_t>(entries.size());
}

void Dictionary::setObject(Object* object, std::string_view key) {
    set(object, hashOf(key), key, 0, false);
}

void Dictionary::setObject(Object* object, std::int64_t key) {
    set(object, hashOf(key), {}, key, true);
}

void Dictionary::removeAt(std::size_t position) {
    if (position == none)
        return;
    Object* value = entries[position].value;
    entries.erase(entries.begin() + static_cast<std::ptrdiff_t>(position));
    // Later entries have moved down by one, so the stored positions no longer fit.
    index.clear();
    value->autorelease();
}

void Dictionary::removeObjectForKey(std::string_view key) {
    removeAt(find(hashOf(key), key, 0, false));
}

void Dictionary::removeAllObjects() {
    // A table left behind would be extended by set(), though its slots refer to entries that are
    // gone.
    index.clear();
    for (auto& entry : std::exchange(entries, {}))
        entry.value->autorelease();
}

Array* Dictionary::allKeys() const {
    auto* keys = Array::create();
    for (const auto& entry : entries)
        keys->addObject(entry.hasNumber ? static_cast<Object*>(Integer::create(entry.number))
                                        : String::create(entry.key));
    return keys;
}

Object* Dictionary::copyWithZone() const {
    return autoreleased(new Dictionary(*this));
}

}  // namespace engine
