#pragma once

#include "Engine/Forward.h"

/// Opens the keyboard for a text field and keeps the field visible above it. The field holds its controller.
class TextFieldController {
public:
    static void create(engine::TextField* textField, engine::MenuItem* button, engine::TextFieldDelegate* delegate);
};
