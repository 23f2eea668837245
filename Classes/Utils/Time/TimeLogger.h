#pragma once

/// Marks the steps of something that takes long. This build writes none of them.
class TimeLogger {
public:
    TimeLogger(const char* /*name*/, int /*number*/) {}
    void log(int /*number*/) {}
};
