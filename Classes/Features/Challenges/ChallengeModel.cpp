#include "Classes/Features/Challenges/ChallengeModel.h"

#include "Engine/Base/Unfinished.h"

namespace Challenges {

void Model::ChallengeProfilesFull::readFromJson(const engine::Dictionary*) {
    UNFINISHED("reading the catalogue of challenges");
}

long long Utils::getChallengeID(const EventMessageData*) {
    UNFINISHED("the challenge that a message is about");
    return -1;
}

Model::ChallengeProfile* Utils::getNewChallengeProfileType() {
    UNFINISHED("the newest challenge");
    return nullptr;
}

EventMessage* Utils::buildMessageForVisual(Model::ChallengeProfile*, const engine::String*) {
    UNFINISHED("messages about challenges");
    return nullptr;
}

}  // namespace Challenges
