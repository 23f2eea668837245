/*
 * Lays out one lobby page: it turns an array of game zones into icon layers, with one banner at
 * most among them, and sends a light across them. A new array leads to the removal of the old
 * nodes, then filling up, creation and placement. That order matters, because filling changes the
 * array that creation reads, and placement measures the created items. Taps on the items come back
 * here and go on to the delegate, if there is one. The light works on copied item positions, so
 * initGlowingAnimation has to follow the layout and precede each sweep.
 */
#include "Classes/Lobby/GameSelector/GameSelectorRoomLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/Lobby/GameSelector/GameSelectorItemLayer.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Director/Director.h"
#include "Engine/Input/TouchDispatcher.h"

using engine::Array;
using engine::Node;
using engine::Point;
using engine::Size;

namespace {

constexpr float sweepSeconds = 1.5f;
// A tick starts one icon at most, so this is also the shortest time between two icons that the
// light has reached together.
constexpr float glowInterval = 0.01f;
constexpr float lowerIconDelay = 0.35f;  // the light goes downwards, too
constexpr float fullPage = 4.5f;         // upright icons

bool isVertical(const GameZone* zone) {
    return zone->getIconType() == GameZone_IconType::Vertical;
}

bool isBanner(const GameZone* zone) {
    return zone->getZoneId() == 0 && TextView(zone->getName()) == "Banner";
}

/// The zones up to the first element that is none.
std::vector<GameZone*> zonesOf(const Array* zones) {
    std::vector<GameZone*> all;
    for (unsigned i = 0; auto* zone = zones ? zones->at<GameZone>(i) : nullptr; ++i)
        all.push_back(zone);
    return all;
}

/// A page has one banner at most: the last.
GameZone* bannerOf(const std::vector<GameZone*>& zones) {
    const auto banner = std::find_if(zones.rbegin(), zones.rend(), isBanner);
    return banner == zones.rend() ? nullptr : *banner;
}

/// How much of the page the games take; those below others take nothing.
float weightOf(const std::vector<GameZone*>& zones) {
    // The banner counts like a game, by its icon type. Two upright icons and a flat pair weigh 1 +
    // 1 + 1.5 = 3.5, as the lower one of the pair is complementary.
    float weight = 0;
    for (const auto* zone : zones)
        if (!zone->getIsComplementary())
            weight += isVertical(zone) ? 1.0f : 1.5f;
    return weight;
}

/// The sizes and scales of the icons on a page.
struct IconSizes {
    explicit IconSizes(const Size& area) {
        constexpr Size upright = GameSelectorItemLayer::verticalSize;
        constexpr Size flat = GameSelectorItemLayer::horizontalSize;
        // The smaller of the two scales wins, which keeps the proportions. Were verticalSize 200
        // by 300, an area of 1000 by 400 would give min(1.25, 1.33) = 1.25 and icons of 250 by
        // 375.
        verticalScale = std::min(area.width * 0.25f / upright.width, area.height / upright.height);
        vertical = {upright.width * verticalScale, upright.height * verticalScale};
        const float fitting = std::min(area.width / 3 / flat.width, area.height * 0.5f / flat.height);
        // Two of them are no higher than an upright one.
        horizontalScale = std::min(fitting, vertical.height * 0.5f / (flat.height * fitting)) * 0.99f;
        horizontal = {flat.width * horizontalScale, flat.height * horizontalScale};
    }

    Size vertical, horizontal;
    float verticalScale, horizontalScale;
};

}  // namespace

GameSelectorRoomLayer* GameSelectorRoomLayer::create(GameRulePolicyProtocol* policy) {
    auto* room = new GameSelectorRoomLayer;
    return engine::created(room, room->init(policy));
}

bool GameSelectorRoomLayer::init(GameRulePolicyProtocol* policy) {
    gameRulePolicy = policy;
    return init();
}

// The array is kept, not copied, and fillUp changes it, so the caller sees the added places and a
// moved banner. A null array gives an empty page.
void GameSelectorRoomLayer::setGameZones(GameZone* room, Array* zones) {
    roomGameZone = room;
    gameZones = zones;
    updateRoom();
}

// ---- Items

void GameSelectorRoomLayer::updateRoom() {
    removeChildNodes();
    createChildNodes();
    updateChildNodes();
}

void GameSelectorRoomLayer::removeChildNodes() {
    // The light stops first, while nodesWhichShouldGlowing still holds the icons that must be told
    // to stop.
    stopGlowingAnimation();
    nodesWhichShouldGlowing.clear();
    // The trigger node is a child as well and goes with the others, so initGlowingAnimation has to
    // make a new one.
    glowingAnimationTriggerNode = nullptr;
    removeAllChildren();
    gameItemLayers->removeAllObjects();
    bannerLayer = nullptr;
}

void GameSelectorRoomLayer::createChildNodes() {
    if (!gameZones)
        return;
    // Must come before the zones are read, since it may add places to gameZones and move the
    // banner.
    fillUp();
    const auto zones = zonesOf(gameZones);
    const auto* banner = bannerOf(zones);
    for (auto* zone : zones) {
        // Only the last banner zone gets a banner layer; an earlier one would become an ordinary
        // item.
        if (zone == banner) {
            bannerLayer = GameSelectorBanner::create();
            bannerLayer->setDelegate(this);
            addItem(bannerLayer, 2);
        } else {
            addItem(GameSelectorItemLayer::create(zone, gameRulePolicy.getInterface(), this), 1);
        }
    }
    engine::Director::sharedDirector()->getTouchDispatcher()->resortHandlers();
}

void GameSelectorRoomLayer::fillUp() const {
    // A snapshot from before the places are added. These go to the end of gameZones, so an index
    // found in the snapshot still fits the array further down.
    const auto zones = zonesOf(gameZones);
    const float weight = weightOf(zones);
    // Weight 0 gives three pairs, 1 and 1.5 give two, 2 to 3 give one, and from 3.5 on there are
    // none. For 2 it is 2 - floor(3 / 3) = 1. Places from an earlier run are still in the array
    // and are weighed too.
    const int pairs = weight < fullPage ? 2 - static_cast<int>(std::floor((2 * weight - 1) / 3)) : 0;
    for (int i = 0; i < 2 * pairs; ++i) {
        auto* place = GameZone::createZeroGame();
        // The odd places are the lower ones, so each directly follows the upper place whose column
        // it shares.
        place->setIsComplementary(i % 2 == 1);
        gameZones->addObject(place);
    }
    // The banner stands first or last.
    auto* banner = bannerOf(zones);
    const auto place = std::find(zones.begin(), zones.end(), banner);
    const auto firstGame = std::find_if_not(zones.begin(), zones.end(), isBanner);
    // A banner ahead of the first game stays there. Otherwise it moves behind the games and the
    // added places, even when it was the only zone.
    if (!banner || (firstGame != zones.end() && place < firstGame))
        return;
    gameZones->removeObjectAtIndex(static_cast<std::size_t>(place - zones.begin()));
    gameZones->addObject(banner);
}

void GameSelectorRoomLayer::addItem(Node* item, int zOrder) {
    addChild(item, zOrder);
    gameItemLayers->addObject(item);
}

void GameSelectorRoomLayer::updateChildNodes() {
    const Size own = getContentSize();
    // Without a size there is nothing to divide up; the items stay unplaced until updateRoom runs
    // with one.
    if (own == Size{})
        return;
    const auto& insets = getItemAreaInsets();
    const Point corner{insets.left, insets.bottom};
    const Size area{own.width - insets.left - insets.right, own.height - insets.bottom - insets.top};
    const IconSizes sizes(area);
    const auto items = gameItemLayers->all<BaseLayer>();
    // Width 0 marks a lower icon, which opens no column. The banner is no item layer and counts as
    // wide as an upright icon.
    const auto widthOf = [&](const BaseLayer* layer) {
        const auto* item = dynamic_cast<const GameSelectorItemLayer*>(layer);
        if (item && item->getGameZone()->getIsComplementary())
            return 0.0f;
        return !item || isVertical(item->getGameZone()) ? sizes.vertical.width : sizes.horizontal.width;
    };

    float used = 0;
    int columns = 0;
    for (const auto* layer : items) {
        used += widthOf(layer);
        columns += widthOf(layer) > 0;
    }
    // One gap per column, half of it before the first and half after the last. Four columns of 200
    // in an area of 1000 leave a gap of 50, so without an offset they begin 25, 275, 525 and 775
    // from the left inset. The 4 avoids a division by zero on a page without columns.
    const float gap = (area.width - used) / static_cast<float>(columns == 0 ? 4 : columns);
    float x = corner.x + gap / 2 - firstPageOffset;
    Point place;
    for (auto* layer : items) {
        const auto* item = dynamic_cast<GameSelectorItemLayer*>(layer);
        const float width = widthOf(layer);
        layer->setIgnoreAnchorPointForPosition(false);
        if (!item) {
            layer->setAnchorPoint(0.5f, 0.5f);
            // The banner grows by content size, not by scale, and keeps its left edge at x. With
            // upright icons 200 wide it gets 220 and takes 20 of the gap to its right.
            layer->setContentSize(sizes.vertical.width * 1.1f, sizes.vertical.height * 1.1f);
            layer->setPosition(x + layer->getContentSize().width / 2, corner.y + area.height / 2);
        } else {
            const bool upright = isVertical(item->getGameZone());
            const bool isLower = width == 0;
            // A lower icon reuses the x of the item placed before it, so it must follow its upper
            // one in the array; the banner leaves this place untouched. Upper flat icons are
            // raised to end level with upright ones: with heights of 300 and 140 they stand 160
            // above the bottom inset.
            place = {isLower ? place.x : x,
                     corner.y + (upright || isLower ? 0 : sizes.vertical.height - sizes.horizontal.height)};
            layer->setAnchorPoint(0, 0);
            layer->setPosition(place);
            layer->setScale(upright ? sizes.verticalScale : sizes.horizontalScale);
        }
        if (width > 0)
            x += gap + width;
    }
}

void GameSelectorRoomLayer::updateRoomIcons() {
    for (auto* item : gameItemLayers->all<GameSelectorItemLayer>())
        item->refreshGameZoneStatus();
}

void GameSelectorRoomLayer::updateTournamentsBadges() {
    for (auto* item : gameItemLayers->all<GameSelectorItemLayer>())
        item->showTournamentsBadgeIfNeedTo();
}

// ---- What items and banner tell

void GameSelectorRoomLayer::gameIconSelected(GameZone* zone, GameZoneStatus status, engine::Object*) {
    if (delegate)
        delegate->gameSelectorRoomLayerDidSelectGameZone(zone, status);
}

void GameSelectorRoomLayer::gameIconReceivedLongTouch(GameZone* zone) {
    if (delegate)
        delegate->gameSelectorRoomLayerLongTouch(zone);
}

void GameSelectorRoomLayer::gameSelectorBannerClicked(EventMessage* message) {
    if (delegate)
        delegate->gameSelectorRoomLayerBannerClicked(message);
}

// ---- The light

void GameSelectorRoomLayer::initGlowingAnimation() {
    if (!glowingAnimationTriggerNode) {
        auto* trigger = Node::create();
        addChild(trigger);
        glowingAnimationTriggerNode = trigger;
    }
    glowingAnimationTriggerNode->setPosition(0, 0);
    nodesWhichShouldGlowing.clear();
    // The positions are copied, so after another layout the light would still go by the old ones.
    for (auto* node : gameItemLayers->all<Node>())
        nodesWhichShouldGlowing.push_back({node, node->getPositionX()});
}

void GameSelectorRoomLayer::startGlowingAnimation(float) {
    if (!glowingAnimationTriggerNode)
        return;
    const Point end{getContentSize().width, glowingAnimationTriggerNode->getPositionY()};
    // The light crosses the page in the same time at any width: on a page 900 wide it is at 300
    // after half a second. It sets out from where the trigger stands, so without another
    // initGlowingAnimation a second sweep would begin at the right end.
    glowingAnimationTriggerNode->runAction(engine::Sequence::create(
        {engine::MoveTo::create(sweepSeconds, end),
         engine::CallFunction::create(this, &GameSelectorRoomLayer::onGlowingAnimation_Ended)}));
    schedule(&GameSelectorRoomLayer::onGlowingAnimation_Started, glowInterval);
}

void GameSelectorRoomLayer::onGlowingAnimation_Started(float) {
    if (!glowingAnimationTriggerNode)
        return;
    const float light = glowingAnimationTriggerNode->getPositionX();
    for (auto& glow : nodesWhichShouldGlowing) {
        auto* item = engine::cast<GameSelectorItemLayer>(glow.node.getObject());
        if (!item || glow.started || glow.x > light)
            continue;
        glow.started = true;
        // The remaining icons wait for the next tick. Both icons of a flat pair have the same x,
        // so it is the delay that makes the lower one follow visibly later.
        return item->startGlowingAnimation(item->getGameZone()->getIsComplementary() ? lowerIconDelay : 0);
    }
}

void GameSelectorRoomLayer::onGlowingAnimation_Ended() {
    unschedule(&GameSelectorRoomLayer::onGlowingAnimation_Started);
    for (auto& glow : nodesWhichShouldGlowing)
        glow.started = false;
}

void GameSelectorRoomLayer::stopGlowingAnimation() {
    // Has to be called here, because stopAllActions also drops the callback that would have ended
    // the sweep.
    onGlowingAnimation_Ended();
    if (glowingAnimationTriggerNode)
        glowingAnimationTriggerNode->stopAllActions();
    for (auto& glow : nodesWhichShouldGlowing)
        if (auto* item = engine::cast<GameSelectorItemLayer>(glow.node.getObject()))
            item->stopGlowingAnimation();
}
