#pragma once

#include <concepts>
#include <functional>
#include <initializer_list>
#include <typeinfo>

#include "Classes/Utils/DelegatesForward.h"
#include "Engine/Base/Cast.h"
#include "Engine/Nodes/Node.h"

/// Finds nodes in layouts and works on whole trees of them. Null nodes are nothing to work on.
class NodeUtils {
public:
    // ---- Finding nodes

    /// Follows a tag path of the configuration, a tag for each level below `container`; -1 stands for the first
    /// untagged child. Null when a step is missing.
    static engine::Node* getChildByTagPath(const engine::Node* container, const engine::Array* tagPath);
    /// The same with the tags themselves, ended by -1: `getChildByTagPath(page, 5, 7, -1)`.
    template <std::same_as<int>... Tags>
    static engine::Node* getChildByTagPath(const engine::Node* container, int firstTag, Tags... furtherTags) {
        return getChildByTagPath(container, createTagPath({firstTag, furtherTags...}));
    }

    /// What a screen's lazy members find their nodes with. Whatever is missing is logged and gives null:
    /// `getLayoutNode<Sprite>("GlowSprite", tagPath, getContentNode(), "ContentNode")`.
    template <class T = engine::Node>
    static T* getLayoutNode(const char* name, const engine::Array* tagPath, const engine::Node* container,
                            const char* containerName) {
        engine::Node* node = findLayoutNode(name, tagPath, container, containerName);
        T* found = engine::cast<T>(node);
        if (node && !found)
            logFailedCast(name, typeid(T));
        return found;
    }

    /// The first node with the tag in the whole tree, `root` included.
    static engine::Node* getChildByUniqueTag(engine::Node* root, int tag);
    /// The child of a node that has exactly one.
    static engine::Node* getSingleChild(const engine::Node* node);

    // ---- Whole trees

    /// Calls `visit` with each node, parents first and the last child before its siblings. It answers whether to go
    /// on below the node.
    static void foreachRecursively(engine::Node* root, const std::function<bool(engine::Node*)>& visit);
    /// The same with a delegate, which clears the flag to leave out what is below the node.
    static void foreachRecursively(engine::Node* root, AbstractVoidDelegate<engine::Node*, bool*>* visit);
    /// False when there was no such child.
    static bool removeChildByTagAll(engine::Node* parent, int tag);

private:
    static engine::Array* createTagPath(std::initializer_list<int> tags);
    static engine::Node* findLayoutNode(const char* name, const engine::Array* tagPath, const engine::Node* container,
                                        const char* containerName);
    static void logFailedCast(const char* name, const std::type_info& expected);
};
