#pragma once

#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <string>

/// A folder for the files of one test.
class TemporaryFolder {
public:
    TemporaryFolder() {
        static int count = 0;
        folder = findPlace() / ("test" + std::to_string(::getpid()) + "-" + std::to_string(++count));
        std::filesystem::create_directories(folder);
    }
    ~TemporaryFolder() { std::filesystem::remove_all(folder); }

    std::string path(const std::string& name) const { return folder / name; }
    void write(const std::string& name, const std::string& content) const {
        std::filesystem::create_directories((folder / name).parent_path());
        std::ofstream(path(name), std::ios::binary) << content;
    }
    std::string read(const std::string& name) const {
        std::ifstream file(path(name), std::ios::binary);
        return std::string(std::istreambuf_iterator<char>(file), {});
    }

private:
    /// In memory where there is room: the disk is busy with others.
    static std::filesystem::path findPlace() {
        std::error_code error;
        const auto room = std::filesystem::space("/dev/shm", error).available;
        return !error && room > (1ULL << 30) ? "/dev/shm" : std::filesystem::temp_directory_path();
    }

    std::filesystem::path folder;
};
