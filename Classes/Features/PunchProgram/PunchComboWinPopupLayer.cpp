/*
 * Announces the prize for a set of completed cards and collects it on request. A press on the
 * button sends the collect event and leaves the popup waiting; then either resumeFlow lets the
 * coins fly and closes it, or requestFailed makes the button usable again.
 */
#include "Classes/Features/PunchProgram/PunchComboWinPopupLayer.h"

#include "Classes/Features/PunchProgram/PunchProgramUtils.h"
#include "Engine/Base/TextFormat.h"

using PunchProgramTracking::Tracking_Action;
using PunchProgramTracking::Tracking_Event;
using PunchProgramTracking::Tracking_Event_Name;

PunchComboWinPopupLayer* PunchComboWinPopupLayer::create(PunchProgramPopupDelegate* delegate) {
    auto* popup = new PunchComboWinPopupLayer;
    return engine::created(popup, popup->init("PunchComboWinPopup", PunchProgramPopupType::ComboWin, delegate));
}

void PunchComboWinPopupLayer::createGUI() {
    FramedPunchPopupLayer::createGUI();
    connect(getActionButton(), &PunchComboWinPopupLayer::startClicked);
    // The programme itself must exist here; only its reward may be missing, and then the label
    // keeps the text it has.
    if (const auto* reward = getPunchProgram()->getComboReward())
        setText(getPrizeLable(), describeTotal(reward));
    // One number feeds all three labels, so that the title, the digits and their shadow agree: 2
    // gives "2 PUNCH CARDS", "2" and "2".
    const int cards = PunchProgramUtils::punchXCardsCompletionBenefits();
    setText(getComboTitleLabel(), engine::formatText("%d PUNCH CARDS", cards));
    setText(getPrizeTitleShadowLabel(), std::to_string(cards));
    setText(getPrizeTitleLabel(), std::to_string(cards));
    track(Tracking_Event_Name::Prize, Tracking_Action::Show, Tracking_Event::ComboPrize);
    play("2_card_combo.wav");
}

void PunchComboWinPopupLayer::onEnter() {
    FramedPunchPopupLayer::onEnter();
    runDefaultTimeline(getActionCCBFile());
}

void PunchComboWinPopupLayer::startClicked(engine::Object*) {
    if (!checkConnection())
        return;
    // Disabled before the event is sent, so that a second press can't ask for the same prize
    // again. Without a connection the method has already returned and the button stays usable.
    if (getActionButton())
        getActionButton()->setEnabled(false);
    play("Press.wav");
    track(Tracking_Event_Name::Prize, Tracking_Action::Collect, Tracking_Event::ComboPrize);
    handleFlowPausingEvent(PunchProgramPopupEvent::CollectComboPrizeClicked);
}

void PunchComboWinPopupLayer::requestFailed(PunchProgram* newProgram) {
    FramedPunchPopupLayer::requestFailed(newProgram);
    if (getActionButton())
        getActionButton()->setEnabled(true);
}

void PunchComboWinPopupLayer::resumeFlow(PunchProgram* newProgram) {
    FramedPunchPopupLayer::resumeFlow(newProgram);
    // The coins start from the button, so this comes before the event that closes the popup.
    showCoinsFly(getActionButton());
    handleNonPausingEvent(PunchProgramPopupEvent::CloseClicked);
}
