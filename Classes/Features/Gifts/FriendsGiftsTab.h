/*
 * Declares the base of the popup's pages and the two pages themselves. A page is an object beside
 * the node tree: it finds its nodes by tag paths in the popup's configuration and steers them from
 * outside. The base holds the content node, the engine and the delegate and offers the helpers for
 * views, tables and buttons; the derived pages add their nodes and answer clicks and the engine's
 * calls.
 */
#pragma once

#include "Classes/Features/Gifts/GiftsPopupEngine.h"
#include "Classes/GUI/Base/LazyNode.h"

/// The pages of FriendsGiftsPopupLayer. Each shows one of several views.
namespace FriendsGiftsTab {

// What a page asks of the popup around it. The page for collecting uses it to lead the player to
// the other tab.
class Delegate {
public:
    virtual ~Delegate() = default;
    virtual void switchToSendGiftTab() = 0;
};

/// As LAZY_NODE, for a page: the path stands below the page's own key and begins at its content node.
#define FRIENDS_GIFTS_TAB_NODE(Type, Name)                                                                \
    Type* get##Name() const {                                                                             \
        return lazyAssignmentFunc(found##Name, this, &std::remove_cvref_t<decltype(*this)>::lazy##Name);  \
    }                                                                                                     \
    virtual Type* lazy##Name() const {                                                                    \
        return NodeUtils::getLayoutNode<Type>(#Name, getTagPath(#Name), getContentNode(), "ContentNode"); \
    }                                                                                                     \
                                                                                                          \
private:                                                                                                  \
    LazyWrapper<WeakPointer<Type>> found##Name;                                                           \
                                                                                                          \
public:

// A page must be kept alive by its owner, as the popup does in its list, since it holds its
// content node only weakly.
class Abstract : public engine::Object {
public:
    ~Abstract() override;
    /// All but the delegate are needed. The configuration is the popup's.
    virtual bool init(engine::Node* newContentNode, AppConfiguration* newConfiguration, GiftsPopupEngine* newEngine,
                      Delegate* newDelegate);

    engine::Node* getContentNode() const { return contentNode; }
    // Called for each page at every switch, with true for the one now open.
    virtual void tabSelected(bool /*selected*/) {}
    // Runs once at the end of init, when the node, the configuration and the engine are set.
    virtual void populateContentNode() = 0;
    /// Any of the page's buttons.
    virtual void onBtnClicked(engine::Object* /*sender*/) {}
    virtual void hideContent();

protected:
    /// The page's key below "TagPaths".
    explicit Abstract(const char* section) : section(section) {}

    // May become null after init, because the pointer is weak; handlers that run later have to
    // check it.
    GiftsPopupEngine* getEngine() const { return giftsEngine; }
    Delegate* getDelegate() const { return delegate.getInterface(); }
    engine::Array* getTagPath(const char* name) const;
    // A null button is passed over, so a layout may leave some out.
    void connect(engine::Targetable* button);
    /// Nothing else of the page.
    void showOnly(engine::Node* view);
    // Puts the table where the model node stands, with its rows filled from the top. The model
    // must not be null.
    static void placeTable(engine::TableView* table, const engine::Node* model);

private:
    // The pointer is kept and the text isn't copied, so it has to be a literal or something else
    // that outlives the page.
    const char* section;
    WeakPointer<engine::Node> contentNode;
    // The one strong pointer here: the configuration is needed for as long as nodes are still
    // being looked up.
    StrongPointer<AppConfiguration> configuration;
    WeakPointer<GiftsPopupEngine> giftsEngine;
    WeakInterface<Delegate> delegate;
};

// Leads from the choice of a gift to the choice of friends. Two more views take their place when
// the player has to connect to Facebook or to invite more friends.
class SendGift : public Abstract, public SendGiftDelegate {
public:
    CREATE_WITH_INIT_ARGUMENTS(SendGift)
    SendGift() : Abstract("SendGiftTab") {}

    // The name serves both for the getter and as the key, so getConnectToFacebookNode looks under
    // TagPaths, SendGiftTab, ConnectToFacebookNode. The macro ends in a public section, which
    // keeps the members after it public.
    FRIENDS_GIFTS_TAB_NODE(engine::Node, ConnectToFacebookNode)
    FRIENDS_GIFTS_TAB_NODE(engine::Node, GiftsTypeSelectionNode)
    FRIENDS_GIFTS_TAB_NODE(engine::Node, FriendsSelectionNode)
    FRIENDS_GIFTS_TAB_NODE(engine::Node, InviteMoreFriendsNode)
    FRIENDS_GIFTS_TAB_NODE(engine::Node, TableNode)
    FRIENDS_GIFTS_TAB_NODE(engine::Node, CheckBoxNode)
    FRIENDS_GIFTS_TAB_NODE(engine::Node, GiftTypeNode)
    FRIENDS_GIFTS_TAB_NODE(engine::MenuItem, SpinsGiftBtn)
    FRIENDS_GIFTS_TAB_NODE(engine::MenuItem, CoinsGiftBtn)
    FRIENDS_GIFTS_TAB_NODE(engine::MenuItem, ConnectToFbBtn)
    FRIENDS_GIFTS_TAB_NODE(engine::MenuItem, SendGiftBtn)
    FRIENDS_GIFTS_TAB_NODE(engine::MenuItem, InviteBtn)

    void tabSelected(bool selected) override;
    void populateContentNode() override;
    void onBtnClicked(engine::Object* sender) override;

    // Takes the place of whatever view is open, so the engine needn't hide that first.
    void showConnectToFacebook() override { showOnly(getConnectToFacebookNode()); }
    // False doesn't merely hide the invitation: it opens the friends' view, whichever view was
    // shown before.
    void setInviteMoreFriendsNodeVisible(bool visible) override {
        showOnly(visible ? getInviteMoreFriendsNode() : getFriendsSelectionNode());
    }
    void showFriendsTable(GiftType type) override;
    void setSendGiftBtnEnable(bool enabled) override;

private:
    void createCheckBox();
};

// Shows the received gifts, or a view that says none are left with a button to the page for
// sending.
class CollectGift : public Abstract, public CollectGiftDelegate {
public:
    CREATE_WITH_INIT_ARGUMENTS(CollectGift)
    CollectGift() : Abstract("CollectGiftsTab") {}

    FRIENDS_GIFTS_TAB_NODE(engine::Node, ReceivedGiftsNode)
    FRIENDS_GIFTS_TAB_NODE(engine::Node, NoMoreGiftsNode)
    FRIENDS_GIFTS_TAB_NODE(engine::Node, TableNode)
    FRIENDS_GIFTS_TAB_NODE(engine::MenuItem, SendGiftsTabBtn)

    void tabSelected(bool selected) override;
    void populateContentNode() override;
    void onBtnClicked(engine::Object* sender) override;

    // Only true changes the view.
    void setNoMoreGiftsLeftNodeVisible(bool visible) override;
    float getReceivedGiftsTableVisibleCellsAmount() const override;
};

}  // namespace FriendsGiftsTab
