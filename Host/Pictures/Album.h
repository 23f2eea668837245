#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <vector>

#include "Host/Pictures/Tour.h"

namespace host {

struct Walk;

/// Writes a picture a second of what is shown, four in all. False when they can't be written.
bool takePictures(const std::filesystem::path& folder);

/// Plays the program as a new player does and writes pictures of what it shows into the folder: those with these
/// names, or all when there are none. `openScreen` prepares the director, for each way anew.
///
/// False when a picture wouldn't show what its name says; then there is one in its place of what was on the screen.
bool takePictures(const std::filesystem::path& folder, const std::vector<std::string>& names,
                  const std::function<void()>& openScreen);

/// One of the ways. With a camera, which then gets the pictures, there are more of them. False when it didn't go on.
bool play(const Walk& walk, const std::filesystem::path& folder, const std::vector<std::string>& names,
          const std::function<void()>& openScreen, const Tour::Camera& camera = nullptr);

}  // namespace host
