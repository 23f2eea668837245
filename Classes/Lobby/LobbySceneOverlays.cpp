/*
 * Runs what lies over the lobby: the welcome layer, which serves as introduction and as features
 * panel, the tag with the time left of the VIP status, and the masks that point at a game. The
 * introduction, once closed, leads to the new player's mask, and closing that brings scrolling and
 * music back. Later a click on the tag slides the panel in and closing slides it out again.
 * isIntroShown decides which of the two ways a close takes, and showTopThreeLayer resets it, so
 * these steps depend on their order.
 */
#include "Classes/App/Analytics/VizidTracker.h"
#include "Classes/App/Analytics/VizidTracking.h"
#include "Classes/App/Device/DeviceManager.h"
#include "Classes/App/IocContainer.h"
#include "Classes/App/Player/CurrentSessionDataService.h"
#include "Classes/App/TargetAppUtils.h"
#include "Classes/Features/BoosterMultiplier/BoosterGameMaskLayers.h"
#include "Classes/Features/BoosterMultiplier/MissionEntity.h"
#include "Classes/Features/Promotions/PromotionsSchemeHandler.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/Features/VIPStatus/LobbyTimerTag.h"
#include "Classes/Features/VIPStatus/NPETopThreeLayer.h"
#include "Classes/Lobby/GameSelector/GameSelectorItemLayer.h"
#include "Classes/Lobby/GameSelector/GameSelectorLayer.h"
#include "Classes/Lobby/LobbySceneLayer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

// What lies over the lobby: the VIP status of new players, and masks that point at a game.

using engine::MoveTo;
using engine::Node;
using engine::Point;
using engine::Sequence;
using engine::String;

// Introduction is one above Overlay, so the welcome layer covers the tag and the masks.
enum Order { Overlay = 15000, Introduction };

static VIPStatusController* vipStatus() {
    return locator()->getControllers()->getVIPStatusController();
}

/// Beside a notch the panel and the tag stand further to the right.
static float besideNotch() {
    return locator()->getDeviceManager()->getDeviceInset() ? 70 : 0;
}

// ---- The introduction to the VIP status

void LobbySceneLayer::createWelcomeLayer() {
    // At most one welcome layer is held at a time, whether for the introduction or the panel.
    // Creation may fail, so both callers test the pointer again.
    if (welcomeLayer)
        return;
    if (auto* layer = NPEWelcomeLayer::create(this)) {
        addChild(layer, Introduction);
        welcomeLayer = layer;
    }
}

void LobbySceneLayer::showVIPWelcomeLayer() {
    createWelcomeLayer();
    // The layer is tested first, so a failed creation doesn't use up the flag and a later call can
    // still start the introduction.
    if (!welcomeLayer || std::exchange(isIntroStarted, true))
        return;
    welcomeLayer->showIntro();
    // From here on a close means the end of the introduction, not of the panel.
    isIntroShown = true;
}

void LobbySceneLayer::showVIPShowFeaturesLayer(engine::Object*) {
    constexpr float seconds = 1;
    createWelcomeLayer();
    if (!welcomeLayer)
        return;
    welcomeLayer->showBuyCoinsTicker();
    const Point place = welcomeLayer->getPosition();
    const float width = welcomeLayer->getContentSize().width;
    // Starts one width to the left of its place and slides back to it. At place 0 with a width of
    // 400 it runs from -400 to 0, while the tag beside a notch runs from 70 to 470 and so stays at
    // the panel's edge.
    welcomeLayer->setPositionX(place.x - width);
    welcomeLayer->runAction(MoveTo::create(seconds, place));
    if (!timerContentLayer)
        return;
    // Ends a slide that setVIPCounterVisible may have begun, which would pull the tag to another
    // place.
    timerContentLayer->stopAllActions();
    timerContentLayer->setPositionX(besideNotch());
    timerContentLayer->runAction(MoveTo::create(seconds, Point{besideNotch() + width, timerTag->getPositionY()}));
}

// Also called by the coins and sale buttons and by VIPStatusFinished, so each of them may end the
// introduction and bring up the mask.
void LobbySceneLayer::onNPEWelcomeLayer_CloseClicked() {
    if (isIntroShown)
        closeWelcomeIntro();
    else
        closeFeaturesPanel();
}

void LobbySceneLayer::closeWelcomeIntro() {
    constexpr double seconds = 1;
    // Noted before the player is updated, so the update comes after the change.
    vipStatus()->welcomeMessageWasShown();
    auto* players = locator()->getActivePlayerService();
    players->updateActivePlayer(players->getActivePlayer(), false);
    if (welcomeLayer)
        welcomeLayer->runAction(Sequence::create({engine::DelayTime::create(seconds), engine::RemoveSelf::create()}));
    // The layer stays a child until its action removes it after a second. Dropping the pointer now
    // lets createWelcomeLayer make a new one in the meantime.
    welcomeLayer = nullptr;  // the tag brings a new one
    scheduleOnce(&LobbySceneLayer::loopPopups, seconds);
    // Comes at once, under the layer that is still there for a second, and clears the
    // introduction's flags.
    showTopThreeLayer(MaskKind::NewPlayer);
}

void LobbySceneLayer::closeFeaturesPanel() {
    constexpr float seconds = 1;
    // Back to x = 0, where setVIPCounterVisible also puts a visible tag.
    if (timerContentLayer)
        timerContentLayer->runAction(MoveTo::create(seconds, Point{0, timerTag->getPositionY()}));
    if (welcomeLayer) {
        const Point place = welcomeLayer->getPosition();
        // Goes out by its own width and the room beside a notch: from 0 with a width of 400 to
        // -470, or to -400 without a notch.
        const float hidden = place.x - welcomeLayer->getContentSize().width - besideNotch();
        welcomeLayer->runAction(
            Sequence::create({MoveTo::create(seconds, Point{hidden, place.y}), engine::RemoveSelf::create()}));
        welcomeLayer = nullptr;
    }
    locator()->getVizidTracker()->trackVipEventName("vip_pannel_click");
}

void LobbySceneLayer::onNPEWelcomeLayer_ByCoinsClicked() {
    onNPEWelcomeLayer_CloseClicked();
    showPaymentPage();
}

void LobbySceneLayer::onNPEWelcomeLayer_SaleClicked(Product* product) {
    onNPEWelcomeLayer_CloseClicked();
    // The panel closes even without a product; there is just nothing to buy then.
    if (!product)
        return;
    auto* purchases = locator()->getPurchaseTransactionManager();
    purchases->add(product);
    purchases->addObsever(this);
}

void LobbySceneLayer::VIPStatusFinished() {
    TopInformationBarSceneLayer::VIPStatusFinished();
    // Closes through the usual way, so an introduction still open is noted as shown and followed
    // by its mask.
    if (welcomeLayer)
        onNPEWelcomeLayer_CloseClicked();
    setVIPCounterVisible(false, 0);
}

void LobbySceneLayer::showVIPStatusPopup(VIPStatusPopupType type, EventMessage* message, Product* product) {
    constexpr double delay = 0.3;
    const auto* promotions = locator()->getPromotionsSchemeHandler();
    // While a gift, a coupon or the special bonus is being dealt with the popup is dropped, and
    // the counter isn't scheduled either.
    if (promotions->isHandlingGift() || promotions->isHandlingCoupon() ||
        locator()->getCurrentSessionDataService()->isOnSpecialBonus())
        return;
    TopInformationBarSceneLayer::showVIPStatusPopup(type, message, product);
    scheduleOnce(&LobbySceneLayer::showVIPCounterLater, delay);
}

// ---- The time that is left of it

bool LobbySceneLayer::showVIPCounterIfNeedTo() {
    // The base decides whether the counter is due; the tag follows that answer both ways, so a
    // call can hide it too.
    const bool isDue = TopInformationBarSceneLayer::showVIPCounterIfNeedTo();
    setVIPCounterVisible(isDue, 0);
    return isDue;
}

void LobbySceneLayer::setVIPCounterVisible(bool visible, float delay) {
    constexpr float width = 120, seconds = 0.5f;
    const auto* device = locator()->getDeviceManager();
    const float inset =
        device->getDeviceInset() ? device->getDeviceGlobalScale() * device->getDeviceInsetRect().origin.x : 0;
    // Made on the first showing and only when there is a GUI to hold it. A call that hides never
    // creates it. It begins at -120, so that the first showing slides it in.
    if (visible && !timerTag && isGUICreated()) {
        timerTag = LobbyTimerTag::create();
        auto* holder = engine::Layer::create();
        holder->addChild(timerTag);
        holder->setPositionX(-width);
        addChild(holder, Overlay);
        timerContentLayer = holder;
        // Beside a notch the tag shrinks with the device's scale and moves inward, on top of what
        // its holder does.
        if (device->getDeviceInset()) {
            timerTag->setScale(timerTag->getScale() * device->getDeviceGlobalScale());
            timerTag->setPositionX(inset + getPositionX());
        }
        timerTag->setTarget(this, &LobbySceneLayer::showVIPShowFeaturesLayer);
        CCBUtils::runTimeline(timerTag, String::create("Default Timeline"), false);
    }
    if (!timerTag || !timerContentLayer)
        return;
    // Refreshed on every call, so showing a tag that already stands also corrects its time.
    timerTag->setSecondsLeft(vipStatus()->getVIPSecondsLeft());
    // A slide still waiting for its delay would otherwise run against the new one.
    timerContentLayer->stopAllActions();
    // Hidden means fully past the edge, inset included: a tag scale of 0.8 and an inset of 35.2
    // give -96 - 35.2 = -131.2. Without an inset and at scale 1 it is -120.
    const float x = visible ? 0 : -width * timerTag->getScale() - inset;
    timerContentLayer->runAction(
        Sequence::create({engine::DelayTime::create(delay), MoveTo::create(seconds, Point{x, 0})}));
}

// ---- Masks

BaseFeaturedGameMaskLayer* LobbySceneLayer::createMask(MaskKind kind) {
    switch (kind) {
        case MaskKind::NewPlayer:
            return NPETopThreeLayer::create();
        case MaskKind::ExtraWins:
            return BoosterExtraWinsLayer::create();
        case MaskKind::LevelUp:
            return BoosterLevelUpLayer::create();
    }
    // Reached for a value outside the enumeration; showTopThreeLayer then shows no mask.
    return nullptr;
}

static BoosterMultiplier::Model::Mission* firstMission() {
    return locator()->getControllers()->getBoosterMultiplierController()->getFirstMission();
}

void LobbySceneLayer::showTopThreeLayer(MaskKind kind) {
    constexpr double delay = 1;
    // Kept for the dismissal, which picks its tracking event by it.
    maskKind = kind;
    isIntroStarted = isIntroShown = false;
    // Two masks never stand together; an earlier one goes without being tracked as closed.
    if (topThreeLayer)
        topThreeLayer->removeFromParent();
    auto* mask = createMask(kind);
    topThreeLayer = mask;
    if (!mask)
        return;
    // The games' scale, set before the mask is moved, since its centre is measured as it appears.
    if (getGamesNode())
        mask->setScale(getGamesNode()->getScale());
    // Must be a child before moveMaskToThirdGame, which compares places in the lobby's own space.
    addChild(mask, Overlay);
    if (auto* pages = getPages())
        pages->switchToRoom(0, false);
    moveMaskToThirdGame();
    if (games)
        games->setScrollEnabled(false);
    mask->setActionDelegate(this, &LobbySceneLayer::dissmissTopThreeAction);
    scheduleOnce(&LobbySceneLayer::startMaskAnimation, delay);
    if (kind == MaskKind::NewPlayer) {
        locator()->getVizidTracker()->trackVipEventName("newplayer_gamesmask_show");
    } else {
        VizidTracking::Booster::Mission::trackFeaturedGameMaskShow(firstMission());
        SettingsManager::setBoosterMaskShown(true);
    }
}

void LobbySceneLayer::startMaskAnimation(float) {
    // The mask may have been dismissed during the second before this runs.
    if (topThreeLayer)
        topThreeLayer->startAnimation();
}

/// On a first page of four games to the third, when it has an upright icon; else to the page's last upright one.
void LobbySceneLayer::moveMaskToThirdGame() {
    constexpr unsigned gamesOnPage = 4, third = 2;
    // With another kind of collection, or no first page, the items are null and the mask stays
    // where it was created.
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
    // No break, so the last match wins: on a page of five with upright icons at 0, 1 and 3 it is
    // the one at 3. If none is upright, the test below gives up.
    if (!isUpright(item) && items)
        for (const auto* game : items->all<GameSelectorItemLayer>())
            if (isUpright(game))
                item = game;
    const auto* centre = topThreeLayer->getCenterNode();
    if (!isUpright(item) || !centre)
        return;
    const auto middleOf = [this](const Node* node) {
        const engine::Rect rect = NodeUtils::getWorldRect(node);
        return convertToNodeSpace({rect.origin.x + rect.size.width / 2, rect.origin.y + rect.size.height / 2});
    };
    // Moves the mask by the distance between the two middles: with the game at 520 and the mask's
    // centre at 300 it goes 220 to the right. Both are in the lobby's space, as is the position of
    // its child.
    topThreeLayer->setPosition(topThreeLayer->getPosition() + middleOf(item) - middleOf(centre));
}

void LobbySceneLayer::dissmissTopThreeAction() {
    if (maskKind == MaskKind::NewPlayer)
        locator()->getVizidTracker()->trackVipEventName("newplayer_gamesmask_close");
    else
        VizidTracking::Booster::Mission::trackFeaturedGameMaskClose(firstMission());
    // Undoes what showTopThreeLayer did to the scrolling.
    if (games)
        games->setScrollEnabled(true);
    if (auto* mask = topThreeLayer.getObject()) {
        mask->stopAllActions();
        mask->removeFromParent();
    }
    topThreeLayer = nullptr;
    // A new player hears the music from here on, as returnToLastGames leaves it off while the
    // welcome is due.
    playBackgroundMusic();
}

void LobbySceneLayer::onMissionStarted(BoosterMultiplier::Logic::MissionEntity* mission) {
    using BoosterMultiplier::Model::MissionType;
    // The popup call stands last because it acts as well as answers: it is tried only for a
    // mission that arrives while the lobby is in the running scene. When it returns true no mask
    // follows, nor does one for other mission types.
    if (!mission || !isInRunningScene() || TargetAppUtils::presentMiniLobbyPopupLayer(mission, this))
        return;
    if (mission->getModel()->getType() == MissionType::LevelUp)
        showTopThreeLayer(MaskKind::LevelUp);
    else if (mission->getModel()->getType() == MissionType::ExtraWins)
        showTopThreeLayer(MaskKind::ExtraWins);
}
