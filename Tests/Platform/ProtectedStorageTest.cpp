/*
 * Writes, reads and clears a value in a temporary folder and checks the permissions of what is
 * stored there. The writable path is shared by the whole process, so the test puts the earlier one
 * back at the end.
 */
#include "Platform/ProtectedStorage.h"

#include <gtest/gtest.h>

#include <filesystem>

#include "Engine/Files/FileUtils.h"

using namespace platform;

TEST(ProtectedStorage, keepsSecretsFromOthers) {
    const std::string folder = testing::TempDir() + "ProtectedStorageTest/";
    std::filesystem::remove_all(folder);
    auto* files = engine::FileUtils::sharedFileUtils();
    const std::string before = files->getWritablePath();
    files->setWritablePath(folder);

    EXPECT_EQ(ProtectedStorage::get("token"), "");
    // The length is given because the text would otherwise end at the zero byte.
    EXPECT_TRUE(ProtectedStorage::set("token", std::string("one\0two", 7)));
    EXPECT_EQ(ProtectedStorage::get("token"), std::string("one\0two", 7));
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        EXPECT_EQ(entry.status().permissions(), std::filesystem::perms::owner_all);
    EXPECT_TRUE(ProtectedStorage::set("token", ""));
    EXPECT_EQ(ProtectedStorage::get("token"), "");
    // Clearing what is already empty succeeds too.
    EXPECT_TRUE(ProtectedStorage::set("token", ""));

    // No files can be created here, so set has to report failure.
    files->setWritablePath("/proc/");
    EXPECT_FALSE(ProtectedStorage::set("token", "one"));
    files->setWritablePath(before);
    std::filesystem::remove_all(folder);
}
