#include "Classes/Features/DynamicPopups/DynamicTemplateLayer.h"

#include "Classes/Utils/StringUtils.h"
#include "Engine/Base/Unfinished.h"

DynamicTemplateLayer* DynamicTemplateLayer::create(DynamicPopupTemplate*, DynamicTemplateLayerDataSource*,
                                                   DynamicTemplateLayerDelegate*) {
    UNFINISHED("the nodes of templates");
    return nullptr;
}

engine::Size DynamicTemplateLayer::getTemplateContentSize() {
    UNFINISHED("the nodes of templates");
    return {};
}

bool DynamicTemplateLayer::isBasedOnCCB() const {
    return popupTemplate && !StringUtils::isStringEmpty(popupTemplate->getCCBFileName());
}
