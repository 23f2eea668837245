/*
 * Puts a card's picture into an existing layout by changing the frame of the layout's own sprite,
 * and can switch its shadow and tint. The root node is held weakly, so its owner must keep it
 * alive.
 */
#include "Classes/Features/PunchProgram/PunchCardIconController.h"

PunchCardIconController* PunchCardIconController::create(engine::Node* rootNode, engine::Sprite* picture, bool special,
                                                         bool showsShadow) {
    auto* icon = new PunchCardIconController;
    return engine::created(icon, icon->init(rootNode, picture, special, showsShadow));
}

bool PunchCardIconController::init(engine::Node* newRootNode, engine::Sprite* picture, bool, bool showsShadow) {
    rootNode = newRootNode;
    if (auto* card = getCardSprite(); picture && card) {
        // Measured before the new frame is set and restored after it: a place of 100 by 140 stays
        // that size whatever the picture measures.
        const engine::Size place = card->getSizeScaled();
        card->setDisplayFrame(picture->getDisplayFrame());
        card->setSizeScaled(place);
    }
    if (getShadowCard())
        getShadowCard()->setVisible(showsShadow);
    return true;
}

AppConfiguration* PunchCardIconController::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("PunchProgram", "Popups", "PunchCardIcon");
}

void PunchCardIconController::setGrayColor(bool gray) {
    if (getCardSprite())
        getCardSprite()->setColor(gray ? engine::Color3{127, 127, 127} : engine::Color3{255, 255, 255});
}
