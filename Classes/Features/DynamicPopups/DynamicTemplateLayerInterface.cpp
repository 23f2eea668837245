/*
 * Fills the content layer from a layout file and treats the nodes found there as template
 * elements. The data source may refuse each one; those kept get their click handlers or have their
 * text fitted. Nodes with timelines are collected right after the layout is loaded, and are later
 * either played from the start or, after a reload, taken to where the root's chain of timelines
 * ends.
 */
#include <algorithm>

#include "Classes/Features/DynamicPopups/DynamicPopupTemplateParser.h"
#include "Classes/Features/DynamicPopups/DynamicTemplateLayer.h"
#include "Classes/Features/DynamicPopups/ProcessingContext.h"
#include "Classes/Features/DynamicPopups/TemplateNodeHolder.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Utils/Nodes/FitLabelHeightWrapper.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Layouts/AnimationManager.h"
#include "Engine/Text/Label.h"

using engine::AnimationManager;
using engine::Dictionary;
using engine::Node;

// A node's timelines hang on it as its user object; null means that it has none.
static AnimationManager* managerOf(const Node* node) {
    return engine::cast<AnimationManager>(node->getUserObject());
}

void DynamicTemplateLayer::createUIFromCCB(engine::String* fileName) {
    context->setDesignSize({popupTemplate->getCCBBackgroundWidth(), popupTemplate->getCCBBackgroundHeight()});
    auto* provider = InterfaceProviderFactory::create(fileName, engine::String::create("ccb"));
    // Leaves the content empty, as clearContent() made it, and the data source hears of no
    // elements.
    if (!provider)
        return;
    auto* content = getContentLayer();
    // In the layout's own size: whoever shows the template fits it to its place.
    content->setScale(1);
    content->setContentSize(provider->getLayoutSize());
    provider->layoutAsSinglePage(content, 1, InterfaceProviderLayoutHorizontalAlignment::Left);
    // Runs on the complete tree, before layoutCCB() lets the data source remove nodes.
    configureDefaultAnimations(content);
    layoutCCB();
}

void DynamicTemplateLayer::configureDefaultAnimations(Node* node) {
    if (managerOf(node))
        defaultAnimationNodes.emplace_back(node);
    for (auto* child : node->getChildren()->all<Node>())
        configureDefaultAnimations(child);
}

void DynamicTemplateLayer::layoutCCB() {
    // Only the direct children's types are announced, though the walk below goes deeper.
    std::set<TemplateElementType> types;
    for (const auto* child : getContentLayer()->getChildren()->all<Node>())
        types.insert(DynamicPopupTemplateParser::createElement(child)->getType());
    auto* source = dataSource.getInterface();
    if (source)
        source->willCreateElements(this, context, types);
    // The strong pointers also keep a node valid until its turn when its parent has been removed
    // before it.
    std::vector<StrongPointer<Node>> nodes;  // first, since elements move and replace nodes
    NodeUtils::foreachRecursively(getContentLayer(), [&nodes](Node* node) {
        nodes.emplace_back(node);
        return !engine::cast<engine::MenuItem>(node);
    });
    for (const auto& node : nodes)
        layoutNextCCBElement(node);
    if (source)
        source->didCreateElements(this, context);
}

void DynamicTemplateLayer::layoutNextCCBElement(Node* node) {
    const StrongPointer<TemplateElement> element = DynamicPopupTemplateParser::createElement(node);
    auto* source = dataSource.getInterface();
    if (source && !source->shouldCreateElement(this, context, element, ParentType::None, 0))
        return node->removeFromParent();
    layoutCCBNode(node, element);
    if (!source)
        return;
    // The node came with the layout, so both calls follow layoutCCBNode(), and changes made to the
    // element here come too late for it. Layouts have no repetition, hence the index 0.
    source->willCreateElement(this, context, element, ParentType::None, 0);
    source->didCreateElement(this, context, element, node, ParentType::None, 0);
}

void DynamicTemplateLayer::layoutCCBNode(Node* node, TemplateElement* element) {
    if (auto* toggle = engine::cast<engine::ToggleMenuItem>(node)) {
        chainClickHandler(toggle, this, &DynamicTemplateLayer::radioClicked);
        return addRadioButton(toggle, 0);
    }
    if (auto* item = engine::cast<engine::SpriteMenuItem>(node)) {
        setClickHandler(item, nullptr, &DynamicTemplateLayer::handleAction);
        // The item carries its element along, since the handler above is set without one.
        return item->setPayload(TemplateNodeHolder::create(engine::cast<ClickableElement>(element), 0));
    }
    const auto* values = engine::cast<Dictionary>(node->getPayload());
    auto* label = engine::cast<engine::Label>(node);
    if (!values || !label)
        return;
    // A missing key gives -1, which fitLabel() ignores. With only AdjustToFitWidth at 200, the
    // call gets 200 and -1, and just the width is limited.
    const auto number = [values](const char* key) { return AbstractJsonParser::getDouble(values, key, -1); };
    fitLabel(label, number("AdjustToFitWidth"), number("AdjustToFitHeight"));
}

// ---- Timelines

void DynamicTemplateLayer::runDefaultAnimations() {
    // Later calls do nothing until reloadGUI() clears the flag.
    if (defaultAnimationsDone || !isBasedOnCCB())
        return;
    defaultAnimationsDone = true;
    for (const auto& node : defaultAnimationNodes)
        if (auto* manager = managerOf(node))
            manager->runAutoPlay();
}

void DynamicTemplateLayer::rewindAutoPlay() {
    if (!isBasedOnCCB())
        return;
    auto* content = getContentLayer();
    // The root must leave the list, or runDefaultAnimations() below would play it from the start
    // again after the jump. The other nodes still play.
    std::erase(defaultAnimationNodes, content);
    auto* manager = managerOf(content);
    int last = manager ? manager->getAutoPlayTimeline() : AnimationManager::noTimeline;
    if (last >= 0) {
        std::set<int> seen{last};
        // Follows the chain to its last timeline. With 0 leading to 1 and 1 to 2, which has no
        // next, last ends as 2. If 1 leads back to 0, the insert fails and last stays 1, so a
        // looping chain can't hang here.
        for (int next = last; (next = manager->getNextTimeline(next)) >= 0 && seen.insert(next).second;)
            last = next;
        // Jumping to the full duration shows the last timeline's final state.
        manager->jump(last, manager->getTimelineDuration(last));
    }
    runDefaultAnimations();
    defaultAnimationsDone = true;
}
