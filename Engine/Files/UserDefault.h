#pragma once

#include <string>

#include "Engine/Base/Retained.h"
#include "Engine/Base/String.h"

namespace engine {

class Dictionary;

/// Values that the program keeps between launches, in a file in the writable folder. Each change is on the disk
/// when its call returns. Values are read as the kind asked for, whatever kind they were written as.
class UserDefault {
public:
    static UserDefault* sharedUserDefault();

    bool getBoolForKey(const std::string& key, bool defaultValue = false);
    long long getIntegerForKey(const std::string& key, long long defaultValue = 0);
    double getDoubleForKey(const std::string& key, double defaultValue = 0);
    std::string getStringForKey(const std::string& key, const std::string& defaultValue = {});

    void setBoolForKey(const std::string& key, bool value) { set(key, value ? "true" : "false"); }
    void setIntegerForKey(const std::string& key, long long value) { set(key, std::to_string(value)); }
    void setDoubleForKey(const std::string& key, double value) { set(key, textOf(value)); }
    void setStringForKey(const std::string& key, const std::string& value) { set(key, value); }

    void removeValueForKey(const std::string& key);

private:
    /// What the writable folder holds.
    Dictionary& loaded();
    void set(const std::string& key, std::string value);

    Retained<Dictionary> values;
    std::string file;  // where they come from
};

}  // namespace engine
