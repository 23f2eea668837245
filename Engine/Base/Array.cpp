/*
 * Keeps one retain for each slot of the vector, so an object added twice is retained twice.
 * Additions retain the object before they store it. Removals take the slot out first and then hand
 * its retain to the autorelease pool; only the destructor releases at once. Removals by object or
 * from the end lead to removeObjectAtIndex(), which ignores an index out of range.
 */
#include "Engine/Base/Array.h"

#include <algorithm>
#include <utility>

#include "Engine/Base/Random.h"

namespace engine {

Array* Array::create(std::initializer_list<Object*> objects) {
    auto* array = create();
    array->objects.reserve(objects.size());
    for (Object* object : objects)
        array->addObject(object);
    return array;
}

Array::Array(const Array& other) : Object(other), objects(other.objects) {
    for (Object* object : objects)
        object->retain();
}

Array::~Array() {
    // The member is emptied before the first release, since a release can run code that reaches
    // this array; it then finds no dying elements.
    for (Object* object : std::exchange(objects, {}))
        object->release();
}

Object* Array::randomObject() const {
    return objects.empty() ? nullptr : objects[arc4random() % objects.size()];
}

std::size_t Array::indexOfObject(const Object* object) const {
    if (!object)
        return notFound;
    // Slots are never null, as each way in refuses null; isEqual() relies on that.
    for (std::size_t index = 0; index < objects.size(); ++index)
        if (objects[index] == object || objects[index]->isEqual(object))
            return index;
    return notFound;
}

void Array::addObject(Object* object) {
    if (!object)
        return;
    object->retain();
    objects.push_back(object);
}

void Array::addObjectsFromArray(const Array* other) {
    if (!other)
        return;
    // Fixed before the loop: [a, b] added to itself grows to 4, yet the loop stops after 2.
    const std::size_t added = other->objects.size();  // `other` may be this array
    objects.reserve(objects.size() + added);
    for (std::size_t index = 0; index < added; ++index)
        addObject(other->objects[index]);
}

void Array::insertObject(Object* object, std::size_t index) {
    if (!object)
        return;
    object->retain();
    // An index of 9 in an array of 3 becomes 3, the end.
    objects.insert(objects.begin() + static_cast<std::ptrdiff_t>(std::min(index, objects.size())), object);
}

void Array::replaceObjectAtIndex(std::size_t index, Object* object) {
    if (!object || index >= objects.size())
        return;
    object->retain();
    std::exchange(objects[index], object)->autorelease();
}

void Array::exchangeObjectAtIndex(std::size_t first, std::size_t second) {
    if (first < objects.size() && second < objects.size())
        std::swap(objects[first], objects[second]);
}

void Array::removeObject(const Object* object) {
    // For an object that isn't there the index is notFound, the largest size_t, which fails the
    // range check, so nothing happens.
    removeObjectAtIndex(indexOfObject(object));
}

void Array::removeObjectAtIndex(std::size_t index) {
    if (index >= objects.size())
        return;
    Object* object = objects[index];
    objects.erase(objects.begin() + static_cast<std::ptrdiff_t>(index));
    object->autorelease();
}

void Array::removeLastObject() {
    if (!objects.empty())
        removeObjectAtIndex(objects.size() - 1);
}

void Array::removeObjectsInArray(const Array* other) {
    // Removing while iterating over the same vector would invalidate the iterators of the loop
    // below.
    if (other == this)
        return removeAllObjects();
    // Each element of `other` takes out one equal object: [1, 1, 2] without [1] leaves [1, 2].
    if (other)
        for (Object* object : *other)
            removeObject(object);
}

void Array::removeAllObjects() {
    for (Object* object : std::exchange(objects, {}))
        object->autorelease();
}

void Array::reverseObjects() {
    std::reverse(objects.begin(), objects.end());
}

Object* Array::copyWithZone() const {
    return autoreleased(new Array(*this));
}

bool Array::isEqualToArray(const Array* other) const {
    // With both ends given, std::equal also answers false for different lengths.
    return other && std::equal(begin(), end(), other->begin(), other->end(),
                               [](const Object* one, const Object* two) { return one->isEqual(two); });
}

}  // namespace engine
