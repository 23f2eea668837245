/*
 * Runs a bonus in which the player first picks a cupid and then shoots hearts by touch.
 * Configuration keys lead to the timelines, sounds, durations and label paths, and the helpers at
 * the top turn a missing setting or node into 0 or null, so that the course goes on without it. A
 * touch aims and highlights a heart, lifting the finger hands it to itemClicked, and openItem
 * shows the shot and sends the reward to its counter. The counters change only in rewardArrived,
 * at the end of that flight.
 */
#include "Classes/Games/RezividizAruveri/RezividizAruveriBonusSceneLayer.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Input/Touch.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::Node;
using engine::String;
using engine::Touch;
using Base = PicksBonusSceneLayer;
using Scene = RezividizAruveriBonusSceneLayer;

static std::vector<Node*> childrenOf(const Node* node) {
    return node ? node->getChildren()->all<Node>() : std::vector<Node*>();
}

// The fraction is cut off, so 2.9 shows as 2. A localized format has to take a long long, as the
// fallback does.
static String* fill(const char* key, double value) {
    const auto* format = locator()->getLocalizer()->getString(key);
    return String::create(engine::formatText(format ? format->getText() : "%lld", static_cast<long long>(value)));
}

// ---- Settings

float Scene::getParameter(const char* key) const {
    return getConfiguration()->getFloat(0, "Bonus", "AnimationParameters", key);
}

// Answers the length of the timeline, or 0 when the node or the name is missing, so callers can
// pass what they find without a check.
float Scene::play(Node* node, const char* timelineKey) const {
    const auto* name = getConfiguration()->getString(nullptr, "Bonus", "Timelines", timelineKey);
    return node && name ? CCBUtils::runTimeline(node, name, false) : 0;
}

void Scene::playSoundOf(const char* key) const {
    playSoundEffect(getConfiguration()->getString(nullptr, "Bonus", "Sounds", key));
}

Label* Scene::findLabelBelow(const Node* node, const char* pathKey) const {
    const auto* path = getConfiguration()->getTagPath(nullptr, "Bonus", "TagPaths", pathKey);
    return node && path ? engine::cast<Label>(NodeUtils::getChildByTagPath(node, path)) : nullptr;
}

// ---- Pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(1, 8));
    setGameLayer(addPage(2, 5));
    setCongratulationsLayer(addPage(3, 13));
    // The pages come first, because these calls work on the labels inside them.
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
    assignLocalizedStringsToChildLabels();
    hidePage(getGameLayer());
}

void Scene::initClickListeners() {
    Base::initClickListeners();
    setTouchMode(engine::TouchMode::OneByOne);
    // The ccTouch methods below take one touch at a time, which fits the mode set before.
    setTouchEnabled(true);
    for (Node* button : getCupidButtons())
        bindButton(button, this, &Scene::handleLivesSelection);
    bindButton(getExitGameButton(), this, &Scene::exitGameClicked);
}

void Scene::onPrepareUIComplete() {
    if (auto* music = getConfiguration()->getString(nullptr, "Bonus", "Sounds", "BackgroundMusic"))
        getBackgroundMusicChannel()->play(music);
}

void Scene::showWelcomePage() {
    for (Node* cupid : childrenOf(getLivesSelectionCupidsContainer()))
        play(cupid, "CupidDefaultTimeline");
    Base::showWelcomePage();
}

void Scene::onGameplayStarted() {
    Base::onGameplayStarted();
    play(getArmedCupidCCB(), "CupidDefaultTimeline");
}

void Scene::onCongratulationScreenShown() {
    getBackgroundMusicChannel()->stop();
    playSoundOf("SoundPopupSummary");
    countSummaryUp(getParameter("WinAmountIncreaseDuration"));
}

void Scene::exitGameClicked(engine::Object*) {
    getBackgroundMusicChannel()->stop();
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    // A second tap must not leave the bonus twice.
    if (getExitGameButton())
        getExitGameButton()->setTouchEnabled(false);
    backToGameClicked();
}

// ---- The choice of arrows

std::vector<Node*> Scene::getCupidButtons() const {
    return childrenOf(getLivesSelectionCupidsMenu());
}

// chooseLives decides whether the choice counts; if not, nothing changes. Otherwise the menu is
// closed to further taps, the chosen cupid moves at once, the others follow after 1 second, and
// the game is due after 2.5 seconds.
void Scene::handleLivesSelection(engine::Object* button) {
    constexpr float untilOthers = 1, untilGame = 1.5f;
    if (!chooseLives())
        return;
    const auto buttons = getCupidButtons();
    // Buttons, cupids and labels are matched by their order among the children, so the three
    // containers have to be arranged alike. A button that isn't found gives the size of the list,
    // which belongs to no cupid.
    chosenCupid = static_cast<int>(std::ranges::find(buttons, button) - buttons.begin());
    if (auto* menu = engine::cast<engine::Menu>(getLivesSelectionCupidsMenu()))
        menu->setEnabled(false);
    animateCupidSelection(chosenCupid, getSelectedLottery(), true);
    playSoundOf("SoundCupidChosen");
    scheduleOnce(&Scene::showOtherLives, untilOthers);
    handleLivesSelectionComplete(untilOthers + untilGame);
}

void Scene::showOtherLives(float) {
    const auto left = getOptionsLeft();
    const int cupids = static_cast<int>(getCupidButtons().size());
    // The options left go to the other cupids in order. Of three cupids with number 1 chosen,
    // cupid 0 gets option 0 and cupid 2 gets option 1; with too few options the label shows 0.
    for (int cupid = 0, place = 0; cupid < cupids; ++cupid)
        if (cupid != chosenCupid) {
            const bool isLeft = place < static_cast<int>(left.size());
            animateCupidSelection(cupid, isLeft ? left[static_cast<std::size_t>(place)] : nullptr, false);
            ++place;
        }
}

void Scene::animateCupidSelection(int cupid, const GameLottery* option, bool isChosen) {
    const auto place = static_cast<std::size_t>(cupid);
    const auto cupids = childrenOf(getLivesSelectionCupidsContainer());
    const auto labels = childrenOf(getLivesSelectionLabelsContainer());
    if (isChosen && place < cupids.size())
        play(cupids[place], "CupidWinningTimeline");
    if (place >= labels.size())
        return;
    setText(findLabelBelow(labels[place], "LiveSelectionLabelTagPath"),
            fill("rezividizaruveri_bonus_lives_rewardValue", option ? option->getRewardValue() : 0));
    play(labels[place], isChosen ? "SelectedLabelTimeline" : "UnselectedLabelTimeline");
}

// ---- The finger aims

std::vector<Node*> Scene::getItems() const {
    return childrenOf(getHeartsContainer());
}

// Without the cupid nothing is highlighted, and so nothing can be shot either.
void Scene::aim(const Touch* touch) {
    Node* cupid = getArmedCupidContainer();
    if (!cupid || !cupid->getParent())
        return;
    const auto place = cupid->getParent()->convertToWorldSpace(cupid->getPosition());
    const auto way = touch->getLocation() - place;
    // Only the height of the finger relative to the distance counts: 3 across and 4 up give
    // asin(0.8), about 53 degrees. At a distance of 0 there is no direction, and the rotation
    // stays.
    if (const float distance = std::hypot(way.x, way.y); distance > 0)
        cupid->setRotation(std::asin(way.y / distance) * 180 / std::numbers::pi_v<float>);
    Node* aimedAt = nullptr;
    // The box is in the space of the heart's parent, so the touch is converted to it. The first
    // hit counts even if that heart is open, so it covers a closed one that overlaps it.
    for (Node* heart : getItems())
        if (!aimedAt &&
            heart->getBoundingBox().containsPoint(heart->getParent()->convertToNodeSpace(touch->getLocation())))
            aimedAt = heart;
    highlight(aimedAt && !isOpen(aimedAt) ? aimedAt : nullptr);
}

/// That one alone; null for none.
void Scene::highlight(Node* heart) {
    // A finger moving within one heart must not start the timeline again and again.
    if (heart == selectedHeart)
        return;
    // An open heart keeps its looks; the default timeline would play over them.
    if (selectedHeart && !isOpen(selectedHeart))
        play(selectedHeart, "HeartDefautlTimeline");
    selectedHeart = heart;
    play(heart, "HeartHighlightTimeline");
}

bool Scene::ccTouchBegan(Touch* touch) {
    if (isPickDue())
        aim(touch);
    // The touch is taken even when no pick is due, so a finger already down can aim as soon as one
    // is.
    return true;
}

void Scene::ccTouchMoved(Touch* touch) {
    if (isPickDue())
        aim(touch);
}

void Scene::ccTouchEnded(Touch*) {
    // The heart comes from the last aim. It must be handed over before highlight(nullptr) forgets
    // it.
    if (isPickDue() && selectedHeart)
        itemClicked(selectedHeart);
    highlight(nullptr);
}

void Scene::ccTouchCancelled(Touch*) {
    highlight(nullptr);
}

// ---- Hearts

float Scene::openItem(Node* heart, const GameLottery* option, Opening opening) {
    constexpr float untilFlight = 0.6f;
    if (opening == Opening::Recovered)
        return heart->setVisible(false), 0;
    if (opening == Opening::Missed) {
        openHeart(heart, option);
        return play(heart, "HeartUnselectedTimeline");
    }
    const float untilHit = getParameter("SelectedHeartAnimationDelay");
    shotHeart = heart;
    play(getArmedCupidCCB(), "CupidShootingTimeline");
    playSoundOf("SoundArrowShot");
    // Everything the hit reveals waits until the arrow is there; option has to live that long.
    heart->runDelayedAction(engine::CallClosure::create([this, heart, option] {
                                constexpr int above = 500;
                                openHeart(heart, option);
                                heart->setZOrder(above);
                                play(heart, "HeartSelectionTimeline");
                                playSoundOf("SoundHeartChosen");
                                playSoundOf(option->isMultiplier() ? "SoundHeartWithCash" : "SoundHeartWithPicks");
                            }),
                            untilHit);
    return sendReward(heart, untilHit + untilFlight);
}

// Other options leave the label as it is.
void Scene::openHeart(Node* heart, const GameLottery* option) const {
    if (option->isMultiplier() || option->isExtraSelection())
        setText(findLabelBelow(heart, "HeartLabelTagPath"),
                fill(option->isMultiplier() ? "rezividizaruveri_bonus_heart_reward_multiplier"
                                            : "rezividizaruveri_bonus_heart_reward_shots",
                     option->getRewardValue()));
}

/// What was in it flies to its counter. Answers when it is there.
float Scene::sendReward(const Node* heart, float delay) {
    constexpr float slowest = 100, scale = 0.3f;
    auto* label = findLabelBelow(heart, "HeartLabelTagPath");
    const Node* counter = getCounter();
    // The lower bound also avoids a division by 0 when the setting is missing.
    const float speed = std::max(slowest, getParameter("HeartLabelFlyingSpeed"));
    const auto placeOf = [](const Node* node) { return node->getParent()->convertToWorldSpace(node->getPosition()); };
    // Measured now, not at take-off, so label and counter should keep their places during the
    // delay.
    const float seconds = label && counter ? placeOf(label).distance(placeOf(counter)) / speed : 0;
    runDelayedAction(engine::CallClosure::create([=, this] {
                         flyToCounter(label, counter, {.duration = seconds, .scale = scale, .fades = true},
                                      engine::CallSelector(&Scene::rewardArrived));
                     }),
                     delay);
    return delay + seconds;
}

Node* Scene::getCounter() const {
    return hasSelectedMultiplier() ? getWinLabelCCB() : getLivesLabelCCB();
}

void Scene::rewardArrived() {
    if (shotHeart)
        shotHeart->setVisible(false);
    play(getCounter(), "HudLabelUpdateTimeline");
    play(getHUDUpdatingCCB(), "HUDUpdateTimeline");
    // Calls the base directly, since this class overrides the method to do nothing.
    if (hasSelectedMultiplier())
        Base::increaseAndUpdateWinValue();
    else
        updateLivesValue();
}
