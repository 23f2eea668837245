/*
 * Implements a set of grid cells as two structures that must change together: a list that keeps
 * the order of adding, and one flag per cell that answers contains() without a search. Changes go
 * through add() and remove(), which keep both in step. The selections and set operations build on
 * these and leave their operands alone, except uniteWith(), which changes its own set.
 */
#include "Classes/Model/Rounds/Pairs.h"

#include <algorithm>

Pairs* Pairs::create(int rows, int columns) {
    auto* pairs = new Pairs;
    pairs->initialize(rows, columns);
    return engine::autoreleased(pairs);
}

void Pairs::initialize(int newRows, int newColumns) {
    // A negative size counts as 0 and gives a grid that accepts no cell.
    rows = std::max(newRows, 0);
    columns = std::max(newColumns, 0);
    cursor = -1;
    list.clear();
    members.assign(static_cast<std::size_t>(rows) * static_cast<std::size_t>(columns), false);
}

void Pairs::add(int first, int second) {
    if (!isInside(first, second) || contains(first, second))
        return;
    // Cells are numbered row by row: with 5 columns, (2, 1) has the flag 2 * 5 + 1 = 11. Without
    // the check above, (0, 6) would share that of (1, 1).
    members[static_cast<std::size_t>(first * columns + second)] = true;
    list.emplace_back(first, second);
}

bool Pairs::contains(int first, int second) const {
    return isInside(first, second) && members[static_cast<std::size_t>(first * columns + second)];
}

void Pairs::remove(int first, int second) {
    const auto place = std::find(list.begin(), list.end(), Pair(first, second));
    if (place != list.end())
        remove(static_cast<int>(place - list.begin()));
}

void Pairs::remove(int index) {
    if (index < 0 || index >= count())
        return;
    const auto place = list.begin() + index;
    // The flag is cleared first, since erasing makes the iterator invalid.
    members[static_cast<std::size_t>(place->first * columns + place->second)] = false;
    list.erase(place);
}

Pairs::Pair Pairs::at(int index) const {
    return index >= 0 && index < count() ? list[static_cast<std::size_t>(index)] : Pair(-1, -1);
}

template <class Wanted>
Pairs* Pairs::select(Wanted wanted) const {
    auto* selected = create(rows, columns);
    for (int first = 0; first < rows; ++first)
        for (int second = 0; second < columns; ++second)
            if (contains(first, second) && wanted(first, second))
                selected->add(first, second);
    return selected;
}

Pairs* Pairs::selectPairsBetween(int from, int to) const {
    auto* selected = create(rows, columns);
    // Both ends are included and cut to the list: from -2 to 1 gives the indices 0 and 1. The
    // order of adding is kept, unlike in select().
    for (int index = std::max(from, 0); index <= std::min(to, count() - 1); ++index)
        selected->add(at(index));
    return selected;
}

Pairs* Pairs::selectAllWhereFirstIsBetween(int low, int high) const {
    return select([=](int first, int) { return first >= low && first <= high; });
}

Pairs* Pairs::selectAllWhereSecondIsBetween(int low, int high) const {
    return select([=](int, int second) { return second >= low && second <= high; });
}

// Pairs outside this set's grid are dropped by add(), so a larger other set may come over only in
// part.
Pairs* Pairs::uniteWith(const Pairs* other) {
    for (const auto& pair : std::vector(other->list))
        add(pair);
    return this;
}

// The copy also takes over the cursor, so call reset() before walking the result if this set is in
// the middle of a walk.
Pairs* Pairs::unionWith(const Pairs* other) const {
    return static_cast<Pairs*>(copyWithZone())->uniteWith(other);
}

Pairs* Pairs::intersectionWith(const Pairs* other) const {
    return select([=](int first, int second) { return other->contains(first, second); });
}

Pairs* Pairs::relativeComplementOf(const Pairs* other) const {
    return select([=](int first, int second) { return !other->contains(first, second); });
}
