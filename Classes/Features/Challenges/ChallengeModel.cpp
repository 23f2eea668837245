/*
 * Answers what other features ask about challenges: whether a message concerns one, whether that
 * challenge is known, which goal was reached, and which running challenge is of the new kind. The
 * lookups go to the shared data controller, so the answers change with what it holds at the
 * moment. Where data is missing, numbers come back as -1 and profiles as null.
 */
#include "Classes/Features/Challenges/ChallengeModel.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/EventMessageData.h"
#include "Classes/Services/RemoteEngine/Parsers/JsonFields.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Unfinished.h"

namespace Challenges {

static DataController* dataController() {
    return IocContainer::sharedInstance()->getControllers()->getChallengesDataController();
}

bool Model::ChallengeProfile::isNewChallengeMissionConfig() const {
    // A configuration that isn't a dictionary, or has no mission type, counts as not new.
    const auto* configuration = engine::cast<engine::Dictionary>(getClientConfiguration());
    const auto* type = configuration ? configuration->get<engine::String>("MissionType") : nullptr;
    return type && type->getText() == "NewChallenge";
}

void Model::ChallengeProfilesFull::readFromJson(const engine::Dictionary*) {
    UNFINISHED("reading the catalogue of challenges");
}

static bool isAboutChallenge(const EventMessageData* data) {
    return data && data->getType() && data->getType()->getText() == "DynamicChallenge";
}

long long Utils::getChallengeID(const EventMessageData* data) {
    return isAboutChallenge(data) ? data->getProfileID() : -1;
}

bool Utils::isInvalidChallengeMessage(const EventMessageData* data) {
    // A message about something else isn't an invalid challenge message. A challenge that doesn't
    // run but stands in the catalogue passes too, as getChallenge looks there as well.
    if (!isAboutChallenge(data))
        return false;
    return data->getProfileID() < 0 || !dataController() || !dataController()->getChallenge(data->getProfileID());
}

int Utils::getTurnIndex(const EventMessageData* data) {
    const auto* reached = data ? data->getCompletedGoals() : nullptr;
    if (!reached || reached->isEmpty() || !dataController())
        return -1;
    const auto* challenge = dataController()->getChallenge(getChallengeID(data));
    const auto* goals = challenge ? challenge->getChallengeGoals() : nullptr;
    if (!goals)
        return -1;
    // The first reached id found among the challenge's goals decides. Reached ids 30 and 7 against
    // goals 5, 7, 9 give 1: 30 matches nothing, 7 stands at index 1.
    for (auto* element : *reached) {
        const auto* goal = engine::cast<engine::Dictionary>(element);
        if (!goal)
            break;
        const long long id = AbstractJsonParser::getLongLong(goal, "Id", -1);
        for (unsigned index = 0; index < goals->count(); ++index)
            if (const auto* known = goals->at<Model::ChallengeGoal>(index); known && known->getId() == id)
                return static_cast<int>(index);
    }
    return -1;
}

Model::ChallengeProfile* Utils::getNewChallengeProfileType() {
    const auto* all = dataController() ? dataController()->getAllChallenges() : nullptr;
    if (!all)
        return nullptr;
    for (auto* element : *all) {
        auto* challenge = engine::cast<Model::ChallengeProfile>(element);
        // An element that isn't a profile ends the search with null. DataControllerImpl lists the
        // challenges by ascending id, so of several new ones the lowest id wins.
        if (!challenge || challenge->isNewChallengeMissionConfig())
            return challenge;
    }
    return nullptr;
}

EventMessage* Utils::buildMessageForVisual(Model::ChallengeProfile*, const engine::String*) {
    UNFINISHED("messages about challenges");
    return nullptr;
}

}  // namespace Challenges
