/*
 * Leads through the support pages: a main issue, a more specific one where there is any, the
 * message and a summary. createGUI builds the pages from the layout and the configuration, and the
 * pages report back through the handle methods. Every change of page goes through switchToPage,
 * which updates the title, the steps, the visible page and the history behind the back button.
 */
#include "Classes/Features/Support/SupportPopupLayer.h"

#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Log.h"

using engine::Array;
using engine::Dictionary;
using engine::String;
namespace Pages = SupportPopupPage;

namespace {

/// A page's name among the issues, its section, and what stands above it.
struct Page {
    const char* name;  // null for a page without issues
    const char* section;
    const char* title;
    int step;  // -1 for none
};
// The order must be that of PageType and of the children of PagesNode, since one index serves all
// three. The names are also what an issue's exits refer to.
constexpr Page descriptions[] = {{"Main", "Categories", "CHOOSE MAIN ISSUE", 0},
                                 {"Leaf_Technical", "Technical", "CHOOSE SPECIFIC ISSUE", 1},
                                 {"Leaf_Graphical", "Graphical", "CHOOSE SPECIFIC ISSUE", 1},
                                 {"Leaf_Financial", "Financial", "CHOOSE SPECIFIC ISSUE", 1},
                                 {nullptr, "SendingMessage", "CONTACT INFORMATION", 2},
                                 {nullptr, "Summary", "WE'RE ON IT", -1}};

}  // namespace

bool SupportPopupLayer::init() {
    return init(Array::create({String::create("Popups"), String::create("Support")}));
}

void SupportPopupLayer::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    // A page that the layout has no node for stays null, and its users check for that.
    for (std::size_t i = 0; i < pagesCount; ++i)
        pages[i] = createPage(static_cast<PageType>(i));
    connect(getBackBtn(), &SupportPopupLayer::onPreviousPageBtnClicked);
}

Array* SupportPopupLayer::createIssues(const char* pageName) const {
    auto* issues = Array::create();
    const auto* configured = getConfiguration()->findDictionary("Data", "IssueCategories", pageName);
    // Without configured issues the page gets an empty array rather than null, and then hides its
    // slots.
    if (!configured)
        return issues;
    engine::log("* %s", pageName);
    // Entries that are not dictionaries are passed over. The order of this loop is the order in
    // which the issues fill the slots.
    for (const auto& entry : *configured)
        if (const auto* description = engine::cast<Dictionary>(entry.value)) {
            engine::log("--p %s", entry.key.c_str());
            issues->addObject(ReportedIssue::create(description));
        }
    return issues;
}

Pages::Abstract* SupportPopupLayer::createPage(PageType type) {
    const auto place = static_cast<unsigned>(type);
    const Page& page = descriptions[place];
    if (!getPagesNode() || getPagesNode()->getChildrenCount() <= place)
        return nullptr;
    auto* node = static_cast<engine::Node*>(getPagesNode()->getChildren()->objectAtIndex(place));
    auto* section = getConfiguration()->getSubConfiguration("Pages", page.section);
    // A name marks a page of issues. The two pages without one are told apart by their type.
    if (page.name)
        return Pages::IssueSelection::create(node, section, createIssues(page.name), this);
    if (type == PageType::SendingMessage)
        return Pages::MessageSending::create(node, section, this);
    return Pages::Summary::create(node, section, this);
}

void SupportPopupLayer::switchToPage(PageType type) {
    constexpr engine::Color3 lit{204, 102, 255};
    const Page& page = descriptions[static_cast<std::size_t>(type)];
    setText(getTitleLabel(), page.title);
    // Relies on the order of PageType: the pages with issues all come before SendingMessage.
    show(getCenterElementsNode(), type < PageType::SendingMessage);
    show(getStepsNode(), page.step >= 0);
    if (page.step >= 0 && getStepsLabelsNode() && getStepsLabelsNode()->getChildrenCount() > 0) {
        int step = 0;
        // Colours every label, so the one lit before goes back to black. A specific issue page has
        // step 1 and lights the second label.
        for (auto* label : getStepsLabelsNode()->getChildren()->all<engine::Label>())
            label->setColor(step++ == page.step ? lit : engine::colors::black);
    }
    for (std::size_t i = 0; i < pagesCount; ++i)
        if (pages[i])
            pages[i]->setVisible(i == static_cast<std::size_t>(type));
    // Each switch adds an entry, going back included, which is why onPreviousPageBtnClicked
    // removes two. With only the first page there is nothing to go back to, and the button is
    // hidden.
    history.push_back(type);
    show(getBackBtn(), history.size() > 1);
}

void SupportPopupLayer::handleIssueSelection(ReportedIssue* issue) {
    if (!issue)
        return;
    const auto* exits = issue->getSubsections();
    // No exits means that the issue is specific enough for a message. The message page gets the
    // issue before it is shown; if that page does not exist, the popup stays where it is.
    if (!exits || exits->isEmpty()) {
        if (auto* message = dynamic_cast<Pages::MessageSending*>(getPage(PageType::SendingMessage))) {
            message->setIssue(issue);
            switchToPage(PageType::SendingMessage);
        }
        return;
    }
    // Only the first exit counts. "Leaf_Graphical" matches entry 2 and so opens
    // PageType::Graphical, while an unknown name changes nothing.
    const auto* exit = engine::cast<String>(exits->objectAtIndex(0));
    // Pages without a name are skipped, because a string must not be compared with a null pointer.
    for (std::size_t i = 0; exit && i < pagesCount; ++i)
        if (descriptions[i].name && exit->getText() == descriptions[i].name)
            return switchToPage(static_cast<PageType>(i));
}

void SupportPopupLayer::onPreviousPageBtnClicked(engine::Object*) {
    playClick();
    if (history.size() < 2)
        return;
    history.pop_back();
    const PageType previous = history.back();
    // The target is removed too, because switchToPage adds it again. From Main, Technical,
    // SendingMessage both later entries go, Technical is put back, and the history is Main,
    // Technical.
    history.pop_back();
    switchToPage(previous);
}

void SupportPopupLayer::closeClicked(engine::Object* sender) {
    playClick();
    GUIConfigurablePopupLayer::closeClicked(sender);
}
