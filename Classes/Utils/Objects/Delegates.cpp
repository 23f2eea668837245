#include "Classes/Utils/Objects/Delegates.h"

const char* DelegateDescription::getText() const {
    if (function && text.empty())
        text = engine::format("%s @ line %d -> %s", function, line, method);
    return text.c_str();
}
