/*
 * Describes the loading screen and the mega win popup as tables of pictures, with functions that
 * give some of them motion. Places and sizes are mostly fractions of the screen, and a motion
 * function turns them into points with the screen size it gets from its stage. Where a picture has
 * several copies, the stage's copy number picks the entry of a places table, so the number of
 * copies and the table's length have to agree.
 */
#include "Classes/Games/VuvuzidOdir/VuvuzidOdirScreens.h"

#include "Classes/Play/PictureMotions.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/Node.h"

using engine::Action;
using engine::Point;
using engine::Sequence;
using engine::Spawn;

// ---- The loading screen

static Action* sail(const PictureStage& stage) {
    // The picture leaves on the right at 1.15 widths and is put back on the left at -0.15, both
    // out of sight, so the jump isn't seen. The first trip starts at the place given in the table.
    constexpr float seconds = 6, left = -0.15f, right = 1.15f, height = 0.5f;
    return engine::Repeat::create(
        Sequence::create({engine::MoveTo::create(seconds, {right * stage.screen.width, height * stage.screen.height}),
                          engine::Place::create({left * stage.screen.width, height * stage.screen.height})}));
}

// Ship and wave have the same starting place and the same motion, so they stay together; their
// anchors set them apart. The height in sail has to match the 0.5 of their places, or they would
// drift up or down on the first trip.
static constexpr TablePicture sea[] = {
    {.name = "vuvuzidodir_preload_background.png", .place = {0.5f, 0.5f}, .height = 1},
    {.name = "vuvuzidodir_preload_ship.png",
     .place = {0, 0.5f},
     .height = 0.66f * 0.8f,
     .anchor = {0.5f, 0.3f},
     .motion = sail},
    {.film = {"vuvuzidodir_preload_wave_%d.png", 3, 10},
     .place = {0, 0.5f},
     .height = 0.125f * 0.8f,
     .anchor = {0.423f, 0.78f},
     .motion = sail},
    {.name = "vuvuzidodir_preload_mask.png", .place = {0.5f, 0.5f}, .height = 1},
};

const PicturePreload vuvuzidOdirPreload = {
    sea, {"Goddess of Fortune", {0.5f, 0.14f}, 0.09f, {240, 192, 62}, {82, 48, 9}, 0.022f}};

// ---- The popup

/// Stars come and go, each at its own pace.
static Action* twinkle(const PictureStage& stage) {
    constexpr float atLeast = 0.3f, turn = 270, quarter = 90;
    static constexpr Point places[] = {{0.44f, 0.72f}, {0.48f, 0.74f}, {0.52f, 0.76f}, {0.535f, 0.73f}};
    const Point place = places[stage.copy];
    // Read before the picture is shrunk to 0 below; afterwards the size to grow to would be lost.
    const float scale = stage.picture->getScaleY();
    const auto draw = [] { return atLeast + MathUtils::getRandomFloatNumber(0.4f, 4); };
    // Drawn once for each star, outside the repeated action, so a star keeps its pace and differs
    // from its neighbours.
    const float coming = draw(), going = draw();
    stage.picture->setPosition(place.x * stage.screen.width, place.y * stage.screen.height);
    stage.picture->setRotation(quarter * static_cast<float>(stage.copy));
    stage.picture->setScale(0);
    // The turn back undoes the turn forward, so each round starts from the same angle.
    return engine::Repeat::create(Sequence::create(
        {Spawn::create({engine::ScaleTo::create(coming, scale), engine::RotateBy::create(coming, turn)}),
         Spawn::create({engine::ScaleTo::create(going, 0), engine::RotateBy::create(going, -turn)})}));
}

/// In a bow to its place, again and again.
static Action* jump(const PictureStage& stage) {
    constexpr float pause = 0.5f, seconds = 0.75f, turn = 36;
    static constexpr struct {
        Point end;
        float bend;
    } ways[] = {{{-0.3f, -0.1f}, 0.29f},   {{0.24f, -0.08f}, 0.25f}, {{-0.18f, -0.06f}, 0.25f},
                {{0.12f, -0.04f}, 0.28f},  {{-0.06f, -0.02f}, 0.3f}, {{0.06f, -0.02f}, 0.33f},
                {{-0.12f, -0.04f}, 0.24f}, {{0.18f, -0.06f}, 0.25f}, {{-0.24f, -0.08f}, 0.29f},
                {{0.3f, -0.1f}, 0.33f}};
    const auto& [end, bend] = ways[stage.copy];
    const auto [width, height] = stage.screen;
    const Point start{(0.45f + 0.01f * static_cast<float>(stage.copy)) * width, 0.75f * height};
    // Serves as both control points of the curve, so the coin doesn't reach it. For copy 3 it is
    // 0.28 of the height above the start, while the coin rises about 0.2 and lands at (0.6, 0.71)
    // of the screen.
    const Point top = start + Point{end.x / 2 * width, bend * height};
    stage.picture->setRotation(turn * static_cast<float>(stage.copy));
    return PictureMotions::flyAgainAndAgain(
        stage, {.wait = pause,
                .start = start,
                .way = engine::BezierTo::create(seconds, {top, top, start + Point{end.x * width, end.y * height}})});
}

// Stars and coins have no place here because their motions set it. The 4 and 10 copies match the
// lengths of places and ways; more copies would read past those tables.
static constexpr TablePicture treasure[] = {
    {.name = "vuvuzidodir_mega_win_background.png", .place = {0.5f, 0.5f}, .height = 0.8f},
    {.name = "top_bar/white_star.png", .height = 0.04f, .motion = twinkle, .copies = 4},
    {.name = "vuvuzidodir_mega_win_coin_%d.png", .height = 0.06f, .motion = jump, .copies = 10},
};

const PictureWinPopup vuvuzidOdirMegaWinPopup = {
    .lifeDuration = 3.5f,
    .pictures = treasure,
    .amount = {.font = "Goddess of Fortune",
               .place = {0.5f, 0.42f},
               .height = 0.06f,
               .duration = 3,
               .stroke = {0, 0, 0},
               .strokeSize = 0.02f},
    .sound = "vuvuzidodir_megaWin.wav",
    .shade = 100,
};
