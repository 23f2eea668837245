#pragma once

#include "Classes/Features/VIPStatus/NPEPopupDelegates.h"
#include "Classes/Features/VIPStatus/NPEPopupLayer.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

/// The base of the strips below the list of what the VIP status brings: they sell coins. They are part of that screen
/// and no popups of the queue.
class NPETicker : public NPEPopupLayer {
public:
    LAZY_NODE_IN(ContentLayer, engine::MenuItem, DismissBtn)
    LAZY_NODE_IN(MainLayer, engine::Node, BuyLayer)
    LAZY_NODE_IN(BuyLayer, engine::MenuItem, CollectBtn)

    engine::Node* lazyCollectCCB() const override;
    engine::Array* getAtlasDescriptorTags() const override;
    bool lazyIsEmbedded() const override { return true; }
    bool lazyIsTouchInterceptionOff() const override { return true; }
    void createGUI() override;
    void dismissSelf() override;
    virtual void buyAction() = 0;
    virtual void closeAction() = 0;
    void onPopupClosedByAndroidHWBackButton() override { closeAction(); }

protected:
    using NPEPopupLayer::NPEPopupLayer;
    virtual void onCloseBtnClicked(engine::Object* sender) = 0;
    virtual void onBuyBtnClicked(engine::Object* sender) = 0;
};
