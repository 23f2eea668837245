/*
 * Files each pick under its option's name and keeps as winner the first option whose group reaches
 * the needed count.
 */
#include "Classes/Play/Bonus/EqualPicks.h"

static std::string nameOf(const GameLottery* option) {
    return option && option->getName() ? option->getName()->getText() : "";
}

int EqualPicks::add(GameLottery* option) {
    // Picks A, B, A leave places 0 and 2 under A, and 1 under B.
    groups[nameOf(option)].push_back(picks++);
    const int equal = count(option);
    if (equal == needed && !winner)
        winner = option;
    return equal;
}

int EqualPicks::count(const GameLottery* option) const {
    const auto group = groups.find(nameOf(option));
    return group == groups.end() ? 0 : static_cast<int>(group->second.size());
}
