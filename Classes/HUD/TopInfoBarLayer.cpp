/*
 * Puts together the bar at the top of the screen from node controllers for balance, level,
 * purchases, status, Facebook and navigation. initGUI creates them from the configuration and then
 * widens touch areas, records where the glow passes and lines up the contents around the buy
 * button. A controller whose node or section is missing stays null, and the other methods check
 * for that. The glow is a sweep of one trigger node: startSweep moves it, triggerGlows fires the
 * elements it passes and endSweep resets them. Covering the bar or leaving the scene stops the
 * sweep.
 */
#include "Classes/HUD/TopInfoBarLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/BoosterMultiplier/LevelUpBadge.h"
#include "Classes/Features/FacebookConnect/FacebookNodeController.h"
#include "Classes/Features/Loyalty/LoyaltyNodeController.h"
#include "Classes/Features/Purchases/BuyCoinsNodeController.h"
#include "Classes/Features/Purchases/OOCNodeController.h"
#include "Classes/GUI/NodeControllers/BalanceNodeController.h"
#include "Classes/GUI/NodeControllers/LevelNodeController.h"
#include "Classes/GUI/NodeControllers/LevelUpBlitzNodeController.h"
#include "Classes/GUI/NodeControllers/NetworkStateNodeController.h"
#include "Classes/GUI/Screens/TopSceneLayerUtils.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Director/Director.h"

using engine::String;

TopInfoBarLayer::TopInfoBarLayer() = default;

TopInfoBarLayer::~TopInfoBarLayer() {
    // The level controller needs an explicit clean-up before its pointer lets go of it.
    if (level)
        level->cleanUpController();
}

bool TopInfoBarLayer::init() {
    return GUIConfigurableLayer::init(engine::Array::create({String::create("Lobby"), String::create("TopBar")}));
}

void TopInfoBarLayer::initGUI() {
    // The controllers must come first: the touch areas, the glow markers and both adjustments read
    // them and silently skip whatever is null.
    initNodeControllers();
    initClickListeners();
    initOOCNodeController();
    initGlowingAnimation();
    adjustXpBarContent();
    adjustBalanceBarContent();
    if (getCoverNode())
        getCoverNode()->setVisible(false);
}

void TopInfoBarLayer::initNodeControllers() {
    static constexpr HiddenGiftType menuGift = 0x4000000, backToLobbyGift = 0x80000;
    auto* sound = String::create("button_click.wav");
    // Creates a controller only when the layout has the node and the configuration has the
    // section. The gift is an extra argument that just the menu, the settings and the way back to
    // the lobby pass on.
    const auto make = [&]<class Controller>(StrongPointer<Controller>& controller, engine::Node* node, const char* name,
                                            String* clickSound, auto... gift) {
        auto* section = getConfiguration()->getSubConfiguration("Subconfigs", name);
        if (node && section)
            controller = Controller::create(node, section, nullptr, clickSound, gift...);
    };
    make(balance, getBalanceBarNode(), "BalanceBarNode_Subconfig", sound);
    make(level, getLevelBarNode(), "LevelBarNode_Subconfig", sound);
    make(levelUpBlitz, getLevelUpBlitzNode(), "LevelUpBlitzNode_Subconfig", nullptr);
    // A bonus scene has no status element, so status stays null there even if the node exists.
    if (!TopSceneLayerUtils::isBonusScene())
        make(status, getStatusNode(), "StatusNode_Subconfig", sound);
    make(networkState, getNetworkStateNode(), "NetworkStateNode_Subconfig", nullptr);
    make(facebook, getFacebookNode(), "FacebookNode_Subconfig", sound);
    make(buyCoins, getBuyCoinsBarCCB(), "BuyCoinsBarNode_Subconfig", sound);
    make(menu, getMenuNode(), "MenuNode_Subconfig", sound, menuGift);
    make(settings, getSettingsNode(), "SettingsNode_Subconfig", sound, menuGift);
    make(backToLobby, getBackToLobbyNode(), "BackToLobbyNode_Subconfig", sound, backToLobbyGift);
    // Unlike the others, this one needs no section of the configuration.
    if (getBoosterLevelUpNode())
        boosterLevelUp = BoosterMultiplier::UI::LevelUp::RootNodeController::create(getBoosterLevelUpNode());
}

BoosterMultiplier::UI::LevelUp::RootNodeController* TopInfoBarLayer::getBoosterMultiplierLevelUpController() const {
    // The bar keeps the ownership. The result is null when the layout has no node for it.
    return boosterLevelUp;
}

void TopInfoBarLayer::initClickListeners() {
    // The area is given in fractions of the button's size: origin first, then width and height.
    // Missing controllers and buttons are skipped.
    const auto widen = [](ActiveElementController* element, const engine::Rect& area) {
        if (auto* button = element ? element->getActiveBtn() : nullptr)
            button->setTouchAreaRelatively(area.origin.x, area.origin.y, area.size.width, area.size.height);
    };
    // The casts give the list one common type, as the three pointers are of different classes. The
    // area keeps the width and adds a quarter of the height on both sides: a button 100 high
    // reacts from -25 to 125.
    for (ActiveElementController* element : {static_cast<ActiveElementController*>(level.getObject()),
                                             static_cast<ActiveElementController*>(levelUpBlitz.getObject()),
                                             static_cast<ActiveElementController*>(balance.getObject())})
        widen(element, {0, -0.25f, 1, 1.5f});
    // Grows less than the ones above: with a height of 100 it reacts from -10 to 120.
    widen(status, {0, -0.1f, 1, 1.3f});
    for (ActiveElementController* element :
         {static_cast<ActiveElementController*>(facebook.getObject()), menu.getObject(), backToLobby.getObject()})
        widen(element, {-0.25f, -0.25f, 1.5f, 1.5f});
    // The sale button isn't an active element button, so it is widened directly: a fifth further
    // to one side, and a tenth of its height above and below.
    if (auto* sale = buyCoins ? buyCoins->getSaleBtn() : nullptr)
        sale->setTouchAreaRelatively(0, -0.1f, 1.2f, 1.2f);
}

void TopInfoBarLayer::initOOCNodeController() {
    // A layout without a menu button uses the settings button in its place.
    auto* menuNode = getMenuNode() ? getMenuNode() : getSettingsNode();
    // The check for an existing countdown makes a second call harmless to it.
    if (!saleCountdown && menuNode)
        saleCountdown = OOCNodeController::create(getMainNode(), menuNode);
}

// ---- Around the button in the middle

/// That many widths of the button from its place, in the space of the other node's parent.
static float besideButton(const engine::Node* button, float widths, const engine::Node* node) {
    // The scaled width is used because the position is in the parent's space. A button at 300 that
    // is 100 wide gives 350 for 0.5 and 250 for -0.5. The way through world space is needed since
    // the two nodes may have different parents; both must have one.
    const engine::Point place = button->getPosition() + engine::Point{button->getSizeScaled().width * widths, 0};
    return node->getParent()->convertToNodeSpace(button->getParent()->convertToWorldSpace(place)).x;
}

void TopInfoBarLayer::adjustXpBarContent() {
    const auto* marker = level ? level->getXpBarOriginMarker() : nullptr;
    const auto* bar = level ? level->getXPBarClippingNode() : nullptr;
    auto* description = level ? level->getXPDescrLabelNode() : nullptr;
    // Without these three nodes there is nothing to centre, and the star stays in place as well.
    if (!marker || !bar || !description)
        return;
    // With an anchor of 0.5 the star lands on the right edge of the buy button.
    if (auto* star = level->getLevelNode(); star && getBuyCoinsBarCCB())
        star->setPositionX(besideButton(getBuyCoinsBarCCB(), getBuyCoinsBarCCB()->getAnchorPoint().x, star));
    // The marker tells where the visible part of the bar begins, brought into the bar's own space.
    const float start = bar->convertToNodeSpace(marker->getParent()->convertToWorldSpace(marker->getPosition())).x;
    // The middle of what is left after the start: a start of 40 in a bar of 200 gives 40 + 160 / 2
    // = 120.
    const float middle = start + (bar->getSizeScaled().width - start) / 2;
    // The label's parent is moved instead of the label, so whatever else hangs on it moves along.
    if (level->getXPProgressLabel() && level->getXPProgressLabel()->getParent())
        level->getXPProgressLabel()->getParent()->setPositionX(middle);
    description->setPositionX(middle);
    // Comes last, when the nodes have their final places.
    level->updateBarRect();
}

void TopInfoBarLayer::adjustBalanceBarContent() {
    constexpr float onTablets = 1.1f;
    auto* label = balance ? balance->getBalanceLabel() : nullptr;
    const auto* button = getBuyCoinsBarCCB();
    if (!label || !button)
        return;
    // Multiplies the current position, so it must run once: 100 becomes 110, and a second call
    // would make it 121. It precedes the label because the label's place is converted through the
    // nodes above it.
    if (locator()->getDeviceTypeRulePolicy()->isTablet())
        balance->getRootNode()->setPositionX(balance->getRootNode()->getPositionX() * onTablets);
    // Minus the anchor leads to the left edge of the button, whatever the anchor is: at 300 with
    // width 100 and anchor 0.5 that is 250.
    label->setPositionX(besideButton(button, -button->getAnchorPoint().x, label));
    // Follows the move, so that the width is worked out for the new place.
    balance->updateLabelMaxWidth();
}

// ---- Lobby and games

void TopInfoBarLayer::setBackToLobbyBtnVisible(bool back) {
    if (auto* node = getBackToLobbyNode())
        node->setVisible(back);
    // The network state and the way back are shown in turn, never both.
    if (auto* node = getNetworkStateNode())
        node->setVisible(!back);
    // Purple with the back button, brown without it.
    const engine::Color3 tint = back ? engine::Color3{86, 31, 121} : engine::Color3{79, 42, 0};
    for (auto* sprite :
         {level ? level->getXpProgressShutter() : nullptr, balance ? balance->getBackgroundNode() : nullptr})
        if (sprite)
            sprite->setColor(tint);
}

void TopInfoBarLayer::setCovered(bool cover) {
    // A repeated call would otherwise restart the sweep or switch the elements again.
    if (cover == covered)
        return;
    // Must be set before the glow is started, because startGlowingAnimation does nothing while the
    // bar counts as covered.
    covered = cover;
    if (covered)
        stopGlowingAnimation();
    else
        startGlowingAnimation(0);
    if (getCoverNode())
        getCoverNode()->setVisible(covered);
    // The elements are switched off under the cover and on again when it goes.
    setUIEnabled(!covered);
}

void TopInfoBarLayer::setOverlappedByTournamentBar(bool overlapped) {
    // Acts on a change only, as setCovered does.
    if (overlapped == overlappedByTournamentBar)
        return;
    overlappedByTournamentBar = overlapped;
    if (status)
        status->setEnabled(!overlapped);
    if (facebook)
        facebook->setEnabled(!overlapped);
}

void TopInfoBarLayer::setUIEnabled(bool enabled) {
    // Targetable is the common base that these different controllers can be switched through; null
    // ones are skipped.
    for (engine::Targetable* element : std::initializer_list<engine::Targetable*>{
             menu, settings, buyCoins, balance, level, levelUpBlitz, status, facebook, backToLobby})
        if (element)
            element->setEnabled(enabled);
}

float TopInfoBarLayer::getBarHeight() const {
    const auto* main = getMainNode();
    // The main node's height in the root's scale: 100 at a scale of 0.8 gives 80. A missing node
    // gives 0, which callers have to expect.
    return main && getRootNode() ? main->getSizeScaled().height * getRootNode()->getScaleY() : 0;
}

// ---- The light that runs along

void TopInfoBarLayer::initGlowingAnimation() {
    const auto* trigger = getGlowingTriggerNode();
    if (!trigger)
        return;
    // The order of this list is the order in which triggerGlows looks at the markers; they aren't
    // sorted by place.
    for (ActiveElementController* element : std::initializer_list<ActiveElementController*>{
             facebook, status, balance, buyCoins, level, backToLobby, menu, settings}) {
        const auto* marker = element ? element->getGlowingAnimationMarker() : nullptr;
        if (!marker)
            continue;
        const auto place = marker->getParent()->convertToWorldSpace(marker->getPosition());
        // The place is stored in the space of the trigger's parent, so it can be compared with the
        // trigger's own x later. It is taken once, and a node moved afterwards keeps its old mark.
        glowMarkers.push_back({element, trigger->getParent()->convertToNodeSpace(place).x, false});
    }
}

void TopInfoBarLayer::startGlowingAnimation(float delay) {
    // Waits for the delay before the sweep; a covered bar doesn't schedule one.
    if (!covered)
        scheduleOnce(&TopInfoBarLayer::startSweep, delay);
}

void TopInfoBarLayer::startSweep(float) {
    constexpr float seconds = 2, checkInterval = 0.01f, rate = 1.5f;
    auto* trigger = getGlowingTriggerNode();
    // Asked again, as the bar may have been covered since the sweep was scheduled.
    if (!trigger || covered)
        return;
    const auto window = engine::Director::sharedDirector()->getWinSize();
    const float start = getMainNode()->convertToNodeSpace({0, 0}).x;
    // The width of the light is added so that it leaves the screen completely. With a window of
    // 1000, a light of 120 and no scaling it runs from 0 to 1120.
    const float end =
        getMainNode()->convertToNodeSpace({window.width, window.height}).x + trigger->getContentSize().width;
    schedule(&TopInfoBarLayer::triggerGlows, checkInterval);
    // Ends a sweep that is still running, so two moves don't pull at the same node.
    trigger->stopAllActions();
    trigger->setPositionX(start);
    trigger->setVisible(true);
    // The closing call resets the marks after the move, which makes the elements ready for the
    // next sweep.
    trigger->runAction(
        engine::Sequence::create({engine::Ease::create(engine::MoveTo::create(seconds, {end, trigger->getPositionY()}),
                                                       engine::easing::inOut, rate),
                                  engine::CallFunction::create(this, &TopInfoBarLayer::endSweep)}));
}

void TopInfoBarLayer::triggerGlows(float) {
    const float light = getGlowingTriggerNode()->getPositionX();
    // Fires the first marker the light has passed that hasn't fired yet. With the light at 500 and
    // markers at 200, 450 and 800, the one at 200 fires now, the one at 450 on the next check, and
    // the one at 800 waits.
    for (auto& marker : glowMarkers) {
        if (marker.triggered || marker.x > light)
            continue;
        marker.triggered = true;
        // A connected player needs no hint to connect. The marker still counts as done, and the
        // search goes on to the next one.
        if (marker.controller == facebook && SettingsManager::isUserConnectedToFacebook())
            continue;
        // One element per check, so neighbours don't start in the same moment.
        return marker.controller->runGlowinAnimation();
    }
}

void TopInfoBarLayer::endSweep() {
    // Once the light has arrived there is nothing left to check until the next sweep.
    unschedule(&TopInfoBarLayer::triggerGlows);
    for (auto& marker : glowMarkers)
        marker.triggered = false;
}

void TopInfoBarLayer::stopGlowingAnimation() {
    // Covers a sweep that is still waiting for its delay.
    unschedule(&TopInfoBarLayer::startSweep);
    // Called directly, because stopping the actions below also drops the closing call of the
    // sequence.
    endSweep();
    if (auto* trigger = getGlowingTriggerNode()) {
        trigger->stopAllActions();
        trigger->setVisible(false);
    }
}

void TopInfoBarLayer::onEnterTransitionDidFinish() {
    GUIConfigurableLayer::onEnterTransitionDidFinish();
    // The first entry has nothing to restart. Only a return after onExit goes on from here.
    if (!hasExited)
        return;
    if (buyCoins)
        buyCoins->restartParticles();
    if (level) {
        level->restartParticles();
        level->reloadXpMode();
    }
}

void TopInfoBarLayer::onExit() {
    // Remembered for the next entry and not reset there, so each later return restarts the
    // particles too.
    hasExited = true;
    stopGlowingAnimation();
    GUIConfigurableLayer::onExit();
}

void TopInfoBarLayer::enableLevelUpBlitzTicker() {
    // The blitz element is optional, so both ticker methods do nothing without it.
    if (levelUpBlitz)
        levelUpBlitz->enableListeningForActivePlayerUpdate();
}

void TopInfoBarLayer::disableLevelUpBlitzTicker() {
    if (levelUpBlitz)
        levelUpBlitz->disableListeningForActivePlayerUpdate();
}

void TopInfoBarLayer::fillHUDController(HUDController* hud) {
    if (!hud)
        return;
    // The HUD gets null for an element that this layout lacks. The network state, the level-up
    // booster and the sale countdown stay with the bar and aren't handed over.
    hud->setMenuNodeController(menu);
    hud->setSettingsNodeController(settings);
    hud->setBuyCoinsNodeController(buyCoins);
    hud->setBalanceNodeController(balance);
    hud->setLevelNodeController(level);
    hud->setLevelUpBlitzNodeController(levelUpBlitz);
    hud->setLoyaltyNodeController(status);
    hud->setFacebookNodeController(facebook);
    hud->setBackToLobbyNodeController(backToLobby);
}
