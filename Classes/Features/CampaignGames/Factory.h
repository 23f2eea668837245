#pragma once

class BaseConfiguration;
class DynamicPopupTemplate;
class EventMessage;
class GUIControllerProtocol;

namespace DynamicTemplateControllers {

/// Makes the controllers that play the campaigns' games in the popups' templates.
class Factory {
public:
    /// The one that the template's configuration names; null when it names none, and without a message.
    static GUIControllerProtocol* createGUIController(DynamicPopupTemplate* popupTemplate,
                                                      BaseConfiguration* configuration, EventMessage* message);
};

}  // namespace DynamicTemplateControllers
