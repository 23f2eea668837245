/*
 * Gives punch popups a common frame and offers subclasses helpers for sound, tracking, prize texts
 * and the connection check. createGUI() starts the content's timelines and connects the close
 * button, while onEnter() starts those of the frame, logo and name. Closing only sends an event to
 * the delegate.
 */
#include "Classes/Features/PunchProgram/FramedPunchPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/PunchProgram/PunchProgramUtils.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/CollectedCoinsAnimationLayer.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/TextFields.h"

using engine::Node;
using engine::String;

void FramedPunchPopupLayer::createGUI() {
    BasePunchProgramPopupLayer::createGUI();
    CCBUtils::runRecursive(getContentNode(), String::create("Default Timeline"));
    if (getLogoContent())
        NodeUtils::convertToBaseLayer(getLogoContent(), {});
    connect(getCloseButton(), &FramedPunchPopupLayer::closeClicked);
}

void FramedPunchPopupLayer::onEnter() {
    BasePunchProgramPopupLayer::onEnter();
    // The base has already run, so Appeared is sent on every entry. Only the timelines are left
    // out when the popup is back on stage.
    if (isBackOnStage())
        return;
    for (auto* node : {getFrameCCBFile(), getLogoCCBFile(), getNameCCBFile()})
        runDefaultTimeline(node);
}

void FramedPunchPopupLayer::closeClicked(engine::Object*) {
    play("Press.wav");
    handleNonPausingEvent(PunchProgramPopupEvent::CloseClicked, nullptr);
}

// ---- For subclasses

PunchProgramController* FramedPunchPopupLayer::getController() {
    return locator()->getControllers()->getPunchProgramController();
}

void FramedPunchPopupLayer::play(const char* sound) {
    locator()->getAudioEngine()->playSoundEffectGroup(sound);
}

// Null is accepted, so callers can pass nodes that their layout may not have.
void FramedPunchPopupLayer::runDefaultTimeline(Node* node) {
    if (node)
        CCBUtils::runTimeline(node, String::create("Default Timeline"), false);
}

void FramedPunchPopupLayer::track(PunchProgramTracking::Tracking_Event_Name name,
                                  PunchProgramTracking::Tracking_Action action,
                                  PunchProgramTracking::Tracking_Event event) {
    PunchProgramTracking::trackPunchEvent(name, action, event);
}

// Only the type Offline counts as no connection. True therefore does not promise that the server
// answers, and a request can still end in requestFailed().
bool FramedPunchPopupLayer::checkConnection() {
    if (locator()->getDeviceManager()->getInternetConnectionType() != InternetConnectionTypeOffline)
        return true;
    locator()->getGUIManager()->presentConnectionIssuesPopup(nullptr);
    return false;
}

// The reward must not be null; callers test it first, as showPrize() of the congratulation popup
// does.
std::string FramedPunchPopupLayer::describeTotal(const PunchReward* reward) {
    return textOf(DisplayPolicyUtils::absoluteFormatValueForDisplayPolicy(static_cast<double>(reward->getTotalReward()),
                                                                          PunchProgramUtils::getPunchDisplayPolicy()));
}

void FramedPunchPopupLayer::showCoinsFly(Node* from) {
    locator()->getGUIManager()->presentOverlayBalanceAnimationIgnoreCollect(from, 0);
}
