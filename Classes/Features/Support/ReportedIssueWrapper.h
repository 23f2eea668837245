/*
 * Declares the link between an issue, the node that displays it and whoever wants to know of a
 * press. The callback receives the wrapper itself, from which getIssue tells what was chosen.
 */
#pragma once

#include "Classes/Features/Support/ReportedIssue.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

/// Shows an issue in one of the places that the layout has for them.
class ReportedIssueWrapper : public engine::Object {
public:
    using SelectCallback = AbstractVoidDelegate<ReportedIssueWrapper*>;

    CREATE_WITH_INIT_ARGUMENTS(ReportedIssueWrapper)
    /// Without a callback nobody hears of a press.
    virtual bool init(engine::Node* slot, ReportedIssue* newIssue, SelectCallback* callback,
                      AppConfiguration* newConfiguration);

    ReportedIssue* getIssue() const { return issue; }
    engine::Node* getRootNode() const { return rootNode; }
    AppConfiguration* getConfiguration() const { return configuration; }

    LAZY_NODE(engine::Node, DescrWithTitleNode)
    LAZY_NODE(engine::Node, DescrOnlyNode)
    LAZY_NODE(engine::Sprite, FrameSprite)
    LAZY_NODE(engine::Sprite, IconSprite)
    LAZY_NODE(engine::MenuItem, SelectBtn)
    LAZY_NODE(engine::Label, FullDescrLabel)

private:
    // Needs the node, the issue and the configuration, so init calls it last.
    void initializeGUI();
    void showPicture(engine::Sprite* sprite, const char* formatKey) const;
    void onSelectBtnClicked(engine::Object*);

    // Weak, so the wrapper does not keep the layout's node alive, while it does hold the issue,
    // the configuration and the callback.
    WeakPointer<engine::Node> rootNode;
    StrongPointer<ReportedIssue> issue;
    StrongPointer<AppConfiguration> configuration;
    // Null when the issue is only displayed, as above the message; a press then has no effect.
    StrongPointer<SelectCallback> selectCallback;
};
