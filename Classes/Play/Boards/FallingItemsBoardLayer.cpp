/*
 * Runs a row of equal stripes that drop items in step, driven by one timer. Each tick asks the
 * data source, stripe by stripe, whether to drop and how fast. Asking to stop merely sets a flag:
 * the next tick then drops static items instead of dynamic ones and ends the timer. A count of
 * static items still in the air decides when the delegate hears that all have landed.
 */
#include "Classes/Play/Boards/FallingItemsBoardLayer.h"

#include <algorithm>

#include "Engine/Base/Array.h"

using Board = FallingItemsBoardLayer;
using Cleanse = FallingItemStripeCleanseType;
using Stripe = FallingItemStripeLayer;

bool Board::init(int count) {
    stripeCount = count;
    return BaseLayer::init();
}

// ---- Stripes

void Board::createGUI() {
    setStripeLayers(engine::Array::create());
    for (int i = 0; i < stripeCount; ++i) {
        auto* stripe = Stripe::create();
        stripe->setDelegate(this);
        getStripeLayers()->addObject(stripe);
        addChild(stripe);
    }
}

// A width of 1000 with 5 stripes gives each 200 points, at x = 0, 200, 400, 600 and 800.
void Board::updateGUI() {
    const float width = getContentSize().width / static_cast<float>(stripeCount);
    float x = 0;
    for (auto* stripe : getStripes()) {
        stripe->setContentSize(width, getContentSize().height);
        stripe->setPosition(x, 0);
        x += width;
    }
}

void Board::deleteGUI() {
    removeAllChildren();
    setStripeLayers(nullptr);
}

// Empty without a GUI, so the loops over the stripes then do nothing.
std::vector<Stripe*> Board::getStripes() const {
    return getStripeLayers() ? getStripeLayers()->all<Stripe>() : std::vector<Stripe*>();
}

int Board::indexOf(const Stripe* stripe) const {
    const auto stripes = getStripes();
    return static_cast<int>(std::find(stripes.begin(), stripes.end(), stripe) - stripes.begin());
}

std::vector<engine::Node*> Board::getStaticItems() const {
    std::vector<engine::Node*> items;
    for (const auto* stripe : getStripes())
        items.push_back(stripe->getStaticItem());
    // One entry for each stripe, nulls included, so that the index stays the stripe's number.
    return items;
}

// ---- Items

void Board::clear() {
    unschedule(&Board::timeToDropItems);
    for (auto* stripe : getStripes())
        stripe->cleanseAllItems(Cleanse::Fade, Cleanse::Fade);
    // A stop asked for earlier must not outlive the clearing, or the first tick of a new round
    // would drop final items. Static items cut short never report, so their count goes back to 0.
    stopping = false;
    pendingStaticItems = 0;
}

void Board::startDropping(float interval) {
    clear();
    // The first items fall at once, as the timer's first tick comes after a whole interval.
    timeToDropItems(0);
    schedule(&Board::timeToDropItems, interval);
}

bool Board::stopDropping() {
    if (!getStripeLayers())
        return false;
    // The final items fall at the next tick, which may be up to one interval away.
    stopping = true;
    return true;
}

// The source is asked here and again in dropItem, and must answer the same both times: a yes that
// comes only later would put a second static item on a stripe that wasn't cleared. Stripes with a
// no keep their item.
void Board::dropOnce() {
    const auto stripes = getStripes();
    for (std::size_t index = 0; dataSource && index < stripes.size(); ++index)
        if (dataSource->fallingItemsBoardShouldDropItem(static_cast<int>(index), true))
            stripes[index]->cleanseAllItems(Cleanse::Squash, Cleanse::Fade);
    stopping = true;
    pendingStaticItems = 0;
    timeToDropItems(0);
}

void Board::timeToDropItems(float) {
    int index = 0;
    for (auto* stripe : getStripes())
        dropItem(index++, stripe);
    // dropItem may have changed the stripes' z-order.
    sortAllChildren();
    if (!stopping)
        return;
    unschedule(&Board::timeToDropItems);
    // Reset before the delegate is told, which may start another round from there.
    stopping = false;
    // Needed for the case where no stripe has dropped anything, as no landing would then report
    // the end.
    tellWhenAllFellDown();
}

/// The stripe whose final item lies lowest stands before the others.
void Board::dropItem(int index, Stripe* stripe) {
    auto* source = getDataSource();
    if (!source || !source->fallingItemsBoardShouldDropItem(index, stopping))
        return;
    const float speed = source->fallingItemsBoardGetItemFallingSpeed(index, stopping);
    if (!stopping)
        return stripe->dropDynamicItem(speed);
    // Counted before the drop, so that the landing finds its item in the count.
    ++pendingStaticItems;
    const float height = source->fallingItemsBoardGetItemLandingHeight(index);
    stripe->dropStaticItem(speed, height);
    // Landing heights of 30 and 120 give -30 and -120, so the lower item is drawn in front.
    stripe->setZOrder(-static_cast<int>(height));
}

void Board::tellWhenAllFellDown() {
    if (pendingStaticItems == 0 && delegate)
        delegate->fallingItemsBoardAllStaticItemsFellDown(this);
}

void Board::itemStartedFalling(Stripe* stripe, engine::Node* item, float duration, bool isStatic) {
    if (delegate)
        delegate->fallingItemsBoardItemStartedFalling(indexOf(stripe), item, duration, isStatic);
}

void Board::staticItemFellDown(Stripe* stripe, engine::Node* item) {
    --pendingStaticItems;
    if (delegate)
        delegate->fallingItemsBoardStaticItemFellDown(indexOf(stripe), item);
    tellWhenAllFellDown();
}
