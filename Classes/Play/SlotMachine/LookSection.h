#pragma once

#include "Classes/Play/SlotMachine/ClassicSlotMachine.h"

/// A section of a game's configuration that says how something looks, with films in it. Values that it lacks stay as
/// they are. Texts are those of the dictionary, which has to outlive them.
class LookSection {
public:
    /// Null stands for an empty one.
    explicit LookSection(const engine::Dictionary* values) : values(values) {}

    bool isThere() const { return values; }
    LookSection in(const char* key) const;

    void read(const char* key, int& value) const;
    void read(const char* key, float& value) const;
    void read(const char* key, bool& value) const;
    void read(const char* key, const char*& value) const;
    void read(const char* key, std::string& value) const;
    void read(const char* key, engine::Size& value) const;
    void read(const char* key, engine::Point& value) const;
    void read(const char* key, engine::Color3& value) const;
    void read(const char* key, std::vector<int>& values) const;
    void read(const char* key, std::vector<const char*>& values) const;
    void read(const char* key, Film& film) const { in(key).read(film); }
    /// The configuration is that of the device.
    template <class T>
    void read(const char* key, ByDevice<T>& value) const {
        T both = value.phone;
        if (find(key)) {
            read(key, both);
            value = both;
        }
    }
    /// Of the section itself.
    void read(Film& film) const;

    const engine::Dictionary::Entry* begin() const { return values ? values->begin() : nullptr; }
    const engine::Dictionary::Entry* end() const { return values ? values->end() : nullptr; }

private:
    const engine::Object* find(const char* key) const { return values ? values->objectForKey(key) : nullptr; }

    const engine::Dictionary* values;
};
