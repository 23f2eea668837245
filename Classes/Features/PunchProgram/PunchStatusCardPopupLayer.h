/*
 * Adds the card, its texts and its buttons to the punching sequence of PunchingPopupLayer. That
 * base decides when a punch is asked for and stamped; this class supplies the card through
 * getPunchedCard, the event to send after each stamp, and the two hooks around the checks.
 */
#pragma once

#include "Classes/Features/PunchProgram/PunchingPopupLayer.h"

class PunchCardIconController;

/// The active card. New punches come onto it; then the player may read how to get more, or buy some.
class PunchStatusCardPopupLayer : public PunchingPopupLayer<FramedPunchPopupLayer> {
public:
    static PunchStatusCardPopupLayer* create(PunchProgramPopupDelegate* delegate);
    PunchStatusCardPopupLayer();
    ~PunchStatusCardPopupLayer() override;

    LAZY_NODE(engine::Node, IconCCBFile)
    LAZY_NODE(engine::Node, CardCCBFile)
    LAZY_NODE(engine::Node, CardStatusNode)
    LAZY_NODE(engine::Node, SpecialCardNode)
    LAZY_NODE(engine::Node, MidLayer)
    LAZY_NODE(engine::Label, MidTitle1)
    LAZY_NODE(engine::Label, MidTitle2)
    LAZY_NODE(engine::Node, FinLayer)
    LAZY_NODE(engine::Label, FinTitle1)
    LAZY_NODE(engine::Label, SpecialBenefitsLabel)
    LAZY_NODE(engine::MenuItem, HowToButton)
    LAZY_NODE(engine::MenuItem, StartButton)
    LAZY_NODE(engine::Node, StartCCBFile)
    LAZY_NODE(engine::Node, PunchNode)

    void createGUI() override;
    void onEnter() override;
    void closeClicked(engine::Object* sender) override;
    void howToCollectClicked(engine::Object* sender);
    void startClicked(engine::Object* sender);

protected:
    // Null until showCard has found an active card.
    PunchCardItemsController* getPunchedCard() const override { return items; }
    PunchProgramPopupEvent getResultEvent() const override { return PunchProgramPopupEvent::CardResultsDisplayed; }
    // Called before each check, so also between two punches; that keeps the number of punches left
    // up to date.
    bool prepareCheck() override;
    void onPunchesSet() override;

private:
    void showCard();
    void updateTexts();
    void setUsable(bool usable);
    // Does something only during a welcome.
    void howToCollectCheck(float);
    void closeAutomatically(float) { closeClicked(nullptr); }

    // Held here because the base reaches the card again for each punch.
    StrongPointer<PunchCardItemsController> items;
    StrongPointer<PunchCardIconController> icon;
};
