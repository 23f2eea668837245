/*
 * Scales and copies the base element and gathers pictures from lists of elements.
 * createByScaling() copies first and scales only the copy, so the source keeps its numbers.
 */
#include "Classes/Features/DynamicPopups/TemplateElement.h"

#include "Engine/Math/Truncated.h"

TemplateElement* TemplateElement::createByScaling(const TemplateElement* element, float factor) {
    auto* copy = copied(element);
    if (copy)
        copy->applyScale(factor);
    return copy;
}

// Changes the element's own numbers, not those of child elements.
void TemplateElement::applyScale(float factor) {
    setPosX(scaled(getPosX(), factor));
    setPosY(scaled(getPosY(), factor));
    setScale(getScale() * factor);
    setWidth(scaled(getWidth(), factor));
    setHeight(scaled(getHeight(), factor));
}

int TemplateElement::scaled(int value, float factor) {
    return engine::truncated<int>(static_cast<float>(value) * factor);
}

void TemplateElement::collectImagesOfAll(const engine::Array* elements, engine::Array* images) {
    // A null list ends the loop before its first step.
    for (unsigned index = 0; elements; ++index) {
        const auto* element = elements->at<TemplateElement>(index);
        if (!element)
            return;
        element->collectImages(images);
    }
}

// A memberwise copy still points at the source's objects; these two are replaced here.
void TemplateElement::copyObjects() {
    copyEach(storedLabel, storedVisibleIf);
}

void GroupElement::copyObjects() {
    TemplateElement::copyObjects();
    copyEach(storedElements);
}
