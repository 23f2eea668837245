#include "Classes/App/IocContainer.h"
#include "Classes/Games/VareVidov/VareVidovSceneLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/Node.h"

using engine::Action;

namespace {

#define PICTURE(name) "redar_or_ivi_didi_preload_" name ".png"

/// The lights run a part of the screen's height, and begin anew where they look the same.
template <int direction>
Action* runAlong(const PreloadStage& stage) {
    constexpr float seconds = 0.5f, part = 0.089f;
    const engine::Point way{direction * part * stage.screen.height, 0};
    return engine::Repeat::create(
        engine::Sequence::create({engine::MoveBy::create(seconds, way), engine::MoveBy::create(0, way * -1)}));
}

Action* lookAround(const PreloadStage&) {
    constexpr float seconds[] = {1, 0.2f, 0.8f, 3, 2, 0.8f, 0.5f, 2.1f, 0.5f, 1, 0.8f, 4};
    return locator()->getResourceProvider()->createFilmAction({.framePathFormat = PICTURE("meskar_%d"),
                                                               .framesCount = static_cast<int>(std::size(seconds)),
                                                               .framesPerSecond = 1,
                                                               .stays = seconds});
}

constexpr float windowWidth = 0.75f, windowHeight = 0.04f, longer = 1.1f;
constexpr PreloadPicture topLine[] = {{.name = PICTURE("line"),
                                       .height = windowHeight,
                                       .width = windowWidth * longer,
                                       .anchor = {0.09f, 0},
                                       .motion = runAlong<1>,
                                       .flipX = true}};
constexpr PreloadPicture bottomLine[] = {{.name = PICTURE("line"),
                                          .height = windowHeight,
                                          .width = windowWidth * longer,
                                          .anchor = {0, 0},
                                          .motion = runAlong<-1>}};
constexpr PreloadPicture pictures[] = {
    {.place = {-0.5f, 0}, .height = 1, .width = 2, .color = {44, 8, 68, 255}},
    {.name = PICTURE("meskar_1"), .place = {0.651f, 0.5f}, .height = 0.4565f, .motion = lookAround},
    {.place = {0.125f, 0.835f}, .height = windowHeight, .width = windowWidth, .parts = topLine},
    {.place = {0.125f, 0.215f}, .height = windowHeight, .width = windowWidth, .parts = bottomLine},
    {.name = PICTURE("background"), .place = {0.5f, 0.5f}, .height = 0.9f},
};

}  // namespace

const PicturePreload redarOrIviDidiPreload{pictures, {.font = "Junegull", .place = {0.55f, 0.115f}, .height = 0.08f}};
