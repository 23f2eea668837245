/*
 * Shows the VIP time left as a banner that slides in and out by its anchor point. The status
 * controller reports the seconds, which are kept and written to the label. A press on the button
 * goes to the target given at init. createGUI subscribes to the controller and deleteGUI
 * unsubscribes.
 */
#include "Classes/GUI/Nodes/VIP/VIPCounterLayer.h"

#include "Classes/App/AudioEngine.h"
#include "Classes/App/DeviceTypeRulePolicy.h"
#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Utils/StringUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Director/Director.h"

using engine::String;

bool VIPCounterLayer::init(bool, engine::Object* newTarget, engine::CallSelector newPressed) {
    target = newTarget;
    pressed = newPressed;
    return BaseLayer::init();
}

AppConfiguration* VIPCounterLayer::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("Lobby", "VIP", "Counter");
}

engine::Array* VIPCounterLayer::getAtlasDescriptorTags() const {
    return engine::Array::create({String::create("vip_tickers")});
}

// Without the layout file nothing is built and the controller is not listened to.
void VIPCounterLayer::createGUI() {
    auto* provider = InterfaceProviderFactory::create(String::create("VIP_Counter_Game.ccbi"));
    if (!provider)
        return;
    setContentSize(provider->getLayoutSize());
    provider->layoutAsSinglePage(this, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    if (auto* button = getBenefitsBtn()) {
        const engine::Size size = button->getContentSize();
        button->setTarget(this, engine::ObjectSelector(&VIPCounterLayer::benefitsBtnClicked));
        // The touch area is larger than the button and centred on it: 100 by 40 gives 150 by 80,
        // starting at -25, -20.
        button->setTouchArea({-0.25f * size.width, -0.5f * size.height, 1.5f * size.width, 2 * size.height});
    }
    // The scale follows the window's height alone: 1536 on a tablet gives 1536 / 768 = 2.
    const float designHeight = locator()->getDeviceTypeRulePolicy()->isPhone() ? 640 : 768;
    setScale(engine::Director::sharedDirector()->getWinSize().height / designHeight);
    setIgnoreAnchorPointForPosition(false);
    // Anchor height 0 puts the bottom edge on the layer's position, so the banner starts above it.
    setAnchorPoint(0.5f, 0);
    locator()->getControllers()->getVIPStatusController()->addListener(this);
}

void VIPCounterLayer::deleteGUI() {
    locator()->getControllers()->getVIPStatusController()->removeListener(this);
    removeAllChildren();
}

void VIPCounterLayer::benefitsBtnClicked(engine::Object*) {
    pressed.call(target);
}

// ---- The time

void VIPCounterLayer::VIPStatusSecondsLeft(long long seconds) {
    secondsLeft = seconds;
    updateCounter();
}

void VIPCounterLayer::updateCounter() {
    constexpr long long soon = 1860, last = 9;
    auto* label = getCounterLabel();
    if (!label)
        return;
    label->setString(StringUtils::timeStringFromSeconds(secondsLeft)->getText());
    label->setColor(secondsLeft < soon ? engine::Color3{255, 0, 0} : engine::Color3{255, 255, 255});
    // The exchange runs only at 9 seconds or less, so the flag stays clear until then and the
    // sound plays once per layer.
    if (secondsLeft > last || std::exchange(endSoundPlayed, true))
        return;
    locator()->getAudioEngine()->playSoundEffectGroup(
        locator()->getGUIConfiguration()->getCString("VIP", "Audio", "SoundVipCounterEnds"));
}

// ---- Coming and going

void VIPCounterLayer::slide(float delay, float anchor) {
    constexpr float seconds = 0.5f;
    stopAllActions();
    runAction(engine::Sequence::create(
        {engine::DelayTime::create(delay), engine::AnchorPointTo::create(seconds, {0.5f, anchor})}));
}

// A negative time keeps the banner where it is, while hide slides it regardless.
void VIPCounterLayer::show(float delay) {
    if (secondsLeft >= 0)
        slide(delay, 1);
}

void VIPCounterLayer::hide(float delay) {
    slide(delay, 0);
}
