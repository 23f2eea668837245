/*
 * Runs the butterfly meter and the payment of the collected coins. After each result
 * stopRoundAnimation sets the meter to the server's count less the butterflies that are still to
 * fly, and each arrival then adds one. When the coins are due, handleCashBack plays the invasion,
 * shows the popup and leaves the rest to its dismissal; without a popup it pays at once. The flag
 * popupWasShown ties these steps together, so that one result shows at most one popup.
 */
#include "Classes/Games/RediveZevoradudo/RediveZevoradudoSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Games/RediveZevoradudo/RediveZevoradudoCashbackPopupLayer.h"
#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Math/Truncated.h"
#include "Engine/Nodes/ParticleSystem.h"
#include "Engine/Nodes/ProgressTimer.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Point;
using engine::String;
using Base = ConfiguredItemsSceneLayer;
using Scene = RediveZevoradudoSceneLayer;

// The lambda keeps a bare pointer to the scene, so the CollectedCashback must not format anything
// after the scene is gone. The strong pointer takes over the autoreleased object and keeps it past
// the current pool.
Scene::RediveZevoradudoSceneLayer()
    : collectedCashback(engine::autoreleased(
          new CollectedCashback([this](double value) { return formatAccumulatedCashbackValue(value); }))) {}

// ---- What the server tells

bool Scene::isCashbackItem(const String* pseudo) const {
    // The criteria string may stand anywhere in the pseudo, so with "CashBack" a pseudo like
    // "BigCashBack2" counts too. A null pseudo is no cashback item.
    return pseudo && pseudo->getText().find(getCashBackCriteriaString()->getText()) != std::string::npos;
}

// The first pay table entry that matches both the item and the rule, and has a positive count,
// decides. The answer is above zero in every case, and it has to be: setCollectedButterflies
// divides by it and gameEventPopupDidDismiss takes a remainder with it.
int Scene::getMaxCollectedButterflies() const {
    constexpr int usual = 50;
    const auto* data = getGameplay()->getGameplayData();
    if (data && data->getPayTable())
        for (const auto* item : data->getPayTable()->all<PayTableItem>())
            if (getCrossRoundPayTableItem()->isEqual(item->getItem()) &&
                getPaytableRuleForCashback()->isEqual(item->getName()) && item->getCount() > 0)
                return item->getCount();
    return usual;
}

int Scene::getCollectedButterfliesFromLastResponse() const {
    return static_cast<int>(getCrossRoundCount(getGameplayEngine(), getCrossRoundAccumulatorField()->getText()));
}

// The amount is turned into text first, so the configured format has to take one string, as the
// default "%s" does, and not a number.
String* Scene::formatAccumulatedCashbackValue(double value) {
    const auto* text = StringUtils::formatAmount(value);
    return String::create(engine::formatText(getAccumulatedCashbackFormat()->getText(), text->getText()));
}

// Never below 1, because the popup divides the coins by it to show the amount before the
// multiplication.
int Scene::getCashbackMultiplier() const {
    const auto* data = getPlayerZoneData();
    return data ? std::max(1, static_cast<int>(data->getCrossRoundMultiplier())) : 1;
}

/// They are in the result, and still have to fly.
int Scene::countButterfliesToCome() const {
    // Looks through the icons of all matrix states of the active result. Two states with one and
    // two cashback icons give 3; without a result or states the answer is 0.
    const auto* spin = getGameplayEngine()->getActiveCallback();
    int count = 0;
    if (spin && spin->getMatrixStates())
        for (const auto* state : spin->getMatrixStates()->all<MatrixState>())
            if (state->getIcons())
                for (const auto* icon : state->getIcons()->all<GameLottery>())
                    count += isCashbackItem(convertToPseudo(icon->getName()));
    return count;
}

// ---- The meter

void Scene::createMeter() {
    // Replaces the sample sprite by a progress bar with the same picture, place, scale and
    // z-order. The sample is hidden and stays in the layout. Without it there is no bar, yet the
    // counter and the butterfly still work.
    auto* sample = getCashMeterSampleSprite();
    auto* holder = getButterflySparklesHolder();
    if (sample) {
        auto* picture = engine::Sprite::create();
        picture->setDisplayFrame(sample->getDisplayFrame());
        auto* bar = engine::ProgressTimer::create(picture);
        bar->setType(engine::ProgressTimer::Type::Bar);
        bar->setBarChangeRate({0, 1});
        // The fixed end of the bar changes with the direction. This has to agree with
        // setCollectedButterflies, which turns the percentage round by the same setting; changing
        // one alone would uncover the wrong end.
        bar->setMidpoint({0.5f, shouldRevertDirection() ? 1.0f : 0.0f});
        bar->setAnchorPoint(sample->getAnchorPoint());
        bar->setPosition(sample->getPosition());
        bar->setRotation(sample->getRotation());
        bar->setScale(sample->getScaleX(), sample->getScaleY());
        sample->getParent()->addChild(bar, sample->getZOrder());
        sample->setVisible(false);
        meter = bar;
    }
    if (holder && !StringUtils::isStringEmpty(getButterflySparklesConfig()))
        if (auto* found = engine::ParticleSystem::createWithFile(getButterflySparklesConfig()->getText())) {
            found->settings.belonging = engine::ParticleSettings::Belonging::Grouped;
            // Kept quiet until flutter restarts it.
            found->stopSystem();
            holder->addChild(found);
            sparkles = found;
        }
}

/// The layout's timelines end with the screen.
void Scene::onEnter() {
    Base::onEnter();
    if (sparkles)
        sparkles->stopSystem();
    if (getAnimatedSparksCCB() && getSparksTimelineName())
        CCBUtils::runTimeline(getAnimatedSparksCCB(), getSparksTimelineName(), false);
}

// Brings the counter, the butterfly and the bar to the same count. With 20 of 50 and a container
// 300 high, part is 0.4: the butterfly goes to height 120, and the bar to 60 percent when reversed
// or 40 when not. The label shows the count as given, even above the maximum, while part is
// clamped.
void Scene::setCollectedButterflies(int count, bool animated) {
    constexpr float almostFull = 0.9999999f;
    const int most = getMaxCollectedButterflies();
    // Stored before the container is looked for, so the count stays right in a layout without a
    // meter.
    collectedButterflies = count;
    if (auto* label = getButterfliesCounterLabel())
        label->setString(engine::formatText(getButterfliesCounterFormat()->getText(), count, most));
    const auto* container = getCashMeterContainer();
    if (!container)
        return;
    const float part = std::clamp(static_cast<float>(count) / static_cast<float>(most), 0.0f, almostFull);
    const float percent = 100 * (shouldRevertDirection() ? 1 - part : part);
    // Without animation the same actions run with a duration of zero, so there is only one path to
    // the final position.
    const float seconds = animated ? getCashMeterRisingDuration() : 0;
    const engine::Size size = container->getContentSize();
    if (animated) {
        playSound(getSoundCashMeterUpdated());
        flutter();
    }
    if (auto* mover = getButterflyMoverNode()) {
        // A butterfly that arrives during the previous rise replaces that movement; two running at
        // once would pull the node to different heights.
        mover->stopAllActions();
        mover->runAction(engine::MoveTo::create(seconds, {size.width / 2, part * size.height}));
    }
    if (meter) {
        meter->stopAllActions();
        meter->runAction(engine::ProgressTo::create(seconds, percent));
    }
}

void Scene::flutter() {
    if (getCashMeterButterfly() && getButterflyTimelineName())
        CCBUtils::runTimeline(getCashMeterButterfly(), getButterflyTimelineName(), false);
    if (!sparkles)
        return;
    // Starts the sparkles afresh but hides them until the delay is over. Stopping the actions
    // drops a reveal still waiting from an earlier call, which would otherwise show them too soon.
    sparkles->resetSystem();
    sparkles->stopAllActions();
    sparkles->setVisible(getButterflySparklesDelay() <= 0);
    sparkles->runDelayedAction(engine::SetVisible::create(true), getButterflySparklesDelay());
}

void Scene::updateCollectedCasback() {
    collectedCashback->show(CollectedCashback::amountOf(getGameplayEngine()), getAccumulatedCashLabel(),
                            getCashValueRisingDuration());
}

// Clears the flag so that the new result may show its popup. The response already counts
// butterflies that are still to fly: if it says 23 and two icons are to come, the meter is set to
// 21 and their arrivals bring it to 23. The lower bound keeps the count from going negative.
void Scene::stopRoundAnimation() {
    popupWasShown = false;
    Base::stopRoundAnimation();
    updateCollectedCasback();
    setCollectedButterflies(std::max(0, getCollectedButterfliesFromLastResponse() - countButterfliesToCome()), false);
}

// ---- The coins are paid

bool Scene::showCashbackPopup() {
    // The flag is set even if the popup then cannot be created. A second call for the same result
    // therefore answers false, and handleCashBack goes on to pay.
    if (std::exchange(popupWasShown, true))
        return false;
    const auto* spin = getGameplayEngine()->getActiveCallback();
    const long long coins = spin ? std::max(0LL, engine::truncated(spin->getCrossReward())) : 0;
    // The payout learns the amount before the popup is created, so finishCashback has something to
    // pay when there is no popup.
    payout.begin(coins);
    auto* popup = RediveZevoradudoCashbackPopupLayer::create(getGameplay(), getConfiguration(), coins,
                                                             getCashbackMultiplier(), this);
    if (!popup)
        return false;
    locator()->getGUIManager()->presentPopupLayer(popup, 0, false);
    return true;
}

/// The butterflies leave the meter, and fill the screen.
void Scene::handleCashBack() {
    // The popup has already been shown for this result, so only the payment is left.
    if (popupWasShown)
        return finishCashback();
    auto* invasion = getCashbackInvasionCCB();
    const auto* timeline = getInvasionTimelineName();
    // Stays at zero when the layout or the timeline name is missing; the popup then follows
    // without sound or flight.
    const float seconds = invasion && timeline ? CCBUtils::runTimeline(invasion, timeline, false) : 0;
    if (seconds > 0) {
        playSound(getSoundButterfliesInvasion());
        flutter();
        if (auto* mover = getButterflyMoverNode()) {
            const engine::Size size = invasion->getContentSize();
            // MoveTo works in the coordinates of the mover's parent, while the centre is known in
            // those of the invasion layout. Hence the way through world coordinates.
            mover->runAction(engine::MoveTo::create(
                getButterflySparklesDelay(), mover->getParent()->convertToNodeSpace(
                                                 invasion->convertToWorldSpace({size.width / 2, size.height / 2}))));
        }
    }
    answerLater(seconds, [this] {
        // Once the popup is up, nothing more happens here; finishCashback must then come after its
        // dismissal.
        if (!showCashbackPopup())
            finishCashback();
    });
}

/// Not earlier: the round's own answer would set the balance back.
void Scene::finishCashback() {
    payout.pay();
    didHandleCashBack();
}

void Scene::gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) {
    // Other popups report here too, and their dismissal must not touch the meter.
    if (!dynamic_cast<RediveZevoradudoCashbackPopupLayer*>(popup))
        return Base::gameEventPopupDidDismiss(popup);
    // What exceeds a full meter is carried over: 53 of 50 leaves 3, and exactly 50 leaves 0.
    setCollectedButterflies(getCollectedButterflies() % getMaxCollectedButterflies(), true);
    collectedCashback->reset(getAccumulatedCashLabel());
    cashbackPopupClosed();
}
