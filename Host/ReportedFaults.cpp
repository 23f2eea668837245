/*
 * Picks the lines that tell of a fault out of the log, by fixed phrases, and keeps each different
 * one once, in the order they came. The object takes the place of the log's sink when it is built
 * and hands each line on to the one before it.
 */
#include "Host/ReportedFaults.h"

#include <algorithm>

namespace host {

namespace {

constexpr std::string_view signs[] = {
    "&&&>>> ",
    "Can't find handler for action",
    "Wrong line numbers",
    "No loaded sheet has the frame",
    "The animation's frame",
    "Failed to load sprite",
    "Can't read the file",
    "Configuration file not found",
    "has a malformed expression",
    "has no section",
    "The sound ",
    "No node has the tag path",
    "items misplaced",
    "Pack loading error",
    "The server's method",
    "that was wished for",
};

/// A pack that is on the phone already is asked for at each start.
constexpr std::string_view upToDate = "No new version!";

}  // namespace

// A line with that ending is no fault, even when it has one of the signs in it.
bool isFault(std::string_view line) {
    return !line.ends_with(upToDate) &&
           std::ranges::any_of(signs, [=](std::string_view sign) { return line.find(sign) != std::string_view::npos; });
}

ReportedFaults::ReportedFaults() {
    sink = engine::setLogSink(nullptr);  // first, since another thread may write at once
    engine::setLogSink([this](std::string_view line) { hear(line); });
}

// The line goes on before the lock is taken, so that the mutex guards only the list.
void ReportedFaults::hear(std::string_view line) {
    sink(line);
    const std::lock_guard lock(mutex);
    if (isFault(line) && std::ranges::find(faults, line) == faults.end())
        faults.emplace_back(line);
}

std::string ReportedFaults::describe() const {
    const std::lock_guard lock(mutex);
    std::string described;
    for (const auto& fault : faults)
        described += (described.empty() ? "" : "\n") + fault;
    return described;
}

}  // namespace host
