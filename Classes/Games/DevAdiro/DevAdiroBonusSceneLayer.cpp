/*
 * Runs a bonus round whose win value is a number of seconds on a clock. The start button takes the
 * lives and sets the clock ticking; a picked tool then shows its reward, whose label flies to the
 * time or the lives and is counted in on arrival. When the congratulations page is due, the clock
 * stops and a film plays, then the seconds run down to zero while the win counts up, and only
 * after that does the base's page open. These steps are chained by scheduled calls that wait for
 * the durations computed before them, and the flight relies on the label kept in reward.
 */
#include "Classes/Games/DevAdiro/DevAdiroBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/Action.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::Node;
using engine::String;
using Base = PicksBonusSceneLayer;
using Scene = DevAdiroBonusSceneLayer;

const String* Scene::getText(const char* section, const char* key) const {
    return getConfiguration()->getString(nullptr, "Bonus", section, key);
}

float Scene::getSeconds(const char* key) const {
    return getConfiguration()->getFloat(0, "Bonus", "AnimationParameters", key);
}

// ---- Pages

void Scene::inflatePagesToLayers() {
    const auto* root = addWholeLayout();
    takePages([&](const char* name) { return findNode<engine::Layer>(root, "InterfaceRootNode", "Pages", name); });
    // The whole layout arrives at once, so these start hidden. The task container is shown again
    // when play starts, and the TV container when there is a film to play.
    for (Node* hidden : {static_cast<Node*>(getWelcomeLayer()), static_cast<Node*>(getGameLayer()), getTaskContainer(),
                         getTvContainer()})
        hidePage(hidden);
}

// The label in the game's own container comes first; a layout without one falls back to the base's
// label.
Label* Scene::getWinLabel() const {
    return getOwnWinLabel() ? getOwnWinLabel() : Base::getWinLabel();
}

Label* Scene::getLivesLabel() const {
    return getOwnLivesLabel() ? getOwnLivesLabel() : Base::getLivesLabel();
}

// Asking for the tag draws the film's number if that has not happened yet, so the atlas named here
// and the film played at the end agree. Number 3 gives devadiro_bonusVideo03.
engine::Array* Scene::getAtlasDescriptorTags() const {
    auto* tags = Base::getAtlasDescriptorTags();
    tags->addObject(String::createWithFormat("devadiro_bonusVideo%02d", getFinalVideoNum()));
    return tags;
}

// ---- The welcome

void Scene::initClickListeners() {
    Base::initClickListeners();
    bindButton(getGameStartButton(), this, &Scene::userInput_GameplayStart);
    bindButton(getGameExitButton(), static_cast<SimpleBaseStrikeBonusSceneLayer*>(this),
               &SimpleBaseStrikeBonusSceneLayer::backToGameClicked);
    setWinValue(getBonusStartTimeValue());  // what the picks gain is added
}

void Scene::onPrepareUIComplete() {
    getBackgroundMusicChannel()->play(getText("Sounds", "BackgroundMusic"));
}

void Scene::onWelcomeScreenShown() {
    playSoundOf("SoundPopupWelcome");
    CCBUtils::runTimeline(getBombWordTick(), getText("Timeline", "BombWordTickStartTimeline"), false);
}

void Scene::userInput_GameplayStart(engine::Object*) {
    // Without chosen lives the click has no effect: the popup makes no closing sound and play does
    // not begin.
    if (!chooseLives())
        return;
    playSoundOf("SoundPopupWelcomeClose");
    handleLivesSelectionComplete();
}

void Scene::sendSettleBonus() {
    // At step index 0 nothing is sent; from index 1 on the base settles as usual.
    if (getStepIndex(getBonusStep()) > 0)
        Base::sendSettleBonus();
}

// A tool already selected in step 1 is reason enough to recover, even when the base finds none.
bool Scene::shouldRecoverState() const {
    const auto* picks = getStep(1);
    return Base::shouldRecoverState() || searchSelectedLottery(picks ? picks->getOptions() : nullptr);
}

void Scene::onGameplayStarted() {
    CCBUtils::runTimeline(getBombWordTick(), getText("Timeline", "BombWordTickStopTimeline"), false);
    startClock();
    showPage(getTaskContainer());
    // On a recovered game the win value may already hold more than the starting seconds, so the
    // label is written from getTime() and not from the setting.
    setText(getTimeLabel(), constructTimeAmountValue(getTime()));
    Base::onGameplayStarted();
}

// ---- The clock

void Scene::startClock() {
    // The tick is stopped by this same configured name, both in stopClock and in onExit.
    playSoundEffect(getText("TimerTick", "SoundTimerTick"), 0, true);
    CCBUtils::runTimeline(getTimerTick(), getText("TimerTick", "TimerTickTimeline"), false);
}

void Scene::stopClock() {
    stopSoundEffect(getText("TimerTick", "SoundTimerTick"));
    CCBUtils::runTimeline(getTimerTick(), getText("TimerTick", "TimerStopTimeline"), false);
}

// The scene can be left while the clock still runs, and then stopClock has not been called;
// without this the tick could outlast the scene.
void Scene::onExit() {
    stopSoundEffect(getText("TimerTick", "SoundTimerTick"));
    Base::onExit();
}

// The fraction is cut, not rounded, so 75.9 is formatted as 75 seconds. This matters while countUp
// passes values in between.
String* Scene::constructTimeAmountValue(double seconds) {
    return StringUtils::formatTimeSeparator(static_cast<long long>(seconds), ":", 2);
}

String* Scene::constructWinAmountValue(double win) {
    // Filling the format with an empty text leaves only what stands around the placeholder: the
    // default "$%s" gives "$", which then goes in front of the amount.
    const std::string prefix =
        engine::formatText(getConfiguration()->getCString("$%s", "Bonus", "Format", "WinAmountValueFormat"), "");
    return StringUtils::formatAmount(win, {.prefix = prefix.c_str()});
}

// The win value holds seconds here, so it must not appear as money. The label gets a formatted
// zero, "$0" by default, until turnTimeIntoWin counts it up.
void Scene::updateWinValue() {
    const String nothing(
        engine::formatText(getConfiguration()->getCString("$%lld", "Bonus", "Format", "WinLabelFormat2"), 0LL));
    setText(getWinLabel(), &nothing);
}

// ---- Tools

std::vector<Node*> Scene::getItems() const {
    return getSelectionMenuTools() ? getSelectionMenuTools()->getChildren()->all<Node>() : std::vector<Node*>();
}

// A tool and its parts are matched by position alone: the tool at index 2 belongs to child 2 of
// the other container. The containers must therefore keep their children in the same order.
Node* Scene::getPartOf(const Node* tool, const Node* parts) const {
    return parts ? parts->getChildren()->at<Node>(getSelectionMenuTools()->getChildren()->indexOfObject(tool))
                 : nullptr;
}

Label* Scene::writeReward(const Node* tool, const GameLottery* option, const char* labelPath) const {
    const Node* animation = getPartOf(tool, getSelectionMenuAnimaitions());
    auto* label = engine::cast<Label>(NodeUtils::getChildByTagPath(
        animation, getConfiguration()->getTagPath(nullptr, "Bonus", "TagPath", labelPath)));
    if (label)
        label->setString(locator()->getLocalizer()->format(
            option->isMultiplier() ? "devadiro_bonus_tool_reward_multiplier" : "devadiro_bonus_tool_reward_time",
            static_cast<long long>(option->getRewardValue())));
    return label;
}

// Every opened tool is dimmed and gets its reward text, but only a picked one starts a flight and
// takes time; the others return 0. Each call overwrites reward, so no other tool may be opened
// before flyReward has run.
float Scene::openItem(Node* tool, const GameLottery* option, Opening opening) {
    constexpr std::uint8_t used = 110;
    const bool isMissed = opening == Opening::Missed;
    static_cast<engine::MenuItem*>(tool)->setOpacity(used);
    reward = writeReward(tool, option, isMissed ? "ToolLabelUnselectedTagPath" : "ToolLabelTagPath");
    CCBUtils::runTimeline(getPartOf(tool, getSelectionMenuAnimaitions()),
                          getText("Timeline", isMissed ? "TimelineToolUnselected" : "TimelineToolSelection"), false);
    CCBUtils::runTimeline(getPartOf(tool, getSelectionMenuUnselectedHighlightRoot()),
                          getText("Timeline", isMissed ? "TimelineUnselectedSelected" : "TimelineUnselectedUnselected"),
                          false);
    if (isMissed)
        hidePage(getTaskContainer());
    if (opening != Opening::Picked)
        return 0;
    playSoundOf("SoundSfxToolChosen");
    const float untilFlight = getSeconds("SelectedToolAnimationDelay");
    scheduleOnce(&Scene::flyReward, untilFlight);
    // The answer covers the wait, the flight and the counting: 1 s, 0.5 s and 0.3 s make 1.8 s.
    return untilFlight + getFlightDuration(reward, getCounterOf(option)) + getSeconds("ToolToTimeDelay");
}

// ---- What a tool has brought flies to its counter

Node* Scene::getCounterOf(const GameLottery* option) const {
    // A multiplier option stands for seconds here and goes to the clock; any other goes to the
    // lives. rewardArrived makes the same distinction.
    return option->isMultiplier() ? getTimeLabel() : getLivesLabel();
}

float Scene::getFlightDuration(const Node* from, const Node* to) const {
    constexpr float usualSpeed = 600;
    const float speed = getSeconds("ToolLabelFlyingSpeed");
    const auto find = [](const Node* node) { return node->getParent()->convertToWorldSpace(node->getPosition()); };
    // World distances grow with the scale of the game layer, so they are divided by it. At scale
    // 0.5, 300 world points are 600 layer points, which take 1 s at the usual speed. The lower
    // bound prevents a division by zero.
    const float scale = std::max(NodeUtils::getWorldScale(getGameLayer()).width, 0.01f);
    return from && to ? find(from).distance(find(to)) / scale / (speed > 0 ? speed : usualSpeed) : 0;
}

void Scene::flyReward(float) {
    const Node* counter = getCounterOf(getSelectedLottery());
    playSoundOf("SoundSfxRewardFly");
    flyToCounter(reward, counter, {.duration = getFlightDuration(reward, counter), .scale = 0.3f, .fades = true},
                 &Scene::rewardArrived);
    showPage(reward);
}

void Scene::rewardArrived() {
    playSoundOf("SoundSfxRewardIntoTime");
    const double gained = getSelectedValue();
    // The win value already includes the gain, so the count starts below it: with 50 seconds now
    // and 20 gained, the label runs from 30 to 50.
    if (hasSelectedMultiplier())
        countUp(getTimeLabel(), getTime() - gained, gained, getSeconds("ToolToTimeDelay"), this,
                &Scene::constructTimeAmountValue);
    else
        updateLivesValue();
}

// ---- The end

int Scene::getFinalVideoNum() const {
    // Zero means not drawn yet. The number runs from 1 to the length of the list, and an empty
    // list counts as one entry because the remainder by zero is undefined.
    if (finalVideo == 0)
        finalVideo = 1 + static_cast<int>(engine::arc4random() % std::max(1U, getSummaryVideoArray()->count()));
    return finalVideo;
}

void Scene::showCongratulationsPage() {
    stopClock();
    hidePage(getTaskContainer());
    showGameplayPage();  // also when the last pick was made before a restart
    setText(getTimeLabel(), constructTimeAmountValue(getTime()));
    // The film's length is the delay, so the seconds start turning into the win when it ends, or
    // almost at once when there is none.
    scheduleOnce(&Scene::turnTimeIntoWin, playFilm());
}

float Scene::playFilm() {
    constexpr int actionTag = 22;
    constexpr float withoutFilm = 0.01f;
    // The film's number starts at 1, the array's index at 0.
    const auto* film = getSummaryVideoArray()->at<String>(static_cast<std::size_t>(getFinalVideoNum() - 1));
    if (!film || !getTvRect())
        return withoutFilm;
    const engine::Size size = getTvRect()->getContentSize();
    auto* picture = locator()->getResourceProvider()->createSpriteWithOptions(film, size, size, 1, actionTag);
    getTvRect()->addChild(picture);
    showPage(getTvContainer());
    if (const auto* music = getText("VideoParameters", "SoundMusicVideo"))
        getBackgroundMusicChannel()->play(music);
    // The film runs as an action on the sprite, found again by the tag given at creation; its
    // duration tells how long to wait.
    const auto* run = picture->getActionByTag(actionTag);
    return run ? run->getDuration() : withoutFilm;
}

// Both counts last equally long, so the clock reaches zero as the win reaches its sum. The summary
// waits for that and the configured delay: 2 s and 1 s make 3 s.
void Scene::turnTimeIntoWin(float) {
    const float seconds = getSeconds("WinAfterMovieDelay");
    playSoundOf("SoundVoiceTimeToWin");
    playSoundOf("SoundSfxTimeIntoScore");
    hidePage(getTvContainer());
    countUp(getWinLabel(), 0, calculateWinSum(), seconds, this, &Scene::constructWinAmountValue);
    countUp(getTimeLabel(), getTime(), -getTime(), seconds, this, &Scene::constructTimeAmountValue);
    scheduleOnce(&Scene::showSummary,
                 seconds + getConfiguration()->getFloat(0, "Bonus", "CongratulationPageShowingDelay"));
}

void Scene::onCongratulationScreenShown() {
    // The channel may be playing the film's music by now, or still that of the game if the film
    // had none.
    getBackgroundMusicChannel()->stop();
    playSoundOf("SoundPopupSummary");
    const String nothing("0");
    setText(getCongratulationsWinLabel(), &nothing);
    countUp(getCongratulationsWinLabel(), 0, calculateWinSum(), getSeconds("CongratulationsWinAnimationDuration"), this,
            &Scene::constructWinAmountValue);
}
