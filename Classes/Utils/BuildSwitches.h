#pragma once

// Switches for developers, all off in a release. They are variables, so that tests can turn them.

inline bool DEBUG_USE_LOG_ARCHIVER_ANDROID = false;  // keep the log archive
