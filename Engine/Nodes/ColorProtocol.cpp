/*
 * Multiplies colour and opacity down the tree and keeps the result in each tinted node. A change
 * stores the node's own value, multiplies it by the parent's displayed one, calls
 * displayedColorChanged() and goes on to the children if the node cascades. A plain node passes
 * nothing on, so what lies below it starts from white and 255 again. Colour and opacity run
 * separately, each with its own cascade switch.
 */
#include "Engine/Nodes/ColorProtocol.h"

#include "Engine/Nodes/Layer.h"

namespace engine {

namespace {

std::uint8_t multiplied(std::uint8_t one, std::uint8_t two) {
    // Whole-number division rounds down: 200 and 128 give 100. A factor of 255 leaves the other
    // value as it is.
    return static_cast<std::uint8_t>(one * two / 255);
}

ColorProtocol* colorOf(Node* node) {
    // Null for a plain node and for no node at all, so a node without a parent needs no test of
    // its own.
    return dynamic_cast<ColorProtocol*>(node);
}

}  // namespace

template <class Base>
Color3 WithColor<Base>::parentColor() const {
    const auto* above = colorOf(this->getParent());
    return above && above->isCascadeColorEnabled() ? above->getDisplayedColor() : colors::white;
}

template <class Base>
std::uint8_t WithColor<Base>::parentOpacity() const {
    const auto* above = colorOf(this->getParent());
    return above && above->isCascadeOpacityEnabled() ? above->getDisplayedOpacity() : 255;
}

template <class Base>
void WithColor<Base>::setColor(Color3 newColor) {
    color = newColor;
    updateDisplayedColor(parentColor());
}

template <class Base>
void WithColor<Base>::setCascadeColorEnabled(bool enabled) {
    if (enabled == cascadesColor)
        return;
    cascadesColor = enabled;
    // With the cascade off, white gives the children their own colour back.
    for (Object* child : *this->getChildren())
        if (auto* below = colorOf(static_cast<Node*>(child)))
            below->updateDisplayedColor(enabled ? displayedColor : colors::white);
}

template <class Base>
void WithColor<Base>::updateDisplayedColor(Color3 parent) {
    displayedColor = {multiplied(color.red, parent.red), multiplied(color.green, parent.green),
                      multiplied(color.blue, parent.blue)};
    displayedColorChanged();
    if (!cascadesColor)
        return;
    for (Object* child : *this->getChildren())
        if (auto* below = colorOf(static_cast<Node*>(child)))
            below->updateDisplayedColor(displayedColor);
}

template <class Base>
void WithColor<Base>::setOpacity(std::uint8_t newOpacity) {
    opacity = newOpacity;
    updateDisplayedOpacity(parentOpacity());
}

template <class Base>
void WithColor<Base>::setCascadeOpacityEnabled(bool enabled) {
    if (enabled == cascadesOpacity)
        return;
    cascadesOpacity = enabled;
    for (Object* child : *this->getChildren())
        if (auto* below = colorOf(static_cast<Node*>(child)))
            below->updateDisplayedOpacity(enabled ? displayedOpacity : 255);
}

template <class Base>
void WithColor<Base>::updateDisplayedOpacity(std::uint8_t parent) {
    displayedOpacity = multiplied(opacity, parent);
    displayedColorChanged();
    if (!cascadesOpacity)
        return;
    for (Object* child : *this->getChildren())
        if (auto* below = colorOf(static_cast<Node*>(child)))
            below->updateDisplayedOpacity(displayedOpacity);
}

template <class Base>
void WithColor<Base>::setParent(Node* newParent) {
    // The base goes first, as parentColor() and parentOpacity() read the new parent from it.
    Base::setParent(newParent);
    updateDisplayedColor(parentColor());
    updateDisplayedOpacity(parentOpacity());
}

// The member definitions stand in this file, so another base needs its own line here.
template class WithColor<Node>;
template class WithColor<Layer>;

ColoredNode* ColoredNode::create() {
    auto* node = new ColoredNode;
    return created(node, node->init());
}

}  // namespace engine
