#pragma once

#include <utility>
#include <vector>

#include "Engine/Base/Object.h"

/// A set of cells of a grid, in the order in which they were added. Cells outside the grid are never in it.
class Pairs : public engine::Object {
public:
    using Pair = std::pair<int, int>;

    static Pairs* create(int rows, int columns);
    void initialize(int rows, int columns);

    void add(int first, int second);
    void add(Pair pair) { add(pair.first, pair.second); }
    bool contains(int first, int second) const;
    bool contains(Pair pair) const { return contains(pair.first, pair.second); }
    void remove(int first, int second);
    void remove(int index);

    /// (-1, -1) where there is none.
    Pair at(int index) const;
    Pair last() const { return at(count() - 1); }
    int count() const { return static_cast<int>(list.size()); }
    bool empty() const { return list.empty(); }
    bool hasElements() const { return !list.empty(); }

    auto begin() const { return list.begin(); }
    auto end() const { return list.end(); }

    // One walk at a time; it starts before the first pair.
    void reset() { cursor = -1; }
    bool hasNext() const { return cursor + 1 < count(); }
    Pair next() { return at(++cursor); }
    Pair current() const { return at(cursor); }

    template <class Target>
    void forEach(Target* target, void (Target::*member)(int, int)) const {
        for (const auto& [first, second] : std::vector(list))
            (target->*member)(first, second);
    }

    // Each gives a new set over the same grid.

    /// Those at the indices from `from` to `to`.
    Pairs* selectPairsBetween(int from, int to) const;
    Pairs* selectAllWhereFirstIs(int first) const { return selectAllWhereFirstIsBetween(first, first); }
    Pairs* selectAllWhereSecondIs(int second) const { return selectAllWhereSecondIsBetween(second, second); }
    Pairs* selectAllWhereFirstIsBetween(int low, int high) const;
    Pairs* selectAllWhereSecondIsBetween(int low, int high) const;
    Pairs* unionWith(const Pairs* other) const;
    Pairs* intersectionWith(const Pairs* other) const;
    Pairs* relativeComplementOf(const Pairs* other) const;

    /// Adds the other set's pairs to this one.
    Pairs* uniteWith(const Pairs* other);

    engine::Object* copyWithZone() const override { return engine::autoreleased(new Pairs(*this)); }

private:
    bool isInside(int first, int second) const { return first >= 0 && first < rows && second >= 0 && second < columns; }
    /// Walks the grid, so the result is in its order.
    template <class Wanted>
    Pairs* select(Wanted wanted) const;

    int rows = 0;
    int columns = 0;
    int cursor = -1;
    std::vector<Pair> list;
    std::vector<bool> members;
};
