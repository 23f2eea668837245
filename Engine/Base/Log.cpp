/*
 * Formats a line in the manner of printf and hands it to one replaceable sink. log() builds the
 * text before it takes the mutex, so formatting holds up no other thread; setLogSink() swaps under
 * the same mutex.
 */
#include "Engine/Base/Log.h"

#include <cstdarg>
#include <cstdio>
#include <mutex>
#include <string>
#include <utility>

namespace engine {

namespace {

struct Output {
    std::mutex mutex;
    LogSink sink = [](std::string_view line) {
        std::fprintf(stderr, "%.*s\n", static_cast<int>(line.size()), line.data());
    };
};

Output& output() {
    static auto* instance = new Output;  // statics log until the very end
    return *instance;
}

}  // namespace

void log(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    // Formatting takes two passes, one to measure and one to write, and the first uses up its
    // argument list.
    va_list again;
    va_copy(again, arguments);
    const int length = std::vsnprintf(nullptr, 0, format, arguments);
    va_end(arguments);
    // A negative length, which reports a format error, gives an empty line.
    std::string line(length > 0 ? static_cast<std::size_t>(length) : 0, '\0');
    std::vsnprintf(line.data(), line.size() + 1, format, again);
    va_end(again);

    // The mutex isn't recursive, so a sink must not call log() or setLogSink().
    std::lock_guard lock(output().mutex);
    if (output().sink)
        output().sink(line);
}

LogSink setLogSink(LogSink sink) {
    std::lock_guard lock(output().mutex);
    return std::exchange(output().sink, std::move(sink));
}

}  // namespace engine
