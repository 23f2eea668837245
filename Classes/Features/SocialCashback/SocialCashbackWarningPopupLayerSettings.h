/*
 * Describes a warning popup as data: its reason, title, icon, three texts and the button that
 * means yes, together with the one who hears the answer. Settings are made either from a type,
 * which brings its own action, or from single values with a delegate of the caller's. The popup
 * reads them through the getters and calls the delegate with a yes or a no; an action passes that
 * on to its listeners and acts on a yes.
 */
#pragma once

#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

/// Why the player is asked. The first two of leaving and of disconnecting pick one of the others by his progress.
enum class SocialCashbackWarningPopupLayerType {
    // The values are row numbers in the table of warnings, so the order here and the order there
    // have to change together.
    Notifications,
    // The three levels must follow directly, as they are reached by adding 1, 2 or 3 to this
    // value. The same holds for SignOut.
    CloseApp,
    CloseAppWithoutProgress,
    CloseAppWithLowProgress,
    CloseAppWithHighProgress,
    SignOut,
    SignOutWithoutProgress,
    SignOutWithLowProgress,
    SignOutWithHighProgress
};

// Starts at 1, so the 0 in an empty row of the table is none of the titles.
enum class SocialCashbackWarningPopupLayerTitle { AreYouSure = 1, Notifications, Warning };
// Shares its numbers with the confirmation options, since one number in the table stands for both:
// 1 is HourGlass with Left, 2 is Triangle with Right.
enum class SocialCashbackWarningPopupLayerIconType { HourGlass = 1, Triangle };
/// The buttons that mean yes, as bits.
enum class SocialCashbackWarningPopupLayerConfirmationOption { Left = 1, Right = 2 };

class SocialCashbackWarningPopupLayerDelegate {
public:
    virtual ~SocialCashbackWarningPopupLayerDelegate() = default;
    // Called with false for a no as well, so an implementation has to test the value.
    virtual void socialCashbackPopupClosed(bool confirmed) = 0;
};

/// What follows when the player goes on all the same.
class SocialCashbackWarningPopupLayerAction : public MulticastVoidDelegate<bool>,
                                              public SocialCashbackWarningPopupLayerDelegate {
public:
    void socialCashbackPopupClosed(bool confirmed) override;
    // Runs only after a yes, once the listeners have been told.
    virtual void onDecisionConfirmed() = 0;
};

// Ends the application through the director.
class SocialCashbackWarningPopupLayerAction_CloseApp : public SocialCashbackWarningPopupLayerAction {
public:
    static SocialCashbackWarningPopupLayerAction_CloseApp* create();
    void onDecisionConfirmed() override;
};

/// From the social network.
class SocialCashbackWarningPopupLayerAction_SignOut : public SocialCashbackWarningPopupLayerAction {
public:
    static SocialCashbackWarningPopupLayerAction_SignOut* create();
    void onDecisionConfirmed() override;
};

/// What a warning before the social cashback is lost says, and who hears the player's answer.
class SocialCashbackWarningPopupLayerSettings : public engine::Object {
public:
    using Type = SocialCashbackWarningPopupLayerType;
    using Title = SocialCashbackWarningPopupLayerTitle;
    using IconType = SocialCashbackWarningPopupLayerIconType;
    using ConfirmationOption = SocialCashbackWarningPopupLayerConfirmationOption;
    using Delegate = SocialCashbackWarningPopupLayerDelegate;

    /// With the player's progress in the text.
    static SocialCashbackWarningPopupLayerSettings* create(Type type);
    // For a delegate of the caller's own. It is not owned here, so the caller has to keep it
    // alive, while the texts are copied.
    static SocialCashbackWarningPopupLayerSettings* create(Delegate* delegate, Title title, IconType icon,
                                                           const engine::String* description,
                                                           const engine::String* left, const engine::String* right,
                                                           ConfirmationOption confirmation);
    bool init(Delegate* newDelegate, Title title, IconType icon, const engine::String* description,
              const engine::String* left, const engine::String* right, ConfirmationOption confirmation);

    Type getType() const { return type; }
    // Null when no delegate was given, as with the type Notifications.
    Delegate* getDelegate() const { return delegate.getInterface(); }
    Title getTitleType() const { return titleType; }
    IconType getIconType() const { return iconType; }
    // May be null if no text was passed to init; the same goes for the two button texts.
    engine::String* getDescriptionText() const { return descriptionText; }
    engine::String* getLeftButtonText() const { return leftButtonText; }
    engine::String* getRightButtonText() const { return rightButtonText; }
    ConfirmationOption getConfirmationOption() const { return confirmationOption; }

private:
    // Set only by the create that takes a type; settings made from single values keep this
    // default.
    Type type = Type::Notifications;
    // Owned because the delegate below is only a weak reference to the same object. It stays null
    // when the delegate is the caller's.
    StrongPointer<SocialCashbackWarningPopupLayerAction> action;  // its own delegate
    WeakInterface<Delegate> delegate;
    Title titleType = Title::AreYouSure;
    IconType iconType = IconType::HourGlass;
    StrongPointer<engine::String> descriptionText;
    StrongPointer<engine::String> leftButtonText;
    StrongPointer<engine::String> rightButtonText;
    ConfirmationOption confirmationOption = ConfirmationOption::Left;
};
