#include "Classes/Games/DazEvovaziv/DazEvovazivSceneLayer.h"

#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using Scene = DazEvovazivSceneLayer;

static const StickyReels stickyReels{.wildReel = "dazevovaziv/wildCard/0/0099.png",
                                     .wildReelSize = {{282.2f, 455}, {282.2f, 475}},
                                     .expansion = {"dazevovaziv/wildCard/%01d/%%04d.png", 100, 20, 0, false},
                                     .reelFrame = {"dazevovaziv/stickyGlow/%04d.png", 140, 1 / 0.09f, 0},
                                     .reelFrameWidth = 0.95f,
                                     .linesCoverWildReels = true,
                                     .pickerFrame = "dazevovaziv/wildReelPickerFrame.png",
                                     .pickerFrameSize = {{226, 498}},
                                     .betNotice = {.background = "dazevovaziv/bottom_bar_notification_popup_bg.png",
                                                   .anchor = {{-0.192f, 0}, {-0.175f, 0}}},
                                     .logo = {.tag = 4812, .isInForeground = true, .takesTurnsWithHints = true},
                                     .sounds = {.frozen = "dazevovaziv_sfx_Frozen_Wild.wav",
                                                .expands = "dazevovaziv_sfx_Expanding_Wild.wav",
                                                .picking = "dazevovaziv_sfx_Scatter_-_choose_reel_to_be_wild2.wav"}};

DazEvovazivSceneLayer::DazEvovazivSceneLayer() : StickyReelsSceneLayer(stickyReels) {}

engine::Point Scene::getFramePosition(int reel, int row) {
    const engine::Size icon = getIconSize(), all = getSlotMachineSize();
    const float horizontalGap = (all.width - 5 * icon.width) / 4, verticalGap = (all.height - 3 * icon.height) / 2;
    return {static_cast<float>(reel) * (icon.width + horizontalGap),
            static_cast<float>(row) * (icon.height + verticalGap)};
}

/// It never grows.
static engine::Action* createAnimationFlag() {
    return engine::Repeat::create(engine::Sequence::create({engine::ScaleBy::create(1.625f, {1.15f, 0.9090909f}),
                                                            engine::ScaleBy::create(1.651f, {0.9090909f, 0.9565218f}),
                                                            engine::ScaleBy::create(1.573f, {0.9565218f, 1.15f})}));
}

void Scene::configureLayers() {
    StickyReelsSceneLayer::configureLayers();
    for (const int tag : {4321, 4322})
        if (auto* flag = getForegroundLayer() ? getForegroundLayer()->getChildByTag(tag) : nullptr)
            flag->runAction(createAnimationFlag());
}
