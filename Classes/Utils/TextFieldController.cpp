/*
 * Offers one static entry point for text fields and the keyboard.
 */
#include "Classes/Utils/TextFieldController.h"

#include "Engine/Base/Unfinished.h"

void TextFieldController::create(engine::TextField*, engine::MenuItem*, engine::TextFieldDelegate*) {
    UNFINISHED("text fields and the keyboard");
}
