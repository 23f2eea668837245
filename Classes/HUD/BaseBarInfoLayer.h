#pragma once

#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/GUI/Widgets/CCBLayer.h"

/// What drops from the top bar for some seconds, or until the player touches the screen: one layout that fades in and
/// out.
class BaseBarInfoLayer : public BaseLayer, public GUIConfigurable {
public:
    CREATE_WITH_INIT_ARGUMENTS(BaseBarInfoLayer)
    using BaseLayer::init;
    virtual bool init(engine::String* fileName);

    void show() { showForSeconds(getAutoHideDelay()); }
    /// Once more while it is there: it stays longer.
    virtual void showForSeconds(float seconds);
    virtual void hide(bool animated);
    bool isOnScreen() const { return onScreen; }

    virtual float getAutoHideDelay() const { return 3; }
    virtual bool doesIgnoreTouches() const { return false; }
    virtual bool shouldHideOnTouchBegan() const { return true; }

    engine::Node* getCCBContentLayer() const { return contentLayer; }
    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromInit; }
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override { removeAllChildren(); }
    void onEnter() override;
    bool ccTouchBegan(engine::Touch* touch) override;

private:
    void autoHide(float) { hide(true); }

    StrongPointer<engine::String> fileName;
    WeakPointer<engine::Node> contentLayer;
    bool onScreen = false;
};
