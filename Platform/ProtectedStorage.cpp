/*
 * Keeps each secret in a file of its own, in a folder under the app's writable path.
 */
#include "Platform/ProtectedStorage.h"

#include <filesystem>
#include <fstream>
#include <iterator>

#include "Engine/Files/FileUtils.h"

namespace platform::ProtectedStorage {

namespace fs = std::filesystem;

static fs::path folder() {
    return engine::FileUtils::sharedFileUtils()->getWritablePath() + "protected";
}

std::string get(const std::string& name) {
    std::ifstream file(folder() / name, std::ios::binary);
    // A file that didn't open ends at once, which gives the empty text.
    return {std::istreambuf_iterator<char>(file), {}};
}

bool set(const std::string& name, const std::string& secret) {
    std::error_code error;
    if (secret.empty())
        return fs::remove(folder() / name, error), !error;

    fs::create_directories(folder(), error);
    // The rights are narrowed before the secret is written. This call also overwrites `error`, and
    // it fails when the folder couldn't be made, so one check is enough for both.
    fs::permissions(folder(), fs::perms::owner_all, error);
    if (error)
        return false;
    return engine::FileUtils::writeFile(folder() / name, secret);
}

}  // namespace platform::ProtectedStorage
