/*
 * Appends a message to the text file of the current local day, opening and closing the file on
 * each call, so that nothing stays open in between.
 */
#include "Classes/Utils/Files/LogArchiver.h"

#include <fstream>

#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Engine/Base/Clock.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"
#include "Engine/Files/FileUtils.h"

void LogArchiver::saveLog(const char* message) {
    if (!DEBUG_USE_LOG_ARCHIVER_ANDROID)
        return;
    auto now = static_cast<std::time_t>(engine::Clock::seconds());
    std::tm time{};
    localtime_r(&now, &time);
    // Worked out anew for each message, so the first one after midnight starts a new file.
    auto path = getFilePath(time);
    // A static is initialized once, which puts the path in the log on the first call only.
    static const bool told = (engine::log("filePath = '%s'", path.c_str()), true);
    (void)told;

    std::ofstream file(path, std::ios::app);
    if (!file)
        return engine::log("ERROR: can't open log file");
    file << engine::format("%02d:%02d:%02d", time.tm_hour, time.tm_min, time.tm_sec) << std::endl
         << (message ? message : "") << std::endl
         << std::endl;
}

std::string LogArchiver::getFilePath(const std::tm& time) {
    // tm counts years from 1900 and months from 0: tm_year 125, tm_mon 0 and tm_mday 7 give
    // "logs_2025_01_07.txt".
    return engine::FileUtils::sharedFileUtils()->getWritablePath() +
           engine::format("logs_%d_%02d_%02d.txt", time.tm_year + 1900, time.tm_mon + 1, time.tm_mday);
}
