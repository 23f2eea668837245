#include "Classes/Games/RuzeruZuza/RuzeruZuzaBonusSceneLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/LabelUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::MoveTo;
using engine::Node;
using engine::ScaleTo;
using engine::Sequence;
using engine::String;
using Base = MultipliedGroupSelectionBonusSceneLayer;
using Scene = RuzeruZuzaBonusSceneLayer;

static const char* const opens = "End transition";
static const char* const closes = "Start transition";

static void run(Node* node, const char* timeline) {
    if (node)
        CCBUtils::runTimeline(node, timeline);
}

static std::vector<Node*> childrenOf(const Node* container) {
    return container ? container->getChildren()->all<Node>() : std::vector<Node*>();
}

// ---- Pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(1, 8));
    setGameplayLayer(addPage(2, 5));
    setCongratulationsLayer(addPage(3, 13));
}

static Label* findValue(const Node* chest) {
    return engine::cast<Label>(NodeUtils::getChildByTagPath(chest, 30, 3, -1));
}

void Scene::onPrepareUIComplete() {
    Base::onPrepareUIComplete();
    const auto chests = getChests();
    const auto* prizes = getStep(0) ? getStep(0)->getOptions() : nullptr;
    for (std::size_t place = 0; place < chests.size(); ++place)
        if (const auto* prize = prizes ? prizes->at<GameLottery>(place) : nullptr)
            setText(findValue(chests[place]), formatTotal(prize->getRewardValue()));
    setText(getTotalWinLabel(), formatTotal(0));
    run(getDiverCCB(), "Default Timeline");
    animateArrows("Default Timeline");
    TimelineRun::start(getTransitionCCB(), opens, this, &Scene::curtainOpened);
}

void Scene::curtainOpened() {
    if (!shouldRecoverState() && !isBonusSettled())
        Base::showWelcomePage();
}

void Scene::onCongratulationScreenShown() {
    constexpr float countingSeconds = 3, half = 0.5f, growth = 1.3f;
    constexpr unsigned pulses = 3;
    Base::onCongratulationScreenShown();
    countSummaryUp(countingSeconds);
    if (Label* label = getCongratulationsWinLabel())
        label->runAction(engine::Repeat::create(
            Sequence::create({engine::ScaleBy::create(half, growth), engine::ScaleBy::create(half, 1 / growth)}),
            pulses));
}

void Scene::onExitButtonClicked() {
    hideCongratulationsPage();
    playSoundEffect("ruzeruzuza_sfx_bonus_Transition.wav");
    TimelineRun::start(getTransitionCCB(), closes, this, &Scene::leave);
}

void Scene::leave() {
    setShowsLoadingSpinner(true);
    Base::onExitButtonClicked();
}

// ---- Steps

void Scene::initCurrentBonusStep() {
    int last = getStepsCount() - 1;
    while (last > 0 && !wasPlayed(getStep(last)))
        --last;
    setBonusStep(getStep(std::max(last, 0)));
}

bool Scene::isGameOver() const {
    return getSelectedLottery() && getSelectedLottery()->getRewardType() == RewardType::Collect;
}

void Scene::goOn(float) {
    if (isGameOver())
        showCongratulationsPage();
    else
        proceedToNextBonusStep();
}

void Scene::onNewStepStarted() {
    if (std::exchange(hasBegun, true)) {
        for (Node* scroll : getScrolls())
            run(scroll, "Close Roll");
        animateArrows("Default Timeline");
    }
    touchedScroll = nullptr;
    setSelectedLottery(nullptr);
    isStepStarted = true;
}

void Scene::onStateRecovered() {
    for (int index = 1; index <= getStepIndex(getBonusStep()); ++index) {
        auto* option = searchSelectedLottery(getStep(index)->getOptions());
        if (!option)
            continue;
        setSelectedLottery(option);
        advance(option);
        if (getChest() && (openedChests.empty() || openedChests.back() != getChest()))
            openedChests.push_back(getChest());
    }
    shownTotal = getWinValue();
    setText(getTotalWinLabel(), formatTotal(shownTotal));
    for (Node* chest : openedChests)
        run(chest, "Open chest (without animation)");
    if (openedChests.empty() || !getDiverCCB())
        return;
    Node* diver = getDiverCCB()->getParent();
    diver->setPosition(openedChests.back()->getPosition());
    const bool swimsBack = reached >= 7 && reached <= 14;
    diver->setScale(swimsBack ? -1 : 1, 1);
}

void Scene::sendSettleBonus() {
    if (getSelectedLottery())
        settleBonus(getSelectedLottery()->getId(), getStepIndex(getBonusStep()));
}

// ---- Scrolls

std::vector<Node*> Scene::getScrolls() const {
    return childrenOf(getRollsContainerNode());
}

void Scene::animateArrows(const char* timeline) {
    for (Node* arrow : childrenOf(getArrowsContainerNode()))
        run(arrow, timeline);
}

Node* Scene::findItem(const engine::Touch* touch) const {
    constexpr int touchArea = 20;
    return isStepStarted ? SlidingFinger::find(getScrolls(), touch, touchArea) : nullptr;
}

void Scene::highlightItem(Node* scroll, bool isTouched) {
    run(scroll, isTouched ? "Highlight Roll" : "Default Timeline");
}

bool Scene::ccTouchBegan(engine::Touch* touch) {
    finger.moveTo(touch);
    return true;
}

void Scene::ccTouchMoved(engine::Touch* touch) {
    finger.moveTo(touch);
    Base::ccTouchMoved(touch);
}

void Scene::ccTouchEnded(engine::Touch*) {
    finger.leave();
}

void Scene::ccTouchCancelled(engine::Touch*) {
    finger.cancel();
}

void Scene::pickItem(Node* scroll) {
    constexpr float untilOthersOpen = 0.5f;
    if (!isStepStarted)
        return;
    if (!handleItemSelection())
        return highlightItem(scroll, false);
    isStepStarted = false;
    touchedScroll = scroll;
    getSelectedLottery()->setIsSelected(true);
    engine::log("Bonus step = %d", getStepIndex(getBonusStep()));
    advance(getSelectedLottery());
    animateArrows("Arrow Fade Out");
    animateRoll(scroll, getSelectedLottery());
    if (isGameOver()) {
        playSoundEffect("ruzeruzuza_sfx_bonus_win_GameOver.wav");
        return scheduleOnce(&Scene::finishCollecting, untilOthersOpen);
    }
    playSoundEffect("ruzeruzuza_sfx_game_iconWin_Bonus.wav");
    scheduleOnce(&Scene::animateDiverMovingToChestAndOpenIt, getRollAnimationDuration());
}

void Scene::animateRoll(Node* scroll, const GameLottery* option) {
    constexpr int content = 40, board = 4, value = 1, collect = 2;
    const bool ends = option->getRewardType() == RewardType::Collect;
    if (Node* label = NodeUtils::getChildByTagPath(scroll, content, board, value, -1)) {
        label->setVisible(!ends);
        setText(label, StringUtils::formatRewardValue(option->getRewardValue()));
    }
    if (Node* label = NodeUtils::getChildByTagPath(scroll, content, board, collect, -1))
        label->setVisible(ends);
    run(scroll, "Open Roll");
}

// ---- Chests

std::vector<Node*> Scene::getChests() const {
    auto chests = childrenOf(getChestsContainerNode());
    std::reverse(chests.begin(), chests.end());
    return chests;
}

Node* Scene::getChest() const {
    const auto chests = getChests();
    return reached >= 0 && !chests.empty() ? chests[static_cast<std::size_t>(reached)] : nullptr;
}

bool Scene::isAtShip() const {
    return reached == static_cast<int>(getChests().size()) - 1;
}

void Scene::advance(const GameLottery* option) {
    before = reached;
    reached = std::min(reached + static_cast<int>(option->getRewardValue()), static_cast<int>(getChests().size()) - 1);
    setWinValue(getReachedValue());
}

double Scene::getReachedValue() const {
    const auto* prizes = getStep(0) ? getStep(0)->getOptions() : nullptr;
    const auto* prize = prizes && reached >= 0 ? prizes->at<GameLottery>(static_cast<std::size_t>(reached)) : nullptr;
    return prize ? prize->getRewardValue() : 0;
}

/// He turns round at the ends of the rows.
engine::Action* Scene::createWay(int from) const {
    const auto chests = getChests();
    Node* diver = getDiverCCB()->getParent();
    auto* way = engine::Array::create();
    engine::Point place = diver->getPosition();
    const auto swimTo = [&](int chest) {
        const engine::Point target = chests[static_cast<std::size_t>(chest)]->getPosition();
        const float speed = getDiverMovementSpeed();
        way->addObject(MoveTo::create(speed > 0 ? place.distance(target) / speed : 0, target));
        place = target;
    };
    const float width = std::abs(diver->getScaleX()), height = std::abs(diver->getScaleY());
    for (const auto& [turn, facing] : {std::pair(6, -1.0f), {14, 1.0f}})
        if (from <= turn && reached > turn) {
            swimTo(turn);
            way->addObject(ScaleTo::create(0, {facing * width, height}));
        }
    swimTo(reached);
    way->addObject(engine::CallFunction::create(const_cast<Scene*>(this), &Scene::arrive));
    return Sequence::create(way);
}

void Scene::animateDiverMovingToChestAndOpenIt(float) {
    if (!getDiverCCB() || !getChest())
        return onChestOrShipAnimationFinished();
    diving = locator()->getAudioEngine()->playSoundEffectGroup("ruzeruzuza_sfx_bonus_Diving.wav", 1, 1, true);
    getDiverCCB()->getParent()->runAction(createWay(std::max(before, 0)));
}

void Scene::arrive() {
    constexpr float untilChestOpens = 0.3f;
    locator()->getAudioEngine()->stopSoundEffect(diving);
    run(getDiverCCB(), "Dive and open chest");
    scheduleOnce(&Scene::animateChestSelection, untilChestOpens);
}

void Scene::animateChestSelection(float) {
    for (Node* chest : std::exchange(openedChests, {getChest()}))
        run(chest, "Close chest");
    if (isAtShip())
        return animateShipSelection();
    playSoundEffect("ruzeruzuza_sfx_bonus_win_Treasure.wav");
    TimelineRun::start(getChest(), "Open chest", this, &Scene::onChestOrShipAnimationFinished);
}

/// Its value flies to the middle and swells there.
void Scene::animateShipSelection() {
    const auto* settings =
        getConfiguration()->getSubConfiguration("Bonus", "GameplayConstants", "ShipRewardLabelAnimation");
    const auto number = [settings](const char* key) { return settings->getFloat(0, key); };
    const float half = number("scaleDuration");
    playSoundEffect("ruzeruzuza_sfx_bonus_win_Mega.wav");
    run(getChest(), "Open ship");
    run(getBigBonusWinLabelCCB(), "Big Bonus Win Label Animation");
    Label* value = findValue(getChest());
    if (!value)
        return onChestOrShipAnimationFinished();
    Label* copy = LabelUtils::cloneLabelIntoAncestor(value, getGameplayLayer());
    copy->setVisible(true);
    value->setVisible(false);
    const float scale = copy->getScaleX(), large = scale * number("scaleMultiplier_1"),
                larger = scale * number("scaleMultiplier_2");
    const auto* end = getShipRewardLabelEndPositionNode();
    copy->runAction(Sequence::create(
        {engine::MoveBy::create(number("moveUpDuration"), {0, 50}), engine::DelayTime::create(0.2f),
         engine::Spawn::create(
             {MoveTo::create(number("moveToCenterDuration"), end ? end->getPosition() : copy->getPosition()),
              ScaleTo::create(number("moveToCenterDuration"), large)}),
         engine::Repeat::create(Sequence::create({ScaleTo::create(half, larger), ScaleTo::create(half, large)}),
                                static_cast<unsigned>(std::max(settings->getInt(1, "scaleInOutTimes"), 1))),
         engine::Spawn::create({ScaleTo::create(half, larger), engine::FadeOut::create(half)}),
         engine::CallFunction::create(this, &Scene::onChestOrShipAnimationFinished)}));
}

void Scene::onChestOrShipAnimationFinished() {
    auto others = getScrolls();
    std::erase(others, touchedScroll.getObject());
    showOptionsLeft(others, [this](Node* scroll, const GameLottery* option) {
        animateRoll(scroll, option);
        return 0.0f;
    });
    updateTotalWinLabel();
    scheduleOnce(&Scene::goOn, getProceedToNextBonusStepDelay());
}

// ---- The total

String* Scene::formatTotal(double value) {
    return StringUtils::formatAmount(value);
}

void Scene::updateTotalWinLabel() {
    constexpr float growth = 1.4f;
    constexpr unsigned pulses = 2;
    Label* label = getTotalWinLabel();
    if (!label)
        return;
    const float half = getTotalWinLabelZoomInOutDuration() / 2;
    label->getParent()->runAction(
        engine::Repeat::create(Sequence::create({ScaleTo::create(half, growth), ScaleTo::create(half, 1)}), pulses));
    const double from = std::exchange(shownTotal, getWinValue());
    countUp(label, from, getWinValue() - from, getTotalWinLabelIncreaseDuration(), this, &Scene::formatTotal);
}
