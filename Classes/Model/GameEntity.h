#pragma once

#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"

/// The base of what the server sends. The parsers create the entities and fill them; a number that the
/// server left out is -1, a flag false and an object null, unless the parser says otherwise.
class GameEntity : public engine::Object {
public:
    explicit GameEntity(bool persistent = false) : persistent(persistent) {}
    virtual bool init() { return true; }

    bool getPersistent() const { return persistent; }
    /// Set once a property was set.
    bool getDirty() const { return dirty; }
    void setDirty(bool changed) { dirty = changed; }

    /// Entities without a copy of their own copy these two flags alone.
    engine::Object* copyWithZone() const override;

    /// The address of a picture below the server's media, or dynamic popups, folder; null for a null path.
    static engine::String* calculateFullIconUrl(const engine::String* path, bool forDynamicPopups);

private:
    bool persistent;
    bool dirty = false;
};

/// A copy through the object's own copyWithZone(), null for null.
template <class T>
T* copied(const T* object) {
    return object ? static_cast<T*>(object->copyWithZone()) : nullptr;
}
/// A new array with copies of the elements.
engine::Array* copiedDeeply(const engine::Array* array);

/// Whether both are the same, null included, or equal in value.
bool areEqual(const engine::Object* one, const engine::Object* two);

/// Whether `other` is a T too and every named getter gives an equal value.
template <class T, class... Getters>
bool sameIn(const T& one, const engine::Object* other, Getters... getters) {
    const auto same = []<class Value>(const Value& value, const Value& otherValue) {
        if constexpr (std::is_pointer_v<Value>)
            return areEqual(value, otherValue);
        else
            return value == otherValue;
    };
    const auto* two = dynamic_cast<const T*>(other);
    return two && (same((one.*getters)(), (two->*getters)()) && ...);
}

/// A copy that shares the objects held.
#define SHALLOW_COPY(Class)                            \
    engine::Object* copyWithZone() const override {    \
        return engine::autoreleased(new Class(*this)); \
    }
