/*
 * Builds an item from its layout file: the layout becomes a child of the item, and both take the
 * size of the layout's last child, the root node. loadGUI() comes last, when the nodes and sizes
 * it may use are in place.
 */
#include "Classes/GUI/Base/GUIConfigurableItem.h"

#include "Classes/GUI/Widgets/CCBLayer.h"

bool GUIConfigurableItem::init() {
    if (!Layer::init())
        return false;
    auto* layout = CCBLayer::create(getInterfaceFileName(), nullptr, true);
    if (!layout || layout->getChildrenCount() == 0)
        return false;
    rootNode = static_cast<engine::Node*>(layout->getChildren()->lastObject());
    layout->setContentSize(rootNode->getContentSize());
    setContentSize(rootNode->getContentSize());
    addChild(layout);
    loadGUI();
    return true;
}

engine::String* GUIConfigurableItem::getInterfaceFileName() const {
    return getConfiguration() ? getConfiguration()->findString("InterfaceFileName") : nullptr;
}

CCBLayer* GUIConfigurableItem::getMainLayer() const {
    // The root node is still a direct child of the layout that init() made, so its parent is that
    // layer; moving the node elsewhere would break the cast.
    return rootNode ? static_cast<CCBLayer*>(rootNode->getParent()) : nullptr;
}

void GUIConfigurableItem::show(engine::Node* node, bool visible) {
    if (node)
        node->setVisible(visible);
}
