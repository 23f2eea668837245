/*
 * Declares the popup for purchases that ran into trouble, the states it can show and the interface
 * through which it answers. The owner passes a delegate to init and sets the type and the coins;
 * the popup later answers with a call that carries this type, so one delegate can tell the cases
 * apart.
 */
#pragma once

#include "Classes/GUI/Popups/FixedLayoutPopupLayer.h"
#include "Classes/Utils/Objects/WaitingListener.h"
#include "Engine/Nodes/Sprite.h"

enum class InAppPopupLayerType {
    None = 0,
    Congratulations = 1,
    CongratulationsMultiplier = 2,
    Rejected = 3,
    Canceled = 4,
    Pending = 5,
};

// The methods do nothing by default, so a listener overrides just those it cares for.
class InAppPopupDelegate {
public:
    virtual ~InAppPopupDelegate() = default;
    virtual void onCancel(InAppPopupLayerType) {}
    virtual void onRetry(InAppPopupLayerType) {}
    virtual void onBack(InAppPopupLayerType) {}
};

/// A purchase didn't go as expected: it still waits, or was refused. The player may try again.
class InAppPopupLayer : public FixedLayoutPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(InAppPopupLayer)
    InAppPopupLayer() : FixedLayoutPopupLayer("PurchaseIssues.ccbi", "PurchaseIssues") {}
    using FixedLayoutPopupLayer::init;
    virtual bool init(InAppPopupDelegate* newDelegate);

    // Type and coins have to be set before initGUI runs, since it reads them once to choose text,
    // icon and buttons.
    PLAIN_VALUE(InAppPopupLayerType, Type, InAppPopupLayerType::None)
    PLAIN_VALUE(long long, Coins, 0)

    LAZY_NODE_IN(ContentLayer, engine::Node, BackgroundSprite)
    LAZY_NODE_IN(ContentLayer, engine::Label, HeaderTitle)
    LAZY_NODE_IN(ContentLayer, engine::Label, HeaderSubtitle)
    LAZY_NODE_IN(ContentLayer, engine::Label, MessageText)
    LAZY_NODE_IN(ContentLayer, engine::MenuItem, CloseBtn)
    LAZY_NODE_IN(ContentLayer, engine::MenuItem, TryAgainButton)
    LAZY_NODE_IN(ContentLayer, engine::Label, TryAgainButtonLabel)
    LAZY_NODE_IN(ContentLayer, engine::Sprite, StatusIcon)

    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void initGUI() override;
    void tryAgainClicked(engine::Object* sender);
    /// Whatever takes the popup away, the purchase needs an answer.
    void popupClosed() override { delegate.answer(&InAppPopupDelegate::onCancel, getType()); }

private:
    std::string getMessage() const;
    void showStatusIcon();

    WaitingListener<InAppPopupDelegate> delegate;
};
