/*
 * Gathers the files that a template needs: the texture and its data file for an atlas, otherwise
 * the background and the pictures of its elements.
 */
#include "Classes/Features/DynamicPopups/DynamicPopupTemplate.h"

#include "Classes/Features/DynamicPopups/TemplateElement.h"

engine::Array* DynamicPopupTemplate::collectImages() const {
    auto* images = engine::Array::create();
    if (getAtlasBased()) {
        images->addObject(getTextureFile());
        images->addObject(getDataFile());
        return images;
    }
    images->addObject(getBackground());
    TemplateElement::collectImagesOfAll(getElements(), images);
    return images;
}
