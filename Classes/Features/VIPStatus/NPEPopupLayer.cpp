/*
 * Supplies the popups about VIP status with their layout file, their sheets and small helpers for
 * timelines, texts and buttons. Subclasses build on init() and call the helpers with nodes from
 * their layouts.
 */
#include "Classes/Features/VIPStatus/NPEPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"

using engine::String;

bool NPEPopupLayer::init() {
    if (!FixedLayoutPopupLayer::init())
        return false;
    setPresentationDuration(0.1f);
    setPresentationType(PopupLayerPresentationType::Appear);
    return true;
}

String* NPEPopupLayer::getInterfaceFileName() const {
    // The base name "vip_ends" becomes the file "vip_ends.ccbi".
    return String::create(FixedLayoutPopupLayer::getInterfaceFileName()->getText() + ".ccbi");
}

engine::Array* NPEPopupLayer::getAtlasDescriptorTags() const {
    // Calls the base version on purpose: the override above would add the file ending to the tag.
    return engine::Array::create({FixedLayoutPopupLayer::getInterfaceFileName(), String::create("vip_common")});
}

void NPEPopupLayer::run(engine::Node* node, const char* timeline) {
    if (node)
        CCBUtils::runTimeline(node, String::create(timeline), false);
}

void NPEPopupLayer::run(std::initializer_list<engine::Node*> nodes, const char* timeline) {
    for (auto* node : nodes)
        run(node, timeline);
}

void NPEPopupLayer::writeText(engine::Label* label, const char* key) {
    setText(label, locator()->getLocalizer()->format(key));
}

void NPEPopupLayer::writeButtonText(engine::Label* label, const char* key, const engine::Node* button) {
    // The text comes first, because the font size is fitted to it. A button 200 wide leaves 199
    // for the label.
    writeText(label, key);
    if (button)
        NodeUtils::adjustFontSizeToFitWidth(label, button->getSizeScaled().width - 1);
}

void NPEPopupLayer::disable(engine::Object* button) {
    // The cast also lets a null or a sender of another type pass without effect.
    if (auto* item = dynamic_cast<engine::MenuItem*>(button))
        item->setEnabled(false);
}
