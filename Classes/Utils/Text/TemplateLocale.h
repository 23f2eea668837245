#pragma once

#include "Classes/Model/GameEntity.h"

/// A text of a server popup's template in one language.
class TemplateLocale : public GameEntity {
public:
    SIMPLE_CREATE(TemplateLocale)
    engine::Object* copyWithZone() const override;

    ENTITY_OBJECT(engine::String, Locale)
    ENTITY_OBJECT(engine::String, Value)
};
