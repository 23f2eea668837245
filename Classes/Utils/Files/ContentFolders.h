#pragma once

#include <string>
#include <vector>

/// Lets the program's own files be found by their names alone: they lie in the folders that "folders.txt" lists.
class ContentFolders {
public:
    /// Where that list is: the present folder, or a path that ends in "/".
    explicit ContentFolders(const std::string& content = "");
    ~ContentFolders();
    ContentFolders(const ContentFolders&) = delete;
    ContentFolders& operator=(const ContentFolders&) = delete;

private:
    std::vector<std::string> folders;
};
