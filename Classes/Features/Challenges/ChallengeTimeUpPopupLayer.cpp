/*
 * Builds the popup for a challenge whose time is up and lets its thanks menu close it; the
 * delegate is answered from popupClosed, not from the click itself.
 */
#include "Classes/Features/Challenges/ChallengeTimeUpPopupLayer.h"

using engine::String;

bool ChallengeTimeUpPopupLayer::init(ChallengeTimeUpPopupLayerDelegate* newDelegate) {
    delegate = newDelegate;
    return init(engine::Array::create({String::create("Popups"), String::create("ChallengeTimeUpPopup")}));
}

void ChallengeTimeUpPopupLayer::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    connectAll(getThanksMenu(), &ChallengeTimeUpPopupLayer::closeClicked);
}

void ChallengeTimeUpPopupLayer::popupClosed() {
    delegate.answer(&ChallengeTimeUpPopupLayerDelegate::challengeTimeUpPopupLayerCloseClicked, this);
}
