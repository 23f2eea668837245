/*
 * Declares the popup for the welcome coins. init stores the delegate before the base sets up the
 * layer, and the delegate hears of the coins through the button or, failing that, when the popup
 * closes. The two lockers are base classes, so they are released with the popup.
 */
#pragma once

#include "Classes/Features/BoosterMultiplier/PopupsLocker.h"
#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/Features/VIPStatus/NPEPopupDelegates.h"
#include "Classes/Features/VIPStatus/NPEPopupLayer.h"
#include "Classes/Utils/Objects/WaitingListener.h"

/// Hands a new player the coins that he begins with. Until he takes them, his balance shows none.
class NPEWelcomeBonusPopupLayer : public NPEPopupLayer,
                                  public PendingMessagesLocker,
                                  public BoosterMultiplier::Logic::PopupsLocker {
public:
    CREATE_WITH_INIT_ARGUMENTS(NPEWelcomeBonusPopupLayer)
    NPEWelcomeBonusPopupLayer();
    using NPEPopupLayer::init;
    virtual bool init(NPEWelcomeBonusPopupLayerDelegate* newDelegate);

    float getVipWelcomeDismissInterval() const { return getConfiguration()->getFloat("VipWelcomeDismissInterval"); }
    LAZY_NODE_IN(MainLayer, engine::Sprite, CollectSprite)
    LAZY_NODE_IN(MainLayer, engine::Sprite, YourBonusSprite)
    LAZY_NODE_IN(MainLayer, engine::Node, CoinLayer)
    LAZY_NODE_IN(CoinLayer, engine::Label, CoinLabel)
    LAZY_NODE_IN(CoinLayer, engine::Node, CoinGradient)
    LAZY_NODE_IN(MainLayer, engine::MenuItem, CollectBtn)
    LAZY_NODE_IN(MainLayer, engine::Label, CollectLabel)

    void createGUI() override;
    void collectButtonClicked(engine::Object* sender);
    void popupClosed() override;

private:
    // Measures the label after its text is set, since the scale depends on the width of the
    // amount.
    void writeCoins();
    // Shared by the button and popupClosed, so both ways out refresh the balance too.
    void tellDelegate();

    WaitingListener<NPEWelcomeBonusPopupLayerDelegate> delegate;
};
