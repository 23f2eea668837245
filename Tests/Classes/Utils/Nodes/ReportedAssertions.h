#pragma once

#include <string>
#include <utility>

#include "Engine/Base/Assertion.h"
#include "Engine/Director/Director.h"

/// Notes the failed assertions while it lives.
class ReportedAssertions : public engine::CCFailedAssertionLoggerProtocol {
public:
    ReportedAssertions() { engine::Director::sharedDirector()->setAssertLogger(this); }
    ~ReportedAssertions() override { engine::Director::sharedDirector()->setAssertLogger(nullptr); }

    void logAssertionFailure(const char* message, const char*, int) override { messages += message; }
    /// What was reported since the last call, one after the other.
    std::string take() { return std::exchange(messages, {}); }

private:
    std::string messages;
};
