/*
 * Builds the welcome screen and runs it by timers. The intro goes from shade and curtain to the
 * list of benefits and then to the bonus popup, whose answer closes the screen. The two ticker
 * entries skip all that: they show the list at once and put a strip below it. The children are
 * held by weak pointers, as the node tree owns them. Both ways of closing end in
 * closeImmediatelyAction, where the delegate is asked to take the layer away.
 */
#include "Classes/Features/VIPStatus/NPEWelcomeLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/VIPStatus/NPECommonUtils.h"
#include "Classes/Features/VIPStatus/NPEFeaturesLayer.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Screens/GUINodeFactory.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/Analytics/FirstSessionTracking.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Input/TouchDispatcher.h"

using engine::Node;
using engine::String;

// The z-orders of the children, from back to front. A strip lies above the curtain but below the
// list.
enum Order { Shade = 1, Curtain, Ticker, Intro, Features };

// Shared by the curtain's "hide" and the timer that ends the layer, so the two stay in step.
static constexpr float secondsToClose = 3;

static void track(const char* event) {
    locator()->getVizidTracker()->trackVipEventName(event);
}

/// Layers that fill the screen beside a notch too.
static float besideNotch() {
    const auto* device = locator()->getDeviceManager();
    // With an inset and a global scale of 0.8 the factor is 1 / 0.8 = 1.25. Without an inset, or
    // with a scale of 0, it is 1, which also avoids a division by zero.
    return device->getDeviceInset() && device->getDeviceGlobalScale() > 0 ? 1 / device->getDeviceGlobalScale() : 1;
}

bool NPEWelcomeLayer::init(NPEWelcomeLayerDelegate* newDelegate) {
    delegate = newDelegate;
    return BaseSceneLayer::init();
}

AppConfiguration* NPEWelcomeLayer::lazyConfiguration() const {
    return locator()->getGUIConfiguration()->getSubConfiguration("Lobby", "VIP");
}

engine::Array* NPEWelcomeLayer::getAtlasDescriptorTags() const {
    return engine::Array::create(
        {String::create("vip_crutain"), String::create("vip_intro"), String::create("vip_common")});
}

void NPEWelcomeLayer::onEnter() {
    constexpr int aboveTheLobby = -1000;
    BaseSceneLayer::onEnter();
    setTouchPriority(aboveTheLobby);
    // The priority has changed since the handlers were last sorted, so the dispatcher has to put
    // them in order again.
    engine::Director::sharedDirector()->getTouchDispatcher()->resortHandlers();
}

NPEFeaturesLayer* NPEWelcomeLayer::getFeaturesCCB() const {
    return features;
}

BasePopupLayer* NPEWelcomeLayer::getPopup() const {
    return popup;
}

// ---- The intro

void NPEWelcomeLayer::showIntro() {
    // Seconds from this call, not from step to step: the intro appears at 1, its animation at 3,
    // and the list replaces them at 5.8.
    constexpr double untilIntro = 1, untilAnimation = 3, untilFeatures = 5.8;
    FirstSessionTracking::trackProgress(1);
    addShade();
    addCurtain("show");
    intro = CCBLayer::create(getConfiguration()->findString("Intro", "IntroInterfaceFileName"), nullptr, false);
    intro->setVisible(false);
    // Needs the intro pointer set above, since it looks for the animation inside that layer.
    showIntroAnimation(false);
    addChild(intro, Intro);
    scheduleOnce(&NPEWelcomeLayer::startIntro, untilIntro);
    scheduleOnce(&NPEWelcomeLayer::startIntroAnimation, untilAnimation);
    scheduleOnce(&NPEWelcomeLayer::showFeaturesAnimated, untilFeatures);
    NPECommonUtils::playSound("SoundVipWelcomeIntro", 0.5f);
    NPECommonUtils::playSound("SoundVipWelcomeZUV", 2);
    track("newplayer_intro_show");
}

void NPEWelcomeLayer::addShade() {
    const engine::Size size = getContentSize();
    auto* layer = engine::ColorLayer::create(engine::Color4(0, 0, 0, 200),
                                             {size.width * besideNotch(), size.height * besideNotch()});
    addChild(layer, Shade);
    shade = layer;
}

void NPEWelcomeLayer::addCurtain(const char* timeline) {
    curtain = CCBLayer::create(getConfiguration()->findString("Crutain", "CrutainInterfaceFileName"), nullptr, false);
    addChild(curtain, Curtain);
    curtain->runTimelineActionsImmediately(timeline);
    // Multiplied rather than set, to keep the scale that the layout brings along.
    curtain->setScale(curtain->getScale() * besideNotch());
}

void NPEWelcomeLayer::startIntro(float) {
    intro->setVisible(true);
    intro->runTimelineActionsImmediately("start");
}

void NPEWelcomeLayer::showIntroAnimation(bool visible) {
    const auto* section = getConfiguration()->getSubConfiguration("Intro");
    // The lookup goes down in two steps, from the intro to its welcome layer and from there to the
    // animation. Without an intro it starts from null.
    const auto* welcome =
        NodeUtils::getLayoutNode("WelcomeLayer", section, intro ? intro->getCCBContentNode() : nullptr, "IntroLayer");
    if (auto* animation = NodeUtils::getLayoutNode("AnimationCCB", section, welcome, "WelcomeLayer"))
        animation->setVisible(visible);
}

// ---- The list

void NPEWelcomeLayer::addFeatures() {
    features = NPEFeaturesLayer::create();
    addChild(features, Features);
    features->adjustFeaturesMenu();
    features->writeTexts();
    NPECommonUtils::playSound("SoundVipBenefitAppears", 0.05f);
}

void NPEWelcomeLayer::showFeaturesAnimated(float) {
    constexpr int benefits = 6;
    constexpr float untilReadySound = 0.5f;
    track("newplayer_vipbenefits_loading_show");
    showIntroAnimation(false);
    // The shade belongs to the intro; the curtain stays behind the list until the end.
    if (shade)
        shade->removeFromParent();
    addFeatures();
    features->runTimelineActionsImmediately("show");
    const auto* section = features->getConfiguration();
    const float start = section->getFloat("FeaturesItemStartTime"), delay = section->getFloat("FeaturesItemDelay");
    // The benefits light up one after another. With a start of 1, a delay of 0.5 and a bonus time
    // of 2, the six are done at 1 + 0.5 * 6 = 4 and the bonus comes at 6.
    const float end = start + delay * benefits, untilBonus = end + section->getFloat("FeaturesBonusAppearsTime");
    features->lightUp(start, delay);
    NPECommonUtils::playSound("SoundVipBenefitIsReady", end + untilReadySound);
    // The close button appears together with the bonus popup, so the intro can't be cut short by
    // it.
    adjustCloseButton(untilBonus);
    CCBUtils::runTimeline(features->getVipCCB(), String::create("show"), false);
    scheduleOnce(&NPEWelcomeLayer::showWelcomeBonus, untilBonus);
    track("vip_benefitswindow_show");
}

void NPEWelcomeLayer::showFeatures() {
    addCurtain("default");
    addFeatures();
    features->runTimelineActionsImmediately("default");
    adjustCloseButton(0);
    // Has to follow adjustCloseButton, which sets the slower closing as the target. Here a press
    // ends the layer without the "hide" timelines.
    if (auto* button = features->getCloseBtn())
        button->setTarget(this, &NPEWelcomeLayer::closeImmediatelyClicked);
    CCBUtils::runTimeline(features->getVipCCB(), String::create("show"), false);
    track("vip_benefitswindow_show");
}

void NPEWelcomeLayer::showBuyCoinsTicker() {
    showFeatures();
    addTicker(locator()->getGUIManager()->getNodeFactory()->createVipBuyCoinsPopupLayer(this));
}

void NPEWelcomeLayer::showSaleTicker(EventMessage* message) {
    showFeatures();
    addTicker(locator()->getGUIManager()->getNodeFactory()->createVipSalePopupLayer(message, this));
}

void NPEWelcomeLayer::addTicker(BasePopupLayer* ticker) {
    // With no strip from the factory the list still stands on its own.
    if (!ticker)
        return;
    addChild(ticker, Ticker);
    popup = ticker;
}

// ---- The bonus

void NPEWelcomeLayer::showWelcomeBonus(float) {
    track("newplayer_vipbenefits_list_show");
    locator()->getGUIManager()->presentVipWelcomeBonusPopupLayer(this);
    NPECommonUtils::playSound("SoundVipBenefitBonusAppears");
    NPECommonUtils::playSound("SoundVipWelcomeBonus", 2);
}

void NPEWelcomeLayer::onNPEWelcomeBonusPopup_CollectClicked() {
    // Comes before the closing, so that the welcome is no longer pending while the layer plays its
    // last seconds.
    locator()->getControllers()->getVIPStatusController()->welcomeMessageWasShown();
    if (const auto* player = locator()->getActivePlayerService()->getActivePlayer())
        locator()->getVizidTracker()->trackWelcomeBonusCollectedEvent(player->getCredits(), false);
    FirstSessionTracking::trackProgress(2);
    NPECommonUtils::playSound("SoundVipBenefitBonusCollect");
    // Collecting the coins also ends the screen; the close button is just the other way to get
    // there.
    closeAction();
}

void NPEWelcomeLayer::onNPEBuyCoinsTicker_BuyClicked() {
    if (delegate)
        delegate->onNPEWelcomeLayer_ByCoinsClicked();
    track("vip_benefitswindow_buy");
}

void NPEWelcomeLayer::onNPESaleTicker_BuyClicked(Product* product) {
    if (delegate)
        delegate->onNPEWelcomeLayer_SaleClicked(product);
}

// ---- The end

void NPEWelcomeLayer::adjustCloseButton(float delay) {
    constexpr float reach = 50;
    auto* button = features->getCloseBtn();
    if (!button)
        return;
    // Invisible and disabled until its time, so a press on the empty spot does nothing.
    button->setOpacity(0);
    button->setEnabled(false);
    // Adds 50 on each side, which makes a small button easier to hit.
    button->setTouchArea(button->getTouchArea().grown({reach, reach, reach, reach}));
    button->setTarget(this, &NPEWelcomeLayer::closeClicked);
    scheduleOnce(&NPEWelcomeLayer::showCloseButton, delay);
}

void NPEWelcomeLayer::showCloseButton(float) {
    constexpr float seconds = 0.5f;
    // The timer may fire after the closing has begun; the button must not come back then.
    if (auto* button = isClosing ? nullptr : features->getCloseBtn()) {
        button->setEnabled(true);
        button->runAction(engine::FadeTo::create(seconds, 255));
    }
}

void NPEWelcomeLayer::closeAction() {
    constexpr float seconds = 0.5f, tiny = 0.01f;
    // The button and the bonus popup can both ask for the closing. The first call sets the flag,
    // and later ones leave before they schedule a second end.
    if (std::exchange(isClosing, true))
        return;
    if (features) {
        features->runTimelineActionsImmediately("hide");  // ends whatever else runs in it
        if (auto* button = features->getCloseBtn()) {
            button->setEnabled(false);
            button->runAction(engine::FadeTo::create(seconds, 0));
            button->runAction(engine::ScaleTo::create(seconds, tiny));
        }
        if (auto* badge = features->getVipCCB())
            badge->stopAllActions();
        features->disableItems();
    }
    if (curtain)
        curtain->runTimelineActions("hide", secondsToClose);
    // The layer stays until then, so that the timelines started above can be seen.
    scheduleOnce(&NPEWelcomeLayer::closeImmediatelyAction, secondsToClose);
}

void NPEWelcomeLayer::closeImmediatelyAction(float) {
    if (auto* button = features ? features->getCloseBtn() : nullptr)
        button->setEnabled(false);
    track("vip_benefitswindow_close");
    // Last, since the delegate takes the layer away in this call.
    if (delegate)
        delegate->onNPEWelcomeLayer_CloseClicked();
}
