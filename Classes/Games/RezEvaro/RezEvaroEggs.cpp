/*
 * Builds the animated pieces of the falling eggs: shadow, flight, landing, breaking, and the birds
 * that come out. Each public method makes new nodes, starts their actions at once and returns the
 * root for the caller to place. Apart from the shadow, the root is an empty container carrying the
 * common scale, so the parts inside are laid out in plain picture units with the ground at zero.
 * The egg containers remove themselves after a set time, while the shadow and the bird containers
 * stay until their owner takes them away.
 */
#include "Classes/Games/RezEvaro/RezEvaroEggs.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"

using engine::BezierBy;
using engine::DelayTime;
using engine::FadeOut;
using engine::Node;
using engine::Point;
using engine::RemoveSelf;
using engine::ScaleTo;
using engine::Sequence;
using engine::SkewTo;
using engine::Spawn;
using engine::Sprite;
using Eggs = RezEvaroEggs;

// At 16 frames per second a film of 18 frames lasts 1.125 seconds. Numbering starts at 0 unless
// told otherwise, as for Lily's idle film and the cloud.
static constexpr Film birdFilm(const char* frames, int count, Point anchor, int first = 0) {
    return {
        .framePathFormat = frames, .framesCount = count, .framesPerSecond = 16, .firstFrame = first, .anchor = anchor};
}

// The films left empty carry meaning. No idle film but a winning one makes a symbol wild, and
// neither makes it a still picture. Giving the wild card an idle film would thus stop it from
// vanishing in smoke. The anchors differ because each bird stands elsewhere within its frames.
const FallingEggsSceneLayer::Birds Eggs::birds = {{
    {"VizArod2", birdFilm("Alby_Idle/1_green_1_%05d.png", 18, {0.5032f, 0.16f}),
     birdFilm("Alby_Win/bird_green_2_%05d.png", 19, {0.492f, 0.172f}), "rezevaro_alby.png"},
    {"DivUvod5", birdFilm("Barney_Idle/Birds_5_1_%05d.png", 17, {0.622f, 0.0715f}),
     birdFilm("Barney_Win/Birds_5_2_%05d.png", 16, {0.519f, 0.196f}), "rezevaro_barney.png"},
    {"DivUvod1", birdFilm("Lily_Idle/bird_1_%05d.png", 19, {0.4945f, 0.1237f}, 1),
     birdFilm("Lily_Win/bird_1_2_%05d.png", 19, {0.4725f, 0.017f}), "rezevaro_lily.png"},
    {"DivUvod4", birdFilm("Mood_Idle/Birds_4_1_%05d.png", 18, {0.4637f, 0.2371f}),
     birdFilm("Mood_Win/Birds_4_2_%05d.png", 19, {0.486f, 0.108f}), "rezevaro_mood.png"},
    {"DivUvod3", birdFilm("Smush_Idle/bird_3_1_%05d.png", 17, {0.4985f, 0.02f}),
     birdFilm("Smush_Win/bird_3_2_%05d.png", 19, {0.5185f, 0.0287f}), "rezevaro_smush.png"},
    {"RezEvaroWildCard", {}, birdFilm("WildCard/devil_%05d.png", 20, {0.527f, 0.256f}), "rezevaro_wild_card.png"},
    {"RezEvaroBonus", {}, {}, "rezevaro_bonus.png"},
    {"RezEvaroScatter", {}, {}, "rezevaro_scatter.png"},
}};

// The 30 frames take 0.91875 seconds. The lid in getBreakingEggAnimationSprite is timed against
// this, so a change of speed here has to be followed there.
static constexpr Film breakingFilm(const char* frames) {
    return {.framePathFormat = frames,
            .framesCount = 30,
            .framesPerSecond = 1 / 0.030625f,
            .firstFrame = 0,
            .anchor = Point{0.5f, 0.2375f}};
}

static constexpr Film brokenEgg = breakingFilm("Egg Animation/oval_1_%05d.png");
static constexpr Film brokenGoldenEgg = breakingFilm("Golden Egg Animation/oval_2_%05d.png");
static constexpr Film cloud = birdFilm("Cloud/Cloud_%04d.png", 15, {0.5f, 0}, 1);

// Filmed birds settle at this scale after appearing and start from it when animated, so one sprite
// can replace the other without a jump in size.
static constexpr float birdScale = 1.4285f;

// ---- Pieces

static Sprite* createSprite(const char* frame, Point anchor = {0.5f, 0.5f}, Point place = {}) {
    auto* sprite = locator()->getResourceProvider()->createSprite(frame);
    sprite->setAnchorPoint(anchor);
    sprite->setPosition(place);
    return sprite;
}

static Sprite* createEgg(bool golden) {
    // Anchored at the middle of its bottom edge, so the egg stands on the container's origin.
    return createSprite(golden ? "rezevaro_golden_egg.png" : "rezevaro_egg.png", {0.5f, 0});
}

static Sprite* createFirstFrame(const Film& film) {
    // Uses the film's own anchor, so the bird does not shift when the film starts.
    return createSprite(engine::formatText(film.framePathFormat, film.firstFrame).c_str(), film.anchor.phone);
}

static engine::IntervalAction* play(const Film& film) {
    // Callers need the duration and put the film into sequences, hence the narrower type. The cast
    // is not checked at run time.
    return static_cast<engine::IntervalAction*>(locator()->getResourceProvider()->createFilmRound(film));
}

/// An arc on the ground, by an end and the height of the way there.
static engine::Action* hop(float seconds, Point end, Point control) {
    // Both control points are the same, so an arc that ends at its starting height rises to three
    // quarters of the control's height.
    return BezierBy::create(seconds, {control, control, end});
}

Sprite* Eggs::createContainer() const {
    auto* container = Sprite::create();
    container->setScale(scale);
    return container;
}

// ---- Eggs

Node* Eggs::getEggShadowAnimationSprite(float height, float duration) const {
    // The shadow has no container, so the common scale is worked into its own. It shrinks to half
    // its size while keeping its two to one flatness.
    auto* shadow = createSprite("rezevaro_egg_shadow.png", {0.5f, 0.5f}, {0, -height});
    shadow->setScale(2 * scale, scale);
    shadow->setOpacity(0);
    shadow->runAction(Spawn::create({ScaleTo::create(duration, {scale, 0.5f * scale}), engine::FadeIn::create(duration),
                                     engine::MoveTo::create(duration, {0, 0})}));
    return shadow;
}

static engine::Action* swing(float duration) {
    constexpr float half = 0.15f;
    // Counts whole swings to both sides: one second holds 3 of 0.3 seconds.
    const auto swings = static_cast<unsigned>(duration / (2 * half));
    auto* swinging = engine::Repeat::create(
        Sequence::create({SkewTo::create(half, {-10, 0}), SkewTo::create(half, {10, 0})}), swings);
    return Sequence::create({swings > 0 ? swinging : nullptr, SkewTo::create(std::fmod(duration, half), {0, 0})});
}

Node* Eggs::getFlyingEggAnimationSprite(float duration, bool golden, bool fadesOut) const {
    auto* egg = createEgg(golden);
    const engine::Size size = egg->getContentSize();
    // The point where parachute and belts meet, as a share of the egg: for one of 100 by 200 it is
    // (3, 144).
    const Point knot = {0.03f * size.width, 0.72f * size.height};
    auto* parachute = createSprite("rezevaro_parachute.png", {0.5f, 0}, knot);
    parachute->runAction(swing(duration));
    auto* container = createContainer();
    // The order is the drawing order: parachute behind the egg, belts in front. Each part fades by
    // itself, since a node does not pass its opacity on to its children unless that is switched
    // on.
    for (Sprite* part : {parachute, egg, createSprite("rezevaro_egg_belts.png", {0.5f, 0.5f}, knot)}) {
        container->addChild(part);
        if (fadesOut)
            part->runAction(FadeOut::create(duration));
    }
    container->runDelayedAction(RemoveSelf::create(), duration);
    return container;
}

Node* Eggs::getFallenEggAnimationSprite(bool golden, Side side) const {
    // The belts are gone first, then the parachute, and a tenth of a second later the container
    // goes with the egg still in it.
    constexpr float untilBelts = 0.2f, untilParachute = 0.6f, untilEnd = 0.7f;
    auto* egg = createEgg(golden);
    const engine::Size size = egg->getContentSize();
    auto* belts = createSprite("rezevaro_egg_belts.png", {0.5f, 0.5f}, {0.03f * size.width, size.height});
    belts->runAction(ScaleTo::create(untilBelts, {1, 0}));
    auto* parachute = createSprite("rezevaro_parachute.png", {0.5f, 0}, {0.03f * size.width, 0.85f * size.height});
    // The side serves as a factor, so its sign decides which way the parachute drifts and turns.
    const float aside = 0.15f * static_cast<float>(side) * parachute->getContentSize().width;
    // The parachute falls over: it sinks by most of its height while turning a quarter, and its
    // width shrinks to nothing, so it needs no fade.
    parachute->runAction(
        Spawn::create({hop(untilParachute, {aside, -0.85f * parachute->getContentSize().height}, {aside, 0}),
                       engine::RotateTo::create(untilParachute, 90 * static_cast<float>(side)),
                       ScaleTo::create(untilParachute, {0, 0.8f})}));
    auto* container = createContainer();
    for (Sprite* part : {parachute, egg, belts})
        container->addChild(part);
    container->runDelayedAction(RemoveSelf::create(), untilEnd);
    return container;
}

/// Turns over, and bounces twice. The height is the egg's.
static engine::Action* throwLid(float height, float side) {
    // For a height of 100 each bounce goes 25 aside and, with its control at 20, rises to 15.
    auto* bounce = hop(0.15f, {0.25f * side * height, 0}, {0.125f * side * height, 0.2f * height});
    // The first arc drops by 0.75 of the height, which is where the lid starts, so it lands on the
    // ground. Changing either number means changing the other. Flight, two bounces and fade take
    // 0.9 seconds.
    return Sequence::create(
        {Spawn::create({ScaleTo::create(0.3f, {1, 0.3f}), engine::RotateBy::create(0.3f, 180 * side),
                        hop(0.3f, {0.8f * side * height, -0.75f * height}, {0.5f * side * height, 0})}),
         bounce, bounce->copy(), FadeOut::create(0.3f)});
}

Node* Eggs::getBreakingEggAnimationSprite(bool golden, Side side, float delay) const {
    constexpr float eggScale = 1.8366f, untilLid = 0.56875f, shellSeconds = 10;
    const Film& film = golden ? brokenGoldenEgg : brokenEgg;
    auto* egg = createEgg(golden);
    const float height = egg->getContentSize().height;
    // Scale zero hides the egg during the delay; the scaling of no length then brings it out at
    // once, in step with the film.
    egg->setScale(0);
    // The anchor is switched just before the film because the frames leave room below the egg that
    // the still picture lacks. Film, rest and fade end about 2.2 seconds after the delay.
    egg->runAction(Sequence::create({DelayTime::create(delay), ScaleTo::create(0, eggScale),
                                     engine::AnchorPointTo::create(0, film.anchor.phone), play(film),
                                     DelayTime::create(1), FadeOut::create(0.3f)}));
    auto* lid = createSprite(golden ? "rezevaro_golden_egg_top_piece.png" : "rezevaro_egg_top_piece.png", {0.5f, 0.5f},
                             {0.05f * height, 0.75f * height});
    lid->setScale(0);
    // The lid comes out while the film is in its 19th frame of 30, and is thrown from there.
    lid->runAction(Sequence::create(
        {DelayTime::create(delay + untilLid), ScaleTo::create(0, 1), throwLid(height, static_cast<float>(side))}));
    auto* container = createContainer();
    container->addChild(egg);
    container->addChild(lid);
    // Both parts have faded long before this, the lid after about 1.5 seconds; it merely clears
    // away the invisible nodes.
    container->runDelayedAction(RemoveSelf::create(), delay + shellSeconds);
    return container;
}

// ---- Birds

/// Null for a symbol that is one picture only.
static const Film* chooseFilm(const Eggs::Symbol& symbol) {
    const auto& [bird, isWinning] = symbol;
    // True for still pictures as well, since they have no idle film either. They are sorted out
    // below: their winning film is chosen, found to be empty, and null is returned.
    const bool isWild = bird && bird->idle.framesCount == 0;
    const auto* chosen = !bird ? nullptr : isWinning || isWild ? &bird->win : &bird->idle;
    return chosen && chosen->framesCount > 0 ? chosen : nullptr;
}

static Sprite* createBird(const Eggs::Symbol& symbol) {
    const auto* film = chooseFilm(symbol);
    // A still picture stands on its bottom edge, as the eggs do.
    return film ? createFirstFrame(*film) : createSprite(symbol.bird ? symbol.bird->imageName : "", {0.5f, 0});
}

Node* Eggs::getBirdAppearingAnimationSprite(const Symbol& symbol, float delay) const {
    auto* bird = createBird(symbol);
    bird->setScale(0);
    // Both kinds overshoot by a fifth and settle back: 1.7142 is 1.2 times the birds' final scale,
    // and pictures go to 1.2 and then 1.
    bird->runAction(chooseFilm(symbol) ? Sequence::create({DelayTime::create(delay), ScaleTo::create(0.25f, 1.7142f),
                                                           ScaleTo::create(0.1f, birdScale)})
                                       : Sequence::create({DelayTime::create(delay), ScaleTo::create(0.5f, 1.2f),
                                                           ScaleTo::create(0.2f, 1)}));
    auto* container = createContainer();
    container->addChild(bird);
    return container;
}

/// Ends with the first frame, which stays for the pause.
static engine::IntervalAction* getBirdAnimationAction(const Film& film, float pause) {
    // A one-frame copy lasting a millionth of a second puts the first frame back; otherwise the
    // last one would stand through the pause. The film itself is shared and must not be changed.
    Film first = film;
    first.framesCount = 1;
    first.framesPerSecond = 1 / 0.000001f;
    return Sequence::create({play(film), play(first), DelayTime::create(pause)});
}

Node* Eggs::getBirdAnimationSprite(const Symbol& symbol, float delay) const {
    constexpr float pause = 1.5f, wildPause = 0.2f, fadeSeconds = 0.1f;
    auto* bird = createBird(symbol);
    bird->setScale(birdScale);
    // Hidden until the delay is over, so the bird does not stand there before its motion starts.
    bird->setVisible(false);
    bird->runDelayedAction(engine::SetVisible::create(true), delay);
    auto* container = createContainer();
    container->addChild(bird);
    const auto* film = chooseFilm(symbol);
    // A still picture merely shows up after the delay. Past this point the symbol surely has a
    // bird, as chooseFilm gives no film without one.
    if (!film)
        return container;
    const bool isWild = symbol.bird->idle.framesCount == 0;
    auto* motion = getBirdAnimationAction(*film, isWild ? wildPause : pause);
    // Idle birds, winning birds and a wild card that has not won repeat their film without end. An
    // idle round of 18 frames takes 2.625 seconds, pause included. Just the winning wild card goes
    // on to vanish.
    if (!isWild || !symbol.isWinning) {
        bird->runDelayedAction(engine::Repeat::create(motion), delay);
        return container;
    }
    bird->runAction(
        Sequence::create({DelayTime::create(delay), motion, FadeOut::create(fadeSeconds), RemoveSelf::create()}));
    auto* puff = play(cloud);
    auto* smoke = Sprite::create();
    smoke->setAnchorPoint(cloud.anchor.phone);
    smoke->setScale(birdScale);
    // Starts half a puff early so that the cloud is at its middle when the bird begins to fade.
    // The wild card's motion lasts about 1.45 seconds and the puff 0.9375, so the smoke starts
    // some 0.98 seconds after the delay.
    smoke->runAction(Sequence::create(
        {DelayTime::create(delay + motion->getDuration() - puff->getDuration() / 2), puff, RemoveSelf::create()}));
    // Added after the bird, so the smoke is drawn over it.
    container->addChild(smoke);
    return container;
}
