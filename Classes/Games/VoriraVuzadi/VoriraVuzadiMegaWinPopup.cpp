/*
 * Describes the popup for a mega win as data: pictures with their places and motions, the amount,
 * the close button and the sound. The scene's createWinPopup hands it to PictureWinPopupLayer. The
 * one motion defined here is burst, which draws random values for a coin and leaves the repeating
 * to PictureMotions.
 */
#include "Classes/Games/VoriraVuzadi/VoriraVuzadiMegaWinPopup.h"

#include "Classes/Play/PictureMotions.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/Node.h"

using engine::Action;
using engine::Point;
using engine::ScaleTo;

/// Outwards, again and again; each has its own pace and way.
static Action* burst(const PictureStage& stage) {
    constexpr float reach = 0.25f, flight = 0.75f, pause = 0.6f;
    constexpr int steps = 50;
    // Scale and position are read before the motion changes them; the way starts by scaling the
    // coin to 0.
    const float scale = stage.picture->getScale();
    const Point middle = stage.picture->getPosition();
    // On a screen 800 high the reach is 200. A coin starting 200 from the middle flies on to 500,
    // as the end is 2.5 times the start.
    const Point start = MathUtils::getRandomCirclePoint(reach * stage.screen.height, steps);
    // What a coin waits before its flight is taken off its pause after it, so both add up to 0.6
    // for each coin.
    const float delay = MathUtils::getRandomFloatNumber(pause, steps);
    stage.picture->setRotation(MathUtils::getRandomFloatNumber(360, steps));
    auto* outwards =
        engine::Spawn::create({ScaleTo::create(flight, scale), engine::MoveTo::create(flight, middle + start * 2.5f)});
    return PictureMotions::flyAgainAndAgain(stage, {.wait = delay,
                                                    .start = middle + start,
                                                    .way = engine::Sequence::create({ScaleTo::create(0, 0), outwards}),
                                                    .pause = pause - delay});
}

// An entry has a film or a single picture. The title's 17 frames at 17 per second take one second.
static constexpr TablePicture pictures[] = {
    {.film = {"voriravuzadi_megawin_coin_%04d.png", 8, 17},
     .place = {0.5f, 0.5f},
     .height = 0.23f,
     .motion = burst,
     .copies = 50},
    {.name = "voriravuzadi_megawin_background.png",
     .place = {0.5f, 0.45f},
     .height = 0.44f,
     .anchor = {0.5f, 1},
     .motion = PictureMotions::grow},
    {.film = {"voriravuzadi_megawin_title_%04d.png", 17, 17},
     .place = {0.495f, 0.66f},
     .height = 0.26f,
     .anchor = {0.5f, 0},
     .motion = PictureMotions::grow},
    {.name = "voriravuzadi_megawin_foreground.png", .place = {0.5f, 0.5f}, .height = 0.8f},
    {.film = {"voriravuzadi_megawin_eyes_%04d.png", 8, 17}, .place = {0.495f, 0.505f}, .height = 0.1157f},
};

// The count-up of 3.75 seconds has to fit into the life of 5.
const PictureWinPopup voriraVuzadiMegaWinPopup = {
    .lifeDuration = 5,
    .pictures = pictures,
    .amount = {.font = "JungleFever",
               .place = {0.5f, 0.2f},
               .height = 0.07f,
               .duration = 3.75f,
               .stroke = {0, 196, 250},
               .strokeSize = 0.035f,
               .atFirst = "$0",
               .motion = PictureMotions::grow},
    .closeButton = {"voriravuzadi_megawin_close_inactive.png",
                    "voriravuzadi_megawin_close_active.png",
                    {0.9f, 0.9f},
                    0.061f},
    .soundWhenShown = "VoriraVuzadiMegaWin.wav",
    .shade = 170,
};
