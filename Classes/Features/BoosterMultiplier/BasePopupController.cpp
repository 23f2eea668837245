/*
 * Fills a mission popup's texts, wires the buttons that its layout has, and tells the delegate
 * when the popup appears and how it closes. The button handlers stop the timer, report, and then
 * dismiss. The report gives the delegate away, so that the removal from the popup queue that may
 * follow finds nobody left to tell.
 */
#include "Classes/Features/BoosterMultiplier/BasePopupController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierUtils.h"
#include "Classes/GUI/Base/OptionalNode.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Controls/MenuItem.h"

namespace BoosterMultiplier::UI {

bool BasePopupController::init(Logic::MissionEntity* newMission, BasePopupControllerDelegate* newDelegate) {
    mission = newMission;
    delegate = newDelegate;
    // A null mission fails here, before the base init() runs.
    return mission && init();
}

bool BasePopupController::shouldShowFlyingCoinsAnimation() const {
    const auto* flag = getConfiguration()->findString("Constants", "ShouldShowFlyingCoinsAnimation");
    return flag && flag->boolValue();
}

engine::String* BasePopupController::getBackgroundSoundName() const {
    return getConfiguration()->findString("Sounds", "BackgroundSoundName");
}

void BasePopupController::createGUI() {
    Utils::replaceMarkers(getRootNode(), mission);
    NodeUtils::adjustChildLabelVisualQuality(getRootNode(), true, true, false);
    if (isInLayout(getConfiguration(), "CloseMenu"))
        connectAll(getCloseMenu(), &BasePopupController::onCloseBtnClicked);
    if (isInLayout(getConfiguration(), "StartMenu"))
        connectAll(getStartMenu(), &BasePopupController::onStartBtnClicked);
    if (isInLayout(getConfiguration(), "CollectMenu"))
        connectAll(getCollectMenu(), &BasePopupController::onCollectBtnClicked);
    if (const auto* sound = getBackgroundSoundName(); !StringUtils::isStringEmpty(sound))
        locator()->getAudioEngine()->playSoundEffectGroup(sound->getCString());
}

void BasePopupController::connectAll(const engine::Menu* menu, engine::ObjectSelector pressed) {
    if (menu)
        for (auto* item : menu->getChildren()->all<engine::MenuItem>())
            item->setTarget(this, pressed);
}

void BasePopupController::onControllablePopupPresentationFinished() {
    // The countdown begins when the popup has been presented, not when it was queued; a delay of 0
    // or less starts none.
    if (getAutoDismissDelay() > 0)
        autoClose.startOnce(getAutoDismissDelay());
    if (delegate)
        delegate->onMissionPopupShown(mission);
}

// ---- The ways to close it

void BasePopupController::onCloseBtnClicked(engine::Object*) {
    autoClose.stop();
    reportClosing(false);
    showCoinsAnimationIfNeedTo();
    dismissControllable();
}

void BasePopupController::onStartBtnClicked(engine::Object*) {
    autoClose.stop();
    reportClosing(true);
    dismissControllable();
}

void BasePopupController::onAutoClose(float) {
    // With a delay of 5, a popup that isn't running when the timer fires gets another 5 seconds;
    // one that is running closes as if the player had collected.
    if (isRunning())
        onCollectBtnClicked(nullptr);
    else
        autoClose.startOnce(getAutoDismissDelay());  // another popup lies over it: the player hasn't seen it
}

void BasePopupController::onCollectBtnClicked(engine::Object*) {
    autoClose.stop();
    // For a summary the controller treats true and false alike; for an offer, true means that the
    // mission starts.
    reportClosing(true);
    showCoinsAnimationIfNeedTo();
    dismissControllable();
}

void BasePopupController::reportClosing(bool startChosen) {
    // The field is emptied before the call, so that a second report, even one that comes while the
    // listener is still at work, finds null and does nothing.
    const auto listener = std::exchange(delegate, {});
    if (listener)
        listener->onMissionPopupClosed(mission, startChosen);
}

void BasePopupController::showCoinsAnimationIfNeedTo() {
    if (shouldShowFlyingCoinsAnimation())
        locator()->getGUIManager()->presentOverlayBalanceAnimationIgnoreCollect(getCollectMenu(), 0);
}

}  // namespace BoosterMultiplier::UI
