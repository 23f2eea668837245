#pragma once

#include "Classes/Model/Player/ChallengeEntities.h"

class CampaignDataController;
class ZuvPlayer;

namespace Challenges {

/// Hears which challenges run. The challenge is the live one.
class DataControllerListener {
public:
    virtual ~DataControllerListener() = default;
    virtual void onChallengeActivated(Model::ChallengeProfile*) {}
    virtual void onChallengeUpdated(Model::ChallengeProfile* challenge) = 0;
    virtual void onChallengeDeactivated(Model::ChallengeProfile*) {}
};

/// Knows the challenges that run.
class DataController : public engine::Object {
public:
    /// Forgets the challenges without telling anybody.
    virtual void reset() = 0;
    /// Takes what came with the player, which leaves him by that.
    virtual void processChallengesData(ZuvPlayer* player) = 0;

    /// The first one with a counter; -1 when there is none.
    virtual long long getCounterChallengeID() = 0;
    /// One that runs, else as the catalogue has it, else null.
    virtual Model::ChallengeProfile* getChallenge(long long id) = 0;
    /// The challenge as a campaign; null when it doesn't run.
    virtual CampaignDataController* getCampaignController(long long id) = 0;
    /// Those that run, in a new array.
    virtual engine::Array* getAllChallenges() = 0;

    virtual void addListener(DataControllerListener* listener) = 0;
    virtual void removeListener(DataControllerListener* listener) = 0;

    // What the player gets; -1 when nothing is known of it. Rewards that aren't credits count as their value, or as 0
    // on request.

    virtual long long getChallengeTotalRewardValue(const Model::ChallengeProfile* challenge,
                                                   bool zeroForOtherKinds) = 0;
    virtual long long getChallengeGoalTotalRewardValue(const Model::ChallengeGoal* goal, bool zeroForOtherKinds) = 0;
    /// By the catalogue's number.
    virtual RewardType getRewardType(long long id) = 0;
};

}  // namespace Challenges
