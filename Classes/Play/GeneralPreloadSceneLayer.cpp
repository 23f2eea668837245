/*
 * Builds a loading screen from the parent's GUI, a spinner and a percentage label; updateGUI then
 * sizes and places the label by the layer's size.
 */
#include "Classes/Play/GeneralPreloadSceneLayer.h"

#include <limits>

#include "Classes/GUI/Widgets/OverlaySpinnerLayer.h"

void GeneralPreloadSceneLayer::createGUI() {
    GamePreloadSceneLayer::createGUI();
    auto* spinner = OverlaySpinnerLayer::create();
    spinner->setScaleFactorFromScreenHeight(TargetAppUtils::progressSpinnerSizeFactorFullscreen);
    spinner->setTouchMode(engine::TouchMode::OneByOne);
    // A lower number hears touches earlier, so the smallest int puts the spinner ahead of higher
    // ones.
    spinner->setTouchPriority(std::numeric_limits<int>::min());
    spinner->setTouchEnabled(true);
    addChild(spinner);
    setPercentageLabel(engine::Label::create("0%", "BPreplay-Bold.ttf", 8));
    addChild(getPercentageLabel());
}

void GeneralPreloadSceneLayer::updateGUI() {
    GamePreloadSceneLayer::updateGUI();
    const engine::Size size = getContentSize();
    getPercentageLabel()->setFontSize(0.04f * size.height);
    getPercentageLabel()->setPosition(0.5f * size.width, 0.35f * size.height);
}
