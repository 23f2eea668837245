#pragma once

#include "Classes/GUI/Popups/ConnectionIssuePopupLayerDelegate.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Objects/WaitingListener.h"
#include "Engine/Controls/MenuItem.h"

/// A request failed although the device has a connection.
class ConnectionIssuePopupLayer : public GUIConfigurablePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(ConnectionIssuePopupLayer)
    using GUIConfigurablePopupLayer::init;
    /// The delegate isn't held and may be null; without a path it is the popup's own section.
    virtual bool init(ConnectionIssuePopupLayerDelegate* delegate, engine::Array* sectionPath = nullptr);

    LAZY_NODE(engine::MenuItem, AcceptBtn)
    void createGUI() override;
    virtual void acceptClicked(engine::Object* sender);
    void closeClicked(engine::Object* sender) override;
    void onPopupClosedByAndroidHWBackButton() override;
    /// Who goes elsewhere gives up.
    void popupClosed() override;

private:
    WaitingListener<ConnectionIssuePopupLayerDelegate> delegate;
};

/// The device is offline. The popup tries again by itself a little after the connection has returned.
class NoConnectionPopupLayer : public ConnectionIssuePopupLayer, public DeviceManagerObserver {
public:
    CREATE_WITH_INIT_ARGUMENTS(NoConnectionPopupLayer)
    using ConnectionIssuePopupLayer::init;
    bool init(ConnectionIssuePopupLayerDelegate* delegate, engine::Array* sectionPath = nullptr) override;

    void onEnterTransitionDidFinish() override;
    void onExitTransitionDidStart() override;
    void deviceManagerInternetConnectionTypeChanged(InternetConnectionType type) override;

private:
    void delayedRetry(float) { acceptClicked(nullptr); }
};
