/*
 * Describes the loading screen as data: a strip of ground and four door parts laid over each other
 * at one place. Each part names a function that fits its size to the device and returns its
 * motion.
 */
#include "Classes/Games/VoriraVuzadi/VoriraVuzadiPreload.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::Action;

/// On tablets the door is larger.
static void fit(const PreloadStage& stage) {
    constexpr float onTablets = 1.25f;
    // Multiplies the present scale, so it must run once for each picture.
    if (locator()->getDeviceTypeRulePolicy()->isTablet())
        stage.picture->setScale(onTablets * stage.picture->getScale());
}

// Null stands for no motion; the edges are just fitted.
static Action* stand(const PreloadStage& stage) {
    fit(stage);
    return nullptr;
}

template <int direction>
static Action* turn(const PreloadStage& stage) {
    constexpr float seconds = 0.4f, quarter = 90;
    fit(stage);
    // A quarter in 0.4 seconds makes a full turn in 1.6. The direction is a template argument
    // because the motion is a plain function pointer that gets nothing but the stage.
    return engine::Repeat::create(engine::RotateBy::create(seconds, direction * quarter));
}

static constexpr PreloadPicture part(const char* name, Action* (*motion)(const PreloadStage&)) {
    return {.name = name, .place = {0.5f, 0.6f}, .height = 1, .motion = motion};
}

static constexpr PreloadPicture ground = {.place = {-0.5f, 0}, .height = 0.12f, .width = 2, .color = {92, 64, 32, 255}};
static constexpr PreloadPicture pictures[] = {ground, part("gt_door_edges.png", stand),
                                              part("gt_door_base.png", turn<1>), part("gt_door_middle.png", turn<-1>),
                                              part("gt_door_front.png", turn<1>)};

const PicturePreload voriraVuzadiPreload = {pictures,
                                            {"Impact.ttf", {0.5f, 0.15f}, 0.12f, {252, 202, 151}, {44, 20, 4}, 0.08f}};
