#include "Host/Server/BonusGames.h"

#include <algorithm>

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

Json BonusGames::begin(const std::string& game) {
    Json steps = getSteps(game);
    for (auto& step : steps) {
        auto& options = step["Options"];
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

/// The option whose turn it is; null when the step is over.
static Json* nextOption(Json& step) {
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
    const double refused = hasOffer ? steps[step - 1]["Selected"]["RewardValue"].get<double>() : 0;
    return reward == "Multiplier" || reward == "GameOver" ? next->at("RewardValue").get<double>() - refused : 0;
}

bool BonusGames::hasTakenOffer(const Json& steps) {
    return !steps.empty() && canRefuseOffer(steps, steps.size() - 1);
}

/// What is left of the lives after the row's options that have come up.
static double livesAfter(const Json& row, double lives) {
    for (const auto& option : row["Options"])
        if (option.value("IsSelected", false) && option["RewardType"] != "Multiplier")
            lives += option["RewardType"] == "ExtraStrikes" ? option["RewardValue"].get<double>() : -1;
    return lives;
}

bool BonusGames::isOver(Json steps) {
    double lives = 1;
    for (auto& step : steps) {
        if (step["Decision"] == "Row" && livesAfter(step, lives) < 1)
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

}  // namespace host
