/*
 * Plays a climb over rows of stairs with one pick in each row. When the welcome board has closed,
 * the current row is enabled; a touch on a stair then goes through stairButtonClicked, which marks
 * the stair, shows what the row held and moves the crown. showOptions and moveCrown answer how
 * many seconds they take, and handleAnimatingResultComplete gets the result as the wait before the
 * game goes on. Decoration sprites are told apart by their tags alone, so the tag ranges here have
 * to match the layout. The only state kept here is picksMade, which is counted anew from the steps
 * already played.
 */
#include "Classes/Games/VuzeDeva/VuzeDevaBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/LabelUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::MenuItem;
using engine::Node;
using engine::Sequence;
using engine::Sprite;
using engine::String;
using Base = SimpleBaseSelectionBonusSceneLayer;
using Scene = VuzeDevaBonusSceneLayer;

// What decorates a row, by tags: a glow for each of up to four stairs, arrows, and a shade for each stair.
static constexpr int lastGlow = 4, firstArrow = 5, lastArrow = 9, shades = 10;

// Five fades of 0.4 s make 2 s, and the last one goes up, so the sprite stays lit afterwards. The
// cast keeps only eight bits: 150 stays 150, but 300 would become 44, so the opacity has to lie
// within 0 to 255.
static engine::Action* createFlicker(int brightest) {
    constexpr float seconds = 0.4f, faintest = 20;
    const auto bright = static_cast<float>(static_cast<std::uint8_t>(brightest));
    return Sequence::create({engine::FadeTo::create(seconds, bright), engine::FadeTo::create(seconds, faintest),
                             engine::FadeTo::create(seconds, bright), engine::FadeTo::create(seconds, faintest),
                             engine::FadeTo::create(seconds, bright)});
}

// A missing container or a row without decoration gives an empty list, so callers loop without
// checks. activateAllStairsInRow relies on this when it asks for the row below the first one.
static std::vector<Sprite*> getSprites(const Node* container, int row) {
    const Node* decoration = container ? container->getChildByTag(row) : nullptr;
    return decoration ? decoration->getChildren()->all<Sprite>() : std::vector<Sprite*>();
}

// ---- The welcome and the summary

Label* Scene::getWinLabel() const {
    return getStairsWinLabel() ? getStairsWinLabel() : Base::getWinLabel();
}

void Scene::initClickListeners() {
    bindButton(getStartGameButton(), this, &Scene::startStairsClicked);
    bindButton(getBackToGameButton(), this, &Scene::backToReelsClicked);
    for (int row = 1; row <= getStepsCount(); ++row)
        for (auto* stair : getStairButtonsInRow(row))
            bindButton(stair, this, &Scene::stairButtonClicked);
    // Rows start at 1, so 0 matches none of them: the stairs are bound but stay shut until
    // onBonusStepActivated opens the current row.
    setStairButtonsEnableInRow(0);
}

void Scene::onPrepareUIComplete() {
    picksMade = 0;
    // wasPlayed adds 1 or 0, so a game resumed after two picks starts with picksMade at 2.
    for (int step = 0; step < getStepsCount(); ++step)
        picksMade += wasPlayed(getStep(step));
    assignLocalizedStringsToChildLabels();
}

void Scene::onWelcomeScreenShown() {
    moveBoard(getWelcomeLayer(), "show");
    playSoundEffect(getWelcomePopupOpenSound());
}

void Scene::closeBoard(const Node* page, const String* sound, engine::CallSelector closed) {
    playSoundEffect(sound);
    // What moves is the page's child with tag 1, not the page itself. The selector travels with
    // the timeline instead of being called here.
    TimelineRun::start(page ? page->getChildByTag(1) : nullptr, "hide", this, closed);
}

void Scene::startStairsClicked(engine::Object*) {
    closeBoard(getWelcomeLayer(), getWelcomePopupCloseSound(), &Scene::didCloseWelcome);
}

void Scene::onCongratulationScreenShown() {
    constexpr float countingSeconds = 2;
    Base::onCongratulationScreenShown();
    moveBoard(getCongratulationsLayer(), "show");
    countSummaryUp(countingSeconds);
    playSoundEffect(getSummaryPopupSound());
    playSoundEffect(getSummaryCounterWinSound());
}

void Scene::backToReelsClicked(engine::Object*) {
    closeBoard(getCongratulationsLayer(), getSummaryPopupCloseSound(), &Scene::didCloseSummary);
}

// ---- Rows

std::vector<MenuItem*> Scene::getStairButtonsInRow(int row) const {
    const Node* menu = getGameButtonsContainer() ? getGameButtonsContainer()->getChildByTag(row) : nullptr;
    return menu ? menu->getChildren()->all<MenuItem>() : std::vector<MenuItem*>();
}

void Scene::setStairButtonsEnableInRow(int enabledRow) {
    for (int row = 1; row <= getStepsCount(); ++row)
        for (auto* stair : getStairButtonsInRow(row))
            stair->setEnabled(row == enabledRow);
}

// Glows flicker up to the configured opacity and arrows up to 255, while shades, from tag 10 on,
// are left alone.
void Scene::activateAllStairsInRow(int row) {
    for (auto* sprite : getSprites(getButtonAnimationsContainer(), row))
        if (sprite->getTag() <= lastArrow)
            sprite->runAction(createFlicker(sprite->getTag() <= lastGlow ? getStairAnimatedMaxOpacity() : 255));
    // The row below loses its arrows 6 to 9 only now. Arrow 5 is spared, since activateStair has
    // already faded it out with the glows.
    for (auto* sprite : getSprites(getButtonAnimationsContainer(), row - 1))
        if (sprite->getTag() > firstArrow && sprite->getTag() <= lastArrow)
            sprite->setVisible(false);
}

// Marks one stair by changing the others. For stair 2, shades 11, 13 and 14 fade to the configured
// opacity and 12 stays as it is; glow 2 flickers, while glows 1, 3 and 4 and arrow 5 fade to 0.
void Scene::activateStair(int row, int stair) {
    constexpr float seconds = 0.4f;
    const auto shade = static_cast<float>(static_cast<std::uint8_t>(getStairAnimatedMaxOpacity()));
    for (auto* sprite : getSprites(getButtonAnimationsContainer(), row)) {
        const int tag = sprite->getTag();
        if (tag > lastArrow && tag != shades + stair)
            sprite->runAction(engine::FadeTo::create(seconds, shade));
        if (tag > firstArrow)
            continue;
        // The flicker of the whole row lasts 2 s and may still run after a quick pick. Left
        // running, it would fight with the new fade over the opacity.
        sprite->stopAllActions();
        if (tag == stair)
            sprite->runAction(createFlicker(getStairAnimatedMaxOpacity()));
        else
            sprite->runAction(engine::FadeTo::create(seconds, 0));
    }
}

// picksMade has to be raised before this call: with five steps and two picks made it writes 3.
void Scene::updatePicksLeftLabel() {
    const String text(std::to_string(getStepsCount() - picksMade));
    setText(getPicksLeftLabel(), &text);
}

void Scene::startGameplay() {
    updatePicksLeftLabel();
    onBonusStepActivated();
    CCBUtils::runTimeline(getMotivationLabelCCB(), "Default Timeline");
    getBackgroundMusicChannel()->play(getBackgroundMusic());
}

void Scene::onBonusStepActivated() {
    setStairButtonsEnableInRow(getCurrentRow());
    activateAllStairsInRow(getCurrentRow());
}

void Scene::onStateRecovered() {
    // Steps and options count from 0, rows and stairs from 1, hence both additions: option 0 of
    // step 2 marks stair 1 in row 3.
    for (int step = 0; step < getStepsCount(); ++step)
        if (wasPlayed(getStep(step)))
            activateStair(step + 1, getOptionIndex(getStep(step), getStep(step)->getSelected()) + 1);
}

// ---- What a stair holds

/// Seconds in which a label flies up from its stair, and stays.
static constexpr float appearing = 0.3f, rising = 1.2f, staying = 0.6f;
// The picked stair opens 0.4 s before the others, so the player sees his own result first.
static constexpr float untilPickOpens = 0.2f, untilOthersOpen = 0.6f, flyingToWin = 0.6f;

// Adds up a winning label's course until it arrives: 0.2 + 0.3 + 1.2 + 0.6 + 0.6 = 2.9 s. Whoever
// changes the sequence in showOption must change this sum too, or the win label pulses at the
// wrong moment.
float Scene::getWinLabelDelay() const {
    return untilPickOpens + appearing + rising + staying + flyingToWin;
}

// Answers how long the label lives: 3 s for a picked prize that flies to the win label, 2.9 s for
// a picked end of the game, 3.1 s for an option that was not picked.
float Scene::showOption(const GameLottery* option, const Node* stair, bool isPicked) {
    constexpr float untilGone = 0.1f;
    const auto* prototype = !isPicked                ? getUnselectedLabelPrototype()
                            : option->isMultiplier() ? getWinLabelPrototype()
                                                     : getLoseLabelPrototype();
    auto* label = LabelUtils::cloneLabel(prototype);
    // Read before the scale is set to 0 below, because the label grows back to this value.
    const float scale = label->getScaleX();
    engine::Action* leaves = engine::FadeOut::create(isPicked ? 0.5f : 0.3f);
    // getPlaceOf needs a parent, so without a win label in the scene a picked prize fades out
    // where it is.
    if (isPicked && option->isMultiplier() && getWinLabel() && getWinLabel()->getParent())
        leaves = engine::Spawn::create({engine::MoveTo::create(flyingToWin, getPlaceOf(getWinLabel())),
                                        engine::ScaleTo::create(flyingToWin, scale / 2)});
    setText(label, option->isMultiplier() ? StringUtils::formatRewardValue(option->getRewardValue())
                                          : locator()->getLocalizer()->getString("vuzedeva_Bonus_GameOver"));
    label->setVisible(true);
    label->setPosition(getPlaceOf(stair));
    label->setScale(0);
    getGameLayer()->addChild(label);
    auto* course = Sequence::create({engine::DelayTime::create(isPicked ? untilPickOpens : untilOthersOpen),
                                     engine::ScaleTo::create(appearing, scale),
                                     engine::MoveBy::create(rising, {0, 100}), engine::DelayTime::create(staying),
                                     leaves, engine::DelayTime::create(untilGone), engine::RemoveSelf::create()});
    label->runAction(course);
    return course->getDuration();
}

// A position counts in the coordinates of the node's parent, so it goes through world coordinates
// into those of the game layer, where the labels are added. The node must have a parent.
engine::Point Scene::getPlaceOf(const Node* node) const {
    return getGameLayer()->convertToNodeSpace(node->getParent()->convertToWorldSpace(node->getPosition()));
}

float Scene::showOptions(const Node* picked) {
    auto others = getStairButtonsInRow(getCurrentRow());
    // The picked stair shows its own option, so only the rest of the row is handed to
    // showOptionsLeft. The longer time counts: 3 s for the prize and 3.1 s for the others give 3.1
    // s.
    std::erase(others, picked);
    const float longest = getSelectedLottery() ? showOption(getSelectedLottery(), picked, true) : 0;
    return std::max(longest, showOptionsLeft(others, [this](const MenuItem* stair, const GameLottery* option) {
                        return showOption(option, stair, false);
                    }));
}

// ---- A pick

void Scene::stairButtonClicked(engine::Object* object) {
    const auto* stair = static_cast<Node*>(object);
    // A refused selection changes nothing: the count stays and the stairs remain enabled.
    if (!handleSelection(static_cast<Node*>(object)))
        return;
    // Shut before the animations start, so that a second touch can't pick again while they run.
    setStairButtonsEnableInRow(0);
    ++picksMade;
    updatePicksLeftLabel();
    playSoundEffect(getPickStairSound());
    activateStair(getCurrentRow(), stair->getTag());
    // The innermost call runs first: the labels start, then the crown moves and may change the
    // wait. Up to here getCurrentRow() must still mean the row just picked.
    handleAnimatingResultComplete(moveCrown(showOptions(stair)));
}

float Scene::moveCrown(float untilLabelsAreGone) {
    constexpr float untilNextRow = 0.4f;
    if (!hasSelectedMultiplier()) {
        playSoundEffect(getGameOverSound());
        playSoundEffect(getCrownFallingSound());
        CCBUtils::runTimeline(getCrownAnimationCCB(), "Fall Timeline");
        return untilLabelsAreGone;
    }
    pulseWinLabel();
    if (getCurrentRow() == getStepsCount()) {
        playSoundEffect(getCrownBigWinSound());
        // On the last row the wait comes from the crown's own timeline, not from the labels.
        return CCBUtils::runTimeline(getCrownAnimationCCB(), "Took throne Timeline");
    }
    playSoundEffect(getSuccessPickedStairSound());
    CCBUtils::runTimeline(getCrownAnimationCCB(), "Glow Timeline");
    // Leaves a short rest before the next row: 3.1 s of labels become 3.5 s.
    return untilLabelsAreGone + untilNextRow;
}

/// When the prize has come to it.
void Scene::pulseWinLabel() {
    constexpr float seconds = 0.2f, rate = 2;
    auto* label = getWinLabel();
    if (!label)
        return;
    // The pulse adds 1 to the scale instead of multiplying it: 0.5 grows to 1.5 and shrinks back,
    // 0.2 s each way.
    const float scale = label->getScaleX();
    const auto change = [](float to, engine::easing::Curve curve) {
        return engine::Ease::create(engine::ScaleTo::create(seconds, to), curve, rate);
    };
    label->runDelayedAction(
        Sequence::create({change(scale + 1, engine::easing::out), change(scale, engine::easing::in)}),
        getWinLabelDelay());
}
