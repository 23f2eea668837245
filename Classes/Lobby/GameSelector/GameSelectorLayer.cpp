/*
 * Shows the lobby's games as a horizontal table with one cell per page, and passes what happens on
 * the pages to the delegate. Data flows from reloadData, which fetches the flat list of zones and
 * has it split into pages, to the table callbacks, which read both arrays. The GUI is built empty
 * in createGUI and gets its sizes in updateGUI or setScrollablePageSize; both set the page size
 * before cells and masks are laid out. A null tableView means there is no GUI, and most calls then
 * do nothing or answer with a default. The fading edges come from three blending steps that depend
 * on drawing order.
 */
#include "Classes/Lobby/GameSelector/GameSelectorLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/NodeControllers/HiddenGiftBtnWrapper.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Input/TouchDispatcher.h"

using namespace engine;

namespace {

constexpr HiddenGiftType hiddenGiftType = 16384;
// The masks must draw after the pages, the background copy at 6001 after the masks, and the arrows
// at 6004 and 6005 on top, so that they don't fade.
constexpr int maskOrder = 6000;
// An arrow can lie within the strip that a mask covers, so it has to be asked first: -250 comes
// before -200.
constexpr int maskTouchPriority = -200;
constexpr int arrowTouchPriority = -250;
constexpr std::pair<ControlState, const char*> arrowStates[] = {
    {ControlState::Normal, "normal"}, {ControlState::Highlighted, "pressed"}, {ControlState::Disabled, "disabled"}};

/// Fades what lies below it, and keeps fingers from it.
class EdgeMask : public GradientLayer {
public:
    // Claims the touch when both tests hold; false leaves it to whatever comes next.
    bool ccTouchBegan(Touch* touch) override { return ScrollView::showsAt(this, touch) && isTouchInside(touch); }
};

}  // namespace

GameSelectorLayer* GameSelectorLayer::create(GameIconsCollectionDataSource* dataSource,
                                             GameSelectorLayerDelegate* delegate) {
    auto* selector = new GameSelectorLayer;
    return created(selector, selector->init(dataSource, delegate));
}

bool GameSelectorLayer::init(GameIconsCollectionDataSource* dataSource, GameIconsCollectionDelegate* delegate) {
    // The collection comes first because reloadData reads the data source through it. If it fails,
    // BaseLayer::init is not run. A table that exists before reloadData sees no pages, as
    // gameZones is still null.
    if (!GameIconsCollection::init(dataSource, delegate) || !BaseLayer::init())
        return false;
    reloadData();
    return true;
}

// ---- The GUI

void GameSelectorLayer::createGUI() {
    createTable();
    createMasks();
    leftArrowButton = createArrow("left", &GameSelectorLayer::previousRoomClicked, 6004);
    rightArrowButton = createArrow("right", &GameSelectorLayer::nextRoomClicked, 6005);
}

void GameSelectorLayer::createTable() {
    // The size is left empty here, since updateGUI works it out from the window.
    tableView = TableView::create(this, {});
    tableView->setDelegate(this);
    tableView->setPagingEnabled(true);
    tableView->setDirection(ScrollDirection::Horizontal);
    tableView->setAnchorPoint(0, 0);
    tableView->setPosition(0, 0);
    // scrollViewDidScroll takes the same offset away again to find the first page, so the two have
    // to agree.
    tableView->setFirstPageOffsetX(getTableViewSiftOffsetX());
    addChild(tableView);
}

void GameSelectorLayer::createMasks() {
    // The edges work through the alpha already in the frame. Adding black with alpha 255 leaves
    // the colours as they are and raises that alpha to full. The masks then lower colour and alpha
    // together, and the background copy fills in by as much as is lacking.
    auto* unmasker = ColorLayer::create({0, 0, 0, 255});
    unmasker->setBlendFunction({BlendFunction::One, BlendFunction::One});
    addChild(unmasker);
    // Opaque at the outer edge and clear towards the middle. The anchors 0 and 1 let each mask be
    // placed by its outer edge.
    leftMask = createMask({0, 0, 0, 255}, {0, 0, 0, 0}, 0);
    rightMask = createMask({0, 0, 0, 0}, {0, 0, 0, 255}, 1);
    maskedBackgroundSprite = locator()->getResourceProvider()->createSprite("lobby/backgr.png");
    maskedBackgroundSprite->setVisible(false);  // until there is a background
    addChild(maskedBackgroundSprite, maskOrder + 1);
}

GradientLayer* GameSelectorLayer::createMask(Color4 left, Color4 right, float anchorX) {
    auto* mask = new EdgeMask;
    created(mask, mask->init(left, right, {1, 0}));
    mask->setTouchMode(TouchMode::OneByOne);
    mask->setTouchPriority(maskTouchPriority);
    mask->setTouchEnabled(true);
    // A layer may otherwise be placed by its lower left corner whatever its anchor, and the right
    // mask would then start where it should end.
    mask->setIgnoreAnchorPointForPosition(false);
    mask->setAnchorPoint(anchorX, 0);
    // Multiplies what is already drawn by one minus the mask's alpha: at 255 nothing of the page
    // is left, at 0 it stays whole.
    mask->setBlendFunction({BlendFunction::Zero, BlendFunction::OneMinusSourceAlpha});
    addChild(mask, maskOrder);
    return mask;
}

void GameSelectorLayer::layOutMasks() {
    const Size own = getContentSize();
    // Each mask takes half of what the page leaves free: a layer 1000 wide with a page of 700
    // gives 150. A page wider than the layer gives 0 instead of a negative width. The table needs
    // its page size before this.
    const Size size{std::max((own.width - tableView->getPageSize().width) / 2, 0.0f), own.height * 1.03f};
    const auto* device = locator()->getDeviceManager();
    // Moves both masks outward, past the layer's own edges, on devices that have an inset.
    const float inset = device->getDeviceInset() ? device->getDeviceInsetRect().size.height : 0;
    leftMask->setContentSize(size);
    leftMask->setPosition(-inset, 0);
    rightMask->setContentSize(size);
    rightMask->setPosition(own.width + inset, 0);
}

ControlButton* GameSelectorLayer::createArrow(const char* side, ArrowAction clicked, int zOrder) {
    auto* arrow = ControlButton::create();
    arrow->setAdjustsBackground(false);
    arrow->setZoomsOnTouchDown(false);
    // The side and the state make up the file name, so "left" with Highlighted loads
    // lobby/page_control/left_pressed.png.
    for (const auto& [state, name] : arrowStates)
        arrow->setBackground(locator()->getResourceProvider()->createSprite("lobby/page_control/" + std::string(side) +
                                                                            "_" + name + ".png"),
                             state);
    HiddenGiftControlBtnWrapper::create(arrow)->addTargetEventForTouchUpInside(hiddenGiftType, this, clicked);
    addChild(arrow, zOrder);
    return arrow;
}

void GameSelectorLayer::updateGUI() {
    leftArrowButton->setTouchPriority(arrowTouchPriority);
    rightArrowButton->setTouchPriority(arrowTouchPriority);
    auto* director = Director::sharedDirector();
    // Sorts the touch handlers after both priorities have changed.
    director->getTouchDispatcher()->resortHandlers();

    const auto [width, height] = getContentSize();
    const Size window = director->getWinSize();
    // The window's corners are turned into this layer's units, so scaling is accounted for: a
    // window 1000 wide, seen from a layer scaled to 0.5, gives 2000.
    const float visibleWidth = convertToNodeSpace({window.width, window.height}).x - convertToNodeSpace({0, 0}).x;
    tableView->setViewSize({visibleWidth, height * 1.3f});
    tableView->setPageSize(getScrollablePageSize());
    tableView->setContentOffset({200, 0});
    // Cells take their size from the page size, so the reload follows it.
    tableView->reloadData();
    layOutMasks();
    updateArrowButtonsEnabling();

    leftArrowButton->setPosition(height * 0.1f, height * 0.5f);
    rightArrowButton->setPosition(width - height * 0.1f, height * 0.5f);
    for (auto* arrow : {leftArrowButton.getObject(), rightArrowButton.getObject()}) {
        // Brings each picture to the layer's height: 200 high in a layer of 400 is scaled by 2. A
        // picture without height is skipped, which avoids dividing by zero.
        for (const auto& [state, name] : arrowStates)
            if (auto* picture = arrow->getBackground(state); picture->getContentSize().height > 0)
                picture->setScale(height / picture->getContentSize().height);
        arrow->layout();
    }
}

void GameSelectorLayer::deleteGUI() {
    removeAllChildren();
    // Other methods test these pointers to learn whether there is a GUI, so they must not outlast
    // the children.
    tableView = nullptr;
    leftArrowButton = nullptr;
    rightArrowButton = nullptr;
}

void GameSelectorLayer::setScrollablePageSize(const Size& size) {
    // The size is stored even without a table; updateGUI reads it back once there is one.
    GameIconsPageableCollection::setScrollablePageSize(size);
    if (!tableView)
        return;
    tableView->setPageSize(size);
    tableView->reloadData();
    // The old offset was measured in pages of the old size, so the table returns to its first page
    // without animation.
    tableView->scrollToPage(0, 0, false);
    layOutMasks();
    updateBackgroundSprite(lastBackgroundSprite);
}

void GameSelectorLayer::updateBackgroundSprite(Sprite* sprite) {
    if (!maskedBackgroundSprite)
        return;
    maskedBackgroundSprite->setVisible(sprite != nullptr);
    // Null hides the copy and leaves lastBackgroundSprite as it was.
    if (!sprite)
        return;
    lastBackgroundSprite = sprite;
    const Size size = sprite->getContentSize();
    // Both corners go through world space, so the copy lies exactly over the real background
    // whatever scales lie between. Corners at (-100, -50) and (1100, 650) give the centre (500,
    // 300) and the size 1200 by 700.
    const Point corner = convertToNodeSpace(sprite->convertToWorldSpace({0, 0}));
    const Point opposite = convertToNodeSpace(sprite->convertToWorldSpace({size.width, size.height}));
    maskedBackgroundSprite->setDisplayFrame(sprite->getDisplayFrame());
    // Adds the background by the smaller of its own alpha and what the frame's alpha lacks. Where
    // a mask left 0, an opaque background shows in full; where the alpha is still 1, nothing is
    // added.
    maskedBackgroundSprite->setBlendFunction({BlendFunction::SourceAlphaSaturate, BlendFunction::One});
    maskedBackgroundSprite->setPosition((corner + opposite) * 0.5f);
    maskedBackgroundSprite->setSizeScaled(opposite.x - corner.x, opposite.y - corner.y);
}

// ---- Games

void GameSelectorLayer::reloadData() {
    auto* source = getDataSource();
    auto* pageable = getPageableDataSource();
    // Without a data source both arrays become null and there are 0 pages. They must be in place
    // before the table reloads, as its callbacks read them.
    roomGameZones = source ? source->gameZonesForCollection(this) : nullptr;
    gameZones = pageable ? pageable->splitGameZonesToPages(this, roomGameZones) : nullptr;
    if (tableView)
        tableView->reloadData();
}

int GameSelectorLayer::roomIndexForGame(long zoneId) const {
    for (unsigned room = 0; room < getRoomsNumber(); ++room) {
        const auto* page = gameZones->at<Array>(room);
        // Stops at the first null, so a missing page is passed over. With pages {7, 9} and {12},
        // zone 12 gives 1; an id that is found nowhere gives -1. The first page that holds the
        // zone wins.
        for (unsigned i = 0; const auto* zone = page ? page->at<GameZone>(i) : nullptr; ++i) {
            engine::log("ZoneId = %d, Name = %s", zone->getZoneId(),
                        zone->getName() ? zone->getName()->getCString() : "N/A");
            if (zone->getZoneId() == zoneId)
                return static_cast<int>(room);
        }
    }
    return -1;
}

Size GameSelectorLayer::cellSizeForTable(TableView*) {
    // The table may ask while it is still being created, before tableView is assigned.
    return tableView ? tableView->getPageSize() : Size();
}

TableViewCell* GameSelectorLayer::tableCellAtIndex(TableView* table, int index) {
    // A used cell is taken if there is one. It has its policy and delegate already, but sizes,
    // insets and games are set anew, as they may have changed since.
    auto* room = cast<GameSelectorRoomLayer>(table->dequeueCell());
    if (!room) {
        auto* source = getDataSource();
        room = GameSelectorRoomLayer::create(source ? source->gameRulePolicyForCollection(this) : nullptr);
        room->setDelegate(this);
    }
    const unsigned zones = roomGameZones ? roomGameZones->count() : 0;
    room->setContentSize(table->getPageSize());
    room->setItemAreaInsets(getRoomItemAreaInsets());
    room->setFirstPageOffset(getTableViewSiftOffsetX());
    // Picks one zone of the flat list by page number and starts over when there are more pages
    // than zones: page 5 with 3 zones takes zone 2. The test for 0 also guards the remainder.
    room->setGameZones(zones > 0 ? roomGameZones->at<GameZone>(static_cast<unsigned>(index) % zones) : nullptr,
                       gameZones->at<Array>(static_cast<unsigned>(index)));
    return room;
}

GameSelectorRoomLayer* GameSelectorLayer::getRoom(int index) const {
    return tableView ? cast<GameSelectorRoomLayer>(tableView->cellAtIndex(index)) : nullptr;
}

void GameSelectorLayer::updateCurrentRoomIcons() {
    if (auto* room = getRoom(currentRoomIndex()))
        room->updateRoomIcons();
}

void GameSelectorLayer::updateTournamentsBadges() {
    if (!tableView)
        return;
    // Covers the cells the table holds now, not just the current page.
    for (auto* cell : tableView->getCells())
        if (auto* room = cast<GameSelectorRoomLayer>(cell))
            room->updateTournamentsBadges();
}

void GameSelectorLayer::startGlowingAnimation(float) {
    auto* room = getRoom(currentRoomIndex());
    if (!room)
        return;
    // Stopping first keeps a glow that is still running from overlapping the new one. The delay
    // passed in is not used.
    room->stopGlowingAnimation();
    room->initGlowingAnimation();
    room->startGlowingAnimation(0);
}

// ---- Pages

float GameSelectorLayer::getTableViewSiftOffsetX() const {
    const bool isVIP = locator()->getControllers()->getVIPStatusController()->isVIPStatusActive();
    // An inset device gets 200 or 250, others 0 or 70, the smaller value while the VIP status is
    // active.
    if (locator()->getDeviceManager()->getDeviceInset())
        return isVIP ? 200 : 250;
    return isVIP ? 0 : 70;
}

void GameSelectorLayer::switchToRoom(float room, bool animated) {
    if (tableView)
        tableView->scrollToPage(0, static_cast<int>(room), animated);
}

int GameSelectorLayer::currentRoomIndex() const {
    return tableView ? tableView->getCurrentPageColumn() : 0;
}

void GameSelectorLayer::scrollToRelativeContentOffset(float offset) {
    // Turns 0 to 1 into a page, dropping the fraction: 0.5 of 5 pages gives 2, of 4 pages 1.
    // Counting in floats keeps 0 pages from wrapping around when 1 is taken away.
    switchToRoom((static_cast<float>(getRoomsNumber()) - 1) * offset, false);
}

void GameSelectorLayer::setScrollEnabled(bool enabled) {
    if (tableView)
        tableView->setScrollEnabled(enabled);
}

bool GameSelectorLayer::isScrollEnabled() const {
    return tableView && tableView->isScrollEnabled();
}

void GameSelectorLayer::setPagingEnabled(bool enabled) {
    if (!tableView)
        return;
    // Read before the change, so that the pages snap only when paging goes from off to on.
    const bool wasEnabled = isPagingEnabled();
    tableView->setPagingEnabled(enabled);
    if (enabled && !wasEnabled)
        tableView->scrollToNearestPage(false);
}

bool GameSelectorLayer::isPagingEnabled() const {
    return tableView && tableView->isPagingEnabled();
}

void GameSelectorLayer::enableArrows(int column) {
    // With a single page both comparisons fail and both arrows are off. The arrows and the table
    // must exist.
    leftArrowButton->setEnabled(column != 0);
    rightArrowButton->setEnabled(column != tableView->getPageColumns() - 1);
}

void GameSelectorLayer::updateArrowButtonsEnabling() {
    const int column = currentRoomIndex();
    enableArrows(column);
    if (auto* delegate = getDelegate())
        delegate->gameSelectorLayerLeftArrowUpdate(column == 0);
}

void GameSelectorLayer::turnPage(int step) {
    locator()->getAudioEngine()->playSoundEffectGroup("button_click.wav");
    // A tap during a turn still sounds but moves nothing, since the current page isn't settled
    // yet. The range isn't checked here; the arrows are disabled at the ends.
    if (tableView && !tableView->isPageTurning())
        tableView->scrollToPage(0, currentRoomIndex() + step, true);
}

void GameSelectorLayer::scrollViewWillPage(ScrollView*, int, int column) {
    // The table is created before the arrows, so it could report a page while they are missing.
    if (!leftArrowButton || !rightArrowButton)
        return;
    enableArrows(column);
    // scrollViewDidPage updates this index after the turn, so here it still names the page being
    // left. If the turn ends on that same page, its glow goes on.
    const int last = static_cast<int>(getLastViewedPageIdx());
    if (auto* delegate = getDelegate())
        delegate->gameSelectorLayerWillSwitchPage(static_cast<unsigned>(column));
    auto* room = column != last ? getRoom(last) : nullptr;
    if (room)
        room->stopGlowingAnimation();
}

void GameSelectorLayer::scrollViewDidPage(ScrollView*, int, int column) {
    if (auto* delegate = getDelegate())
        delegate->gameSelectorLayerDidSwitchPage(static_cast<unsigned>(column));
    // Set after the delegate was told, so during that call the index still holds the previous
    // page.
    setLastViewedPageIdx(static_cast<unsigned>(column));
}

void GameSelectorLayer::scrollViewDidScroll(ScrollView* view) {
    auto* delegate = getDelegate();
    if (!delegate)
        return;
    const Size page = view->getPageSize();
    // The offset at which the first page rests. With a view of 1000, pages of 800 and a shift of
    // 70 it is 170; 5 pages make a way of 3200, so an offset of 1770 reports 0.5. With one page or
    // none the way isn't positive and 0 is reported.
    const float start = getTableViewSiftOffsetX() + (view->getViewSize().width - page.width) / 2;
    const float way = page.width * (static_cast<float>(getRoomsNumber()) - 1);
    delegate->gameSelectorLayerDidScroll(way > 0 ? (view->getContentOffset().x - start) / way : 0);
}

// ---- What the pages tell

void GameSelectorLayer::gameSelectorRoomLayerBannerClicked(EventMessage* message) {
    // The calls from the pages are handed on like this one, and are dropped when there is no
    // fitting delegate.
    if (auto* delegate = getDelegate())
        delegate->gameSelectorLayerBannerClicked(message);
}

void GameSelectorLayer::gameSelectorRoomLayerLongTouch(GameZone* zone) {
    if (auto* delegate = getDelegate())
        delegate->gameSelectorLayerLayerLongTouch(zone);
}

void GameSelectorLayer::gameSelectorRoomLayerDidSelectGameZone(GameZone* zone, GameZoneStatus status) {
    if (auto* delegate = getDelegate())
        delegate->gameSelectorLayerSelectedGameZone(zone, status, -1);
}

void GameSelectorLayer::gameSelectorRoomLayerDidCancelGameZone(GameZone* zone) {
    if (auto* delegate = getDelegate())
        delegate->gameSelectorLayerCanceledGameZone(zone);
}

void GameSelectorLayer::gameSelectorRoomLayerDidRemoveGameZone(GameZone* zone) {
    if (auto* delegate = getDelegate())
        delegate->gameSelectorLayerRemovedGameZone(zone, -1);
}
