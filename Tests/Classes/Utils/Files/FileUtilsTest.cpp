/*
 * Checks the file helpers, unpacking of archives and conversion to and from JSON text. Each test
 * gets a temporary folder of its own, and path() turns a name inside it into the string object
 * that the helpers take. The archive test builds its input with minizip and then looks at the
 * disk, as the return value alone does not tell which entries were written.
 */
#include "Classes/Utils/Files/FileUtils.h"

#include <gtest/gtest.h>
#include <minizip/zip.h>
#include <filesystem>

#include <cstring>

#include "Classes/Utils/Files/ZipUtils.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Classes/Utils/Text/JSONUtils.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Values.h"
#include "Tests/Engine/Files/TemporaryFolder.h"

using engine::String;

namespace {

struct FileUtilsTest : testing::Test {
    engine::AutoreleasePool pool;
    TemporaryFolder folder;

    String* path(const char* name) const { return String::create(folder.path(name)); }
};

}  // namespace

TEST_F(FileUtilsTest, savesAndRemoves) {
    EXPECT_TRUE(FileUtils::createDirectory(path("games")));
    EXPECT_TRUE(FileUtils::isEmptyDirectory(path("games")));
    EXPECT_TRUE(FileUtils::saveDataAtPath("12345", 5, path("games/a")));
    // Saving no bytes reports failure but leaves an empty file behind, as the check for its
    // existence shows. A missing parent folder is not created.
    EXPECT_FALSE(FileUtils::saveDataAtPath("", 0, path("games/b")));
    EXPECT_FALSE(FileUtils::saveDataAtPath("1", 1, path("none/a")));
    EXPECT_TRUE(FileUtils::doesFileExistAtPath(path("games/b")));
    EXPECT_EQ(FileUtils::getDirectorySize(path("games")), 5);
    std::vector<std::string> names;
    EXPECT_TRUE(FileUtils::getDirectoryFileNamesList(path("games"), names));
    // Two files give four names, because the directory's own entries "." and ".." are listed as
    // well.
    EXPECT_EQ(names.size(), 4u);
    EXPECT_EQ(FileUtils::removeDirectory(path("games")), 0);
    // The folder is already gone, so the second removal reports -1.
    EXPECT_EQ(FileUtils::removeDirectory(path("games")), -1);
    // The text splits into "", "5" and "", and empty pieces are left out.
    EXPECT_EQ(FileUtils::componentsSeparatedByString(String::create(".5."), ".")->count(), 1u);
}

TEST_F(FileUtilsTest, unzipsNothingOutsideTheFolder) {
    zipFile archive = zipOpen(folder.path("pack.zip").c_str(), APPEND_STATUS_CREATE);
    // The names cover a folder, files at several depths, a path that climbs out and an absolute
    // one. Each file holds its own name, so that reading it back proves which entry was written.
    for (const char* name : {"a/", "a/b.png", "a/b/c.png", "../escaped.png", "/tmp/escaped.png", "d.png"}) {
        zipOpenNewFileInZip(archive, name, nullptr, nullptr, 0, nullptr, 0, nullptr, Z_DEFLATED, 6);
        zipWriteInFileInZip(archive, name, static_cast<unsigned>(std::strlen(name)));
        zipCloseFileInZip(archive);
    }
    zipClose(archive, nullptr);

    // Skipped entries do not make unpacking fail. With 1 as the last argument, a/b.png is written,
    // but a/b/c.png, one folder deeper, is not.
    EXPECT_TRUE(ZipUtils::unzip(path("pack.zip"), path("pack"), 1));
    EXPECT_EQ(folder.read("pack/a/b.png"), "a/b.png");
    EXPECT_EQ(folder.read("pack/d.png"), "d.png");
    EXPECT_FALSE(std::filesystem::exists(folder.path("pack/a/b")));
    EXPECT_FALSE(std::filesystem::exists(folder.path("escaped.png")));

    // A zip file keeps its directory at the end, so the first 100 bytes alone cannot be opened as
    // an archive.
    folder.write("cut.zip", folder.read("pack.zip").substr(0, 100));
    EXPECT_FALSE(ZipUtils::unzip(path("cut.zip"), path("cut"), 1));
}

TEST_F(FileUtilsTest, writesJSON) {
    // The result must equal the input to the letter, which is why 2.5 is written with the six
    // decimals that the writer gives to fractions.
    const char* json = R"({"a":"x\"\n","b":[1,2.500000,true,null],"c":{}})";
    EXPECT_STREQ(JSONUtils::makeJSONValue(CCJSONConverter::sharedConverter()->dictionaryFrom(json)), json);
    // 1.25 is exact in binary and lies halfway between 1.2 and 1.3, and the tie goes to the even
    // digit.
    EXPECT_STREQ(JSONUtils::makeJSONValue(1.25, 1), "1.2");
    // The text "null" stays bare, without quotes. With 2 as the argument, a text is escaped twice:
    // a becomes "a", whose quotes are then escaped and wrapped in new ones.
    EXPECT_STREQ(JSONUtils::escapeString(String::create("null"), 1), "null");
    EXPECT_STREQ(JSONUtils::escapeString(String::create("a"), 2), R"("\"a\"")");
    // White space before the opening quote is skipped. A text that is no quoted string, like 5,
    // gives null.
    EXPECT_EQ(JSONUtils::unescapeString(String::create("\t\"a\\n\""))->getText(), "a\n");
    EXPECT_EQ(JSONUtils::unescapeString(String::create("5")), nullptr);
    EXPECT_EQ(JSONUtils::getJSONValueFromString(String::create(" ")), nullptr);
}
