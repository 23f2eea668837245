#pragma once

#include <span>
#include <vector>

#include "Classes/Play/Boards/ThrowingItemsBoardLayer.h"

/// What flies from one place to several, as coins do to both sides. Places and sizes are parts of the layer's size.
struct ThrownItems {
    struct Area {
        engine::Point origin;
        engine::Size size;
    };
    struct Board {
        Area from, to;
    };
    struct Range {
        float least = 0;
        float spread = 0;  // up to so much more, by chance
    };

    std::span<const Board> boards;
    /// Makes one for a layer of that size.
    engine::Node* (*create)(const engine::Size& layer);
    int count;  // by each board
    float interval;
    Range seconds = {1};
    Range height = {};     // of the arc
    float itemHeight = 0;  // else each has its own size
    float scaleFrom = 1;
    float scaleTo = 1;
};

/// Throws them: boards that stand together.
class ThrowingBoardsLayer : public BaseLayer,
                            public ThrowingItemsBoardLayerDataSource,
                            public ThrowingItemsBoardLayerDelegate {
public:
    /// The table isn't copied.
    static ThrowingBoardsLayer* create(const ThrownItems& items);

    void throwItems() { throwItems(items.count, items.interval); }
    void throwItems(int count, float interval);
    /// In place of the table's, as the layout has them. In the layer's points.
    void setAreas(std::size_t board, const engine::Rect& from, const engine::Rect& to);

    float throwingItemsBoardLayerItemThrowingDuration(ThrowingItemsBoardLayer*) override;
    float throwingItemsBoardLayerItemThrowingHeight(ThrowingItemsBoardLayer*) override;
    void throwingItemsBoardLayerItemJustThrown(ThrowingItemsBoardLayer* board, engine::Node* holder,
                                               float duration) override;

private:
    struct Shown {
        StrongPointer<ThrowingItemsBoardLayer> board;
        bool hasAreas = false;
    };

    explicit ThrowingBoardsLayer(const ThrownItems& items) : items(items) {}
    bool init() override;

    const ThrownItems& items;
    std::vector<Shown> boards;
};
