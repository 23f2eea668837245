/*
 * Puts a mask over the lobby's first page of games, moves it onto one of them and stops the games
 * from scrolling until it is dismissed. A mask comes from a direct call or from the start of a
 * booster mission, for which this node listens to the controller. Showing adds the mask to this
 * node's parent, lines it up and starts its animation a little later; dismissing undoes this and
 * runs the callback. The kind of mask is remembered in between, so that the closing is tracked as
 * the same kind as the showing.
 */
#include "Classes/Lobby/FeaturedGameMasks.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/BoosterMultiplier/BoosterGameMaskLayers.h"
#include "Classes/Features/BoosterMultiplier/MissionEntity.h"
#include "Classes/Features/VIPStatus/NPETopThreeLayer.h"
#include "Classes/Lobby/GameSelector/GameSelectorItemLayer.h"
#include "Classes/Lobby/GameSelector/GameSelectorLayer.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"

using engine::Node;

bool FeaturedGameMasks::init(GameIconsCollection* newGames, AbstractVoidDelegate0* newCallback) {
    games = newGames;
    callback = newCallback;
    locator()->getControllers()->getBoosterMultiplierController()->addListener(this);
    return true;
}

static BaseFeaturedGameMaskLayer* createMask(FeaturedGameMasks::MaskKind kind) {
    switch (kind) {
        case FeaturedGameMasks::MaskKind::NewPlayer:
            return NPETopThreeLayer::create();
        case FeaturedGameMasks::MaskKind::ExtraWins:
            return BoosterExtraWinsLayer::create();
        case FeaturedGameMasks::MaskKind::LevelUp:
            return BoosterLevelUpLayer::create();
    }
    return nullptr;
}

static BoosterMultiplier::Model::Mission* firstMission() {
    return locator()->getControllers()->getBoosterMultiplierController()->getFirstMission();
}

void FeaturedGameMasks::showTopThreeLayer(MaskKind kind) {
    constexpr double delay = 1;
    constexpr int order = 15000;
    maskKind = kind;
    // The old mask goes without dissmissTopThreeAction, so its closing isn't tracked and the
    // callback doesn't run.
    if (topThreeLayer)
        topThreeLayer->removeFromParent();
    // The mask becomes a sibling of this node, so nothing can be shown before this node has a
    // parent. The weak member is then null and isShown gives false.
    auto* mask = getParent() ? createMask(kind) : nullptr;
    topThreeLayer = mask;
    if (!mask)
        return;
    if (const auto* node = dynamic_cast<Node*>(games.getInterface()))
        mask->setScale(node->getScale());
    getParent()->addChild(mask, order);
    // The first page has to be in place before the mask is moved, as moveMaskToThirdGame measures
    // the icons in cell 0.
    if (auto* pages = dynamic_cast<GameIconsPageableCollection*>(games.getInterface()))
        pages->switchToRoom(0, false);
    moveMaskToThirdGame();
    if (games)
        games->setScrollEnabled(false);
    mask->setActionDelegate(this, &FeaturedGameMasks::dissmissTopThreeAction);
    scheduleOnce(&FeaturedGameMasks::startMaskAnimation, delay);
    if (kind == MaskKind::NewPlayer) {
        locator()->getVizidTracker()->trackVipEventName("newplayer_gamesmask_show");
    } else {
        VizidTracking::Booster::Mission::trackFeaturedGameMaskShow(firstMission());
        SettingsManager::setBoosterMaskShown(true);
    }
}

void FeaturedGameMasks::startMaskAnimation(float) {
    // The mask may have been dismissed during the delay.
    if (topThreeLayer)
        topThreeLayer->startAnimation();
}

/// On a first page of four games to the third, when it has an upright icon; else to the page's last upright one.
void FeaturedGameMasks::moveMaskToThirdGame() {
    constexpr unsigned gamesOnPage = 4, third = 2;
    const auto* selector = dynamic_cast<GameSelectorLayer*>(games.getInterface());
    const auto* room =
        selector ? dynamic_cast<GameSelectorRoomLayer*>(selector->getTableView()->cellAtIndex(0)) : nullptr;
    const auto* items = room ? room->getGameItemLayers() : nullptr;
    const auto isUpright = [](const GameSelectorItemLayer* game) {
        return game && game->getGameZone() && game->getGameZone()->getZoneId() > 0 &&
               game->getIconType() == GameZone_IconType::Vertical;
    };
    const GameSelectorItemLayer* item =
        items && items->count() == gamesOnPage ? items->at<GameSelectorItemLayer>(third) : nullptr;
    // The loop runs on after a match, so the last upright icon wins: on a page of three with
    // upright icons at 0 and 1, it is 1.
    if (!isUpright(item) && items)
        for (const auto* game : items->all<GameSelectorItemLayer>())
            if (isUpright(game))
                item = game;
    const auto* centre = topThreeLayer->getCenterNode();
    // With no upright icon, or no centre node in the mask, the mask stays where it was created.
    if (!isUpright(item) || !centre)
        return;
    const auto middleOf = [this](const Node* node) {
        const engine::Rect rect = NodeUtils::getWorldRect(node);
        return convertToNodeSpace({rect.origin.x + rect.size.width / 2, rect.origin.y + rect.size.height / 2});
    };
    // Both middles are in this node's space, so its own offset cancels out and just their distance
    // counts. With the mask's centre at (400, 300) and the icon's at (520, 260), the mask moves by
    // (120, -40).
    topThreeLayer->setPosition(topThreeLayer->getPosition() + middleOf(item) - middleOf(centre));
}

void FeaturedGameMasks::dissmissTopThreeAction() {
    if (maskKind == MaskKind::NewPlayer)
        locator()->getVizidTracker()->trackVipEventName("newplayer_gamesmask_close");
    else
        VizidTracking::Booster::Mission::trackFeaturedGameMaskClose(firstMission());
    if (games)
        games->setScrollEnabled(true);
    if (auto* mask = topThreeLayer.getObject()) {
        mask->stopAllActions();
        mask->removeFromParent();
    }
    topThreeLayer = nullptr;
    // Runs last, when the games scroll again and isShown is already false.
    callback->execute();
}

void FeaturedGameMasks::onMissionStarted(BoosterMultiplier::Logic::MissionEntity* mission) {
    using BoosterMultiplier::Model::MissionType;
    // The mini lobby is tried only for a mission that arrives while this node is running. If it
    // takes the mission, no mask is shown; missions of other types than the two below get none
    // either.
    if (!mission || !isRunning() || TargetAppUtils::presentMiniLobbyPopupLayer(mission, this))
        return;
    if (mission->getModel()->getType() == MissionType::LevelUp)
        showTopThreeLayer(MaskKind::LevelUp);
    else if (mission->getModel()->getType() == MissionType::ExtraWins)
        showTopThreeLayer(MaskKind::ExtraWins);
}
