// The games of running challenges stand out in the lobby, and are open to everybody.

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Challenges/ChallengeModel.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Messages/EventMessage.h"

using engine::Array;
using engine::String;

namespace {

// A null list features nothing. Neither does an empty one, although `concerns` in the game scene
// takes an empty list to mean that the goal counts in every game.
void featureGames(const Array* zones, const Array* zoneIds) {
    if (!zoneIds)
        return;
    for (const auto* id : zoneIds->all<String>()) {
        // The ids are texts and the zones are found by number; an id without a zone among `zones`
        // is passed over.
        auto* zone = GamesBundle::gameZoneByZoneId(zones, id->longLongValue(), false);
        if (!zone)
            continue;
        zone->setFeatured(true);
        zone->setMinFeaturedRank(1);
        zone->getZoneData()->setFeatured(1);
    }
}

}  // namespace

void GamesBundle::featureChallengeGames(const Array* zones, const Array* messages) {
    for (const auto* message : messages->all<EventMessage>()) {
        // A message without data gets -1, as does one about no challenge, so the test for ids
        // below 1 drops both before the controller is asked.
        const long long id = message->getData() ? Challenges::Utils::getChallengeID(message->getData()) : -1;
        auto* controller = id < 1 ? nullptr : locator()->getControllers()->getChallengesDataController();
        const auto* challenge = controller ? controller->getChallenge(id) : nullptr;
        if (!challenge || !challenge->getChallengeGoals())
            continue;
        for (const auto* goal : challenge->getChallengeGoals()->all<Challenges::Model::ChallengeGoal>())
            featureGames(zones, goal->getZoneIds());
    }
}
