#pragma once

#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/Utils/Objects/WaitingListener.h"

class AbstractInterfaceProvider;

/// A popup that shows what a layout provider has.
class LayoutPopupLayer : public BasePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(LayoutPopupLayer)
    LayoutPopupLayer();
    ~LayoutPopupLayer() override;
    using BasePopupLayer::init;
    /// Without a provider it stays empty.
    virtual bool init(AbstractInterfaceProvider* provider, GUIManagementType managementType);

    virtual AbstractInterfaceProvider* getInterfaceProvider() const;
    virtual void setInterfaceProvider(AbstractInterfaceProvider* provider);
    /// Holds the layout while there is a GUI.
    virtual engine::Layer* getContainerLayer() const { return containerLayer; }
    virtual void setContainerLayer(engine::Layer* layer) { containerLayer = layer; }

    GUIManagementType getGUIManagementType() const override { return managementType; }
    void createGUI() override;
    void deleteGUI() override;

private:
    StrongPointer<AbstractInterfaceProvider> interfaceProvider;
    StrongPointer<engine::Layer> containerLayer;
    GUIManagementType managementType = GUIManagementType::FromFirstEnter;
};

/// The same with a timeline that runs when the popup appears.
class LayoutPopupLayerCcb : public LayoutPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(LayoutPopupLayerCcb)
    using LayoutPopupLayer::init;
    /// The name may be null.
    virtual bool init(AbstractInterfaceProvider* provider, engine::String* timeline, GUIManagementType managementType);

    virtual engine::String* getAnimationTimeline() const { return animationTimeline; }
    virtual void setAnimationTimeline(engine::String* name) { animationTimeline = name; }
    void onEnter() override;

private:
    StrongPointer<engine::String> animationTimeline;
};

class LayoutPopupLayerCustomAndroidBack;

class LayoutPopupLayerCustomAndroidBackDelegate {
public:
    virtual ~LayoutPopupLayerCustomAndroidBackDelegate() = default;
    /// The popup has gone, by the back key or with all others. Once, also after a button of the delegate's own.
    virtual void androidBackClicked(LayoutPopupLayerCustomAndroidBack* popup) = 0;
};

/// The same with a delegate that hears of its end.
class LayoutPopupLayerCustomAndroidBack : public LayoutPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(LayoutPopupLayerCustomAndroidBack)

    virtual LayoutPopupLayerCustomAndroidBackDelegate* getAndroidBackDelegate() const {
        return androidBackDelegate.getInterface();
    }
    virtual void setAndroidBackDelegate(LayoutPopupLayerCustomAndroidBackDelegate* delegate) {
        androidBackDelegate = delegate;
    }
    void onPopupClosedByAndroidHWBackButton() override;
    void popupClosed() override;

private:
    WaitingListener<LayoutPopupLayerCustomAndroidBackDelegate> androidBackDelegate;
};
