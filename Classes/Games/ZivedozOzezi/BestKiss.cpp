/*
 * Plays the best kiss as one timed show. The round action checks whether cells are to turn wild
 * and, if so, starts the animations together; each begins with a delay of its own, so that mirrors
 * turn first and lips fly after them. Nothing signals from one part to the next: the order rests
 * on getMirrorsDuration and the shared time settings. The number returned tells the round how long
 * to wait.
 */
#include "Classes/Games/ZivedozOzezi/BestKiss.h"

#include <algorithm>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Games/ZivedozOzezi/ZivedozOzeziSceneLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"

using engine::CallClosure;
using engine::DelayTime;
using engine::Node;
using engine::PerAxis;
using engine::Point;
using engine::ScaleTo;
using engine::Sequence;
using engine::SetVisible;
using engine::Size;
using engine::Spawn;
using engine::Sprite;
using engine::String;

/// From 0 up to 1.
static float drawPart() {
    // lrand48 gives whole numbers below 2147483648. The largest ones round up when they become
    // floats, so 1 itself can come out.
    return static_cast<float>(engine::lrand48()) / 2147483648.0f;
}

BestKiss::BestKiss(ConfigurableSlotMachineBasedSceneLayer* scene, ZivedozOzeziSceneLayer& game)
    : ConfiguredPart(scene), game(game) {}

RoundActions BestKiss::getRoundActions() {
    return {{"BestKissBonus", [this] {
                 // Noted at the moment the action runs; hasBestKiss answers from it until the next
                 // round. An action of 0 seconds means that nothing is shown.
                 bestKissFound = game.getCellsToTurnWild()->hasElements();
                 return bestKissFound ? animateKissSigns() : 0;
             }}};
}

void BestKiss::willStartNewRound() {
    bestKissFound = false;
}

float BestKiss::getMirrorsDuration() const {
    // With the defaults 1 + 2 * 0.5 + 0.25 + 0.25 + 0.5 + 0.25 + 0 = 3.25 seconds. The mirrors in
    // showMirror spend only one mirroring time on turning and are gone after 2.75, so the lips
    // start half a second later.
    return getBestKissWinningTime() + 2 * getBestKissMirroringTime() + getBestKissBeforeScaleTime() +
           getBestKissUpScaleTime() + getBestKissScaleDelayTime() + getBestKissDownScaleTime() +
           getBestKissAfterScaleTime();
}

/// The symbols to kiss are shared out over the mirrors.
float BestKiss::animateKissSigns() {
    const auto* mirrors = game.getCoordinates(game.getIconNameByPayRule(getBestKissPayRule()));
    const auto* kissed = game.getCellsToTurnWild()->relativeComplementOf(mirrors);
    // One number for all mirrors of this kiss, drawn before showMirror asks for the picture. The
    // maximum keeps a count of 0 from dividing by zero; 300 pictures give 0 to 299.
    mirrorIndex = static_cast<int>(engine::lrand48() % std::max(getBestKissMirrorsCount(), 1));
    for (const auto& [reel, row] : *mirrors)
        showMirror(reel, row);
    for (int number = 0; number < kissed->count() && mirrors->hasElements(); ++number) {
        // Whole-number division spreads the targets evenly: 2 mirrors and 5 targets use mirrors 0,
        // 0, 0, 1, 1. With more mirrors than targets some send no lips. The index stays below the
        // mirror count, because number is below kissed->count().
        const auto from = mirrors->at(number * mirrors->count() / kissed->count()), to = kissed->at(number);
        flyLips(game.getIconPosition(from.first, from.second), game.getIconPosition(to.first, to.second));
    }
    game.playSound(getSound_BestKiss_Win());
    // The lips get a fixed time, not their measured flight: the default of 2 seconds covers a way
    // of 600 at the default speed of 300.
    return getMirrorsDuration() + getBestKissFlyingDelayTime();
}

// ---- The mirrors

std::string BestKiss::getMirrorPicture() const {
    return engine::formatText(getBestKissMirrorName()->getText(), mirrorIndex);
}

/// It stays on the reel until the next round.
void BestKiss::turnSymbol(Node* cell) const {
    // By default the cell vanishes after 1 second and returns at 2 with the mirror's picture,
    // swapped while it can't be seen. The name is copied into the closure, so a later mirrorIndex
    // doesn't change it.
    cell->runAction(Sequence::create({DelayTime::create(getBestKissWinningTime()), SetVisible::create(false),
                                      DelayTime::create(2 * getBestKissMirroringTime()),
                                      CallClosure::create([cell, picture = getMirrorPicture()] {
                                          if (auto* symbol = cell->getChildren()->at<Sprite>(0))
                                              symbol->setDisplayFrameName(picture);
                                      }),
                                      SetVisible::create(true)}));
    if (auto* frame = game.getIconForegroundAnimationSprite(nullptr)) {
        cell->addChild(frame);
        // The frame goes just when the cell is hidden.
        frame->runDelayedAction(engine::RemoveSelf::create(), getBestKissWinningTime());
    }
}

void BestKiss::showMirror(int reel, int row) {
    if (Node* cell = game.getContainerNode(reel, row))
        turnSymbol(cell);
    // One turn is made of two halves: by default the symbol narrows to nothing from 1 to 1.25
    // seconds, then the mirror widens from nothing until 1.5.
    const float wait = getBestKissWinningTime(), half = getBestKissMirroringTime() / 2;
    const auto rotation = [this] { return CallClosure::create([this] { playKissRotation(); }); };

    auto* symbol = game.getIcon(reel, row);
    symbol->setPosition(game.getIconPosition(reel, row));
    game.getFlyingElementsLayer()->addChild(symbol);
    symbol->runAction(
        Sequence::create({DelayTime::create(wait), rotation(), ScaleTo::create(half, PerAxis{0, symbol->getScaleY()}),
                          engine::RemoveSelf::create()}));

    auto* mirror = game.getResourceProvider()->createSprite(getMirrorPicture());
    mirror->setSizeScaled(game.getIconSize());
    // Read after setSizeScaled and before the width is set to 0, because these scales are what the
    // mirror grows to and returns to.
    const PerAxis size{mirror->getScaleX(), mirror->getScaleY()},
        large{size.x * getBestKissScaleRatio(), size.y * getBestKissScaleRatio()};
    mirror->setScaleX(0);
    mirror->setPosition(game.getIconPosition(reel, row));
    game.getFlyingElementsLayer()->addChild(mirror, 1);
    mirror->runAction(Sequence::create(
        {DelayTime::create(wait + half), ScaleTo::create(half, size), DelayTime::create(getBestKissBeforeScaleTime()),
         ScaleTo::create(getBestKissUpScaleTime(), large), DelayTime::create(getBestKissScaleDelayTime()), rotation(),
         ScaleTo::create(getBestKissDownScaleTime(), size), DelayTime::create(getBestKissAfterScaleTime()),
         engine::RemoveSelf::create()}));
}

// ---- The lips

static PerAxis times(PerAxis size, float x, float y) {
    return {size.x * x, size.y * y};
}

/// They kiss three times.
engine::Action* BestKiss::wobble(PerAxis size, float step) const {
    constexpr float larger = 1.2f;
    constexpr unsigned kisses = 3;
    // Starts and ends at the given size. One kiss takes 2.5 + 4 = 6.5 steps, so with a step of 0.2
    // seconds it lasts 1.3 and all three 3.9.
    return engine::Repeat::create(
        Sequence::create({DelayTime::create(step * 2.5f), ScaleTo::create(step, times(size, larger, 1)),
                          ScaleTo::create(step, times(size, 1, larger)), ScaleTo::create(step, times(size, larger, 1)),
                          ScaleTo::create(step, size)}),
        kisses);
}

void BestKiss::flyLips(Point middle, Point target) {
    // Scatters the landing point: an offset of 20, 10 puts it from -20 to 20 sideways and 10 to 20
    // upwards from the target.
    const Point offset = getBestKissInitialPosition(), from = middle + offset,
                to = target + Point{offset.x * 2 * (0.5f - drawPart()), offset.y * (2 - drawPart())};
    auto* lips = game.getResourceProvider()->createSprite(getBestKissSpriteName());
    const Size picture = lips->getContentSize(), size = getBestKissInitialSize(), delta = getBestKissMaxDeltaSize();
    // The picture's sides are divisors below. Leaving here, before the lips join the layer, drops
    // just this one flight.
    if (picture.width <= 0 || picture.height <= 0)
        return;
    const auto scaleOf = [&](float x, float y) {
        // Arguments from -1 to 1 span the allowed sizes: an initial width of 60 with a delta of 10
        // on a picture 100 wide gives scales from 0.5 to 0.7.
        return PerAxis{(size.width + delta.width * x) / picture.width,
                       (size.height + delta.height * y) / picture.height};
    };
    const PerAxis least = scaleOf(-1, -1), most = scaleOf(1, 1), last = scaleOf(1 - 2 * drawPart(), 1 - 2 * drawPart());
    // A way of 600 at speed 300 takes 2 seconds, with a step of 0.4. A speed below 1 counts as 1,
    // which also rules out division by zero.
    const float seconds = std::hypot(to.x - from.x, to.y - from.y) / std::max(getBestKissFlyingSpeed(), 1.0f),
                step = seconds / 5;
    lips->setSizeScaled(size);
    lips->setRotation(getBestKissInitialRotation());
    lips->setPosition(from);
    lips->setVisible(false);
    game.getFlyingElementsLayer()->addChild(lips, 2);
    // The lips are stretched tall and wide in turn. The five steps together last as long as the
    // flight, so the sound and the change of picture come on landing, and the wobble follows in
    // place.
    auto* pulse =
        Sequence::create({ScaleTo::create(step, PerAxis{least.x * 1.5f, most.y * 1.5f}),
                          ScaleTo::create(step, PerAxis{most.x * 2, least.y * 2}),
                          ScaleTo::create(step, PerAxis{least.x * 2, most.y * 2}),
                          ScaleTo::create(step, PerAxis{most.x * 1.5f, least.y * 1.5f}), ScaleTo::create(step, last),
                          CallClosure::create([this, lips, sign = std::string(getBestKissStickyName()->getText())] {
                              playKissLanded();
                              lips->setDisplayFrameName(sign);
                          }),
                          wobble(last, step)});
    // With the defaults a draw of 0.25 gives -20 + 40 * 0.25 = -10 degrees, added to the initial
    // rotation.
    const float angle =
        getBestKissMinDeltaAngle() + (getBestKissMaxDeltaAngle() - getBestKissMinDeltaAngle()) * drawPart();
    lips->runAction(Sequence::create(
        {DelayTime::create(getMirrorsDuration()), SetVisible::create(true),
         Spawn::create({engine::MoveTo::create(seconds, to), engine::RotateBy::create(seconds, angle), pulse})}));
}

// ---- Sounds

void BestKiss::playKissRotation() const {
    // Each mirror schedules this for itself, so several mirrors call it at the same moment.
    constexpr float soft = 0.5f;
    locator()->getAudioEngine()->playSoundEffectGroup(getSound_KissRotation()->getCString(), soft, 1, false, 0,
                                                      "SOUND_GROUP_DEFAULT");
}

void BestKiss::playKissLanded() const {
    // Numbers run from 0 to one less than the count; a count of 0 is treated as 1.
    const String sound(engine::formatText(getSound_KissLanded_Format()->getText(),
                                          engine::lrand48() % std::max(getSound_KissLanded_Count(), 1)));
    game.playSound(&sound);
}
