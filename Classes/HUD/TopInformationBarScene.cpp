/*
 * Builds the base scene, then lays the bar over it; a missing bar doesn't fail init.
 */
#include "Classes/HUD/TopInformationBarScene.h"

#include "Classes/HUD/TopInfoBarLayer.h"

bool TopInformationBarScene::init() {
    constexpr int aboveTheScreen = 1000;
    if (!BaseScene::init())
        return false;
    if (auto* bar = TopInfoBarLayer::create())
        addChild(bar, aboveTheScreen);
    return true;
}
