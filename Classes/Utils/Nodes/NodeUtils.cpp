/*
 * Helpers for working on a tree of nodes: finding nodes by tag or predicate, visiting or fading
 * whole subtrees, combining scales and positions through ancestors, fitting a node to the window,
 * and adding or replacing nodes. The searches rest on two walks, a recursive one that stops at the
 * first match and one with its own stack that lets the visitor decide whether to go deeper.
 * Nothing is stored between calls; results are read from or written to the nodes themselves.
 */
#include "Classes/Utils/Nodes/NodeUtils.h"

#include <cxxabi.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <memory>
#include <string>
#include <string_view>

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Assertion.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"
#include "Engine/Base/Values.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/ProgressTimer.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

using namespace engine;

namespace {

// Tags may come as text or as numbers; anything else reads as 0.
int readTag(const Object* element) {
    if (const auto* text = cast<const String>(element))
        return text->intValue();
    const auto* number = cast<const Integer>(element);
    return number ? static_cast<int>(number->getValue()) : 0;
}

/// The texts of a tag path as the configuration has them: "3,5,-1".
std::string describeTagPath(const Array* tagPath) {
    std::string joined;
    for (const Object* element : *tagPath) {
        const auto* text = cast<const String>(element);
        // Stops at the first element that isn't a text, so a path of numbers is described as "~".
        if (!text)
            break;
        joined.append(joined.empty() ? "" : ",").append(text->getText());
    }
    return joined.empty() ? "~" : joined;
}

}  // namespace

// ---- Finding nodes

Node* NodeUtils::getChildByTagPath(const Node* container, const Array* tagPath) {
    if (!container) {
        REPORT_ASSERTION("Given node mustn't be null");
        return nullptr;
    }
    if (!tagPath)
        return nullptr;
    // Null means that the search is still at the container. An empty path therefore gives null,
    // not the container.
    Node* found = nullptr;
    for (const Object* element : *tagPath) {
        found = (found ? found : container)->getChildByTag(readTag(element));
        if (!found) {
            // A path made of numbers fails silently, so callers can use one to probe for a node.
            if (cast<const String>(element))  // of a configuration
                log("No node has the tag path %s", describeTagPath(tagPath).c_str());
            return nullptr;
        }
    }
    return found;
}

Array* NodeUtils::createTagPath(std::initializer_list<int> tags) {
    auto* tagPath = Array::create();
    for (const int tag : tags) {
        // The marker for no tag ends the list: 3, 5, noTag, 7 gives the path 3, 5. As the first
        // tag it is kept, so that the path isn't empty.
        if (tag == Node::noTag && !tagPath->isEmpty())
            break;
        tagPath->addObject(Integer::create(tag));
    }
    return tagPath;
}

// Each step that can fail has its own message, so the log tells a missing path from a missing
// container or node. A path of texts that leads nowhere is logged twice, here and in the search
// itself.
Node* NodeUtils::findLayoutNode(const char* name, const Array* tagPath, const Node* container,
                                const char* containerName) {
    if (!tagPath) {
        log("&&&>>> Extracting Tag Path for '%s' Failed!", name);
        return nullptr;
    }
    if (!container) {
        log("&&&>>> get%s() returned NULL!", containerName);
        return nullptr;
    }
    Node* found = getChildByTagPath(container, tagPath);
    if (!found)
        log("&&&>>> getChildByTagPath(%s) in '%s' returned NULL!", describeTagPath(tagPath).c_str(), containerName);
    return found;
}

void NodeUtils::logFailedCast(const char* name, const std::type_info& expected) {
    // The demangler allocates its result with malloc, so it has to be released with free. If it
    // fails, the mangled name is logged instead.
    const std::unique_ptr<char, decltype(&std::free)> fullName(
        abi::__cxa_demangle(expected.name(), nullptr, nullptr, nullptr), std::free);
    const std::string_view type = fullName ? fullName.get() : expected.name();
    // Cuts off the namespaces: "engine::Sprite" becomes "Sprite". Without a colon, npos + 1 is 0
    // and the whole name stays. The view reaches to the end of its string, so its data is still
    // terminated by a null.
    log("&&&>>> casting '%s' to '%s' returned NULL!", name, type.substr(type.rfind(':') + 1).data());
}

// Goes depth first, a node before its children and the children in order, and the root itself can
// match. A null root gives null.
Node* NodeUtils::findRecursively(Node* root, const std::function<bool(Node*)>& matches) {
    if (!root || matches(root))
        return root;
    for (Object* child : *root->getChildren())
        if (Node* found = findRecursively(static_cast<Node*>(child), matches))
            return found;
    return nullptr;
}

Node* NodeUtils::getChildByUniqueTag(Node* root, int tag) {
    if (!root)
        REPORT_ASSERTION("Given node mustn't be null");
    // Nodes without a tag would all match this value, and the first of them would be returned.
    if (tag == Node::noTag)
        return nullptr;
    return findRecursively(root, [tag](const Node* node) { return node->getTag() == tag; });
}

Node* NodeUtils::getSingleChild(const Node* node) {
    // Null both when there are no children and when there are several, so that a choice is never
    // made silently.
    return node && node->getChildrenCount() == 1 ? node->getChildren()->at<Node>(0) : nullptr;
}

// ---- Whole trees

void NodeUtils::foreachRecursively(Node* root, const std::function<bool(Node*)>& visit) {
    auto* waiting = Array::create();
    waiting->addObject(root);
    while (!waiting->isEmpty()) {
        // Keeps the node alive during the visit, which may remove it from its parent, once the
        // array has let go of it. The last one is taken first: for a root with children A and B
        // the order is root, B, what is in B, then A.
        const StrongPointer<Node> node = static_cast<Node*>(waiting->lastObject());
        waiting->removeLastObject();
        // The children are read after the visit, so those that the visitor adds to this node are
        // visited too.
        if (visit(node))
            waiting->addObjectsFromArray(node->getChildren());
    }
}

void NodeUtils::foreachRecursively(Node* root, AbstractVoidDelegate<Node*, bool*>* visit) {
    foreachRecursively(root, [visit](Node* node) {
        // A visitor that doesn't write to the flag lets the walk go on into the children.
        bool descend = true;
        visit->execute(node, &descend);
        return descend;
    });
}

bool NodeUtils::removeChildByTagAll(Node* parent, int tag) {
    bool removed = false;
    // Looks again after each removal, since several children can share the tag. A null parent
    // counts as nothing removed.
    while (Node* child = parent ? parent->getChildByTag(tag) : nullptr) {
        parent->removeChild(child);
        removed = true;
    }
    return removed;
}

void NodeUtils::enableCascadeOpacityInTree(Node* node, bool enable) {
    foreachRecursively(node, [enable](Node* one) {
        auto* colored = cast<ColorProtocol>(one);
        if (colored)
            colored->setCascadeOpacityEnabled(enable);
        // A node without colour support ends the descent, so colourable nodes beneath it keep
        // their setting.
        return colored != nullptr;
    });
}

/// A plain node or layer: it has no look of its own, and hands its opacity on to what is in it.
static bool onlyHoldsOthers(const Node* node) {
    const auto* colored = cast<const ColorProtocol>(node);
    // A container without children doesn't count, so an empty layer is faded itself.
    return colored && colored->isCascadeOpacityEnabled() && !node->getChildren()->isEmpty() &&
           !cast<const Sprite>(node) && !cast<const Label>(node);
}

/// What holds others stays as it is: each of them fades by itself, and may come back alone.
void NodeUtils::fadeAllChildren(Node* parent, float duration, int fromOpacity, int toOpacity) {
    if (!parent)
        return log("NodeUtils::FadeAllChildren parent is NULL");
    for (Node* child : parent->getChildren()->all<Node>()) {
        if (auto* colored = onlyHoldsOthers(child) ? nullptr : cast<ColorProtocol>(child)) {
            // A negative start leaves the current opacity as the beginning of the fade. Other
            // values have to lie within 0 to 255, as the cast wraps: 256 would become 0.
            if (fromOpacity >= 0)
                colored->setOpacity(static_cast<std::uint8_t>(fromOpacity));
            // With equal values the opacity set above is already the final one, and no action is
            // needed.
            if (fromOpacity != toOpacity)
                child->runAction(FadeTo::create(duration, static_cast<std::uint8_t>(toOpacity)));
        }
        // Goes on below every child, faded or not. The parent first passed in is never faded
        // itself.
        fadeAllChildren(child, duration, fromOpacity, toOpacity);
    }
}

// ---- Scales and places through ancestors

Size NodeUtils::extractNodeScale(const Node* node, int levels) {
    Size scale{1, 1};
    // `levels` counts the ancestors to include: 0 takes the node alone, 1 its parent too. A scale
    // of 0.5 in a parent scaled by 2 gives 1 at one level. A null node or negative levels give 1
    // by 1.
    for (; node && levels >= 0; node = node->getParent(), --levels)
        scale = {scale.width * node->getScaleX(), scale.height * node->getScaleY()};
    return scale;
}

Point NodeUtils::extractNodePosition(const Node* node, int levels) {
    if (!node)
        return {};
    Point position = node->getPosition();
    for (const Node* above = node->getParent(); above && levels > 0; above = above->getParent(), --levels) {
        // A parent that respects its anchor point has its origin that far away from its position;
        // one that ignores it has none to subtract.
        if (!above->isIgnoreAnchorPointForPosition())
            position -= above->getAnchorPointInPoints();
        // Turns a place within this ancestor into one within the next. For x = 10 with an anchor
        // at 4, a scale of 2 and a position of 100 that is 100 + (10 - 4) * 2 = 112. Rotation is
        // not taken into account.
        position = above->getPosition() + Point{position.x * above->getScaleX(), position.y * above->getScaleY()};
    }
    return position;
}

void NodeUtils::restoreProportions(Node* node) {
    const Size above = node ? getWorldScale(node->getParent()) : Size{};
    // Undoes uneven scaling by the ancestors, with the height as the measure: if they scale by 2
    // across and 1 up, a scale of 1 becomes 0.5 across. The check covers a null node and avoids
    // dividing by zero.
    if (above.width != 0)
        node->setScaleX(node->getScaleX() * above.height / above.width);
}

// ---- Fitting the screen

namespace {

/// Enlarges the node by what `choose` makes of the factors that fill the window's width and height.
template <class Choose>
void adjustToWindow(Node* node, Choose choose) {
    if (!node)
        return;
    const Size window = Director::sharedDirector()->getWinSize();
    const Size above = NodeUtils::getWorldScale(node->getParent());
    const Size& content = node->getContentSize();
    // The ancestors' scale is divided out because it applies to the node as well: a window 1024
    // wide, ancestors at 2 and a content width of 256 give a factor of 2.
    const float factor = choose(Size{window.width / above.width / content.width,  //
                                     window.height / above.height / content.height});
    // A content size or ancestor scale of 0 makes the quotient infinite or not a number, and the
    // node is then left untouched.
    if (!std::isfinite(factor))
        return;  // the node has no size to fit
    node->setScale(node->getScaleX() * factor, node->getScaleY() * factor);
    node->setAnchorPoint(0.5f, 0.5f);
    node->setPosition(window.width / 2, window.height / 2);
}

}  // namespace

// The width follows by the same factor, so it may end up narrower or wider than the window.
void NodeUtils::adjustNodeToScreenHeight(Node* node) {
    adjustToWindow(node, [](Size factors) { return factors.height; });
}

void NodeUtils::adjustNodeToScreenSize(Node* node) {
    adjustToWindow(node, [](Size factors) {
        log("SIZE>>: %f %f", factors.width, factors.height);
        // The smaller factor lets both sides fit: of 1.5 and 1.2 it is 1.2, which leaves room
        // across.
        return std::min(factors.width, factors.height);
    });
}

float NodeUtils::deviceScaleFactor() {
    const bool tablet = locator()->getDeviceTypeRulePolicy()->isTablet();
    // Relative to a design height that depends on the kind of device: a window 960 high gives 1.5
    // on a phone and 1.25 on a tablet.
    return Director::sharedDirector()->getWinSize().height / (tablet ? 768 : 640);
}

// ---- Replacing and adding nodes

ProgressTimer* NodeUtils::convertSpriteToProgressTimer(Sprite* sourceSprite) {
    Node* parent = sourceSprite ? sourceSprite->getParent() : nullptr;
    if (!parent) {
        REPORT_ASSERTION("sourceSprite and its parent may not be NULL");
        return nullptr;
    }
    auto* timer = ProgressTimer::create(sourceSprite);
    timer->setAnchorPoint(sourceSprite->getAnchorPoint());
    timer->setPosition(sourceSprite->getPosition());
    timer->setSizeScaled(sourceSprite->getSizeScaled());
    timer->setIgnoreAnchorPointForPosition(sourceSprite->isIgnoreAnchorPointForPosition());
    timer->setRotationX(sourceSprite->getRotationX());
    timer->setRotationY(sourceSprite->getRotationY());
    // The timer takes over the sprite's tag and order among its siblings, so a search by the old
    // tag now finds the timer.
    parent->addChild(timer, sourceSprite->getZOrder(), sourceSprite->getTag());
    // The sprite stays in the parent, hidden. Its tag is cleared only after the timer got it,
    // since two children would otherwise share it.
    sourceSprite->setVisible(false);
    sourceSprite->setTag(0);
    return timer;
}

Node* NodeUtils::addScopingOverlay(Node* node, float margin, std::uint8_t borderAlpha, std::uint8_t innerAlpha,
                                   int tag) {
    const Size size = node ? node->getContentSize() : Size{};
    // A null node arrives here with an empty size too, and gets no overlay.
    if (size.width == 0 || size.height == 0)
        return nullptr;
    auto* overlay = Node::create();
    overlay->setIgnoreAnchorPointForPosition(false);
    // The highest possible order puts the overlay above the node's other children.
    node->addChild(overlay, std::numeric_limits<int>::max(), tag);

    const Point middle{size.width / 2, size.height / 2};
    // The border needs more than the margin on each side of the middle, or the quarters would have
    // no room. At 100 by 60 a margin of 10 fits and leaves quarters of 40 by 20; a margin of 30
    // doesn't, so the quarters are 50 by 30 and cover the whole node.
    const bool hasBorder = middle.x > margin && middle.y > margin;
    const float border = hasBorder ? margin : 0;
    const Point end{size.width - border, size.height - border};
    const Size quarter{middle.x - border, middle.y - border};
    const Size corner{border, border}, row{quarter.width, border}, column{border, quarter.height};
    constexpr Color3 red{255, 0, 0}, green{0, 255, 0}, blue{0, 0, 255}, magenta{255, 0, 255};
    const auto add = [overlay](Point origin, const Size& piece, Color3 color, std::uint8_t alpha) {
        auto* layer = ColorLayer::create({color, alpha}, piece);
        // Together with the anchor at 0, 0 this makes `origin` the corner from which the piece
        // extends.
        layer->setIgnoreAnchorPointForPosition(false);
        layer->setAnchorPoint(0, 0);
        layer->setPosition(origin);
        overlay->addChild(layer);
    };
    add({border, border}, quarter, blue, innerAlpha);
    add({middle.x, border}, quarter, green, innerAlpha);
    add({border, middle.y}, quarter, green, innerAlpha);
    add(middle, quarter, red, innerAlpha);
    if (!hasBorder)
        return overlay;
    // Each corner has a colour of its own, so a mirrored or turned node can be told from an
    // upright one.
    add({0, 0}, corner, colors::black, borderAlpha);
    add({end.x, 0}, corner, magenta, borderAlpha);
    add({0, end.y}, corner, green, borderAlpha);
    add(end, corner, colors::white, borderAlpha);
    // Each edge consists of two pieces that meet at the middle, blue and then red. For 100 by 60
    // with a margin of 10 the rows lie at 0 and 50 and go from 10 to 50 and from 50 to 90, which
    // leaves the corners free.
    for (const float y : {0.0f, end.y}) {
        add({border, y}, row, blue, borderAlpha);
        add({middle.x, y}, row, red, borderAlpha);
    }
    for (const float x : {0.0f, end.x}) {
        add({x, border}, column, blue, borderAlpha);
        add({x, middle.y}, column, red, borderAlpha);
    }
    return overlay;
}
