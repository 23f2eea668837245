/*
 * Decides how a round's result is drawn and how the reels run when some symbols cover two cells.
 * Each new result passes through updateLastLotteriesReceivedSprites(), which finds the runs of
 * large symbols, puts one picture over each and sets the two flags snowDead and kissPending. The
 * timing methods below read these flags whenever the machine asks for gaps, decelerations or the
 * reel to speed up. Code that renames symbols has to call reloadLargeSymbols() afterwards, as runs
 * and flags are derived from the names.
 */
#include "Classes/Games/DeveDazaz/DeveDazazReelsSceneLayer.h"

#include <algorithm>

#include "Classes/Games/DeveDazaz/DevedazazGeneralPurposeSlotMachineLayer.h"
#include "Classes/Utils/Text/StringUtils.h"

using engine::Sprite;
using engine::String;
using Base = RespinPanelSceneLayer;
using Scene = DeveDazazReelsSceneLayer;

static constexpr int middleReel = 2;
static constexpr int largeSize = 2;  // in cells

// ---- Large symbols

static bool isTall(const IconMask::Run& run) {
    // The step tells the direction even for a run of one cell, where the length can't.
    return run.step.y != 0;
}

/// Which half stands in the run's cell. Of a tall one that an edge cuts off, the other half is beyond it.
static std::size_t getHalf(const IconMask::Run& run, int place) {
    // Row 0 is the lowest. A single cell there shows the upper half (1), a single cell in a higher
    // row the lower half (0). In a stack of four the places 0 to 3 give 0, 1, 0, 1.
    const bool isCutOffBelow = isTall(run) && run.length == 1 && run.first.y == 0;
    return static_cast<std::size_t>(isCutOffBelow ? 1 : place % largeSize);
}

// The picture is always two cells large, and the anchor point shifts it so that the wanted half
// covers the cell it is put in. Without an anchor for that half, the picture keeps the one it has.
Sprite* Scene::placeLargeSymbol(Sprite* picture, const IconMask::Run& run, int place) const {
    const auto* anchors = isTall(run) ? getIconBigStaticAnchorPoint() : getIconBigWideStaticAnchorPoint();
    const engine::Size cell = getCellSize();
    picture->setSizeScaled(isTall(run) ? engine::Size{cell.width, cell.height * largeSize}
                                       : engine::Size{cell.width * largeSize, cell.height});
    if (const auto* anchor = anchors->at<String>(getHalf(run, place)))
        picture->setAnchorPoint(StringUtils::stringToPoint(anchor));
    return picture;
}

static String* getWholeName(const GameLottery* symbol) {
    return String::createWithFormat("%s_full", symbol->getName()->getCString());
}

// The base class goes first, as its sprites are the ones that get replaced here. A single wide
// cell is enough to set snowDead, but only wide runs of two or more cells get a large picture.
void Scene::updateLastLotteriesReceivedSprites() {
    Base::updateLastLotteriesReceivedSprites();
    largeSymbols = findBigSymbols(getHighIconNames());
    const auto wide = findBigSymbols(getWideIconNames(), IconMask::Along::Rows);
    snowDead = !wide.empty() || (getPlayerZoneData() && getPlayerZoneData()->getIconTurnHorizontal());
    kissPending = !getKisses().empty();
    std::ranges::copy_if(wide, std::back_inserter(largeSymbols), [](const auto& run) { return run.length > 1; });
    for (const auto& run : largeSymbols) {
        // A tall picture hangs on the lowest cell of its run, a wide one on the rightmost.
        // getFrameAnimationIcon() computes the same place to hide the picture again, so both must
        // change together.
        const int place = isTall(run) ? 0 : run.length - 1;
        auto* picture = getIcon(getWholeName(getLotteryFromTheLastLotteriesReceived(run.first.x, run.first.y)));
        replaceSymbols(run, placeLargeSymbol(picture, run, place), place);
    }
    // Comes after snowDead is set, because slotMachineGetReelToFollowForReel() depends on that
    // flag.
    setGoingCrazyCustomMode(snowDead);
}

// The result points into largeSymbols and is void once the next update fills that vector anew. A
// tall run from row 1 with length 2 covers rows 1 and 2, not 3.
const IconMask::Run* Scene::findLargeSymbol(int reel, int row) const {
    const auto found = std::ranges::find_if(largeSymbols, [=](const IconMask::Run& run) {
        return isTall(run) ? reel == run.first.x && row >= run.first.y && row < run.first.y + run.length
                           : row == run.first.y && reel >= run.first.x && reel < run.first.x + run.length;
    });
    return found == largeSymbols.end() ? nullptr : &*found;
}

/// The whole symbol moves, unless an edge cuts it off.
Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    const auto* large = findLargeSymbol(reel, row);
    if (!large)
        return Base::getFrameAnimationIcon(reel, row);
    // Only a run of exactly two cells has a film. For others an empty sprite is returned, and the
    // still picture stays visible.
    auto* film = large->length == largeSize
                     ? createSymbolAnimation(getWholeName(getLotteryFromTheLastLotteriesReceived(reel, row)), false,
                                             getLineDrawerBlinkStayDuration(), 1)
                     : nullptr;
    if (!film)
        return Sprite::create();
    const int place = isTall(*large) ? 0 : large->length - 1;
    // shouldHideSymbolUnderAnimation() says no for large symbols, so the cell that carries the
    // picture is hidden here, whichever cell was asked for.
    hideSymbolUnderAnimation(large->at(place).x, large->at(place).y);
    return placeLargeSymbol(film, *large, isTall(*large) ? row - large->first.y : reel - large->first.x);
}

// Draws again while the name is a wide one. After 100 further draws it takes what it has, so a
// reel with nothing else can't hang the game.
String* Scene::getRandomIconName(int reel) const {
    constexpr int mostDraws = 100;  // there may be no others
    auto* name = Base::getRandomIconName(reel);
    for (int draw = 0; draw < mostDraws && name && getWideIconNames()->containsObject(name); ++draw)
        name = Base::getRandomIconName(reel);
    return name;
}

void Scene::renameSymbol(int reel, int row, const char* name) {
    if (auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row))
        symbol->setName(String::create(name));
}

// Besides the pictures, this derives snowDead and kissPending anew from the renamed symbols, so
// values set by hand before are lost.
void Scene::reloadLargeSymbols() {
    updateLastLotteriesReceivedSprites();
    getSlotMachineLayer()->reloadReels(true);
}

// ---- She lies there

PlayerZoneData* Scene::getPlayerZoneData() const {
    const auto* zone = getGameplayEngine()->getPlayerZone();
    return zone ? zone->getPlayerZoneData() : nullptr;
}

::SlotMachineLayer* Scene::createSlotMachine(int reelsCount) {
    return DevedazazGeneralPurposeSlotMachineLayer::create(reelsCount, this, this);
}

// A coefficient of 0 switches the mode off. The cast also covers the time when there is no machine
// of this kind.
void Scene::setGoingCrazyCustomMode(bool on) {
    if (auto* machine = engine::cast<DevedazazGeneralPurposeSlotMachineLayer>(getSlotMachineLayer())) {
        machine->reloadReelFollowRule();
        machine->setDeadWhite(on ? getSlotMachineReelStopDelayCoefficient() : 0);
    }
}

// Only the machine's mode ends here; snowDead keeps its value.
void Scene::onExit() {
    setGoingCrazyCustomMode(false);
    Base::onExit();
}

int Scene::slotMachineGetReelToFollowForReel(Machine* machine, int reel) {
    return snowDead ? Base::slotMachineGetReelToFollowForReel(machine, reel) : reel;
}

// ---- How the reels stop

float Scene::getDelayAfterSpinStartBeforeStopRoundAnimationMinimal() const {
    return snowDead ? getDelayAfterSpinStartBeforeStopRoundAnimationMinimalHorizontal()
                    : getDelayAfterSpinStartBeforeStopRoundAnimationMinimalNormal();
}

// While the middle reel is awaited, all reels after the first share one gap, the base class's for
// the middle reel plus the extra one. In the usual crazy mode the gap grows from the middle reel
// on: with the default settings reel 2 gets 1 + 0.7 = 1.7, reel 3 gets 1.9 and reel 4 gets 2.1.
float Scene::getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const {
    constexpr float untilFirstReel = 0.5f;
    if (isMiddleReelAwaited())
        return reel == 0 ? untilFirstReel
                         : Base::getReelStoppingGapInNonStoppingMode(machine, middleReel) + getsnowDeadGap();
    if (!isGoingCrazyModeEnabled() || reel < middleReel)
        return getUsualReelStoppingGap(machine, reel);
    return getReelStoppingGapInNonStoppingMode_NormalOtherReelGoingCrazy() +
           getReelStoppingGapInNonStoppingMode_NormalOtherReelGoingCrazyAdditiionFixed() +
           static_cast<float>(reel - middleReel) *
               getReelStoppingGapInNonStoppingMode_NormalOtherReelGoingCrazyAdditiionToEachNextReel();
}

// Only the first reel's factor depends on whether she lies there.
float Scene::slotMachineGetReelDeceleration(Machine* machine, int reel) {
    const float factor = reel > 0   ? getReelStoppingGapInNonStoppingMode_NormalReelDecelerationOtherReel()
                         : snowDead ? getReelStoppingGapInNonStoppingMode_NormalReelDecelerationFirstReelHorizontal()
                                    : getReelStoppingGapInNonStoppingMode_NormalReelDecelerationFirstReel();
    return factor * Base::slotMachineGetReelDeceleration(machine, reel);
}

float Scene::getGoingCrazyModeSpeedFactor(int reel) const {
    return getGoingCrazyModeSpeedFactorAdditional() * Base::getGoingCrazyModeSpeedFactor(reel);
}

// While it is awaited, the middle reel alone speeds up, whatever the base class would choose.
bool Scene::willReelGoCrazy(int reel) const {
    return isMiddleReelAwaited() ? reel == middleReel : Base::willReelGoCrazy(reel);
}

// The middle reel's animation starts as soon as reel 1, its left neighbour, begins to bounce.
void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelWillStartBouncing(machine, reel);
    if (reel + 1 == middleReel && isMiddleReelAwaited())
        startGoingCrazyAnimation(middleReel);
}
