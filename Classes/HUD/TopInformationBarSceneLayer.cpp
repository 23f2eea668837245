/*
 * Keeps the top bar on a screen and hangs other things around it: banners, level details, a menu,
 * an icon for advertisement coins, VIP popups and the jackpot winner. createGUI makes the bar and
 * registers for advertisement news, while onEnter and onExit add and remove the jackpot and VIP
 * listeners as a pair. The other nodes are made on first use and remembered in weak pointers,
 * since the node tree owns them. Coins for an advertisement take several steps: the icon is added
 * hidden, the answer about videos shows it, a press loads a video, and its callback settles the
 * reward.
 */
#include "Classes/HUD/TopInformationBarSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/BoosterMultiplier/LevelUpBadge.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/Jackpots/JackpotManager.h"
#include "Classes/Features/Jackpots/JackpotWinnerLayer.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/NodeControllers/LevelNodeController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/EventTickerLayer.h"
#include "Classes/GUI/Widgets/EventTickersStackNode.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/HUD/FreeCoinsIconLayer.h"
#include "Classes/HUD/LevelInfoLayer.h"
#include "Classes/HUD/TopBarMenuLayer.h"
#include "Classes/HUD/TopInfoBarLayer.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Messages/DynamicAdService.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Server/AdRewards.h"
#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Files/FileUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"

namespace Ads = VizidTracking::AdMonetization;
using engine::Array;
using engine::String;

static constexpr float secondsBetweenGlows = 6;

static DynamicAdService* adService() {
    return locator()->getDynamicAdService();
}

static VIPStatusController* vipStatus() {
    return locator()->getControllers()->getVIPStatusController();
}

TopInformationBarSceneLayer::TopInformationBarSceneLayer() {
    setKeypadEnabled(true);
}

TopInformationBarSceneLayer::~TopInformationBarSceneLayer() = default;

Array* TopInformationBarSceneLayer::getAtlasDescriptorTags() const {
    return Array::create({String::create("topInformationBar"), String::create("top_bar_promotions"),
                          String::create("game_hud_top_bar")});
}

// ---- The GUI

void TopInformationBarSceneLayer::createGUI() {
    // A screen opts out by overriding shouldCreateTopInfoBarLayer; getTopInfoBarLayer then gives
    // null, and the methods here have to cope with that.
    if (auto* bar = shouldCreateTopInfoBarLayer() ? TopInfoBarLayer::create() : nullptr) {
        setTopInfoBarLayer(bar);
        addChild(bar, getInfoBarZOrder());
        bar->fillHUDController(getHUDController());
        // Comes after fillHUDController, so that the bar's elements are already in the HUD
        // controller when the callbacks are bound.
        bindHUDCallbacks();
    }
    adService()->setDynamicAdServiceDelegate(this);
    const auto* device = locator()->getDeviceManager();
    // The scale is a divisor below, so zero and negative values have to leave here.
    if (!device->getDeviceInset() || device->getDeviceGlobalScale() <= 0)
        return;
    setScale(device->getDeviceGlobalScale());
    // The whole layer has just been scaled, and dividing cancels that for the bar's offset: at
    // scale 0.8 a y of 400 becomes 500, and 500 * 0.8 is 400 again.
    if (getTopInfoBarLayer())
        getTopInfoBarLayer()->setPositionY(getTopInfoBarLayer()->getPositionY() / device->getDeviceGlobalScale());
}

void TopInformationBarSceneLayer::deleteGUI() {
    removeAllChildren();
}

void TopInformationBarSceneLayer::onEnter() {
    HUDHandlerSceneLayer::onEnter();
    // The getter creates the stack when there is none, so it exists from the first time the screen
    // is entered.
    getEventTickersStack()->resume();
    locator()->getJackpotManager()->addObserver(this);
    vipStatus()->addListener(this);
}

void TopInformationBarSceneLayer::onEnterTransitionDidFinish() {
    HUDHandlerSceneLayer::onEnterTransitionDidFinish();
    startGlowingAnimation(0);
    // The result isn't used here; the method is virtual, so the call gives a derived screen its
    // moment to act.
    showVIPCounterIfNeedTo();
}

void TopInformationBarSceneLayer::onExit() {
    // Undoes onEnter. A listener added there must be removed here, or it would be told of events
    // after the screen has left.
    locator()->getJackpotManager()->removeObserver(this);
    vipStatus()->removeListener(this);
    stopGlowingAnimation();
    HUDHandlerSceneLayer::onExit();
}

// ---- The bar

TopInfoBarLayer* TopInformationBarSceneLayer::getTopInfoBarLayer() const {
    return topInfoBarLayer;
}

// Stores only a weak pointer. Adding the bar as a child, which keeps it alive, is a separate step,
// as in createGUI.
void TopInformationBarSceneLayer::setTopInfoBarLayer(TopInfoBarLayer* bar) {
    topInfoBarLayer = bar;
}

void TopInformationBarSceneLayer::setTopInfoBarLayerVisible(bool visible) {
    if (topInfoBarLayer)
        topInfoBarLayer->setVisible(visible);
}

float TopInformationBarSceneLayer::getTopBarHeight() const {
    // Without a bar its height is estimated as 76 parts in 640 of the window: a window 768 high
    // gives 91.2.
    return topInfoBarLayer ? topInfoBarLayer->getBarHeight()
                           : engine::Director::sharedDirector()->getWinSize().height * 76 / 640;
}

engine::Rect TopInformationBarSceneLayer::getXPBarDestinationRect() const {
    constexpr float side = 28;
    // The level element knows its own place. The values below stand in when there is none: a
    // square of 28 units times this layer's scale, at half the width and 95 percent of the height,
    // so (500, 608) for a content size of 1000 by 640.
    if (const auto* level = getHUDController()->getLevelNodeController())
        return level->getXPBarDestinationRect();
    return {convertToWorldSpace({0.5f * getContentSize().width, 0.95f * getContentSize().height}),
            {side * getScaleX(), side * getScaleY()}};
}

void TopInformationBarSceneLayer::onCollectedCoinArrived(CollectedCoinsAnimationLayer* layer, int index) {
    auto* players = locator()->getActivePlayerService();
    // Only the coin with index 0 gets past this line. The amount added below is the total, so
    // letting each coin through would add it many times.
    if (index > 0 || !players->getActivePlayer())
        return;
    // The change is made on a copy, which is then handed to the service as the new player. With
    // 1000 credits and a change of 250 the copy holds 1250.
    auto* player = players->getActivePlayer()->copy();
    player->setCredits(player->getCredits() + layer->getTotalBalanceChange());
    players->updateActivePlayer(player, false);
}

EventTickersStackNode* TopInformationBarSceneLayer::getEventTickersStack() {
    if (eventTickersStack)
        return eventTickersStack;
    auto* stack = EventTickersStackNode::create(this);
    stack->setContentSize(getContentSize());
    stack->setTopBarHeight(getTopBarHeight());
    // One order below the bar, 199 for the default of 200, so that banners come out from behind
    // it.
    addChild(stack, getInfoBarZOrder() - 1);
    eventTickersStack = stack;
    return stack;
}

void TopInformationBarSceneLayer::showTicker(TickerEvent* event, String* couponName, String* atlasTag) {
    getEventTickersStack()->showTicker(event, couponName, atlasTag, DELEGATE(this, tickerButtonClicked));
}

// Virtual, so a screen can react to the press; this version only logs, and prints a placeholder
// for a missing coupon.
void TopInformationBarSceneLayer::tickerButtonClicked(String* couponName, TickerEvent*) {
    engine::log("Ticker button clicked: %s", couponName ? couponName->getCString() : "(null)");
}

void TopInformationBarSceneLayer::setBoosterBadgeVisible(const EventTickerLayer* ticker, bool visible) {
    const auto* event = ticker->getTickerEvent();
    auto* badge = topInfoBarLayer ? topInfoBarLayer->getBoosterMultiplierLevelUpController() : nullptr;
    // Only banners for a cleared level touch the badge. Without a bar, a badge or an event nothing
    // changes.
    if (badge && event && event->getReasonType() == TickerEventType::LevelCleared)
        badge->setBadgeVisible(visible);
}

// ---- What drops from it

BaseBarInfoLayer* TopInformationBarSceneLayer::getLevelInfoLayer() {
    auto* bar = topInfoBarLayer ? topInfoBarLayer->getMainNode() : nullptr;
    // Without a bar there is no parent for a new layer, so the result can be null.
    if (levelInfoLayer || !bar)
        return levelInfoLayer;
    // The display point is in this layer's coordinates, but the new layer becomes a child of the
    // bar's main node, so the point travels through world space.
    const engine::Point place = bar->convertToNodeSpace(convertToWorldSpace(getLevelInfoLayerDisplayPoint()));
    if (auto* layer = LevelInfoLayer::create(LevelInfoLayerMode::HoverWindow, place)) {
        bar->addChild(layer);
        levelInfoLayer = layer;
    }
    return levelInfoLayer;
}

BaseBarInfoLayer* TopInformationBarSceneLayer::getMenuLayer() {
    constexpr int belowTheBar = -5;
    auto* bar = topInfoBarLayer ? topInfoBarLayer->getMainNode() : nullptr;
    if (menuLayer || !bar)
        return menuLayer;
    if (auto* layer = TopBarMenuLayer::create()) {
        layer->setPosition(bar->convertToNodeSpace(convertToWorldSpace(getMenuLayerDisplayPoint())));
        // The negative order puts the menu behind its siblings of order zero and above, so it
        // seems to come from under the bar.
        bar->addChild(layer, belowTheBar);
        // Screens with an inset get the menu moved by (-50, -25), in the main node's units, from
        // the place set above.
        if (locator()->getDeviceManager()->getDeviceInset())
            layer->setPosition(layer->getPosition() + engine::Point{-50, -25});
        menuLayer = layer;
    }
    return menuLayer;
}

// ---- Coins for watching an advertisement

FreeCoinsIconLayer* TopInformationBarSceneLayer::getFreeCoinsIconLayer() const {
    return freeCoinsIcon;
}

void TopInformationBarSceneLayer::addFreeCoinsIcon(bool isLobby) {
    constexpr int order = 1000;
    auto* message = adService()->getFloatingIconMessage();
    const auto* picture =
        message ? locator()->getFilesManager()->getDynamicPopupImagePath(message->getTemplatePath()) : nullptr;
    // An icon needs an offer and a picture that is already on the disk, and a second call doesn't
    // add a second one.
    if (!freeCoinsIcon && picture && FileUtils::doesFileExistAtPath(picture)) {
        auto* icon = FreeCoinsIconLayer::create(message, isLobby, this);
        // Hidden until hasInterstitialAd has said that there is a video.
        icon->setVisible(false);
        addChild(icon, order);
        freeCoinsIcon = icon;
    }
    // Asked even when no icon was added; the answer is stored and used by later updates.
    locator()->getSocialService()->checkVideoAds(false, this, &TopInformationBarSceneLayer::hasInterstitialAd);
}

void TopInformationBarSceneLayer::hasInterstitialAd(bool available) {
    // Stored first, because updateFreeCoinsIcon reads it.
    freeCoinsAdAvailable = available;
    if (available) {
        updateFreeCoinsIcon();
        if (adService()->isActive())
            Ads::trackMonetizationEvent("Show", adService()->getFloatingIconMessage());
        return;
    }
    if (freeCoinsIcon)
        freeCoinsIcon->setVisible(false);
    engine::log("Ads: no free icon ad available");
}

void TopInformationBarSceneLayer::updateFreeCoinsIcon() {
    // Both conditions must hold: an active service without a video hides the icon, and so does a
    // video without an active service.
    if (!shouldIgnoreCurrentFloatingIconMessage() && freeCoinsIcon)
        freeCoinsIcon->setVisible(adService()->isActive() && freeCoinsAdAvailable);
}

void TopInformationBarSceneLayer::onDynamicAdFloatingIconEnds(EventMessage* message) {
    Ads::trackMonetizationEvent("Cancel", message);
    updateFreeCoinsIcon();
}

void TopInformationBarSceneLayer::didSelectFreeCoinsAd(engine::Node* button) {
    // Remembered because videoAdDidShown starts the coin animation from this node once the video
    // is over.
    freeCoinsAdButton = button;
    const auto* message = adService()->getFloatingIconMessage();
    if (message && message->getData())
        locator()->getSocialService()->loadVideoAds(false, message->getData()->getInternalToken(), this,
                                                    &TopInformationBarSceneLayer::videoAdDidShown);
}

void TopInformationBarSceneLayer::videoAdDidShown(bool shown, bool, String*, String*, String*, String* start,
                                                  String* end) {
    // The strong pointer keeps the message while its data, a plain pointer, is in use.
    const StrongPointer<EventMessage> message = adService()->getFloatingIconMessage();
    const auto* data = message ? message->getData() : nullptr;
    if (!data || !shown)
        return;
    AdRewards::shared()->settle(data);
    // The settlement above doesn't depend on the icon. Only the animation, its event and the
    // tidying up need the icon and the pressed button to be there still.
    if (!freeCoinsIcon || !freeCoinsAdButton)
        return;
    Ads::trackMonetizationTimeEvent("Completed", message, start, end);
    const RewardProtocol reward(RewardProtocol::getRewardTypeFromString(data->getRewardType()), data->getRewardValue());
    // Must come before the icon is removed, since the coins start at its button.
    locator()->getGUIManager()->presentOverlayBalanceAnimation(
        freeCoinsAdButton, static_cast<double>(reward.getTotalRewardValue(true)), {.playSound = true});
    adService()->floatingIconDone();
    freeCoinsAdButton = nullptr;
    freeCoinsIcon->removeFromParent();
    // With the pointer empty, addFreeCoinsIcon can make an icon for the next offer.
    freeCoinsIcon = nullptr;
}

// ---- The VIP status of new players

bool TopInformationBarSceneLayer::showVIPCounterIfNeedTo() {
    return vipStatus()->isVIPStatusActive();
}

void TopInformationBarSceneLayer::showVIPStatusPopup(VIPStatusPopupType type, EventMessage* message, Product* product) {
    auto* session = locator()->getCurrentSessionDataService();
    auto* screen = locator()->getGUIManager();
    // Gives way to a dynamic popup and to the special bonus. The pending popup isn't cleared on
    // this path, so it can be asked for again.
    if (locator()->getControllers()->getDynamicPopupsController()->isDisplayed() || session->isOnSpecialBonus())
        return;
    bool isShown = false;
    switch (type) {
        case VIPStatusPopupType::End:
            isShown = screen->presentVipExpirationEndsPopupLayer(this);
            session->setVIPEndMessageShown(true);
            break;
        case VIPStatusPopupType::PaidExtension:
            isShown = screen->presentVipExtendOfferPopupLayer(message, product, this);
            session->setVIPPaidExtentionMessageShown(true);
            break;
        case VIPStatusPopupType::FreeExtension:
            isShown = screen->presentVipExtendFreePopupLayer(product, this);
            session->setVIPFreeExtentionMessageShown(true);
            break;
        case VIPStatusPopupType::None:
            break;
    }
    session->setOnVIPPopup(isShown);  // until it closes
    vipStatus()->clearPendingPoup();
}

void TopInformationBarSceneLayer::showVIPExtentionPopupIfNeedTo() {
    vipStatus()->showExtentionPopupIfNeedTo();
}

// Like the two handlers below, takes back the session's flag that showVIPStatusPopup set when its
// popup appeared.
void TopInformationBarSceneLayer::onVIPExpirationEndsClicked() {
    locator()->getGUIManager()->presentStatusLevelPopupLayer(false);
    locator()->getCurrentSessionDataService()->setOnVIPPopup(false);
}

void TopInformationBarSceneLayer::onVIPExtendFreeBtnClicked() {
    locator()->getCurrentSessionDataService()->setOnVIPPopup(false);
}

void TopInformationBarSceneLayer::onVIPExtendOfferBntClicked() {
    locator()->getCurrentSessionDataService()->setOnVIPPopup(false);
}

// ---- Jackpots

JackpotWinnerLayer* TopInformationBarSceneLayer::getJackpotWinnerLayer() {
    constexpr float barHeight = 76;
    if (jackpotWinnerLayer)
        return jackpotWinnerLayer;
    auto* layer = JackpotWinnerLayer::create();
    if (!layer)
        return nullptr;
    const float designHeight = locator()->getDeviceTypeRulePolicy()->isTablet() ? 768 : 640;
    // The layout is drawn for a height of 768 on tablets and 640 elsewhere. On a phone with a
    // content height of 960 the scale is 1.5, and a layer 100 high is placed at y = 1.5 * (640 -
    // 76 - 100) = 696, which leaves room for the bar above it.
    const float scale = getContentSize().height / designHeight;
    layer->setDelegate(this);
    layer->setScale(scale);
    layer->setPosition(0.7f * getContentSize().width,
                       scale * (designHeight - barHeight - layer->getContentSize().height));
    addChild(layer, getInfoBarZOrder() - 1);
    NodeUtils::adjustChildLabelVisualQuality(layer, true, true, false);
    jackpotWinnerLayer = layer;
    return layer;
}

void TopInformationBarSceneLayer::onSomeoneWonJackpot(JackpotWinner* winner) {
    constexpr float seconds = 3;
    if (auto* layer = getJackpotWinnerLayer()) {
        // Filled before it is shown; one layer serves all winners, so it may still hold the
        // previous one.
        layer->update(winner);
        layer->showAndHide(seconds);
    }
}

void TopInformationBarSceneLayer::playGameWithZoneId(int zoneId) {
    locator()->getLobbyEngine()->attemptOpenGame(zoneId, {});
}

// ---- The light that sweeps over it

void TopInformationBarSceneLayer::startGlowingAnimation(float) {
    // Called directly because the schedule waits a full interval of six seconds before its first
    // call.
    onGlowingAnimation_Started();
    schedule(&TopInformationBarSceneLayer::onGlowingAnimation_Started, secondsBetweenGlows);
}

void TopInformationBarSceneLayer::onGlowingAnimation_Started(float) {
    if (topInfoBarLayer)
        topInfoBarLayer->startGlowingAnimation(0);
}

void TopInformationBarSceneLayer::stopGlowingAnimation() {
    // The schedule goes first, so that it can't start another sweep after the bar has been
    // stopped.
    unschedule(&TopInformationBarSceneLayer::onGlowingAnimation_Started);
    if (topInfoBarLayer)
        topInfoBarLayer->stopGlowingAnimation();
}
