#pragma once

#include "Classes/Features/PunchProgram/PunchingPopupLayer.h"

class PunchCardIconController;

// Notices about the periods of the active card

/// What they share: the card in grey, and two buttons that close the notice.
class PunchMessagePopupCommon : public FramedPunchPopupLayer {
public:
    LAZY_NODE(engine::Node, ClockCCBFile)
    LAZY_NODE(engine::Node, PunchIconCCBNode)
    LAZY_NODE(engine::Node, PunchCardCCBNode)
    LAZY_NODE(engine::Node, LeftAlignedNode)
    LAZY_NODE(engine::Node, LogoContentNode)
    LAZY_NODE(engine::MenuItem, ActionButton)
    LAZY_NODE(engine::Node, ActionCCBFile)
    engine::Node* lazyLogoContent() const override;

    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void onEnter() override;
    void closeClicked(engine::Object* sender) override;
    virtual void actionClicked(engine::Object* sender) { closeClicked(sender); }

protected:
    explicit PunchMessagePopupCommon(PunchProgramTracking::Tracking_Event notice);
    ~PunchMessagePopupCommon() override;

    void trackNotice(PunchProgramTracking::Tracking_Action action) const;
    /// The time that the card's present period has left.
    void showTimeLeft(engine::Label* label, bool days, bool hours) const;
    PunchCardIconController* getIcon() const { return icon; }
    PunchCardItemsController* getItems() const { return items; }

private:
    engine::String* getDefaultCollectionAtlasTag() const;

    PunchProgramTracking::Tracking_Event notice;
    StrongPointer<PunchCardIconController> icon;
    StrongPointer<PunchCardItemsController> items;
};

/// The final period of the card has begun. The player's punches come onto it one after the other; then he can close the
/// notice.
class PunchMessageActivatedPopupLayer : public PunchingPopupLayer<PunchMessagePopupCommon> {
public:
    static PunchMessageActivatedPopupLayer* create(PunchProgramPopupDelegate* delegate);
    PunchMessageActivatedPopupLayer();

    LAZY_NODE(engine::Node, PunchNode)

    void createGUI() override;
    void closeClicked(engine::Object* sender) override;
    void actionClicked(engine::Object* sender) override;

protected:
    PunchCardItemsController* getPunchedCard() const override { return getItems(); }
    PunchProgramPopupEvent getResultEvent() const override { return PunchProgramPopupEvent::FinalCardResultsDisplayed; }
    void onPunchesSet() override;
};

/// The card's standard period ends soon. A click leads to the coin store.
class PunchMessageNoticePopupLayer : public PunchMessagePopupCommon {
public:
    static PunchMessageNoticePopupLayer* create(PunchProgramPopupDelegate* delegate);
    PunchMessageNoticePopupLayer();

    LAZY_NODE(engine::Label, StandardPeriodLabel)

    void createGUI() override;
    void actionClicked(engine::Object* sender) override;
};

/// A purchase keeps the card alive.
class PunchMessageLastChancePopupLayer : public PunchMessagePopupCommon {
public:
    static PunchMessageLastChancePopupLayer* create(PunchProgramPopupDelegate* delegate);
    PunchMessageLastChancePopupLayer();

    LAZY_NODE(engine::Label, ExtensionPurchaseLimitationLabel)
    LAZY_NODE(engine::Label, FinalPeriodLabel)

    void createGUI() override;
    void actionClicked(engine::Object* sender) override;
};

/// The card got more time. Both buttons say that the player has seen it.
class PunchMessageExtendedPopupLayer : public PunchMessagePopupCommon {
public:
    static PunchMessageExtendedPopupLayer* create(PunchProgramPopupDelegate* delegate);
    PunchMessageExtendedPopupLayer();

    LAZY_NODE(engine::Label, TimerLabel)

    void createGUI() override;
    void closeClicked(engine::Object* sender) override { actionClicked(sender); }
    void actionClicked(engine::Object* sender) override;
};
