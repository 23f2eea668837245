/*
 * Shows a warning with a title, an icon, a text and up to three buttons, and passes the player's
 * answer on as yes or no. Everything variable comes from the settings: init keeps them and takes
 * their delegate, createGUI then shows the fitting sprites and fills the labels. A button press is
 * compared with the settings' confirmation option, the delegate is told, and the popup dismisses
 * itself.
 */
#include "Classes/Features/SocialCashback/SocialCashbackWarningPopupLayer.h"

#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"

using engine::String;
using Popup = SocialCashbackWarningPopupLayer;
using Settings = SocialCashbackWarningPopupLayerSettings;

bool Popup::init(Settings* newSettings) {
    // getAtlasDescriptorTags runs here before the settings are stored, so it must not depend on
    // them.
    auto* provider =
        InterfaceProviderFactory::create(String::create("SocialCashbackPopup.ccbi"), nullptr, getAtlasDescriptorTags());
    if (!LayoutPopupLayerCcb::init(provider, nullptr, getGUIManagementType()))
        return false;
    if (!newSettings)
        REPORT_ASSERTION("Settings may not be NULL!");
    // Holding the settings also holds the action inside them, which is often the delegate that
    // waits for the answer.
    settings = newSettings;
    delegate = settings ? settings->getDelegate() : nullptr;
    return true;
}

AppConfiguration* Popup::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("Popups", "SocialCashback", "Warning");
}

engine::Array* Popup::getAtlasDescriptorTags() const {
    return debug_logTags(engine::Array::create({String::create("social_cashback_popup")}), __func__, __FILE__);
}

void Popup::createGUI() {
    LayoutPopupLayerCcb::createGUI();
    if (!settings)
        return;
    const auto show = [](engine::Node* node, bool visible) {
        if (node)
            node->setVisible(visible);
    };
    // At most one of the three titles is visible, the one whose type matches; the icons below work
    // the same way.
    show(getTitleSprite_Warning(), settings->getTitleType() == Settings::Title::Warning);
    show(getTitleSprite_Notifications(), settings->getTitleType() == Settings::Title::Notifications);
    show(getTitleSprite_AreYouSure(), settings->getTitleType() == Settings::Title::AreYouSure);
    show(getIconSprite_Triangle(), settings->getIconType() == Settings::IconType::Triangle);
    show(getIconSprite_HourGlass(), settings->getIconType() == Settings::IconType::HourGlass);
    showTexts();
    for (auto* button : {getRightSelectionButton(), getLeftSelectionButton(), getClosePopupButton()})
        if (button)
            button->setTarget(this, &Popup::onButtonClicked);
    // The position is meant for the middle of the popup, which fits popupPosition adding half the
    // screen.
    setAnchorPoint(0.5f, 0.5f);
    setIgnoreAnchorPointForPosition(false);
}

void Popup::showTexts() {
    const std::pair<engine::Label*, const String*> texts[] = {
        {getDescriptionLabel(), settings->getDescriptionText()},
        {getRightSelectionLabel(), settings->getRightButtonText()},
        {getLeftSelectionLabel(), settings->getLeftButtonText()}};
    // A text that the settings lack shows as "(null)" and a label that the layout lacks is
    // skipped. The settings themselves must exist, which createGUI has checked.
    for (const auto& [label, text] : texts)
        if (label)
            label->setString(text ? text->getCString() : "(null)");
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
}

engine::Point Popup::popupPosition() const {
    const engine::Size screen = engine::Director::sharedDirector()->getWinSize();
    // On a screen of 1024 by 768 this adds 512 and 384 to the base class's position.
    return LayoutPopupLayerCcb::popupPosition() + engine::Point{screen.width / 2, screen.height / 2};
}

void Popup::onButtonClicked(engine::Object* sender) {
    using Option = Settings::ConfirmationOption;
    playClick();
    // Stays 0 for the close button, and 0 shares no bit with any option, so closing is a no.
    int pressed = 0;
    // Testing the sender first keeps a null sender from matching a button that is null too.
    if (sender && sender == getLeftSelectionButton())
        pressed = static_cast<int>(Option::Left);
    else if (sender && sender == getRightSelectionButton())
        pressed = static_cast<int>(Option::Right);
    // With Right (2) as the confirming option, the left button gives 1 & 2 = 0, a no, and the
    // right one 2 & 2 = 2, a yes. The answer goes out before the popup is dismissed, because
    // popupClosed answers no.
    notifyDelegate(settings && (pressed & static_cast<int>(settings->getConfirmationOption())) != 0);
    dismissSelf();
}

void Popup::notifyDelegate(bool confirmed) {
    delegate.answer(&SocialCashbackWarningPopupLayerDelegate::socialCashbackPopupClosed, confirmed);
}
