#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <vector>

namespace host {

/// Writes a picture a second of what is shown, four in all. False when they can't be written.
bool takePictures(const std::filesystem::path& folder);

/// Plays the program as a new player does and writes pictures of what it shows into the folder: those with these
/// names, or all when there are none. `openScreen` prepares the director, for each way anew.
///
/// False when a picture wouldn't show what its name says; then there is one in its place of what was on the screen.
bool takePictures(const std::filesystem::path& folder, const std::vector<std::string>& names,
                  const std::function<void()>& openScreen);

}  // namespace host
