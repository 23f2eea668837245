/*
 * Builds a popup from a named layout and answers its close, benefits and buy buttons. Opening
 * fails when either the base popup or the layout can't be set up. Each button plays the click
 * sound before it acts.
 */
#include "Classes/Features/Loyalty/FixedStatusPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/Loyalty/StatusBenefitsPopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Engine/Nodes/Sprite.h"

bool FixedStatusPopupLayer::init(const char* layoutName) {
    if (!ScalePopupLayer::init())
        return false;
    contentLayer = addLayout(layoutName);
    return contentLayer != nullptr;
}

engine::Sprite* FixedStatusPopupLayer::getFirstSpriteForMeasurements() const {
    return engine::Sprite::create();
}

void FixedStatusPopupLayer::closeClicked(engine::Object*) {
    // A second tap while the popup is already closing is ignored, so it is dismissed and heard
    // only once.
    if (isBeingDismissed())
        return;
    // The handler of the back key plays the click, so both ways of closing sound alike.
    onPopupClosedByAndroidHWBackButton();
    dismissSelf();
}

void FixedStatusPopupLayer::benefitsButtonClicked(engine::Object*) {
    playClick();
    locator()->getGUIManager()->presentPopupLayer(StatusBenefitsPopupLayer::create(), true);
}

void FixedStatusPopupLayer::buyClicked(engine::Object*) {
    playClick();
    auto* tracker = locator()->getGATracker();
    tracker->trackBuyCoinsClick();
    // The click is counted in any case, the opening only if a message was really returned.
    if (const auto* message =
            locator()->getControllers()->getDynamicPopupsController()->showSaleMessageForPaymentPage())
        tracker->trackBuyCoinsOpenForBuyButton(message);
}
