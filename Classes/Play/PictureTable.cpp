/*
 * Builds engine nodes from tables of pictures and lays them out by fractions of the screen. The
 * method show creates the nodes with their parts and records each beside its table row; arrange
 * then walks these records to set place, rotation, size and motion. So show has to come first, and
 * arrange can be repeated for every new screen size without creating nodes again.
 */
#include "Classes/Play/PictureTable.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/Action.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Nodes/Sprite.h"

using engine::Node;
using engine::Size;

static bool isArea(const TablePicture& picture) {
    return !*picture.name && picture.film.framePathFormat.empty();
}

static Node* createArea(const TablePicture& picture) {
    if (picture.color.alpha > 0)
        return engine::ColorLayer::create(picture.color);
    // Without a visible colour the area only holds its parts. It clips them when the row gives a
    // height; a width alone doesn't clip.
    auto* holder = BaseLayer::create();
    holder->setClipsToBounds(picture.height > 0);
    return holder;
}

static Node* createNode(const TablePicture& picture, int copy) {
    // Areas leave here, so anchor, opacity and flipping in their row have no effect.
    if (isArea(picture))
        return createArea(picture);
    auto* provider = locator()->getResourceProvider();
    auto* sprite = *picture.name ? provider->createSprite(engine::formatText(picture.name, copy))
                                 : provider->createFilm(picture.film);
    sprite->setAnchorPoint(picture.anchor);
    sprite->setOpacity(picture.opacity);
    sprite->setFlipX(picture.flipX);
    return sprite;
}

void TablePictures::show(std::span<const TablePicture> pictures, Node* holder) {
    for (const auto& picture : pictures)
        for (int copy = 0; copy < picture.copies; ++copy) {
            Node* node = createNode(picture, copy);
            node->setVisible(!picture.isHidden);
            holder->addChild(node);
            // The record points into the table, so the table must live until clear. A parent is
            // recorded before its parts and is therefore arranged before them.
            shown.push_back({node, &picture, copy});
            show(picture.parts, node);
        }
}

static void fit(Node* node, const TablePicture& picture, const Size& screen) {
    const Size size{picture.width * screen.width, picture.height * screen.height};
    if (isArea(picture))
        return node->setContentSize(size);
    const Size own = node->getContentSize();
    if (own.width <= 0 || own.height <= 0 || (size.width <= 0 && size.height <= 0))
        return;
    const float horizontal = size.width / own.width, vertical = size.height / own.height;
    // A side without a size borrows the other's scale: 0.4 of a screen 500 high is 200, so a
    // picture 100 high is scaled by 2 both ways.
    node->setScale(size.width > 0 ? horizontal : vertical, size.height > 0 ? vertical : horizontal);
}

void TablePictures::arrange(const Shown& one, const Size& screen, Motions motions) {
    constexpr int motionTag = 255;  // the frames go on
    // A second arrange would otherwise run the new motion beside the old one.
    one.node->stopActionByTag(motionTag);
    one.node->setPosition(one.picture->place.x * screen.width, one.picture->place.y * screen.height);
    one.node->setRotation(one.picture->rotation);
    fit(one.node, *one.picture, screen);
    if (!one.picture->motion || motions == Motions::Wait)
        return;
    auto* motion = one.picture->motion({one.node, screen, one.copy});
    if (!motion)
        return;
    motion->setTag(motionTag);
    one.node->runAction(motion);
}

void TablePictures::arrange(const Size& screen, Motions motions) const {
    for (const auto& one : shown)
        arrange(one, screen, motions);
}
