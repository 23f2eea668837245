/*
 * Three pages of a support popup, each filling a layout node that it is given: one offers issues,
 * one takes the message about an issue, one thanks the player. They share the node and the
 * configuration section kept in Abstract, and each builds its content in its own
 * populateContentNode. What the player does goes out through a small delegate per page, held
 * weakly, so a page does not decide what follows. The message page has to be given its issue
 * through setIssue, because its init doesn't take one.
 */
#pragma once

#include "Classes/Features/Support/ReportedIssueWrapper.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

class EditableTextFieldTTF;

namespace SupportPopupPage {

class IssueSelectionDelegate {
public:
    virtual ~IssueSelectionDelegate() = default;
    virtual void handleIssueSelection(ReportedIssue* issue) = 0;
};

class MessageSendingDelegate {
public:
    virtual ~MessageSendingDelegate() = default;
    /// The message has been handed over; whether the player sends it stays unknown.
    virtual void handleSendingMessage() = 0;
};

class SummaryDelegate {
public:
    virtual ~SummaryDelegate() = default;
    virtual void handleBackToLobbySelection() = 0;
};

// One object can implement this and be passed to the init of all three pages, as it converts to
// each of their delegates.
class PagesDelegate : public IssueSelectionDelegate, public MessageSendingDelegate, public SummaryDelegate {};

/// A page fills one node of the support's layout.
class Abstract : public engine::Object {
public:
    engine::Node* getContentNode() const { return contentNode; }
    AppConfiguration* getConfiguration() const { return configuration; }
    virtual void setVisible(bool visible);

protected:
    /// False without a node or a section.
    virtual bool init(engine::Node* node, AppConfiguration* section);
    virtual void populateContentNode() = 0;
    // Dereferences the stored section without a check, so it needs a page whose init has
    // succeeded.
    AppConfiguration* getIssueConfiguration() const { return configuration->getSubConfiguration("IssueWrapperConfig"); }

private:
    // Weak, since the node belongs to the layout; the section below is held strongly and stays for
    // as long as the page.
    WeakPointer<engine::Node> contentNode;
    StrongPointer<AppConfiguration> configuration;
};

/// A choice of issues.
class IssueSelection : public Abstract {
public:
    CREATE_WITH_INIT_ARGUMENTS(IssueSelection)
    virtual bool init(engine::Node* node, AppConfiguration* section, engine::Array* newIssues,
                      IssueSelectionDelegate* newDelegate);
    // A reference to the page's own vector: copy it if it has to outlast the page.
    const std::vector<StrongPointer<ReportedIssueWrapper>>& getIssueButtons() const { return issueButtons; }

    LAZY_NODE_IN(ContentNode, engine::Node, IssuesNode)

private:
    void populateContentNode() override;
    void onIssueClicked(ReportedIssueWrapper* button);

    StrongPointer<engine::Array> issues;
    std::vector<StrongPointer<ReportedIssueWrapper>> issueButtons;
    WeakInterface<IssueSelectionDelegate> delegate;
};

/// The player's message about the chosen issue, which becomes a mail.
class MessageSending : public Abstract {
public:
    CREATE_WITH_INIT_ARGUMENTS(MessageSending)
    virtual bool init(engine::Node* node, AppConfiguration* section, MessageSendingDelegate* newDelegate);
    void setIssue(ReportedIssue* newIssue);

    LAZY_NODE_IN(ContentNode, engine::Node, IssueNode)
    LAZY_NODE_IN(ContentNode, engine::MenuItem, SendBtn)
    LAZY_NODE_IN(ContentNode, engine::Label, AddressNormalTextLabel)
    LAZY_NODE_IN(ContentNode, engine::Label, AddressPlaceholderLabel)
    LAZY_NODE_IN(ContentNode, engine::MenuItem, AddressEditButton)
    LAZY_NODE_IN(ContentNode, engine::Label, MessageNormalTextLabel)
    LAZY_NODE_IN(ContentNode, engine::Label, MessagePlaceholderLabel)
    LAZY_NODE_IN(ContentNode, engine::MenuItem, MessageEditButton)

private:
    void populateContentNode() override;
    void sendClicked(engine::Object*);
    void closePage(float);

    // Held strongly, so the issue lives on while the player writes, whatever becomes of the list
    // it was chosen from.
    StrongPointer<ReportedIssue> issue;
    StrongPointer<ReportedIssueWrapper> issueButton;
    WeakPointer<EditableTextFieldTTF> messageField;
    WeakInterface<MessageSendingDelegate> delegate;
};

/// Thanks the player.
class Summary : public Abstract {
public:
    CREATE_WITH_INIT_ARGUMENTS(Summary)
    virtual bool init(engine::Node* node, AppConfiguration* section, SummaryDelegate* newDelegate);

    LAZY_NODE_IN(ContentNode, engine::MenuItem, BackToLobbyBtn)

private:
    void populateContentNode() override;
    void backToLobbyClicked(engine::Object*);

    WeakInterface<SummaryDelegate> delegate;
};

}  // namespace SupportPopupPage
