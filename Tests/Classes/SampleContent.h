#pragma once

#include "Engine/Files/FileUtils.h"
#include "Engine/Render/PictureFiles.h"
#include "Tests/Engine/Files/TemporaryFolder.h"

/// The sample configuration, and a folder of its own to write to.
struct SampleContent {
    TemporaryFolder folder;
    engine::FileUtils* files = engine::FileUtils::sharedFileUtils();
    std::string writable = files->getWritablePath();

    SampleContent() {
        files->retainSearchPath("Content/");
        files->setWritablePath(folder.path(""));
        engine::keepPicturesOf("Content/Pictures/");
    }
    ~SampleContent() {
        files->setWritablePath(writable);
        files->releaseSearchPath("Content/");
    }
};
