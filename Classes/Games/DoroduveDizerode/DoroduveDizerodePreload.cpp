/*
 * Describes the loading screen as data: a table of pictures, the style of the text, and two
 * functions that make the motions. The functions get the stage when a motion is made, since sizes
 * are not known before.
 */
#include "Classes/Games/DoroduveDizerode/DoroduveDizerodePreload.h"

#include "Classes/Play/PictureMotions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::Repeat;
using engine::ScaleTo;
using engine::Sequence;

static engine::Action* flap(const PreloadStage& stage) {
    constexpr float half = 1.5f, squash = 0.75f;
    // The picture must have its final scale by now, as the motion returns to it. At a scale of 0.8
    // the height goes down to 0.6 and back in 3 seconds; the width stays.
    const float scale = stage.picture->getScale();
    return Repeat::create(
        Sequence::create({ScaleTo::create(half, {scale, squash * scale}), ScaleTo::create(half, scale)}));
}

static engine::Action* bob(const PreloadStage& stage) {
    constexpr float half = 1.2f;
    // A twentieth of the screen: 30 on one that is 600 high.
    const engine::Point up = {0, 0.05f * stage.screen.height};
    return PictureMotions::swing(engine::MoveBy::create(half, up));
}

static constexpr PreloadPicture pictures[] = {
    {.place = {-0.5f, 0}, .height = 1, .width = 2, .color = {10, 44, 96}},
    {.name = "doroduve_dizerode_preload_background.png", .place = {0.5f, 0.5f}, .height = 0.6f},
    {.name = "doroduve_dizerode_preload_tail.png",
     .place = {0.35f, 0.4f},
     .height = 0.3f,
     .anchor = {0.5f, 0},
     .motion = flap},
    {.name = "doroduve_dizerode_preload_mermaid.png", .place = {0.5f, 0.5f}, .height = 0.8f},
    {.name = "doroduve_dizerode_preload_buble.png", .place = {0.7f, 0.65f}, .height = 0.15f, .motion = bob},
};

// Place and motion are those of the bubble, so the text stays in it; change both together.
const PicturePreload doroduveDizerodePreload = {
    pictures, {.font = "BadaBoom BB", .place = {0.7f, 0.65f}, .height = 0.065f, .motion = bob}};
