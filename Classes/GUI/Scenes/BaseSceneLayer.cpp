/*
 * Gives a full-screen layer its touch handling, music volume and scenery that fits wide windows.
 * Entering sets the touch priorities, turns the music up and stretches the scenery; leaving turns
 * the music down again. The destructor drops the children before it clears unused textures.
 */
#include "Classes/GUI/Scenes/BaseSceneLayer.h"

#include <algorithm>

#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Director/Director.h"
#include "Engine/Input/TouchDispatcher.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/TextureCache.h"

using engine::Director;
using engine::Rect;

bool BaseSceneLayer::init() {
    if (!BaseLayer::init())
        return false;
    setClipsToBounds(true);
    setTouchMode(engine::TouchMode::OneByOne);
    setTouchEnabled(true);
    return true;
}

BaseSceneLayer::~BaseSceneLayer() {
    removeAllChildren();  // their pictures would still be in use
    engine::TextureCache::shared().removeUnusedTextures();
}

void BaseSceneLayer::onEnter() {
    setTouchPriority(-1);
    handleChildrenTouchPriority(true);
    BaseLayer::onEnter();
    if (auto* channel = getBackgroundMusicChannel())
        channel->setVolume(1);
    spreadScenery();
    Director::sharedDirector()->getTouchDispatcher()->resortHandlers();
}

void BaseSceneLayer::spreadScenery() {
    constexpr float designedRatio = 16.0f / 9;
    const engine::Size window = Director::sharedDirector()->getWinSize();
    if (window.width <= window.height * designedRatio)
        return;
    // A picture of 1280x720 centred in a window of 1600x720 misses 160 on each side and grows by 1
    // + 320/1280 = 1.25, to 1600. The wider gap counts twice, so growth about the middle covers
    // both sides. Nodes that aren't sprites get an empty rectangle and fail the size test. Once
    // grown, a picture has about nothing missing, so entering again doesn't enlarge it further.
    NodeUtils::foreachRecursively(this, [&](engine::Node* node) {
        const Rect place = dynamic_cast<engine::Sprite*>(node) ? NodeUtils::getWorldRect(node) : Rect();
        const float missing = std::max(place.minX(), window.width - place.maxX()) + getRoomBesideScenery();
        if (missing <= 0 || place.size.width < window.height * designedRatio || place.size.height < window.height)
            return true;
        const float growth = 1 + 2 * missing / place.size.width;
        node->setScale(node->getScaleX() * growth, node->getScaleY() * growth);
        return true;
    });
}

void BaseSceneLayer::onExit() {
    // The channel is muted, not stopped, so onEnter only has to restore the volume.
    if (auto* channel = getBackgroundMusicChannel())
        channel->setVolume(0);
    BaseLayer::onExit();
}

void BaseSceneLayer::visit() {
    Node::visit();  // it fills the screen, so there is nothing to cut
}

Rect BaseSceneLayer::getCollectedCoinsDestinationRect() const {
    return lazyAssignmentFunc(collectedCoinsDestinationRect, this, &BaseSceneLayer::lazyCollectedCoinsDestinationRect);
}

Rect BaseSceneLayer::lazyCollectedCoinsDestinationRect() const {
    constexpr float side = 50;
    const engine::Size size = getContentSize();
    // Sizes are meant for a window 640 high: at 1280 the factor is 2, and the side of 50 becomes
    // 100 in an unscaled layer.
    const float points = Director::sharedDirector()->getWinSize().height / 640;
    return {convertToWorldSpace({0.2f * size.width, 0.9f * size.height}),
            {side * getScaleX() * points, side * getScaleY() * points}};
}
