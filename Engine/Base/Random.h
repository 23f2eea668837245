#pragma once

#include <cstdint>

namespace engine {

/// Makes all that follows from lrand48() and arc4random() repeatable.
void seedRandom(std::uint32_t seed);

/// 0 to 2^31 - 1, from the 48-bit linear congruential generator.
long lrand48();
/// 0 to 2^32 - 1.
std::uint32_t arc4random();

}  // namespace engine
