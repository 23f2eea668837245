/*
 * Turns a loaded template into the popup's node tree. createUIFromJSON makes the background first,
 * which gives the content layer its size, then sorts the top-level elements and sends them through
 * layoutElement. Containers are spread out there, while single elements end in populateElement,
 * which asks the data source, creates the node and applies the shared parameters. The data source
 * is told before and after the whole list and each element, with the same context passed every
 * time. Frames and marker points are added only for elements whose scoping overlay frame is above
 * 0.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicTemplateLayer.h"
#include "Classes/Features/DynamicPopups/ProcessingContext.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Nodes/TrackablePointNode.h"
#include "Classes/Utils/Objects/SortUtils.h"

using engine::Array;
using engine::Node;
using engine::Sprite;

namespace {

// Negative, so it cannot clash with the tags of elements, which applyBaseParamsToElement sets only
// from 1 upwards.
constexpr int scopingOverlayTag = -132913;

// Looks at this list only: the types of elements nested in groups, views or boxes are not
// included. The list must not be null, which layoutElements checks beforehand.
std::set<TemplateElementType> collectElementTypes(const Array* elements) {
    std::set<TemplateElementType> types;
    for (const auto* element : elements->all<TemplateElement>())
        types.insert(element->getType());
    return types;
}

/// The picture that the message has in place of the template's own; null when there is none.
Sprite* createMessageBackground(DynamicTemplateLayerDataSource* dataSource) {
    const auto* message = dataSource ? dataSource->getMessage() : nullptr;
    if (!message || !message->hasAnyBackgroundImagePath())
        return nullptr;
    // The message may have just one of the two pictures. If the one for this kind of layer is
    // missing, the result is null and the template's background stays.
    const auto* url =
        dataSource->isBannerLayer() ? message->getBannerBackgroundImagePath() : message->getBackgroundImagePath();
    const auto* path = url ? locator()->getFilesManager()->getDynamicPopupImagePath(url) : nullptr;
    auto* sprite = path ? Sprite::createWithFile(path->getText()) : nullptr;
    return sprite && sprite->getTexture() ? sprite : nullptr;
}

}  // namespace

int DynamicTemplateLayer::sortElementsByZOrder(const TemplateElement* one, const TemplateElement* other) {
    // Compares instead of subtracting, so extreme z values cannot overflow. The result is 1 for 5
    // against 3, -1 the other way round and 0 for equals, which puts lower elements first.
    return (one->getZindex() > other->getZindex()) - (one->getZindex() < other->getZindex());
}

void DynamicTemplateLayer::reorderElements(Node* node, bool*) {
    for (auto* child : node->getChildren()->all<Node>())
        node->reorderChild(child, child->getZOrder());
    node->sortAllChildren();
}

void DynamicTemplateLayer::createUIFromJSON() {
    // Has to come before the elements, since addViewElements copies the content size that is set
    // here.
    createBackground();
    auto* elements = popupTemplate ? popupTemplate->getElements() : nullptr;
    SortUtils::sort<TemplateElement>(elements, sortElementsByZOrder);
    layoutElements(elements);
    context->setDesignSize(getTemplateContentSize());
}

void DynamicTemplateLayer::createBackground() {
    setBackground(popupTemplate ? createTemplateElementSprite(popupTemplate->getBackground()) : nullptr);
    // A background from the message replaces the template's own, but only when its picture could
    // really be loaded.
    if (auto* own = createMessageBackground(dataSource.getInterface()))
        setBackground(own);
    auto* sprite = getBackground();
    if (!sprite)
        return;  // the content stays as large as the screen
    auto* content = getContentLayer();
    const engine::Size size = sprite->getContentSize();
    // The content layer takes on the size of the picture, and the picture is centred in it, so the
    // two cover each other: 640 by 480 puts the sprite at 320, 240.
    content->setContentSize(size);
    sprite->setAnchorPoint(0.5f, 0.5f);
    sprite->setPosition(size.width / 2, size.height / 2);
    content->addChild(sprite, popupTemplate ? popupTemplate->getBackgroundZIndex() : 0);
}

// ---- Lists of elements

void DynamicTemplateLayer::layoutElements(const Array* elements) {
    if (!elements)
        return;
    if (auto* source = dataSource.getInterface())
        source->willCreateElements(this, context, collectElementTypes(elements));
    for (unsigned index = 0; auto* element = elements->at<TemplateElement>(index); ++index)
        layoutElement(element);
    if (auto* source = dataSource.getInterface())
        source->didCreateElements(this, context);
}

// The casts rely on getType matching the element's class. Cases that break get their overlay frame
// below the switch; those that return deal with it themselves, and would have it drawn twice if
// they broke out as well.
void DynamicTemplateLayer::layoutElement(TemplateElement* element) {
    switch (element->getType()) {
        case TemplateElementType::Iterator:
            addRadioGroup(static_cast<IteratorElement*>(element));
            break;
        case TemplateElementType::Group:
            addGroupElements(getContentLayer(), static_cast<GroupElement*>(element)->getElements());
            break;
        case TemplateElementType::View:
            addViewElements(static_cast<ViewElement*>(element));
            break;
        case TemplateElementType::Box:
            return addBoxesGroup(static_cast<BoxElement*>(element));
        case TemplateElementType::PromotionBox:
            return addPromotedGroup(static_cast<PromotionBoxElement*>(element));
        default:
            return populateElement(getContentLayer(), element, {});
    }
    if (element->getScopingOverlayFrame() > 0)
        addScopingOverlayNode(element);
}

void DynamicTemplateLayer::addGroupElements(Node* parent, const Array* elements) {
    // Within a group the index is the element's place in the list, and the offset stays 0.
    for (int index = 0; auto* element = elements ? elements->at<TemplateElement>(index) : nullptr; ++index)
        populateElement(parent, element, {ParentType::Group, index});
}

void DynamicTemplateLayer::addViewElements(ViewElement* view) {
    auto* node = Node::create();
    // As large as the content, so that anchors and positions in the view work on the same measures
    // as outside it.
    node->setContentSize(getContentLayer()->getContentSize());
    getContentLayer()->addChild(node);
    applyBaseParamsToElement(node, view, {});
    // A view always follows its visible flag, whereas applyBaseParamsToElement does so only when
    // the initial visibility is to be applied.
    node->setVisible(view->getVisible());
    addGroupElements(node, view->getElements());
}

// ---- One element

void DynamicTemplateLayer::populateElements(Node* parent, const Array* elements, const Place& place) {
    for (unsigned index = 0; auto* element = elements ? elements->at<TemplateElement>(index) : nullptr; ++index)
        populateElement(parent, element, place);
}

void DynamicTemplateLayer::populateElement(Node* parent, TemplateElement* element, const Place& place) {
    auto* source = dataSource.getInterface();
    // A refusal ends it before any other callback. Without a data source all elements are created.
    if (source && !source->shouldCreateElement(this, context, element, place.parentType, place.index))
        return;
    if (source)
        source->willCreateElement(this, context, element, place.parentType, place.index);
    // Held strongly, because the node is still used after didCreateElement, even if the data
    // source takes it off its parent there.
    const StrongPointer<Node> node = createElementNode(parent, element, place);
    if (node) {
        applyBaseParamsToElement(node, element, place);
        // The node was added before its z order was set, so its parent has to sort again. That
        // parent may be the menu or the content layer instead of the one passed in.
        if (node->getParent())
            node->getParent()->sortAllChildren();
    }
    // Called even when no node came about, so the data source must expect null here.
    if (source)
        source->didCreateElement(this, context, element, node, place.parentType, place.index);
    if (!node || element->getScopingOverlayFrame() <= 0)
        return;
    NodeUtils::addScopingOverlay(node, static_cast<float>(element->getScopingOverlayFrame()), scopingOverlayTag);
    addMarkerPoint(node, node->getAnchorPointInPoints());
}

Node* DynamicTemplateLayer::createElementNode(Node* parent, TemplateElement* element, const Place& place) {
    switch (element->getType()) {
        case TemplateElementType::Text:
            return populateText(parent, static_cast<TextElement*>(element));
        case TemplateElementType::Image:
            return populateImage(parent, static_cast<ImageElement*>(element), place);
        case TemplateElementType::Checkbox:
            return populateCheckbox(static_cast<CheckboxElement*>(element));
        case TemplateElementType::SaleBox:
            // A sale box has no node of its own: its elements go straight to the parent and keep
            // the offer's index, with SaleBox as their parent type. Returning null means that the
            // box's own position and scale are not applied.
            populateElements(parent, static_cast<SaleBoxElement*>(element)->getElements(),
                             {ParentType::SaleBox, place.index});
            return nullptr;
        // Just an empty node of the given size, which the data source receives in
        // didCreateElement. Negative sizes become 0.
        case TemplateElementType::PunchAmountStamp: {
            auto* node = Node::create();
            node->setContentSize(static_cast<float>(std::max(element->getWidth(), 0)),
                                 static_cast<float>(std::max(element->getHeight(), 0)));
            parent->addChild(node);
            return node;
        }
        case TemplateElementType::Badge:
            return populateBadge(static_cast<BadgeElement*>(element));
        case TemplateElementType::Selector:
            return populateSelector(place);
        case TemplateElementType::Animation:
            return populateFrameAnimation(parent, static_cast<AnimationElement*>(element), place);
        // Iterators, groups, views and both kinds of boxes are handled by layoutElement alone;
        // nested in another list they yield no node.
        default:
            return nullptr;
    }
}

void DynamicTemplateLayer::applyBaseParamsToElement(Node* node, TemplateElement* element, const Place& place) {
    // A rotation of 0 and a scale of 1 are not set, so the node keeps what it was created with.
    if (element->getRotate() != 0)
        node->setRotation(element->getRotate());
    if (element->getScale() != 1)
        node->setScale(element->getScale());
    if (element->getApplyInitialVisibility())
        node->setVisible(element->getVisible());
    // The sum is made in 64 bits, since offset and position together could exceed an int.
    node->setPosition(static_cast<float>(1LL * place.offsetX + element->getPosX()),
                      static_cast<float>(1LL * place.offsetY + element->getPosY()));
    node->setZOrder(element->getZindex());
    // A radio button carries its index in its tag from addRadioButton, and an element without a
    // tag of its own leaves that in place.
    if (element->getTag() >= 1)
        node->setTag(element->getTag());
    node->setAnchorPoint(element->getAnchorX(), element->getAnchorY());
    // The element remembers only the latest entry when it is used for several; code that needs the
    // index of a certain node has to take it from the node's payload.
    element->setGroupIndex(place.index);
}

// ---- Aids for those who design templates

void DynamicTemplateLayer::addMarkerPoint(Node* parent, engine::Point position) {
    auto* point = TrackablePointNode::create(engine::Color4(255, 0, 255, 255));
    point->setPosition(position);
    parent->addChild(point);
}

// Draws the frame for elements that have no node of their own to hang it on, using an extra node
// with the element's size, anchor, position and rotation.
Node* DynamicTemplateLayer::addScopingOverlayNode(const TemplateElement* element) {
    auto* node = Node::create();
    node->setContentSize(static_cast<float>(element->getWidth()), static_cast<float>(element->getHeight()));
    node->setAnchorPoint(element->getAnchorX(), element->getAnchorY());
    node->setPosition(static_cast<float>(element->getPosX()), static_cast<float>(element->getPosY()));
    node->setRotation(element->getRotate());
    getContentLayer()->addChild(node, element->getZindex());
    NodeUtils::addScopingOverlay(node, static_cast<float>(element->getScopingOverlayFrame()), scopingOverlayTag);
    return node;
}

// Frames an area that differs from the element's own rectangle. The anchor goes to 0, 0 because
// the area's origin is its corner.
void DynamicTemplateLayer::addScopingOverlayNode(const TemplateElement* element, const engine::Rect& area) {
    auto* node = addScopingOverlayNode(element);
    node->setAnchorPoint(0, 0);
    node->setPosition(area.origin);
    node->setContentSize(area.size);
    // The overlay was made for the element's size, so it is dropped and drawn again once the node
    // has the size of the area.
    node->removeChildByTag(scopingOverlayTag);
    NodeUtils::addScopingOverlay(node, static_cast<float>(element->getScopingOverlayFrame()), scopingOverlayTag);
    getContentLayer()->sortAllChildren();
}
