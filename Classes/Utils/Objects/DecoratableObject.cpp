/*
 * Attaches decorators to objects and finds them again. A node keeps its decorator as user object,
 * a DecoratableObject in its own field; other kinds are reported and refused. Decorators that are
 * decoratable themselves form a chain, which getFinalDecorator() follows.
 */
#include "Classes/Utils/Objects/DecoratableObject.h"

#include "Engine/Nodes/Node.h"
#include "Engine/Text/LabelProtocol.h"

bool DecoratableObject::saveDecorator(engine::Object* object, engine::Object* decorator) {
    if (!decorator)
        return REPORT_ASSERTION("decorator may not be NULL!"), false;
    return DecoratorUtils::_saveDecorator(object, decorator);
}

engine::Object* DecoratorUtils::getDecorator(const engine::Object* object) {
    // The node is asked first, as in _saveDecorator(), so an object of both kinds is read where it
    // was written.
    if (const auto* node = engine::cast<const engine::Node>(object))
        return node->getUserObject();
    if (const auto* decoratable = engine::cast<const DecoratableObject>(object))
        return decoratable->getDecorator();
    REPORT_ASSERTION("The decorated object is neither a node nor a DecoratableObject!");
    return nullptr;
}

bool DecoratorUtils::_saveDecorator(engine::Object* object, engine::Object* decorator) {
    if (!object)
        return REPORT_ASSERTION("decoratable may not be NULL!"), false;
    auto* node = engine::cast<engine::Node>(object);
    auto* decoratable = engine::cast<DecoratableObject>(object);
    if (!node && !decoratable)
        return REPORT_ASSERTION("The object to decorate is neither a node nor a DecoratableObject!"), false;
    // Saving the same decorator again succeeds, but a different one never replaces it. Null
    // doesn't either: it only passes when nothing is set.
    const engine::Object* present = getDecorator(object);
    if (present && present != decorator)
        return REPORT_ASSERTION(node ? "decoratableNode may not have userObject!"
                                     : "decoratableObj may not have decorator!"),
               false;
    if (node)
        node->setUserObject(decorator);
    else
        decoratable->setDecorator(decorator);
    return true;
}

engine::LabelProtocol* DecoratorUtils::getFinalDecorator(engine::Node* node) {
    auto* found = engine::cast<engine::LabelProtocol>(node);
    engine::Object* decorator = node ? node->getUserObject() : nullptr;
    // Each label found replaces the one before, so a node with decorator A, which has decorator B,
    // gives B. The walk ends at the first link that is no label, and the chain must not lead back
    // into itself.
    while (auto* label = engine::cast<engine::LabelProtocol>(decorator)) {
        found = label;
        const auto* decoratable = engine::cast<DecoratableObject>(decorator);
        decorator = decoratable ? decoratable->getDecorator() : nullptr;
    }
    return found;
}
