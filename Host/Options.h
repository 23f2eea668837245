#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "Engine/Math/Geometry.h"
#include "Host/Pictures/Comparison.h"

namespace host {

/// What the program has been called to do.
struct Options {
    std::string layout;              // shown alone, in place of the game
    bool* start = nullptr;           // the switch of a developers' start, likewise
    std::string occasion;            // that the casino has, and begins with; empty for those of the day
    std::filesystem::path pictures;  // a folder for them; empty for a program that is played
    bool measuresPayback = false;    // in place of a game
    int rounds = 20000;              // of each game, for that
    std::vector<std::string> names;  // of the pictures to take or compare, or of the games to measure; none for all
    Part part;                       // of the pictures that are compared with their checksums; none at first
    long frames = -1;                // to draw before the end; −1 for no end
    int evenings = 0;                // for the robot to play, in place of a person
    std::uint32_t seed = 1;          // of the first one
    bool statistics = false;         // shows how fast frames are drawn
    engine::Size screen{1136, 640};  // in pixels
    int dotsPerInch = 160;
};

/// None when the words say something that there isn't.
std::optional<Options> readOptions(std::span<const char* const> words, std::span<const std::string> occasions = {});

/// Names all of them; what each does stands in the script `run`.
std::string describeOptions();

}  // namespace host
