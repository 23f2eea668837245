#pragma once

#include <map>
#include <memory>
#include <span>
#include <string>
#include <string_view>

#include "Engine/Layouts/LayoutProperty.h"

namespace engine {

class Node;

/// Makes the nodes of one class and sets their properties as a layout has them.
class NodeLoader {
public:
    virtual ~NodeLoader() = default;

    virtual Node* createNode() const;
    /// False when the class has no such property. Overriders set their own ones and hand the others on to the
    /// base; what is no proper value throws.
    virtual bool setProperty(Node* node, const LayoutProperty& property) const;
    /// Runs after the last property, before the node gets its children and its parent.
    virtual void finishProperties(Node* /*node*/) const {}
};

/// The loaders by the class names that layouts use.
class NodeLoaderLibrary {
public:
    /// Has the engine's own node kinds from the start.
    static NodeLoaderLibrary& shared();

    /// Replaces the loader of that name.
    void add(std::string_view className, std::unique_ptr<NodeLoader> loader);
    /// Null for an unknown name.
    const NodeLoader* find(std::string_view className) const;

private:
    void addEngineLoaders();

    std::map<std::string, std::unique_ptr<NodeLoader>, std::less<>> loaders;
};

/// A property by name, for tables.
struct NodeProperty {
    std::string_view name;
    void (*set)(Node* node, const LayoutProperty& value);
};

bool setPropertyFrom(std::span<const NodeProperty> table, Node* node, const LayoutProperty& property);

// What a setter's argument is read as.
inline void readValue(const LayoutProperty& text, float& value) {
    value = text.number();
}
inline void readValue(const LayoutProperty& text, int& value) {
    value = text.integer();
}
inline void readValue(const LayoutProperty& text, std::uint8_t& value) {
    value = text.byte();
}
inline void readValue(const LayoutProperty& text, bool& value) {
    value = text.check();
}
inline void readValue(const LayoutProperty& text, Point& value) {
    value = text.point();
}
inline void readValue(const LayoutProperty& text, Size& value) {
    value = text.size();
}
inline void readValue(const LayoutProperty& text, Rect& value) {
    value = text.rect();
}
inline void readValue(const LayoutProperty& text, Insets& value) {
    const Rect sides = text.rect();
    value = {sides.origin.x, sides.origin.y, sides.size.width, sides.size.height};
}
inline void readValue(const LayoutProperty& text, Color3& value) {
    value = text.color();
}
inline void readValue(const LayoutProperty& text, std::string& value) {
    value = text.text();
}

template <class Class, class Value>
void callSetter(Node* node, const LayoutProperty& text, void (Class::*setter)(Value)) {
    std::remove_cvref_t<Value> value{};
    readValue(text, value);
    if (auto* object = dynamic_cast<Class*>(node))
        (object->*setter)(value);
}

/// The `set` of a NodeProperty that calls a setter: `{"stiffness", setWith<&CCIKLinkNode::setStiffness>}`.
template <auto setter>
void setWith(Node* node, const LayoutProperty& text) {
    callSetter(node, text, setter);
}

}  // namespace engine
