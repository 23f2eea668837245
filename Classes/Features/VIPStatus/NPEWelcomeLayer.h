#pragma once

#include "Classes/Features/VIPStatus/NPEPopupDelegates.h"
#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Scenes/BaseSceneLayer.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

class BasePopupLayer;
class CCBLayer;
class EventMessage;
class NPEFeaturesLayer;

class NPEWelcomeLayerDelegate {
public:
    virtual ~NPEWelcomeLayerDelegate() = default;
    virtual void onNPEWelcomeLayer_ByCoinsClicked() = 0;
    virtual void onNPEWelcomeLayer_SaleClicked(Product* product) = 0;
    /// The delegate takes the layer away.
    virtual void onNPEWelcomeLayer_CloseClicked() = 0;
};

/// Tells a new player what his VIP status brings him: as an intro, which ends with his first coins, or as a panel that
/// sells more of them. Nothing below it can be touched.
class NPEWelcomeLayer : public BaseSceneLayer,
                        public GUIConfigurable,
                        public NPEBuyCoinsTickerDelegate,
                        public NPESaleTickerDelegate,
                        public NPEWelcomeBonusPopupLayerDelegate {
public:
    CREATE_WITH_INIT_ARGUMENTS(NPEWelcomeLayer)
    using BaseSceneLayer::init;
    virtual bool init(NPEWelcomeLayerDelegate* newDelegate);

    void showIntro();
    void showBuyCoinsTicker();
    void showSaleTicker(EventMessage* message);

    /// The list, once it is here.
    NPEFeaturesLayer* getFeaturesCCB() const;
    /// The strip below it.
    BasePopupLayer* getPopup() const;

    AppConfiguration* lazyConfiguration() const override;
    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    engine::Array* getAtlasDescriptorTags() const override;
    void onEnter() override;

    void onNPEWelcomeBonusPopup_CollectClicked() override;
    void onNPEBuyCoinsTicker_BuyClicked() override;
    void onNPEBuyCoinsTicker_CloseClicked() override {}
    void onNPESaleTicker_BuyClicked(Product* product) override;
    void onNPESaleTicker_CloseClicked() override {}

private:
    void addShade();
    /// The timeline runs at once.
    void addCurtain(const char* timeline);
    void startIntro(float);
    void showIntroAnimation(bool visible);
    void startIntroAnimation(float) { showIntroAnimation(true); }
    void addFeatures();
    void showFeaturesAnimated(float);
    void showFeatures();
    void addTicker(BasePopupLayer* ticker);
    void showWelcomeBonus(float);
    void adjustCloseButton(float delay);
    void showCloseButton(float = 0);
    void closeClicked(engine::Object*) { closeAction(); }
    void closeAction();
    void closeImmediatelyClicked(engine::Object*) { closeImmediatelyAction(); }
    void closeImmediatelyAction(float = 0);

    WeakInterface<NPEWelcomeLayerDelegate> delegate;
    WeakPointer<engine::Node> shade;
    WeakPointer<CCBLayer> curtain;
    WeakPointer<CCBLayer> intro;
    WeakPointer<NPEFeaturesLayer> features;
    WeakPointer<BasePopupLayer> popup;
    bool isClosing = false;
};
