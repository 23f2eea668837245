/*
 * Implements menu items: a plain one that calls its target, one that shows a picture per state,
 * and one that steps through other items as its states. The selected, unselected and activate
 * calls change the state in MenuItem, and the subclasses add what is shown. Sizes come from the
 * normal picture or the current state, and a new size also resets the touch area.
 */
#include "Engine/Controls/MenuItem.h"

namespace engine {

MenuItem* MenuItem::create(Object* target, ObjectSelector selector) {
    auto* item = new MenuItem;
    item->setTarget(target, selector);
    return created(item, item->init());
}

bool MenuItem::init() {
    setAnchorPoint(0.5f, 0.5f);
    setCascadeColorEnabled(true);
    setCascadeOpacityEnabled(true);
    return true;
}

void MenuItem::setTarget(Object* newTarget, ObjectSelector newSelector) {
    target = newTarget;
    selector = newSelector;
}

void MenuItem::setTouchAreaRelatively(float x, float y, float width, float height) {
    const Size& size = getContentSize();
    // The fractions are turned into fixed lengths at once: 0.25, 0.25, 0.5, 0.5 on a 100x40 item
    // gives 25, 10, 50, 20. Call this after the size is set, since a later change of size replaces
    // the area.
    setTouchArea({x * size.width, y * size.height, width * size.width, height * size.height});
}

void MenuItem::setContentSize(const Size& size) {
    // Setting the same size again keeps a touch area of the caller's own. The comparison needs the
    // old size, so it comes before the base call.
    if (size != getContentSize())
        setTouchArea({{0, 0}, size});
    WithColor<Node>::setContentSize(size);
}

void MenuItem::activate() {
    if (enabled)
        selector.call(target, this);
}

// ---- With pictures

SpriteMenuItem* SpriteMenuItem::create(Node* normal, Node* selected, Node* disabled, Object* target,
                                       ObjectSelector selector) {
    auto* item = new SpriteMenuItem;
    item->setTarget(target, selector);
    if (!item->init())
        return created(item, false);
    item->setNormalImage(normal);
    item->setSelectedImage(selected);
    item->setDisabledImage(disabled);
    return autoreleased(item);
}

void SpriteMenuItem::replaceImage(Retained<Node>& place, Node* image) {
    if (image == place)
        return;
    if (place)
        removeChild(place);
    // The slot's reference keeps the image alive while it moves from its old parent to this item.
    place = image;
    if (image) {
        image->removeFromParent();
        image->setAnchorPoint(0, 0);
        image->setPosition(0, 0);
        addChild(image);
    }
    showImage();
}

void SpriteMenuItem::setNormalImage(Node* image) {
    replaceImage(normalImage, image);
    // Clearing the normal image leaves the item at its last size.
    if (image)
        setContentSize(image->getSizeScaled());
}

void SpriteMenuItem::setSelectedImage(Node* image) {
    replaceImage(selectedImage, image);
}

void SpriteMenuItem::setDisabledImage(Node* image) {
    replaceImage(disabledImage, image);
}

bool SpriteMenuItem::containsTouch(Point point) const {
    if (!MenuItem::containsTouch(point))
        return false;
    // The normal image decides even while another one is shown. The point is in the item's space
    // and the inverse transform takes it into the image's: at scale 2, (20, 10) becomes (10, 5).
    return !checksTransparency || !normalImage ||
           normalImage->isOpaqueAt(normalImage->getNodeToParentTransform().inverted().apply(point));
}

void SpriteMenuItem::showImage() {
    const auto& ofState = !isEnabled() ? disabledImage : isSelected() ? selectedImage : normalImage;
    // A state without a picture shows the normal one; without that either, nothing is visible.
    const Node* wanted = ofState ? ofState : normalImage;
    for (Node* image : {normalImage.get(), selectedImage.get(), disabledImage.get()})
        if (image)
            image->setVisible(image == wanted);
}

void SpriteMenuItem::setEnabled(bool enabled) {
    // The base call comes first, because showImage() reads the state it sets.
    MenuItem::setEnabled(enabled);
    showImage();
}

void SpriteMenuItem::selected() {
    MenuItem::selected();
    showImage();
}

void SpriteMenuItem::unselected() {
    MenuItem::unselected();
    showImage();
}

// ---- With states

ToggleMenuItem* ToggleMenuItem::create(std::initializer_list<MenuItem*> states, Object* target,
                                       ObjectSelector selector) {
    auto* item = new ToggleMenuItem;
    item->setTarget(target, selector);
    if (!item->init())
        return created(item, false);
    // States are added after init(), and each one passes through the addChild() below.
    for (auto* state : states)
        item->addChild(state);
    return autoreleased(item);
}

void ToggleMenuItem::addChild(Node* child, int zOrder, int tag) {
    MenuItem::addChild(child, zOrder, tag);
    // Children that are no menu items are still added, but do not count as states.
    auto* state = dynamic_cast<MenuItem*>(child);
    if (!state)
        return;
    state->setAnchorPoint(0, 0);
    state->setPosition(0, 0);
    states.push_back(state);
    // Choosing the current index again hides the new state unless it is the current one, and
    // brings the size up to date.
    setSelectedIndex(index);
}

void ToggleMenuItem::setSelectedIndex(int newIndex) {
    // An index out of range is ignored, so the current one stays valid.
    if (newIndex < 0 || newIndex >= static_cast<int>(states.size()))
        return;
    index = newIndex;
    for (auto* state : states)
        state->setVisible(state == getSelectedItem());
    setContentSize(getSelectedItem()->getSizeScaled());
}

void ToggleMenuItem::setEnabled(bool enabled) {
    MenuItem::setEnabled(enabled);
    // This reaches only the states present now; one added later keeps its own setting.
    for (auto* state : states)
        state->setEnabled(enabled);
}

void ToggleMenuItem::selected() {
    MenuItem::selected();
    if (auto* state = getSelectedItem())
        state->selected();
}

void ToggleMenuItem::unselected() {
    MenuItem::unselected();
    if (auto* state = getSelectedItem())
        state->unselected();
}

void ToggleMenuItem::activate() {
    // The index moves on before the target is called, so the target finds the new state. With
    // three states it goes 0, 1, 2, 0. A menu calls unselected() before this, so the highlight is
    // taken from the state that had it.
    if (isEnabled() && !states.empty())
        setSelectedIndex((index + 1) % static_cast<int>(states.size()));
    MenuItem::activate();
}

}  // namespace engine
