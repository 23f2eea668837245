#pragma once

#include "Classes/GUI/NodeControllers/HiddenGifts.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Classes/Utils/Time/WeakTimer.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Forward.h"

class BasePopupLayer;
class ClaimHiddenGiftResult;
class HiddenGift;

/// Small rewards behind ordinary buttons. The first press on a button whose gift the server has ready claims it and
/// shows it; the button's own action follows when the gift has gone, unless the player presses something else first.
class HiddenGiftsController : public engine::Object, public HiddenGifts {
public:
    HiddenGiftsController();
    ~HiddenGiftsController() override;

    bool showHiddenGiftIfAvailable(unsigned type, engine::Node* node, engine::CallAction* afterwards) override;
    /// The selector gets the node.
    bool showHiddenGiftIfAvailable(unsigned type, engine::Node* node, engine::Object* target,
                                   engine::ObjectSelector selector);

    virtual engine::Array* getAllHiddenGifts() const;
    virtual void setAllHiddenGifts(engine::Array* gifts);
    /// Those that were found and not confirmed by the server yet.
    virtual engine::Array* getGiftsInProcessing() const;
    virtual void setGiftsInProcessing(engine::Array* gifts);
    /// The button pressed last that had a gift.
    virtual engine::Node* getTriggerBtn() const;
    virtual void setTriggerBtn(engine::Node* button);

    HiddenGift* getGift(unsigned type) const;
    /// Where the gift lies at its button, in fractions.
    static engine::Point getGiftAnchorPoint(unsigned type);

private:
    bool isAvailable(const HiddenGift* gift) const;
    void pressAfterGift(float);
    void claimHiddenGift(HiddenGift* gift);
    static void showHiddenGift(const HiddenGift* gift, engine::Node* node);
    void hiddenGiftResponce(const HiddenGift* gift, const ClaimHiddenGiftResult* result);

    StrongPointer<engine::Array> allHiddenGifts;
    StrongPointer<engine::Array> giftsInProcessing;
    WeakPointer<engine::Node> triggerBtn;
    StrongPointer<engine::CallAction> press;  // of that button, which waits for the end of the gift
    WeakPointer<BasePopupLayer> pressedBefore;
    WeakTimer giftIsGone;
};
