/*
 * Declares a popup with one question and two answers, and the interface through which its owner
 * learns the outcome. The owner passes a dialogue name and itself to init, and gets the same name
 * back with the answer.
 */
#pragma once

#include "Classes/GUI/Base/BaseGUIController.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

namespace UserNotificationCenter {

/// Hears the answer to a dialogue, by its name.
class ConfirmationBubbleDelegate {
public:
    virtual ~ConfirmationBubbleDelegate() = default;
    virtual void onConfirmationBubbleAcceptClicked(engine::String* name) = 0;
    virtual void onConfirmationBubbleRejectClicked(engine::String* name) = 0;
    // Comes when the popup leaves its queue with neither button pressed.
    virtual void onConfirmationBubbleDismissed(engine::String* name) = 0;
};

/// A question with two answers. Its texts stand in the popup's section, below "Dialogues" and the question's name.
class ConfirmationBubbleController : public BaseGUIController_AppConfigured {
public:
    CREATE_WITH_INIT_ARGUMENTS(ConfirmationBubbleController)
    using BaseGUIController_AppConfigured::init;
    // Fails on a null name. The delegate may be null; the answers then go unheard.
    virtual bool init(engine::String* name, ConfirmationBubbleDelegate* newDelegate);

    LAZY_NODE(engine::MenuItem, AcceptButton)
    LAZY_NODE(engine::MenuItem, RejectButton)
    LAZY_NODE(engine::Label, MessageTextLabel)
    LAZY_NODE(engine::Label, AcceptTitleLabel)
    LAZY_NODE(engine::Label, RejectTitleLabel)
    LAZY_NODE(engine::Label, SenderNameLabel)

    void createGUI() override;
    void onControllableWillBeRemovedFromPopupQueue() override;

private:
    std::string getText(const char* key) const;
    void onAcceptClicked(engine::Object*);
    void onRejectClicked(engine::Object*);

    // Held strongly, since it is needed from the building of the texts until the popup's removal.
    StrongPointer<engine::String> dialogueName;
    WeakInterface<ConfirmationBubbleDelegate> delegate;
    // Separates a removal that follows a press from one without an answer.
    bool answered = false;
};

}  // namespace UserNotificationCenter
