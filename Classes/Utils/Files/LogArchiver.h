#pragma once

#include <ctime>
#include <string>

/// Keeps messages for developers in one text file a day, when DEBUG_USE_LOG_ARCHIVER_ANDROID is on.
class LogArchiver {
public:
    /// Appends the message, which may be null, under the time of day.
    static void saveLog(const char* message);
    static std::string getFilePath(const std::tm& time);
};
