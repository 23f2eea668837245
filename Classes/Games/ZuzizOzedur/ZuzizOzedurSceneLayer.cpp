/*
 * Runs a slot game's two extra round actions, trying a key on the chest and granting a wish, and
 * keeps the jackpot panel and the dancing genie in step with free rounds. A round action either
 * reports that it has nothing to do or schedules its first step and stays open until
 * finishRoundAction is called. Wishes go through popups whose tags tell gameEventPopupDidDismiss
 * what comes next, while the key's popup is left to the base class. The current key, drawn at the
 * start of each round, decides both the icons on the reels and the key in the popup.
 */
#include "Classes/Games/ZuzizOzedur/ZuzizOzedurSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Popups/CCBMegaWinLikePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Games/ZuzizOzedur/ZuzizOzedurPopupLayers.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Math/Truncated.h"

using engine::Node;
using engine::String;
using Base = CashbackSceneLayer;
using Scene = ZuzizOzedurSceneLayer;

static constexpr float untilPopup = 0.3f;
// These tell the popups apart when they are dismissed, so they must differ from each other and
// from the cashback popup's tag, 20000.
static constexpr int featureSelectionTag = 10000, cashWishTag = 30000;

// Zero means that the action has nothing to show in this round. With untilFinished, each path that
// follows has to end in finishRoundAction, or the round does not go on.
Scene::RoundActions Scene::getRoundActions() {
    return {{"Cashback",
             [this] {
                 if (!shouldShowCashbackPopup())
                     return 0.0f;
                 scheduleOnce(&Scene::tryKeys, untilPopup);
                 return untilFinished;
             }},
            {"RivivUzEdovedo", [this] {
                 if (!getWish())
                     return 0.0f;
                 scheduleOnce(&Scene::showFeatureSelectionPopup, untilPopup);
                 return untilFinished;
             }}};
}

// A wish for coins takes two popups: the boxes, then the sum 0.3 seconds later, and only the
// second dismissal finishes the action. Other wishes finish with the boxes.
void Scene::gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) {
    if (popup->getTag() == featureSelectionTag && isWishForCoins())
        scheduleOnce(&Scene::showCashWishPopup, untilPopup);
    else if (popup->getTag() == featureSelectionTag || popup->getTag() == cashWishTag)
        finishRoundAction(getCurrentAction());
    else
        Base::gameEventPopupDidDismiss(popup);
}

// ---- The keys

engine::Sprite* Scene::getIcon(const String* name, bool sized, float scale) {
    // Winning and dummy keys get the same picture, so the reels do not give away whether the chest
    // will open. In a round with key 3 both names become "Key3".
    if (!getCashbackIconName()->isEqual(name) && !getCashbackDummyIconName()->isEqual(name))
        return Base::getIcon(name, sized, scale);
    return Base::getIcon(String::createWithFormat("Key%d", getCurrentKey()), sized, scale);
}

bool Scene::isWinCashback() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    const bool isPaid = getGameplayEngine()->hasIncompleteState() && spin->getIsRewardSetteled();  // on the last visit
    return spin && spin->getCrossReward() > 0 && !isPaid;
}

bool Scene::isDummyCashback() const {
    return getGameplayEngine()->getActiveCallback() && getCoordinates(getCashbackDummyIconName())->hasElements();
}

// With the dummy cells included, keys that open nothing are animated just like those that win.
Pairs* Scene::getCashbackCells() const {
    return Base::getCashbackCells()->uniteWith(getCoordinates(getCashbackDummyIconName()));
}

void Scene::tryKeys(float) {
    playSound(getSoundJackpotKeyAppearsOnScreen());
    showCashbackAnimation();
}

Node* Scene::createCashbackAnimation() {
    constexpr float growing = 1.5f, rate = 2;
    // Four equal steps fill the duration: by default 1.2 / 4 = 0.3 seconds each. ScaleBy
    // multiplies the present scale, so growing by 1.5 and then by 1 / 1.5 brings the key back to
    // its size, twice.
    const float seconds = getCashbackAnimationDuration() / 4;
    const auto scale = [&](float factor) {
        return engine::Ease::create(engine::ScaleBy::create(seconds, factor), engine::easing::inOut, rate);
    };
    auto* key = getIcon(getCashbackIconName(), true, 1);
    // Scaling works around the anchor point, so the centre keeps the key in place while it swells.
    key->setAnchorPoint(0.5f, 0.5f);
    key->runAction(engine::Sequence::create(
        {scale(growing), scale(1 / growing), scale(growing), scale(1 / growing), engine::RemoveSelf::create()}));
    return key;
}

// ---- The chest

String* Scene::formatAccumulatedCashbackValue(double value) const {
    const auto* policy = getJackpotIndicatorDisplayPolicy();
    return policy ? DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(value, policy)
                  : Base::formatAccumulatedCashbackValue(value);
}

// The label is hidden only after the value has finished rising and 0.3 seconds more, so the player
// sees the new sum. Without a change there is nothing to wait for.
bool Scene::updateCollectedCasback() {
    constexpr float untilHidden = 0.3f;
    const bool hasChanged = Base::updateCollectedCasback();
    if (hasChanged)
        CCBUtils::runTimeline(getCashbackChestCCB(), "Default Timeline");
    scheduleOnce(&Scene::hideJackpotLabel, hasChanged ? getCashValueRisingDuration() + untilHidden : 0);
    return hasChanged;
}

// Tablets keep both containers as they are. On phones the free spins counter takes over from the
// jackpot until didStartNewRound or the end of the free spins brings the jackpot back.
void Scene::hideJackpotLabel(float) {
    if (isTablet() || !getGameplayEngine()->isFreeRoundOfAnyKind())
        return;
    if (getJackpotContainer())
        getJackpotContainer()->setVisible(false);
    if (getFreeSpinsContainer())
        getFreeSpinsContainer()->setVisible(true);
}

// A dummy key also leads to the popup, so the amount has to be zero here for showCashbackPopup to
// leave the credits unchanged.
long long Scene::getCashbackToPay() const {
    return isWinCashback() ? Base::getCashbackToPay() : 0;
}

BaseGameEventPopupLayer* Scene::createCashbackPopup(double amount) {
    // Keys count from 1 here and from 0 in the popup: key 5 is passed as 4.
    return ZuzizOzedurJackpotPopupLayer::create(getCurrentKey() - 1, isWinCashback(), amount, getConfiguration(), this);
}

void Scene::showCashbackPopup(float) {
    constexpr float untilEmpty = 2.5f;
    showAllIcons();
    const auto* zone = getGameplayEngine()->getActiveCallback()->getPlayerZone();
    // The credits are raised on the local player object, before the popup is shown. A missing zone
    // or player only skips this step.
    if (auto* player = zone ? zone->getPLayer() : nullptr)
        player->setCredits(player->getCredits() + static_cast<double>(getCashbackToPay()));
    // Only a win empties the panel; after a dummy key the collected coins stay.
    if (isWinCashback())
        scheduleOnce(&Scene::resetPanel, untilEmpty);
    Base::showCashbackPopup();
}

void Scene::didShowCashback() {
    if (isWinCashback())
        showPublishTicker("Jackpot", getGameplayEngine()->getWinValue());
}

// ---- The genie's wishes

const String* Scene::getWish() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    return spin && spin->getData() ? spin->getData()->getRivivUzEdovedoRewardType() : nullptr;
}

bool Scene::isWishForCoins() const {
    return getWish() && getWish()->getText() == "TotalBetMultiplier";
}

void Scene::presentWish(BaseGameEventPopupLayer* popup, int tag) {
    // Dismissal is what normally finishes the action, and without a popup there will be none, so
    // it is finished here.
    if (!popup)
        return finishRoundAction(getCurrentAction());
    // The tag has to be in place before the popup is presented, since the dismissal is sorted by
    // it.
    popup->setTag(tag);
    locator()->getGUIManager()->presentPopupLayer(popup, 0, false);
}

void Scene::showFeatureSelectionPopup(float) {
    using Type = ZuzizOzedurFeatureSelectionType;
    // Any text other than the two tested counts as a bonus. The round action schedules this only
    // when there is a wish, so getWish is not tested again.
    const auto type = isWishForCoins()                    ? Type::TotalBetMultiplier
                      : getWish()->getText() == "Scatter" ? Type::ScatterRounds
                                                          : Type::Bonus;
    presentWish(ZuzizOzedurFeatureSelectionPopupLayer::create(type, getConfiguration(), this), featureSelectionTag);
}

void Scene::showCashWishPopup(float) {
    const double bets = getGameplayEngine()->getActiveCallback()->getData()->getRivivUzEdovedoRewardValue();
    // The reward is a multiple of the total bet, not a sum of coins: 2.5 with a total bet of 30
    // pays 75.
    const long long win = engine::truncated(bets * getGameplayEngine()->getTotalBet());
    const auto* section =
        engine::Array::create({String::create("Game"), String::create("Popup"), String::create("CashWishPopup")});
    bgMusic_SendEvent(String::create("HideMusic"));
    presentWish(CCBMegaWinLikePopupLayer::create(section, static_cast<double>(win), getConfiguration(), this),
                cashWishTag);
}

BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize size) {
    return isWishForCoins() ? nullptr : Base::createWinPopup(size);
}

// ---- Symbols that have landed

std::vector<Scene::LandedSymbol> Scene::getLandedSymbols() const {
    // The symbols are found by their pay rules, so their icon names can change in the
    // configuration without a change here. The lamp is listed without a sound of its own.
    const auto nameOf = [this](const char* payRule) { return getIconNameByPayRule(String::create(payRule)); };
    return {{nameOf("WildCard"), getSoundWildCardAppeared()},
            {nameOf("Female Genie"), getSoundFemaleGenieAppeared()},
            {nameOf("Lamp"), nullptr}};
}

void Scene::showLandedSymbol(const String* name, int reel, int row) {
    Node* cell = getContainerNode(reel, row);
    if (!cell)
        return;
    swellSymbol(reel, row, {.factor = 0.9f, .easingRate = 3});
    // Only the icon "H2" gets the lamp's picture; each other name that arrives here gets the wild
    // card's.
    addIcon(cell, createFlash(name->getText() == "H2" ? getIconAppearedAnimationBackgroundLampPathFormat()
                                                      : getIconAppearedAnimationBackgroundWildCardPathFormat(),
                              0.4f));
}

// ---- The win

engine::Sprite* Scene::getLine(const WinningLine* line) {
    const float half = getCellSize().width / 2;
    return drawLine(line, {.inset = half, .beyond = half});
}

// ---- Free rounds

void Scene::setScatterGenieShown(bool shown) {
    Node* genie = getScatterGenieCCB();
    // Asking for the present state does nothing, so didStartNewRound can ask in every scatter
    // round without restarting the dance. The flag changes even when the layout has no genie.
    if (std::exchange(scatterGenieShown, shown) == shown || !genie)
        return;
    // Stops what the genie is still doing, so that an old action cannot run on into the new state.
    genie->stopAllActions();
    genie->setVisible(shown);
    if (shown)
        CCBUtils::runTimeline(genie, "Start");
}

String* Scene::getSoundStartReel() const {
    return getGameplayEngine()->isFreeRoundOfAnyKind() ? getSoundScatterSpinEffect() : Base::getSoundStartReel();
}

void Scene::showScatterWelcome() {
    Base::showScatterWelcome();
    setScatterGenieShown(true);
}

void Scene::freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) {
    Base::freeSpinsSummaryPopupLayerDidClose(hasShareCheckbox, shareChecked);
    setScatterGenieShown(false);
    // Undoes hideJackpotLabel, which may have hidden the container during the free rounds.
    if (getJackpotContainer())
        getJackpotContainer()->setVisible(true);
}

// ---- The screen and the round

void Scene::createGUI() {
    // A flag left true would make setScatterGenieShown(true) return before it touched the newly
    // created genie, so it is cleared before the nodes are built.
    scatterGenieShown = false;
    Base::createGUI();
    if (getJackpotLabel())
        FitLabelWidthWrapper::create(getJackpotLabel());
}

void Scene::updateGUI() {
    Base::updateGUI();
    updateCollectedCasback();
    // This does not cancel the hiding that updateCollectedCasback has just scheduled:
    // hideJackpotLabel runs later and, on a phone in free rounds, still has the last word.
    if (getJackpotContainer())
        getJackpotContainer()->setVisible(true);
}

void Scene::onEnterTransitionDidFinish() {
    showAllIcons();
    Base::onEnterTransitionDidFinish();
}

void Scene::willStartNewRound() {
    constexpr int keys = 5;
    Base::willStartNewRound();
    showAllIcons();
    // The remainder is 0 to 4, so the key is 1 to 5; 13 gives 3 + 1 = 4. It is drawn last, so an
    // icon requested earlier in this method still shows the old key.
    setCurrentKey(static_cast<int>(engine::lrand48() % keys) + 1);
}

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    // Each round on a phone starts with the jackpot in view; hideJackpotLabel swaps the two again
    // in free rounds.
    if (!isTablet() && getJackpotContainer())
        getJackpotContainer()->setVisible(true);
    if (!isTablet() && getFreeSpinsContainer())
        getFreeSpinsContainer()->setVisible(false);
    if (getGameplayEngine()->isScatterRound())
        setScatterGenieShown(true);
}
