#pragma once

#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Base/String.h"

/// A text of a server popup's template in one language.
class TemplateLocale : public engine::Object {
public:
    static TemplateLocale* create() { return engine::autoreleased(new TemplateLocale); }
    engine::Object* copyWithZone() const override;

    PLAIN_OBJECT(engine::String, Locale)
    PLAIN_OBJECT(engine::String, Value)
};
