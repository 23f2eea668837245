#pragma once

#include <array>

#include "Classes/Features/Support/SupportPopupPages.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"

/// Leads the player from a kind of trouble to a mail about it. The issues are data: each names the page that it leads
/// to, or none when the message comes next.
class SupportPopupLayer : public GUIConfigurablePopupLayer, public SupportPopupPage::PagesDelegate {
public:
    SIMPLE_CREATE(SupportPopupLayer)
    using GUIConfigurablePopupLayer::init;
    bool init() override;

    /// In the order of the layout.
    enum class PageType { Main, Technical, Graphical, Financial, SendingMessage, Summary };

    LAZY_NODE(engine::Label, TitleLabel)
    LAZY_NODE(engine::Node, StepsNode)
    LAZY_NODE(engine::Node, StepsLabelsNode)
    LAZY_NODE(engine::Node, CenterElementsNode)
    LAZY_NODE(engine::Node, PagesNode)
    LAZY_NODE(engine::MenuItem, BackBtn)

    SupportPopupPage::Abstract* getPage(PageType type) const { return pages[static_cast<std::size_t>(type)]; }
    void createGUI() override;
    void updateGUI() override { switchToPage(PageType::Main); }
    void closeClicked(engine::Object* sender) override;
    void switchToPage(PageType type);
    void onPreviousPageBtnClicked(engine::Object* sender);

    void handleIssueSelection(ReportedIssue* issue) override;
    void handleSendingMessage() override { switchToPage(PageType::Summary); }
    void handleBackToLobbySelection() override { dismissSelf(); }

private:
    static constexpr std::size_t pagesCount = 6;

    /// Those of a page; empty when it has none.
    engine::Array* createIssues(const char* pageName) const;
    SupportPopupPage::Abstract* createPage(PageType type);

    std::array<StrongPointer<SupportPopupPage::Abstract>, pagesCount> pages;
    std::vector<PageType> history;  // the last one is on the screen
};
