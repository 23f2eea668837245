#pragma once

namespace engine {

/// Receives failed assertions; the director holds the installed one.
class CCFailedAssertionLoggerProtocol {
public:
    virtual ~CCFailedAssertionLoggerProtocol() = default;
    virtual void logAssertionFailure(const char* message, const char* function, int line) = 0;
};

/// The one handler of failed assertions. It tells the director's assert logger, if there is one, and
/// never stops the program.
void cc_log_assertion_failure(const char* message, const char* function, int line);

}  // namespace engine

/// Reports a failed assertion of the calling function.
#define REPORT_ASSERTION(message) engine::cc_log_assertion_failure(message, __PRETTY_FUNCTION__, __LINE__)
