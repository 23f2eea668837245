#include "Classes/Games/VareVidov/RedarOrIviDidiMegaWinPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Play/PictureMotions.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/Node.h"

using engine::Action;
using engine::ScaleTo;
using engine::Sequence;

namespace {

#define PICTURE(name) "redar_or_ivi_didi_megawin_" name ".png"

Action* pulse(const PictureStage& stage) {
    constexpr float half = 1, smallest = 0.25f;
    auto* motion = PictureMotions::pulse(stage, half, 1, smallest);
    stage.picture->setVisible(true);
    stage.picture->setScale(0);
    return motion;
}

Action* blink(const PictureStage&) {
    constexpr int frames = 2, framesPerSecond = 4, times = 3;
    return locator()->getResourceProvider()->createFilmAction({.framePathFormat = PICTURE("%d"),
                                                               .framesCount = frames,
                                                               .framesPerSecond = framesPerSecond,
                                                               .firstFrame = 0,
                                                               .repeats = false,
                                                               .times = times});
}

constexpr TablePicture pictures[] = {
    {.name = PICTURE("background"), .place = {0.48f, 0.57f}, .height = 0.6f},
    {.name = PICTURE("left_stars"),
     .place = {0.17f, 0.54f},
     .height = 0.2f,
     .anchor = {1, 0.5f},
     .motion = PictureMotions::grow<160>,
     .isHidden = true},
    {.name = PICTURE("left_stars"),
     .place = {0.83f, 0.54f},
     .height = 0.2f,
     .anchor = {0, 0.5f},
     .motion = PictureMotions::grow<160>,
     .flipX = true,
     .isHidden = true},
    {.name = PICTURE("left_star"),
     .place = {0.34f, 0.54f},
     .height = 0.25f,
     .anchor = {1, 0},
     .motion = PictureMotions::grow<280>,
     .isHidden = true},
    {.name = PICTURE("left_star"),
     .place = {0.66f, 0.54f},
     .height = 0.25f,
     .anchor = {0, 0},
     .motion = PictureMotions::grow<280>,
     .flipX = true,
     .isHidden = true},
    {.name = PICTURE("top_stars"),
     .place = {0.5f, 0.5f},
     .height = 0.42f,
     .anchor = {0.5f, 0},
     .motion = PictureMotions::grow<400>,
     .isHidden = true},
};
constexpr TablePicture foreground[] = {
    {.name = PICTURE("center_star"), .place = {0.5f, 0.7f}, .height = 0.4f, .motion = pulse, .isHidden = true},
    {.name = PICTURE("0"), .place = {0.5f, 0.55f}, .height = 0.3f, .motion = blink},
};

constexpr PictureWinPopup popup{
    .lifeDuration = 3,
    .pictures = pictures,
    .amount = {.font = "Haettenschweiler",
               .place = {0.5f, 0.39f},
               .height = 0.13f,
               .duration = 1.5f,
               .stroke = {115, 80, 0},
               .strokeSize = 0.02f,
               .shadow = 0.05f,
               .gradient = PICTURE("gradient"),
               .atFirst = "$0"},
    .foreground = foreground,
    .closeButton = {.picture = "redar_or_ivi_didi_mega_win_close.png", .place = {0.8f, 0.75f}, .height = 0.08f},
    .sound = "varevidovMegaWin.wav",
    .countingSound = "megawinCounter.mp3",
    .motionsWait = true};

}  // namespace

RedarOrIviDidiMegaWinPopupLayer::RedarOrIviDidiMegaWinPopupLayer() : PictureWinPopupLayer(popup) {}

void RedarOrIviDidiMegaWinPopupLayer::popupPresentationFinished() {
    constexpr float seconds = 0.2f, growth = 1.2f;
    PictureWinPopupLayer::popupPresentationFinished();
    runAction(Sequence::create({ScaleTo::create(seconds, growth), ScaleTo::create(seconds, 1)}));
}
