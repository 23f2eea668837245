#pragma once

#include <type_traits>

#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Objects/Lazy.h"
#include "Classes/Utils/Objects/Pointers.h"

/// A node of the layout that the class finds on its first use, by the tag path at "TagPaths" and the name in its
/// configuration: `LAZY_NODE(engine::Menu, CloseMenu)` declares getCloseMenu(), and lazyCloseMenu() to override.
///
/// What is missing is logged once and null from then on. The node is not held. The class has getConfiguration() and
/// getRootNode().
#define LAZY_NODE(Type, Name) LAZY_NODE_IN(RootNode, Type, Name)

/// The same for a node whose path begins at another one: `LAZY_NODE_IN(LevelNode, engine::Label, LevelLabel)`.
#define LAZY_NODE_IN(Container, Type, Name) LAZY_NODE_AT(Container, Type, Name, getConfiguration())

/// The same with a tag path, or another configuration that has it at "TagPaths" and the name.
#define LAZY_NODE_AT(Container, Type, Name, tagPath)                                                     \
    Type* get##Name() const {                                                                            \
        return lazyAssignmentFunc(found##Name, this, &std::remove_cvref_t<decltype(*this)>::lazy##Name); \
    }                                                                                                    \
    virtual Type* lazy##Name() const {                                                                   \
        return NodeUtils::getLayoutNode<Type>(#Name, tagPath, get##Container(), #Container);             \
    }                                                                                                    \
                                                                                                         \
private:                                                                                                 \
    LazyWrapper<WeakPointer<Type>> found##Name;                                                          \
                                                                                                         \
public:
