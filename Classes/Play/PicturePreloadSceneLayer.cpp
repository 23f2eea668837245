#include "Classes/Play/PicturePreloadSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/Action.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Nodes/Sprite.h"

using engine::Node;
using engine::Size;

static Node* createArea(const PreloadPicture& picture) {
    if (picture.color.alpha > 0)
        return engine::ColorLayer::create(picture.color);
    auto* holder = BaseLayer::create();
    holder->setClipsToBounds(picture.height > 0);
    return holder;
}

static Node* createNode(const PreloadPicture& picture, int copy) {
    if (!*picture.name)
        return createArea(picture);
    auto* provider = locator()->getResourceProvider();
    const auto& frames = picture.frames;
    auto* sprite = frames.count > 0
                       ? provider->createFrameAnimationSprite(picture.name, frames.first, frames.count,
                                                              frames.perSecond, ResourceProvider::repeatForever)
                       : provider->createSprite(engine::formatText(picture.name, copy));
    sprite->setAnchorPoint(picture.anchor);
    sprite->setOpacity(picture.opacity);
    sprite->setFlipX(picture.flipX);
    return sprite;
}

void PicturePreloadSceneLayer::show(std::span<const PreloadPicture> pictures, Node* holder) {
    for (const auto& picture : pictures)
        for (int copy = 0; copy < picture.copies; ++copy) {
            Node* node = createNode(picture, copy);
            holder->addChild(node);
            shown.push_back({node, &picture, copy});
            show(picture.parts, node);
        }
}

bool PicturePreloadSceneLayer::shouldClipToBounds() const {
    return getConfiguration()->getBool(true, "Preload", "shouldClipToBounds");
}

void PicturePreloadSceneLayer::createGUI() {
    GamePreloadSceneLayer::createGUI();
    show(table.pictures, getClipLayer());
    auto* label = engine::Label::create("0%", table.percentage.font, 12);
    label->setFillColor(table.percentage.fill);
    getClipLayer()->addChild(label);
    setPercentageLabel(label);
}

static void fit(Node* node, const PreloadPicture& picture, const Size& screen) {
    const Size size{picture.width * screen.width, picture.height * screen.height};
    if (!*picture.name)
        return node->setContentSize(size);
    const Size own = node->getContentSize();
    if (own.width <= 0 || own.height <= 0 || (size.width <= 0 && size.height <= 0))
        return;
    const float horizontal = size.width / own.width, vertical = size.height / own.height;
    node->setScale(size.width > 0 ? horizontal : vertical, size.height > 0 ? vertical : horizontal);
}

void PicturePreloadSceneLayer::arrange(const Shown& one) const {
    constexpr int motionTag = 255;  // the frames go on
    const Size screen = getClipLayer()->getContentSize();
    one.node->stopActionByTag(motionTag);
    one.node->setPosition(one.picture->place.x * screen.width, one.picture->place.y * screen.height);
    one.node->setRotation(one.picture->rotation);
    fit(one.node, *one.picture, screen);
    auto* motion = one.picture->motion ? one.picture->motion({one.node, screen, one.copy}) : nullptr;
    if (!motion)
        return;
    motion->setTag(motionTag);
    one.node->runAction(motion);
}

void PicturePreloadSceneLayer::updateGUI() {
    GamePreloadSceneLayer::updateGUI();
    for (const auto& one : shown)
        arrange(one);
    const auto& look = table.percentage;
    const Size screen = getClipLayer()->getContentSize();
    getPercentageLabel()->setFontSize(look.height * screen.height);
    getPercentageLabel()->setPosition(look.place.x * screen.width, look.place.y * screen.height);
    if (look.strokeSize > 0)
        getPercentageLabel()->enableStroke(look.stroke, look.strokeSize * look.height * screen.height);
}

void PicturePreloadSceneLayer::deleteGUI() {
    shown.clear();
    GamePreloadSceneLayer::deleteGUI();
}
