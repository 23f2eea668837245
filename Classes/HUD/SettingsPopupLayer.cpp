/*
 * Builds the settings popup from its configuration and acts on its buttons: links, hints,
 * Facebook, sound, notifications, memory, sharing and rating. createGUI reads the saved settings
 * into soundsEnabled and notificationsEnabled and fills shareRow and rateRow, which the click
 * handlers rely on later. The sound switch is saved at once. The notification switch goes a longer
 * way: a click, a question when switching off, then a request to the device manager, whose answer
 * ends in finishNotificationChange. The switch can't be touched until then, and heldForAnswer
 * keeps the popup alive from the request to the answer.
 */
#include "Classes/HUD/SettingsPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/FacebookConnect/FacebookNodeController.h"
#include "Classes/GUI/Base/OptionalNode.h"
#include "Classes/GUI/Popups/NotificationPopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Screens/GUINodeFactory.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Nodes/SpriteHelpers.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Values.h"

using engine::Object;
using engine::String;

namespace {

constexpr int notificationQuestion = 2090;  // the tag of its popup

/// A button by its name in the configuration, and what analytics call it.
struct NamedButton {
    const char* name;
    const char* label;
};
// The order matters: shareClicked adds the index here to the Facebook value of
// SocialServiceShareServiceType, so a new entry needs its place in that enumeration too. Index 0
// must stay Facebook, since it is the one that asks for a connection first.
constexpr NamedButton shareButtons[] = {{"ShareButton_Facebook", "Facebook"}, {"ShareButton_Twitter", "Twitter"},
                                        {"ShareButton_Mail", "Mail"},         {"ShareButton_SMS", "Sms"},
                                        {"ShareButton_Phone", "WhatsApp"},    {"ShareButton_Native", "Native"}};
// Index 0 is the unhappy answer, which rateClicked sends to customer support instead of the
// rating.
constexpr NamedButton rateButtons[] = {
    {"RateButton_Bad", "Sad"}, {"RateButton_Normal", "Happy"}, {"RateButton_Good", "Very happy"}};

void track(const char* action, const char* label = nullptr) {
    locator()->getGATracker()->trackEvent("Settings", action, label);
}

// Without an address in the configuration the click does nothing.
void openPage(String* address) {
    if (address)
        locator()->getSocialService()->openUrl(address);
}

/// Finds and connects the buttons of a row. A missing one keeps its place.
template <std::size_t count>
engine::Array* connectRow(SettingsPopupLayer* popup, const NamedButton (&row)[count], engine::ObjectSelector pressed) {
    auto* buttons = engine::Array::create();
    for (const NamedButton& named : row) {
        auto* button = NodeUtils::getLayoutNode<engine::SpriteMenuItem>(named.name, popup->getConfiguration(),
                                                                        popup->getRootNode());
        if (button)
            button->setTarget(popup, pressed);
        // The null object fills the gap so that an index in this array is also the index in the
        // table. Without a Twitter button, Mail is still found at 2 and gets its own label and
        // service.
        buttons->addObject(button ? static_cast<Object*>(button) : engine::CCNull::create());
    }
    return buttons;
}

}  // namespace

// The lockers are base classes, so they are set up before the popup's own fields and go away
// together with the popup.
SettingsPopupLayer::SettingsPopupLayer() : PendingMessagesLocker(true, true), PopupsLocker(true, true) {}
// Defined here because the header only declares FacebookIconController, and releasing
// profilePicture may need the whole class.
SettingsPopupLayer::~SettingsPopupLayer() = default;

bool SettingsPopupLayer::init() {
    // The two strings are the path to this popup's section in the configuration.
    return init(engine::Array::create({String::create("Popups"), String::create("SettingsPopup")}));
}

// ---- The GUI

void SettingsPopupLayer::createGUI() {
    // The base class comes first; the steps below work on the nodes of the finished layout.
    GUIConfigurablePopupLayer::createGUI();
    raiseMenus();
    for (auto* button : {getFanPageButton(), getTermsOfServButton(), getPrivacyPolButton()})
        connect(button, &SettingsPopupLayer::footerButtonClicked);
    connect(getScreenHintsButton(), &SettingsPopupLayer::hintsButtonClicked);
    // The bundle version is appended as a last part: version 3.2 with bundle 15 reads 3.2.15.
    setText(getAppVersionLabel(),
            SettingsManager::getAppVersion()->getText() + "." +
                std::to_string(locator()->getAppConfiguration()->getInt("Server", "GameResources", "BundleVersion")));
    showAccount();

    connect(getNotificationButton(), &SettingsPopupLayer::allowNotificationsClicked);
    connect(getSoundsButton(), &SettingsPopupLayer::allowSoundsClicked);
    connect(getMemoryButton(), &SettingsPopupLayer::showDeviceMemoryPrompt);
    // The fields start from what was saved, since the handlers flip or compare them rather than
    // read the settings again.
    soundsEnabled = SettingsManager::areSoundsEnabled();
    notificationsEnabled = SettingsManager::areNotificationsEnabled();
    // The layout draws both switches as on, so a setting that is off has its sprites swapped once
    // here. Later swaps toggle from this state, and a wrong start would leave the picture
    // reversed.
    if (!soundsEnabled)
        swapNormalWithSelectedStateSprites(getSoundsButton());
    if (!notificationsEnabled)
        swapNormalWithSelectedStateSprites(getNotificationButton());
    // The rows are kept because the handlers find the pressed button by its index in them.
    shareRow = connectRow(this, shareButtons, &SettingsPopupLayer::shareClicked);
    rateRow = connectRow(this, rateButtons, &SettingsPopupLayer::rateClicked);
    fitInset();
}

void SettingsPopupLayer::raiseMenus() {
    constexpr int abovePopups = -2500;
    // The scroll view is optional, so the layout is asked before its getter is used. It stands
    // last in the list below, because the loop ends at the first null.
    engine::Layer* scrolled = isInLayout(getConfiguration(), "ScrollView") ? getScrollView() : nullptr;
    for (engine::Layer* layer : std::initializer_list<engine::Layer*>{getCloseMenu(), getSignOutMenu(), getMainMenu(),
                                                                      getFooterMenu(), scrolled}) {
        if (!layer)
            return;
        layer->setTouchPriority(abovePopups);
    }
}

void SettingsPopupLayer::showAccount() {
    // There may be no active player yet; the label then shows #0 and the name keeps the text of
    // the layout.
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    const bool connected = SettingsManager::isUserConnectedToFacebook();
    setText(getUserIDLabel(), "#" + std::to_string(player ? player->getUserId() : 0));
    if (connected) {
        profilePicture = FacebookIconController::create(getUserAvatarNode(), getUserAvatarMaskSprite());
        if (player)
            setText(getUserNameLabel(),
                    StringUtils::uppercaseString(
                        String::create(player->getFirstName()->getText() + " " + player->getLastName()->getText()))
                        ->getText());
    }
    // Exactly one of the two sides is visible: user info with the disconnect button, or guest info
    // with the connect button.
    show(getUserInfoNode(), connected);
    show(getGuestInfoNode(), !connected);
    show(getConnectButton(), !connected);
    show(getDisconnectButton(), connected);
    // Both buttons share a handler, which checks the connection anew at the click instead of
    // trusting which button was shown.
    connect(getConnectButton(), &SettingsPopupLayer::connectFacebookClicked);
    connect(getDisconnectButton(), &SettingsPopupLayer::connectFacebookClicked);
}

void SettingsPopupLayer::fitInset() {
    const auto* device = locator()->getDeviceManager();
    auto* content = getContentNode();
    if (!device->getDeviceInset() || !content)
        return;
    // Runs only on a device with an inset. The shift is relative to the current position, so x 100
    // becomes 80, and a second call would move the content to 60.
    content->setScale(device->getDeviceGlobalScale());
    content->setPosition(content->getPosition() - engine::Point{20, 0});
}

// ---- Buttons

void SettingsPopupLayer::closeClicked(Object* sender) {
    playClick();
    GUIConfigurablePopupLayer::closeClicked(sender);
}

void SettingsPopupLayer::footerButtonClicked(Object* sender) {
    playClick();
    const auto* configuration = IocContainer::currentGeneralConfiguration();
    // The sender is compared with the button getters, so a new footer button needs a branch here
    // as well as a place in the list in createGUI.
    if (sender == getFanPageButton())
        locator()->getSocialService()->openFanPage();
    else if (sender == getTermsOfServButton())
        openPage(configuration->getTermsOfServiceURL());
    else if (sender == getPrivacyPolButton())
        openPage(configuration->getPrivacyPolicyURL());
}

void SettingsPopupLayer::hintsButtonClicked(Object*) {
    playClick();
    locator()->getGUIManager()->presentHintsPopupLayer();
    dismissSelf();
}

void SettingsPopupLayer::connectFacebookClicked(Object*) {
    auto* manager = locator()->getGUIManager();
    // The check comes before the sound and the tracking, so an attempt without a connection isn't
    // counted as a connect or disconnect.
    if (locator()->getDeviceManager()->getInternetConnectionType() == InternetConnectionTypeOffline)
        return manager->presentConnectionIssuesPopup(nullptr);
    playClick();
    const bool connected = SettingsManager::isUserConnectedToFacebook();
    track("Facebook Connect", connected ? "Disconnect" : "Connect");
    // Disconnecting goes through a confirmation popup; connecting starts right away.
    if (connected)
        manager->presentDisconnectFromFacebookConfirmationPopup();
    else
        locator()->getSocialService()->reloginToFacebook(true);
}

void SettingsPopupLayer::allowSoundsClicked(Object*) {
    // The field is flipped first, and the mute, the saved value, the sprites and the event all
    // follow from it. From on to off: the field becomes false, setMute gets true and false is
    // saved.
    soundsEnabled = !soundsEnabled;
    locator()->getAudioEngine()->setMute(!soundsEnabled);
    SettingsManager::setSoundsEnabled(soundsEnabled);
    swapNormalWithSelectedStateSprites(getSoundsButton());
    track(soundsEnabled ? "Sound on" : "Sound off");
}

void SettingsPopupLayer::showDeviceMemoryPrompt(Object*) {
    auto* manager = locator()->getGUIManager();
    manager->presentPopupLayer(manager->getNodeFactory()->createDeviceMemoryPromptPopup(), true);
}

void SettingsPopupLayer::shareClicked(Object* sender) {
    playClick();
    const std::size_t place = shareRow->indexOfObject(sender);
    // A sender outside the row has no entry in the table, so nothing may be read with this index.
    if (place == engine::Array::notFound)
        return;
    // Facebook needs a connected user. The popup that offers the connection replaces the share,
    // and no share is tracked.
    if (place == 0 && !SettingsManager::isUserConnectedToFacebook())
        return locator()->getGUIManager()->presentConnectToFacebookPopup();
    track("Share App", shareButtons[place].label);
    // Mail has index 2, so it becomes the Facebook value plus 2. The rectangle of the button goes
    // along as the place on the screen the share came from.
    const auto type = static_cast<int>(SocialServiceShareServiceType::Facebook) + static_cast<int>(place);
    locator()->getSocialService()->shareApplicationWithServiceType(
        static_cast<SocialServiceShareServiceType>(type), NodeUtils::getWorldRect(engine::cast<engine::Node>(sender)));
}

void SettingsPopupLayer::rateClicked(Object* sender) {
    playClick();
    const std::size_t place = rateRow->indexOfObject(sender);
    if (place == engine::Array::notFound)
        return;
    // The lowest rating leads to customer support, the other two to the rating of the application.
    if (place == 0)
        TargetAppUtils::contactCustomerSupport();
    else
        locator()->getSocialService()->rateApp();
    track("Rate", rateButtons[place].label);
}

// ---- Notifications. The switch shows the new state at once and goes back when it doesn't come.

void SettingsPopupLayer::swapNotificationToggleStateSprites() {
    swapNormalWithSelectedStateSprites(getNotificationButton());
    // Leaves the button in its unselected state after the swap.
    if (auto* button = getNotificationButton())
        button->unselected();
}

void SettingsPopupLayer::enableNotificationToggleButton(bool enable) {
    if (auto* button = getNotificationButton())
        button->setTouchEnabled(enable);
}

void SettingsPopupLayer::allowNotificationsClicked(Object*) {
    // Locked until finishNotificationChange or the cancel handler unlocks it, so a second click
    // can't start another change while one is under way.
    enableNotificationToggleButton(false);
    swapNotificationToggleStateSprites();
    auto* manager = locator()->getGUIManager();
    // The field still holds the old state here, although the sprites already show the new one. It
    // changes when the answer is a success.
    if (!notificationsEnabled) {
        // Set before the request, so that the popup can't be destroyed while the answer is still
        // to come.
        heldForAnswer = this;
        // Adds to a count that handleNotificationsRegister takes back. A path that skips the
        // answer would leave the spinner up.
        manager->incrementOverlaySpinnerNecessarity("Registering for remote notifications");
        return locator()->getDeviceManager()->registerForRemoteNotifications(
            this, &SettingsPopupLayer::handleNotificationsRegister);
    }
    const auto* localizer = locator()->getLocalizer();
    auto* info = NotificationPopupLayerInfo::create();
    info->setTitle(localizer->getString("notification_title"));
    info->setMessage(localizer->getString("notification_message"));
    info->setAcceptButtonTitle(localizer->getString("notification_yes"));
    info->setCancelButtonTitle(localizer->getString("notification_no"));
    auto* question = NotificationPopupLayer::create(info, this);
    // The tag lets the delegate methods tell this question from other notification popups that
    // report to the same object.
    question->setTag(notificationQuestion);
    manager->presentPopupLayer(question, true);
}

void SettingsPopupLayer::notificationPopupLayerAcceptClicked(NotificationPopupLayer* popup,
                                                             NotificationPopupLayerInfo*) {
    if (popup->getTag() != notificationQuestion)
        return;
    // From here on the way is the same as for switching on: hold, spinner, request, answer. The
    // switch is still locked from the first click.
    heldForAnswer = this;
    locator()->getGUIManager()->incrementOverlaySpinnerNecessarity("Unregistering for remote notifications");
    locator()->getDeviceManager()->unregisterFromRemoteNotifications(
        this, &SettingsPopupLayer::handleNotificationsUnregister);
}

void SettingsPopupLayer::notificationPopupLayerCancelClicked(NotificationPopupLayer* popup,
                                                             NotificationPopupLayerInfo*) {
    if (popup->getTag() != notificationQuestion)
        return;
    // Nothing was requested yet, so swapping the sprites back and unlocking the switch restores
    // the state before the click.
    swapNotificationToggleStateSprites();
    enableNotificationToggleButton(true);
}

void SettingsPopupLayer::notificationPopupLayerCloseClicked(NotificationPopupLayer* popup,
                                                            NotificationPopupLayerInfo* info) {
    // Closing counts as a no; otherwise the switch would stay locked and keep showing off.
    notificationPopupLayerCancelClicked(popup, info);
}

void SettingsPopupLayer::handleNotificationsRegister(bool success, String*) {
    locator()->getGUIManager()->decrementOverlaySpinnerNecessarity("Registered for remote notifications");
    // Must stay the last statement: it may drop the last reference to this object, after which no
    // member may be touched.
    finishNotificationChange(success, true);
}

void SettingsPopupLayer::handleNotificationsUnregister(bool success, String*) {
    locator()->getGUIManager()->decrementOverlaySpinnerNecessarity("Unregistered for remote notifications");
    finishNotificationChange(success, false);
}

void SettingsPopupLayer::finishNotificationChange(bool success, bool enabled) {
    // The local pointer takes over the reference and releases it when the method returns. Clearing
    // the field directly could destroy the popup before the lines below have run.
    const StrongPointer<SettingsPopupLayer> held = std::exchange(heldForAnswer, nullptr);
    if (success) {
        notificationsEnabled = enabled;
        SettingsManager::setNotificationsEnabled(enabled);
        track(enabled ? "Notification on" : "notification off");
    } else {
        // The field and the saved setting were not touched, so only the picture has to go back.
        swapNotificationToggleStateSprites();
    }
    enableNotificationToggleButton(true);
}
