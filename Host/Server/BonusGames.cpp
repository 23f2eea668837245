/*
 * Runs bonus games that are lists of steps in JSON, each with a "Decision" that says how its
 * options come up. begin copies a game's steps from the catalogue and makes all random choices at
 * once; play then marks options as selected, in the order that nextOption gives. Wins, free
 * rounds, memory and the end of the game aren't stored, but worked out anew from the marks in the
 * steps. playUpTo and finish go through play as well, for options that the player has skipped or
 * left.
 */
#include "Host/Server/BonusGames.h"

#include <algorithm>
#include <map>
#include <vector>

namespace host {

using Json = BonusGames::Json;

/// How often a step comes can be drawn from a range.
Json BonusGames::getSteps(const std::string& game, Random* random) const {
    Json steps = Json::array();
    for (const auto& step : catalogue.value(game, Json::array())) {
        const Json repeat = step.value("Repeat", Json(1));
        const unsigned most = repeat.is_array() ? repeat.at(1) : repeat,
                       least = repeat.is_array() ? repeat.at(0) : repeat;
        // A Repeat of [2, 5] gives 2 + r % 4, so 2 to 5 copies; without random numbers it gives
        // the most, 5. A plain number is both ends of its range.
        steps.insert(steps.end(), random && most > least ? least + (*random)() % (most - least + 1) : most, step);
    }
    return steps;
}

Json BonusGames::getOptions(const std::string& game) const {
    Json options = Json::array();
    // Null asks for the most repeats, so there are options for as many steps as begin can give.
    for (const auto& step : getSteps(game, nullptr))
        options.push_back(step.value("Announced", step["Options"]));
    return options;
}

static bool isA(const Json& step, const char* decision) {
    return step["Decision"] == decision;
}

/// One option of the step comes up, and is known when it does.
static bool isPick(const Json& step) {
    return isA(step, "Pick") || isA(step, "Offer");
}

/// The game reads these, and the player never comes to them.
static bool isOnlyRead(const Json& step) {
    return isA(step, "Path") || isA(step, "Consolation");
}

constexpr int groupSize = 3;

/// As many of each value as win. They are numbered by their places.
static Json dealGroups(const Json& values, std::mt19937& random) {
    Json cards = Json::array();
    for (int copy = 0; copy < groupSize; ++copy)
        cards.insert(cards.end(), values.begin(), values.end());
    std::shuffle(cards.begin(), cards.end(), random);
    // Numbered after shuffling, so an Id tells the place and not the value: two values make six
    // cards, 0 to 5.
    for (std::size_t place = 0; place < cards.size(); ++place)
        cards[place]["Id"] = place;
    return cards;
}

/// The heavier an option, the earlier it comes up.
static void orderByWeight(Json& options, std::mt19937& random) {
    std::vector<std::pair<double, Json>> places;
    // The weight is the rate of a random waiting time, whose mean is 1 / weight. Sorted by time,
    // an option of weight 3 comes before one of weight 1 in three of four cases.
    for (const auto& option : options)
        places.emplace_back(std::exponential_distribution(option.value("Weight", 1.0))(random), option);
    std::ranges::sort(places, {}, &std::pair<double, Json>::first);
    for (std::size_t place = 0; place < places.size(); ++place)
        options[place] = places[place].second;
}

Json BonusGames::begin(const std::string& game) {
    Json steps = getSteps(game, &random);
    for (auto& step : steps) {
        auto& options = step["Options"];
        if (isA(step, "Groups"))
            options = dealGroups(options, random);
        // Dealt cards are already shuffled, and a path must keep its order, as getWin counts along
        // it.
        if (isA(step, "Groups") || isOnlyRead(step))
            continue;
        if (isA(step, "Row")) {
            orderByWeight(options, random);
            continue;
        }
        std::shuffle(options.begin(), options.end(), random);
        std::vector<double> weights;
        for (const auto& option : options)
            weights.push_back(option.value("Weight", 1.0));
        auto& drawn = options[std::discrete_distribution<std::size_t>(weights.begin(), weights.end())(random)];
        // A Result keeps a copy that isn't selected until it is played. In a Pick or an Offer the
        // option is marked at once: there the mark says what will come up, and "Selected" what
        // has.
        if (isA(step, "Result"))
            step["Selected"] = drawn;
        else if (isPick(step))
            drawn["IsSelected"] = true;
        else if (isA(step, "Jump") || step.contains("Picks"))
            std::swap(drawn, options[0]);  // it comes first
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

static bool isSelected(const Json& option) {
    return option.value("IsSelected", false);
}

static Json* findNext(Json& step, const std::vector<std::string>& rewards = {}) {
    for (auto& option : step["Options"])
        if (!isSelected(option) && (rewards.empty() || std::find(rewards.begin(), rewards.end(),
                                                                 option.value("RewardType", "")) != rewards.end()))
            return &option;
    return nullptr;
}

/// First the number of picks, then these, and at last whether all begins anew.
static Json* nextOfRound(Json& step) {
    double picks = 0;
    bool hasPicks = false;
    for (const auto& option : step["Options"])
        if (isSelected(option)) {
            const bool isLives = option["RewardType"] == "Selection";
            // A Selection gives picks and each other option takes one: 3 picks and three
            // multipliers leave 0, and then the end of the round is due.
            picks += isLives ? option["RewardValue"].get<double>() : -1;
            hasPicks = hasPicks || isLives;
        }
    Json* next = !hasPicks ? findNext(step, {"Selection"}) : picks > 0 ? findNext(step, {"Multiplier"}) : nullptr;
    // Also reached when picks are left but no multiplier is.
    return next ? next : findNext(step, {"GameOver", "RepeatBonus"});
}

/// The option whose turn it is; null when the step is over.
static Json* nextOption(Json& step) {
    if (isOnlyRead(step) || step.value("IsOver", false) || (isA(step, "Groups") && findWinner(step)))
        return nullptr;
    // A Result has "Selected" from the start, so the mark inside it counts. In the steps below,
    // play writes "Selected" to close them.
    if (isA(step, "Result"))
        return isSelected(step["Selected"]) ? nullptr : &step["Selected"];
    if ((isPick(step) || isA(step, "Round") || isA(step, "Jump")) && step.contains("Selected"))
        return nullptr;
    if (isPick(step))
        for (auto& option : step["Options"])
            if (isSelected(option))
                return &option;
    return isA(step, "Round") ? nextOfRound(step) : findNext(step);
}

/// The player has an offer, and this step is the next one.
static bool canRefuseOffer(const Json& steps, std::size_t step) {
    return step > 0 && step < steps.size() && steps[step]["Decision"] == "Offer" &&
           steps[step - 1].contains("Selected") && !steps[step].contains("Selected");
}

// ---- What the options are worth

/// Those that have come up, in their order.
static std::vector<const Json*> getPlayed(const Json& step) {
    std::vector<const Json*> played;
    // The marked option of a Pick or an Offer may still be to come, so its mark alone doesn't
    // count here.
    if (isA(step, "Result") || isPick(step)) {
        if (step.contains("Selected") && (isPick(step) || isSelected(step["Selected"])))
            played.push_back(&step["Selected"]);
    } else if (isA(step, "Groups")) {
        // Cards of groups that aren't complete are worth nothing, and a complete group counts as
        // one option.
        if (const Json* winner = findWinner(step))
            played.push_back(winner);
    } else {
        for (const auto& option : step["Options"])
            if (isSelected(option))
                played.push_back(&option);
    }
    return played;
}

/// For a first pick that has won nothing.
static double getConsolation(const Json& picks, const Json& consolation) {
    const auto played = getPlayed(picks);
    // Only the first option played in the step before decides; while none is played, nothing is
    // due.
    const bool isDue = !played.empty() && played[0]->at("RewardType") != "Multiplier";
    return isDue ? consolation["Options"][0]["RewardValue"].get<double>() : 0;
}

double BonusGames::getWin(const Json& steps) {
    // The sum and the offer are multiplied by both factors. BonusMultipliers add up on top of 1:
    // with a sum of 10, a product of 2 and BonusMultipliers of 2 and 3, the win is 10 * 2 * 6 =
    // 120.
    double sum = 0, offer = 0, product = 1, multipliers = 1;
    std::size_t place = 0;  // on the path
    const Json* path = nullptr;
    for (std::size_t index = 0; index < steps.size(); ++index) {
        const Json& step = steps[index];
        if (isA(step, "Path"))
            path = &step["Options"];
        if (isA(step, "Consolation") && index > 0)
            sum += getConsolation(steps[index - 1], step);
        const std::string multiplies = step.value("Multiplies", "");
        double last = 0;
        for (const Json* option : getPlayed(step)) {
            const std::string reward = option->at("RewardType");
            const double value = option->value("RewardValue", 0.0);
            if (multiplies == "Product")
                product *= value;
            else if (reward == "BonusMultiplier")
                multipliers += multiplies == "Never" ? 0 : value;
            else if (reward == "Skip")
                place += static_cast<std::size_t>(value);
            else if (reward == "Multiplier" || reward == "GameOver")
                last = step.value("Pays", "") == "Last" ? value : last + value;
        }
        // Each opened offer replaces the one before, while the other steps add up.
        if (!isA(step, "Offer"))
            sum += last;
        else if (step.contains("Selected"))
            offer = last;
    }
    // Paid after the loop, when all Skips are counted. Whoever moves past the end stays on the
    // last field: skips of 4 and 9 on a path of 10 pay the tenth.
    if (path && place > 0)
        sum += path->at(std::min(place, path->size()) - 1)["RewardValue"].get<double>();
    return (sum + offer) * product * multipliers;
}

// ---- Picks

/// Counts the lives of a stage. One that has unlocked the next hands them on.
static void endPickOfStage(Json& steps, std::size_t index, const Json& option) {
    Json& stage = steps[index];
    const double before = stage.value("Lives", 1.0), value = option.value("RewardValue", 0.0);
    const std::string reward = option["RewardType"];
    const bool isSelection = reward == "Selection", unlocks = isSelection || reward == "LevelUp";
    const bool adds = reward == "ExtraSelection" || (isSelection && stage.value("AddsLives", false));
    // A Selection sets the lives anew unless the stage adds them. Other picks cost one life, and
    // extras come on top: 3 lives and an ExtraSelection of 2 make 4.
    double lives = isSelection && !adds ? value : before - 1 + (adds ? value : 0);
    const bool endsAtOnce = unlocks && stage.value("EndsAtOnce", false);
    // A LevelUp that ends the stage costs no life.
    if (endsAtOnce && !isSelection)
        lives = before;
    stage["Lives"] = lives;
    stage["IsUnlocked"] = stage.value("IsUnlocked", false) || unlocks;
    const std::size_t picks = getPlayed(stage).size();
    // Without "Picks" there is no limit: the pick just made is already marked and counted, so the
    // 0 never matches.
    stage["IsOver"] = endsAtOnce || lives < 1 || !findNext(stage) || picks == stage.value("Picks", 0U);
    if (stage["IsOver"] && index + 1 < steps.size())
        steps[index + 1]["Lives"] = lives;
}

std::optional<double> BonusGames::play(Json& steps, std::size_t step, long long option) {
    if (canRefuseOffer(steps, step) && option == takenOffer) {
        steps.erase(steps.begin() + static_cast<std::ptrdiff_t>(step), steps.end());
        // The offer opened last is already counted in the win.
        return 0;
    }
    Json* next = step < steps.size() ? nextOption(steps[step]) : nullptr;
    // Only the option whose turn it is can be played; any other leaves the steps as they are.
    if (!next || next->at("Id") != option)
        return std::nullopt;
    // The result is the difference to this, and can be negative: an offer of 8 opened after one of
    // 20 gives -12, if nothing multiplies it.
    const double before = getWin(steps);
    (*next)["IsSelected"] = true;
    // A copy, because the lines below write to the step that `next` points into.
    const Json played = *next;
    const std::string reward = played["RewardType"];
    const bool endsRound = isA(steps[step], "Round") && (reward == "GameOver" || reward == "RepeatBonus");
    const bool completesGroup =
        isA(steps[step], "Groups") && steps[step].value("TellsWinner", false) && findWinner(steps[step]);
    // For nextOption, "Selected" closes a Pick, an Offer, a Jump or a Round, so a Round gets it
    // only with the option that ends it.
    if (isPick(steps[step]) || isA(steps[step], "Jump") || endsRound || completesGroup)
        steps[step]["Selected"] = played;
    if (isA(steps[step], "Stage"))
        endPickOfStage(steps, step, played);
    if (reward == "AllPicks")  // what is left of the row comes up at once
        for (auto& left : steps[step]["Options"])
            left["IsSelected"] = true;
    return getWin(steps) - before;
}

/// Whether the player has come to this option.
static bool hasCome(const Json& step, long long option) {
    const auto isIt = [=](const Json& one) { return isSelected(one) && one.value("Id", -1LL) == option; };
    if (step.contains("Selected") && isIt(step["Selected"]))
        return true;
    // A Pick or an Offer is marked before it comes up, and the options of a Result are only what
    // it was drawn from, so for these "Selected" alone counts.
    return !isPick(step) && !isA(step, "Result") && std::any_of(step["Options"].begin(), step["Options"].end(), isIt);
}

/// Some games tell the kind that the player has chosen in place of the step, from 1 on.
static std::size_t takeCategory(Json& steps, std::size_t step) {
    if (steps.empty() || !steps[0].contains("Categories"))
        return step;
    steps[0]["Selected"] = {{"Id", step}};
    return 0;
}

std::optional<double> BonusGames::playUpTo(Json& steps, std::size_t told, long long option) {
    const std::size_t step = takeCategory(steps, told);
    if (step >= steps.size())
        return std::nullopt;
    // An option that is told twice pays once.
    if (hasCome(steps[step], option))
        return 0;
    // Options are played on a copy, which replaces the steps only when the told option is reached.
    Json played = steps;
    double multiple = 0;
    for (std::size_t place = 0; place <= step;) {
        // Tries the told option first; if it isn't its turn, the one that is due gets played and
        // its win added. Telling the third option of a row at once gives the wins of all three.
        // Each turn plays an option or goes on by a step, so the loop ends.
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

bool BonusGames::hasOffers(const Json& steps) {
    return std::any_of(steps.begin(), steps.end(), [](const Json& step) { return step["Decision"] == "Offer"; });
}

bool BonusGames::hasTakenOffer(const Json& steps) {
    return !steps.empty() && canRefuseOffer(steps, steps.size() - 1);
}

BonusGames::FreeRounds BonusGames::getFreeRounds(const Json& steps) {
    FreeRounds won;
    int multiplier = 0;
    for (const auto& step : steps)
        for (const Json* option : getPlayed(step)) {
            const std::string reward = option->at("RewardType");
            if (reward == "Scatter")
                won.count += option->at("RewardValue").get<int>();
            else if (reward == "ScatterRoundMultiplier")
                won.multiplier = option->at("RewardValue");
            else if (reward == "BonusMultiplier" && step.value("MultipliesFreeRounds", false))
                multiplier += option->at("RewardValue").get<int>();
        }
    // These add up on top of 1 and go before a ScatterRoundMultiplier: 2 and 3 make 6.
    if (multiplier > 0)
        won.multiplier = 1 + multiplier;
    return won;
}

Json BonusGames::getMemory(const Json& steps) {
    // Later options overwrite equal keys, and a null in their Memory removes the key, as is usual
    // for a merge patch.
    Json memory = Json::object();
    for (const auto& step : steps)
        for (const Json* option : getPlayed(step))
            memory.merge_patch(option->value("Memory", Json::object()));
    return memory;
}

/// What is left of the lives after the options that have come up.
static double livesAfter(const Json& step, double lives) {
    const bool isRow = step["Decision"] == "Row";
    for (const auto& option : step["Options"]) {
        if (!option.value("IsSelected", false))
            continue;
        const std::string reward = option["RewardType"];
        const bool isExtra = reward == "ExtraStrikes" || reward == "ExtraSelection";
        // In a Row multipliers and extras are free; in Shells each option costs a life. From 1
        // life, an extra of 2 leaves 3 in a Row, but 2 in Shells.
        if (!isRow || (reward != "Multiplier" && !isExtra))
            --lives;
        if (isExtra)
            lives += option["RewardValue"].get<double>();
    }
    return lives;
}

static std::size_t countLeft(const Json& step) {
    const auto& options = step["Options"];
    return static_cast<std::size_t>(
        std::count_if(options.begin(), options.end(), [](const Json& one) { return !isSelected(one); }));
}

bool BonusGames::isOver(Json steps) {
    // Holds until a step's "Selected" is a Selection, which sets the lives for the steps after it.
    double lives = 1;
    for (auto& step : steps) {
        const bool costsLives = isA(step, "Row") || isA(step, "Shells");
        const double left = costsLives ? livesAfter(step, lives) : lives;
        // Asked before nextOption, since a step without lives can still have options left. With
        // KeepsLives the game also ends once the lives cover all options that are left.
        if (costsLives && (left < 1 || (step.value("KeepsLives", false) && countLeft(step) <= left)))
            return true;
        if (nextOption(step))
            return false;
        // A stage that is over without having unlocked the next one ends the game, whatever steps
        // follow.
        if (isA(step, "Stage") && !step.value("IsUnlocked", false))
            return true;
        if (isA(step, "Stage") || isOnlyRead(step) || step.contains("Categories") || step.contains("TellsWinner"))
            continue;
        const Json selected = step.value("Selected", Json::object());
        // A step without "Selected" counts as a Multiplier and leads on, as do BonusMultiplier,
        // Skip and RepeatBonus. Rewards not named here end the game.
        const std::string reward = selected.value("RewardType", "Multiplier");
        if (reward == "Selection")
            lives = selected["RewardValue"];
        else if (reward == "GameOver" || reward == "Collect" ||
                 (reward != "Multiplier" && reward != "BonusMultiplier" && reward != "Skip" && reward != "RepeatBonus"))
            return true;
    }
    return true;
}

double BonusGames::finish(Json& steps) {
    double multiple = 0;
    // Stops at an open offer, and leaves it to the player to take it or to go on. While the game
    // isn't over some step has an option to play, and only steps without one are passed, so `step`
    // stays within the list.
    for (std::size_t step = 0; !isOver(steps) && !canRefuseOffer(steps, step);) {
        if (const Json* next = nextOption(steps[step]))
            multiple += play(steps, step, next->at("Id")).value_or(0);
        else
            ++step;
    }
    return multiple;
}

}  // namespace host
