/*
 * Builds the settings of a warning popup from a table and carries out what follows a yes. A type
 * picks a row, where leaving and signing out first choose a level by the player's progress; the
 * row supplies the action, title, icon, texts and confirming button. The action is also the
 * delegate that the popup answers, so a yes comes back to it and ends the app or starts a new
 * login.
 */
#include "Classes/Features/SocialCashback/SocialCashbackWarningPopupLayerSettings.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Social/SocialCashbackController.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Director/Director.h"

using engine::String;
using Settings = SocialCashbackWarningPopupLayerSettings;
using Action = SocialCashbackWarningPopupLayerAction;
using CloseApp = SocialCashbackWarningPopupLayerAction_CloseApp;
using SignOut = SocialCashbackWarningPopupLayerAction_SignOut;

// ---- What follows

void Action::socialCashbackPopupClosed(bool confirmed) {
    // Listeners hear both answers, and they hear them before a yes takes effect: afterwards the
    // app may be ending.
    execute(confirmed);
    if (confirmed)
        onDecisionConfirmed();
}

CloseApp* CloseApp::create() {
    return engine::autoreleased(new CloseApp);
}

void CloseApp::onDecisionConfirmed() {
    engine::Director::sharedDirector()->end();
}

SignOut* SignOut::create() {
    return engine::autoreleased(new SignOut);
}

void SignOut::onDecisionConfirmed() {
    locator()->getSocialService()->reloginToFacebook(false);
}

// ---- What the popup says

namespace {

// One row of the table. A row without a maker must never be picked, because create calls the maker
// unchecked.
struct Warning {
    Action* (*makeAction)();
    Settings::Title title;
    // The number is cast to both enums: 1 is HourGlass and Left, 2 is Triangle and Right. Changing
    // the numbers of one enum therefore breaks the link to the other.
    int decision;  // the icon, and the button that means yes
    const char* description;
    const char* left;
    const char* right;
};

// For a row where nothing follows; its settings then have no delegate.
Action* none() {
    return nullptr;
}
template <class Kind>
Action* make() {
    // A pointer to CloseApp::create does not convert to one that returns Action*, so this wrapper
    // converts the result instead.
    return Kind::create();
}

/// By the types; those that pick another one are empty.
constexpr Warning warnings[] = {
    {none, Settings::Title::Notifications, 1, "SocialCashbackPopup_Desc_Notif", "SocialCashbackPopup_Btn_YesPlease",
     "SocialCashbackPopup_Btn_Cancel"},
    {},
    {make<CloseApp>, Settings::Title::AreYouSure, 2, "exit_confirmation_popup_message",
     "exit_confirmation_popup_cancel_button_title", "exit_confirmation_popup_ok_button_title"},
    {make<CloseApp>, Settings::Title::AreYouSure, 2, "SocialCashbackPopup_Desc_WarnLow",
     "SocialCashbackPopup_Btn_StaySave", "SocialCashbackPopup_Btn_Exit"},
    {make<CloseApp>, Settings::Title::Warning, 2, "SocialCashbackPopup_Desc_WarnHigh",
     "SocialCashbackPopup_Btn_StaySave", "SocialCashbackPopup_Btn_Exit"},
    {},
    {make<SignOut>, Settings::Title::AreYouSure, 2, "fbConfirmationMessage", "fbConfirmationNotSure",
     "fbConfirmationSure"},
    {make<SignOut>, Settings::Title::AreYouSure, 2, "SocialCashbackPopup_Desc_WarnLow",
     "SocialCashbackPopup_Btn_StaySave", "fbConfirmationSure"},
    {make<SignOut>, Settings::Title::Warning, 2, "SocialCashbackPopup_Desc_WarnHigh",
     "SocialCashbackPopup_Btn_StaySave", "fbConfirmationSure"}};

}  // namespace

Settings* Settings::create(Type type) {
    const auto* controller = locator()->getControllers()->getSocialCashbackController();
    const float progress = controller->getMaxSocialPointsProgress();
    int index = static_cast<int>(type);
    // CloseApp is 1, so no progress leads to row 2, some to row 3 and the threshold or more to row
    // 4. SignOut is 5 and leads to rows 6 to 8 in the same way. A type that already names its
    // level is used as it is.
    if (type == Type::CloseApp || type == Type::SignOut)
        index += progress >= static_cast<float>(controller->getWarningLevelThreshold()) ? 3 : progress > 0 ? 2 : 1;
    const Warning& warning = warnings[index];
    const auto* texts = locator()->getLocalizer();
    auto* action = warning.makeAction();
    // The text gets whole percent, rounded down: a progress of 0.457 is given as 45. This string
    // is local, which works because init makes its own copy.
    const String description(texts->format(warning.description, std::floor(progress * 100)));
    auto* settings = create(action, warning.title, static_cast<IconType>(warning.decision), &description,
                            texts->getString(warning.left), texts->getString(warning.right),
                            static_cast<ConfirmationOption>(warning.decision));
    // The delegate pointer does not own the action, so this reference is what keeps it alive
    // beyond the autorelease.
    settings->action = action;
    // The type as it was asked for: a CloseApp that led to row 4 is still kept as CloseApp.
    settings->type = type;
    return settings;
}

Settings* Settings::create(Delegate* delegate, Title title, IconType icon, const String* description,
                           const String* left, const String* right, ConfirmationOption confirmation) {
    auto* settings = new Settings;
    return engine::created(settings, settings->init(delegate, title, icon, description, left, right, confirmation));
}

bool Settings::init(Delegate* newDelegate, Title title, IconType icon, const String* description, const String* left,
                    const String* right, ConfirmationOption confirmation) {
    if (!description || !left || !right)
        REPORT_ASSERTION("All three texts must be provided!");
    const auto kept = [](const String* text) { return text ? String::create(text->getText()) : nullptr; };
    delegate = newDelegate;
    titleType = title;
    iconType = icon;
    descriptionText = kept(description);
    leftButtonText = kept(left);
    rightButtonText = kept(right);
    confirmationOption = confirmation;
    return true;
}
