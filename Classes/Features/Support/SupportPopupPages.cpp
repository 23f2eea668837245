/*
 * Implements the pages of the support popup: choosing an issue, writing the message and the
 * closing summary. Each init stores its own data and then calls Abstract::init, which keeps the
 * node and the configuration and has the page fill itself. The pages do not switch by themselves;
 * they tell their delegate what the player did.
 */
#include "Classes/Features/Support/SupportPopupPages.h"

#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Widgets/EditableTextFieldTTF.h"
#include "Classes/Server/Social/MailComposerUtils.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Node;
using engine::String;

namespace SupportPopupPage {

bool Abstract::init(Node* node, AppConfiguration* section) {
    if (!node || !section)
        return false;
    contentNode = node;
    configuration = section;
    // Virtual, so the page's own version runs. It may use the node and the configuration, which
    // are set by now.
    populateContentNode();
    return true;
}

void Abstract::setVisible(bool visible) {
    if (contentNode)
        contentNode->setVisible(visible);
}

// ---- Issues

bool IssueSelection::init(Node* node, AppConfiguration* section, engine::Array* newIssues,
                          IssueSelectionDelegate* newDelegate) {
    // Stored before Abstract::init, which calls populateContentNode; set afterwards, the issues
    // would be null there and the page would stay unfilled.
    issues = newIssues;
    delegate = newDelegate;
    return Abstract::init(node, section);
}

void IssueSelection::populateContentNode() {
    const auto* slots = getIssuesNode();
    if (!slots || !issues)
        return;
    // Slots and issues are paired by index. With four slots and two issues the last two slots are
    // hidden; issues beyond the last slot are not shown.
    for (unsigned i = 0; i < slots->getChildrenCount(); ++i) {
        auto* slot = static_cast<Node*>(slots->getChildren()->objectAtIndex(i));
        auto* issue = i < issues->count() ? engine::cast<ReportedIssue>(issues->objectAtIndex(i)) : nullptr;
        slot->setVisible(issue);
        // For an empty slot the issue is null, which the wrapper's init refuses, so no button is
        // kept for it.
        if (auto* button =
                ReportedIssueWrapper::create(slot, issue, DELEGATE(this, onIssueClicked), getIssueConfiguration()))
            issueButtons.emplace_back(button);
    }
}

void IssueSelection::onIssueClicked(ReportedIssueWrapper* button) {
    if (delegate)
        delegate->handleIssueSelection(button->getIssue());
}

// ---- The message

bool MessageSending::init(Node* node, AppConfiguration* section, MessageSendingDelegate* newDelegate) {
    delegate = newDelegate;
    return Abstract::init(node, section);
}

void MessageSending::populateContentNode() {
    NodeUtils::createTextField(getAddressNormalTextLabel(), getAddressPlaceholderLabel(), getAddressEditButton(),
                               nullptr);
    messageField = NodeUtils::createTextField(getMessageNormalTextLabel(), getMessagePlaceholderLabel(),
                                              getMessageEditButton(), nullptr);
    if (auto* button = getSendBtn())
        button->setTarget(this, &MessageSending::sendClicked);
}

void MessageSending::setIssue(ReportedIssue* newIssue) {
    // Choosing the same issue again keeps the wrapper that already shows it, and null leaves the
    // former issue in place.
    if (!newIssue || newIssue == issue)
        return;
    issue = newIssue;
    // The issue is only displayed here, so no callback is given.
    issueButton = ReportedIssueWrapper::create(getIssueNode(), newIssue, nullptr, getIssueConfiguration());
}

void MessageSending::sendClicked(engine::Object*) {
    constexpr double secondsToCompose = 1;
    BasePopupLayer::playClick();
    // The mail takes the issue's full description and the text typed so far; either may be null.
    MailComposerUtils::createEmailToCustomerSupport(issue ? issue->getFullDesctription() : nullptr,
                                                    messageField ? String::create(messageField->getString()) : nullptr);
    // The page changes a second after the mail is requested, not at once. The call is scheduled to
    // run a single time, and without a content node it is not scheduled.
    if (getContentNode())
        getContentNode()->getScheduler()->scheduleSelectorOnce(&MessageSending::closePage, this, secondsToCompose,
                                                               false);
}

void MessageSending::closePage(float) {
    // In the support popup this opens the summary. It follows the delay and does not depend on
    // whether a mail was really sent.
    if (delegate)
        delegate->handleSendingMessage();
}

// ---- The end

bool Summary::init(Node* node, AppConfiguration* section, SummaryDelegate* newDelegate) {
    delegate = newDelegate;
    return Abstract::init(node, section);
}

void Summary::populateContentNode() {
    if (auto* button = getBackToLobbyBtn())
        button->setTarget(this, &Summary::backToLobbyClicked);
}

void Summary::backToLobbyClicked(engine::Object*) {
    BasePopupLayer::playClick();
    // The support popup answers this by dismissing itself, so it comes last, after the click
    // sound.
    if (delegate)
        delegate->handleBackToLobbySelection();
}

}  // namespace SupportPopupPage
