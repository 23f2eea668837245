/*
 * Creates a folder of its own for each object, reads and writes files in it, and deletes it with
 * all its content at the end.
 */
#include "Tests/Engine/Files/TemporaryFolder.h"

#include <unistd.h>

#include <filesystem>
#include <fstream>

namespace fs = std::filesystem;

/// In memory where there is room: the disk is busy with others.
static fs::path findPlace() {
    std::error_code error;
    const auto room = fs::space("/dev/shm", error).available;
    // On failure `available` is the largest number, so the error must be checked too.
    return !error && room > (1ULL << 30) ? "/dev/shm" : fs::temp_directory_path();
}

TemporaryFolder::TemporaryFolder() {
    static int count = 0;
    // The process id separates parallel runs, the counter the folders within one.
    folder = findPlace() / ("test" + std::to_string(::getpid()) + "-" + std::to_string(++count));
    fs::create_directories(folder);
}

TemporaryFolder::~TemporaryFolder() {
    fs::remove_all(folder);
}

void TemporaryFolder::write(const std::string& name, const std::string& content) const {
    // Lets `name` contain folders that do not exist yet.
    fs::create_directories(fs::path(path(name)).parent_path());
    std::ofstream(path(name), std::ios::binary) << content;
}

std::string TemporaryFolder::read(const std::string& name) const {
    std::ifstream file(path(name), std::ios::binary);
    // A file that cannot be opened reads as empty.
    return std::string(std::istreambuf_iterator<char>(file), {});
}
