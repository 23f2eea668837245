/*
 * Leads the player through a chain of questions that begins with a server message or a developer's
 * flag. Either one raises the notification count to 1, and a press on the indicator then presents
 * the first dialogue. Answers come back by dialogue name, are matched to a constant Dialogue, and
 * are reported to the server and the tracker. They then open a second question or finish the
 * funnel. The fields forced, funnelMessage and finished together decide whether anything is
 * waiting.
 */
#include "Classes/Features/UserNotificationCenter/ControllerImpl.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/PlayerServices.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/TextFormat.h"

using engine::String;

namespace UserNotificationCenter {

using Activity = UpdatePromotionActivityService::Action;

/// One question, the section of its popup, and what the server hears of the answers.
struct Dialogue {
    const char* name;
    const char* section;
    // Whether ShowRateUs is sent when the funnel opens with this dialogue. A dialogue that follows
    // another one does not send it.
    bool tellsStart;
    Activity accepted;
    Activity rejected;
};

namespace {

// These constants are compared by address in onDialogueResponse, so pass them by reference or
// pointer and never copy them.
constexpr Dialogue like{"RateUs_Funnel_Like", "ConfirmationBubble", true, Activity::LikeRateUs,
                        Activity::DislikeRateUs};
constexpr Dialogue contact{"RateUs_Funnel_Contact", "ConfirmationBubble", false, Activity::ContactRateUs,
                           Activity::NoContactRateUs};
constexpr Dialogue rate{"RateUs_Funnel_Rate", "ConfirmationPopup", true, Activity::RateRateUs, Activity::NoRateRateUs};

/// Null for another name.
const Dialogue* findDialogue(const String* name) {
    // A null name matches nothing and ends in the null below, so callers need not check it first.
    for (const Dialogue* dialogue : {&like, &contact, &rate})
        if (name && name->getText() == dialogue->name)
            return dialogue;
    return nullptr;
}

void tellServer(Activity activity) {
    locator()->getRemoteEngineServices()->getUpdatePromotionActivityService()->updatePromotionActivity(activity,
                                                                                                       nullptr);
}

bool startsFunnel(const EventMessage* message) {
    // A message may come without data, hence the check before its action type is read.
    return message->getData() && message->getData()->getActionType() == EventMessageDataActionType::RateUsIndicator;
}

}  // namespace

ControllerImpl::ControllerImpl() = default;
ControllerImpl::~ControllerImpl() = default;

bool ControllerImpl::init() {
    locator()->getEventMessagesRelay()->addListener(this);
    // The flag reads and writes the field forced through these two functions; the setter also
    // tells the listeners if the count changes.
    locator()->getControllers()->getDebugInfoController()->registerLocalFlag(
        "ForceRateUsNotification", this, [this] { return forced; },
        [this](bool force) { onForceRateUsNotificationUpdated(force); });
    return Controller::init();
}

// ---- What starts it

void ControllerImpl::onEventMessagesArrived(ZuvPlayer*, engine::Array* messages) {
    // Once a per-login message is held, later messages are ignored, so a finished funnel is not
    // opened again by them.
    if (!messages || (funnelMessage && funnelMessage->isPerLogin()))
        return;
    // Takes the first message in the batch that starts the funnel and leaves the rest unread.
    for (auto* message : messages->all<EventMessage>())
        if (startsFunnel(message)) {
            funnelMessage = message;
            if (std::exchange(finished, false))
                notifyNotificationsCountUpdated();
            return;
        }
}

void ControllerImpl::onForceRateUsNotificationUpdated(bool force) {
    // Compares the count, not the flag: forcing while a message already waits leaves it at 1 and
    // tells nobody, while forcing with nothing waiting takes it from 0 to 1.
    const int before = getNotificationsCount();
    forced = force;
    if (getNotificationsCount() != before)
        notifyNotificationsCountUpdated();
}

void ControllerImpl::notifyNotificationsCountUpdated() {
    listeners.notify(&Listener::onUserNotificationsCountUpdated, getNotificationsCount());
}

void ControllerImpl::onNotificationsIndicatorShown() {
    // A message marked as restored is not reported again, and a funnel that is merely forced has
    // no message to report.
    if (funnelMessage && funnelMessage->getData() && !funnelMessage->getData()->getRestored())
        tellServer(Activity::IndicateRateUs);
}

// ---- The dialogues

void ControllerImpl::presentNextNotification(engine::Point place) {
    engine::log("[%s] presentationPoint = (%3.1f, %3.1f)", __func__, place.x, place.y);
    if (!isRateUsNotificationActive())
        return;
    // A forced funnel may have no message; data is then null, and the search below falls back to
    // the first question.
    const auto* data = funnelMessage ? funnelMessage->getData() : nullptr;
    const Dialogue* first = findDialogue(data ? data->getInitialStep() : nullptr);
    if (!first)
        first = &like;
    // A message whose initial step is the contact question skips this report, as its tellsStart is
    // false.
    if (first->tellsStart)
        tellServer(Activity::ShowRateUs);
    presentFixedDialogue(*first);
}

void ControllerImpl::presentFixedDialogue(const Dialogue& dialogue) {
    // The two strings form the path of the popup's configuration section, for example
    // "UserNotificationCenter", then "ConfirmationPopup" for the rating question.
    auto* section = engine::Array::create({String::create("UserNotificationCenter"), String::create(dialogue.section)});
    locator()->getGUIManager()->presentGUIControllablePopupLayer(
        section, ConfirmationBubbleController::create(String::create(dialogue.name), this));
    trackDialogueEvent(dialogue, DialogueEvent::Show);
}

void ControllerImpl::trackDialogueEvent(const Dialogue& dialogue, DialogueEvent event) {
    // The order must follow DialogueEvent, whose value is the index: Reject is 2 and picks
    // "Reject".
    static constexpr const char* names[] = {"Show", "Accept", "Reject", "Close"};
    locator()->getVizidTracker()->trackInAppDialogue(String::create(dialogue.name),
                                                     String::create(names[static_cast<int>(event)]), nullptr, nullptr);
}

void ControllerImpl::onConfirmationBubbleAcceptClicked(String* name) {
    onDialogueResponse(name, DialogueEvent::Accept);
}

void ControllerImpl::onConfirmationBubbleRejectClicked(String* name) {
    onDialogueResponse(name, DialogueEvent::Reject);
}

void ControllerImpl::onConfirmationBubbleDismissed(String* name) {
    onDialogueResponse(name, DialogueEvent::Close);
}

void ControllerImpl::onDialogueResponse(const String* name, DialogueEvent event) {
    const Dialogue* dialogue = findDialogue(name);
    if (!dialogue)
        return REPORT_ASSERTION(
            engine::formatText("Could not define dialogue type of dialogue named '%s'!", textOf(name)).c_str());
    const bool accepted = event == DialogueEvent::Accept;
    // Closing sends the same activity whichever dialogue was open; accepting and rejecting send
    // the dialogue's own.
    if (event == DialogueEvent::Close)
        tellServer(Activity::CloseRateUs);
    else
        tellServer(accepted ? dialogue->accepted : dialogue->rejected);
    trackDialogueEvent(*dialogue, event);

    // Accepting the first question leads to the rating, rejecting it to the contact question. The
    // return skips the finish, so the notification still counts while the second question is open.
    // Closing the first question falls through and ends the funnel.
    if (dialogue == &like && event != DialogueEvent::Close)
        return presentFixedDialogue(accepted ? rate : contact);
    onRateUsFunnelFinished();
    // From here on just an accepted second question has a further effect: contact opens customer
    // support, rate opens the rating.
    if (accepted && dialogue == &contact)
        TargetAppUtils::contactCustomerSupport();
    if (accepted && dialogue == &rate)
        locator()->getSocialService()->rateApp();
}

void ControllerImpl::onRateUsFunnelFinished() {
    // Both fields must change before the listeners are told: forced alone would keep the count at
    // 1, and so would a held message that is not finished.
    forced = false;
    finished = true;
    notifyNotificationsCountUpdated();
}

}  // namespace UserNotificationCenter
