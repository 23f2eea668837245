#pragma once

#include "Classes/Features/DynamicPopups/DynamicTemplatePopupLayer.h"

class ClaimCouponResult;
class DynamicBonus;

/// What a round of a gift gives, by the server's name of the reward.
enum class DynamicGiftType {
    XPMembership,
    TurboBonusMembership,
    CreditsByRank,
    FreeRounds,
    Unknown,
};

/// A row of gifts that the player collects one after the other, each after its time, and what he gets for having them
/// all.
///
/// Each gift is a round of the message's bonus. Its nodes are layouts beside the template's file.
class DynamicGiftTimerPopupLayer : public DynamicTemplatePopupLayer {
public:
    static DynamicGiftTimerPopupLayer* create(EventMessage* message);
    static DynamicGiftType giftTypeByName(const engine::String* name);

    /// The number of the gift that comes next, from 1 on.
    int getCurrentSequenceCounter() const;
    DynamicGiftType getCurrentGiftType() const { return giftTypeForIndex(getCurrentSequenceCounter() - 1); }
    DynamicGiftType giftTypeForIndex(int index) const;
    bool isAllGiftsCollected() const;
    /// The coins for the whole row.
    long long getRewardResult() const;

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::WhileOnStage; }
    void createGUI() override;
    void updateGUI() override;
    void handleClickAction(DynamicTemplateLayer* layer, engine::Node* node, TemplateElement* element,
                           int index) override;

    PLAIN_OBJECT(engine::Array, Gifts)  // their nodes, in the row's order

protected:
    void dynamicBonusExpired() override;

private:
    /// What of a gift's node is shown.
    enum class GiftNodeState { Disabled, Timer, Collect, Collected };

    DynamicBonus* getDynamicBonus() const;
    GameCouponPublish* getGameCouponResult() const;
    engine::Node* getRewardNode() const;

    void pullPlayer(ServerAPIResult* result);
    void updateTimersUI();
    engine::Node* createGiftNode(int index) const;
    void layoutCCBMenuElement(engine::Node* node);
    void handleAction(engine::Object* sender);

    void updateGiftsSequence();
    void updateReward();
    void selectGiftNodeState(engine::Node* node, GiftNodeState state);
    void startCountdown(engine::Node* node, long long seconds);
    void updateTimers();
    void timerEnded(float);

    void collectGift();
    void receiveDynamicBonusRoundPlayed(DynamicBonusResult* result);
    void showRoundsReward();
    void collectReward();
    void claimCouponResultReceived(ClaimCouponResult* result);
    void settleReward();
    void receiveDynamicBonusReward(ServerAPIResult* result);
    void actionCollectGiftRewardItem(engine::Node* node);

    WeakPointer<engine::Node> collectSourceNode;  // from which the reward flies
};
