#include <gtest/gtest.h>

#include <filesystem>

#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Log.h"
#include "Engine/Layouts/LayoutReader.h"
#include "Engine/Render/SpriteFrameCache.h"

namespace {

/// Has every function that a layout may call.
struct Owner : engine::Object, engine::SelectorResolver {
    void press(engine::Object*) {}
    engine::ObjectSelector resolveSelector(std::string_view) override { return &Owner::press; }
};

}  // namespace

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
    for (const auto& file : std::filesystem::directory_iterator("Layouts"))
        EXPECT_TRUE(engine::LayoutReader::read(file.path().string(), owner)) << file.path();
    engine::setLogSink(sink);
    EXPECT_EQ(faults, "");
    engine::SpriteFrameCache::shared().removeAllFrames();
    std::filesystem::current_path(before);
}
