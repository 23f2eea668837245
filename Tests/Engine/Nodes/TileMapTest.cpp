/*
 * Reads small maps written as XML text and checks the tiles, objects and failures that come out.
 * Each test passes the inside of the map element to the fixture's read(), which writes the map
 * beside the sheet, so that the relative image name leads to it, and loads it from there. Rows in
 * the file count from the top, while positions count from the bottom.
 */
#include "Engine/Nodes/TileMap.h"

#include <gtest/gtest.h>

#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"
#include "Engine/Director/Director.h"
#include "Tests/Engine/Render/PictureFolder.h"

using namespace engine;

namespace {

struct TileMapTest : testing::Test {
    ~TileMapTest() override { Director::reset(); }

    /// 2 × 3 tiles, each a pixel of a picture with 4 × 1 of them.
    TileMap* read(const std::string& content) {
        folder.writeSheet();
        folder.write("map.tmx", R"(<?xml version="1.0"?><map width="2" height="3" tilewidth="1" tileheight="1">)" +
                                    content + "</map>");
        return TileMap::create(folder.path("map.tmx"));
    }

    AutoreleasePool pool;
    PictureFolder folder;
    const std::string tileSet =
        R"(<tileset firstgid="5" tilewidth="1" tileheight="1"><image source="sheet.png"/></tileset>)";
};

}  // namespace

TEST_F(TileMapTest, showsTheTilesOfItsLayers) {
    // The same six cells as CSV and as tile elements. Tiles are numbered from 5, so 6 is the
    // second one; 2147483654 is 2^31 + 6, the second tile with the bit for a horizontal flip; 900
    // lies beyond the picture's tiles.
    const std::string contents[] = {
        R"(<data encoding="csv">0,5,
           6,0,
           2147483654,900</data>)",
        R"(<data><tile gid="0"/><tile gid="5"/><tile gid="6"/><tile gid="0"/><tile gid="2147483654"/><tile gid="900"/></data>)"};
    for (const auto& data : contents) {
        auto* map = read(tileSet + R"(<layer name="trees" width="2" height="3">)" + data + "</layer>");
        ASSERT_TRUE(map);
        const auto* layer = map->getLayer("trees");
        ASSERT_TRUE(layer);
        EXPECT_EQ(layer->getChildrenCount(), 3u);
        ASSERT_TRUE(layer->getTileAt(1, 0) && layer->getTileAt(0, 1) && layer->getTileAt(0, 2));
        // Row 0 is the top one of three, so its y is 3 - 1 - 0 = 2.
        EXPECT_EQ(layer->getTileAt(1, 0)->getPosition(), Point(1, 2));
        EXPECT_EQ(layer->getTileAt(0, 1)->getTextureRect().origin.x, 1);
        EXPECT_TRUE(layer->getTileAt(0, 2)->isFlipX());
        // Empty are the cell with 0, the cell with 900, and places outside the map.
        for (const auto& [column, row] : {std::pair{0, 0}, {1, 2}, {-1, 1}, {0, 3}})
            EXPECT_FALSE(layer->getTileAt(column, row));
    }
}

TEST_F(TileMapTest, countsObjectsFromTheLowerLeft) {
    // The map is 3 high: y becomes 3 - 0.5 - 2 = 0.5 for the first object and 3 - 3 - 0 = 0 for
    // the second, which has no height.
    const auto* map = read(R"(<objectgroup><object type="End" x="1.5" y="0.5" width="1" height="2"><properties>
        <property name="row" value="7"/></properties></object></objectgroup><objectgroup><object y="3"/></objectgroup>)");
    ASSERT_TRUE(map);
    ASSERT_EQ(map->getObjects().size(), 2u);
    const auto& object = *map->getObjects()[0];
    for (const auto& [key, value] : {std::pair{"type", "End"}, {"x", "1.5"}, {"y", "0.5"}, {"row", "7"}})
        EXPECT_EQ(object.get<String>(key)->getText(), value) << key;
    EXPECT_EQ(map->getObjects()[1]->get<String>("y")->getText(), "0");
}

TEST_F(TileMapTest, leavesOutWhatIsBroken) {
    EXPECT_FALSE(TileMap::create(folder.path("missing.tmx")));
    EXPECT_FALSE(read("<layer>"));
    // Each entry completes the opening tag of the layer. In turn: two numbers for six cells, a
    // base64 encoding, a size whose product exceeds 32 bits, and no data at all. The map has to
    // survive each of them without the layer.
    const std::string layers[] = {R"(width="2" height="3"><data encoding="csv">5,5</data>)",
                                  R"(width="2" height="3"><data encoding="base64">BQAAAA==</data>)",
                                  R"(width="2000000000" height="2000000000"><data/>)", R"(width="2" height="3">)"};
    for (const auto& layer : layers) {
        auto* map = read(tileSet + R"(<layer name="trees" )" + layer + "</layer>");
        ASSERT_TRUE(map) << layer;
        EXPECT_FALSE(map->getLayer("trees")) << layer;
    }
}
