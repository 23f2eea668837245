/*
 * Works out the order in which a game with two rows hands out its options, so that each row meets
 * every option once and the selected one early. dealOptions finds the selected option's number,
 * lets prepare mix the numbers, and gives the step marked copies in that order.
 */
#include "Classes/Games/DidedeRavo/DidedeRavoBonusShuffle.h"

#include <algorithm>
#include <numeric>

#include "Engine/Base/Random.h"

using Numbers = std::vector<std::size_t>;

static void shuffle(Numbers& numbers) {
    for (std::size_t place = 0; place + 1 < numbers.size(); ++place)
        std::swap(numbers[place],
                  numbers[place + static_cast<std::size_t>(engine::lrand48()) % (numbers.size() - place)]);
}

Numbers DidedeRavoBonusShuffle::prepare(std::size_t count, std::size_t selected) {
    Numbers all(count), rows[2];
    std::iota(all.begin(), all.end(), 0);
    shuffle(all);
    for (std::size_t place = 0; place < count; ++place)
        rows[place % 2].push_back(all[place]);
    // With 5 options, 3 selected and all mixed to 4 0 3 1 2, the rows begin with 4 3 2 and 0 1.
    // The second lacks 3, so it gets it at a random place, say 0 3 1, and only 4 2 are left to
    // follow.
    Numbers rest[2] = {rows[1], rows[0]};  // what the other row begins with
    for (const std::size_t row : {0, 1})
        if (std::ranges::count(rest[row], selected) > 0) {
            auto& numbers = rows[row];
            const std::size_t place = static_cast<std::size_t>(engine::lrand48()) % (numbers.size() + 1);
            numbers.insert(numbers.begin() + static_cast<std::ptrdiff_t>(place), selected);
            std::erase(rest[row], selected);
            break;
        }
    Numbers dealt;
    for (const std::size_t row : {0, 1}) {
        shuffle(rest[row]);
        rows[row].insert(rows[row].end(), rest[row].begin(), rest[row].end());
    }
    for (std::size_t place = 0; place < count; ++place)
        dealt.insert(dealt.end(), {rows[0][place], rows[1][place]});
    return dealt;
}

/// An option that the game doesn't know takes the first one's place: the player sees what he gets.
void DidedeRavoBonusShuffle::dealOptions(BonusStep* step, const engine::Array* options) {
    const auto* selected = step ? step->getSelected() : nullptr;
    auto known = options ? options->all<GameLottery>() : std::vector<GameLottery*>();
    if (!selected || known.empty())
        return;
    const auto found = std::ranges::find(known, selected->getId(), &GameLottery::getId);
    const auto place = static_cast<std::size_t>(found == known.end() ? 0 : found - known.begin());
    // The step's own option replaces even a known one with the same id, so the copies carry its
    // value.
    known[place] = step->getSelected();
    auto* dealt = engine::Array::create();
    for (const std::size_t number : prepare(known.size(), place)) {
        // Each number comes up twice, and each copy needs its own used mark. The step's selected
        // option itself stays unmarked by this.
        auto* option = known[number]->copyGameLottery();
        option->setIsSelected(number == place);
        option->setToDelete(false);
        dealt->addObject(option);
    }
    step->setOptions(dealt);
}
