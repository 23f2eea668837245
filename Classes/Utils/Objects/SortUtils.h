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
    /// Stable: an element moves before its neighbour only while `compare(neighbour, element)` is above 0. The
    /// comparison need not be consistent: some orders of messages aren't.
    template <class Element, class Compare>
    static void sort(engine::Array* array, Compare compare) {
        const auto at = [&](unsigned index) { return static_cast<const Element*>(array->objectAtIndex(index)); };
        for (unsigned end = 1; array && end < array->count(); ++end)
            for (unsigned index = end; index > 0 && compare(at(index - 1), at(index)) > 0; --index)
                array->exchangeObjectAtIndex(index - 1, index);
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
