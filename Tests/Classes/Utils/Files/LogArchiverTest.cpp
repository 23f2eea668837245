/*
 * Checks that log entries go into one file per day, and that none is written while the switch is
 * off. The fixture puts the writable path into a temporary folder and freezes the clock shortly
 * before midnight, so that a test can cross into the next day by advancing it.
 */
#include "Classes/Utils/Files/LogArchiver.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Engine/Base/Clock.h"
#include "Engine/Files/FileUtils.h"
#include "Tests/Engine/Files/TemporaryFolder.h"

namespace {

struct LogArchiverTest : testing::Test {
    engine::FileUtils* files = engine::FileUtils::sharedFileUtils();
    std::string before = files->getWritablePath();
    TemporaryFolder temporary;
    std::string folder = temporary.path("");
    // Months count from 0 and years from 1900, so this is 7 March 2019, 23:59:05 local time.
    std::tm evening{.tm_sec = 5, .tm_min = 59, .tm_hour = 23, .tm_mday = 7, .tm_mon = 2, .tm_year = 119};

    LogArchiverTest() {
        files->setWritablePath(folder);
        engine::Clock::freeze(std::mktime(&evening));
    }
    ~LogArchiverTest() override {
        // The switch is global, so it is turned off again for the tests that follow.
        DEBUG_USE_LOG_ARCHIVER_ANDROID = false;
        engine::Clock::thaw();
        files->setWritablePath(before);
    }

    std::string content(const char* name) {
        std::ifstream file(folder + name);
        return {std::istreambuf_iterator<char>(file), {}};
    }
};

}  // namespace

TEST_F(LogArchiverTest, eachDayHasItsFile) {
    DEBUG_USE_LOG_ARCHIVER_ANDROID = true;
    // The percent sign must be written as it is and not be taken for a format. The null text below
    // gives an entry with its time and an empty line.
    LogArchiver::saveLog("100% won");
    LogArchiver::saveLog(nullptr);
    // 23:59:05 plus 60 seconds is 00:00:05 of the next day, so the next entry opens a second file.
    engine::Clock::advance(60);
    LogArchiver::saveLog("late");
    EXPECT_EQ(content("logs_2019_03_07.txt"), "23:59:05\n100% won\n\n23:59:05\n\n\n");
    EXPECT_EQ(content("logs_2019_03_08.txt"), "00:00:05\nlate\n\n");
}

TEST_F(LogArchiverTest, writesNothingWhileSwitchedOff) {
    LogArchiver::saveLog("secret");
    // Not even an empty file may be created.
    EXPECT_TRUE(std::filesystem::is_empty(folder));
}
