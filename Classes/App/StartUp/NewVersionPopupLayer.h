/*
 * Declares a popup that offers an update or insists on it. init takes the forced flag and the
 * delegate; from then on closable rules both the close menu and the back button, and popupClosed
 * reports the end to the delegate.
 */
#pragma once

#include "Classes/App/StartUp/NewVersionPopupLayerDelegate.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/Utils/Objects/WaitingListener.h"
#include "Engine/Controls/MenuItem.h"

/// Asks the player to update the application, or offers it.
class NewVersionPopupLayer : public GUIConfigurablePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(NewVersionPopupLayer)
    using GUIConfigurablePopupLayer::init;
    /// A forced popup can't be closed.
    virtual bool init(bool forced, NewVersionPopupLayerDelegate* newDelegate);

    LAZY_NODE(engine::MenuItem, UpdateBtn)
    void createGUI() override;
    void updateClicked(engine::Object* sender);
    void closeClicked(engine::Object* sender) override;
    void onPopupClosedByAndroidHWBackButton() override;
    // Without this a forced popup could still be dismissed with the back button, though its close
    // menu is hidden.
    bool isAllowedToDismissByAndroidHWBackButton() const override { return closable; }
    void popupClosed() override { delegate.answer(&NewVersionPopupLayerDelegate::newVersionPopupLayerDidClose); }

private:
    bool closable = true;
    WaitingListener<NewVersionPopupLayerDelegate> delegate;
};
