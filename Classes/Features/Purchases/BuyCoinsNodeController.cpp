/*
 * Shows one of two faces for the coin shop, the plain one or that of a sale, and keeps the face,
 * the sale timer and the bonus button up to date. Timer ticks, cached messages and setEnabled all
 * lead to updateState, which looks up the sale, picks the mode and then sees to the bonus. The
 * sale message is held from one update to the next and observed for as long as it is held. The
 * flipping animation works on top of the mode: it turns both faces during a sale, and stopping it
 * puts back the face that belongs to the mode.
 */
#include "Classes/Features/Purchases/BuyCoinsNodeController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/NodeControllers/HiddenGiftBtnWrapper.h"
#include "Classes/Model/Player/DynamicBonus.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/ParticleSystem.h"

using namespace engine;

static constexpr int switchingTag = 888;

static DynamicPopupsController* popups() {
    return locator()->getControllers()->getDynamicPopupsController();
}

bool BuyCoinsNodeController::init(Node* root, AppConfiguration* section, Callback* callback, String* sound) {
    static constexpr HiddenGiftType saleGift = 8, buyCoinsGift = 16;
    if (!ActiveElementController::init(root, section, callback, sound))
        return false;
    // The outer button gets an empty touch area, because the buttons wrapped below take the
    // presses and record which one it was.
    getActiveBtn()->setTouchArea({});
    for (auto* button : {getBuyCoinsMainBtn(), getBuyCoinsSecondaryBtn()})
        HiddenGiftBtnWrapper::create(button, buyCoinsGift, this, &BuyCoinsNodeController::onBuyCoinsBtnClicked);
    HiddenGiftBtnWrapper::create(getSaleBtn(), saleGift, this, &BuyCoinsNodeController::onSaleBtnClicked);
    if (auto* button = getBonusBtn())
        button->setTarget(this, &BuyCoinsNodeController::onBuyCoinsBtnClicked);
    popups()->addObsever(this);
    locator()->getActivePlayerService()->addStoreBonusListenerListener(this);
    updateState();
    restartParticles();
    return true;
}

// ---- The two faces

void BuyCoinsNodeController::updateState() {
    const auto* sale = getSaleMessage();
    if (sale)
        showSaleTimer(sale);
    // A message can be held and relevant without being a sale; the plain face stays then.
    activateMode(sale && sale->isSale() && sale->isRelevant() ? ModeType::Sale : ModeType::BuyCoins);
    updateBonusButton();
}

void BuyCoinsNodeController::showSaleTimer(const EventMessage* sale) {
    auto* label = getSaleTimerLabel();
    if (!label)
        return;
    label->setVisible(sale->getHasTimer() != 0);
    if (label->isVisible())
        label->setString(StringUtils::timeStringFromSeconds(sale->getSecondsLeftToExpiration())->getCString());
}

// A held message is returned as long as it is relevant. Once it isn't, it is reported as gone, no
// longer observed and released, and the same call goes on to look for a successor. Since a held
// message returns early, its appearance is tracked and the observer added once, not at each tick.
EventMessage* BuyCoinsNodeController::getSaleMessage() {
    auto* tracker = locator()->getGATracker();
    if (saleMessage && !saleMessage->isRelevant()) {
        tracker->trackGeneralSaleStar(saleMessage, String::create("Star Disappear"));
        saleMessage->removeObsever(this);
        saleMessage = nullptr;
    }
    if (saleMessage)
        return saleMessage;
    auto* found = popups()->getActiveCachedMessageWithLeftLobbyIconWithTimer();
    if (!found || !found->isRelevant())
        return nullptr;
    tracker->trackGeneralSaleStar(found, String::create("Star Appear"));
    saleMessage = found;
    saleMessage->addObsever(this);
    return saleMessage;
}

void BuyCoinsNodeController::activateMode(ModeType newMode) {
    // Timer ticks come through here again and again. Without this return each of them would start
    // the flipping anew, and it would never get past its first pause. The mode starts as None, so
    // the first call always sets the faces.
    if (mode == newMode)
        return;
    mode = newMode;
    const bool sells = mode == ModeType::Sale;
    if (auto* node = getBuyCoinsNode())
        node->setVisible(!sells);
    if (auto* node = getSaleNode())
        node->setVisible(sells);
    if (!flippingEnabled)
        return;
    if (sells)
        startAutoSwitchingAnimation();
    else
        stopAutoSwitchingAnimation();
}

void BuyCoinsNodeController::setFlippingAnimationOnSaleBtnEnable(bool enable) {
    // The flag is kept because a sale may begin later: activateMode then starts the flipping.
    // Outside a sale the start below does nothing.
    flippingEnabled = enable;
    if (enable)
        startAutoSwitchingAnimation();
}

void BuyCoinsNodeController::startAutoSwitchingAnimation() {
    static constexpr float stay = 4, turn = 0.2f;
    auto* buyCoins = getBuyCoinsNode();
    auto* sale = getSaleNode();
    if (mode != ModeType::Sale || !buyCoins || !sale)
        return;
    // Takes away an earlier pair of actions, so that two pairs never pull at the same nodes, and
    // begins from full scale with the sale's face showing.
    stopAutoSwitchingAnimation();
    const auto close = [] { return Ease::create(ScaleBy::create(turn, {1, 0}), easing::in, 2); };
    const auto open = [] { return Ease::create(ScaleTo::create(turn, 1), easing::out, 2); };
    // Both sequences last 8.4 seconds, so they stay in step. From 4.0 to 4.2 the sale's face
    // closes while the other opens; from 8.2 to 8.4 it is the other way round. A change to one
    // delay or turn has to be made in both.
    auto* saleTurns = Repeat::create(
        Sequence::create({DelayTime::create(stay), SetVisible::create(true), close(), SetVisible::create(false),
                          DelayTime::create(stay), SetVisible::create(true), open()}));
    auto* buyCoinsTurns =
        Repeat::create(Sequence::create({DelayTime::create(stay), ScaleTo::create(0, {1, 0}), SetVisible::create(true),
                                         open(), DelayTime::create(stay), close(), SetVisible::create(false)}));
    saleTurns->setTag(switchingTag);
    buyCoinsTurns->setTag(switchingTag);
    sale->runAction(saleTurns);
    buyCoins->runAction(buyCoinsTurns);
}

void BuyCoinsNodeController::stopAutoSwitchingAnimation() {
    for (auto* node : {getBuyCoinsNode(), getSaleNode()}) {
        if (!node)
            continue;
        node->stopActionByTag(switchingTag);
        // The action may have been cut off in the middle of a turn, with a node flat or hidden, so
        // scale and visibility are both set again from the mode.
        node->setScale(1);
        node->setVisible((node == getSaleNode()) == (mode == ModeType::Sale));
    }
}

// ---- The store's bonus

void BuyCoinsNodeController::updateBonusButton() {
    auto* button = getBonusBtn();
    if (!button)
        return;
    const auto* message = popups()->getActivePaymentPageMessage();
    if (!message)
        return button->setVisible(false);
    const auto* key = message->getData() ? message->getData()->getDynamicBonusKey() : nullptr;
    const auto* bonus = key ? locator()->getActivePlayerService()->dynamicBonuseForName(key) : nullptr;
    if (!bonus)
        return;
    const bool ready = bonus->secondsTimeLeftForNextCollection() <= 0;
    // The button grows only when it goes from hidden to shown. This has to be tested before
    // setVisible below, or the animation would never run.
    if (ready && !button->isVisible()) {
        button->setScale(0);
        button->runAction(Ease::create(ScaleTo::create(1, 1), easing::backInOut));
    }
    button->setVisible(ready);
}

// ---- Buttons and effects

std::vector<MenuItem*> BuyCoinsNodeController::getActiveBtns() const {
    std::vector<MenuItem*> buttons{getBuyCoinsMainBtn(), getBuyCoinsSecondaryBtn(), getSaleBtn()};
    std::erase(buttons, nullptr);
    return buttons;
}

bool BuyCoinsNodeController::isEnabled() const {
    // With no buttons in the layout this is true.
    return std::ranges::all_of(getActiveBtns(), &MenuItem::isEnabled);
}

void BuyCoinsNodeController::setEnabled(bool enabled) {
    for (auto* button : getActiveBtns())
        button->setEnabled(enabled);
    updateState();
}

void BuyCoinsNodeController::restartParticles() {
    static constexpr int particlesPlaceTag = 8;
    // The pointers are weak: particles that are already gone read as null and are skipped.
    for (const auto& old : particles)
        if (old)
            old->getParent()->removeFromParent();
    particles.clear();
    if (!getParticlesName())
        return;
    for (const auto* node : {getBuyCoinsNode(), getSaleNode()})
        if (auto* added = node ? addParticles(node->getChildByTag(particlesPlaceTag), getParticlesName()) : nullptr)
            particles.emplace_back(added);
}

void BuyCoinsNodeController::runGlowinAnimation() {
    for (auto* node : {getBackgroundAnimationNode(), getForegroundAnimationNode()})
        CCBUtils::runTimeline(node, getGlowingAnimationTimelineName(), false);
}
