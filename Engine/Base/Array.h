#pragma once

#include <cstddef>
#include <initializer_list>
#include <vector>

#include "Engine/Base/Cast.h"
#include "Engine/Base/Object.h"

namespace engine {

/// An ordered list of objects of any kinds; it retains them.
///
/// What is taken out stays valid until the end of the frame. Indices beyond the end read as null and
/// write nothing. Searches compare with isEqual(), that is texts and numbers by value.
class Array final : public Object {
public:
    static Array* create() { return autoreleased(new Array); }
    static Array* create(std::initializer_list<Object*> objects);

    Array() = default;
    Array(const Array& other);
    Array& operator=(const Array&) = delete;
    ~Array() override;

    unsigned count() const { return static_cast<unsigned>(objects.size()); }
    bool isEmpty() const { return objects.empty(); }
    /// Makes room for `count` objects at once.
    void reserve(std::size_t count) { objects.reserve(count); }
    Object* objectAtIndex(std::size_t index) const { return index < objects.size() ? objects[index] : nullptr; }
    /// The object at `index` when it is a T, else null.
    template <class T>
    T* at(std::size_t index) const {
        return cast<T>(objectAtIndex(index));
    }
    Object* firstObject() const { return objectAtIndex(0); }
    Object* lastObject() const { return objects.empty() ? nullptr : objects.back(); }
    Object* randomObject() const;

    static constexpr std::size_t notFound = static_cast<std::size_t>(-1);
    std::size_t indexOfObject(const Object* object) const;
    bool containsObject(const Object* object) const { return indexOfObject(object) != notFound; }

    /// Null is not added: a place without a value holds a CCNull.
    void addObject(Object* object);
    void addObjectsFromArray(const Array* other);
    /// An index beyond the end appends.
    void insertObject(Object* object, std::size_t index);
    void replaceObjectAtIndex(std::size_t index, Object* object);
    void exchangeObjectAtIndex(std::size_t first, std::size_t second);

    /// Removes the first object that equals `object`.
    void removeObject(const Object* object);
    void removeObjectAtIndex(std::size_t index);
    void removeLastObject();
    void removeObjectsInArray(const Array* other);
    void removeAllObjects();
    void reverseObjects();

    /// For the standard algorithms. Loops that may change the array go by index.
    Object* const* begin() const { return objects.data(); }
    Object* const* end() const { return objects.data() + objects.size(); }
    template <class Less>
    void sort(Less less);

    /// The elements that are T's, as they stand now: safe while the array changes.
    template <class T>
    std::vector<T*> all() const;

    /// The same elements in a new array; the elements are shared.
    Object* copyWithZone() const override;
    bool isEqualToArray(const Array* other) const;

private:
    std::vector<Object*> objects;
};

}  // namespace engine

#include "Engine/Base/Array.inl"
