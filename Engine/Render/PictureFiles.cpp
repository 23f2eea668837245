#include "Engine/Render/PictureFiles.h"

#include "Engine/Base/Log.h"
#include "Engine/Files/FileUtils.h"

namespace engine {

std::optional<Picture> readPicture(const std::string& fileName) {
    const auto bytes = FileUtils::sharedFileUtils()->readFile(fileName);
    if (!bytes)
        return std::nullopt;
    auto picture = decodePicture(*bytes);
    if (!picture)
        log("The picture %s is broken", fileName.c_str());
    return picture;
}

std::string besideFile(const std::string& other, const std::string& name) {
    return other.substr(0, other.rfind('/') + 1) + name;
}

}  // namespace engine
