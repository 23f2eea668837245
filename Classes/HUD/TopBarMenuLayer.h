#pragma once

#include "Classes/HUD/BaseBarInfoLayer.h"
#include "Engine/Controls/MenuItem.h"

/// The menu of the top bar: rate the application, change its settings, write to its makers.
class TopBarMenuLayer : public BaseBarInfoLayer {
public:
    SIMPLE_CREATE(TopBarMenuLayer)
    bool init() override;

    LAZY_NODE_IN(CCBContentLayer, engine::MenuItem, MenuRateBtn)
    LAZY_NODE_IN(CCBContentLayer, engine::MenuItem, MenuSettingsBtn)
    LAZY_NODE_IN(CCBContentLayer, engine::MenuItem, MenuSupportBtn)

    AppConfiguration* lazyConfiguration() const override;
    void createGUI() override;
    void showForSeconds(float seconds) override;
    void hide(bool animated) override;
    /// A touch beside the menu closes it.
    bool ccTouchBegan(engine::Touch* touch) override;

private:
    void onBtnTouch(engine::Object* sender);
    void setBtnsEnabled(bool enabled);
    static void rateApp();
    static void showSettinsPopup();
    static void mailToSupport();
};
