/*
 * Describes a loading picture as a constant table of pictures, some with a function that gives
 * their motion. Such a function gets a stage, with the picture, the screen and the number of the
 * copy, and answers an action that repeats. The stripes share one function, while sweets, stars
 * and flares go through burstAgainAndAgain, which gives them a common period. Places and sizes are
 * fractions of the screen.
 */
#include "Classes/Games/ZodirIvez/ZodirIvezPreload.h"

#include "Classes/Games/ZodirIvez/SweetsBurst.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::Action;
using engine::DelayTime;
using engine::Place;
using engine::Point;
using engine::Repeat;
using engine::Sequence;

namespace {

using Stage = PreloadStage;

// ---- Stripes: each runs to the place of the next one

constexpr int stripes = 20;
// The sine and cosine belong to 15 degrees and must be changed together with the lean.
constexpr float lean = 15, sineOfLean = 0.258819f, cosineOfLean = 0.9659258f;

// The jump back cannot be seen, because by then the next stripe stands where this one jumps from.
// On a screen 1000 wide the gap is 50: copy 3 runs from 150 to 200, where copy 4 began.
Action* runSideways(const Stage& stage) {
    constexpr float seconds = 0.35f;
    const float gap = stage.screen.width / stripes;
    // A stripe is half a gap wide, so a quarter of a gap is half its width. Times the sine, it is
    // how far the lean moves a lower corner up or down from the middle of the edge.
    const Point start{gap * static_cast<float>(stage.copy), 0.25f * gap * sineOfLean};
    stage.picture->setPosition(start);
    return Repeat::create(Sequence::create({engine::MoveBy::create(seconds, {gap, 0}), Place::create(start)}));
}

// ---- Bursts, all at the same pace

Action* burstAgainAndAgain(const Stage& stage, const SweetsBurst& burst, Point place, float scale) {
    // The pause fills up what the burst leaves of the period, so a burst must not last longer than
    // this. The delay stands outside the repetition and shifts the phase once.
    constexpr float pace = 2.84f;
    // The scale and the place are set anew before each burst, since the one before has changed
    // them.
    return Sequence::create(
        {DelayTime::create(burst.delay),
         Repeat::create(Sequence::create({engine::ScaleTo::create(0, scale),
                                          Place::create({place.x * stage.screen.width, place.y * stage.screen.height}),
                                          burst.way, DelayTime::create(pace - burst.way->getDuration())}))});
}

float reachOf(const Stage& stage) {
    return 0.7f * stage.screen.height;
}

// The look is a template argument, so that each look has a plain function of its own for the
// table. The second copy continues the numbering after all the looks, so no two sweets share a
// number.
template <int look>
Action* throwSweet(const Stage& stage) {
    return burstAgainAndAgain(stage, SweetsBurst::throwSweet(look + SweetsBurst::looks * stage.copy, reachOf(stage)),
                              {0.5f, stage.copy == 0 ? 0.4f : 0.45f}, stage.picture->getScale());
}

Action* throwStar(const Stage& stage) {
    return burstAgainAndAgain(stage, SweetsBurst::throwStar(stage.copy, reachOf(stage)), {0.5f, 0.45f},
                              stage.picture->getScale());
}

// Starts from scale 0; the picture's proper scale goes to the burst as the size to work with.
Action* flash(const Stage& stage) {
    return burstAgainAndAgain(stage, SweetsBurst::flash(stage.picture->getScale()),
                              {stage.copy == 0 ? 0.45f : 0.55f, 0.5f}, 0);
}

// ---- The pictures

template <int look>
constexpr PreloadPicture sweet(const char* name) {
    // Opacity 0 keeps the sweet unseen during the delay before its first burst.
    return {.name = name, .height = 0.2f, .motion = throwSweet<look>, .copies = 2, .opacity = 0};
}

// A leaning stripe reaches only the cosine of its length upwards, so the height is 1 / 0.966,
// about 1.035 screens, to fill the whole height.
constexpr PreloadPicture pictures[] = {
    {.height = 1, .width = 1, .color = {255, 255, 255, 255}},
    {.height = 1 / cosineOfLean,
     .width = 0.5f / stripes,
     .motion = runSideways,
     .copies = stripes,
     .rotation = lean,
     .color = {255, 0, 0, 255}},
    {.name = "zodirivez_preload_background.png", .place = {0.5f, 0.5f}, .height = 1, .anchor = {0.49f, 0.5f}},
    sweet<0>("zodirivez_preload_item_0.png"),
    sweet<1>("zodirivez_preload_item_1.png"),
    sweet<2>("zodirivez_preload_item_2.png"),
    sweet<3>("zodirivez_preload_item_3.png"),
    sweet<4>("zodirivez_preload_item_4.png"),
    sweet<5>("zodirivez_preload_item_5.png"),
    sweet<6>("zodirivez_preload_item_6.png"),
    sweet<7>("zodirivez_preload_item_7.png"),
    {.name = "zodirivez_preload_star.png",
     .height = 0.08f,
     .motion = throwStar,
     .copies = SweetsBurst::stars,
     .opacity = 0},
    {.name = "zodirivez_preload_flare.png", .height = 0.6f, .motion = flash, .copies = 2, .opacity = 0},
};

}  // namespace

const PicturePreload zodirIvezPreload = {pictures, {"Gretoon", {0.5f, 0.12f}, 0.09f}};
