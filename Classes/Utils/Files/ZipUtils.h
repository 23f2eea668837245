#pragma once

#include <functional>
#include <string>

namespace engine {
class String;
}

/// Unpacks what the game downloads.
class ZipUtils {
public:
    /// Into a folder, which is made if need be. Entries more than `maxNesting` folders deep, and those that would leave
    /// the folder, are left out. False when something can't be read or written; what was unpacked stays.
    static bool unzip(const engine::String* archivePath, const engine::String* folder, unsigned maxNesting);

    enum class Entry { Unpacked, Skipped, Fails };
    /// What becomes of the entry of that name.
    using EntryCheck = std::function<Entry(const std::string& name)>;
    /// The same for any thread; the check keeps entries inside the folder.
    static bool unzip(const std::string& archivePath, const std::string& folder, const EntryCheck& check);
    /// Reads all that would be unpacked, and writes nothing.
    static bool isWhole(const std::string& archivePath, const EntryCheck& check);
    static bool leavesFolder(const std::string& name);
};
