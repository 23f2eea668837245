#pragma once

#include <cstdlib>
#include <filesystem>
#include <string>

#include "Engine/Files/FileUtils.h"

namespace host {

/// The folder of a player who starts for the first time, for as long as the object lives.
class NewPlayer {
public:
    NewPlayer() {
        std::string path = std::filesystem::temp_directory_path() / "casino-XXXXXX";
        if (!mkdtemp(path.data()))
            return;
        folder = path;
        engine::FileUtils::sharedFileUtils()->setWritablePath(path);
    }
    ~NewPlayer() {
        std::error_code error;
        std::filesystem::remove_all(folder, error);
    }

private:
    std::filesystem::path folder;
};

}  // namespace host
