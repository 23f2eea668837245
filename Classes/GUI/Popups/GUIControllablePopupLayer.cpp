/*
 * Hands the popup's events to a controller, which may be missing. Each init() only reorders its
 * arguments for initWithController(), and the event methods then ask getController() anew and fall
 * back to the plain popup behaviour.
 */
#include "Classes/GUI/Popups/GUIControllablePopupLayer.h"

using engine::Array;
using engine::Point;

bool GUIControllablePopupLayer::init(Array* sectionPath, Point anchorPoint, GUIControllerProtocol* controller) {
    return initWithController(controller, sectionPath, anchorPoint);
}

bool GUIControllablePopupLayer::init(Array* sectionPath, GUIControllerProtocol* controller) {
    return initWithController(controller, sectionPath);
}

bool GUIControllablePopupLayer::init(QuellarGameConfiguration* gameConfiguration, Point anchorPoint,
                                     GUIControllerProtocol* controller) {
    return initWithController(controller, gameConfiguration, anchorPoint);
}

bool GUIControllablePopupLayer::init(QuellarGameConfiguration* gameConfiguration, GUIControllerProtocol* controller) {
    return initWithController(controller, gameConfiguration);
}

void GUIControllablePopupLayer::closeClicked(engine::Object* sender) {
    auto* controller = getController();
    // A controller that returns true has dealt with the click itself, and the popup stays open
    // unless the controller dismisses it. With false or no controller the base closes it as usual.
    if (!controller || !controller->onControllableCloseClicked())
        ControllableGUI::closeClicked(sender);
}

void GUIControllablePopupLayer::popupPresentationFinished() {
    ControllableGUI::popupPresentationFinished();
    if (auto* controller = getController())
        controller->onControllablePopupPresentationFinished();
}

void GUIControllablePopupLayer::willBeRemovedFropPopupQueue() {
    // The controller hears of it before the base does its part, the reverse of
    // popupPresentationFinished().
    if (auto* controller = getController())
        controller->onControllableWillBeRemovedFromPopupQueue();
    ControllableGUI::willBeRemovedFropPopupQueue();
}
