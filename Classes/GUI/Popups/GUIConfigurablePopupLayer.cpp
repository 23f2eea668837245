/*
 * Builds a popup from a configuration section and decides where it lies on the screen. An init()
 * variant sets the source, then initContent() makes the root node and runs the base init().
 * createGUI() later lays the section out and connects the close menu. On entering, the popup may
 * be tied to a node of its layout, and from then on setPosition() is ignored, so that animations
 * and later layout can't pull it away.
 */
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"

#include "Classes/GUI/Base/OptionalNode.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"

using engine::Array;
using engine::Node;
using engine::Point;
using engine::Size;

bool GUIConfigurablePopupLayer::init(Array* sectionPath, Point anchorPoint) {
    setSource(sectionPath, nullptr);
    return initContent(anchorPoint);
}

bool GUIConfigurablePopupLayer::init(QuellarGameConfiguration* gameConfiguration, Point anchorPoint) {
    setSource(nullptr, gameConfiguration);
    return initContent(anchorPoint);
}

bool GUIConfigurablePopupLayer::initContent(Point anchorPoint) {
    // The source is already set here and the root node precedes the base init(), so whatever that
    // calls finds both.
    createRootNode(this);
    if (!BasePopupLayer::init())
        return false;
    setAnchorPoint(anchorPoint);
    // The position has to refer to the anchor point, since popupPosition() and anchorToScreen()
    // both compute where that point goes.
    setIgnoreAnchorPointForPosition(false);
    return true;
}

bool GUIConfigurablePopupLayer::isTouchInterceptionOff() const {
    return lazyAssignmentFunc(touchInterceptionOff, this, &GUIConfigurablePopupLayer::lazyIsTouchInterceptionOff);
}

bool GUIConfigurablePopupLayer::lazyIsTouchInterceptionOff() const {
    // A section that says nothing about it leaves interception on. Subclasses can override this
    // function to decide without the section.
    return StringUtils::getBool(getConfiguration()->findString("IsTouchInterceptionOff"), false);
}

bool GUIConfigurablePopupLayer::isEmbedded() const {
    return lazyAssignmentFunc(embedded, this, &GUIConfigurablePopupLayer::lazyIsEmbedded);
}

bool GUIConfigurablePopupLayer::lazyIsEmbedded() const {
    return StringUtils::getBool(getConfiguration()->findString("IsEmbedded"), false);
}

Array* GUIConfigurablePopupLayer::getAtlasDescriptorTags() const {
    return copyAtlasDescriptorTags();
}

void GUIConfigurablePopupLayer::createGUI() {
    layOut(this, getAnchorPoint(), Fitting::Always);
    // A layout may do without a close menu, and then no button is connected here.
    if (isInLayout(getConfiguration(), "CloseMenu"))
        connectAll(getCloseMenu(), &GUIConfigurablePopupLayer::closeClicked);
    applySubNodeAnimations("AdjustedSubNodes", [](Node* node, const engine::String* description) {
        CCBUtils::adjustToAspectRatio(node, description, false, true);
    });
}

void GUIConfigurablePopupLayer::connect(engine::Targetable* button, engine::ObjectSelector pressed) {
    if (button)
        button->setTarget(this, pressed);
}

void GUIConfigurablePopupLayer::connectAll(const engine::Menu* menu, engine::ObjectSelector pressed) {
    // The list of children is dereferenced, so it is only asked for when there are some. A child
    // that isn't a menu item becomes null in the cast, and connect() skips it.
    if (menu && menu->getChildrenCount() > 0)
        for (auto* child : *menu->getChildren())
            connect(dynamic_cast<engine::MenuItem*>(child), pressed);
}

void GUIConfigurablePopupLayer::show(Node* node, bool visible) {
    if (node)
        node->setVisible(visible);
}

void GUIConfigurablePopupLayer::setText(engine::LabelProtocol* label, const std::string& text) {
    if (label)
        label->setString(text.c_str());
}

void GUIConfigurablePopupLayer::closeClicked(engine::Object*) {
    dismissSelf();
}

void GUIConfigurablePopupLayer::changeTouchPriority() {
    // With interception off the base never gets to change the priority.
    if (!isTouchInterceptionOff())
        BasePopupLayer::changeTouchPriority();
}

bool GUIConfigurablePopupLayer::attemptPresentationAnimation() {
    if (!isEmbedded())
        return BasePopupLayer::attemptPresentationAnimation();
    // An embedded popup goes straight to its place without the base's animation. If
    // anchorToScreen() has tied it already, this call changes nothing.
    setPosition(popupPosition());
    return false;
}

// In a window of 1000 by 600 an anchor point of (0.5, 0.5) gives (500, 300), and (0, 1) gives (0,
// 600), which puts the popup's top left corner into that of the screen.
Point GUIConfigurablePopupLayer::popupPosition() const {
    const Size window = engine::Director::sharedDirector()->getWinSize();
    return {window.width * getAnchorPoint().x, window.height * getAnchorPoint().y};
}

void GUIConfigurablePopupLayer::onEnter() {
    BasePopupLayer::onEnter();
    anchorToScreen();
}

void GUIConfigurablePopupLayer::onEnterTransitionDidFinish() {
    BasePopupLayer::onEnterTransitionDidFinish();
    // A popup that merely comes back on stage doesn't start its timelines again.
    if (!isBackOnStage())
        runSubNodeTimelines();
}

void GUIConfigurablePopupLayer::setPosition(Point position) {
    if (!anchored)
        BasePopupLayer::setPosition(position);
}

// Runs at each onEnter(). Without a path, a node or a size to divide by, it returns early and the
// popup can still be moved.
void GUIConfigurablePopupLayer::anchorToScreen() {
    const auto* text = getConfiguration()->findString("TagPaths", "AnchorNode");
    const auto* tagPath = text ? StringUtils::stringToTagPath(text) : nullptr;
    const Node* root = getRootNode();
    const Node* anchor = tagPath && root ? NodeUtils::getChildByTagPath(root, tagPath) : nullptr;
    const Size size = getContentSize();
    if (!anchor || size.width <= 0 || size.height <= 0)
        return;

    const int levels = static_cast<int>(tagPath->count());
    const Size layout = root->getContentSize();
    const Size window = engine::Director::sharedDirector()->getWinSize();
    // As far from the middle of the screen as in a layout of the screen's proportions.
    const Point fromMiddle =
        NodeUtils::extractNodePosition(anchor, levels - 1) - Point{layout.width / 2, layout.height / 2};
    // The height alone sets the scale, for both axes. With a layout of 1000 by 500 and a window of
    // 2400 by 1000 it is 2, so a node at (900, 450), which is (400, 200) from the middle, goes to
    // (1200 + 800, 500 + 400) = (2000, 900).
    const float points = window.height / layout.height;
    const Point place{window.width / 2 + fromMiddle.x * points, window.height / 2 + fromMiddle.y * points};

    // One level further up than before, so the point is measured in the popup itself. Divided by
    // the popup's size it becomes the anchor point: (300, 100) in 600 by 400 gives (0.5, 0.25).
    const Point own = NodeUtils::extractNodePosition(anchor, levels);
    // Lifted for a moment, because setPosition() would otherwise ignore the new place when the
    // popup enters a second time.
    anchored = false;
    setAnchorPoint(own.x / size.width, own.y / size.height);
    setPosition(place);
    anchored = true;
}
