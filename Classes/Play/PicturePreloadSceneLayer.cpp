/*
 * Shows a loading screen from a game's table: createGUI adds the pictures and the label to the
 * clip layer, and updateGUI fits both to its size and starts the label's motion.
 */
#include "Classes/Play/PicturePreloadSceneLayer.h"

using engine::Size;

bool PicturePreloadSceneLayer::shouldClipToBounds() const {
    return getConfiguration()->getBool(true, "Preload", "shouldClipToBounds");
}

void PicturePreloadSceneLayer::createGUI() {
    GamePreloadSceneLayer::createGUI();
    pictures.show(table.pictures, getClipLayer());
    // The size of 12 holds only until updateGUI sets the real one.
    auto* label = engine::Label::create("0%", table.percentage.font, 12);
    label->setFillColor(table.percentage.fill);
    getClipLayer()->addChild(label);
    setPercentageLabel(label);
}

void PicturePreloadSceneLayer::updateGUI() {
    GamePreloadSceneLayer::updateGUI();
    const auto& look = table.percentage;
    const Size screen = getClipLayer()->getContentSize();
    pictures.arrange(screen);
    getPercentageLabel()->setFontSize(look.height * screen.height);
    getPercentageLabel()->setPosition(look.place.x * screen.width, look.place.y * screen.height);
    // The stroke is a part of the letters' height: on a screen 800 high, a height of 0.05 and a
    // stroke of 0.1 give letters of 40 and a stroke of 4.
    if (look.strokeSize > 0)
        getPercentageLabel()->enableStroke(look.stroke, look.strokeSize * look.height * screen.height);
    // updateGUI can run again, and motions would pile up on the label.
    getPercentageLabel()->stopAllActions();
    if (look.motion)
        getPercentageLabel()->runAction(look.motion({getPercentageLabel(), screen, 0}));
}

void PicturePreloadSceneLayer::deleteGUI() {
    pictures.clear();
    GamePreloadSceneLayer::deleteGUI();
}
