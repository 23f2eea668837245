#pragma once

#include "Classes/Features/Challenges/CampaignAdapters.h"
#include "Classes/Model/Messages/EventMessagesRelay.h"

class EventMessage;
class ServerAPIResult;

namespace Challenges::Containers {

/// A challenge that runs: the server's latest word of it, its countdowns and the messages that belong to it.
class ActiveChallengeContainer : public engine::Object, public EventMessagesRelayListener {
public:
    CREATE_WITH_INIT_ARGUMENTS(ActiveChallengeContainer)
    ~ActiveChallengeContainer() override;
    /// False without a challenge.
    virtual bool init(Model::ChallengeProfile* profile);

    Model::ChallengeProfile* getChallengeProfile() const { return challengeProfile; }
    CampaignAdapters::PuppetCampaignController* getCampaignController() const { return campaignController; }

    /// What the server left out stays.
    void updateChallenge(const engine::Dictionary* update) { updateAndNotify(update); }

    void onEventMessagesArrived(ZuvPlayer* player, engine::Array* arrived) override;
    void onEventMessagesExpired(ZuvPlayer*, engine::Array*) override {}

private:
    void updateAndNotify(const engine::Dictionary* update);
    void startTimer();
    void startNextOccurrenceTimer();
    void timerTicked(double secondsLeft);
    void timerElapsed();
    void nextOccurrenceTimerElapsed();

    void cleanupBanner();
    void cleanupMessages();
    /// Asks for a daily challenge's next time.
    void initNextCampaign();
    void initializeChallenge(ServerAPIResult* result);

    StrongPointer<Model::ChallengeProfile> challengeProfile;
    StrongPointer<RealTimeClock> timer;
    StrongPointer<RealTimeClock> nextOccurrenceTimer;
    StrongPointer<CampaignAdapters::ChallengeDataCache> dataCache;
    StrongPointer<CampaignAdapters::PuppetCampaignController> campaignController;
    StrongPointer<engine::Array> messages;
};

/// Holds one goal.
class ActiveChallengeGoalContainer : public engine::Object {
public:
    CREATE_WITH_INIT_ARGUMENTS(ActiveChallengeGoalContainer)
    /// False without a goal.
    virtual bool init(Model::ChallengeGoal* newGoal);
    Model::ChallengeGoal* getGoal() const { return goal; }

private:
    StrongPointer<Model::ChallengeGoal> goal;
};

}  // namespace Challenges::Containers
