/*
 * Reads a tile map from XML and builds its nodes. TileMap::create makes a TileMapReader for one
 * call; it parses the file with libxml, takes the sizes, then the tile sets, then the layers, and
 * the objects last. Each step leans on the earlier ones: tiles need the sets and the tile size,
 * objects need the map's height. A root without usable sizes gives no map at all, while a bad tile
 * set or layer is logged and left out.
 */
#include "Engine/Nodes/TileMap.h"

#include <libxml/parser.h>

#include <algorithm>
#include <charconv>
#include <memory>
#include <optional>

#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Render/TextureCache.h"

namespace engine {

namespace {

constexpr int mostTiles = 1 << 20;  // in a layer; a broken file must not fill the memory

// One deleter for both kinds of libxml memory; the type of the pointer picks the right call.
struct FreeXml {
    void operator()(xmlDoc* document) const { xmlFreeDoc(document); }
    void operator()(xmlChar* text) const { xmlFree(text); }
};
using XmlText = std::unique_ptr<xmlChar, FreeXml>;

std::string textOf(const XmlText& text) {
    return text ? reinterpret_cast<const char*>(text.get()) : "";
}

// xmlGetProp hands out a copy that the caller has to free, which XmlText does as soon as the text
// is copied. A missing attribute gives null and so an empty text, the same as an empty attribute.
std::string attribute(xmlNode* element, const char* name) {
    return textOf(XmlText(xmlGetProp(element, reinterpret_cast<const xmlChar*>(name))));
}

int number(xmlNode* element, const char* name) {
    return String(attribute(element, name)).intValue();
}

// Looks at direct children alone, in the file's order. The white space between elements makes text
// nodes, which the type check passes over.
std::vector<xmlNode*> childrenOf(xmlNode* element, std::string_view name) {
    std::vector<xmlNode*> found;
    for (xmlNode* child = element->children; child; child = child->next)
        if (child->type == XML_ELEMENT_NODE && reinterpret_cast<const char*>(child->name) == name)
            found.push_back(child);
    return found;
}

xmlNode* childOf(xmlNode* element, std::string_view name) {
    const auto found = childrenOf(element, name);
    return found.empty() ? nullptr : found.front();
}

struct TileSet {
    unsigned first = 0;
    int width = 0, height = 0, spacing = 0, margin = 0;
    Retained<Texture> texture;

    /// Null for a tile beyond the picture.
    SpriteFrame* getFrame(unsigned tile) const {
        // The last column has no spacing behind it, so one is added before dividing: 70 pixels
        // with a margin of 2, a spacing of 2 and tiles of 32 give (70 - 4 + 2) / 34 = 2 columns.
        // The max keeps a set without a tile width from dividing by zero.
        const int columns =
            (static_cast<int>(texture->getContentSize().width) - 2 * margin + spacing) / std::max(1, width + spacing);
        if (columns < 1)
            return nullptr;
        // Tiles count row by row from `first`: with two columns and a first tile of 1, tile 4 has
        // place 3, which is column 1 and row 1. The tile must not be smaller than `first`; addTile
        // sees to that.
        const std::int64_t place = tile - first;
        const float x = static_cast<float>(margin + place % columns * (width + spacing));
        const float y = static_cast<float>(margin + place / columns * (height + spacing));
        if (y + static_cast<float>(height) > texture->getContentSize().height)
            return nullptr;
        return SpriteFrame::create(texture, {x, y, static_cast<float>(width), static_cast<float>(height)});
    }
};

}  // namespace

class TileMapReader {
public:
    explicit TileMapReader(const std::string& fileName) : fileName(fileName) {}

    TileMap* read() {
        const auto bytes = FileUtils::sharedFileUtils()->readFile(fileName);
        if (!bytes)
            return nullptr;
        // The flags keep libxml off the network and quiet, so that a broken file is reported by
        // the log below.
        const std::unique_ptr<xmlDoc, FreeXml> document(
            xmlReadMemory(bytes->data(), static_cast<int>(bytes->size()), nullptr, nullptr,
                          XML_PARSE_NONET | XML_PARSE_NOERROR | XML_PARSE_NOWARNING));
        auto* root = document ? xmlDocGetRootElement(document.get()) : nullptr;
        // It belongs to the autorelease pool from the start, so the return for a broken file has
        // nothing to free.
        map = autoreleased(new TileMap);
        if (!root || !readSizes(root)) {
            log("The tile map %s is broken", fileName.c_str());
            return nullptr;
        }
        // All sets come first, wherever they stand in the file, as addTile looks for its frames in
        // them.
        for (auto* set : childrenOf(root, "tileset"))
            readTileSet(set);
        for (auto* layer : childrenOf(root, "layer"))
            readLayer(layer);
        for (auto* group : childrenOf(root, "objectgroup"))
            for (auto* object : childrenOf(group, "object"))
                map->objects.push_back(readObject(object));
        return map;
    }

private:
    bool readSizes(xmlNode* root) {
        map->columns = number(root, "width");
        map->rows = number(root, "height");
        map->tileSize = {static_cast<float>(number(root, "tilewidth")), static_cast<float>(number(root, "tileheight"))};
        map->setContentSize(static_cast<float>(map->columns) * map->tileSize.width,
                            static_cast<float>(map->rows) * map->tileSize.height);
        return map->columns > 0 && map->rows > 0 && map->tileSize.width > 0 && map->tileSize.height > 0;
    }

    void readTileSet(xmlNode* element) {
        auto* image = childOf(element, "image");
        // The picture's path counts from the folder of the map: "maps/a.tmx" gives "maps/".
        // Without a slash rfind gives npos, and npos + 1 is 0, which leaves the folder empty.
        const std::string folder = fileName.substr(0, fileName.rfind('/') + 1);
        auto* texture = image ? TextureCache::shared().addFile(folder + attribute(image, "source")) : nullptr;
        if (!texture)
            return log("The tile map %s has a tile set without a picture", fileName.c_str());
        // Tile number 0 means an empty place, so no set may start below 1.
        sets.push_back({static_cast<unsigned>(std::max(1, number(element, "firstgid"))), number(element, "tilewidth"),
                        number(element, "tileheight"), number(element, "spacing"), number(element, "margin"), texture});
    }

    void readLayer(xmlNode* element) {
        const int columns = number(element, "width"), rows = number(element, "height");
        const auto data = childOf(element, "data");
        const auto tiles = data ? readTiles(data) : std::nullopt;
        // The division keeps columns * rows from overflowing before it is known to be small
        // enough: with 2048 rows at most 512 columns pass. The checks for less than 1 have to
        // stand in front of it, or no rows would divide by zero.
        if (columns < 1 || rows < 1 || columns > mostTiles / rows || !tiles ||
            tiles->size() != static_cast<std::size_t>(columns * rows))
            return log("The tile map %s has a layer that can't be read: %s", fileName.c_str(),
                       attribute(element, "name").c_str());
        auto* layer = autoreleased(new TileLayer(columns, rows));
        // Empty places are kept as null, so that getTileAt can reckon the index from row and
        // column.
        for (std::size_t i = 0; i < tiles->size(); ++i)
            layer->tiles.push_back(addTile(layer, (*tiles)[i], static_cast<int>(i)));
        map->addChild(layer);
        map->layers.emplace_back(attribute(element, "name"), layer);
    }

    /// The number of each tile, row by row from the top.
    static std::optional<std::vector<unsigned>> readTiles(xmlNode* data) {
        std::vector<unsigned> tiles;
        const std::string encoding = attribute(data, "encoding");
        if (encoding.empty()) {
            // A number with the topmost flag set, such as 2147483649, is too large for an int,
            // hence the longer type.
            for (auto* tile : childrenOf(data, "tile"))
                tiles.push_back(static_cast<unsigned>(String(attribute(tile, "gid")).longLongValue()));
            return tiles;
        }
        // Any other encoding, base64 among them, makes readLayer log the layer and leave it out.
        if (encoding != "csv")
            return std::nullopt;
        const std::string text = textOf(XmlText(xmlNodeGetContent(data)));
        const char* const end = text.data() + text.size();
        const auto isDigit = [](char sign) { return sign >= '0' && sign <= '9'; };
        // Jumps from number to number over commas and line breaks. Each search ends on a digit, so
        // from_chars moves on at least one sign and the loop comes to its end. A number too large
        // for `tile` is passed over whole and leaves 0, so the count of tiles stays right.
        for (const char* place = text.data(); (place = std::find_if(place, end, isDigit)) != end;) {
            unsigned tile = 0;
            place = std::from_chars(place, end, tile).ptr;
            tiles.push_back(tile);
        }
        return tiles;
    }

    /// The two upper bits turn the tile round.
    Sprite* addTile(TileLayer* layer, unsigned tile, int place) {
        constexpr unsigned flippedX = 1u << 31, flippedY = 1u << 30, allFlags = 7u << 29;
        // The flags must go before the lookup: 2147483653 is tile 5, flipped in x.
        const unsigned plain = tile & ~allFlags;
        // Searched from the back, as the right set is the last one that starts at or before the
        // number. With sets from 1 and from 65, tile 70 belongs to the second.
        const auto set = std::find_if(sets.rbegin(), sets.rend(), [&](const auto& one) { return one.first <= plain; });
        auto* frame = plain && set != sets.rend() ? set->getFrame(plain) : nullptr;
        if (!frame)
            return nullptr;
        auto* sprite = Sprite::createWithFrame(frame);
        sprite->setFlipX(tile & flippedX);
        sprite->setFlipY(tile & flippedY);
        sprite->setAnchorPoint(0, 0);
        // Nodes count upwards and rows downwards: in a map of 10 rows, row 0 stands 9 tile heights
        // up. The anchor in the corner makes this the tile's lower left.
        sprite->setPosition(static_cast<float>(place % layer->columns) * map->tileSize.width,
                            static_cast<float>(map->rows - 1 - place / layer->columns) * map->tileSize.height);
        layer->addChild(sprite);
        return sprite;
    }

    Dictionary* readObject(xmlNode* element) {
        auto* object = Dictionary::create();
        const auto set = [object](const std::string& name, const std::string& value) {
            object->setObject(String::create(value), name);
        };
        if (auto* properties = childOf(element, "properties"))
            for (auto* property : childrenOf(properties, "property"))
                set(attribute(property, "name"), attribute(property, "value"));
        for (auto* one = element->properties; one; one = one->next) {
            const auto* name = reinterpret_cast<const char*>(one->name);
            set(name, attribute(element, name));
        }
        // In the file "y" is the upper edge, counted down from the top of the map. With a map 320
        // high, an object at 64 with a height of 32 ends at 96 and gets 320 - 96 = 224. A missing
        // value counts as 0, so a point without a height is just turned over.
        const auto* y = object->get<String>("y");
        const auto* height = object->get<String>("height");
        const double top = (y ? y->doubleValue() : 0) + (height ? height->doubleValue() : 0);
        set("y", engine::textOf(map->getContentSize().height - top));
        return object;
    }

    std::string fileName;
    TileMap* map = nullptr;
    std::vector<TileSet> sets;  // in the order of their first tiles
};

TileMap* TileMap::create(const std::string& fileName) {
    // The reader goes away here, but the map stays with the autorelease pool.
    return TileMapReader(fileName).read();
}

TileLayer* TileMap::getLayer(const std::string& name) const {
    // Of two layers with the same name the first in the file is found.
    const auto found = std::ranges::find(layers, name, [](const auto& layer) { return layer.first; });
    return found == layers.end() ? nullptr : found->second;
}

Sprite* TileLayer::getTileAt(int column, int row) const {
    const bool isInside = column >= 0 && column < columns && row >= 0 && row < rows;
    return isInside ? tiles[static_cast<std::size_t>(row * columns + column)] : nullptr;
}

}  // namespace engine
