/*
 * Shows one page of hints at a time and lets the player leaf through them. A page is an index: the
 * child with that index is visible in each node that holds pages, and the others are hidden.
 * createGUI connects the buttons and shows the current page, and later changes go through
 * switchToPage, which also keeps the buttons in step.
 */
#include "Classes/Play/Popups/HintsPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Device/DeviceManager.h"

using engine::Node;
using engine::String;

bool HintsPopupLayer::init() {
    return init(engine::Array::create({String::create("Popups"), String::create("Hints")}));
}

template <class Visit>
void HintsPopupLayer::forEachPagesNode(Visit visit) const {
    // The order counts: without the hints no node is visited, and without the standard backgrounds
    // the wide ones are left out too.
    for (auto getNode : {&HintsPopupLayer::getHintsNode, &HintsPopupLayer::getStandartBackgroundsNode,
                         &HintsPopupLayer::getWideBackgroundsNode}) {
        Node* node = (this->*getNode)();
        if (!node)
            return;
        visit(node);
    }
}

void HintsPopupLayer::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    connect(getPrevPageBtn(), &HintsPopupLayer::onPreviousPageBtnClicked);
    connect(getNextPageBtn(), &HintsPopupLayer::onNextPageBtnClicked);
    connect(getCloseBtn(), &HintsPopupLayer::closeClicked);
    const auto* device = locator()->getDeviceManager();
    if (device->getDeviceInset())
        forEachPagesNode([scale = device->getDeviceGlobalScale()](Node* node) {
            // Multiplies the scale from the layout, so 0.5 with a device scale of 0.8 becomes 0.4.
            // Repeating it would shrink the pages again.
            node->setScale(node->getScaleX() * scale, node->getScaleY() * scale);
        });
    switchToPage(page);
}

int HintsPopupLayer::getPagesCount() const {
    // The hints alone decide how many pages there are; backgrounds don't add any.
    return getHintsNode() ? static_cast<int>(getHintsNode()->getChildrenCount()) : 0;
}

void HintsPopupLayer::switchToPage(int newPage) {
    const int count = getPagesCount();
    if (newPage < 0 || newPage >= count)
        return;
    page = newPage;
    forEachPagesNode([&](const Node* node) {
        // A node may have fewer children than there are pages, and then shows nothing for the last
        // ones.
        for (int i = 0; i < std::min(count, static_cast<int>(node->getChildrenCount())); ++i)
            static_cast<Node*>(node->getChildren()->objectAtIndex(i))->setVisible(i == page);
    });
    if (auto* button = getPrevPageBtn())
        button->setEnabled(page != 0);
    // With 4 pages the last index is 3, and 3 + 1 turns the button off.
    if (auto* button = getNextPageBtn())
        button->setEnabled(page + 1 != count);
}

void HintsPopupLayer::onPreviousPageBtnClicked(engine::Object*) {
    playClick();
    switchToPage(page - 1);
}

void HintsPopupLayer::onNextPageBtnClicked(engine::Object*) {
    playClick();
    switchToPage(page + 1);
}

void HintsPopupLayer::closeClicked(engine::Object* sender) {
    playClick();
    GUIConfigurablePopupLayer::closeClicked(sender);
}
