/*
 * Shows what an interface provider lays out, in a container layer that exists only while there is
 * a GUI. The first variant adds a timeline that starts on entering, the second a delegate that is
 * told when the popup has closed.
 */
#include "Classes/GUI/Popups/LayoutPopupLayer.h"

#include "Classes/GUI/InterfaceProviders/CCBInterfaceProvider.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"
#include "Engine/Layouts/AnimationManager.h"

LayoutPopupLayer::LayoutPopupLayer() = default;
LayoutPopupLayer::~LayoutPopupLayer() = default;

bool LayoutPopupLayer::init(AbstractInterfaceProvider* provider, GUIManagementType type) {
    // Both values are stored before the base init(), so that anything it calls already sees the
    // provider and the management type.
    managementType = type;
    setInterfaceProvider(provider);
    return BasePopupLayer::init();
}

AbstractInterfaceProvider* LayoutPopupLayer::getInterfaceProvider() const {
    return interfaceProvider;
}

void LayoutPopupLayer::setInterfaceProvider(AbstractInterfaceProvider* provider) {
    interfaceProvider = provider;
}

void LayoutPopupLayer::createGUI() {
    setContainerLayer(engine::Layer::create());
    addChild(containerLayer);
    // The container is added even without a provider, and is then simply empty.
    if (interfaceProvider)
        interfaceProvider->layoutAsSinglePage(containerLayer, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
}

void LayoutPopupLayer::deleteGUI() {
    if (interfaceProvider)
        removeAllChildren();
    // Drops the popup's own hold on the layer, which would otherwise outlive its removal from the
    // children.
    setContainerLayer(nullptr);
}

bool LayoutPopupLayerCcb::init(AbstractInterfaceProvider* provider, engine::String* timeline,
                               GUIManagementType managementType) {
    if (!LayoutPopupLayer::init(provider, managementType))
        return false;
    // A null name leaves the timeline unset, and onEnter() then runs none.
    if (timeline)
        setAnimationTimeline(timeline);
    assignLocalizedStringsToChildLabels();
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
    return true;
}

void LayoutPopupLayerCcb::onEnter() {
    LayoutPopupLayer::onEnter();
    // Coming back on stage must not play the timeline a second time.
    if (isBackOnStage())
        return;
    const auto* provider = dynamic_cast<CCBInterfaceProvider*>(getInterfaceProvider());
    // Only a CCBInterfaceProvider is asked for a manager. With another kind of provider, or
    // without a timeline name, the popup appears without the animation.
    auto* manager = provider && animationTimeline ? provider->getAnimationManager() : nullptr;
    if (manager)
        manager->run(animationTimeline->getText());
}

// The delegate isn't told here but in popupClosed(), which doesn't depend on how the popup was
// closed.
void LayoutPopupLayerCustomAndroidBack::onPopupClosedByAndroidHWBackButton() {
    engine::log("azsx LayoutPopupLayerCustomAndroidBack::onPopupClosedByAndroidHWBackButton");
}

void LayoutPopupLayerCustomAndroidBack::popupClosed() {
    androidBackDelegate.answer(&LayoutPopupLayerCustomAndroidBackDelegate::androidBackClicked, this);
}
