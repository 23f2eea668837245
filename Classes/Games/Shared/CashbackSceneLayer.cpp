/*
 * Keeps a label at the amount of coins collected over the rounds, and pays them out when
 * handleCashBack() is called. The payout runs from the symbols' animation to a popup and, once
 * that is dismissed, to endCashback(), which resets the label and lets the round go on. The
 * balance is raised by a timer or by the end of the popup, whichever comes first; both go through
 * the same payout object, which pays only once. Games change single stages by overriding the
 * virtual methods.
 */
#include "Classes/Games/Shared/CashbackSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Popups/BaseGameEventPopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Math/Truncated.h"

using engine::Node;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = CashbackSceneLayer;

// ---- The collected coins

Scene::CashbackSceneLayer()
    : collectedCashback(engine::autoreleased(
          new CollectedCashback([this](double value) { return formatAccumulatedCashbackValue(value); }))) {}

// The formatter is called when a text is needed, so a game's own formatAccumulatedCashbackValue()
// takes effect.
long long Scene::getCollectedCashbackFromLastResponse() const {
    return CollectedCashback::amountOf(getGameplayEngine());
}

String* Scene::formatCashValue(double value) const {
    return StringUtils::formatAmount(value, {.maxLength = getMaxLengthForJackpot()});
}

String* Scene::formatAccumulatedCashbackValue(double value) const {
    return String::create(
        engine::formatText(getAccumulatedCashbackFormat()->getText(), formatCashValue(value)->getCString()));
}

bool Scene::updateCollectedCasback() {
    return countCollectedCashbackTo(getCollectedCashbackFromLastResponse());
}

void Scene::resetCollectedCasback() {
    collectedCashback->reset(getCollectedCashLabel());
}

// ---- They are paid out

bool Scene::needToProceedAnimation(int iteration) {
    // A cross reward above 0 ends the line animation here without asking the base class; otherwise
    // that class decides.
    const auto* spin = getGameplayEngine()->getActiveCallback();
    return (!spin || spin->getCrossReward() <= 0) && Base::needToProceedAnimation(iteration);
}

void Scene::showCashbackAnimation() {
    getLineDrawer()->stopWinningLineAnimation();
    clearSymbolAnimations();
    const auto* cells = getCashbackCells();
    // With no symbol on the reels there is nothing to wait for, so the popup comes at once.
    if (cells->empty())
        return showCashbackPopup();
    showInPlaceOfSymbols(cells, &Scene::createCashbackAnimation);
    scheduleOnce(&Scene::showCashbackPopup, getCashbackAnimationDuration());
}

void Scene::showCashbackPopup(float) {
    const long long coins = getCashbackToPay();
    // This has to precede the timer and the popup, since either may lead to pay(). If the popup
    // closes before the delay is over, endCashback() pays and the timer then finds nothing due.
    payout.begin(coins);
    scheduleOnce(&Scene::updateBalanceFromCashback, getUpdatingCashbackBalanceDelay());
    if (auto* popup = createCashbackPopup(static_cast<double>(coins))) {
        popup->setTag(getCashbackPopupTag());
        locator()->getGUIManager()->presentPopupLayer(popup, 0, false);
    } else {
        // The default createCashbackPopup() makes none. Without this branch nothing would call
        // finishCashback(), and the round would not go on.
        endCashback();
    }
}

void Scene::endCashback() {
    payout.pay();
    if (auto* bar = getControlBar())
        bar->animateWin(
            createIncreaseNumberAnimation(getGameplayEngine()->getWinValue(), static_cast<double>(getCashbackToPay()),
                                          getWinValueUpdateAnimationDuration()),
            0);
    didShowCashback();
    finishCashback();
}

void Scene::gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) {
    // Other popups of the game end up here too; the tag tells them apart, so a game must not give
    // this one to another popup.
    if (popup->getTag() == getCashbackPopupTag())
        endCashback();
    else
        Base::gameEventPopupDidDismiss(popup);
}

// ---- Symbols

String* Scene::getSymbolName(const char* name) const {
    return String::create(std::string(getGamePrefix()) + name);
}

long long Scene::multiplierOf(const GameLottery* wildCard) {
    return engine::truncated(wildCard->getRewardValue());
}

String* Scene::getNameOfMultiplier(const String* wildCard, long long multiplier) {
    return String::create(engine::formatText("%sX%lld", wildCard->getCString(), multiplier));
}

String* Scene::getPictureName(const GameLottery* symbol) const {
    // A wild card with a reward value of 3 gets "X3" after its name. With 1 or less it keeps the
    // usual picture, as do all other symbols.
    const bool multiplies = symbol && multiplierOf(symbol) > 1 && getSymbolName("WildCard")->isEqual(symbol->getName());
    return multiplies ? getNameOfMultiplier(symbol->getName(), multiplierOf(symbol)) : Base::getPictureName(symbol);
}

String* Scene::getRandomIconName(int reel) const {
    const auto* names = getGameplayEngine()->isScatterRound() ? getIconNamesScatter() : nullptr;
    // A missing or empty list falls back to the usual names, which also keeps the remainder from
    // dividing by zero.
    return names && !names->isEmpty() ? names->at<String>(engine::arc4random() % names->count())
                                      : Base::getRandomIconName(reel);
}

void Scene::showOverSymbol(Node* animation, int reel, int row) {
    if (!animation)
        return;
    animation->setPosition(getIconPosition(reel, row));
    addSymbolAnimation(animation);
}

void Scene::showInPlaceOfSymbols(const Pairs* cells, Node* (Scene::*create)()) {
    for (const auto& [reel, row] : *cells) {
        // The pointer leads to a virtual method, so a game's override is the one that runs, once
        // for each cell.
        Node* animation = (this->*create)();
        showOverSymbol(animation, reel, row);
        // Only hidden when something takes its place, or the cell would look empty.
        if (animation)
            hideSymbolUnderAnimation(reel, row);
    }
}

// ---- The round

void Scene::createGUI() {
    Base::createGUI();
    // The first call writes the amount at once, as there is no earlier number to count from.
    updateCollectedCasback();
}

void Scene::didStartNewRound() {
    clearSymbolAnimations();
    Base::didStartNewRound();
}

void Scene::stopRoundAnimation() {
    Base::stopRoundAnimation();
    // The label moves only now, after the reels' animation has been stopped, though the response
    // held the new amount before.
    updateCollectedCasback();
}
