#include "Classes/Games/VivUdudi/VivUdudiMegaWinPopupLayer.h"

#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/Node.h"

using engine::Action;
using engine::DelayTime;
using engine::Point;
using engine::Repeat;
using engine::ScaleTo;
using engine::Sequence;
using engine::SetVisible;

namespace {

#define PICTURE(name) "vivududi_megawin_" name ".png"

Action* swell(const PictureStage& stage) {
    constexpr float half = 0.5f, growth = 0.575f / 0.55f;
    const float scale = stage.picture->getScale();
    return Repeat::create(Sequence::create({ScaleTo::create(half, scale * growth), ScaleTo::create(half, scale)}));
}

/// From the middle outwards, again and again; each begins when it likes.
Action* flyAway(const PictureStage& stage) {
    constexpr float longestWait = 0.3f, half = 0.4f;
    const engine::Size size = stage.screen;
    const Point middle{size.width / 2, size.height / 2};
    const Point way = MathUtils::getRandomCirclePoint(0.25f * size.height, MathUtils::kDefaultRandomizerPrecision);
    const float wait = MathUtils::getRandomFloatNumber(longestWait, 20), scale = stage.picture->getScale();
    stage.picture->setVisible(false);
    return Repeat::create(Sequence::create(
        {DelayTime::create(wait), ScaleTo::create(0, 0), engine::Place::create(middle + way), SetVisible::create(true),
         engine::Spawn::create(
             {engine::MoveTo::create(2 * half, middle + way * 2),
              Sequence::create({ScaleTo::create(half, scale), ScaleTo::create(half, scale * 2 / 3)})}),
         SetVisible::create(false), DelayTime::create(longestWait - wait)}));
}

constexpr TablePicture pictures[] = {
    {.name = PICTURE("background"), .place = {0.5f, 0.55f}, .height = 0.9f},
    {.name = PICTURE("coin_%04d"),
     .place = {0.5f, 0.5f},
     .height = 0.12f,
     .motion = flyAway,
     .frames = {1, 8, 17},
     .copies = 20,
     .isHidden = true},
    {.name = PICTURE("title"), .place = {0.89f, 0.3f}, .height = 0.55f, .anchor = {1, 0}, .motion = swell},
    {.name = "vivududi_mega_win_amount_background.png", .place = {0.5f, 0.29f}, .height = 0.11f},
};

}  // namespace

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
