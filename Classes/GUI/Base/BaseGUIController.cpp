/*
 * Passes questions about the root node, running state and configuration, and the wish to close, on
 * to the bound controllable. Until bindToControllable() has succeeded, the answers are null or
 * false and dismissing does nothing.
 */
#include "Classes/GUI/Base/BaseGUIController.h"

// While a controllable is bound, a second call is refused even for the same one.
void BaseGUIController::bindToControllable(GUIControllable* newControllable) {
    if (!newControllable)
        return REPORT_ASSERTION("controllable may not be NULL!");
    if (controllable)
        return REPORT_ASSERTION("Re-binding to another GUIControlable is forbidden!");
    controllable = newControllable;
    rootNode.forget();  // somebody may have asked too early
}

bool BaseGUIController::isRunning() const {
    return getRootNode() && getRootNode()->isRunning();
}

engine::Node* BaseGUIController::getRootNode() const {
    return lazyAssignmentFunc(rootNode, this, &BaseGUIController::lazyRootNode);
}

engine::Node* BaseGUIController::lazyRootNode() const {
    return controllable ? controllable->getGUIRootNode() : nullptr;
}

void BaseGUIController::dismissControllable() {
    if (controllable)
        controllable->performDismiss();
}

BaseConfiguration* BaseGUIController::getGUIConfiguration() const {
    return controllable ? controllable->getGUIConfiguration() : nullptr;
}
