/*
 * Opens a ccbi layout once, takes its node tree apart into a dictionary for each page, and later
 * moves those nodes into a screen's target. Nodes are moved and not copied, so laying a page out
 * again pulls its children out of the earlier target. The dictionaries hold the nodes while they
 * have no parent. Both layout methods first let fit set the target's transform, so that the
 * children can keep their design positions.
 */
#include "Classes/GUI/InterfaceProviders/CCBInterfaceProvider.h"

#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Layouts/AnimationManager.h"

using engine::AnimationManager;
using engine::Array;
using engine::Dictionary;
using engine::Node;
using engine::Size;

namespace {

/// Moves the node without ending its actions.
void moveTo(Node* parent, Node* node) {
    // A node that is already in place is left alone, which keeps its position among its siblings.
    if (node->getParent() == parent)
        return;
    // The old parent may hold the last reference, so this one keeps the node alive until addChild.
    const StrongPointer<Node> kept = node;
    node->removeFromParentAndCleanup(false);
    parent->addChild(node);
}

void moveChildrenOf(const Dictionary* page, Node* parent) {
    for (auto* child : *page->get<Array>("PageChildren"))
        moveTo(parent, static_cast<Node*>(child));
}

}  // namespace

CCBInterfaceProvider::CCBInterfaceProvider() = default;
CCBInterfaceProvider::~CCBInterfaceProvider() = default;

bool CCBInterfaceProvider::init(engine::String* fileName, Array* tags) {
    // The name is checked first, so that a missing one doesn't retain any atlases.
    if (StringUtils::isStringEmpty(fileName) || !AbstractInterfaceProvider::init(tags))
        return false;
    const std::string& name = fileName->getText();
    layer = CCBLayer::create((name.ends_with(".ccbi") ? name : name + ".ccbi").c_str(), nullptr, false);
    if (!layer || !layer->getAnimationManager())
        return false;  // without a layout it has none
    // The page methods use this array unchecked, so they need an init that returned true.
    pageDictionaries = parseCCBLayer(layer);
    return true;
}

Array* CCBInterfaceProvider::parseCCBLayer(CCBLayer* layer) {
    auto* pages = Array::create();
    auto* content = layer->getCCBContentNode();
    // Page indexes follow the sorted order of the children, so sorting must come before the first
    // one is taken.
    content->sortAllChildren();
    // Each pass removes the first child, so index 0 is the next page until the node is empty.
    while (content->getChildrenCount() > 0) {
        auto* page = static_cast<Node*>(content->getChildren()->objectAtIndex(0));
        auto* dictionary = Dictionary::create();
        dictionary->setObject(page, "Page");
        page->removeFromParentAndCleanup(false);
        // The manager travels in the dictionary from here on, and the layout methods attach it to
        // whichever node becomes its root.
        if (auto* manager = engine::cast<AnimationManager>(page->getUserObject())) {
            dictionary->setObject(manager, "AnimationManager");
            page->setUserObject(nullptr);
        }
        auto* children = Array::create();
        page->sortAllChildren();
        while (page->getChildrenCount() > 0) {
            auto* child = static_cast<Node*>(page->getChildren()->objectAtIndex(0));
            children->addObject(child);
            child->removeFromParentAndCleanup(false);
        }
        dictionary->setObject(children, "PageChildren");
        pages->addObject(dictionary);
    }
    return pages;
}

CCBLayer* CCBInterfaceProvider::getCCBLayer() const {
    return layer;
}

AnimationManager* CCBInterfaceProvider::getAnimationManager() const {
    return layer->getAnimationManager();
}

Array* CCBInterfaceProvider::getPageDictionaries() const {
    return pageDictionaries;
}

int CCBInterfaceProvider::getPagesNumber() const {
    return static_cast<int>(pageDictionaries->count());
}

Size CCBInterfaceProvider::getLayoutSize() const {
    return layer->getCCBContentNode()->getContentSize();
}

// For example, a 1000 by 500 design in a room of 1200 by 750 at scale 0.8 gets the factor 1.2, the
// position (0, 75) and a content size of 1000 by 625. The factor falls back to 1 when a height is
// missing, which also keeps the divisions at the end valid.
void CCBInterfaceProvider::fit(Node* target, const Size& size, float scale, float horizontalPart) {
    if (scale <= 0)
        scale = 1;
    // Read before the scale and content size change below, since both enter into the result.
    const Size room = target->getSizeScaled();
    const float factor = size.height > 0 && room.height > 0 ? scale * room.height / size.height : 1;
    target->setAnchorPoint(0, 0);
    target->setPosition(horizontalPart * (room.width - factor * size.width),
                        0.5f * (room.height - factor * size.height));
    target->setScale(factor);
    target->setContentSize(room.width / factor, room.height / factor);
}

void CCBInterfaceProvider::layoutPage(int index, Node* target, float scale) {
    if (!target || !doesPageExist(index))
        return;
    const auto* page = engine::cast<Dictionary>(pageDictionaries->objectAtIndex(index));
    fit(target, page->get<Node>("Page")->getContentSize(), scale, 0.5f);
    auto* manager = page->get<AnimationManager>("AnimationManager");
    // The children leave their page node for the target, so the animations must find them from
    // there.
    if (manager)
        manager->setRootNode(target);
    // A page without a manager sets null here, so that the manager of a page shown earlier doesn't
    // stay on the target.
    target->setUserObject(manager);
    moveChildrenOf(page, target);
}

void CCBInterfaceProvider::layoutAsSinglePage(Node* target, float scale,
                                              InterfaceProviderLayoutHorizontalAlignment alignment) {
    if (!target)
        return;
    fit(target, getLayoutSize(), scale, getHorizontalAlignmentCoefficient(alignment));
    if (auto* manager = getAnimationManager()) {
        manager->setRootNode(target);
        target->setUserObject(manager);
    }
    for (auto* element : *pageDictionaries) {
        const auto* dictionary = engine::cast<Dictionary>(element);
        auto* page = dictionary->get<Node>("Page");
        auto* manager = dictionary->get<AnimationManager>("AnimationManager");
        if (manager)
            manager->setRootNode(page);  // it may have been laid out alone
        page->setUserObject(manager);
        moveTo(target, page);
        // The children may still lie in the target of an earlier layoutPage, so they are brought
        // back to their page.
        moveChildrenOf(dictionary, page);
    }
}
