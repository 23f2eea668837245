/*
 * Asks the player what to do with an unfinished round, using a layout loaded from an interface
 * file. The method init loads the layout, fills in the texts and connects the two buttons.
 * Continuing only dismisses the popup, because its closing gives that answer; skipping tells the
 * delegate before the popup is dismissed.
 */
#include "Classes/Play/Popups/IncompleteRoundPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

using engine::Array;
using engine::String;

AppConfiguration* IncompleteRoundPopupLayer::lazyConfiguration() const {
    return locator()->getGUIConfiguration()->getSubConfiguration("Popups", "IncompleteRound");
}

Array* IncompleteRoundPopupLayer::getAtlasDescriptorTags() const {
    return Array::create({String::create("common_popup")});
}

bool IncompleteRoundPopupLayer::init(IncompleteRoundPopupLayerDelegate* newDelegate) {
    auto* provider =
        ScalePopupLayer::init() ? InterfaceProviderFactory::create(String::create("IncompleteRound.ccbi")) : nullptr;
    if (!provider)
        return false;  // a popup without buttons would stay for ever
    auto* content = engine::Layer::create();
    addChild(content);
    // Has to be set before the labels and buttons are asked for, since they are looked up below
    // this layer.
    contentLayer = content;
    provider->layoutAsSinglePage(content, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    delegate = newDelegate;

    const std::pair<engine::Label*, const char*> texts[] = {
        {getTitleLabel(), "IncompleteRound_Title"},           {getMessageLabel(), "IncompleteRound_Line1"},
        {getContunueMessageLabel(), "IncompleteRound_Line2"}, {getReportMessageLabel(), "IncompleteRound_Issues"},
        {getContinueLabel(), "IncompleteRound_Button"},       {getReportLabel(), "IncompleteRound_SkipButton"}};
    // A label that the layout lacks is passed over, and the others still get their texts.
    for (const auto& [label, key] : texts)
        if (label)
            label->setString(locator()->getLocalizer()->getCString(key));
    if (auto* button = getContinueBtn())
        button->setTarget(this, &IncompleteRoundPopupLayer::continueButtonClicked);
    if (auto* button = getReportBtn())
        button->setTarget(this, &IncompleteRoundPopupLayer::skipAndReportButtonClicked);
    return true;
}

void IncompleteRoundPopupLayer::continueButtonClicked(engine::Object*) {
    playClick();
    dismissSelf();
}

void IncompleteRoundPopupLayer::skipAndReportButtonClicked(engine::Object*) {
    playClick();
    // Comes before dismissSelf, because popupClosed answers with continuing.
    delegate.answer(&IncompleteRoundPopupLayerDelegate::incompleteRoundPopupSkipClicked);
    dismissSelf();
}
