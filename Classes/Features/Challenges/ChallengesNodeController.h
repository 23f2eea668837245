#pragma once

#include "Classes/Features/Challenges/ChallengeIndicatorController.h"
#include "Classes/GUI/NodeControllers/ChamgableStateActiveElement.h"

/// The lobby's button for the challenge that runs: its prize, the goals that were reached and the time left.
class ChallengesNodeController : public ChallengeIndicatorController, public ChamgableStateActiveElement {
public:
    CREATE_WITH_INIT_ARGUMENTS(ChallengesNodeController)

    void updateState() override;
    /// Keeps the challenge's message once its pictures are there.
    void onMessageCached(EventMessage* newMessage) override;
    void activePlayerUpdated(ZuvPlayer*, ZuvPlayer*, bool) override { updateState(); }
    void onChallengeUpdated(Profile*) override { updateState(); }
    void setInfoMessage(EventMessage* newMessage);

    // The title, and the time left in its place.

    void defaultState() override;
    void changeState() override;

    /// Takes the note away that the time is over.
    void closeExpirationTicker();

    LAZY_NODE(engine::Node, DisabledNode)
    LAZY_NODE(engine::Node, DefaultNode)
    LAZY_NODE(engine::Node, BottomNode)
    LAZY_NODE(engine::Node, RotatedNode)
    LAZY_NODE(engine::Node, NameNode)
    LAZY_NODE(engine::Node, TimerContainerNode)
    LAZY_NODE(engine::Node, TimerCompondNode)
    LAZY_NODE(engine::Node, TimerNode)
    LAZY_NODE(engine::Label, TimerLabel)
    LAZY_NODE(engine::Node, PrizeNode)
    LAZY_NODE(engine::Label, PrizeLabel)
    LAZY_NODE(engine::Node, GoalsActiveNode)
    LAZY_NODE(engine::Node, ExpirationTickerNode)
    LAZY_NODE(engine::Node, ExpirationTickerCCB)
    LAZY_NODE(engine::MenuItem, ExpirationTickerClose)

private:
    void onChallengeTimerExpired() override;

    bool isTitleShown = true;
};
