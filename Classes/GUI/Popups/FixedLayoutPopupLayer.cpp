/*
 * Supplies the file name, sprite sheet and section path for a popup with a constant layout, and
 * leaves building it to the base, after which the labels are localized.
 */
#include "Classes/GUI/Popups/FixedLayoutPopupLayer.h"

using engine::Array;
using engine::String;

bool FixedLayoutPopupLayer::init() {
    // Without a section the path is null, and with "Shop" it would be "Popups", "Shop".
    return init(section ? Array::create({String::create("Popups"), String::create(section)}) : nullptr);
}

String* FixedLayoutPopupLayer::getInterfaceFileName() const {
    return String::create(fileName);
}

Array* FixedLayoutPopupLayer::getAtlasDescriptorTags() const {
    return Array::create({String::create("common_popup")});
}

void FixedLayoutPopupLayer::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    assignLocalizedStringsToChildLabels();
}

void FixedLayoutPopupLayer::updateGUI() {
    NodeUtils::adjustChildLabelVisualQuality(getContentLayer(), true, true, false);
}
