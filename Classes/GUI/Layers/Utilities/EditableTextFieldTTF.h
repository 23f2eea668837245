#pragma once

#include "Engine/Text/TextField.h"

/// A line to type in, with a cursor.
class EditableTextFieldTTF : public engine::TextField {
public:
    static EditableTextFieldTTF* create(const char* placeholder, const engine::Size& dimensions,
                                        engine::HorizontalAlignment alignment, const std::string& fontName,
                                        float fontSize);
};
