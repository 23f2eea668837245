#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace engine {
class Array;
class Data;
class String;
}  // namespace engine

/// Files and folders of the device. Paths are taken as they stand, except where a name may be searched for.
class FileUtils {
public:
    using Text = engine::String;

    /// Replaces the file as a whole, or leaves it as it is. False for no bytes, though the file is then there.
    static bool saveDataAtPath(const engine::Data* data, const Text* path);
    static bool saveDataAtPath(const char* bytes, std::size_t length, const Text* path);

    static bool doesFileExistAtPath(const Text* path);
    /// At that path, or wherever the engine finds the name.
    static bool doesFileExist(const Text* name);
    /// Whether anything is there.
    static bool doesDirectoryExist(const Text* path);
    static bool isEmptyDirectory(const Text* path);

    static bool createDirectory(const Text* path);
    static bool removeFile(const Text* path);
    /// With all that is in it. 0, or -1 once something can't be removed.
    static int removeDirectory(const Text* path);
    /// All files below it together, in bytes.
    static std::int64_t getDirectorySize(const Text* path);
    /// Adds every entry, "." and ".." too.
    static bool getDirectoryFileNamesList(const Text* path, std::vector<std::string>& names);

    /// Ends in "/".
    static Text* getWritablePath();
    /// The pieces between any of the characters, without empty ones.
    static engine::Array* componentsSeparatedByString(const Text* text, const char* separatorCharacters);
};
