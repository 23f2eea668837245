/*
 * Holds the catalogue, the reward types and the running challenges, and is fed by the player
 * service. Each player update goes through processChallengesData, which may replace the catalogue,
 * the running challenges or both. Listeners are told from temporary maps of containers, never from
 * the live map, so they may cause changes while they are being called.
 */
#pragma once

#include <map>
#include <set>

#include "Classes/Features/Challenges/ChallengesDataController.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

namespace Challenges {

namespace Containers {
class ActiveChallengeContainer;
}

/// Follows the player: which challenges run is what the server last said, and nothing else.
class DataControllerImpl : public DataController, public ActivePlayerUpdateListener {
public:
    // Defined in the .cpp, as is the destructor, because only there is the container's type
    // complete for the map's pointers.
    DataControllerImpl();
    ~DataControllerImpl() override;
    // Signs up with the player service; until then data comes in only by direct calls of
    // processChallengesData.
    virtual bool init();

    void reset() override;
    void processChallengesData(ZuvPlayer* player) override;
    void activePlayerUpdated(ZuvPlayer*, ZuvPlayer* current, bool) override { processChallengesData(current); }

    long long getCounterChallengeID() override;
    Model::ChallengeProfile* getChallenge(long long id) override;
    CampaignDataController* getCampaignController(long long id) override;
    engine::Array* getAllChallenges() override;

    void addListener(DataControllerListener* listener) override { listeners.add(listener); }
    void removeListener(DataControllerListener* listener) override { listeners.remove(listener); }

    long long getChallengeTotalRewardValue(const Model::ChallengeProfile* challenge, bool zeroForOtherKinds) override;
    long long getChallengeGoalTotalRewardValue(const Model::ChallengeGoal* goal, bool zeroForOtherKinds) override;
    RewardType getRewardType(long long id) override;

private:
    using Running = std::map<long long, StrongPointer<Containers::ActiveChallengeContainer>>;

    void replaceFullProfiles(const Model::ChallengeProfilesFull* catalogue);
    void updateActiveChallenges(const engine::Array* challenges);
    /// Null when the catalogue has no such challenge.
    Model::ChallengeProfile* copyFromCatalogue(long long id, const engine::Dictionary* update) const;
    void activateChallenge(Model::ChallengeProfile* profile);
    void deactivateChallenges(const std::set<long long>& deactivated, const std::set<long long>& updated,
                              const std::set<long long>& activated);
    // Empties the map first, then tells the listeners about each challenge that was in it.
    void dropActiveChallenges();
    /// Those of the ids that run. One that doesn't is reported with the text.
    Running pick(const std::set<long long>& ids, const char* inconsistency) const;

    using Notification = void (DataControllerListener::*)(Model::ChallengeProfile*);
    void notify(const char* name, Notification notification, const Running& challenges) const;

    // Kept as they came: what runs is a copy, so updates never reach these.
    std::map<long long, StrongPointer<Model::ChallengeProfile>> catalogueProfiles;
    std::map<long long, StrongPointer<Model::ChallengeRewardType>> rewardTypes;
    // By challenge id. Changed before the listeners are told, so that their questions get the new
    // answer.
    Running activeChallenges;
    InterfacedWeakPool<DataControllerListener> listeners;
};

}  // namespace Challenges
