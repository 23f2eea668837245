/*
 * Builds the popup from its CCBI layout and shows it at a size that suits the screen. createGUI
 * does the whole job in one pass: it lays the page out at the computed scale, makes it the content
 * layer, fills the labels and then starts the timeline. The labels and the close button are looked
 * up in the content layer, so nothing may ask for them before it is set.
 */
#include "Classes/Features/SocialCashback/SocialCashbackInfoPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"

using engine::String;
using Popup = SocialCashbackInfoPopupLayer;

// Names the base class outright, because a plain call to lazyConfiguration() would come back here
// without end.
AppConfiguration* Popup::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("Popups", "SocialCashbackInfo");
}

engine::Array* Popup::getAtlasDescriptorTags() const {
    return debug_logTags(engine::Array::create({String::create("social_cashback_info")}), __func__, __FILE__);
}

/// As large as the screen allows, and never smaller than the layout.
float Popup::getContentScale() const {
    constexpr engine::Size design{820, 480};
    constexpr float screenHeight = 640;
    const engine::Size size = getContentSize();
    // The tighter side decides. On 1136 x 640 that is the height, 640 / 480 = 1.33, and the
    // division below by 640 / 640 leaves 1.33. On 2048 x 1536 it is the width, 2048 / 820 = 2.50,
    // which divided by 1536 / 640 = 2.4 gives 1.04.
    const float fitting = std::min(size.width / design.width, size.height / design.height);
    return std::max(1.0f, fitting / (size.height / screenHeight));
}

void Popup::createGUI() {
    auto* provider = InterfaceProviderFactory::create(String::create("SocialCashbackInfo.ccbi"));
    if (!provider)
        return;
    auto* layer = engine::Layer::create();
    provider->layoutAsSinglePage(layer, getContentScale(), InterfaceProviderLayoutHorizontalAlignment::Center);
    assignLocalizedStringsToChildLabels(layer);
    addChild(layer);
    setContentLayer(layer);
    // Comes after the general pass over the child labels, so where both have a text for a label,
    // this one stays.
    showTexts();
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
    if (auto* button = getCloseButton())
        button->setTarget(this, &Popup::closeButtonClicked);
    const String timeline("Default Timeline");
    CCBUtils::runTimeline(layer, &timeline, false);
}

// The keys are looked up exactly as they are spelled here, "Titile" included. A label that the
// layout lacks is skipped, and one without a localized text keeps what it already shows.
void Popup::showTexts() {
    const std::pair<engine::Label*, const char*> texts[] = {
        {getInfoPopupTitleLabel1(), "SocialCashbackInfoPopup_Titile1"},
        {getInfoPopupTitleLabel2(), "SocialCashbackInfoPopup_Titile2"},
        {getInfoPopupTitleLabel3(), "SocialCashbackInfoPopup_Titile3"},
        {getInfoPopupDecrLabel1(), "SocialCashbackInfoPopup_Descr1"},
        {getInfoPopupDecrLabel2(), "SocialCashbackInfoPopup_Descr2"},
        {getInfoPopupDecrLabel3(), "SocialCashbackInfoPopup_Descr3"},
        {getInfoPopupTextLabel1(), "SocialCashbackInfoPopup_Text1"},
        {getInfoPopupTextLabel2(), "SocialCashbackInfoPopup_Text2"},
        {getInfoPopupTextLabel3(), "SocialCashbackInfoPopup_Text3"},
        {getInfoPopupNameLabel1(), "SocialCashbackInfoPopup_Name1"},
        {getInfoPopupNameLabel2(), "SocialCashbackInfoPopup_Name2"},
        {getInfoPopupNameLabel3(), "SocialCashbackInfoPopup_Name3"}};
    for (const auto& [label, key] : texts)
        if (const auto* text = label ? locator()->getLocalizer()->getString(key) : nullptr)
            label->setString(text->getText());
}

void Popup::closeButtonClicked(engine::Object*) {
    playClick();
    dismissSelf();
}
