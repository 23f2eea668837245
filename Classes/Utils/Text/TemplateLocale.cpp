#include "Classes/Utils/Text/TemplateLocale.h"

static engine::String* copyOf(const engine::String* text) {
    return text ? engine::String::create(text->getText()) : nullptr;
}

engine::Object* TemplateLocale::copyWithZone() const {
    auto* copy = create();
    copy->setLocale(copyOf(getLocale()));
    copy->setValue(copyOf(getValue()));
    return copy;
}
