#pragma once

#include "Classes/Features/Challenges/ChallengeIndicatorController.h"
#include "Classes/Utils/Time/WeakTimer.h"
#include "Engine/Nodes/Sprite.h"

class GameEvent;

/// A game's button for the challenge that runs. When one of the goals is to be reached in this game, it shows that goal
/// alone. It stirs while rounds are played.
class ChallengesInGameNodeController : public ChallengeIndicatorController {
public:
    CREATE_WITH_INIT_ARGUMENTS(ChallengesInGameNodeController)
    ~ChallengesInGameNodeController() override;
    using ChallengeIndicatorController::init;
    bool init(engine::Node* rootNode, AppConfiguration* configuration, Callback* callback, engine::String* clickSound,
              EventMessage* newMessage) override;

    void updateState() override;
    void updateProgress();
    void onMessageDismissed(EventMessage*) override { updateState(); }
    void activePlayerUpdated(ZuvPlayer*, ZuvPlayer*, bool) override { onProgress(); }
    void onChallengeUpdated(Profile*) override { onProgress(); }
    /// A round is under way: the button isn't for now.
    bool isLockedByCampaignTrigger() const { return roundRunning; }

    LAZY_NODE(engine::Node, DisabledNode)
    LAZY_NODE(engine::Node, DefaultNode)
    LAZY_NODE(engine::Node, GameNode)
    LAZY_NODE(engine::Node, DefaultRotatedNode)
    LAZY_NODE(engine::Node, DefaultGoalsNode)
    LAZY_NODE(engine::Node, DefaultPrizeNode)
    LAZY_NODE(engine::Label, DefaultPrizeLabel)
    LAZY_NODE(engine::Node, DefaultCompondNode)
    LAZY_NODE(engine::Label, DefaultTimerLabel)
    LAZY_NODE(engine::Node, GameRotatedNode)
    LAZY_NODE(engine::Label, GamePrizeLabel)
    LAZY_NODE(engine::Node, GameProgressContainerNode)
    LAZY_NODE(engine::Sprite, GameProgressNode)
    LAZY_NODE(engine::Label, GameProgressLabel)
    LAZY_NODE(engine::Node, TickerNode)

private:
    using Goal = Challenges::Model::ChallengeGoal;

    void onChallengeTimerExpired() override { updateState(); }
    void onProgress();
    /// The last one that counts in this game; null without one.
    static Goal* getCurrentGoal(const engine::Array* goals);
    float getShownPercentage() const;
    void showGameGoal(const Goal* goal);
    void showWholeChallenge(const Profile* challenge);

    void onCampaignTriggerLocked(const GameEvent* event);
    void onCampaignTriggerUnlocked(const GameEvent* event);
    void onAnimationRotationStarted(float);
    void onAnimationRotationFinished(float);
    void showAnimation(const char* name);

    StrongPointer<engine::ProgressTimer> progressBar;
    bool gameGoalShown = false;
    bool roundRunning = false;
    bool rotationActive = false;
    bool progressComplete = false;
    WeakTimer rotationStart{this, &ChallengesInGameNodeController::onAnimationRotationStarted};
    WeakTimer rotationEnd{this, &ChallengesInGameNodeController::onAnimationRotationFinished};
};
