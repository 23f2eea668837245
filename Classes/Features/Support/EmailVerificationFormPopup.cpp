/*
 * Takes an e-mail address from the player, has the server verify it and shows how that went, on a
 * form page and a status page. The text goes from the field into address when editing ends, is
 * stripped of spaces and checked, and only a valid one is sent. The server's reply then picks the
 * page. The fields currentPage and limitReached decide what is shown and under which name events
 * are tracked, so they are set before either happens.
 */
#include "Classes/Features/Support/EmailVerificationFormPopup.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/EditableTextFieldTTF.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Player/PlayerEmailStatus.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/PlayerServices.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"

using engine::String;
using Popup = EmailVerificationFormPopup;

// Both are defaulted here because the header only declares PlayerEmailStatus and
// EditableTextFieldTTF, while this file includes their full definitions for the smart pointer
// members.
Popup::EmailVerificationFormPopup() = default;
Popup::~EmailVerificationFormPopup() = default;

bool Popup::init(PlayerEmailStatus* newStatus) {
    if (!init(engine::Array::create({String::create("Popups"), String::create("EmailVerificationForm")})))
        return false;
    status = newStatus;
    // The form starts with the address that the status holds, or with none when there is no
    // status.
    address = status ? status->getEmail() : nullptr;
    locator()->getGameRulePolicy()->addListener(this);
    return true;
}

EditableTextFieldTTF* Popup::getTextField() const {
    return textField;
}

// The dialogue's name follows from the page and the limit: the status page gives
// "EmailSubscribeLimitReach" once the limit is reached and "EmailSubscribePending" before. On the
// form page limitReached does not matter.
void Popup::track(const char* action, String* text) const {
    const char* type = currentPage == PageType::Form ? "EmailSubscribeForm"
                       : limitReached                ? "EmailSubscribeLimitReach"
                                                     : "EmailSubscribePending";
    locator()->getVizidTracker()->trackInAppDialogue(String::create(type), String::create(action), text, nullptr);
}

// ---- The GUI

void Popup::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    // The popup is passed as the field's delegate, so the attach and detach handlers below belong
    // to this field.
    textField = NodeUtils::createTextField(getAddressNormalTextLabel(), getAddressPlaceholderLabel(),
                                           getAddressEditBtn(), this);
    connect(getSubscribeBtn(), &Popup::onSubscribeBtnClicked);
    connect(getTryAgainBtn(), &Popup::onTryAgainBtnClicked);
    connect(getContactSupportBtn(), &Popup::onContactSupportBtnClicked);
}

void Popup::updateGUI() {
    // The reset has to come first, since showing the form may validate the address and draw a
    // result again. With an empty address nothing is drawn, and Subscribe stays disabled.
    resetEmailFieldValidationResultUI();
    setPageVisible(status && status->isIsVerificationSent() ? PageType::Status : PageType::Form, Validation::Run);
    if (auto* frame = getBackgroundFrameCCB())
        CCBUtils::runTimeline(frame, String::create("Default Animation Timeline"), false);
}

void Popup::setPageVisible(PageType page, Validation validation) {
    if (!getPagesNode() || getPagesNode()->getChildrenCount() == 0)
        return;
    // Set before track, which derives the dialogue's name from it. Without page nodes the method
    // has already returned, leaving the page as it was and sending no event.
    currentPage = page;
    track("Show", address);
    // The index of a child is compared with the value of the page: Form shows child 0 and Status
    // child 1, and the others are hidden.
    for (unsigned i = 0; i < getPagesNode()->getChildrenCount(); ++i)
        show(static_cast<engine::Node*>(getPagesNode()->getChildren()->objectAtIndex(i)),
             i == static_cast<unsigned>(page));
    if (page == PageType::Form)
        showForm(validation);
    else
        showStatus();
}

// With Validation::Skip the result already on the screen stays. After a refusal this matters: a
// well-formed address would pass the local check and turn the error back into a valid mark.
void Popup::showForm(Validation validation) {
    if (textField && !StringUtils::isStringEmpty(address))
        textField->setString(address->getCString());
    if (validation == Validation::Run)
        validateEmailAdressInput();
}

void Popup::showStatus() {
    setText(getStatusAddressLabel(), textOf(address));
    setText(getStatusDescrLabel(),
            locator()->getLocalizer()->format(limitReached ? "email_verification_popup_status_fail_descr"
                                                           : "email_verification_popup_status_default_descr"));
    // Just one of the two buttons is offered: another try while the limit is not reached, customer
    // support afterwards.
    show(getTryAgainBtn(), !limitReached);
    show(getContactSupportBtn(), limitReached);
}

// ---- The address

bool Popup::validateEmailAdressInput() {
    // An empty address counts as invalid but shows no error, and the result nodes are left as they
    // are.
    if (StringUtils::isStringEmpty(address))
        return false;
    // Spaces are removed everywhere, not just at the ends, so "a b" becomes "ab". The cleaned text
    // is also written back to the field, so the player sees what will be sent.
    const auto* cleaned = StringUtils::stringByReplacingOccurrencesOfString(address, " ", "");
    if (cleaned->getText() != address->getText()) {
        address = String::create(cleaned->getText());
        if (textField)
            textField->setString(address->getCString());
    }
    const bool valid = StringUtils::isEmailAddressValid(address);
    setEmailFieldValidationResultUI(valid);
    return valid;
}

void Popup::setEmailFieldValidationResultUI(bool valid) {
    if (auto* button = getSubscribeBtn())
        button->setEnabled(valid);
    show(getAddressInputResultsNode(), true);
    show(getAddressInputValidNode(), valid);
    show(getAddressInputErrorNode(), !valid);
}

void Popup::resetEmailFieldValidationResultUI() {
    if (auto* button = getSubscribeBtn())
        button->setEnabled(false);
    show(getAddressInputResultsNode(), false);
}

bool Popup::onTextFieldAttachWithIME(engine::TextField*) {
    // The exchange returns the old value, so only the attach that starts the editing clears the
    // result and disables Subscribe until the new text is checked.
    if (!std::exchange(editing, true))
        resetEmailFieldValidationResultUI();
    return false;
}

bool Popup::onTextFieldDetachWithIME(engine::TextField* field) {
    // The flag is cleared whichever field reports, but the address is taken only from this popup's
    // own field, and only if editing was under way.
    if (std::exchange(editing, false) && field == textField) {
        address = String::create(field->getString());
        validateEmailAdressInput();
    }
    return false;
}

void Popup::endEditing() {
    if (editing && textField)
        textField->detachWithIME();
}

// ---- The server

void Popup::updateUserPersonalInfo() {
    spinner.show("Requesting personal info update");
    track("Verify", address);
    // The first and last name known from the status go along with the new address; without a
    // status both are null.
    locator()->getRemoteEngineServices()->getUpdatePlayerPersonalInfoService()->executeRequest(
        address, status ? status->getFirstName() : nullptr, status ? status->getLastName() : nullptr,
        DELEGATE(this, onPlayerPersonalInfoUpdated));
}

void Popup::onPlayerPersonalInfoUpdated(UpdatePlayerPersonalInfoResult* result) {
    using Type = PlayerPersonalInfo::VerificationType;
    spinner.hide("Personal info update response received");
    const auto* info = result ? result->getPlayerPersonalInfo() : nullptr;
    // A reply without personal info only hides the spinner. The page and the address stay, so
    // Subscribe can be pressed again.
    if (!info)
        return;
    const Type type = info->getVerificationType();
    if (type == Type::Unknown)  // nothing was sent: he may ask again
        return setPageVisible(PageType::Form, Validation::Run);
    // The error is drawn first and the form is then shown with Skip, which keeps it in place.
    if (type == Type::Type1) {  // refused
        setEmailFieldValidationResultUI(false);
        return setPageVisible(PageType::Form, Validation::Skip);
    }
    // Assigned anew with each such reply, so Type5 sets the limit and Type2 clears it. It has to
    // precede setPageVisible, whose event and texts both read it.
    if (type >= Type::Type2)
        limitReached = type == Type::Type5;
    setPageVisible(PageType::Status, Validation::Run);
}

void Popup::onGameZoneStatusChanged(const GameZone* zone, GameZoneStatus) {
    // The decision rests on the zone's data and not on the status passed in: the access must be of
    // the VerifiedEmail kind and already granted.
    const auto* data = zone ? zone->getZoneData() : nullptr;
    if (data && data->getPremiumAccessType() == PremiumAccessType::VerifiedEmail && data->getPremiumAccessGranted())
        dismissSelf();
}

// ---- Buttons

void Popup::onSubscribeBtnClicked(engine::Object*) {
    playClick();
    // A press may come while the field is still being edited. The text is copied before editing
    // ends, so the check below works on what was typed last.
    if (editing && textField) {
        address = String::create(textField->getString());
        endEditing();
    }
    if (validateEmailAdressInput())
        updateUserPersonalInfo();
}

void Popup::onTryAgainBtnClicked(engine::Object*) {
    playClick();
    // Tracked before the page changes, so the event still carries the status page's name.
    track("Retry", nullptr);
    setPageVisible(PageType::Form, Validation::Run);
}

void Popup::onContactSupportBtnClicked(engine::Object*) {
    playClick();
    track("Contact", nullptr);
    TargetAppUtils::contactCustomerSupport();
    dismissSelf();
}

void Popup::closeClicked(engine::Object* sender) {
    playClick();
    // Ending the editing first lets the detach handler store the typed text before the event
    // reports it. From the status page no address is reported.
    endEditing();
    track("Close", currentPage == PageType::Form ? address.getObject() : nullptr);
    GUIConfigurablePopupLayer::closeClicked(sender);
}
