/*
 * Makes a text field by passing every argument on to the inherited init, and gives the new object
 * together with the outcome to engine::created, whose result the caller gets.
 */
#include "Classes/GUI/Layers/Utilities/EditableTextFieldTTF.h"

#include "Engine/Base/Unfinished.h"

EditableTextFieldTTF* EditableTextFieldTTF::create(const char* placeholder, const engine::Size& dimensions,
                                                   engine::HorizontalAlignment alignment, const std::string& fontName,
                                                   float fontSize) {
    UNFINISHED("the cursor");
    auto* field = new EditableTextFieldTTF;
    return engine::created(field, field->init(placeholder, dimensions, alignment, fontName, fontSize));
}
