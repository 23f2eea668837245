#pragma once

#include <filesystem>
#include <string>

namespace host {

/// The folder of a player who starts for the first time, for as long as the object lives.
class NewPlayer {
public:
    NewPlayer();
    ~NewPlayer();
    NewPlayer(const NewPlayer&) = delete;
    NewPlayer& operator=(const NewPlayer&) = delete;

private:
    std::filesystem::path folder;
    const std::string before;
};

}  // namespace host
