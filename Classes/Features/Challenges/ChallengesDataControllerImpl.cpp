/*
 * Keeps the running challenges equal to the list that last came with the player. A new catalogue
 * is taken in first, then the list is compared with what runs: challenges already running are
 * updated, new ones are copied from the catalogue, and those no longer named are dropped. The maps
 * are changed before the listeners are told, so a listener that asks back finds the new state.
 * Single challenges are looked up among the running ones first and in the catalogue after that.
 */
#include "Classes/Features/Challenges/ChallengesDataControllerImpl.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Challenges/ActiveChallengeContainer.h"
#include "Classes/Utils/Text/AbstractJsonParser.h"
#include "Engine/Base/TextFormat.h"

using engine::Array;
using engine::Dictionary;

namespace Challenges {

using Containers::ActiveChallengeContainer;
using Model::ChallengeProfile;

DataControllerImpl::DataControllerImpl() = default;
DataControllerImpl::~DataControllerImpl() = default;

bool DataControllerImpl::init() {
    locator()->getActivePlayerService()->addListener(this);
    return true;
}

void DataControllerImpl::reset() {
    catalogueProfiles.clear();
    activeChallenges.clear();
}

// ---- What comes with the player

void DataControllerImpl::processChallengesData(ZuvPlayer* player) {
    if (!player)
        return;
    // The catalogue goes first because new challenges are copied from it. The strong pointer holds
    // it after the player's reference is cleared, and the clearing keeps the next update of the
    // same player from processing it again.
    if (const StrongPointer<Model::ChallengeProfilesFull> catalogue = player->getChallengeProfilesFull()) {
        replaceFullProfiles(catalogue);
        player->setChallengeProfilesFull(nullptr);
    }
    // Null means that no list came and changes nothing, while an empty list ends all challenges.
    if (const StrongPointer<Array> challenges = player->getActiveChallenges()) {
        updateActiveChallenges(challenges);
        player->setActiveChallenges(nullptr);
    }
}

void DataControllerImpl::replaceFullProfiles(const Model::ChallengeProfilesFull* catalogue) {
    engine::log("[%s]", __func__);
    catalogueProfiles.clear();
    rewardTypes.clear();
    // If two profiles share an id, emplace keeps the first.
    for (auto* profile : leading<ChallengeProfile>(catalogue->getChallengeProfiles()))
        catalogueProfiles.emplace(profile->getId(), profile);
    for (auto* type : leading<Model::ChallengeRewardType>(catalogue->getChallengeRewardTypes()))
        rewardTypes.emplace(type->getId(), type);
    // The running profiles were copied from the old catalogue, so they all end here. A list that
    // came with the same player then starts them afresh, and listeners hear a deactivation
    // followed by an activation.
    dropActiveChallenges();
}

void DataControllerImpl::updateActiveChallenges(const Array* challenges) {
    engine::log("[%s]", __func__);
    if (!challenges || challenges->isEmpty())
        return dropActiveChallenges();
    // Every running id starts as deactivated and is taken out when the list names it. With 1 and 2
    // running and a list of 2 and 3, deactivated goes from {1, 2} to {1}, updated becomes {2} and
    // activated {3}.
    std::set<long long> deactivated, updated, activated;
    for (const auto& [id, container] : activeChallenges)
        deactivated.insert(id);
    for (const auto* update : leading<Dictionary>(challenges)) {
        const long long id = AbstractJsonParser::getLongLong(update, "Id");
        // A bad id is reported and skipped; the rest of the list still counts.
        if (id <= 0) {
            REPORT_ASSERTION(engine::format("Invalid active challenge profile ID: %lld", id).c_str());
        } else if (const auto running = activeChallenges.find(id); running != activeChallenges.end()) {
            // Holds the container for the whole update, even if the map should let it go
            // meanwhile.
            const StrongPointer<ActiveChallengeContainer> container = running->second;
            container->updateChallenge(update);
            deactivated.erase(id);
            updated.insert(id);
        } else if (auto* profile = copyFromCatalogue(id, update)) {
            activated.insert(id);
            activateChallenge(profile);
        }
    }
    deactivateChallenges(deactivated, updated, activated);
}

ChallengeProfile* DataControllerImpl::copyFromCatalogue(long long id, const Dictionary* update) const {
    const auto known = catalogueProfiles.find(id);
    if (known == catalogueProfiles.end()) {
        engine::log("No data available for updated challenge ID: %lld", id);
        return nullptr;
    }
    // The update goes into a copy, so the catalogue's profile stays as it came and can serve for a
    // later activation.
    auto* copy = copied(known->second.getObject());
    if (copy)
        copy->updateWithJson(update);
    else
        REPORT_ASSERTION(engine::format("Failed to copy challenge ID: %lld", id).c_str());
    return copy;
}

void DataControllerImpl::activateChallenge(ChallengeProfile* profile) {
    // If no container comes about, the id is still in the activated set, and pick reports it.
    if (auto* container = ActiveChallengeContainer::create(profile))
        activeChallenges.emplace(profile->getId(), container);
}

// ---- Telling the listeners

DataControllerImpl::Running DataControllerImpl::pick(const std::set<long long>& ids, const char* inconsistency) const {
    // The result is a map of its own with strong pointers: it keeps the containers alive, and
    // going through it isn't disturbed when activeChallenges changes.
    Running found;
    for (const long long id : ids) {
        if (const auto running = activeChallenges.find(id); running != activeChallenges.end())
            found.insert(*running);
        else
            REPORT_ASSERTION(inconsistency);
    }
    return found;
}

void DataControllerImpl::deactivateChallenges(const std::set<long long>& deactivated,
                                              const std::set<long long>& updated,
                                              const std::set<long long>& activated) {
    // Picked before the erasing, or the ids would no longer be found and the listeners would have
    // no profile to get.
    const auto dropped = pick(deactivated, "deactivationSet is inconsistent with active challenges");
    for (const auto& [id, container] : dropped)
        activeChallenges.erase(id);
    const auto changed = pick(updated, "updatedSet is inconsistent with active challenges");
    const auto started = pick(activated, "activatedSet is inconsistent with active challenges");
    // Endings are told first, so a listener can let go of an old challenge before it hears of a
    // new one.
    notify("onChallengeDeactivated", &DataControllerListener::onChallengeDeactivated, dropped);
    notify("onChallengeUpdated", &DataControllerListener::onChallengeUpdated, changed);
    notify("onChallengeActivated", &DataControllerListener::onChallengeActivated, started);
}

void DataControllerImpl::dropActiveChallenges() {
    // The map is already empty when the listeners hear of it, while the local copy keeps the
    // profiles alive for the calls.
    const auto dropped = std::exchange(activeChallenges, {});
    notify("onChallengeDeactivated", &DataControllerListener::onChallengeDeactivated, dropped);
}

void DataControllerImpl::notify(const char* name, Notification notification, const Running& challenges) const {
    for (const auto& [id, container] : challenges) {
        engine::log("[%s] ID: %lld", name, id);
        listeners.notify(notification, container->getChallengeProfile());
    }
}

// ---- Questions

ChallengeProfile* DataControllerImpl::getChallenge(long long id) {
    // The running copy carries the updates, the catalogue's profile doesn't, so the running one is
    // preferred.
    if (const auto running = activeChallenges.find(id); running != activeChallenges.end())
        return running->second->getChallengeProfile();
    const auto known = catalogueProfiles.find(id);
    return known != catalogueProfiles.end() ? known->second.getObject() : nullptr;
}

CampaignDataController* DataControllerImpl::getCampaignController(long long id) {
    const auto running = activeChallenges.find(id);
    return running != activeChallenges.end() ? running->second->getCampaignController() : nullptr;
}

Array* DataControllerImpl::getAllChallenges() {
    auto* all = Array::create();
    // The map gives ascending ids, and callers that take the first match depend on that order.
    for (const auto& [id, container] : activeChallenges)
        all->addObject(container->getChallengeProfile());
    return all;
}

long long DataControllerImpl::getCounterChallengeID() {
    for (const auto& [id, container] : activeChallenges) {
        const auto* cache = container->getCampaignController()->getCampaignDataCache();
        // The lowest id with a counter wins. Missions of the new kind are passed over even when
        // they have one.
        if (cache && cache->getCampaignCounter() && !container->getChallengeProfile()->isNewChallengeMissionConfig())
            return id;
    }
    return -1;
}

// ---- Rewards

template <class Rewarded>
static long long totalRewardOf(DataController* controller, const Rewarded* rewarded, bool zeroForOtherKinds) {
    // Serves profiles and goals alike, as both have the same reward getters. A negative value
    // means that the reward isn't known, and 0 is 0 whatever the type, so neither needs a type
    // lookup.
    if (!rewarded || rewarded->getRewardValue() < 0)
        return -1;
    if (rewarded->getRewardValue() == 0)
        return 0;
    // The type's name decides; only when it says nothing known is the type's id looked up among
    // the catalogue's reward types.
    auto type = RewardProtocol::getRewardTypeFromString(rewarded->getRewardTypeName());
    if (type == RewardType::Unknown)
        type = controller->getRewardType(rewarded->getRewardTypeId());
    return RewardProtocol(type, rewarded->getRewardValue()).getTotalRewardValue(zeroForOtherKinds);
}

long long DataControllerImpl::getChallengeTotalRewardValue(const ChallengeProfile* challenge, bool zeroForOtherKinds) {
    return totalRewardOf(this, challenge, zeroForOtherKinds);
}

long long DataControllerImpl::getChallengeGoalTotalRewardValue(const Model::ChallengeGoal* goal,
                                                               bool zeroForOtherKinds) {
    return totalRewardOf(this, goal, zeroForOtherKinds);
}

RewardType DataControllerImpl::getRewardType(long long id) {
    const auto known = rewardTypes.find(id);
    return known != rewardTypes.end() ? known->second->getRewardType() : RewardType::Unknown;
}

}  // namespace Challenges
