/*
 * Copies a node and what is below it by recursion. cloneTree makes a node of the same kind, gives
 * it the original's place, scale, rotation, tag and visibility, and hands both to cloneChildren,
 * which calls cloneTree for each child. What belongs to one kind alone, such as a sprite's frame,
 * is the work of the clone overloads. A node that can't be copied is left out with its whole
 * subtree, while its siblings are still copied.
 */
#include "Classes/Utils/Nodes/CloneUtils.h"

#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Assertion.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/ClippingNode.h"
#include "Engine/Nodes/ParticleSystem.h"
#include "Engine/Nodes/RenderTexture.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/BitmapFontLabel.h"
#include "Engine/Text/Label.h"

using namespace engine;

namespace {

bool canBeCloned(const Node* node) {
    return !cast<const ParticleSystem>(node) && !cast<const ClippingNode>(node) && !cast<const RenderTexture>(node) &&
           !cast<const BitmapFontLabel>(node);
}

Node* clone(Label* source) {
    auto* label = NodeUtils::cloneLabel(source);
    // The copy comes without dimensions, so the box that wraps the text has to be set again.
    label->setDimensions(source->getDimensions());
    return label;
}

Node* clone(SpriteMenuItem* source) {
    // An image that is null or can't be copied comes back as null and is passed on like that.
    auto* item = SpriteMenuItem::create(CloneUtils::cloneTree(source->getNormalImage()),
                                        CloneUtils::cloneTree(source->getSelectedImage()),
                                        CloneUtils::cloneTree(source->getDisabledImage()));
    item->setEnabled(source->isEnabled());
    return item;
}

Node* clone(Menu* source) {
    auto* menu = Menu::create();
    menu->setEnabled(source->isEnabled());
    return menu;
}

Node* clone(Sprite* source) {
    return Sprite::createWithFrame(source->getDisplayFrame());
}

Node* clone(GradientLayer* source) {
    auto* layer = GradientLayer::create(source->getStartColor(), source->getEndColor(), source->getVector());
    layer->setStartOpacity(source->getStartOpacity());
    layer->setEndOpacity(source->getEndOpacity());
    return layer;
}

Node* clone(ColorLayer* source) {
    return ColorLayer::create({source->getColor(), source->getOpacity()}, source->getContentSize());
}

Node* clone(Layer* source) {
    auto* layer = Layer::create();
    layer->setTouchEnabled(source->isTouchEnabled());
    return layer;
}

/// A clone of the first of the kinds that the node is; a plain node for others.
template <class... Kinds>
Node* cloneAs(Node* node) {
    Node* copy = nullptr;
    // The fold stops at the first kind that matches, so a derived kind must be listed before its
    // base: with Layer ahead of GradientLayer, a gradient would become a bare layer.
    const auto tryKind = [&](auto* source) { return source && (copy = clone(source)); };
    return (tryKind(cast<Kinds>(node)) || ...) ? copy : Node::create();
}

}  // namespace

Node* CloneUtils::cloneTree(Node* node) {
    if (!node)
        return nullptr;
    if (!canBeCloned(node)) {
        REPORT_ASSERTION("Unimplemented");
        return nullptr;
    }
    Node* copy = cloneAs<Label, SpriteMenuItem, Menu, Sprite, GradientLayer, ColorLayer, Layer>(node);
    // Comes after the copy by kind, so that the original's size replaces the one from creation.
    copy->setContentSize(node->getContentSize());
    copy->setPosition(node->getPosition());
    copy->setScale(node->getScaleX(), node->getScaleY());
    copy->setRotationX(node->getRotationX());
    copy->setRotationY(node->getRotationY());
    copy->setIgnoreAnchorPointForPosition(node->isIgnoreAnchorPointForPosition());
    copy->setAnchorPoint(node->getAnchorPoint());
    copy->setZOrder(node->getZOrder());
    copy->setTag(node->getTag());
    copy->setVisible(node->isVisible());
    cloneChildren(node, copy);
    return copy;
}

void CloneUtils::cloneChildren(Node* source, Node* target) {
    // The images of a SpriteMenuItem were copied when the item was made; going on would add them
    // twice.
    if (!source || !target || cast<MenuItem>(source))
        return;
    // A null copy is skipped. The others already carry the original's z-order and tag, which
    // addChild gets explicitly.
    for (Node* child : source->getChildren()->all<Node>())
        if (Node* copy = cloneTree(child))
            target->addChild(copy, copy->getZOrder(), copy->getTag());
}
