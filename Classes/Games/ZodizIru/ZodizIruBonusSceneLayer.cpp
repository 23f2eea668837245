/*
 * Runs a bonus round in which bags are picked, from the first choice to the summary.
 * inflatePagesToLayers reads bagType from a node's name, and run puts it into the names of the
 * timelines, so it has to come before them. A click on a first bag leads to startBonusGame once
 * its timeline is over. onGameplayStarted spins the bags and hands over to the base class only
 * afterwards. openItem then shows what a bag holds, whether picked, missed or recovered.
 */
#include "Classes/Games/ZodizIru/ZodizIruBonusSceneLayer.h"

#include <cmath>

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::String;
using Base = PicksBonusSceneLayer;
using Scene = ZodizIruBonusSceneLayer;

// The nodes come from layouts and may be missing; null is passed over.
static void setShown(Node* node, bool visible) {
    if (node)
        node->setVisible(visible);
}

/// A name has a place for the kind of bags.
float Scene::run(Node* node, const char* timeline) const {
    // With kind 2, "%d swirl" becomes "2 swirl"; a name without a place stays as it is. A missing
    // node answers 0 seconds, so whoever waits for the timeline goes on without delay.
    return node ? CCBUtils::runTimeline(node, engine::formatText(timeline, bagType).c_str()) : 0;
}

// ---- Pages

void Scene::inflatePagesToLayers() {
    Base::inflatePagesToLayers();
    const auto* choice = getLivesChoice();
    const std::string name = choice && choice->getName() ? choice->getName()->getText() : "";
    const std::string before = "ZodiziruBonusGroupChoices";
    // "ZodiziruBonusGroupChoices2" gives 2. A name that begins otherwise is converted as a whole.
    bagType = String(name.starts_with(before) ? name.substr(before.size()) : name).intValue();
}

void Scene::initClickListeners() {
    Base::initClickListeners();
    for (const int bag : {0, 1})
        if (getHalfColoredButtonMenu())
            bindButton(getHalfColoredButtonMenu()->getChildByTag(bag), this, &Scene::welcomeBagClicked);
    bindButton(getBackButton(), this, &Scene::backButtonClicked);
    // The boards start hidden, and showBoard later brings out the one that fits the number of
    // bags.
    if (getBagContainerNode())
        for (auto* board : getBagContainerNode()->getChildren()->all<Node>())
            board->setVisible(false);
}

void Scene::onPrepareUIComplete() {
    getBackgroundMusicChannel()->play(getBackgroundMusic());
}

// ---- The first bag

void Scene::welcomeBagClicked(engine::Object* button) {
    constexpr float pause = 0.25f;
    const auto* bag = engine::cast<Node>(button);
    // The order matters: lives are not chosen for something that is no node. When chooseLives
    // refuses, the click has no effect.
    if (!bag || !chooseLives())
        return;
    const int side = bag->getTag();
    const bool isKnown = (bagType == 1 || bagType == 2) && (side == 0 || side == 1);
    // The two kinds mirror each other. In kind 1 the bag on side 0 is the blue and red one, in
    // kind 2 the one on side 1.
    const bool isBlueRed = bagType == 1 ? side == 0 : side == 1;
    setShown(getHalfColoredButtonMenu(), false);
    float seconds = 0;
    // For kind 2 and side 1 the timeline is "2 1": the side is written in here, the kind by run.
    // With an unknown kind or side nothing is played, and the game starts after the pause alone.
    if (Node* container = isBlueRed ? getBlueRedContainerNode() : getRedBlueContainerNode(); container && isKnown) {
        container->setVisible(true);
        seconds = run(container->getParent(), ("%d " + std::to_string(side)).c_str());
    }
    auto* label = side == 0 ? (isBlueRed ? getBlueRedLabel() : getRedBlueLabel())
                            : (isBlueRed ? getBlueRedLabelReverse() : getRedBlueLabelReverse());
    if (label && isKnown)
        label->runDelayedAction(engine::FadeOut::create(getFadeOutDuration()), getFadeOutDelayTime());
    playSoundEffect(getSoundWelcomePopupBagPick());
    scheduleOnce(&Scene::startBonusGame, seconds + pause);
}

// The board and its bags are made ready first; the base class hears last that the choice is
// complete.
void Scene::startBonusGame(float) {
    setShown(getContainerForHiding(), false);
    setShown(getBagSwirlingCCB(), true);
    run(getWelcomeBackgroundCCB(), "run transformation");
    showBoard();
    for (const Node* button : getItems())
        run(getBag(button), "%d bag appears");
    handleLivesSelectionComplete();
}

// ---- Bags

Node* Scene::getBoard() const {
    // A board's tag is the number of bags on it, so a first step with five options takes the child
    // with tag 5. Null if there is no step, no container or no such board.
    const auto* bags = getStep(1) ? getStep(1)->getOptions() : nullptr;
    return bags && getBagContainerNode() ? getBagContainerNode()->getChildByTag(static_cast<int>(bags->count()))
                                         : nullptr;
}

std::vector<Node*> Scene::getItems() const {
    constexpr int buttons = 6;
    const auto* menu = getBoard() ? getBoard()->getChildByTag(buttons) : nullptr;
    return menu ? menu->getChildren()->all<Node>() : std::vector<Node*>();
}

// A button and its bag lie in different branches of the board and are matched by having the same
// tag.
Node* Scene::getBag(const Node* button) const {
    constexpr int layouts = 3200;
    const auto* bags = getBoard() ? getBoard()->getChildByTag(layouts) : nullptr;
    return bags ? bags->getChildByTag(button->getTag()) : nullptr;
}

void Scene::showBoard() {
    setShown(getBoard(), true);
}

// The base class is not called here but in handleGameStarted, so that its part begins after the
// spinning.
void Scene::onGameplayStarted() {
    showBoard();
    scheduleOnce(&Scene::animateBagsSpinning, getDefaultDelay());
}

void Scene::animateBagsSpinning(float) {
    run(getWitchAnimationCCB(), "run transformation");
    // The resting bags make way for the swirling ones and come back in handleGameStarted, which is
    // scheduled for the end of the swirl.
    setShown(getContainerForHidingBagsForSwirling(), false);
    playSoundEffect(getSoundBagSpinning());
    scheduleOnce(&Scene::handleGameStarted, run(getBagSwirlingCCB(), "%d swirl"));
}

void Scene::handleGameStarted(float) {
    setShown(getContainerForHidingBagsForSwirling(), true);
    Base::onGameplayStarted();
}

void Scene::onStateRecovered() {
    Base::onStateRecovered();
    // Bags not opened yet appear by their timeline; openItem hides those that were.
    for (const Node* button : getClosedItems())
        run(getBag(button), "%d bag appears");
}

// A missed bag gives way to a label and takes the time of its fading in. A recovered one vanishes
// silently in no time. A picked one gets its value written first and then bursts, for as long as
// the timeline runs.
float Scene::openItem(Node* button, const GameLottery* option, Opening opening) {
    const auto* value = StringUtils::formatAmount(getWinOf(option));
    Node* bag = getBag(button);
    if (opening == Opening::Missed) {
        setShown(bag, false);
        showMissed(button, value);
        return getFadeOutDuration();
    }
    if (opening == Opening::Recovered) {
        setShown(bag, false);
        return 0;
    }
    // The bag has a part for each kind, tagged with its number, and the text lies two levels
    // below. The blast plays even if the text is missing.
    const auto* part = bag ? bag->getChildByTag(bagType) : nullptr;
    const auto* holder = part ? part->getChildByTag(1) : nullptr;
    setText(holder ? holder->getChildByTag(1) : nullptr, value);
    playSoundEffect(getSoundBagPick());
    return run(bag, "%d bag blasts");
}

/// What he would have found there.
void Scene::showMissed(const Node* button, const String* value) {
    constexpr int abovePage = 10;
    constexpr float below = 30, scale = 0.8f;
    const engine::FontDefinition font{.fontName = getFontName()->getText(),
                                      .fontSize = getUnselectedBagLabelFontSize()};
    auto* label = engine::Label::createWithFontDefinition(value->getCString(), font);
    label->setColor(bagType == 1 ? engine::Color3(255, 37, 0) : engine::Color3(0, 252, 255));
    label->setAnchorPoint(0.5f, 0.5f);
    label->setScale(scale);
    // The button and the label have different parents, so the position goes by way of the world's
    // coordinates, then 30 units down.
    label->setPosition(
        getGameLayer()->convertToNodeSpace(button->getParent()->convertToWorldSpace(button->getPosition())) -
        engine::Point{0, below});
    label->setOpacity(0);
    // Lasts as long as openItem answers for a missed bag.
    label->runAction(engine::FadeIn::create(getFadeOutDuration()));
    getGameLayer()->addChild(label, abovePage);
    playSoundEffect(getSoundBagNotSelected());
}

// ---- The win

double Scene::getWinOf(const GameLottery* option) const {
    // The fraction is cut off, not rounded: 12.75 counts as 12.
    return std::trunc(option->getRewardValue());
}

String* Scene::formatCongratsWin(double value) const {
    return String::create(
        engine::formatText(getCongratsWinLabelFormat()->getText(), StringUtils::formatAmount(value)->getCString()));
}

void Scene::updateWinValue() {
    setText(getTotalWinLabel(), formatCongratsWin(getWinValue()));
}

void Scene::onCongratulationScreenShown() {
    locateShareCheckbox(getCongratulationsLayer());
    playSoundEffect(getSoundPopupSummary());
    playSoundEffect(getSoundCounterWin());
    // The bags are hidden before the sum counts up, so they do not show along with the summary.
    setShown(getBagContainerNode(), false);
    countSummaryUp(getFinalWinIncreaseDuration());
}

void Scene::backButtonClicked(engine::Object*) {
    // Disabled first, so that a second tap cannot ask to go back again.
    getBackButton()->setTouchEnabled(false);
    playSoundEffect(getSoundPopupSummaryClose());
    backToGameClicked();
}
