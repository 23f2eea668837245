/*
 * Describes the mega win popup as data: a table of pictures, the style of the amount and the close
 * button, with two functions that build the motions of title and coins. The table has static
 * storage, so the popup can refer to it at any time.
 */
#include "Classes/Games/VivUdudi/VivUdudiMegaWinPopupLayer.h"

#include "Classes/Play/PictureMotions.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/Node.h"

using engine::Action;
using engine::Point;
using engine::ScaleTo;
using engine::Sequence;

namespace {

// Joins string literals, so it takes only a literal. The amount's background has another prefix
// and is written out in full.
#define PICTURE(name) "vivududi_megawin_" name ".png"

// The title is 0.55 high in the table, so this ratio lets it swell to 0.575.
Action* swell(const PictureStage& stage) {
    constexpr float half = 0.5f, growth = 0.575f / 0.55f;
    return PictureMotions::pulse(stage, half, growth, 1);
}

/// From the middle outwards, again and again; each begins when it likes.
Action* flyAway(const PictureStage& stage) {
    // A coin flies from a quarter of the height to half of it in 0.8 seconds. Wait and pause add
    // up to 0.3: a wait of 0.1 leaves a pause of 0.2.
    constexpr float longestWait = 0.3f, half = 0.4f;
    const auto [width, height] = stage.screen;
    const Point middle{width / 2, height / 2};
    const Point way = MathUtils::getRandomCirclePoint(0.25f * height, MathUtils::kDefaultRandomizerPrecision);
    const float wait = MathUtils::getRandomFloatNumber(longestWait, 20), scale = stage.picture->getScale();
    auto* size =
        Sequence::create({ScaleTo::create(0, 0), ScaleTo::create(half, scale), ScaleTo::create(half, scale * 2 / 3)});
    return PictureMotions::flyAgainAndAgain(
        stage, {.wait = wait,
                .start = middle + way,
                .way = engine::Spawn::create({engine::MoveTo::create(2 * half, middle + way * 2), size}),
                .pause = longestWait - wait});
}

constexpr TablePicture pictures[] = {
    {.name = PICTURE("background"), .place = {0.5f, 0.55f}, .height = 0.9f},
    {.film = {PICTURE("coin_%04d"), 8, 17},
     .place = {0.5f, 0.5f},
     .height = 0.12f,
     .motion = flyAway,
     .copies = 20,
     .isHidden = true},
    {.name = PICTURE("title"), .place = {0.89f, 0.3f}, .height = 0.55f, .anchor = {1, 0}, .motion = swell},
    {.name = "vivududi_mega_win_amount_background.png", .place = {0.5f, 0.29f}, .height = 0.11f},
};

}  // namespace

// The amount stands at the same place as its background, so both must be moved together.
const PictureWinPopup vivUdudiMegaWin{
    .lifeDuration = 4.5f,
    .pictures = pictures,
    .amount = {.font = "AvantGarde-Book Bold.ttf",
               .place = {0.5f, 0.29f},
               .height = 0.07f,
               .duration = 3.75f,
               .fill = {255, 239, 69},
               .shadow = 0.05f},
    .closeButton = {.picture = PICTURE("close_button"), .place = {0.9f, 0.9f}, .height = 0.061f},
    .soundWhenShown = "vivududi_megawin.wav"};
