#include "Classes/Features/Purchases/OutOfCoinsPopupLayers.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Controls/MenuItem.h"

using engine::Array;
using engine::String;

static void click() {
    IocContainer::sharedInstance()->getAudioEngine()->playSoundEffectGroup("button_click.wav");
}

static void trackStar(const char* action) {
    IocContainer::sharedInstance()->getGATracker()->trackOutOfCoinsStar(String::create(action));
}

// ---- Coins to buy

bool OutOfCoinsPopupLayer::init(OutOfCoinsPopupLayerDelegate* newDelegate) {
    delegate = newDelegate;
    return init(Array::create({String::create("Popups"), String::create("OutOfCoins")}));
}

void OutOfCoinsPopupLayer::createGUI() {
    const auto* zone =
        IocContainer::sharedInstance()->getControllers()->getGameZoneLauncher()->getLastLaunchedGameZone();
    if (zone)
        IocContainer::sharedInstance()->getGATracker()->trackEvent(String::create("Payment Page"),
                                                                   String::create("Low Balance Open"), zone->getName());
    GUIConfigurablePopupLayer::createGUI();
    if (auto* button = getBuyBtn())
        button->setTarget(this, &OutOfCoinsPopupLayer::buyButtonClicked);
}

void OutOfCoinsPopupLayer::updateGUI() {
    trackStar("Open");
}

void OutOfCoinsPopupLayer::buyButtonClicked(engine::Object*) {
    const StrongPointer<OutOfCoinsPopupLayer> kept = this;
    click();
    if (delegate)
        delegate->outOfCoinsPopupBuyClicked();
    trackStar("Click");
    dismissSelf();
}

void OutOfCoinsPopupLayer::closeClicked(engine::Object* sender) {
    const StrongPointer<OutOfCoinsPopupLayer> kept = this;
    onPopupClosedByAndroidHWBackButton();
    GUIConfigurablePopupLayer::closeClicked(sender);
}

void OutOfCoinsPopupLayer::onPopupClosedByAndroidHWBackButton() {
    click();
    if (delegate)
        delegate->outOfCoinsPopupCloseClicked();
    trackStar("Close");
}

// ---- Free coins

bool OutOfCoinsBonusPopupLayer::init(OutOfCoinsBonusPopupLayerDelegate* newDelegate) {
    delegate = newDelegate;
    return init(Array::create({String::create("Popups"), String::create("OutOfCoinsBonus")}));
}

void OutOfCoinsBonusPopupLayer::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    if (auto* button = getBuyBtn())
        button->setTarget(this, &OutOfCoinsBonusPopupLayer::getCoinsButtonClicked);
}

void OutOfCoinsBonusPopupLayer::getCoinsButtonClicked(engine::Object*) {
    const StrongPointer<OutOfCoinsBonusPopupLayer> kept = this;
    click();
    if (delegate)
        delegate->outOfCoinsBonusPopupGetCoinsClicked();
    dismissSelf();
}

void OutOfCoinsBonusPopupLayer::closeClicked(engine::Object* sender) {
    const StrongPointer<OutOfCoinsBonusPopupLayer> kept = this;
    onPopupClosedByAndroidHWBackButton();
    GUIConfigurablePopupLayer::closeClicked(sender);
}

void OutOfCoinsBonusPopupLayer::onPopupClosedByAndroidHWBackButton() {
    click();
    if (delegate)
        delegate->outOfCoinsBonusCloseClicked();
}
