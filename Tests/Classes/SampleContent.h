#pragma once

#include "Classes/Utils/Files/ContentFolders.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Render/PictureFiles.h"
#include "Tests/Engine/Files/TemporaryFolder.h"

/// The sample configuration, and a folder of its own to write to.
struct SampleContent {
    TemporaryFolder folder;
    ContentFolders content{"Content/"};
    engine::FileUtils* files = engine::FileUtils::sharedFileUtils();
    std::string writable = files->getWritablePath();

    SampleContent() {
        files->setWritablePath(folder.path(""));
        engine::keepPicturesOf("Content/Pictures/");
    }
    ~SampleContent() { files->setWritablePath(writable); }
};
