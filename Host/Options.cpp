/*
 * Turns the words of the command line into an Options value, or into nothing when one of them
 * doesn't fit. One table holds each option's name, its value as the user sees it and the function
 * that reads it. readOptions() looks words up there and describeOptions() prints the same table,
 * so a new row serves both. Words are read from left to right, and what was read before decides
 * whether a loose word counts as a name.
 */
#include "Host/Options.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <string_view>

#include "Classes/Utils/Configuration/BuildSwitches.h"

namespace host {

namespace {

struct Option {
    std::string_view name;
    std::string_view value;  // what has to follow; empty for nothing
    // False for a value that can't be taken, which makes readOptions() give nothing.
    bool (*read)(Options& options, const char* value);
};

/// Null for a start that there isn't.
bool* findStart(std::string_view name) {
    // Each name leads to the address of a global switch. Nothing is switched here: the pointer
    // ends up in Options::start.
    for (const auto& [start, buildSwitch] : {std::pair("layout", &DEBUG_JSON_MAKE),
                                             {"bonus", &DEBUG_BONUS_GAMES},
                                             {"popup", &DEBUG_DYNAMIC_POPUS},
                                             {"banner", &DEBUG_DYNAMIC_BANNERS}})
        if (name == start)
            return buildSwitch;
    return nullptr;
}

bool readScreen(Options& options, const char* value) {
    auto& [width, height] = options.screen;
    // A NaN fails both comparisons and is refused too. The numbers are written into the options
    // before this check, but readOptions() drops the options when it fails.
    const auto isSide = [](float pixels) { return pixels >= 1 && pixels <= 16384; };
    return std::sscanf(value, "%fx%f", &width, &height) == 2 && isSide(width) && isSide(height);
}

constexpr Option allOptions[] = {
    {"--layout", "FILE", [](Options& options, const char* value) { return !(options.layout = value).empty(); }},
    {"--start", "layout|bonus|popup|banner|OCCASION",
     [](Options& options, const char* value) {
         // A word that findStart() doesn't know is kept as an occasion; whether the casino has it
         // is found out at the end of readOptions().
         options.start = findStart(value);
         return options.start || !(options.occasion = value).empty();
     }},
    {"--pictures", "DIR [NAME…]",
     [](Options& options, const char* value) {
         return !(options.pictures = std::filesystem::absolute(value)).empty();
     }},
    {"--compare", "1/1 [NAME…]",
     [](Options& options, const char* value) {
         return std::sscanf(value, "%d/%d", &options.part.number, &options.part.of) == 2;
     }},
    {"--evenings", "N", [](Options& options, const char* value) { return (options.evenings = std::atoi(value)) > 0; }},
    {"--seed", "S",
     [](Options& options, const char* value) {
         options.seed = static_cast<std::uint32_t>(std::strtoul(value, nullptr, 10));
         return true;
     }},
    {"--payback", "", [](Options& options, const char*) { return options.measuresPayback = true; }},
    {"--rounds", "N", [](Options& options, const char* value) { return (options.rounds = std::atoi(value)) > 0; }},
    {"--frames", "N",
     [](Options& options, const char* value) {
         options.frames = std::atol(value);
         return true;
     }},
    {"--statistics", "", [](Options& options, const char*) { return options.statistics = true; }},
    {"--screen", "2048x1536", readScreen},
    {"--dpi", "N", [](Options& options, const char* value) { return (options.dotsPerInch = std::atoi(value)) > 0; }},
};

}  // namespace

std::optional<Options> readOptions(std::span<const char* const> words, std::span<const std::string> occasions) {
    Options options;
    for (std::size_t place = 0; place < words.size(); ++place) {
        const std::string_view word = words[place];
        const auto* option = std::ranges::find(allOptions, word, &Option::name);
        // Asked anew for each word, so names count only after an option that takes them:
        // "--pictures out lobby coins" gives the names lobby and coins, while "lobby --pictures
        // out" is refused at its first word.
        const bool takesNames = options.measuresPayback || !options.pictures.empty() || options.part.number > 0;
        if (option == std::end(allOptions) && takesNames && !word.starts_with("--")) {
            options.names.emplace_back(word);
            continue;
        }
        // Only an option with a value moves on to the next word, and fails when there is none. For
        // the others words[place] is still the option itself, which their readers ignore.
        if (option == std::end(allOptions) || (!option->value.empty() && ++place == words.size()) ||
            !option->read(options, words[place]))
            return std::nullopt;
    }
    // With the default, an empty list of occasions, any occasion is refused here.
    if (!options.occasion.empty() && std::ranges::find(occasions, options.occasion) == occasions.end())
        return std::nullopt;
    return options;
}

std::string describeOptions() {
    std::string line = "casino";
    for (const auto& [name, value, read] : allOptions) {
        line.append(" [").append(name);
        if (!value.empty())
            line.append(" ").append(value);
        line += "]";
    }
    return line + "\n./run --help tells what each of them does.";
}

}  // namespace host
