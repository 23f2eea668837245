#pragma once

namespace engine {
class String;
}

/// Unpacks what the game downloads.
class ZipUtils {
public:
    /// Into a folder, which is made if need be. Entries more than `maxNesting` folders deep, and those that would leave
    /// the folder, are left out. False when something can't be read or written; what was unpacked stays.
    static bool unzip(const engine::String* archivePath, const engine::String* folder, unsigned maxNesting);
};
