/*
 * Keeps a punch popup and its delegate in step. Events go out through notify(); those that wait
 * for an answer first mark the flow as paused, with either isSettingPunch or the spinner.
 * resumeFlow() and requestFailed() both end in goOn(), which stores the programme they bring and
 * lifts the mark that was set.
 */
#include "Classes/Features/PunchProgram/BasePunchProgramPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/PunchProgram/PunchProgramFlow.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Resources/AtlasRetainProxy.h"

using engine::Array;
using engine::String;

static constexpr const char* spinnerReason = "punch";

BasePunchProgramPopupLayer::BasePunchProgramPopupLayer() : PendingMessagesLocker(true, true) {}

bool BasePunchProgramPopupLayer::init(const std::string& name, PunchProgramPopupType newType,
                                      PunchProgramPopupDelegate* newDelegate) {
    auto* controller = locator()->getControllers()->getPunchProgramController();
    program = controller->getPunchProgram();
    // The programme is tested first, so without one the layout is never set up. A failure leaves
    // the type at None and the delegate unset.
    if (!program ||
        !init(Array::create({String::create("PunchProgram"), String::create("Popups"), String::create(name)})))
        return false;
    type = newType;
    delegate = newDelegate;
    if (auto* provider = controller->getPunchProgramSpriteProvider()) {
        spriteProvider = provider;
        atlases = provider->getAtlasRetainProxy();
    }
    return true;
}

void BasePunchProgramPopupLayer::onEnter() {
    GUIConfigurablePopupLayer::onEnter();
    handleNonPausingEvent(PunchProgramPopupEvent::Appeared);
}

// The programme is dropped before Destroyed goes out, so a delegate that handles this event can no
// longer read it from the popup.
void BasePunchProgramPopupLayer::uninitialize() {
    spinner.hide(spinnerReason);
    program = nullptr;
    handleNonPausingEvent(PunchProgramPopupEvent::Destroyed);
    GUIConfigurablePopupLayer::uninitialize();
}

void BasePunchProgramPopupLayer::notify(const char* caller, PunchProgramPopupEvent event, engine::Dictionary* data) {
    engine::log("[PUNCH/POPUPS] [%s] event = %s", caller, PunchProgramFlow::getPopupEventName(event).c_str());
    if (auto* listener = getDelegate())
        listener->handlePunchProgramPopupEvent(this, event, data);
}

void BasePunchProgramPopupLayer::handleNonPausingEvent(PunchProgramPopupEvent event, engine::Dictionary* data) {
    notify("handleNonPausingEvent", event, data);
}

void BasePunchProgramPopupLayer::handleFlowPausingEvent(PunchProgramPopupEvent event, engine::Dictionary* data) {
    // Setting a punch pauses without the spinner. Either mark is made before notify(), so an
    // answer that arrives within that call finds something to lift.
    if (event == PunchProgramPopupEvent::SetPunchIntended)
        isSettingPunch = true;
    else
        spinner.show(spinnerReason);
    notify("handleFlowPausingEvent", event, data);
}

bool BasePunchProgramPopupLayer::isFlowPaused() const {
    return isSettingPunch || locator()->getGUIManager()->isOverlaySpinnerShown();
}

void BasePunchProgramPopupLayer::resumeFlow(PunchProgram* newProgram) {
    engine::log("[PUNCH/POPUPS] [%s]", "resumeFlow");
    goOn(newProgram);
}

void BasePunchProgramPopupLayer::goOn(PunchProgram* newProgram) {
    program = newProgram;
    // The exchange reads and clears the flag in one step: after SetPunchIntended it yields true
    // and the spinner is left alone, otherwise the spinner goes.
    if (!std::exchange(isSettingPunch, false))
        spinner.hide(spinnerReason);
}
