/*
 * Points the game's writable path at a fresh temporary folder and, at the end, puts the former
 * path back before that folder is deleted with its contents.
 */
#include "Host/NewPlayer.h"

#include <cstdlib>

#include "Engine/Files/FileUtils.h"

namespace host {

NewPlayer::NewPlayer() : before(engine::FileUtils::sharedFileUtils()->getWritablePath()) {
    std::string path = std::filesystem::temp_directory_path() / "casino-XXXXXX";
    if (!mkdtemp(path.data()))
        return;
    folder = path;
    engine::FileUtils::sharedFileUtils()->setWritablePath(path);
}

NewPlayer::~NewPlayer() {
    engine::FileUtils::sharedFileUtils()->setWritablePath(before);
    // The error code keeps a failed removal from throwing out of the destructor; an empty path,
    // left when no folder could be made, removes nothing.
    std::error_code error;
    std::filesystem::remove_all(folder, error);
}

}  // namespace host
