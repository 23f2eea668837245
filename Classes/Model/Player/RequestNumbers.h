#pragma once

#include <cstdint>

/// Requests count up as they leave. Of two answers that of the later request knows more, whichever arrives first.
namespace RequestNumbers {

/// For a request that leaves now.
std::int64_t takeNext();
/// Of the request that has left last.
std::int64_t getLast();
/// Of the request whose answer is being read, else of the last one.
std::int64_t getAnswered();

/// While it lasts, the answer to that request is being read.
class Reading {
public:
    explicit Reading(std::int64_t request);
    Reading(const Reading&) = delete;
    Reading& operator=(const Reading&) = delete;
    ~Reading();

private:
    std::int64_t before;
};

}  // namespace RequestNumbers
