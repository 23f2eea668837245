/*
 * Gives a five by five matrix game its field, sounds and win effects by overriding steps of its
 * base class. Won items light up group by group, fly to the win field and vanish there, while
 * their lines' values rise from it. Wild cards, bonus and scatter have their own animations. Many
 * of these steps start delayed actions and answer how many seconds they take, so times and answers
 * must be changed together. Most pauses are divided by the play divisor, which shortens them in
 * quicker play.
 */
#include "Classes/Games/VuzovuDirurur/VuzovuDirururSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Games/VuzovuDirurur/VuzovuDirururItemSprite.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/NodeActions.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::CallClosure;
using engine::DelayTime;
using engine::FadeTo;
using engine::Node;
using engine::Point;
using engine::ScaleTo;
using engine::Sequence;
using engine::Size;
using Scene = VuzovuDirururSceneLayer;

/// At a speed of 1.
static constexpr float untilNextPayRule = 0.5f;

// ---- The field

MatrixItemSprite* Scene::createItemSpriteWithName(engine::String* name, const Size& cellSize) {
    // Items are cast to this class without a check in showItemWin and animateWildItem, so no other
    // class may be made here.
    return VuzovuDirururItemSprite::createWithName(name, cellSize);
}

Size Scene::getItemsCellSizeFromGameField(const engine::Sprite* field) const {
    const Size size = field->getContentSize();
    // The cells cover 67% of the field's width and 70% of its height: on a field of 1000 by 800 a
    // cell is 134 by 112.
    return {size.width * 0.67f / 5, size.height * 0.7f / 5};
}

Point Scene::getItemsStartPointFromGameField(const engine::Sprite* field, const Size& cellSize) const {
    const Size size = field->getContentSize();
    // Centred in height, but not in width, where the frame takes 17.4% on the left. For the same
    // field this is 174 and 120.
    return {size.width * 0.174f, (size.height - 5 * cellSize.height) / 2};
}

// ---- The round

void Scene::createGUI() {
    constexpr int winLabelTag = 1565;
    MatrixWinsSceneLayer::createGUI();
    // Looked up only after the base class has built the GUI. The values of won lines are made from
    // this label.
    winLabelTemplate = engine::cast<engine::Label>(getLayerGame()->getChildByTag(winLabelTag));
    buildInitialMatrixState(true);
}

void Scene::didStartNewRound() {
    // If the music follows states, it isn't started here.
    if (!backgroundMusicUsesStates())
        getBackgroundMusicChannel()->play(isInFastPlay() ? "VuzovuDirururFreeSpinsBackgroundMusic.mp3"
                                                         : "VuzovuDirururBackgroundMusic.mp3");
    MatrixWinsSceneLayer::didStartNewRound();
}

void Scene::showFreeRoundsSummary() {
    MatrixWinsSceneLayer::showFreeRoundsSummary();
    playSound("VuzovuDirururScatterSummary.wav");
}

// ---- The lines

std::span<const Scene::PayRuleColor> Scene::getPayRuleColors() const {
    // Static, because the span that is answered only points to the colours.
    static constexpr PayRuleColor colors[] = {
        {"Pink", {255, 20, 147}}, {"Blue", {0, 0, 255}},  {"Purple", {128, 0, 128}}, {"Yellow", {255, 255, 0}},
        {"Red", {255, 0, 0}},     {"Green", {0, 255, 0}}, {"Orange", {255, 165, 0}},
    };
    return colors;
}

float Scene::getWonItemDelay(const WonItem& won) const {
    // Groups follow each other by half a second and items within a group by a hundredth, which the
    // divisor doesn't shorten. Group 3, place 4 at a divisor of 2 waits 0.75 + 0.04 = 0.79 s.
    return untilNextPayRule / getPlayDivisor() * static_cast<float>(won.group) + 0.01f * static_cast<float>(won.place);
}

float Scene::showLineWin(WinningLine* line, int index, const WonItem& first) {
    const float unit = 1 / getPlayDivisor(), delay = getWonItemDelay(first);
    playOneOf("VuzovuDirururCuteSound%d.wav", 4, unit / 2 + delay);
    // The value comes when the first item reaches the win field. Further lines wait 0.15 s more
    // each, so that their values don't cover each other.
    showWinValueWithUpdateStep(unit + delay + 0.15f * static_cast<float>(index), line);
    // No time is claimed here; showItemWin answers how long the group takes.
    return 0;
}

float Scene::showItemWin(const WonItem& won) {
    constexpr int aboveAll = 2000;
    const float unit = 1 / getPlayDivisor(), delay = getWonItemDelay(won);
    auto* item = static_cast<VuzovuDirururItemSprite*>(won.item);
    // Comes before the flight is set up, as flyToWinField reads the item's position and that must
    // be the one in its new parent.
    changeParentForItem(item, this, getGameField()->getZOrder() + 1);
    item->highlightBeforeDestruction(delay, 0.2f * unit);
    // With a unit of 1 s, counted from the item's delay: it rises above the rest at 0.5, flashes
    // at 0.9 and is removed at 1. The closure may hold the bare pointer, since the item itself
    // runs the action.
    item->runDelayedAction(
        Sequence::create({ChangeZOrder::createWithDesignated(aboveAll), DelayTime::create(0.4f * unit),
                          CallClosure::create([item] { item->destroy(); }), DelayTime::create(0.1f * unit),
                          engine::RemoveSelf::create()}),
        unit / 2 + delay);
    // Starts at 0.2 and takes 0.8 of a unit, so the item arrives just as it is removed.
    flyToWinField(item, 0.2f * unit + delay, 0.8f * unit);
    // Grows with the group: at a divisor of 1, group 0 answers 1 s and group 2 answers 1 + 3 = 4
    // s.
    return untilNextPayRule * unit * static_cast<float>(won.group) + unit * static_cast<float>(won.group + 1);
}

void Scene::flyToWinField(MatrixItemSprite* item, float delay, float duration) {
    const Point start = item->getPosition();
    const Point end = getControlBar() ? getControlBar()->getWinLabelPosition() : Point();
    const Size size = item->getSizeScaled();
    // The item first swings up to the right, then comes down below the win label. At 300, 400 with
    // a size of 100 by 100 and the label at 500, 50, the curve is led by 550, 650 and 500, 300 and
    // ends at 500, -50.
    item->runDelayedAction(engine::BezierTo::create(duration, {start + Point{size.width, size.height} * 2.5f,
                                                               {end.x, start.y - size.height},
                                                               {end.x, end.y - size.height}}),
                           delay);
}

void Scene::showWinValueWithUpdateStep(float delay, WinningLine* line) {
    constexpr float rise = 1, fading = 0.2f;
    // Before the checks, so that the win is counted up even if no label can be shown.
    winUpdateStepLater(line, delay);
    auto* label = addWinValueLabel(winLabelTemplate, line);
    if (!label || !getControlBar())
        return;
    if (const auto* color = getColor(line))
        label->setFillColor(*color);
    // Its upper edge is at the win field, so the value comes out from below it.
    label->setAnchorPoint(0.5f, 1);
    // The label needs its parent here, because the bar's position is converted to that parent's
    // space.
    label->setPosition(label->getParent()->convertToNodeSpace(getControlBar()->getWinLabelPosition()));
    // A fade of no length shows the label at once when the delay is over. It rises for 1 s, fades
    // in the last 0.2 s and is then removed.
    label->runDelayedAction(
        engine::Spawn::create({FadeTo::create(0, 255),
                               engine::MoveTo::create(rise, {label->getPositionX(), getGameField()->getPositionY()}),
                               Sequence::create({DelayTime::create(rise - fading), FadeTo::create(fading, 0),
                                                 engine::RemoveSelf::create()})}),
        delay);
}

float Scene::didShowLineWins(float seconds) {
    auto* label = writeMotivation("VuzovuDirururMotivationText%d", 7);
    if (!label)
        return seconds;
    // The full scale is read before it is halved, as the label grows back to it.
    const float unit = 1 / getPlayDivisor(), scale = label->getScale();
    const float coming = 0.4f * unit, staying = 0.2f * unit + 0.5f;
    label->setFillColor(drawColor());
    label->setScale(scale / 2);
    // Moving and fading take equally long, 1.5 s at a divisor of 1. At the end the label is
    // transparent and back in its place and scale.
    label->runDelayedAction(
        engine::Spawn::create(
            {Sequence::create({ScaleTo::create(coming, scale), DelayTime::create(staying),
                               engine::MoveBy::create(coming, {0, 3 * label->getContentSize().height * scale}),
                               engine::Place::create(label->getPosition())}),
             Sequence::create({FadeTo::create(coming, 255), DelayTime::create(staying), FadeTo::create(coming, 0)})}),
        seconds - unit);
    // Unchanged, so the text doesn't hold up the round.
    return seconds;
}

// ---- Wild cards, bonus and scatter

float Scene::animateWildItem(MatrixItemSprite* item, int) {
    // Just longer than the lightning, which takes 1.24 s and would be cut off if the item went
    // earlier.
    constexpr float seconds = 1.25f;
    static_cast<VuzovuDirururItemSprite*>(item)->animateWild();
    removeLater(item, seconds);
    return seconds;
}

float Scene::didAnimateWildItems(const Leftovers& found, float seconds) {
    // Bonus and scatter have sounds of their own, which this one would disturb.
    if (found.others && !found.bonus && !found.scatter)
        playSound("VuzovuDirururWild.wav");
    return seconds;
}

/// Answers how long the frames take; then the item is gone.
static float playLastFrames(MatrixItemSprite* item, const char* format, int frames) {
    constexpr int framesPerSecond = 25;
    item->runAction(
        Sequence::create({locator()->getResourceProvider()->createFilmRound({format, frames, framesPerSecond}),
                          engine::RemoveSelf::create()}));
    // Divided as floats: 38 frames take 1.52 s, where whole numbers would give 1.
    return static_cast<float>(frames) / framesPerSecond;
}

float Scene::animateBonusItem(const SpecialItem& bonus) {
    // Only the first one plays the sound, so that several at once don't repeat it.
    if (bonus.place == 0)
        playSound("VuzovuDirururBonus.wav");
    return playLastFrames(bonus.item, "bonusAnimation/Bonus_%04d.png", 38);
}

float Scene::animateScatterItem(const SpecialItem& scatter) {
    if (scatter.place == 0)
        playSound("VuzovuDirururScatter.wav");
    return playLastFrames(scatter.item, "scatterAnimation/Scatter_%04d.png", 40);
}

static void pulse(Node* node, float duration) {
    if (!node)
        return;
    // Read before the action starts, so that the node returns to its own scale, even if width and
    // height differ.
    const engine::PerAxis scale(node->getScaleX(), node->getScaleY());
    // Takes four thirds of the duration: for 0.75 s, it grows for 0.375, rests for 0.25 and
    // shrinks for 0.375.
    node->runAction(Sequence::create({ScaleTo::create(duration / 2, {1.5f * scale.x, 1.5f * scale.y}),
                                      DelayTime::create(duration / 3), ScaleTo::create(duration / 2, scale)}));
}

void Scene::showBonusCatchAnimation(float duration) {
    MatrixWinsSceneLayer::showBonusCatchAnimation(duration);
    pulse(getBonusCatchNode(), duration);
}

void Scene::showScatterCatchAnimation(float duration) {
    MatrixWinsSceneLayer::showScatterCatchAnimation(duration);
    pulse(getScatterCatchNode(), duration);
}

static MatrixGameSceneLayer::CatchPace catchPace(float divisor) {
    // At a divisor of 2 the flight takes 0.375 s, and the fading of 0.125 s starts after 0.625.
    return {.flight = 0.75f / divisor, .untilFading = 1.25f / divisor, .fading = 0.25f / divisor};
}

void Scene::showBonusAnimation() {
    // The round goes on from the callback given here, so bonus and scatter must each pass their
    // own.
    presentCatch(getBonusCatchNode(), catchPace(getPlayDivisor()), &Scene::didFinishBonusAnimation);
}

void Scene::showScatterAnimation() {
    presentCatch(getScatterCatchNode(), catchPace(getPlayDivisor()), &Scene::didFinishScatterAnimation);
}
