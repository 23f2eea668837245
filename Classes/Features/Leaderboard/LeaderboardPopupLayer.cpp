/*
 * Loads the leaderboard layout into a popup and leaves its contents to a controller, which it also
 * tells when the popup is entered or the back key is pressed.
 */
#include "Classes/Features/Leaderboard/LeaderboardPopupLayer.h"

#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/SpriteFrameCache.h"

using engine::String;

bool LeaderboardPopupLayer::init() {
    if (!ScalePopupLayer::init())
        return false;
    contentLayer = addLayout("LeaderboardPopup");
    controller = LeaderboardPopupController::create(contentLayer, this);
    // The controller's init() refuses a null layout, so a popup without one fails as well.
    return controller != nullptr;
}

engine::Array* LeaderboardPopupLayer::getAtlasDescriptorTags() const {
    return engine::Array::create({String::create("leaderboard_popup"), String::create("common_popup")});
}

engine::Sprite* LeaderboardPopupLayer::getFirstSpriteForMeasurements() const {
    auto* frame = engine::SpriteFrameCache::shared().getFrame("lb_background.png");
    return frame ? engine::Sprite::createWithFrame(frame) : nullptr;
}

void LeaderboardPopupLayer::onEnter() {
    ScalePopupLayer::onEnter();
    if (controller)
        controller->onEnterPopupUI();
}

bool LeaderboardPopupLayer::keyBackClicked() {
    // The controller goes first, to end a pending load before the base class handles the key.
    if (controller)
        controller->onKeyBackClicked();
    return ScalePopupLayer::keyBackClicked();
}
