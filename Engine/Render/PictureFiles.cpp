/*
 * Reads pictures by file name and, for one chosen folder, keeps them decoded in memory.
 * readPicture() asks the store first, under the full path, and otherwise reads and decodes the
 * file and offers the result to the store. The store is shared by all threads and guarded by its
 * mutex.
 */
#include "Engine/Render/PictureFiles.h"

#include <map>
#include <mutex>

#include "Engine/Base/Log.h"
#include "Engine/Files/FileUtils.h"

namespace engine {

namespace {

struct KeptPictures {
    std::mutex mutex;  // they are also read in the background
    std::string folder;
    std::map<std::string, Picture> pictures;  // by path

    // The pointer may be used after the lock is gone: entries of a map don't move, and none is
    // replaced or removed here.
    const Picture* find(const std::string& path) {
        const std::lock_guard lock(mutex);
        const auto found = pictures.find(path);
        return found == pictures.end() ? nullptr : &found->second;
    }
    void add(const std::string& path, const Picture& picture) {
        const std::lock_guard lock(mutex);
        // Without a folder nothing is kept. If two threads decode the same picture at once, the
        // first copy stays, so pointers from find() remain valid.
        if (!folder.empty() && path.starts_with(folder))
            pictures.try_emplace(path, picture);
    }
};

KeptPictures& keptPictures() {
    static auto* instance = new KeptPictures;
    return *instance;
}

}  // namespace

std::optional<Picture> readPicture(const std::string& fileName) {
    const auto* files = FileUtils::sharedFileUtils();
    const std::string path = files->fullPathForFilename(fileName);
    if (const auto* picture = keptPictures().find(path))
        return *picture;
    const auto bytes = files->readFile(fileName);
    if (!bytes)
        return std::nullopt;
    auto picture = decodePicture(*bytes);
    if (picture)
        keptPictures().add(path, *picture);
    else
        log("The picture %s is broken", fileName.c_str());
    return picture;
}

void keepPicturesOf(const std::string& folder) {
    const std::lock_guard lock(keptPictures().mutex);
    keptPictures().folder = folder;
}

std::string besideFile(const std::string& other, const std::string& name) {
    // Without a slash, rfind() gives npos, and npos + 1 is 0: the name stands alone. "a/b.plist"
    // and "c.png" give "a/c.png".
    return other.substr(0, other.rfind('/') + 1) + name;
}

}  // namespace engine
