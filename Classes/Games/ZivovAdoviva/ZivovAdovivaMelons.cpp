/*
 * Gives the reels melons that fill more than one cell: tall ones over two cells of a reel, and
 * toppled ones over two reels. When a result arrives, updateLastLotteriesReceivedSprites fills
 * iconMask, and the win pictures and the head above the board later read it to tell a foot from a
 * hidden cell. Toppled melons go another way: layWatermelon notes them in lyingWatermelons during
 * the fall, and drawLyingWatermelons puts them over the symbols of the next result, so it has to
 * run after that result is in the cells.
 */
#include "Classes/Games/ZivovAdoviva/ZivovAdovivaSceneLayer.h"

#include <algorithm>

#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/TextFormat.h"

using engine::Node;
using engine::Point;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = ZivovAdovivaSceneLayer;

// Adds an offset to the anchor that the picture already has. With two entries the first is for a
// melon that goes down and the second for one that goes up; a single entry serves both. Without a
// list the anchor stays.
static void moveAnchor(Node* picture, const engine::Array* offsets, bool upwards) {
    const bool hasBoth = offsets && offsets->count() >= 2;
    const auto* offset = offsets ? offsets->at<String>(upwards && hasBoth ? 1 : 0) : nullptr;
    if (offset)
        picture->setAnchorPoint(picture->getAnchorPoint() + StringUtils::stringToPoint(offset));
}

// ---- Which symbols

bool Scene::isNamed(int reel, int row, const String* name) const {
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    return symbol && name->isEqual(symbol->getName());
}

// Callers ask for row + 1 or row - 1 without a check, so a place off the board counts as Nothing.
// The row needs its own test: with 3 rows, reel 1 and row 3 would give place 6, which is the
// lowest cell of reel 2. The size test covers the time before the first result.
int Scene::getIconMask(int reel, int row) const {
    const bool isInside = reel >= 0 && reel < getReelsCount() && row >= 0 && row < getVisibleRowsCount();
    const auto place = static_cast<std::size_t>(reel * getVisibleRowsCount() + row);
    return isInside && place < iconMask.size() ? iconMask[place] : Nothing;
}

/// Without any other symbol all of them may come.
String* Scene::getRandomIconName(int reel) const {
    auto* name = Base::getRandomIconName(reel);
    const auto isSpecial = [this](const String* one) {
        return getHighIconNames()->containsObject(one) || getWideIconName()->isEqual(one);
    };
    const auto names = getIconNames() ? getIconNames()->all<String>() : std::vector<String*>();
    // Drawing again could never end if each name were special. An empty list passes this test too,
    // and the first draw is kept.
    if (std::ranges::all_of(names, isSpecial))
        return name;
    while (isSpecial(name))
        name = Base::getRandomIconName(reel);
    return name;
}

void Scene::updateLastLotteriesReceivedSprites() {
    Base::updateLastLotteriesReceivedSprites();
    // The mask gets its full size before the search, because maskAt does not check its index.
    // Filling it anew also drops the marks of the previous result.
    iconMask.assign(static_cast<std::size_t>(getReelsCount() * getVisibleRowsCount()), Nothing);
    for (int reel = 0; reel < getReelsCount(); ++reel)
        findHighIcons(reel);
}

/// Three or more cells are two melons. The one that is to go decides which of them is whole.
void Scene::findHighIcons(int reel) {
    const int rows = getVisibleRowsCount();
    const auto nameAt = [&](int row) {
        const auto* symbol = row < rows ? getLotteryFromTheLastLotteriesReceived(reel, row) : nullptr;
        // Names count from 1, so that 0 can mean a symbol that is not tall. The row above the
        // board gives 0 as well, which ends a run at the top.
        const std::size_t place = symbol && symbol->getName() ? getHighIconNames()->indexOfObject(symbol->getName())
                                                              : engine::Array::notFound;
        return place == engine::Array::notFound ? 0 : static_cast<int>(place) + 1;
    };
    for (int start = 0; start < rows; ++start) {
        const int name = nameAt(start);
        int last = start;
        while (name != 0 && nameAt(last + 1) == name)
            ++last;
        if (name == 0)
            continue;
        const auto* top = getLotteryFromTheLastLotteriesReceived(reel, rows - 1);
        const bool isUpperWhole = last - start >= 2 && top && top->getToDelete();
        if (last - start < 2) {
            changeIconToBig(reel, start, last, name);
        } else {
            // For a run over rows 0 to 2, a whole upper melon gives the parts 0 and 1 to 2;
            // otherwise they are 0 to 1 and 2.
            const int middle = isUpperWhole ? start : start + 1;
            changeIconToBig(reel, start, middle, name);
            changeIconToBig(reel, middle + 1, last, name);
        }
        // The loop adds one more, so the search goes on behind the run and no cell is used twice.
        start = last;
    }
}

// A part of several cells stands on its lowest one. A single cell in the top row is a foot whose
// head is beyond the board; in a lower row it is a head, and its picture hangs down.
void Scene::changeIconToBig(int reel, int start, int last, int name) {
    const bool upwards = last > start || last == getVisibleRowsCount() - 1;
    const int foot = upwards ? start : last;
    for (int row = start; row <= last; ++row) {
        maskAt(reel, row) = upwards ? HiddenByLower : HiddenByHigher;
        setIconInTheLastLotteriesReceived(upwards && row == last ? getHighIconTopPart() : Sprite::create(), reel, row);
    }
    // This has to follow the loop, which has marked the foot as hidden too. A melon of the first
    // name over rows 0 and 1 leaves the marks 1 and HiddenByLower.
    maskAt(reel, foot) = name;
    auto* melon = getIcon(getHighIconNames()->at<String>(static_cast<std::size_t>(name) - 1), false, 1);
    moveAnchor(melon, getIconBigStaticAnchorPoint(), upwards);
    melon->setSizeScaled(getWatermelonIconSize());
    setIconInTheLastLotteriesReceived(melon, reel, foot);
}

Sprite* Scene::getHighIconTopPart() {
    auto* part = getIcon(getIconBigTopName(), false, 1);
    part->setSizeScaled(getIconSize());
    part->setAnchorPoint(getIconBigTopAnchorPoint());
    return part;
}

// ---- The cells of the machine

void Scene::slotMachinePrepareFinalContainerNode(::SlotMachineLayer* machine, Node* cell, int reel, int row) {
    Base::slotMachinePrepareFinalContainerNode(machine, cell, reel, row);
    if (row == getVisibleRowsCount() - 1)
        topRowPrepared.insert(reel);
}

/// Above the last visible symbol comes the rest of a melon that is cut off there.
void Scene::slotMachinePrepareInterimContainerNode(::SlotMachineLayer* machine, Node* cell, int reel) {
    const int top = getVisibleRowsCount() - 1;
    // Erasing comes first in the test, so the reel is forgotten whatever the mask says, and only
    // the first cell after the top row can get the head. The mark 1 limits this to the first of
    // the tall names.
    if (topRowPrepared.erase(reel) > 0 && getIconMask(reel, top) == 1 && getIconMask(reel, top - 1) == Nothing)
        addIcon(cell, getHighIconTopPart());
    else
        Base::slotMachinePrepareInterimContainerNode(machine, cell, reel);
}

// ---- Those that lie

void Scene::layWatermelon(Cell own, bool right) {
    // The neighbour is not checked against the board here; the caller has to do that. A melon from
    // cell {1, 0} to the right also takes {2, 0}, and an earlier entry for either cell is
    // replaced.
    lyingWatermelons[own] = {.right = right, .isOwn = true};
    lyingWatermelons[{own.first + (right ? 1 : -1), own.second}] = {.right = right, .isOwn = false};
}

Sprite* Scene::createWideIcon(Lying lying) {
    auto* picture = lying.right ? getWatermelonWideRightIconData() : getWatermelonWideLeftIconData();
    // The picture in the melon's own cell reaches over both, so the neighbour gets an empty sprite
    // instead of a second melon.
    auto* melon =
        lying.isOwn ? getResourceProvider()->createSprite(engine::formatText(picture->getText(), 1)) : Sprite::create();
    melon->setSizeScaled(getWatermelonIconSize());
    return melon;
}

void Scene::drawLyingWatermelons() {
    for (const auto& [cell, lying] : lyingWatermelons) {
        const auto [reel, row] = cell;
        Node* node = getContainerNode(reel, row);
        auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
        if (!node || !symbol) {
            REPORT_ASSERTION("containerNode is empty");
            continue;
        }
        // The new name is what makes a win treat the cell as a lying melon, in
        // getFrameAnimationIcon and shouldHideSymbolUnderAnimation.
        symbol->setName(getWideIconName());
        auto* melon = createWideIcon(lying);
        node->removeAllChildren();
        addIcon(node, melon);
        setIconInTheLastLotteriesReceived(melon, reel, row);
    }
    showAllIcons();
}

// ---- Wins

bool Scene::shouldHideSymbolUnderAnimation(int reel, int row) const {
    return !isNamed(reel, row, getWideIconName()) && getIconMask(reel, row) == Nothing;
}

Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    if (isNamed(reel, row, getHighIconName())) {
        showStars(reel, row);
        return createHighIconAnimation(reel, row);
    }
    if (!isNamed(reel, row, getWideIconName()))
        return Base::getFrameAnimationIcon(reel, row);
    showStars(reel, row);
    const auto lying = lyingWatermelons.find({reel, row});
    // A symbol can have the wide name without an entry in the map; then it gets the ordinary
    // picture of that name.
    return lying == lyingWatermelons.end() ? getIcon(getWideIconName()) : createWideIcon(lying->second);
}

/// For the cell of the foot; the others need none.
Sprite* Scene::createHighIconAnimation(int reel, int row) {
    if (getIconMask(reel, row) < 1)
        return Sprite::create();
    auto* melon = Base::getFrameAnimationIcon(reel, row);
    const int top = getVisibleRowsCount() - 1;
    // The direction is worked out again from the mask, by the rule of changeIconToBig: up from the
    // top row or with a hidden cell above, else down.
    moveAnchor(melon, getIconBigAnimatedAnchorPoint(), row == top || getIconMask(reel, row + 1) == HiddenByLower);
    melon->setSizeScaled(getWatermelonAnimatedIconSize());
    return melon;
}

void Scene::showStars(int reel, int row) {
    auto* stars = getResourceProvider()->createSpriteWithOptions(
        getStarsSpriteOptions(), getIconSize(), getAnimatedIconSize(), static_cast<unsigned>(getStarsAnimationTimes()),
        getWatermelonIconTag());
    stars->setSizeScaled(getIconSize() * getStarsAnimationScale());
    stars->setAnchorPoint(0.5f, 0.5f);
    stars->setPosition(getIconPosition(reel, row));
    // The stars leave after this time, whether or not their repeats are over.
    stars->runDelayedAction(engine::RemoveSelf::create(), getStarsAnimationDuration());
    getFrameLayer()->addChild(stars);
}
