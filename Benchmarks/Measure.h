// What all benchmarks measure with.
#pragma once

#include <algorithm>
#include <ctime>
#include <vector>

/// Of all threads.
inline double cpuSeconds() {
    timespec time;
    clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

// Reorders the caller's vector, which must not be empty. An even count gives the upper middle
// value: index 100 of 200.
inline double median(std::vector<double>& values) {
    std::nth_element(values.begin(), values.begin() + values.size() / 2, values.end());
    return values[values.size() / 2];
}
