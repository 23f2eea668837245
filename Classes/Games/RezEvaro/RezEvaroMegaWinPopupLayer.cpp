/*
 * Lays out the large-win popup as constant tables and gives its moving pictures their actions. The
 * constructor hands the popup table to PictureWinPopupLayer; a picture's motion function takes a
 * stage with the picture, the screen and a copy number, and returns an endless action. The three
 * star rows share one swing and differ in reach and pace. The tables are static because the popup
 * table refers to the array of pictures.
 */
#include "Classes/Games/RezEvaro/RezEvaroMegaWinPopupLayer.h"

#include "Classes/Play/Popups/GlowStars.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/Node.h"

using engine::Action;
using engine::MoveBy;
using engine::Point;

/// A star goes out and comes back by another pace. The way is a part of the popup's height; the seconds are those of
/// its four legs.
static Action* swing(const PictureStage& stage, Point way, float out, float back, float outAgain, float backAgain) {
    const bool isLeft = stage.picture->getPositionX() < stage.screen.width / 2;
    // Stars in the left half go left and the others right, so that a pair moves as mirror images.
    // Both parts of the way scale with the screen's height, which keeps the path's shape on any
    // width.
    const Point leg = Point{isLeft ? -way.x : way.x, way.y} * stage.screen.height;
    // The four legs add up to nothing, so the endless repeat does not drift. With a leg of 100 a
    // star goes to 100, back to 50, again to 100, and then home to 0.
    return engine::Repeat::create(
        engine::Sequence::create({MoveBy::create(out, leg), MoveBy::create(back, leg * -0.5f),
                                  MoveBy::create(outAgain, leg * 0.5f), MoveBy::create(backAgain, -leg)}));
}

// One round takes 0.48 + 3 * 0.24 = 1.2 seconds; the middle row needs 2.1 and the bottom row 1.62,
// so the rows soon fall out of step.
static Action* swingTop(const PictureStage& stage) {
    return swing(stage, {0.1f, 0.033f}, 0.48f, 0.24f, 0.24f, 0.24f);
}

static Action* swingMiddle(const PictureStage& stage) {
    return swing(stage, {0.05f, 0.0165f}, 0.84f, 0.42f, 0.42f, 0.42f);
}

static Action* swingBottom(const PictureStage& stage) {
    return swing(stage, {0.1f, 0.033f}, 0.48f, 0.3f, 0.24f, 0.6f);
}

static Action* glow(const PictureStage& stage) {
    return GlowStars::twinkle(stage.picture, {0.8f * stage.screen.height, 0.4f * stage.screen.height}, stage.copy + 1);
}

static constexpr const char* star = "rezevaro_megawin_right_star.png";
static constexpr TablePicture pictures[] = {
    {.film = {.framePathFormat = "rezevaro_megawin_background_%d.png",
              .framesCount = 2,
              .framesPerSecond = 11,
              .firstFrame = 0},
     .place = {0.5f, 0.5f},
     .height = 0.6f},
    {.name = star, .place = {0.4f, 0.68f}, .height = 0.1f, .motion = swingTop, .flipX = true},
    {.name = star, .place = {0.6f, 0.68f}, .height = 0.1f, .motion = swingTop},
    {.name = star, .place = {0.4f, 0.577f}, .height = 0.1f, .motion = swingBottom, .flipX = true},
    {.name = star, .place = {0.6f, 0.577f}, .height = 0.1f, .motion = swingBottom},
    {.name = star, .place = {0.4f, 0.63f}, .height = 0.085f, .motion = swingMiddle, .flipX = true},
    {.name = star, .place = {0.6f, 0.63f}, .height = 0.085f, .motion = swingMiddle},
    {.name = "top_bar/white_star.png", .motion = glow, .copies = 30},
    {.name = "rezevaro_megawin_title.png", .place = {0.49f, 0.425f}, .height = 0.4f, .anchor = {0.5f, 0}},
};

static constexpr PictureWinPopup popup{.lifeDuration = 2.5f,
                                       .pictures = pictures,
                                       .amount = {.font = "Haettenschweiler",
                                                  .place = {0.5f, 0.45f},
                                                  .height = 0.13f,
                                                  .duration = 2,
                                                  .shadow = 0.05f,
                                                  .atFirst = "$0"},
                                       .sound = "rezevaro_sfx_popup_megawin_showing.wav"};

RezEvaroMegaWinPopupLayer::RezEvaroMegaWinPopupLayer() : PictureWinPopupLayer(popup) {}
