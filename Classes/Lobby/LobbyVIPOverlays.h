#pragma once

#include "Classes/Features/Purchases/PurchaseTransactionObserver.h"
#include "Classes/Features/VIPStatus/LobbyTimerTag.h"
#include "Classes/Features/VIPStatus/NPEWelcomeLayer.h"
#include "Classes/Utils/Objects/DelegatesForward.h"

/// What the VIP status of new players lays over the lobby: its introduction, then a tag at the side with the time that
/// is left, and the list of benefits that a press on the tag draws out. A child of the lobby, which carries them all.
class LobbyVIPOverlays : public engine::Node, public NPEWelcomeLayerDelegate, public PurchaseTransactionObserver {
public:
    CREATE_WITH_INIT_ARGUMENTS(LobbyVIPOverlays)
    using engine::Node::init;
    /// The callback hears that the introduction is over. The curtain still goes up, for that many seconds.
    bool init(AbstractVoidDelegate1<float>* newCallback);

    void showVIPWelcomeLayer();
    void showVIPShowFeaturesLayer(engine::Object* sender);
    /// The tag slides in or out, after the delay.
    void setVIPCounterVisible(bool visible, float delay);
    void VIPStatusFinished();
    /// The status may have been what was bought.
    void onPurchaseComplete(PurchaseTransaction* transaction) override;

    void onNPEWelcomeLayer_ByCoinsClicked() override;
    void onNPEWelcomeLayer_SaleClicked(Product* product) override;
    void onNPEWelcomeLayer_CloseClicked() override;

private:
    void createWelcomeLayer();
    void createTimerTag();
    void closeWelcomeIntro();
    void closeFeaturesPanel();

    StrongPointer<AbstractVoidDelegate1<float>> callback;
    WeakPointer<NPEWelcomeLayer> welcomeLayer;
    WeakPointer<LobbyTimerTag> timerTag;
    WeakPointer<engine::Layer> timerContentLayer;
    bool isIntroShown = false;  // else the layer is the list of benefits
};
