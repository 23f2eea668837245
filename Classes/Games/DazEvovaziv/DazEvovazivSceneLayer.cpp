/*
 * Spreads five reels and three rows evenly over the machine's size, and sets two flags of the
 * foreground layer swaying once the base has configured its layers.
 */
#include "Classes/Games/DazEvovaziv/DazEvovazivSceneLayer.h"

#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using Scene = DazEvovazivSceneLayer;

engine::Point Scene::getFramePosition(int reel, int row) {
    const engine::Size icon = getIconSize(), all = getSlotMachineSize();
    // With a machine 540 wide and icons 100 wide the gap is (540 - 500) / 4 = 10, so reel 2 starts
    // at 220.
    const float horizontalGap = (all.width - 5 * icon.width) / 4, verticalGap = (all.height - 3 * icon.height) / 2;
    return {static_cast<float>(reel) * (icon.width + horizontalGap),
            static_cast<float>(row) * (icon.height + verticalGap)};
}

/// It never grows.
static engine::Action* createAnimationFlag() {
    // On both axes the three factors multiply to 1 (1.15 * 0.9090909 * 0.9565218), so the size
    // does not drift with repetition.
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
