#pragma once

#include <string>

namespace engine {

/// Where the program's files are.
class FileUtils {
public:
    static FileUtils* sharedFileUtils();

    /// The folder that the program may write to; ends in "/".
    const std::string& getWritablePath() const { return writablePath; }
    void setWritablePath(std::string path) { writablePath = std::move(path); }

private:
    std::string writablePath = "./";
};

}  // namespace engine
