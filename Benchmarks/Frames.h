// What the benchmarks measure frames with.
#pragma once

#include <GLES2/gl2.h>

#include <algorithm>
#include <ctime>
#include <functional>
#include <vector>

constexpr int framesPerRound = 60;

inline double cpuSeconds() {
    timespec time;
    clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

/// Milliseconds of a frame, everything drawn.
inline double timeOfFrame(const std::function<void()>& frame) {
    const double start = cpuSeconds();
    for (int i = 0; i < framesPerRound; ++i)
        frame();
    glFinish();
    return (cpuSeconds() - start) * 1000 / framesPerRound;
}

inline double median(std::vector<double>& values) {
    std::nth_element(values.begin(), values.begin() + values.size() / 2, values.end());
    return values[values.size() / 2];
}
