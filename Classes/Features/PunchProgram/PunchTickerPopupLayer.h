#pragma once

#include "Classes/GUI/Popups/TickerLayer.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Text/Label.h"

class AtlasRetainProxy;
class EventMessage;
class PunchTickerPopupLayer;

class PunchTickerPopupDelegate {
public:
    virtual ~PunchTickerPopupDelegate() = default;
    virtual void closeAction(PunchTickerPopupLayer* ticker) = 0;
    virtual void viewAction(PunchTickerPopupLayer* ticker) = 0;
};

/// A small banner that reminds the player how near the next prize of the punch programme is. Its owner puts it on the
/// screen, shows and hides it.
class PunchTickerPopupLayer : public TickerLayer {
public:
    static PunchTickerPopupLayer* create(PunchTickerPopupDelegate* delegate);
    PunchTickerPopupLayer();
    ~PunchTickerPopupLayer() override;
    using TickerLayer::init;
    virtual bool init(PunchTickerPopupDelegate* newDelegate);

    /// The message says which prize is meant; it may be null.
    void updateUI(const EventMessage* message);
    /// The punches that the player still needs.
    static int getLeftTickerCount(const EventMessage* message);

    LAZY_NODE(engine::Node, IconCCBFile)
    LAZY_NODE(engine::Node, TextFromPrizeLayer)
    LAZY_NODE(engine::Label, TextPrizeLabel)
    LAZY_NODE(engine::Label, TextPrizeLeftLabel)
    LAZY_NODE(engine::Node, TextCompletedCardLayer)
    LAZY_NODE(engine::Label, TextCompletedCardLabel)
    LAZY_NODE(engine::Label, TextCompletedCardLeftLabel)
    LAZY_NODE(engine::Node, TextExpiresInLayer)
    LAZY_NODE(engine::Node, TextLastPunch5PunchesLayer)
    LAZY_NODE(engine::Label, Text5PunchesLabel)
    LAZY_NODE(engine::Label, Text5PunchesLeftLabel)
    LAZY_NODE(engine::Label, Text5PunchesComboLabel)
    LAZY_NODE(engine::Node, TextPunchesLeftMegaPrizeLayer)
    LAZY_NODE(engine::Label, TextMegaPrizeLabel)
    LAZY_NODE(engine::Label, TextMegaPrizeLeftLabel)
    LAZY_NODE(engine::Node, WowNode)
    LAZY_NODE(engine::Menu, ActionMenu)
    LAZY_NODE(engine::MenuItem, ActionButton)

    void createGUI() override;
    void closeClicked(engine::Object* sender) override;
    void actionClicked(engine::Object* sender);

private:
    void showCard();
    void writeCounts(int count);
    void showWording(int reminderType);

    WeakInterface<PunchTickerPopupDelegate> delegate;
    StrongPointer<AtlasRetainProxy> atlases;  // of the card's picture
};
