/*
 * Builds check boxes and avatars at places that a layout has marked with nodes. The check box
 * takes over its model's place and size and hides it; the avatar becomes a child of its frame.
 */
#include "Classes/Features/Gifts/GiftsPopupParts.h"

#include "Classes/GUI/Widgets/CheckBoxControl.h"
#include "Engine/Render/SpriteFrameCache.h"

using engine::BlendFunction;
using engine::Node;

void GiftsPopupParts::putInPlaceOf(Node* node, const Node* model) {
    // Otherwise the position would mean the lower left corner, whatever the anchor point.
    node->setIgnoreAnchorPointForPosition(false);
    node->setAnchorPoint(model->getAnchorPoint());
    node->setPosition(model->getPosition());
}

CheckBoxControl* GiftsPopupParts::createCheckBox(const std::string& checkedFrame, const std::string& uncheckedFrame) {
    auto* checked = engine::SpriteFrameCache::shared().getFrame(checkedFrame);
    auto* unchecked = engine::SpriteFrameCache::shared().getFrame(uncheckedFrame);
    if (!checked || !unchecked)
        return nullptr;
    return CheckBoxControl::create(engine::Sprite::createWithFrame(checked),
                                   engine::Sprite::createWithFrame(unchecked));
}

CheckBoxControl* GiftsPopupParts::createCheckBox(const std::string& checkedFrame, const std::string& uncheckedFrame,
                                                 Node* model, Node* parent) {
    // Checked before anything is built, so on failure the model stays visible.
    auto* box = model && parent ? createCheckBox(checkedFrame, uncheckedFrame) : nullptr;
    if (!box)
        return nullptr;
    // The box doesn't take over the model's scale, so its size must already include it.
    box->setContentSize(model->getSizeScaled());
    putInPlaceOf(box, model);
    model->setVisible(false);
    parent->addChild(box);
    return box;
}

void GiftsPopupParts::showAvatar(Node* frame, engine::Sprite* avatar, WeakPointer<engine::Sprite>& shown) {
    if (shown)
        shown->removeFromParent();
    // Set before the null check, so a null avatar just clears the old one. The frame owns the
    // sprite; this pointer is weak.
    shown = avatar;
    if (!avatar)
        return;
    avatar->setSizeScaled(frame->getContentSize());
    avatar->setAnchorPoint(0, 0);
    avatar->setPosition(0, 0);
    // Colour is weighted by min(source alpha, 1 - destination alpha): where the destination alpha
    // is 1 nothing of the avatar is added, where it is 0 the avatar's own alpha counts.
    avatar->setBlendFunction({BlendFunction::SourceAlphaSaturate, BlendFunction::One});
    frame->addChild(avatar);
}
