/*
 * Lays the introduction, the list of benefits and the time tag over the lobby by adding them to
 * this node's parent, not to the node itself. One welcome layer serves as introduction or as list,
 * and isIntroShown decides which way it closes. The tag sits in a holder, and moving that holder
 * hides the tag, shows it or pushes it beside the open list. The pointers to these layers are
 * weak, as the parent holds them.
 */
#include "Classes/Lobby/LobbyVIPOverlays.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/Lobby/LobbyBanners.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::MoveTo;
using engine::Point;
using engine::Sequence;

// Orders among the parent's children: the welcome layer, at 15001, lies above the tag at 15000.
enum Order { Tag = 15000, Introduction };

static VIPStatusController* vipStatus() {
    return locator()->getControllers()->getVIPStatusController();
}

/// Beside a notch the panel and the tag stand further to the right.
static float besideNotch() {
    return locator()->getDeviceManager()->getDeviceInset() ? 70 : 0;
}

bool LobbyVIPOverlays::init(AbstractVoidDelegate1<float>* newCallback) {
    callback = newCallback;
    locator()->getPurchaseTransactionManager()->addObsever(this);
    return true;
}

// ---- The introduction, and the list of benefits

void LobbyVIPOverlays::createWelcomeLayer() {
    if (welcomeLayer || !getParent())
        return;
    if (auto* layer = NPEWelcomeLayer::create(this)) {
        getParent()->addChild(layer, Introduction);
        welcomeLayer = layer;
    }
}

void LobbyVIPOverlays::showVIPWelcomeLayer() {
    createWelcomeLayer();
    // The exchange lets a second call pass without starting the introduction again while it is
    // still open.
    if (welcomeLayer && !std::exchange(isIntroShown, true))
        welcomeLayer->showIntro();
}

void LobbyVIPOverlays::showVIPShowFeaturesLayer(engine::Object*) {
    constexpr float seconds = 1;
    if (welcomeLayer)
        return;
    createWelcomeLayer();
    if (!welcomeLayer)
        return;
    welcomeLayer->showBuyCoinsTicker();
    const Point place = welcomeLayer->getPosition();
    const float width = welcomeLayer->getContentSize().width;
    welcomeLayer->setPositionX(place.x - width);
    welcomeLayer->runAction(MoveTo::create(seconds, place));
    if (!timerContentLayer)
        return;
    // A slide from setVIPCounterVisible may still run and would pull the holder elsewhere. With a
    // notch and a panel 400 wide the holder then goes from 70 to 470, otherwise from 0 to 400.
    timerContentLayer->stopAllActions();
    timerContentLayer->setPositionX(besideNotch());
    timerContentLayer->runAction(MoveTo::create(seconds, Point{besideNotch() + width, timerTag->getPositionY()}));
}

void LobbyVIPOverlays::onNPEWelcomeLayer_CloseClicked() {
    // The flag is cleared before closing, so the next close is that of the list unless an
    // introduction is shown again.
    if (std::exchange(isIntroShown, false))
        closeWelcomeIntro();
    else
        closeFeaturesPanel();
}

void LobbyVIPOverlays::closeWelcomeIntro() {
    constexpr float seconds = 1;
    vipStatus()->welcomeMessageWasShown();
    auto* players = locator()->getActivePlayerService();
    players->updateActivePlayer(players->getActivePlayer(), false);
    if (welcomeLayer)
        welcomeLayer->runAction(Sequence::create({engine::DelayTime::create(seconds), engine::RemoveSelf::create()}));
    welcomeLayer = nullptr;  // the tag brings a new one
    // The callback gets the time for which the layer still stays.
    callback->execute(seconds);
}

void LobbyVIPOverlays::closeFeaturesPanel() {
    constexpr float seconds = 1;
    if (timerContentLayer)
        timerContentLayer->runAction(MoveTo::create(seconds, Point{0, timerTag->getPositionY()}));
    if (welcomeLayer) {
        const Point place = welcomeLayer->getPosition();
        // The shift for the notch counts here too: from place 0, a panel 400 wide leaves for -470
        // with a notch and for -400 without.
        const float hidden = place.x - welcomeLayer->getContentSize().width - besideNotch();
        welcomeLayer->runAction(
            Sequence::create({MoveTo::create(seconds, Point{hidden, place.y}), engine::RemoveSelf::create()}));
        // Cleared at once, though the layer is still sliding out, so a press on the tag can
        // already build a new one.
        welcomeLayer = nullptr;
    }
    locator()->getVizidTracker()->trackVipEventName("vip_pannel_click");
}

void LobbyVIPOverlays::onNPEWelcomeLayer_ByCoinsClicked() {
    onNPEWelcomeLayer_CloseClicked();
    LobbyBanners::showPaymentPage();
}

void LobbyVIPOverlays::onNPEWelcomeLayer_SaleClicked(Product* product) {
    onNPEWelcomeLayer_CloseClicked();
    if (product)
        locator()->getPurchaseTransactionManager()->add(product);
}

void LobbyVIPOverlays::onPurchaseComplete(PurchaseTransaction*) {
    // Asks the controller and not the transaction, so the tag follows the status whatever was
    // bought.
    setVIPCounterVisible(vipStatus()->isVIPStatusActive(), 0);
}

void LobbyVIPOverlays::VIPStatusFinished() {
    if (welcomeLayer)
        onNPEWelcomeLayer_CloseClicked();
    setVIPCounterVisible(false, 0);
}

// ---- The time that is left

static float getInset() {
    const auto* device = locator()->getDeviceManager();
    return device->getDeviceInset() ? device->getDeviceGlobalScale() * device->getDeviceInsetRect().origin.x : 0;
}

static constexpr float tagWidth = 120;

void LobbyVIPOverlays::createTimerTag() {
    auto* tag = LobbyTimerTag::create();
    auto* holder = engine::Layer::create();
    holder->addChild(tag);
    holder->setPositionX(-tagWidth);
    getParent()->addChild(holder, Tag);
    timerTag = tag;
    timerContentLayer = holder;
    // Scale and inset go to the tag inside the holder, so the holder's shown place stays at 0 with
    // or without a notch.
    if (const auto* device = locator()->getDeviceManager(); device->getDeviceInset()) {
        tag->setScale(tag->getScale() * device->getDeviceGlobalScale());
        tag->setPositionX(getInset() + getParent()->getPositionX());
    }
    tag->setTarget(this, &LobbyVIPOverlays::showVIPShowFeaturesLayer);
    CCBUtils::runTimeline(tag, engine::String::create("Default Timeline"), false);
}

void LobbyVIPOverlays::setVIPCounterVisible(bool visible, float delay) {
    constexpr float seconds = 0.5f;
    if (visible && !timerTag && getParent())
        createTimerTag();
    if (!timerTag || !timerContentLayer)
        return;
    timerTag->setSecondsLeft(vipStatus()->getVIPSecondsLeft());
    // Drops a slide that still waits or runs, so the latest call wins.
    timerContentLayer->stopAllActions();
    // The way out covers the scaled tag and the inset: with a scale of 0.8 and an inset of 35, x
    // is -96 - 35 = -131.
    const float x = visible ? 0 : -tagWidth * timerTag->getScale() - getInset();
    timerContentLayer->runAction(
        Sequence::create({engine::DelayTime::create(delay), MoveTo::create(seconds, Point{x, 0})}));
}
