/*
 * Shows the popups of the punch programme and its reminder. A popup that needs just a type goes
 * through card, which creates it when the walk runs and not when the table of walks is built.
 * showBoxes, drawCard and remind do more: they reach the programme through controller() and change
 * it, or lead a popup further, before they take their pictures.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Features/PunchProgram/BasePunchProgramPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/PunchProgram/PunchProgramFlow.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Lobby/LobbySceneLayer.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Host/Pictures/Tour.h"
#include "Host/Pictures/Walks.h"

namespace host {

namespace {

PunchProgramController* controller() {
    return locator()->getControllers()->getPunchProgramController();
}

/// A popup of the punch programme, in the state that the player's card has now.
Walk card(const std::string& picture, PunchProgramPopupType type) {
    return popup(
        picture, [=] { gui()->presentPopupLayer(PunchProgramFlow::createPopup(type, nullptr), true); }, 3);
}

void showBoxes(Tour& tour) {
    // The first collection is completed before the popup is created, so that the popup finds it in
    // that state. The mark stays in the model after the picture.
    controller()->getPunchProgram()->getPunchCollections()->at<PunchCollection>(0)->setCompleted(true);
    gui()->presentPopupLayer(PunchProgramFlow::createPopup(PunchProgramPopupType::MegaPrize, nullptr), true);
    tour.takePopup("punch-boxes", 3);
}

void drawCard(Tour& tour) {
    gui()->presentPunchRafflePopupLayer(nullptr);
    // The cast gives null for a popup of another class, so the check comes before draw is used.
    auto* draw = dynamic_cast<BasePunchProgramPopupLayer*>(tour.waitForPopup("the draw"));
    Tour::expect(draw, "another popup has come");
    tour.pressLargeButton();
    // The flow goes on with the programme that the controller already holds. Both pictures that
    // follow come from this one draw, first the wheel and then its result.
    draw->resumeFlow(controller()->getPunchProgram());  // the card that he has
    tour.takePopup("punch-wheel", 3);
    tour.takePopup("punch-drawn", 3.5f);
}

/// A reminder of the server's comes up over the lobby's bar.
void remind(Tour& tour) {
    constexpr int ofCombo = 5;
    auto* message = EventMessage::create();
    message->setData(EventMessageData::create());
    message->getData()->setProgressReminderType(ofCombo);
    message->getData()->setDurationSeconds(4);
    // The call that shows the reminder takes no message, so the controller must have it
    // beforehand.
    controller()->setProgessRemindersMessage(message);
    controller()->showPunchProgramReminderPopup();
    // The reminder is set to last 4 seconds; after 1.5 it has come up and is not yet due to leave.
    tour.wait(1.5f);
    tour.take("punch-reminder", tour.getLobby());
}

}  // namespace

Walks punchCardWalks() {
    using enum PunchProgramPopupType;
    return {
        card("punch-card", StatusCard),
        card("punch-help", HowToCollect),
        card("punch-draw", Raffle),
        {{"punch-wheel", "punch-drawn"}, drawCard},
        popup("punch-added", [] { gui()->presentPunchAddedPopupLayer(nullptr, nullptr); }),
        {{"punch-reminder"}, remind},
        card("punch-collections", Collection),
        card("punch-choice", CollectionWinExtra),
        card("punch-prize", MiddleCardCongratulation),
        card("punch-combo", ComboWin),
        card("punch-last-days", MessageActivated),
        card("punch-expires", MessageNotice),
        {{"punch-boxes"}, showBoxes},
    };
}

}  // namespace host
