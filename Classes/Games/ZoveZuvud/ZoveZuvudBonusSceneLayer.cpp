/*
 * Plays a bonus round on floors of telephones, while the base class leads through the steps and
 * calls the overrides here. Floors, telephones, wires and labels are found by numeric tags, and
 * the floor in play follows from the index of the current bonus step. Activating a step runs the
 * wire to its floor and enables the telephones; a pick then shows the reward, and the telephones
 * left over are dimmed. When a saved state comes back, the floors already passed are filled in
 * without animation. The page overrides find their menus and labels inside the popups.
 */
#include "Classes/Games/ZoveZuvud/ZoveZuvudBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::Node;
using engine::String;
using Base = LevelButtonsBonusSceneLayer;
using Scene = ZoveZuvudBonusSceneLayer;

// Levels count from 0, so this is the fifth floor, and loops over the floors have to include it.
static constexpr int lastLevel = 4;
static constexpr std::uint8_t faint = 168, bright = 255;
static constexpr float swollen = 1.2f;

// ---- Telephones

Node* Scene::getItemsContainer() const {
    // The floor of level n has the tag n + 1: level 4 is found under tag 5.
    return getGameLayer() ? getGameLayer()->getChildByTag(getLevel() + 1) : nullptr;
}

// A missing layer or floor gives an empty list, so loops need no check of their own. Code that
// takes one telephone by its index must have a valid index.
std::vector<Node*> Scene::getItems(int level) const {
    const auto* floor = getGameLayer() ? getGameLayer()->getChildByTag(level + 1) : nullptr;
    return floor ? floor->getChildren()->all<Node>() : std::vector<Node*>();
}

// A telephone has two reward labels below its child with tag 2: tag 2 for the one that was picked,
// tag 1 for the others.
static Label* findLabelOf(const Node* telephone, bool isPicked) {
    constexpr int labels = 2, others = 1, picked = 2;
    return engine::cast<Label>(NodeUtils::getChildByTagPath(telephone, labels, isPicked ? picked : others));
}

// The answer depends on the selection at the time of the call: the same telephone gives its other
// label once it has been picked.
Label* Scene::getRewardValueLabel(int item) const {
    return findLabelOf(getItems()[static_cast<std::size_t>(item)], item == getSelectedItemIndex());
}

String* Scene::getRewardText(const GameLottery* option) const {
    return String::createWithFormat("$ %s", StringUtils::formatRewardValue(option->getRewardValue())->getCString());
}

void Scene::dim(const Node* item, std::uint8_t opacity) const {
    for (auto* button : getItemButtons(item))
        button->setOpacity(opacity);
}

// Disabling is left to the base. Enabling takes back the dimming from startGameplay() and sets the
// scale to 1 first, so that the buttons grow anew to 1.2 even when they were swollen before.
void Scene::enableAllItems(bool enabled) {
    constexpr float growth = 0.7f;
    Base::enableAllItems(enabled);
    for (int item = 0; enabled && item < getItemsCount(); ++item)
        if (auto* button = getButtonOfLevel(item)) {
            button->setOpacity(bright);
            button->setScale(1);
            button->runAction(engine::ScaleTo::create(growth, swollen));
        }
}

// The result is 0 except for a winning pick on the last floor, which gives the 4.1 seconds of
// lightHouse(). A null option counts as lost.
float Scene::animateItem(int item, const GameLottery* option, bool isTouched) {
    constexpr float growth = 1.2f;
    Node* telephone = getItems()[static_cast<std::size_t>(item)];
    Label* label = getRewardValueLabel(item);
    if (label) {
        label->getParent()->setVisible(true);
        label->setVisible(true);
    }
    // Telephones that were not touched leave here, before the sounds, so a pick is heard once and
    // not for each telephone that opens.
    if (!isTouched) {
        dim(telephone, faint);
        CCBUtils::runTimeline(telephone, "Unselect Timeline");
        return 0;
    }
    if (label) {
        label->setScale(0);
        label->runAction(engine::ScaleTo::create(growth, swollen));
    }
    playOwnSound("Phone");
    const bool wins = option && option->isMultiplier();
    playOwnSound(wins ? "ItemWin" : "ItemLost");
    return wins && getLevel() == lastLevel ? lightHouse(item) : 0;
}

// ---- The way up

void Scene::lightWire(int level, const char* timeline) const {
    // Level 2 runs the wire with tag 1302. lightHouse() passes lastLevel + 1 and so reaches 1305,
    // the wire to the house. A floor without such a node is passed over.
    constexpr int firstWire = 1300;
    if (Node* wire = getGameLayer()->getChildByTag(firstWire + level))
        CCBUtils::runTimeline(wire, timeline);
}

float Scene::lightHouse(int item) const {
    constexpr int wireTag = 1305, houseTag = 255, upperTelephone = 51;
    constexpr float seconds = 4.1f;
    // One wire serves both telephones of the last floor: it is drawn for the upper one and
    // mirrored top to bottom for the other.
    const bool isUpper = getItems()[static_cast<std::size_t>(item)]->getTag() == upperTelephone;
    if (Node* wire = getGameLayer()->getChildByTag(wireTag))
        wire->setScaleY(isUpper ? 1 : -1);
    lightWire(lastLevel + 1, "Wire2 Timeline");
    if (Node* house = getGameLayer()->getChildByTag(houseTag))
        CCBUtils::runTimeline(house, "House Timeline");
    return seconds;
}

void Scene::startGameplay() {
    playOwnSound("StartButton");
    // Dimming comes before the base takes over, as a floor enabled by then would be dimmed again.
    for (int level = 0; level <= lastLevel; ++level)
        for (const Node* telephone : getItems(level))
            dim(telephone, faint);
    Base::startGameplay();
}

/// The win still counts up.
void Scene::onBonusStepActivated() {
    lightWire(getLevel(), getLevel() == lastLevel ? "Wire1 Timeline" : "Wire Timeline");
    enableAllItems(true);
    for (Node* telephone : getItems())
        CCBUtils::runTimeline(telephone, "Apeare Timeline");
    playOwnSound("NextStage");
}

/// Nobody knows which telephones it were.
void Scene::onStateRecovered() {
    // Only floors below the current one are done: at level 2 these are 0 and 1. The labels and
    // buttons get their final scale of 1.2 at once, the size at which the animations would have
    // left them.
    for (int level = 0; level < getLevel(); ++level) {
        const auto telephones = getItems(level);
        const auto* option = getStep(level)->getSelected();
        if (!option || telephones.empty())
            continue;
        const Node* telephone = telephones[static_cast<std::size_t>(engine::lrand48()) % telephones.size()];
        // getRewardValueLabel() knows the floor in play alone, so the label for a picked telephone
        // is asked for directly.
        if (Label* label = findLabelOf(telephone, true)) {
            setText(label, getRewardText(option));
            label->getParent()->setVisible(true);
            label->setVisible(true);
            label->setScale(swollen);
        }
        const auto buttons = getItemButtons(telephone);
        if (static_cast<std::size_t>(level) < buttons.size())
            buttons[static_cast<std::size_t>(level)]->setScale(swollen);
    }
}

// ---- Pages

static Node* welcomePopupOf(const Node* page) {
    return NodeUtils::getChildByTagPath(page, 1340, 1440);
}

// The popup sits under other tags here than on the welcome page, but the two have the same paths
// inside: the menu is at 1340, 1350, 13 on both.
static Node* summaryPopupOf(const Node* page) {
    return NodeUtils::getChildByTagPath(page, 20, 21);
}

engine::Menu* Scene::getWelcomeMenu() const {
    return engine::cast<engine::Menu>(NodeUtils::getChildByTagPath(welcomePopupOf(getWelcomeLayer()), 1340, 1350, 13));
}

engine::Menu* Scene::getCongratulationsMenu() const {
    return engine::cast<engine::Menu>(
        NodeUtils::getChildByTagPath(summaryPopupOf(getCongratulationsLayer()), 1340, 1350, 13));
}

Label* Scene::getCongratulationsWinLabel() const {
    return engine::cast<Label>(
        NodeUtils::getChildByTagPath(summaryPopupOf(getCongratulationsLayer()), 1340, 1350, 14, 15));
}

void Scene::onWelcomeScreenShown() {
    Base::onWelcomeScreenShown();
    CCBUtils::runTimeline(welcomePopupOf(getWelcomeLayer()), "Default Timeline");
}

void Scene::onCongratulationScreenShown() {
    constexpr float untilCounter = 0.6f, countingSeconds = 3;
    Base::onCongratulationScreenShown();
    CCBUtils::runTimeline(summaryPopupOf(getCongratulationsLayer()), "Default Timeline");
    playOwnSound("SummaryPopup");
    playOwnSound("SummaryPopupCounter", untilCounter);
    // The label is wrapped before countSummaryUp() begins to change its text.
    if (getCongratulationsWinLabel())
        FitLabelWidthWrapper::create(getCongratulationsWinLabel());
    countSummaryUp(countingSeconds);
}

void Scene::onGameCompleted() {
    // The player may leave while the win still counts, and the counter's sound would go on after
    // the page.
    locator()->getAudioEngine()->stopSoundEffect("zovezuvud_sfx_Bonus_SummaryPopupCounter.wav");
    playOwnSound("Leave");
}
