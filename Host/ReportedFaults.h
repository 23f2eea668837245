#pragma once

#include <mutex>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Base/Log.h"

namespace host {

/// Whether a line of the log tells of something that is missing or misspelt: a picture, a node, a text, a file, a pack.
bool isFault(std::string_view line);

/// Hears what the log tells of while it lives, and passes all lines on.
class ReportedFaults {
public:
    ReportedFaults();
    ~ReportedFaults() { engine::setLogSink(sink); }
    ReportedFaults(const ReportedFaults&) = delete;
    ReportedFaults& operator=(const ReportedFaults&) = delete;

    /// A line each, none twice; empty for none.
    std::string describe() const;

private:
    void hear(std::string_view line);

    mutable std::mutex mutex;  // any thread writes to the log
    std::vector<std::string> faults;
    engine::LogSink sink;
};

}  // namespace host
