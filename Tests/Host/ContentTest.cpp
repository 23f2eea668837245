/*
 * Checks the content files without playing a game: that frames don't clash between sheets, that
 * replaced sounds exist, that layouts load without a word in the log, and that tabs of popups are
 * of a kind that can be pressed. Each test walks the files or a configuration and keeps the
 * engine's objects in a pool of its own. The layout test also changes the working directory, the
 * log sink, the search paths and the frame cache, which belong to the whole process, so it has to
 * put them in order before it ends.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <map>
#include <set>
#include <sstream>
#include <vector>

#include "Classes/Utils/Files/ContentFolders.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Files/PropertyList.h"
#include "Engine/Layouts/LayoutReader.h"
#include "Engine/Render/SpriteFrameCache.h"

namespace {

/// Has every function that a layout may call.
struct Owner : engine::Object, engine::SelectorResolver {
    void press(engine::Object*) {}
    // Whatever name a layout gives, it gets the same empty function, so a missing handler can't be
    // why a layout fails here.
    engine::ObjectSelector resolveSelector(std::string_view) override { return &Owner::press; }
};

/// The sheets and layouts of the application and of the games' packs.
std::vector<std::filesystem::path> contentFiles(const std::filesystem::path& content) {
    // Folders are among the entries too; the callers pick by extension or by a part of the name.
    std::vector<std::filesystem::path> files;
    for (const auto& file : std::filesystem::recursive_directory_iterator(content))
        files.push_back(file.path());
    return files;
}

/// The folders that the server packs, in the present one.
std::vector<std::string> packs() {
    std::vector<std::string> found;
    // These are relative to the working directory, so Content must be the current folder when this
    // is called.
    for (const char* kind : {"Games", "Campaigns", "Popups"})
        for (const auto& pack : std::filesystem::directory_iterator(kind))
            found.push_back(pack.path().string());
    return found;
}

}  // namespace

/// Packs of two games may have the same frame, as only one game is open.
TEST(Content, everyFrameIsInOneSheet) {
    const engine::AutoreleasePool pool;
    // The empty name stands for the application's own sheets, which stay beside any open game; a
    // game's sheets go under their folder. An insert that fails means that one pack has the frame
    // twice.
    std::map<std::string, std::set<std::string>, std::less<>> packsByFrame;
    for (const auto& file : contentFiles("Content")) {
        if (file.stem().string().ends_with("_1x"))
            continue;  // the same pictures for screens of low density
        const auto* sheet = file.extension() == ".plist" ? engine::readPropertyList(file.string()) : nullptr;
        const auto* frames = sheet ? sheet->get<engine::Dictionary>("frames") : nullptr;
        const bool isOfGame = file.string().starts_with("Content/Games/");
        for (const auto& frame : frames ? *frames : *engine::Dictionary::create())
            EXPECT_TRUE(packsByFrame[frame.key].insert(isOfGame ? file.parent_path().string() : "").second)
                << frame.key;
    }
    // {"Content/Games/a", "Content/Games/b"} passes, but {"", "Content/Games/a"} doesn't, as those
    // two can be loaded together.
    for (const auto& [frame, packs] : packsByFrame)
        EXPECT_TRUE(packs.size() == 1 || !packs.contains("")) << frame;
}

TEST(Content, soundsThatStandForOthersAreThere) {
    const engine::AutoreleasePool pool;
    const ContentFolders content("Content/");
    for (const auto& file : contentFiles("Content")) {
        if (file.string().find("_audio_filename_lookup_") == std::string::npos)
            continue;
        for (const auto& entry : *engine::readPropertyList(file.string())->get<engine::Dictionary>("filenames")) {
            const auto& sound = engine::cast<engine::String>(entry.value)->getText();
            // The sound may lie on a search path or right beside the table that names it.
            EXPECT_TRUE(engine::FileUtils::sharedFileUtils()->isFileExist(sound) || exists(file.parent_path() / sound))
                << sound;
        }
    }
}

TEST(Content, allLayoutsAreWithoutFaults) {
    engine::AutoreleasePool pool;
    // What is changed from here on is put back at the end. The checks in between are all EXPECT,
    // since a failed ASSERT would leave the test before that.
    const auto before = std::filesystem::current_path();
    std::filesystem::current_path("Content");
    std::string faults;
    const ContentFolders content;
    const auto sink = engine::setLogSink([&](std::string_view line) { faults.append(line) += '\n'; });
    const auto files = contentFiles(".");
    for (const auto& pack : packs())
        engine::FileUtils::sharedFileUtils()->retainSearchPath(pack);
    // All sheets come before the first layout, as a layout may use frames of a sheet that stands
    // later in the list.
    for (const auto& file : files)
        if (std::filesystem::exists(std::filesystem::path(file).replace_extension(".png")) &&
            file.extension() == ".plist")
            EXPECT_TRUE(engine::SpriteFrameCache::shared().addSheet(file.string())) << file;
    Owner* owner = engine::autoreleased(new Owner);
    for (const auto& file : files)
        EXPECT_TRUE(file.extension() != ".ccbi" || engine::LayoutReader::read(file.string(), owner)) << file;
    // The lambda writes to the local `faults`, so it must be gone before the test returns. Lines
    // from the cleaning up below no longer count.
    engine::setLogSink(sink);
    for (const auto& pack : packs())
        engine::FileUtils::sharedFileUtils()->releaseSearchPath(pack);
    EXPECT_EQ(faults, "");
    engine::SpriteFrameCache::shared().removeAllFrames();
    std::filesystem::current_path(before);
}

/// The popup's section of the configuration, and all below it.
static void checkTabs(const engine::Dictionary& section) {
    const auto* paths = section.get<engine::Dictionary>("TagPaths");
    if (const auto* path = paths ? paths->get<engine::String>("TabsMenu") : nullptr) {
        const std::string& file = section.get<engine::String>("InterfaceFileName")->getText();
        const engine::Node* menu = engine::LayoutReader::read(file);
        // The path "3,1" means the child with tag 3, and in it the child with tag 1. A missing
        // child ends the walk with null, which the ASSERT reports with the layout's name.
        std::istringstream tags(path->getText());
        for (std::string tag; menu && std::getline(tags, tag, ',');)
            menu = menu->getChildByTag(std::stoi(tag));
        ASSERT_TRUE(menu) << file;
        for (auto* tab : *menu->getChildren())
            EXPECT_TRUE(engine::cast<engine::SpriteMenuItem>(tab)) << file;
    }
    // Sections below are walked whether or not this one has tabs. A failed ASSERT above leaves
    // only this section; the caller goes on with its next one.
    for (const auto& entry : section)
        if (const auto* below = engine::cast<engine::Dictionary>(entry.value))
            checkTabs(*below);
}

TEST(Content, tabsOfPopupsCanBePressed) {
    const engine::AutoreleasePool pool;
    const ContentFolders content("Content/");
    checkTabs(*engine::readPropertyList("gui_configuration.plist"));
}
