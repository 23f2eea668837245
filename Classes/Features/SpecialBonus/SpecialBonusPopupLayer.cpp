/*
 * Leads the player through a prize wheel, from the opening of the popup to the order to stop.
 * createGUI builds the wheel and resetStateAndAnimations plays the entry, after which
 * showWheelIsReady lets the player spin. spin starts the wheel and goes on, with or without a
 * product offer, to drawPrize, which tells the delegate that a prize is needed. The delegate's
 * answer comes in through stopWheelSpinningAtIndex and is kept in pendingStopIndex until
 * stopAllowed is set. An offer that was opened ends in closeProductOffer, whether bought or
 * declined, and this leads back to drawPrize.
 */
#include "Classes/Features/SpecialBonus/SpecialBonusPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Purchases/ExternalPurchaseService.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/Features/SpecialBonus/SpecialBonusUtils.h"
#include "Classes/GUI/Base/OptionalNode.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/FlyAnimationLayer.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Games/EconomyProfileUtils.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameData.h"
#include "Classes/Model/Player/RankStatus.h"
#include "Classes/Model/Rounds/GameLottery.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"

using engine::Label;
using engine::Node;
using engine::String;
using Popup = SpecialBonusPopupLayer;

namespace {

void play(const char* sound, float delay = 0) {
    locator()->getAudioEngine()->playSoundEffectGroup(sound, 1, 1, false, delay);
}

void run(Node* node, const char* timeline) {
    CCBUtils::runTimeline(node, String::create(timeline), false);
}

void fade(Node* node, float delay, float seconds, float opacity) {
    if (!node)
        return;
    // A fade that is still under way is dropped first, so that two of them don't change the same
    // opacity. The blur of the wheel is faded in by spin and out by stopWheelSpinningAtIndex.
    node->stopAllActions();
    node->runAction(
        engine::Sequence::create({engine::DelayTime::create(delay), engine::FadeTo::create(seconds, opacity)}));
}

// Blocks swipes too when used on the spin button, since layerWasSwiped asks for the same flag.
void allowTouches(engine::MenuItem* button, bool allow) {
    if (button)
        button->setTouchEnabled(allow);
}

int getProgress() {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    return player && player->getGameData() ? player->getGameData()->getSpecialBonusProgressCounter() : 0;
}

std::string separated(long long value) {
    return StringUtils::formatAmount(value)->getText();
}

}  // namespace

Popup::SpecialBonusPopupLayer() : PendingMessagesLocker(true, true), PopupsLocker(true, true) {}

// The popup is the delegate of both nodes, so their actions mustn't run on past its end. The slot
// is null when there is no extra reel.
Popup::~SpecialBonusPopupLayer() {
    for (Node* node : std::initializer_list<Node*>{getWheel(), getMultiplierSlot()})
        if (node)
            node->stopAllActions();
}

bool Popup::init() {
    // When the layout can't be set up, the opening isn't tracked and the popup doesn't become an
    // observer of purchases.
    if (!init(engine::Array::create({String::create("Popups"), String::create("SpeedBonus")})))
        return false;
    locator()->getGATracker()->trackEvent("Special Bonus", "Special Bonus Open");
    locator()->getPurchaseTransactionManager()->addObsever(this);
    trackOpening();
    return true;
}

void Popup::trackOpening() {
    // Friends are asked for just when the player is connected to Facebook; otherwise 0 is sent.
    const auto* friends =
        SettingsManager::isUserConnectedToFacebook() ? locator()->getLobbyEngine()->getFriendsInGame() : nullptr;
    const bool isTurbo = locator()->getActivePlayerService()->getPremiumTurboBonusDurationInSeconds() > 0;
    auto* fields = engine::Dictionary::create();
    fields->setObject(String::create(std::to_string(getProgress())), "Counter_Bonus_Collector");
    fields->setObject(String::create(std::to_string(friends ? friends->count() : 0)), "Friends_number");
    fields->setObject(String::create(isTurbo ? "true" : "false"), "Is_turbo_mode");
    fields->setObject(String::create("0"), "Bonus_multiplier");  // not known yet
    locator()->getVizidTracker()->trackEvent("special_bonus_show", fields);
}

void Popup::setMultiplier(long long newMultiplier) {
    // A bought product writes the same field, and the last one to write wins: after 3 from the
    // owner a purchase of 5 leaves 5, and a later call with 0 doesn't change that.
    if (newMultiplier >= 1)
        multiplier = newMultiplier;
}

// ---- The wheel comes

void Popup::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    connect(getSpinBtn(), &Popup::spinClicked);
    connect(getCollectBtn(), &Popup::collectClicked);
    setShouldListenToSwipeGesture(true);
    // Taken before the first reset, because createMultiplierSlot moves the button. Measured from
    // its current position, the button would wander further with each reset.
    if (getSpinBtnCCB())
        spinButtonPlace = getSpinBtnCCB()->getPosition();
    setWheel(SpecialBonusWheelSprite::create());
    getWheel()->setWheelSprite(getRouletteLayer());
    getWheel()->setNeedle(getArrowSprite());
    getWheel()->setDelegate(this);
    addChild(getWheel());
    // Has to come last: with ShouldAutoSpin set, the reset may lead straight to spin, which needs
    // the wheel and its delegate.
    resetStateAndAnimations();
}

void Popup::resetStateAndAnimations() {
    constexpr int stepsToMega = 4;
    constexpr float popIn = 0.2f, popInTime = 0.3f;
    setLotteryMultiplier(1);
    if (getRootNode())
        getRootNode()->stopAllActions();
    // The counter holds the bonuses before this one, so 4 means that this is the fifth. With 3 or
    // 5 there is no reel.
    hasMultiplierSlot = getProgress() == stepsToMega;
    setValuesForWheel();
    allowTouches(getSpinBtn(), false);
    allowTouches(getCollectBtn(), false);
    for (Node* node : std::initializer_list<Node*>{getRewardAnimationCCB(), getPurchasedMultiplierCCB(),
                                                   getSpecialBonusAdLayer(), getWheelSectorAnimationCCB()})
        show(node, false);
    createMultiplierSlot();
    if (auto* layer = getSpinLayer()) {
        // The layer's own scale is the goal, so a layout may choose it freely: from 1 the layer
        // drops to 0.8 and grows back to 1 in 0.3 seconds.
        const float scale = layer->getScale();
        layer->setScale(scale - popIn);
        layer->runAction(engine::ScaleTo::create(popInTime, scale));
    }

    run(getHeaderAnimationsCCB(), "start");
    run(getMultiplierComponentsCCB(), "start");
    run(getHeaderLightningCCBFile(), "1_flash");
    run(getSpinBtnCCB(), "start");
    run(getRankMultiplierCCB(), "Default Timeline");
    run(getLightsAroundCCB(), "start");
    run(getLightsOnWheelCCB(), "Lights");
    play("SB_enter.wav");
    getBackgroundMusicChannel()->play("SB_bgmusic.mp3");
    for (const float delay : {0.4f, 0.85f, 1.1f, 1.5f})
        play("SB_Light.wav", delay);
    // A result of 0 or less means that there is no timeline to wait for. Without the direct call
    // the spin button would stay blocked.
    if (CCBUtils::runTimelineWithCallback(getBG_CCB(), String::create("ShowBg"), this, &Popup::showWheelIsReady) <= 0)
        showWheelIsReady();
}

/// Where there is none, the button has its place.
void Popup::createMultiplierSlot() {
    constexpr float freePlace = 150;
    show(getMultiplierComponentsCCB(), hasMultiplierSlot);
    // Set from the remembered place, so that repeated resets give the same result: the button is
    // there with the reel, and 150 further along y without it.
    if (getSpinBtnCCB())
        getSpinBtnCCB()->setPosition(spinButtonPlace + engine::Point{0, hasMultiplierSlot ? 0 : freePlace});
    if (getMultiplierSlot()) {
        // The next slot is made from the same components node, so the old one gives back its strip
        // before it leaves.
        getMultiplierSlot()->putStripBack();
        getMultiplierSlot()->removeFromParent();
    }
    setMultiplierSlot(hasMultiplierSlot ? MultiplierSlotNode::create(getMultiplierComponentsCCB()) : nullptr);
    if (!getMultiplierSlot())
        return;
    getMultiplierSlot()->setDelegate(this);
    addChild(getMultiplierSlot());
}

void Popup::showWheelIsReady() {
    constexpr float fadingTime = 0.6f;
    if (getFadeWheelSprite())
        getFadeWheelSprite()->runAction(engine::FadeTo::create(fadingTime, 0));
    // Comes before the automatic spin, because spin blocks the button again. In the other order
    // the player could push a wheel that already turns.
    allowTouches(getSpinBtn(), true);
    if (getShouldAutoSpin())
        spin();
    // Good for one spin: after another reset the wheel waits for the player, unless the flag is
    // set again.
    setShouldAutoSpin(false);
}

void Popup::showLevelMultiplier() {
    const bool isNew = EconomyProfileUtils::isEconomyVersionGen2();
    const std::string text = SpecialBonusUtils::describeLevelMultiplier();
    if (getRankMultiplierLabel())
        FitLabelWidthWrapper::create(getRankMultiplierLabel(), 0)->setString("X" + text);
    // The layout is asked before the label is looked up, since not each layout has one. With the
    // second economy version this label gets the bare number, otherwise an "X" before it.
    if (isInLayout(getConfiguration(), "RankMultiplierBMLabel") && getRankMultiplierBMLabel())
        getRankMultiplierBMLabel()->setString(isNew ? text : "X" + text);
}

// Goes through the lotteries and the sectors of the wheel side by side: the lottery at index 0 is
// written on the first sector, and so on. Lotteries beyond the last sector are skipped.
void Popup::setValuesForWheel() {
    constexpr float fontSize = 45, strokeSize = 1.5f;
    constexpr engine::Color3 strokeColor{45, 35, 0}, largestColor{224, 208, 100};
    showLevelMultiplier();
    const long long largest = SpecialBonusUtils::getMaxBonusValue();
    const auto* sectors = getCircleText() ? getCircleText()->getChildren() : nullptr;
    std::size_t index = 0;
    for (const auto* lottery : SpecialBonusUtils::getLotteries()->all<GameLottery>()) {
        const auto* sector = sectors && index < sectors->count() ? sectors->at<Node>(index) : nullptr;
        // Counted before the label is checked, so that a sector without a label doesn't shift the
        // values of those after it.
        ++index;
        auto* label = sector ? engine::cast<Label>(sector->getChildByTag(1)) : nullptr;
        if (!label)
            continue;
        const auto value = static_cast<long long>(lottery->getRewardValue());
        const String policy("SpeedBonusLotteryOption");
        setText(label,
                DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(static_cast<double>(value), &policy)
                    ->getText());
        label->setFontSize(fontSize);
        label->setStrokeEnabled(true);
        label->setStrokeColor(strokeColor);
        label->setStrokeSize(strokeSize);
        // Several sectors with the same largest value are all highlighted; the other labels keep
        // their color.
        if (value == largest)
            label->setColor(largestColor);
    }
}

// ---- The spin

void Popup::layerWasSwiped(Direction, engine::Touch*) {
    // A swipe works just when the button would, so it does nothing during the entry or while the
    // wheel turns.
    if (getSpinBtn() && getSpinBtn()->isEnabled() && getSpinBtn()->isTouchEnabled())
        spin();
}

bool Popup::hasProductToOffer() const {
    // A multiplier of 1 would leave the prize as it is, so a product is worth offering from 2 on.
    return preSpinProduct && preSpinProduct->getBonusMultiplier() >= 2;
}

void Popup::spin() {
    constexpr double untilOffer = 0.75, untilDecision = 2;
    // Checked before anything changes, so that the button still works after the connection popup
    // is closed.
    if (locator()->getDeviceManager()->getInternetConnectionType() == InternetConnectionTypeOffline)
        return locator()->getGUIManager()->presentConnectionIssuesPopup(this);
    // Blocks a second spin by button or swipe while this one runs.
    allowTouches(getSpinBtn(), false);
    if (getSpinBtnCCB())
        getSpinBtnCCB()->stopAllActions();
    if (getSparcleLayer())
        getSparcleLayer()->removeAllChildren();
    play("SB_electric.wav");
    play("SB_startspin.wav");
    run(getSpinBtnCCB(), "stop");
    run(getHeaderLightningCCBFile(), "2_flashes");
    run(getWheelLightningCCB(), "Default Timeline");
    run(getLightsOnWheelCCB(), "Lights_outer_only");
    getWheel()->spin(hasMultiplierSlot);
    fade(getCircleBlurSprite(), 0.4f, 0.15f, 255);
    // The price may not have arrived yet, so without a product the question is asked once more
    // after 2 seconds. A price that comes after 1.3 seconds still leads to an offer; one that
    // comes after 2.5 is too late, as the prize is being drawn by then.
    if (hasProductToOffer())
        scheduleOnce(&Popup::showProductOffer, untilOffer);
    else
        scheduleOnce(&Popup::offerOrGoOn, untilDecision);
}

void Popup::offerOrGoOn(float) {
    if (hasProductToOffer())
        showProductOffer();
    else
        drawPrize();
}

void Popup::drawPrize() {
    constexpr float delay = 0.01f;
    // Turned off by showProductOffer, and needed again now that the wheel is about to stop.
    getWheel()->setShouldPlayNeedleSound(true);
    // The delegate may answer within this very call. Stopping isn't allowed yet on the first spin,
    // so the index is then kept for allowStop.
    if (auto* opener = getDelegate())
        opener->spinningStarted();
    engine::log("<SB> spin delay %f", delay);
    scheduleOnce(&Popup::allowStop, delay);
}

void Popup::allowStop(float) {
    // Must be set before the kept index is used, or stopWheelSpinningAtIndex would just store it
    // again.
    stopAllowed = true;
    // The exchange empties the field, so a kept index is used once.
    if (const auto index = std::exchange(pendingStopIndex, {}))
        stopWheelSpinningAtIndex(*index);
}

void Popup::stopWheelSpinningAtIndex(int index) {
    constexpr float reelBeforeEnd = 4;
    if (!stopAllowed) {
        pendingStopIndex = index;
        return;
    }
    play("SB_wheel_decelerate.wav");
    // Below 0 the wheel still has to stop somewhere and does so at sector 0; the flag remembers
    // that this sector didn't win.
    hasWinningSector = index >= 0;
    const float seconds = getWheel()->stopSpinningAtIndex(std::max(index, 0));
    // The reel starts 4 seconds before the wheel stands: with 6.5 seconds to go it waits 2.5, with
    // 3 it starts at once.
    if (getMultiplierSlot())
        runDelayedAction(engine::CallFunction::create(getMultiplierSlot(), &MultiplierSlotNode::spin),
                         std::max(seconds - reelBeforeEnd, 0.0f));
    fade(getCircleBlurSprite(), 0, 0.5f, 0);
    if (auto* lights = getLightsOnWheelCCB()) {
        lights->setVisible(true);
        lights->stopAllActions();
        // The closure holds a plain pointer to the lights, which is enough because the action runs
        // on that same node.
        lights->runAction(engine::Sequence::create(
            {engine::DelayTime::create(0.5f), engine::CallClosure::create([lights] { run(lights, "Lights_faded"); })}));
    }
}

void Popup::stopExtraMultiplierSpinningAtIndex(int position) {
    if (getMultiplierSlot())
        getMultiplierSlot()->setIndexToStop(position);
}

// ---- A product that multiplies the prize

void Popup::setPreSpinProduct(Product* product) {
    // The product isn't stored yet: it becomes preSpinProduct when its price arrives, so an offer
    // can't open without a price. A null product changes nothing.
    if (product)
        locator()->getExternalPurchaseService()->getLocalizedPriceForProducts(engine::Array::create({product}), this,
                                                                              &Popup::onProductPriceReceived);
}

void Popup::onProductPriceReceived(engine::Array* products) {
    preSpinProduct = products && !products->isEmpty() ? products->at<Product>(0) : nullptr;
}

void Popup::showProductOffer(float) {
    getWheel()->setShouldPlayNeedleSound(false);
    play("SB_multiply.mp3");
    setProductLayer(SpecialBonusProductPopupLayer::create());
    // Without a layer nobody could close the offer, and the wheel would spin without end, so the
    // prize is drawn right away.
    if (!getProductLayer())
        return drawPrize();
    getProductLayer()->setProduct(preSpinProduct);
    getProductLayer()->setDelegate(this);
    addChild(getProductLayer());
    locator()->getGATracker()->trackSaleOpen(SpecialBonusUtils::getOffer(preSpinProduct));
}

void Popup::specialBonusProductBuyClicked() {
    // The offer stays open here. The observer methods below close it when the purchase is
    // cancelled, takes too long or is complete.
    locator()->getPurchaseTransactionManager()->add(preSpinProduct);
    locator()->getGATracker()->trackSaleClick(SpecialBonusUtils::getOffer(preSpinProduct));
}

bool Popup::isForOffer(const PurchaseTransaction* transaction) const {
    // The observer hears of other purchases too, so the product has to match. Once the layer is
    // gone this is false, and a late message can't close the offer a second time.
    return getProductLayer() && preSpinProduct && transaction && transaction->getProductId() == preSpinProduct->getId();
}

void Popup::onPurchaseCancelled(PurchaseTransaction* transaction) {
    if (isForOffer(transaction))
        closeProductOffer();
}

/// The wheel doesn't wait for a payment that takes long: the server keeps the multiplier for the next time.
void Popup::onValidateCreditsOrderTimeout(PurchaseTransaction* transaction) {
    if (isForOffer(transaction))
        closeProductOffer();
}

void Popup::onSetOrderConsumedComplete(PurchaseTransaction* transaction) {
    constexpr double untilFlight = 0.1;
    if (!transaction)
        return closeProductOffer();
    if (!isForOffer(transaction))
        return;  // something else was bought
    locator()->getGATracker()->trackSaleClose(SpecialBonusUtils::getOffer(preSpinProduct));
    multiplier = preSpinProduct->getBonusMultiplier();
    scheduleOnce(&Popup::showBoughtMultiplier, untilFlight);
}

void Popup::showBoughtMultiplier(float) {
    constexpr float legSeconds = 0.5f;
    // The player may have closed the offer in the short time before this call; the prize is then
    // already being drawn.
    if (!getProductLayer())
        return;
    show(getPurchasedMultiplierCCB(), true);
    if (getPurchasedMultiplierLabel())
        FitLabelWidthWrapper::create(getPurchasedMultiplierLabel(), 0)->setString("X" + separated(multiplier));
    run(getPurchasedMultiplierCCB(), "start");
    show(getPurchasedMultiplierLabel(), true);
    // A clone of the offer's label flies to the popup's own label. It is placed in the popup, so
    // it doesn't vanish with the offer, which is closed after the first of the two legs.
    if (auto* source = getProductLayer()->getMultiplierLabel()) {
        auto* flight = FlyAnimationLayer::create(static_cast<Node*>(NodeUtils::cloneLabelIntoAncestor(source, this)),
                                                 static_cast<Node*>(getPurchasedMultiplierLabel()),
                                                 static_cast<engine::Object*>(nullptr), engine::CallSelector());
        flight->setFirstDuration(legSeconds);
        flight->setSecondDuration(legSeconds);
        flight->start();
    }
    scheduleOnce(&Popup::endProductOffer, legSeconds);
    play("SB_flying_multiplier_moves.wav");
}

void Popup::closeProductOffer() {
    // A click, a cancelled purchase, a timeout and the end of the flight can all lead here. The
    // first one clears the layer and the others stop at this test, so the prize is asked for once
    // per offer.
    if (!getProductLayer())
        return;
    getProductLayer()->removeFromParent();
    setProductLayer(nullptr);
    drawPrize();
    locator()->getGATracker()->trackSaleClose(SpecialBonusUtils::getOffer(preSpinProduct));
}
