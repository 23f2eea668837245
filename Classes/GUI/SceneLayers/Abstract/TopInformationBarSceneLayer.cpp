/*
 * Puts the information bar over a scene and runs what goes with it: the stack of event tickers,
 * the credits for collected coins and the recurring glow. createGUI adds the bar, has it fill the
 * HUD controller and then binds the callbacks. The glow starts when the enter transition has
 * finished and stops on exit. A scene may go without the bar, so its uses are guarded.
 */
#include "Classes/GUI/SceneLayers/Abstract/TopInformationBarSceneLayer.h"

#include "Classes/App/ActivePlayerService.h"
#include "Classes/App/DeviceManager.h"
#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Layers/ControlSystems/TopInfoBar/TopInfoBarLayer.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"

using engine::Array;
using engine::String;

static constexpr float secondsBetweenGlows = 6;

static IocContainer* locator() {
    return IocContainer::sharedInstance();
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
    if (auto* bar = shouldCreateTopInfoBarLayer() ? TopInfoBarLayer::create() : nullptr) {
        setTopInfoBarLayer(bar);
        addChild(bar, getInfoBarZOrder());
        // The controller is filled first, so that the binding that follows can find the bar's
        // controls in it.
        bar->fillHUDController(getHUDController());
        bindHUDCallbacks();
    }
    const auto* device = locator()->getDeviceManager();
    // Scaling is for devices with an inset; ruling out a scale of 0 also protects the division
    // below.
    if (!device->getDeviceInset() || device->getDeviceGlobalScale() <= 0)
        return;
    setScale(device->getDeviceGlobalScale());
    // Makes up for the layer's scale, so the bar keeps its height on the screen: 600 at a scale of
    // 0.8 becomes 750, and 750 times 0.8 is 600 again.
    if (getTopInfoBarLayer())
        getTopInfoBarLayer()->setPositionY(getTopInfoBarLayer()->getPositionY() / device->getDeviceGlobalScale());
}

void TopInformationBarSceneLayer::deleteGUI() {
    removeAllChildren();
}

void TopInformationBarSceneLayer::onEnter() {
    HUDHandlerSceneLayer::onEnter();
    // The getter makes the stack if there is none, so entering the scene is enough to have one.
    getEventTickersStack()->resume();
}

void TopInformationBarSceneLayer::onEnterTransitionDidFinish() {
    HUDHandlerSceneLayer::onEnterTransitionDidFinish();
    startGlowingAnimation(0);
}

void TopInformationBarSceneLayer::onExit() {
    // Ends the repeated glow before the base leaves the scene; the next finished transition starts
    // it anew.
    stopGlowingAnimation();
    HUDHandlerSceneLayer::onExit();
}

// ---- The bar

TopInfoBarLayer* TopInformationBarSceneLayer::getTopInfoBarLayer() const {
    return topInfoBarLayer;
}

void TopInformationBarSceneLayer::setTopInfoBarLayer(TopInfoBarLayer* bar) {
    topInfoBarLayer = bar;
}

void TopInformationBarSceneLayer::setTopInfoBarLayerVisible(bool visible) {
    if (topInfoBarLayer)
        topInfoBarLayer->setVisible(visible);
}

float TopInformationBarSceneLayer::getTopBarHeight() const {
    // Without a bar, its share of the designed height stands in: 76 of 640, so 152 on a screen
    // 1280 high.
    return topInfoBarLayer ? topInfoBarLayer->getBarHeight()
                           : engine::Director::sharedDirector()->getWinSize().height * 76 / 640;
}

void TopInformationBarSceneLayer::onCollectedCoinArrived(CollectedCoinsAnimationLayer* layer, int index) {
    auto* players = locator()->getActivePlayerService();
    // The first coin to count, index 0, brings the whole change of the balance; the later ones add
    // nothing, or the sum would be credited once per coin.
    if (index > 0 || !players->getActivePlayer())
        return;
    // The credits change on a copy that the service then takes over as an update, not on the
    // active player directly.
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
    // One below the bar, so the bar covers tickers where they overlap.
    addChild(stack, getInfoBarZOrder() - 1);
    eventTickersStack = stack;
    return stack;
}

void TopInformationBarSceneLayer::showTicker(TickerEvent* event, String* couponName, String* atlasTag) {
    getEventTickersStack()->showTicker(event, couponName, atlasTag, DELEGATE(this, tickerButtonClicked));
}

void TopInformationBarSceneLayer::tickerButtonClicked(String* couponName, TickerEvent*) {
    // The name may be null, which the format can't take as a string.
    engine::log("Ticker button clicked: %s", couponName ? couponName->getCString() : "(null)");
}

// ---- The light that sweeps over it

void TopInformationBarSceneLayer::startGlowingAnimation(float) {
    // The schedule first fires after a full interval, so the first glow is started by hand: at 0,
    // then 6, then 12 seconds.
    onGlowingAnimation_Started();
    schedule(&TopInformationBarSceneLayer::onGlowingAnimation_Started, secondsBetweenGlows);
}

void TopInformationBarSceneLayer::onGlowingAnimation_Started(float) {
    if (topInfoBarLayer)
        topInfoBarLayer->startGlowingAnimation(0);
}

void TopInformationBarSceneLayer::stopGlowingAnimation() {
    // Unscheduling only prevents further glows; one that is under way is stopped through the bar.
    unschedule(&TopInformationBarSceneLayer::onGlowingAnimation_Started);
    if (topInfoBarLayer)
        topInfoBarLayer->stopGlowingAnimation();
}
