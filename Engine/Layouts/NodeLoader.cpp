/*
 * Takes a property that a layout names and sets it on a node. NodeLoader::setProperty asks the
 * table of plain setters first and the animated properties after that, and says false when neither
 * takes the name. The library maps class names to loaders and owns them; the shared one is built
 * on first use.
 */
#include "Engine/Layouts/NodeLoader.h"

#include "Engine/Base/String.h"
#include "Engine/Layouts/AnimatedProperty.h"
#include "Engine/Nodes/ColorProtocol.h"
#include "Engine/Nodes/Node.h"

namespace engine {

namespace {

const NodeProperty nodeProperties[] = {
    {"tag", setWith<&Node::setTag>},
    {"z", setWith<&Node::setZOrder>},
    {"size", [](Node* node, const LayoutProperty& value) { node->setContentSize(value.size()); }},
    {"anchor", [](Node* node, const LayoutProperty& value) { node->setAnchorPoint(value.point()); }},
    {"ignoreAnchor", setWith<&Node::setIgnoreAnchorPointForPosition>},
    {"payload",
     [](Node* node, const LayoutProperty& value) { node->setPayload(String::create(std::string(value.getValue()))); }},
    {"cascadeOpacity", setWith<&ColorProtocol::setCascadeOpacityEnabled>},
    {"cascadeColor", setWith<&ColorProtocol::setCascadeColorEnabled>},
    {"blend",
     [](Node* node, const LayoutProperty& value) {
         // A node without a blend function is passed over and the value isn't read, yet the
         // property counts as known, because setPropertyFrom returns true after the call.
         if (auto* blending = dynamic_cast<BlendProtocol*>(node))
             blending->setBlendFunction(value.blendFunction());
     }},
};

}  // namespace

Node* NodeLoader::createNode() const {
    return Node::create();
}

bool NodeLoader::setProperty(Node* node, const LayoutProperty& property) const {
    if (setPropertyFrom(nodeProperties, node, property))
        return true;
    const auto* animated = AnimatedProperty::find(property.getName());
    // An animated property that gets nothing from this node is as unknown to it as a name that
    // isn't there.
    if (!animated || !animated->get(*node))
        return false;
    animated->set(*node, animated->read(property));
    return true;
}

bool setPropertyFrom(std::span<const NodeProperty> table, Node* node, const LayoutProperty& property) {
    // The first entry with the name wins, so a later one with the same name would not be reached.
    for (const auto& known : table)
        if (property.is(known.name)) {
            known.set(node, property);
            return true;
        }
    return false;
}

NodeLoaderLibrary& NodeLoaderLibrary::shared() {
    static NodeLoaderLibrary library = [] {
        NodeLoaderLibrary made;
        made.addEngineLoaders();
        return made;
    }();
    return library;
}

void NodeLoaderLibrary::add(std::string_view className, std::unique_ptr<NodeLoader> loader) {
    // The former loader of this name is destroyed here, and with it what earlier pointers from
    // find lead to.
    loaders[std::string(className)] = std::move(loader);
}

const NodeLoader* NodeLoaderLibrary::find(std::string_view className) const {
    const auto known = loaders.find(className);
    return known == loaders.end() ? nullptr : known->second.get();
}

}  // namespace engine
