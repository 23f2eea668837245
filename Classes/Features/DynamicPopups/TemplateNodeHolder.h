#pragma once

#include "Classes/Features/DynamicPopups/TemplateElement.h"

/// What a template's button stands for: the button's payload.
class TemplateNodeHolder : public engine::Object {
public:
    /// `groupIndex` is the repetition that the button belongs to.
    static TemplateNodeHolder* create(TemplateElement* element, int groupIndex) {
        auto* holder = engine::autoreleased(new TemplateNodeHolder);
        holder->setElement(element);
        holder->setGroupIndex(groupIndex);
        return holder;
    }

    PLAIN_OBJECT(TemplateElement, Element)
    PLAIN_VALUE(int, GroupIndex, 0)
};
