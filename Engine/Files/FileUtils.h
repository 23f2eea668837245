#pragma once

#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Dictionary;

/// Finds, reads and writes the program's files. Any thread may call everything but the setters.
///
/// A name that is no absolute path is looked up in the search paths, the last one added first, and then in the
/// program's own folder.
class FileUtils {
public:
    static FileUtils* sharedFileUtils();

    /// The folder that the program may write to; ends in "/".
    const std::string& getWritablePath() const { return writablePath; }
    void setWritablePath(std::string path);

    /// A search path counts its users: it is searched until each of them has released it.
    void retainSearchPath(const std::string& folder);
    void releaseSearchPath(const std::string& folder);

    /// Names of files to take in place of those asked for, as texts under the names asked for; null for none.
    void setFilenameLookupDictionary(const Dictionary* names);

    /// Where the file is; empty when there is none.
    std::string fullPathForFilename(const std::string& name) const;
    bool isFileExist(const std::string& name) const { return !fullPathForFilename(name).empty(); }
    /// Nothing, and a line in the log, when the file can't be read.
    std::optional<std::string> readFile(const std::string& name) const;

    /// Replaces the file at exactly `path`: whoever reads it, even after a sudden end of the program, finds the old
    /// content or the new. False, and a line in the log, when that fails.
    static bool writeFile(const std::string& path, std::string_view content);

private:
    struct SearchPath {
        std::string folder;  // ends in "/"
        int users;
    };

    std::string writablePath = "./";
    mutable std::mutex mutex;
    std::vector<SearchPath> searchPaths;
    std::map<std::string, std::string, std::less<>> lookup;
};

}  // namespace engine
