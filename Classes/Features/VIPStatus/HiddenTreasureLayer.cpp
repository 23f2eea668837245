/*
 * Shows a short treasure animation with its amount, sends coins flying and removes itself. init
 * keeps the amount that createGUI later writes on the label, and createGUI also sets the scale and
 * starts the sounds. show then runs the timeline and schedules both the coin flight and the
 * removal.
 */
#include "Classes/Features/VIPStatus/HiddenTreasureLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/VIPStatus/NPECommonUtils.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Array.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Director/Director.h"

using engine::String;

// Delays both the explosion sound and the coin flight. The sound counts from createGUI and the
// flight from show, so they coincide only if show follows closely.
static constexpr float secondsToBurst = 0.75f;

bool HiddenTreasureLayer::init(long long coins) {
    amount = coins;
    return BaseLayer::init();
}

AppConfiguration* HiddenTreasureLayer::lazyConfiguration() const {
    return locator()->getGUIConfiguration()->getSubConfiguration("Lobby", "VIP", "HiddenTreasure");
}

engine::Array* HiddenTreasureLayer::getAtlasDescriptorTags() const {
    return engine::Array::create({String::create("vip_hidden_treasure")});
}

void HiddenTreasureLayer::createGUI() {
    constexpr int aboveAll = -100000;
    auto* provider = InterfaceProviderFactory::create(String::create("vip_hidden_treasure.ccbi"));
    if (!provider)
        return;
    setContentSize(provider->getLayoutSize());
    provider->layoutAsSinglePage(this, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    rootNode = this;
    if (getGiftValueLabel())
        getGiftValueLabel()->setString(StringUtils::formatAmount(amount, {.prefix = "$"})->getText());
    // The priority belongs to the menu around the button, not to the button, hence the step to its
    // parent.
    auto* menu = getTouchBreakerBtn() ? engine::cast<engine::Menu>(getTouchBreakerBtn()->getParent()) : nullptr;
    if (menu)
        menu->setTouchPriority(aboveAll);
    const float designHeight = locator()->getDeviceTypeRulePolicy()->isPhone() ? 640 : 768;
    // Fits the design to the window's height: on a phone, a window 960 high gives 960 / 640 = 1.5.
    setScale(engine::Director::sharedDirector()->getWinSize().height / designHeight);
    setAnchorPoint(0.35f, 0.5f);
    // Makes the position refer to the anchor point set above, 35% across and half way up, instead
    // of the lower left corner.
    setIgnoreAnchorPointForPosition(false);
    NPECommonUtils::playSound("SoundVipHiddenTreasureAppears");
    NPECommonUtils::playSound("SoundVipHiddenTreasureExplodes", secondsToBurst);
}

void HiddenTreasureLayer::show() {
    CCBUtils::runTimeline(this, String::create("Default Timeline"), false);
    scheduleOnce(&HiddenTreasureLayer::showCoinsAnimation, secondsToBurst);
    // The removal comes at 2 seconds, well after the flight starts at 0.75, so the anchor node is
    // still there to be read.
    scheduleOnce(&HiddenTreasureLayer::dismissSelf, secondsToLive);
}

/// The server's answer brings the coins; their flight only shows it.
void HiddenTreasureLayer::showCoinsAnimation(float) {
    const auto* anchor = getCoinsAnchorNode();
    if (!anchor)
        return;
    // A separate node stands in for the anchor as the start of the flight. It has no parent, so it
    // takes its position in world coordinates; the anchor's own position is relative to its
    // parent, which does the conversion.
    auto* source = engine::Node::create();
    source->setContentSize(anchor->getContentSize());
    source->setAnchorPoint(anchor->getAnchorPoint());
    source->setPosition(anchor->getParent()->convertToWorldSpace(anchor->getPosition()));
    locator()->getGUIManager()->presentCollectedCoinsAnimation(source, 0,
                                                               {.type = CollectedCoinsAnimationType::ArcFlight});
}
