#pragma once

#include <filesystem>

namespace host {

class GameServer;

/// Writes a picture a second of what is shown, four in all.
bool takePictures(const std::filesystem::path& folder);

/// Plays the start of the application and writes pictures of what it shows into the folder. False when they can't be
/// written.
bool takePictures(const std::filesystem::path& folder, GameServer& server);

}  // namespace host
