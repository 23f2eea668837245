#pragma once

#include <vector>

#include "Engine/Base/Array.h"

namespace engine {
class CCNumber;
}

/// Sorts, shuffles and searches arrays in place. A null array is left alone.
class SortUtils {
public:
    static void insertionSortNumbers(engine::Array* numbers);
    /// Stable: an element moves before its neighbour only while `compare(neighbour, element)` is above 0.
    template <class Element, class Compare>
    static void sort(engine::Array* array, Compare compare) {
        if (array)
            array->sort([&](const engine::Object* one, const engine::Object* two) {
                return compare(static_cast<const Element*>(two), static_cast<const Element*>(one)) > 0;
            });
    }
    static void shuffle(engine::Array* array);

    template <class T>
    static void swap(T& one, T& two) {
        std::swap(one, two);
    }

    /// Null when no number is bigger, or smaller.
    static engine::CCNumber* searchNextBiggerNumberInSortedArray(const engine::Array* numbers, double value);
    static engine::CCNumber* searchNextSmallerNumberInSortedArray(const engine::Array* numbers, double value);
    /// Every place of that very object.
    static std::vector<int> getIndexOfObjectByPointer(const engine::Array* array, const engine::Object* object);
};
