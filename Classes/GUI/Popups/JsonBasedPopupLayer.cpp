/*
 * Reads a page model from a JSON file, lays its first page out in a layer scaled to the popup, and
 * connects the close button. Subclasses supply the file name or override readJibModel() as a
 * whole.
 */
#include "Classes/GUI/Popups/JsonBasedPopupLayer.h"

#include <algorithm>

#include "Classes/GUI/InterfaceProviders/JibModel.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"

void JsonBasedPopupLayer::createGUI() {
    contentLayer = engine::Layer::create();
    JibModel model;
    // The sizes are divisors below, so a model without a positive width and height counts as
    // unreadable. The layer then exists but isn't added, and no buttons are assigned.
    if (!readJibModel(model) || model.width <= 0 || model.height <= 0)
        return;
    addChild(contentLayer);
    const engine::Size size = getContentSize();
    const float across = size.width / static_cast<float>(model.width);
    const float down = size.height / static_cast<float>(model.height);
    jibLayoutPage(model, 0, down, contentLayer);
    // The smaller ratio wins: a popup of 1000 by 600 and a model of 500 by 400 give 2 and 1.5, so
    // the scale is 1.5.
    const float scale = std::min(across, down);
    contentLayer->setPosition(size.width * 0.5f * scale, size.height * 0.5f * scale);
    contentLayer->setScale(scale);
    assignButtons();
}

bool JsonBasedPopupLayer::readJibModel(JibModel& model) {
    const char* file = getInterfacePopupConfigJsonFile();
    return file && readJibModelFromFile(file, model);
}

void JsonBasedPopupLayer::assignButtons() {
    constexpr int menuTag = 1, closeTag = 100, menuPriority = -1006;
    auto* menu = dynamic_cast<engine::Menu*>(contentLayer->getChildByTag(menuTag));
    // A missing menu is reported, whereas a missing close button is passed over silently.
    if (!menu)
        return REPORT_ASSERTION("The layout of a popup needs a menu");
    menu->setTouchPriority(menuPriority);
    if (auto* button = dynamic_cast<engine::SpriteMenuItem*>(menu->getChildByTag(closeTag)))
        button->setTarget(this, &JsonBasedPopupLayer::actionClose);
}

void JsonBasedPopupLayer::actionClose(engine::Object*) {
    dismissSelf();
}
