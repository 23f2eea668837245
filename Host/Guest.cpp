/*
 * Makes up a random player, with device and circumstances, and puts the result into words.
 */
#include "Host/Guest.h"

#include <iterator>

namespace host {

// The empty kind is a regular player and stands twice, so half of the guests are regular and a
// quarter each new or poor.
static constexpr const char* kinds[] = {"", "", "new", "poor"};

static constexpr Guest::Screen screens[] = {
    {.name = "phone", .pixels = {1136, 640}, .dotsPerInch = 326},
    {.name = "small phone", .pixels = {800, 480}, .dotsPerInch = 240},
    {.name = "long phone", .pixels = {2400, 1080}, .dotsPerInch = 400, .notch = 90},
    {.name = "small tablet", .pixels = {1024, 600}, .dotsPerInch = 160},
    {.name = "tablet", .pixels = {2048, 1536}, .dotsPerInch = 264},
};

Guest Guest::draw(std::mt19937& random, const std::string& serverFolder) {
    // Braced initialisers are evaluated from left to right, so the same generator state gives the
    // same draws. Moving a field or adding a draw changes the guest that a seed leads to.
    return {.kind = kinds[random() % std::size(kinds)],
            .screen = screens[random() % std::size(screens)],
            .hasGoodConnection = random() % 2 == 0,
            .hasUsedPhone = random() % 2 == 0,
            .hasFriends = random() % 3 == 0,
            .occasions = Occasions::draw(serverFolder, random)};
}

std::string Guest::describe() const {
    std::string description = "a " + (kind.empty() ? "regular" : kind) + " player on a " + screen.name + " with a " +
                              (hasGoodConnection ? "good" : "changing") + " connection";
    for (const auto& occasion : occasions)
        description += ", " + occasion;
    return description;
}

}  // namespace host
