/*
 * Draws from two generators that share one seed, so seedRandom() restarts both sequences together.
 * They are built on first use, with a seed from the system's random device.
 */
#include "Engine/Base/Random.h"

#include <cstdlib>
#include <random>

namespace engine {

namespace {

struct Generators {
    unsigned short state48[3];
    std::mt19937 generator32;

    explicit Generators(std::uint32_t seed) { this->seed(seed); }

    void seed(std::uint32_t seed) {
        // The state that srand48() sets: a seed of 0x12345678 gives 0x5678, then 0x1234.
        state48[0] = 0x330E;
        state48[1] = static_cast<unsigned short>(seed);
        state48[2] = static_cast<unsigned short>(seed >> 16);
        generator32.seed(seed);
    }
};

Generators& generators() {
    static Generators instance{std::random_device{}()};
    return instance;
}

}  // namespace

void seedRandom(std::uint32_t seed) {
    generators().seed(seed);
}

long lrand48() {
    // nrand48() advances the state it is given, so other users of the C library's generator don't
    // disturb this sequence.
    return ::nrand48(generators().state48);
}

std::uint32_t arc4random() {
    return static_cast<std::uint32_t>(generators().generator32());
}

}  // namespace engine
