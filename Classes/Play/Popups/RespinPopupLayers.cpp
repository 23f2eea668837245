/*
 * Sets up the popups before and after respins from their sections of the game's configuration, and
 * writes the number of respins between two configured texts.
 */
#include "Classes/Play/Popups/RespinPopupLayers.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/NodeUtils.h"

using engine::String;

bool RespinPopupLayer::initWithSection(const char* section, QuellarGameConfiguration* game,
                                       GameEventPopupLayerDelegate* delegate, double amount, int count) {
    const auto* path =
        engine::Array::create({String::create("Game"), String::create("Popup"), String::create(section)});
    // Stored before init, so that createGUI finds the number whenever it runs.
    respinsCount = count;
    if (!init(path, amount, game, delegate))
        return false;
    // The tag is itself a setting, so it is read only after init has succeeded.
    setTag(getPopupTag());
    return true;
}

engine::Label* RespinPopupLayer::getRespinsCountLabel() const {
    return NodeUtils::getLayoutNode<engine::Label>("RespinsCountLabel",
                                                   getConfiguration()->getTagPath(nullptr, "RespinsCountLabel"),
                                                   getCCBLayer()->getCCBContentNode(), "CCBLayer()->getCCBContentNode");
}

// A text without a translation is shown as it is; an empty one isn't looked up at all.
static std::string localized(const String* text) {
    const auto* found = text->isEmpty() ? nullptr : locator()->getLocalizer()->getString(text->getCString());
    return found ? found->getText() : text->getText();
}

void RespinPopupLayer::createGUI() {
    CCBMegaWinLikePopupLayer::createGUI();
    // Nothing is put between the parts, so the texts bring their own spaces: "Play ", 5 and "
    // respins" make "Play 5 respins".
    if (auto* label = getRespinsCountLabel())
        label->setString(localized(getRespinsCountStringPrefix()) + std::to_string(respinsCount) +
                         localized(getRespinsCountStringSuffix()));
}
