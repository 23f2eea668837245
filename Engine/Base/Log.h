#pragma once

#include <functional>
#include <string_view>

namespace engine {

/// Writes a line to the release log. Texts that come from data go in as arguments, never as format.
void log(const char* format, ...) __attribute__((format(printf, 1, 2)));

using LogSink = std::function<void(std::string_view line)>;
/// Replaces where log lines go (standard error at first) and returns what was there before.
/// The sink may be called from any thread, one call at a time.
LogSink setLogSink(LogSink sink);

}  // namespace engine
