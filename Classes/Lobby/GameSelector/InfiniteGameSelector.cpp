/*
 * Feeds an endlessly scrolling view with rows of game icons and two backgrounds, and passes the
 * icons' events on to the collection's delegate. The games are copied from the data source into a
 * list of its own, and the view then asks for the count, type, length, place and scale of cells
 * and has spare cells filled anew. Paths are measured in halves of the selector's height, so its
 * size and the cached curve shape nearly every answer. The first icon row leads: programmed
 * scrolling moves it and then lets the other rows follow by the same distance. A new size,
 * background or list must be stored before the view is told to reload.
 */
#include "Classes/Lobby/GameSelector/InfiniteGameSelector.h"

#include <cmath>
#include <numbers>

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Lobby/GameSelector/GameSlotIconLayer.h"
#include "Classes/Lobby/LobbyScrollingLens.h"
#include "Classes/Resources/AtlasRetainProxy.h"
#include "Engine/Base/Values.h"

using engine::Array;
using engine::Node;
using engine::Point;
using engine::Size;
using engine::Sprite;
using namespace InfiniteScrollView;

namespace {

// Lets populateInfiniteScrollViewCell() find the sprite that createBackgroundCell() put into a
// cell, so both have to use the same tag.
constexpr int backgroundSpriteTag = 29305;
// Lens scales count as they stand at this height and grow with the selector: at a height of 1152
// they are multiplied by 1.5.
constexpr float designHeight = 768;

// Reads back the index that updateGameIconCell() attached to an icon. Anything but an Integer
// gives 0, which can't be told from the index of the first game.
int indexIn(const engine::Object* userObject) {
    const auto* index = engine::cast<const engine::Integer>(userObject);
    return index ? static_cast<int>(index->getValue()) : 0;
}

float cosine(float degrees) {
    return std::cos(degrees * std::numbers::pi_v<float> / 180);
}

// The ends don't count: 0 to 1 and 1 to 2 do not overlap, 0 to 1 and 0.9 to 2 do.
bool overlap(Range<float> one, Range<float> other) {
    return one.minimum < other.maximum && other.minimum < one.maximum;
}

}  // namespace

InfiniteGameSelector* InfiniteGameSelector::create(int rows, bool lensMode, GameIconsCollectionDataSource* dataSource,
                                                   GameIconsCollectionDelegate* delegate) {
    auto* selector = new InfiniteGameSelector;
    return engine::created(selector, selector->init(rows, lensMode, dataSource, delegate));
}

InfiniteGameSelector::InfiniteGameSelector() = default;
InfiniteGameSelector::~InfiniteGameSelector() = default;

bool InfiniteGameSelector::init(int newRows, bool newLensMode, GameIconsCollectionDataSource* dataSource,
                                GameIconsCollectionDelegate* delegate) {
    // At least one row, because lengths, scales and cell counts are divided by this number.
    rows = std::max(newRows, 1);
    lensMode = newLensMode;
    // The collection gets its data source first, as updateDisplayedZones() below asks it for the
    // games.
    if (!GameIconsCollection::init(dataSource, delegate) || !BaseLayer::init())
        return false;
    // One proxy for the whole selector; createGameIconCell() hands it to each icon.
    setAtlasRetainProxy(AtlasRetainProxy::create());
    updateDisplayedZones();
    return true;
}

// ---- The configuration

AppConfiguration* InfiniteGameSelector::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("Lobby", "InfiniteGameSelector");
}

// Read on first use and then kept, since placing and scaling the cells asks for these values again
// and again.
const InfiniteGameSelector::Curve& InfiniteGameSelector::getCurve() const {
    return lazyAssignmentFunc(curve, this, &InfiniteGameSelector::lazyCurve);
}

InfiniteGameSelector::Curve InfiniteGameSelector::lazyCurve() const {
    const auto* configuration = getConfiguration();
    Curve read;
    read.parallaxingFactor = configuration->getFloat("ParallaxingFactor");
    read.distance = configuration->getFloat("ScaleCurveDistance");
    read.arc = configuration->getFloat("ScaleCurveArc");
    read.minScale = configuration->getFloat("ScaleCurveMinScale");
    read.maxScale = configuration->getFloat("ScaleCurveMaxScale");
    read.scrollingDuration = configuration->getFloat("ScrollingDuration");
    read.lensFocusWidth = configuration->getFloat("LensFocusWidth");
    read.focusedOnTwoIcons = configuration->getBool("FocusedOnTwoIcons");
    // The curve is a piece of a cosine from its top down to `arc` / 2 degrees, stretched so that
    // it runs from maxScale to minScale. With an arc of 120, a minimum of 0.6 and a maximum of 1,
    // bottom is 0.5 and height is 0.4 / 0.5 = 0.8. An arc of 0 gives a bottom of 1, and the check
    // then avoids a division by zero.
    read.bottom = cosine(read.arc / 2);
    read.height = read.bottom < 1 ? (read.maxScale - read.minScale) / (1 - read.bottom) : 0;
    return read;
}

// ---- The GUI

void InfiniteGameSelector::createGUI() {
    auto* view = View::create(this, this);
    // The member is weak; adding the view as a child is what keeps it alive.
    scrollView = view;
    view->setPosition(0, 0);
    view->setContentSize(getContentSize());
    addChild(view);
    locator()->getControllers()->getDebugInfoController()->registerLocalFlag(
        "ApplyScrollTouchesAtCenter", view, [view] { return view->isApplyingTouchesAtCenter(); },
        [view](bool apply) { view->setApplyingTouchesAtCenter(apply); });
}

// Removing the view also leaves the weak pointer empty once nothing else holds the view, which is
// why the other methods check it first.
void InfiniteGameSelector::deleteGUI() {
    if (scrollView)
        scrollView->removeFromParent();
}

void InfiniteGameSelector::setContentSize(const Size& size) {
    // The order matters: the target sizes are computed from the new content size, and the view may
    // ask for cell lengths, which depend on both, as soon as it is resized.
    BaseLayer::setContentSize(size);
    for (auto& background : backgrounds)
        recalculateTargetBGSize(background);
    if (scrollView)
        scrollView->setContentSize(size);
}

void InfiniteGameSelector::updateBackgroundSprite(Sprite* sprite) {
    updateBackground(backgroundRow, sprite);
}

void InfiniteGameSelector::updateFarBackgroundSprite(Sprite* sprite) {
    updateBackground(farBackgroundRow, sprite);
}

// The sprite is only a pattern and is not added to the scene here; cells take its frame and its
// target size. That size has to be ready before the reload, which asks for the cell's length
// again.
void InfiniteGameSelector::updateBackground(Row row, Sprite* sprite) {
    backgrounds[row].sprite = sprite;
    recalculateTargetBGSize(backgrounds[row]);
    if (scrollView)
        scrollView->reloadContentLayer(row);
}

void InfiniteGameSelector::recalculateTargetBGSize(Background& background) const {
    const Size own = getContentSize();
    const Size size = background.sprite ? background.sprite->getSizeScaled() : Size();
    const bool isEmpty = size.width <= 0 || size.height <= 0;
    // Fits the background to the selector's height and keeps its proportions: 2048 by 1024 becomes
    // 1536 by 768 in a selector 768 high. A missing or empty sprite takes the selector's own size,
    // so nothing is divided by zero.
    background.targetSize = isEmpty ? own : Size{size.width * own.height / size.height, own.height};
}

// ---- Games

void InfiniteGameSelector::reloadData() {
    updateDisplayedZones();
    if (scrollView)
        scrollView->reloadAllLayers();
}

void InfiniteGameSelector::updateDisplayedZones() {
    // A fresh list of its own, so that cell counts and indices stay the same between two reloads
    // even if the source changes its games. Without a source the list is empty.
    displayedZones = Array::create();
    if (auto* source = getDataSource())
        displayedZones->addObjectsFromArray(source->gameZonesForCollection(this));
}

// False as well for a data source that doesn't offer editing.
bool InfiniteGameSelector::canFillSpaces() {
    auto* source = dynamic_cast<GameIconsEditableCollectionDataSource*>(getDataSource());
    return source && source->canFillSpacesInCollection(this);
}

// An index past the games is normal, as the last cell may have places left over. Such a place
// gives null if the player may fill it, or else one placeholder game shared by all such places.
// The index must not be negative.
GameZone* InfiniteGameSelector::getGameZone(int index) {
    if (index < getZonesCount())
        return displayedZones->at<GameZone>(static_cast<std::size_t>(index));
    if (canFillSpaces())
        return nullptr;
    if (!fakeGameZone)
        fakeGameZone = GameZone::createZeroGame();
    return fakeGameZone;
}

Node* InfiniteGameSelector::createGameIconCell() {
    auto* source = getDataSource();
    // Made without a game; updateGameIconCell() supplies one when the view fills the cell.
    auto* icon = GameSlotIconLayer::create(getAtlasRetainProxy(), nullptr,
                                           source ? source->gameRulePolicyForCollection(this) : nullptr, this);
    if (!icon)
        return nullptr;
    // Centres the icon on its place, so that the lens scales it about its middle.
    icon->setIgnoreAnchorPointForPosition(false);
    icon->setAnchorPoint(0.5f, 0.5f);
    return icon;
}

// Runs on new and on reused icons, so each setting is written every time, even when it is false.
// The settings before the zone are passed with refresh off, and only the last call asks for one,
// which spares the icon repeated updates.
void InfiniteGameSelector::updateGameIconCell(GameSlotIconLayer* icon, int index) {
    auto* zone = getGameZone(index);
    auto* source = dynamic_cast<GameIconsEditableCollectionDataSource*>(getDataSource());
    const auto* removed = source ? source->getGameZoneInRemoveMode(this) : nullptr;
    icon->setUserObject(engine::Integer::create(index));
    icon->setCanBeFilled(canFillSpaces(), false);
    icon->setGameBadgeTypeIgnored(source && source->isGameBadgesIgnoredInCollection(this), false);
    icon->setCanBeAnimated(false, false);
    icon->setGameZone(zone);
    // Compared by id, so another object for the same game is marked too.
    icon->setInRemoveMode(removed && zone && removed->getZoneId() == zone->getZoneId(), true);
}

// ---- Cells

int InfiniteGameSelector::getInfiniteScrollViewCellsCount(View*, int row) {
    // Rounded up, so a partly filled last cell counts: 10 games in 3 rows give 4 cells. No games
    // give 0. A background is a single cell that repeats.
    return isBackground(row) ? 1 : (getZonesCount() + rows - 1) / rows;
}

// The name decides what createInfiniteScrollViewCell() builds, so the strings in both must match.
// Of the 12 places for 10 games in 3 rows, the last two are "void" unless the player may fill
// them.
std::string InfiniteGameSelector::getInfiniteScrollViewCellType(View*, int row, int cell) {
    if (isBackground(row))
        return row == farBackgroundRow ? "farBackground" : "background";
    return getIconIndex(row, cell) < getZonesCount() || canFillSpaces() ? "cell" : "void";
}

float InfiniteGameSelector::getInfiniteScrollViewCellLength(View*, int row, int) {
    if (isBackground(row)) {
        const auto& [sprite, size] = backgrounds[row];
        // Twice the width over the height gives the length in halves of the height. Dividing by
        // the speed makes up for the slower movement: 1536 by 768 at a speed of 0.5 gives 2 * 2 /
        // 0.5 = 8.
        return sprite && size.height > 0 ? 2 * size.width / size.height / getContentLayerSpeedFactor(row) : 1;
    }
    auto* source = dynamic_cast<GameIconsSpaceableCollectionDataSource*>(getDataSource());
    // Icons shrink with the number of rows and their spacing shrinks along: the default of 1.3
    // becomes 0.65 for two rows.
    return (source ? source->getCollectionIconDistanceFactor(this) : 1.3f) / static_cast<float>(rows);
}

Node* InfiniteGameSelector::createInfiniteScrollViewCell(View*, const std::string& type) {
    if (type == "cell")
        return createGameIconCell();
    if (type == "background")
        return createBackgroundCell(backgrounds[backgroundRow]);
    return type == "farBackground" ? createBackgroundCell(backgrounds[farBackgroundRow]) : Node::create();
}

// Each cell gets a sprite of its own, because a node can have only one parent and the background
// may be on screen more than once. Without a frame the cell stays an empty node.
Node* InfiniteGameSelector::createBackgroundCell(const Background& background) const {
    auto* cell = Node::create();
    if (!background.sprite || !background.sprite->getDisplayFrame())
        return cell;
    auto* copy = Sprite::createWithFrame(background.sprite->getDisplayFrame());
    copy->setAnchorPoint(0.5f, 0.5f);
    copy->setSizeScaled(background.targetSize);
    cell->addChild(copy, 0, backgroundSpriteTag);
    return cell;
}

void InfiniteGameSelector::populateInfiniteScrollViewCell(View*, int row, int cell, Node* node) {
    // Icons are recognised by their class, so "void" cells, which are plain nodes, fall through
    // and are left alone.
    if (auto* icon = engine::cast<GameSlotIconLayer>(node))
        return updateGameIconCell(icon, getIconIndex(row, cell));
    // Spare cells may still show an earlier background.
    auto* shown = isBackground(row) ? engine::cast<Sprite>(node->getChildByTag(backgroundSpriteTag)) : nullptr;
    if (!shown || !backgrounds[row].sprite)
        return;
    shown->setDisplayFrame(backgrounds[row].sprite->getDisplayFrame());
    shown->setSizeScaled(backgrounds[row].targetSize);
}

// ---- Places

float InfiniteGameSelector::getContentLayerSpeedFactor(int row) const {
    const float factor = row == farBackgroundRow ? getCurve().parallaxingFactor
                         : row == backgroundRow  ? getCurve().minScale
                                                 : 1;
    return factor > 0 ? factor : 1;
}

// Half the selector's width in path units: 1024 by 768 gives 1.33 at a speed of 1. Without the
// lens half a cell is taken off, so that the first icon's edge, not its middle, meets the
// selector's edge; with a cell of 1.3 that leaves 0.68. The length doesn't depend on the view
// passed in, which may still be null.
float InfiniteGameSelector::getVisibleAreaWidth(int row) {
    const Size own = getContentSize();
    const float width = own.height > 0 ? own.width / own.height / getContentLayerSpeedFactor(row) : 0;
    return lensMode ? width : width - getInfiniteScrollViewCellLength(scrollView, row, 0) / 2;
}

Point InfiniteGameSelector::getCenterOffset() {
    auto* source = dynamic_cast<GameIconsShiftableCollectionDataSource*>(getDataSource());
    const float height = getContentSize().height;
    if (!source || height <= 0)
        return {};
    // Subtracting the converted origin removes the selector's own position, so that only the
    // direction and distance of the offset remain.
    const Point way = convertToNodeSpace(source->getCollectionCenterOffset(this)) - convertToNodeSpace({0, 0});
    return {way.x / height * getVisibleAreaWidth(backgroundRow), way.y / height};
}

Range<float> InfiniteGameSelector::getInfiniteScrollViewVisibleArea(View*, int row) {
    const float width = getVisibleAreaWidth(row);
    // Without the lens, path 0 is the first icon at the left, so the area starts there and not in
    // the middle.
    if (!lensMode)
        return {0, 2 * width};
    const Point centre{getCenterOffset().x, 0};
    // getScrollingLens() is virtual and may give null, in which case the area is as wide as the
    // screen. Otherwise the lens tells which parts of the path lie at the two edges.
    const auto* lens = getScrollingLens();
    if (!lens)
        return {-width, width};
    const float shift = getFocusShift();
    return {shift + lens->trajectoryOffsetToPath(centre, {-width, 0}),
            shift + lens->trajectoryOffsetToPath(centre, {width, 0})};
}

ResizeTransformer::Interface* InfiniteGameSelector::getInfiniteScrollViewResizeTransformer(View*, int) {
    return ResizeTransformer::ScaleAspect::create();
}

TrajectoryDriver::Interface* InfiniteGameSelector::getInfiniteScrollViewTrajectoryDriver(View*, int row) {
    if (isBackground(row))
        return TrajectoryDriver::Linear::create({getContentLayerSpeedFactor(row), 0});
    if (lensMode)
        return getScrollingLens();
    // The first icon row has the number 2, so two rows get the heights 0.5 and -0.5, three get
    // 0.67, 0 and -0.67, and a single row gets 0.
    const float height = 1 - static_cast<float>(2 * row - 3) / static_cast<float>(rows);  // evenly, from above
    return TrajectoryDriver::Linear::create({1, 0}, {-getVisibleAreaWidth(row), height});
}

// Builds a new lens on each call, as the centre offset comes from the data source and may change.
// The visible area and the trajectory both use it, so an override changes both alike.
LobbyScrollingLens* InfiniteGameSelector::getScrollingLens() {
    const Curve& lens = getCurve();
    // Small icons move more slowly in proportion to their size: 0.6 over 1 gives 0.6, which keeps
    // them close together.
    const float outerSpeed = lens.maxScale > 0 ? lens.minScale / lens.maxScale : 0;
    return LobbyScrollingLens::create(getCenterOffset(), outerSpeed, lens.distance / 2, -getFocusShift(),
                                      lens.lensFocusWidth);
}

Content::PathFunction* InfiniteGameSelector::getInfiniteScrollViewScaleDriver(View*, int row) {
    return isBackground(row) ? nullptr : DELEGATE(this, scaleCurveFunction);
}

// Full size inside the focus, then down the cosine, then minScale. With the curve values 0.6, 1
// and 120 degrees, a distance of 2 and a focus width of 0.5, path 1 lies 0.5 beyond the focus:
// cosine(30) is 0.866, so the scale is 0.6 + 0.366 * 0.8 = 0.89. Both ends of the curve meet the
// constant parts without a jump.
Point InfiniteGameSelector::scaleCurveFunction(float path) {
    const float base = 1 / static_cast<float>(rows);
    if (!lensMode)
        return {base, base};
    const Curve& lens = getCurve();
    const float beyondFocus = std::abs(path - getFocusShift()) - lens.lensFocusWidth;
    float scale = lens.maxScale;
    if (beyondFocus >= 0) {
        scale = lens.minScale;
        // A distance of 0 never gets in here, so the division below has no zero to meet.
        if (beyondFocus < lens.distance / 2)
            scale += (cosine(beyondFocus * lens.arc / lens.distance) - lens.bottom) * lens.height;
    }
    scale *= base * getContentSize().height / designHeight;
    return {scale, scale};
}

// ---- Scrolling

void InfiniteGameSelector::setScrollEnabled(bool enabled) {
    if (scrollView)
        scrollView->setScrollEnabled(enabled);
}

bool InfiniteGameSelector::isScrollEnabled() const {
    return scrollView && scrollView->isScrollEnabled();
}

void InfiniteGameSelector::scrollToGameZoneID(long zoneId, bool animated) {
    const auto zones = displayedZones->all<GameZone>();
    const auto found =
        std::find_if(zones.begin(), zones.end(), [=](auto* zone) { return zone->getZoneId() == zoneId; });
    // An unknown id leaves the list where it is.
    if (found == zones.end())
        return;
    // The first game is taken as the one after the last, which keeps the target within the loop:
    // of 10 games it gives 9.5 / 10 = 0.95 instead of -0.05. The fourth gives 2.5 / 10 = 0.25.
    const auto index = found == zones.begin() ? static_cast<std::ptrdiff_t>(zones.size()) : found - zones.begin();
    scrollToContentOffsetAnimated((static_cast<float>(index) - 0.5f) / static_cast<float>(zones.size()), animated);
}

void InfiniteGameSelector::scrollToContentOffsetAnimated(float relative, bool animated) {
    if (!scrollView)
        return;
    const float duration = animated ? getCurve().scrollingDuration : 0;
    const auto count = static_cast<float>(getInfiniteScrollViewCellsCount(scrollView, firstIconRow));
    // Only the first row gets an absolute target; the distance it reports then moves the others,
    // so the rows stay in step. A relative offset of 0.5 over 4 cells of length 1.3 is a target of
    // 2.6.
    const float delta = scrollView->scrollContentLayerTo(firstIconRow, relative * getIconLength() * count, duration);
    scrollByContentOffsetAnimated(delta, duration, true);
}

void InfiniteGameSelector::scrollByContentOffsetAnimated(float delta, float duration, bool skipFirstRow) {
    // The flag counts as 0 or 1, so true starts at the second icon row, as the first has moved
    // already. The caller has to make sure that there is a scroll view.
    for (int row = firstIconRow + skipFirstRow; row < firstIconRow + rows; ++row)
        scrollView->scrollContentLayerBy(row, delta, duration);
    for (const int row : {farBackgroundRow, backgroundRow})
        scrollView->scrollContentLayerBy(row, delta * getContentLayerSpeedFactor(row), duration);
}

void InfiniteGameSelector::infiniteScrollViewDidScroll(View*, int row, float relativeOffset) {
    auto* delegate = dynamic_cast<ScrollableGameIconsCollectionDelegate*>(getCollectionDelegate());
    // Only the first icon row reports, so the delegate isn't told once for each row.
    if (row == firstIconRow && delegate)
        delegate->gameSelectorLayerDidScroll(relativeOffset);
}

void InfiniteGameSelector::infiniteScrollViewWillScrollInertially(View* view, int, const Ranges& ranges) {
    // Cleared first, so that each early return leaves no decision from an earlier scroll behind.
    snapsOnSeam = false;
    if (ranges.size() <= firstIconRow)
        return REPORT_ASSERTION("No icons layer will be scrolled");
    const float length = getIconLength();
    const float loop = length * static_cast<float>(getInfiniteScrollViewCellsCount(view, firstIconRow));
    const auto visible = getInfiniteScrollViewVisibleArea(view, firstIconRow);
    const auto windowAt = [&](float offset) {
        return Range<float>{offset + visible.minimum, offset + visible.maximum};
    };
    // Here a range holds where the scroll starts and where it ends, so its minimum can be the
    // larger number when the row runs backwards. That is why `way` is put in order below.
    const auto start = windowAt(ranges[firstIconRow].minimum);
    const auto end = windowAt(ranges[firstIconRow].maximum);
    const Range<float> firstIcon{0, length};
    // The first game stands at 0 to `length`, and its copies one loop before and after. If one of
    // them is in view at the start, this scroll has no need to stop there.
    if (overlap(start, firstIcon) || start.minimum < length - loop || start.maximum > loop)
        return;
    const Range<float> way{std::min(start.minimum, end.minimum), std::max(start.maximum, end.maximum)};
    // True if the way brings the first game or a copy into view. With a loop of 10 and a window of
    // -1.5 to 1.5, going from 5 to 9 covers 3.5 to 10.5 and passes 10, while stopping at 7 covers
    // only 3.5 to 8.5.
    snapsOnSeam = way.maximum > loop || way.minimum < length - loop || overlap(way, firstIcon);
}

void InfiniteGameSelector::infiniteScrollViewDidScrollInertially(View* view, const Ranges& ranges) {
    if (!lensMode || !snapsOnSeam || ranges.size() <= firstIconRow)
        return;
    const auto& [before, after] = ranges[firstIconRow];
    // A small step is ordinary movement; only a larger one is taken for the offset's jump at the
    // seam of the loop.
    if (std::abs(after - before) <= 0.5f)
        return;
    // The row has come to its first game again.
    view->stopInertialScrolling();
    // Comes after the stop, or the remaining momentum could carry the row on from its first game.
    scrollToContentOffsetAnimated(0, false);
}

// ---- What the icons tell

void InfiniteGameSelector::gameIconSelected(GameZone* zone, GameZoneStatus status, engine::Object* userObject) {
    // The index goes along with the zone, because an empty place has no game to tell it by.
    if (auto* delegate = getCollectionDelegate())
        delegate->gameSelectorLayerSelectedGameZone(zone, status, indexIn(userObject));
}

void InfiniteGameSelector::gameIconReceivedLongTouch(GameZone* zone) {
    if (auto* delegate = getCollectionDelegate())
        delegate->gameSelectorLayerLayerLongTouch(zone);
}

void InfiniteGameSelector::gameIconCanceled(GameZone* zone) {
    if (auto* delegate = getCollectionDelegate())
        delegate->gameSelectorLayerCanceledGameZone(zone);
}

void InfiniteGameSelector::gameIconRemoved(GameZone* zone, engine::Object* userObject) {
    if (auto* delegate = getCollectionDelegate())
        delegate->gameSelectorLayerRemovedGameZone(zone, indexIn(userObject));
}
