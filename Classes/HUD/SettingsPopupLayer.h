/*
 * Declares a popup that shows the player's account and settings and reacts to its own buttons.
 * createGUI connects the handlers to the nodes behind the LAZY_NODE getters, and the private
 * fields carry the state from one click to the next. It is also the delegate of the question it
 * asks before notifications are switched off.
 */
#pragma once

#include "Classes/Features/BoosterMultiplier/PopupsLocker.h"
#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/GUI/Popups/NotificationPopupLayerDelegate.h"
#include "Engine/Nodes/Sprite.h"

// A declaration is enough for the pointer below; the source file, which creates the controller,
// needs the whole class.
class FacebookIconController;

/// The player's choices. Each takes effect at once; notifications when the server agrees. No other popup comes above
/// them by itself.
class SettingsPopupLayer : public GUIConfigurablePopupLayer,
                           public NotificationPopupLayerDelegate,
                           public PendingMessagesLocker,
                           public BoosterMultiplier::Logic::PopupsLocker {
public:
    SIMPLE_CREATE(SettingsPopupLayer)
    SettingsPopupLayer();
    ~SettingsPopupLayer() override;
    using GUIConfigurablePopupLayer::init;
    bool init() override;

    LAZY_NODE(engine::Node, ContentNode)  // fits beside the inset of the screen
    LAZY_NODE(engine::Menu, SignOutMenu)
    LAZY_NODE(engine::Menu, MainMenu)
    LAZY_NODE(engine::Menu, FooterMenu)
    LAZY_NODE(engine::MenuItem, FanPageButton)
    LAZY_NODE(engine::MenuItem, TermsOfServButton)
    LAZY_NODE(engine::MenuItem, PrivacyPolButton)
    LAZY_NODE(engine::Label, AppVersionLabel)
    LAZY_NODE(engine::Label, UserIDLabel)
    LAZY_NODE(engine::Node, UserInfoNode)
    LAZY_NODE(engine::Label, UserNameLabel)
    LAZY_NODE(engine::Sprite, UserAvatarMaskSprite)
    LAZY_NODE(engine::Node, UserAvatarNode)
    LAZY_NODE(engine::Node, GuestInfoNode)
    LAZY_NODE(engine::SpriteMenuItem, ConnectButton)
    LAZY_NODE(engine::SpriteMenuItem, DisconnectButton)
    LAZY_NODE(engine::SpriteMenuItem, NotificationButton)
    LAZY_NODE(engine::SpriteMenuItem, SoundsButton)
    LAZY_NODE(engine::SpriteMenuItem, MemoryButton)
    LAZY_NODE(engine::MenuItem, ScreenHintsButton)
    LAZY_NODE(engine::Layer, ScrollView)

    void createGUI() override;
    void closeClicked(engine::Object* sender) override;

    // Shared by the three footer buttons and told apart by the sender.
    void footerButtonClicked(engine::Object* sender);
    void hintsButtonClicked(engine::Object* sender);
    // Serves the connect and the disconnect button; the saved connection state decides which way
    // it goes.
    void connectFacebookClicked(engine::Object* sender);
    void allowNotificationsClicked(engine::Object* sender);
    void allowSoundsClicked(engine::Object* sender);
    void showDeviceMemoryPrompt(engine::Object* sender);
    // The sender's index in shareRow picks the service.
    void shareClicked(engine::Object* sender);
    // The sender's index in rateRow picks support or rating.
    void rateClicked(engine::Object* sender);

    void notificationPopupLayerAcceptClicked(NotificationPopupLayer* popup, NotificationPopupLayerInfo* info) override;
    void notificationPopupLayerCancelClicked(NotificationPopupLayer* popup, NotificationPopupLayerInfo* info) override;
    // Treated as a cancel.
    void notificationPopupLayerCloseClicked(NotificationPopupLayer* popup, NotificationPopupLayerInfo* info) override;

private:
    void raiseMenus();
    void showAccount();
    void fitInset();

    // Toggles the picture alone, so calling it twice restores it.
    void swapNotificationToggleStateSprites();
    void enableNotificationToggleButton(bool enable);
    // The token isn't used; success alone decides.
    void handleNotificationsRegister(bool success, engine::String* token);
    void handleNotificationsUnregister(bool success, engine::String* token);
    /// What the server has answered.
    void finishNotificationChange(bool success, bool enabled);

    // Both defaults hold until createGUI reads the saved settings.
    bool soundsEnabled = true;
    // The last confirmed state, which the switch may differ from while an answer is awaited.
    bool notificationsEnabled = true;
    // Stays empty for a guest.
    StrongPointer<FacebookIconController> profilePicture;
    StrongPointer<SettingsPopupLayer> heldForAnswer;  // itself: it may be closed before the server has answered
    // Same order and length as the table of share buttons, with null objects for missing ones.
    StrongPointer<engine::Array> shareRow;
    StrongPointer<engine::Array> rateRow;
};
