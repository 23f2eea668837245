#pragma once

#include <map>
#include <string>
#include <vector>

#include "Classes/Model/Rounds/SpinResultEntities.h"
#include "Classes/Utils/Objects/Pointers.h"

/// The picks of a step that so many equal options win. They are counted by their names, since the server doesn't say
/// when such a step is over.
class EqualPicks {
public:
    static constexpr int usuallyNeeded = 3;

    explicit EqualPicks(int needed = usuallyNeeded) : needed(needed) {}

    /// Answers how many equal ones there are now.
    int add(GameLottery* option);
    int count(const GameLottery* option) const;
    /// The one that has completed a group; null while there is none.
    GameLottery* getWinner() const { return winner; }
    /// The places among all picks, by name.
    const std::map<std::string, std::vector<std::size_t>>& getGroups() const { return groups; }
    void clear() { *this = EqualPicks(needed); }

private:
    int needed;
    std::size_t picks = 0;
    std::map<std::string, std::vector<std::size_t>> groups;
    StrongPointer<GameLottery> winner;
};
