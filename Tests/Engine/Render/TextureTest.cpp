/*
 * Checks loading and caching of textures, the rejection of damaged files, and the conversion of
 * sheet entries from pixels to points. The tests write their own pictures into temporary folders
 * and go through the shared caches, and the fixture resets the Director after each of them.
 */
#include "Engine/Render/Texture.h"

#include <gtest/gtest.h>

#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Engine/Render/TextureCache.h"
#include "Tests/Engine/Render/PictureFolder.h"

using namespace engine;

class TextureTest : public testing::Test {
protected:
    ~TextureTest() override { Director::reset(); }

    AutoreleasePool pool;
    PictureFolder folder;
};

TEST_F(TextureTest, keepsTheObjectWhenItsPixelsGo) {
    folder.writeSheet();
    auto* texture = TextureCache::shared().addFile(folder.path("sheet.png"));
    ASSERT_TRUE(texture);
    texture->dropPixels();
    EXPECT_TRUE(texture->isDropped());
    // Whoever still holds the texture must get the pixels back too, so loading again has to refill
    // the same object.
    EXPECT_EQ(TextureCache::shared().addFile(folder.path("sheet.png")), texture);
    EXPECT_FALSE(texture->isDropped());
    // Rows of a texture count from the top, unlike those of a sprite.
    EXPECT_TRUE(texture->isOpaqueAt({1.5f, 0.5f}));
    EXPECT_FALSE(texture->isOpaqueAt({2.5f, 0.5f}));
    EXPECT_FALSE(texture->isOpaqueAt({-1, 0}));
}

TEST_F(TextureTest, tellsThePacksOfTwoGamesApart) {
    auto* files = FileUtils::sharedFileUtils();
    const PictureFolder folders[2];
    Texture* textures[2] = {};
    for (int game = 0; game < 2; ++game) {
        folders[game].writeSheet();
        files->retainSearchPath(folders[game].path(""));
        // Both games ask for the same relative name, so the cache has to tell the files apart by
        // where the search path leads.
        textures[game] = TextureCache::shared().addFile("sheet.png");
        files->releaseSearchPath(folders[game].path(""));
    }
    EXPECT_NE(textures[0], textures[1]);
}

TEST_F(TextureTest, refusesBrokenPictures) {
    folder.writeSheet();
    const std::string whole = folder.read("sheet.png");
    std::string huge = whole;
    // After the signature of 8 bytes and the 8 bytes of length and chunk name, the width stands at
    // byte 16.
    huge.replace(16, 4, "\x7f\xff\xff\xff");
    // Signature and header chunk take 8 + 25 = 33 bytes. The chunk after them announces one byte,
    // but the file ends there. The length of 8 is given because the text contains zeros.
    const std::string endless = whole.substr(0, 33) + std::string("\0\0\0\1bKGD", 8);
    for (const std::string& content :
         {std::string(), std::string("no picture"), whole.substr(0, whole.size() / 2), huge, endless}) {
        folder.write("broken.png", content);
        EXPECT_FALSE(Texture::createWithFile(folder.path("broken.png"))) << content.size();
    }
    EXPECT_FALSE(Texture::createWithFile(folder.path("missing.png")));
}

TEST_F(TextureTest, countsFramesInPoints) {
    folder.writeSheet();
    Director::sharedDirector()->setContentScaleFactor(2);
    auto& frames = SpriteFrameCache::shared();
    ASSERT_TRUE(frames.addSheet(folder.path("sheet.plist")));
    EXPECT_EQ(frames.getTextureFile(folder.path("sheet.plist")), folder.path("sheet.png"));
    // Half of each number in the sheet: 4 x 2 becomes 2 x 1, the offset (1, -2) becomes (0.5, -1).
    EXPECT_EQ(frames.getFrame("cut")->getRect(), Rect(0, 0, 2, 1));
    EXPECT_EQ(frames.getFrame("cut")->getOffset(), (Point{0.5f, -1}));
    EXPECT_EQ(frames.getFrame("cut")->getOriginalSize(), (Size{5, 4}));
    EXPECT_EQ(frames.getFrame("upright")->getOriginalSize(), (Size{2, 1}));
    frames.removeSheet(folder.path("sheet.plist"));
    EXPECT_FALSE(frames.getFrame("cut"));
    EXPECT_FALSE(frames.addSheet(folder.path("missing.plist")));
}
