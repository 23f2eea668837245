/*
 * Leads the player from the offer of a paid extra spin to the collected prize, one step starting
 * the next by callback or timer. The intro uncovers the buy button, a press hands the product to
 * the transaction manager, and the consumed order sets the multiplier and lets it fly to its
 * place. When it lands, the wheel spins and the owner is told; the wheel slows down only after the
 * owner has called stopSpinningAtIndex. The resting wheel brings up the reward, whose button pays
 * out and closes. The steps share postSpinProduct, which tells this purchase from others, and
 * stopIndex, the winning sector.
 */
#include "Classes/Features/SpecialBonus/QuellarSpinPostOfferPopupLayer.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/Features/SpecialBonus/SpecialBonusUtils.h"
#include "Classes/GUI/Base/OptionalNode.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/FlyAnimationLayer.h"
#include "Classes/Model/Games/EconomyProfileUtils.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Rounds/GameLottery.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Nodes/LabelUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::Array;
using engine::Label;
using engine::Node;
using engine::String;
using Popup = QuellarSpinPostOfferPopupLayer;
using namespace SpecialBonusUtils;

namespace {

constexpr int opaque = 255;

void play(const char* sound, float volume = 1, float delay = 0) {
    locator()->getAudioEngine()->playSoundEffectGroup(sound, volume, 1, false, delay);
}

void run(Node* node, const char* timeline) {
    CCBUtils::runTimeline(node, String::create(timeline), false);
}

void writeFitted(Label* label, const std::string& text) {
    if (label)
        FitLabelWidthWrapper::create(label)->setString(text);
}

std::string separated(long long value) {
    return StringUtils::formatAmount(value)->getText();
}

// The change begins after the delay: with 0.4 and 0.15, as for the blur in spin, the node reaches
// its opacity after 0.55 seconds.
void fade(Node* node, float delay, float seconds, float opacity) {
    if (!node)
        return;
    // Ends an earlier fade, which would otherwise go on changing the same opacity. Whatever else
    // runs on the node ends with it.
    node->stopAllActions();
    node->runAction(
        engine::Sequence::create({engine::DelayTime::create(delay), engine::FadeTo::create(seconds, opacity)}));
}

}  // namespace

Popup::QuellarSpinPostOfferPopupLayer() = default;
Popup::~QuellarSpinPostOfferPopupLayer() = default;

bool Popup::init(QuellarSpinPostOfferPopupDelegate* newDelegate) {
    if (!init(Array::create({String::create("Popups"), String::create("QuellarSpinOfferPopup")})))
        return false;
    // Kept only once the base class has accepted the layout path, so a popup that failed to start
    // has no owner to report to.
    delegate = newDelegate;
    return true;
}

// Both the counter on the reward label and the payout use this number, so they can't differ.
// Outside the second economy a sector of 5000 with rank multiplier 2 and bought multiplier 3 gives
// 30000; in the second economy the paid value is taken as it is, with nothing multiplied here.
long long Popup::getWin() const {
    return EconomyProfileUtils::isEconomyVersionGen2() ? getPaidValue()
                                                       : getLotteryWinValue() * getRankMultiplier() * getMultiplier();
}

void Popup::setPostSpinProduct(Product* product) {
    postSpinProduct = product;
}

// ---- The offer

void Popup::createGUI() {
    constexpr int dimmed = 140;
    GUIConfigurablePopupLayer::createGUI();
    locator()->getPurchaseTransactionManager()->addObsever(this);
    getRootNode()->stopAllActions();
    // These stay hidden until their step comes: most return in backgroundAnimationDidFinished, the
    // purchased multiplier when the order is consumed, and the sector animation when the wheel
    // rests.
    for (Node* node : std::initializer_list<Node*>{getPurchasedMultiplierCCB(), getBuyBtn(), getPriceLabel(),
                                                   getWheelSectorAnimationCCB(), getMultiplierInfoContainer(),
                                                   getWinUpToAnimationCCB()})
        show(node, false);
    connect(getBuyBtn(), &Popup::buyClicked);
    connect(getCollectBtn(), &Popup::collectClicked);

    wheelSprite = SpecialBonusWheelSprite::create();
    wheelSprite->setWheelSprite(getRouletteLayer());
    wheelSprite->setNeedle(getArrowSprite());
    // Lets the wheel report its rest to spinningFinished, without which the reward would not
    // appear.
    wheelSprite->setDelegate(this);
    addChild(wheelSprite);

    runIntroTimelines();
    setValuesOnWheel();
    NodeUtils::enableCascadeOpacityInTree(getComponentsLayer(), true);
    if (getComponentsLayer())
        getComponentsLayer()->setOpacity(dimmed);
    // The digits on the wheel are dimmed label by label, in addition to the layer. Both have to be
    // brought back to 255, which backgroundAnimationDidFinished does.
    setOpacityForValuesOnWheel(dimmed);
    // The price is filled in by the callback, so the offer can already be on the screen without
    // it. Without a product nothing is asked, and a press on the buy button merely closes the
    // popup.
    if (postSpinProduct)
        locator()->getExternalPurchaseService()->getLocalizedPriceForProducts(Array::create({postSpinProduct}), this,
                                                                              &Popup::onPostSpinLocalizedPriceReceived);
    getBackgroundMusicChannel()->play("QZ_bgmusic.mp3");
    for (const float delay : {0.2f, 0.6f, 1.05f, 1.5f})
        play("SB_Light.wav", 1, delay);
}

void Popup::runIntroTimelines() {
    constexpr float popIn = 0.2f;
    if (auto* panel = getSpinLayer()) {
        // The scale of the layout is the goal, not 1: a panel laid out at 0.9 starts at 0.7 and
        // grows back to 0.9.
        const float scale = panel->getScale();
        panel->setScale(scale - popIn);
        panel->runAction(engine::ScaleTo::create(0.3f, scale));
    }
    // The offer depends on the end of this timeline, because its callback shows the buy button and
    // the price. The timelines below have no callback and nothing waits for them.
    CCBUtils::runTimelineWithCallback(getBG_CCB(), String::create("ShowBg_QuellarSpin"), this,
                                      &Popup::backgroundAnimationDidFinished);
    run(getHeaderAnimationsCCB(), "start_QuellarSpin");
    run(getHeaderLightningCCBFile(), "1_flash_QuellarSpin");
    run(getLightsOnWheelCCB(), "Lights_QuellarSpin");
    run(getLightsAroundCCB(), "start_QuellarSpin");
}

void Popup::backgroundAnimationDidFinished() {
    show(getBuyBtn(), true);
    if (getBuyBtn())
        getBuyBtn()->setTouchEnabled(true);
    show(getPriceLabel(), true);
    show(getMultiplierInfoContainer(), true);
    show(getWinUpToAnimationCCB(), true);
    run(getWinUpToAnimationCCB(), "Default Timeline");
    run(getRankMultiplierCCB(), "quellar_spin");
    fade(getComponentsLayer(), 0.4f, 0.1f, opaque);
    setOpacityForValuesOnWheel(opaque);
}

/// A character on each of the sector's labels.
static void writeSector(const Node* sector, const std::string& text, bool isLargest) {
    constexpr float fontSize = 46, strokeSize = 2;
    constexpr engine::Color3 strokeColor{255, 255, 0}, largestColor{255, 10, 2};
    for (std::size_t i = 0; sector && i < text.size(); ++i) {
        // Tags count from 1 while the text counts from 0, so for "250" the label with tag 1 gets
        // the 2. A character whose label is absent is left out, and labels beyond the end of the
        // text keep what they had.
        auto* label = engine::cast<Label>(sector->getChildByTag(static_cast<int>(i) + 1));
        if (!label)
            continue;
        label->setString(std::string(1, text[i]));
        label->setFontSize(fontSize);
        label->setHorizontalAlignment(engine::HorizontalAlignment::Center);
        label->setStrokeEnabled(true);
        label->setStrokeColor(strokeColor);
        label->setStrokeSize(strokeSize);
        if (isLargest)
            label->setColor(largestColor);
    }
}

/// By what the player's level and status make of it.
static long long multiplyPrize(long long prize) {
    if (!EconomyProfileUtils::isEconomyVersionGen2())
        return prize * getRankMultiplier();
    // A prize of 10000 with a status multiplier of 1.5 and 20 percent on top gives 10000 * 1.5 *
    // 1.2 = 18000. The calculation runs in floating point, so the result is rounded to the nearest
    // whole number rather than cut off.
    return std::llround(static_cast<double>(prize) * getRankStatusMultiplier() * (1 + getStatusPercentage() / 100.0));
}

void Popup::setValuesOnWheel() {
    const std::string rankMultiplier = "X" + describeLevelMultiplier();
    writeFitted(getRankMultiplierLabel(), rankMultiplier);
    if (isInLayout(getConfiguration(), "RankMultiplierBMLabel") && getRankMultiplierBMLabel())
        getRankMultiplierBMLabel()->setString(rankMultiplier);
    const long long largest = getMaxBonusValue();
    // A factor of 1 leaves the prize unchanged when there is no product.
    const long long bought = postSpinProduct ? postSpinProduct->getBonusMultiplier() : 1;
    // The best case the offer can promise: a largest sector of 10000, a bought multiplier of 3 and
    // a rank multiplier of 2 show 60000. The sectors themselves show their values without these
    // factors.
    writeFitted(getWinUpToValueLabel(), separated(multiplyPrize(largest * bought)));
    const auto* sectors = getCircleText() ? getCircleText()->getChildren() : nullptr;
    unsigned index = 0;
    // Sectors and lotteries are matched by order alone, so the children of the circle text have to
    // stand in the order of the lotteries. showWheelWinSectorAnimation and stopIndex count in the
    // same way.
    for (const auto* lottery : getLotteries()->all<GameLottery>())
        writeSector(sectors ? sectors->at<Node>(index++) : nullptr,
                    StringUtils::formatRewardValue(lottery->getRewardValue())->getText(),
                    static_cast<long long>(lottery->getRewardValue()) == largest);
}

void Popup::setOpacityForValuesOnWheel(int opacity) {
    if (!getCircleText())
        return;
    // Relies on the numbering that writeSector uses, tags from 1 up to the number of children. The
    // opacity has to lie between 0 and 255, since it is narrowed to one byte.
    for (const auto* sector : getCircleText()->getChildren()->all<Node>())
        for (int tag = 1; tag <= static_cast<int>(sector->getChildrenCount()); ++tag)
            if (auto* label = engine::cast<Label>(sector->getChildByTag(tag)))
                label->setOpacity(static_cast<std::uint8_t>(opacity));
}

void Popup::onPostSpinLocalizedPriceReceived(Array* products) {
    // The product from the answer replaces the one that was asked about, and later steps compare
    // and buy this one. A null answer leaves no product, so the offer can't be bought any more.
    postSpinProduct = products ? products->at<Product>(0) : nullptr;
    if (postSpinProduct)
        setProduct();
}

void Popup::setProduct() {
    if (!postSpinProduct)
        return REPORT_ASSERTION("product must be not NULL");
    const std::string multiplier = "X" + separated(postSpinProduct->getBonusMultiplier());
    // The same text goes onto the offer panel and onto the label where the flying copy lands, so
    // the number looks unchanged after the flight.
    writeFitted(getMultiplierValueLabel(), multiplier);
    writeFitted(getPurchasedMultiplierLabel(), multiplier);
    setText(getPriceLabel(), locator()->getLocalizer()->format("sb_quellar_spin_price", getPriceText(postSpinProduct)));
    if (auto* place = getPunchAmountContainer()) {
        // Empties the place first, so that a second call doesn't pile new punches on the old ones.
        place->removeAllChildren();
        addPunches(place, postSpinProduct);
    }
}

// ---- The purchase

void Popup::buyProduct() {
    if (!postSpinProduct)
        return closeClicked(nullptr);
    play("QZ_startspin.wav");
    // Disabled before anything is ordered, so a second press can't start a second purchase.
    if (getBuyBtn())
        getBuyBtn()->setEnabled(false);
    show(getBuyBtn(), false);
    show(getPriceLabel(), false);
    // Leaves before closing is locked, so without a connection the player isn't held in the popup.
    if (locator()->getDeviceManager()->getInternetConnectionType() == InternetConnectionTypeOffline)
        return locator()->getGUIManager()->presentConnectionIssuesPopup(nullptr);
    // With this switch on, no order is placed; the null transaction makes the callback close the
    // popup.
    if (DEBUG_SPECIAL_BONUS)
        return onSetOrderConsumedComplete(nullptr);
    allowClosing(false);  // or the player would pay for a spin that he never sees
    locator()->getPurchaseTransactionManager()->add(postSpinProduct);
    locator()->getGATracker()->trackSaleClick(getOffer(postSpinProduct));
}

void Popup::allowClosing(bool allow) {
    if (auto* menu = getCloseMenu()) {
        menu->setEnabled(allow);
        menu->setVisible(allow);
    }
}

// The transaction manager also reports purchases made elsewhere, so the callbacks compare product
// ids before they act. A popup on its way out accepts none, which keeps a late report from
// starting the flight and the spin.
bool Popup::isForOffer(const PurchaseTransaction* transaction) const {
    return !isBeingDismissed() && postSpinProduct && transaction &&
           transaction->getProductId() == postSpinProduct->getId();
}

/// Who doesn't want to wait keeps the multiplier for his next bonus.
void Popup::onValidateCreditsOrderTimeout(PurchaseTransaction* transaction) {
    if (isForOffer(transaction))
        allowClosing(true);
}

void Popup::onSetOrderConsumedComplete(PurchaseTransaction* transaction) {
    constexpr double secondsBeforeFlight = 0.1;
    // Null is tested before isForOffer, which would reject it too but without closing the popup.
    if (!transaction)
        return closeClicked(nullptr);
    if (!isForOffer(transaction))
        return;  // something else was bought
    show(getPurchasedMultiplierCCB(), true);
    show(getWinUpToAnimationCCB(), false);
    show(getPunchAmountContainer(), false);
    // Locked again because onValidateCreditsOrderTimeout may have unlocked it while the player
    // waited.
    allowClosing(false);
    locator()->getGATracker()->trackSaleClose(getOffer(postSpinProduct));
    // From here on getWin and the formula count the bought multiplier; before, it is 1.
    setMultiplier(postSpinProduct->getBonusMultiplier());
    scheduleOnce(&Popup::showPurchaseMultiplierAnimation, secondsBeforeFlight);
}

// A cancelled purchase ends the whole offer rather than showing the buy button again. Null and
// foreign transactions are ignored.
void Popup::onPurchaseCancelled(PurchaseTransaction* transaction) {
    if (isForOffer(transaction))
        closeClicked(nullptr);
}

void Popup::showPurchaseMultiplierAnimation(float) {
    constexpr float legSeconds = 0.5f, fadeSeconds = 0.2f;
    run(getPurchasedMultiplierCCB(), "start");
    show(getPurchasedMultiplierLabel(), true);
    play("SB_flying_multiplier_moves.wav");
    // A copy flies, placed under the root node, so the label of the panel itself stays where it
    // is.
    auto* copy = getMultiplierValueLabel()
                     ? LabelUtils::cloneLabelIntoAncestor(getMultiplierValueLabel(), getRootNode())
                     : nullptr;
    // The end of the flight starts the spin, so a flight that doesn't report back would leave the
    // paid spin waiting, with closing locked.
    auto* flight =
        FlyAnimationLayer::create(copy, getPurchasedMultiplierLabel(), this, &Popup::buyMultiplayerAnimationFinished);
    flight->setFirstDuration(legSeconds);
    flight->setSecondDuration(legSeconds);
    flight->setDestinationScale(2);
    flight->start();
    if (const auto* panel = getMultiplierInfoContainer())
        for (auto* sprite : panel->getChildren()->all<engine::Sprite>())
            sprite->runAction(engine::FadeTo::create(fadeSeconds, 0));
}

// The wheel turns before the owner hears of it, so an owner that answers at once with the winning
// sector finds it already spinning.
void Popup::buyMultiplayerAnimationFinished() {
    wheelSprite->setShouldPlayNeedleSound(true);
    spin();
    if (auto* opener = delegate.getInterface())
        opener->didStartSpiningQuellarSpinPostOfferPopup();
}

// ---- The spin

void Popup::spin() {
    play("SB_electric.wav");
    // Ends the timeline from the intro, which would otherwise compete with the next one for the
    // same lights.
    if (getLightsOnWheelCCB())
        getLightsOnWheelCCB()->stopAllActions();
    run(getLightsOnWheelCCB(), "Lights_QuellarSpin_outer_only");
    wheelSprite->spin(false);
    run(getHeaderLightningCCBFile(), "2_flashes_QuellarSpin");
    run(getWheelLightningCCB(), "start_QuellarSpin");
    fade(getCircleBlurSprite(), 0.4f, 0.15f, opaque);
}

void Popup::stopSpinningAtIndex(int index) {
    constexpr double secondsOfSpinning = 2;
    // Remembered beyond the stop, because the highlighting of the winning sector needs it too.
    stopIndex = index;
    scheduleOnce(&Popup::stopWheelAfterDelay, secondsOfSpinning);
}

void Popup::stopWheelAfterDelay(float) {
    // An index below 0 still needs a place to stop, so -1 lands on sector 0. The member keeps its
    // -1, and showWheelWinSectorAnimation therefore marks no winner.
    wheelSprite->stopSpinningAtIndex(std::max(stopIndex, 0));
    fade(getCircleBlurSprite(), 0, 0.5f, 0);
    // The full lights return after half a second, just when the blur has faded out.
    if (auto* lights = getLightsOnWheelCCB())
        lights->runAction(
            engine::Sequence::create({engine::DelayTime::create(0.5f),
                                      engine::CallClosure::create([lights] { run(lights, "Lights_QuellarSpin"); })}));
    play("SB_wheel_decelerate.wav");
}

void Popup::spinningFinished() {
    constexpr double secondsBeforeReward = 3;
    run(getWheelLightningCCB(), "start_QuellarSpin");
    run(getHeaderLightningCCBFile(), "1_flash_QuellarSpin");
    // The three seconds leave time for the sector animation started below, before the reward
    // covers the scene.
    scheduleOnce(&Popup::showRewardAnimation, secondsBeforeReward);
    showWheelWinSectorAnimation();
    play("SB_electric.wav");
}

void Popup::showWheelWinSectorAnimation() {
    constexpr float othersOpacity = 90, fadeSeconds = 0.2f;
    getBackgroundMusicChannel()->stop();
    play("SB_wheel_spin_finished.wav", 1.1f);
    NodeUtils::enableCascadeOpacityInTree(getComponentsLayer(), false);
    // Shown only for a prize that has a sector.
    show(getWheelSectorAnimationCCB(), stopIndex >= 0);
    run(getWheelSectorAnimationCCB(), "WinSectorAnimation");
    if (!getCircleText())
        return;
    const auto sectors = getCircleText()->getChildren()->all<Node>();
    // The smaller of the two counts keeps the loop within both lists when the layout and the
    // lotteries differ in number.
    const auto count = std::min(static_cast<int>(sectors.size()), static_cast<int>(getLotteries()->count()));
    // With stopIndex 4 every counted sector but number 4 fades to 90; with -1 no index matches, so
    // all of them fade.
    for (int i = 0; i < count; ++i)
        if (i != stopIndex)
            NodeUtils::fadeAllChildren(sectors[static_cast<std::size_t>(i)], fadeSeconds, -1,
                                       static_cast<int>(othersOpacity));
}

void Popup::showRewardAnimation(float) {
    if (getCollectBtn())
        getCollectBtn()->setTouchEnabled(true);
    show(getRewardAnimationCCB(), true);
    run(getRewardAnimationCCB(), "start_QuellarSpin");
    setResultLabelValues();
    getBackgroundMusicChannel()->play("SB_counter_coins.mp3");
    play("QZ_congrats.wav");
}

String* Popup::constructWinAmountValue(double value) {
    return StringUtils::formatAmount(value);
}

void Popup::setResultLabelValues() {
    constexpr double countSeconds = 4.5;
    if (auto* label = getRewardLabel()) {
        auto* wrapper = FitLabelWidthWrapper::create(label);
        // The label reads 0 before the action's first step, then counts up to the win within 4.5
        // seconds, each number passing through constructWinAmountValue.
        wrapper->setString("0");
        wrapper->runAction(IncreaseNumberBy::create(static_cast<double>(getWin()), countSeconds, 0, this,
                                                    &Popup::constructWinAmountValue));
    }
    std::string formula = separated(getLotteryWinValue()) + " X " + describeLevelMultiplier();
    // A multiplier of 1 changes nothing and is left out. A sector of 5000 bought with 3 at level
    // multiplier 2 reads as 5000 X 2 X 3, and a status of 20 percent in the second economy adds +
    // 20%.
    if (getMultiplier() >= 2)
        formula += " X " + separated(getMultiplier());
    if (EconomyProfileUtils::isEconomyVersionGen2() && getStatusPercentage() > 0)
        formula += " + " + std::to_string(getStatusPercentage()) + "%";
    setText(getRewardFormulaLabel(), formula);
}

// ---- The end

void Popup::collectClicked(engine::Object*) {
    play("SB_collect.wav", 1.2f);
    // Comes before the payout, so a second press can't collect the prize twice.
    if (getCollectBtn())
        getCollectBtn()->setEnabled(false);
    SpecialBonusUtils::collectPrize(getCollectBtn(), static_cast<double>(getWin()));
    SpeedBonusTracking::trackSpeedBonusEvent(getLotteryWinValue(), 1, getMultiplier());
    closeClicked(nullptr);
}

// Buttons, a cancelled purchase and the collected prize all end here, possibly one shortly after
// another; the test lets only the first of them start the dismissal.
void Popup::closeClicked(engine::Object* sender) {
    if (isBeingDismissed())
        return;
    if (getRootNode())
        getRootNode()->stopAllActions();
    GUIConfigurablePopupLayer::closeClicked(sender);
}

// The owner hears of the end here, after the popup has closed, and not already in closeClicked.
void Popup::popupClosed() {
    delegate.answer(&QuellarSpinPostOfferPopupDelegate::didCloseQuellarSpinPostOfferPopup);
}
