/*
 * Runs the paging that the pay tables share: a horizontal table view asks this layer for cells,
 * and each cell carries one page that the subclass fills. init stores the game's objects and loads
 * the values, and the subclass calls createTable later, from its GUI code. The buttons only start
 * a scroll. The current page changes when scrollViewDidPage reports the new column, which also
 * refreshes the buttons and tells the delegate.
 */
#include "Classes/Play/PayTable/AbstractPayTableLayer.h"

#include "Classes/GUI/InterfaceProviders/StringsCountValueModel.h"

using engine::Layer;
using engine::TableView;
using engine::TableViewCell;

AbstractPayTableLayer::AbstractPayTableLayer() = default;
AbstractPayTableLayer::~AbstractPayTableLayer() = default;

bool AbstractPayTableLayer::init(QuellarGameConfiguration* game, GameplayData* data) {
    configuration = game;
    gameplayData = data;
    values = FactoryPaytableGameDataModel::createInstance();
    if (data)
        values->loadData(data);
    return BaseLayer::init();
}

engine::Array* AbstractPayTableLayer::getAtlasDescriptorTags() const {
    return configuration ? configuration->getJoinedArray(nullptr, "PayTable", "AtlasDescriptorTags") : nullptr;
}

// ---- The pages

void AbstractPayTableLayer::createTable(int touchPriority, int zOrder) {
    auto* view = TableView::create(this, getContentSize());
    view->setDirection(engine::ScrollDirection::Horizontal);
    view->setPagingEnabled(true);
    view->setDelegate(this);
    view->setTouchPriority(touchPriority);
    view->setAnchorPoint(0, 0);
    addChild(view, zOrder);
    view->reloadData();
    table = view;
    // Gives the new table its touch state, which setVisible can't do before the table is stored.
    setVisible(isVisible());
}

void AbstractPayTableLayer::closeTable() {
    if (table)
        table->removeFromParent();
    table = nullptr;
}

void AbstractPayTableLayer::setVisible(bool visible) {
    BaseLayer::setVisible(visible);
    // A single page can't be turned, so its table takes no touches.
    if (table)
        table->setTouchEnabled(visible && getTurnedPagesNumber() > 1);
}

TableViewCell* AbstractPayTableLayer::tableCellAtIndex(TableView* view, int index) {
    auto* cell = view->dequeueCell();
    if (!cell)
        cell = TableViewCell::create();
    auto* page = cell->getChildrenCount() > 0 ? engine::cast<Layer>(cell->getChildren()->firstObject()) : nullptr;
    // A recycled cell keeps its page while the tag still equals the index; a cell tagged 3 that is
    // asked for page 1 is emptied and filled again.
    if (!page || page->getTag() != index || refillsPages()) {
        cell->removeAllChildren();
        page = Layer::create();
        page->setContentSize(getContentSize());
        page->setTag(index);
        fillPage(index, page);
        cell->addChild(page);
    }
    pageIsServed(page);
    return cell;
}

void AbstractPayTableLayer::scrollViewDidPage(engine::ScrollView*, int, int column) {
    // Reports for a hidden layer or for the same column again are dropped, so the delegate hears
    // of real changes only.
    if (!isVisible() || column == currentPage)
        return;
    currentPage = column;
    updatePaging();
    if (auto* hearer = getDelegate())
        hearer->paytableSwitchedToPage(column);
}

void AbstractPayTableLayer::updatePaging() {
    updatePagingButtons(currentPage > 0, currentPage + 1 < getTurnedPagesNumber());
}

void AbstractPayTableLayer::turnTo(int page) {
    // Without pages the upper bound is max(0, -1) = 0, which keeps the range valid for clamp; with
    // three pages, a wish for page 3 becomes 2.
    if (table && !table->isPageTurning())
        table->scrollToPage(0, std::clamp(page, 0, std::max(0, getTurnedPagesNumber() - 1)), true);
}

// ---- The buttons

void AbstractPayTableLayer::actionBack(engine::Object*) {
    auto* hearer = getDelegate();
    if (!hearer)
        return;
    hearer->switchPayTableVisibility();
    hearer->didPressBackToGameButton();
}

void AbstractPayTableLayer::actionPageNext(engine::Object*) {
    turnTo(currentPage + 1);
    if (auto* hearer = getDelegate())
        hearer->didPressNextButton();
}

void AbstractPayTableLayer::actionPagePrev(engine::Object*) {
    turnTo(currentPage - 1);
    if (auto* hearer = getDelegate())
        hearer->didPressPreviousButton();
}
