#pragma once

#include "Classes/Features/BonusDistribution/BonusDistributionScrollViews.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Engine/Nodes/Sprite.h"

class AbstractBonusDistributionItem;
class EventMessage;
class PunchReward;
class SettleBonusResult;
class ZuvPlayer;

/// Rewards that the server hands out with a message. One button takes them all: the server settles the list, they fly
/// to where they are counted, and the popup closes. There is no other way out of it.
class AbstractBonusDistributionPopupLayer : public GUIConfigurablePopupLayer, public engine::ScrollViewDelegate {
public:
    AbstractBonusDistributionPopupLayer();
    ~AbstractBonusDistributionPopupLayer() override;
    using GUIConfigurablePopupLayer::init;
    virtual bool init(EventMessage* newMessage) = 0;

    EventMessage* getMessage() const { return message; }
    void setMessage(EventMessage* newMessage);
    /// PunchReward objects, without those of nothing.
    engine::Array* getRewards() const;

    LAZY_NODE(engine::Label, MessageTitleLabel)
    LAZY_NODE(engine::Label, MessageBodyLabel)
    LAZY_NODE(engine::Node, ContentLayer)
    LAZY_NODE(engine::MenuItem, LessArrowButton)
    LAZY_NODE(engine::MenuItem, MoreArrowButton)
    LAZY_NODE(engine::MenuItem, RollButton)

    /// The roll alone closes it.
    engine::Menu* lazyCloseMenu() const override { return nullptr; }
    bool isAllowedToDismissByAndroidHWBackButton() const override { return false; }
    void createGUI() override;
    void popupClosed() override;

    void rollAction(engine::Object* sender);
    void lessAction(engine::Object* sender);
    void moreAction(engine::Object* sender);
    void updateArrowsForPage(int page);

    void rollFinished();
    void bonusDistributionListCompleted(SettleBonusResult* result);
    void rollAnimation(ZuvPlayer* player);
    void rollEnded();

protected:
    static constexpr int shownAtOnce = 3;

    /// The rewards in a view that can be moved, below `getContentLayer()`.
    virtual AbstractBonusDistributionScrollView* createList(const engine::Array* rewards) = 0;
    virtual int getCurrentPage() const = 0;
    virtual void scrollTo(int page, bool animated) = 0;
    virtual std::string getMessageBody() const;

    AbstractBonusDistributionScrollView* getScrollView() const { return scrollView; }
    /// How many pages can't be reached, since three stand in the view.
    static int countHiddenPages(int rewards);
    void trackEvent(const char* name) const;

private:
    StrongPointer<EventMessage> message;
    StrongPointer<ZuvPlayer> settledPlayer;
    WeakPointer<AbstractBonusDistributionScrollView> scrollView;
    bool ended = false;
};

/// A list whose frame grows with it.
class BonusDistributionListPopupLayer : public AbstractBonusDistributionPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(BonusDistributionListPopupLayer)
    using AbstractBonusDistributionPopupLayer::init;
    bool init(EventMessage* newMessage) override;

    LAZY_NODE(engine::Node, TitleLayer)
    LAZY_NODE(engine::Node, MessageTitleLayer)
    LAZY_NODE(engine::Node, MessageBodyLayer)
    LAZY_NODE(engine::Node, MenuLayer)
    LAZY_NODE(engine::Node, StratchableLayer)
    LAZY_NODE(engine::Node, TopLayer)
    LAZY_NODE(engine::Sprite, MidLayer)
    LAZY_NODE(engine::Node, BottomLayer)
    LAZY_NODE(engine::Node, LineTopLayer)
    LAZY_NODE(engine::Node, LineBottomLayer)
    LAZY_NODE(engine::Node, ArrowLayer)

    void createGUI() override;
    void scrollViewDidPage(engine::ScrollView*, int row, int) override { updateArrowsForPage(row); }
    void openDistributionListCompleted(SettleBonusResult*) {}

protected:
    AbstractBonusDistributionScrollView* createList(const engine::Array* rewards) override;
    int getCurrentPage() const override { return getScrollView()->getCurrentPageRow(); }
    void scrollTo(int page, bool animated) override { getScrollView()->scrollToPage(page, 0, animated); }

private:
    void stretchFrame(float growth);
};

/// What the support gives: a strip of cells.
class BonusDistributionSupportListPopupLayer : public AbstractBonusDistributionPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(BonusDistributionSupportListPopupLayer)
    using AbstractBonusDistributionPopupLayer::init;
    bool init(EventMessage* newMessage) override;

    void createGUI() override;
    void scrollViewDidPage(engine::ScrollView*, int, int column) override { updateArrowsForPage(column); }

protected:
    AbstractBonusDistributionScrollView* createList(const engine::Array* rewards) override;
    int getCurrentPage() const override { return getScrollView()->getCurrentPageColumn(); }
    void scrollTo(int page, bool animated) override { getScrollView()->scrollToPage(0, page, animated); }
    std::string getMessageBody() const override;
};
