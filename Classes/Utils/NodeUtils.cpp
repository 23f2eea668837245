/*
 * Searches node trees by tag and walks over them. A tag path is an array with one element for each
 * level, either texts from the configuration or Integers made by createTagPath, and readTag takes
 * both. getLayoutNode goes through findLayoutNode, which logs a missing path, container or node,
 * and then logs a failed cast itself, so one lookup gives at most one such line.
 */
#include "Classes/Utils/NodeUtils.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>
#include <string>
#include <string_view>

#include "Classes/Utils/Delegates.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Assertion.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"
#include "Engine/Base/Values.h"

using namespace engine;

namespace {

int readTag(const Object* element) {
    if (const auto* text = cast<const String>(element))
        return text->intValue();
    const auto* number = cast<const Integer>(element);
    // An element that is neither text nor Integer counts as tag 0.
    return number ? static_cast<int>(number->getValue()) : 0;
}

/// The texts of a tag path as the configuration has them: "3,5,-1".
std::string describeTagPath(const Array* tagPath) {
    std::string joined;
    for (const Object* element : *tagPath) {
        const auto* text = cast<const String>(element);
        // Stops at the first element that isn't a text, so a path of Integers is shown as "~",
        // like an empty one.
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
    Node* found = nullptr;
    for (const Object* element : *tagPath) {
        // The first step starts at the container, each later one at the node just found. An empty
        // path takes no step and gives null.
        found = (found ? found : container)->getChildByTag(readTag(element));
        if (!found)
            return nullptr;
    }
    return found;
}

Array* NodeUtils::createTagPath(std::initializer_list<int> tags) {
    auto* tagPath = Array::create();
    for (const int tag : tags) {
        // -1 ends the path except in first place, where it is a tag to look for: 5, 7, -1 gives
        // [5, 7], while -1 alone gives [-1].
        if (tag == Node::noTag && !tagPath->isEmpty())
            break;
        tagPath->addObject(Integer::create(tag));
    }
    return tagPath;
}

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
    // __cxa_demangle allocates the name with malloc, so it has to go back through free.
    const std::unique_ptr<char, decltype(&std::free)> fullName(
        abi::__cxa_demangle(expected.name(), nullptr, nullptr, nullptr), std::free);
    const std::string_view type = fullName ? fullName.get() : expected.name();
    // Drops the namespaces: "engine::Sprite" becomes "Sprite". Without a colon rfind gives npos,
    // and adding 1 wraps to 0, which keeps the whole name. The rest still ends in the zero of the
    // full text, as %s needs.
    log("&&&>>> casting '%s' to '%s' returned NULL!", name, type.substr(type.rfind(':') + 1).data());
}

Node* NodeUtils::getChildByUniqueTag(Node* root, int tag) {
    if (!root) {
        REPORT_ASSERTION("Given node mustn't be null");
        return nullptr;
    }
    // Any number of nodes can be untagged, so this value can't single one out.
    if (tag == Node::noTag)
        return nullptr;
    if (root->getTag() == tag)
        return root;
    // Searches each child's whole subtree before the next child, so a deep match under the first
    // child wins over the second child itself.
    for (Object* child : *root->getChildren())
        if (Node* found = getChildByUniqueTag(static_cast<Node*>(child), tag))
            return found;
    return nullptr;
}

Node* NodeUtils::getSingleChild(const Node* node) {
    return node && node->getChildrenCount() == 1 ? node->getChildren()->at<Node>(0) : nullptr;
}

// ---- Whole trees

void NodeUtils::foreachRecursively(Node* root, const std::function<bool(Node*)>& visit) {
    // A stack in place of recursion: nodes are taken from the end, which is why the last child
    // comes first.
    auto* waiting = Array::create();
    waiting->addObject(root);
    while (!waiting->isEmpty()) {
        // Held strongly before it leaves the list, so that the node outlives the visit even if
        // `visit` takes it out of the tree.
        const StrongPointer<Node> node = static_cast<Node*>(waiting->lastObject());
        waiting->removeLastObject();
        // Children are read after the visit, so those it adds are walked too and those it removes
        // are not.
        if (visit(node))
            waiting->addObjectsFromArray(node->getChildren());
    }
}

void NodeUtils::foreachRecursively(Node* root, AbstractVoidDelegate<Node*, bool*>* visit) {
    foreachRecursively(root, [visit](Node* node) {
        // Set anew for each node, so a delegate that leaves the flag alone goes on below.
        bool descend = true;
        visit->execute(node, &descend);
        return descend;
    });
}

bool NodeUtils::removeChildByTagAll(Node* parent, int tag) {
    bool removed = false;
    // Looks afresh after each removal until no direct child has the tag. Deeper nodes are not
    // searched.
    while (Node* child = parent ? parent->getChildByTag(tag) : nullptr) {
        parent->removeChild(child);
        removed = true;
    }
    return removed;
}
