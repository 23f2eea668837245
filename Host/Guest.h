#pragma once

#include <random>
#include <string>

#include "Engine/Math/Geometry.h"
#include "Host/Server/Occasions.h"

namespace host {

/// Who plays, and on what.
struct Guest {
    struct Screen {
        const char* name;
        engine::Size pixels;
        int dotsPerInch;
        int notch = 0;  // pixels at its left that are no screen
    };

    std::string kind;  // as the casino knows him; empty for an old acquaintance
    Screen screen;
    bool hasGoodConnection = true;  // the whole evening
    bool hasUsedPhone = false;      // it isn't the first time that he starts the application
    bool hasFriends = false;        // in the social network, which he can connect to
    Occasions::Names occasions;     // that the casino has this evening

    static Guest draw(std::mt19937& random, const std::string& serverFolder);
    std::string describe() const;
};

}  // namespace host
