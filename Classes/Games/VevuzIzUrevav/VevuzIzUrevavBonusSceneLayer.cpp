/*
 * Plays a bonus game in levels, where the player touches one flower per level. The container mixes
 * flowers with holders of value labels; getChildren tells them apart, and the n-th flower belongs
 * to the n-th holder. A touch runs animateItem, and a new step then comes in through
 * onBonusStepActivated, which raises the values and lets the flowers grow. Touches stay off until
 * didGrow reports the end of that growth.
 */
#include "Classes/Games/VevuzIzUrevav/VevuzIzUrevavBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::Node;
using engine::String;
using Scene = VevuzIzUrevavBonusSceneLayer;

// ---- Flowers

std::vector<Node*> Scene::getChildren(bool withLabel) const {
    const auto* container = getItemsContainer();
    auto children = container ? container->getChildren()->all<Node>() : std::vector<Node*>();
    // A child counts as a holder if it has a label with tag 1. Removal keeps the order, which the
    // shared index of flowers and holders relies on.
    std::erase_if(children, [&](const Node* child) { return (findLabel(child, 1) != nullptr) != withLabel; });
    return children;
}

std::vector<Node*> Scene::getItems() const {
    return getChildren(false);
}

Label* Scene::getRewardValueLabel(int item) const {
    const auto holders = getChildren(true);
    const auto place = static_cast<std::size_t>(item);
    // Null if there are fewer holders than flowers; animateItem then leaves out the result.
    return place < holders.size() ? findLabel(holders[place], 1) : nullptr;
}

void Scene::raiseValues(int level) const {
    constexpr float rise = 7;
    // The shift adds to the present height, so each level must be applied exactly once.
    for (Node* holder : getChildren(true))
        holder->setPositionY(holder->getPositionY() + rise * static_cast<float>(level));
}

/// What it does with the food; the others only show what they would have given.
float Scene::animateItem(int item, const GameLottery* option, bool isTouched) {
    constexpr float untilSound = 0.3f, quarterOfPulse = 0.25f;
    const int level = getStepIndex(getBonusStep());
    if (auto* label = getRewardValueLabel(item))
        CCBUtils::runTimeline(label->getParent(),
                              isTouched ? "Show result for selected flower" : "Show result for unselected flower");
    // From here on just the touched flower is concerned.
    if (!isTouched)
        return 0;
    if (getWinLabel())
        pulse(getWinLabel(), quarterOfPulse, untilTotal);
    if (auto* button = getButtonOfLevel(item))
        button->setVisible(false);
    // A missing option counts as a bite.
    const bool isGrateful = option && option->isMultiplier();
    playSoundEffect("vevuzizurevav_sfx_bonus_flowerPick.wav");
    playSoundEffect(
        isGrateful ? "vevuzizurevav_sfx_bonus_flowerGoodPick.wav" : "vevuzizurevav_sfx_bonus_flowerBadPick.wav",
        untilSound);
    // The step's index starts at 0 and the timelines at 1: on the first step the flower plays
    // "Start level_1 feeding animation".
    CCBUtils::runTimeline(
        getItems()[static_cast<std::size_t>(item)],
        engine::formatText(isGrateful ? "Start level_%d feeding animation" : "Start level_%d bite animation", level + 1)
            .c_str());
    return 0;
}

String* Scene::getRewardText(const GameLottery* option) const {
    // Unlike animateItem, this needs an option that isn't null.
    if (!option->isMultiplier())
        return locator()->getLocalizer()->getString("vevuzizurevav_bonus_flowerLabelFormat_gameOver");
    return String::createWithFormat("x%s", StringUtils::formatRewardValue(option->getRewardValue())->getCString());
}

// ---- The course

void Scene::onPrepareUIComplete() {
    assignLocalizedStringsToChildLabels();
    getBackgroundMusicChannel()->play("vevuzizurevav_music_bonus_background.mp3");
}

void Scene::onWelcomeScreenShown() {
    playSoundEffect("vevuzizurevav_sfx_bonus_welcomePopup.wav");
}

void Scene::startGameplay() {
    LevelButtonsBonusSceneLayer::startGameplay();
    const int level = getStepIndex(getBonusStep());
    // Repeats the rises of the levels already played: at index 3 they are 7 + 14 + 21 = 42, the
    // same height as in an unbroken game.
    for (int passed = 1; passed <= level; ++passed)  // before a restart
        raiseValues(passed);
    if (level > 0)
        growFlowers();
}

void Scene::onBonusStepActivated() {
    showTotal();
    setValueForLevelLabel();
    raiseValues(getStepIndex(getBonusStep()));
    growFlowers();
}

/// They can be fed again once the last one has grown.
void Scene::growFlowers() {
    // No + 1 here, as the step has already moved on: feeding at level_1 is followed by growing at
    // level_1.
    const auto timeline = engine::formatText("Start level_%d growing animation", getStepIndex(getBonusStep()));
    const auto flowers = getItems();
    enableAllItems(false);
    for (Node* flower : flowers)
        if (flower != flowers.back())
            CCBUtils::runTimeline(flower, timeline.c_str());
    // One flower is enough to report the end, as all run the same timeline. back() must not be
    // called on an empty list, hence the check.
    TimelineRun::start(flowers.empty() ? nullptr : flowers.back(), timeline.c_str(), this, &Scene::didGrow);
    playSoundEffect("vevuzizurevav_sfx_bonus_flowerGrow.wav");
}

void Scene::onCongratulationScreenShown() {
    LevelButtonsBonusSceneLayer::onCongratulationScreenShown();
    playSoundEffect("vevuzizurevav_sfx_bonus_summaryPopup.wav");
}
