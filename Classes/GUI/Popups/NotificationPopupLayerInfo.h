#pragma once

#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/String.h"

/// What a notification says, and which buttons it has. A button without a title is missing.
class NotificationPopupLayerInfo : public engine::Object {
public:
    static NotificationPopupLayerInfo* create() { return engine::autoreleased(new NotificationPopupLayerInfo); }

    PLAIN_OBJECT(engine::String, Title)
    PLAIN_OBJECT(engine::String, Message)
    PLAIN_OBJECT(engine::String, AcceptButtonTitle)
    PLAIN_OBJECT(engine::String, CancelButtonTitle)
    PLAIN_OBJECT(engine::CallFunction, AcceptCallback)
    PLAIN_VALUE(bool, ShowCloseButton, true)
    PLAIN_VALUE(bool, AcceptButtonGreen, false)  // the prominent button accepts, not the underlined one
    PLAIN_VALUE(int, Payload, -1)                // tells the delegate which of its questions was answered
    PLAIN_VALUE(bool, ShowLogo, false)
};
