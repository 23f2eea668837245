/*
 * Shows how many punches a coupon has brought, then dismisses itself and hands over to the
 * controller, which shows what comes next.
 */
#include "Classes/Features/PunchProgram/PunchAddedPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Server/LobbyEngine.h"

PunchAddedPopupLayer* PunchAddedPopupLayer::create(GameCoupon* coupon, PunchProgramPopupDelegate* delegate) {
    auto* popup = new PunchAddedPopupLayer;
    // Set before init(), so the coupon is there whenever createGUI() reads it.
    popup->setCoupon(coupon);
    return engine::created(popup, popup->init("PunchAddedPopup", PunchProgramPopupType::PunchAdded, delegate));
}

void PunchAddedPopupLayer::createGUI() {
    FramedPunchPopupLayer::createGUI();
    connect(getCollectButton(), &PunchAddedPopupLayer::collectClicked);
    const int punches = getCoupon() ? static_cast<int>(getCoupon()->getRewardValue()) : 1;
    // The first background also serves every amount without its own, such as 0 or 4.
    show(getPopupBackground1Sprite(), punches != 2 && punches != 3);
    show(getPopupBackground2Sprite(), punches == 2);
    show(getPopupBackground3Sprite(), punches == 3);
    runDefaultTimeline(getCollectCCB());
}

void PunchAddedPopupLayer::collectClicked(engine::Object*) {
    play("Press.wav");
    dismissSelf();
    getController()->checkResourcesToLoad();
    getController()->showPunchProgramPopup();
}

// Unlike the base, this dismisses the popup itself and sends no CloseClicked. The programme
// follows only if popups are pending.
void PunchAddedPopupLayer::closeClicked(engine::Object*) {
    play("Press.wav");
    dismissSelf();
    if (getController()->hasPendingPopups())
        getController()->showPunchProgramPopup();
}
