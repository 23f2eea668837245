/*
 * Describes an animated loading screen as a table of pictures, with places and heights as
 * fractions. Four figures share one motion, riseAndSink, and differ in its delay, so they come up
 * one after another. The table and a text setting together form veravuRiDiPreload.
 */
#include "Classes/Games/VeravuRiDi/VeravuRiDiPreload.h"

#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::Action;
using engine::DelayTime;
using engine::Point;
using engine::Sequence;
using engine::Spawn;

/// Seen at its upper place for a second.
static Action* riseAndSink(const PreloadStage& stage, float delay) {
    constexpr float seconds = 1, height = 0.3f;
    const Point place = stage.picture->getPosition();
    // Just the height changes: on a screen 640 high the figure moves between 192 and -192, below
    // the lower edge.
    const auto moveTo = [&](float y) { return engine::MoveTo::create(seconds, {place.x, y * stage.screen.height}); };
    // A round takes 4 seconds: rise, stay, sink and stay away. The delay stands outside the
    // repetition, so it applies once and the figures keep their distance in time.
    return Sequence::create(
        {DelayTime::create(delay),
         engine::Repeat::create(Sequence::create(
             {Spawn::create({engine::FadeIn::create(seconds), moveTo(height)}), DelayTime::create(seconds),
              Spawn::create({engine::FadeOut::create(seconds), moveTo(-height)}), DelayTime::create(seconds)}))});
}

template <int percent>
static Action* appear(const PreloadStage& stage) {
    // The delay is a template argument, so that appear<25> is a plain function the table can hold;
    // it waits 0.25 seconds.
    return riseAndSink(stage, percent / 100.0f);
}

// Adjacent literals are joined, so the name must be a literal: "girl" gives
// "veravu_ri_di_preload_girl.png".
#define PICTURE(name) "veravu_ri_di_preload_" name ".png"
static constexpr PreloadPicture pictures[] = {
    {.name = PICTURE("background"), .place = {0.5f, 0.5f}, .height = 1},
    {.name = PICTURE("girl"), .place = {0.25f, -0.3f}, .height = 0.55f, .motion = appear<0>},
    {.name = PICTURE("tint_man"),
     .place = {0.425f, -0.35f},
     .height = 0.35f,
     .anchor = {0.5f, 0.7f},
     .motion = appear<25>},
    {.name = PICTURE("iron_man"),
     .place = {0.575f, -0.3f},
     .height = 0.35f,
     .anchor = {0.5f, 0.7f},
     .motion = appear<50>},
    {.name = PICTURE("leo"), .place = {0.75f, -0.3f}, .height = 0.35f, .anchor = {0.5f, 0.6f}, .motion = appear<75>},
    {.name = PICTURE("mask"), .place = {0.5f, 0.5f}, .height = 1.02f},
};

const PicturePreload veravuRiDiPreload = {pictures, {"Equestria", {0.5f, 0.06f}, 0.12f}};
