/*
 * Runs a bonus game in which the player picks dancers and collects coins, multipliers and free
 * rounds. The start button settles the first step and moves on to the second, whose options are
 * the rewards. A pick is added to the totals at once, its label flies to the matching counter, and
 * after a delay the game goes on; when the picks are used up, the remaining rewards are shown and
 * then the congratulations page. Live picks and recovered ones go through the same counting, so
 * the totals come out alike. The order of the dancers matters throughout, since it pairs them with
 * their labels.
 */
#include "Classes/Games/RarurIruriv/RarurIrurivBonusSceneLayer.h"

#include <ranges>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Layouts/AnimationManager.h"
#include "Engine/Math/Truncated.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Sequence;
using engine::String;
using Base = MultipliedGroupSelectionBonusSceneLayer;
using Scene = RarurIrurivBonusSceneLayer;

// A missing node is passed over, so a layout may leave out a decoration such as the floor.
static void run(Node* node, const char* timeline) {
    if (node)
        CCBUtils::runTimeline(node, timeline);
}

// ---- Pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(1, 8));
    setGameplayLayer(addPage(2, 5));
    setCongratulationsLayer(addPage(3, 13));
    setMultiplierSelectionLayer(addPage(4, 6));
    // The reward labels are faded as whole nodes while their text sits in a child; without
    // cascading, the text would stay opaque during the flight. This needs the gameplay layer to be
    // set already.
    NodeUtils::enableCascadeOpacityInTree(getGameplayLayer(), true);
}

// Has to run before onStateRecovered: it sets the full number of picks, from which recovery
// subtracts, and hides the reward labels, some of which recovery shows again.
void Scene::onPrepareUIComplete() {
    Base::onPrepareUIComplete();
    // The chosen option of the first step holds the number of picks as its reward. If none is
    // marked, the step's own selection is used; with neither, the player has no picks.
    const auto* picks = getStep(0) ? searchSelectedLottery(getStep(0)->getOptions()) : nullptr;
    if (!picks && getStep(0))
        picks = getStep(0)->getSelected();
    picksAmount = picks ? engine::truncated(picks->getRewardValue()) : 0;
    updateHUDLabels();
    for (Node* dancer : getDancers()) {
        hidePage(getRewardLabel(dancer));
        animateDancerCCB(dancer, Look::Idle);
    }
    run(getFloorCCB(), "Default Timeline");
}

/// What plays by itself begins anew.
static void restartAnimations(const Node* page) {
    // Only the subtree under this tag is started again; the rest of the page plays on undisturbed.
    constexpr int animated = 22;
    if (Node* node = page ? page->getChildByTag(animated) : nullptr)
        NodeUtils::foreachRecursively(node, [](Node* each) {
            if (auto* manager = CCBUtils::getAnimationManagerFromNode(each))
                manager->runAutoPlay();
            return true;
        });
}

void Scene::showWelcomePage() {
    Base::showWelcomePage();
    restartAnimations(getWelcomeLayer());
}

// The order matters. sendSettleBonus sends the selected lottery together with the index of the
// current step, so the selection comes first and the change to step 1 last; otherwise the first
// step's choice would be sent under the second step's index.
void Scene::startButtonClicked(engine::Object* button) {
    setSelectedLottery(getStep(0) ? searchSelectedLottery(getStep(0)->getOptions()) : nullptr);
    sendSettleBonus();
    setBonusStep(getStep(1));
    Base::startButtonClicked(button);
}

// ---- Dancers

std::vector<Node*> Scene::getDancers() const {
    const auto* dancers = getAnimatedDancersCCBNode();
    return dancers ? dancers->getChildren()->all<Node>() : std::vector<Node*>();
}

// The colours are indexed by Look, so their order must follow the enum. White leaves the sprites
// as they are drawn. Touched and picked dancers play the same timeline, and the tint alone tells
// them apart.
void Scene::animateDancerCCB(Node* dancer, Look look) {
    static constexpr engine::Color3 colors[] = {{255, 255, 255}, {102, 255, 0}, {255, 51, 204}};
    NodeUtils::foreachRecursively(dancer, [look](Node* part) {
        if (auto* sprite = engine::cast<engine::Sprite>(part))
            sprite->setColor(colors[static_cast<int>(look)]);
        return true;
    });
    run(dancer, look == Look::Idle ? "default" : "selected");
}

// Yields nobody between rounds and nobody who has been picked, so a finger can't land on a dancer
// twice.
Node* Scene::findItem(const engine::Touch* touch) const {
    constexpr int touchArea = 7;
    Node* dancer = newRoundStarted ? SlidingFinger::find(getDancers(), touch, touchArea) : nullptr;
    return pickedDancers.contains(dancer) ? nullptr : dancer;
}

void Scene::highlightItem(Node* dancer, bool isTouched) {
    animateDancerCCB(dancer, isTouched ? Look::Touched : Look::Idle);
}

bool Scene::ccTouchBegan(engine::Touch* touch) {
    finger.moveTo(touch);
    return true;
}

void Scene::ccTouchMoved(engine::Touch* touch) {
    finger.moveTo(touch);
    Base::ccTouchMoved(touch);
}

// The round flag is tested first, so handleItemSelection isn't even asked outside a round. A
// refused pick puts the dancer back to idle, as the finger may have left it highlighted.
void Scene::pickItem(Node* dancer) {
    if (!newRoundStarted || !handleItemSelection())
        return animateDancerCCB(dancer, Look::Idle);
    // Closes the floor until onNewRoundStarted opens it again, so one round takes one pick.
    newRoundStarted = false;
    pickedDancers.insert(dancer);
    animateDancerCCB(dancer, Look::Picked);
    // Lowered before goOn is scheduled, because shouldStartNewRound decides by this number whether
    // another round follows.
    --picksAmount;
    updatePicksCountLabel();
    // Relies on handleItemSelection having left a selected lottery; the pointer is used below
    // without a check.
    const auto* option = getSelectedLottery();
    count(option);
    showReward(dancer, option);
    sendRewardToCounter(getRewardLabel(dancer), option);
    playSoundEffect(option->isMultiplier()        ? "raruriruriv_sfx_bonus_win_Cash.wav"
                    : option->isBonusMultiplier() ? "raruriruriv_sfx_bonus_voice_man_FeelDaFunk.wav"
                                                  : "raruriruriv_sfx_bonus_voice_woman_FarOut.wav");
    scheduleOnce(&Scene::goOn, getProceedToNextRoundDelay());
}

// ---- What they bring

void Scene::count(const GameLottery* option) {
    const double value = option->getRewardValue();
    if (option->isMultiplier())
        setWinValue(getWinValue() + value);
    else if (option->isBonusMultiplier())
        bonusGameMultiplier += static_cast<int>(value);
    else if (option->isScatter())
        freeSpinsAmount += engine::truncated(value);
}

Node* Scene::getCounter(const GameLottery* option) const {
    return option->isMultiplier()        ? getCashWinAmountLabelCCB()
           : option->isBonusMultiplier() ? getMultiplierAmountLabelCCB()
           : option->isScatter()         ? getFreeSpinsAmountLabelCCB()
                                         : nullptr;
}

// Pairs by position: the third child among the dancers gets the third child of the labels' node.
// Adding or reordering nodes on one side only would mix up the rewards.
Node* Scene::getRewardLabel(const Node* dancer) const {
    const auto* labels = getPickRewardLabelsNode();
    return labels ? labels->getChildren()->at<Node>(dancer->getParent()->getChildren()->indexOfObject(dancer))
                  : nullptr;
}

// Shows the reward without counting it, which is why it also serves for dancers nobody picked.
// Fractions are dropped, so 250.9 reads as 250. The label takes over the dancer's position as it
// is, so both parents must share the same coordinates.
void Scene::showReward(Node* dancer, const GameLottery* option) {
    constexpr int text = 1;
    Node* label = getRewardLabel(dancer);
    if (!label)
        return;
    const char* format = option->isMultiplier()        ? "%lld \ncoins"
                         : option->isBonusMultiplier() ? "X %lld \nmultiplier"
                                                       : "%lld \nfree spins";
    setText(label->getChildByTag(text), String::createWithFormat(format, engine::truncated(option->getRewardValue())));
    label->setPosition(dancer->getPosition());
    label->setVisible(true);
}

// The label rests for 0.5 s, then moves and fades for 0.7 s, and only then is the counter updated,
// 1.2 s after the pick. The totals must have been counted before. Without a label or a counter
// there is no flight, and the display is refreshed at once.
void Scene::sendRewardToCounter(Node* label, const GameLottery* option) {
    constexpr float stay = 0.5f, flight = 0.7f;
    const Node* counter = getCounter(option);
    if (!label || !counter)
        return updateHUDLabels();
    // The two nodes have different parents, so the counter's position goes through world space
    // into that of the label's parent.
    engine::Point target =
        label->getParent()->convertToNodeSpace(counter->getParent()->convertToWorldSpace(counter->getPosition()));
    // Makes the point at 62% of the label's height meet the counter, whatever the anchor: with a
    // height of 100 and an anchor of 0.5 the target drops by 12.
    target.y -= label->getContentSize().height * (0.62f - label->getAnchorPoint().y);
    label->runAction(Sequence::create(
        {engine::DelayTime::create(stay),
         engine::Spawn::create({engine::MoveTo::create(flight, target), engine::FadeTo::create(flight, 0)}),
         engine::SetVisible::create(false), engine::CallClosure::create([this, counter] { updateCounter(counter); })}));
}

/// Both of its labels, one of which is the other's shadow.
void Scene::updateCounter(const Node* counter) {
    const bool isCash = counter == getCashWinAmountLabelCCB(), isMultiplier = counter == getMultiplierAmountLabelCCB();
    if (!counter)
        return;
    // A node that is neither the cash nor the multiplier counter is taken for that of the free
    // rounds, which stays blank at zero.
    const auto* text = isCash                 ? StringUtils::formatAmount(getWinValue())
                       : isMultiplier         ? String::createWithFormat("X%d", bonusGameMultiplier)
                       : freeSpinsAmount == 0 ? String::create()
                                              : String::createWithFormat("%lld", freeSpinsAmount);
    setText(counter->getChildByTag(1), text);
    setText(NodeUtils::getChildByTagPath(counter, 2, 1), text);
    run(const_cast<Node*>(counter), "run label scale animation");
    if (isCash)
        run(getCashWinFieldAnimationCCB(), "run win field animation");
}

void Scene::updatePicksCountLabel() {
    setText(getPicksCountLabel(), String::createWithFormat("%lld", picksAmount));
}

void Scene::updateHUDLabels() {
    for (const Node* counter :
         {getCashWinAmountLabelCCB(), getMultiplierAmountLabelCCB(), getFreeSpinsAmountLabelCCB()})
        updateCounter(counter);
    updatePicksCountLabel();
}

// ---- Steps

void Scene::sendSettleBonus() {
    // Nothing is sent without a selection. The step's index is read at the moment of the call, so
    // change the step afterwards.
    if (getSelectedLottery())
        settleBonus(getSelectedLottery()->getId(), getStepIndex(getBonusStep()));
}

void Scene::onGameplayStarted() {
    if (shouldStartNewRound())
        onNewRoundStarted();
    else
        proceedToNextBonusStep();  // he comes back after his last pick
}

void Scene::onNewStepStarted() {
    showRestUnselectedRewardLabels();
    scheduleOnce(&Scene::sumUp, getShowCongratulationsPageDelay());
}

// Deals the options not selected, in their order, to the dancers not picked, and stops when either
// runs out. With five dancers and two picked, at most three labels appear. getDancers returns a
// copy, so erasing from it leaves the scene's nodes alone.
void Scene::showRestUnselectedRewardLabels() {
    auto dancers = getDancers();
    std::erase_if(dancers, [this](const Node* dancer) { return pickedDancers.contains(dancer); });
    std::size_t next = 0;
    for (const auto* option : getStep(1)->getOptions()->all<GameLottery>())
        if (!option->getIsSelected() && next < dancers.size())
            showReward(dancers[next++], option);
}

// Rebuilds totals, picks and dancers from the options marked as selected. Which dancer brought
// which reward isn't read from anywhere, so they are given out from the last dancer backwards:
// with five picks and two selected options, the last two dancers are marked and three picks
// remain.
void Scene::onStateRecovered() {
    engine::log("__%s", "onStateRecovered");
    if (!getStep(1))
        return;
    if (getBonusStep())
        setBonusStep(getStep(1));
    const auto dancers = getDancers();
    auto dancer = dancers.rbegin();
    for (auto* option : searchSelectedLotteries(getStep(1)->getOptions())->all<GameLottery>()) {
        count(option);
        setSelectedLottery(option);
        --picksAmount;
        // An option without a dancer left has already been counted above; only its display is
        // skipped.
        if (dancer == dancers.rend())
            continue;
        showReward(*dancer, option);
        animateDancerCCB(*dancer, Look::Picked);
        pickedDancers.insert(*dancer++);
    }
    updateHUDLabels();
}

// ---- The win

double Scene::calculateWinSum() const {
    // Starts from the sum of BaseGameBonusSceneLayer, naming that class directly and not the
    // immediate base. A sum of 500 with a multiplier of 3 gives 1500; the initial 1 changes
    // nothing.
    return BaseGameBonusSceneLayer::calculateWinSum() * bonusGameMultiplier;
}

void Scene::onGameCompleted() {
    if (isBonusSettled())
        return;  // the server has told the game itself
    giveFreeRounds(static_cast<int>(freeSpinsAmount));
    const auto* engine = getController() ? getController()->getGameplayEngine() : nullptr;
    auto* zone = engine ? engine->getPlayerZone() : nullptr;
    // A multiplier of 1 is not written, so the zone keeps the scatter multiplier it has.
    if (bonusGameMultiplier > 1 && zone && zone->getPlayerZoneData())
        zone->getPlayerZoneData()->setScatterMultiplier(bonusGameMultiplier);
}

String* Scene::getTextOfGame(const char* ending) const {
    const auto* zone = getGameplay() ? getGameplay()->getGameZone() : nullptr;
    return locator()->getLocalizer()->getString(
        String::createWithFormat("%s_bonus_congrats_%s", zone ? zone->getName()->getCString() : "", ending));
}

// Joins the parts in the order of the formula. A multiplier that is not above 1 is left out, and a
// text that isn't found adds nothing.
String* Scene::constructWinCalcDescrValue() {
    std::string text;
    const auto add = [&](const char* ending, bool isTrue = true) {
        const auto* part = isTrue ? getTextOfGame(ending) : nullptr;
        text += part ? part->getText() : "";
    };
    add("formula_descr_Regular");
    add("formula_descr_BonusMult", getBonusMultiplier() > 1);
    add("formula_descr_BonusGameMult", bonusGameMultiplier > 1);
    add("formula_descr_TotalWin");
    return String::create(text);
}

void Scene::showCongratulationsPage() {
    restartAnimations(getCongratulationsLayer());
    Base::showCongratulationsPage();
    countSummaryUp(getCongratsWinLabelIncreaseDuration());
    // The text's placeholders must take the free rounds first and the multiplier second. Without a
    // text the label keeps what it shows.
    if (const auto* format = getTextOfGame("freeSpins_with_mult"))
        setText(getCongratsWinFreeSpinsWithMultLabel(),
                String::create(engine::formatText(format->getText(), freeSpinsAmount, bonusGameMultiplier)));
}
