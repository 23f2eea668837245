/*
 * Plays a bonus in which two dice are rolled by a button or by a swipe over them, round after
 * round, until a roll without a multiplier ends it. didPlayRound stores the faces of the chosen
 * option in rolls, and the throw, the spoken sum, the summary and the board read them from there,
 * so a roll has to be stored before its animations start. A swipe leaves its direction in a
 * property that startRoundAnimations turns into the way of throwing. After a restart the same list
 * is rebuilt from the steps already played.
 */
#include "Classes/Games/Shared/RadIdozBonusSceneLayer.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Engine/Base/Random.h"
#include "Engine/Input/Touch.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using engine::formatText;
using engine::Node;
using engine::Sprite;
using engine::String;
using Base = MultipleSingleSelectionBonusSceneLayer;
using Scene = RadIdozBonusSceneLayer;

// Anything but exactly two numbers gives the pair 0, 0, so a short or overlong list is never shown
// in part.
Scene::Dice Scene::getDicesFromLottery(const GameLottery* option) const {
    const auto faces = drawNumbers(option, getDicesValuesFieldName());
    return faces.size() == 2 ? Dice{faces[0], faces[1]} : Dice{};
}

// ---- The intro

float Scene::showIntroAnimation() {
    Base::showIntroAnimation();
    // The caller gets the result for this intro's own timeline; what the base method returns is
    // dropped.
    return runTimeline(getIntroCCB(), getPlayingIntroAnimationTimeline());
}

void Scene::hideIntroAnimation() {
    // didHideIntroAnimation is handed over as the completion, so the dice, the fire and the voice
    // wait for this timeline.
    TimelineRun::start(getIntroCCB(), getDefaultTimeline(), this, &Scene::didHideIntroAnimation);
}

void Scene::didHideIntroAnimation() {
    showDicesAnimation();
    runTimeline(getBottomFireCCB(), getPlayingFireAnimationTimeline());
    playSoundEffect(getSoundEffect_VO_KeepRolling());
    // Ends the lock set in initGameListeners. Until this delay is over, neither the button nor a
    // swipe can roll.
    scheduleOnce(&Scene::enableGameButtonsDelayed, getEnableGameButtonsDelay());
}

// ---- The button and the swipe

void Scene::initGameListeners() {
    Base::initGameListeners();
    setShouldListenToSwipeGesture(true);
    bindButton(getRollDiceButton(), this, &Scene::playNextRoundClicked);
    // The button starts disabled, since the intro still has to play. layerSwiped asks for the same
    // state, which locks swipes too.
    enableGameButtons(false);
}

void Scene::enableGameButtons(bool enabled) {
    if (auto* button = getRollDiceButton())
        button->setEnabled(enabled);
}

/// None for a move to the left or down.
static RadIdozDirection directionOf(engine::Point move) {
    // Up to 5 units of drift to either side still count as straight: (10, -3) is Right and (-3,
    // 10) is Up. With (8, 7) both parts exceed the limit, so it is Diagonal, while (10, -8) is
    // None.
    constexpr float straight = 5;
    if (move.x >= 0 && std::abs(move.y) <= straight && move.x > move.y)
        return RadIdozDirection::Right;
    if (move.y >= 0 && std::abs(move.x) <= straight && move.y > move.x)
        return RadIdozDirection::Up;
    return move.x >= 0 && move.y >= 0 ? RadIdozDirection::Diagonal : RadIdozDirection::None;
}

void Scene::ccTouchMoved(engine::Touch* touch) {
    if (!getShouldListenToSwipeGesture())
        return;
    // Touches outside the dice go on to the base class; those on the dice are used up here, even
    // when they start no roll.
    if (!getDicesCCB() || !getDicesCCB()->isTouchInside(touch))
        return Base::ccTouchMoved(touch);
    const auto direction = directionOf(touch->getDelta());
    // The previous location equals the start only at the first move of a touch. Later moves of the
    // same finger are ignored, so one swipe cannot ask for several rolls.
    if (touch->getPreviousLocation() == touch->getStartLocation() && direction != RadIdozDirection::None)
        layerSwiped(direction, touch);
}

void Scene::layerSwiped(RadIdozDirection direction, engine::Touch* touch) {
    // A swipe stands in for the button and obeys its state, so it cannot start a roll while the
    // button is disabled.
    const bool canRoll = getRollDiceButton() && getRollDiceButton()->isEnabled();
    if (!canRoll || !getDicesCCB() || !getDicesCCB()->isTouchInside(touch))
        return;
    // The direction must be set before the round is started, because startRoundAnimations reads it
    // to choose the throw.
    setRadIdozDirection(direction);
    handlePlayNextRoundSelection(getRollDiceButton());
}

// ---- A roll

void Scene::didPlayRound() {
    // From here on getLastRoll answers this roll. Called later than startRoundAnimations, the dice
    // would show the faces of the roll before.
    rolls.push_back(getDicesFromLottery(getSelectedLottery()));
}

void Scene::startPlayRound() {
    Base::startPlayRound();
    updateCurrentRoundNumberSufixLabelWithValue(getCurrentRoundNumber());
    // Rounds count from 0, so the first roll is what replaces the description with the scoreboard.
    if (getCurrentRoundNumber() == 0)
        showScoreboard();
}

void Scene::willStartRoundAnimations() {
    runDefaultTimeline(getDicesCCB());
    playSoundEffect(getSoundEffect_DiceRoll());
}

void Scene::startRoundAnimations() {
    constexpr int variants = 3;
    Base::startRoundAnimations();
    const auto direction = static_cast<int>(getRadIdozDirection());
    // The order of the enum matters here: Up (1) gives variant 3, Right (2) gives 2 and Diagonal
    // (3) gives 1. None (0), as after a press of the button, draws one of 1 to 3 at random.
    const int variant =
        direction > 0 ? variants + 1 - direction : static_cast<int>(engine::arc4random() % variants) + 1;
    showDice1Animation(variant, getLastRoll().first);
    showDice2Animation(variant, getLastRoll().second);
}

/// None is face 0.
static void showFace(const Node* faces, int face) {
    // A face is only switched on here. The one shown before has to be hidden with hideFaces first,
    // or both would be visible. A missing node or tag changes nothing.
    if (auto* shown = faces ? faces->getChildByTag(face) : nullptr)
        shown->setVisible(true);
}

static void hideFaces(const Node* faces) {
    if (faces)
        for (auto* face : faces->getChildren()->all<Node>())
            face->setVisible(false);
}

// The format takes the variant first and the die second, so variant 3 of the second die fills in 3
// and 2. Without a format the answer is null.
String* Scene::getThrowTimeline(int variant, int die) const {
    const auto* format = getPlayingDiceAnimationTimeline();
    return format ? String::create(formatText(format->getText(), variant, die)) : nullptr;
}

void Scene::showDice1Animation(int variant, int face) {
    showFace(getDice1ResultNode(), face);
    runTimeline(getDice1CCB(), getThrowTimeline(variant, 1));
}

void Scene::showDice2Animation(int variant, int face) {
    showFace(getDice2ResultNode(), face);
    // Only the second die carries a completion, so the sound of stopping is played once for the
    // pair.
    TimelineRun::start(getDice2CCB(), getThrowTimeline(variant, 2), this, &Scene::didShowDiceAnimation);
}

// ---- What it has brought

void Scene::didStopRoundAnimations() {
    // A multiplier means that the bonus goes on; without one this roll is the end. The sum is
    // spoken here only for the end, as willShowRoundWinResult speaks for a win.
    if (hasSelectedMultiplier()) {
        showRoundWinResult();
    } else {
        playSumVoice();
        showRoundSummaryAnimation(getShowingBonusEndAnimationTimeline());
    }
    scheduleOnce(&Scene::leaveRoll, getSummaryLayerDelay());
}

void Scene::leaveRoll(float) {
    // The question from didStopRoundAnimations is asked again after the delay, so the selected
    // option must not change in between, or the wrong summary would be hidden.
    if (hasSelectedMultiplier()) {
        hideRoundWinResult();
    } else {
        hideRoundSummaryAnimation(getHidingBonusEndAnimationTimeline());
        showSummaryLayer();
    }
    showDicesAnimation();
}

void Scene::playSumVoice() const {
    // The sum picks the sound: faces 3 and 4 put 7 into the name.
    if (const auto* voice = getSoundEffect_VO_Dices())
        playSoundEffect(String::create(formatText(voice->getText(), getLastRoll().first + getLastRoll().second)));
}

void Scene::willShowRoundWinResult() {
    Base::willShowRoundWinResult();
    // Two twos have a voice of their own, which replaces that for the sum 4.
    if (getLastRoll().first == 2 && getLastRoll().second == 2)
        playSoundEffect(getSoundEffect_VO_Dices_DoubleDeuce());
    else
        playSumVoice();
    // Forgets the swipe, so that a following press of the button gets a random throw again.
    setRadIdozDirection(RadIdozDirection::None);
}

void Scene::showRoundWinResult() {
    Base::showRoundWinResult();
    showRoundSummaryAnimation(getShowingRoundSummaryAnimationTimeline());
    // The list already holds this roll, so the board gains it together with the win summary.
    updateRoundsResultDicesNode();
}

void Scene::hideRoundWinResult() {
    Base::hideRoundWinResult();
    // Clears both dice for the next throw, since showFace does not hide the old face.
    for (const auto* faces : {getDice1ResultNode(), getDice2ResultNode()})
        hideFaces(faces);
    for (auto* die : {getDice1CCB(), getDice2CCB()})
        runDefaultTimeline(die);
    hideRoundSummaryAnimation(getHidingRoundSummaryAnimationTimeline());
}

void Scene::showRoundSummaryAnimation(const String* timeline) {
    // The summary has its own copy of the faces, with the first die below tag 1 and the second
    // below tag 2.
    if (const auto* dice = getRoundSummaryDicesNode()) {
        showFace(dice->getChildByTag(1), getLastRoll().first);
        showFace(dice->getChildByTag(2), getLastRoll().second);
    }
    runTimeline(getRoundSummaryCCB(), timeline);
}

void Scene::hideRoundSummaryAnimation(const String* timeline) {
    if (const auto* dice = getRoundSummaryDicesNode())
        for (const int die : {1, 2})
            hideFaces(dice->getChildByTag(die));
    runTimeline(getRoundSummaryCCB(), timeline);
}

// ---- The board

void Scene::showScoreboard() {
    hidePage(getIntroDescriptionNode());
    showPage(getScoreboardNode());
}

void Scene::didRecoverBonusState() {
    Base::didRecoverBonusState();
    // The current round is included: with round 2 the steps 0, 1 and 2 give three rolls. They are
    // appended, so the list has to be empty before, or the board would repeat rolls.
    for (int round = 0; getBonusStep() && round <= getCurrentRoundNumber(); ++round)
        rolls.push_back(getDicesFromLottery(getStep(round)->getSelected()));
    updateCurrentRoundNumberSufixLabelWithValue(getCurrentRoundNumber());
    showScoreboard();
    updateRoundsResultDicesNode();
}

// The round counts from 0: 0 takes St, 1 takes Nd, 2 takes Rd, and all from 3 on take Th.
void Scene::updateCurrentRoundNumberSufixLabelWithValue(int round) {
    const auto* suffix = round == 0   ? getLocalizedString_BonusGameplayLayerStaticCurrentRoundNumberSuffixSt()
                         : round == 1 ? getLocalizedString_BonusGameplayLayerStaticCurrentRoundNumberSuffixNd()
                         : round == 2 ? getLocalizedString_BonusGameplayLayerStaticCurrentRoundNumberSuffixRd()
                                      : getLocalizedString_BonusGameplayLayerStaticCurrentRoundNumberSuffixTh();
    writeValue(getCurrentRoundNumberSufixLabel(), getLocalizedString_BonusGameplayLayerFormatCurrentRoundNumberSuffix(),
               suffix);
}

/// Looks as the layout's example does.
static Sprite* createFace(const std::string& frame, const Sprite* example) {
    auto* face = locator()->getResourceProvider()->createSprite(frame);
    if (face && example) {
        face->setAnchorPoint(example->getAnchorPoint());
        face->setPosition(example->getPosition());
        face->setScale(example->getScaleX(), example->getScaleY());
        face->setColor(example->getColor());
    }
    return face;
}

void Scene::updateRoundsResultDicesNode() {
    constexpr std::size_t places = 10;
    const auto* board = getRoundsResultDicesNode();
    // Place 0 holds the example dice and is not among the places filled below, so it survives
    // every redraw.
    const auto* examples = board ? NodeUtils::getChildByTagPath(board, 0, 1) : nullptr;
    if (!examples)
        return;
    // With 12 rolls the first one shown is index 2: it goes to place 1, and index 11 goes to place
    // 10. Up to ten rolls start at index 0 and leave the remaining places untouched.
    const std::size_t first = rolls.size() > places ? rolls.size() - places : 0;
    for (std::size_t roll = first; roll < rolls.size(); ++roll) {
        auto* place = NodeUtils::getChildByTagPath(board, static_cast<int>(roll - first) + 1, 1);
        if (!place)
            continue;
        // Every call redraws the places in use, so the old faces must go first or they would pile
        // up under the new ones.
        place->removeAllChildren();
        for (const auto& [die, face] : {std::pair(1, rolls[roll].first), std::pair(2, rolls[roll].second)})
            place->addChild(createFace(formatText(getDicePathFormat()->getText(), face),
                                       engine::cast<Sprite>(examples->getChildByTag(die))));
    }
}
