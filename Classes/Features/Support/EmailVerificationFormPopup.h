/*
 * Declares a popup that is also the delegate of its own text field and a listener to the game
 * rules, so typing, server replies and zone changes all arrive at one object. Its nodes are looked
 * up in the page that they belong to. The private methods split the work into choosing a page,
 * checking the address and sending it, and they share the fields at the end.
 */
#pragma once

#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/GUI/Widgets/BusySpinner.h"
#include "Classes/Model/Games/GameRulePolicyListener.h"
#include "Engine/Text/TextField.h"

class EditableTextFieldTTF;
class PlayerEmailStatus;
class UpdatePlayerPersonalInfoResult;

/// Asks for an e-mail address, which the server then verifies with a mail. It closes by itself when that opens the
/// premium games.
class EmailVerificationFormPopup : public GUIConfigurablePopupLayer,
                                   public engine::TextFieldDelegate,
                                   public GameRulePolicyListener {
public:
    CREATE_WITH_INIT_ARGUMENTS(EmailVerificationFormPopup)
    EmailVerificationFormPopup();
    ~EmailVerificationFormPopup() override;
    using GUIConfigurablePopupLayer::init;
    /// What the server knows of the address; may be null.
    virtual bool init(PlayerEmailStatus* newStatus);

    // The values double as child indices in PagesNode, so their order must match the layout.
    enum class PageType { Form, Status };
    PageType getCurrentPage() const { return currentPage; }
    EditableTextFieldTTF* getTextField() const;

    LAZY_NODE(engine::Node, PagesNode)
    LAZY_NODE(engine::Node, FormPageNode)
    LAZY_NODE(engine::Node, StatusPageNode)
    LAZY_NODE(engine::Node, BackgroundFrameCCB)
    LAZY_NODE_IN(FormPageNode, engine::Label, AddressNormalTextLabel)
    LAZY_NODE_IN(FormPageNode, engine::Label, AddressPlaceholderLabel)
    LAZY_NODE_IN(FormPageNode, engine::MenuItem, AddressEditBtn)
    LAZY_NODE_IN(FormPageNode, engine::MenuItem, SubscribeBtn)
    LAZY_NODE_IN(FormPageNode, engine::Node, AddressInputResultsNode)
    LAZY_NODE_IN(FormPageNode, engine::Node, AddressInputValidNode)
    LAZY_NODE_IN(FormPageNode, engine::Node, AddressInputErrorNode)
    LAZY_NODE_IN(StatusPageNode, engine::Label, StatusAddressLabel)
    LAZY_NODE_IN(StatusPageNode, engine::Label, StatusDescrLabel)
    LAZY_NODE_IN(StatusPageNode, engine::MenuItem, TryAgainBtn)
    LAZY_NODE_IN(StatusPageNode, engine::MenuItem, ContactSupportBtn)

    void createGUI() override;
    void updateGUI() override;
    void closeClicked(engine::Object* sender) override;
    bool onTextFieldAttachWithIME(engine::TextField* field) override;
    bool onTextFieldDetachWithIME(engine::TextField* field) override;
    void onGameZoneStatusChanged(const GameZone* zone, GameZoneStatus status) override;
    void onPlayerPersonalInfoUpdated(UpdatePlayerPersonalInfoResult* result);

private:
    // Tells whether showing the form checks the address again or keeps the result that is already
    // drawn. It has no effect on the status page.
    enum class Validation { Run, Skip };

    void onSubscribeBtnClicked(engine::Object*);
    void onTryAgainBtnClicked(engine::Object*);
    void onContactSupportBtnClicked(engine::Object*);

    void setPageVisible(PageType page, Validation validation);
    void showForm(Validation validation);
    void showStatus();
    // May change address, as it strips the spaces. It returns false for an empty address too.
    bool validateEmailAdressInput();
    void setEmailFieldValidationResultUI(bool valid);
    void resetEmailFieldValidationResultUI();
    void updateUserPersonalInfo();
    /// An event of the dialogue as it stands.
    void track(const char* action, engine::String* text) const;
    // Does nothing unless the field is being edited, so it can be called at any time.
    void endEditing();

    // May be null, so each use checks it.
    StrongPointer<PlayerEmailStatus> status;
    // The text last taken from the status or the field. It can lag behind the field while editing
    // is true.
    StrongPointer<engine::String> address;
    // Weak, so the popup does not keep the field alive; it is checked before each call on it.
    WeakPointer<EditableTextFieldTTF> textField;
    PageType currentPage = PageType::Form;
    // True from the field's attach to its detach.
    bool editing = false;
    // Comes from the server's last telling reply and chooses the text, the button and the event
    // name of the status page.
    bool limitReached = false;
    // Shown when the request starts and hidden first thing in the reply, whatever that contains.
    BusySpinner spinner;
};
