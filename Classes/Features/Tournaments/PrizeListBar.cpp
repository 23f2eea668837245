/*
 * Shows the prizes of a tournament as a scrolling table with one row for each place.
 * updatePrizeList() spreads prizes that cover several places into single ones and reloads the
 * table, which then asks the data source methods for the row count, the size and the cells. Prizes
 * and the extended flag may be set before the layout exists: they are stored, and createGUI()
 * builds on them. The close button closes the list first and then tells the delegate, while the
 * page buttons scroll by one view height.
 */
#include "Classes/Features/Tournaments/PrizeListBar.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Social/TournamentRecords.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/TextFormat.h"

using engine::Array;
using engine::Node;
using engine::Size;

/// The layout lies on the node, which gets its size.
static CCBLayer* addLayout(Node* node, const char* name) {
    // The device picks the layout file: "game_tournament_bar_prize_pool" becomes
    // "game_tournament_bar_prize_pool_phone.ccbi" on a phone and ends in "_tablet.ccbi" otherwise.
    const bool isPhone = locator()->getDeviceTypeRulePolicy()->isPhone();
    auto* layer =
        CCBLayer::create(engine::format("%s_%s.ccbi", name, isPhone ? "phone" : "tablet").c_str(), nullptr, false);
    auto* content = layer ? layer->getCCBContentNode() : nullptr;
    // Without content the node is left as it was, with no size and no child taken from the layout,
    // and the caller gets null.
    if (!content)
        return nullptr;
    node->setContentSize(content->getContentSize());
    layer->setContentSize(content->getContentSize());
    // Both the layer and its content are set back to scale 1 at the origin, so that the layout
    // fills exactly the size just given to the node.
    for (Node* part : {static_cast<Node*>(layer), content}) {
        part->setScale(1);
        part->setPosition(0, 0);
    }
    node->addChild(layer);
    NodeUtils::adjustChildLabelVisualQuality(node, true, true, false);
    return layer;
}

// ---- A place

PrizeListCell* PrizeListCell::create(int place, double reward) {
    auto* cell = new PrizeListCell;
    return engine::created(cell, cell->init(place, reward));
}

// Succeeds even when the layout could not be loaded; the cell then has no content node, and
// updateCell() skips each label it does not get.
bool PrizeListCell::init(int place, double reward) {
    layout = addLayout(this, "game_tournament_bar_prize_pool_item");
    updateCell(place, reward);
    return true;
}

Node* PrizeListCell::getCCBContentNode() const {
    return layout ? layout->getCCBContentNode() : nullptr;
}

AppConfiguration* PrizeListCell::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("Game", "TournamentBar", "PrizePoolBar", "Cell");
}

void PrizeListCell::updateCell(int place, double reward) {
    constexpr unsigned short mostCharacters = 5;
    if (auto* label = getPlace_Label())
        label->setString("#" + std::to_string(place));
    if (auto* label = getReward_Label())
        label->setString("$" + StringUtils::formatAmount(reward, {.maxLength = mostCharacters})->getText());
}

// ---- The list

AppConfiguration* PrizeListBar::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("Game", "TournamentBar", "PrizePoolBar");
}

Node* PrizeListBar::getCCBContentNode() const {
    return layout ? layout->getCCBContentNode() : nullptr;
}

void PrizeListBar::createGUI() {
    layout = addLayout(this, "game_tournament_bar_prize_pool");
    // Everything below needs the nodes of the layout. Without them the bar stays empty, yet
    // open(), close() and setExtended() still keep their flags.
    if (!layout)
        return;
    setIgnoreAnchorPointForPosition(true);
    if (auto* place = getTableViewPlaceholder()) {
        // The bar itself is the data source of the table, and the placeholder from the layout sets
        // its place and size.
        auto* view = engine::TableView::create(this, place->getContentSize());
        view->setDirection(engine::ScrollDirection::Vertical);
        view->setVerticalFillOrder(engine::VerticalFillOrder::TopDown);
        view->setAnchorPoint(0, 0);
        place->addChild(view);
        table = view;
    }
    const std::pair<engine::MenuItem*, engine::ObjectSelector> buttons[] = {
        {getClose_Bnt(), &PrizeListBar::closeClicked},
        {getPageUp_Btn(), &PrizeListBar::pageUpClicked},
        {getPageDown_Btn(), &PrizeListBar::pageDownClicked}};
    for (const auto& [button, action] : buttons)
        if (button)
            button->setTarget(this, action);
    // setExtended() may have been called before there was a layout, when it could only store the
    // flag, so the matching background is chosen here.
    showBackground();
}

void PrizeListBar::deleteGUI() {
    removeAllChildren();
}

// Null leaves the present list untouched, while an empty array clears it. Prizes for place 1 and
// for places 2 to 5 give five entries, the last four with the same prize.
void PrizeListBar::updatePrizeList(const Array* newPrizes) {
    if (!newPrizes)
        return;
    constexpr int mostPlaces = 1000;  // nobody looks further
    auto* places = Array::create();
    for (std::size_t index = 0; index < newPrizes->count(); ++index) {
        const auto* prize = newPrizes->at<TournamentPrize>(index);
        // The first entry that comes back null ends the list; those after it are not read.
        if (!prize)
            break;
        // Widened to long long first, so that the difference of two ints cannot overflow. For
        // places 2 to 5 this is 2 + 3 = 5.
        const long long last =
            prize->getPlaceFrom() + std::abs(static_cast<long long>(prize->getPlaceTo()) - prize->getPlaceFrom());
        // The limit counts the entries of the whole list, not of one prize: after ten places, a
        // prize for 11 to 5000 adds only 990 more.
        for (long long place = prize->getPlaceFrom(); place <= last && places->count() < mostPlaces; ++place) {
            auto* own = TournamentPrize::create();
            own->setPlaceFrom(static_cast<int>(place));
            own->setPlaceTo(static_cast<int>(place));
            own->setPrize(prize->getPrize());
            places->addObject(own);
        }
    }
    prizes = places;
    if (table)
        table->reloadData();
}

Size PrizeListBar::cellSizeForTable(engine::TableView* view) {
    // At least one row, so that a missing or zero setting cannot divide by zero. A view 300 high
    // with 5 rows gives cells 60 high.
    const int rows = std::max(1, getConfiguration()->getInt("Constants", "NumberOfVisibleCells"));
    return {view->getViewSize().width, view->getViewSize().height / static_cast<float>(rows)};
}

int PrizeListBar::numberOfCellsInTableView(engine::TableView*) {
    // There is no array until the first updatePrizeList(). Answering 0 then also keeps
    // tableCellAtIndex() from being asked for a prize.
    return prizes ? static_cast<int>(prizes->count()) : 0;
}

engine::TableViewCell* PrizeListBar::tableCellAtIndex(engine::TableView* view, int index) {
    auto* cell = engine::cast<PrizeListCell>(view->dequeueCell());
    if (!cell)
        cell = PrizeListCell::create();
    const auto* prize = prizes->at<TournamentPrize>(static_cast<std::size_t>(index));
    // Set both ways each time, since a reused cell may have been hidden for its last row.
    cell->setVisible(prize != nullptr);
    if (prize)
        cell->updateCell(prize->getPlaceFrom(), prize->getPrize());
    return cell;
}

// ---- Coming and going

void PrizeListBar::open() {
    if (!std::exchange(opened, true) && layout)
        layout->runTimelineActionsImmediately("open");
}

void PrizeListBar::close() {
    if (std::exchange(opened, false) && layout)
        layout->runTimelineActionsImmediately("close");
}

void PrizeListBar::setExtended(bool newExtended) {
    extended = newExtended;
    if (layout)
        showBackground();
}

void PrizeListBar::showBackground() {
    if (getBackgroundNew())
        getBackgroundNew()->setVisible(extended);
    if (getBackgroundOld())
        getBackgroundOld()->setVisible(!extended);
}

// ---- The buttons

static constexpr float secondsToTurn = 0.2f;

void PrizeListBar::closeClicked(engine::Object*) {
    close();
    if (auto* hearer = delegate.getInterface())
        hearer->prizeListBar_onCloseBtnClicked();
}

void PrizeListBar::pageUpClicked(engine::Object*) {
    if (!table)
        return;
    // The offset runs from view height minus content height, where the first places show, up to 0
    // at the end of the list. With a view of 300 and a content of 1000, top is -700: from -200 a
    // page up goes to -500, and from -500 it stops at -700 rather than -800.
    const float view = table->getViewSize().height, top = view - table->getContentSize().height;
    const float y = table->getContentOffset().y;
    table->setContentOffset({0, y});
    table->setContentOffsetInDuration({0, std::max(y - view, top)}, secondsToTurn);
}

void PrizeListBar::pageDownClicked(engine::Object*) {
    if (!table)
        return;
    table->stopAllActions();
    // The other way round, with 0 as the limit: from -500 a page of 300 leads to -200, and the
    // next one stops at 0.
    table->setContentOffsetInDuration({0, std::min(table->getContentOffset().y + table->getViewSize().height, 0.0f)},
                                      secondsToTurn);
}
