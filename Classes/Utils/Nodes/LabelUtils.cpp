/*
 * Changes labels in place or copies them. The crisp-text functions walk the children with the
 * scale multiplied up on the way, and move that scale from the label into its font. The fitting
 * functions share shrinkFont, which tries sizes on a separate label. FitLabelWidthWrapper and
 * FitLabelHeightWrapper depend on both: they fit through such functions, and their limits are
 * enlarged along with the font.
 */
#include "Classes/Utils/Nodes/LabelUtils.h"

#include <algorithm>
#include <cmath>

#include "Classes/Utils/Nodes/FitLabelHeightWrapper.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"
#include "Engine/Text/Label.h"

using namespace engine;

namespace {

/// The font takes over the factor; what is counted in points grows with it.
void enlarge(Label* label, float factor, Size boxFactors) {
    FontDefinition definition = label->getFontDefinition();
    definition.fontSize *= factor;
    // Width and height have factors of their own, since the scale on the screen can differ between
    // them.
    definition.dimensions.width *= boxFactors.width;
    definition.dimensions.height *= boxFactors.height;
    definition.stroke.size *= factor;
    definition.shadow.offset = definition.shadow.offset * factor;
    label->setFontDefinition(definition, Redraw::OnNextVisit);
}

void adjustToScale(Label* label, Size scale) {
    const float larger = std::max(scale.width, scale.height);
    if (larger == 0)
        return;  // nothing to see, and no way back from a font without size
    const float factor = std::abs(larger);
    // What the font gains, the label's scale gives up. A label of scale 1 in a parent of scale 2
    // with font size 20 gets scale 0.5 and size 40: 20 x 1 x 2 and 40 x 0.5 x 2 are both 40 on the
    // screen.
    label->setScale(label->getScaleX() / larger, label->getScaleY() / larger);
    enlarge(label, factor, {std::abs(scale.width), std::abs(scale.height)});
    // The wrapper's limits are in the label's own points and must grow too, or the next fitting
    // would shrink the text to its old size. Each setter refits at once, so the font is settled
    // only after the last one.
    if (auto* wrapper = cast<FitLabelWidthWrapper>(label->getUserObject())) {
        wrapper->setMaxWidth(wrapper->getMaxWidth() * factor);
        wrapper->setInitialFontSize(wrapper->getInitialFontSize() * factor);
    }
    if (auto* wrapper = cast<FitLabelHeightWrapper>(label->getUserObject()))
        wrapper->setMaxHeight(wrapper->getMaxHeight() * factor);
}

void restoreProportions(Label* label, Size scale, Size parentScale) {
    // The smaller side decides the font. A label of scale 1 and font size 20 in a parent of 3 x 2
    // gets size 40 and the scale 1/3 x 1/2, which the parent turns into 1 x 1.
    const float factor = std::abs(std::min(scale.width, scale.height));
    if (factor == 0)
        return;
    label->setScale(label->getScaleX() / parentScale.width, label->getScaleY() / parentScale.height);
    enlarge(label, factor, {std::abs(scale.width), std::abs(scale.height)});
}

/// Calls `adjust` with each label, its scale on the screen and that of its parent.
template <class Adjust>
void adjustLabels(const Array* children, Size parentScale, bool recursive, Adjust adjust) {
    // A parent scale of 0 shows nothing, and restoreProportions divides by it.
    if (!children || parentScale.width == 0 || parentScale.height == 0)
        return;
    for (Node* child : children->all<Node>()) {
        const Size scale{child->getScaleX() * parentScale.width, child->getScaleY() * parentScale.height};
        if (auto* label = cast<Label>(child))
            adjust(label, scale, parentScale);
        const Size& size = child->getContentSize();
        // A child without width or height isn't entered, so labels below it keep their fonts.
        if (recursive && size.width != 0 && size.height != 0)
            adjustLabels(child->getChildren(), scale, recursive, adjust);
    }
}

Size scaleOf(const Node* node, bool useAncestors) {
    return NodeUtils::extractNodeScale(node, useAncestors ? NodeUtils::allLevels : 0);
}

/// Shrinks the font until `side` of the text is within `limit`.
float shrinkFont(Label* label, float wrapWidth, float Size::*side, float limit, float minFontSize) {
    float size = label->getFontSize();
    // Sizes are tried on this separate label; the real one is changed once, at the end.
    auto* measured = Label::create(label->getString(), label->getFontName(), size, {wrapWidth, 0});
    // The size is tested before each step, so it can end just below the minimum: 12.1 with a
    // minimum of 12 becomes 11.85. If width follows font size, a text 110 wide at size 20 with a
    // limit of 100 ends at 18, where it is 99 wide.
    while (size > minFontSize && measured->getContentSize().*side > limit) {
        size -= 0.25f;
        measured->setFontSize(size);
    }
    label->setFontSize(size);
    return size;
}

bool hasText(const Label* label) {
    return label && label->getFontSize() > 0 && *label->getString();
}

}  // namespace

// ---- Crisp texts

void LabelUtils::adjustChildLabelVisualQuality(const Node* node, bool recursive, bool useAncestors,
                                               bool restoreProportions) {
    if (!node)
        return;
    // The node's own scale counts for the labels below it, but the node itself isn't changed, even
    // if it is a label.
    const Size scale = scaleOf(node, useAncestors);
    const auto adjust =
        restoreProportions ? adjustLabelFontSizesToParentScaleAndRestoreProportions : adjustLabelFontSizesToParentScale;
    adjust(node->getChildren(), scale.width, scale.height, recursive);
}

void LabelUtils::adjustChildLabelVisualQuality(const Node* node, float scale, bool recursive, bool useAncestors) {
    if (!node || node->getContentSize().width == 0 || node->getContentSize().height == 0)
        return;
    // Fonts are made for the scale to come: a node at 0.5 that will be scaled by 2 counts as 1.
    const Size whole = scaleOf(node, useAncestors) * scale;
    adjustLabelFontSizesToParentScale(node->getChildren(), whole.width, whole.height, recursive);
}

void LabelUtils::adjustLabelFontSizesToParentScale(const Array* children, float scaleX, float scaleY, bool recursive) {
    adjustLabels(children, {scaleX, scaleY}, recursive,
                 [](Label* label, Size scale, Size) { adjustToScale(label, scale); });
}

void LabelUtils::adjustLabelFontSizesToParentScaleAndRestoreProportions(const Array* children, float scaleX,
                                                                        float scaleY, bool recursive) {
    adjustLabels(children, {scaleX, scaleY}, recursive, restoreProportions);
}

// ---- Texts that have to fit

float LabelUtils::adjustFontSizeToFitWidth(Label* label, float maxWidth, float minFontSize) {
    // The wrap width of 0 leaves the text unwrapped while its width is measured.
    return hasText(label) && maxWidth > 0 ? shrinkFont(label, 0, &Size::width, maxWidth, minFontSize) : -1;
}

float LabelUtils::adjustFontSizeToFitWidth(Label* label) {
    // A label at most 1 wide leaves no positive limit, so it stays as it is and the answer is -1.
    return label ? adjustFontSizeToFitWidth(label, label->getContentSize().width - 1) : -1;
}

float LabelUtils::adjustFontSizeToFitRect(Label* label, float maxWidth, float maxHeight, float minFontSize) {
    // The trial label is wrapped at `maxWidth`, so only its height is compared.
    return hasText(label) && maxWidth > 0 && maxHeight > 0
               ? shrinkFont(label, maxWidth, &Size::height, maxHeight, minFontSize)
               : -1;
}

float LabelUtils::adjustFontSizeToFitRect(Label* label, const Size& maxSize, float minFontSize) {
    return adjustFontSizeToFitRect(label, maxSize.width, maxSize.height, minFontSize);
}

// ---- Whole trees

void LabelUtils::capitalizeLabelsRecursively(Node* node, int depth) {
    if (!node)
        return;
    if (auto* label = cast<LabelProtocol>(node))
        label->setString(StringUtils::uppercaseString(String::create(label->getString()))->getText());
    // With 0 only this node is changed, with 1 its children too. -1 stops here as well, which is
    // why `anyDepth` is -2 and is handed down unchanged.
    if (depth == 0 || depth == -1)
        return;
    for (Node* child : node->getChildren()->all<Node>())
        capitalizeLabelsRecursively(child, depth == anyDepth ? anyDepth : depth - 1);
}

void LabelUtils::replaceChildLabelsFonts(Node* node, const Dictionary* fonts) {
    NodeUtils::foreachRecursively(node, [fonts](Node* one) {
        auto* label = cast<Label>(one);
        // Without a dictionary, or with a missing or empty entry, the label keeps its font.
        const auto* font = label && fonts ? fonts->get<String>(label->getFontName()) : nullptr;
        if (font && !font->isEmpty())
            label->setFontName(font->getText());
        return true;
    });
}

// ---- Copies

Label* LabelUtils::cloneLabel(const Label* label) {
    if (!label)
        return Label::create();
    FontDefinition definition = label->getFontDefinition();
    // The copy isn't bound to the original's box and loses its cross line. Callers that need the
    // box set it again, as CloneUtils does.
    definition.dimensions = {};
    definition.crossLine = {};
    if (!definition.stroke.enabled)
        definition.stroke = {};
    const TextShadow shadow = definition.shadow;
    // Of a shadow only the offset is taken over; its other two values become 1, whatever the label
    // had. One that is disabled or has no offset is dropped.
    definition.shadow =
        shadow.enabled && shadow.offset != Size{} ? TextShadow{true, shadow.offset, 1, 1} : TextShadow();
    auto* clone = Label::createWithFontDefinition(label->getString(), definition);
    clone->setColor(label->getColor());
    clone->setScale(label->getScaleX(), label->getScaleY());
    clone->setAnchorPoint(label->getAnchorPoint());
    clone->setVisible(label->isVisible());
    clone->setPosition(label->getPosition());
    return clone;
}

Label* LabelUtils::cloneLabelIntoAncestor(const Label* label, Node* ancestor) {
    auto* clone = cloneLabel(label);
    if (!ancestor)
        return clone;
    ancestor->addChild(clone);
    // Without a parent there is no place to convert, so the clone keeps the label's own position
    // and scale.
    if (!label || !label->getParent())
        return clone;
    int levels = 0;
    const Node* above = label->getParent();
    // Counts the nodes between label and ancestor: 0 for a direct child, 2 for a label in A in B
    // in the ancestor. The ancestor's own scale is left out, as the clone gets it by being its
    // child.
    for (; above && above != ancestor; above = above->getParent())
        ++levels;
    // If the loop ran past the root, `ancestor` isn't above the label, and the count is replaced
    // by 0.
    const Size scale = NodeUtils::extractNodeScale(label, above ? levels : 0);
    clone->setScale(scale.width, scale.height);
    // The position is in the space of the label's parent, so it goes through world space into that
    // of the ancestor.
    clone->setPosition(ancestor->convertToNodeSpace(label->getParent()->convertToWorldSpace(label->getPosition())));
    return clone;
}
