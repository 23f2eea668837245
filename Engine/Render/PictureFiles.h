#pragma once

#include <optional>
#include <string>

#include "Engine/Render/Picture.h"

namespace engine {

/// Nothing, and a line in the log, when the file is missing or broken.
std::optional<Picture> readPicture(const std::string& fileName);
/// From now on each picture of this folder is read from its file only once: for programs that start the application
/// again and again. None must change meanwhile.
void keepPicturesOf(const std::string& folder);
/// The path of a file in the same folder as another.
std::string besideFile(const std::string& other, const std::string& name);

}  // namespace engine
