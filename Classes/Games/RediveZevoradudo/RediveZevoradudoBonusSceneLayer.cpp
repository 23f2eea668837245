/*
 * Runs a bonus in which the player opens eggs. Each egg is a menu item with two companions, one
 * for its animation and one for its reward, found by its index in the menu. Opening one hides the
 * item, plays both companions and, for a real pick, sends the reward flying until rewardArrived
 * adds it to the counter. The field shownWin holds the sum the counter is heading for, which can
 * lag behind the win itself while rewards are on their way. Timelines and speeds come from the
 * configuration.
 */
#include "Classes/Games/RediveZevoradudo/RediveZevoradudoBonusSceneLayer.h"

#include <cmath>

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Point;
using engine::String;
using Base = PicksBonusSceneLayer;
using Scene = RediveZevoradudoBonusSceneLayer;

// ---- Pages

void Scene::inflatePagesToLayers() {
    const auto* layout = addWholeLayout();
    setBackgroundLayer(findPage(layout, "Background"));
    setGameLayer(findPage(layout, "Game"));
    setGameplayOverlayLayer(findPage(layout, "GameplayOverlay"));
    setAnimationLayer(findPage(layout, "Animation"));
    setWelcomeLayer(findPage(layout, "Welcome"));
    setCongratulationsLayer(findPage(layout, "Congratulations"));
}

void Scene::initClickListeners() {
    Base::initClickListeners();
    bindButton(getStartButton(), this, &Scene::startButtonClicked);
}

void Scene::onPrepareUIComplete() {
    for (const Node* egg : getItems())
        for (auto* part : {getPartOf(egg, getEggAnimationsNode()), getPartOf(egg, getEggRewardsNode())})
            if (part) {
                // The companions are laid over their egg here, whatever their place in the layout,
                // and wait there unseen until it is opened.
                part->setPosition(egg->getPosition());
                part->setVisible(false);
            }
    // The sample only lends its position and scale to sendReward, as the place where rewards
    // arrive.
    if (auto* sample = getArrivalSampleCCB())
        sample->setVisible(false);
    if (getSoundBackgroundMusic())
        getBackgroundMusicChannel()->play(getSoundBackgroundMusic());
}

/// Answers how long it takes.
float Scene::play(Node* node, const char* timelineKey) const {
    // A missing node or timeline counts as 0 seconds, so whatever waits for it simply follows at
    // once.
    const auto* timeline = getConfiguration()->getString(nullptr, "Bonus", timelineKey);
    return node && timeline ? CCBUtils::runTimeline(node, timeline, false) : 0;
}

// ---- The course

void Scene::onWelcomeScreenShown() {
    playSoundEffect(getSoundWelcomePopup());
}

void Scene::startButtonClicked(engine::Object*) {
    if (chooseLives())
        handleLivesSelectionComplete();
}

void Scene::onGameplayStarted() {
    Base::onGameplayStarted();
    // Repeats until onCongratulationScreenShown unschedules it.
    schedule(&Scene::highlightNextEgg, getSeconds("EggsHighlightingInterval", 3));
}

void Scene::onCongratulationScreenShown() {
    unschedule(&Scene::highlightNextEgg);
    playSoundEffect(getSoundSummaryPopup());
    countSummaryUp(getSeconds("FinalWinIncreaseDuration", 2));
}

void Scene::updateWinValue() {
    // Brings the counter and its running sum level with the win, so that later rewards are counted
    // from there.
    shownWin = getWinValue();
    setText(getWinLabel(), formatEggReward(shownWin));
}

String* Scene::formatEggReward(double value) {
    // The configured format needs one place for a string, as the amount is put in as text. Without
    // a setting the amount stands alone.
    const auto* format = getConfiguration()->getString(String::create("%s"), "Bonus", "EggRewardFormat");
    const auto* text = StringUtils::formatAmount(value);
    return String::create(engine::formatText(format->getText(), text->getText()));
}

// ---- Eggs

std::vector<Node*> Scene::getItems() const {
    const auto* menu = getEggsMenu();
    return menu ? menu->getChildren()->all<Node>() : std::vector<Node*>();
}

// The egg at index 4 belongs to child 4 of the given node, so the menu, the animations and the
// rewards must list their children in the same order.
Node* Scene::getPartOf(const Node* egg, const Node* parts) const {
    const auto* menu = getEggsMenu();
    return parts && menu ? parts->getChildren()->at<Node>(menu->getChildren()->indexOfObject(egg)) : nullptr;
}

/// The best prize of all.
bool Scene::isGolden(const GameLottery* option) const {
    // Only a higher reward rules an option out, so equal best ones are all golden: among 50, 200
    // and 200, both of 200.
    for (const auto* other : getStep(1)->getOptions()->all<GameLottery>())
        if (other->getRewardValue() > option->getRewardValue())
            return false;
    return true;
}

/// Now and then one moves.
void Scene::highlightNextEgg(float) {
    const auto eggs = getClosedItems();
    // Does nothing when all eggs are open or no pick is awaited, so a result being shown is not
    // disturbed.
    if (auto* part = eggs.empty() || !isPickDue()
                         ? nullptr
                         : getPartOf(eggs[engine::arc4random() % eggs.size()], getEggAnimationsNode())) {
        part->setVisible(true);
        play(part, "EggHighlightTimelineName");
    }
}

void Scene::openEgg(Node* egg, const char* timelineKey) {
    egg->setVisible(false);
    auto* part = getPartOf(egg, getEggAnimationsNode());
    if (!part)
        return;
    part->setVisible(true);
    const auto* path = getConfiguration()->getTagPath(nullptr, "Bonus", "TagPaths", "EggAnimationSpriteTagPath");
    auto* picture = engine::cast<engine::Sprite>(path ? NodeUtils::getChildByTagPath(part, path) : nullptr);
    const auto* button = engine::cast<engine::SpriteMenuItem>(egg);
    const auto* opened = button ? engine::cast<engine::Sprite>(button->getDisabledImage()) : nullptr;
    // The animation takes over the picture of the button's disabled state, so the same animation
    // can serve eggs that look different.
    if (picture && opened)
        picture->setDisplayFrame(opened->getDisplayFrame());
    play(part, timelineKey);
}

float Scene::openItem(Node* egg, const GameLottery* option, Opening opening) {
    // A recovered egg is only shown as opened: no reward, no sound and no time to wait for.
    if (opening == Opening::Recovered)
        return openEgg(egg, "EggRecoveryTimelineName"), 0;
    const bool golden = isGolden(option);
    const auto find = [&](const Node* reward, const char* key) {
        const auto* path = getConfiguration()->getTagPath(nullptr, "Bonus", "TagPaths", key);
        return path ? NodeUtils::getChildByTagPath(reward, path) : nullptr;
    };
    openEgg(egg, "EggAnimationTimelineName");
    auto* reward = getPartOf(egg, getEggRewardsNode());
    if (opening == Opening::Picked) {
        playSoundEffect(getSoundEggPicked());
        playSoundEffect(golden ? getSoundGoldenEgg() : getSoundEggWin());
    }
    float seconds = 0;
    if (reward) {
        reward->setVisible(true);
        setText(find(reward, "EggRewardLabelTagPath"), formatEggReward(option->getRewardValue()));
        // This picture belongs to golden eggs alone; the others show just their amount.
        if (auto* picture = find(reward, "EggRewardSpriteTagPath"))
            picture->setVisible(golden);
        seconds = play(reward, "RewardRevealingTimelineName");
    }
    // Only a picked egg pays into the counter. Any other is merely revealed, and the answer is
    // then the length of its reveal.
    return opening == Opening::Picked ? sendReward(reward, option->getRewardValue(), seconds) : seconds;
}

/// Answers when it is there.
float Scene::sendReward(Node* reward, double value, float delay) {
    constexpr Point usualWay = {200, 40};
    constexpr float usualScale = 0.3f;
    float seconds = delay;
    if (reward) {
        const auto* sample = getArrivalSampleCCB();
        // The way is relative, because MoveBy adds it to the reward's own position. The fixed
        // values step in when the layout has no sample.
        const Point way = sample ? sample->getPosition() - reward->getPosition() : usualWay;
        const engine::PerAxis scale = sample ? engine::PerAxis(sample->getScaleX(), sample->getScaleY()) : usualScale;
        // Speed is constant, so a longer way takes longer: a way of (300, 400) is 500 long and
        // takes 1.25 seconds at 400. The lower limit of 1 prevents a division by zero.
        const float flight = std::hypot(way.x, way.y) / std::max(1.0f, getSeconds("EggRewardAverageVelocity", 400));
        reward->runDelayedAction(
            engine::Sequence::create(
                {engine::Spawn::create({engine::MoveBy::create(flight, way), engine::ScaleBy::create(flight, scale)}),
                 engine::SetVisible::create(false)}),
            delay);
        seconds += flight;
    }
    // Runs on the scene and not on the reward, so the win is counted even when the layout has no
    // reward node.
    runDelayedAction(engine::CallClosure::create([this, value] { rewardArrived(value); }), seconds);
    return seconds;
}

void Scene::rewardArrived(double value) {
    constexpr float shortest = 0.3f;
    playSoundEffect(getSoundWinUpdate());
    const float seconds = std::max(shortest, play(getTotalWinLabelCCB(), "TotalWinUpdateTimelineName"));
    // A count from an earlier reward may still be running and would write to the same label.
    // Nothing is lost by stopping it, since the new count starts from shownWin, which already
    // includes that reward.
    if (auto* label = getWinLabel())
        label->stopAllActions();
    countUp(getWinLabel(), shownWin, value, seconds, this, &Scene::formatEggReward);
    // Raised only after countUp has taken the old sum as its start: from 100 a reward of 50 counts
    // to 150, and the next one begins at 150.
    shownWin += value;
}
