/*
 * Shows a prize of the active card and requests it. The button and the optional timer both lead to
 * startClicked(), which checks the connection, disables the button and sends a pausing event. The
 * answer arrives in resumeFlow(), which lets coins fly and then closes, or in requestFailed(),
 * which enables the button again. `middle` is fixed at construction and selects texts, sounds,
 * tracking and the event.
 */
#include "Classes/Features/PunchProgram/PunchCardCongratulationPopupLayer.h"

#include "Classes/Features/PunchProgram/PunchCardIconController.h"
#include "Classes/Features/PunchProgram/PunchCardItemsController.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/PunchProgram/PunchProgramUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/TextFormat.h"

using PunchProgramTracking::Tracking_Action;
using PunchProgramTracking::Tracking_Event;
using PunchProgramTracking::Tracking_Event_Name;

PunchCardCongratulationPopupLayer::PunchCardCongratulationPopupLayer(bool middle) : middle(middle) {}
// The header only declares the icon and items classes; here their full types are known when the
// strong pointers to them are destroyed.
PunchCardCongratulationPopupLayer::~PunchCardCongratulationPopupLayer() = default;

PunchCardCongratulationPopupLayer* PunchCardCongratulationPopupLayer::create(bool middle,
                                                                             PunchProgramPopupDelegate* delegate) {
    auto* popup = new PunchCardCongratulationPopupLayer(middle);
    const auto type =
        middle ? PunchProgramPopupType::MiddleCardCongratulation : PunchProgramPopupType::FinalCardCongratulation;
    return engine::created(popup, popup->init("PunchCardCongratPopup", type, delegate));
}

Tracking_Event PunchCardCongratulationPopupLayer::getPrizeEvent() const {
    return middle ? Tracking_Event::CardMidPrize : Tracking_Event::CardFinalPrize;
}

void PunchCardCongratulationPopupLayer::createGUI() {
    FramedPunchPopupLayer::createGUI();
    connect(getStartButton(), &PunchCardCongratulationPopupLayer::startClicked);
    showCard();
    // With a delay of 0 or less no timer starts, and the popup waits for the player.
    if (const float delay = PunchProgramUtils::punchCongratulationAutoCloseDelay(); delay > 0)
        scheduleOnce(&PunchCardCongratulationPopupLayer::autoDismissed, delay);
}

void PunchCardCongratulationPopupLayer::showCard() {
    const auto* program = getController()->getPunchProgram();
    PunchCollection* collection = nullptr;
    PunchCard* card = nullptr;
    PunchProgramUtils::findActiveCard(program, collection, card);
    // Without an active card the icon, the prize texts, the sound and the Show tracking are all
    // left out.
    if (!card)
        return;
    const auto* active = program->getActivePunchCard();
    auto* pictures = getSpriteProvider();
    icon = PunchCardIconController::create(
        getIconCCBFile(), pictures ? pictures->getCollectionCardSprite(collection, card, false) : nullptr,
        active->isSpecial(), true);
    items = PunchCardItemsController::create(getCardCCBFile(), active);
    showPrize(active);
}

void PunchCardCongratulationPopupLayer::showPrize(const ActivePunchCard* card) {
    show(getTextHalfNode(), middle);
    show(getTextFullNode(), !middle);
    show(getCollectGreenCCBFile(), middle);
    show(getCollectRedCCBFile(), !middle);
    // Without a reward the label keeps the text of the layout.
    if (const auto* prize = middle ? card->getMiddleReward() : card->getFinalReward())
        setText(getPrizeLable(), describeTotal(prize));
    track(Tracking_Event_Name::Prize, Tracking_Action::Show, getPrizeEvent());
    // The final prize is done here; what follows fills texts for the middle one only. A middle
    // punch of 5 gives YOUR "5TH PUNCH" PRIZE.
    if (!middle)
        return playMusic("Card_Completion.mp3");
    setText(getCompletedMidText(), std::to_string(card->getMiddlePunch()));
    setText(getCompletedMidPrizeText(), engine::formatText("YOUR \"%dTH PUNCH\" PRIZE", card->getMiddlePunch()));
    play("5_Punch_Prize.wav");
}

void PunchCardCongratulationPopupLayer::onEnter() {
    FramedPunchPopupLayer::onEnter();
    // Both are started although showPrize() leaves only one visible. They also run when the popup
    // is back on stage, unlike the base's timelines.
    runDefaultTimeline(getCollectGreenCCBFile());
    runDefaultTimeline(getCollectRedCCBFile());
}

void PunchCardCongratulationPopupLayer::startClicked(engine::Object*) {
    if (getStartButton() && !getStartButton()->isEnabled())
        return;  // collected before it would have collected itself
    if (!middle)
        stopMusic();
    play("5_Punch_Coins.wav");
    // Offline, the button is still enabled, so the player can try again. The timer fires once and
    // does not repeat the attempt.
    if (!checkConnection())
        return;
    // Disabled before the event goes out, so a refusal that comes within the call can enable it
    // again. After a success it stays disabled while the coins fly, which keeps a second request
    // from starting.
    if (getStartButton())
        getStartButton()->setEnabled(false);
    track(Tracking_Event_Name::Prize, Tracking_Action::Collect, getPrizeEvent());
    handleFlowPausingEvent(middle ? PunchProgramPopupEvent::CollectMiddlePunchClicked
                                  : PunchProgramPopupEvent::CollectFinalPunchClicked);
}

void PunchCardCongratulationPopupLayer::requestFailed(PunchProgram* newProgram) {
    FramedPunchPopupLayer::requestFailed(newProgram);
    if (getStartButton())
        getStartButton()->setEnabled(true);
}

void PunchCardCongratulationPopupLayer::resumeFlow(PunchProgram* newProgram) {
    constexpr float secondsOfFlight = 2;
    FramedPunchPopupLayer::resumeFlow(newProgram);
    showCoinsFly(getStartButton());
    // close() does not dismiss the popup; it sends CloseClicked, as the close button does, and
    // leaves the rest to the delegate.
    runDelayedAction(engine::CallFunction::create(this, &PunchCardCongratulationPopupLayer::close), secondsOfFlight);
}
