#pragma once

#include "Classes/Utils/Objects/Pointers.h"

namespace engine {
class LabelProtocol;
class Node;
}  // namespace engine

/// An object that is no node but can carry a decorator all the same: for classes that are engine objects too.
///
/// A decorator is an object that lives with the one it decorates and that others find from there. There is one at
/// most; a decorator that can be decorated itself carries the next.
class DecoratableObject {
public:
    virtual ~DecoratableObject() = default;

    engine::Object* getDecorator() const { return decorator; }
    void setDecorator(engine::Object* newDecorator) { decorator = newDecorator; }

    /// Decorates a node or a DecoratableObject. False, and a failed assertion, when it has another decorator already.
    static bool saveDecorator(engine::Object* object, engine::Object* decorator);

private:
    StrongPointer<engine::Object> decorator;
};

namespace DecoratorUtils {

/// The decorator of a node, which is its user object, or of a DecoratableObject. Other kinds are a failed assertion.
engine::Object* getDecorator(const engine::Object* object);
bool _saveDecorator(engine::Object* object, engine::Object* decorator);

/// What a node's text is written into: its outermost decorator that is a label, or itself. Null when neither is one.
engine::LabelProtocol* getFinalDecorator(engine::Node* node);

}  // namespace DecoratorUtils
