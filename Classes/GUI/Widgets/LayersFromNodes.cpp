// Those of the helpers for nodes that make layers and text fields.

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/Widgets/EditableTextFieldTTF.h"
#include "Classes/GUI/Widgets/TextFieldController.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Base/Assertion.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Nodes/Sprite.h"

using namespace engine;

// Puts a picture of the running scene's first layer over the screen and answers it, or null if
// there is no scene, layer or picture. It hangs on the director's root and not on the scene, and
// nothing here takes it down again.
Sprite* NodeUtils::freezeSceneSnapshot() {
    auto* director = Director::sharedDirector();
    const Node* scene = director->getRunningScene();
    auto* layer = scene ? scene->getChildren()->at<BaseLayer>(0) : nullptr;
    Sprite* snapshot = layer ? layer->makeSnapshot() : nullptr;
    if (!snapshot)
        return nullptr;
    const Size scale = getWorldScale(layer);
    const Size& size = layer->getContentSize();
    // In world units and 2 smaller each way: a layer of 400 by 300 at scale 2 gives 798 by 598.
    snapshot->setSizeScaled(size.width * scale.width - 2, size.height * scale.height - 2);
    snapshot->setAnchorPoint(0.5f, 0.5f);
    snapshot->setPosition(director->getWinSize().width / 2, director->getWinSize().height / 2);
    director->addRootNodeChild(snapshot, RootNodeLevelFade);
    return snapshot;
}

// A label's visible colour is its fill multiplied by its tint, channel by channel: 200 with 128
// gives 100, and a tint of 255 leaves the fill as it is.
static Color3 textColorOf(const Label* label) {
    const Color3 fill = label->getFillColor(), tint = label->getColor();
    const auto mix = [](int one, int other) { return static_cast<std::uint8_t>(one * other / 255); };
    return {mix(fill.red, tint.red), mix(fill.green, tint.green), mix(fill.blue, tint.blue)};
}

// Takes the look of the label as it is now; later changes to the label don't reach the field. Both
// labels are hidden and stay in the tree. The label needs a parent, because the field becomes its
// sibling.
EditableTextFieldTTF* NodeUtils::createTextField(Label* label, Label* placeholder, MenuItem* button,
                                                 TextFieldDelegate* delegate) {
    if (!label || !placeholder || !label->getParent())
        return nullptr;
    auto* field =
        EditableTextFieldTTF::create(placeholder->getString(), label->getDimensions(), label->getHorizontalAlignment(),
                                     label->getFontName(), label->getFontSize());
    field->setVerticalAlignment(label->getVerticalAlignment());
    field->setPosition(label->getPosition());
    field->setAnchorPoint(label->getAnchorPoint());
    field->setPlaceholderColor(textColorOf(placeholder));
    field->setTextColor(textColorOf(label));
    label->getParent()->addChild(field);
    label->setVisible(false);
    placeholder->setVisible(false);
    TextFieldController::create(field, button, delegate);  // the field keeps it
    return field;
}

// Replaces a plain node by a layer with the same geometry, tag and children, and answers a node
// that is such a layer already unchanged. The rectangle is not used. After a conversion, callers
// must go on with the answer, as the node has left the tree.
BaseLayer* NodeUtils::convertToBaseLayer(Node* node, const Rect&) {
    Node* parent = node ? node->getParent() : nullptr;
    if (!parent) {
        REPORT_ASSERTION("sourceSprite and its parent may not be NULL");
        return nullptr;
    }
    if (auto* layer = cast<BaseLayer>(node))
        return layer;

    auto* layer = BaseLayer::create();
    layer->setPosition(node->getPosition());
    layer->setContentSize(node->getContentSize());
    layer->setScale(node->getScaleX(), node->getScaleY());
    layer->setTag(node->getTag());
    layer->setAnchorPoint(node->getAnchorPoint());
    layer->setIgnoreAnchorPointForPosition(node->isIgnoreAnchorPointForPosition());
    layer->setClipsToBounds(true);
    for (Node* child : node->getChildren()->all<Node>()) {
        node->removeChild(child, false);
        layer->addChild(child, child->getZOrder(), child->getTag());
    }
    parent->sortAllChildren();
    int order = 0;
    // Gives the siblings distinct orders that follow their present sequence. If A, the node and B
    // all had 0, they get 1, 2 and 3, and the layer added with 2 lands between A and B. With equal
    // orders it could end up above B.
    for (Node* sibling : parent->getChildren()->all<Node>())
        parent->reorderChild(sibling, ++order);
    parent->addChild(layer, node->getZOrder(), layer->getTag());
    // Comes after the layer has read the node's order, since the removal may free the node.
    parent->removeChild(node);
    parent->sortAllChildren();
    return layer;
}
