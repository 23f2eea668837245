/*
 * Sets up one throwing board for each entry of a table and answers their questions from that
 * table. Measures given as parts of the layer's size become points when a throw starts or an item
 * is made. The boards do the timing and the flight; this layer draws the random duration and
 * height and hangs the visible item into the holder it is handed.
 */
#include "Classes/Play/Boards/ThrowingBoardsLayer.h"

#include "Classes/Utils/Text/MathUtils.h"

// The layer keeps a reference to the table, which must therefore outlive it.
ThrowingBoardsLayer* ThrowingBoardsLayer::create(const ThrownItems& items) {
    auto* layer = new ThrowingBoardsLayer(items);
    return engine::created(layer, layer->init());
}

bool ThrowingBoardsLayer::init() {
    if (!BaseLayer::init())
        return false;
    for (std::size_t place = 0; place < items.boards.size(); ++place) {
        auto* board = ThrowingItemsBoardLayer::create();
        board->setDataSource(this);
        board->setDelegate(this);
        // Scaling is turned on if either end differs from 1; otherwise the holders keep their
        // size.
        board->setShouldScaleThrowingItems(items.scaleFrom != 1 || items.scaleTo != 1);
        board->setScaleFrom(items.scaleFrom);
        board->setScaleTo(items.scaleTo);
        addChild(board);
        boards.push_back({board});
    }
    return true;
}

// Areas set here hold for later throws too; a place beyond the table is ignored.
void ThrowingBoardsLayer::setAreas(std::size_t place, const engine::Rect& from, const engine::Rect& to) {
    if (place >= boards.size())
        return;
    boards[place].board->setDepartureAreaRect(from);
    boards[place].board->setArrivalAreaRect(to);
    boards[place].hasAreas = true;
}

void ThrowingBoardsLayer::throwItems(int count, float interval) {
    const auto [width, height] = getContentSize();
    // In a layer of 1000 by 600, an origin of (0.5, 0.1) becomes the point (500, 60).
    const auto measure = [&](const ThrownItems::Area& area) {
        return engine::Rect(area.origin.x * width, area.origin.y * height, area.size.width * width,
                            area.size.height * height);
    };
    for (std::size_t place = 0; place < boards.size(); ++place) {
        auto& [board, hasAreas] = boards[place];
        if (!hasAreas) {
            // Measured anew for each throw, so that the areas follow a changed layer size.
            board->setDepartureAreaRect(measure(items.boards[place].from));
            board->setArrivalAreaRect(measure(items.boards[place].to));
        }
        board->throwItems(count, interval);
    }
}

// A least of 0.8 with a spread of 0.4 gives values from 0.8 to 1.2.
static float drawFrom(const ThrownItems::Range& range) {
    constexpr int steps = 50;
    return range.least + MathUtils::getRandomFloatNumber(range.spread, steps);
}

float ThrowingBoardsLayer::throwingItemsBoardLayerItemThrowingDuration(ThrowingItemsBoardLayer*) {
    return drawFrom(items.seconds);
}

float ThrowingBoardsLayer::throwingItemsBoardLayerItemThrowingHeight(ThrowingItemsBoardLayer*) {
    return getContentSize().height * drawFrom(items.height);
}

void ThrowingBoardsLayer::throwingItemsBoardLayerItemJustThrown(ThrowingItemsBoardLayer*, engine::Node* holder, float) {
    auto* item = items.create(getContentSize());
    if (!item)
        return;
    // With an itemHeight of 0.1, a layer 600 high and an item 120 high, the scale is 60 / 120 =
    // 0.5. An item without a height of its own can't be measured and stays unscaled.
    if (const float own = item->getContentSize().height; items.itemHeight > 0 && own > 0)
        item->setScale(items.itemHeight * getContentSize().height / own);
    holder->addChild(item);
}
