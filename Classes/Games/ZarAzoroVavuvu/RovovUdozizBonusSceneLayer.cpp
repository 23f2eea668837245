/*
 * Runs a bonus where a tap costs a life at once, while the reward counts when a copy of its text
 * has flown to the display it belongs to. updateValues takes the life and locks the suitcases,
 * animationFinishedCallback sends off the copy, and countReward then books the reward, refreshes
 * the labels and unlocks the suitcases if play goes on. Suitcases, rewards and glows are matched
 * by their place among their siblings. The win label shows the plain win value; calculateWinSum
 * brings in the accumulated multiplier.
 */
#include "Classes/Games/ZarAzoroVavuvu/RovovUdozizBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::MenuItem;
using engine::Node;
using engine::String;
using Base = ConfigurableMultiStrikeBonusSceneLayer;
using Scene = RovovUdozizBonusSceneLayer;

bool Scene::init(GameController* controller) {
    constexpr float untilSummary = 2.5f;
    // countReward moves on to the next option itself, once the reward has landed; an automatic
    // move would come too early.
    setAutoMoveToNextLotteryAfterSelection(false);
    setCongratsPopupDisplayDelay(untilSummary);
    return Base::init(controller);
}

std::span<const StrikeEffect> Scene::getEffects() const {
    // Static, because the span merely points at the array and is read after this method has
    // returned.
    static constexpr StrikeEffect effects[] = {
        {.type = RewardType::Selection, .lives = StrikeEffect::Lives::Grow},
        {.type = RewardType::Multiplier, .isWon = true},
        {.type = RewardType::BonusMultiplier, .multiplier = StrikeEffect::Multiplier::Grow}};
    return effects;
}

// ---- The win

double Scene::calculateWinSum() const {
    return calculateMultipliedWinValue(getCurrentWinValue()) * getAccumulatedMultiplier();
}

String* Scene::winLabelFormat(double value) {
    return String::create(locator()->getLocalizer()->format("zarazorovavuvu_bonus_display_format_cash",
                                                            formatCoins(value)->getCString()));
}

void Scene::updateWinLabel(bool animated) {
    Base::updateWinLabel(animated);
    if (!animated)
        setText(getWinLabel(), winLabelFormat(getCurrentWinValue()));
}

void Scene::animateWinValueUpdate() {
    constexpr float seconds = 0.5f;
    // The old amount comes back while the new one is stored, so the count starts where the last
    // one ended: 20, then 50, starts at 20 and adds 30 in half a second. An unchanged win starts
    // no count.
    const double before = std::exchange(shownWin, getCurrentWinValue());
    if (before != shownWin)
        countUp(getWinLabel(), before, shownWin - before, seconds, this, &Scene::winLabelFormat);
}

String* Scene::rewardStringLorLottery(GameLottery* option) {
    const auto* texts = locator()->getLocalizer();
    const int value = static_cast<int>(option->getRewardValue());
    if (option->isMultiplier())
        return StringUtils::formatRewardValue(option->getRewardValue());
    return String::create(option->isSelection() ? texts->format("zarazorovavuvu_bonus_reward_format_picks", value)
                          : option->isBonusMultiplier()
                              ? texts->format("zarazorovavuvu_bonus_reward_format_multiplier", value)
                              : "");
}

// ---- Suitcases

std::vector<Node*> Scene::getGlows() {
    constexpr int glows = 302;
    // Without a stage, or without the container in it, the list is empty and callers light or hide
    // nothing.
    const Node* container = getCurrentStageNode() ? getCurrentStageNode()->getChildByTag(glows) : nullptr;
    return container ? container->getChildren()->all<Node>() : std::vector<Node*>();
}

void Scene::activateGlow(const MenuItem* item) {
    const auto place = item->getParent()->getChildren()->indexOfObject(item);
    if (const auto glows = getGlows(); place < glows.size())
        showPage(glows[place]);
}

void Scene::loadLayer(LayerType type, int index) {
    // Base goes first, since getGlows searches the current stage node and has to find the one just
    // loaded.
    Base::loadLayer(type, index);
    if (type == LayerType::Stages)
        for (Node* glow : getGlows())
            hidePage(glow);
}

void Scene::performGUIRecoveryOnNode(MenuItem* item, GameLottery* option) {
    Base::performGUIRecoveryOnNode(item, option);
    activateGlow(item);
}

bool Scene::openUnselectedItem(MenuItem* item, GameLottery* option, bool attachCallback) {
    playSoundEffect("zarazorovavuvu_bonus_suitcase_win_cash.wav");
    activateGlow(item);
    return Base::openUnselectedItem(item, option, attachCallback);
}

// ---- A pick

/// It costs one; the rest comes when the reward has arrived.
void Scene::updateValues(GameLottery*, MenuItem* item) {
    setLives(getLives() - 1);
    setLayerMenuTouchEnabled(false, LayerType::Stages, 0);
    activateGlow(item);
}

void Scene::animationFinishedCallback() {
    constexpr float seconds = 0.4f;
    const auto* option = getCurrentLottery();
    const auto* rewards = getSpecificRewardsNode(LayerType::Stages, 0);
    const auto* item = getLastItemPressed();
    // With nothing to fly, the reward counts at once; otherwise the suitcases would stay locked.
    if (!option || !rewards || !item)
        return countReward();
    // The third suitcase has its reward in the third child, so both containers must keep the same
    // order.
    const Node* reward = rewards->getChildren()->at<Node>(item->getParent()->getChildren()->indexOfObject(item));
    auto* label = engine::cast<Label>(getRewardLabel(reward));
    const Node* target = option->isMultiplier()        ? getWinLabel()
                         : option->isBonusMultiplier() ? getAccumulatedMultiplierLabel()
                                                       : getLivesLabel();
    if (!label || !target)
        return countReward();
    Node* layer = getTransitionControllerLayer();
    auto* copy = NodeUtils::cloneLabelIntoAncestor(label, layer);
    label->setVisible(false);
    // The target's position is in its parent's space, but the copy lives in the transition layer,
    // so the place is converted by way of world space.
    const auto place = layer->convertToNodeSpace(target->getParent()->convertToWorldSpace(target->getPosition()));
    copy->runAction(engine::Sequence::create({engine::MoveTo::create(seconds, place), engine::RemoveSelf::create()}));
    runDelayedAction(engine::CallClosure::create([this] { countReward(); }), seconds);
}

void Scene::countReward() {
    if (auto* option = getCurrentLottery()) {
        setLives(getLives() + 1);  // that it has cost is counted with the rest
        performRecoveryOnLottery(option);
    }
    updateWinLabel(true);
    updateLivesLabel(true);
    moveOnToNextOption();
    // Asked after moving on, so it concerns the next option: with no life or no option left, the
    // suitcases stay locked.
    if (getLives() > 0 && getCurrentLottery())
        setLayerMenuTouchEnabled(true, LayerType::Stages, 0);
}
