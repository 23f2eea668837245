/*
 * Describes the loading screen as a table of pictures, some with a motion, and a text style, both
 * bound together in rezEvaroPreload. A motion function takes a picture on its stage and returns an
 * endless action for it. The bird and its two wings are separate pictures, which stay together
 * only because they share the same rise and fall, and because the wings' beats fill exactly that
 * time.
 */
#include "Classes/Games/RezEvaro/RezEvaroPreload.h"

#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::Action;
using engine::Repeat;
using engine::RotateTo;
using engine::ScaleTo;
using engine::Sequence;

/// Somewhere in the middle of the screen, to a rhythm of its own.
static Action* twinkle(const PreloadStage& stage) {
    constexpr float half = 0.5f;
    auto* star = stage.picture;
    // Read before the star is shrunk to 0, since it is the size to which the star grows later.
    const float scale = star->getScale();
    star->setPosition(star->getPosition() + GamePreloadSceneLayer::getRandomCirclePoint(0.4f * stage.screen.height));
    star->setScale(0);
    // The wait is drawn once, when the action is built, so a star keeps its own period: its wait
    // plus one second to grow and shrink.
    return Repeat::create(Sequence::create({engine::DelayTime::create(MathUtils::getRandomFloatNumber(1, 100)),
                                            ScaleTo::create(half, scale), ScaleTo::create(half, 0)}));
}

// Up a tenth of the height and down by the same amount in two seconds; it ends where it began, so
// it can be repeated without drift.
static Action* bobOnce(float height) {
    const engine::Point up = {0, 0.1f * height};
    return Sequence::create({engine::MoveBy::create(1, up), engine::MoveBy::create(1, -up)});
}

static Action* bob(const PreloadStage& stage) {
    return Repeat::create(bobOnce(stage.screen.height));
}

static Action* flap(const PreloadStage& stage, float degrees) {
    constexpr float beat = 0.1f;
    constexpr unsigned beats = 10;  // while the bird goes up and down
    const float scale = stage.picture->getScale();
    // Ten beats of 0.1 + 0.1 seconds last two seconds, as long as bobOnce. With another product
    // the shorter part would wait for the longer one, and the wings would lose step with the bird.
    return Repeat::create(engine::Spawn::create(
        {bobOnce(stage.screen.height),
         Repeat::create(Sequence::create({RotateTo::create(beat, degrees), RotateTo::create(beat, 0)}), beats),
         Repeat::create(Sequence::create({ScaleTo::create(beat, {scale, 0.8f * scale}), ScaleTo::create(beat, scale)}),
                        beats)}));
}

// The wings turn by opposite angles about their inner edges, which the anchors in the table set,
// so they beat as mirror images.
static Action* flapLeft(const PreloadStage& stage) {
    return flap(stage, -10);
}

static Action* flapRight(const PreloadStage& stage) {
    return flap(stage, 10);
}

static constexpr PreloadPicture pictures[] = {
    {.name = "rezevaro_preload_background.png", .place = {0.5f, 0.5f}, .height = 1},
    {.name = "top_bar/white_star.png", .place = {0.5f, 0.5f}, .height = 0.035f, .motion = twinkle, .copies = 20},
    {.name = "rezevaro_preload_left_wing.png",
     .place = {0.485f, 0.37f},
     .height = 0.18f,
     .anchor = {1, 0.5f},
     .motion = flapLeft},
    {.name = "rezevaro_preload_right_wing.png",
     .place = {0.475f, 0.37f},
     .height = 0.18f,
     .anchor = {0, 0.5f},
     .motion = flapRight},
    {.name = "rezevaro_preload_bird.png", .place = {0.5f, 0.45f}, .height = 0.4f, .motion = bob},
};

const PicturePreload rezEvaroPreload = {pictures,
                                        {.font = "BlablaHawk.ttf",
                                         .place = {0.5f, 0.2f},
                                         .height = 0.08f,
                                         .fill = {255, 28, 174},
                                         .stroke = {240, 128, 128},
                                         .strokeSize = 0.0625f}};
