/*
 * Turns the bet and its limits, read from the engine behind the game controller, into the filling
 * of a meter and the places of two marks, by index in the list of bets rather than by amount. A
 * change of bet goes through show and slide to layerShown, which settles the coins and schedules
 * hide; a second slide then ends in layerHided. A coin's visibility doubles as the record of
 * whether its experience is still to be won.
 */
#include "Classes/Play/Bars/SuggestedBar.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Player/ExtraXpService.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Array.h"
#include "Engine/Director/Director.h"

using engine::Node;
using engine::String;

SuggestedBar::SuggestedBar() = default;
SuggestedBar::~SuggestedBar() = default;

void SuggestedBar::setGameController(GameController* controller) {
    gameController = controller;
}

AppConfiguration* SuggestedBar::lazyConfiguration() const {
    return locator()->getGUIConfiguration()->getSubConfiguration("Lobby", "SuggestedBar");
}

engine::Array* SuggestedBar::getAtlasDescriptorTags() const {
    return engine::Array::create({String::create("suggested_bar")});
}

// The layout comes first because the nodes are looked up in it, and contentLayer must be set
// before getMainNode, whose search starts there. A window 2048 wide gives a scale of 2.
void SuggestedBar::createGUI() {
    constexpr float designWidth = 1024;
    auto* provider = InterfaceProviderFactory::create(String::create("SuggestedBar.ccbi"));
    if (!provider)
        return;
    setContentSize(provider->getLayoutSize());
    provider->layoutAsSinglePage(this, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    setScale(engine::Director::sharedDirector()->getWinSize().width / designWidth);
    setIgnoreAnchorPointForPosition(false);
    setAnchorPoint(0, 0);
    contentLayer = this;
    initialBarPosY = getMainNode() ? static_cast<int>(getMainNode()->getPositionY()) : 0;
    assignLocalizedStringsToChildLabels();
    update();
    setVisible(false);
}

// ---- What the engine says

const GameplayEngine* SuggestedBar::findEngine() const {
    return gameController ? gameController->getGameplayEngine() : nullptr;
}

// Without an engine both limits are 0, which makes placeMarks hide both marks.
void SuggestedBar::readLimits() {
    const auto* engine = findEngine();
    suggestedBet = engine ? engine->suggestedBetForPlayer() : 0;
    maxBetAmount = engine ? engine->getMaxBetForPlayer() : 0;
}

void SuggestedBar::takeNewBet() {
    previousBet = currentBet;
    currentBet = findEngine() ? findEngine()->getCurrentBet() : 0;
}

void SuggestedBar::update() {
    state = State::Hidden;
    takeNewBet();
    // With both bets equal, updateBet does not jump back to an older filling but moves on from
    // where the meter stands.
    previousBet = currentBet;
    readLimits();
    updateBet();
    placeMarks();
    hideReachedCoins();
}

// ---- The meter and its marks

float SuggestedBar::getFilling(double bet) const {
    // Each step in the list of bets fills an equal part, whatever its amount: index 3 with 12 as
    // the highest gives 0.25. Without an engine both are 1 and the meter is full.
    const auto* engine = findEngine();
    const int highest = engine ? engine->getIndexForBet(maxBetAmount) : 1;
    const int index = engine ? engine->getIndexForBet(bet) : 1;
    return highest > 0 ? static_cast<float>(index) / static_cast<float>(highest)
                       : 1;  // the only bet is the highest one
}

void SuggestedBar::updateBet() {
    constexpr float seconds = 0.5f;
    auto* meter = getClipLayer();
    if (!meter)
        return;
    meter->stopAllActions();
    // The flag from maxBet serves once; the exchange clears it, so the next change is animated
    // again.
    if (std::exchange(jumpToFull, false))
        return meter->setScaleX(1);
    if (previousBet != currentBet)
        meter->setScaleX(getFilling(previousBet));
    meter->runAction(engine::ScaleTo::create(seconds, {getFilling(currentBet), 1}));
}

/// In the middle of its mark.
static void centre(Node* label) {
    label->setPositionX(label->getParent()->getContentSize().width / 2);
}

void SuggestedBar::placeMarks() {
    constexpr float gap = 5;
    auto *average = getAvarageLayer(), *high = getHighLayer();
    if (!average || !high)
        return;
    const auto* engine = findEngine();
    const int suggested = engine ? engine->getIndexForBet(suggestedBet) : 0;
    const int highest = engine ? engine->getIndexForBet(maxBetAmount) : 0;
    const float length = getInnerLayer()->getContentSize().width;
    // Counting from one keeps the divisor above zero when the only bet has index 0. Indices 4 and
    // 9 give 5 / 10, the middle of the meter.
    const float ratio = static_cast<float>(suggested + 1) / static_cast<float>(highest + 1);
    average->setPositionX(length * ratio);
    high->setPositionX(length);
    average->setVisible(suggested < highest && suggestedBet > 0);
    high->setVisible(maxBetAmount > 0);

    auto *averageLabel = getAvarageBetLabel(), *highLabel = getMaxBetLabel();
    if (!averageLabel || !highLabel)
        return;
    // Undoes the shift of an earlier call, so that shifts do not add up.
    centre(averageLabel);
    centre(highLabel);
    // Half of both widths, less the distance between the marks, plus the gap. Widths 120 and 100
    // with marks 80 apart give 110 - 80 + 5 = 35; the labels then part by 22.75 to the left and
    // 12.25 to the right.
    const float overlap =
        (averageLabel->getContentSize().width + highLabel->getContentSize().width) / 2 - (1 - ratio) * length + gap;
    if (!average->isVisible() || !high->isVisible() || overlap <= 0)
        return;
    averageLabel->setPositionX(averageLabel->getPositionX() - 0.65f * overlap);
    highLabel->setPositionX(highLabel->getPositionX() + 0.35f * overlap);
}

// ---- The bet changes

void SuggestedBar::raiseBet() {
    // show reads the limits anew, so it comes before the comparison with the highest bet.
    show();
    takeNewBet();
    if (currentBet <= maxBetAmount)
        updateBet();
}

void SuggestedBar::lowerBet() {
    show();
    takeNewBet();
    if (currentBet > 0)
        updateBet();
}

void SuggestedBar::maxBet() {
    readLimits();
    currentBet = maxBetAmount;
    jumpToFull = true;
    show();
    updateBet();
}

// ---- Coming and going

void SuggestedBar::slide(float height, std::uint8_t shade, engine::CallSelector arrived) {
    // Stopping the old sequence also drops its arrival call, so a hide cut short by a new show
    // cannot make the bar invisible later. The move starts from wherever the node is.
    constexpr float seconds = 0.3f;
    if (auto* main = getMainNode()) {
        main->stopAllActions();
        main->runAction(engine::Sequence::create({engine::MoveTo::create(seconds, {main->getPositionX(), height}),
                                                  engine::CallFunction::create(this, arrived)}));
    }
    if (auto* shadeNode = getShadeNode()) {
        shadeNode->stopAllActions();
        shadeNode->runAction(engine::FadeTo::create(seconds, shade));
    }
    state = State::Moving;
}

void SuggestedBar::show() {
    constexpr std::uint8_t dark = 200;
    if (!getMainNode())
        return;
    // A bet changed while the bar is up starts its stay afresh; the hide still scheduled would cut
    // it short.
    unschedule(&SuggestedBar::hide);
    readLimits();
    placeMarks();
    setVisible(true);
    slide(getMainNode()->getContentSize().height + static_cast<float>(initialBarPosY), dark, &SuggestedBar::layerShown);
}

// The coins are settled only once the bar has arrived, and the stay is counted from here too.
void SuggestedBar::layerShown() {
    constexpr double secondsToStay = 1.2;
    updateXPBonus();
    state = State::Shown;
    scheduleOnce(&SuggestedBar::hide, secondsToStay);
}

void SuggestedBar::hide(float) {
    slide(static_cast<float>(initialBarPosY), 0, &SuggestedBar::layerHided);
}

void SuggestedBar::layerHided() {
    state = State::Hidden;
    setVisible(false);
}

// ---- The coins

void SuggestedBar::hideReachedCoins() {
    // The quiet counterpart of updateXPBonus: coins already reached vanish without a flight, and
    // none is brought back. Reaching the highest bet takes both.
    auto *one = getCoinsOne(), *two = getCoinsTwo();
    if (two && two->isVisible() && currentBet >= maxBetAmount) {
        two->setVisible(false);
        if (one)
            one->setVisible(false);
    }
    if (one && one->isVisible() && currentBet >= suggestedBet)
        one->setVisible(false);
}

// Nothing flies for 0 percent or less. The cast drops fractions, so 12.9 becomes 12.
void SuggestedBar::offerXp(Node* coin, double percentage) {
    if (percentage > 0)
        locator()->getGUIManager()->presentSuggestedBetAnimation(coin, static_cast<int>(percentage), this);
}

static void bringBack(Node* coin) {
    coin->setVisible(true);
    CCBUtils::runTimeline(coin, "Default Timeline");
}

void SuggestedBar::updateXPBonus() {
    auto *one = getCoinsOne(), *two = getCoinsTwo();
    if (!one || !two)
        return;
    const auto* service = locator()->getExtraXpService();
    if (two->isVisible() && currentBet >= maxBetAmount) {
        // A multiplier of 1.25 gives 25 percent. Without the rounding, the cast in offerXp would
        // cut a product such as 14.99 to 14.
        offerXp(two, service->isSuggestedBetXpFeatureAvailable()
                         ? service->getMaxBetExtraXpPercentage()
                         : std::round((service->getMaxBetExtraXpMultiplier() - 1) * 100));
        // Hiding the first coin as well keeps the check below from sending it too; at the highest
        // bet only one flies.
        one->setVisible(false);
        two->setVisible(false);
    }
    // A bet that has fallen below the highest can win this coin again.
    if (!two->isVisible() && currentBet < maxBetAmount)
        bringBack(two);
    if (one->isVisible() && currentBet >= suggestedBet) {
        offerXp(one, service->getSuggetedBetExtraXpPercentage());
        one->setVisible(false);
    }
    if (!one->isVisible() && currentBet < suggestedBet)
        bringBack(one);
}

void SuggestedBar::onXpArrived(SuggestedBetAnimationLayer*) {
    if (delegate)
        delegate->onSuggestedXpFinished();
}
