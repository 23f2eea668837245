/*
 * Builds the show for a very large win as data: a table of pictures, each with its place and,
 * where it moves, a function that returns its endless action. The popup description ties this
 * table to the counted amount, the close button and the sounds, and the constructor does no more
 * than hand it to the base class. The motion functions take the picture from the stage they are
 * given, set its first state and keep nothing between calls.
 */
#include "Classes/Games/ZidAdoziZizorozu/ZidAdoziZizorozuMegaWinPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/Node.h"

using engine::Action;
using engine::DelayTime;
using engine::Repeat;
using engine::ScaleTo;
using engine::Sequence;

/// One of fifteen, of its own length and pace.
static Action* shine(const PictureStage& stage) {
    // Has to agree with the copies of the ray in the table below: 15 rays, 24 degrees apart, close
    // the circle of 360.
    constexpr int steps = 15;
    auto* ray = stage.picture;
    const float own = ray->getContentSize().height;
    // The height aims at 0.44 of the screen's plus a random part. A picture without height keeps
    // scale 1, which avoids a division by zero.
    const float scale =
        own > 0 ? stage.screen.height * (0.44f + MathUtils::getRandomFloatNumber(0.05f, steps)) / own : 1;
    ray->setScale(1.25f * scale, scale);
    ray->setRotation(24 * static_cast<float>(stage.copy));
    // The factors cancel out, 0.8 * 1.25 = 1, so a ray comes back to its own length after each
    // round and doesn't drift. Scaling by a factor also keeps the ray's width and length in
    // proportion.
    const auto change = [](float factor) {
        return engine::ScaleBy::create(0.3f + MathUtils::getRandomFloatNumber(0.4f, steps), factor);
    };
    return Repeat::create(Sequence::create({change(0.8f), change(1.25f)}));
}

static Action* blow(const PictureStage& stage, float pause) {
    constexpr float breath = 0.1875f;
    // Read before the picture is set to 0, as each later size is a part of it.
    const float scale = stage.picture->getScaleY();
    const auto grow = [scale](float seconds, float part) { return ScaleTo::create(seconds, part * scale); };
    stage.picture->setScale(0);
    // One round lasts 2 + 6 + 1 + 6 = 15 breaths, about 2.8 s. It ends at 0.8 of the size, and the
    // next round grows from there, not from nothing.
    auto* notes = Sequence::create(
        {grow(2 * breath, 1), Repeat::create(Sequence::create({grow(breath, 0.8f), grow(breath, 1)}), 3),
         grow(breath, 0.6f), Repeat::create(Sequence::create({grow(breath, 1), grow(breath, 0.8f)}), 3)});
    return Sequence::create({DelayTime::create(pause), Repeat::create(notes)});
}

static Action* blowLater(const PictureStage& stage) {
    return blow(stage, 0.1f);
}

static Action* blowAtOnce(const PictureStage& stage) {
    return blow(stage, 0);
}

// Eleven frames at 60 a second take about 0.18 s, so the crown flashes briefly after each second
// of rest.
static Action* glint(const PictureStage&) {
    return Repeat::create(Sequence::create(
        {DelayTime::create(1),
         locator()->getResourceProvider()->createFilmRound({.framePathFormat = "zidadozizizorozu_megawin_crown_%d.png",
                                                            .framesCount = 11,
                                                            .framesPerSecond = 60,
                                                            .firstFrame = 0})}));
}

static constexpr const char* trumpets = "zidadozizizorozu_megawin_trumpets.png";
static constexpr const char* trumpet = "zidadozizizorozu_megawin_trumpet.png";
// The right side mirrors the left about the middle: 0.45 becomes 0.55, and the anchor's 1 becomes
// 0, because flipping a picture doesn't move its anchor. The ray has no height here, since its
// motion sets the scale.
static constexpr TablePicture pictures[] = {
    {.name = "zidadozizizorozu_megawin_ray.png",
     .place = {0.5f, 0.5f},
     .anchor = {0.5f, 0},
     .motion = shine,
     .copies = 15},
    {.name = trumpets, .place = {0.45f, 0.65f}, .height = 0.35f, .anchor = {1, 0.4f}, .motion = blowAtOnce},
    {.name = trumpet, .place = {0.45f, 0.55f}, .height = 0.3f, .anchor = {1, 1}, .motion = blowLater},
    {.name = trumpets,
     .place = {0.55f, 0.65f},
     .height = 0.35f,
     .anchor = {0, 0.4f},
     .motion = blowAtOnce,
     .flipX = true},
    {.name = trumpet, .place = {0.55f, 0.55f}, .height = 0.3f, .anchor = {0, 1}, .motion = blowLater, .flipX = true},
    {.name = "zidadozizizorozu_megawin_crown_0.png", .place = {0.5f, 0.84f}, .height = 0.15f, .motion = glint},
    {.film = {.framePathFormat = "zidadozizizorozu_megawin_background_%d.png",
              .framesCount = 2,
              .framesPerSecond = 4,
              .firstFrame = 0},
     .place = {0.5f, 0.5f},
     .height = 0.6f},
    {.film = {.framePathFormat = "zidadozizizorozu_megawin_gold_%04d.png",
              .framesCount = 7,
              .framesPerSecond = 4,
              .firstFrame = 0},
     .place = {0.482f, 0.365f},
     .height = 0.1f},
};

static constexpr PictureWinPopup popup{
    .lifeDuration = 4.5f,
    .pictures = pictures,
    .amount = {.font = "Vinque",
               .place = {0.5f, 0.475f},
               .height = 0.07f,
               .duration = 3.5f,
               .strokeSize = 0.02f,
               .atFirst = "$0"},
    .closeButton = {.picture = "zidadozizizorozu_megawin_close.png", .place = {0.66f, 0.76f}, .height = 0.08f},
    .sound = "zidadozizizorozu_mega_win.wav",
    .soundWhenShown = "zidadozizizorozu_counter.wav"};

ZidAdoziZizorozuMegaWinPopupLayer::ZidAdoziZizorozuMegaWinPopupLayer() : PictureWinPopupLayer(popup) {}
