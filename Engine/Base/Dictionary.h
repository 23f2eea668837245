#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Base/Cast.h"
#include "Engine/Base/Object.h"

namespace engine {

class Array;

/// Objects under keys, in the order in which the keys came; it retains the objects.
///
/// Keys are texts or integers; the text "7" and the integer 7 are two keys. What is taken out stays
/// valid until the end of the frame.
class Dictionary final : public Object {
public:
    struct Entry {
        std::string key;          // empty under an integer key
        std::int64_t number = 0;  // the integer key
        bool hasNumber = false;
        Object* value = nullptr;
        std::size_t hash = 0;
    };

    static Dictionary* create() { return autoreleased(new Dictionary); }

    Dictionary() = default;
    Dictionary(const Dictionary& other);
    Dictionary& operator=(const Dictionary&) = delete;
    ~Dictionary() override;

    unsigned count() const { return static_cast<unsigned>(entries.size()); }
    bool isEmpty() const { return entries.empty(); }
    /// Makes room for `count` entries at once.
    void reserve(std::size_t count) { entries.reserve(count); }

    Object* objectForKey(std::string_view key) const;
    Object* objectForKey(std::int64_t key) const;
    Object* objectForKey(int key) const { return objectForKey(std::int64_t{key}); }
    /// The object under `key` when it is a T, else null.
    template <class T, class Key>
    T* get(const Key& key) const {
        return cast<T>(objectForKey(key));
    }

    /// Null removes the key. A key that is there keeps its place.
    void setObject(Object* object, std::string_view key);
    void setObject(Object* object, std::int64_t key);
    void setObject(Object* object, int key) { setObject(object, std::int64_t{key}); }

    void removeObjectForKey(std::string_view key);
    void removeAllObjects();

    /// The keys as String or Integer objects.
    Array* allKeys() const;

    /// For loops that leave the dictionary as it is: `for (auto& entry : *dictionary)`.
    const Entry* begin() const { return entries.data(); }
    const Entry* end() const { return entries.data() + entries.size(); }

    /// The same entries in a new dictionary; the values are shared.
    Object* copyWithZone() const override;

private:
    static constexpr std::size_t none = static_cast<std::size_t>(-1);

    std::size_t find(std::size_t hash, std::string_view key, std::int64_t number, bool hasNumber) const;
    void set(Object* object, std::size_t hash, std::string_view key, std::int64_t number, bool hasNumber);
    void removeAt(std::size_t position);
    void rebuildIndex() const;

    std::vector<Entry> entries;
    /// Open addressing over `entries`, position + 1 a slot; empty while the dictionary is small or changed.
    mutable std::vector<std::uint32_t> index;
};

}  // namespace engine
