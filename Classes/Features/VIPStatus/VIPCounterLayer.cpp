/*
 * Shows the remaining VIP time on a banner and slides it in and out. createGUI lays out the
 * banner, reads the current seconds and then listens to the status controller, which reports each
 * change of the second. deleteGUI ends the listening. The sliding moves the anchor and leaves the
 * position alone.
 */
#include "Classes/Features/VIPStatus/VIPCounterLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Director/Director.h"

using engine::String;

// The flag for the lobby has no effect here. The target is held weakly, so the banner doesn't keep
// it alive.
bool VIPCounterLayer::init(bool, engine::Object* newTarget, engine::CallSelector newAction) {
    target = newTarget;
    action = newAction;
    return BaseLayer::init();
}

AppConfiguration* VIPCounterLayer::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("Lobby", "VIP", "Counter");
}

engine::Array* VIPCounterLayer::getAtlasDescriptorTags() const {
    return engine::Array::create({String::create("vip_tickers")});
}

String* VIPCounterLayer::getSoundVipCounterEnds() const {
    return locator()->getGUIConfiguration()->findString("VIP", "Audio", "SoundVipCounterEnds");
}

void VIPCounterLayer::createGUI() {
    auto* provider = InterfaceProviderFactory::create(String::create("VIP_Counter_Game.ccbi"));
    if (!provider)
        return;
    const engine::Point place = getPosition();  // the layout has one of its own
    setContentSize(provider->getLayoutSize());
    provider->layoutAsSinglePage(this, 1, InterfaceProviderLayoutHorizontalAlignment::Left);
    setPosition(place);
    if (auto* button = getBenefitsBtn()) {
        button->setTarget(this, &VIPCounterLayer::benefitsBtnClicked);
        // In parts of the button's size: a quarter of the width is added left and right and half
        // the height above and below. A button of 200 by 60 reacts on 300 by 120.
        button->setTouchAreaRelatively(-0.25f, -0.5f, 1.5f, 2);
    }
    const float designHeight = locator()->getDeviceTypeRulePolicy()->isPhone() ? 640 : 768;
    // The layout is drawn for a height of 640 on phones and 768 elsewhere; a phone window of 960
    // gives a scale of 1.5.
    setScale(engine::Director::sharedDirector()->getWinSize().height / designHeight);
    setAnchorPoint(0.5f, 0);
    // Otherwise the anchor wouldn't move the layer, and slide would have no effect.
    setIgnoreAnchorPointForPosition(false);
    auto* status = locator()->getControllers()->getVIPStatusController();
    secondsLeft = status->getVIPSecondsLeft();
    status->addListener(this);
}

void VIPCounterLayer::deleteGUI() {
    locator()->getControllers()->getVIPStatusController()->removeListener(this);
    removeAllChildren();
}

// ---- The time

void VIPCounterLayer::VIPStatusSecondsLeft(long long seconds) {
    constexpr int lastSeconds = 9;
    secondsLeft = seconds;
    updateCounter(seconds);
    // Leaving without a label doesn't use up the sound; it plays at the next second that finds
    // one.
    if (seconds > lastSeconds || endSoundPlayed || !getCounterLabel())
        return;
    endSoundPlayed = true;
    if (const auto* sound = getSoundVipCounterEnds())
        locator()->getAudioEngine()->playSoundEffectGroup(sound->getCString());
}

void VIPCounterLayer::updateCounter(long long seconds) {
    // 31 minutes are 1860 seconds: at 1860 the text is still white, at 1859 it turns red.
    constexpr int hurry = 31 * 60;
    constexpr engine::Color3 red{255, 0, 0}, white{255, 255, 255};
    auto* label = getCounterLabel();
    if (!label)
        return;
    label->setString(StringUtils::timeStringFromSeconds(seconds)->getText());
    label->setColor(seconds < hurry ? red : white);
}

// ---- Its place

void VIPCounterLayer::show(float delay) {
    if (secondsLeft >= 0)
        slide(delay, 1);
}

void VIPCounterLayer::hide(float delay) {
    slide(delay, 0);
}

void VIPCounterLayer::slide(float delay, float anchor) {
    constexpr float duration = 0.5f;
    // A slide still waiting or running would pull the anchor the other way.
    stopAllActions();
    // Anchor 1 hangs the banner below its position, 0 stands it on top. With a delay of 2 the move
    // ends after 2.5 seconds.
    runAction(engine::Sequence::create(
        {engine::DelayTime::create(delay), engine::AnchorPointTo::create(duration, engine::Point{0.5f, anchor})}));
}
