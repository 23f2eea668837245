#include "Host/Server/BonusGames.h"

#include <algorithm>
#include <map>

namespace host {

using Json = BonusGames::Json;

Json BonusGames::getSteps(const std::string& game) const {
    Json steps = Json::array();
    for (const auto& step : catalogue.value(game, Json::array()))
        steps.insert(steps.end(), step.value("Repeat", 1U), step);
    return steps;
}

Json BonusGames::getOptions(const std::string& game) const {
    Json options = Json::array();
    for (const auto& step : getSteps(game))
        options.push_back(step.value("Announced", step["Options"]));
    return options;
}

/// One option of the step comes up, and is known when it does.
static bool isPick(const Json& step) {
    return step["Decision"] == "Pick" || step["Decision"] == "Offer";
}

constexpr int groupSize = 3;

/// As many of each value as win. They are numbered by their places.
static Json dealGroups(const Json& values, std::mt19937& random) {
    Json cards = Json::array();
    for (int copy = 0; copy < groupSize; ++copy)
        cards.insert(cards.end(), values.begin(), values.end());
    std::shuffle(cards.begin(), cards.end(), random);
    for (std::size_t place = 0; place < cards.size(); ++place)
        cards[place]["Id"] = place;
    return cards;
}

Json BonusGames::begin(const std::string& game) {
    Json steps = getSteps(game);
    for (auto& step : steps) {
        auto& options = step["Options"];
        if (step["Decision"] == "Groups") {
            options = dealGroups(options, random);
            continue;
        }
        std::shuffle(options.begin(), options.end(), random);
        std::vector<double> weights;
        for (const auto& option : options)
            weights.push_back(option.value("Weight", 1.0));
        auto& drawn = options[std::discrete_distribution<std::size_t>(weights.begin(), weights.end())(random)];
        if (step["Decision"] == "Result")
            step["Selected"] = drawn;
        else if (isPick(step))
            drawn["IsSelected"] = true;
    }
    return steps;
}

/// The option that has completed a group; null for none.
static const Json* findWinner(const Json& step) {
    std::map<std::string, int> groups;
    for (const auto& option : step["Options"])
        if (option.value("IsSelected", false) && ++groups[option["Name"]] == groupSize)
            return &option;
    return nullptr;
}

/// The option whose turn it is; null when the step is over.
static Json* nextOption(Json& step) {
    if (step["Decision"] == "Groups" && findWinner(step))
        return nullptr;
    if (step["Decision"] == "Result")
        return step["Selected"].value("IsSelected", false) ? nullptr : &step["Selected"];
    if (isPick(step) && step.contains("Selected"))
        return nullptr;
    for (auto& option : step["Options"])
        if (option.value("IsSelected", false) == isPick(step))
            return &option;
    return nullptr;
}

/// The player has an offer, and this step is the next one.
static bool canRefuseOffer(const Json& steps, std::size_t step) {
    return step > 0 && step < steps.size() && steps[step]["Decision"] == "Offer" &&
           steps[step - 1].contains("Selected") && !steps[step].contains("Selected");
}

/// What is left of the row comes up at once.
static double openAll(Json& row) {
    double win = 0;
    for (Json* option = nextOption(row); option; option = nextOption(row)) {
        (*option)["IsSelected"] = true;
        if (option->at("RewardType") == "Multiplier")
            win += option->at("RewardValue").get<double>();
    }
    return win;
}

std::optional<double> BonusGames::play(Json& steps, std::size_t step, long long option) {
    const bool hasOffer = canRefuseOffer(steps, step);
    if (hasOffer && option == takenOffer) {
        steps.erase(steps.begin() + static_cast<std::ptrdiff_t>(step), steps.end());
        return 0;
    }
    Json* next = step < steps.size() ? nextOption(steps[step]) : nullptr;
    if (!next || next->at("Id") != option)
        return std::nullopt;
    (*next)["IsSelected"] = true;
    if (isPick(steps[step]))
        steps[step]["Selected"] = *next;
    const std::string reward = next->at("RewardType");
    if (reward == "AllPicks")
        return openAll(steps[step]);
    if (steps[step]["Decision"] == "Groups" && next != findWinner(steps[step]))
        return 0;
    const double refused = hasOffer ? steps[step - 1]["Selected"]["RewardValue"].get<double>() : 0;
    return reward == "Multiplier" || reward == "GameOver" ? next->at("RewardValue").get<double>() - refused : 0;
}

/// Whether the player has come to this option.
static bool hasCome(const Json& step, long long option) {
    const auto isIt = [=](const Json& one) { return one.value("IsSelected", false) && one["Id"] == option; };
    if (step.contains("Selected"))
        return isIt(step["Selected"]);
    return !isPick(step) && std::any_of(step["Options"].begin(), step["Options"].end(), isIt);
}

std::optional<double> BonusGames::playUpTo(Json& steps, std::size_t step, long long option) {
    if (step >= steps.size())
        return std::nullopt;
    if (hasCome(steps[step], option))
        return 0;
    Json played = steps;
    double multiple = 0;
    for (std::size_t place = 0; place <= step;) {
        if (const auto last = place == step ? play(played, step, option) : std::nullopt) {
            steps = played;
            return multiple + *last;
        }
        if (const Json* missed = nextOption(played[place]))
            multiple += play(played, place, missed->at("Id")).value_or(0);
        else
            ++place;
    }
    return std::nullopt;
}

bool BonusGames::hasTakenOffer(const Json& steps) {
    return !steps.empty() && canRefuseOffer(steps, steps.size() - 1);
}

BonusGames::FreeRounds BonusGames::getFreeRounds(const Json& steps) {
    FreeRounds won;
    for (const auto& step : steps) {
        const Json* winner = step["Decision"] == "Groups" ? findWinner(step) : nullptr;
        if (winner && winner->at("RewardType") == "Scatter")
            won.count = winner->at("RewardValue");
        else if (winner && winner->at("RewardType") == "ScatterRoundMultiplier")
            won.multiplier = winner->at("RewardValue");
    }
    return won;
}

/// What is left of the lives after the options that have come up.
static double livesAfter(const Json& step, double lives) {
    const bool isRow = step["Decision"] == "Row";
    for (const auto& option : step["Options"]) {
        if (!option.value("IsSelected", false))
            continue;
        const std::string reward = option["RewardType"];
        const bool isExtra = reward == "ExtraStrikes" || reward == "ExtraSelection";
        if (!isRow || (reward != "Multiplier" && !isExtra))
            --lives;
        if (isExtra)
            lives += option["RewardValue"].get<double>();
    }
    return lives;
}

bool BonusGames::isOver(Json steps) {
    double lives = 1;
    for (auto& step : steps) {
        const bool costsLives = step["Decision"] == "Row" || step["Decision"] == "Shells";
        if (costsLives && livesAfter(step, lives) < 1)
            return true;
        if (nextOption(step))
            return false;
        const Json selected = step.value("Selected", Json::object());
        const std::string reward = selected.value("RewardType", "Multiplier");
        if (reward == "Selection")
            lives = selected["RewardValue"];
        else if (reward != "Multiplier")
            return true;
    }
    return true;
}

double BonusGames::finish(Json& steps) {
    double multiple = 0;
    for (std::size_t step = 0; !isOver(steps) && !canRefuseOffer(steps, step);) {
        if (const Json* next = nextOption(steps[step]))
            multiple += play(steps, step, next->at("Id")).value_or(0);
        else
            ++step;
    }
    return multiple;
}

}  // namespace host
