/*
 * Runs a bonus in which knives thrown at a wheel win amounts, raise a multiplier or bring more
 * knives. The welcome button leads through a closing timeline to the game; each pick then goes
 * through openItem, which times the throw and lets showValue display the prize and fly it to its
 * counter. A knife, its copy in the wheel and its value are found by the same child tag, so the
 * three containers must agree on tags. The multiplier is not stored but added up from the selected
 * options whenever it is needed, which lets a recovered game show the right one.
 */
#include "Classes/Games/Zudazid/ZudazidBonusSceneLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::Node;
using engine::String;
using Base = PicksBonusSceneLayer;
using Scene = ZudazidBonusSceneLayer;

// The popups, the parent of the knives, the wheel and the values all run a timeline of this name,
// so a change here has to be made in each of their animations too.
static constexpr const char* go = "run transformation";

// ---- Pages

void Scene::initClickListeners() {
    Base::initClickListeners();
    // Walks the children themselves and not getItems, which leaves out knives beyond those thrown
    // and left. A knife won later would otherwise have no listener.
    if (getKnifesContainerNode())  // more of them may come than there are at first
        for (Node* knife : getKnifesContainerNode()->getChildren()->all<Node>())
            bindButton(knife, static_cast<Base*>(this), &Base::itemClicked);
    bindButton(getStartButton(), this, &Scene::welcomeButtonClicked);
    bindButton(getBackButton(), this, &Scene::exitGameClicked);
}

void Scene::onPrepareUIComplete() {
    getBackgroundMusicChannel()->play(getBackgroundMusic());
}

void Scene::onWelcomeScreenShown() {
    CCBUtils::runTimeline(getWelcomePopupAnimationNode(), go);
    playSoundEffect(getSoundPopupWelcome());
}

void Scene::welcomeButtonClicked(engine::Object*) {
    // If no lives could be chosen, nothing has changed yet: the popup stays and its button can be
    // pressed again.
    if (!chooseLives())
        return;
    // Switched off before the closing timeline starts, so a second tap can't start the game twice.
    getStartButton()->setTouchEnabled(false);
    playSoundEffect(getSoundPopupWelcomeClose());
    const auto* timeline = getPopupDisappearTimelineName();
    TimelineRun::start(getWelcomePopupAnimationNode(), timeline ? timeline->getCString() : "", this,
                       &Scene::handleGameStarted);
}

// Called when the welcome popup's closing timeline is done, not by the button itself.
void Scene::handleGameStarted() {
    sendSettleBonus();  // once more, as the server knows it
    handleLivesSelectionComplete();
}

void Scene::onCongratulationScreenShown() {
    hidePage(getGameLayer());
    CCBUtils::runTimeline(getSummaryPopupAnimationNode(), go);
    playSoundEffect(getSoundPopupSummary());
    playSoundEffect(getSoundCounterWin());
    countSummaryUp(getFinalWinIncreaseDuration());
}

void Scene::exitGameClicked(engine::Object*) {
    getBackButton()->setTouchEnabled(false);
    playSoundEffect(getSoundPopupSummaryClose());
    // The name is null by default, so it is checked before its characters are read. The scene is
    // left through the callback, after the popup has closed.
    const auto* timeline = getPopupDisappearTimelineName();
    TimelineRun::start(getSummaryPopupAnimationNode(), timeline ? timeline->getCString() : "", this,
                       &BaseGameBonusSceneLayer::exitGame);
}

// ---- Knives

std::vector<Node*> Scene::getItems() const {
    auto knives =
        getKnifesContainerNode() ? getKnifesContainerNode()->getChildren()->all<Node>() : std::vector<Node*>();
    // Counts over all the children, before the list is cut. With 8 children, 2 thrown and 3 lives
    // left, the first 5 are returned, so the order of the children decides which knives are in
    // play.
    const auto thrown = std::ranges::count_if(knives, [this](const Node* knife) { return isOpen(knife); });
    // Lives below zero count as none. Otherwise -1 with nothing thrown would turn into a huge
    // unsigned number, and every knife would be in play.
    const auto count = static_cast<std::size_t>(thrown + std::max(0LL, getLives()));
    // Without the minimum, resize would fill the list with null pointers when there are more lives
    // than knives.
    knives.resize(std::min(knives.size(), count));
    return knives;
}

/// New ones are seen when they can be thrown.
void Scene::enableItems(bool enabled) {
    Base::enableItems(enabled);
    if (!getKnifesContainerNode())
        return;
    const auto left = getClosedItems();
    // A thrown knife is hidden in either case. One that is left appears when throwing is enabled,
    // and while it is disabled keeps the visibility it had, so a knife just won stays hidden until
    // then.
    for (Node* knife : getKnifesContainerNode()->getChildren()->all<Node>())
        knife->setVisible((enabled || knife->isVisible()) && std::ranges::find(left, knife) != left.end());
}

void Scene::onGameplayStarted() {
    // Done before the game goes on, so that the label already counts the throws of a recovered
    // game; with none it shows 1.
    updateMultiplierBonusValue();
    Base::onGameplayStarted();
    if (getKnifesContainerNode())
        CCBUtils::runTimeline(getKnifesContainerNode()->getParent(), go);
}

float Scene::openItem(Node* knife, const GameLottery* option, Opening opening) {
    // A share of the wheel's timeline: if that takes 1.5 seconds, the knife appears in the wheel
    // after 1.
    constexpr float untilItSticks = 2.0f / 3;
    const int tag = knife->getTag();
    Node* stuck = getStuckedKnifesContainerNode() ? getStuckedKnifesContainerNode()->getChildByTag(tag) : nullptr;
    // A recovered knife skips the throw, its sound and the wheel; its value is shown after a delay
    // from the settings.
    if (opening == Opening::Recovered) {
        showPage(stuck);
        return showValue(tag, option, getRecoveryEndAnimationDelay(), opening);
    }
    playSoundEffect(getSoundPickKnife());
    // The timelines are numbered one above the tags, so tag 0 puts 1 into the name.
    if (getWomanThrowsTimelineName())
        CCBUtils::runTimeline(getWomanThrowsNode(),
                              engine::formatText(getWomanThrowsTimelineName()->getText(), tag + 1).c_str());
    const float seconds = CCBUtils::runTimeline(getWheelAnimationNode(), go);
    if (stuck)
        stuck->runDelayedAction(engine::SetVisible::create(true), untilItSticks * seconds);
    constexpr float longestFlight = 3;  // it goes on when the value has arrived
    const float untilFlight = showValue(tag, option, seconds, opening);
    // With picks left this is the longest wait: a wheel of 1.5 seconds and 0.8 for reading give
    // 2.3, and 5.3 with the flight. After the last pick it is the delay of the summary popup.
    return hasPicksLeft() ? untilFlight + longestFlight : getCongratulationPopupShowingDelay();
}

// ---- What they win

static const String* formatOf(const Scene* scene, const GameLottery* option) {
    // Null for an option of another kind; showValue then displays nothing.
    return option->isMultiplier()        ? scene->getCongratsWinLabelFormat()
           : option->isBonusMultiplier() ? scene->getKnifeMultiplierLabelFormat()
           : option->isExtraSelection()  ? scene->getAddKnifeLabelFormat()
                                         : nullptr;
}

const Node* Scene::getCounterOf(const GameLottery* option) const {
    if (!option->isExtraSelection())
        return option->isMultiplier() ? getTotalWinLabel() : getMultiplierLabel();
    // An extra knife flies to the last knife in play. If there is none, the answer is null.
    const auto knives = getItems();
    return knives.empty() ? nullptr : knives.back();
}

/// It is seen after the delay; then it flies. Answers the seconds until then.
float Scene::showValue(int tag, const GameLottery* option, float delay, Opening opening) {
    constexpr int holder = 6, text = 0;
    constexpr float reading = 0.8f;
    Node* value = getStuckKnifeRecoveryNode() ? getStuckKnifeRecoveryNode()->getChildByTag(tag) : nullptr;
    const Node* flying = value ? value->getChildByTag(holder) : nullptr;
    const StrongPointer<Label> label = flying ? engine::cast<Label>(flying->getChildByTag(text)) : nullptr;
    const auto* format = formatOf(this, option);
    // Without a label or a format, the plain delay is returned and no flight is scheduled, so
    // handleAnimatingResultComplete isn't called from here.
    if (!label || !format)
        return delay;
    const auto* amount = StringUtils::formatAmount(option->getRewardValue());
    const StrongPointer<String> written = String::create(engine::formatText(format->getText(), amount->getCString()));
    runDelayedAction(engine::CallClosure::create([=] {
                         setText(label, written);
                         CCBUtils::runTimeline(value, go);
                     }),
                     delay);
    // The counter is looked up when the flight begins, so an extra knife goes to the knife that is
    // last at that moment. A recovered value doesn't move the game on, and neither does the last
    // pick.
    runDelayedAction(engine::CallClosure::create([=, this] {
                         const float seconds = flyToCounter(label, getCounterOf(option),
                                                            {.speed = getWinValueFlyAverageVelocity(), .scale = 0},
                                                            &Scene::updateMultiplierBonusValue);
                         if (opening == Opening::Picked && hasPicksLeft())
                             handleAnimatingResultComplete(seconds);
                     }),
                     delay + reading);
    return delay + reading;
}

int Scene::getKnifesMultiplier() const {
    const auto* throws = getStep(1);
    // Starts at 1 and adds: values of 2 and 3 make 6. Each value loses its fraction before it is
    // added, so 1.5 counts as 1.
    int multiplier = 1;
    for (const auto* option : searchSelectedLotteries(throws ? throws->getOptions() : nullptr)->all<GameLottery>())
        if (option->isBonusMultiplier())
            multiplier += static_cast<int>(option->getRewardValue());
    return multiplier;
}

void Scene::updateMultiplierBonusValue() {
    const String text(engine::formatText(getUpdateBonusMultiplierFormat()->getText(), getKnifesMultiplier()));
    setText(getMultiplierLabel(), &text);
}

double Scene::calculateWinSum() const {
    // Fractions are cut after the whole product: a bet of 10, a win value of 2.25 and a multiplier
    // of 3 give 67.5, so 67. Cutting before the multiplier would give 66.
    return std::trunc(getBetValue() * getWinValue() * getKnifesMultiplier());
}
