/*
 * Reads one folder name per line from the list and retains each as a search path, listed folders
 * first and the content folder last; the destructor releases the same paths.
 */
#include "Classes/Utils/Files/ContentFolders.h"

#include <fstream>

#include "Engine/Files/FileUtils.h"

ContentFolders::ContentFolders(const std::string& content) {
    std::ifstream list(content + "folders.txt");
    for (std::string folder; std::getline(list, folder);)
        folders.push_back(content + folder);
    // An empty path isn't added.
    if (!content.empty())
        folders.push_back(content);
    for (const std::string& folder : folders)
        engine::FileUtils::sharedFileUtils()->retainSearchPath(folder);
}

ContentFolders::~ContentFolders() {
    for (const std::string& folder : folders)
        engine::FileUtils::sharedFileUtils()->releaseSearchPath(folder);
}
