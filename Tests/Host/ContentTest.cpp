#include <gtest/gtest.h>

#include <filesystem>
#include <set>

#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Log.h"
#include "Engine/Files/PropertyList.h"
#include "Engine/Layouts/LayoutReader.h"
#include "Engine/Render/SpriteFrameCache.h"

namespace {

/// Has every function that a layout may call.
struct Owner : engine::Object, engine::SelectorResolver {
    void press(engine::Object*) {}
    engine::ObjectSelector resolveSelector(std::string_view) override { return &Owner::press; }
};

}  // namespace

TEST(Content, everyFrameIsInOneSheet) {
    const engine::AutoreleasePool pool;
    std::set<std::string, std::less<>> names;
    for (const auto& file : std::filesystem::directory_iterator("Content/Pictures")) {
        const auto* sheet =
            file.path().extension() == ".plist" ? engine::readPropertyList(file.path().string()) : nullptr;
        const auto* frames = sheet ? sheet->get<engine::Dictionary>("frames") : nullptr;
        for (const auto& frame : frames ? *frames : *engine::Dictionary::create())
            EXPECT_TRUE(names.emplace(frame.key).second) << frame.key;
    }
}

TEST(Content, allLayoutsAreWithoutFaults) {
    engine::AutoreleasePool pool;
    const auto before = std::filesystem::current_path();
    std::filesystem::current_path("Content");
    std::string faults;
    const auto sink = engine::setLogSink([&](std::string_view line) { faults.append(line) += '\n'; });
    for (const auto& file : std::filesystem::directory_iterator("Pictures"))
        if (file.path().extension() == ".plist")
            EXPECT_TRUE(engine::SpriteFrameCache::shared().addSheet(file.path().string())) << file.path();
    Owner* owner = engine::autoreleased(new Owner);
    for (const auto& file : std::filesystem::recursive_directory_iterator("."))
        if (file.path().extension() == ".ccbi")
            EXPECT_TRUE(engine::LayoutReader::read(file.path().string(), owner)) << file.path();
    engine::setLogSink(sink);
    EXPECT_EQ(faults, "");
    engine::SpriteFrameCache::shared().removeAllFrames();
    std::filesystem::current_path(before);
}
