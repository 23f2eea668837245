/*
 * Keeps two counters for the whole program: the last number given out and the one being answered.
 */
#include "Classes/Model/Player/RequestNumbers.h"

#include <utility>

namespace RequestNumbers {

static std::int64_t last = 0;
static std::int64_t answered = 0;  // 0 between the answers

std::int64_t takeNext() {
    return ++last;
}

std::int64_t getLast() {
    return last;
}

std::int64_t getAnswered() {
    return answered != 0 ? answered : last;
}

// Keeps the outer number, so that a nested reading can restore it.
Reading::Reading(std::int64_t request) : before(std::exchange(answered, request)) {}

Reading::~Reading() {
    answered = before;
}

}  // namespace RequestNumbers
