/*
 * Turns the chosen option of a bonus into the finishing order of a race. The options are sorted by
 * value, the position of the chosen one gives the place of the player's racer, and the other
 * racers share the remaining places at random. A place in turn decides the running time.
 */
#include "Classes/Games/Shared/RaceBonusSceneLayer.h"

#include <algorithm>
#include <cmath>

#include "Engine/Base/Random.h"

using Scene = RaceBonusSceneLayer;

std::vector<engine::Node*> Scene::childrenOf(const engine::Node* node) {
    return node ? node->getChildren()->all<engine::Node>() : std::vector<engine::Node*>();
}

std::vector<const GameLottery*> Scene::getOptionsByValue() const {
    const auto* all = getStep(0) ? getStep(0)->getOptions() : nullptr;
    std::vector<const GameLottery*> options;
    for (const auto* option : all ? all->all<GameLottery>() : std::vector<GameLottery*>())
        options.push_back(option);
    const auto isResult = [this](const GameLottery* option) { return option->getId() == getOption()->getId(); };
    // Adds the result if the step doesn't list it, so that getPlaceOfChosen can find it.
    if (getOption() && std::ranges::none_of(options, isResult))
        options.push_back(getOption());
    // Fractions don't count: 2.7 and 2.3 are equal here and keep their order.
    std::ranges::stable_sort(options, {},
                             [](const GameLottery* option) { return std::trunc(option->getRewardValue()); });
    return options;
}

int Scene::getPlaceOfChosen() const {
    const auto options = getOptionsByValue();
    const auto result = std::ranges::find_if(
        options, [this](const GameLottery* option) { return option->getId() == getOption()->getId(); });
    // With a worst place of 1, position 2 gives place 3, and position 4 is held at 4.
    return std::clamp(getWorstPlace() + static_cast<int>(result - options.begin()), 0, racersCount - 1);
}

double Scene::calculateWinSum() const {
    return getOption() ? getOption()->getRewardValue() * getBetValue() : 0;
}

// The chosen racer must be from 0 to 4. Then four places are left for four others, and the draw
// never meets an empty list.
std::vector<int> Scene::drawPlaces(int chosen) const {
    std::vector<int> left, places;
    for (int place = 0; place < racersCount; ++place)
        if (place != getPlaceOfChosen())
            left.push_back(place);
    for (int racer = 0; racer < racersCount; ++racer) {
        if (racer == chosen) {
            places.push_back(getPlaceOfChosen());
            continue;
        }
        const auto drawn = left.begin() + static_cast<std::ptrdiff_t>(engine::arc4random() % left.size());
        places.push_back(*drawn);
        left.erase(drawn);
    }
    return places;
}

float Scene::getSecondsOf(int place) {
    // Place 0 is the slowest and place 4 the winner.
    constexpr float seconds[racersCount] = {5, 4, 3, 2.5f, 1.9f};
    return seconds[place];
}
