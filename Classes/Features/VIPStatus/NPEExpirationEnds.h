/*
 * Declares a popup with one button, whose press goes through leave() with the "hide" timeline. The
 * delegate can get two different answers: closeAction() reports the click, and popupClosed()
 * reports that the popup has gone.
 */
#pragma once

#include "Classes/Features/VIPStatus/NPEStatusPopupLayer.h"
#include "Classes/Utils/Objects/WaitingListener.h"

/// The player is no VIP any more, and can see how to become one again.
class NPEExpirationEnds : public NPEStatusPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(NPEExpirationEnds)
    NPEExpirationEnds() : NPEStatusPopupLayer("vip_ends", "VipEnds") {}
    using NPEStatusPopupLayer::init;
    // The delegate is stored before the base class sets itself up, so it is in place for whatever
    // that starts.
    virtual bool init(NPEExpirationEndsDelegate* newDelegate);

    float getVipEndsDismissInterval() const { return getConfiguration()->getFloat("VipEndsDismissInterval"); }
    LAZY_NODE_IN(MainLayer, engine::Node, ArrowCCB)
    LAZY_NODE_IN(MainLayer, engine::MenuItem, CollectBtn)
    LAZY_NODE_IN(MainLayer, engine::Label, ExploreNowLabel)
    LAZY_NODE_IN(MainLayer, engine::Label, VipTitleLabel)
    LAZY_NODE_IN(MainLayer, engine::Label, FindOutLabel)
    LAZY_NODE_IN(MainLayer, engine::Label, HowYouCanLabel)
    LAZY_NODE_IN(MainLayer, engine::Label, BecomeVipLabel)

    void createGUI() override;
    void initGUI() override;
    void closeAction() override;
    // This callback has an empty default in the delegate, so an owner that cares about the click
    // alone need not override it.
    void popupClosed() override { delegate.answer(&NPEExpirationEndsDelegate::onVIPExpirationEndsClosed); }
    void expirationEndsClicked(engine::Object* sender) { leave(sender, "hide"); }

protected:
    float getDismissInterval() const override { return getVipEndsDismissInterval(); }
    engine::Node* getOwnAnimation() const override { return getArrowCCB(); }

private:
    WaitingListener<NPEExpirationEndsDelegate> delegate;
};
