#pragma once

#include <vector>

#include "Engine/Nodes/Sprite.h"

namespace engine {

class Dictionary;

/// One layer of a TileMap: a sprite for each tile that isn't empty.
class TileLayer : public Node {
public:
    /// Rows count from the top. Null where the layer is empty, and outside of it.
    Sprite* getTileAt(int column, int row) const;

private:
    friend class TileMapReader;
    TileLayer(int columns, int rows) : columns(columns), rows(rows) {}

    int columns;  // of tiles
    int rows;
    std::vector<Sprite*> tiles;  // children
};

/// A map that was drawn with a tile editor: a `.tmx` file with upright tiles.
///
/// Its tile layers are children, in the file's order. Tiles are read when they are written as CSV or as elements, from
/// tile sets that stand in the file itself and have one picture.
class TileMap : public Node {
public:
    /// Null, and a line in the log, when the file can't be read or has no map.
    static TileMap* create(const std::string& fileName);

    /// All that stands in the map's object groups, each with its attributes and properties as texts. "x" and "y" are
    /// its lower left corner, counted from that of the map.
    const std::vector<Retained<Dictionary>>& getObjects() const { return objects; }
    /// Null when there is none.
    TileLayer* getLayer(const std::string& name) const;

private:
    friend class TileMapReader;
    TileMap() = default;

    int columns = 0;
    int rows = 0;
    Size tileSize;
    std::vector<Retained<Dictionary>> objects;
    std::vector<std::pair<std::string, TileLayer*>> layers;  // children
};

}  // namespace engine
