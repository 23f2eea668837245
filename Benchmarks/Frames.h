// What the benchmarks measure frames with.
#pragma once

#include <GLES2/gl2.h>

#include <functional>

#include "Benchmarks/Measure.h"

constexpr int framesPerRound = 60;

/// Milliseconds of a frame, everything drawn.
inline double timeOfFrame(const std::function<void()>& frame) {
    const double start = cpuSeconds();
    for (int i = 0; i < framesPerRound; ++i)
        frame();
    glFinish();
    return (cpuSeconds() - start) * 1000 / framesPerRound;
}
