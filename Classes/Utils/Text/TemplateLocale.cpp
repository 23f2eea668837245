#include "Classes/Utils/Text/TemplateLocale.h"

engine::Object* TemplateLocale::copyWithZone() const {
    auto* copy = engine::autoreleased(new TemplateLocale(*this));
    copy->setLocale(copied(getLocale()));
    copy->setValue(copied(getValue()));
    return copy;
}
