#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace host {

/// One of several parts that are done side by side, from 1 on.
struct Part {
    int number = 0;
    int of = 1;
};

/// Plays what shows most of the program, and compares each picture with its checksum in the project's list,
/// `Tests/pictures.txt`. What differs is named, and lies in `build/pictures/` beside the picture that the checksum was
/// taken from, if this machine has seen that. Each way is played in a process of its own: none leaves traces in
/// another.
///
/// With names only the ways of these games, or those that begin with these pictures.
///
/// The program's exit code: 0 when all are equal, 1 when not, and `notComparable` where fonts or driver draw otherwise
/// than those that the checksums are from.
int comparePictures(Part part, const std::vector<std::string>& names, const std::filesystem::path& project);
constexpr int notComparable = 77;

}  // namespace host
