/*
 * Builds the nodes for a game of falling eggs: whole and breaking eggs, and the birds that appear,
 * idle, win or replace a wild. A sprite starts as the first frame of a film and gets its actions
 * here, so the returned node plays by itself once it is on the stage. Apart from createStill, the
 * methods return a container that carries the common scale, which leaves the sprites inside free
 * to change their own. The films come from the table of birds, whose order and aliases the code
 * below relies on.
 */
#include "Classes/Games/ZidAdoziZizorozu/ZidAdoziZizorozuEggs.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"

using engine::Action;
using engine::BezierBy;
using engine::DelayTime;
using engine::FadeOut;
using engine::Node;
using engine::Point;
using engine::RemoveSelf;
using engine::RotateBy;
using engine::ScaleTo;
using engine::Sequence;
using engine::Spawn;
using engine::Sprite;
using Eggs = ZidAdoziZizorozuEggs;

static constexpr int framesPerSecond = 28;

static constexpr Film film(const char* frames, int count, Point anchor, int first = 1) {
    return {.framePathFormat = frames,
            .framesCount = count,
            .framesPerSecond = framesPerSecond,
            .firstFrame = first,
            .anchor = anchor};
}
// A single picture, so its name has no frame number, and the table uses it for both idling and
// winning.
static constexpr Film bonus = film("Bonus/BirdBonus.png", 1, {0.51f, 0});
static constexpr Film scatter = film("Scatter/BirdScatter.png", 1, {0.42f, 0});

// createTurningWildCard takes the wild by its index, 5, so new birds belong behind it. The alias
// is also a part of the confetti's file name.
const FallingEggsSceneLayer::Birds Eggs::birds = {{
    {"ZidAdoziZizorozuAlby", film("Bird1_Idle/Bird1_Idle_%04d.png", 46, {0.54f, 0.02f}),
     film("Bird1_Win/Bird1_Win_%04d.png", 44, {0.35f, 0.03f})},
    {"ZidAdoziZizorozuBarney", film("Bird5_Idle/Bird5_Idle_%04d.png", 24, {0.53f, 0.04f}),
     film("Bird5_Win/Bird5_Win_%04d.png", 62, {0.56f, 0.02f})},
    {"ZidAdoziZizorozuLily", film("Bird2_Idle/Bird2_Idle_%04d.png", 60, {0.45f, 0.02f}, 0),
     film("Bird2_Win/Bird2_Win_%04d.png", 57, {0.42f, 0.02f})},
    {"ZidAdoziZizorozuMood", film("Bird4_Idle/Bird4_Idle_%04d.png", 46, {0.65f, 0.07f}),
     film("Bird4_Win/Bird4_Win_%04d.png", 63, {0.5f, 0.03f})},
    {"ZidAdoziZizorozuSmush", film("Bird3_Idle/Bird3_Idle_%04d.png", 12, {0.48f, 0.05f}),
     film("Bird3_Win/Bird3_Win_%04d.png", 67, {0.52f, 0.03f})},
    {"ZidAdoziZizorozuWild", film("Wild_Idle/Wild_Idle_%04d.png", 61, {0.6f, 0.09f}),
     film("Wild_Win/Wild_Win_%04d.png", 32, {0.47f, 0.005f})},
    // Their signs fly to the middle of the screen.
    {"ZidAdoziZizorozuBonus", bonus, bonus, "zidadozizizorozu_bonus_popup.png"},
    {"ZidAdoziZizorozuScatter", scatter, scatter, "zidadozizizorozu_scatter_popup.png"},
}};

// Five frames, numbered from 0. throwShell counts on the five, and so does the golden egg.
static constexpr Film plainEgg = film("Egg/zidadozizizorozu_egg_%d.png", 5, {0.5f, 0.15f}, 0);
static constexpr Film goldenEgg = film("GoldenEgg/zidadozizizorozu_golden_egg_%d.png", 5, {0.5f, 0.15f}, 0);

static constexpr float birdScale = 1.4285f;

// ---- Pieces

static Sprite* createSprite(const std::string& frame, Point anchor) {
    auto* sprite = locator()->getResourceProvider()->createSprite(frame.c_str());
    sprite->setAnchorPoint(anchor);
    return sprite;
}

static Sprite* createFirstFrame(const Film& film) {
    return createSprite(engine::formatText(film.framePathFormat, film.firstFrame), film.anchor.phone);
}

// One round only; what should go on is wrapped in a Repeat by the caller.
static Action* play(const Film& film) {
    return locator()->getResourceProvider()->createFilmRound(film);
}

/// An arc with both control points at one place.
static Action* arc(float seconds, Point end, Point control) {
    // Halfway through, the piece is at 0.75 of the control plus 0.125 of the end. A hop with its
    // control 0.25 high and its end level therefore rises by 0.1875, not by 0.25.
    return BezierBy::create(seconds, {control, control, end});
}

static const Film& chooseFilm(const Eggs::Symbol& symbol) {
    // Static because a reference to it is returned, which has to outlive the call.
    static constexpr Film none;
    return !symbol.bird ? none : symbol.isWinning ? symbol.bird->win : symbol.bird->idle;
}

static float draw(float most) {
    constexpr int steps = 20;
    return MathUtils::getRandomFloatNumber(most, steps);
}

Node* Eggs::createContainer() const {
    auto* container = Node::create();
    container->setScale(scale);
    return container;
}

// ---- Eggs

Node* Eggs::createFallingEgg(bool golden) const {
    auto* container = createContainer();
    // The same frame that createBreakingEgg begins with, so the change from one to the other can't
    // be seen.
    container->addChild(createFirstFrame(golden ? goldenEgg : plainEgg));
    return container;
}

/// To one side, and on in two hops. The height is the egg's.
static Action* throwShell(float height, bool left) {
    // The time the egg needs in createBreakingEgg: 0.15 seconds to be squeezed and 5 frames at 28
    // a second, together about 0.33. A change there has to be made here too.
    constexpr float untilBroken = 0.15f + 5.0f / framesPerSecond;
    const auto hop = [=](float seconds, Point end, Point control) {
        return arc(seconds, end * height, control * height);
    };
    // The fall is 0.75 of the height, just as far up as createBreakingEgg puts the shells. An egg
    // 200 high has them at 150 and lets them drop by 150, and both hops end on that ground again.
    auto* fall = Spawn::create({ScaleTo::create(0.2f, {1, 0.85f}), RotateBy::create(0.2f, left ? -150.0f : 200.0f),
                                left ? hop(0.2f, {-1, -0.75f}, {-0.5f, 0}) : hop(0.2f, {0.8f, -0.75f}, {0.5f, 0})});
    return Sequence::create({DelayTime::create(untilBroken), ScaleTo::create(0, 1), fall,
                             left ? hop(0.125f, {-0.3f, 0}, {-0.15f, 0.25f}) : hop(0.1f, {0.25f, 0}, {0.125f, 0.2f}),
                             left ? hop(0.1f, {-0.25f, 0}, {-0.125f, 0.2f}) : hop(0.075f, {0.2f, 0}, {0.1f, 0.15f}),
                             FadeOut::create(0.15f)});
}

Node* Eggs::createBreakingEgg(bool golden) const {
    const Film& breaking = golden ? goldenEgg : plainEgg;
    auto* egg = createFirstFrame(breaking);
    const engine::Size size = egg->getContentSize();
    egg->runAction(Sequence::create({ScaleTo::create(0.15f, {1.05f, 0.95f}), play(breaking), DelayTime::create(0.125f),
                                     FadeOut::create(0.15f), RemoveSelf::create()}));
    auto* container = createContainer();
    container->addChild(egg);
    for (const bool left : {true, false}) {
        const std::string side = left ? "left.png" : "right.png";
        auto* shell = createSprite(
            (golden ? "GoldenEgg/zidadozizizorozu_golden_egg_part_" : "Egg/zidadozizizorozu_egg_part_") + side,
            {0.5f, 0.5f});
        shell->setPosition((left ? -0.25f : 0.25f) * size.width, 0.75f * size.height);
        // Keeps the half out of sight until throwShell sets its scale to 1.
        shell->setScale(0);
        shell->runAction(throwShell(size.height, left));
        container->addChild(shell);
    }
    return container;
}

// ---- Birds

Sprite* Eggs::createStill(const Symbol& symbol) const {
    auto* bird = createFirstFrame(chooseFilm(symbol));
    bird->setScale(birdScale);
    return bird;
}

Node* Eggs::createAppearingBird(const Symbol& symbol) const {
    auto* bird = createStill(symbol);
    bird->setScale(0);
    bird->runDelayedAction(ScaleTo::create(0.25f, birdScale), 0.25f);
    auto* container = createContainer();
    container->addChild(bird);
    return container;
}

Node* Eggs::createBird(const Symbol& symbol, float delay) const {
    auto* bird = createStill(symbol);
    auto* container = createContainer();
    container->addChild(bird);
    // A symbol without a bird has no film to play and no confetti, and the code below would read
    // through the null pointer.
    if (!symbol.bird)
        return container;
    bird->runDelayedAction(engine::Repeat::create(play(chooseFilm(symbol))), delay);
    // The scaled height, because the confetti is added to the container, next to the bird, and
    // doesn't get the bird's scale.
    if (symbol.isWinning)
        throwConfetti(container, symbol.bird, bird->getSizeScaled().height, delay);
    return container;
}

Node* Eggs::createTurningWildCard(const BirdInfo* winner, float pause, float delay) const {
    // The winner has to be a real bird, as its film is read without a check.
    auto* bird = createStill({winner, true});
    bird->setOpacity(0);
    // With a delay of 2 the bird fades in from 1.4 to 2 seconds, and its film starts right when it
    // is fully there.
    bird->runDelayedAction(engine::FadeIn::create(0.3f * delay), 0.7f * delay);
    bird->runDelayedAction(engine::Repeat::create(play(winner->win)), delay);
    const Film& turning = birds[5].win;
    auto* wild = createFirstFrame(turning);
    wild->setScale(birdScale);
    // The wild was added last and covers the bird. Its 32 frames take 32 / 28, about 1.14 seconds
    // after the pause, and then it goes.
    wild->runAction(Sequence::create({DelayTime::create(pause), play(turning), RemoveSelf::create()}));
    auto* container = createContainer();
    container->addChild(bird);
    container->addChild(wild);
    throwConfetti(container, winner, bird->getSizeScaled().height, delay);
    return container;
}

/// Rises to one side and sinks again, turning all the while. The spreads are parts of the bird's height.
static Action* flutter(float height, float delay) {
    const float side = engine::arc4random() % 2 ? height : -height;
    const float across = side * (0.4f + draw(1.2f)), up = height * (0.4f + draw(1.2f));
    const auto turn = [](float seconds) { return RotateBy::create(seconds, 200); };
    // A piece rises by 0.35 of its reach and sinks by 0.55, so it ends 0.2 below its start. It
    // takes 1.25 seconds, turns by 400 degrees and then removes itself.
    return Sequence::create({DelayTime::create(delay + draw(0.1f)),
                             Spawn::create({engine::FadeIn::create(0.25f), turn(0.5f),
                                            arc(0.5f, {0.1f * across, 0.35f * up}, {0, 0.17f * up})}),
                             Spawn::create({turn(0.75f), arc(0.75f, {0.2f * across, -0.55f * up}, {0.1f * across, 0}),
                                            FadeOut::create(0.75f)}),
                             RemoveSelf::create()});
}

void Eggs::throwConfetti(Node* container, const BirdInfo* bird, float height, float delay) const {
    constexpr int count = 20;
    // An alias of ZidAdoziZizorozuAlby gives zidadozizizorozu_ZidAdoziZizorozuAlby_confetti.png,
    // so a bird that can win needs a picture of that name.
    const std::string frame = std::string("zidadozizizorozu_") + bird->alias + "_confetti.png";
    for (int i = 0; i < count; ++i) {
        auto* piece = createSprite(frame, {0.5f, 0.5f});
        piece->setScale(draw(1));
        piece->setRotation(draw(360));
        // The piece waits unseen for the delay, until flutter fades it in.
        piece->setOpacity(0);
        piece->setPosition(0, 0.3f * height);
        piece->runAction(flutter(height, delay));
        container->addChild(piece);
    }
}
