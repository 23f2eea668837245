#include <gtest/gtest.h>
#include <unistd.h>

#include <csignal>
#include <cstdlib>
#include <deque>
#include <iostream>
#include <mutex>

#include "Engine/Base/Log.h"

#if __has_feature(address_sanitizer)
#include <sanitizer/common_interface_defs.h>
extern "C" const char* __asan_default_options() {
    return "handle_abort=1";
}
extern "C" const char* __ubsan_default_options() {
    return "abort_on_error=1";  // else it just ends the program
}
#endif

// A part of every test program. The log shows only when a test fails, breaks off or never ends, and then its last
// lines; with SHOW_LOG=1 all of it.

namespace {

class KeptLog : public testing::EmptyTestEventListener {
public:
    static KeptLog& instance() {
        static auto* instance = new KeptLog;  // never destroyed: statics log until the very end
        return *instance;
    }

    void OnTestStart(const testing::TestInfo& test) override {
        const std::lock_guard lock(mutex);
        lines.clear();
        running = std::string(test.test_suite_name()) + "." + test.name();
        alarm(patience);
    }
    void OnTestPartResult(const testing::TestPartResult& result) override {
        if (result.failed())
            show();
    }
    void OnTestEnd(const testing::TestInfo&) override {
        const std::lock_guard lock(mutex);
        running.clear();
        alarm(0);
    }
    void OnTestProgramEnd(const testing::UnitTest& tests) override {
        const_cast<testing::UnitTest&>(tests).listeners().Release(this);
    }

private:
    static constexpr std::size_t most = 20;
    static constexpr unsigned patience = 600;  // seconds, for the busiest machine

    KeptLog() {
        engine::setLogSink([this](std::string_view line) { add(line); });
        std::signal(SIGALRM, [](int) { std::abort(); });
#if __has_feature(address_sanitizer)
        __sanitizer_set_death_callback([] { instance().showEnd(); });
#endif
    }

    void add(std::string_view line) {
        if (line.starts_with("The coins don't add up") || line.ends_with("Incorrect action handling!"))
            ADD_FAILURE() << line;
        if (showsAll)
            std::cerr << line << std::endl;
        const std::lock_guard lock(mutex);
        lines.emplace_back(line);
        if (lines.size() > most)
            lines.pop_front();
    }
    void show() {
        const std::lock_guard lock(mutex);
        for (const std::string& line : lines)
            std::cout << "  log: " << line << '\n';
        std::cout << std::flush;
        lines.clear();
    }
    void showEnd() {
        if (running.empty())
            return;
        std::cout << "Broken off: " << running << std::endl;
        show();
    }

    const bool showsAll = std::getenv("SHOW_LOG");
    std::mutex mutex;
    std::deque<std::string> lines;
    std::string running;
};

const bool isListening = [] {
    constexpr int unlessTheyAreSet = 0;
    setenv("SDL_AUDIODRIVER", "dummy", unlessTheyAreSet);  // nobody hears tests
    setenv("LP_NUM_THREADS", "0", unlessTheyAreSet);       // nor do they draw on all cores
    testing::UnitTest::GetInstance()->listeners().Append(&KeptLog::instance());
    return true;
}();

}  // namespace
