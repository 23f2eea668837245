/*
 * Orders, shuffles and searches engine arrays by comparing or exchanging their elements where they
 * are. Both number searches expect ascending order, which insertionSortNumbers() gives.
 */
#include "Classes/Utils/Objects/SortUtils.h"

#include "Engine/Base/Random.h"
#include "Engine/Base/Values.h"

using engine::CCNumber;

void SortUtils::insertionSortNumbers(engine::Array* numbers) {
    sort<CCNumber>(numbers, [](const CCNumber* one, const CCNumber* two) {
        // Only the sign counts: a positive difference moves the smaller number forward.
        return one->getDoubleValue() - two->getDoubleValue();
    });
}

void SortUtils::shuffle(engine::Array* array) {
    if (!array)
        return;
    // The modulo never divides by zero, since the loop runs only while count() is above the index.
    for (std::size_t index = 0; index < array->count(); ++index)
        array->exchangeObjectAtIndex(index, static_cast<std::size_t>(engine::lrand48()) % array->count());
}

// Equal numbers are passed over: in 1, 4, 9 the value 4 gives 9 here and 1 in the search for a
// smaller one.
CCNumber* SortUtils::searchNextBiggerNumberInSortedArray(const engine::Array* numbers, double value) {
    for (auto* number : numbers->all<CCNumber>())
        if (number->getDoubleValue() > value)
            return number;
    return nullptr;
}

CCNumber* SortUtils::searchNextSmallerNumberInSortedArray(const engine::Array* numbers, double value) {
    CCNumber* last = nullptr;
    for (auto* number : numbers->all<CCNumber>())
        if (number->getDoubleValue() < value)
            last = number;
    return last;
}

std::vector<int> SortUtils::getIndexOfObjectByPointer(const engine::Array* array, const engine::Object* object) {
    std::vector<int> places;
    for (std::size_t index = 0; array && index < array->count(); ++index)
        if (array->objectAtIndex(index) == object)
            places.push_back(static_cast<int>(index));
    return places;
}
