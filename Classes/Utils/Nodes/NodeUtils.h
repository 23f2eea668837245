#pragma once

#include <concepts>
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <limits>
#include <typeinfo>

#include "Classes/Utils/Nodes/LabelUtils.h"
#include "Classes/Utils/Objects/DelegatesForward.h"
#include "Engine/Base/Cast.h"
#include "Engine/Nodes/Node.h"

class BaseLayer;
class EditableTextFieldTTF;

/// Finds nodes in layouts and works on whole trees of them. Null nodes are nothing to work on.
class NodeUtils : public LabelUtils {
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

    /// The node that a screen's configuration names under "TagPaths".
    template <class T = engine::Node, class Configuration>
    static T* getLayoutNode(const char* name, const Configuration* configuration, const engine::Node* container,
                            const char* containerName = "RootNode") {
        return getLayoutNode<T>(name, configuration ? configuration->getTagPath(nullptr, "TagPaths", name) : nullptr,
                                container, containerName);
    }

    /// The first match in the whole tree, `root` included; parents come before their children.
    static engine::Node* findRecursively(engine::Node* root, const std::function<bool(engine::Node*)>& matches);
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
    /// Goes no further below a node that has no opacity.
    static void enableCascadeOpacityInTree(engine::Node* node, bool enable);
    /// Fades all that is below the node; from where it stands when `fromOpacity` is below 0.
    static void fadeAllChildren(engine::Node* parent, float duration, int fromOpacity, int toOpacity);

    // ---- Scales and places through ancestors; rotations don't count

    static constexpr int allLevels = std::numeric_limits<int>::max();

    /// The scales of the node times those of so many ancestors.
    static engine::Size extractNodeScale(const engine::Node* node, int levels);
    static engine::Size getWorldScale(const engine::Node* node) { return extractNodeScale(node, allLevels); }
    /// The position in the space of the ancestor so many levels up.
    static engine::Point extractNodePosition(const engine::Node* node, int levels);
    /// The rectangle on the screen that holds the node's content.
    static engine::Rect getWorldRect(const engine::Node* node) {
        return node->getNodeToWorldTransform().apply(engine::Rect({0, 0}, node->getContentSize()));
    }
    /// Takes the ancestors' distortion from the node.
    static void restoreProportions(engine::Node* node);

    // ---- Fitting the screen

    /// As high as the window and in its middle.
    static void adjustNodeToScreenHeight(engine::Node* node);
    /// As large as fits into the window.
    static void adjustNodeToScreenSize(engine::Node* node);
    /// How much larger than the layouts' own screen the window is.
    static float deviceScaleFactor();

    /// Shows a picture of the running scene's layer above the scene, until somebody removes it. Null without one.
    static engine::Sprite*
    freezeSceneSnapshot();  // in LayersFromNodes.cpp, as createTextField() and convertToBaseLayer()

    // ---- Replacing and adding nodes

    /// Hides the sprite behind a progress timer that shows it, under its tag.
    static engine::ProgressTimer* convertSpriteToProgressTimer(engine::Sprite* sourceSprite);
    /// Puts a field to type in where the label is. The button opens the keyboard.
    static EditableTextFieldTTF* createTextField(engine::Label* label, engine::Label* placeholder,
                                                 engine::MenuItem* button, engine::TextFieldDelegate* delegate);

    /// Puts a clipping layer with the node's children in its place, and under its tag.
    static BaseLayer* convertToBaseLayer(engine::Node* node, const engine::Rect& ignored);
    /// Colours the quarters of the node's content, and a frame of that width around them. Null for an empty node.
    static engine::Node* addScopingOverlay(engine::Node* node, float margin, std::uint8_t borderAlpha,
                                           std::uint8_t innerAlpha, int tag);
    static engine::Node* addScopingOverlay(engine::Node* node, float margin, int tag) {
        return addScopingOverlay(node, margin, 255, 64, tag);
    }

private:
    static engine::Array* createTagPath(std::initializer_list<int> tags);
    static engine::Node* findLayoutNode(const char* name, const engine::Array* tagPath, const engine::Node* container,
                                        const char* containerName);
    static void logFailedCast(const char* name, const std::type_info& expected);
};
