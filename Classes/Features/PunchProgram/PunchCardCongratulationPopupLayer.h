#pragma once

#include "Classes/Features/PunchProgram/FramedPunchPopupLayer.h"

class ActivePunchCard;
class PunchCardIconController;
class PunchCardItemsController;

/// A prize of the active card: the middle or the final one. After a while it can collect itself.
class PunchCardCongratulationPopupLayer : public FramedPunchPopupLayer {
public:
    static PunchCardCongratulationPopupLayer* create(bool middle, PunchProgramPopupDelegate* delegate);
    explicit PunchCardCongratulationPopupLayer(bool middle);
    ~PunchCardCongratulationPopupLayer() override;

    LAZY_NODE(engine::Node, IconCCBFile)
    LAZY_NODE(engine::Node, CardCCBFile)
    LAZY_NODE(engine::Label, PrizeLable)
    LAZY_NODE(engine::Node, TextHalfNode)
    LAZY_NODE(engine::Node, TextFullNode)
    LAZY_NODE(engine::MenuItem, StartButton)
    LAZY_NODE(engine::Node, CollectGreenCCBFile)
    LAZY_NODE(engine::Node, CollectRedCCBFile)
    LAZY_NODE(engine::Label, CompletedMidText)
    LAZY_NODE(engine::Label, CompletedMidPrizeText)

    void createGUI() override;
    void onEnter() override;
    /// The coins fly, and after two seconds the popup is over.
    void resumeFlow(PunchProgram* newProgram) override;
    void requestFailed(PunchProgram* newProgram) override;
    void startClicked(engine::Object* sender);

private:
    void showCard();
    void showPrize(const ActivePunchCard* card);
    void autoDismissed(float) { startClicked(nullptr); }
    void close() { handleNonPausingEvent(PunchProgramPopupEvent::CloseClicked); }
    PunchProgramTracking::Tracking_Event getPrizeEvent() const;

    const bool middle;
    StrongPointer<PunchCardIconController> icon;
    StrongPointer<PunchCardItemsController> items;
};
