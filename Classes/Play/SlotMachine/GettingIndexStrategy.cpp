/*
 * Picks file numbers from start to start + count - 1, either in turn or at random. The factory
 * chooses the strategy by name and corrects the count before either one divides by it.
 */
#include "Classes/Play/SlotMachine/GettingIndexStrategy.h"

#include <algorithm>
#include <string_view>

#include "Engine/Base/Random.h"

namespace {

struct GettingIndexStrategy_Consistent : GettingIndexStrategy {
    GettingIndexStrategy_Consistent(std::uint16_t start, std::uint16_t count) : start(start), count(count) {}
    // The remainder is taken before the sum: start 3 and count 4 give 3, 4, 5, 6 and then 3 again.
    std::uint16_t getIndex() override { return static_cast<std::uint16_t>(start + counter++ % count); }

    std::uint16_t start, count, counter = 0;
};

struct GettingIndexStrategy_Random : GettingIndexStrategy {
    GettingIndexStrategy_Random(std::uint16_t start, std::uint16_t count) : start(start), count(count) {}
    std::uint16_t getIndex() override { return static_cast<std::uint16_t>(start + engine::lrand48() % count); }

    std::uint16_t start, count;
};

}  // namespace

std::unique_ptr<GettingIndexStrategy> GettingIndexStrategyFactory::create(const char* name, unsigned short start,
                                                                          unsigned short count) {
    // A string_view must not be made from null, so a null name becomes an empty one and ends in
    // null below.
    const std::string_view wanted = name ? name : "";
    // A count of 0 would make both strategies divide by zero.
    count = std::max<unsigned short>(count, 1);
    if (wanted == "consistent")
        return std::make_unique<GettingIndexStrategy_Consistent>(start, count);
    if (wanted == "random")
        return std::make_unique<GettingIndexStrategy_Random>(start, count);
    return nullptr;
}
