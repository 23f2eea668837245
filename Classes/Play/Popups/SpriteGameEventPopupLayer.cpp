/*
 * Builds a popup from fifteen rays, one picture and a set of glow stars. createGUI adds the nodes,
 * rays first so that the picture is drawn over them. updateGUI then sizes, places and animates
 * them, and may run again because it stops the rays' old actions first. The sprites belong to the
 * node tree and are held weakly here, so deleteGUI removes the children and clears the lists that
 * point to them.
 */
#include "Classes/Play/Popups/SpriteGameEventPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Array.h"
#include "Engine/Director/Director.h"

using engine::Point;
using engine::ScaleTo;
using engine::Sequence;
using engine::Sprite;

static constexpr int rays = 15;

bool SpriteGameEventPopupLayer::init(engine::String* frameName, engine::String* tag, float lifeDuration,
                                     GameEventPopupLayerDelegate* delegate) {
    if (!BaseGameEventPopupLayer::init(lifeDuration, delegate))
        return false;
    spriteFrameName = frameName;
    atlasDescriptorTag = tag;
    return true;
}

engine::Array* SpriteGameEventPopupLayer::getAtlasDescriptorTags() const {
    return atlasDescriptorTag ? engine::Array::create({atlasDescriptorTag}) : engine::Array::create();
}

// ---- The GUI

SpriteGameEventPopupLayer::Sprites SpriteGameEventPopupLayer::addSprites(const char* frameName, int count) {
    Sprites added;
    for (int i = 0; i < count; ++i) {
        added.emplace_back(locator()->getResourceProvider()->createSprite(frameName));
        // The list holds weak pointers, so it is the node tree that keeps the sprite alive.
        addChild(added.back());
    }
    return added;
}

void SpriteGameEventPopupLayer::createGUI() {
    BaseGameEventPopupLayer::createGUI();
    starRaySprites = addSprites("top_bar/_old_res/general_white_triangle.png", rays);
    sprite = addSprites(spriteFrameName ? spriteFrameName->getCString() : "", 1).front();
    glowStars.add(this);
}

void SpriteGameEventPopupLayer::updateGUI() {
    BaseGameEventPopupLayer::updateGUI();
    shine();
    showSprite();
    // The stars are given the picture's scaled size, which showSprite has just set; called
    // earlier, they would get a stale one.
    glowStars.twinkle(sprite->getSizeScaled(), getLifeDuration());
}

void SpriteGameEventPopupLayer::deleteGUI() {
    removeAllChildren();
    starRaySprites.clear();
    glowStars.clear();
    BaseGameEventPopupLayer::deleteGUI();
}

static Point middleOf(const engine::Node* node) {
    return {node->getContentSize().width / 2, node->getContentSize().height / 2};
}

/// How much larger a sprite has to be to be as high; 1 for an empty one.
static float scaleToHeight(const Sprite* sprite, float height) {
    return sprite->getContentSize().height > 0 ? height / sprite->getContentSize().height : 1;
}

void SpriteGameEventPopupLayer::shine() {
    // Fifteen rays stand 24 degrees apart, from 0 to 336, and so close the circle evenly.
    constexpr float angle = 360.0f / rays;
    float rotation = 0;
    for (const auto& ray : starRaySprites) {
        const float part = MathUtils::getRandomFloatNumber(0.05f, 15) + 0.44f;
        // A ray 200 high in a layer 600 high gets 3 times the random part, whatever the size of
        // its image.
        const float scale = scaleToHeight(ray, getContentSize().height) * part;
        ray->stopAllActions();
        // The anchor at the foot makes each ray turn about the layer's middle instead of its own.
        ray->setAnchorPoint(0.5f, 0);
        ray->setScale(1.25f * scale, scale);
        ray->setRotation(rotation);
        ray->setPosition(middleOf(this));
        ray->runAction(getStarRaySpriteAction());
        ray->setVisible(getStars());
        rotation += angle;
    }
}

engine::Action* SpriteGameEventPopupLayer::getStarRaySpriteAction() {
    const auto seconds = [] { return MathUtils::getRandomFloatNumber(0.4f, 15) + 0.3f; };
    // The factors 0.8 and 1.25 multiply to 1, so each pass ends at the scale it began with and the
    // ray doesn't drift in size.
    return engine::Repeat::create(
        Sequence::create({engine::ScaleBy::create(seconds(), 0.8f), engine::ScaleBy::create(seconds(), 1.25f)}));
}

void SpriteGameEventPopupLayer::showSprite() {
    const float height = engine::Director::sharedDirector()->getWinSize().height;
    sprite->setPosition(middleOf(this));
    // A picture 320 high in a window 640 high, with a relative scale of 0.5, gets 2 * 0.5 = 1 and
    // fills half the height.
    sprite->setScale(scaleToHeight(sprite, height) * getSpriteScreenHeightRelativeScale());
}
