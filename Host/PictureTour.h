#pragma once

#include <filesystem>

namespace host {

class GameServer;

/// Plays the start of the application and writes pictures of what it shows into the folder. False when they can't be
/// written.
bool takePictures(const std::filesystem::path& folder, GameServer& server);

}  // namespace host
