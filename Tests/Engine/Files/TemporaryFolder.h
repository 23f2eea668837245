/*
 * Declares a folder that lives as long as its object and takes file names relative to itself.
 */
#pragma once

#include <string>

/// A folder for the files of one test.
class TemporaryFolder {
public:
    TemporaryFolder();
    // A copy would delete the same folder again.
    TemporaryFolder(const TemporaryFolder&) = delete;
    ~TemporaryFolder();

    std::string path(const std::string& name) const { return folder + "/" + name; }
    void write(const std::string& name, const std::string& content) const;
    std::string read(const std::string& name) const;

private:
    std::string folder;
};
